import { NoteName } from '../../core/NoteName'
import { BuildingState, speedUp } from '../rules'
import { Table } from '../Table'
import { Duty, tickTime } from './Duty'

/** Works of one kind with the ms that each has left. */
abstract class Countdowns extends Duty {
  readonly all = new Table<number>()
  /** Sent with the id of a work that has run out. */
  protected abstract readonly over: typeof NoteName.BUILDING_UPGRADE_TIME_OVER | typeof NoteName.EXPAND_LAND_UPGRADE_TIME_OVER

  /** -1: nothing runs. */
  left = (id: number) => this.all.get(id) ?? -1

  protected count(id: number, left: number): void {
    this.all.set(id, Math.max(0, left))
  }

  moveEnd(id: number, end: number): void {
    if (this.all.has(id)) this.count(id, end - this.now)
  }

  speedUp(id: number): void {
    if (this.all.has(id)) this.count(id, speedUp(this.left(id)))
  }

  /** Takes some ms off all works. What runs out by this ends with the next tick. */
  skip(span: number): void {
    this.all.forEach((left, id) => void this.all.set(id, left - span))
  }

  tick(): void {
    this.all.forEach((left, id) => {
      this.all.set(id, left - tickTime)
      if (left > tickTime) return
      this.tell(this.over, id)
      this.all.delete(id)
    })
  }

  override reset(): void {
    this.all.clear()
  }
}

/** Below this, an item's time is how long its work still takes, and not when it ends. */
const earliestEnd = 100_000_000

/** Constructions, and the stages of dinosaurs, by instance. */
export class BuildingCountdowns extends Countdowns {
  over = NoteName.BUILDING_UPGRADE_TIME_OVER

  start(realId: number): void {
    const building = this.player.getBuildingByRealId(realId)
    if (!building || building.state === BuildingState.storage) return
    const time = building.buildLeftTime
    this.count(realId, time < earliestEnd ? time : time - this.now)
  }
}

/** Land that is being opened, by slot. */
export class LandCountdowns extends Countdowns {
  over = NoteName.EXPAND_LAND_UPGRADE_TIME_OVER

  start(slotId: number): void {
    const land = this.player.getExpandLandInfoById(slotId)
    if (land) this.count(slotId, land.buildingLeftTime - this.now)
  }
}
