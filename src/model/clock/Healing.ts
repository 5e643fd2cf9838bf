import { NoteName } from '../../core/NoteName'
import { DinosaurInColosseumUtils } from '../DinosaurInColosseumUtils'
import { healingTime } from '../rules'
import { Duty } from './Duty'

/** Fighters get their health back, counted from the moment that the park was loaded. */
export class Healing extends Duty {
  last = 0

  tick(): void {
    if (this.now - this.last <= healingTime) return
    this.store.fightDinosaurInfo.forEach((fighter) => {
      if (fighter.currentHP < DinosaurInColosseumUtils.getDinosaurMaxHP(fighter.id, fighter.level)) fighter.currentHP += 1
    })
    this.tell(NoteName.COLOSSEUM_DINO_RESUMEHP)
    this.last = this.now
  }
}
