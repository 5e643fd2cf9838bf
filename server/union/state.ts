import { donations, type UnionGiftType } from '../../src/model/rules'

export interface Gift {
  id: number
  type: UnionGiftType
  /** Its row in the table of its type. */
  row: number
  from: string
  isOpened: boolean
}

/** What is kept of a player about tribes. All but `id` outlasts his membership, or changing tribes would pay everything twice. */
export const blankUnion = () => ({
  /** His tribe; 0 without one. */
  id: 0,
  /** Who has left a tribe waits until then before he joins another. */
  barredUntil: 0,
  /** Donations of coins that he had left at a time. */
  charges: { left: donations.charges as number, since: 0 },
  today: { day: 0, diamondTimes: 0, given: 0 },
  /** The date of his last donation for a video. The game offers one on each day of the local calendar. */
  freeDate: '',
  /** Stages whose box he has opened in one period of the activities, and tribes that he has liked. */
  contest: { period: 0, stages: [] as number[], liked: [] as number[] },
  /** Points of this request, on their way to the tribe. */
  freshPoints: 0,
  /** The last period for whose rank he has had his gift, if there was one. */
  rewardedPeriod: 0,
  gifts: [] as Gift[],
  lastGiftId: 0,
  keys: 0,
})
