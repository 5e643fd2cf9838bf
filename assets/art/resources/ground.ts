import { catalogue } from '../../fault'
import { buildings } from '../buildings'
import { clearedLand } from '../buildings/clearing'
import { type Decoration, decorations } from '../decorations'
import { at } from '../iso'
import type { Moving } from '../moving'
import { forests, shelters } from '../nature'
import { type Point, place } from '../svg'
import { bounds, type Picture } from './picture'

/** Everything that stands on the map, by atlas. Drawings begin at the top vertex of their footprint. */

export interface Item extends Picture {
  /** The side of its footprint in cells. */
  cells: number
  film?: Moving['film']
}

const drawn: Record<string, Decoration> = catalogue({ ...buildings, ...decorations })

/** By atlas: the name of a picture; after "=" its drawing, where that is called otherwise; after "*" its footprint, where it is larger than the drawing's. */
const shelves: Record<string, string> = {
  hut: 'thatchedHut treeHouse tentCamp logCabin stoneCottage windmillHouse greenhouseHome boatHouse mushroomHouse observatoryHouse saucerHouse',
  struct: 'hatchery=hatchingCentre breedingCentre rescueCentre diningRoom lostAndFound=lostOffice arena warehouse',
  shop: 'lemonadeStand iceCreamCart balloonSeller popcornWagon souvenirStall*2 photoBooth*2 fruitMarket toyShop fossilKiosk carousel*3 ferrisWheel*3 bumperCars*3 puppetTheatre*3 cinema*3',
  dec: 'daisies bench mushroomLamp signpost topiary=topiaryDinosaur pond=lilyPond swing campfire stoneEgg totem sandbox fountain vineArch=roseArch*2 cupcake waterfall=cascade hotAirBalloon clockTower giantSkeleton crystalCave moonBoat goldenStatue windChime volcano treasureChest tribeDrum=greatDrum tribeBanner=warBanner tribeBrazier=brazier',
  tile: 'cobble=cobbles planks flowerBricks rainbow=rainbowPath',
  static: 'diamondHouse beastPalace=festivalPalace*4',
}

function shelf(atlas: string): [string, Item][] {
  return shelves[atlas].split(' ').map((entry) => {
    const [, name, drawing = name, side] = entry.match(/^(\w+)(?:=(\w+))?(?:\*(\d))?$/) ?? []
    const { cells, picture, film } = drawn[drawing]
    const wanted = Number(side ?? cells)
    const sized = (content: string) => place(0, 0, content, wanted / cells)
    return [`${atlas}_${name}`, { cells: wanted, drawing: sized(picture), film: film && ((moment) => sized(film(moment))) }]
  })
}

/** Where the container of an item begins in its drawing: at the top vertex of the footprint's front cell. */
const front = (cells: number): Point => at(cells - 1, cells - 1)

const homes = 'meadow3 meadow4 desert3 forest3 forest4 swamp3 swamp4 cliff3 volcano4 candy3 rainbow3 cloud4'.split(' ')
/** The whole shelter, and its front fence once more, which the game draws over those who live there. */
const home = (name: string): [string, Item][] => {
  const { cells, ground: soil, back, front: fence } = shelters[name]
  const picture = `shelter_${name.replace(/\d$/, '_$&')}`
  return [
    [picture, { cells, drawing: soil + back + fence }],
    [`${picture}_front`, fixed(cells, fence, 0, 0)],
  ]
}

/** The game puts these pictures at fixed distances from the container, or, for land, from a holder 120 above it. */
const fixed = (cells: number, drawing: string, x: number, y: number): Item => {
  const [left, top] = front(cells)
  return { cells, drawing, corner: [left + x, top + y - (cells === 8 ? 120 : 0)] }
}

const sites = [
  [1, -48, -48],
  [2, -96, -60],
  [3, -144, -86],
  [4, -192, -112],
  [8, -345, -210],
] as const
const woods: readonly Point[] = [
  [-381, -287],
  [-382, -275],
  [-382, -286],
  [-382, -270],
]

/** The gate stands where the beach meets the park. Taps count up to 200 before the picture's right edge. */
const gate: Item = { cells: 5, drawing: buildings.parkGate.picture, field: { x: -320, y: -76, width: 740, height: 308 } }
/** A clearing with trees, for a second place outside the park. */
const grove: Item = {
  cells: 1,
  drawing: place(-48, 0, forests.oakwood.tree) + place(48, 24, forests.blossoms.tree),
  field: { x: -166, y: -140, width: 332, height: 220 },
}

export const ground: Record<string, Record<string, Item>> = {
  ...Object.fromEntries(Object.keys(shelves).map((atlas) => [`tile_${atlas}`, Object.fromEntries(shelf(atlas))])),
  tile_static: { ...Object.fromEntries(shelf('static')), tile_static_1: gate, tile_static_2: grove },
  tile_shelter: Object.fromEntries(homes.flatMap(home)),
  tile_forest: Object.fromEntries(Object.values(forests).map(({ block }, i) => [`forest_${i + 1}`, fixed(8, block, ...woods[i])])),
  tile_bsite: Object.fromEntries(sites.map(([cells, x, y]) => [`bsite_${cells}`, fixed(cells, buildings[`site${cells}`].picture, x, y)])),
}

/** Trees gone, nothing built yet. As a file of its own it begins exactly where the game puts it: 370 left of and 230 above the land's holder. */
export const cleared: Picture = { drawing: place(0, 6, clearedLand(), 0.97), field: { x: -370, y: -14, width: 740, height: 404 } }

/** The largest picture that a card in the shops has room for. */
const card = { width: 170, height: 150, grow: 1.4 }

/**
 * Where the game puts a picture of the map, by its name: the columns of a building's or dinosaur's row.
 * On the map its upper left corner stands at (imgX, imgY) from the item's container, which begins at the top vertex of the footprint's front cell.
 * On cards and in windows it is drawn `width` x `height`, in the middle less `offsetX`, on the lower edge less `offsetY`.
 */
export function placing(name: string) {
  const item = ground[`tile_${name.split('_')[0]}`]?.[name]
  // A blank name asks for none, and any other that leads nowhere is told with its row.
  if (!item) return { imgX: 0, imgY: 0, width: 0, height: 0, offsetX: 0, offsetY: 0 }
  const { x, y, width, height } = item.field ?? bounds(item.drawing)
  const [left, top] = front(item.cells)
  const size = Math.min(card.grow, card.width / width, card.height / height)
  return { imgX: x - left, imgY: y - top, width: Math.round(width * size), height: Math.round(height * size), offsetX: 0, offsetY: 0 }
}
