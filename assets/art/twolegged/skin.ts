import { type Bone, cover, type LimbPoint, limbPath } from '../creature'
import { ellipse, outline, type Point, path, place, shade } from '../svg'

/** The colours of a figure; the accent is for what sets it apart: a sail, a crest, feathers. */
export interface Colours {
  skin: string
  belly: string
  accent: string
}

/** Limb points written in one line, as "x y radius, x y radius". */
export const points = (text: string): LimbPoint[] =>
  text.split(', ').map((point) => {
    const [x, y, radius] = point.split(' ').map(Number)
    return [x, y, radius]
  })

/** Scales a picture, but keeps the width of its lines. */
const resized = (picture: string, size: number) => {
  const lines = picture.replace(/stroke-width="([\d.]+)"/g, (_, width) => `stroke-width="${width / size}"`)
  return size === 1 || !picture ? picture : place(0, 0, lines, size)
}

/** Scales bones, their pictures and the places where they are joined. */
export const resizedBones = (bones: readonly Bone[], size: number): Bone[] =>
  bones.map(({ joint: [x, y], picture = '', ...bone }) => ({ ...bone, joint: [x * size, y * size], picture: resized(picture, size) }))

/** A limb moved sideways by a share of its radius: above 0 towards the belly, below 0 towards the back. */
export const beside = (points: readonly LimbPoint[], shift: number, width: number): LimbPoint[] =>
  points.map(([x, y, radius], i) => {
    const [a, b] = [points[Math.max(0, i - 1)], points[Math.min(points.length - 1, i + 1)]]
    const [dx, dy] = [b[0] - a[0], b[1] - a[1]]
    const step = (radius * shift) / (Math.hypot(dx, dy) || 1)
    return [x - dy * step, y + dx * step, radius * width]
  })

/** How many points stand for one of a spine after it was made smooth. */
export const density = 6

/** More points on the smooth curve through the given ones, so that a part of it bends like the whole. */
export const smooth = (points: readonly LimbPoint[]): LimbPoint[] => [
  ...points.slice(1).flatMap((to, i) => {
    const [before, from, after] = [points[Math.max(0, i - 1)], points[i], points[Math.min(points.length - 1, i + 2)]]
    return Array.from({ length: density }, (_, step) => {
      const t = step / density
      const value = (k: 0 | 1 | 2) => {
        const [leave, arrive] = [(to[k] - before[k]) / 2, (after[k] - from[k]) / 2]
        return (
          from[k] + leave * t + (3 * (to[k] - from[k]) - 2 * leave - arrive) * t ** 2 + (2 * (from[k] - to[k]) + leave + arrive) * t ** 3
        )
      }
      return [value(0), value(1), value(2)] as const
    })
  }),
  points[points.length - 1],
]

/** The outline of a limb with straight ends. */
export const straight = (points: readonly LimbPoint[]) =>
  `M${[...beside(points, 1, 0), ...beside(points, -1, 0).reverse()].map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`

export const moved = (points: readonly LimbPoint[], [x, y]: Point): LimbPoint[] =>
  points.map(([px, py, radius]) => [px - x, py - y, radius])

/** The skin of a whole body from tail to neck: pale belly, light back, darker spots. */
export const bodyPaint = (spine: readonly LimbPoint[], { skin, belly }: Colours, spots: readonly LimbPoint[]) =>
  cover(
    spine.map(([x, y, radius]) => [x, y, radius + 2]),
    skin,
  ) +
  cover(beside(spine, 1.08, 0.74), belly) +
  cover(beside(spine, -0.62, 0.34), shade(skin, 0.13)) +
  spots.map(([x, y, radius]) => ellipse(x, y, radius, radius * 0.75, shade(skin, -0.17))).join('')

/** A shape in two pictures: its line and its skin. */
export interface Shape {
  line: string
  skin: string
}

/** A bone with a shape. */
export interface Piece extends Shape {
  name: string
  parent: string
  joint: Point
}

/** Scales a piece and the place where it is joined. */
export const resizedPiece = ({ joint: [x, y], line, skin, ...one }: Piece, size: number): Piece => ({
  ...one,
  joint: [x * size, y * size],
  line: resized(line, size),
  skin: resized(skin, size),
})

let cuts = 0

/** A shape cut out of a painted skin; the skin may be cut shorter than the line. */
export function cutOut(shape: string, paint: string, cut = shape): Shape {
  const id = `cut${cuts++}`
  return {
    line: path(shape, { fill: outline, stroke: outline, 'stroke-width': 5.2, 'stroke-linejoin': 'round' }),
    skin: `<clipPath id="${id}">${path(cut, {})}</clipPath><g clip-path="url(#${id})">${paint}</g>`,
  }
}

/** A limb in one colour, with details on it. */
export const plain = (limb: readonly LimbPoint[], colour: string, details = ''): Shape => {
  const { line, skin } = cutOut(limbPath(limb), cover(limb, colour))
  return { line, skin: skin + details }
}

/** Grows pieces together: all their lines lie under all their skins, so no seam shows however they bend. */
export const joined = (pieces: readonly Piece[]): Bone[] => [
  ...pieces.map(({ name, parent, joint, line }) => ({ name, parent, joint, picture: line })),
  ...pieces
    .filter(({ skin }) => skin)
    .map(({ name, skin }) => ({ name: `${name}Skin`, parent: name, joint: [0, 0] as const, picture: skin })),
]
