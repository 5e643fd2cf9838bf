import { clock } from './clock'
import { areNear, type Point } from './geometry'
import type { Node } from './node'
import { mayAnswer, type Reach, reachOf, senseOf, timeToSee } from './reach'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 30

interface Tap extends Point {
  time: number
  reach: Reach
}

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, as long as that stands for the same, or for the next of its kind and has been seen.
 */
export class LastTap {
  private tap?: Tap

  constructor(private readonly stage: Node) {}

  /** What the last one could reach, for a tap that begins here and now; nothing says that it is free to reach anything. */
  reachAt(x: number, y: number): Reach | undefined {
    return this.tap && clock.time - this.tap.time < quick && areNear(this.tap, { x, y }, beside) ? this.tap.reach : undefined
  }

  /** Whoever has scrolled since looks for something else. */
  forget(): void {
    this.tap = undefined
  }

  /** For a tap that counts, before anything answers. One on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[]): void {
    if (!line.some(mayAnswer)) return
    // Whoever has just missed something means it when he taps again. No button is so small that it lies between these corners.
    const sides = [-beside, beside]
    const corners = sides.flatMap((right) => sides.flatMap((down) => this.stage.pick(x + right, y + down)?.line() ?? []))
    this.tap = { x, y, time: clock.time, reach: reachOf([...line, ...corners]) }
  }
}

/** Whether a tap is meant for what would answer it, if one before could reach something. */
export function isMeant(line: readonly Node[], before?: Reach): boolean {
  const target = line.find(mayAnswer)
  if (!target || !before) return true
  const { meaning, subject, age } = senseOf(target)
  const [tapped] = before.values()
  // Several objects can stand for the same, and take turns.
  const known = [before.get(target), meaning === undefined ? undefined : tapped]
  return known.some((then) => then && then.meaning === meaning && (then.subject === subject || age >= timeToSee))
}
