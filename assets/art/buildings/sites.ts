/*
 * Draws building sites for plots of 1, 2, 3, 4 and 8 cells, and an empty sign board. Small helpers
 * each return a piece of SVG placed in cells, and a site is the sum of such pieces on a patch of
 * earth. Nothing sorts them: a piece covers those added before it, so what should stand in front
 * has to come later. Larger sites use the same helpers with longer walls, more scaffold levels and
 * more material.
 */
import { at } from '../iso'
import { circle, ellipse, path, polygon, shade } from '../svg'
import { barrel, flowers, icon, sack, shadow, woodpile } from './props'
import { bar, block, box, ink, onLeft, onRight, rectangle, ring, rope, round, type Spot, upright } from './space'

/**
 * Keep these colours at six digits. For faces in shadow, wood and brick reach tone, which cuts the
 * digits out by position and would get no number from a shorter form.
 */
const wood = '#e0ad66'
const brick = '#e08a62'
const steel = '#ffb52e'

/** Trodden earth with a soft edge. */
export const earth = (cells: number, colour = '#dfbd85') =>
  polygon(
    rectangle(0.1, 0.1, cells - 0.2, cells - 0.2).map(([x, y]) => at(x, y)),
    colour,
    { stroke: colour, 'stroke-width': 8, 'stroke-linejoin': 'round' },
  )

/** A floor of fresh concrete. */
const floor = (width: number, depth: number) => box(0.4, 0.4, 0, width, depth, 0.05, '#efe4d2')

/** A wall of bricks that is still growing, in steps. */
function growingWall(x: number, y: number, length: number, heights: readonly number[], along: 'x' | 'y'): string {
  const piece = length / heights.length
  const courses = (width: number, height: number) => {
    // Rows are 7 high at 48 a cell, so a height of 0.75 gives 36 / 7, rounded to 5. Upright joints
    // come every 13, starting at 10 or 4 in turn so that they don't line up. The thin end of a
    // wall, 0.14 or 6.72 wide, has room for none and gets just the level lines.
    const rows = Math.round((height * 48) / 7)
    const lines = Array.from(
      { length: rows },
      (_, row) =>
        `M0 ${-row * 7}h${width}${Array.from({ length: Math.floor(width / 13) }, (_, i) => `M${i * 13 + (row % 2 ? 4 : 10)} ${-row * 7}v-7`).join('')}`,
    )
    return path(lines.join(''), { ...ink(brick, 1.1), fill: 'none', opacity: 0.5 })
  }
  return heights
    .map((height, i) => {
      // Pieces follow each other towards the player, so heights lists the far end first. A lower
      // neighbour hides the end of the piece behind it up to its own height: after 0.75 a piece of
      // 0.5 leaves 0.25 of brick end in sight.
      const [px, py, w, d] = along === 'x' ? [x + i * piece, y, piece, 0.14] : [x, y + i * piece, 0.14, piece]
      return (
        box(px, py, 0, w, d, height, brick, { 'stroke-width': 1.1 }) +
        onLeft(px, py + d, 0, courses(w * 48, height)) +
        onRight(px + w, py + d, 0, courses(d * 48, height))
      )
    })
    .join('')
}

/** Poles and plank floors around what is being built. */
function scaffold(x: number, y: number, width: number, depth: number, levels: number): string {
  const [step, top] = [0.72, levels * 0.72 + 0.16]
  // Bays are about 0.9 wide and there is at least one: a width of 1.4 gives 2 bays and 3 poles, a
  // width of 3.6 gives 4 bays.
  const columns = Math.max(1, Math.round(width / 0.9))
  const pole = (px: number, py: number) => bar([px, py, 0], [px, py, top], 2.8, steel)
  const poles = (py: number) => Array.from({ length: columns + 1 }, (_, i) => pole(x + (i * width) / columns, py)).join('')
  const floors = Array.from({ length: levels }, (_, i) => box(x - 0.05, y, (i + 1) * step, width + 0.1, depth, 0.06, wood))
  // One brace for each level, on the front side. It climbs one bay to the right, and the next
  // level starts where it ended; past the last bay it begins again at the first.
  const braces = Array.from({ length: levels }, (_, i) =>
    bar(
      [x + ((i % columns) * width) / columns, y + depth, i * step],
      [x + (((i % columns) + 1) * width) / columns, y + depth, (i + 1) * step],
      2,
      shade(steel, 0.3),
    ),
  )
  // The far poles come first and the near ones last, so the floors pass between them.
  return poles(y) + floors.join('') + braces.join('') + poles(y + depth)
}

/** A girder of two rails and a zigzag. */
function girder(from: Spot, to: Spot, width: number): string {
  // The girder is laid out in the picture, not in the world, so its width is the same whichever
  // way it points. In spot, along follows the line between the ends and side steps across it, with
  // -1 and 1 on the two rails.
  const [a, b] = [at(...from), at(...to)]
  const length = Math.hypot(b[0] - a[0], b[1] - a[1])
  const [ux, uy] = [(b[0] - a[0]) / length, (b[1] - a[1]) / length]
  const spot = (along: number, side: number) =>
    `${(a[0] + ux * along - (uy * side * width) / 2).toFixed(1)} ${(a[1] + uy * along + (ux * side * width) / 2).toFixed(1)}`
  // Fits whole steps about as long as the girder is wide: a length of 120 and a width of 13 give 9
  // steps of 13.3. The ends must be at least half a width apart in the picture, or count is 0 and
  // the points are no numbers.
  const count = Math.round(length / width)
  const zigzag = Array.from({ length: count + 1 }, (_, i) => spot((i * length) / count, i % 2 ? 1 : -1)).join('L')
  const d = `M${spot(0, -1)}L${spot(length, -1)}M${spot(0, 1)}L${spot(length, 1)}M${zigzag}`
  return (
    path(d, { ...ink(steel, 5.2), fill: 'none' }) +
    path(d, { stroke: steel, 'stroke-width': 2.6, fill: 'none', 'stroke-linecap': 'round', 'stroke-linejoin': 'round' })
  )
}

/** A tower crane with a load of planks; its arm reaches along x. */
const crane = (x: number, y: number, height: number, reach: number) => {
  // The arm points to lower x and the short end with the counterweight to higher x. In site3, with
  // x at 2.5 and a reach of 1.7, the tip is at 0.8 and the load hangs at 1.14.
  const load = x - reach * 0.8
  return (
    block(ring(x, y, 0.32, 4), 0, 0.14, '#cfc4b4') +
    girder([x, y, 0.1], [x, y, height], 13) +
    girder([x + reach * 0.4, y, height], [x - reach, y, height], 9) +
    rope([x, y, height + 0.3], [x - reach * 0.7, y, height + 0.08]) +
    rope([x, y, height + 0.3], [x + reach * 0.4, y, height + 0.08]) +
    box(x + reach * 0.28, y - 0.1, height - 0.28, 0.26, 0.2, 0.3, '#9fb0bf') +
    box(x - 0.14, y - 0.02, height - 0.2, 0.28, 0.28, 0.32, '#ef6a55') +
    onLeft(x, y + 0.26, height - 0.02, path('M-5 3v-8h10v8Z', { fill: '#c9f0ff' })) +
    rope([load, y, height], [load - 0.22, y, height - 0.78]) +
    rope([load, y, height], [load + 0.22, y, height - 0.78]) +
    box(load - 0.3, y - 0.08, height - 0.9, 0.6, 0.16, 0.12, wood)
  )
}

/** A striped barrier on two feet. */
const barrier = (x: number, y: number, side: 'left' | 'right') => {
  // The board is 34 long, about 0.7 of a cell. The third stripe is cut off at 34, as a full one
  // would stick out at 39. The legs go 8 below the origin, which is why the barrier is placed 0.2
  // above the ground.
  const board =
    path('M0 0h34v-9h-34Z', { fill: '#fffaf0', ...ink('#ef6a55', 1.5) }) +
    path('M3 0l6 -9h6l-6 9ZM15 0l6 -9h6l-6 9ZM27 0l6 -9h1v7l-1.5 2Z', { fill: '#ef6a55' })
  const legs = path('M5 8v-18M29 8v-18', { ...ink(wood, 3.4) })
  return side === 'left' ? onLeft(x, y, 0.2, legs + board) : onRight(x, y, 0.2, legs + board)
}

const cone = (x: number, y: number) =>
  upright(
    x,
    y,
    0,
    path('M-9 2q9 5 18 0l-2 -3h-14Z', { fill: '#ef6a3e', ...ink('#ef6a3e') }) +
      path('M-6 0L-2 -19h4L6 0q-6 3 -12 0Z', { fill: '#ff8a4a', ...ink('#ef6a3e') }) +
      path('M-4.5 -7L-3 -13h6l1.5 6q-4.5 2 -9 0Z', { fill: '#ffffff' }),
  )

/**
 * Size scales the heap but not its narrow tip or the tool. The tool starts at 0.26 of the size,
 * below the top at 0.34, and so looks stuck into the sand.
 */
const sand = (x: number, y: number, size: number) =>
  round(
    x,
    y,
    [
      [0.34 * size, 0],
      [0.2 * size, 0.2 * size],
      [0.04, 0.34 * size],
    ],
    '#f5d78e',
  ) + upright(x, y, 0.26 * size, path('M2 0L14 -24', { ...ink('#b5713c', 4) }) + path('M10 -28h9', { ...ink('#b5713c', 4) }))

/**
 * Three layers of 0.08, the middle one shifted and paler. The pile is 0.24 high, the height at
 * which site1 lays its hammer.
 */
const boardPile = (x: number, y: number, length: number) =>
  [0, 1, 2].map((i) => box(x + (i % 2) * 0.06, y, i * 0.08, length, 0.34, 0.08, i % 2 ? shade(wood, 0.15) : wood)).join('')

const bricks = (x: number, y: number) =>
  box(x, y, 0, 0.4, 0.34, 0.2, brick) + box(x + 0.08, y + 0.04, 0.2, 0.24, 0.26, 0.1, shade(brick, 0.1))

const mixer = (x: number, y: number) =>
  shadow(ring(x, y, 0.25, 8)) +
  upright(
    x,
    y,
    0,
    path('M-14 2L0 -18L14 2', { ...ink('#6f8ba8', 5), fill: 'none' }) +
      ellipse(0, -26, 17, 15, '#5bb7c9', ink('#5bb7c9')) +
      path('M-17 -26q17 8 34 0', { stroke: '#fffaf0', 'stroke-width': 4, fill: 'none' }) +
      ellipse(-11, -35, 8, 6, '#7a6a5a', ink('#5bb7c9', 3)),
  )

export const site1 = () =>
  earth(1) + boardPile(0.2, 0.18, 0.55) + upright(0.5, 0.36, 0.24, icon('hammer', 0, -6, 26)) + bricks(0.12, 0.58) + cone(0.78, 0.72)

export const site2 = () =>
  earth(2) +
  growingWall(0.3, 0.3, 1.2, [0.75, 0.5, 0.35], 'y') +
  growingWall(0.3, 0.3, 1.3, [0.75, 0.85, 0.5], 'x') +
  scaffold(0.62, 0.62, 0.9, 0.36, 1) +
  sand(0.5, 1.66, 0.8) +
  boardPile(1, 1.35, 0.75) +
  cone(1.78, 1.02) +
  barrier(1.05, 1.9, 'left')

export const site3 = () =>
  earth(3) +
  growingWall(0.35, 0.35, 1.8, [1.1, 0.8, 0.5], 'y') +
  growingWall(0.35, 0.35, 2, [1.1, 1.2, 0.9, 0.5], 'x') +
  scaffold(0.75, 0.8, 1.4, 0.42, 2) +
  crane(2.5, 0.7, 2.6, 1.7) +
  woodpile(0.55, 2.75, 2) +
  sand(1.65, 1.9, 1) +
  boardPile(1.5, 2.4, 0.9) +
  barrel(2.7, 1.6) +
  bricks(2.4, 1.9) +
  cone(2.75, 2.75) +
  barrier(1.5, 2.92, 'left')

export const site4 = () =>
  earth(4) +
  floor(2.8, 1.9) +
  growingWall(0.4, 0.4, 2.6, [1.4, 1.1, 0.7, 0.4], 'y') +
  growingWall(0.4, 0.4, 2.7, [1.4, 1.5, 1.2, 0.8, 0.5], 'x') +
  scaffold(0.85, 0.9, 1.9, 0.46, 2) +
  crane(3.4, 0.8, 2.85, 2.3) +
  mixer(1.1, 2.6) +
  sand(1.75, 2.7, 1.2) +
  boardPile(2.3, 2.3, 1) +
  bricks(3.4, 1.8) +
  bricks(3.4, 2.3) +
  woodpile(0.5, 3.75, 2) +
  sack(2.3, 3.3) +
  sack(2.55, 3.4) +
  cone(3.75, 3.7) +
  barrier(1.6, 3.9, 'left') +
  barrier(2.6, 3.9, 'left') +
  barrier(3.9, 3.3, 'right')

/**
 * The floor ends at 6.3 and 5.7, leaving 0.2 beyond the ends of the two outer walls. Barriers line
 * both near edges at 7.85, inside the plot of 8; set 1.2 apart, they leave gaps of about half a
 * cell.
 */
export const site8 = () =>
  earth(8) +
  floor(5.9, 5.3) +
  growingWall(0.5, 0.5, 5, [1.6, 1.3, 1.6, 1.1, 0.7, 0.4], 'y') +
  growingWall(0.5, 0.5, 5.6, [1.6, 1.4, 1.8, 1.5, 1, 0.6], 'x') +
  scaffold(1.4, 1.4, 3.6, 0.5, 3) +
  crane(6.7, 1.4, 2.85, 3) +
  scaffold(1.5, 3.6, 1.8, 0.5, 2) +
  growingWall(4.2, 3, 1.8, [1, 0.8, 0.5], 'x') +
  mixer(4, 4.4) +
  sand(4.8, 4.4, 1.6) +
  crane(3.2, 5.9, 2.7, 2.2) +
  boardPile(5.2, 5.2, 1.6) +
  boardPile(5.4, 5.8, 1.4) +
  bricks(7, 3) +
  bricks(7, 3.5) +
  bricks(6.5, 3.2) +
  barrel(7.3, 4.3) +
  barrel(7.3, 4.7) +
  woodpile(1.2, 7.2, 3) +
  sand(4.6, 6.7, 1.2) +
  sack(5.6, 6.9) +
  sack(5.9, 7) +
  cone(7.6, 7.6) +
  [1.8, 3, 4.2, 5.4, 6.6].map((x) => barrier(x, 7.85, 'left')).join('') +
  [7, 5.8, 4.6, 3.4, 2.2].map((y) => barrier(7.85, y, 'right')).join('')

/** Where a number fits on the sign board: the middle of the free space and its size. */
export const signSpace = { x: 0, y: -22, width: 66, height: 32 }

/** An empty board that faces the player. */
export const signBoard = () =>
  upright(
    0.5,
    0.5,
    0,
    ellipse(0, 2, 38, 10, '#1d4a1f', { opacity: 0.2 }) +
      path('M-26 2v-64M26 2v-64', { ...ink('#b5713c', 9) }) +
      path('M-26 2v-64M26 2v-64', { stroke: '#c98a50', 'stroke-width': 6, 'stroke-linecap': 'round' }) +
      path('M-36 -68h72q6 0 6 6v32q0 6 -6 6h-72q-6 0 -6 -6v-32q0 -6 6 -6Z', { fill: '#c98a50', ...ink('#b5713c', 2.2) }) +
      path('M-33 -63h66q3 0 3 3v28q0 3 -3 3h-66q-3 0 -3 -3v-28q0 -3 3 -3Z', { fill: '#fff6dc', ...ink('#c98a50', 1.2) }) +
      [-37.5, 37.5].map((x) => circle(x, -46, 1.8, '#7a4a28')).join(''),
  ) +
  flowers(0.42, 0.72, ['#ff8fb0', '#ffffff']) +
  flowers(0.82, 0.5, ['#ffd75e', '#ffffff'])
