import type { DailySignConfigVO } from '../config'
import type { ActivityRedBagStatus, DailyInviteStauts, FiveRechargeStatus, PiggyBankStatusType, TrialStatus, WinnerEntry } from '../rules'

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

export interface DailyInviteVO {
  /** Of its reward. */
  id: number
  stauts: DailyInviteStauts
}

/** The week that the sign-in window shows. */
export interface DailySignWeek {
  /** The days up to this one are taken. */
  id: number
  /** Today's award has been taken. */
  state: boolean
  model: DailySignConfigVO[]
}

/** What a dinosaur's gift held: so many of one model. */
export interface GiftAward {
  id: number
  value: number
  moonCake?: number
}

export interface ActivityPiggyBankVO {
  /** -2 until it has been loaded. */
  status: PiggyBankStatusType | -2
  endTimeStamp: number
  /** Its row and what it holds, once the window has asked. */
  id?: number
  goldValue?: number
  gemVaule?: number
}

/** Which packs a shop asks for. */
export enum RechargeWinType {
  diamond = 1,
  coin = 2,
}

/** Why the month card is recommended: the player lacks something, begins a long clearing, or collects one by one. */
export enum MonthCardPrompType {
  GOLD = 1,
  DIAMOND = 2,
  KEEPER = 3,
  TIME = 4,
  COLLECT = 5,
}

/** What the month card's window offers. */
export enum MonthCardPage {
  buy = 1,
  build = 2,
  renew = 3,
  reminder = 4,
}

/** What the customer service has given, and the page of its window: 0 the first time, 1 the second. */
export type ServiceGift = [diamonds: number, coins: number, food: number, page: number]

/** How far the trial of the month card has come. */
export interface TrialInfo {
  status: TrialStatus
  watchTimes: number
}

export interface ActivityFiveRechargeVO {
  /** Of the award. */
  id: number
  status: FiveRechargeStatus
}

type RedBagsLeft = Record<'leftAdNum' | 'leftRechargeNum', number>

/** What is left in the two pools, and the player's shares of them. */
export type RedBagShares = RedBagsLeft &
  Record<'adStatus' | 'rechargeStatus', ActivityRedBagStatus> &
  Record<'selfAdNum' | 'selfRechargeNum', number>

/** What is left, and who else has drawn. */
export type RedBagNews = RedBagsLeft & Partial<Record<'adInfos' | 'rechargeInfos', WinnerEntry[]>>
