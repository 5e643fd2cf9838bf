import { Facade, notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom, type PlacingRequest } from '../../model/NewBuildingFrom'
import { BuildingState, BuildingType, Model } from '../../model/rules'
import { startTime } from '../../model/schedule'
import type { BredChild } from '../../model/vo'
import { ConstructState } from '../items/ConstructState'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { MapGridManager } from '../MapGridManager'
import { MapItemFactory } from '../MapItemFactory'
import { MapPoint } from '../MapPoint'
import type { MapScript } from '../MapScript'
import type { Buildings } from './Buildings'
import { boughtRecord, isReadyMade } from './boughtRecord'
import type { Editing } from './Editing'
import { showDoings } from './loading'
import type { Selection } from './Selection'

/** Milliseconds between a bought decoration and the next. */
const repeatPause = 100

/** The nearest free spot for a footprint's side; from the middle of the screen, unless a cell is given. */
export function findSpot(size: number, start = MapGridManager.instance.cellAtCentre(), direction = 1, hint = 0): MapPoint | undefined {
  return start && MapGridManager.instance.findNearstFreeBuildingGrids(start, size, direction, hint)
}

/** The next stored decoration, and the cell that it comes beside. */
export type NextStored = readonly [...Required<PlacingRequest>, MapPoint]

/** Brings a new or a stored item onto the map, from its first spot to the server's reply. Decorations follow each other. */
export class Placing {
  /** From the first item to the end, also between two decorations. */
  isAddNew = false
  /** What the server doesn't have on its map yet. */
  private item?: TileBuildingScript
  private readonly player = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)

  constructor(
    private readonly view: MapScript,
    private readonly buildings: Buildings,
    private readonly selection: Selection,
    private readonly editing: Editing,
  ) {}

  addNewBuilding([cfgId, from, realId, state = BuildingState.building]: PlacingRequest, start?: MapPoint, direction = 1, hint = 0): void {
    this.dropItem()
    const size = GameConfigManager.instance.getBuildingById(cfgId)?.size ?? 1
    const spot = findSpot(size, start, direction, hint)
    if (!spot) return
    const item = MapItemFactory.instance.createBuilding({ ...spot, cfgId, state, direction, isMine: true, canAcc: false })
    if (realId !== undefined) item.vo.realId = realId
    item.newBuildingFrom = from
    item.setConstructState(ConstructState.NEW)
    this.isAddNew = true
    this.item = item
    this.buildings.add(item)
    this.editing.startEditBuilding(item, from)
    this.buildings.setAllBuildingTouchable(false, item)
    const toMiddle = Math.floor((size - 1) / 2)
    this.view.glideTo(spot.gridX - toMiddle, spot.gridY - toMiddle)
  }

  /** Cancelling between two decorations leaves the one that has been paid for. */
  cancelNewBuilding(): void {
    this.dropItem()
    this.selection.selectBuilding()
    this.finish()
  }

  /** No further decoration follows the one that has just been bought. */
  cancelRepeatNewBuilding(): void {
    this.finish()
  }

  dispose(): void {
    clock.clearAll(this)
  }

  // From a shop, a date or an award

  /** The server has named the item that it knew by its stamp. One that names another changes nothing. */
  updateBuildingRealId([realId, stamp]: readonly [number, number]): void {
    const { item } = this
    if (item?.snapShot.timestamp !== stamp) return
    const { vo } = item
    this.item = undefined
    Facade.instance.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY).removeBuilding(stamp)
    this.buildings.rename(item, realId)
    if (isReadyMade(vo.cfgId)) vo.state = BuildingState.built
    this.player.addBuilding(boughtRecord(vo, startTime(), item.newBuildingFrom === NewBuildingFrom.BREED_CENTER))
    notify(NoteName.START_UPDATE_CONSTRUCTION_STATE, realId)
    // Where no further decoration can follow, the home scene ends the placing within this call.
    notify(NoteName.SET_EDITTING_STATUS_AFTER_BUY_BUILDING_OK, realId)
    if (vo.cfgId === Model.beastPalace) notify(NoteName.ACTIVITY_NIAN_CREATE)
    if (this.isAddNew && vo.type === BuildingType.decoration) clock.once(repeatPause, this, this.repeat, item)
    else this.finish()
  }

  /** The server hasn't taken the item: it must not look as if it stood. */
  liftAgain(): void {
    const { item } = this
    if (item && !item.editMode) this.editing.startEditBuilding(item, item.newBuildingFrom)
  }

  /** A shelter's instance id is its model. */
  finishDate(body: BredChild): void {
    const [cfgId, slot, stamp] = body
    this.player.updateBreedingCentreInfo(slot, true)
    this.updateBuildingRealId([cfgId, stamp])
    notify(NoteName.FINISH_DATE_OK_TV, body)
  }

  // From the warehouse

  /** While the server is asked, the item must stay on the cell that has been posted. */
  holdStill(isHeld: boolean): void {
    if (this.item) this.item.editMode = !isHeld
  }

  /** One stored decoration stands; the next comes beside it. */
  continueRebuilding([cfgId, from, realId, state, cell]: NextStored): void {
    this.keepStored()
    this.addNewBuilding([cfgId, from, realId, state], cell)
  }

  finishRebuilding(): void {
    this.keepStored()
    this.finish()
  }

  /** Placing is over; what was placed last stays selected. */
  private finish(): void {
    clock.clearAll(this)
    this.isAddNew = false
    this.selection.highlight()
    this.editing.quit()
  }

  private keepStored(): void {
    const { item } = this
    this.item = undefined
    this.editing.applyEdit(true)
    if (item?.vo.type === BuildingType.dinosaur) showDoings(item)
  }

  private repeat({ vo: { cfgId, gridX, gridY, direction } }: TileBuildingScript): void {
    const cell = new MapPoint(gridX, gridY)
    this.addNewBuilding([cfgId, NewBuildingFrom.SHOP], cell, direction, MapGridManager.instance.getPriorDirection(cell, cfgId))
  }

  private dropItem(): void {
    if (this.item) this.editing.removeBuilding(this.item)
    this.item = undefined
  }
}
