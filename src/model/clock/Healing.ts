import { NoteName } from '../../core/NoteName'
import { getDinosaurMaxHP } from '../player/Fighters'
import { healingTime } from '../rules'
import { Duty } from './Duty'

/** Fighters get their health back, counted from the moment that the park was loaded. */
export class Healing extends Duty {
  last = 0

  tick(): void {
    if (this.now - this.last <= healingTime) return
    this.store.fightDinosaurInfo.forEach((fighter) => {
      if (fighter.currentHP < getDinosaurMaxHP(fighter.id, fighter.level)) fighter.currentHP += 1
    })
    this.tell(NoteName.COLOSSEUM_DINO_RESUMEHP)
    this.last = this.now
  }
}
