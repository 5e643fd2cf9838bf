import { inked, oval } from '../people/draw'
import { footprint } from '../people/heads'
import { rays } from '../scenes/paint'
import { attributes, circle, type Point, path, place, shade } from '../svg'
import { brown } from '../ui/free'
import { icons } from '../ui/icons'
import { type Colour, colours, type Piece, skin } from '../ui/skin'
import { type Painter, stretched, type Wish } from './painter'
import { pieces as windowPieces } from './windows/pieces'

/** A piece of the interface, as large as its element. */
export interface Skin extends Wish {
  skin: keyof typeof pieces
}

const rect = (x: number, y: number, width: number, height: number, rx: number, look: Record<string, string | number>) =>
  `<rect${attributes({ x, y, width, height, rx, ...look })}/>`

/** A dark pane that lets the park shine through. */
const glass: Painter = (width, height) =>
  rect(0, 0, width, height, 18, { fill: '#3b2412', opacity: 0.78 }) +
  rect(1.5, 1.5, width - 3, height - 3, 17, { fill: 'none', stroke: '#fff1cf', 'stroke-width': 2, opacity: 0.35 })

/** The ground of a floating message, which has to be read over anything. */
const notice: Painter = (width, height) =>
  rect(0, 0, width, height, 24, { fill: '#4a2a12' }) +
  rect(4.5, 4.5, width - 9, height - 9, 20, { fill: 'none', stroke: '#ffd98a', 'stroke-width': 3 })

/** A cream plate for what is always on the screen; its left end hides below a picture. */
const plate: Painter = (width, height) =>
  rect(1.5, 5, width - 3, height - 7, height * 0.4, { fill: '#c9904c', stroke: brown, 'stroke-width': 3 }) +
  rect(1.5, 1.5, width - 3, height - 8, height * 0.4, { fill: '#fff3d2', stroke: brown, 'stroke-width': 3 }) +
  rect(12, 6, width - 24, 8, 4, { fill: '#ffffff', opacity: 0.7 })

/** A wooden tray with a bright ground; its left edge hides beyond the screen's. */
const tray: Painter = (width, height) =>
  rect(3, 8, width - 6, height - 8, 30, { fill: '#3a2008', opacity: 0.28 }) +
  rect(1.5, 1.5, width - 3, height - 8, 28, { fill: '#e2b06a', stroke: brown, 'stroke-width': 3 }) +
  rect(8, 8, width - 16, height - 22, 22, { fill: '#f7e2b0', stroke: '#c9904c', 'stroke-width': 2 })

/** The tray's handle on its right edge. */
const handle: Painter = (width, height) =>
  path(
    `M0 1.500H${width - 20}Q${width - 1.5} 1.500 ${width - 1.5} 22V${height - 26}Q${width - 1.5} ${height - 5} ${width - 20} ${height - 5}H0Z`,
    { fill: shade('#ffb02e', -0.3), stroke: brown, 'stroke-width': 3 },
  ) +
  path(
    `M0 1.500H${width - 20}Q${width - 1.5} 1.500 ${width - 1.5} 22V${height - 32}Q${width - 1.5} ${height - 11} ${width - 20} ${height - 11}H0Z`,
    { fill: '#ffb02e', stroke: brown, 'stroke-width': 3 },
  ) +
  rect(3, 7, width - 17, 9, 4, { fill: '#ffffff', opacity: 0.4 })

/** The ring around somebody's picture. */
const frame: Painter = (width) => {
  const r = width / 2
  return (
    circle(r, r + 3, r - 2, '#b9782a', { stroke: brown, 'stroke-width': 3 }) +
    circle(r, r, r - 2, '#ffc64a', { stroke: brown, 'stroke-width': 3 }) +
    circle(r, r, r - 9, '#bfe8f4', { stroke: brown, 'stroke-width': 2.5 })
  )
}

/** A ribbon with a footprint on both sides of the title. */
const title: Painter = (width, height) => {
  const paw = (x: number, turn: number) => place(x, height / 2 - 7, footprint('#ffd9a8'), 1.25, turn)
  return skin.ribbon(width, height).picture + paw(55, -14) + paw(width - 55, 14)
}

/** A number's ground on a coloured button. */
const pill: Painter = (width, height) => rect(0, 0, width, height, height / 2, { fill: '#4a2a12', opacity: 0.62 })

/** The green plus at the end of a counter. */
const plus: Painter = (width) => skin.roundButton(width, 'green').picture + place(width * 0.2, width * 0.17, icons.plus, (width * 0.6) / 64)

/** Light that turns behind a present. */
const beams: Painter = (width) => place(width / 2, width / 2, rays(12, width / 2, '#fff6b8', 0.8) + circle(0, 0, width * 0.3, '#fff6b8'))

/** A small label that hangs over a button's edge. */
const tag: Painter = (width, height) => rect(1.5, 1.5, width - 3, height - 3, 10, { fill: '#f0645a', stroke: '#ffffff', 'stroke-width': 3 })

/** A cloud of thought above somebody hungry, with two drops that lead down. */
const thought: Painter = (width, height) =>
  inked(
    4,
    path(oval(width * 0.5, height + 14, 13, 10), { fill: '#ffffff' }) +
      path(oval(width * 0.5 - 10, height + 36, 7, 5.5), { fill: '#ffffff' }) +
      `<rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="44" fill="#ffffff"/>`,
    brown,
  )

/** What the hint says; it points to the button on its right. */
const bubbleRight: Painter = (width, height) =>
  path(
    `M24 2H${width - 46}Q${width - 22} 2 ${width - 22} 26V${height / 2 - 12}L${width - 2} ${height / 2}L${width - 22} ${height / 2 + 12}V${height - 26}Q${width - 22} ${height - 2} ${width - 46} ${height - 2}H24Q2 ${height - 2} 2 ${height - 26}V26Q2 2 24 2Z`,
    { fill: '#ffffff', stroke: brown, 'stroke-width': 3, 'stroke-linejoin': 'round' },
  )

/** What lies below a window. */
const dim: Painter = (width, height) => rect(0, 0, width, height, 0, { fill: '#2b1a0c', opacity: 0.55 })

/** A pointing arrow that wants to be followed. */
const pointer: Painter = (width) => place(0, 0, icons.arrow, width / 64)

/** A piece of the game's skin with its own borders; those without keep to their size. */
const skinned = (make: (width: number, height: number, wish: Wish) => Piece): Painter => {
  const paint: Painter = (width, height, wish) => make(width, height, wish).picture
  const { borders } = make(200, 200, { colour: 'green' })
  return borders.some(Boolean) ? stretched(...borders, paint) : paint
}

/** A tab on the left edge of what it opens. */
const sideTab: Painter = (width, height, { chosen }) => {
  const left = chosen ? 1.5 : 9
  const colour = chosen ? colours.orange : '#efcf93'
  const shape = (x: number, top: number, low: number) =>
    `M${width} ${top}H${x + 20}Q${x} ${top} ${x} ${top + 20}V${low - 20}Q${x} ${low} ${x + 20} ${low}H${width}`
  return (
    path(shape(left, 1.5, height - 1.5), { fill: shade(colour, -0.25), stroke: brown, 'stroke-width': 3 }) +
    path(shape(left, 1.5, height - 7), { fill: colour, stroke: brown, 'stroke-width': 3 }) +
    rect(left + 7, 12, 9, height - 30, 4.5, { fill: '#ffffff', opacity: 0.45 })
  )
}

/** A round field behind something that matters: golden, or green as grass. */
const halo: Painter = (width, _, { colour }) => {
  const [outer, inner] = colour === 'green' ? ['#d3efb0', '#e9f7d2'] : ['#ffe39a', '#fff8dc']
  return circle(width / 2, width / 2, width / 2, outer) + circle(width / 2, width / 2, width * 0.4, inner)
}

export const own = {
  panel: skinned(skin.panel),
  sunk: skinned(skin.sunk),
  counter: skinned(skin.counter),
  progress: skinned(skin.progress),
  input: skinned(skin.input),
  row: skinned(skin.row),
  speech: skinned(skin.speech),
  scrollTrack: skinned((_, height) => skin.scrollTrack(height)),
  scrollThumb: skinned((_, height) => skin.scrollThumb(height)),
  filling: skinned((width, height, { colour }) => skin.filling(width, height, colour as Colour)),
  button: skinned((width, height, { colour, pressed }) => skin.button(width, height, colour as Colour, pressed)),
  disc: skinned((width, _, { colour, pressed }) => skin.roundButton(width, colour, pressed)),
  tab: skinned((width, height, { chosen }) => skin.tab(width, height, chosen)),
  toggle: skinned((_width, _height, { chosen }) => skin.toggle(!chosen)),
  card: skinned((width, height, { chosen }) => skin.card(width, height, chosen ? 'chosen' : 'normal')),
  badge: (width, height) => place(0, 0, skin.badge((width / height) * 34).picture, height / 34),
  glass: stretched(20, 20, 20, 20, glass),
  notice: stretched(26, 26, 26, 26, notice),
  plate: stretched(30, 0, 30, 0, plate),
  tray: stretched(34, 34, 34, 42, tray),
  handle: stretched(4, 24, 24, 34, handle),
  title: stretched(78, 0, 78, 0, title),
  pill: stretched(22, 0, 22, 0, pill),
  tag: stretched(14, 14, 14, 14, tag),
  dim: stretched(2, 2, 2, 2, dim),
  sideTab: stretched(36, 34, 4, 38, sideTab),
  frame,
  halo,
  plus,
  beams,
  thought,
  bubbleRight,
  pointer,
} satisfies Record<string, Painter>

const all = { ...own, ...windowPieces }
export const pieces: Record<keyof typeof all, Painter> = all

export const paint = ({ skin: name, ...options }: Skin, [width, height]: Point) => pieces[name](width, height, options)
