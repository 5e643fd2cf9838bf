import { Resvg } from '@resvg/resvg-js'
import { catalogue } from '../../fault'
import { pose, type Skeleton } from '../creature'
import { fourLegged, nimbosaurus } from '../fourlegged'
import { type Point, place } from '../svg'
import { twoLegged } from '../twolegged'

/** How large and where the game draws each dinosaur in its windows, from the real size of its figure. */

const dinosaurs: Record<string, { adult: Skeleton; baby: Skeleton }> = catalogue({
  ...fourLegged,
  ...twoLegged,
  Nimbosaurus: { adult: nimbosaurus, baby: nimbosaurus },
})

/** The room above its feet, the largest scale, and where the middle of that room stands. */
interface Room {
  age: 'adult' | 'baby'
  room: Point
  most: number
  feet: Point
}

const rooms = {
  /** A cell of the shops. */
  shop: { age: 'adult', room: [200, 130], most: 0.8, feet: [110, 200] },
  /** Rows and cards about care, and half as large as in the information window. */
  info: { age: 'adult', room: [152, 98], most: 0.56, feet: [90, 142] },
  baby: { age: 'baby', room: [82, 58], most: 0.6, feet: [180, 154] },
  /** The fighters' cells; a fight shows them larger. */
  colosseum: { age: 'adult', room: [130, 82], most: 0.6, feet: [0, 0] },
  /** Shelters of three and of four cells, through which the adult walks, and the baby's place there. */
  home: { age: 'adult', room: [164, 124], most: 0.7, feet: [0, 0] },
  largeHome: { age: 'adult', room: [216, 164], most: 0.8, feet: [0, 0] },
  nursery: { age: 'baby', room: [90, 66], most: 0.5, feet: [0, 0] },
} satisfies Record<string, Room>
/** The adult's holder in a shelter is scaled, so that its stroll keeps all four feet inside the fence. */
export const strollScales = { 3: 0.42, 4: 0.58 }
export type Place = keyof typeof rooms

/** Left, right and upper edge of a standing figure around its feet. */
const edges = new Map<Skeleton, readonly [left: number, right: number, top: number]>()
function edgesOf(figure: Skeleton) {
  const known = edges.get(figure)
  if (known) return known
  const box = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="2000" height="2000">${place(1000, 1000, pose(figure, 'idie', 0))}</svg>`,
  ).getBBox()
  if (!box) throw new Error('There is nothing to measure.')
  const found = [box.x - 1000, box.x + box.width - 1000, box.y - 1000] as const
  edges.set(figure, found)
  return found
}

const round = (value: number) => Math.round(value * 100) / 100

/** The scale at which a dinosaur fits into a place, and where its feet stand there. */
export function standsIn(where: Place, name: string): { scale: number; feet: Point } {
  const { age, room, most, feet }: Room = rooms[where]
  const [left, right, top] = edgesOf(dinosaurs[name][age])
  const scale = round(Math.min(most, room[0] / (right - left), room[1] / -top))
  /** Where it can turn round, its feet stay in the middle. */
  const aside = feet[0] && Math.round((scale * (left + right)) / 2)
  return { scale, feet: [feet[0] - aside, feet[1]] }
}
