/** The arena's ranking by honour. */

/** So many wear a medal and can be liked. */
export const placesOfHonour = 3

/** For the place at the end of a day, or of a season. */
export enum RankAwardType {
  rank = 1,
  season = 2,
}

export interface RankedPlayer {
  image: string
  name: string
  point: number
  vipType: number
}

export interface Ranking {
  rankInfo: RankedPlayer[]
  /** 1 for each of the first places that has been liked today. */
  likeInfo: number[]
  /** Without honour the place is -1. */
  selfRank: { rankIndex: number; point: number }
  /** The places whose awards wait: 0 when it has been taken, -1 when there was none. */
  rewardInfo: { seasonIndex: number; rankIndex: number }
}

export const awardFor = <Row extends Record<'rankType' | 'startRank' | 'endRank', number>>(
  rows: Iterable<Row>,
  type: RankAwardType,
  place: number,
) => [...rows].find(({ rankType, startRank, endRank }) => rankType === type && startRank <= place && place <= endRank)
