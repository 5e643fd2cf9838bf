/*
 * Draws the items of the park map as finished picture strings, one for each state worth seeing.
 * `container` draws the layout for a number of cells and appends what floats above it, such as a
 * tip. `working`, `home` and `marked` prepare the states, and the two exported functions collect
 * the results by name. They are functions, so the drawing of the items waits until they are
 * called.
 */
import { buildings } from '../../../buildings'
import { pose } from '../../../creature'
import { fourLegged } from '../../../fourlegged'
import { shelters } from '../../../nature'
import { place } from '../../../svg'
import { type Change, draw, type State } from '../../draw'
import { films } from './clips'
import { tips } from './pictures'

/** Map items with what the game puts into them, in their states. */

const container = (cells: number, state: State, more = '') => draw(`MapBuildingContainer${cells}`, undefined, state) + more
const pages = (ConstructCtl: number, HatchCtl = 0): State => ({ '': { pages: { ConstructCtl, HatchCtl } } })
/**
 * Larger grounds are lifted by 48 for every cell beyond the first: 0 for one cell, -96 for three,
 * -336 for eight.
 */
const onGround = (cells: number, picture: string) => place(0, 48 - 48 * cells, picture)

/** White marks take the game's colours; the building between them keeps its own. */
function marked(cells: number, building: string, colour: string, ...names: string[]): string {
  const marks = Object.fromEntries(['bottom', 'border1', 'border2', 'border3', 'border4', ...names].map((name) => [name, true]))
  // The order matters. The colour is replaced while '@' still holds the building's place, and the
  // building goes in afterwards, so its own white parts stay white. `replace` takes the first '@'
  // it meets, so nothing drawn before it may contain one.
  return container(cells, { ...marks, base: { picture: '@' } })
    .replaceAll('#ffffff', colour)
    .replace('@', onGround(cells, buildings[building].picture))
}

/**
 * Needs a building named `site` plus the number of cells; it is used here with 3, 4 and 8.
 */
const working = (cells: number): State => ({
  ...pages(1),
  bsite: { picture: onGround(cells, buildings[`site${cells}`].picture) },
  'sign.text': '2',
  'pBar.bar': { size: [66, 20] },
})

/** A shelter whose dinosaur stands at its first point. */
function home(cells: 3 | 4, habitat: string, name: string, stars: number, hatch = 0, baby = false): State {
  const { ground, back, front } = shelters[`${habitat}${cells}`]
  // The points depend on the size of the shelter, and the baby stands lower than the adult, which
  // brings it nearer to the viewer.
  const [x, adultY, babyY] = cells === 3 ? [166, 87, 148] : [210, 110, 160]
  // A negative width mirrors the figure, so the adult and the baby face opposite ways at the same
  // scale.
  const figure = (age: 'adult' | 'baby', y: number, width: number): Change => ({
    picture: place(x, y, pose(fourLegged[name][age]), [width, 0.72]),
  })
  // From hatch page 4 on the adult is left out, as in 'dating' with 4 and 'on a trip' with 5. All
  // three layers of the shelter go into `base`, so the dinosaur cannot stand between its back and
  // its front.
  return {
    ...pages(0, hatch),
    base: { picture: onGround(cells, ground + back + front) },
    stars: { pages: { StarNumCtl: stars } },
    ...(hatch < 4 && { dino: figure('adult', adultY, -0.72) }),
    ...(baby && { bdino: figure('baby', babyY, 0.72) }),
  }
}
/**
 * Up is negative. The height grows with the square root of the cells: -150 for one, -210 for four.
 */
const above = (cells: number) => -(90 + 60 * Math.sqrt(cells))
const tip = (cells: number, name: string) => place(-38, above(cells), draw('MapBuildingTip', undefined, { icon: { icon: `tip${name}` } }))

export const mapItems = (): Record<string, string> => ({
  chosen: marked(3, 'treeHouse', '#ffffff'),
  moved: marked(3, 'logCabin', '#21eb00', 'arrow'),
  'not here': marked(2, 'site2', '#ff0000', 'arrow'),
  'small, moved': marked(1, 'signBoard', '#21eb00', 'arrow'),
  building: container(3, working(3)),
  'a friend helps': container(4, working(4), place(-38, above(4) + 58 - 40 - 38, draw('MapBuildingAccBtn'))),
  complete: container(3, { ...pages(2), base: { picture: onGround(3, buildings.stoneCottage.picture) } }),
  'land is cleared': container(8, working(8)),
  adult: container(3, home(3, 'steppe', 'Triceratops', 1), tip(3, 'Collect')),
  nest: container(3, home(3, 'jungle', 'Stegosaurus', 2, 1)),
  hatching: container(4, { ...home(4, 'beach', 'Diplodocus', 3, 3), egg: { pages: { EggCtl: 3 } } }),
  family: container(4, home(4, 'snow', 'Chromicorn', 3, 0, true), tip(4, 'DinoGift')),
  dating: container(3, home(3, 'candy', 'Stegosaurus', 1, 4)),
  'on a trip': container(4, home(4, 'swamp', 'Diplodocus', 3, 5)),
  finished: container(
    3,
    { base: { picture: onGround(3, buildings.mushroomHouse.picture) } },
    place(0, above(3) + 46, films.finish.frames[6]),
  ),
})

const list = (count: number, make: (i: number) => readonly [string, string]) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => make(i)))

/**
 * The tips are made for one cell and moved down by 58, from -150 to -92. The finish marks take
 * every third frame, 0 to 12, so the film needs at least 13 frames.
 */
export const mapMarks = (): Record<string, string> => ({
  ...Object.fromEntries(tips.map((name) => [name, place(0, 58, tip(1, name))])),
  ...list(8, (i) => [`egg ${i}`, place(-44, -70, draw('MapEgg', undefined, { '': { pages: { EggCtl: i } } }))]),
  ...list(5, (i) => [`finish ${i * 3}`, place(0, -50, films.finish.frames[i * 3], 0.5)]),
})
