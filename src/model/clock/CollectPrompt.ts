import { ownStorage } from '../ownStorage'
import { dayLength } from '../rules'
import { Duty } from './Duty'

const manyTips = 15

/** Whoever has many coins to tap may be told, once a day, that the month card collects all at once. */
export class CollectPrompt extends Duty {
  countTips = () => 0

  tick(): void {
    if (this.store.canShowMonthPrompt || this.countTips() <= manyTips) return
    const last = Number(ownStorage.get('QuickCollectTime')) || 0
    this.store.canShowMonthPrompt = this.now - last > dayLength
  }
}
