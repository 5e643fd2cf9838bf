import { ProxyName } from '../../core/ProxyName'
import type { EditingBuildingVO } from '../../model/EditBuildingProxy'
import { Model } from '../../model/rules'
import { ParkCommand } from '../ParkCommand'

/** A command that works on what is being edited on the map. */
export abstract class PlacingCmd extends ParkCommand {
  protected readonly cache = this.facade.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY)

  /** What is being placed. */
  protected get firstEntry(): EditingBuildingVO | undefined {
    return this.cache.getAllBuildings().values().next().value
  }

  /** Posts the cells of all edited items and empties the cache. The statue of an expired month card is no longer the server's to move. */
  protected saveMoves(): void {
    const moves = [...this.cache.getAllBuildings().values()]
      .filter(({ cfgId }) => cfgId !== Model.diamondHouse || this.schedule.getMonthCardAvailable())
      .map(({ cfgId, realId, x, y, direction }) => ({ id: cfgId, serid: realId, x, y, orientation: direction }))
    if (moves.length > 0) this.server.editBuilding(moves)
    this.cache.resetBuildings()
  }
}
