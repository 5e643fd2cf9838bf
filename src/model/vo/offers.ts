export interface RechargeItemVO {
  id: number
  /** The first purchase gives twice as much. */
  double: boolean
}

/** An invitation's reward as the server sends it. */
export interface InviteGiftInfo {
  id: number
  complete: number
}

export interface TimeLimitedBundleVO {
  /** 0: none. */
  id: number
  openTimeStamp: number
  isBuy: boolean
}

/** How often a food can still be bought today. */
export interface DinosaurBuyFoodVO {
  id: number
  leftTimes: number
}

export enum PiggyBankStatusType {
  levelLimited = -1,
  notExist = 0,
  notFull = 1,
  goldFull = 2,
  diamondFull = 3,
}

export interface ActivityPiggyBankVO {
  /** -2 until it has been loaded. */
  status: PiggyBankStatusType | -2
  endTimeStamp: number
}

/** What the player lacks when the month card is recommended to him. */
export enum MonthCardPrompType {
  GOLD = 1,
  DIAMOND = 2,
  KEEPER = 3,
}
