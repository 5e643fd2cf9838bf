import type { Bone, LimbPoint } from '../creature'
import { groundShadow, type Point, place } from '../svg'
import { headBones } from './head'
import { type Leg, legPair } from './legs'
import { closed, grown, knob, ridge } from './ornaments'
import type { Row } from './row'
import { curve, type Ends, moved, pelt, type Spot, spotAt, steps } from './skin'

/** The bones of an animal, with what its movements need to know. */
export interface Figure {
  bones: Bone[]
  legs: Leg[]
  /** The joint of the trunk, above the hind legs. */
  pivot: Point
  /** How many bones each has. */
  neck: number
  tail: number
  mane: number
  /** The way from the waiting leaf to the lips. */
  bite: Point
  /** Height of the hips beside those of a large adult; movements shrink with it. */
  size: number
}

const between = ([fromX, fromY]: Point, [x, y]: Point): Point => [x - fromX, y - fromY]

/** Tail, trunk and neck as one curve, and the ways to cut pieces out of it. */
function body(row: Row) {
  const points = [...row.tail, ...row.trunk, ...row.neck]
  const joints = points.map(([x, y]): Point => [x, y])
  const throat = joints[joints.length - 1]
  const { skull, apart } = row.head
  const onward = apart ? [] : skull.slice(1).map(([x, y, r]): LimbPoint => [throat[0] + x, throat[1] + y, r])
  const spine = curve([...points, ...onward])
  const { colour, belly, spotColour, accent = belly } = row
  /** The skin from one joint to another, with all that grows there, drawn around a point. */
  const piece = (from: number, to: number, origin: Point, ends: Ends, over = '') => {
    const marks = (list: readonly Spot[] = []) => list.filter(([along]) => along >= from && along < to).map((one) => spotAt(spine, one))
    const room = Math.hypot(...between(joints[from], joints[to])) * 0.45
    const spots = marks(row.spots).filter(([, , radius]) => radius < room)
    const coat = pelt(spine.slice(from * steps, to * steps + 1), ends, { colour, belly, spotColour, spots })
    const armour = marks(row.armour).map((one) => knob(one, accent))
    return place(-origin[0], -origin[1], ridge(row.ridges ?? [], spine, from, to) + coat + armour.join('') + over)
  }
  return { joints, throat, piece, skull: apart ? curve(skull) : moved(spine.slice((joints.length - 1) * steps), [-throat[0], -throat[1]]) }
}

/** Builds every bone of an animal from its row. */
export function figure(row: Row): Figure {
  const { joints, throat, piece, skull } = body(row)
  const [rump, chest] = [row.tail.length, row.tail.length + row.trunk.length - 1]
  const pivot: Point = [row.legs.back[0], row.trunk[0][1]]

  const tail = row.tail.map((_, n): Bone => {
    const i = rump - n
    const tip = i === 1 ? place(...joints[0], grown(row.tailEnd)) : ''
    return {
      name: `tail${n + 1}`,
      parent: n ? `tail${n}` : 'trunk',
      joint: between(n ? joints[i + 1] : pivot, joints[i]),
      picture: piece(i - 1, i, joints[i], { start: true, end: false }, tip),
    }
  })
  const neck = row.neck.map((_, n): Bone => {
    const i = chest + n
    return {
      name: `neck${n + 1}`,
      parent: n ? `neck${n}` : 'trunk',
      joint: between(n ? joints[i - 1] : pivot, joints[i]),
      picture: piece(i, i + 1, joints[i], { start: false, end: true }),
    }
  })
  const nape = `neck${neck.length}`
  const headJoint = between(joints[joints.length - 2], throat)
  const mane = (row.mane ?? []).map((lock, n): Bone => {
    const [x, y] = lock.points[0]
    const root = lock.behind
      ? { parent: nape, joint: [headJoint[0] + x, headJoint[1] + y] as const }
      : { parent: 'head', joint: [x, y] as const }
    return { name: `mane${n + 1}`, ...root, picture: place(-x, -y, grown([lock])) }
  })
  const [back, front] = [legPair('back', row, pivot), legPair('front', row, pivot)]

  const bones: Bone[] = [
    { name: 'root', joint: [0, 0] },
    { name: 'shadow', parent: 'root', joint: [0, 0], picture: groundShadow((row.legs.front[0] - row.legs.back[0]) * 0.85) },
    { name: 'trunk', parent: 'root', joint: pivot },
    ...back.far.bones,
    ...front.far.bones,
    { name: 'chest', parent: 'trunk', joint: [0, 0], picture: piece(rump, chest, pivot, closed) },
    ...tail,
    ...neck,
    ...front.near.bones,
    ...back.near.bones,
    ...headBones(row, skull, headJoint, nape),
    ...mane,
  ]
  const [eyeX, eyeY] = row.head.eye
  const [chinX, chinY] = row.head.jaw[row.head.jaw.length - 1]
  return {
    bones,
    legs: [back.near, back.far, front.near, front.far].map(({ leg }) => leg),
    pivot,
    neck: neck.length,
    tail: tail.length,
    mane: mane.length,
    bite: [chinX - eyeX + 6, chinY - eyeY - 8],
    size: -row.legs.back[1] / 76,
  }
}
