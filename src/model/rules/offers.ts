/** What client and server both know of the paid offers. */

/** Products of the shop's table. */
export const MonthCardProduct = { test: 40002, month: 40003, forever: 40004 } as const

/** With so many days left, there is no more of the card to buy. */
export const mostCardDays = 9999

export const dailyBundleNumbers = [1, 2, 3] as const
export type DailyBundleNumber = (typeof dailyBundleNumbers)[number]
export const dailyBundleProduct = (bundle: DailyBundleNumber) => 80000 + bundle

/** Gift boxes are bought one after another, and their pictures are counted from 1. */
export const beforeFirstBox = 30000
export const giftBoxNumber = (id: number) => id - beforeFirstBox

/** What a time-limited bundle holds. */
export enum BundleType {
  coins = 1,
  diamonds = 2,
}

/** So many videos earn the trial card. */
export const trialVideos = 9

export enum TrialStatus {
  watching = 0,
  earned = 1,
  placed = 2,
}
