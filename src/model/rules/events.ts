/** The two halves of the piggy bank. */
export enum PiggyBankType {
  coins = 1,
  diamonds = 2,
}

export enum PiggyBankStatusType {
  levelLimited = -1,
  notExist = 0,
  notFull = 1,
  goldFull = 2,
  diamondFull = 3,
}

/** The status of a piggy bank that runs. Coins go first. */
export function piggyBankStatus(coins: number, diamonds: number, room?: { maxGold: number; maxDiamond: number }): PiggyBankStatusType {
  if (room && coins >= room.maxGold) return PiggyBankStatusType.goldFull
  return room && diamonds >= room.maxDiamond ? PiggyBankStatusType.diamondFull : PiggyBankStatusType.notFull
}

/** The order that a claim names when a video has paid for it. */
export const noOrder = '-1'

/** The source in the link of the daily invitation. Those of the others are their rewards' ids. */
export const dailyInvitation = 88

/** The first invitations are rewarded once, the others every day. */
export const isRewardedOnce = ({ id }: { id: number }) => id <= 4

export enum DailyInviteStauts {
  unfinished = 0,
  awardAvailable = 1,
  awardGot = 2,
}
