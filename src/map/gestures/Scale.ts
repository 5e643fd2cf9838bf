import { type Point, stage } from '../../engine'
import { distanceBetween, type Gesture, type Input } from './Gesture'

export interface ScaleStep {
  distance: number
  center: Point
  /** Pixels since the last step; positive when the fingers spread. */
  change: number
}

const threshold = 1

/** Two fingers that spread or close. */
export class Scale implements Gesture<ScaleStep> {
  private reported = 0

  start(inputs: readonly Input[]): void {
    if (inputs.length !== 2) return
    this.reported = distanceBetween(inputs[0].current, inputs[1].current)
    // What lies under one of the fingers doesn't know of the other.
    for (const { identifier } of inputs) stage.touches.endTap(identifier)
  }

  move(inputs: readonly Input[]): ScaleStep | undefined {
    if (inputs.length !== 2) return undefined
    const [{ current: one }, { current: other }] = inputs
    const distance = distanceBetween(one, other)
    const change = distance - this.reported
    if (Math.abs(change) < threshold) return undefined
    this.reported = distance
    return { distance, center: { x: (one.x + other.x) / 2, y: (one.y + other.y) / 2 }, change }
  }

  /** When one of three fingers is lifted, the other two go on from where they are. */
  end(inputs: readonly Input[], lifted: Input): undefined {
    this.start(inputs.filter((input) => input !== lifted))
  }
}
