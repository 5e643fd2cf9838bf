/*
 * Compares the day of each tick with the one before and renews the daily limits when they differ.
 */
import { NoteName } from '../../core/NoteName'
import { getDay } from '../../core/times'
import { Duty } from './Duty'

/** Notices the server's midnight, also one that has passed during a visit. */
export class NewDay extends Duty {
  private day?: number

  tick(): void {
    const before = this.day
    this.day = getDay(this.now)
    // The first tick has no day to compare with, so it resets nothing.
    if (before === undefined || before === this.day) return
    this.store.resetDay()
    // A limit of -1 gets no counter.
    const limited = this.config.getKitchenConfig().filter(({ limitedTimes }) => limitedTimes !== -1)
    this.player.updateFoodBuyInfo(limited.map(({ id, limitedTimes: leftTimes }) => ({ id, leftTimes })))
    console.log('change day run')
    this.tell(NoteName.CHANGE_DAY)
    this.tell(NoteName.ASK_FOR_DAILY_TASK_DATA)
  }
}
