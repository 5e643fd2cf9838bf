import type { DailyTaskTarget } from '../../src/model/rules'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'
import { tribeActivities, tribeSchedule } from '../tables'

/** The activities, one after the other, in which members collect points for their tribe. A period is a row of the schedule. */

const utc = (time: string) => Date.parse(`${time.replace(' ', 'T')}Z`)
const periods = [...tribeSchedule.values()].map(({ id, starttime, endtime }) => ({ id, from: utc(starttime), to: utc(endtime) + 1000 }))

/** The period that runs at a time, 0 while none does. */
export const periodAt = (now: number) => periods.find(({ from, to }) => from <= now && now < to)?.id ?? 0

export const activityOf = (period: number) => tribeActivities.get(tribeSchedule.get(period)?.activityId ?? 0)

/** What one tribe has collected in one period. */
const blank = (id: number) => ({
  id,
  tribeId: 0,
  points: 0,
  /** Period and points in one number, so that one index ranks each period. */
  standing: 0,
  /** Points by player. */
  shares: {} as Record<number, number>,
  /** Whether the tribe has had its prize for the rank. */
  isPaid: false,
})
const entries = kind({ name: 'contestEntry', blank, indexes: ['standing', 'tribeId'] })

const span = 1e9
const keyOf = (period: number, tribeId: number) => period * span + tribeId

/** As many tribes as there are prizes for. */
export const mostRanked = 50

export const entryOf = (desk: Desk, period: number, tribeId: number) => desk.openOrBlank(entries, keyOf(period, tribeId))

/** A year: so long a tribe's ranks wait to be paid. */
const periodsKept = 52

/** What a tribe has collected in the periods that have ended since another. */
export function endedEntries(desk: Desk, tribeId: number, since: number) {
  const [from, to] = [keyOf(since + 1, 0), keyOf(periodAt(desk.now), 0)]
  const ids = desk.ids(entries, { by: 'tribeId', is: tribeId }, 2 * periodsKept).filter((id) => from <= id && id < to)
  return ids.map((id) => ({ period: Math.floor(id / span), entry: desk.open(entries, id)! }))
}

export const ranking = (desk: Desk, period: number) =>
  desk.select(entries, { by: 'standing', from: period * span + 1, to: (period + 1) * span - 1, highestFirst: true }, mostRanked)

/** Drops what a tribe has collected before a period; without one, all. */
export function dropEntries(desk: Desk, tribeId: number, before = Number.POSITIVE_INFINITY) {
  for (const id of desk.ids(entries, { by: 'tribeId', is: tribeId }, 2 * periodsKept)) if (id < keyOf(before, 0)) desk.remove(entries, id)
}

export function score(desk: Desk, player: Player, now: number, points: number) {
  const [period, tribeId] = [periodAt(now), player.union.id]
  if (!period || !tribeId) return
  const entry = entryOf(desk, period, tribeId)
  if (entry.points === 0) dropEntries(desk, tribeId, period - periodsKept)
  entry.tribeId = tribeId
  entry.points += points
  entry.standing = period * span + entry.points
  entry.shares[player.id] = (entry.shares[player.id] ?? 0) + points
}

/** An act brings points if the running activity is about it. */
export function earnPoints({ union }: Player, now: number, goal: DailyTaskTarget, times: number) {
  const activity = union.id ? activityOf(periodAt(now)) : undefined
  if (activity?.param1 === goal) union.freshPoints += times * activity.param2
}

/** Acts are counted without a desk, so their points reach the tribe at the end of the request. */
export function handInPoints(desk: Desk, player: Player) {
  if (player.union.freshPoints > 0) score(desk, player, desk.now, player.union.freshPoints)
  player.union.freshPoints = 0
}

/** What he has opened and liked in the running period. */
export function contestOf({ union }: Player, now: number) {
  const period = periodAt(now)
  if (union.contest.period !== period) union.contest = { period, stages: [], liked: [] }
  return union.contest
}
