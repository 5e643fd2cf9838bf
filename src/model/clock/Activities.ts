import { NoteName } from '../../core/NoteName'
import { Plat } from '../../platform/Plat'
import { Duty } from './Duty'

interface Period {
  readonly startTime: string
  readonly endTime: string
}

/** Shows and hides the two buttons of activities by their dates, with every tick. */
export class Activities extends Duty {
  private readonly times = new Map<string, number>()

  tick(): void {
    const { store, config } = this
    const limited = config.timelimitActivityConfig.find((one) => this.runs(one) && !this.player.getBuildingByModelId(one.id))
    store.curLimitActivityId = limited?.id ?? 0
    if (limited) store.curLimitActivityBuildingId = Number(limited.buildingId)
    else store.timeLimitActivityStatus = 0
    this.tell(NoteName.SHOW_TIMELIMITACTIVITY_BUTTON, limited !== undefined)

    const activity = config.activityConfig.find((one) => this.runs(one))
    store.curActivityId = activity?.id ?? 0
    if (!activity) store.curActivityStatus = 0
    this.tell(NoteName.SHOW_ACTIVITY_BUTTON, activity !== undefined)
  }

  private runs({ startTime, endTime }: Period): boolean {
    return this.timeOf(startTime) < this.now && this.now < this.timeOf(endTime)
  }

  private timeOf(date: string): number {
    const time = this.times.get(date) ?? Plat.instance.getDateByString(date).getTime()
    this.times.set(date, time)
    return time
  }
}
