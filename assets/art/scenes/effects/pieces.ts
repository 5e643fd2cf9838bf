import { limbPath } from '../../creature'
import { curls, curve, flat, form, inked } from '../../people/draw'
import { circle, ellipse, type Point, path, place, shade } from '../../svg'
import { around, draw, scatter, short, star } from '../paint'
import { mix } from './motion'

/** The dark line that keeps every effect readable, on grass as on snow. */
export const ink = '#4b2614'
export const edged = (content: string, width = 5, colour = ink) => inked(width, content, colour)

export type Arc = readonly [from: Point, bend: Point, to: Point]

export const along = ([a, b, c]: Arc, t: number): Point => [
  (1 - t) ** 2 * a[0] + 2 * t * (1 - t) * b[0] + t * t * c[0],
  (1 - t) ** 2 * a[1] + 2 * t * (1 - t) * b[1] + t * t * c[1],
]

/** A part of an arc as a blade, pointed at both ends. */
export const blade = (arc: Arc, from: number, to: number, width: number) =>
  limbPath(
    [0, 0.2, 0.5, 0.8, 1].map((u) => [...along(arc, mix(from, to, u)), Math.max(0.6, width * Math.sin(u * Math.PI) ** 0.8)] as const),
  )

/** A burst in layers, from its dark edge to its white heart. */
export const blast = (size: number, rays: number, colours: readonly string[], turn = 0, rough = 0.3) =>
  colours
    .map((colour, i) => {
      const layer = size * (1 - i * 0.24)
      return path(star(rays, layer, layer * 0.58, turn, rough), i ? { fill: colour, ...flat } : { fill: colour })
    })
    .join('')

/** A round star with a gleam. */
export const plumpStar = (size: number, colour = '#ffd23f') =>
  edged(
    form(star(5, size, size * 0.56), colour, size * 0.16) +
      ellipse(-size * 0.24, -size * 0.3, size * 0.14, size * 0.2, '#ffffff', { ...flat, opacity: 0.7 }),
    Math.max(2.5, size * 0.16),
  )

/** Things that leave the middle in all directions; `gone` runs from 0 to 1. */
export const fly = (count: number, gone: number, from: number, to: number, thing: (i: number) => string, turn = 0, fall = 0) =>
  draw(count, (i) => {
    const reach = mix(from, to, gone) * (0.75 + scatter(i + 5) * 0.4)
    const [x, y] = around((i + scatter(i) * 0.5) / count + turn, reach)
    return place(x, y + fall * gone * gone, thing(i), short(1 - gone * 0.7), i * 40 + gone * 120)
  })

/** Short lines around the middle, as comics draw a blow. */
export const dashes = (count: number, from: number, to: number, colour: string, width = 5, turn = 0) => {
  const d = draw(count, (i) => {
    const [a, b] = [from, to].map((radius) =>
      around(i / count + turn, radius * (i % 2 ? 1 : 0.88))
        .map(short)
        .join(' '),
    )
    return `M${a}L${b}`
  })
  return inked(width + 5, path(d, {}), ink) + inked(width, path(d, {}), colour)
}

/** A puff of dust or smoke. */
export const puff = (size: number, colour = '#fff3dc') => edged(form(curls(0, 0, size, size * 0.8, 8), colour, size * 0.2), 4)

export const drop = (size: number, colour = '#4fc3ff') =>
  edged(
    form(curve(`0 ${-size * 1.5}!, ${size * 0.8} ${-size * 0.1}, 0 ${size * 0.85}, ${-size * 0.8} ${-size * 0.1}`), colour, size * 0.2) +
      circle(-size * 0.25, size * 0.1, size * 0.2, '#ffffff', { ...flat, opacity: 0.8 }),
    3.5,
    '#174a7c',
  )

/** A tongue of fire that stands on (0, 0), in three colours. */
export const tongue = (width: number, height: number, lean = 0, colours = ['#f2482c', '#ff9a2e', '#ffe27a']) =>
  colours
    .map((colour, i) => {
      const [w, h, tip] = [width * (1 - i * 0.3), height * (1 - i * 0.3), lean * (1 - i * 0.25)]
      const d = curve(
        `0 0, ${-w * 0.5} ${-h * 0.14}, ${-w * 0.42} ${-h * 0.46}, ${tip} ${-h}!, ${w * 0.24 + tip * 0.2} ${-h * 0.6}, ${w * 0.5} ${-h * 0.34}, ${w * 0.42} ${-h * 0.1}`,
      )
      return path(d, i ? { fill: colour, ...flat } : { fill: colour })
    })
    .join('')

export const chevron = (width: number, height: number, colour: string) =>
  edged(
    path(
      `M${-width} ${height * 0.5}L0 ${-height * 0.5}L${width} ${height * 0.5}V${height * 1.2}L0 ${height * 0.2}L${-width} ${height * 1.2}Z`,
      { fill: colour },
    ) +
      path(`M${-width * 0.8} ${height * 0.5}L0 ${-height * 0.28}L${width * 0.8} ${height * 0.5}`, {
        stroke: shade(colour, 0.6),
        'stroke-width': 4,
        fill: 'none',
      }),
    5,
  )
