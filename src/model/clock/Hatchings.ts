/*
 * Keeps a countdown for each slot that start has entered; moveEnd and skip change it, and tick
 * alone ends it. sendMsg parts the running slots from the empty and finished ones.
 */
import { NoteName } from '../../core/NoteName'
import { Table } from '../Table'
import { Duty, tickTime } from './Duty'

export interface HatchingSlotInScheduleVO {
  readonly index: number
  /** 0: empty. */
  readonly dinoId: number
  /** -1 when it is empty or over. */
  leftTime: number
  /** Its end has been told, or there is none to tell. */
  sendMsg: boolean
}

/** Counts down the slots of the hatching centre. */
export class Hatchings extends Duty {
  readonly all = new Table<HatchingSlotInScheduleVO>()

  start(index: number): void {
    const slot = this.player.getHatchingCentreInfoById(index)
    if (!slot) return
    const { dinoId, endTime } = slot
    // An end that has already passed gives 0, so the next tick tells it.
    this.all.set(index, { index, dinoId, leftTime: dinoId ? Math.max(0, endTime - this.now) : -1, sendMsg: !dinoId })
  }

  moveEnd(dinoId: number, end: number): void {
    // Model 0 would otherwise match an empty slot.
    const hatching = dinoId ? this.all.find((one) => one.dinoId === dinoId) : undefined
    if (!hatching) return
    const slot = this.player.getHatchingCentreInfoById(hatching.index)
    if (slot) slot.endTime = end
    hatching.leftTime = Math.max(0, end - this.now)
  }

  private get running(): HatchingSlotInScheduleVO[] {
    return this.all.filter(({ sendMsg }) => !sendMsg)
  }

  skip(span: number): void {
    for (const hatching of this.running) hatching.leftTime -= span
  }

  tick(): void {
    for (const hatching of this.running) {
      // A leftTime of 2500 goes to 1500, 500 and -500, so the third tick ends it.
      hatching.leftTime -= tickTime
      if (hatching.leftTime > 0) continue
      hatching.leftTime = -1
      // Set before the note goes out, so that a listener finds the slot finished.
      hatching.sendMsg = true
      this.tell(NoteName.HATCHING_TIME_OVER, hatching.dinoId)
    }
  }

  override reset(): void {
    this.all.clear()
  }
}
