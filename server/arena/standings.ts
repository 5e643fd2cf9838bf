import { getDay, RankAwardType } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { players } from '../park/players'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'

/** The order by honour: as it is, and as it was when the last day and the last season ended. */

/** Places are told apart up to here; all others with honour share the next one. */
const counted = 2000

export const byHonour = { by: 'honour', from: 1, highestFirst: true }

/** The number of the running period. Seasons are weeks from Monday on; 1970 began on a Thursday. */
const periodAt = {
  [RankAwardType.rank]: getDay,
  [RankAwardType.season]: (now: number) => Math.floor((getDay(now) + 3) / 7),
}

/** One for each type of award: the players' ids in the order in which they stood when `period` began. */
const closings = kind({ name: 'closing', blank: (id) => ({ id, period: 0, order: [] as number[] }) })

export const presentOrder = (desk: Desk) => desk.ids(players, byHonour, counted)

/** -1 for somebody who isn't ranked. */
export function placeIn(order: readonly number[], { id, honour }: Player): number {
  if (order.includes(id)) return order.indexOf(id) + 1
  return order.length === counted && honour > 0 ? counted + 1 : -1
}

/** Nothing runs at midnight: the order is written down when it is next asked for, or about to change. A clock that is set back ends a period, too. */
export function lastClosing(desk: Desk, type: RankAwardType) {
  const closing = desk.openOrBlank(closings, type)
  const period = periodAt[type](desk.now)
  if (period !== closing.period) Object.assign(closing, { period, order: closing.period ? presentOrder(desk) : [] })
  return closing
}

/** The only way to honour, so that none is counted for a period that is over. */
export function gainHonour(desk: Desk, player: Player, honour: number) {
  lastClosing(desk, RankAwardType.rank)
  lastClosing(desk, RankAwardType.season)
  player.honour += honour
}
