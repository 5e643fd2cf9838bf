import { clock } from './clock'
import { EngineEvent } from './events'
import type { Node } from './node'

/** In ms from the end of a tap to the beginning of the next, and in px on each axis. */
const quick = 1000
const beside = 40

/** Objects under a finger, each with what it stood for then. */
export type Reach = ReadonlyMap<Node, unknown>

/** Most objects say nothing of it, and go with what holds them. */
const meaningOf = (node: Node) => node.line().find(({ meaning }) => meaning !== undefined)?.meaning
export const reachOf = (line: readonly Node[]): Reach => new Map(line.map((node) => [node, meaningOf(node)]))
export const isStillIn = (reach: Reach, node: Node) => reach.has(node) && reach.get(node) === meaningOf(node)
/** Objects that take turns in a place stand for the same. */
const hasTwinIn = (reach: Reach, { meaning }: Node) => meaning !== undefined && [...reach.values()].includes(meaning)

/** On the map, gestures answer taps; they follow a finger from the moment it goes down. */
const mayAnswer = (node: Node) => node.parent !== null && (node.hears(EngineEvent.tap) || node.hears(EngineEvent.down))

/**
 * People tap twice, and the answer to the first tap may have brought something else under the finger. So a quick second tap on the same
 * spot counts only for what the first one could reach, and only while that stands for the same.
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

  /** Call it before anything answers. A tap on nothing, as while a window is still on its way, limits none that follows. */
  note(x: number, y: number, line: readonly Node[]): void {
    if (!line.some(mayAnswer)) return
    // Whoever misses something and taps again, a little beside, means that.
    const steps = [0, -beside, beside]
    const around = steps.flatMap((right) => steps.flatMap((down) => this.stage.pick(x + right, y + down)?.line() ?? []))
    Object.assign(this, { x, y, time: clock.now, reach: reachOf([...line, ...around]) })
  }
}

/** Whether a tap with such a limit counts for what would answer it. */
export function isMeant(line: readonly Node[], limit?: Reach): boolean {
  const target = line.find((node) => node.hears(EngineEvent.tap))
  return !limit || !target || isStillIn(limit, target) || hasTwinIn(limit, target)
}
