import { at, box } from '../iso'
import { circle, ellipse, groundShadow, type Look, type Point, path, place, shade } from '../svg'
import { freeSet } from '../ui/free'

/** Soft solids and flat faces: what every decoration is put together from. */

/** Draws flat on one face of the isometric world, 48 units to a cell, starting at the given corner. */
const onFace = (matrix: string) => (x: number, y: number, z: number, content: string) => {
  const [px, py] = at(x, y, z)
  return `<g transform="matrix(${matrix} ${px.toFixed(1)} ${py.toFixed(1)})">${content}</g>`
}

/** On a wall that looks to the lower left: first along x, then down. */
export const onFront = onFace('1 .5 0 1')
/** On a wall that looks to the lower right: first away from the viewer, then down. */
export const onSide = onFace('1 -.5 0 1')
/** On the ground or on a table. */
export const onTop = onFace('1 .5 -1 .5')

/** Draws upright, as the viewer sees it, at a point of the world. */
export const stand = (x: number, y: number, z: number, content: string, scale: number | Point = 1, turn = 0) =>
  place(...at(x, y, z), content, scale, turn)

export const rectangle = (x: number, y: number, width: number, height: number, fill: string, round = 0, look: Look = {}) =>
  path(
    `M${x + round} ${y}h${width - 2 * round}q${round} 0 ${round} ${round}v${height - 2 * round}q0 ${round} ${-round} ${round}h${2 * round - width}q${-round} 0 ${-round} ${-round}v${2 * round - height}q0 ${-round} ${round} ${-round}z`,
    { fill, ...look },
  )

export const line = (d: string, stroke: string, width: number, look: Look = {}) =>
  path(d, { stroke, 'stroke-width': width, fill: 'none', 'stroke-linecap': 'round', 'stroke-linejoin': 'round', ...look })

/** A picture of the free icon set, centred. */
export const icon = (name: string, x: number, y: number, size: number, turn = 0) =>
  place(x, y, `<g transform="scale(${size / 32}) translate(-16 -16)">${freeSet[name].body}</g>`, 1, turn)

/** A soft round shadow for something in the middle of n x n cells. */
export const shadow = (cells: number, radius = cells * 31) => stand(cells / 2, cells / 2, 0, groundShadow(radius))

/** A block whose upper edges catch the light. */
export function block(x: number, y: number, z: number, width: number, depth: number, height: number, colour: string): string {
  const [left, front, right] = [at(x, y + depth, z + height), at(x + width, y + depth, z + height), at(x + width, y, z + height)]
  return box(x, y, z, width, depth, height, colour) + line(`M${left}L${front}L${right}`, shade(colour, 0.5), 1.2)
}

/** A paved, rounded place for a building of n x n cells. */
export const pad = (
  cells: number,
  colour: string,
  ...houses: readonly (readonly [x: number, y: number, width: number, depth: number])[]
) => {
  const tile = (inset: number, fill: string) => rectangle(inset, inset, cells * 48 - 2 * inset, cells * 48 - 2 * inset, fill, 9)
  return (
    stand(0, 0, 0, place(0, 3, onTop(0, 0, 0, tile(2, shade(colour, -0.22))))) +
    onTop(0, 0, 0, tile(2, colour) + tile(6, shade(colour, 0.3))) +
    houses
      .map(([x, y, width, depth]) =>
        onTop(x, y, 0, rectangle(0, 0, (width + 0.22) * 48, (depth + 0.05) * 48, '#4a2f45', 5, { opacity: 0.2 })),
      )
      .join('')
  )
}

/** A round thing with a dark side and a spot of light. */
export const ball = (x: number, y: number, rx: number, ry: number, colour: string) =>
  ellipse(x, y, rx, ry, shade(colour, -0.2)) +
  ellipse(x - rx * 0.1, y - ry * 0.1, rx * 0.88, ry * 0.88, colour) +
  ellipse(x - rx * 0.36, y - ry * 0.42, rx * 0.28, ry * 0.2, shade(colour, 0.6))

/** An upright post, light on its left; x and y are its foot. */
export const post = (x: number, y: number, width: number, height: number, colour: string) =>
  rectangle(x - width / 2, y - height, width, height, shade(colour, -0.2), width * 0.3) +
  rectangle(x - width / 2, y - height, width * 0.6, height, shade(colour, 0.12), width * 0.3)

/** Evenly spread places in a disc of radius 1, from the middle outwards. */
export const spread = (count: number, turn = 0): Point[] =>
  Array.from({ length: count }, (_, i) => {
    const [angle, distance] = [turn + i * 2.39996, Math.sqrt((i + 0.5) / count)]
    return [Math.cos(angle) * distance, Math.sin(angle) * distance]
  })

/** A soft heap of puffs (foliage, smoke, popcorn): each rests on the ones above it, the upper left ones catch the light. */
export function puffs(list: readonly (readonly [x: number, y: number, radius: number])[], colour: string): string {
  const middle = list.reduce((sum, [x, y]) => sum + x + 2 * y, 0) / list.length
  const puff =
    (size: number, shift: number, light: number) =>
    ([x, y, r]: readonly [number, number, number]) =>
      circle(x - r * shift, y - r * shift * 1.4, r * size, shade(colour, light))
  const heap = [...list].sort((one, other) => one[1] - other[1])
  const lit = list.filter(([x, y]) => x + 2 * y <= middle + 4)
  return (
    heap.map(puff(1, 0, -0.24)).join('') +
    heap.map((one) => puff(0.93, 0.05, -0.06)(one) + puff(0.82, 0.11, 0)(one)).join('') +
    lit.map(puff(0.46, 0.3, 0.2)).join('')
  )
}
