import { CoinCollectionManager } from '../CoinCollectionManager'
import { ConstForGame } from '../rules'
import { Duty } from './Duty'

/** Every few minutes other dinosaurs have a bonus with their next coins. */
export class CoinBonus extends Duty {
  private last = 0

  tick(): void {
    if (this.now - this.last <= ConstForGame.AD_COIN_TIME || !this.store.buildings.size) return
    this.last = this.now
    CoinCollectionManager.instance.getDinosaur()
  }
}
