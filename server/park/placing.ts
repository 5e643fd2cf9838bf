import { type Call, must } from '../net/endpoint'
import { facing, type Values, whole } from '../net/fields'
import { fits } from './ground'
import { build } from './items'
import { freeKeepers } from './purse'

/** The fields of every request that puts a new item on the map. */
export const spot = { x: whole, y: whole, orientation: facing, timestamp: whole }

/** Builds a new item. `earn` checks that it is his due, and takes what it costs. */
export function placeNew({ player, now }: Call, model: number, { x, y, orientation, timestamp }: Values<typeof spot>, earn: () => void) {
  must(fits(player, [{ id: -1, model, x, y }]))
  earn()
  const item = build(player, now, model, { x, y, direction: orientation })
  // An award comes whether or not a keeper is free.
  if (freeKeepers(player, now) < 0) item.unaided = true
  return { serid: item.id, timestamp }
}
