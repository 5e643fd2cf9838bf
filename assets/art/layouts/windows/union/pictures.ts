import { events, type Scene, screens, tribeBuildings } from '../../../scenes'
import { circle, type Point, path, place, shade } from '../../../svg'
import { brown, free } from '../../../ui/free'
import { icons } from '../../../ui/icons'

/** Left, top, width and height of the tribe's buildings around the middle of their ground. */
const boxes = {
  hall: [-156, -195, 339, 274],
  gifts: [-124, -130, 227, 197],
  tasks: [-94, -144, 176, 196],
  shop: [-125, -166, 238, 235],
  altar: [-116, -191, 215, 250],
  techs: [-116, -167, 206, 219],
  messages: [-112, -162, 211, 214],
  ranks: [-114, -161, 243, 215],
} satisfies Record<string, readonly number[]>
type Building = keyof typeof boxes

/** Where a building's picture lies on the village: its upper left corner and its size. */
export function spotOf(name: Building): { at: Point; size: Point } {
  const [left, top, width, height] = boxes[name]
  const { x, y } = tribeBuildings[name]
  return { at: [x + left, y + top], size: [width, height] }
}

const building = (name: Building): Scene => {
  const [left, top, width, height] = boxes[name]
  return { width, height, picture: place(-left, -top, tribeBuildings[name].picture) }
}

const square = (picture: string, size = 2): Scene => ({ width: 128, height: 128, picture: place(64, 64, picture, size) })

/** A tribe's sign: a shield with what the tribe loves. */
const shield = (thing: string, colour: string): Scene =>
  square(
    path('M-27 -23Q-13 -24 0 -31Q13 -24 27 -23V4Q25 22 0 31Q-25 22 -27 4Z', {
      fill: shade(colour, -0.25),
      stroke: brown,
      'stroke-width': 3,
      'stroke-linejoin': 'round',
    }) +
      path('M-22 -19Q-11 -20 0 -25.500Q11 -20 22 -19V3Q20 17 0 25Q-20 17 -22 3Z', { fill: colour }) +
      path('M-22 -19Q-11 -20 0 -25.500V25Q-20 17 -22 3Z', { fill: '#ffffff', opacity: 0.22 }) +
      free(thing, 33, 2.4),
    1.93,
  )

const signs: readonly (readonly [thing: string, colour: string])[] = [
  ['sauropod', '#ffd45e'],
  ['t-rex', '#ff9d6b'],
  ['dragon-face', '#a6dcff'],
  ['volcano', '#8fd9c4'],
  ['high-voltage', '#8f7be8'],
  ['wolf', '#8fd3f5'],
  ['fire', '#5b79c9'],
  ['palm-tree', '#ffe59a'],
  ['eagle', '#79c96b'],
  ['mammoth', '#c5e9ff'],
  ['glowing-star', '#e8604c'],
  ['turtle', '#f7b0d0'],
  ['crossed-swords', '#f0b04a'],
  ['cherry-blossom', '#b5e58c'],
  ['crescent-moon', '#4a5f9e'],
]

/** What a tribe knows: its subject large, what it gains small. */
const lore = (subject: string, gain: string, colour: string): Scene =>
  square(
    circle(0, 0, 29, shade(colour, -0.2), { stroke: brown, 'stroke-width': 3 }) +
      circle(0, -1, 25, colour) +
      place(-26, -27, icons[subject], 44 / 64) +
      place(1, 2, icons[gain], 30 / 64),
  )

const knowledge = [
  ['friends', 'plus', '#ffd98a'],
  ['hatch', 'clock', '#c9ec9f'],
  ['dinosaurs', 'coin', '#bfe6ff'],
  ['hammer', 'clock', '#ffd0a6'],
  ['patrol', 'clock', '#d9d0ff'],
  ['buildings', 'coin', '#c5f0dc'],
  ['decorations', 'coin', '#ffd3e4'],
  ['coin', 'speedUp', '#c9ec9f'],
] as const

/** What everybody in the tribe collects points for: a large thing on a festive ground. */
const feast = (thing: string, i: number): Scene => {
  const ground = events[`festive${i + 1}`]
  return { ...ground, picture: ground.picture + place(350 - 112, 236 - 112, icons[thing], 3.5) }
}

/** A thing without the free space around it. */
const close = ({ picture }: Scene): Scene => ({ width: 300, height: 300, picture: place(-10, -16, picture) })

const numbered = (name: string, from: number, all: readonly Scene[]) =>
  Object.fromEntries(all.map((scene, i) => [`${name}${i + from}`, scene]))
const symbol = (name: string, size = 58): Scene => ({ width: 64, height: 64, picture: place(32, 32, free(name, size)) })

/** `tribeSign0` to `tribeSign14` and `tribeLore1` to `tribeLore8` are also files that the game loads by number. */
export const pictures: Record<string, Scene> = {
  village: screens.village,
  ...Object.fromEntries(Object.keys(boxes).map((name) => [`tribe-${name}`, building(name as Building)])),
  ...numbered(
    'tribeSign',
    0,
    signs.map(([thing, colour]) => shield(thing, colour)),
  ),
  ...numbered(
    'tribeLore',
    1,
    knowledge.map(([subject, gain, colour]) => lore(subject, gain, colour)),
  ),
  ...numbered('tribeFeast', 1, ['feed', 'hatch', 'train', 'fight', 'coin'].map(feast)),
  tribeChest: close(events.chestClosed),
  tribeChestOpen: close(events.chestOpen),
  ...numbered('tribeGift', 1, [events.gift2, events.gift3, events.gift4]),
  tribeSearch: symbol('magnifying-glass-tilted-left'),
  tribeTrophy: symbol('trophy'),
  tribeKey: symbol('old-key'),
  tribeLike: symbol('thumbs-up'),
  tribeBin: symbol('wastebasket'),
  tribeBoard: symbol('clipboard'),
  tribeMedal1: symbol('1st-place-medal'),
  tribeMedal2: symbol('2nd-place-medal'),
  tribeMedal3: symbol('3rd-place-medal'),
}
