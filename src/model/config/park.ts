import type { BuildingType, ButtonType, GoodsCostType, GoodsOpenType, GoodsType } from '../rules'
import { Column, flag, ms, number, pair, png, type RecordOf, side, text } from './columns'

/** Records of the park itself. Times are seconds unless a column turns them into ms; `finishCost` is seconds per diamond. */

const buttons = new Column<readonly ButtonType[]>()
const buildingType = new Column<BuildingType>().from('type')

/** Something that a shop sells. */
export type GoodsVO = RecordOf<typeof goods>
export const goods = {
  goodsId: number,
  /** Model of the building or dinosaur. */
  buildingId: number,
  goodsType: new Column<GoodsType>().from('type'),
  costType: new Column<GoodsCostType>(),
  tradingValue: number,
  recyclingPrice: number,
  /** Nothing reads it: `goodsPrice` works out what is taken off. */
  discountedPirice: number.from('discountedPrice'),
  open: new Column<GoodsOpenType>(),
  /** Shops begin with the highest. */
  order: number,
  /** The tribe's level that unlocks it. */
  param: number,
}

const model = {
  id: number,
  name: text,
  description: text,
  aniUrl: text,
  imgX: number,
  imgY: number,
  x: number,
  y: number,
  /** Cells along a side of the footprint. */
  size: side.from('gridConstant'),
  buildingType,
  finishCost: number.from('finish'),
  needKeepers: number.from('keepers'),
  needLevel: number,
  incomeOfUnit: number.from('cycleTime'),
  xpPrice: number.from('xpPrize'),
  maxincome: number,
  constantButtons: buttons.from('constantButton'),
}

/** What buildings and dinosaurs have in common. */
export type BuildingConfigBaseVO = RecordOf<typeof model> & { readonly iconUrl: string }

export type BuildingConfigVO = RecordOf<typeof building>
export const building = {
  ...model,
  subName: text,
  iconUrl: png.from('url'),
  infoIconUrl: png,
  /** 1: the information window shows the picture of the map. */
  infoIconUrlFrom: number,
  breederUrl: png,
  infoWinType: number,
  /** In shops and windows. */
  width: number,
  height: number,
  offsetX: number,
  offsetY: number,
  walkable: flag,
  buildingTime: ms,
  incomeCoin: number.from('income'),
  incomeXp: number.from('xp'),
  recycleValue: number.from('sellValue'),
  extraButtons_building: buttons.from('extraButton_building'),
  extraButtons_bulit: buttons.from('extraButton_built'),
  aniMapOffsetX: number.from('aniMapX'),
  aniMapOffsetY: number.from('aniMapY'),
  aniMapWidth: number,
  aniMapHeight: number,
  aniShopOffsetX: number.from('aniShopX'),
  aniShopOffsetY: number.from('aniShopY'),
  aniShopWidth: number,
  aniShopHeight: number,
}

/** A dinosaur with its shelter, nest, egg and baby. */
export type DinoBuildingConfigVO = RecordOf<typeof dinosaur>
export const dinosaur = {
  ...model,
  /** Without ".png": the handbook makes two names of it. */
  iconUrl: text.from('url'),
  soundUrl: text,
  dinoX: number.from('dx'),
  dinoY: number.from('dy'),
  dinoScale: pair.from('ds'),
  babyX: number.from('bx'),
  babyY: number.from('by'),
  babyScale: pair.from('bs'),
  baseTile: png,
  period: number,
  sellValueOfBaby: number.from('sellValue'),
  /** 0: stands at once. */
  buildingTime_1: ms.from('buildTime_lv1'),
  buildingTime_2: ms.from('buildTime_lv2'),
  buildingTime_3: ms.from('buildTime_lv3'),
  incomeCoin_1: number.from('cycleIncome_lv1'),
  incomeCoin_2: number.from('cycleIncome_lv2'),
  incomeCoin_3: number.from('cycleIncome_lv3'),
  incomeXp_1: number.from('upgrades_cycleXP_lv1'),
  incomeXp_2: number.from('upgrades_cycleXP_lv2'),
  incomeXp_3: number.from('upgrades_cycleXP_lv3'),
  eggType: number,
  babyMultiplier: number,
  /** Its feeding habit, and the group of its foods. */
  foods: number.from('food'),
  /** In metres. */
  bodyLength: number.from('size'),
  upgradeCost: number,
  /** While a stage is being built. */
  extraButtons_nest_building: buttons.from('extraButton_nest_building'),
  extraButtons_build_built: buttons.from('extraButton_build_built'),
  extraButtons_nest_built: buttons.from('extraButton_nest_built'),
  extraButtons_layEgg_built: buttons.from('extraButton_layEgg_built'),
  extraButtons_havingBaby_building: buttons.from('extraButton_baby_building'),
  extraButtons_havingBaby_built: buttons.from('extraButton_baby_built'),
}

/** Hatching a dinosaur's egg. */
export type DinoBabyConfigVO = RecordOf<typeof baby>
export const baby = {
  id: number,
  name: text,
  costType: number.from('costtype'),
  cost: number,
  finishCost: number.from('finish'),
  buildTime: ms,
  needKeepers: number.from('keepers'),
  needLevel: number.from('level'),
}

/** Where and how large a dinosaur stands in shops, windows and the arena. */
export type DinosaurAniConfigVO = RecordOf<typeof stand>
export const stand = {
  id: number,
  dx_shop: number,
  dy_shop: number,
  ds_shop: pair,
  dx_levelUp: number.from('dx_level_up'),
  dy_levelUp: number.from('dy_level_up'),
  ds_levelUp: pair.from('ds_level_up'),
  dx_info: number,
  dy_info: number,
  ds_info: pair,
  bx_info: number,
  by_info: number,
  bs_info: pair,
  dx_colosseum: number,
  dy_colosseum: number,
  ds_colosseum: pair,
}

/** A geological period, or what a dinosaur likes to eat. */
export type DinosaurPeriodConfigVO = RecordOf<typeof period>
export const period = { id: number, name: text }

export type FoodVO = RecordOf<typeof food>
export const food = { id: number, name: text, icon: png, group: number, width: number, height: number, offsetX: number, offsetY: number }

/** The feeding game at a player's level. */
export type FeedVO = RecordOf<typeof feed>
export const feed = {
  level: number,
  existMaxNumber: number.from('feedCap'),
  maxQuestionNumber: number.from('maxReq'),
  minQuestionNumber: number.from('minReq'),
  maxRefeshTime: number.from('maxTime'),
  minRefreshTime: number.from('minTime'),
  pcChance: number,
  roundTime: number.from('timer'),
  award_coin: number.from('coins'),
  award_exp: number.from('xp'),
  /** The file has no column for it. */
  award_diamond: number.or(1),
}

/** Two parents and what they can have, by the model of the child. */
export type BreedVO = RecordOf<typeof breed>
export const breed = {
  id: number,
  source1: number,
  source2: number,
  level: number,
  cost: number,
  keepers: number,
  buildTime: ms,
  finish: number,
}

/** Lost dinosaurs at a player's level. */
export type DinosaurRescueConfigVO = RecordOf<typeof rescue>
export const rescue = {
  level: number,
  maxTimeOfRefresh: number.from('maxTime'),
  minTimeOfRefresh: number.from('minTime'),
  pcChance: number,
  coins: number,
  exp: number.from('xp'),
  maxExsitStrayCap: number.from('strayCap'),
}

/** Gifts that dinosaurs carry at a player's level. */
export type DinosaurGiftConfigVO = RecordOf<typeof dinosaurGift>
export const dinosaurGift = {
  level: number,
  maxExistNumber: number.from('maxReq'),
  minExistNumber: number.from('minReq'),
  maxFreshTime: number.from('maxTime'),
  minFreshTime: number.from('minTime'),
}

export type DinosaurGiftAwardConfigVO = RecordOf<typeof dinosaurGiftAward>
export const dinosaurGiftAward = {
  id: number,
  type: number,
  maxNumber: number.from('maxReq'),
  minNumber: number.from('minReq'),
  pcChance: number,
}

/** One step of opening land; the n-th plot takes the n-th. */
export type ExpendLandConfigVO = RecordOf<typeof expand>
export const expand = { id: number, cost: number, keepers: number, buildTime: ms, finish: number }

export type PlayerLevelVO = RecordOf<typeof playerLevel>
export const playerLevel = {
  level: number,
  /** Experience that fills this level. */
  needXP: number.from('xp'),
  coinReward: number,
  diamondReward: number.from('gemReward'),
  visitors: number,
}

/** What to build next. The n-th has the id 10000 + n. */
export type PromptItemVO = RecordOf<typeof prompt>
export const prompt = {
  id: number,
  name: text,
  des: text.from('desc'),
  type: number,
  icon1: new Column<number | string>().from('icon'),
  icon2: number,
  building: number,
  level: number,
  prom: text.from('prompt').or('有一个新提示'),
}

export type NPCConfigVO = RecordOf<typeof figure>
export const figure = { id: number, name: text, icon: text, aniUrl: text }

/** How many of `min` to `max` dinosaurs carry a coin bonus. */
export type CoinThrowConfig = RecordOf<typeof coinThrow>
export const coinThrow = { id: number, min: number, max: number, value: number }

export type DinosaurKitchenConfigVO = RecordOf<typeof kitchen>
export const kitchen = {
  id: number,
  icon: text,
  price: number,
  /** 1 coins, 2 diamonds, 3 a video. */
  type: number,
  value: number,
  /** -1: no limit. */
  limitedTimes: number.from('limited'),
  /** 1 for patrols, 2 for fighters. */
  foodType: number,
}

/** A training trip. */
export type DinosaurExploreConfigVO = RecordOf<typeof explore>
export const explore = {
  id: number,
  name: text,
  price: number,
  costType: number.from('type'),
  exp: number,
  lastTime: number,
  finishCost: number,
}
