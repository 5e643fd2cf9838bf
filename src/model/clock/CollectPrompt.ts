import { storage } from '../../engine'
import { Duty } from './Duty'

const manyTips = 15
const day = 86_400_000

/** Whoever has many coins to tap may be told, once a day, that the month card collects all at once. */
export class CollectPrompt extends Duty {
  countTips = () => 0

  tick(): void {
    if (this.store.canShowMonthPrompt || this.countTips() <= manyTips) return
    const last = Number(storage.get('QuickCollectTime')) || 0
    this.store.canShowMonthPrompt = this.now - last > day
  }
}
