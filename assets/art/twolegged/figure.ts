import { type Bone, cover, eye, type LimbPoint, limbPath } from '../creature'
import { ellipse, groundShadow, outline, type Point, path, place, shade } from '../svg'
import {
  beside,
  bodyPaint,
  type Colours,
  cutOut,
  density,
  joined,
  moved,
  type Piece,
  plain,
  resizedBones,
  resizedPiece,
  type Shape,
  smooth,
  straight,
} from './skin'

/** A leg in its rest: the knee from the hip, the ankle from the hip, and how thick the thigh is. */
export interface Leg {
  hip: Point
  knee: Point
  ankle: Point
  radius: number
  /** A claw or the like on the foot, drawn around the ankle. */
  spur?: string
}

/** A head around the end of the neck. */
export interface Head {
  skull: readonly LimbPoint[]
  jaw: readonly LimbPoint[]
  /** Where the jaw turns. */
  hinge: Point
  eye: LimbPoint
  /** The line of the upper lip, as path data. */
  lip: string
  /** A snout of horn: where it begins, and its colour. */
  beak?: readonly [from: number, colour: string]
  /** What lies on the skull, and what stands out behind it. */
  face?: string
  crest?: string
}

/** An arm or a wing; each part is drawn around its own joint, in the colours of its side. */
export interface Arm {
  joint: Point
  elbow: Point
  parts: (colours: Colours) => readonly [upper: Shape, lower: Shape]
}

/** The row of numbers from which a figure grows. All points lie around the hips. */
export interface Plan {
  colours: Colours
  /** How high the hips are. */
  height: number
  /** From the tail's tip to the end of the neck. */
  spine: readonly LimbPoint[]
  /** The points of the spine at which tail's tip, tail and neck are joined. */
  bends: readonly [tip: number, tail: number, neck: number]
  spots: readonly LimbPoint[]
  leg: Leg
  arm: Arm
  head: Head
  /** What stands out behind a part of the body: a sail, feathers. */
  behind?: Partial<Record<'chest' | 'tail' | 'tailTip' | 'neck', string>>
  /** Stripes and the like on the skin of tail, trunk and neck. */
  marks?: string
  size?: number
  headSize?: number
  armSize?: number
  /** How long the face is beside its height. */
  faceLength?: number
}

const darker = ({ skin, belly, accent }: Colours): Colours => ({
  skin: shade(skin, -0.26),
  belly: shade(belly, -0.2),
  accent: shade(accent, -0.24),
})

/** Tail, trunk and neck, cut out of one painted body. Their lines overlap; the skin of the outer piece begins straight at the joint, where its belly and back meet those of the inner one. */
function torso({ spine: points, bends, colours, spots, marks = '', behind = {} }: Plan): Piece[] {
  const spine = smooth(points)
  const [tip, tail, neck] = bends.map((bend) => bend * density)
  const paint = bodyPaint(spine, colours, spots) + marks
  const cut = (name: keyof typeof behind, parent: string, from: number, to: number, pivot: Point, parentPivot: Point = [0, 0]): Piece => {
    const part = moved(spine.slice(from, to + 1), pivot)
    const longer = moved(spine.slice(Math.max(0, from - 1), to + 2), pivot)
    const line = limbPath(longer.map(([x, y, radius], i): LimbPoint => [x, y, i === 0 || i === longer.length - 1 ? radius * 0.93 : radius]))
    const skin = name === 'chest' ? line : straight(part) + limbPath(name === 'neck' ? part.slice(2) : part.slice(0, -2))
    const around = (picture: string) => place(-pivot[0], -pivot[1], picture)
    const shape = cutOut(line, around(paint), skin)
    const joint: Point = [pivot[0] - parentPivot[0], pivot[1] - parentPivot[1]]
    return { name, parent, joint, ...shape, line: around(behind[name] ?? '') + shape.line }
  }
  const at = (i: number): Point => [spine[i][0], spine[i][1]]
  return [
    cut('chest', 'trunk', tail, neck, [0, 0]),
    cut('tail', 'trunk', tip, tail, at(tail)),
    cut('tailTip', 'tail', 0, tip, at(tip), at(tail)),
    cut('neck', 'trunk', neck, spine.length - 1, at(neck)),
  ]
}

/** The inside of the mouth, hidden behind the skull until the jaw opens. */
const mouth = (jaw: readonly LimbPoint[]) => {
  const [[, , radius], [x, y, end]] = [jaw[0], jaw[jaw.length - 1]]
  return (
    path(`M-4 2L2 ${-radius * 2.9}Q${x * 0.4} ${-radius * 2.3} ${x * 0.84} ${y - end * 0.7}Z`, {
      fill: '#8c2f39',
      stroke: outline,
      'stroke-width': 2.2,
      'stroke-linejoin': 'round',
    }) + ellipse(x * 0.46, y - radius * 0.85, x * 0.26, radius * 0.6, '#f0838a')
  )
}

/** A snout of horn, to be painted on the skull. */
const hornySnout = (from: number, colour: string) =>
  path(`M${from} -40Q${from + 9} 0 ${from - 2} 40H160V-40Z`, { fill: colour, stroke: outline, 'stroke-width': 1.8 })

/** Jaw and skull; the lip's line parts them. */
function headPieces({ head, colours, headSize = 1, faceLength = 1 }: Plan): Piece[] {
  const { skull, jaw, hinge, lip, beak, face = '', crest = '' } = head
  const [[x, y, radius]] = skull
  const back: LimbPoint = [x - radius * 1.4, y + radius * 0.4, radius]
  const paint = cover(skull, colours.skin) + cover(beside([back, ...skull], -0.62, 0.34), shade(colours.skin, 0.13))
  const [eyeX, eyeY, eyeRadius] = head.eye
  const cheek = ellipse(eyeX - eyeRadius * 0.9, eyeY + eyeRadius * 1.95, eyeRadius * 0.7, eyeRadius * 0.45, '#ff8fa3', { opacity: 0.55 })
  const upper = cutOut(limbPath(skull), paint + cheek + (beak ? hornySnout(...beak) : ''))
  const lipLine = path(lip, { stroke: outline, 'stroke-width': 2.4, fill: 'none', 'stroke-linecap': 'round' })
  const lower = plain(jaw, colours.belly)
  const shorter = (picture: string) => place(0, 0, picture, [faceLength, 1])
  const part = (name: string, joint: Point, line: string, skin: string) =>
    resizedPiece({ name, parent: 'head', joint, line: shorter(line), skin: shorter(skin) }, headSize)
  return [
    part('jaw', [hinge[0] * faceLength, hinge[1]], lower.line, mouth(jaw) + lower.skin),
    part('skull', [0, 0], crest + upper.line, upper.skin + lipLine + face),
  ]
}

/** The eye lies on its closed lid: it blinks by shrinking. */
function eyeBones({ head, headSize = 1, faceLength = 1 }: Plan): Bone[] {
  const [x, y, radius] = [head.eye[0] * faceLength, head.eye[1], head.eye[2]]
  const lid = path(`M${-radius * 0.85} ${-radius * 0.1}q${radius * 0.85} ${radius} ${radius * 1.7} 0`, {
    fill: 'none',
    stroke: outline,
    'stroke-width': 2.8,
    'stroke-linecap': 'round',
  })
  return resizedBones(
    [
      { name: 'lid', parent: 'head', joint: [x, y], picture: lid },
      { name: 'eye', parent: 'head', joint: [x, y], picture: eye(0, 0, radius) },
    ],
    headSize,
  )
}

const toes = (x: number, y: number, colour: string) =>
  [-7, 0, 7].map((step) => ellipse(x + step, y, 3.9, 3.4, colour, { stroke: outline, 'stroke-width': 1.3 })).join('')

/** Thigh, shin and foot of one side. */
function legBones(side: string, { leg, height, size = 1 }: Plan, colour: string, shift: number): Bone[] {
  const { hip, knee, ankle, radius, spur = '' } = leg
  const shin: Point = [ankle[0] - knee[0], ankle[1] - knee[1]]
  const ground = height - hip[1] - ankle[1]
  const [wide, thin] = [radius * 0.6, radius * 0.42]
  /** The thigh's line fades towards the hip, where the leg melts into the trunk. */
  const thighShape = (top: number): LimbPoint[] => [
    [0, 0, top],
    [knee[0] * 0.6, knee[1] * 0.5, radius * 0.84],
    [knee[0], knee[1], wide],
  ]
  const calf: LimbPoint[] = [
    [0, 0, wide],
    [shin[0] * 0.5, shin[1] * 0.5, thin * 1.2],
    [shin[0], shin[1], thin],
  ]
  const foot: LimbPoint[] = [
    [0, 0, thin],
    [2, ground * 0.4, thin * 0.96],
    [8, ground - 9, 8.6],
    [13, ground - 7.5, 7],
  ]
  const nails = toes(11, ground - 3, side === 'Far' ? '#ddd0b4' : '#fff3d6')
  const thigh = { ...plain(thighShape(radius), colour), line: plain(thighShape(radius - 3.4 / size), colour).line }
  return joined([
    { name: `thigh${side}`, parent: 'hips', joint: [hip[0] + shift, hip[1]], ...thigh },
    { name: `shin${side}`, parent: `thigh${side}`, joint: knee, ...plain(calf, colour) },
    { name: `foot${side}`, parent: `shin${side}`, joint: shin, ...plain(foot, colour, nails + spur) },
  ])
}

/** Both parts of an arm or a wing. */
function armBones(side: string, { arm, armSize = 1 }: Plan, colours: Colours): Bone[] {
  const [upper, lower] = arm.parts(colours)
  const [shoulder, upperArm] = [`shoulder${side}`, `arm${side}`]
  return joined([
    { name: shoulder, parent: 'trunk', joint: arm.joint, line: '', skin: '' },
    resizedPiece({ name: upperArm, parent: shoulder, joint: [0, 0], ...upper }, armSize),
    resizedPiece({ name: `hand${side}`, parent: upperArm, joint: arm.elbow, ...lower }, armSize),
  ])
}

/** All bones of a figure, from the far side to the near one. */
export function bonesOf(plan: Plan): Bone[] {
  const { colours, height, spine, size = 1 } = plan
  const [neckEnd, neckStart] = [spine[spine.length - 1], spine[plan.bends[2]]]
  const far = darker(colours)
  const head: Piece = { name: 'head', parent: 'neck', joint: [neckEnd[0] - neckStart[0], neckEnd[1] - neckStart[1]], line: '', skin: '' }
  const body = joined([...torso(plan), head, ...headPieces(plan)])
  return resizedBones(
    [
      { name: 'root', joint: [0, 0] },
      { name: 'shadow', parent: 'root', joint: [0, 0], picture: groundShadow(plan.leg.radius * 2.4) },
      { name: 'hips', parent: 'root', joint: [0, -height] },
      { name: 'trunk', parent: 'hips', joint: [0, 0] },
      ...armBones('Far', plan, far),
      ...legBones('Far', plan, far.skin, 15),
      ...body,
      ...eyeBones(plan),
      ...legBones('Near', plan, colours.skin, -9),
      ...armBones('Near', plan, colours),
    ],
    size,
  )
}
