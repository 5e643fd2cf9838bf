/*
 * Builds the square SVG pictures of the ground. Grass, open sea and sand become finished tiles
 * once, when the module loads, and meadowAt then picks grass by column and row. Shallows and the
 * Skin functions return bare shapes without the svg wrapper, worked out anew on each call from the
 * stretch or diamond they are given. The checker and the shallows both pass through clip; it has
 * to stay a function declaration, because the meadows call it while loading, before its own place
 * in the text is reached.
 */
import { at } from '../iso'
import { circle, ellipse, type Point, path, place, polygon, shade } from '../svg'
import { between, dice, times } from './chance'
import { heightAt, park, type Stretch, shore, tileSize } from './coast'
import { stroke } from './strokes'

/** The pictures of the background's tiles. */
export const colours = { grass: '#93d463', sea: '#52c2ea', sand: '#f6e0aa', wet: '#dfbb80', shallow: '#a6f7e4' }

export const tile = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="${tileSize}" height="${tileSize}">${content}</svg>`

const filled = (colour: string) => `<rect width="${tileSize}" height="${tileSize}" fill="${colour}"/>`

/** Three blades of grass. */
const tuft = (x: number, y: number, size: number, colour: string) =>
  place(x, y, stroke('M-5 -4Q-3 -2 -2 0M0 -7V0M5 -4Q3 -2 2 0', colour, 1.8), size)

/**
 * Five petals sit 72 degrees apart, 2.6 from the middle, starting straight up; the heart comes
 * last to cover where they meet. The test for white compares text, so '#fff' would get the pale
 * heart instead of the yellow one.
 */
const flower = (x: number, y: number, colour: string) =>
  [0, 72, 144, 216, 288]
    .map((turn) => circle(x + 2.6 * Math.sin((turn * Math.PI) / 180), y - 2.6 * Math.cos((turn * Math.PI) / 180), 1.9, colour))
    .join('') + circle(x, y, 1.6, colour === '#ffffff' ? '#ffcf4a' : '#fff6c9')

const flowers = (spots: readonly (readonly [number, number, string])[]) => spots.map((spot) => flower(...spot)).join('')

const [dark, bright] = [-0.16, 0.3].map((light) => shade(colours.grass, light))

/** Small things to find in the grass. */
const finds = [
  tuft(18, 20, 1, dark) + tuft(27, 24, 0.8, dark),
  flowers([
    [20, 42, '#ffffff'],
    [30, 50, '#ffffff'],
    [19, 54, '#ffffff'],
  ]),
  tuft(44, 52, 1, bright) + tuft(36, 48, 0.8, bright),
  flowers([
    [44, 20, '#ffd84f'],
    [35, 26, '#ffd84f'],
  ]) + tuft(48, 32, 0.8, dark),
  tuft(30, 34, 1.1, dark),
  ellipse(20, 14, 6, 4.4, '#c4c9b4') + ellipse(18.6, 12.6, 4, 2.5, '#dde1cf') + ellipse(11, 17, 3.4, 2.5, '#b5bba5'),
  tuft(50, 16, 1, bright) + tuft(12, 50, 0.9, dark),
  flowers([
    [14, 30, '#ffa9c6'],
    [23, 36, '#ffffff'],
  ]),
  tuft(40, 44, 0.9, dark) + tuft(49, 41, 1.1, dark) + tuft(46, 50, 0.8, bright),
]

/** Grass in the soft checker of the park's cells, which repeats every three tiles; the second nine carry something small. */
const meadows = times(18, (kind) => {
  // Kinds 0 to 8 and 9 to 17 run through the same nine places. Kind 14 gives column 2, row 1, the
  // same checker as kind 5, and takes finds[5].
  const [column, row] = [kind % 3, Math.floor(kind / 3) % 3]
  // Moves the checker's origin back by the tile's own place in the block of three by three, so
  // that lines leaving one tile go on in the next. The 192 has to equal three tile widths, or the
  // pattern breaks at the seams.
  const [left, top] = [(park.x % 192) - column * tileSize, (park.top % 192) - row * tileSize]
  const corner = (x: number, y: number): Point => [at(x, y)[0] + left, at(x, y)[1] + top]
  // The grid runs from -7 to 7 both ways around the origin, and cells with an odd sum are drawn.
  // One flat() is right: it joins the rows but leaves each cell as its own list of points.
  const cells = times(14, (i) =>
    times(14, (j) => ((i + j) % 2 ? clip([corner(i - 7, j - 7), corner(i - 6, j - 7), corner(i - 6, j - 6), corner(i - 7, j - 6)]) : [])),
  ).flat()
  const checker = cells.filter((cell) => cell.length > 2).map((cell) => polygon(cell, shade(colours.grass, -0.04)))
  return tile(filled(colours.grass) + checker.join('') + (kind < 9 ? '' : finds[kind - 9]))
})

/** The plain tile that fits a place of the map, and the one with something on it. */
export const meadowAt = (column: number, row: number) => [0, 9].map((kind) => meadows[kind + (column % 3) + 3 * (row % 3)])

/** Open water: first calm, then with a short wave. */
export const seas = times(6, (kind) => {
  const roll = dice(kind + 40)
  // The wave starts at x - width and ends at x + width; the t command mirrors the first arc into a
  // trough. With x from 22 to 42 and width up to 19 it stays between 3 and 61, apart from the
  // thickness of the line.
  const wave = (x: number, y: number, width: number, colour: string) =>
    stroke(`M${x - width} ${y}q${width / 2} ${-width / 3} ${width} 0t${width} 0`, colour, 3)
  // Kind 0 gets no wave, so the first entry of the list of lights is a filler that keeps the
  // others in step with kind.
  const waves = times(kind ? 1 : 0, () =>
    wave(between(roll, 22, 42), between(roll, 8, 56), between(roll, 9, 19), shade(colours.sea, [0, 0.28, -0.07, 0.18, 0.28, -0.07][kind])),
  )
  return tile(filled(colours.sea) + waves.join(''))
})

/** Dry sand: first plain, then with pebbles or a starfish. */
export const sands = [
  '',
  [
    [18, 22, 1.6],
    [44, 40, 2],
    [30, 50, 1.3],
  ]
    .map(([x, y, r]) => circle(x, y, r, shade(colours.sand, -0.12)))
    .join(''),
  [
    [12, 44, 2],
    [40, 14, 1.5],
    [50, 52, 1.8],
  ]
    .map(([x, y, r]) => circle(x, y, r, shade(colours.sand, -0.1)))
    .join(''),
  ellipse(36, 28, 4.5, 3.2, '#c9b79b') + ellipse(35, 27, 3.4, 2, '#ddcdb3') + ellipse(28, 32, 2.8, 2, '#bda98b'),
  place(
    30,
    34,
    path('M0 -7L2 -2L7 -2L3 1.5L4.5 7L0 3.5L-4.5 7L-3 1.5L-7 -2L-2 -2Z', {
      fill: '#f58a5b',
      stroke: '#f58a5b',
      'stroke-width': 2,
      'stroke-linejoin': 'round',
    }),
    1,
    12,
  ),
].map((detail) => tile(filled(colours.sand) + detail))

/** What a tile shows of a large diamond of shallow water; top is its upper corner, reach its half height. */
export function shallows(left: number, top: number, reach: number): string {
  // Left is the x of the upper corner, and so of the diamond's middle. Four diamonds lie on each
  // other, each 5 less in half height and 10 less in half width, and their faint layers add up to
  // an opacity of about 0.43 in the middle. Reach should be above 15, since a negative h turns a
  // ring over instead of making it vanish.
  const rings = [0, 5, 10, 15].map((edge) => {
    const [cx, cy, h] = [left, top + reach, reach - edge]
    return clip([
      [cx, cy - h],
      [cx + 2 * h, cy],
      [cx, cy + h],
      [cx - 2 * h, cy],
    ])
  })
  return rings.map((ring) => (ring.length > 2 ? polygon(ring, colours.shallow, { opacity: '0.13' }) : '')).join('')
}

/** The part of a shape that lies on the tile. */
function clip(shape: readonly Point[]): readonly Point[] {
  const sides = [
    { axis: 0, limit: 0, sign: 1 },
    { axis: 0, limit: tileSize, sign: -1 },
    { axis: 1, limit: 0, sign: 1 },
    { axis: 1, limit: tileSize, sign: -1 },
  ] as const
  // Cuts the shape at one side after another, each pass working on the points the last one left. A
  // shape that misses the tile ends up empty, and one that just touches it may keep one or two
  // points, which is why callers ask for more than two. The shape should be convex.
  return sides.reduce<readonly Point[]>((points, { axis, limit, sign }) => {
    const room = (point: Point) => (point[axis] - limit) * sign
    return points.flatMap((point, i) => {
      const before = points[(i + points.length - 1) % points.length]
      const [a, b] = [room(before), room(point)]
      // From (-10, 20) to (30, 40) against the left side, a is -10 and b is 30, so the cut lies a
      // quarter of the way along, at (0, 25). When a equals b this divides by zero, but the result
      // is then dropped, as a * b is not negative.
      const crossing: Point = [before[0] + ((point[0] - before[0]) * a) / (a - b), before[1] + ((point[1] - before[1]) * a) / (a - b)]
      // A point exactly on the side has room 0: it is kept as itself and makes no crossing, so it
      // does not appear twice. The crossing goes before the point to keep the order around the
      // shape.
      return [...(a * b < 0 ? [crossing] : []), ...(b >= 0 ? [point] : [])]
    })
  }, shape)
}

export type Skin = (stretch: Stretch, row: number) => string

/** Sand beside the meadow, which hangs over it in soft cushions; a steep edge needs more of them. */
export const beach: Skin = (stretch, row) => {
  const count = stretch.climb > 32 ? 8 : 4
  // One circle more than count puts a cushion on both ends of the tile. Since count is even, both
  // ends get the radius 10, so neighbours that agree on the height there join without a step.
  const cushions = (shift: number, colour: string) =>
    times(count + 1, (i) => circle((i / count) * tileSize, heightAt(stretch, row, i / count) + shift, i % 2 ? 8 : 10, colour)).join('')
  return (
    shore('sea', stretch, row, 0, colours.sand) +
    cushions(-1, shade(colours.sand, -0.12)) +
    cushions(1, shade(colours.grass, -0.14)) +
    cushions(4, shade(colours.grass, -0.02))
  )
}

export const foam: Skin = (stretch, row) => shore('land', stretch, row, -14, '#ffffff', '0.4') + shore('land', stretch, row, -7, '#ffffff')

/**
 * The order matters: each layer starts further in than the one before and covers the rest of it,
 * leaving strips of about 7 and 6 units.
 */
export const wetSand: Skin = (stretch, row) =>
  shore('land', stretch, row, 0, colours.wet) +
  shore('land', stretch, row, 7, shade(colours.wet, 0.25)) +
  shore('land', stretch, row, 13, colours.sand)
