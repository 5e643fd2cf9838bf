import { Facade, type Mediator } from '../core/facade'
import { MediatorName } from '../core/MediatorName'
import { MapPlace, type Point, type Script, stage } from '../engine'
import { TileBuildingScript } from '../map/items/TileBuildingScript'
import type { TileScript } from '../map/items/TileScript'
import { MapGridManager } from '../map/MapGridManager'
import type { MapScript } from '../map/MapScript'
import type { Game } from './game'

/** How a test gets its finger onto the park. */

export const mapView = () => Facade.instance.retrieveMediator<Mediator<MapScript>>(MediatorName.MapMediator)!.view

/** The views of a class among all that stands in the park, on the screen or not. */
export const onMap = <T extends Script>(kind: abstract new () => T): T[] =>
  MapGridManager.instance.map?.layers[0].children.flatMap((place) => place.script(kind) ?? []) ?? []

export function itemView(realId: number): TileBuildingScript {
  const view = onMap(TileBuildingScript).find(({ vo }) => vo.realId === realId)
  if (!view) throw new Error(`Item ${realId} is not on the map.`)
  return view
}

/** Where the middle of a cell is on the stage now. */
export const cellPoint = (x: number, y: number): Point => MapGridManager.instance.gridPosToSceen(x + 0.5, y + 0.5)

/** Glides to a cell and gives its middle. */
export async function showCell(game: Game, x: number, y: number): Promise<Point> {
  mapView().glideTo(x, y)
  await game.play(550)
  return cellPoint(x, y)
}

/** Points of an item or figure, from the middle of its ground outwards. */
function pointsOf({ owner, vo }: TileScript): Point[] {
  const middle = 48 - 24 * vo.size
  const directions = [
    [0, 1],
    [0, -1],
    [2, 0],
    [-2, 0],
  ]
  const steps = Array.from({ length: Math.floor(7.5 * vo.size) + 1 }, (_, i) => 8 * i)
  return steps.flatMap((away) => directions.map(([x, y]) => owner.toStage(x * away, middle + y * away)))
}

/** Glides to an item or figure and gives a point where a finger reaches it, and not a tip or a neighbour. */
export async function showItem(game: Game, item: number | TileScript): Promise<Point> {
  const view = typeof item === 'number' ? itemView(item) : item
  const { owner, vo } = view
  await showCell(game, vo.gridX, vo.gridY)
  const reached = ({ x, y }: Point) => stage.pick(x, y)?.line() ?? []
  const free = () => pointsOf(view).find((point) => reached(point).includes(owner))
  const isBehindWalkers = () => pointsOf(view).some((point) => reached(point).some((node) => node instanceof MapPlace && node.isWalker))
  // Two visitors can hide a small item, until they have walked on.
  await game.until(() => free() || !isBehindWalkers())
  const point = free()
  if (!point) throw new Error(`No finger reaches item ${vo.realId} of model ${vo.cfgId}.`)
  return point
}
