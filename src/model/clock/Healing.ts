import { NoteName } from '../../core/NoteName'
import { DinosaurInColosseumUtils } from '../DinosaurInColosseumUtils'
import { healthSince } from '../rules'
import { Duty } from './Duty'

/** Fighters get their health back by the time that has passed, however long no tick has come. */
export class Healing extends Duty {
  tick(): void {
    let isNews = false
    this.store.fightDinosaurInfo.forEach((fighter) => {
      const { points, since } = healthSince(fighter.lastRestoreHPTimeStamp, this.now)
      if (!points) return
      const most = DinosaurInColosseumUtils.getDinosaurMaxHP(fighter.id, fighter.level)
      fighter.currentHP = Math.min(most, fighter.currentHP + points)
      fighter.lastRestoreHPTimeStamp = since
      isNews = true
    })
    if (isNews) this.tell(NoteName.COLOSSEUM_DINO_RESUMEHP)
  }
}
