import type { Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { BuildingState } from '../../model/rules'
import { ParkCommand } from '../ParkCommand'

/** Answers with the record of an instance. Any other id is taken for a model, and shown fully grown. */
export class GetBuildingsDataCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    const record =
      this.player.getBuildingByRealId(id) ??
      this.player.createNewBuilding({ realId: -1, cfgId: id, state: BuildingState.hatchDone, buildLeftTime: -1, collectLastTime: -1 })
    this.sendNotification(NoteName.GET_BUILDING_DATA_OK, record)
  }
}

export class GetAllBuildingsDataCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.GET_ALL_BUILDING_DATA_OK, this.player.getAllBuildings())
  }
}
