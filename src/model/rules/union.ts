/** What game and server agree on about tribes. */

/** The jobs in a tribe: the lower the number, the higher the job. */
export enum UnionJob {
  chief = 1,
  highPriest = 2,
  priest = 3,
  member = 4,
}

/** Officers manage the tribe, research, and delete what others have written. */
export const isOfficer = (job: UnionJob) => job <= UnionJob.highPriest

export enum TechStatus {
  locked = 0,
  ready = 1,
  running = 2,
}

export enum DonationType {
  coins = 1,
  diamonds = 2,
  free = 3,
}

export enum UnionLogType {
  joined = 1,
  left = 2,
  promoted = 3,
  demoted = 4,
  expelled = 5,
  newChief = 6,
  donated = 7,
  tribeLevel = 8,
  researched = 9,
  succeeded = 10,
  gift = 11,
  purchase = 12,
}

export enum UnionGiftType {
  rank = 1,
  member = 2,
}

export const unionRules = {
  signs: 15,
  shortestName: 2,
  longestName: 8,
  longestIntro: 60,
  longestMessage: 30,
  /** On the board at one time. */
  messages: 20,
  highestLevelLimit: 20,
  /** Diamonds for founding a tribe, below a level. */
  fee: 500,
  freeFrom: 5,
  mostGifts: 100,
  /** Keys that open the big box, and its row among the gifts. */
  keysForBox: 20_000,
  keyBox: 4,
} as const

export const donations = {
  coins: 5000,
  diamonds: (timesToday: number) => 5 + timesToday,
  /** Contribution for the member, and as many points for the tribe. */
  worth: 100,
  /** Donations of coins that can be saved up, and the ms in which one comes back. */
  charges: 10,
  recharge: 1_800_000,
} as const

/** Donations of coins that are left, with those that have come back since. While all are there, the time to the next doesn't run. */
export function recharged({ left, since }: { left: number; since: number }, now: number) {
  const gained = Math.max(0, Math.floor((now - since) / donations.recharge))
  const all = Math.min(donations.charges, left + gained)
  return { left: all, since: all === donations.charges ? now : since + gained * donations.recharge }
}
