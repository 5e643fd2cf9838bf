/*
 * Moves items about the park and in and out of storage. New places are judged by `fits`, and an
 * item that is stored carries with it what it needs to come back as it was.
 */
import { BuildingState, isStorable, Model } from '../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { facing, listOf, whole } from '../net/fields'
import { dateOf } from '../park/dates'
import { fits } from '../park/ground'
import { find, hasStorageRoom, isTravelling, leeway, stands } from '../park/items'
import { modelRow } from '../tables'

const item = { id: whole, type: whole, serid: whole, orientation: facing }

export const placing = {
  /** All items moved in one go; they may change places. One that has been sold or stored meanwhile is left out. */
  '/map/move': endpoint(
    { movebuilding: listOf({ id: whole, serid: whole, x: whole, y: whole, orientation: facing }) },
    ({ player }, { movebuilding }) => {
      const moved = movebuilding.flatMap(({ serid, x, y, orientation }) => {
        const item = player.items.find(({ id, state }) => id === serid && state !== BuildingState.storage)
        return item ? Object.assign(item, { x, y, direction: orientation }) : []
      })
      // Runs after the new places are assigned, so that items can swap. It relies on a refused
      // request leaving the player unchanged.
      must(fits(player, moved))
    },
  ),

  '/store/putin': endpoint(item, ({ player, now }, { serid }) => {
    const stored = find(player, serid)
    must(stands(player, Model.warehouse) && isStorable(modelRow(stored.model)!.type, stored.state))
    must(hasStorageRoom(player), codes.storeFull)
    must(!isTravelling(player, stored.model))
    // No date counts as one long over, and one that ends within `leeway` as over already.
    must((dateOf(player, stored.model)?.until ?? 0) <= now + leeway)
    // Keeps the time earned so far, not the moment. Stored 10 minutes after the last harvest, the
    // item returns with `collected` 10 minutes before now, so the time in storage earns nothing.
    Object.assign(stored, { before: stored.state, state: BuildingState.storage, earnedFor: now - stored.collected })
    player.hungry = player.hungry.filter((model) => model !== stored.model)
  }),

  '/store/takeout': endpoint({ ...item, x: whole, y: whole }, ({ player, now }, { serid, x, y, orientation: direction }) => {
    const taken = find(player, serid)
    must(taken.state === BuildingState.storage && fits(player, [{ ...taken, x, y }]))
    const { before: state, earnedFor = 0 } = taken
    Object.assign(taken, { x, y, direction, state, collected: now - earnedFor, before: undefined, earnedFor: undefined })
    return { lastCollectTime: taken.collected }
  }),
} satisfies Endpoints
