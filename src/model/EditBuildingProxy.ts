import { GameProxy } from '../core/facade'
import type { NewBuildingFrom } from './NewBuildingFrom'

/** An item that is being placed or moved. */
export interface EditingBuildingVO {
  /** Its placement stamp, by which the map knows it. */
  timestamp: number
  /** -1 until the server has named it. */
  realId: number
  cfgId: number
  x: number
  y: number
  direction: number
  /** None for an item that is only being moved. */
  from?: NewBuildingFrom
}

/** The edit cache: the map writes it, and the commands that commit an edit read it. It is empty while no edit is under way. */
export class EditBuildingProxy extends GameProxy {
  private readonly buildings = new Map<number, EditingBuildingVO>()

  resetBuildings(): void {
    this.buildings.clear()
  }

  /** By stamp, in the order in which they were last taken up. */
  getAllBuildings(): ReadonlyMap<number, EditingBuildingVO> {
    return this.buildings
  }

  /** The item that the player has in hand. */
  get lastTaken(): EditingBuildingVO | undefined {
    return [...this.buildings.values()].at(-1)
  }

  addBuilding(entry: EditingBuildingVO): void {
    this.buildings.delete(entry.timestamp)
    this.buildings.set(entry.timestamp, entry)
  }

  removeBuilding(timestamp: number): void {
    this.buildings.delete(timestamp)
  }

  removeBuildingById(realId: number): void {
    const entry = this.findBuildingById(realId)
    if (entry) this.removeBuilding(entry.timestamp)
  }

  findBuilding(timestamp: number): EditingBuildingVO | undefined {
    return this.buildings.get(timestamp)
  }

  findBuildingById(realId: number): EditingBuildingVO | null {
    return [...this.buildings.values()].find((entry) => entry.realId === realId) ?? null
  }

  updateBuilding(timestamp: number, x: number, y: number, direction: number): void {
    const entry = this.findBuilding(timestamp)
    if (entry) Object.assign(entry, { x, y, direction })
  }
}

declare module '../core/facade' {
  interface Proxies {
    EDITING_BUILDING_PROXY: EditBuildingProxy
  }
}
