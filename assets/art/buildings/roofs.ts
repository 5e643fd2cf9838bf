/*
 * Draws roofs, and for two of the shapes the walls beneath them, as strings of SVG. Corners are
 * worked out in cells and go mostly through solid, plate or loft, which drop faces that look away
 * from the player and tint the others by their direction. The strings are then joined from back to
 * front, because in SVG what comes later covers what came before. The ragged straw takes its
 * numbers from scatter with fixed seeds, so the same thatch looks alike at each drawing.
 */
import { at } from '../iso'
import { type Look, type Point, path, polygon, shade } from '../svg'
import { type Cover, tiles, type Wallpaper } from './patterns'
import { block, ink, loft, onLeft, onRight, onSlope, plate, rectangle, ring, type Spot, scatter, solid } from './space'

export interface House {
  x: number
  y: number
  z?: number
  width: number
  depth: number
  /** How high the walls stand, and how much higher the ridge is. */
  height: number
  rise: number
  wall: string
  roof: string
  /** The direction of the ridge. */
  along?: 'x' | 'y'
  eaves?: number
  cover?: Cover
  paper?: Wallpaper
  /** Drawn on the walls before the roof covers them. */
  front?: string
  look?: Look
}

/** Walls with a gable roof. */
export function house(plan: House): string {
  const { x, y, z = 0, width, depth, height, rise, wall, roof, along = 'x', eaves = 0.16, cover = tiles, paper, front = '', look } = plan
  // From here on u runs along the ridge and v across it, so one set of formulas serves both
  // directions. spot turns them back into x and y.
  const [u0, v0, u1, v1] = along === 'x' ? [x, y, x + width, y + depth] : [y, x, y + depth, x + width]
  const spot = (u: number, v: number, h: number): Spot => (along === 'x' ? [u, v, h] : [v, u, h])
  const [centre, top, thick] = [(v0 + v1) / 2, z + height, 0.11]
  const reach = (v1 - v0) / 2 + eaves
  // The slope keeps its pitch past the wall, so it falls further than rise. With a depth of 2,
  // eaves of 0.16 and a rise of 0.8, reach is 1.16 and fall 0.928. The ridge is lifted by the
  // thickness so that the underside of the plate meets the gable's peak.
  const fall = (rise * reach) / (reach - eaves)
  const ridge = top + rise + thick
  const [start, stop] = [u0 - eaves, u1 + eaves]
  const end = (u: number) => [spot(u, v0, z), spot(u, v0, top), spot(u, centre, top + rise), spot(u, v1, top), spot(u, v1, z)]
  const side = (v: number) => [spot(u0, v, z), spot(u0, v, top), spot(u1, v, top), spot(u1, v, z)]
  const slope = (way: 1 | -1) =>
    plate(
      [
        spot(start, centre, ridge),
        spot(stop, centre, ridge),
        spot(stop, centre + way * reach, ridge - fall),
        spot(start, centre + way * reach, ridge - fall),
      ],
      thick,
      roof,
      look,
    )
  const length = Math.hypot(reach, fall)
  // The cover lies on the slope towards higher v alone. Its down is a unit vector, so 48 pattern
  // units stay one cell along the slope. With the ridge along y it starts at stop and runs
  // backwards, which keeps its right pointing right in the picture.
  const pattern = onSlope(
    spot(along === 'x' ? start : stop, centre, ridge),
    along === 'x' ? [1, 0, 0] : [0, -1, 0],
    spot(0, reach / length, -fall / length),
    cover((stop - start) * 48, length * 48, roof),
  )
  const cap = plate(
    [-0.07, 0.07].flatMap((v, i) => (i ? [stop, start] : [start, stop]).map((u) => spot(u, centre + v, ridge + 0.04))),
    0.09,
    shade(roof, 0.12),
  )
  // The gable stands at the ends of the ridge, so the paper on that wall gets the extra height and
  // the other gets 0.
  const [leftRise, rightRise] = along === 'x' ? [0, rise * 48] : [rise * 48, 0]
  const papers = paper
    ? onLeft(x, y + depth, z, paper(width * 48, height * 48, leftRise, wall)) +
      onRight(x + width, y + depth, z, paper(depth * 48, height * 48, rightRise, shade(wall, -0.15)))
    : ''
  return solid([end(u0), end(u1), side(v0), side(v1)], wall, look) + papers + front + slope(-1) + slope(1) + pattern + cap
}

/** A round roof of straw in layers, ragged at its edges. */
export function thatch(x: number, y: number, z: number, radius: number, height: number, colour: string, layers = 3): string {
  const count = 40
  const corners = ring(0, 0, 1, count, 0)
  // solid finds outward by comparing a face with the middle of all points it is given, and a lone
  // face would be its own middle. Three copies of this low point pull the middle under the roof;
  // having no area, they are never drawn themselves.
  const heart: Spot = [x, y, z - 3]
  return Array.from({ length: layers }, (_, i) => {
    const [low, high, over] = [1 - i / layers, 1 - (i + 1) / layers, Math.min(i, 1)]
    // Layers above the first hang 0.08 further out and 0.09 lower, over the layer beneath. With
    // radius 1.2, height 1.5 and three layers, the second starts at radius 0.88, 0.41 above z,
    // while the first ends at radius 0.8, 0.5 above z.
    const [bottom, top] = [radius * low + 0.08 * over, radius * high]
    const [foot, head] = [z + height * (1 - low) - 0.09 * over, z + height * (1 - high)]
    const bundles = corners.map((from, k) => {
      const to = corners[(k + 1) % count]
      const long = 0.97 + scatter(k + i * 50) * 0.09
      const spot = ([px, py]: Point, r: number, h: number): Spot => [x + px * r, y + py * r, h]
      const points = [spot(from, top, head), spot(to, top, head), spot(to, bottom * long, foot), spot(from, bottom * long, foot)]
      return { nearness: from[0] + from[1] + to[0] + to[1], points, tone: shade(colour, (scatter(k * 7 + i) - 0.5) * 0.14) }
    })
    const sorted = bundles.sort((one, other) => one.nearness - other.nearness)
    const draw = (look: Look) => sorted.map(({ points, tone }) => solid([points, [heart, heart, heart]], tone, look)).join('')
    // The layer is drawn twice: the second pass, with thin lines, covers the wide outlines of the
    // first except around the layer's edge.
    return draw({ 'stroke-width': 3.6 }) + draw({ stroke: shade(colour, -0.24), 'stroke-width': 0.8 })
  }).join('')
}

/** A four-sided roof whose eaves reach out in a soft curve. */
export function curvedRoof(
  x: number,
  y: number,
  z: number,
  width: number,
  depth: number,
  height: number,
  colour: string,
  trim: string,
  top = 0.25,
): string {
  const plan = rectangle(x, y, width, depth)
  const [cx, cy] = [x + width / 2, y + depth / 2]
  const level = (size: number, h: number) => plan.map(([px, py]): Spot => [cx + (px - cx) * size, cy + (py - cy) * size, h])
  const levels = [level(1, z), level(1, z + 0.07), level(0.78, z + height * 0.26), level(0.5, z + height * 0.6), level(top, z + height)]
  // Each step is a body of its own, because the whole profile curves inwards and solid expects no
  // dents. The first is the upright edge of the eaves in the trim colour; the others have no
  // outline, so no rings show.
  const faces = levels.slice(1).map((upper, i) => loft(upper, levels[i], i ? colour : trim, i ? { stroke: 'none' } : {}))
  const between = (a: Spot, b: Spot, t: number) =>
    at(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t, a[2])
      .map((n) => n.toFixed(1))
      .join(' ')
  // Side 1 joins corners 1 and 2, side 2 corners 2 and 3: the two sides that face the player. With
  // t at 0 or 1 the rib falls on a corner, which gives the hips.
  const rib = (side: 1 | 2, t: number) =>
    `M${levels
      .slice(1)
      .map((ring) => between(ring[side], ring[side + 1], t))
      .join('L')}`
  const ribs = ([1, 2] as const).flatMap((side) => Array.from({ length: 11 }, (_, i) => rib(side, (i + 1) / 12)))
  const hips = [rib(1, 0), rib(1, 1), rib(2, 1)].join('')
  return (
    faces.join('') +
    path(ribs.join(''), { ...ink(colour, 1.4), fill: 'none', opacity: 0.45 }) +
    path(hips, { ...ink(trim, 6), fill: 'none' }) +
    path(hips, { stroke: trim, 'stroke-width': 3.4, fill: 'none', 'stroke-linejoin': 'round', 'stroke-linecap': 'round' })
  )
}

/** A pointed roof over a round or many-sided tower. */
export const spire = (x: number, y: number, z: number, radius: number, height: number, colour: string, corners = 12) =>
  block(ring(x, y, radius, corners), z, height, colour, 0.02, { 'stroke-width': 1 })

/** A long half-round hall whose end looks to the lower left. */
export function vault(
  x: number,
  y: number,
  width: number,
  depth: number,
  wallHeight: number,
  rise: number,
  wall: string,
  roof: string,
  front: string,
): string {
  const count = 12
  // Goes from the left foot of the arch at angle pi to the right foot at angle 0, in 13 points.
  // Arcs made with different grow therefore match point by point, which strips, rim and under rely
  // on.
  const arc = (grow: number, at: number, lift = 0) =>
    Array.from({ length: count + 1 }, (_, i): Spot => {
      const angle = Math.PI * (1 - i / count)
      return [x + width / 2 + Math.cos(angle) * (width / 2 + grow), at, wallHeight + lift + Math.sin(angle) * (rise + grow)]
    })
  const hall = (inner: readonly Spot[]): Spot[] => [[x, inner[0][1], 0], ...inner, [x + width, inner[0][1], 0]]
  const walls = solid(
    [
      hall(arc(0, y)),
      hall(arc(0, y + depth)),
      [
        [x + width, y, 0],
        [x + width, y + depth, 0],
        [x + width, y + depth, wallHeight],
        [x + width, y, wallHeight],
      ],
    ],
    wall,
  )
  const [back, near, inner] = [arc(0.1, y - 0.1), arc(0.1, y + depth + 0.14), arc(0, y + depth + 0.14)]
  const heart: Spot = [x + width / 2, y + depth / 2, 0]
  const strips = near.slice(1).map((spot, i) =>
    solid(
      [
        [back[i], back[i + 1], spot, near[i]],
        [heart, heart, heart],
      ],
      i % 2 ? roof : shade(roof, 0.08),
    ),
  )
  const rim = near.slice(1).map((spot, i) =>
    solid(
      [
        [near[i], spot, inner[i + 1], inner[i]],
        [heart, heart, heart],
      ],
      shade(roof, 0.3),
      { 'stroke-width': 0.8 },
    ),
  )
  const wall0 = arc(0, y + depth)
  const under = inner.slice(1).map((spot, i) =>
    polygon(
      [inner[i], spot, wall0[i + 1], wall0[i]].map((point) => at(...point)),
      shade(roof, -0.45),
    ),
  )
  // The front drawings lie on the walls but beneath the overhang, so the roof's edge can cover
  // them.
  return walls + front + under.join('') + strips.join('') + rim.join('')
}
