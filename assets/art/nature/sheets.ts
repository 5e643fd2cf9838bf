/*
 * Renders the map and the pieces of scenery to PNG files for looking at. The work happens as the
 * module loads: the map is built once, `cut` turns a window of it into SVG text, and `save`
 * rasterises that, while `view` lays extra pictures over such a window. Loose pieces go through
 * `sheet` instead. The output folder is relative to the working directory, and writing does not
 * create it.
 */
import { writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { at } from '../iso'
import { sheet } from '../sheet'
import { place } from '../svg'
import { park } from './coast'
import { type BackgroundMap, backgroundMap, eggs, forests, nest, type Shelter, scenery, shelters } from './index'

/** Contact sheets of everything in this folder. */
const folder = 'art/nature/'

/** A part of the map as SVG text. */
function cut({ width, height, tileSize, tiles, layers }: BackgroundMap, x = 0, y = 0, w = width * tileSize, h = height * tileSize): string {
  const used = new Set<number>()
  // Index 0 marks an empty cell, and others count from 1, hence `index - 1` below. Cells wholly
  // outside the window are dropped: with tiles of 64 and x = 1000, column 15 starts at -40 and
  // stays, column 14 at -104 and goes. Layers keep their order, so later ones lie on top.
  const uses = layers.flatMap(({ data }) =>
    data.flatMap((index, cell) => {
      const [left, top] = [(cell % width) * tileSize - x, Math.floor(cell / width) * tileSize - y]
      if (!index || left <= -tileSize || top <= -tileSize || left >= w || top >= h) return []
      used.add(index)
      return [`<use href="#t${index}" x="${left}" y="${top}"/>`]
    }),
  )
  // Each tile is defined once however often it is used. `used` is complete only after `uses` has
  // been built.
  return `<defs>${[...used].map((index) => `<g id="t${index}">${tiles[index - 1]}</g>`).join('')}</defs>${uses.join('')}`
}

/**
 * The scale changes the pixel size but not the view box, so 5440 by 3456 at 0.25 becomes 1360 by
 * 864 with the whole drawing in it.
 */
const save = (file: string, w: number, h: number, content: string, scale = 1) =>
  writeFileSync(
    folder + file,
    new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="${w * scale}" height="${h * scale}" viewBox="0 0 ${w} ${h}">${content}</svg>`)
      .render()
      .asPng(),
  )

const map = backgroundMap()
console.log(map.tiles.length, 'tiles')
save('map.png', 5440, 3456, cut(map), 0.25)

/** What a player sees of the map, with pictures on some cells of the park. */
function view(file: string, x: number, y: number, things: readonly (readonly [x: number, y: number, picture: string])[]): void {
  // Cells count from the park's corner, so its position on the map is added and the window's
  // corner taken off.
  const pictures = things.map(([column, row, picture]) =>
    place(park.x - x + at(column, row)[0], park.top - y + at(column, row)[1], picture),
  )
  save(file, 1334, 750, cut(map, x, y, 1334, 750) + pictures.join(''))
}

const whole = ({ ground, back, front }: Shelter) => ground + back + front
view('view.png', 1000, 640, [
  [0, 16, forests.blossoms.block],
  [0, 24, forests.oakwood.block],
  [9, 21, whole(shelters.jungle4)],
  [9, 26, whole(shelters.beach4)],
  [9, 31, whole(shelters.snow3)],
])
view('shipwreck.png', 700, 1950, [[24, 56.5, scenery.shipwreck]])
view('waterfall.png', 3900, 0, [[18, -18, scenery.islet + scenery.waterfall]])

/**
 * Names come from one record, so joining two groups later cannot overwrite an entry.
 */
const fields = (cells: number) =>
  Object.fromEntries(
    Object.entries(shelters)
      .filter(([, shelter]) => shelter.cells === cells)
      .map(([name, shelter]) => [name, whole(shelter)]),
  )
sheet(`${folder}shelters.png`, { ...fields(4), ...fields(3) }, { width: 420, height: 340, columns: 4, ground: 0.36 })
sheet(`${folder}forests.png`, Object.fromEntries(Object.entries(forests).map(([name, { block }]) => [name, block])), {
  width: 800,
  height: 560,
  columns: 2,
  ground: 0.28,
})

const pieces = Object.entries(forests).flatMap(([name, { tree, bush, stones, log }]) =>
  Object.entries({ tree, bush, stones, log }).map(([piece, picture]) => [`${name} ${piece}`, place(0, -24, picture)]),
)
/**
 * `whole` is renamed to `egg` here because the module already has a function of that name.
 */
const clutch = Object.entries(eggs).flatMap(([name, { whole: egg, cracked }]) => [
  [name, egg],
  [`${name} cracked`, cracked],
])
// Eggs go between the back and front of the nest, so that its front edge covers their lower part.
sheet(
  `${folder}small.png`,
  {
    ...Object.fromEntries([...pieces, ...clutch]),
    nest: nest.back + nest.front,
    brooding: nest.back + eggs.stars.whole + nest.front,
    hatching: nest.back + eggs.spots.cracked + nest.front,
  },
  { width: 190, height: 215, columns: 8, ground: 0.8, scale: 1.3 },
)
