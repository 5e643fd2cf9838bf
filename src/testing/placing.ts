import { expect } from 'vitest'
import type { Item, Player } from '../../server/park/Player'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { TileBuildingScript } from '../map/items/TileBuildingScript'
import { MapGridManager } from '../map/MapGridManager'
import { NewBuildingFrom, type PlacingRequest } from '../model/NewBuildingFrom'
import { BuildingState, BuildingType } from '../model/rules'
import type { SceneState } from '../view/home/modes'
import type { Game } from './game'
import { cellPoint, mapView, onMap, showItem } from './map'

/** How a test places and moves things, and sees that map, grid and server agree. */

/** Instance, model, cell, and what differs from a finished item. */
export type Standing = [id: number, model: number, x: number, y: number, more?: Partial<Item>]

/** Begins again on the start land, with nothing but these items. */
export function layOut(game: Game, standing: Standing[], fields: Partial<Player> = {}): Promise<void> {
  const finished = { state: BuildingState.built, until: 0, collected: clock.now, direction: 1, speedUps: 0 } as const
  const items = standing.map(([id, model, x, y, more]) => ({ ...finished, id, model, x, y, ...more }))
  return game.restart('empty', { level: 10, coins: 10_000, diamonds: 1000, lastId: 100, items, ...fields })
}

/** What a shop does when goods are tapped. */
export async function offer(game: Game, cfgId: number, from = NewBuildingFrom.SHOP, realId?: number, state?: BuildingState): Promise<void> {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  game.send(NoteName.PLACE_BUILDING_ON_MAP, [cfgId, from, realId, state] satisfies PlacingRequest)
  await game.play(1200)
}

export const parkItems = () => onMap(TileBuildingScript).filter(({ vo }) => vo.type !== BuildingType.tree)

/** The item that follows the finger. */
export function lifted(): TileBuildingScript {
  const items = parkItems().filter(({ editMode }) => editMode)
  expect(items).toHaveLength(1)
  return items[0]
}

/** Taps an item, and then the button that moves it unless an edit runs. */
export async function pickUp(game: Game, realId: number): Promise<void> {
  await game.tap(await showItem(game, realId))
  if (!mapView().editMode) await game.tap('editBtn')
  expect(lifted().vo.realId).toBe(realId)
}

/** Drags the lifted item until its pivot is on a cell. */
export async function dragTo(game: Game, x: number, y: number): Promise<void> {
  const item = lifted()
  const { gridX, gridY, size } = item.vo
  await showItem(game, item)
  const back = Math.floor(size / 2)
  // The first step of a drag only takes hold.
  await game.drag(cellPoint(gridX - back, gridY - back), cellPoint(x - back, y - back), 600)
  for (let tries = 0; tries < 2 && (item.vo.gridX !== x || item.vo.gridY !== y); tries++)
    await game.drag(cellPoint(item.vo.gridX - back, item.vo.gridY - back), cellPoint(x - back, y - back), 600)
  expect([item.vo.gridX, item.vo.gridY]).toEqual([x, y])
}

export function mode(game: Game): SceneState {
  game.send(NoteName.GET_MAIN_SCENE_FSM_STATUS)
  return game.heard(NoteName.GET_MAIN_SCENE_FSM_STATUS_OK).at(-1) as SceneState
}

/** "model x,y" by instance; a mirrored item ends in "<". */
const described = (rows: [id: number, model: number, x: number, y: number, direction: number][]) =>
  Object.fromEntries(rows.map(([id, model, x, y, direction]) => [id, `${model} ${x},${y}${direction < 0 ? '<' : ''}`]))

export const layout = () => described(parkItems().map(({ vo }) => [vo.realId, vo.cfgId, vo.gridX, vo.gridY, vo.direction]))

/** No edit is left over, each item holds its own cells and no others, and server and next load agree with what is shown. */
export async function expectSettled(game: Game, expected: Record<number, string>): Promise<void> {
  expect(layout()).toEqual(expected)
  expect(mapView().editMode).toBe(false)
  expect(Facade.instance.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY).getAllBuildings().size).toBe(0)
  expect(parkItems().filter(({ editMode, conflictMode, owner }) => editMode || conflictMode || !owner.touchable)).toEqual([])
  const held = startLand()
  const placed = (await game.saved()).items.filter(({ state }) => state !== BuildingState.storage)
  expect(described(placed.map(({ id, model, x, y, direction }) => [id, model, x, y, direction]))).toEqual(expected)
  await game.reload()
  expect(layout()).toEqual(expected)
  expect(held).toEqual(startLand())
}

/** Who holds each cell of the start land. */
const startLand = () => Array.from({ length: 256 }, (_, i) => MapGridManager.instance.getBuildingId(40 + (i % 16), 40 + (i >> 4), 1)?.[0])
