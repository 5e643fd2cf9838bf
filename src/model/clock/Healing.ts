import { NoteName } from '../../core/NoteName'
import { getDinosaurMaxHP } from '../player/Fighters'
import { Const } from '../rules'
import { Duty } from './Duty'

/** ms for one point of health. */
const pause = 3_600_000 / Const.ResumeHp

/** Fighters get their health back, counted from the moment that the park was loaded. */
export class Healing extends Duty {
  last = 0

  tick(): void {
    if (this.now - this.last <= pause) return
    this.store.fightDinosaurInfo.forEach((fighter) => {
      if (fighter.currentHP < getDinosaurMaxHP(fighter.id, fighter.level)) fighter.currentHP += 1
    })
    this.tell(NoteName.COLOSSEUM_DINO_RESUMEHP)
    this.last = this.now
  }
}
