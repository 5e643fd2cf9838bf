/*
 * Builds a rock from four uneven rings of twelve corners, joins them with shaded faces and trims
 * the top with grass. Only the front is drawn, since the top covers the rest.
 */
import { circle, type Point, polygon, shade } from '../svg'
import { between, dice, times } from './chance'

/** A rock with flat faces and a meadow on top; (0, 0) is the middle of its foot. */
export function crag(radius: number, height: number, colour: string, grass: string, seed: number): string {
  // The order of the rolls is part of the shape: another roll in between would change the rock of
  // a given seed.
  const roll = dice(seed)
  const corners = times(12, (i) => {
    const turn = (i / 12) * 2 * Math.PI
    return { turn, reach: between(roll, 0.9, 1.08), lift: between(roll, -5, 5) }
  })
  // Height 0 ignores `lift`, which keeps the foot level on the ground.
  const ring = (spread: number, z: number) =>
    corners.map(
      ({ turn, reach, lift }): Point => [
        Math.cos(turn) * radius * reach * spread,
        Math.sin(turn) * radius * 0.5 * reach * spread - z + (z ? lift : 0),
      ],
    )
  // The second and third rings are close together and widen from 1.02 to 1.08, making a narrow
  // ledge that is lit 0.2 brighter below.
  const levels = [ring(1.16, 0), ring(1.02, height * 0.52), ring(1.08, height * 0.56), ring(0.94, height)]
  const faces = levels.slice(1).flatMap((upper, level) =>
    times(7, (i) => {
      // Adding 11 steps back one corner without going negative, so the seven faces run from corner
      // 11 to corner 6, round the front.
      const [a, b] = [(i + 11) % 12, i % 12]
      // The light comes from the left: outside the ledge, corner 0 at the right gets about -0.23
      // and corner 6 at the left about 0.15.
      const light = -0.2 * Math.cos(corners[b].turn - 0.26) - 0.04 + (level === 1 ? 0.2 : 0) + (i % 2) * 0.04
      return polygon([levels[level][a], levels[level][b], upper[b], upper[a]], shade(colour, light), {
        stroke: shade(colour, light),
        'stroke-width': 0.8,
      })
    }),
  )
  const top = levels[3]
  // Three points per edge, at 0, 1/3 and 2/3, leave out the end because the next edge begins
  // there.
  const rim = top
    .slice(0, 7)
    .flatMap((point, i) =>
      times(
        3,
        (k): Point => [
          point[0] + ((top[i + 1]?.[0] ?? point[0]) - point[0]) * (k / 3),
          point[1] + ((top[i + 1]?.[1] ?? point[1]) - point[1]) * (k / 3),
        ],
      ),
    )
  const cushions = (shift: number, fill: string) => rim.map(([x, y], i) => circle(x, y + shift, 6 + (i % 3) * 2, fill)).join('')
  return faces.join('') + cushions(5, shade(grass, -0.26)) + cushions(1, grass) + polygon(top, grass)
}
