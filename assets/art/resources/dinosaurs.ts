import { type Key, pose, type Skeleton } from '../creature'
import { fourLegged, fourLeggedBeaten, nimbosaurus } from '../fourlegged'
import { people } from '../people'
import { sparkle } from '../scenes/paint'
import { ellipse, place } from '../svg'
import { twoLegged, twoLeggedBeaten } from '../twolegged'
import { free } from '../ui/free'
import { bounds, named, type Picture } from './picture'

/** Everybody who moves, and still pictures of dinosaurs. */

const families = { ...fourLegged, ...twoLegged }

/** The map shows its walkers at half their size; so enlarged, they suit the houses and paths. */
function forMap({ bones, actions }: Skeleton, factor = 1.7): Skeleton {
  const wider = ({ x = 0, y = 0, ...key }: Key): Key => ({ ...key, x: factor * x, y: factor * y })
  const each = <T>(all: Record<string, T>, change: (one: T) => T) => named(all, (name) => name, change)
  return {
    bones: bones.map(({ joint: [x, y], picture, ...bone }) => ({
      ...bone,
      joint: [factor * x, factor * y],
      picture: picture && place(0, 0, picture, factor),
    })),
    actions: each(actions, (action) => ({ ...action, keys: each(action.keys, (keys) => keys.map(wider)) })),
  }
}

/** Each is two files: NAME_ske.bin, its bones and actions, and NAME_ske.png, its pieces. */
export const skeletons: Record<string, Skeleton> = {
  ...named(
    families,
    (name) => `dino/${name}`,
    ({ adult }) => adult,
  ),
  ...named(
    families,
    (name) => `dino/${name}Baby`,
    ({ baby }) => baby,
  ),
  'dino/Nimbosaurus': nimbosaurus,
  'dino/Loading': people.runner,
  'dino/Airbus': people.airship,
  /** Visitors who may have found something, by the numbers of the lost things. */
  'avatars/Avatar_1': forMap(people.boy),
  'avatars/Avatar_2': forMap(people.girl),
  'avatars/Avatar_3': forMap(people.grandfather),
  'avatars/Avatar_4': forMap(people.explorer),
  'avatars/Avatar_5': forMap(people.tourist),
  'avatars/Avatar_6': forMap(people.keeper),
  /** On patrol, come for the new year, and lost. */
  'avatars/Avatar_97': people.patrol,
  'avatars/Avatar_98': forMap(people.newYear, 3),
  'avatars/Avatar_99': forMap(people.lostBaby),
}

/** The handbook lets every picture begin at the same height, so all fields are equally high and everybody stands on their lower edge. */
const portrait = ({ bones, actions }: Skeleton, largest: number, width: number, height: number): Picture => {
  const drawing = pose({ bones: bones.filter(({ name }) => name !== 'shadow'), actions }, 'idie')
  const box = bounds(drawing)
  const size = Math.min(largest, (height - 12) / -box.y, (width - 4) / box.width)
  return { drawing: place(width / 2 - (box.x + box.width / 2) * size, height - 8, drawing, size), field: { x: 0, y: 0, width, height } }
}
const grown = (skeleton: Skeleton) => portrait(skeleton, 0.8, 290, 205)
const young = (skeleton: Skeleton) => portrait(skeleton, 0.72, 132, 92)

/** Stars and birds around a head that has had enough. */
const dizzy =
  ellipse(0, 0, 30, 8, 'none', { stroke: '#fff3b0', 'stroke-width': 2.4, opacity: 0.8 }) +
  [
    [-28, 1],
    [2, -9],
    [27, 3],
  ]
    .map(([x, y]) => place(x, y, free('star', 19, 2.2)))
    .join('') +
  sparkle(-10, 7, 7) +
  sparkle(15, -8, 6)

/** The game puts the middle of the picture's lower edge where the living one has its feet. */
const beaten = ({ bones, actions }: Skeleton): Picture => {
  const stars = { name: 'dizzy', parent: 'head', joint: [12, -58] as const, picture: place(0, 0, dizzy, 1, -18) }
  const body = pose({ bones: [...bones.filter(({ name }) => name !== 'shadow'), stars], actions }, 'faint')
  const { x, y, width } = bounds(body)
  const half = Math.max(-x, x + width)
  return {
    drawing: ellipse(0, 0, half * 0.5, 7, '#1d4a1f', { opacity: 0.22 }) + body,
    field: { x: -half, y, width: 2 * half, height: 8 - y },
  }
}

export const dinosaurAtlases: Record<string, Record<string, Picture>> = {
  'archive/archive_dino': {
    ...named(
      families,
      (name) => name,
      ({ adult }) => grown(adult),
    ),
    ...named(
      families,
      (name) => `${name}_Baby`,
      ({ baby }) => young(baby),
    ),
    Nimbosaurus: grown(nimbosaurus),
  },
  'staticDino/static_dino': named({ ...fourLeggedBeaten, ...twoLeggedBeaten }, (name) => name, beaten),
}
