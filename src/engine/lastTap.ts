import { clock } from './clock'
import type { Node } from './node'
import { mayAnswer, type Reach, reachOf, senseOf } from './reach'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 30
/** Ms after which an answer is late. */
const late = 1000
/** Ms after which a player has seen what has come. People who tap twice by habit are quicker. */
const timeToSee = 350

interface Spot {
  x: number
  y: number
}
const isNear = (one: Spot, other: Spot) => Math.abs(one.x - other.x) <= beside && Math.abs(one.y - other.y) <= beside

interface Tap extends Spot {
  time: number
  reach: Reach
}

/** An answer for which the player waits, or has waited, since a tap on some spot; in `clock.time`. */
export interface Waiting extends Spot {
  since: number
  until?: number
}

/** What a tap may count for, where others have been on the same spot just before. */
export interface Limit {
  /** What the last one that has counted could reach. */
  second?: Reach
  /** What was meant by those since then that were made while the answer was late. */
  impatient?: Reach
}

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, as long as that stands for the same, or for the next of its kind and has been seen.
 * Whoever taps on while an answer is late still means his old wish: then nothing new counts, even if it can have been seen.
 */
export class LastTap {
  private counted?: Tap
  private whileWaiting?: Tap & { answers: readonly Waiting[] }

  constructor(private readonly stage: Node) {}

  /** For a tap that begins here and now; nothing says that it is free to reach anything. */
  limitAt(x: number, y: number): Limit {
    const reachOfLast = (tap?: Tap) => (tap && clock.time - tap.time < quick && isNear(tap, { x, y }) ? tap.reach : undefined)
    const wasLate = this.whileWaiting?.answers.some(({ since, until = clock.time }) => until - since >= late)
    return { second: reachOfLast(this.counted), impatient: wasLate ? reachOfLast(this.whileWaiting) : undefined }
  }

  /** Whoever has scrolled since looks for something else. */
  forget(): void {
    this.counted = this.whileWaiting = undefined
  }

  /** For a tap that counts, before anything answers. One on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[]): void {
    if (line.some(mayAnswer)) this.counted = { x, y, time: clock.time, reach: this.reachAround(x, y, line) }
  }

  /** Also for a tap that doesn't count, or on a button that is off until the answer has come. */
  noteWaiting(x: number, y: number, { second, impatient }: Limit, awaited: readonly Waiting[]): void {
    const answers = awaited.filter((one) => isNear(one, { x, y }))
    if (!answers.length) return
    const reach = impatient ?? second ?? this.reachAround(x, y, this.lineAt(x, y))
    this.whileWaiting = { x, y, time: clock.time, reach, answers }
  }

  /** Whoever has just missed something means it when he taps again. No button is so small that it lies between these corners. */
  private reachAround(x: number, y: number, line: readonly Node[]): Reach {
    const sides = [-beside, beside]
    const corners = sides.flatMap((right) => sides.flatMap((down) => this.lineAt(x + right, y + down)))
    return reachOf([...line, ...corners])
  }

  private lineAt(x: number, y: number): Node[] {
    return this.stage.pick(x, y)?.line() ?? []
  }
}

/** Whether a tap with such a limit is meant for what would answer it. */
export function isMeant(line: readonly Node[], { second, impatient }: Limit): boolean {
  const target = line.find(mayAnswer)
  if (!target) return true
  return (!second || isKnown(target, second, true)) && (!impatient || isKnown(target, impatient, false))
}

/** Whether it stands for the same as what could be reached then, or for the next of its kind and has been seen. */
function isKnown(target: Node, reach: Reach, orNext: boolean): boolean {
  const { meaning, subject, age } = senseOf(target)
  const [tapped] = reach.values()
  // Several objects can stand for the same, and take turns.
  const before = [reach.get(target), meaning === undefined ? undefined : tapped]
  return before.some((then) => then && then.meaning === meaning && (then.subject === subject || (orNext && age >= timeToSee)))
}
