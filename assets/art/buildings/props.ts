/*
 * Supplies the small things that stand around the buildings, from shadows, plants and pots to
 * fences, awnings, lanterns and balloons, each as a string of SVG markup. Positions are in cells
 * on the plan; solids go through the space module, while flat drawings hang on one spot through
 * upright, in units where y grows downwards. Nothing here sorts by depth: a prop only orders its
 * own parts, and the caller decides where the whole goes in the picture. Variation comes from the
 * index of a part, so the same call gives the same picture.
 */
import { at } from '../iso'
import { circle, ellipse, type Point, path, place, polygon, shade } from '../svg'
import { freeSet } from '../ui/free'
import { ball, bar, block, box, disc, drum, ink, onLeft, onRight, ring, round, type Spot, scatter, upright } from './space'

/** The soft shadow of what stands on a floor plan. */
export const shadow = (plan: readonly Point[]) =>
  polygon(
    plan.map(([x, y]) => at(x + 0.06, y + 0.02)),
    '#1d4a1f',
    { opacity: 0.2, stroke: '#1d4a1f', 'stroke-width': 12, 'stroke-linejoin': 'round' },
  )

/** A small picture of the free icon set, centred on its place. */
export const icon = (name: string, x: number, y: number, size: number) => place(x - size / 2, y - size / 2, freeSet[name].body, size / 32)

/** Round clumps of leaves, each [x, y, radius]. */
export function leaves(balls: readonly (readonly [number, number, number])[], colour = '#4fb04c'): string {
  // All rims are joined before any clump, so the clumps cover the rims between them and a single
  // outline stays around the whole bush.
  const rims = balls.map(([x, y, r]) => circle(x, y, r, colour, ink(colour, 3.2)))
  // Clumps to the right of x = 4 are darker, as if turned from the light. The others differ
  // slightly by index: in a bush they get 0, -0.1 and 0.06.
  const clumps = balls.map(
    ([x, y, r], i) =>
      circle(x, y, r, shade(colour, x > 4 ? -0.1 : 0.03 * (i % 3))) +
      circle(x - r * 0.25, y - r * 0.3, r * 0.5, shade(colour, 0.25), { opacity: 0.7 }),
  )
  return rims.join('') + clumps.join('')
}

/**
 * The places of leaves and blooms are fixed, and size is applied by upright to the finished
 * picture, so its ground shadow grows with it.
 */
export function bush(x: number, y: number, size = 1, bloom = '', colour = '#4fb04c'): string {
  const blooms =
    bloom &&
    [
      [-12, -9],
      [-3, -18],
      [6, -9],
      [13, -11],
      [-2, -6],
    ]
      .map(([px, py]) => circle(px, py, 2.8, bloom, ink(bloom, 0.8)))
      .join('')
  return upright(
    x,
    y,
    0,
    ellipse(2, 0, 24, 8, '#1d4a1f', { opacity: 0.2 }) +
      leaves(
        [
          [-11, -7, 9],
          [11, -7, 9],
          [0, -13, 12],
        ],
        colour,
      ) +
      blooms,
    size,
  )
}

/** A few flowers in the grass. */
export function flowers(x: number, y: number, colours: readonly string[]): string {
  const blooms = colours.map((colour, i) => {
    // The row is centred on the spot and every second flower stands 5 lower. Three colours give x
    // = -9, 0 and 9 with y = -2, 3 and -2; the number of colours is the number of flowers.
    const [px, py] = [(i - (colours.length - 1) / 2) * 9, (i % 2) * 5 - 2]
    return (
      path(`M${px} ${py}v-9`, { stroke: '#3f9a3c', 'stroke-width': 2 }) +
      circle(px, py - 10, 4, colour, ink(colour, 1)) +
      circle(px, py - 10, 1.5, '#fff3b8')
    )
  })
  return upright(x, y, 0, blooms.join(''))
}

/**
 * The leaves start at 0.2, the height of the drum, and are drawn after it, so they seem to grow
 * out of its rim.
 */
export const pot = (x: number, y: number, colour = '#d97b4a', leaf = '#4fb04c') =>
  drum(x, y, 0, 0.1, 0.2, colour, 0.14) +
  upright(
    x,
    y,
    0.2,
    path('M0 2q-14 -6 -12 -18q10 2 12 12q-2 -14 2 -22q8 8 2 22q4 -10 12 -10q2 12 -14 16Z', { fill: leaf, ...ink(leaf, 1.4) }),
  )

/**
 * The profile swells from 0.15 to 0.19 and back. Hoops and lid are measured from z too, so a
 * barrel can stand on a raised deck; the lid's 0.42 must match the top of the profile.
 */
export const barrel = (x: number, y: number, z = 0, colour = '#b5713c') =>
  round(
    x,
    y,
    [
      [0.15, z],
      [0.19, z + 0.2],
      [0.15, z + 0.42],
    ],
    colour,
  ) +
  [0.1, 0.3]
    .map((h) => upright(x, y, z + h, path('M-12 1q12 10 24 0', { stroke: '#7d6a58', 'stroke-width': 2.4, fill: 'none' })))
    .join('') +
  disc(x, y, z + 0.42, 0.15, shade(colour, 0.2))

/** A wooden box with a cross board on its sides. */
export function crate(x: number, y: number, z = 0, size = 0.42, colour = '#d39a58'): string {
  // The sides are squares, so one drawing fits both. The default 0.42 gives 20.16 units.
  const s = size * 48
  // Closing the inset square brings the pen back to its first corner, from where the last line
  // crosses to the opposite one.
  const cross = path(`M2 -2h${s - 4}v${4 - s}h${4 - s}ZL${s - 2} ${2 - s}`, { ...ink(colour, 1.8), fill: 'none', opacity: 0.6 })
  return box(x, y, z, size, size, size, colour) + onLeft(x, y + size, z, cross) + onRight(x + size, y + size, z, cross)
}

/** A sack with a tied top. */
export const sack = (x: number, y: number, colour = '#ead3a2') =>
  upright(
    x,
    y,
    0,
    path('M-10 0q-4 -14 6 -20l-3 -6h14l-3 6q10 6 6 20q-10 4 -20 0Z', { fill: colour, ...ink(colour) }) +
      path('M-4 -20h8', { ...ink(colour, 2.4) }),
  )

/** A pennant on its pole. */
export const flag = (x: number, y: number, z: number, height: number, colour: string) =>
  bar([x, y, z], [x, y, z + height], 2, '#f6dfae') +
  upright(
    x,
    y,
    z + height,
    path('M1 0q9 -5 16 0t14 1l-6 6l5 7q-8 3 -14 0t-15 1Z', { fill: colour, ...ink(colour) }) +
      circle(0, -2, 2.8, '#ffd75e', ink('#ffd75e', 1)),
  )

/** Small flags on a line that hangs a little. */
export function bunting(from: Spot, to: Spot, colours: readonly string[], count = 7): string {
  const [a, b] = [at(...from), at(...to)]
  // The sag is added on the flat picture, not in space: the sine is 0 at both ends and lowers the
  // middle by 10 units, whatever the length of the line.
  const on = (t: number): Point => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t + Math.sin(t * Math.PI) * 10]
  // Twelve straight pieces stand in for the curve, and one decimal keeps the markup short.
  const line = Array.from({ length: 13 }, (_, i) =>
    on(i / 12)
      .map((n) => n.toFixed(1))
      .join(' '),
  )
  const flags = Array.from({ length: count }, (_, i) => {
    // Flags take the middle of equal shares, so none hangs on an end: 7 flags sit at 1/14, 3/14
    // and on to 13/14. They use the same curve as the line and therefore stay on it.
    const [x, y] = on((i + 0.5) / count)
    // Colours repeat when there are more flags than colours, so the list needs at least one.
    const colour = colours[i % colours.length]
    return polygon(
      [
        [x - 5, y - 1],
        [x + 5, y - 1],
        [x, y + 10],
      ],
      colour,
      ink(colour, 1),
    )
  })
  return path(`M${line.join('L')}`, { stroke: '#8a5a33', 'stroke-width': 1.6, fill: 'none' }) + flags.join('')
}

/** Posts with two rails between two spots of the ground. */
export function fence(from: Point, to: Point, colour = '#fff6dc', height = 0.3): string {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1])
  // There is at least one gap, so the division by count below holds even when both spots are the
  // same. A length of 1 gives 5 gaps and 6 posts.
  const count = Math.max(1, Math.round(length / 0.22))
  const on = (t: number): Point => [from[0] + (to[0] - from[0]) * t, from[1] + (to[1] - from[1]) * t]
  // The rails have fixed heights, so a fence lower than 0.22 would leave the upper rail above its
  // posts.
  const rails = [0.1, 0.22].map((z) => bar([...from, z], [...to, z], 2, shade(colour, -0.08)))
  const posts = Array.from({ length: count + 1 }, (_, i) => {
    const [x, y] = on(i / count)
    // Half of the post's 0.07 is taken off so that it stands centred on the line.
    return box(x - 0.035, y - 0.035, 0, 0.07, 0.07, height, colour, { 'stroke-width': 1 })
  })
  // Posts are drawn over the rails, which hides the rail ends.
  return rails.join('') + posts.join('')
}

/** Puffs of smoke that rise from a spot. */
const smoke = (x: number, y: number, z: number) =>
  upright(
    x,
    y,
    z,
    [
      [0, -4, 5],
      [5, -13, 7],
      [1, -25, 9],
    ]
      .map(([px, py, r], i) => circle(px, py, r, '#ffffff', { opacity: 0.75 - i * 0.2 }))
      .join(''),
  )

/**
 * The cap sticks out 0.04 on each side, hence 0.34 over 0.26. The smoke starts at the middle of
 * the cap's top.
 */
export const chimney = (x: number, y: number, z: number, height: number, colour = '#c98a6a') =>
  box(x, y, z, 0.26, 0.26, height, colour) +
  box(x - 0.04, y - 0.04, z + height, 0.34, 0.34, 0.08, shade(colour, 0.15)) +
  smoke(x + 0.13, y + 0.13, z + height + 0.08)

/** Stairs that lead up to a wall that looks to the lower left, or to the lower right. */
export const steps = (x: number, y: number, width: number, count: number, rise: number, colour: string, side: 'left' | 'right' = 'left') =>
  Array.from({ length: count }, (_, i) => {
    // The lowest step is the deepest and is drawn first, so each higher one covers its back part.
    // Three steps with a rise of 0.1 reach out 0.42, 0.28 and 0.14 and stand 0.1, 0.2 and 0.3
    // high; count times rise should match the floor they lead to.
    const [reach, height] = [(count - i) * 0.14, (i + 1) * rise]
    return side === 'left' ? box(x, y, 0, width, reach, height, colour) : box(x, y, 0, reach, width, height, colour)
  }).join('')

/** A round paper lantern that hangs from its spot. */
export const lantern = (x: number, y: number, z: number, colour = '#ef5340', size = 1) =>
  upright(
    x,
    y,
    z,
    path('M0 0v4M0 20v8', { stroke: '#e0a42c', 'stroke-width': 2 }) +
      ellipse(0, 12, 9, 8, colour, ink(colour)) +
      ellipse(-2, 11, 3.4, 7, shade(colour, 0.3), { opacity: 0.7 }) +
      path('M-5 4.5h10M-5 19.5h10', { stroke: '#ffd75e', 'stroke-width': 3, 'stroke-linecap': 'round' }),
    size,
  )

/** Flat stones that lead through the grass. */
export const stones = (spots: readonly Point[], colour = '#e9dcc0') =>
  spots.map(([x, y], i) => disc(x, y, 0, 0.13 + scatter(i) * 0.04, colour, { 'stroke-width': 1.2, opacity: 0.95 })).join('')

/** Sawn logs, stacked with their ends to the lower left. */
export const woodpile = (x: number, y: number, rows = 3, colour = '#b97a44') =>
  Array.from({ length: rows }, (_, row) =>
    Array.from({ length: rows + 1 - row }, (_, i) => {
      // Each row has one log fewer, starts half a log further along and lies 0.15 higher, so logs
      // rest in the gaps below. Three rows hold 4, 3 and 2 logs.
      const [px, pz] = [x + i * 0.17 + row * 0.085, row * 0.15 + 0.08]
      return (
        bar([px, y - 0.5, pz], [px, y, pz], 7, colour) +
        upright(px, y, pz, ellipse(0, 0, 4.2, 4.6, '#f3d59c', ink(colour, 1.4)) + circle(0, 0, 1.4, '#d6a466'))
      )
    }).join(''),
  ).join('')

/** A striped awning on a wall that looks to the lower left, or to the lower right. */
export function awning(
  x: number,
  y: number,
  z: number,
  width: number,
  colours: readonly [string, string],
  side: 'left' | 'right' = 'left',
  reach = 0.36,
): string {
  // Strips are about 0.2 wide but always fill the width exactly: 0.68 gives 3 strips of roughly
  // 0.227. Below 0.1 the count is 0 and nothing is drawn.
  const count = Math.round(width / 0.2)
  // This maps a distance along the wall and one away from it to a spot, so the rest of the code
  // needs no second version for the other side.
  const spot = (u: number, out: number, h: number): Spot => (side === 'left' ? [x + u, y + out, h] : [x + out, y + u, h])
  return Array.from({ length: count }, (_, i) => {
    const [a, b, colour] = [(i * width) / count, ((i + 1) * width) / count, colours[i % 2]]
    // The outer edge hangs 0.2 below the edge on the wall, which gives the cloth its slope.
    const [low, next] = [at(...spot(a, reach, z - 0.2)), at(...spot(b, reach, z - 0.2))]
    const tone = shade(colour, side === 'left' ? 0 : -0.12)
    // The flap runs along the outer edge, then back in two curves through a point 7 units below
    // its middle. Signed differences keep it joined to the strip on either side, where the edge
    // slants the other way.
    const scallop = `M${low.join(' ')}L${next.join(' ')}q${(low[0] - next[0]) * 0.1} 7 ${(low[0] - next[0]) / 2} ${7 + (low[1] - next[1]) / 2}Q${low[0]} ${low[1] + 7} ${low.join(' ')}Z`
    return (
      polygon([at(...spot(a, 0, z)), at(...spot(b, 0, z)), next, low], shade(tone, 0.08), ink(colour, 1.2)) +
      path(scallop, { fill: shade(tone, -0.06), ...ink(colour, 1.2) })
    )
  }).join('')
}

/** Burning logs between stones. */
export const campfire = (x: number, y: number) =>
  stones(ring(x, y, 0.26, 9), '#cfc4b4') +
  bar([x - 0.14, y - 0.1, 0.06], [x + 0.14, y + 0.1, 0.06], 5, '#9a6236') +
  bar([x + 0.14, y - 0.1, 0.06], [x - 0.14, y + 0.1, 0.06], 5, '#9a6236') +
  upright(
    x,
    y,
    0.08,
    path('M-11 0q-5 -12 4 -18q0 5 3 6q0 -12 7 -18q-1 9 5 14q6 8 1 16q-10 5 -20 0Z', { fill: '#ff9a2e', ...ink('#ff9a2e', 1.4) }) +
      path('M-5 0q-2 -8 4 -13q5 6 4 13q-4 3 -8 0Z', { fill: '#ffe27a' }),
  )

/** A clipped tree in a tub. */
export const topiary = (x: number, y: number, colour = '#4fb04c') =>
  block(ring(x, y, 0.17, 4), 0, 0.24, '#f6e3bc') +
  bar([x, y, 0.24], [x, y, 0.5], 3, '#9a6236') +
  round(
    x,
    y,
    [
      [0.12, 0.42],
      [0.2, 0.58],
      [0.2, 0.7],
      [0.1, 0.9],
    ],
    colour,
  )

/** A pole made of a thin drum with a ball on it. */
export const bollard = (x: number, y: number, height: number, colour: string, top = '#ffd75e') =>
  drum(x, y, 0, 0.06, height, colour) + ball(x, y, height + 0.08, 0.09, top)

/** Balloons on a small weight. */
export const balloons = (x: number, y: number) =>
  upright(
    x,
    y,
    0,
    path('M0 0Q-4 -30 -13 -52M0 0Q2 -34 0 -62M0 0Q6 -28 13 -50', { stroke: '#a8835f', 'stroke-width': 1.4, fill: 'none' }) +
      [
        [-13, -62, '#ef5a4f'],
        [13, -60, '#5bb7c9'],
        [0, -74, '#ffd75e'],
      ]
        .map(
          ([px, py, colour]) =>
            ellipse(Number(px), Number(py), 10, 12, String(colour), ink(String(colour))) +
            ellipse(Number(px) - 3, Number(py) - 4, 2.6, 4, '#ffffff', { opacity: 0.7 }),
        )
        .join('') +
      path('M-5 2q5 3 10 0l-1 -7h-8Z', { fill: '#e5483f', ...ink('#e5483f') }),
  )
