import { type LimbPoint, limbPath } from '../creature'
import { ellipse, type Look, outline, type Point, path, place, shade } from '../svg'

/** Reads rows of numbers: '10 -4 2, 8 3 1'. A row marked with "!" counts twice. */
const rows = (text: string): number[][] =>
  text.split(',').flatMap((row) => {
    const numbers = row.trim().split(' ').map(Number.parseFloat)
    return row.endsWith('!') ? [numbers, numbers] : [numbers]
  })

/** A closed smooth curve through points, '0 -9, 8 0!, 0 9'; a point marked with "!" is a corner. */
export function curve(text: string): string {
  const points = rows(text) as unknown as Point[]
  const point = (i: number) => points[(i + points.length) % points.length]
  const write = (x: number, y: number) => `${x.toFixed(1)} ${y.toFixed(1)}`
  const bends = points.map((from, i) => {
    const [before, to, after] = [point(i - 1), point(i + 1), point(i + 2)]
    if (from[0] === to[0] && from[1] === to[1]) return ''
    const leave = write(from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6)
    const arrive = write(to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6)
    return `C${leave} ${arrive} ${write(...to)}`
  })
  return `M${write(...points[0])}${bends.join('')}Z`
}

/** A limb through points, each with its radius there: '0 0 9, 3 12 6'. */
export const limbLine = (text: string) => limbPath(rows(text) as unknown as LimbPoint[])

/** Dots in one colour, '0 0 9, 3 12 6', flat or round. */
export const dots = (text: string, colour: string, roundness = 1) =>
  rows(text)
    .map(([x, y, radius]) => ellipse(x, y, radius, radius * roundness, colour, flat))
    .join('')

/** An ellipse as path data. */
export const oval = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 1 ${rx * 2} 0a${rx} ${ry} 0 1 1 ${-rx * 2} 0Z`

/** The outline of a ring of curls. */
export const curls = (x: number, y: number, rx: number, ry: number, count: number) => {
  const points = Array.from({ length: count }, (_, i) => [
    x + Math.cos((i / count) * 2 * Math.PI) * rx,
    y + Math.sin((i / count) * 2 * Math.PI) * ry,
  ])
  const size = ((rx + ry) / count) * 1.75
  return `M${points.map((point) => point.map((n) => n.toFixed(1)).join(' ')).join(`A${size} ${size} 0 0 1 `)}A${size} ${size} 0 0 1 ${points[0].map((n) => n.toFixed(1)).join(' ')}Z`
}

/** Lines around everything inside that names none of its own. */
export const inked = (width: number, content: string, colour = outline) =>
  `<g stroke="${colour}" stroke-width="${width.toFixed(2)}" stroke-linejoin="round" stroke-linecap="round">${content}</g>`

export const flat: Look = { stroke: 'none' }
export const line = (d: string, look: Look = {}) => path(d, { fill: 'none', ...look })

let forms = 0

/** A form in two tones, darker on its lower right, where the light does not reach; `inside` is painted on it and cut off at its edge. */
export function form(d: string, colour: string, depth = 5, inside = ''): string {
  const id = `form${forms++}`
  const lit = place(-depth, -depth * 0.7, path(d, { fill: colour, ...flat }))
  return (
    `<clipPath id="${id}">${path(d, {})}</clipPath><g clip-path="url(#${id})">` +
    `${path(d, { fill: shade(colour, -0.17), ...flat })}${lit}${inside}</g>${line(d)}`
  )
}

/** A small bright spot on something glossy. */
export const gleam = (x: number, y: number, rx: number, ry = rx, turn = 0) =>
  place(x, y, ellipse(0, 0, rx, ry, '#ffffff', { ...flat, opacity: 0.55 }), 1, turn)

/** A leaf that grows upwards from a point. */
export const leaf = (x: number, y: number, turn: number, size = 1, colour = '#5cb948') =>
  place(x, y, form(curve('0 0!, -9 -14, 0 -32!, 9 -14'), colour, 3) + line('M0 -4V-22', { 'stroke-width': 2, opacity: 0.5 }), size, turn)
