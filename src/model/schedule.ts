import { Facade } from '../core/facade'
import { ProxyName } from '../core/ProxyName'

/** What the model asks of the park's clock. It finds it by name, since the clock knows the model, too. */
export interface Schedule {
  /** The server's time as of the last tick. */
  getServerTime(): number
  addNewBuildingLeftTime(realId: number): void
  addNewExpandLandLeftTime(slotId: number): void
  addNewHatchBuilding(index: number): void
  addDinosaurPolice(slotId: number): void
  calculateCurKeeper(): void
  getAddedKeeperLeftTime(): number
}

export const schedule = (): Schedule => Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)
export const serverTime = () => schedule().getServerTime()
