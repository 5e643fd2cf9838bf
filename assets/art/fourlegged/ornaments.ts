import type { LimbPoint } from '../creature'
import { circle, ellipse, outline, place } from '../svg'
import type { Part, Ridge, Spike } from './row'
import { beside, curve, type Ends, flesh, type Sample, steps } from './skin'

export const closed: Ends = { start: true, end: true }

/** Horns, frills, crests and locks, with their marks. */
export const grown = (parts: readonly Part[] = []) =>
  parts
    .map(
      ({ points, colour, dots = [] }) =>
        flesh(curve(points), colour, closed) +
        dots.map(([x, y, r]) => circle(x, y, r, '#fff3d6', { stroke: outline, 'stroke-width': 1.4 })).join(''),
    )
    .join('')

/** Plates and spikes that stand on a part of the spine, from one of its points to another. */
export function ridge(ridges: readonly Ridge[], spine: readonly Sample[], from: number, to: number): string {
  const back = beside(spine, -0.8)
  const spike = ([along, length, root, middle, lean = 0]: Spike, colour: string) => {
    const i = Math.round(along * steps)
    const [x, y] = back[i]
    const up = Math.atan2(y - spine[i].y, x - spine[i].x) - lean
    const at = (share: number, radius: number): LimbPoint => [x + Math.cos(up) * length * share, y + Math.sin(up) * length * share, radius]
    return flesh(curve([at(0, root), at(0.4, middle), at(0.75, middle * 0.52), at(1, 0.8)]), colour, closed)
  }
  const here = ([along]: Spike) => along >= from && along < to
  return ridges
    .flatMap(({ colours, spikes }) => spikes.map((one, i) => (here(one) ? spike(one, colours[i % colours.length]) : '')))
    .join('')
}

/** A round knob of armour, lit from above. */
export const knob = ([x, y, r]: LimbPoint, colour: string) =>
  ellipse(x, y, r, r * 0.82, colour, { stroke: outline, 'stroke-width': 1.6 }) +
  ellipse(x - r * 0.2, y - r * 0.28, r * 0.45, r * 0.28, '#ffffff', { opacity: 0.5 })

/** A twig of three leaves. */
export const twig = (size: number) => {
  const leaf = flesh(
    curve([
      [2 * size, 0, 1],
      [9 * size, 0, 4.8 * size],
      [17 * size, 0, 0.8],
    ]),
    '#6ecb3c',
    closed,
  )
  return [-52, 0, 52].map((turn) => place(0, 0, leaf, 1, turn)).join('')
}
