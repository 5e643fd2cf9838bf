/*
 * Brings stored items back onto the map and guards the way into the warehouse. Taking out needs
 * two steps: the commit sends the cached entry to the server, and the OK command then restores the
 * record, clears the item from the warehouse and empties the cache. The other two commands depend
 * on whether the player owns a warehouse.
 */
import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { Model } from '../../model/rules'
import { startTime } from '../../model/schedule'
import type { MovedItem } from '../../net/operations'
import { itemType } from '../itemType'
import { PlacingCmd } from './PlacingCmd'

/** Commits the stored item that is being placed. */
export class SaveRebuildBuildingCmd extends PlacingCmd {
  execute(): void {
    // The entry stays in the cache after the request; WareHouseTakeOutOkCmd empties it when the
    // server agrees.
    if (!this.firstEntry) return
    const { cfgId, realId, x, y, direction } = this.firstEntry
    this.server.takeBuildingOutFromWareHouse(cfgId, itemType(cfgId), realId, x, y, direction)
  }
}

export class WareHouseTakeOutOkCmd extends PlacingCmd {
  execute({ body: [reply, { serid, x, y, orientation }] }: Notification<[{ lastCollectTime?: number }, MovedItem]>): void {
    const record = this.player.getBuildingByRealId(serid)
    if (!record) return
    // The time from the reply wins, even if it is 0; startTime fills in only when the reply has
    // none.
    const collectLastTime = reply.lastCollectTime ?? startTime()
    // The item resumes the state that WareHousePutInOkCmd saved when it was stored.
    this.player.updateBuilding(serid, { state: record.oldState, posX: x, posY: y, direction: orientation, collectLastTime })
    this.player.removeBuildingFromWareHouse(serid)
    this.schedule.addNewCoinsObj(serid)
    this.cache.resetBuildings()
    this.sendNotification(NoteName.SET_EDITING_STATUS_AFTER_TAKE_OUT_BUILDING, serid)
  }
}

/** Storing takes a finished warehouse. */
export class GetStorageButtonAvailableCmd extends PlacingCmd {
  execute(): void {
    this.sendNotification(NoteName.GET_STORAGE_BUTTON_ENABLED_OK, this.player.getBuildingExistByModelId(Model.warehouse) === 1)
  }
}

/** Who has no warehouse gets one to place. */
export class OpenWareHouseWindowCmd extends PlacingCmd {
  execute(): void {
    if (this.player.getBuildingByModelId(Model.warehouse)) windows.openWindow(ViewType.warehouse, true)
    else {
      windows.disposeAll()
      // SHOP is the source for which BuyingBuildingCmd sends an ordinary purchase.
      this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [Model.warehouse, NewBuildingFrom.SHOP])
    }
  }
}
