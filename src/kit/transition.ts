import { clock, ease, guarded } from '../engine'
import type { Component } from './component'
import type { Child, Move } from './layout'
import type { UiObject } from './object'

type Pair = readonly [number, number]

const eases = { in: ease.in, out: ease.out, both: ease.both, beyond: ease.backOut }

/** Those that run now; they need no timer of their own. */
const running = new Set<Transition>()
clock.everyFrame((time) => {
  for (const one of [...running]) guarded(() => one.follow(time))
})

/** How one object changes; its targets are held by reference, so they can be off the screen meanwhile. */
class Change {
  readonly lasts: number
  readonly loops: boolean
  /** What the game has set in place of declared values, by their position in the list. */
  private readonly set = new Map<number, Pair>()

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
      if (name === label) this.set.set(i, [first, second])
    })
  }

  /** Shows what it looks like after some milliseconds. */
  show(time: number): void {
    const { place, scale, turn, alpha, lasts, ease: how } = this.move
    let [step, rest] = [0, time]
    while (step < lasts.length - 1 && rest > lasts[step]) rest -= lasts[step++]
    const even = lasts[step] ? Math.min(1, rest / lasts[step]) : 1
    const part = how ? eases[how](even) : even
    const between = (value: (index: number) => Pair): Pair => {
      const [[x, y], [toX, toY]] = [value(step), value(step + 1)]
      return [x + (toX - x) * part, y + (toY - y) * part]
    }
    const one = (values: readonly number[]) => between((i) => [values[i], 0])[0]
    const { owner, child } = this
    if (child) {
      const { object, declared } = child
      if (object.disposed) return
      const [left, top] = owner.standOf(declared)
      const usual = declared.scale ?? 1
      if (place) object.move(...between((i) => this.set.get(i) ?? [left + place[i][0], top + place[i][1]]))
      if (scale) object.scale(...between((i) => this.set.get(i) ?? [usual * scale[i], usual * scale[i]]))
      if (turn) object.rotation = (declared.turn ?? 0) + one(turn)
      if (alpha) object.alpha = one(alpha)
      return
    }
    const corner: Pair = [owner.x, owner.y]
    const [x, y] = place ? between((i) => this.away(i, corner) ?? place[i]) : []
    const [scaleX, scaleY] = scale ? between((i) => this.set.get(i) ?? [scale[i], scale[i]]) : []
    owner.driftTo({
      ...(place && { x, y }),
      ...(scale && { scaleX, scaleY }),
      ...(turn && { turn: one(turn) }),
      ...(alpha && { alpha: one(alpha) }),
    })
  }

  private away(index: number, [x, y]: Pair): Pair | undefined {
    const set = this.set.get(index)
    return set && [set[0] - x, set[1] - y]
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

  /** Another frame. */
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
