import { type Action, type Key, keyAt, type Skeleton } from '../creature'
import type { Figure } from './figure'
import { type Change, step } from './legs'

/** All bones that have left their rest at one moment. A leg's own name moves its foot; the knee follows. */
export type Pose = Record<string, Change>

/** A movement of any animal, written for a large adult. */
export interface Move {
  ms: number
  labels?: Record<string, number>
  at: (moment: number, figure: Figure) => Pose
}

/** Swings between -1 and 1, `cycles` times in one loop. */
export const wave = (moment: number, cycles = 1, late = 0) => Math.sin(2 * Math.PI * (moment * cycles - late))

/** Runs softly through values, each with its moment. */
export function through(moment: number, ...stops: readonly (readonly [at: number, value: number])[]): number {
  const next = stops.findIndex(([at]) => at > moment)
  if (next < 1) return stops[next < 0 ? stops.length - 1 : 0][1]
  const [[from, start], [to, end]] = [stops[next - 1], stops[next]]
  const t = (moment - from) / (to - from)
  return start + (end - start) * t * t * (3 - 2 * t)
}

/** Up from 0 to 1, held, and down again. */
export const hold = (moment: number, from: number, full: number, until: number, end: number) =>
  through(moment, [from, 0], [full, 1], [until, 1], [end, 0])

/** Bends a row of bones (neck1, neck2 …) by a whole angle; with a wave it runs along them. */
export const chain = (name: 'neck' | 'tail' | 'mane', count: number, turn: (place: number) => number): Pose =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`${name}${i + 1}`, { turn: turn(i / count) / count }]))

const fields = { turn: 0.35, x: 0.3, y: 0.3, scaleX: 0.015, scaleY: 0.03 }
type Field = keyof typeof fields
const names = Object.keys(fields) as Field[]
const rest = (field: Field) => (field.startsWith('scale') ? 1 : 0)

/** Keeps only the keys that a soft way between their neighbours would miss by more than the eye sees. */
function thin(keys: readonly Key[], slack: number): Key[] {
  const fits = (from: number, to: number) => {
    for (let i = from + 1; i < to; i++) {
      const between = keyAt([keys[from], keys[to]], keys[i].at)
      if (names.some((field) => Math.abs(between[field] - (keys[i][field] ?? rest(field))) > fields[field] * slack)) return false
    }
    return true
  }
  const kept = [keys[0]]
  for (let from = 0; from < keys.length - 1; ) {
    let to = keys.length - 1
    while (!fits(from, to)) to--
    kept.push(keys[to])
    from = to
  }
  return kept
}

const round = (value: number, digits: number) => Number(value.toFixed(digits))

/** Only what differs from the rest, in few digits. */
function tidy(at: number, change: Change): Key {
  const key: Key = { at: round(at, 3) }
  for (const field of names) {
    const value = round(change[field] ?? rest(field), field.startsWith('scale') ? 2 : 1)
    if (value !== rest(field)) key[field] = value
  }
  return key
}

/** Writes a movement down as keys, with every leg following its foot. */
function action(figure: Figure, { ms, labels, at }: Move): Action {
  const { size, legs, pivot } = figure
  const moments = Array.from({ length: 49 }, (_, i) => i / 48)
  const poses = moments.map((moment) => {
    const pose: Pose = Object.fromEntries(
      Object.entries(at(moment, figure)).map(([name, change]) => [
        name,
        { ...change, x: (change.x ?? 0) * size, y: (change.y ?? 0) * size },
      ]),
    )
    for (const leg of legs) {
      Object.assign(pose, step(leg, pivot, pose.trunk ?? {}, pose[leg.name] ?? {}))
      delete pose[leg.name]
    }
    return pose
  })
  const keys = Object.keys(poses[0])
    .filter((name) => figure.bones.some((bone) => bone.name === name))
    .map(
      (name) =>
        [
          name,
          thin(
            poses.map((pose, i) => tidy(moments[i], pose[name])),
            Math.min(2, 1 / size),
          ),
        ] as const,
    )
    .filter(([, list]) => list.some((key) => Object.keys(key).length > 1))
  return { ms: Math.round(ms * Math.sqrt(size)), keys: Object.fromEntries(keys), ...(labels && { labels }) }
}

export const skeleton = (figure: Figure, moves: Record<string, Move>): Skeleton => ({
  bones: figure.bones,
  actions: Object.fromEntries(Object.entries(moves).map(([name, move]) => [name, action(figure, move)])),
})
