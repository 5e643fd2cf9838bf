import { EntryAward, ServiceReward } from '../../../src/model/rules'

/** A player's share of a pool of red envelopes, and the opening of the pool that it is from. */
const share = () => ({ opening: 0, diamonds: 0, isTaken: false })

/** What is kept of a player's dated events. */
export const blankDated = () => ({
  /** The last activity whose dinosaur he has bought. */
  limited: 0,
  catRound: 1,
  moonCakes: 0,
  lastPurchase: 0,
  /** The dates of his purchases during one activity, and the awards that he has taken for them. */
  fiveDays: { activity: 0, dates: [] as string[], claimed: [] as number[] },
  shares: { 1: share(), 2: share() },
  entryAward: EntryAward.notEntered,
  serviceReward: ServiceReward.waiting,
})
