import { vi } from 'vitest'
import { commands } from 'vitest/browser'
import type { Item, Player, Plot } from '../../server/park/Player'
import { clock } from '../engine'
import { FlyCoinManager, FlyTarget } from '../map/coins/FlyCoinManager'
import type { TileScript } from '../map/items/TileScript'
import { TileForestScript } from '../map/tiles/TileForestScript'
import { TileBuildingTipType } from '../map/tips/TileBuildingTipType'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState } from '../model/rules'
import type { Game } from './game'
import { itemView, onMap, showItem } from './map'

/** Parks made to measure for the tests of the tiles. */

export const minutes = 60_000
export const friend = 2001

/** An item as the server keeps it, just collected. Its instance id is its model; a work runs for `left` ms. */
export const item = (model: number, [x, y]: [number, number], state = BuildingState.built, left = 0): Item => ({
  id: model,
  model,
  state,
  until: left && clock.now + left,
  collected: clock.now,
  x,
  y,
  direction: 1,
  speedUps: left > 0 ? 3 : 0,
})

export const plot = (slot: number, order: number, left: number): Plot => ({
  slot,
  order,
  open: false,
  until: clock.now + left,
  speedUps: 3,
})

/** The names of the tips that an item shows. */
export const tipsOf = (realId: number) =>
  Object.keys(TileBuildingTipType).filter((name) => itemView(realId).hasTip(TileBuildingTipType[name as keyof typeof TileBuildingTipType]))

/** Furnishes a friend's park and goes there. */
export async function visit(game: Game, fields: Partial<Player>): Promise<void> {
  const { id } = await game.change({ friends: { ids: [friend], log: [] } })
  await commands.changePlayer(friend, clock.now, { friends: { ids: [id], log: [] }, ...fields })
  PlayerManager.instance.visitId = friend
  await game.reload()
}

export const forest = (slot: number) => onMap(TileForestScript).find(({ vo }) => vo.slot === slot)

/** Glides to an item or a land slot and taps it. */
export const tapItem = async (game: Game, which: number | TileScript | undefined, wait?: number) =>
  game.tap(await showItem(game, which!), wait)

/** The fields of all requests to a path, without the session. */
export const fieldsAsked = (game: Game, path: string) => game.asked(path).map(({ body }) => body.replace(/sid=[^&]*&?/, ''))

/** Counts what is launched from now on: icons by where they fly, and the numbers that rise. */
export function watchFlights() {
  const flights = FlyCoinManager.instance
  const [stars, coins] = [vi.spyOn(flights, 'flyStar'), vi.spyOn(flights, 'flyCoin')]
  const numbers = vi.spyOn(flights, 'flyTextByImg')
  const sum = (calls: readonly (readonly [number, ...unknown[]])[]) => calls.reduce((all, [count]) => all + count, 0)
  const coinsTo = ([x]: readonly number[]) => sum(coins.mock.calls.filter((call) => call[3] === x))
  return () => ({
    stars: sum(stars.mock.calls),
    coins: coinsTo(FlyTarget.coin),
    saved: coinsTo(FlyTarget.piggyBank),
    numbers: numbers.mock.calls.map(([digits]) => digits),
  })
}
