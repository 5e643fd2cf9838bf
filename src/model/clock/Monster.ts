import { NoteName } from '../../core/NoteName'
import { ConstForGame, Model } from '../rules'
import { Duty } from './Duty'

/** Calls the new-year beast to its palace: with every second tick, until it has come. */
export class Monster extends Duty {
  private justAsked = false

  tick(): void {
    if (!this.stands(Model.beastPalace)) return
    const { nianAvailable, nianCreateTime } = this.store
    this.justAsked = !this.justAsked && !nianAvailable && nianCreateTime + ConstForGame.NianCreateInterval <= this.now
    if (this.justAsked) this.tell(NoteName.ACTIVITY_NIAN_CREATE)
  }

  override reset(): void {
    this.justAsked = false
  }
}
