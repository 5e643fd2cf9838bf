/*
 * Moves an item between the ground and storage. A stored item is still found by its `serid`; its
 * state changes, and `before` keeps the one to return to. The checks stand before the first
 * change, so a refused call leaves the item as it was.
 */
import { BuildingState, isStorable, Model } from '../../src/model/rules'
import { type Endpoints, endpoint, must } from '../net/endpoint'
import { among, whole } from '../net/fields'
import { dateOf } from '../park/dates'
import { fits } from '../park/ground'
import { find, leeway, stands } from '../park/items'
import { modelRow } from '../tables'

const item = { id: whole, type: whole, serid: whole, orientation: among(1, -1) }

export const store: Endpoints = {
  '/store/putin': endpoint(item, ({ player, now }, { serid }) => {
    const stored = find(player, serid)
    must(stands(player, Model.warehouse))
    must(isStorable(modelRow(stored.model)!.type, stored.state))
    must(!player.trips.some(({ dinosaur }) => dinosaur === stored.model))
    must((dateOf(player, stored.model)?.until ?? 0) <= now + leeway)
    Object.assign(stored, { before: stored.state, state: BuildingState.storage })
    // A stored dinosaur no longer waits for a meal.
    player.hungry = player.hungry.filter((model) => model !== stored.model)
  }),

  '/store/takeout': endpoint({ ...item, x: whole, y: whole }, ({ player, now }, { serid, x, y, orientation: direction }) => {
    const taken = find(player, serid)
    must(taken.state === BuildingState.storage && fits(player, [{ ...taken, x, y }]))
    // Setting `collected` to now keeps the time in storage from counting as time since the last
    // collection.
    Object.assign(taken, { x, y, direction, state: taken.before, before: undefined, collected: now })
    return { lastCollectTime: now }
  }),
}
