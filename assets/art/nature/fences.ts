import { at } from '../iso'
import { circle, ellipse, type Point, path, polygon, shade } from '../svg'
import { times } from './chance'

/** What a fence is made of: a post standing on (0, 0) and what hangs between two posts. */
export interface FenceStyle {
  post: string
  rail: (from: Point, to: Point) => string
}

/** A round pole, light on its left. */
export const pole = (height: number, width: number, colour: string) =>
  path(`M${-width / 2} ${-height}V0Q0 ${width / 2} ${width / 2} 0V${-height}Z`, { fill: colour }) +
  path(`M${width * 0.12} ${-height}V${width * 0.24}Q${width * 0.4} ${width * 0.2} ${width / 2} 0V${-height}Z`, {
    fill: shade(colour, -0.22),
  }) +
  ellipse(0, -height, width / 2, width / 4, shade(colour, 0.28))

/** Straight beams at some heights (in px). */
export const beams =
  (heights: readonly number[], thick: number, colour: string, topping = '') =>
  ([ax, ay]: Point, [bx, by]: Point) =>
    heights
      .map((z) => {
        const strip = (up: number, low: number, fill: string) =>
          polygon(
            [
              [ax, ay - z - up],
              [bx, by - z - up],
              [bx, by - z + low],
              [ax, ay - z + low],
            ],
            fill,
          )
        return (
          strip(thick / 2, thick / 2, ay < by === ax < bx ? shade(colour, -0.08) : shade(colour, -0.2)) +
          strip(thick / 2, -thick / 5, topping || shade(colour, 0.2))
        )
      })
      .join('')

/** Ropes or chains that sag, with something threaded on their middle. */
export const ropes =
  (heights: readonly number[], colour: string, look: Record<string, string | number> = {}, bead = '') =>
  ([ax, ay]: Point, [bx, by]: Point) =>
    heights
      .map((z) => {
        const [mx, my] = [(ax + bx) / 2, (ay + by) / 2 - z]
        return (
          path(`M${ax} ${ay - z}Q${mx} ${my + 8} ${bx} ${by - z}`, { stroke: colour, 'stroke-width': 2.6, fill: 'none', ...look }) +
          (bead && circle(mx, my + 4, 3.6, bead) + circle(mx - 1, my + 3, 1.2, '#ffffff'))
        )
      })
      .join('')

/** The fence of a square: its far half stands behind what lives there, its near half in front. */
export function fence(cells: number, { post, rail }: FenceStyle): { back: string; front: string } {
  const steps = cells * 2
  const side = (from: Point, to: Point) => {
    const spots = times(steps + 1, (i) => at(from[0] + ((to[0] - from[0]) * i) / steps, from[1] + ((to[1] - from[1]) * i) / steps))
    return spots
      .map((spot, i) => (i ? rail(spots[i - 1], spot) : '') + (i ? standing(spots[i - 1]) : '') + (i === steps ? standing(spot) : ''))
      .join('')
  }
  const standing = ([x, y]: Point) => `<g transform="translate(${x} ${y})">${post}</g>`
  const inset = 0.08
  const [low, high] = [inset, cells - inset]
  return {
    back: side([low, low], [high, low]) + side([low, low], [low, high]),
    front: side([high, low], [high, high]) + side([low, high], [high, high]),
  }
}
