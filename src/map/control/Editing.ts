import { Facade, notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import type { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { ConstForGame } from '../../model/rules'
import type { MovedItem } from '../../net/operations'
import type { MapHistoryVO } from '../items/MapHistoryVO'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import type { MapScript } from '../MapScript'
import { type Buildings, returnTo } from './Buildings'
import type { Figures } from './Figures'
import type { Selection } from './Selection'

/** The edit mode: items are moved and turned, one after another, and all of it is kept or undone at the end. */
export class Editing {
  /** The items of the running edit, by their placement stamps. */
  private readonly history = new Map<number, TileBuildingScript>()
  /** Moves that the server has refused, by instance, until the items have gone back. */
  private readonly refused = new Map<number, MovedItem>()
  private readonly cache = Facade.instance.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY)

  constructor(
    private readonly view: MapScript,
    private readonly buildings: Buildings,
    private readonly selection: Selection,
    private readonly figures: Figures,
  ) {}

  /** Takes an item into the edit, and begins one if none runs. The figures make way meanwhile. */
  startEditBuilding(item: TileBuildingScript, from?: NewBuildingFrom): void {
    this.buildings.hideTips()
    if (!this.view.editMode) this.figures.leave()
    this.view.editMode = true
    this.selection.selectBuilding(item)
    this.buildings.lift(item)
    const { timestamp, realId, gridX: x, gridY: y, direction } = item.createHistory()
    this.history.set(timestamp, item)
    this.cache.addBuilding({ timestamp, realId, cfgId: item.vo.cfgId, x, y, direction, from })
  }

  updateMapHistory({ timestamp, gridX, gridY, direction }: MapHistoryVO): void {
    this.cache.updateBuilding(timestamp, gridX, gridY, direction)
  }

  /** The items stay where they are now. With `refresh`, each shows its state anew. */
  applyEdit(refresh = false): void {
    for (const item of this.takeHistory()) {
      this.buildings.putDown(item)
      // An item that the server doesn't know yet needs its stamp for the reply.
      if (item.vo.realId !== ConstForGame.BUYING_BUILDING_ID) item.doSnapshot()
      if (refresh) notify(NoteName.START_UPDATE_CONSTRUCTION_STATE, item.vo.realId)
    }
  }

  saveEditing(quit: boolean): void {
    this.applyEdit()
    this.selection.highlight()
    if (quit) this.quit()
  }

  cancelEdit(): void {
    this.buildings.rearrange(this.takeHistory(), (item) => item.restore())
    this.selection.selectBuilding()
    this.quit()
  }

  /** Takes an item off the map, and out of selection and edit. */
  removeBuilding(item: TileBuildingScript): void {
    if (this.selection.building === item) this.selection.building = undefined
    if (item.conflictMode) notify(NoteName.EDIT_CONFIRM_ENABLED, true)
    this.history.delete(item.snapShot.timestamp)
    this.cache.removeBuilding(item.snapShot.timestamp)
    this.buildings.remove(item)
    // What is held over its cells may fit there now.
    const held = this.selection.building
    if (held?.editMode) held.moveTo(held.vo.gridX, held.vo.gridY)
  }

  /** The server has refused their move. During another edit they wait for its end. */
  putBack(moves: readonly MovedItem[]): void {
    for (const move of moves) this.refused.set(move.serid, move)
    if (!this.view.editMode) this.returnRefused()
  }

  /** The view brings the tips back only now, so that they don't flash between two decorations. */
  quit(): void {
    this.buildings.setAllBuildingTouchable(true)
    if (!this.view.editMode) return
    this.view.editMode = false
    this.returnRefused()
    this.figures.loadAvatars()
  }

  private takeHistory(): TileBuildingScript[] {
    const items = [...this.history.values()]
    this.history.clear()
    return items
  }

  private returnRefused(): void {
    const records = PlayerManager.instance.buildings
    // What has been moved on since waits for the answer to that.
    const items = [...this.refused.values()].flatMap(({ serid, x, y, orientation }) => {
      const item = this.buildings.get(serid)
      return item?.vo.gridX === x && item.vo.gridY === y && item.vo.direction === orientation ? item : []
    })
    this.refused.clear()
    if (items.length === 0) return
    this.buildings.rearrange(items, (item) => {
      const record = records.get(item.vo.realId)
      if (record) returnTo(item, { gridX: record.posX, gridY: record.posY, direction: record.direction })
      item.doSnapshot()
      item.showTips()
    })
    this.selection.highlight()
  }
}
