import { append } from '../lists'
import { type Call, must } from '../net/endpoint'
import { facing, type Values, whole } from '../net/fields'
import { fits } from './ground'
import { build, find } from './items'
import { freeKeepers, totals } from './purse'

/** The fields of every request that puts a new item on the map. */
export const spot = { x: whole, y: whole, orientation: facing, timestamp: whole }

/** Stamps of placing requests that are remembered. */
const remembered = 20

/** Builds a new item once, however often its request comes. `earn` checks that it is his due, and takes what it costs. */
export function placeNew({ player, now }: Call, model: number, { x, y, orientation, timestamp }: Values<typeof spot>, earn: () => void) {
  const before = player.placed.find(({ stamp }) => stamp === timestamp)
  if (before) {
    const item = find(player, before.id)
    must(item.model === model && fits(player, [{ ...item, x, y }]))
    // The first reply may have been lost, and the new totals with it. Since then the player can have chosen another place.
    Object.assign(item, { x, y, direction: orientation })
    return { ...totals(player), serid: before.id, timestamp }
  }
  must(fits(player, [{ id: -1, model, x, y }]))
  earn()
  const item = build(player, now, model, { x, y, direction: orientation })
  // An award comes whether or not a keeper is free.
  if (freeKeepers(player, now) < 0) item.unaided = true
  append(player.placed, { stamp: timestamp, id: item.id }, remembered)
  return { serid: item.id, timestamp }
}
