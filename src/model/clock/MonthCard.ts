import { NoteName } from '../../core/NoteName'
import { getDateBySec } from '../../core/times'
import { Model } from '../rules'
import { Duty } from './Duty'

/** Keeps the month card in step with its end. It stays in force until its diamond house has left the park. */
export class MonthCard extends Duty {
  get lasts(): boolean {
    return this.now <= this.store.monthCardEndTime
  }

  /** Today's are still to be collected; this goes by the local date. */
  get hasDiamonds(): boolean {
    return getDateBySec(this.now) !== getDateBySec(this.store.monthCardTimeStamp)
  }

  tick(): void {
    if (!this.lasts && this.player.getBuildingByModelId(Model.diamondHouse)) this.tell(NoteName.DELETE_CONSTRUCT, Model.diamondHouse)
    else this.store.isMonthCardEffective = this.lasts
  }
}
