import type { BuildingState } from './rules'

/** Where a new item of the map comes from. It decides what is checked, and which request commits the place. */
export enum NewBuildingFrom {
  SHOP = 0,
  BREED_CENTER = 1,
  WAREHOUSE = 2,
  GIFT_BOX = 3,
  MONTH_CARD = 4,
  TIME_LIMIT_ACTIVITY = 5,
  MONTH_CARD_EXP = 6,
  MID_AUTUMN_FESTIVAL = 7,
  UNUSUAL = 8,
}

/** What is to be placed. The warehouse adds the instance and its state before storage. */
export type PlacingRequest = readonly [cfgId: number, from: NewBuildingFrom, realId?: number, oldState?: BuildingState]
