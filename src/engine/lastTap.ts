import { clock } from './clock'
import { EngineEvent } from './events'
import type { Node } from './node'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 30
/** Ms for which what has just come takes no tap. A finger that comes down then set out for what stood there before. */
const timeToCome = 200
/** Ms after which a player has seen what has come. People who tap twice by habit are quicker. */
const timeToSee = 350

/** Most objects say nothing of it, and go with what holds them. */
function senseOf(node: Node) {
  const line = node.line()
  const teller = line.find(({ subject }) => subject !== undefined)
  const meaning = line.find(({ meaning }) => meaning !== undefined)?.meaning
  return { meaning, subject: teller?.subject, age: clock.time - (teller?.subjectSince ?? Number.NEGATIVE_INFINITY) }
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

/** Whether a finger that comes down now can be meant for what would answer it, wherever the last tap was. */
export function hasCome(line: readonly Node[]): boolean {
  const target = line.find(mayAnswer)
  if (!target) return true
  const timeInView = clock.time - Math.max(...line.map(({ cameAt }) => cameAt))
  return senseOf(target).age >= timeToCome && timeInView >= (target.mustBeSeen ? timeToSee : timeToCome)
}

/** What a second tap on the same spot may count for. */
export interface Limit {
  reach: Reach
  /** The first one came while the answer to an older one was late: he still meant that, and doesn't expect anything new. */
  isImpatient: boolean
}

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, as long as that stands for the same, or for the next of its kind and has been seen.
 */
export class LastTap {
  private x = 0
  private y = 0
  private time = Number.NEGATIVE_INFINITY
  private limit?: Limit

  constructor(private readonly stage: Node) {}

  /** What a tap that begins here and now may count for; nothing says that it is free to reach anything. */
  limitAt(x: number, y: number): Limit | undefined {
    const isSecond = clock.time - this.time < quick && Math.abs(x - this.x) <= beside && Math.abs(y - this.y) <= beside
    return isSecond ? this.limit : undefined
  }

  /** Whoever has scrolled since looks for something else. */
  forget(): void {
    this.time = Number.NEGATIVE_INFINITY
  }

  /** Call it before anything answers. A tap on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[], isImpatient: boolean): void {
    // What he is waiting for may have switched its button off.
    const meant = isImpatient ? this.lineAt(x, y) : line
    if (!meant.some(mayAnswer)) return
    // Whoever has just missed something means it when he taps again. No button is so small that it lies between these corners.
    const sides = [-beside, beside]
    const corners = sides.flatMap((right) => sides.flatMap((down) => this.lineAt(x + right, y + down)))
    Object.assign(this, { x, y, time: clock.time, limit: { reach: reachOf([...meant, ...corners]), isImpatient } })
  }

  private lineAt(x: number, y: number): Node[] {
    return this.stage.pick(x, y)?.line() ?? []
  }
}

/** Whether a tap with such a limit is meant for what would answer it. */
export function isMeant(line: readonly Node[], limit?: Limit): boolean {
  const target = line.find(mayAnswer)
  if (!limit || !target) return true
  const { meaning, subject, age } = senseOf(target)
  const isExpected = !limit.isImpatient && age >= timeToSee
  const [tapped] = limit.reach.values()
  // Several objects can stand for the same, and take turns.
  const before = [limit.reach.get(target), meaning === undefined ? undefined : tapped]
  return before.some((then) => then && then.meaning === meaning && (then.subject === subject || isExpected))
}
