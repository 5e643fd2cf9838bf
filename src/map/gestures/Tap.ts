import { clock } from '../../engine'
import { type Gesture, hasSlipped, type Input } from './Gesture'

/** A touch that was no tap ends without this. */
export interface TapEnd {
  /** Milliseconds for which the finger was down. */
  interval: number
}

const longest = 300

/** One finger that is soon lifted again. */
export class Tap implements Gesture<TapEnd> {
  /** None once it can't become a tap any more. */
  private began?: number

  start(inputs: readonly Input[]): void {
    this.began = inputs.length === 1 ? clock.now : undefined
  }

  move(inputs: readonly Input[]): undefined {
    if (inputs.some(({ previous, current }) => hasSlipped(previous, current))) this.began = undefined
  }

  end(): TapEnd | undefined {
    const interval = clock.now - (this.began ?? Number.NaN)
    this.began = undefined
    return interval >= 0 && interval <= longest ? { interval } : undefined
  }
}
