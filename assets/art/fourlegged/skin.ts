import type { LimbPoint } from '../creature'
import { ellipse, outline, type Point, path, shade } from '../svg'

/** An end is round with a line, or open where the piece melts into the one it grows from. */
export interface Ends {
  start: boolean
  end: boolean
}

/** A spot: where on the spine, how far from its middle (-1 the back, 1 the belly), how large beside the girth. */
export type Spot = readonly [along: number, across: number, size: number]

const lineWidth = 2.6

/** How many points stand for one of a curve after it was made smooth. */
export const steps = 12

/** A point of a smooth curve: place and girth, the way the curve runs there, and how fast its girth grows. */
export interface Sample {
  x: number
  y: number
  radius: number
  dx: number
  dy: number
  growth: number
  /** Whether the edge at belly and back lies inside the body, as it does in a sharp bend. */
  buried: readonly [belly: boolean, back: boolean]
}

const within = (value: number, limit = 0.95) => Math.max(-limit, Math.min(limit, value))

/** Where the circles of a girth touch their common edge; at -1 this is the back, at 1 the belly. */
function edgeOf({ x, y, radius, dx, dy, growth }: Omit<Sample, 'buried'>, across: number): Point {
  const behind = within(growth * Math.abs(across))
  const [out, back] = [radius * across * Math.sqrt(1 - behind ** 2), radius * Math.abs(across) * behind]
  return [x - dy * out - dx * back, y + dx * out - dy * back]
}

/** Points close together on the smooth curve through the given ones: `steps` of them from one to the next. */
export function curve(points: readonly LimbPoint[]): Sample[] {
  const dense = points.slice(1).flatMap((to, i) => {
    const [before, from, after] = [points[Math.max(0, i - 1)], points[i], points[Math.min(points.length - 1, i + 2)]]
    return Array.from({ length: steps }, (_, step): LimbPoint => {
      const t = step / steps
      const value = (k: 0 | 1 | 2) => {
        const [bend, twist] = [2 * before[k] - 5 * from[k] + 4 * to[k] - after[k], 3 * from[k] - before[k] - 3 * to[k] + after[k]]
        return 0.5 * (2 * from[k] + (to[k] - before[k]) * t + bend * t ** 2 + twist * t ** 3)
      }
      return [value(0), value(1), Math.max(0.5, value(2))]
    })
  })
  dense.push(points[points.length - 1])
  const covered = ([x, y]: Point) => dense.some(([cx, cy, radius]) => Math.hypot(x - cx, y - cy) < radius - 0.15)
  return dense.map(([x, y, radius], i) => {
    const [a, b] = [dense[Math.max(0, i - 1)], dense[Math.min(dense.length - 1, i + 1)]]
    const length = Math.hypot(b[0] - a[0], b[1] - a[1]) || 1
    const sample = { x, y, radius, dx: (b[0] - a[0]) / length, dy: (b[1] - a[1]) / length, growth: within((b[2] - a[2]) / length) }
    return { ...sample, buried: [covered(edgeOf(sample, 1)), covered(edgeOf(sample, -1))] }
  })
}

export const moved = (samples: readonly Sample[], [x, y]: Point): Sample[] => samples.map((one) => ({ ...one, x: one.x + x, y: one.y + y }))

/** How far beside the middle something runs; it may change along the piece (0 to 1). */
type Across = number | ((along: number) => number)

/** The line beside the middle of a piece. */
export const beside = (samples: readonly Sample[], across: Across): Point[] =>
  samples.map((one, i) => edgeOf(one, typeof across === 'number' ? across : across(i / (samples.length - 1))))

const write = (points: readonly Point[]) => points.map(([x, y]) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')

/** The way around a piece: an open end is left out (M) or closed by a straight line (L). */
function rim(samples: readonly Sample[], ends: Ends, open: 'M' | 'L', belly: readonly Point[], back: readonly Point[]): string {
  const [first, last] = [samples[0], samples[samples.length - 1]]
  const arc = (radius: number, more: boolean, to: Point) => `A${radius.toFixed(2)} ${radius.toFixed(2)} 0 ${more ? 1 : 0} 0 ${write([to])}`
  const home = [...back].reverse()
  return `M${write(belly)}${ends.end ? `${arc(last.radius, last.growth > 0, home[0])}L` : open}${write(home)}${ends.start ? arc(first.radius, first.growth < 0, belly[0]) : ''}`
}

/** The same piece, longer at its ends. */
function longer(samples: readonly Sample[], start: number, end: number): Sample[] {
  const beyond = (one: Sample, by: number): Sample => ({ ...one, x: one.x + one.dx * by, y: one.y + one.dy * by })
  return [...(start ? [beyond(samples[0], -start)] : []), ...samples, ...(end ? [beyond(samples[samples.length - 1], end)] : [])]
}

/** The skin's shape; it reaches a little under its neighbour, so that no gap shows between them. */
function area(samples: readonly Sample[], ends: Ends): string {
  const under = ({ growth }: Sample) => 1 + lineWidth * 1.3 * Math.abs(growth)
  const whole = longer(samples, ends.start ? 0 : under(samples[0]), ends.end ? 0 : under(samples[samples.length - 1]))
  return rim(whole, ends, 'L', beside(whole, 1), beside(whole, -1))
}

/** How many points of the belly's and of the back's line are left out at the start of a piece. */
type Bare = readonly [belly: number, back: number]

/** The line around a piece, drawn below its skin so that only its outer half shows. The round end below an open one carries the line across it. */
function line(samples: readonly Sample[], ends: Ends, bare: Bare = [0, 0]): string {
  const near = (one: Sample, end: Sample) => Math.hypot(one.x - end.x, one.y - end.y) < 1.5
  const [first, last] = [samples[0], samples[samples.length - 1]]
  const side = (across: 1 | -1, k: 0 | 1) => {
    const points = beside(samples, across)
    const seen = points.filter((_, i) => {
      const one = samples[i]
      if ((ends.start && one === first) || (ends.end && one === last)) return true
      return i >= bare[k] && !one.buried[k] && (ends.start || !near(one, first)) && (ends.end || !near(one, last))
    })
    return seen.length ? seen : points.slice(-1)
  }
  const look = {
    fill: 'none',
    stroke: outline,
    'stroke-width': lineWidth * 2,
    'stroke-linejoin': 'round',
    'stroke-linecap': bare[1] ? 'round' : undefined,
  }
  return path(rim(samples, ends, 'M', side(1, 0), side(-1, 1)), look)
}

/** A piece in one colour. */
export const flesh = (samples: readonly Sample[], colour: string, ends: Ends, bare?: Bare): string =>
  line(samples, ends, bare) + path(area(samples, ends), { fill: colour })

/** Where a spot lies on a spine, and how large it is. */
export function spotAt(spine: readonly Sample[], [along, across, size]: Spot): LimbPoint {
  const one = spine[Math.round(along * steps)]
  return [...edgeOf(one, across), size * one.radius]
}

/** A stripe along a piece between two distances from its middle. */
const stripe = (samples: readonly Sample[], from: Across, to: Across, colour: string, opacity = 1) =>
  path(`M${write(beside(samples, from))}L${write(beside(samples, to).reverse())}Z`, { fill: colour, opacity })

interface Coat {
  colour: string
  belly: string
  spots?: readonly LimbPoint[]
  spotColour?: string
  /** Where the belly begins. */
  bellyLine?: Across
  bare?: Bare
}

let clips = 0

/** A piece with a pale belly, a light back and darker spots. */
export function pelt(
  samples: readonly Sample[],
  ends: Ends,
  { colour, belly, spots = [], spotColour = shade(colour, -0.22), bellyLine = 0.34, bare }: Coat,
): string {
  const clip = `skin${clips++}`
  const whole = longer(samples, samples[0].radius * 2, samples[samples.length - 1].radius * 2)
  return (
    line(samples, ends, bare) +
    `<clipPath id="${clip}">${path(area(samples, ends), {})}</clipPath><g clip-path="url(#${clip})">` +
    stripe(whole, -1.3, 1.3, colour) +
    stripe(whole, bellyLine, 1.3, belly) +
    stripe(whole, -0.94, -0.3, shade(colour, 0.2), 0.55) +
    spots.map(([x, y, radius]) => ellipse(x, y, radius, radius * 0.75, spotColour, { opacity: 0.75 })).join('') +
    '</g>'
  )
}
