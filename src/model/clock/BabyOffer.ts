import { NoteName } from '../../core/NoteName'
import { Model } from '../rules'
import { Duty } from './Duty'

/** Asks which baby would like to go home, once each time that an offer is due. */
export class BabyOffer extends Duty {
  private asked = false

  tick(): void {
    const { startTime } = this.store.freeBabyInfo
    if (startTime === undefined || !this.stands(Model.rescueCentre)) return
    const wasAsked = this.asked
    this.asked = this.now >= startTime
    if (this.asked && !wasAsked) this.tell(NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO)
  }

  override reset(): void {
    this.asked = false
  }
}
