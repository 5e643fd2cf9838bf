import { areNear, type Point, stage } from '../../engine'
import { distanceBetween, type Gesture, type Input } from './Gesture'

/** How far the finger has come since the last step; empty when that is too little. The end of a pan has no step. */
export interface PanStep {
  data: { change: Point }[]
}

const threshold = 0.2
/** Pixels from where it went down, beyond which a finger is dragging, however small its steps. */
const slip = 30

/** One finger that moves. */
export class Pan implements Gesture<PanStep> {
  /** None once a finger has been lifted: the one that stays after a pinch doesn't jerk the map away. */
  private reported?: Point

  start([{ current }]: readonly Input[]): void {
    this.reported = current
  }

  move(inputs: readonly Input[]): PanStep | undefined {
    if (inputs.length !== 1) return undefined
    const [{ identifier, initial, current }] = inputs
    const { reported } = this
    if (!reported || distanceBetween(reported, current) < threshold) return { data: [] }
    // An item or tip that moves along stays under the finger, and would take the release for a tap.
    if (!areNear(initial, current, slip)) stage.touches.endTap(identifier)
    this.reported = current
    return { data: [{ change: { x: current.x - reported.x, y: current.y - reported.y } }] }
  }

  end(): undefined {
    this.reported = undefined
  }
}
