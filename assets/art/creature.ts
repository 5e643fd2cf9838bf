import { circle, type Look, outline, type Point, path, shade } from './svg'

/** A limb is a curve through points, each with the limb's radius there. */
export type LimbPoint = readonly [x: number, y: number, radius: number]

/** A smooth way from one value to another, led by those before and after. */
const bend = (before: number, from: number, to: number, after: number, t: number) =>
  0.5 * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t ** 2 + (3 * from - before - 3 * to + after) * t ** 3)

/** Points close together on the smooth curve through the given ones. */
function smooth(points: readonly LimbPoint[]): LimbPoint[] {
  const steps = 10
  const curve: LimbPoint[] = []
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [points[Math.max(0, i - 1)], points[i], points[i + 1], points[Math.min(points.length - 1, i + 2)]]
    for (let step = 0; step < steps; step++) {
      const t = step / steps
      const [x, y, radius] = from.map((value, k) => bend(before[k], value, to[k], after[k], t))
      curve.push([x, y, Math.max(0.5, radius)])
    }
  }
  return [...curve, points[points.length - 1]]
}

/** The outline of a limb with round ends, as path data. */
export function limbPath(points: readonly LimbPoint[]): string {
  const curve = smooth(points)
  const side = (sign: 1 | -1): Point[] =>
    curve.map(([x, y, radius], i) => {
      const [a, b] = [curve[Math.max(0, i - 1)], curve[Math.min(curve.length - 1, i + 1)]]
      const [dx, dy] = [b[0] - a[0], b[1] - a[1]]
      const length = Math.hypot(dx, dy) || 1
      return [x - (sign * dy * radius) / length, y + (sign * dx * radius) / length]
    })
  const write = (list: readonly Point[]) => list.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')
  const [left, right] = [side(1), side(-1).reverse()]
  const [start, end] = [curve[0][2].toFixed(1), curve[curve.length - 1][2].toFixed(1)]
  return `M${write(left)}A${end} ${end} 0 0 0 ${write(right)}A${start} ${start} 0 0 0 ${write(left.slice(0, 1))}Z`
}

export const limb = (points: readonly LimbPoint[], fill: string, look: Look = {}) =>
  path(limbPath(points), { fill, stroke: outline, 'stroke-width': 2.6, 'stroke-linejoin': 'round', ...look })

/** A patch without outline that hides the line where two pieces meet. */
export const cover = (points: readonly LimbPoint[], colour: string) => limb(points, colour, { stroke: 'none' })

let clips = 0

/** A body with a pale belly, a light back and darker spots, all kept inside its outline. */
export function body(points: readonly LimbPoint[], colour: string, belly: string, spots: readonly LimbPoint[] = []): string {
  const clip = `body${clips++}`
  const inside = { stroke: 'none' }
  return (
    limb(points, colour) +
    `<clipPath id="${clip}">${path(limbPath(points), {})}</clipPath><g clip-path="url(#${clip})">` +
    limb(
      points.map(([x, y, r]) => [x, y + r * 1.08, r * 0.78]),
      belly,
      inside,
    ) +
    limb(
      points.map(([x, y, r]) => [x, y - r * 0.62, r * 0.34]),
      shade(colour, 0.2),
      { ...inside, opacity: 0.55 },
    ) +
    spots
      .map(([x, y, r]) => `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${r * 0.75}" fill="${shade(colour, -0.22)}" opacity="0.75"/>`)
      .join('') +
    `</g>${limb(points, 'none')}`
  )
}

export const eye = (x: number, y: number, radius: number) =>
  circle(x, y, radius, '#fff', { stroke: outline, 'stroke-width': 1.6 }) +
  circle(x + radius * 0.25, y + radius * 0.1, radius * 0.62, '#2b2b33') +
  circle(x + radius * 0.45, y - radius * 0.25, radius * 0.22, '#fff')

/** One piece of a figure: a picture drawn around its joint, which sits on its parent's picture. Pieces are drawn in list order. */
export interface Bone {
  name: string
  parent?: string
  /** Where the joint sits: on the parent's picture, or on the ground for a bone without parent. */
  joint: Point
  picture?: string
}

/** What a bone does at a moment of an action (0 to 1); between two keys it moves smoothly. */
export interface Key {
  at: number
  turn?: number
  x?: number
  y?: number
  scaleX?: number
  scaleY?: number
}

export interface Action {
  ms: number
  keys: Record<string, readonly Key[]>
  /** Named moments, from 0 to 1. */
  labels?: Record<string, number>
}

/** A figure that stands on (0, 0) and looks to the right. */
export interface Skeleton {
  bones: readonly Bone[]
  actions: Record<string, Action>
  /** How many pixels it goes forward in a second of "walk", so that its feet stand still on the ground. */
  pace?: number
}

const mix = (from: number, to: number, t: number) => from + (to - from) * t

/** A bone's change at a moment; the last key of a loop meets its first. */
export function keyAt(keys: readonly Key[], moment: number): Required<Omit<Key, 'at'>> {
  const next = keys.findIndex((key) => key.at > moment)
  const [from, to] = next < 0 ? [keys[keys.length - 1], keys[keys.length - 1]] : [keys[Math.max(0, next - 1)], keys[next]]
  const span = to.at - from.at
  const t = span > 0 ? (moment - from.at) / span : 0
  const ease = t * t * (3 - 2 * t)
  return {
    turn: mix(from.turn ?? 0, to.turn ?? 0, ease),
    x: mix(from.x ?? 0, to.x ?? 0, ease),
    y: mix(from.y ?? 0, to.y ?? 0, ease),
    scaleX: mix(from.scaleX ?? 1, to.scaleX ?? 1, ease),
    scaleY: mix(from.scaleY ?? 1, to.scaleY ?? 1, ease),
  }
}

/** The figure as one picture, at a moment (0 to 1) of an action. */
export function pose({ bones, actions }: Skeleton, action?: string, moment = 0): string {
  const keys = action ? actions[action].keys : {}
  const matrices = new Map<string, Matrix>()
  return bones
    .map(({ name, parent, joint, picture = '' }) => {
      const change = keyAt(keys[name] ?? [{ at: 0 }], moment)
      const own = matrix(joint[0] + change.x, joint[1] + change.y, change.turn, change.scaleX, change.scaleY)
      const whole = parent ? multiply(matrices.get(parent) ?? identity, own) : own
      matrices.set(name, whole)
      return picture && `<g transform="matrix(${whole.map((n) => n.toFixed(4)).join(' ')})">${picture}</g>`
    })
    .join('')
}

type Matrix = readonly [number, number, number, number, number, number]
const identity: Matrix = [1, 0, 0, 1, 0, 0]
const matrix = (x: number, y: number, turn: number, scaleX: number, scaleY: number): Matrix => {
  const [cos, sin] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)]
  return [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y]
}
const multiply = (a: Matrix, b: Matrix): Matrix => [
  a[0] * b[0] + a[2] * b[1],
  a[1] * b[0] + a[3] * b[1],
  a[0] * b[2] + a[2] * b[3],
  a[1] * b[2] + a[3] * b[3],
  a[0] * b[4] + a[2] * b[5] + a[4],
  a[1] * b[4] + a[3] * b[5] + a[5],
]
