import { type Look, type Point, path, polygon, shade } from './svg'

/** The isometric view: one cell is 96 wide and 48 high, one unit of height is 48. Light comes from the upper left. */
const cell = { width: 96, height: 48, rise: 48 }

/** Where a point of the ground (in cells) or above it stands in the picture. */
export const at = (x: number, y: number, z = 0): Point => [((x - y) * cell.width) / 2, ((x + y) * cell.height) / 2 - z * cell.rise]

/** A flat patch of ground. */
export const patch = (x: number, y: number, width: number, depth: number, colour: string, look: Look = {}) =>
  polygon([at(x, y), at(x + width, y), at(x + width, y + depth), at(x, y + depth)], colour, look)

/** A block that stands on height z. */
export function box(x: number, y: number, z: number, width: number, depth: number, height: number, colour: string): string {
  const top = z + height
  const [right, front, left] = [at(x + width, y, top), at(x + width, y + depth, top), at(x, y + depth, top)]
  return (
    polygon([left, front, at(x + width, y + depth, z), at(x, y + depth, z)], shade(colour, -0.06)) +
    polygon([right, front, at(x + width, y + depth, z), at(x + width, y, z)], shade(colour, -0.24)) +
    polygon([at(x, y, top), right, front, left], shade(colour, 0.16))
  )
}

/** A roof with its ridge along x, wider than its house by the eaves. */
export function gable(x: number, y: number, z: number, width: number, depth: number, height: number, colour: string, wall: string): string {
  const eaves = 0.16
  const [x0, x1, y0, y1] = [x - eaves, x + width + eaves, y - eaves, y + depth + eaves]
  const [ridge0, ridge1] = [at(x0, y + depth / 2, z + height), at(x1, y + depth / 2, z + height)]
  const [low0, low1] = [at(x0, y1, z), at(x1, y1, z)]
  const between = (a: Point, b: Point, t: number): Point => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t]
  const rows = [0.25, 0.5, 0.75].map((t) => {
    const [a, b] = [between(ridge0, low0, t), between(ridge1, low1, t)]
    return path(`M${a}L${b}`, { stroke: shade(colour, -0.18), 'stroke-width': 2 })
  })
  return (
    polygon([ridge0, ridge1, at(x1, y0, z), at(x0, y0, z)], shade(colour, -0.3)) +
    polygon([ridge1, at(x1, y0, z), low1], shade(wall, -0.1)) +
    polygon([ridge0, ridge1, low1, low0], colour) +
    rows.join('')
  )
}

/** A round roof of straight panels. */
export function cone(x: number, y: number, z: number, radius: number, height: number, colour: string, panels = 14): string {
  const top = at(x, y, z + height)
  const edge = Array.from({ length: panels + 1 }, (_, i) => {
    const turn = (i / panels) * 2 * Math.PI
    return [Math.cos(turn) * radius, Math.sin(turn) * radius] as const
  })
  return edge
    .slice(1)
    .map(([bx, by], i) => {
      const [ax, ay] = edge[i]
      return { nearness: ax + ay + bx + by, side: (ax + bx - ay - by) / (2 * radius), a: at(x + ax, y + ay, z), b: at(x + bx, y + by, z) }
    })
    .sort((one, other) => one.nearness - other.nearness)
    .map(({ side, a, b }) =>
      polygon([top, a, b], shade(colour, 0.04 - 0.24 * side), {
        stroke: shade(colour, -0.2),
        'stroke-width': 0.6,
        'stroke-linejoin': 'round',
      }),
    )
    .join('')
}

/** A round wall or a basin: light on its left, dark on its right. */
export function drum(x: number, y: number, z: number, radius: number, height: number, colour: string): string {
  const [cx, low] = at(x, y, z)
  const [, high] = at(x, y, z + height)
  const [rx, ry] = [(radius * cell.width) / Math.SQRT2, (radius * cell.height) / Math.SQRT2]
  const slices = [0.06, 0, -0.08, -0.18, -0.28]
  const wall = slices.map((light, i) => {
    const [from, to] = [-Math.cos((i / slices.length) * Math.PI), -Math.cos(((i + 1) / slices.length) * Math.PI)]
    const bend = (side: number) => Math.sqrt(1 - side * side) * ry
    const [a, b] = [cx + from * rx, cx + to * rx]
    return path(`M${a} ${high + bend(from)}L${a} ${low + bend(from)}A${rx} ${ry} 0 0 0 ${b} ${low + bend(to)}L${b} ${high + bend(to)}Z`, {
      fill: shade(colour, light),
      stroke: shade(colour, light),
      'stroke-width': 0.7,
    })
  })
  return `${wall.join('')}<ellipse cx="${cx}" cy="${high}" rx="${rx}" ry="${ry}" fill="${shade(colour, 0.2)}"/>`
}
