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
