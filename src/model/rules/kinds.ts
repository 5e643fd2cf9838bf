/** What an item of the park is doing. Dinosaurs grow through the states in this order. */
export enum BuildingState {
  /** Not owned: in lists of what a player could have. */
  original = -1,
  building = 0,
  built = 1,
  nestBuilding = 2,
  nestBuilt = 3,
  eggBuilding = 4,
  eggBuilt = 5,
  hatching = 6,
  hatchDone = 7,
  /** In the warehouse. */
  storage = 10,
}

export enum BuildingType {
  keeper = 1,
  decoration = 2,
  normalBuilding = 3,
  tree = 4,
  dinosaur = 5,
  hatcher = 11,
  breedingCenter = 12,
  helpCenter = 13,
  dinner = 14,
  lostCenter = 15,
  arena = 16,
  warehouse = 17,
  diamondhouse = 18,
  nianPalace = 19,
}

/** Shelves of the shops. */
export enum GoodsType {
  building = 1,
  keeper = 2,
  decorationBuilding = 3,
  normalDino = 4,
  specialDino = 5,
  unionDec = 6,
  unionDino = 7,
  unusualDion = 8,
}

export enum GoodsCostType {
  coin = 1,
  diamond = 2,
  uniondonate = 3,
}

/** Whom an offer of the kitchen feeds, and how it is paid. */
export enum FoodType {
  patrol = 1,
  fight = 2,
}

export enum FoodPayment {
  coins = 1,
  diamonds = 2,
  video = 3,
}

/** What unlocks goods in the shops. */
export enum GoodsOpenType {
  invisible = 0,
  visible = 1,
  dailySignUnlock = 2,
  rechargeUnlock = 3,
  shareUnlock = 4,
  activityUnlock = 5,
  unionLevelUnlock = 6,
}

/** Models of dinosaurs have ids of their own. */
export const isDinosaurModel = (id: number) => id >= 40000 && id < 50000
/** The rare ones roam alone: they build no nest and have no baby. */
export const isUnusual = (id = 0) => id > 41000 && id < 50000

/** Buttons below a selected item of the map. 0 in a list of them is none. */
export enum ButtonType {
  EDITING = 1,
  SPECIAL_DINO = 2,
  DATING = 3,
  BUILDING_INFO = 4,
  FINDER = 5,
  COLLECTING_COIN = 6,
  DINO_INFO = 7,
  HATCHERY = 8,
  WAREHOUSE = 9,
  GET_NEW_FINDER = 10,
  UPGRADE_BUILDING_NEST = 11,
  UPGRADE_LAY_EGG = 12,
  UPGRADE_HAVE_BABY = 13,
  FINSIH_NOW = 14,
  HATCHNOW = 15,
  EXPAND = 16,
  EXPAND_INVITE = 17,
  FINISH_DATE = 18,
  ACC_BUILDING = 19,
  QUICK_COLLECTING_COIN = 20,
  DINOSAUR_KITCHEN = 21,
  DINOSAUR_DINNER = 22,
  EXPAND_VIP = 23,
  DINOSAUR_EXPLORE = 24,
  DINOSAUR_FIGHT_MATCHING = 25,
  DINOSAUR_LEVEL_UP = 26,
  DINOSAUR_EXPLORE_FINISH_NOW = 27,
}

/** What a daily task counts, and where its button leads. */
export enum DailyTaskTarget {
  default = -1,
  viriRudureze = 1,
  socialView = 2,
  inviteView = 3,
  expandOneLand = 4,
  saveStrayDinosaur = 5,
  feedDinosaur = 6,
  collectCoin = 7,
  dinosaurLayEgg = 8,
  dinosaurHatch = 9,
  finishWithDiamond = 10,
  lostCentre = 11,
  watchVideoAd = 12,
  recharge = 13,
  dinnerRoom = 14,
  dinosaurFight = 15,
  dinosaurExplore = 16,
  dinosaurLevelUp = 17,
}

/** Models that the rules know by name. */
export const Model = {
  hatchingCentre: 20012,
  breedingCentre: 20013,
  rescueCentre: 20014,
  diningRoom: 20015,
  lostCentre: 20016,
  arena: 20017,
  warehouse: 20018,
  unicorn: 40082,
  diamondHouse: 60001,
  beastPalace: 60002,
} as const

/** These stand finished as soon as they are placed, whatever their tables say. `limited` is the dinosaur on offer, however it was come by. */
export const standsAtOnce = (model: number, limited?: number) => [Model.diamondHouse, Model.unicorn, limited].includes(model)

/** Whether a new item needs no construction. A building does even when that takes no time: it has to be finished. */
export const isBuiltAtOnce = (model: number, type: BuildingType, time: number, limited?: number) =>
  standsAtOnce(model, limited) || type === BuildingType.decoration || (type === BuildingType.dinosaur && time === 0)

const storable = [BuildingType.decoration, BuildingType.normalBuilding, BuildingType.dinosaur]
const atRest = [BuildingState.built, BuildingState.nestBuilt, BuildingState.eggBuilt, BuildingState.hatchDone]

/** What the warehouse takes. What is being built or hatched stays where it is. */
export const isStorable = (type: BuildingType, state: BuildingState) => storable.includes(type) && atRest.includes(state)

/** A park has one of each model at most, but for income buildings and decorations. */
export const isSingle = (type: BuildingType) => ![BuildingType.normalBuilding, BuildingType.decoration].includes(type)

/** What stands only once isn't bought back. */
export const isSellable = (type: BuildingType) => !isSingle(type)

/** The land that every park begins with. */
export const startSlots: readonly number[] = [29, 30, 35, 36]

/** Offered, accepted, and found. */
export enum LostCentreTaskStatus {
  Normal = 0,
  Accept = 1,
  Achieve = 2,
}
