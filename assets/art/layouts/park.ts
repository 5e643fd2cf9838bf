/*
 * Draws a populated park as SVG text, to stand behind the screens. Small makers turn names from
 * the picture collections into things with a cell, a size and a picture, and two fixed lists of
 * them form the own park and a friend's. parkView cuts out the part around a given cell: first the
 * ground tiles, then the paths, then the things from back to front. The exported functions differ
 * only in the list they pass and in what they add to it, such as a selection or a house being
 * moved.
 */
import { buildings } from '../buildings'
import { pose } from '../creature'
import { decorations } from '../decorations'
import { fourLegged } from '../fourlegged'
import { at, patch } from '../iso'
import { backgroundMap, forests, shelters } from '../nature'
import { park } from '../nature/coast'
import { people } from '../people'
import { circle, type Point, path, place } from '../svg'
import { twoLegged } from '../twolegged'
import { brown } from '../ui/free'
import { icons } from '../ui/icons'

/** A lively park to see the screens on. */

interface Thing {
  x: number
  y: number
  cells: number
  picture: string
}

const map = backgroundMap()
const dinosaurs = { ...fourLegged, ...twoLegged }

/** The part of the island behind the screen. */
function ground([left, top]: Point, [width, height]: Point): string {
  // Filled while uses is built, so the definitions can only be written after that pass; each tile
  // is then defined once however often it appears.
  const used = new Set<number>()
  const uses = map.layers.flatMap(({ data }) =>
    data.flatMap((index, cell) => {
      const [x, y] = [(cell % map.width) * map.tileSize - left, Math.floor(cell / map.width) * map.tileSize - top]
      // Index 0 means no tile. A tile partly in view stays: with x just above -tileSize its right
      // edge still shows.
      if (!index || x <= -map.tileSize || y <= -map.tileSize || x >= width || y >= height) return []
      used.add(index)
      return [`<use href="#t${index}" x="${x}" y="${y}"/>`]
    }),
  )
  // Indices count from 1 because 0 stands for an empty cell, hence the step back by one.
  return `<defs>${[...used].map((index) => `<g id="t${index}">${map.tiles[index - 1]}</g>`).join('')}</defs>${uses.join('')}`
}

/** A sign above a thing that waits for a tap. */
export const tip = (icon: string) =>
  path('M-12 24L0 42L12 24Z', { fill: '#fff6dc', stroke: brown, 'stroke-width': 3, 'stroke-linejoin': 'round' }) +
  circle(0, 0, 31, '#fff6dc', { stroke: brown, 'stroke-width': 3 }) +
  place(-23, -23, icons[icon], 46 / 64)

/**
 * The sign hangs above the middle of the ground, 150 up for things of more than 3 cells and 130
 * for smaller ones. Without an icon the empty string adds nothing.
 */
const withTip = (cells: number, picture: string, icon = '') =>
  picture + (icon && place(0, at(cells / 2, cells / 2)[1] - (cells > 3 ? 150 : 130), tip(icon)))

const house = (x: number, y: number, name: string, icon = ''): Thing => {
  const { cells, picture, pad } = buildings[name]
  return { x, y, cells, picture: withTip(cells, pad + picture, icon) }
}

const toy = (x: number, y: number, name: string): Thing => ({ x, y, ...decorations[name] })

/** Who lives in a shelter: names, each with its place there and its size; below 0 it looks to the left. */
type Animal = readonly [name: string, age: 'adult' | 'baby', x: number, y: number, scale: number, moment?: number]
const home = (x: number, y: number, habitat: string, animals: readonly Animal[], icon = ''): Thing => {
  const { cells, ground: soil, back, front } = shelters[habitat]
  // A negative scale mirrors only the width: -0.8 becomes [-0.8, 0.8], so the animal stays
  // upright. A moment of 0 chooses the resting pose, any other the walk at that moment. Animals
  // are drawn in their listed order, between the back and the front of the shelter.
  const inside = animals.map(([name, age, ax, ay, scale, moment = 0]) =>
    place(...at(ax, ay), pose(dinosaurs[name][age], moment ? 'walk' : 'idie', moment), [scale, Math.abs(scale)]),
  )
  return { x, y, cells, picture: withTip(cells, soil + back + inside.join('') + front, icon) }
}

const walker = (x: number, y: number, name: string, action = 'walk_F', left = false): Thing => ({
  x,
  y,
  cells: 1,
  picture: place(...at(0.5, 0.5), pose(people[name], action, 0.2), [left ? -0.95 : 0.95, 0.95]),
})

/**
 * The end is left out: line(18, 40, ...) gives the 22 cells from 18 to 39.
 */
const line = (from: number, to: number, make: (i: number) => Point) => Array.from({ length: to - from }, (_, i) => make(from + i))

const tiles = (x: number, y: number, name: string) => ({ at: [x, y] as const, picture: decorations[name].picture })
/**
 * The column at x 28 stops at 23 and goes on at 26, because the two rows already cover 24 and 25
 * there; this way no flagstone is drawn twice.
 */
const paths = [
  ...line(18, 40, (i) => [i, 24]),
  ...line(18, 40, (i) => [i, 25]),
  ...line(16, 24, (i) => [28, i]),
  ...line(26, 36, (i) => [28, i]),
].map(([x, y]) => tiles(x, y, 'flagstones'))

/**
 * The casts are needed because the rows mix text and numbers, so TypeScript sees each entry as
 * either.
 */
const woods: Thing[] = [
  ['oakwood', 16, 8],
  ['blossoms', 24, 8],
  ['oakwood', 32, 8],
  ['firwood', 8, 16],
  ['firwood', 8, 24],
  ['jungle', 8, 32],
  ['blossoms', 40, 16],
  ['jungle', 16, 37],
  ['oakwood', 40, 24],
].map(([name, x, y]) => ({ x: x as number, y: y as number, cells: 8, picture: forests[name].block }))

const visitors: Thing[] = [
  walker(25, 24.4, 'girl'),
  walker(31.4, 24.3, 'keeper', 'walk_F', true),
  walker(28, 28.8, 'boy', 'walk_B'),
  walker(34.6, 24.5, 'tourist'),
  walker(21.8, 24.3, 'patrol'),
]

/**
 * The order here is free, since parkView sorts by depth. The shelter at (23.4, 26.6) is the one
 * that choosing outlines, so its place has to change in both.
 */
const ownPark: Thing[] = [
  ...woods,
  ...visitors,
  home(
    23.4,
    19.4,
    'jungle4',
    [
      ['Diplodocus', 'adult', 1.9, 2, 0.8],
      ['Diplodocus', 'baby', 3.1, 2.9, -0.8, 0.3],
    ],
    'coin',
  ),
  home(29.6, 19.4, 'steppe4', [
    ['Triceratops', 'adult', 2.1, 2, -0.8],
    ['Triceratops', 'baby', 2.9, 3.2, -0.8, 0.3],
  ]),
  home(23.4, 26.6, 'beach4', [['Tyrannosaurus', 'adult', 1.9, 2, 0.74]], 'feed'),
  home(34.6, 26.5, 'snow3', [['Stegosaurus', 'adult', 1.5, 1.6, -0.6]]),
  house(29.6, 26.6, 'hatchingCentre', 'hatch'),
  house(34.4, 20.4, 'windmillHouse'),
  house(19.4, 20.4, 'treeHouse', 'coin'),
  house(19.4, 27.2, 'mushroomHouse'),
  house(24.4, 31.6, 'stoneCottage'),
  toy(33, 30, 'fountain'),
  toy(28.3, 17, 'carousel'),
  toy(36.6, 23.6, 'iceCreamCart'),
  toy(21.2, 26.3, 'bench'),
  toy(33.4, 23, 'balloonSeller'),
  toy(27.1, 26.3, 'flowerBedRed'),
  toy(29.1, 23, 'flowerBedBlue'),
  toy(32.9, 26.2, 'cherryTree'),
  toy(22.2, 22.8, 'autumnTree'),
]

const friendsPark: Thing[] = [
  ...woods,
  ...visitors,
  home(
    23.4,
    19.4,
    'candy4',
    [
      ['Chromicorn', 'adult', 1.9, 2, 0.76],
      ['Chromicorn', 'baby', 3.1, 2.9, -0.8, 0.3],
    ],
    'coin',
  ),
  home(29.6, 19.4, 'volcano4', [['Ankylosaurus', 'adult', 2.1, 2.1, -0.8]]),
  home(23.4, 26.6, 'desert4', [['Parasaurolophus', 'adult', 1.9, 2.1, 0.8]]),
  house(29.6, 26.6, 'festivalPalace', 'speedUp'),
  house(34.4, 20.4, 'observatoryHouse', 'coin'),
  house(19.4, 20.4, 'boatHouse'),
  house(34.4, 26.5, 'arena'),
  house(29.4, 31.4, 'saucerHouse'),
  toy(20, 27, 'ferrisWheel'),
  toy(28.3, 17, 'volcano'),
  toy(33.4, 23, 'toyWindmill'),
  toy(27.1, 26.3, 'topiaryDinosaur'),
  toy(29.1, 23, 'flowerBedRed'),
  toy(32.9, 26.2, 'cherryTree'),
  toy(22.2, 22.8, 'autumnTree'),
]

/** The picture behind a screen: its middle shows the given cell. */
function parkView(things: readonly Thing[], size: Point, [cx, cy]: Point): string {
  const [x, y] = at(cx, cy)
  // The screen's upper left corner on the map, half a screen from the chosen cell: 667 to the left
  // for a width of 1334. Ground and things subtract the same rounded value, so they stay aligned.
  const left = Math.round(park.x + x - size[0] / 2)
  const top = Math.round(park.top + y - size[1] / 2)
  const stand = (cell: Point, picture: string) => {
    const [px, py] = at(...cell)
    return place(park.x + px - left, park.top + py - top, picture)
  }
  // Sorts by the middle of the ground, as x + y + cells equals the sum of its two coordinates; a
  // larger sum is nearer and drawn later. The outline from chosen has 0 cells, so around (23.4,
  // 26.6) it gets 50 and comes before the shelter on the same spot, which then covers it.
  const depth = ({ x: dx, y: dy, cells }: Thing) => dx + dy + cells
  return (
    ground([left, top], size) +
    paths.map(({ at: cell, picture }) => stand(cell, picture)).join('') +
    [...things]
      .sort((one, other) => depth(one) - depth(other))
      .map(({ x: tx, y: ty, picture }) => stand([tx, ty], picture))
      .join('')
  )
}

const centre: Point = [27.6, 24.8]
export const own = (size: Point) => parkView(ownPark, size, centre)
export const friends = (size: Point) => parkView(friendsPark, size, centre)

/** A white line around the ground of what is selected. */
const chosen = (x: number, y: number, cells: number): Thing => ({
  x,
  y,
  cells: 0,
  picture: patch(-0.06, -0.06, cells + 0.12, cells + 0.12, '#ffffff', { stroke: '#ffffff', 'stroke-width': 9, 'stroke-linejoin': 'round' }),
})

/** The own park with a shelter selected. */
export const choosing = (size: Point) => parkView([...ownPark, chosen(23.4, 26.6, 4)], size, centre)

/** The own park while something is built. */
export const building = (size: Point) => parkView([...ownPark, house(29.6, 31, 'site3'), chosen(29.6, 31, 3)], size, centre)

/** The own park while a house is moved: green ground says that it may stand there. */
export const placing = (size: Point) => {
  // One arrow for each side of a ground of 3 x 3: 1.5 is the middle of a side, and -0.5 and 3.5
  // lie half a cell outside it.
  const arrows = [
    { spot: at(-0.5, 1.5), turn: 117 },
    { spot: at(1.5, -0.5), turn: 243 },
    { spot: at(1.5, 3.5), turn: 63 },
    { spot: at(3.5, 1.5), turn: 297 },
  ].map(({ spot, turn }) => place(...spot, place(-22, -22, icons.arrow, 44 / 64), 1, turn))
  const ground = patch(0, 0, 3, 3, '#21eb00', { opacity: 0.6, stroke: '#ffffff', 'stroke-width': 4 })
  // The ground is 3 cells wide, but 3.5 is given for the sorting: 29.5 + 30.5 + 3.5 = 63.5 draws
  // the moved house slightly later than its size alone would.
  return parkView(
    [...ownPark, { x: 29.5, y: 30.5, cells: 3.5, picture: ground + buildings.logCabin.picture + arrows.join('') }],
    size,
    centre,
  )
}
