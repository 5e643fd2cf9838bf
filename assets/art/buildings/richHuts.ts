/*
 * Draws three detailed homes as SVG markup: a windmill, a house with a greenhouse and a houseboat.
 * Each takes no arguments and returns one string, built from the shared house, openings and props
 * plus a few helpers of its own for sails, plants and hull. The positions are plain numbers that
 * depend on each other, so moving a wall means moving its doors and windows as well. The terms are
 * painted in order, which is what puts plants behind glass and a cabin on its deck.
 */
import { circle, ellipse, type Point, path, place, shade } from '../svg'
import { door, pane } from './openings'
import { sashes, siding } from './patterns'
import { barrel, bush, chimney, flowers, icon, pot, sack, shadow, stones } from './props'
import { house, spire } from './roofs'
import { bar, block, box, disc, drum, ink, loft, onLeft, onRight, rectangle, ring, type Spot, upright } from './space'

/** One sail of a mill, reaching up from its hub. */
const sail = (length: number) =>
  path(`M0 0V${-length}`, { ...ink('#b5713c', 5) }) +
  path(`M2 -12h13V${-length}H2Z`, { fill: '#fffaf0', ...ink('#e8d9b8') }) +
  path(`M2 -22h13M2 -32h13M2 -42h13M8.5 -12V${-length}`, { stroke: '#d9b98a', 'stroke-width': 1.5 }) +
  path(`M2 ${-length + 7}h13v-7h-13Z`, { fill: '#ef6a55' }) +
  path(`M0 0V${-length}`, { stroke: '#c98f55', 'stroke-width': 3, 'stroke-linecap': 'round' })

/**
 * The annexe comes first because the tower stands partly in front of it. Heights build on each
 * other: the base ends at 0.5, the tower at 1.95, and the gallery at 1.93 overlaps it slightly and
 * carries the cap at 2.03. The four sails share one hub and are turned by 90 degrees from one to
 * the next, starting at 20; the yellow knob comes after them to hide where they meet. The annexe
 * window sits in the middle of its right wall, at 0.5 + 0.55 = 1.05.
 */
export const windmillHouse = () =>
  shadow(ring(1.3, 1.3, 0.9, 16)) +
  house({
    x: 1.6,
    y: 0.5,
    width: 1.05,
    depth: 1.1,
    height: 0.62,
    rise: 0.5,
    wall: '#fbeed2',
    roof: '#e8705a',
    front: onRight(2.65, 1.05, 0.36, pane({ width: 16, height: 16, lit: true })),
  }) +
  block(ring(1.3, 1.3, 0.92, 8), 0, 0.5, '#d9c3a0', 0.96) +
  block(ring(1.3, 1.3, 0.86, 8), 0.5, 1.45, '#fdf3dc', 0.72) +
  upright(1.95, 1.95, 0.05, door('#5aa9a0', { width: 24, height: 38 })) +
  upright(1.72, 1.72, 1.02, pane({ width: 15, height: 17, shape: 'arch', sill: '#f27ba5' })) +
  drum(1.3, 1.3, 1.93, 0.72, 0.1, '#c98f55') +
  spire(1.3, 1.3, 2.03, 0.74, 0.85, '#e8705a', 16) +
  upright(
    1.52,
    2.02,
    2.02,
    [20, 110, 200, 290].map((turn) => place(0, 0, sail(66), 1, turn)).join('') + circle(0, 0, 6, '#ffd75e', ink('#ffd75e')),
  ) +
  sack(2.55, 1.9) +
  sack(2.75, 2.05, '#f3e3bd') +
  stones([
    [2.2, 2.2],
    [2.42, 2.42],
    [2.65, 2.65],
  ]) +
  flowers(1.2, 2.7, ['#ffd75e', '#ffffff', '#ffd75e']) +
  bush(0.45, 2.3, 0.8, '', '#6cc058')

/** A tall leafy plant, as it grows under glass. */
const palm = (x: number, y: number, size: number, colour: string) =>
  upright(
    x,
    y,
    0.1,
    [-70, -38, -10, 20, 50, 78]
      .map((turn, i) =>
        place(0, -8, path('M0 0q-9 -16 0 -34q9 18 0 34Z', { fill: shade(colour, (i % 2) * 0.15), ...ink(colour, 1.3) }), 1, turn),
      )
      .join('') + path('M-8 4l2 -12h12l2 12Z', { fill: '#d97b4a', ...ink('#d97b4a') }),
    size,
  )

export const greenhouseHome = () => {
  // The low fill opacity lets what was painted before the glass show through.
  const glass = { 'fill-opacity': 0.34, stroke: '#ffffff', 'stroke-width': 3 }
  // Sizes come in cells as for the house and are turned into wall units, so 1.4 becomes 67.2.
  const grid = (width: number, height: number) => sashes(width * 48, height * 48, '#ffffff')
  // The plants must come between the floor slab and the glass house: earlier the slab would cover
  // them, later they would stand outside the panes. They start at 0.1, the slab's height. The
  // glass walls begin at 0.28, and the low front and right walls of the same height are added
  // afterwards. The bars are placed at 0.28 + 0.72 = 1, the top of the glass walls, and at its
  // front and right sides, 2.05 and 2.7.
  return (
    shadow(rectangle(0.25, 0.4, 2.5, 1.75)) +
    house({
      x: 0.25,
      y: 0.45,
      width: 1.05,
      depth: 1.65,
      height: 1.05,
      rise: 0.85,
      along: 'y',
      wall: '#fdf0d2',
      roof: '#4fa88f',
      paper: siding,
      front:
        onLeft(0.78, 2.1, 0, door('#f2a03d', { width: 22 })) + onLeft(0.78, 2.1, 1.22, pane({ width: 13, height: 13, shape: 'round' })),
    }) +
    chimney(0.5, 0.75, 1.4, 0.55, '#d08a6a') +
    box(1.3, 0.5, 0, 1.4, 1.55, 0.1, '#a8744a') +
    palm(1.65, 0.85, 1.25, '#3fa860') +
    palm(2.3, 0.8, 1, '#5cbf5a') +
    palm(1.7, 1.6, 1, '#7acb5c') +
    flowers(2.15, 1.5, ['#ff6f91', '#ffd75e', '#ff6f91', '#ffffff']) +
    palm(2.35, 1.75, 0.75, '#3fa860') +
    house({
      x: 1.3,
      y: 0.5,
      z: 0.28,
      width: 1.4,
      depth: 1.55,
      height: 0.72,
      rise: 0.6,
      wall: '#bfeef2',
      roof: '#d5f6f5',
      eaves: 0.03,
      look: glass,
      cover: sashes,
      front: onLeft(1.3, 2.05, 1, grid(1.4, 0.72)) + onRight(2.7, 2.05, 1, grid(1.55, 0.72)),
    }) +
    box(1.3, 2, 0, 1.4, 0.06, 0.28, '#d98a62') +
    box(2.66, 0.5, 0, 0.06, 1.56, 0.28, '#d98a62') +
    pot(1.5, 2.35) +
    pot(1.85, 2.35, '#5bb7c9', '#f27ba5') +
    pot(2.2, 2.35, '#ffd75e') +
    upright(2.6, 2.45, 0, path('M-9 0l2 -15h14l2 15ZM8 -12l11 -7M-7 -12q-10 0 -8 8', { fill: '#5bb7c9', ...ink('#5bb7c9', 2) })) +
    stones([
      [0.8, 2.35],
      [0.85, 2.65],
    ]) +
    bush(0.3, 2.6, 0.7, '#ff8fb0')
  )
}

/** The deck plan of a boat that points to the lower right. */
const hull = (size: number, z: number): Spot[] =>
  (
    [
      [-1.15, -0.48],
      [0.35, -0.56],
      [0.95, -0.34],
      [1.32, 0],
      [0.95, 0.34],
      [0.35, 0.56],
      [-1.15, 0.48],
    ] as Point[]
  ).map(([x, y]) => [1.42 + x * size, 1.45 + y * (size * 1.5 - 0.5), z])

/**
 * The water is painted first, then the boat from the keel up. Each band of the hull starts with
 * the plan and height where the one below ended, 0.3, 0.62 and 0.74, so no gap opens; keep these
 * pairs equal. The hull's width grows faster than its length: size 0.86 scales it by 0.79 and size
 * 1.12 by 1.18. The deck ends at 0.75, where cabin, door and mast stand. The mast follows the
 * cabin because it is nearer to the bow. The barrel's 0.18 is the top of the jetty, 0.12 + 0.06.
 */
export const boatHouse = () =>
  disc(1.5, 1.5, 0, 1.46, '#f2dba6', { 'stroke-width': 1.4 }) +
  disc(1.5, 1.5, 0, 1.32, '#5fc3ec', { stroke: '#a9e4fa', 'stroke-width': 4 }) +
  upright(
    1.5,
    1.5,
    0,
    path('M-78 4q8 -5 16 0M40 34q8 -5 16 0M-30 36q8 -5 16 0M64 -10q8 -5 16 0', {
      stroke: '#d5f4ff',
      'stroke-width': 2.6,
      fill: 'none',
      'stroke-linecap': 'round',
    }),
  ) +
  loft(hull(0.98, 0.3), hull(0.86, 0.02), '#e8604c') +
  loft(hull(1.08, 0.62), hull(0.98, 0.3), '#fff6dc') +
  loft(hull(1.12, 0.74), hull(1.08, 0.62), '#3f8fc4') +
  loft(hull(1, 0.75), hull(1, 0.74), '#e0b074') +
  house({
    x: 0.62,
    y: 1.05,
    z: 0.75,
    width: 1.15,
    depth: 0.8,
    height: 0.66,
    rise: 0.42,
    wall: '#fdf0d2',
    roof: '#3f9fb0',
    eaves: 0.1,
    paper: siding,
    front:
      onLeft(0.9, 1.85, 1.05, pane({ width: 13, height: 13, shape: 'round', frame: '#ffd75e' })) +
      onLeft(1.42, 1.85, 1.05, pane({ width: 13, height: 13, shape: 'round', frame: '#ffd75e' })) +
      onRight(1.77, 1.45, 0.75, door('#e8604c', { width: 14, height: 27 })),
  }) +
  bar([2.2, 1.45, 0.75], [2.2, 1.45, 2.75], 4, '#b5713c') +
  upright(
    2.2,
    1.45,
    2.7,
    path('M4 4Q44 40 42 78L4 72Z', { fill: '#fffaf0', ...ink('#e8d9b8') }) +
      path('M4 34q20 4 34 16l3 14q-16 -9 -37 -11Z', { fill: '#f7a63e' }) +
      path('M-4 14Q-26 44 -30 74L-4 70Z', { fill: '#ffe9c4', ...ink('#e8d9b8') }) +
      path('M0 -2l-16 -5l2 6l-2 5Z', { fill: '#ef5340', ...ink('#ef5340') }),
  ) +
  upright(2.25, 1.95, 0.5, icon('ring-buoy', 0, 0, 24)) +
  box(0.35, 2.1, 0.12, 0.4, 0.8, 0.06, '#d39a58') +
  [2.15, 2.85].map((y) => bar([0.75, y, 0], [0.75, y, 0.36], 4, '#a8663a')).join('') +
  barrel(0.5, 2.5, 0.18) +
  upright(1.8, 2.55, 0, ellipse(0, 0, 9, 4.5, '#6cc058', ink('#6cc058', 1.2)) + circle(1, -3, 3.4, '#ff9fc0', ink('#ff9fc0', 1)))
