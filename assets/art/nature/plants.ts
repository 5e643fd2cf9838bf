/*
 * Draws plants as SVG text, growing from the ground into negative y. Bushes and ferns leave their
 * leaves to the helpers shared with the trees, while the others are put together here from paths,
 * strokes and turned copies of one leaf or petal. Optional berries and blossoms default to an
 * empty string, which is falsy, so the `&&` adds nothing to the picture. As elsewhere, what is
 * joined later is painted on top.
 */
import { circle, ellipse, groundShadow, path, place, shade } from '../svg'
import { times } from './chance'
import { stroke } from './strokes'
import { fan, foliage } from './trees'

/** Small plants, standing on (0, 0). */
export const bush = (colour: string, berries = '') =>
  groundShadow(20) +
  foliage(
    [
      [-15, -9, 11],
      [15, -9, 11],
      [0, -11, 13],
      [-7, -20, 11],
      [8, -19, 10],
    ],
    colour,
  ) +
  (berries &&
    [
      [-17, -8],
      [-4, -8],
      [9, -6],
      [3, -20],
      [-9, -22],
      [17, -13],
    ]
      .map(([x, y]) => circle(x, y, 2.7, berries) + circle(x - 0.8, y - 0.9, 0.9, '#ffffff'))
      .join(''))

export const fern = (colour: string) => groundShadow(16) + fan(0, -2, 30, colour)

/** Broad leaves around a point, with or without a bright flower in their midst. */
export const broadleaf = (colour: string, blossom = '') =>
  groundShadow(18) +
  [
    [-64, -0.2],
    [62, -0.26],
    [-34, -0.06],
    [32, -0.12],
    [0, 0.06],
  ]
    .map(([turn, light]) =>
      place(
        0,
        0,
        path('M0 0Q-13 -18 0 -38Q13 -18 0 0Z', { fill: shade(colour, light) }) + stroke('M0 -3V-32', shade(colour, light + 0.2), 1.5),
        1,
        turn,
      ),
    )
    .join('') +
  (blossom &&
    place(
      0,
      -12,
      [-50, 0, 50].map((turn) => place(0, 0, path('M0 0Q-6 -8 0 -15Q6 -8 0 0Z', { fill: blossom }), 1, turn)).join('') +
        circle(0, -2, 3, '#ffd84f'),
    ))

/**
 * The stem reaches up to -10 while the lower edge of the cap lies between -8 and -6, so the cap
 * has to follow the stem to hide its end.
 */
export const mushroom = (colour: string) =>
  groundShadow(7) +
  path('M-3 0Q-2 -6 -3 -10H3Q2 -6 3 0Q0 2 -3 0Z', { fill: '#fff3dc' }) +
  path('M-10 -8Q-9 -20 0 -20Q9 -20 10 -8Q0 -4 -10 -8Z', { fill: colour }) +
  circle(-4, -13, 2, '#fff') +
  circle(3, -15, 1.7, '#fff') +
  circle(4.5, -10, 1.3, '#fff')

/** Cattails. */
export const reeds = (colour: string) =>
  [
    [-7, 26, -5],
    [0, 38, 1],
    [7, 30, 6],
  ]
    .map(
      ([x, high, lean]) =>
        stroke(`M${x * 0.5} 0Q${x} ${-high / 2} ${x + lean * 0.5} ${-high}`, colour, 2.2) +
        ellipse(x + lean * 0.5, -high, 3, 7, '#8a5a33') +
        ellipse(x + lean * 0.5 - 1, -high - 1, 1, 5, '#b17f4f'),
    )
    .join('') + path('M0 0Q-12 -10 -15 -22Q-6 -12 0 0Q10 -10 14 -18Q8 -6 0 0Z', { fill: shade(colour, 0.12) })

/**
 * Colours are dealt in turn, so with two of them the three low flowers take the first and the two
 * high ones the second. The list needs at least one colour.
 */
export const flowerBed = (colours: readonly string[]) =>
  times(5, (i) => {
    // Flowers stand 6 apart from x = -12 to 12, and odd ones are 5 higher: the first is at (-12,
    // -7), the second at (-6, -12).
    const [x, y] = [(i - 2) * 6, -7 - (i % 2) * 5]
    return (
      stroke(`M${x} 2V${y}`, '#4f9a41', 1.8) +
      [0, 90, 180, 270].map((turn) => place(x, y, circle(0, -2.8, 2.5, colours[i % colours.length]), 1, turn + 45)).join('') +
      circle(x, y, 1.9, '#ffe27a')
    )
  }).join('')

/**
 * The arms start inside the trunk and are drawn before it, so its 15 wide stroke hides where they
 * join. Light lines on the left and a dark one on the right then round the shape.
 */
export const cactus = (colour = '#55b06a') =>
  groundShadow(14) +
  stroke('M-4 -18H-17V-34M4 -26H16V-42', shade(colour, -0.14), 9) +
  stroke('M0 -3V-52', colour, 15) +
  stroke('M-3 -6V-52M-18.5 -22V-33', shade(colour, 0.28), 2.4) +
  stroke('M4 -4V-50', shade(colour, -0.2), 2.4) +
  [-40, 0, 40].map((turn) => place(0, -59, path('M0 0Q-4 -5 0 -10Q4 -5 0 0Z', { fill: '#ff7fa5' }), 1, turn)).join('')
