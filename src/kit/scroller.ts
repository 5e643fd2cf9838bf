import { clock, EngineEvent, ease, type Node, stage, type Touch, tween } from '../engine'
import { slop } from './drag'
import { endTap } from './press'

/** Of its speed, what remains after each frame. */
const glide = 0.95
/** Of the way back behind an end, what is left after each frame. */
const spring = 0.78
const slowest = 0.2

/** Moves a long content below the finger along one axis: it glides on when released and comes back from behind its ends. */
export class Scroller {
  /** Where the view begins in the content. */
  position = 0
  private finger?: { id: number; from: number; at: number; holds: boolean }
  private speed = 0
  private last = 0
  private stopTween?: () => void

  constructor(
    private readonly node: Node,
    private readonly axis: 'x' | 'y',
    private readonly range: () => number,
    private readonly moved: () => void,
  ) {
    node.on(EngineEvent.down, this, this.press).on(EngineEvent.wheel, this, this.turn)
    node.on(EngineEvent.removed, this, this.halt)
  }

  /** A finger holds it, or it still moves. */
  get isBusy() {
    return Boolean(this.finger?.holds || this.speed || this.stopTween)
  }

  go(position: number, ms = 0): void {
    this.halt()
    const to = this.within(position)
    if (!ms) {
      this.put(to)
      return
    }
    const way = { at: this.position }
    const stop = tween(way, { at: to }, ms, ease.out, () => {
      this.stopTween = undefined
      clock.clear(this, follow)
      this.put(to)
    })
    const follow = () => this.put(way.at)
    clock.frameLoop(1, this, follow)
    this.stopTween = () => {
      stop()
      clock.clear(this, follow)
    }
  }

  /** The content has another length. */
  settle(): void {
    if (!this.finger && !this.speed && !this.stopTween) this.put(this.within(this.position))
  }

  halt(): void {
    this.stopTween?.()
    this.stopTween = undefined
    this.speed = 0
    this.finger = undefined
    clock.clear(this, this.roll)
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
  }

  private within(position: number): number {
    return Math.max(0, Math.min(position, this.range()))
  }

  private put(position: number): void {
    this.position = position
    this.moved()
  }

  private press(touch: Touch): void {
    if (this.finger) return
    const wasMoving = this.isBusy
    this.halt()
    const at = this.along(touch)
    this.finger = { id: touch.id, from: at, at, holds: false }
    stage.on(EngineEvent.move, this, this.follow).on(EngineEvent.up, this, this.release)
    // A finger that stops it taps nothing.
    if (wasMoving) this.hold(at)
  }

  private hold(at: number): void {
    if (!this.finger || this.range() <= 0) return
    this.finger.holds = true
    this.finger.at = at
    this.last = clock.time
    endTap(this.finger.id)
  }

  private follow(touch: Touch): void {
    const { finger } = this
    if (finger?.id !== touch.id) return
    const at = this.along(touch)
    if (!finger.holds) {
      if (Math.abs(at - finger.from) > slop) this.hold(at)
      return
    }
    const way = finger.at - at
    finger.at = at
    const behind = this.position !== this.within(this.position)
    const frames = Math.max(1, (clock.time - this.last) / (1000 / 60))
    this.last = clock.time
    this.speed = this.speed * 0.4 + (way / frames) * 0.6
    this.put(this.position + (behind ? way / 3 : way))
  }

  private release(touch: Touch): void {
    if (this.finger?.id !== touch.id) return
    const { holds } = this.finger
    this.finger = undefined
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
    // A finger that rested before it left throws nothing.
    if (clock.time - this.last > 80) this.speed = 0
    if (holds) clock.frameLoop(1, this, this.roll)
  }

  private roll(): void {
    const to = this.within(this.position)
    if (to !== this.position) {
      this.speed *= 0.6
      const left = (this.position - to) * spring
      this.put(Math.abs(left) < 0.5 && Math.abs(this.speed) < slowest ? to : to + left + this.speed)
    } else {
      this.speed *= glide
      if (Math.abs(this.speed) >= slowest) this.put(this.position + this.speed)
    }
    if (Math.abs(this.speed) >= slowest || this.position !== this.within(this.position)) return
    this.speed = 0
    clock.clear(this, this.roll)
  }

  private turn(touch: Touch): void {
    if (this.range() <= 0) return
    touch.stop()
    this.halt()
    this.put(this.within(this.position - touch.delta * 30))
  }

  private along({ x, y }: Touch): number {
    return this.node.fromStage(x, y)[this.axis]
  }
}
