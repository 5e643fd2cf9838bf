import { event, type Point, Script } from '../../engine'

/** Raised on a flying icon when it has arrived. */
export const ARRIVED = event('change')

/** Pixels in a frame, measured along the straight way. */
const speed = 15

/** Flies its owner along a curve, and destroys it at the end. */
export class CoinScript extends Script {
  private flight?: { from: Point; via: Point; to: Point; totalSteps: number; arrive: () => void }
  private currentStep = 0

  /** The curve bends towards the control point. On arrival the callback learns `recover`, which marks the last icon of a swarm. */
  fly(x: number, y: number, controlX: number, controlY: number, callback?: (recover: boolean) => void, recover = false): void {
    const from = { x: this.owner.x, y: this.owner.y }
    const totalSteps = Math.ceil(Math.hypot(x - from.x, y - from.y) / speed)
    this.flight = { from, via: { x: controlX, y: controlY }, to: { x, y }, totalSteps, arrive: () => callback?.(recover) }
    this.currentStep = 0
  }

  override onUpdate(): void {
    if (!this.flight) return
    const { from, via, to, totalSteps, arrive } = this.flight
    if (this.currentStep < totalSteps) {
      const t = this.currentStep++ / totalSteps
      const along = (axis: 'x' | 'y') => (1 - t) ** 2 * from[axis] + 2 * (1 - t) * t * via[axis] + t ** 2 * to[axis]
      this.owner.move(along('x'), along('y'))
      return
    }
    this.flight = undefined
    this.owner.move(to.x, to.y)
    arrive()
    this.owner.raise(ARRIVED)
    this.owner.destroy()
  }
}
