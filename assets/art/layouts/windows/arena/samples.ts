import { busts } from '../../../people/busts'
import { type Point, place } from '../../../svg'
import { type Change, draw, type State } from '../../draw'
import { standing } from '../../figures'
import { portrait } from '../../pictures'

/** What the running game puts into the windows of the arena. */

/** A fighter around its feet; it looks to the right, or to the left below 0. */
export const beast = (name: string, size = 1, moment = 0.2): string => standing('colosseum', name, size, [0, 0], moment).picture ?? ''

export const somebody = (name: keyof typeof busts, size = 66): Change => ({ picture: portrait(busts[name], size) })

/** A bar of some width that is filled to a part of 1. */
export const filled = (path: string, [width, height]: Point, part: number): State => ({
  [`${path}.bar`]: { size: [Math.max(height - 6, (width - 6) * part), height - 6] },
})

/** Puts changes below a path. */
export const under = (path: string, state: State): State =>
  Object.fromEntries(Object.entries(state).map(([name, change]) => [`${path}.${name}`, change]))

/** Components inside an empty place, each with its upper left corner there. */
export const inside = (items: readonly { component: string; at: Point; state: State; scale?: number }[], size: Point = [0, 0]): Change => ({
  picture: place(
    -size[0] / 2,
    -size[1] / 2,
    items.map(({ component, at, state, scale }) => place(...at, draw(component, undefined, state), scale)).join(''),
  ),
})

/** A button that can't be pressed now. */
export const greyed = (component: string, size: Point, title: string): Change => ({
  picture: `<filter id="grey"><feColorMatrix type="saturate" values="0"/></filter><g filter="url(#grey)">${place(-size[0] / 2, -size[1] / 2, draw(component, size, { title }))}</g>`,
})
