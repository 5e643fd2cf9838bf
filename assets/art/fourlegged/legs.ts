import type { Bone, Key, LimbPoint } from '../creature'
import { circle, ellipse, outline, type Point, path, shade } from '../svg'
import type { Row } from './row'
import { curve, flesh, moved, steps } from './skin'

/** How a bone differs from its rest at one moment. */
export type Change = Omit<Key, 'at'>

/** A leg at rest, in the figure's own measures; the knee bends the way it already points. */
export interface Leg {
  name: string
  hip: Point
  knee: Point
  ankle: Point
}

/** A round foot with a flat sole and three nails, hanging from its ankle. */
function foot(radius: number, height: number, colour: string, nails: string): string {
  const [heel, toe, corner] = [-radius, radius * 1.3, radius * 0.5]
  const side = `Q${heel} ${height * 0.4} ${heel} ${height - corner}Q${heel} ${height} ${heel + corner} ${height}H${toe - corner}Q${toe} ${height} ${toe} ${height - corner}Q${toe} ${height * 0.3} ${radius} 0`
  const nail = (x: number) =>
    ellipse(x, height - radius * 0.24, radius * 0.27, radius * 0.31, nails, { stroke: outline, 'stroke-width': 1.3 })
  return (
    path(`M${-radius} 0${side}`, { fill: 'none', stroke: outline, 'stroke-width': 5.2 }) +
    path(`M${-radius} -2V0${side}V-2`, { fill: colour }) +
    [0.08, 0.62, 1.12].map((x) => nail(x * radius)).join('')
  )
}

/** Thigh, shank and foot as three bones that hang from the trunk. The thigh's line begins where it leaves the body. */
function legBones(
  name: string,
  [x, y, girth]: LimbPoint,
  ground: number,
  pivot: Point,
  bend: number,
  colour: string,
  nails: string,
  bare?: readonly [number, number],
) {
  const slim = girth * 0.64
  const footHeight = slim * 1.05
  const height = ground - footHeight - y
  const [knee, ankle]: Point[] = [
    [bend * height, height * 0.5],
    [0, height],
  ]
  const whole = curve([
    [0, 0, girth],
    [...knee, girth * 0.76],
    [0, height * 0.86, slim],
    [...ankle, slim],
  ])
  const ends = { start: false, end: true }
  const bones: Bone[] = [
    {
      name: `${name}Thigh`,
      parent: 'trunk',
      joint: [x - pivot[0], y - pivot[1]],
      picture: circle(0, 0, girth, colour) + flesh(whole.slice(0, steps + 1), colour, ends, bare),
    },
    {
      name: `${name}Shank`,
      parent: `${name}Thigh`,
      joint: knee,
      picture: flesh(moved(whole.slice(steps), [-knee[0], -knee[1]]), colour, ends),
    },
    { name: `${name}Foot`, parent: `${name}Shank`, joint: [-knee[0], height - knee[1]], picture: foot(slim, footHeight, colour, nails) },
  ]
  const leg: Leg = { name, hip: [x, y], knee: [x + knee[0], y + knee[1]], ankle: [x, y + height] }
  return { leg, bones }
}

/** Both legs of one end: the far one stands a little higher in the picture, and is darker. */
export function legPair(end: 'back' | 'front', { legs, colour, nails = '#fff3d6' }: Row, pivot: Point) {
  const [x, y, girth] = legs[end]
  const depth = girth * 0.32
  const [bend, bare] = end === 'back' ? ([0.13, [steps * 0.6, steps / 3]] as const) : ([-0.1, [steps / 4, steps * 0.6]] as const)
  return {
    near: legBones(`${end}Near`, legs[end], 0, pivot, bend, colour, nails, bare),
    far: legBones(`${end}Far`, [x + girth * 0.7, y - depth, girth * 0.95], -depth, pivot, bend, shade(colour, -0.26), shade(nails, -0.12)),
  }
}

const degrees = 180 / Math.PI
const angle = (from: Point, to: Point) => Math.atan2(to[1] - from[1], to[0] - from[0])
const distance = (from: Point, to: Point) => Math.hypot(to[0] - from[0], to[1] - from[1])

/** Turns thigh, shank and foot so that the foot stands where it should, wherever the trunk has moved. */
export function step({ name, hip, knee, ankle }: Leg, pivot: Point, trunk: Change, foot: Change): Record<string, Change> {
  const lean = (trunk.turn ?? 0) / degrees
  const [fromX, fromY] = [hip[0] - pivot[0], hip[1] - pivot[1]]
  const top: Point = [
    pivot[0] + (trunk.x ?? 0) + fromX * Math.cos(lean) - fromY * Math.sin(lean),
    pivot[1] + (trunk.y ?? 0) + fromX * Math.sin(lean) + fromY * Math.cos(lean),
  ]
  const goal: Point = [ankle[0] + (foot.x ?? 0), ankle[1] + (foot.y ?? 0)]
  const [thigh, shank] = [distance(hip, knee), distance(knee, ankle)]
  const far = Math.min(thigh + shank - 0.01, Math.max(Math.abs(thigh - shank) + 0.01, distance(top, goal)))
  const side = Math.sign(angle(hip, ankle) - angle(hip, knee)) || 1
  const up = angle(top, goal) - side * Math.acos((thigh ** 2 + far ** 2 - shank ** 2) / (2 * thigh * far))
  const bent: Point = [top[0] + Math.cos(up) * thigh, top[1] + Math.sin(up) * thigh]
  const thighTurn = up - angle(hip, knee)
  const shankTurn = angle(bent, goal) - angle(knee, ankle)
  return {
    [`${name}Thigh`]: { turn: (thighTurn - lean) * degrees },
    [`${name}Shank`]: { turn: (shankTurn - thighTurn) * degrees },
    [`${name}Foot`]: { turn: (foot.turn ?? 0) - shankTurn * degrees },
  }
}
