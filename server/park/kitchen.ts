import { foodOffers } from '../tables'
import type { Player } from './Player'

/** How often each limited offer of the kitchen can still be bought today. */
export const allowances = ({ cooked }: Player) =>
  [...foodOffers.values()]
    .filter(({ limited }) => limited !== -1)
    .map(({ id, limited }) => ({ id, leftTimes: Math.max(0, limited - (cooked[id] ?? 0)) }))
