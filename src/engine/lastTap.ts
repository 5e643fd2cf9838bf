import { clock } from './clock'
import { areNear, type Point } from './geometry'
import type { Node } from './node'
import { isFinal, lineAt, mayAnswer, type Reach, reachOf, senseOf, timeToSee } from './reach'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 30
/** Frames from one look at that spot to the next: in a full park each takes a while. */
const pause = 3

interface Tap extends Point {
  time: number
  reach: Reach
  /** What would answer the next tap there, and since when. */
  target?: Node
  since: number
}

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, as long as that stands for the same; or for what has been seen there, if it is the
 * next of the same kind or costs nothing.
 */
export class LastTap {
  private tap?: Tap

  constructor(private readonly stage: Node) {
    clock.everyFrame(() => void (clock.frame % pause || this.look()))
  }

  /** Whether a tap that begins here and now can be meant for what would answer it. */
  allows(x: number, y: number, line: readonly Node[]): boolean {
    const { tap } = this
    const target = line.find(mayAnswer)
    if (!target || !tap || clock.time - tap.time >= quick || !areNear(tap, { x, y }, beside)) return true
    const { meaning, subject, age } = senseOf(target)
    const [tapped] = tap.reach.values()
    // Several objects can stand for the same, and take turns.
    const known = [tap.reach.get(target), meaning === undefined ? undefined : tapped]
    if (known.some((then) => then && then.meaning === meaning && (then.subject === subject || age >= timeToSee))) return true
    return !isFinal(line) && tap.target === target && Math.min(age, clock.time - tap.since) >= timeToSee
  }

  /** Whoever has scrolled since looks for something else. */
  forget(): void {
    this.tap = undefined
  }

  /** For a tap that counts, before anything answers. One on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[]): void {
    const target = line.find(mayAnswer)
    if (!target) return
    // Whoever has just missed something means it when he taps again. No button is so small that it lies between these corners.
    const sides = [-beside, beside]
    const corners = sides.flatMap((right) => sides.flatMap((down) => this.stage.pick(x + right, y + down)?.line() ?? []))
    this.tap = { x, y, time: clock.time, reach: reachOf([...line, ...corners]), target, since: clock.time }
  }

  /** What the answer brings there, or lays open, is new in that place, however long it has been in view elsewhere. */
  private look(): void {
    const { tap } = this
    if (!tap || clock.time - tap.time >= quick) return
    const target = lineAt(this.stage, tap.x, tap.y)[0].find(mayAnswer)
    if (target !== tap.target) Object.assign(tap, { target, since: clock.time })
  }
}
