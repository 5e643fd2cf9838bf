import { flat } from '../people/draw'
import { circle, ellipse, type Look, type Point, path, place } from '../svg'

/** Light, stars and scatter that effects, screens and gifts share. */

/** An even scatter of numbers from 0 to 1: the same for the same seed. */
export const scatter = (seed: number) => Math.abs(Math.sin(seed * 127.1 + 3.7) * 43758.5) % 1

export const times = <T>(count: number, make: (i: number) => T): T[] => Array.from({ length: count }, (_, i) => make(i))
export const draw = (count: number, make: (i: number) => string) => times(count, make).join('')

/** Where something is that goes round (0, 0); turns count from 0 to 1, clockwise from the right. */
export const around = (turn: number, rx: number, ry = rx): Point => [Math.cos(turn * 2 * Math.PI) * rx, Math.sin(turn * 2 * Math.PI) * ry]

export const short = (n: number) => Number(n.toFixed(1))
const write = (points: readonly Point[]) => `M${points.map(([x, y]) => `${short(x)} ${short(y)}`).join('L')}Z`

/** A star as path data; `rough` lets its rays differ in length. */
export const star = (rays: number, outer: number, inner: number, turn = 0, rough = 0) =>
  write(
    times(rays * 2, (i) =>
      around((i / 2 + 0.5) / rays + turn - 0.25 - 0.5 / rays, i % 2 ? inner : outer * (1 - rough * scatter(i + rays))),
    ),
  )

/** Light that fades out towards its rim. */
export function glow(x: number, y: number, radius: number, colour: string, strength = 1, flatness = 1): string {
  const id = `glow${colour.slice(1)}${Math.round(strength * 100)}`
  const stop = (offset: number, opacity: number) =>
    `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${short(opacity * strength * 10) / 10}"/>`
  return `<radialGradient id="${id}">${stop(0, 1)}${stop(0.45, 0.55)}${stop(1, 0)}</radialGradient>${ellipse(x, y, radius, radius * flatness, `url(#${id})`, flat)}`
}

/** Beams that leave (0, 0) in all directions. */
export const rays = (count: number, radius: number, colour: string, opacity = 0.3, turn = 0) =>
  path(
    draw(count, (i) => write([[0, 0], around((i - 0.24) / count + turn, radius), around((i + 0.24) / count + turn, radius)])),
    { fill: colour, opacity, ...flat },
  )

/** A twinkle with four points. */
export const sparkle = (x: number, y: number, size: number, colour = '#ffffff', look: Look = flat) =>
  place(
    x,
    y,
    path(
      `M0 ${-size}Q${size * 0.14} ${-size * 0.14} ${size} 0Q${size * 0.14} ${size * 0.14} 0 ${size}Q${-size * 0.14} ${size * 0.14} ${-size} 0Q${-size * 0.14} ${-size * 0.14} 0 ${-size}Z`,
      { fill: colour, ...look },
    ),
  )

/** Snippets of coloured paper, strewn over a field. */
export const confetti = (count: number, width: number, height: number, colours: readonly string[], seed = 0) =>
  draw(count, (i) => {
    const colour = colours[i % colours.length]
    const [x, y, turn] = [scatter(i + seed) * width, scatter(i * 3 + seed + 50) * height, scatter(i + seed + 9) * 180]
    const snippet =
      i % 3 === 0
        ? circle(0, 0, 4.5, colour)
        : i % 3 === 1
          ? path('M-7 -3.5H7V3.5H-7Z', { fill: colour })
          : path('M-9 0q4.5 -7 9 0t9 0', { stroke: colour, 'stroke-width': 4, fill: 'none', 'stroke-linecap': 'round' })
    return place(x, y, snippet, 0.8 + scatter(i + 77) * 0.6, turn)
  })

/** Round shine on something bulging: a bright bow near its upper left edge. */
export const shine = (x: number, y: number, radius: number, width = radius * 0.16) =>
  path(
    `M${short(x - radius * 0.72)} ${short(y + radius * 0.02)}A${radius * 0.74} ${radius * 0.74} 0 0 1 ${short(x - radius * 0.1)} ${short(y - radius * 0.72)}`,
    {
      stroke: '#ffffff',
      'stroke-width': width,
      'stroke-linecap': 'round',
      fill: 'none',
      opacity: 0.65,
    },
  )
