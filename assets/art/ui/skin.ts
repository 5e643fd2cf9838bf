import { inked, line } from '../people/draw'
import { attributes, circle, type Look, path, place, shade } from '../svg'
import { brown } from './free'

/**
 * A part of the skin from (0, 0) to its size. Its borders (left, top, right, bottom) keep their size when the game stretches it.
 * Ends as round as the piece is high can't be stretched upwards: such pieces have no border above and below.
 */
export interface Piece {
  width: number
  height: number
  borders: readonly [left: number, top: number, right: number, bottom: number]
  picture: string
}

const fixed = [0, 0, 0, 0] as const
const piece = (width: number, height: number, borders: Piece['borders'], ...layers: string[]): Piece => ({
  width,
  height,
  borders,
  picture: layers.join(''),
})

const rect = (x: number, y: number, width: number, height: number, rx: number, fill: string, look: Look = {}) =>
  `<rect${attributes({ x, y, width, height, rx, fill, ...look })}/>`
const edge: Look = { stroke: brown, 'stroke-width': 3 }
const light = (x: number, y: number, width: number, height: number, opacity = 0.4) =>
  rect(x, y, width, height, height / 2, '#ffffff', { opacity })

export const colours = { green: '#6ecb3c', orange: '#ffb02e', red: '#f0645a', blue: '#4fb4f2', locked: '#b9b3a6' }
export type Colour = keyof typeof colours

/** A hollow with a shadow below its upper edge. */
const hollow = (width: number, height: number, radius: number, colour: string, top = 0, shadow = shade(colour, -0.24)) =>
  rect(1.5, top + 1.5, width - 3, height - 3, radius, shadow, edge) +
  rect(3, top + 7, width - 6, height - 10, Math.min(radius, height / 2) - 2, colour)

/** The body of a thing to press: it has a darker lower edge; pressed, it sinks and turns darker. */
function slab(width: number, height: number, radius: number, colour: string, pressed = false): string {
  const [top, depth] = pressed ? [5.5, 2] : [1.5, 6]
  const face = height - 9
  const under = rect(1.5, top, width - 3, face + depth, radius, shade(colour, -0.3), edge)
  return (
    under +
    (pressed ? hollow(width, face + 3, radius, shade(colour, -0.08), top - 1.5) : rect(1.5, top, width - 3, face, radius, colour, edge))
  )
}

/** The window: a frame of light wood around a cream field. */
const panel = (width: number, height: number) =>
  piece(
    width,
    height,
    [44, 44, 44, 50],
    rect(3, 10, width - 6, height - 10, 34, '#3a2008', { opacity: 0.3 }),
    rect(1.5, 1.5, width - 3, height - 8, 34, '#c9904c', edge),
    rect(1.5, 1.5, width - 3, height - 15, 34, '#f3d294', edge),
    rect(6, 6, width - 12, height - 24, 29, 'none', { stroke: '#ffedc4', 'stroke-width': 4 }),
    rect(15, 15, width - 30, height - 42, 22, '#fff6dc', { stroke: '#d9ab63', 'stroke-width': 2.5 }),
  )

/** A sunk area that holds cards or rows. */
const sunk = (width: number, height: number) =>
  piece(
    width,
    height,
    [22, 24, 22, 22],
    rect(0, 0, width, height, 20, '#cc9f5a'),
    rect(0, 5, width, height - 5, 20, '#f5dca8'),
    rect(1, 5, width - 2, height - 7, 19, '#e7c589'),
  )

/** A title's ribbon, 84 high; its ends hang behind. */
function ribbon(width: number, height = 84): Piece {
  const red = '#ee6450'
  const end = (side: 1 | -1) =>
    place(
      side > 0 ? 0 : width,
      0,
      inked(
        3,
        path(`M3 22H62V${height - 4}H3L18 ${height / 2 + 9}Z`, { fill: shade(red, -0.14) }) +
          path(`M36 ${height - 17}H62V${height - 4}Z`, { fill: shade(red, -0.45) }),
        brown,
      ),
      [side, 1],
    )
  return piece(
    width,
    height,
    [76, 0, 76, 0],
    end(1),
    end(-1),
    rect(36, 3, width - 72, height - 20, 8, red, edge),
    light(44, 8, width - 88, 10, 0.3),
    rect(38, height - 27, width - 76, 6, 2, shade(red, -0.16)),
  )
}

/** A button, best 64 high. */
const button = (width: number, height = 64, colour: Colour = 'green', pressed = false) =>
  piece(
    width,
    height,
    [26, 28, 26, 30],
    slab(width, height, 21, colours[colour], pressed),
    pressed ? '' : light(9, 6, width - 18, Math.min(15, height * 0.28)) + light(width - 18, height - 18, 7, 4, 0.35),
  )

/** A round button for one icon, 6 higher than wide; it isn't stretched. */
const roundButton = (size = 72, colour: Colour | 'cream' = 'orange', pressed = false) =>
  piece(
    size,
    size + 6,
    fixed,
    slab(size, size + 6, size / 2, colour === 'cream' ? '#ffeebf' : colours[colour], pressed),
    pressed ? '' : place(size / 2, size * 0.4, path('M-37 0A38 34 0 0 1 37 0Q0 12 -37 0Z', { fill: '#ffffff', opacity: 0.38 }), size / 100),
  )

/** A tab that stands on the upper edge of a sunk area. */
function tab(width: number, height = 54, chosen = false): Piece {
  const top = chosen ? 0 : 7
  const shape = (inset: number) =>
    `M${inset} ${height}V${top + 20}Q${inset} ${top + inset} ${20 + inset} ${top + inset}H${width - 20 - inset}Q${width - inset} ${top + inset} ${width - inset} ${top + 20}V${height}`
  return piece(
    width,
    height,
    [24, 30, 24, 8],
    path(shape(1.5), { fill: chosen ? colours.orange : '#efcf93', ...edge }),
    light(10, top + 6, width - 20, 11, chosen ? 0.42 : 0.5),
  )
}

const dark = '#6a4424'

/** The dark bar behind a number; the icon covers its left end, a plus its right end. */
const counter = (width: number, height = 44) =>
  piece(width, height, [22, 0, 22, 0], hollow(width, height, height / 2, dark), light(18, height - 9, width - 36, 3, 0.18))

/** A bar that fills: first the empty one. */
const progress = (width: number, height = 32) => piece(width, height, [16, 0, 16, 0], hollow(width, height, height / 2, dark))

/** Its filling, laid 4 inside the bar; never narrower than it is high. */
const filling = (width: number, height = 24, colour: Colour = 'blue') =>
  piece(
    width,
    height,
    [12, 0, 12, 0],
    rect(0, 0, width, height, height / 2, shade(colours[colour], -0.18)),
    rect(0, 0, width, height - 4, (height - 4) / 2, colours[colour]),
    light(8, 4, width - 16, 5, 0.5),
  )

/** A slider's groove; the part before the knob is a `filling`. */
const slider = (width: number) => progress(width, 24)
const knob = (size = 44) =>
  piece(
    size,
    size + 6,
    fixed,
    slab(size, size + 6, size / 2, '#fff6dc'),
    circle(size / 2, size / 2, size * 0.16, colours.orange, { stroke: '#c97a12', 'stroke-width': 2 }),
  )

/** A switch, 92 x 50, not stretched. */
const toggle = (on: boolean) =>
  piece(92, 50, fixed, place(0, 4, hollow(92, 40, 20, on ? colours.green : '#cdb48a')), place(on ? 48 : 0, 0, knob().picture))

/** A box to tick, 48 x 48, not stretched. */
const checkBox = (on: boolean) =>
  piece(
    48,
    48,
    fixed,
    hollow(48, 48, 14, '#fffaf0', 0, '#e3c894'),
    on ? inked(14, line('M13 24L22 33L39 11'), brown) + inked(8, line('M13 24L22 33L39 11'), colours.green) : '',
  )

/** A red dot for a number; it widens for two digits. */
const badge = (width = 34) =>
  piece(
    width,
    34,
    [16, 16, 16, 16],
    rect(1, 3, width - 2, 31, 16, '#3a2008', { opacity: 0.3 }),
    rect(2, 2, width - 4, 30, 15, '#f0453a', { stroke: '#ffffff', 'stroke-width': 3 }),
    light(9, 6, width - 18, 6, 0.4),
  )

/** What somebody says; the tail on the lower left belongs to the left border. */
const speech = (width: number, height: number) =>
  piece(
    width,
    height,
    [72, 26, 26, 48],
    path(
      `M26 1.5H${width - 26}Q${width - 1.5} 1.500 ${width - 1.5} 26V${height - 48}Q${width - 1.5} ${height - 24} ${width - 26} ${height - 24}H64Q52 ${height - 6} 28 ${height - 2}Q38 ${height - 12} 36 ${height - 24}H26Q1.500 ${height - 24} 1.500 ${height - 48}V26Q1.500 1.500 26 1.500Z`,
      { fill: '#ffffff', ...edge, 'stroke-linejoin': 'round' },
    ),
    rect(12, height - 33, width - 24, 4, 2, '#f0dfb8'),
  )

/** A short explanation; its pointer on the lower left belongs to the left border. */
const tooltip = (width: number, height: number) =>
  piece(
    width,
    height,
    [54, 18, 18, 30],
    inked(
      3,
      path(
        `M18 1.500H${width - 18}Q${width - 1.5} 1.500 ${width - 1.5} 18V${height - 30}Q${width - 1.5} ${height - 14} ${width - 18} ${height - 14}H48L36 ${height - 2}L24 ${height - 14}H18Q1.500 ${height - 14} 1.500 ${height - 30}V18Q1.500 1.500 18 1.500Z`,
        { fill: '#5b3a1e' },
      ),
      '#fff1cf',
    ),
  )

const scrollTrack = (height: number) =>
  piece(18, height, [0, 10, 0, 10], rect(0, 0, 18, height, 9, '#c2955a'), rect(2, 4, 14, height - 5, 7, '#d8b071'))
const scrollThumb = (height: number) =>
  piece(
    18,
    height,
    [0, 12, 0, 12],
    rect(1, 1, 16, height - 2, 8, colours.orange, { stroke: brown, 'stroke-width': 2 }),
    rect(5, 7, 4, height - 14, 2, '#ffffff', { opacity: 0.55 }),
  )

/** A field to write in. */
const input = (width: number, height = 56) => piece(width, height, [18, 20, 18, 18], hollow(width, height, 16, '#fffaf0', 0, '#e3c894'))

/** One row of a list. */
const row = (width: number, height: number) =>
  piece(
    width,
    height,
    [22, 22, 22, 24],
    rect(0, 4, width, height - 4, 18, '#b98a4b', { opacity: 0.55 }),
    rect(1, 1, width - 2, height - 6, 17, '#fffaf0', { stroke: '#d9ab63', 'stroke-width': 2 }),
  )

/** A card with one thing on it; `chosen` has a golden frame, `locked` has lost its colour. */
function card(width: number, height: number, state: 'normal' | 'chosen' | 'locked' = 'normal'): Piece {
  const [paper, frame, low] = {
    normal: ['#fffaf0', '#fff0cc', '#d9b57a'],
    chosen: ['#fffbe6', colours.orange, '#c97a12'],
    locked: ['#e4dfd3', '#d3cdbf', '#a39c8d'],
  }[state]
  return piece(
    width,
    height,
    [26, 26, 26, 36],
    rect(2, 8, width - 4, height - 8, 22, '#3a2008', { opacity: 0.22 }),
    rect(1.5, 1.5, width - 3, height - 7, 22, low, edge),
    rect(1.5, 1.5, width - 3, height - 12, 22, frame, edge),
    rect(8, 8, width - 16, height - 25, 16, paper, state === 'chosen' ? { stroke: '#fff3b0', 'stroke-width': 2.5 } : {}),
  )
}

export const skin = {
  panel,
  sunk,
  ribbon,
  button,
  roundButton,
  tab,
  counter,
  progress,
  filling,
  slider,
  knob,
  toggle,
  checkBox,
  badge,
  speech,
  tooltip,
  scrollTrack,
  scrollThumb,
  input,
  row,
  card,
}
