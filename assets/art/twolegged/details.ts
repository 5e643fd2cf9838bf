import { cover, type LimbPoint, limb, limbPath } from '../creature'
import { ellipse, outline, type Point, path, shade } from '../svg'
import type { Arm } from './figure'
import { type Colours, cutOut, plain } from './skin'

const horn = '#fff3d6'
const edge = { stroke: outline, 'stroke-width': 2.6, 'stroke-linejoin': 'round' }
const fineEdge = { stroke: outline, 'stroke-width': 1.3, 'stroke-linejoin': 'round' }

/** Moves and turns a detail. */
const turned = (x: number, y: number, turn: number, detail: string) => `<g transform="translate(${x} ${y}) rotate(${turn})">${detail}</g>`

export const stroke = (d: string, width = 2.2) =>
  path(d, { fill: 'none', stroke: outline, 'stroke-width': width, 'stroke-linecap': 'round', 'stroke-linejoin': 'round' })

export const nostril = (x: number, y: number) => ellipse(x, y, 2, 1.5, outline)

/** A shape with the line of the family. */
export const patch = (d: string, colour: string) => path(d, { fill: colour, ...edge })

/** A claw that bends downwards, thick at its root. */
export const claw = (x: number, y: number, turn: number, length = 9, thick = 3, colour = horn) =>
  turned(
    x,
    y,
    turn,
    path(`M0 ${-thick}Q${length * 0.7} ${-thick * 1.2} ${length} ${length * 0.22}Q${length * 0.5} ${thick * 0.8} 0 ${thick}Z`, {
      fill: colour,
      ...fineEdge,
    }),
  )

/** Pointed teeth that hang from the lip; the third number of each is its length. */
export const teeth = (places: readonly LimbPoint[]) =>
  places
    .map(([x, y, size]) => path(`M${x - size * 0.5} ${y}l${size * 0.5} ${size}l${size * 0.5} ${-size}z`, { fill: '#fff', ...fineEdge }))
    .join('')

/** A feather with a pale end, pointing to the right before it is turned. */
export const feather = (x: number, y: number, turn: number, length: number, colour: string, end = '#fff0c9') =>
  turned(
    x,
    y,
    turn,
    limb(
      [
        [0, 0, length * 0.09],
        [length * 0.5, 0, length * 0.17],
        [length, 0, length * 0.06],
      ],
      colour,
      { 'stroke-width': 2 },
    ) +
      cover(
        [
          [length * 0.86, 0, length * 0.08],
          [length, 0, length * 0.05],
        ],
        end,
      ),
  )

/** Feathers side by side, from one turn to another. */
export const fan = (x: number, y: number, from: number, to: number, lengths: readonly number[], colour: string, end?: string) =>
  lengths.map((length, i) => feather(x, y, from + ((to - from) * i) / (lengths.length - 1), length, colour, end)).join('')

/** An arm that hangs to its elbow and reaches forward; hand and fringe are drawn around the elbow, before and behind the forearm. */
export const arm = (
  joint: Point,
  length: number,
  radius: number,
  hand: (wrist: Point, colours: Colours) => string,
  fringe: (colours: Colours) => string = () => '',
): Arm => {
  const [elbow, wrist]: Point[] = [
    [length * 0.3, length * 0.8],
    [length * 0.8, -length * 0.1],
  ]
  const [top, low]: LimbPoint[][] = [
    [
      [0, 0, radius],
      [...elbow, radius * 0.75],
    ],
    [
      [0, 0, radius * 0.75],
      [...wrist, radius * 0.6],
    ],
  ]
  return {
    joint,
    elbow,
    parts: (colours) => {
      const lower = plain(low, colours.skin, hand(wrist, colours))
      return [plain(top, colours.skin), { ...lower, line: fringe(colours) + lower.line }]
    },
  }
}

/** The numbers of a wing, folded along the flank: from shoulder to wrist, from wrist to tip, and how deep it is. */
export interface Wing {
  joint: Point
  wrist: Point
  tip: Point
  depth: number
  /** How many rays part the outer skin. */
  rays: number
  pattern?: string
}

/** A wing of skin behind a long finger. */
export const wing = ({ joint, wrist: [wx, wy], tip: [tx, ty], depth, rays, pattern = '' }: Wing): Arm => ({
  joint,
  elbow: [wx, wy],
  parts: ({ skin, accent }) => {
    const bone = (x: number, y: number, from: number, to: number) =>
      limb(
        [
          [0, 0, from],
          [x * 0.5, y * 0.5 - 3, (from + to) / 2],
          [x, y, to],
        ],
        skin,
      )
    const inner = `M4 -5L${wx} ${wy - 5}L${wx + 4} ${wy + depth * 0.9}Q${wx * 0.25} ${depth * 1.05} 7 2Z`
    const ends = Array.from({ length: rays + 1 }, (_, i): Point => [tx + ((4 - tx) * i) / rays, ty + ((depth * 0.9 - ty) * i) / rays])
    const scallops = ends.slice(1).map(([x, y], i) => `Q${(x + ends[i][0]) / 2 + 4} ${(y + ends[i][1]) / 2 - 9} ${x} ${y}`)
    const outer = `M6 -5L0 -5Q${tx * 0.55} ${ty * 0.3 - 8} ${tx} ${ty}${scallops.join('')}Z`
    const folds = ends
      .slice(1, -1)
      .map(([x, y]) => path(`M0 0L${x} ${y}`, { stroke: shade(accent, -0.2), 'stroke-width': 2.2 }))
      .join('')
    const upper = cutOut(inner, path(inner, { fill: accent }))
    const lower = cutOut(outer, path(outer, { fill: accent }) + folds + pattern)
    return [
      { ...upper, skin: upper.skin + bone(wx, wy, 7.5, 5.5) },
      {
        ...lower,
        skin:
          lower.skin +
          claw(2, 2, 70, 9) +
          claw(-3, 3, 95, 9) +
          path(
            limbPath([
              [0, 0, 5.5],
              [tx * 0.5, ty * 0.42 - 5, 3.6],
              [tx, ty, 1],
            ]),
            { fill: skin, ...edge, 'stroke-width': 2 },
          ),
      },
    ]
  },
})
