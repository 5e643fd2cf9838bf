/*
 * Draws the background's trees as SVG text, each from its foot at (0, 0) upwards into negative y.
 * A tree is a plain joining of pieces, and what comes later lies on top: ground shadow, trunk,
 * then crown. Round crowns go through foliage, the fir stacks boughs, and the palm and the tree
 * fern share fan, which turns and mirrors copies of frond. Colours are varied with shade from the
 * one colour the caller gives, so a single function serves several tints.
 */
import { limb } from '../creature'
import { circle, ellipse, groundShadow, type Point, path, place, polygon, shade } from '../svg'
import { dice, times } from './chance'
import { stroke, through } from './strokes'

/** Trees stand on (0, 0); the light falls on them from the upper left. */
const bark = '#8f6038'
const bare = { stroke: 'none' }

type Blot = readonly [x: number, y: number, radius: number]

/** Leaves in round cushions: dark below, light on top. */
export function foliage(blots: readonly Blot[], colour: string): string {
  // Each layer draws its circles for the whole list before the next begins, so the cushions melt
  // into one crown instead of showing as separate balls. A blot of radius 20 gets its second
  // circle 2.4 further left, 2.9 higher and 17.4 wide in radius, which leaves the dark one showing
  // at the lower right.
  const layer = (light: number, shift: number, size: number, list = blots) =>
    list.map(([x, y, r]) => circle(x - r * shift, y - r * shift * 1.2, r * size, shade(colour, light))).join('')
  // The small glints go on the last three blots, so a list should end with the cushions that catch
  // the light, as the oak's does with its top three.
  return layer(-0.26, 0, 1) + layer(0, 0.12, 0.87) + layer(0.16, 0.34, 0.46) + layer(0.36, 0.5, 0.14, blots.slice(-3))
}

/**
 * The foot flares to 1.7 times the half width and dips a little below the ground line. The second
 * path repeats the right outline in a darker shade, so a change to the first curve has to be made
 * there too.
 */
const trunk = (height: number, width: number, colour = bark) =>
  path(`M${-width * 1.7} 1Q${-width * 0.8} -3 ${-width} ${-height}H${width}Q${width * 0.8} -3 ${width * 1.7} 1Q0 6 ${-width * 1.7} 1Z`, {
    fill: colour,
  }) +
  path(`M${width * 0.2} ${-height}H${width}Q${width * 0.8} -3 ${width * 1.7} 1Q${width} 4 ${width * 0.3} 3.4Z`, {
    fill: shade(colour, -0.22),
  })

export const oak = (colour: string, wood = bark) =>
  groundShadow(24) +
  trunk(40, 5, wood) +
  foliage(
    [
      [0, -46, 19],
      [-21, -50, 17],
      [21, -51, 17],
      [12, -70, 19],
      [-13, -72, 20],
      [1, -86, 16],
    ],
    colour,
  )

/** A slim tree with a white trunk. */
export const birch = (colour: string) =>
  groundShadow(17) +
  trunk(50, 3.6, '#f4efe2') +
  [
    [-3, -12],
    [0, -22],
    [-3, -31],
  ]
    .map(([x, y]) => stroke(`M${x} ${y}h4`, '#6b5a4b', 2))
    .join('') +
  foliage(
    [
      [-10, -50, 13],
      [10, -52, 13],
      [0, -64, 16],
      [-7, -82, 13],
      [7, -84, 12],
      [0, -98, 10],
    ],
    colour,
  )

/** Half a storey of a fir: its hem hangs in scallops. */
const bough = (top: number, low: number, width: number, colour: string) =>
  path(
    `M0 ${top}Q${width * 0.3} ${low - (low - top) * 0.3} ${width} ${low}Q${width * 0.82} ${low + 7} ${width * 0.58} ${low + 3}Q${width * 0.36} ${low + 10} 0 ${low + 6}Z`,
    { fill: colour },
  )

export function fir(colour: string, snow = false): string {
  // Top, hem and half width of each storey, from the lowest up. The order makes every higher
  // storey hang over the top of the one below.
  const storeys = [
    [-62, -12, 35],
    [-84, -36, 29],
    [-104, -60, 22],
    [-122, -84, 14.5],
  ]
  return (
    groundShadow(24) +
    trunk(14, 4.5) +
    storeys
      .map(([top, low, width], i) => {
        const light = shade(colour, i * 0.05)
        // The snow ends 14 above the hem and has 0.72 of the width, so green stays in sight below
        // it. A negative width mirrors the bough, here as in the green halves: light on the left,
        // dark on the right.
        const cap = snow ? bough(top, low - 14, -width * 0.72, '#ffffff') + bough(top, low - 14, width * 0.72, '#dcecf7') : ''
        return bough(top, low, -width, shade(light, 0.1)) + bough(top, low, width, shade(light, -0.16)) + cap
      })
      .join('')
  )
}

/** A feathered leaf that grows to the right and bends down under its own weight. */
export function frond(length: number, colour: string): string {
  // The spine climbs by about a tenth of the length until t is 0.4, then sinks. A frond of length
  // 50 ends at (44, 6), so it reaches less far than its length.
  const spine = (t: number): Point => [length * (t - 0.12 * t * t), length * (0.62 * t * t - 0.5 * t)]
  const steps = 12
  const edge = (side: 1 | -1) =>
    times(steps + 1, (i): Point => {
      const t = i / steps
      const [x, y] = spine(t)
      // The sine falls to zero at t = 1, so both edges meet at the tip, while at the root some
      // width is left. Every other point is pulled in to 0.62, which cuts the feathered notches.
      const reach = length * 0.25 * Math.sin(Math.PI * (0.12 + 0.88 * t)) * (i % 2 ? 1 : 0.62)
      return side > 0 ? [x + reach * 0.25, y + reach] : [x + reach * 0.3, y - reach * 0.5]
    })
  // One edge runs out to the tip and the other is reversed to run back; without the reverse the
  // outline would cross itself.
  return (
    polygon([...edge(-1), ...edge(1).reverse()], colour, { stroke: colour, 'stroke-width': 1.5, 'stroke-linejoin': 'round' }) +
    stroke(through(times(8, (i) => spine(i / 8))), shade(colour, 0.32), 1.6)
  )
}

/** Leaves around a point, the far ones darker and drawn first. */
export const fan = (x: number, y: number, size: number, colour: string) =>
  [
    [-1, -42, 0.8, -0.3],
    [1, -46, 0.78, -0.34],
    [-1, 38, 0.86, -0.2],
    [1, 40, 0.84, -0.26],
    [1, -22, 1, -0.14],
    [-1, -20, 1, -0.06],
    [1, 12, 0.98, -0.04],
    [-1, 10, 1, 0.08],
  ]
    .map(([side, turn, reach, light]) => place(x, y, place(0, 0, frond(size * reach, shade(colour, light)), 1, turn), [side, 1]))
    .join('')

export function palm(colour: string, lean = 14): string {
  const [top, height] = [lean, -88]
  // The rings follow this curve and the limb below has its own three points, so the two must
  // agree: at t = 0.5 and lean 14 both give (3.5, -44). The rings stop at t = 0.9, just under the
  // crown.
  const curve = (t: number): Point => [lean * t * t, height * t]
  return (
    groundShadow(22) +
    limb(
      [
        [0, 0, 7],
        [lean * 0.25, height / 2, 5],
        [top, height, 4.4],
      ],
      '#b98a55',
      bare,
    ) +
    times(8, (i) => curve((i + 0.6) / 8.4))
      .map(([x, y]) => stroke(`M${x - 5} ${y}q5 4 10 0`, '#8d6238', 2))
      .join('') +
    fan(top, height, 52, colour) +
    circle(top - 5, height + 6, 5.5, '#8a5a33') +
    circle(top + 5, height + 7, 5.5, '#74492a') +
    circle(top - 7, height + 4, 1.6, '#c09062')
  )
}

/** A stout trunk in scales with a crown of ferns: as old as the dinosaurs. */
export const treeFern = (colour: string) =>
  groundShadow(20) +
  trunk(44, 7, '#9a6b42') +
  times(5, (i) => stroke(`M-7 ${-6 - i * 8}l3.5 4l3.5 -4l3.5 4l3.5 -4`, '#744b2b', 1.8)).join('') +
  fan(0, -44, 44, colour)

/** The flat umbrella of the dry plains. */
export const acacia = (colour: string) =>
  groundShadow(30) +
  limb(
    [
      [0, 0, 6],
      [2, -26, 4],
      [-16, -54, 2.4],
    ],
    bark,
    bare,
  ) +
  limb(
    [
      [2, -24, 3.6],
      [10, -40, 3],
      [20, -56, 2.2],
    ],
    shade(bark, -0.15),
    bare,
  ) +
  [
    [20, -58, 24, 8],
    [-18, -58, 27, 9],
    [2, -68, 32, 10],
  ]
    .map(
      ([x, y, rx, ry]) =>
        ellipse(x, y, rx, ry, shade(colour, -0.24)) +
        ellipse(x - 2, y - 2.5, rx * 0.92, ry * 0.75, colour) +
        ellipse(x - rx * 0.25, y - ry * 0.55, rx * 0.5, ry * 0.28, shade(colour, 0.24)),
    )
    .join('')

/** A crown whose twigs hang down to the water. */
export function willow(colour: string): string {
  const roll = dice(4)
  // Thirteen strands go from x = -33 to 33, starting at y -62 in the middle and about -44 at the
  // ends, along the round of the crown. They are joined on after the foliage, so they hang in
  // front of it.
  const strands = times(13, (i) => {
    const x = -33 + i * 5.5
    const y = -62 + Math.abs(x) * 0.55
    return stroke(`M${x} ${y}Q${x * 1.12} ${y + 16} ${x * 1.08} ${y + 24 + roll() * 16}`, shade(colour, i % 2 ? -0.16 : 0.04), 5)
  })
  return (
    groundShadow(28) +
    trunk(46, 6, '#7a5b40') +
    foliage(
      [
        [-20, -54, 16],
        [20, -54, 16],
        [-9, -68, 18],
        [10, -68, 18],
      ],
      colour,
    ) +
    strands.join('')
  )
}
