import { at } from '../iso'
import { attributes, type Look, type Point, path, polygon, shade } from '../svg'

/** A point in the world: cells along x and y, units of height along z. */
export type Spot = readonly [x: number, y: number, z: number]

const blend = (one: string, other: string, amount: number) => {
  const parts = [1, 3, 5].map((from) => [one, other].map((colour) => Number.parseInt(colour.slice(from, from + 2), 16)))
  return `#${parts
    .map(([a, b]) =>
      Math.round(a + (b - a) * amount)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`
}

/** Light makes a colour paler, shadow makes it deeper and warmer. */
export function tone(colour: string, light: number): string {
  if (light >= 0) return shade(colour, light)
  const parts = [1, 3, 5].map((from, i) => Number.parseInt(colour.slice(from, from + 2), 16) * (1 + light * [0.8, 1, 1.2][i]))
  return `#${parts.map((part) => Math.round(part).toString(16).padStart(2, '0')).join('')}`
}

/** The soft line around a piece: its own colour, darker and warmer. */
export const ink = (colour: string, width = 1.6): Look => ({
  stroke: blend(shade(colour, -0.45), '#5b3a1e', 0.45),
  'stroke-width': width,
  'stroke-linejoin': 'round',
  'stroke-linecap': 'round',
})

/** A colour run: its definition, and the fill that uses it. The same colours always get the same name. */
export function run(colours: readonly string[], sideways = false): { definition: string; fill: string } {
  const id = `${sideways ? 'side' : 'down'}${colours.map((colour) => colour.slice(1)).join('')}`
  const stops = colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')
  return {
    definition: `<linearGradient id="${id}"${attributes(sideways ? {} : { x2: 0, y2: 1 })}>${stops}</linearGradient>`,
    fill: `url(#${id})`,
  }
}

/** A flat face, a little lighter at its top. */
function face(points: readonly Point[], colour: string, look: Look): string {
  const { definition, fill } = run([shade(colour, 0.07), shade(colour, -0.07)])
  return definition + polygon(points, fill, look)
}

/** Where a flat face looks to. */
function direction(points: readonly Spot[]): Spot {
  const sum = [0, 0, 0]
  points.forEach((a, i) => {
    const b = points[(i + 1) % points.length]
    for (const k of [0, 1, 2]) sum[k] += (a[(k + 1) % 3] - b[(k + 1) % 3]) * (a[(k + 2) % 3] + b[(k + 2) % 3])
  })
  const length = Math.hypot(...sum) || 1
  return [sum[0] / length, sum[1] / length, sum[2] / length]
}

const middle = (points: readonly Spot[]) => [0, 1, 2].map((k) => points.reduce((sum, point) => sum + point[k], 0) / points.length)

/** A body without dents, made of flat faces: light from the upper left, and only what the player can see. */
export function solid(faces: readonly (readonly Spot[])[], colour: string, look: Look = {}): string {
  const heart = middle(faces.flat())
  return faces
    .map((points) => {
      const centre = middle(points)
      const found = direction(points)
      const outward = Math.sign(found.reduce((sum, part, k) => sum + part * (centre[k] - heart[k]), 0)) || 1
      const [nx, ny, nz] = found.map((part) => part * outward)
      if (nx + ny + nz < 0.01) return ''
      return face(
        points.map((point) => at(...point)),
        tone(colour, nz * 0.16 - ny * 0.05 - nx * 0.25),
        { ...ink(colour), ...look },
      )
    })
    .join('')
}

/** A body between an upper and a lower ring of as many points. */
export const loft = (upper: readonly Spot[], lower: readonly Spot[], colour: string, look: Look = {}) =>
  solid([...upper.map((_, i) => [upper[i], upper[(i + 1) % upper.length], lower[(i + 1) % upper.length], lower[i]]), upper], colour, look)

export const rectangle = (x: number, y: number, width: number, depth: number): Point[] => [
  [x, y],
  [x + width, y],
  [x + width, y + depth],
  [x, y + depth],
]

export const ring = (x: number, y: number, radius: number, corners: number, turn = 0.5): Point[] =>
  Array.from({ length: corners }, (_, i) => {
    const angle = ((i + turn) / corners) * 2 * Math.PI
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius]
  })

/** A block on any floor plan; its top is as large as the plan times `top`. */
export function block(plan: readonly Point[], z: number, height: number, colour: string, top = 1, look: Look = {}): string {
  const [cx, cy] = middle(plan.map(([x, y]) => [x, y, 0]))
  const upper = plan.map(([x, y]): Spot => [cx + (x - cx) * top, cy + (y - cy) * top, z + height])
  return loft(
    upper,
    plan.map(([x, y]): Spot => [x, y, z]),
    colour,
    look,
  )
}

/** A block with straight sides. */
export const box = (x: number, y: number, z: number, width: number, depth: number, height: number, colour: string, look: Look = {}) =>
  block(rectangle(x, y, width, depth), z, height, colour, 1, look)

/** A plate of some thickness under a flat face. */
export const plate = (top: readonly Spot[], thickness: number, colour: string, look: Look = {}) =>
  loft(
    top,
    top.map(([x, y, z]): Spot => [x, y, z - thickness]),
    colour,
    look,
  )

/** The outermost of the given points, as a ring. */
function around(points: readonly Point[]): Point[] {
  const sorted = [...points].sort((a, b) => a[0] - b[0] || a[1] - b[1])
  const half = (list: readonly Point[]) => {
    const kept: Point[] = []
    for (const point of list) {
      for (let last = kept.length - 1; last > 0; last--) {
        const [a, b] = [kept[last - 1], kept[last]]
        if ((b[0] - a[0]) * (point[1] - a[1]) - (b[1] - a[1]) * (point[0] - a[0]) > 0) break
        kept.pop()
      }
      kept.push(point)
    }
    return kept.slice(0, -1)
  }
  return [...half(sorted), ...half(sorted.reverse())]
}

/** Half the width and height of a lying circle in the picture. */
export const flat = (radius: number): Point => [radius * 48 * Math.SQRT2, radius * 24 * Math.SQRT2]

/** A turned body without dents (drum, dome, egg): rings of radius and height from bottom to top, light on the left. */
export function round(x: number, y: number, rings: readonly Point[], colour: string, look: Look = {}): string {
  const points = rings.flatMap(([radius, z]) => {
    const [cx, cy] = at(x, y, z)
    const [rx, ry] = flat(radius)
    return Array.from({ length: 40 }, (_, i): Point => [cx + Math.cos((i * Math.PI) / 20) * rx, cy + Math.sin((i * Math.PI) / 20) * ry])
  })
  const { definition, fill } = run(
    [0.16, 0.06, -0.1, -0.28].map((light) => tone(colour, light)),
    true,
  )
  return definition + polygon(around(points), fill, { ...ink(colour), ...look })
}

/** A lying disc: the top of a drum, a pond, a rug. */
export function disc(x: number, y: number, z: number, radius: number, colour: string, look: Look = {}): string {
  const [cx, cy] = at(x, y, z)
  const [rx, ry] = flat(radius)
  return `<ellipse${attributes({ cx, cy, rx, ry, fill: colour, ...ink(colour), ...look })}/>`
}

/** A drum with its top. */
export const drum = (x: number, y: number, z: number, radius: number, height: number, colour: string, top = radius) =>
  round(
    x,
    y,
    [
      [radius, z],
      [top, z + height],
    ],
    colour,
  ) + disc(x, y, z + height, top, shade(colour, 0.18))

/** Rings of a dome from its rim up to its top; a negative start lets it bulge below the rim. */
export const dome = (z: number, radius: number, height: number, from = 0): Point[] =>
  Array.from({ length: 12 }, (_, i) => {
    const angle = from + ((Math.PI / 2 - from) * i) / 11
    return [Math.cos(angle) * radius, z + Math.sin(angle) * height]
  })

const planted = ([x, y]: Point, [a, b, c, d]: readonly number[], content: string) =>
  `<g transform="matrix(${[a, b, c, d, x, y].map((n) => Math.round(n * 1000) / 1000).join(' ')})">${content}</g>`

/** Draws flat on a wall that looks to the lower left; 48 is a cell, the origin is the given spot. */
export const onLeft = (x: number, y: number, z: number, content: string) => planted(at(x, y, z), [1, 0.5, 0, 1], content)

/** Draws flat on a wall that looks to the lower right. */
export const onRight = (x: number, y: number, z: number, content: string) => planted(at(x, y, z), [1, -0.5, 0, 1], content)

/** Draws flat on the ground or a flat roof. */
export const onTop = (x: number, y: number, z: number, content: string) => planted(at(x, y, z), [1, 0.5, -1, 0.5], content)

/** Draws flat on any slope, given what its right and its down are. */
export const onSlope = (from: Spot, right: Spot, down: Spot, content: string) =>
  planted(
    at(...from),
    [...at(...right), ...at(...down)].map((n) => n / 48),
    content,
  )

/** Draws upright, towards the player. */
export const upright = (x: number, y: number, z: number, content: string, scale = 1) => planted(at(x, y, z), [scale, 0, 0, scale], content)

/** A line between two spots: a rope, a pole, a rail. */
export function bar(from: Spot, to: Spot, width: number, colour: string): string {
  const d = `M${at(...from).join(' ')}L${at(...to).join(' ')}`
  return (
    path(d, { ...ink(colour), 'stroke-width': width + 2.4 }) + path(d, { stroke: colour, 'stroke-width': width, 'stroke-linecap': 'round' })
  )
}

/** A thin rope or wire. */
export const rope = (from: Spot, to: Spot, colour = '#7a5a40') =>
  path(`M${at(...from).join(' ')}L${at(...to).join(' ')}`, { stroke: colour, 'stroke-width': 1.8, 'stroke-linecap': 'round' })

/** A ball around a spot. */
export const ball = (x: number, y: number, z: number, radius: number, colour: string) =>
  round(x, y, dome(z, radius, radius * 1.2, -Math.PI / 2), colour)

/** An even scatter of numbers between 0 and 1: the same for the same seed. */
export const scatter = (seed: number) => Math.abs(Math.sin(seed * 127.1 + 3.7) * 43758.5) % 1
