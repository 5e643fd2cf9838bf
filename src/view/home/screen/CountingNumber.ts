import { formatNumber } from '../../../core/Utils'
import { type Cancel, ease, tween } from '../../../engine'
import type { TextField } from '../../../kit'

/** About as long as the coins take to fly in. */
const countingTime = 800

/** An amount that counts up to a gain. The first one, and what is spent, show at once: it never says more than the player has. */
export class CountingNumber {
  private amount = Number.POSITIVE_INFINITY
  private stop?: Cancel

  constructor(private readonly field: TextField) {}

  get shown(): number {
    return this.amount
  }
  set shown(amount: number) {
    this.amount = amount
    if (!this.field.disposed) this.field.text = formatNumber(Math.round(amount))
  }

  countTo(amount: number): void {
    this.stop?.()
    if (amount > this.amount) this.stop = tween<CountingNumber>(this, { shown: amount }, countingTime, ease.out)
    else this.shown = amount
  }
}
