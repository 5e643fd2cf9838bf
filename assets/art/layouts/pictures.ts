import { catalogue } from '../../fault'
import { pose } from '../creature'
import { fourLegged } from '../fourlegged'
import { people } from '../people'
import { events, type Scene, screens } from '../scenes'
import { cat } from '../scenes/events/luck'
import { sparkle } from '../scenes/paint'
import { circle, place } from '../svg'
import { brown, free } from '../ui/free'
import { icons } from '../ui/icons'
import { mark } from '../ui/marks'
import { pictures as windowPictures } from './windows/pictures'

/** Pictures by name beside the game's icons, each with its size. */

const square = (picture: string, size = 1): Scene => ({ width: 64, height: 64, picture: place(32, 32, picture, size) })
const thing = ({ width, height, picture }: Scene, x = 0, y = 0, side = Math.max(width, height)): Scene => ({
  width: side,
  height: side,
  picture: `<clipPath id="thing${side}${x}"><rect width="${side}" height="${side}"/></clipPath><g clip-path="url(#thing${side}${x})">${place(-x, -y, picture)}</g>`,
})

/** The head of a dinosaur, cut out for a round button. */
const unicorn = `<clipPath id="unicornHead">${circle(0, 0, 31, '#000000')}</clipPath><g clip-path="url(#unicornHead)">${place(-42, 74, pose(fourLegged.Chromicorn.baby), 1.15)}</g>`

/** The lucky cat's head and shoulders. */
const luckyCat = `<clipPath id="luckyCat">${circle(0, 0, 31, '#000000')}</clipPath><g clip-path="url(#luckyCat)">${place(0, 41, cat(), 0.29)}</g>`

/** The picture of a player who has none. */
const somebody = `<clipPath id="somebody">${circle(0, 0, 64, '#000000')}</clipPath><g clip-path="url(#somebody)">${circle(0, 0, 64, '#bfe8a0')}${place(-68, 128, pose(fourLegged.Diplodocus.baby), 1.5)}</g>`

/** What the hungry one says to an answer: it fills the field of a food. */
const answer = (name: 'check' | 'cross', colour: string): Scene => ({
  width: 125,
  height: 125,
  picture: circle(62.5, 62.5, 54, colour, { stroke: brown, 'stroke-width': 4 }) + place(20.5, 20.5, icons[name], 84 / 64),
})

/** The running dinosaur stands before the map by itself, so the map goes without it. */
const journey = { ...screens.travelling, picture: screens.travelling.picture.replace(pose(people.runner, 'idie', 0.1), '') }

export const base: Record<string, Scene> = {
  up: square(mark('M-18 9L0 -9L18 9')),
  down: square(mark('M-18 -9L0 9L18 -9')),
  farLeft: square(mark('M0 -17L-17 0L0 17M18 -17L1 0L18 17')),
  farRight: square(mark('M0 -17L17 0L0 17M-18 -17L-1 0L-18 17')),
  less: square(mark('M-17 0H17')),
  medal1: square(free('1st-place-medal', 60)),
  medal2: square(free('2nd-place-medal', 60)),
  medal3: square(free('3rd-place-medal', 60)),
  trophy: square(free('trophy', 60)),
  somebody: { width: 128, height: 128, picture: place(64, 64, somebody) },
  rightAnswer: answer('check', '#d8f5b8'),
  wrongAnswer: answer('cross', '#ffd9cf'),
  glint: square(sparkle(0, 0, 30)),
  crown: square(free('crown', 60)),
  diamondCrown: square(free('crown', 60) + place(0, 13, icons.gem.replace('translate(32 32)', ''), 0.5)),
  home: square(free('house-with-garden', 60)),
  world: square(free('globe-showing-asia-australia', 58)),
  freeGem: square(place(-34, -36, icons.gem) + place(-6, -8, icons.video, 0.6)),
  unicorn: square(unicorn),
  chest: thing(events.chestOpen, 10, 10, 300),
  moonCake: thing(events.moonCake, 0, -24),
  luckyCat: square(luckyCat),
  gate: screens.loading,
  invitation: events.invitation,
  journey,
}

export const pictures: Record<string, Scene> = catalogue({
  ...Object.fromEntries(Object.entries(icons).map(([name, picture]) => [name, { width: 64, height: 64, picture }])),
  ...base,
  ...windowPictures,
})
