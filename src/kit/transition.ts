import { clock, ease, guarded } from '../engine'
import type { Component } from './component'
import type { Child, Move } from './layout'
import type { UiObject } from './object'

type Pair = readonly [number, number]
/** x or y. */
type Axis = 0 | 1

const eases = { in: ease.in, out: ease.out, both: ease.both, beyond: ease.backOut }

/** The transitions that run now; they need no timer of their own. */
const running = new Set<Transition>()
clock.everyFrame((time) => {
  for (const one of [...running]) guarded(() => one.follow(time))
})

/** How one object changes; its targets are held by reference, so they can be off the screen meanwhile. */
class Change {
  readonly lasts: number
  readonly loops: boolean
  /** What the game has set in place of declared values, by their position in the list. */
  private readonly set: (Pair | undefined)[] = []
  /** The moment that is shown: between which two values it lies, and how far from the first. */
  private step = 0
  private part = 0

  constructor(
    private readonly move: Move,
    private readonly owner: Component,
    /** None for the component itself. */
    readonly child?: { object: UiObject; declared: Child },
  ) {
    this.lasts = move.lasts.reduce((sum, step) => sum + step, 0)
    this.loops = move.loop ?? false
  }

  get isShown(): boolean {
    return (this.child?.object ?? this.owner).node.isShown
  }

  setValue(label: string, first: number, second = first): void {
    this.move.labels?.forEach((name, i) => {
      if (name === label) this.set[i] = [first, second]
    })
  }

  /** Shows what it looks like after some milliseconds. Some run in every frame, so nothing is made on the way. */
  show(time: number): void {
    const { lasts, ease: how } = this.move
    let step = 0
    let rest = time
    while (step < lasts.length - 1 && rest > lasts[step]) rest -= lasts[step++]
    const even = lasts[step] ? Math.min(1, rest / lasts[step]) : 1
    this.step = step
    this.part = how ? eases[how](even) : even
    if (this.child) this.showChild(this.child.object, this.child.declared)
    else this.showOwn()
  }

  private showChild(object: UiObject, declared: Child): void {
    if (object.disposed) return
    const { place, scale, turn, alpha } = this.move
    const usual = declared.scale ?? 1
    if (place) {
      const [left, top] = this.owner.standOf(declared)
      object.move(this.placeOn(0, place, left), this.placeOn(1, place, top))
    }
    if (scale) object.scale(this.scaleOn(0, scale, usual), this.scaleOn(1, scale, usual))
    if (turn) object.rotation = (declared.turn ?? 0) + this.among(turn)
    if (alpha) object.alpha = this.among(alpha)
  }

  private showOwn(): void {
    const { place, scale, turn, alpha } = this.move
    const { x, y, drifted } = this.owner
    if (place) {
      drifted.x = this.placeOn(0, place, x) - x
      drifted.y = this.placeOn(1, place, y) - y
    }
    if (scale) {
      drifted.scaleX = this.scaleOn(0, scale, 1)
      drifted.scaleY = this.scaleOn(1, scale, 1)
    }
    if (turn) drifted.turn = this.among(turn)
    if (alpha) drifted.alpha = this.among(alpha)
    this.owner.showDrift()
  }

  private placeOn(axis: Axis, places: readonly Pair[], origin: number): number {
    return this.unlessSet(axis, origin + places[this.step][axis], origin + places[this.step + 1][axis])
  }

  private scaleOn(axis: Axis, scales: readonly number[], usual: number): number {
    return this.unlessSet(axis, usual * scales[this.step], usual * scales[this.step + 1])
  }

  private unlessSet(axis: Axis, from: number, to: number): number {
    const { set, step } = this
    return this.between(set[step]?.[axis] ?? from, set[step + 1]?.[axis] ?? to)
  }

  private among(values: readonly number[]): number {
    return this.between(values[this.step], values[this.step + 1])
  }

  private between(from: number, to: number): number {
    return from + (to - from) * this.part
  }
}

/** A declared movement of a component and its children. */
export class Transition {
  private readonly changes: readonly Change[]
  private readonly lasts: number
  private readonly neverEnds: boolean
  private repeats = false
  private start = 0
  private done?: () => void

  constructor(
    readonly name: string,
    private readonly owner: Component,
    moves: readonly Move[],
  ) {
    const { declared, layout } = owner
    this.changes = moves.map((move) => {
      const index = layout.children.findIndex((child) => child.name === move.child)
      return new Change(move, owner, move.child === undefined ? undefined : { object: declared[index], declared: layout.children[index] })
    })
    this.lasts = Math.max(0, ...this.changes.map((change) => change.lasts))
    this.neverEnds = this.changes.some(({ loops }) => loops)
  }

  get playing() {
    return running.has(this)
  }

  /** From the beginning, also while it plays; `done` runs only when it reaches its end. */
  play(done?: () => void): void {
    this.begin(false, done)
  }

  /** Again and again, until it is stopped. */
  playLoop(): void {
    this.begin(true)
  }

  /** Puts everything where the transition ends; nothing runs afterwards. While it doesn't play, this does nothing. */
  stop(): void {
    if (!running.delete(this)) return
    this.done = undefined
    for (const change of this.changes) change.show(change.lasts)
  }

  /** Sets a value that has a label: x and y in the parent, or the scale. */
  setValue(label: string, first: number, second?: number): void {
    for (const change of this.changes) change.setValue(label, first, second)
  }

  /** Puts a child where the transition begins. */
  prepare(child: string): void {
    for (const change of this.changes) if (change.child?.declared.name === child) change.show(0)
  }

  /** Shows what it looks like in another frame. */
  follow(now: number): void {
    if (this.owner.disposed) {
      running.delete(this)
      return
    }
    const time = now - this.start
    const isEndless = this.repeats || this.neverEnds
    for (const change of this.changes) if (!isEndless || change.isShown) change.show(this.moment(change, time))
    if (isEndless || time < this.lasts - 0.01) return
    running.delete(this)
    const { done } = this
    this.done = undefined
    done?.()
  }

  private begin(repeats: boolean, done?: () => void): void {
    this.repeats = repeats
    this.done = done
    this.start = clock.time
    running.add(this)
    for (const change of this.changes) change.show(0)
  }

  private moment({ lasts, loops }: Change, time: number): number {
    if (loops) return time % lasts
    return Math.min(lasts, this.repeats && this.lasts ? time % this.lasts : time)
  }
}

/** How many run now. */
export const transitionsRunning = () => running.size
