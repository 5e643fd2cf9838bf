/** Events that run on fixed days of the local calendar. */

/** The first and the last day. */
export type Days = readonly [first: string, last: string]

export const festivalDays: Days = ['2019-9-9', '2019-9-15']
export const luckyCatDays: Days = ['2019-10-1', '2019-10-7']

/** The local midnight with which "2019-9-9" or "2019/9/9" begins, or a later one. A time of day behind the date doesn't count. */
function midnight(date: string, daysLater = 0): number {
  const [year, month, day] = date.split(/[-/]/).map((part) => Number.parseInt(part, 10))
  return new Date(year, month - 1, day + daysLater).getTime()
}

export const fallsOn = (now: number, [first, last]: Days) => midnight(first) <= now && now < midnight(last, 1)

export const moonCakes = { diamondsEach: 3, fewestBought: 10, inGift: 2 } as const

export enum MidAutumnFestivalGoodsType {
  coin = 1,
  diamond = 2,
  dinosuar = 4,
}

/** The festival's exchange that gives a dinosaur. */
export const dinosaurExchange = 3

/** How far a player is with the dinosaur that is on offer. */
export enum LimitedStatus {
  offered = 0,
  bought = 1,
  placed = 2,
}

export enum FiveRechargeAwardType {
  coins = 1,
  diamonds = 2,
  goods = 3,
}

export enum FiveRechargeStatus {
  notEarned = 0,
  claimable = 1,
  claimed = 2,
}

/** The two pools of red envelopes. */
export enum RedBagPool {
  video = 1,
  recharge = 2,
}

export enum ActivityRedBagStatus {
  covered = 0,
  rewardCanGet = 1,
  rewardGot = 2,
  /** Drawn, but it waits for a purchase. */
  rewardCanNotGet = 3,
}

/** The award for coming from the host's own list of games. */
export enum EntryAward {
  notEntered = 0,
  entered = 1,
  taken = 2,
}

export const entryDiamonds = 100

/** The host's launch scenes that bring this award: as the game is started, and as the player comes back to it. */
export const entryScenes = [1089, 1103, 1104]
export const returnScenes = [1001, ...entryScenes]

export enum ServiceReward {
  waiting = 0,
  taken = 2,
  takenTwice = 3,
}

/** Somebody who has won diamonds, as the server tells it. Ids rise. */
export interface WinnerEntry {
  id: number
  nickname: string
  num: number
}
