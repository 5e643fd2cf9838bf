/*
 * Picks at most one limited-time and one other activity by the current time, stores their ids,
 * then tells whether each button shows. The store carries the choice over: the next tick reads the
 * last id and status back.
 */
import { NoteName } from '../../core/NoteName'
import { Plat } from '../../platform/Plat'
import { LimitedStatus } from '../rules'
import { Duty } from './Duty'

interface Period {
  readonly startTime: string
  readonly endTime: string
}

/** Shows and hides the two buttons of activities by their dates, with every tick. */
export class Activities extends Duty {
  /**
   * Keyed by the date's text, so that each text is parsed once and not with every tick.
   */
  private readonly times = new Map<string, number>()

  tick(): void {
    const { store, config } = this
    const limited = this.waiting ?? config.timelimitActivityConfig.find((one) => this.runs(one))
    // Must be compared before the id is overwritten below: from 7 to 8 the status starts again as
    // offered, from 0 to 7 it is kept.
    const hasChanged = store.curLimitActivityId !== 0 && store.curLimitActivityId !== limited?.id
    if (!limited || hasChanged) store.timeLimitActivityStatus = LimitedStatus.offered
    store.curLimitActivityId = limited?.id ?? 0
    store.curLimitActivityBuildingId = Number(limited?.buildingId ?? 0)
    this.tell(NoteName.SHOW_TIMELIMITACTIVITY_BUTTON, limited !== undefined)

    const activity = config.activityConfig.find((one) => this.runs(one))
    store.curActivityId = activity?.id ?? 0
    if (!activity) store.curActivityStatus = 0
    this.tell(NoteName.SHOW_ACTIVITY_BUTTON, activity !== undefined)
  }

  /** A dinosaur that has been paid for can still be placed after its activity has ended. */
  private get waiting() {
    const { timeLimitActivityStatus: status, curLimitActivityId: id } = this.store
    return status === LimitedStatus.bought ? this.config.timelimitActivityConfig.get(id) : undefined
  }

  /**
   * Both ends are exclusive.
   */
  private runs({ startTime, endTime }: Period): boolean {
    return this.timeOf(startTime) < this.now && this.now < this.timeOf(endTime)
  }

  private timeOf(date: string): number {
    const time = this.times.get(date) ?? Plat.instance.getDateByString(date).getTime()
    this.times.set(date, time)
    return time
  }
}
