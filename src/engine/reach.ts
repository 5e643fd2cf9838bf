import { clock } from './clock'
import { EngineEvent } from './events'
import type { Node } from './node'

/** What a finger can reach, what that stands for at the moment, and since when it can have been seen. */

/** Ms for which what has just come takes no tap. A finger that comes down then set out for what stood there before. */
const timeToCome = 200
/** Ms after which a player has seen what has come. People who tap twice by habit are quicker. */
export const timeToSee = 350

/** Most objects say nothing of it, and go with what holds them. */
export function senseOf(node: Node) {
  const line = node.line()
  const [does, isAbout] = [line.find(({ meaning }) => meaning !== undefined), line.find(({ subject }) => subject !== undefined)]
  const changedAt = Math.max(...[does, isAbout].map((one) => one?.changedAt ?? Number.NEGATIVE_INFINITY))
  return { meaning: does?.meaning, subject: isAbout?.subject, age: clock.time - changedAt }
}

/** Objects under a finger, from the topmost one, each with what it stood for then. */
export type Reach = ReadonlyMap<Node, ReturnType<typeof senseOf>>

export const reachOf = (line: readonly Node[]): Reach => new Map(line.map((node) => [node, senseOf(node)]))

export function isStillIn(reach: Reach, node: Node): boolean {
  const [then, now] = [reach.get(node), senseOf(node)]
  return then !== undefined && then.meaning === now.meaning && then.subject === now.subject
}

/** The objects under a point that answer, topmost first; and what holds those below it and is switched off. */
export function lineAt(stage: Node, x: number, y: number): [line: Node[], off?: Node] {
  const line = stage.pick(x, y)?.line() ?? [stage]
  const off = line.findLastIndex(({ enabled }) => !enabled)
  return [line.slice(off + 1), line[off]]
}

/** On the map, gestures answer taps; they follow a finger from the moment it goes down. */
export const mayAnswer = (node: Node) => node.parent !== null && (node.hears(EngineEvent.tap) || node.hears(EngineEvent.down))

/** Whether a tap there spends something, gives something up, or can't be undone. */
export const isFinal = (line: readonly Node[]) => line.find((node) => node.isFinal !== undefined)?.isFinal === true

/** Whether a finger that comes down now can be meant for what would answer it, wherever the last tap was. */
export function hasCome(line: readonly Node[]): boolean {
  const target = line.find(mayAnswer)
  if (!target) return true
  const inView = (since: (node: Node) => number) => Math.min(senseOf(target).age, clock.time - Math.max(...target.line().map(since)))
  return isFinal(line)
    ? inView((node) => Math.max(node.cameAt, node.standsSince)) >= timeToSee
    : inView(({ cameAt }) => cameAt) >= timeToCome
}
