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

/** When the server did what a reply is telling just now. */
let toldOf = Number.POSITIVE_INFINITY

/** Tells what the server did at this time. The news can be hours late: the phone has slept, or the reply was lost and found out. */
export function tellOf(time = Number.POSITIVE_INFINITY, tell: () => void): void {
  const before = toldOf
  toldOf = time
  try {
    tell()
  } finally {
    toldOf = before
  }
}

/** From when anything counts that begins now. With a reply it has begun when the server says, or now if that doesn't say it. */
export const startTime = () => Math.min(toldOf, serverTime())
