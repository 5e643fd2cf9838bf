import { clock, EngineEvent, ease, frameTime, type Node, stage, type Touch, wheelNotch } from '../engine'
import { slop } from './drag'
import { endTap } from './press'

/** What remains of its speed after each frame. */
const glide = 0.95
/** What is left after each frame of the way back from behind an end. */
const spring = 0.78
/** Px a frame; below that it rests. */
const slowest = 0.2
/** Px a frame; below that a finger can aim at what glides past. */
const slow = 4
/** Px for each notch of the wheel. */
const notch = 90

interface Content {
  /** How far the view can go. */
  most(): number
  moved(): void
}

/** Moves a long content below a finger: thrown it glides on, and from behind its ends it comes back. */
export class Scroller {
  /** Where the view begins in the content. */
  position = 0
  private finger?: { id: number; from: number; at: number; holds: boolean; last: number }
  private speed = 0
  /** Where it has been sent; the place can still change while rows on the way turn out longer. */
  private way?: { from: number; to: () => number; start: number; ms: number }

  constructor(
    private readonly node: Node,
    private readonly axis: 'x' | 'y',
    private readonly content: Content,
  ) {
    node.on(EngineEvent.down, this, this.press).on(EngineEvent.wheel, this, this.turn).on(EngineEvent.removed, this, this.arrive)
  }

  /** Where the view will begin, if nothing else moves it. */
  get goal() {
    return this.way ? this.within(this.way.to()) : this.position
  }

  get isHeld() {
    return this.finger?.holds === true
  }

  go(to: () => number, ms = 0): void {
    this.halt()
    this.way = { from: this.position, to, start: clock.time, ms }
    if (ms) clock.frameLoop(1, this, this.travel)
    this.travel()
  }

  /** The content has changed: nothing stays behind its ends, unless a finger holds it there. */
  settle(): void {
    const { way } = this
    if (way) this.position = way.from + (this.goal - way.from) * this.part(way)
    else if (!this.finger?.holds && !this.speed) this.position = this.within(this.position)
  }

  /** What lies before the view has another length. */
  shift(by: number): void {
    this.position += by
    if (this.way) this.way.from += by
  }

  halt(): void {
    this.way = this.finger = undefined
    this.speed = 0
    clock.clear(this, this.travel)
    clock.clear(this, this.roll)
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
  }

  private within(position: number): number {
    return Math.max(0, Math.min(position, this.content.most()))
  }

  private put(position: number): void {
    this.position = position
    this.content.moved()
  }

  private part({ start, ms }: { start: number; ms: number }): number {
    return ms ? ease.out(Math.min(1, (clock.time - start) / ms)) : 1
  }

  private travel(): void {
    this.content.moved()
    if (this.way && this.part(this.way) < 1) return
    this.way = undefined
    clock.clear(this, this.travel)
  }

  /** Off the stage nothing moves, so it is at once where it would come to rest. */
  private arrive(): void {
    const { goal } = this
    this.go(() => goal)
  }

  private press(touch: Touch): void {
    if (this.finger) return
    // What has been sent somewhere goes on, and the tap is for what will stand there.
    const wasLoose = !this.way && (Math.abs(this.speed) > slow || this.position !== this.within(this.position))
    if (!this.way) this.halt()
    const at = this.along(touch)
    this.finger = { id: touch.id, from: at, at, holds: false, last: clock.time }
    stage.on(EngineEvent.move, this, this.follow).on(EngineEvent.up, this, this.release)
    // A finger that stops it taps nothing.
    if (wasLoose) this.hold(at)
  }

  private hold(at: number): void {
    // A short content doesn't scroll, but can still be on its way back.
    if (!this.finger || (this.content.most() <= 0 && !this.position)) return
    Object.assign(this.finger, { at, holds: true, last: clock.time })
    endTap(this.finger.id)
    if (!this.way) return
    this.way = undefined
    this.content.moved()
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
    const frames = Math.max(1, (clock.time - finger.last) / frameTime)
    Object.assign(finger, { at, last: clock.time })
    this.speed = this.speed * 0.4 + (way / frames) * 0.6
    this.put(this.position + (this.position === this.within(this.position) ? way : way / 3))
  }

  private release(touch: Touch): void {
    const { finger } = this
    if (finger?.id !== touch.id) return
    this.finger = undefined
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
    // A finger that rested before it left throws nothing.
    if (clock.time - finger.last > 80) this.speed = 0
    if (finger.holds) clock.frameLoop(1, this, this.roll)
  }

  private roll(): void {
    const end = this.within(this.position)
    const behind = this.position - end
    this.speed *= behind ? 0.6 : glide
    const rests = Math.abs(this.speed) < slowest
    if (rests) this.speed = 0
    this.put(rests && Math.abs(behind) < 0.5 ? end : end + behind * spring + this.speed)
    if (rests && this.position === end) clock.clear(this, this.roll)
  }

  private turn(touch: Touch): void {
    if (this.content.most() <= 0) return
    touch.stop()
    this.halt()
    this.put(this.within(this.position - (touch.delta / wheelNotch) * notch))
  }

  private along({ x, y }: Touch): number {
    return this.node.fromStage(x, y)[this.axis]
  }
}
