import { getRandomValue, shuffleArray } from '../core/numbers'
import { cellAt, cellTop, MapPlace, type Node, PathFinder, type Point, stage, type TileMap } from '../engine'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingType } from '../model/rules'
import type { TileVO } from './items/TileVO'
import { MapPoint } from './MapPoint'
import { findNearest, firstCell, GRID_H, GRID_W, isWithin, lastCell, sides, stepsFor } from './search'
import { allSlots, slotBeside } from './slots'

/** What a cell can be free for. */
export enum GridTable {
  building,
  walk,
}

/** What the grid needs to know of an item. */
export type Footprint = Pick<TileVO, 'gridX' | 'gridY' | 'size' | 'realId' | 'cfgId' | 'walkable' | 'type'> & { slot?: number }
export type Occupant = readonly [realId: number, cfgId: number]

/** The slot that is offered first: it lies next to where every park begins. */
const firstOffer = 34

/** The cells of a square whose corner with the largest x and y is given. */
function* cellsOf(pivotX: number, pivotY: number, size: number) {
  for (let x = pivotX - size + 1; x <= pivotX; x++) for (let y = pivotY - size + 1; y <= pivotY; y++) yield [x, y] as const
}

/** The cells of the park: what covers them, where there is room, and where they are on the screen. */
export class MapGridManager {
  private static only?: MapGridManager
  static get instance(): MapGridManager {
    MapGridManager.only ??= new MapGridManager()
    return MapGridManager.only
  }

  /** The world map, from when it is loaded until the park is left. */
  map?: TileMap
  /** By x, then y. */
  private occupants: (Occupant | undefined)[][] = []
  /** By y, then x, as the path-finder reads it: 1 is open. */
  private ways: number[][] = []
  /** Slots on which forest stands. */
  private readonly closed = new Set<number>()
  private readonly finder = new PathFinder()

  constructor() {
    this.reset()
  }

  reset(): void {
    this.map = undefined
    this.occupants = Array.from({ length: GRID_W }, () => Array(GRID_H).fill(undefined))
    this.ways = Array.from({ length: GRID_H }, () => Array(GRID_W).fill(1))
    this.finder.grid = this.ways
    this.closed.clear()
  }

  // What stands where

  fill(item: Footprint): void {
    this.cover(item, [item.realId, item.cfgId])
  }

  clearFill(item: Footprint): void {
    this.cover(item, undefined)
  }

  /** Who covers the first covered cell of a footprint. */
  getBuildingId(pivotX: number, pivotY: number, size: number): Occupant | undefined {
    if (Math.min(pivotX, pivotY) + 1 < size) return undefined
    for (const [x, y] of cellsOf(pivotX, pivotY, size)) if (this.occupants[x]?.[y]) return this.occupants[x][y]
    return undefined
  }

  canBuild(pivotX: number, pivotY: number, size: number): boolean {
    return [...cellsOf(pivotX, pivotY, size)].every(([x, y]) => this.isFreeGrid(x, y))
  }

  isFreeGrid(x: number, y: number, table = GridTable.building): boolean {
    return isWithin(x, y) && (table === GridTable.walk ? this.ways[y][x] === 1 : !this.occupants[x][y])
  }

  /** The nearest pivot at which the whole footprint lies in the park. */
  gridInBound(x: number, y: number, size: number): MapPoint {
    const held = (value: number) => Math.min(lastCell, Math.max(firstCell - 1 + size, value))
    return new MapPoint(held(x), held(y))
  }

  // Searches

  getRandomFreeGrid(table = GridTable.building, tries = 300): MapPoint | undefined {
    for (let left = tries; left >= 0; left--) {
      const [x, y] = [getRandomValue(0, lastCell), getRandomValue(0, lastCell)]
      if (this.isFreeGrid(x, y, table)) return new MapPoint(x, y)
    }
    return undefined
  }

  findNearstFreeBuildingGrids(start: MapPoint, size: number, direction = 1, hint = 0): MapPoint | undefined {
    return findNearest(start, stepsFor(direction, hint), firstCell, (x, y) => !this.getBuildingId(x, y, size))
  }

  /** On which side a neighbour of the same model stands: 1 to 4, or 0 for none. */
  getPriorDirection({ gridX, gridY }: MapPoint, cfgId: number): number {
    return sides.findIndex(([x, y]) => this.occupants[gridX + x]?.[gridY + y]?.[1] === cfgId) + 1
  }

  /** The instance of a model that stands nearest. */
  findNearstSameBuilding(start: MapPoint, size: number, cfgId: number, direction = 1): number | undefined {
    const found = findNearest(start, stepsFor(direction), 0, (x, y) => this.getBuildingId(x, y, size)?.[1] === cfgId)
    return found && this.getBuildingId(found.gridX, found.gridY, size)?.[0]
  }

  /** The cells from start to end, in a later frame; rejects when no way leads there. */
  findWalkPath(startX: number, startY: number, endX: number, endY: number): Promise<MapPoint[]> {
    return this.finder.find({ x: startX, y: startY }, { x: endX, y: endY }).then((path) => path.map(({ x, y }) => new MapPoint(x, y)))
  }

  // Land

  /** Forest can be cleared where it borders on open land. */
  expandLandAvaliable(slot: number): boolean {
    return this.closed.has(slot) && [0, 1, 2, 3].some((direction) => this.expandLandAvaliableByDir(slot, direction))
  }

  expandLandAvaliableByDir(slot: number, direction: number): boolean {
    const beside = slotBeside(slot, direction)
    return beside !== undefined && !this.closed.has(beside)
  }

  /** Some slot that can be cleared, or 0. Work has begun on it only if it has on all of them. */
  findAvaliableForest(): number {
    const begun = PlayerManager.instance.expandLandInfo
    const slots = [firstOffer, ...shuffleArray([...allSlots])].filter((slot) => this.expandLandAvaliable(slot))
    return slots.find((slot) => !begun.has(slot)) ?? slots[0] ?? 0
  }

  // Cells and the screen

  screenPosToGrid(stageX: number, stageY: number): MapPoint | undefined {
    if (!this.map) return undefined
    const { x, y } = cellAt(this.map.fromStage(stageX, stageY))
    return new MapPoint(x, y)
  }

  /** Where the top vertex of a cell is shown. */
  gridPosToSceen(gridX: number, gridY: number): Point {
    const top = cellTop(gridX, gridY)
    return this.map?.toStage(top.x, top.y) ?? top
  }

  /** Where the search for room begins: in the middle of the screen, but inside the park. */
  cellAtCentre(): MapPoint | undefined {
    const cell = this.screenPosToGrid(stage.width / 2, stage.height / 2)
    return cell && this.gridInBound(cell.gridX, cell.gridY, 1)
  }

  createGridContainer(gridX: number, gridY: number): MapPlace {
    const container = new MapPlace()
    this.setGridPos(container, gridX, gridY)
    return container
  }

  /** Between cells for fractions. */
  setGridPos(container: Node, gridX: number, gridY: number): void {
    const { x, y } = cellTop(gridX, gridY)
    container.move(x, y)
  }

  /** Onto the layer of the items. */
  addContainer(container: Node): void {
    this.map?.layers[0].add(container)
  }

  /** Onto the layer of the tips. */
  addContainer1(container: Node): void {
    this.map?.layers[1].add(container)
  }

  removeContainer1(container: Node): void {
    this.map?.layers[1].remove(container)
  }

  private cover({ gridX, gridY, size, walkable, type, slot }: Footprint, occupant: Occupant | undefined): void {
    for (const [x, y] of cellsOf(gridX, gridY, size)) {
      if (!isWithin(x, y)) continue
      this.occupants[x][y] = occupant
      this.ways[y][x] = !occupant || walkable ? 1 : 0
    }
    if (type !== BuildingType.tree || !slot) return
    if (occupant) this.closed.add(slot)
    else this.closed.delete(slot)
  }
}
