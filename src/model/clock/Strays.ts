import { NoteName } from '../../core/NoteName'
import { getRandomValue } from '../../core/numbers'
import { Model } from '../rules'
import { Duty } from './Duty'

/** Lost dinosaurs find the park once it has a rescue centre. Their time runs on while the park is full of them. */
export class Strays extends Duty {
  private due?: number

  tick(): void {
    if (this.due !== undefined && this.now < this.due) return
    const row = this.config.getStrayDinosaurInfoByLevel(this.store.level)
    if (!row || this.store.rescuebabyNumber >= row.maxExsitStrayCap || !this.stands(Model.rescueCentre)) return
    if (this.due !== undefined) this.tell(NoteName.STRAY_DINOSAUR_CREATE)
    this.due = this.now + 1000 * getRandomValue(row.minTimeOfRefresh, row.maxTimeOfRefresh)
  }

  override reset(): void {
    this.due = undefined
  }
}
