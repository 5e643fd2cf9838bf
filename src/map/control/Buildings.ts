import { ConstForGame } from '../../model/rules'
import type { MapHistoryVO } from '../items/MapHistoryVO'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import type { TileVO } from '../items/TileVO'
import { MapGridManager } from '../MapGridManager'
import type { MapScript } from '../MapScript'

/** The shelters, buildings and decorations on the map, and the cells that they hold. */
export class Buildings {
  /** By instance; a new item by its placement stamp, until the server has named it. */
  private readonly items = new Map<number, TileBuildingScript>()
  /** What each item has filled in the grid. One that is lifted has nothing there, and must never free the cells below it. */
  private readonly footprints = new Map<TileBuildingScript, TileVO>()
  /** Where the item that follows the finger was picked up. */
  private liftedAt?: MapHistoryVO

  constructor(private readonly view: MapScript) {}

  get(key: number | undefined): TileBuildingScript | undefined {
    return key === undefined ? undefined : this.items.get(key)
  }

  get all(): TileBuildingScript[] {
    return [...this.items.values()]
  }

  add(item: TileBuildingScript): void {
    this.items.set(keyOf(item), item)
    this.view.addBuilding(item)
  }

  /** A new item gets its instance id. */
  rename(item: TileBuildingScript, realId: number): void {
    this.items.delete(keyOf(item))
    item.vo.realId = realId
    item.doSnapshot()
    this.items.set(realId, item)
    this.occupy(item)
  }

  remove(item: TileBuildingScript): void {
    this.items.delete(keyOf(item))
    this.release(item)
    this.view.removeBuilding(item)
  }

  occupy(item: TileBuildingScript): void {
    this.release(item)
    this.footprints.set(item, { ...item.vo })
    MapGridManager.instance.fill(item.vo)
  }

  /** The item follows the finger from now on. */
  lift(item: TileBuildingScript): void {
    if (!item.editMode) this.liftedAt = item.createHistory()
    item.selectMode = false
    item.editMode = true
    this.release(item)
  }

  /**
   * The item follows the finger no more. One that is in the way of others goes back to its old cells, or, if those have been taken since,
   * to where it was picked up.
   */
  putDown(item: TileBuildingScript): void {
    if (item.conflictMode) item.restore()
    if (item.conflictMode && this.liftedAt) returnTo(item, this.liftedAt)
    item.editMode = false
    this.occupy(item)
  }

  /** Several items change places: all cells are freed before any is taken, since one may go where another stood. */
  rearrange(items: readonly TileBuildingScript[], move: (item: TileBuildingScript) => void): void {
    for (const item of items) this.release(item)
    for (const item of items) {
      move(item)
      item.editMode = false
      this.occupy(item)
    }
  }

  setAllBuildingTouchable(touchable: boolean, except?: TileBuildingScript): void {
    for (const item of this.items.values()) if (item !== except) item.owner.touchable = touchable
  }

  hideTips(): void {
    for (const item of this.items.values()) item.hideTips()
  }

  private release(item: TileBuildingScript): void {
    const footprint = this.footprints.get(item)
    if (footprint) MapGridManager.instance.clearFill(footprint)
    this.footprints.delete(item)
  }
}

const keyOf = ({ vo, snapShot }: TileBuildingScript) => (vo.realId === ConstForGame.BUYING_BUILDING_ID ? snapShot.timestamp : vo.realId)

export function returnTo(item: TileBuildingScript, { gridX, gridY, direction }: Pick<TileVO, 'gridX' | 'gridY' | 'direction'>): void {
  item.setDirection(direction)
  item.moveTo(gridX, gridY)
}
