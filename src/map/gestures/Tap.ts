import { areNear, clock, stage, tellDropped } from '../../engine'
import type { Gesture, Input } from './Gesture'

/** A touch that was no tap ends without this. */
export interface TapEnd {
  /** Milliseconds for which the finger was down. */
  interval: number
}

const longest = 300
/** Pixels by which the finger may slip in one step. */
const tolerance = 10

/** One finger that is soon lifted again, and has neither dragged nor pinched anything. */
export class Tap implements Gesture<TapEnd> {
  /** None once it can't become a tap any more. */
  private began?: number

  start(inputs: readonly Input[]): void {
    this.began = inputs.length === 1 ? clock.now : undefined
  }

  move(inputs: readonly Input[]): undefined {
    if (inputs.some(({ previous, current }) => !areNear(previous, current, tolerance))) this.began = undefined
  }

  end(_inputs: readonly Input[], lifted: Input): TapEnd | undefined {
    const interval = clock.now - (this.began ?? Number.NaN)
    this.began = undefined
    if (!stage.touches.canTap(lifted.identifier)) return undefined
    if (interval > longest) tellDropped('a longer press on the map is none')
    return interval >= 0 && interval <= longest ? { interval } : undefined
  }
}
