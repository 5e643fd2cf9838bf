/*
 * Draws single landmarks and a feeding trough as SVG text, with y growing downwards, so heights
 * are negative. The free-standing ones begin with a ground shadow and add parts from back to
 * front, which makes the order of the joined strings the only depth there is. Shading is mostly
 * done by painting a darker shape first and a lighter, slightly shifted one over it, or by a dark
 * shape over the right side. The trough differs: it takes a position in the map's own units and
 * has `at` and `box` project it.
 */
import { at, box } from '../iso'
import { circle, ellipse, groundShadow, type Point, path, place, polygon, shade } from '../svg'
import { times } from './chance'
import { pole } from './fences'
import { stroke } from './strokes'

/** Things that say at a glance in which land one is. They stand on (0, 0). */
export const volcano = () =>
  groundShadow(44) +
  path('M-46 4Q-26 -8 -16 -54Q0 -60 16 -54Q26 -8 46 4Q0 18 -46 4Z', { fill: '#6d5558' }) +
  path('M4 -57Q12 -57 16 -54Q26 -8 46 4Q24 12 6 11Q20 -20 4 -57Z', { fill: '#4f3d43' }) +
  ellipse(0, -55, 16, 5.5, '#8a6c6c') +
  ellipse(0, -54.5, 12.5, 3.8, '#ffcf4a') +
  path('M-10 -53Q-12 -34 -17 -22Q-14 -14 -10 -22Q-8 -30 -4 -26Q-3 -10 2 -4Q7 -12 4 -24Q5 -36 8 -52Q0 -48 -10 -53Z', { fill: '#ff7a2e' }) +
  stroke('M-6 -51Q-7 -38 -10 -30M1 -50Q0 -30 1 -14', '#ffcf4a', 2.6) +
  [
    [-2, -68, 8],
    [7, -78, 10],
    [-3, -90, 12],
  ]
    .map(([x, y, r]) => circle(x, y, r, '#efe6e6', { opacity: '0.8' }))
    .join('')

/**
 * The white disc is 1.5 smaller and shifted by 1.5 up and left, so it touches the blue one at the
 * left and top and leaves a shadow 3 wide at the right and below. The head reaches down to -19.5
 * and the body up to -24; the scarf, drawn after both, hides that joint.
 */
export const snowman = () =>
  groundShadow(16) +
  [
    [0, -10, 14],
    [0, -30, 10.5],
  ]
    .map(([x, y, r]) => circle(x, y, r, '#cfe3f2') + circle(x - 1.5, y - 1.5, r - 1.5, '#ffffff'))
    .join('') +
  circle(-4, -33, 1.6, '#3a2a1c') +
  circle(4, -33, 1.6, '#3a2a1c') +
  path('M0 -31L9 -28L0 -27Z', { fill: '#ff8a3c' }) +
  path('M-11 -22Q0 -16 11 -22L10 -17Q0 -12 -10 -17ZM5 -17L12 -6L7 -4L2 -15Z', { fill: '#ef5350' }) +
  circle(0, -10, 1.5, '#3a2a1c') +
  circle(0, -4, 1.5, '#3a2a1c') +
  stroke('M-13 -14L-24 -24M13 -14L24 -22', '#7b4e2c', 2.4)

/**
 * The swirl is made of half circles with radii 4, 8 and 12, whose chords of 8, -16 and 24 are
 * twice the radius and swap direction each time. The last arc, of radius 15, stops a little lower
 * to end the spiral. The sweet is painted after the stick and covers its upper end.
 */
export const lollipop = (colour: string) =>
  groundShadow(14) +
  pole(44, 5, '#ffffff') +
  circle(0, -58, 21, shade(colour, -0.18)) +
  circle(-1, -59, 19, colour) +
  stroke('M-1 -59a4 4 0 0 1 8 0a8 8 0 0 1 -16 0a12 12 0 0 1 24 0a15 15 0 0 1 -28 5', '#ffffff', 4)

/**
 * The cream goes from the widest layer to the narrowest, each resting on the one below. The
 * lowest, centred at y = -14, also hides the upper rim of the cup and the tops of its stripes. The
 * stripes lean inwards by the factor 0.75 because the cup narrows from 14 to 10.
 */
export const cupcake = (cream: string, cup: string) =>
  groundShadow(17) +
  path('M-14 -14L-10 2Q0 7 10 2L14 -14Z', { fill: cup }) +
  [-7, 0, 7].map((x) => stroke(`M${x} -12L${x * 0.75} 4`, shade(cup, -0.16), 2)).join('') +
  [
    [-14, 17, 7],
    [-22, 13, 6.5],
    [-29, 8.5, 5.5],
  ]
    .map(([y, rx, ry]) => ellipse(0, y, rx, ry, shade(cream, -0.12)) + ellipse(-1, y - 1.5, rx - 1.5, ry - 1.5, cream))
    .join('') +
  circle(0, -36, 4.6, '#ef5350') +
  circle(-1.5, -37.5, 1.4, '#ffffff')

export const sandcastle = () => {
  // Battlements start one unit below the top of the tower, so no gap shows between them. The
  // window sits at 35 percent of the height, at -10.5 for a tower of 30 and -7 for one of 20.
  // Inside the map, `at` is a plain number that hides the imported function.
  const tower = (x: number, y: number, high: number) =>
    place(
      x,
      y,
      pole(high, 14, '#eec27c') +
        [-5, 0, 5].map((at) => path(`M${at - 1.8} ${-high + 1}v-5h3.6v5Z`, { fill: '#f8d79a' })).join('') +
        path(`M-2 ${-high * 0.35}v-5a2 2 0 0 1 4 0v5Z`, { fill: '#a8743c' }),
    )
  // The tall tower stands behind the wall, the short ones in front of its ends. The flagpole
  // starts at -42, the tip of the rear battlements: 8 back, 30 high and 4 above. Changing the
  // place or height of that tower means moving the flag as well.
  return (
    groundShadow(26) +
    tower(0, -8, 30) +
    path('M-18 -12H18V4Q0 10 -18 4Z', { fill: '#e5b56c' }) +
    tower(-18, 0, 20) +
    tower(18, 0, 20) +
    path('M-5 7v-7a5 5 0 0 1 10 0v7Z', { fill: '#a8743c' }) +
    path('M0 -42V-58l13 5l-13 5', { fill: '#ef5350', stroke: '#8a5a33', 'stroke-width': 1.6 })
  )
}

/**
 * Five panels, each 13 wide, share a tip at (0, -14) and run from x = -32 to 33. The last two are
 * darkened as the side away from the light. The canopy is placed at the end of the stick, hides
 * it, and is turned by 8 to follow its lean.
 */
export const parasol = () =>
  groundShadow(26) +
  stroke('M0 0L6 -56', '#fff6dc', 3.6) +
  place(
    6,
    -56,
    ['#ef5350', '#ffffff', '#ef5350', '#ffffff', '#ef5350']
      .map((colour, i) =>
        path(`M0 -14Q${-32 + i * 13} -12 ${-32 + i * 13} 8Q${-26 + i * 13} 3 ${-19 + i * 13} 8Q${-19 + i * 13} -12 0 -14Z`, {
          fill: i > 2 ? shade(colour, -0.14) : colour,
        }),
      )
      .join(''),
    1,
    8,
  )

/** The ribs of something very large. */
export const bones = () =>
  groundShadow(24) +
  stroke('M-26 2Q0 -9 30 -2', '#e2d3b4', 6) +
  [-16, -4, 8, 19]
    .map((x, i) =>
      stroke(`M${x} ${-3 - i * 0.4}Q${x - 10} -22 ${x + 5} ${-30 + Math.abs(i - 1.4) * 4}`, i % 2 ? '#fff6e0' : '#f6ead0', 4.6),
    )
    .join('')

/** A rock in bands of red and ochre. */
export const mesa = () =>
  groundShadow(30) +
  path('M-30 3L-25 -14L-27 -18L-20 -42Q0 -50 18 -43L23 -20L21 -15L30 2Q0 12 -30 3Z', { fill: '#d98752' }) +
  path('M4 -47Q14 -46 18 -43L23 -20L21 -15L30 2Q18 7 6 7.5Z', { fill: '#b3633d' }) +
  path('M-25.5 -14L-27 -18L-24.5 -26Q0 -18 22 -25L23 -20L21 -15Q0 -7 -25.5 -14Z', { fill: '#f2b277', opacity: '0.75' }) +
  ellipse(-1, -43, 18, 5, '#eda66c')

/**
 * The darker shape repeats the right-hand outline of the mound, so a change to one path has to be
 * made in the other too.
 */
export const termites = () =>
  groundShadow(16) +
  path('M-16 2Q-12 -16 -8 -20Q-8 -38 0 -40Q6 -38 6 -24Q14 -20 16 2Q0 8 -16 2Z', { fill: '#c98d54' }) +
  path('M1 -40Q6 -38 6 -24Q14 -20 16 2Q10 5 4 5Q8 -14 1 -40Z', { fill: '#a66f3f' }) +
  [
    [-6, -8],
    [-3, -24],
    [3, -14],
  ]
    .map(([x, y]) => ellipse(x, y, 1.8, 2.4, '#7a4c2a'))
    .join('')

/**
 * The faces share corners, such as (-4, -34) and (2, 6). Move a shared corner in each polygon that
 * has it, or a slit opens in the ice.
 */
export const iceberg = () =>
  groundShadow(20) +
  polygon(
    [
      [-20, 2],
      [-14, -20],
      [-4, -34],
      [2, 6],
    ],
    '#d9f1ff',
  ) +
  polygon(
    [
      [-4, -34],
      [10, -24],
      [20, 0],
      [2, 6],
    ],
    '#8fcdf0',
  ) +
  polygon(
    [
      [-4, -34],
      [10, -24],
      [3, -16],
    ],
    '#ffffff',
  )

/** Three round things, such as snowballs or sweets. */
export const heap = (colours: readonly string[]) =>
  groundShadow(15) +
  [
    [-9, -6],
    [9, -5],
    [0, -1],
  ]
    .map(
      ([x, y], i) =>
        circle(x, y, 8, shade(colours[i % colours.length], -0.14)) +
        circle(x - 1, y - 1, 6.8, colours[i % colours.length]) +
        ellipse(x - 3, y - 4, 2.2, 1.5, '#ffffff', { opacity: '0.85' }),
    )
    .join('')

/**
 * The ball spans y from -18 to 2. The coloured panels meet at its top, where the yellow button
 * covers their points, and the white disc beneath shows between them.
 */
export const beachBall = () =>
  groundShadow(11) +
  circle(0, -8, 10, '#ffffff') +
  path('M0 -18Q-14 -12 -9.5 -5Q-6 -12 0 -18ZM0 -18Q2 -8 -3 1.6Q4 3 6 0Q8 -10 0 -18Z', { fill: '#ef5350' }) +
  path('M0 -18Q10 -18 10 -8Q10 -4 8.5 -2.5Q8 -12 0 -18Z', { fill: '#4db4e6' }) +
  circle(0, -17, 1.8, '#ffd84f')

/** A trough along the left edge, full of food. */
export function trough(x: number, y: number, colour: string, food: readonly string[]): string {
  // The opening is drawn 0.07 inside the box on each side, at the height of its upper edge, which
  // leaves a visible rim.
  const [width, depth, high] = [0.5, 1.15, 0.3]
  const rim: Point[] = [
    at(x + 0.07, y + 0.07, high),
    at(x + width - 0.07, y + 0.07, high),
    at(x + width - 0.07, y + depth - 0.07, high),
    at(x + 0.07, y + depth - 0.07, high),
  ]
  // Fourteen lumps lie in two columns and seven rows, from y + 0.2 to y + 0.95, so they stay
  // inside the opening and nearer rows overlap farther ones. Stepping through the colours by five
  // mixes them: three colours give 0, 2, 1, six give 0, 5, 4, 3, 2, 1. The list must not be empty,
  // and with five colours each lump would get the first.
  const meal = times(14, (i) => {
    const [px, py] = at(x + (i % 2 ? 0.33 : 0.17), y + 0.2 + Math.floor(i / 2) * 0.125, high)
    const colour = food[(i * 5) % food.length]
    return (
      circle(px, py - 1, 5.6, shade(colour, -0.2)) +
      circle(px - 0.8, py - 2, 4.5, colour) +
      circle(px - 2, py - 3.4, 1.3, shade(colour, 0.5))
    )
  })
  // Here `colour` is the trough's own again, not that of a lump. The dark opening must lie between
  // the box and the food.
  return box(x, y, 0, width, depth, high, colour) + polygon(rim, shade(colour, -0.42)) + meal.join('')
}
