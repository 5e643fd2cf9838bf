/*
 * Takes items off the map by sale or by storing, each in two steps: one command asks the server,
 * and another changes the model once the OK notification comes. Both OK commands share the course
 * in ClearingOkCmd and fill in only the model change, the reason for quitting and an optional step
 * for the twin. If the removed item was the one in hand, the edit passes to a similar item nearby,
 * or the waiting moves are saved and the edit ends.
 */
import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { showTip } from '../../core/windows'
import { MapGridManager } from '../../map/MapGridManager'
import { MapPoint } from '../../map/MapPoint'
import { type CollectReply, flyAward, hasCollected } from '../../map/tiles/flights'
import { GameConfigManager } from '../../model/config'
import { BuildingState, type BuildingVO, QuitEditingModeScene } from '../../model/vo'
import { itemType } from '../itemType'
import { PlacingCmd } from './PlacingCmd'

/** Selling and storing: an item leaves the map, and the edit goes on with its nearest twin or ends. */
abstract class ClearingOkCmd extends PlacingCmd {
  protected abstract readonly scene: QuitEditingModeScene
  /**
   * Runs after the timers of the item are dropped and before its cache entry goes. The record
   * passed in is used again afterwards to look for a twin.
   */
  protected abstract changeModel(record: BuildingVO): void
  protected onTwin?(): void

  execute({ body: [, realId] }: Notification<[unknown, number]>): void {
    // Fetched before changeModel, because a sale removes the record from the player while its
    // model and cell are still needed below. An unknown id ends the command with nothing changed.
    const record = this.player.getBuildingByRealId(realId)
    if (!record) return
    this.schedule.deleteOneBuildingLeftTime(realId)
    this.schedule.deleteOneCoinsObj(realId)
    this.changeModel(record)
    // Read before the entry is removed, so that the removal can't influence the answer.
    const isInHand = this.cache.lastTaken?.realId === realId
    this.cache.removeBuildingById(realId)
    this.sendNotification(NoteName.DELETE_ONE_BUILDING_ON_MAP, realId)
    // By now the player may have turned to another item, or ended the edit.
    if (isInHand) this.goOnOrQuit(record)
  }

  /**
   * Without a twin the remaining moves are posted and the cache is emptied before the quit is
   * announced. With one, the cache is left alone, so moves made earlier in this edit still wait to
   * be saved. The last notification is sent in both cases; its flag tells them apart.
   */
  private goOnOrQuit(record: BuildingVO): void {
    const twin = nearestTwin(record)
    if (twin === undefined) {
      this.saveMoves()
      this.sendNotification(NoteName.SAVE_EDITING_BUILDING_AFTER_SELL_STORAGE, true)
    } else this.goOnWith(twin)
    this.sendNotification(NoteName.EDITING_MODE_IS_QUIT, [twin === undefined, this.scene])
  }

  private goOnWith(twin: number): void {
    this.sendNotification(NoteName.MAP_SELECT_BUILDING, [twin, -1])
    // It may have been moved in this edit, which its record doesn't know yet.
    const edited = this.cache.findBuildingById(twin)
    // The record is the fallback for an item without a cache entry. If it says 4, 7 and the entry
    // says 9, 7, the map focuses on 9, 7.
    const record = this.player.getBuildingByRealId(twin)
    if (record) this.sendNotification(NoteName.MAP_FOCUS_ON, [edited?.x ?? record.posX, edited?.y ?? record.posY])
    this.onTwin?.()
  }
}

/**
 * The search starts at the cell in the record, not at a cell the item was moved to in the running
 * edit. A model without a config counts as size 1.
 */
function nearestTwin({ cfgId, posX, posY, direction }: BuildingVO): number | undefined {
  const size = GameConfigManager.instance.getBuildingById(cfgId)?.size ?? 1
  return MapGridManager.instance.findNearstSameBuilding(new MapPoint(posX, posY), size, cfgId, direction)
}

export class SellBuildingCmd extends PlacingCmd {
  /**
   * Only asks: the item stays on the map and in the records until SellBuildingOkCmd runs.
   */
  execute({ body: realId }: Notification<number>): void {
    this.server.sellBuilding(realId)
  }
}

export class SellBuildingOkCmd extends ClearingOkCmd {
  protected readonly scene = QuitEditingModeScene.selling

  /** Its price was on the button; what it had earned besides rises from it. */
  override execute(sale: Notification<[Omit<CollectReply, 'lastCollectTime'>, number]>): void {
    const [reply, realId] = sale.body
    // Looked up before super.execute, which removes the entry and with it the cell from which the
    // award has to rise.
    const place = this.cache.findBuildingById(realId)
    if (place && hasCollected(reply))
      flyAward(MapGridManager.instance.gridPosToSceen(place.x, place.y), { coins: reply.collectNum, exp: reply.collectExp })
    super.execute(sale)
  }

  protected changeModel({ realId }: BuildingVO): void {
    this.player.removeOneBuilding(realId)
  }

  protected override onTwin(): void {
    this.sendNotification(NoteName.WAREHOUSE_SET_SELL_BTN_ENABLED, true)
  }
}

export class WareHousePutInCmd extends PlacingCmd {
  execute({ body: realId }: Notification<number>): void {
    // Works only on an item in the edit cache; for any other id nothing is sent and no failure is
    // announced.
    const entry = this.cache.findBuildingById(realId)
    if (!entry) return
    const { cfgId, direction } = entry
    if (this.player.getDinosaurExploreInfoByDinoId(cfgId)) this.refuse('恐龙正忙着历练，等它回来再收吧')
    else if (this.player.isDating(cfgId)) this.refuse('恐龙正忙着约会，等它回来再收吧')
    else this.server.putBuildingToWareHouse(cfgId, itemType(cfgId), realId, direction)
  }

  /**
   * The notification follows the tip so that listeners learn that the storing has ended without a
   * request.
   */
  private refuse(why: string): void {
    showTip(why)
    this.sendNotification(NoteName.WAREHOUSE_PUT_IN_FAIL)
  }
}

export class WareHousePutInOkCmd extends ClearingOkCmd {
  protected readonly scene = QuitEditingModeScene.storage

  /**
   * The state is unpacked before the update overwrites it and is kept as oldState, from which
   * WareHouseTakeOutOkCmd restores it.
   */
  protected changeModel({ realId, cfgId, state }: BuildingVO): void {
    this.player.updateBuilding(realId, { state: BuildingState.storage, oldState: state })
    this.player.putBuildingToWareHouse(realId)
    if (this.player.isFeedDinosaurInfoContain(cfgId)) this.schedule.deleteOneCanFeedDinoInfo(cfgId)
  }
}
