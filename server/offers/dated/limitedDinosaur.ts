import { LimitedStatus } from '../../../src/model/rules'
import type { Player } from '../../park/Player'
import { type LimitedRow, limitedDinosaurs } from '../../tables'

const owns = ({ items }: Player, { buildingId }: LimitedRow) => items.some(({ model }) => model === buildingId)

/** Whether it is sold now, or was no more than so many ms ago. */
export const isOnSale = ({ time1, time2 }: LimitedRow, now: number, grace = 0) => Date.parse(time1) < now && now < Date.parse(time2) + grace

/** A dinosaur that he has paid for waits to be placed, also after its activity has ended. */
export function waitingOffer(player: Player): LimitedRow | undefined {
  const row = limitedDinosaurs.get(player.dated.limited)
  return row && !owns(player, row) ? row : undefined
}

/** The activity that his game shows. */
export const currentOffer = (player: Player, now: number) =>
  waitingOffer(player) ?? [...limitedDinosaurs.values()].find((row) => isOnSale(row, now))

export function limitedStatus(player: Player, now: number): LimitedStatus {
  if (waitingOffer(player)) return LimitedStatus.bought
  return currentOffer(player, now)?.id === player.dated.limited ? LimitedStatus.placed : LimitedStatus.offered
}
