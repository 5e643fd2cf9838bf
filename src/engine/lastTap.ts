import { clock } from './clock'
import { EngineEvent } from './events'
import type { Node } from './node'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 30
/** Ms after which a player has seen that the next of several alike has come. People who tap twice by habit are quicker. */
const timeToSee = 350

/** Most objects say nothing of it, and go with what holds them. */
function senseOf(node: Node) {
  const line = node.line()
  const teller = line.find(({ subject }) => subject !== undefined)
  return { meaning: line.find(({ meaning }) => meaning !== undefined)?.meaning, subject: teller?.subject, since: teller?.subjectSince ?? 0 }
}

/** Objects under a finger, from the topmost one, each with what it stood for then. */
export type Reach = ReadonlyMap<Node, ReturnType<typeof senseOf>>

export const reachOf = (line: readonly Node[]): Reach => new Map(line.map((node) => [node, senseOf(node)]))

export function isStillIn(reach: Reach, node: Node): boolean {
  const [then, now] = [reach.get(node), senseOf(node)]
  return then !== undefined && then.meaning === now.meaning && then.subject === now.subject
}

/** On the map, gestures answer taps; they follow a finger from the moment it goes down. */
const mayAnswer = (node: Node) => node.parent !== null && (node.hears(EngineEvent.tap) || node.hears(EngineEvent.down))

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, as long as that stands for the same, or for the next of its kind and has been seen.
 */
export class LastTap {
  private x = 0
  private y = 0
  private time = Number.NEGATIVE_INFINITY
  private reach: Reach = new Map()

  constructor(private readonly stage: Node) {}

  /** What a tap that begins here and now may count for; nothing says that it is free to reach anything. */
  limitAt(x: number, y: number): Reach | undefined {
    const pause = clock.now - this.time
    // Somebody may have set the device's clock back.
    const isSecond = pause >= 0 && pause < quick && Math.abs(x - this.x) <= beside && Math.abs(y - this.y) <= beside
    return isSecond ? this.reach : undefined
  }

  /** Whoever has scrolled since looks for something else. */
  forget(): void {
    this.time = Number.NEGATIVE_INFINITY
  }

  /** Call it before anything answers. A tap on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[]): void {
    if (!line.some(mayAnswer)) return
    // Whoever has just missed something means it when he taps again. No button is so small that it lies between these corners.
    const sides = [-beside, beside]
    const corners = sides.flatMap((right) => sides.flatMap((down) => this.stage.pick(x + right, y + down)?.line() ?? []))
    Object.assign(this, { x, y, time: clock.now, reach: reachOf([...line, ...corners]) })
  }
}

/** Whether a tap with such a limit is meant for what would answer it. */
export function isMeant(line: readonly Node[], limit?: Reach): boolean {
  const target = line.find(mayAnswer)
  if (!limit || !target) return true
  const { meaning, subject, since } = senseOf(target)
  const isSeen = clock.now - since >= timeToSee
  const [tapped] = limit.values()
  // Several objects can stand for the same, and take turns.
  const before = [limit.get(target), meaning === undefined ? undefined : tapped]
  return before.some((then) => then && then.meaning === meaning && (then.subject === subject || isSeen))
}
