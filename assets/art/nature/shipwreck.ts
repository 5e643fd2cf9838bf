/*
 * Draws a stranded wooden ship with its cargo. The curved hull is described once, by a function
 * from length, height and side to a screen point, and planks, ribs, the dark hold and the sand
 * along the keel all take their points from it, so they stay aligned when its shape changes. The
 * pieces are then stacked from the far side to the near one, with holes in the near planks showing
 * what was drawn before.
 */
import { limb } from '../creature'
import { at } from '../iso'
import { circle, ellipse, groundShadow, type Point, path, place, polygon, shade } from '../svg'
import { times } from './chance'
import { stroke, through } from './strokes'
import { colours } from './tiles'

const wood = '#a9713f'

/** A ship's side: t runs from stern to bow, h from keel to rail, side is -1 for the far and 1 for the near one. */
function hull(t: number, h: number, side: number): Point {
  const [length, width, height, roll] = [4.9, 1.1, 1.5, 0.28]
  // Width grows from 0.75 at the stern to 1 at a third of the length, stays there until about 0.55
  // and shrinks to 0 at the bow, where both sides meet. A t above 1 would raise a negative number
  // to 0.6 and give NaN.
  const belly = Math.min(1, (1 - t) * 2.2) ** 0.6 * (0.75 + 0.25 * Math.min(1, t * 3))
  // The keel has 0.3 of the rail's width. The rail rises towards both ends, from 1.5 in the middle
  // to about 2.06, before the tilt below is added.
  const [y, z] = [side * width * belly * (0.3 + 0.7 * h ** 0.5), height * h * (1 + 1.5 * (t - 0.5) ** 2)]
  // `roll` leans the hull to the far side and lifts the near one. The terms with t push the upper
  // bow forward and raise it.
  return at(0.5 + length * t + h * t * 0.6, 3.1 + y - roll * z, z + roll * y * 0.6 + t * 0.25)
}

const mast =
  limb(
    [
      [0, 0, 7],
      [8, -90, 6],
      [16, -206, 4.5],
    ],
    '#8a5a33',
    { stroke: 'none' },
  ) +
  stroke('M-62 -148L92 -180', '#8a5a33', 7) +
  path('M-55 -148L86 -177Q102 -128 82 -78L66 -92L54 -66L36 -84L22 -58L6 -78L-10 -54L-22 -76L-44 -58Q-32 -104 -55 -148Z', {
    fill: '#fff3dc',
  }) +
  path('M44 -168L86 -177Q102 -128 82 -78L66 -92L54 -66L45 -75Q60 -122 44 -168Z', { fill: '#ead7b4' }) +
  path('M-14 -118l16 -4l-3 15l-12 4ZM20 -140l9 -3l1 10l-9 2Z', { fill: '#a68a62' }) +
  path('M4 -196H28L25 -184H7Z', { fill: wood }) +
  stroke('M3 -198H29', '#c58d54', 4) +
  path('M16 -206L18 -238L52 -229L41 -221L51 -211L17 -217Z', { fill: '#ef5350' })

const barrel =
  path('M-11 -24Q0 -29 11 -24Q15 -12 11 0Q0 6 -11 0Q-15 -12 -11 -24Z', { fill: '#b07a45' }) +
  path('M3 -27Q8 -26 11 -24Q15 -12 11 0Q8 2 4 3Q9 -12 3 -27Z', { fill: '#8a5a33' }) +
  stroke('M-13 -17Q0 -12 13 -17M-13 -6Q0 -1 13 -6', '#6b5a4b', 2.4) +
  ellipse(0, -24.5, 10, 3.4, '#d6a565')

/** An open chest full of gold. */
const chest =
  path('M-20 -14L14 -6V12L-20 4Z', { fill: wood }) +
  path('M14 -6L28 -13V5L14 12Z', { fill: '#7f5230' }) +
  path('M-20 -14L-6 -21L28 -13L14 -6Z', { fill: '#ffcf4a' }) +
  [
    [-10, -15],
    [0, -16],
    [10, -12],
    [2, -12],
    [16, -13],
  ]
    .map(([x, y]) => circle(x, y, 4, '#ffe07a', { stroke: '#e2a13c', 'stroke-width': 1.2 }))
    .join('') +
  path('M-20 -14L-14 -34Q2 -40 22 -32L28 -13L-6 -21Z', { fill: '#8a5a33' }) +
  path('M-3 -8h7v8h-7Z', { fill: '#ffcf4a' })

/** Planks are laid in rows from keel to rail. */
const rows = 7

function plank(row: number, from: number, to: number, side: number, colour: string): string {
  const edge = (h: number) => times(13, (i) => hull(from + ((to - from) * i) / 12, h, side))
  // The upper edge is reversed so that the outline runs round the plank instead of crossing
  // itself.
  return polygon([...edge(row / rows), ...edge((row + 1) / rows).reverse()], colour, { stroke: shade(colour, -0.3), 'stroke-width': 1.2 })
}

/** Where planks are missing on the near side. */
const gaps: Record<number, readonly [from: number, to: number]> = { 2: [0.36, 0.46], 3: [0.31, 0.52], 4: [0.34, 0.49], 6: [0.6, 0.74] }

/** An old ship that the sea left on the beach; 6 x 6 cells. */
export function shipwreck(): string {
  const inside = times(rows, (row) => {
    const dark = shade(wood, -0.42 + row * 0.03)
    // This strip joins the far and near sides at t = 0 and so closes the stern, row by row.
    const stern = [hull(0, row / rows, -1), hull(0, (row + 1) / rows, -1), hull(0, (row + 1) / rows, 1), hull(0, row / rows, 1)]
    return plank(row, 0, 1, -1, dark) + polygon(stern, shade(wood, -0.32 + row * 0.03), { stroke: shade(dark, -0.3), 'stroke-width': 1.2 })
  })
  const outside = times(rows, (row) => {
    // One tone for each row; raising `rows` needs more entries here.
    const colour = shade(wood, [-0.16, -0.06, -0.12, 0, -0.06, 0.06, 0.2][row])
    // Rows without a gap still consist of two planks that meet at 0.5. Row 3 leaves 0.31 to 0.52
    // open.
    const [from, to] = gaps[row] ?? [0.5, 0.5]
    return plank(row, 0, from, 1, colour) + plank(row, to, 1, 1, colour)
  })
  // The dark sheet ends at 0.8 of the height, so the lower gaps look into shadow, while the one in
  // the top row, from 6/7 up, shows the inner far side.
  const hold = polygon([...times(13, (i) => hull(i / 12, 0, 1)), ...times(13, (i) => hull(1 - i / 12, 0.8, 1))], shade(wood, -0.6))
  // Dividing by 6.2 ends each rib at about 0.97, just below the rail.
  const ribs = (side: number, colour: string) =>
    times(9, (i) => stroke(through(times(7, (k) => hull(0.08 + i * 0.1, k / 6.2, side))), colour, 5)).join('')
  // Ten patches of sand follow the near keel, in varying sizes so that their edge looks uneven.
  const buried = times(10, (i) => hull(i / 9, 0, 1)).map(([x, y], i) =>
    ellipse(x - 6, y + 11, 40 + (i % 3) * 8, 13 + (i % 2) * 4, colours.sand),
  )
  // The order gives the depth: the hold covers the foot of the mast, near ribs show through the
  // gaps because the planks follow them, and the sand goes over the planks to bury the keel.
  return (
    inside.join('') +
    ribs(-1, shade(wood, -0.12)) +
    place(...at(2.9, 2.8, 0.2), mast) +
    hold +
    ribs(1, shade(wood, -0.25)) +
    outside.join('') +
    buried.join('') +
    place(...at(0.5, 4.4), groundShadow(15) + barrel) +
    place(...at(-0.1, 4.2), groundShadow(15) + place(8, -8, barrel, 0.9, -78)) +
    place(...at(5.7, 4.3), groundShadow(26) + chest)
  )
}
