import { NoteName } from '../../core/NoteName'
import type { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { ParkCommand } from '../ParkCommand'

/** Opens the window of a centre; a player who has none is led to placing one. */
export abstract class OpenCentreCmd extends ParkCommand {
  protected open(centre: number, kind: ViewType.hatchingCentre | ViewType.breedCentre, secondLayer: boolean): void {
    if (this.player.getBuildingByModelId(centre)) windows.openWindow(kind, secondLayer)
    else {
      windows.disposeAll()
      this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [centre, NewBuildingFrom.SHOP])
    }
  }
}
