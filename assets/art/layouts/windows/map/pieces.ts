import { at } from '../../../iso'
import { path, place, polygon } from '../../../svg'
import { brown } from '../../../ui/free'
import type { Painter } from '../../painter'

/** One edge of a footprint, from corner to corner; white, so that it can take any colour. */
const edge =
  (rises: boolean): Painter =>
  (width, height) => {
    const [from, to] = rises ? [height - 6, 6] : [6, height - 6]
    const line = (y: number, colour: string, thick: number, opacity = 1) =>
      path(`M6 ${from + y}L${width - 6} ${to + y}`, { stroke: colour, 'stroke-width': thick, 'stroke-linecap': 'round', opacity })
    return line(2, '#3a2008', 9, 0.3) + line(0, '#ffffff', 6.5)
  }

/** Arrows on the ground that point away from the four edges of a footprint. */
const moves: Painter = (width, height) => {
  const reach = width / 96 / 2 - 0.8
  const half = [0.12, 0.16, 0.38, 0.16, 0.38, 0.36, 0.78, 0]
  const side = (turned: 1 | -1) => [0, 2, 4, 6].map((i) => [reach + half[i], turned * half[i + 1]])
  const shape = [...side(1), ...side(-1).reverse()]
  const arrow = (x: number, y: number) =>
    polygon(
      shape.map(([far, aside]) => at(x * far + y * aside, y * far + x * aside)),
      '#ffffff',
      { stroke: brown, 'stroke-width': 3, 'stroke-linejoin': 'round' },
    )
  return place(width / 2, height / 2, arrow(-1, 0) + arrow(0, -1) + arrow(1, 0) + arrow(0, 1))
}

export const pieces = { rising: edge(true), falling: edge(false), moves } satisfies Record<string, Painter>
