import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { EditingBuildingVO } from '../../model/EditBuildingProxy'
import type { BuildingVO } from '../../model/vo'
import { PlacingCmd } from './PlacingCmd'

export class PutBuyingBuildingToEditCacheCmd extends PlacingCmd {
  execute({ body }: Notification<EditingBuildingVO>): void {
    this.cache.addBuilding(body)
  }
}

export const PutRebuildBuildingToEditCacheCmd = PutBuyingBuildingToEditCacheCmd

export class GetEditingBuildngInfoCmd extends PlacingCmd {
  execute({ body }: Notification<BuildingVO>): void {
    this.sendNotification(NoteName.GET_EDITING_BUILDING_INFO_OK, this.cache.findBuildingById(body.realId))
  }
}

export class ClearEditingBuildingInfoCacheCmd extends PlacingCmd {
  execute(): void {
    this.cache.resetBuildings()
  }
}

/** The map puts its items back by itself. */
export const CancelEditingBuildingCmd = ClearEditingBuildingInfoCacheCmd

/** The map takes the item away by itself. It may be his all the same, if only the answer was lost. */
export class CancelRebuildBuildingCmd extends ClearEditingBuildingInfoCacheCmd {
  override execute(): void {
    super.execute()
    this.server.findOut()
  }
}
export const CancelBuyBuildingCmd = CancelRebuildBuildingCmd
