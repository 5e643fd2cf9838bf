import { limb } from '../creature'
import { at } from '../iso'
import { circle, ellipse, outline, type Point, path, place, polygon, shade } from '../svg'
import { ball, line, onFront, post, rectangle } from './shapes'

/** Parts that many stalls and decorations share. */

/** A striped cloth roof that slopes to the front, with a scalloped hem. */
export function awning(
  x: number,
  y: number,
  z: number,
  width: number,
  depth: number,
  drop: number,
  colours: readonly string[],
  stripes = 6,
): string {
  const step = width / stripes
  const cloth = Array.from({ length: stripes }, (_, i) => {
    const [a, b, colour] = [x + i * step, x + (i + 1) * step, colours[i % colours.length]]
    const half = step * 24
    return (
      polygon([at(a, y, z + drop), at(b, y, z + drop), at(b, y + depth, z), at(a, y + depth, z)], shade(colour, 0.08), {
        stroke: shade(colour, 0.08),
        'stroke-width': 0.5,
      }) + onFront(a, y + depth, z, path(`M0 -0.5v5a${half} ${half} 0 0 0 ${half * 2} 0v-5z`, { fill: shade(colour, -0.12) }))
    )
  })
  const side = polygon(
    [at(x + width, y, z + drop), at(x + width, y + depth, z), at(x + width, y + depth, z - 0.1), at(x + width, y, z - 0.1)],
    shade(colours[0], -0.24),
  )
  return side + cloth.join('')
}

/** A domed cloth roof of coloured panels; x and y are its middle, z its hem. `turned` counts panels. */
export function canopy(
  x: number,
  y: number,
  z: number,
  radius: number,
  height: number,
  colours: readonly string[],
  panels = 12,
  dome = 0.55,
  turned = 0,
): string {
  const rim = (turn: number, out = 1, up = 0): Point => at(x + Math.cos(turn) * radius * out, y + Math.sin(turn) * radius * out, z + up)
  const top = at(x, y, z + height)
  return Array.from({ length: panels }, (_, i) => {
    const [from, to] = [i, i + 1].map((edge) => ((edge + turned) / panels) * 2 * Math.PI)
    const middle = (from + to) / 2
    const bulge = (turn: number) => rim(turn, 0.62, height * (0.38 + dome * 0.55))
    const light = 0.02 - 0.14 * (Math.cos(middle) - Math.sin(middle))
    const d = `M${top}Q${bulge(from)} ${rim(from)}Q${rim(middle, 1.04, -0.13)} ${rim(to)}Q${bulge(to)} ${top}Z`
    const fill = shade(colours[i % colours.length], light)
    return { near: Math.cos(middle) + Math.sin(middle), picture: path(d, { fill, stroke: fill, 'stroke-width': 0.5 }) }
  })
    .sort((one, other) => one.near - other.near)
    .map(({ picture }) => picture)
    .join('')
}

/** A cart wheel that stands along x. */
export const wheel = (x: number, y: number, radius: number, colour: string) =>
  onFront(
    x,
    y,
    radius / 48,
    circle(2, -1, radius, shade(colour, -0.5)) +
      circle(0, 0, radius, colour) +
      circle(0, 0, radius * 0.68, shade(colour, 0.65)) +
      [0, 45, 90, 135]
        .map(
          (turn) =>
            `<path d="M${-radius * 0.7} 0h${radius * 1.4}" stroke="${colour}" stroke-width="${radius * 0.16}" transform="rotate(${turn})"/>`,
        )
        .join('') +
      circle(0, 0, radius * 0.24, shade(colour, -0.25)),
  )

export interface Stall {
  cloth: readonly string[]
  wood: string
  width: number
  depth: number
  /** What lies on the counter and hangs on its front; drawn before the roof. */
  goods: string
}

/** An open stall in the middle of its cells: back wall, counter, four posts and an awning. */
export function stall(cells: number, { cloth, wood, width, depth, goods }: Stall): string {
  const [x, y] = [(cells - width) / 2, (cells - depth) / 2]
  const [x1, y1] = [x + width, y + depth]
  const pole = (px: number, py: number, height: number) => post(...at(px, py), 4, height, wood)
  return (
    polygon([at(x, y, 1.35), at(x1, y, 1.35), at(x1, y), at(x, y)], shade(wood, -0.45)) +
    polygon([at(x, y, 1.35), at(x, y1, 1.05), at(x, y1), at(x, y)], shade(wood, -0.36)) +
    pole(x1, y, 66) +
    goods +
    pole(x, y1, 57) +
    pole(x1, y1, 57) +
    awning(x - 0.08, y - 0.04, 1.16, width + 0.16, depth + 0.16, 0.36, cloth, Math.round(width * 8))
  )
}

/** A flag that waves to the right on a short staff. */
export const pennant = (x: number, y: number, colour: string, size = 1) =>
  place(
    x,
    y,
    line('M0 0v-20', '#a86f3d', 2) +
      path('M1 -20q8 -3 17 4q-8 4 -17 7z', { fill: colour }) +
      path('M1 -14q8 0 17 -2q-8 4 -17 7z', { fill: shade(colour, -0.2) }),
    size,
  )

/** Little flags on a cord that hangs between two points. */
export function bunting([ax, ay]: Point, [bx, by]: Point, sag: number, colours: readonly string[], count = 6): string {
  const cord = (t: number): Point => [ax + (bx - ax) * t, ay + (by - ay) * t + 4 * sag * t * (1 - t)]
  const flags = Array.from({ length: count }, (_, i) => {
    const [a, b] = [cord((i + 0.12) / count), cord((i + 0.88) / count)]
    return polygon([a, b, [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2 + 8]], colours[i % colours.length])
  })
  return line(`M${ax} ${ay}Q${(ax + bx) / 2} ${(ay + by) / 2 + 2 * sag} ${bx} ${by}`, '#fff6dc', 1.2) + flags.join('')
}

/** Warm bulbs along a line. */
export const bulbs = ([ax, ay]: Point, [bx, by]: Point, count: number, radius = 1.7) =>
  Array.from({ length: count }, (_, i) => {
    const t = (i + 0.5) / count
    return circle(ax + (bx - ax) * t, ay + (by - ay) * t, radius, i % 2 ? '#fff3b0' : '#ffd23f')
  }).join('')

/** A baby dinosaur that stands on (0, 0) and looks to the right. */
export const baby = (colour: string, belly = '#fff0c9') => {
  const thin = { 'stroke-width': 1.5 }
  const foot = (x: number, light: number) => ellipse(x, -2, 4.4, 3.4, shade(colour, light), { stroke: outline, 'stroke-width': 1.5 })
  return (
    foot(-3, -0.2) +
    limb(
      [
        [-21, -7, 1.2],
        [-11, -9, 5],
        [0, -12, 8.6],
        [4, -21, 6.6],
        [7, -30, 9.4],
        [15, -28, 6.4],
      ],
      colour,
      thin,
    ) +
    ellipse(3, -11, 5, 6.4, belly) +
    ellipse(14, -26, 5.4, 3, belly) +
    foot(5, 0) +
    line('M2 -17q4 4 9 1', shade(colour, -0.3), 3) +
    line('M15 -26q4 1 6 -2', outline, 1.2) +
    circle(9, -33, 3.4, '#fff') +
    circle(10, -32.8, 2.3, '#2b2b33') +
    circle(10.8, -33.8, 0.8, '#fff')
  )
}

/** A clay or wooden pot; x and y are the middle of its foot. */
export const pot = (x: number, y: number, radius: number, height: number, colour: string) =>
  path(
    `M${x - radius} ${y - height}L${x - radius * 0.7} ${y}q${radius * 0.7} ${radius * 0.5} ${radius * 1.4} 0L${x + radius} ${y - height}z`,
    { fill: colour },
  ) +
  path(
    `M${x + radius * 0.2} ${y - height}L${x + radius * 0.15} ${y + radius * 0.24}q${radius * 0.3} 0 ${radius * 0.55} ${-radius * 0.24}L${x + radius} ${y - height}z`,
    { fill: shade(colour, -0.2) },
  ) +
  ellipse(x, y - height, radius * 1.12, radius * 0.56, shade(colour, 0.22)) +
  ellipse(x, y - height, radius * 0.85, radius * 0.38, '#6b4428')

/** Rounded stones; each is a middle and a half width. */
export const stones = (list: readonly (readonly [x: number, y: number, radius: number])[], colour = '#c9c2b4') =>
  list.map(([x, y, r]) => ball(x, y - r * 0.5, r, r * 0.72, colour)).join('')

/** Stones around something on the ground; the nearer ones cover its foot. */
export const stoneRing = (count: number, radius: number, size: number, inside: string, colour?: string) => {
  const ring = Array.from({ length: count }, (_, i) => {
    const turn = (i / count) * 2 * Math.PI
    return [Math.cos(turn) * radius, (Math.sin(turn) * radius) / 2 + 2, size * (0.84 + ((i * 7) % 5) * 0.08)] as const
  }).sort((one, other) => one[1] - other[1])
  return stones(ring.slice(0, count / 2), colour) + inside + stones(ring.slice(count / 2), colour)
}

/** A framed window on a wall. */
export const opening = (x: number, y: number, width: number, height: number, frame: string, inside: string) =>
  rectangle(x - 2.5, y - 2.5, width + 5, height + 5, frame, 3) + rectangle(x, y, width, height, inside, 2)

/** A roof whose gable looks to the front, with a light trim. */
export function frontGable(
  x: number,
  y: number,
  z: number,
  width: number,
  depth: number,
  height: number,
  colour: string,
  wall: string,
): string {
  const eaves = 0.1
  const [x0, x1, y1, middle] = [x - eaves, x + width + eaves, y + depth + 0.02, x + width / 2]
  const [left, right, peak, far] = [at(x0, y1, z), at(x1, y1, z), at(middle, y1, z + height), at(middle, y - eaves, z + height)]
  const rows = [0.25, 0.5, 0.75].map((t) => {
    const along = (a: Point, b: Point): Point => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t]
    return line(`M${along(far, at(x1, y - eaves, z))}L${along(peak, right)}`, shade(colour, -0.28), 1.6)
  })
  return (
    polygon([far, peak, left, at(x0, y - eaves, z)], shade(colour, 0.2)) +
    polygon([left, right, peak], wall) +
    polygon([far, peak, right, at(x1, y - eaves, z)], shade(colour, -0.14)) +
    rows.join('') +
    line(`M${left}L${peak}L${right}`, shade(colour, 0.28), 4)
  )
}

/** A small open flower on its stem. */
export const daisy = (colour: string) =>
  line('M0 0v-5', '#3f9447', 1.6) +
  [0, 72, 144, 216, 288]
    .map(
      (turn) =>
        `<ellipse cy="-3" rx="2.4" ry="3.2" fill="${shade(colour, turn > 100 && turn < 220 ? -0.16 : 0.08)}" transform="translate(0 -8) rotate(${turn})"/>`,
    )
    .join('') +
  circle(0, -8, 1.9, '#ffe066')
