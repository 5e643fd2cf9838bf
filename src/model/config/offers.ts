import type { MidAutumnFestivalGoodsType, MonthCardFuncType } from '../rules'
import { Column, list, number, packedList, packedRows, type RecordOf, text } from './columns'

/** Records of purchases, gifts and activities. Prices are money unless a comment tells otherwise; times are seconds. */

/** Another game that can be opened from here. */
export type GameCenterVO = RecordOf<typeof gameCenter>
export const gameCenter = { id: number, icon: text, name: text, miniGameId: text }

/** Diamonds for money (type 1) or coins for diamonds (type 2). */
export type RechargeItemConfigVO = RecordOf<typeof recharge>
export const recharge = {
  id: number,
  type: number.from('shopType'),
  name: text,
  description: text.from('desc'),
  icon: text,
  getValue: number.from('num'),
  price: number,
  /** 1: on offer. */
  open: number,
}

/** Bought one after another. */
export type GiftBoxItemVO = RecordOf<typeof giftBox>
export const giftBox = {
  id: number,
  des: text,
  name: text,
  /** 1: on offer. */
  open: number,
  price: number,
  /** Models inside, 0 for none. */
  building: number,
  dinosaur: number,
}

export type DailySignConfigVO = RecordOf<typeof dailySign>
export const dailySign = {
  id: number,
  group: number,
  /** 1 coins, 2 diamonds, others unlock the goods `value`. */
  type: number.from('rewardtype'),
  value: number,
}

export type InviteGiftVO = RecordOf<typeof inviteGift>
export const inviteGift = {
  id: number,
  /** 1 opens the land slot `param`. */
  type: number,
  param: number,
  desc: text,
  icon: number,
}

/** Offered for a while to players who have spent all but `standard` coins (type 1) or diamonds (type 2). */
export type TimeLimitedBundleConfigVO = RecordOf<typeof timeLimitedBundle>
export const timeLimitedBundle = {
  id: number,
  name: text,
  type: number,
  value: number,
  price: number,
  salePrice: number,
  lastTime: number,
  /** From its end to the next. */
  intervalTime: number,
  minLevel: number,
  maxLevel: number,
  standard: number.from('moneyStandard'),
  displayValue: text,
}

/** A dinosaur that is for sale during a period. */
export type timelimitActivityVO = RecordOf<typeof timeLimitActivity>
export const timeLimitActivity = {
  id: number,
  price: number,
  buildingId: new Column<number | string>(),
  startTime: text.from('time1'),
  endTime: text.from('time2'),
}

export type ActivityFiveRechargeConfig = RecordOf<typeof fiveRecharge>
export const fiveRecharge = {
  id: number,
  icon: text.from('windowIcon'),
  name: text,
  startTime: text,
  endTime: text,
  awards: list.or([]),
  extraAwardId: number,
}

export type ActivityFiveRechargeAwardConfig = RecordOf<typeof fiveRechargeAward>
export const fiveRechargeAward = {
  id: number,
  name: text,
  icon: text,
  /** 1 and 2 are money of the game, others the goods `awardId`. */
  type: number,
  awardId: number.from('awardid'),
  value: number,
}

export type ActivityVO = RecordOf<typeof activity>
export const activity = { id: number, price: number, param: packedList, reward: packedRows, startTime: text, endTime: text }

/** Three bundles a day at a player's level. */
export type ActivityDailyRechargeBundleConfig = RecordOf<typeof dailyRechargeBundle>
export const dailyRechargeBundle = {
  level: number,
  price_1: number.from('price_bundle_1'),
  value_1: number.from('value_bundle_1'),
  price_2: number.from('price_bundle_2'),
  value_2: number.from('value_bundle_2'),
  price_3: number.from('price_bundle_3'),
  value_3: number.from('value_bundle_3'),
}

/** What the month card gives: an amount, or the percents that it takes off. */
export type MonthCardVO = RecordOf<typeof monthCard>
export const monthCard = { type: new Column<MonthCardFuncType>(), des: text.from('desc'), value: number.from('param') }

export type BroadcastContextConfig = RecordOf<typeof broadcast>
export const broadcast = { id: number, constTitle: text, context: text }

export type ActivityPiggyBankConfig = RecordOf<typeof piggyBank>
export const piggyBank = {
  id: number,
  name: text,
  maxGold: number,
  maxDiamond: number,
  price: number,
  lastDay: number.from('contiDay'),
  productId: text,
}

/** An exchange for `price` moon cakes. */
export type ActivityMidAutumnFestivalConfig = RecordOf<typeof midAutumnFestival>
export const midAutumnFestival = {
  id: number,
  desc: text,
  price: number,
  goodsType: new Column<MidAutumnFestivalGoodsType>(),
  param: number,
}

/** A turn of the slot machine. */
export type ActivityLuckCatConfig = RecordOf<typeof luckyCat>
export const luckyCat = {
  id: number,
  needVip: number.from('vip'),
  /** In diamonds. */
  costValue: number.from('cost'),
  minMulit: number.from('minMulti'),
  maxMulit: number.from('maxMulti'),
}

/** What a player gets who lets a hatched baby go. */
export type BabyDinosaurFreeVO = RecordOf<typeof babyRelease>
export const babyRelease = {
  level: number,
  award_diamond: number.from('diamond'),
  award_exp: number.from('exp'),
  refreshCost: number.from('recordCost'),
}

/** News from the announcement file. */
export interface AnnouncementVO {
  /** 1 during its dates, 2 always. */
  readonly type: number
  /** 2019/9/9 */
  readonly startDate?: string
  readonly endDate?: string
  readonly description?: string
  readonly icon?: string
  readonly height?: number
  /** The first entry has that of the whole file. */
  readonly version?: string | number
}
