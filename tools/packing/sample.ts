import { at } from '../../assets/art/iso'
import type { Change, State } from '../../assets/art/layouts/draw'
import { screens } from '../../assets/art/layouts/screens'
import type { Sample as Shown } from '../../assets/art/layouts/show'
import { drawer } from '../../assets/art/layouts/states'
import { samples } from '../../assets/art/layouts/windows/sheets'
import { park } from '../../assets/art/nature/coast'
import { placing, resources } from '../../assets/art/resources'
import { ground } from '../../assets/art/resources/ground'

/** A full park and what the home screen shows, for the page that draws both. */

export interface Thing {
  /** "ATLAS/NAME.png", or the file of a figure. */
  picture: string
  x: number
  y: number
  depth: number
  scale?: number
  action?: string
}
export interface Sample {
  centre: readonly [number, number]
  things: Thing[]
  /** By the height of the stage from which on it holds. */
  states: Record<number, State>
  /** Windows, each in a state that players meet. */
  windows: Record<string, State>
}

/** An item as the game places it: from the top vertex of its footprint's front cell. */
function item(name: string, x: number, y: number): Thing {
  const atlas = `tile_${name.split('_')[0]}`
  const { cells } = ground[atlas][name]
  const { imgX, imgY } = placing(name)
  const [left, top] = at(x + cells - 1, y + cells - 1)
  return { picture: `${atlas}/${name}.png`, x: park.x + left + imgX, y: park.top + top + imgY, depth: x + y + cells }
}

/** A wood lies on eight by eight cells; its picture counts from a corner of its own. */
function wood(number: number, x: number, y: number): Thing {
  const { corner = [0, 0] } = ground.tile_forest[`forest_${number}`]
  const [left, top] = at(x, y)
  return { picture: `tile_forest/forest_${number}.png`, x: park.x + left + corner[0], y: park.top + top + corner[1], depth: x + y + 8 }
}

const figure = (picture: string, action: string, x: number, y: number, scale: number): Thing => {
  const [left, top] = at(x, y)
  return { picture, action, x: park.x + left, y: park.top + top, depth: x + y + 0.5, scale }
}

const species = Object.keys(resources.skeletons).filter((path) => /dino\/(?!Loading|Airbus).*[^y]$/.test(path))
const houses = ['tile_hut', 'tile_struct', 'tile_shop', 'tile_dec'].flatMap((atlas) => Object.keys(ground[atlas])).slice(0, 40)
const homes = Object.keys(ground.tile_shelter)

/** Rows of items with a street before each. */
function items(): Thing[] {
  const order = houses.flatMap((name, i) => (i % 3 === 1 && homes[(i - 1) / 3] ? [name, homes[(i - 1) / 3]] : [name]))
  const [from, to, row] = [14, 39, 5]
  let [x, y] = [from, 14]
  const things: Thing[] = []
  for (const name of order) {
    const { cells } = ground[`tile_${name.split('_')[0]}`][name]
    if (x + cells > to) [x, y] = [from, y + row]
    things.push(item(name, x, y))
    if (name.startsWith('shelter')) {
      const path = species[homes.indexOf(name)]
      things.push({ ...figure(path, 'walk', x + cells / 2, y + cells / 2, cells === 4 ? 0.8 : 0.6), depth: x + y + cells + 0.1 })
    }
    x += cells
  }
  for (let street = 18; street <= y + 4; street += row)
    for (let cell = from; cell < to; cell++) things.push({ ...item('tile_cobble', cell, street), depth: 0 })
  return things
}

const visitors = Array.from({ length: 10 }, (_, i) =>
  figure(
    `avatars/Avatar_${i < 6 ? i + 1 : 97 + (i % 3)}`,
    i % 4 === 3 ? 'walk_B' : 'walk_F',
    18 + ((i * 7) % 19),
    18.5 + 5 * (i % 4),
    i % 2 ? 0.95 : -0.95,
  ),
)
const woods = [1, 2, 3, 4].flatMap((number, i) => [wood(number, 14 + 8 * i, 6), wood(number, 6, 14 + 8 * i)])

/** Drawings that the game puts in come from elsewhere. */
const plain = (state: State): State =>
  Object.fromEntries(
    Object.entries(state).map(([path, change]) => {
      if (typeof change !== 'object') return [path, change]
      const { picture, ...rest }: Change = change
      return [path, picture ? { ...rest, icon: 'somebody' } : rest]
    }),
  )

const home = screens.home.state ?? {}
export const sample = (): Sample => ({
  centre: [park.x, park.top + at(25, 25)[1]],
  things: [...items(), ...visitors, ...woods],
  windows: Object.fromEntries(
    Object.values(samples)
      .flatMap(Object.values<Shown>)
      .map(({ component, state = {} }) => [component, plain(state)]),
  ),
  states: { 0: plain({ ...home, ...drawer(false, 600) }), 667: plain(home) },
})
