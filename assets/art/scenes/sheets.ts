/*
 * Renders the scenes to PNG files for looking at, as soon as the module is run. Pictures take one
 * of two ways: a single scene is wrapped in an svg of its own size, while groups are turned into
 * records of name and markup and laid out as labelled sheets. Most of the code between shifts
 * pictures to the origin that each way expects, the top left corner for a single scene and the
 * middle of a field for a sheet.
 */
import { writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { sheet } from '../sheet'
import { place } from '../svg'
import { effects, events, reels, type Scene, screens, tribeBuildings } from './index'
import { times } from './paint'

/**
 * Relative to the working directory of the process. Writing does not create folders, so this one
 * must exist beforehand, and files of the same name are overwritten.
 */
const folder = 'art/scenes/sheets'
/**
 * The frames pick from these by index modulo 4, so a fifth colour would need that number changed
 * too.
 */
const grounds = ['#96d666', '#eaf6fb', '#4b3a5e', '#f0d9a4']

/** A picture alone, cut off at its edges as in the game. */
const alone = (file: string, { width, height, picture }: Scene) =>
  writeFileSync(
    `${folder}/${file}.png`,
    new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${picture}</svg>`, {
      font: { loadSystemFonts: false },
    })
      .render()
      .asPng(),
  )

/** Each effect as a strip, its frames over grass, snow, night and sand in turn. */
for (const [name, { width, height, frames }] of Object.entries(effects)) {
  // Frames are drawn around their own middle, so each is moved to the middle of its cell: at a
  // width of 200 the first lands at x 100 and the second at 300. The coloured rectangle comes
  // before the frame in the string and so lies beneath it.
  const strip = frames.map((frame, i) =>
    place(
      (i + 0.5) * width,
      height / 2,
      `<rect x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" fill="${grounds[i % 4]}"/>${frame}`,
    ),
  )
  // The halving stands both in the size and in the scale, and the two must agree. Six frames of
  // 200 are 1200 wide, drawn at half size into a canvas of 600; changing just one would crop the
  // strip or leave an empty margin.
  alone(`effect-${name}`, { width: width * frames.length * 0.5, height: height * 0.5, picture: place(0, 0, strip.join(''), 0.5) })
}
/**
 * A sheet puts the origin in the middle of a field, so the row is spread evenly around 0: four
 * frames sit at -1.5, -0.5, 0.5 and 1.5 widths, and a lone frame at 0.
 */
const rows = Object.fromEntries(
  Object.entries(effects).map(([name, { width, frames }]) => [
    name,
    frames.map((frame, i) => place((i - (frames.length - 1) / 2) * width, 0, frame)).join(''),
  ]),
)
// At a scale of 0.35 a row may be 7200 units long before it leaves the 2520 of its field. The
// ground lies near the middle because the frames hang around their centre instead of standing on
// their feet.
sheet(`${folder}/effects.png`, rows, { width: 2520, height: 124, columns: 1, ground: 0.46, scale: 0.35 })

for (const [name, scene] of Object.entries(screens)) alone(`screen-${name}`, scene)

/** The village once more, with everything built. */
const built = Object.values(tribeBuildings).sort((one, other) => one.y - other.y)
// The new picture must come after the spread, or the empty village would replace it. Buildings are
// added by rising y so that nearer ones overlap those behind, and they cover everything on the
// ground, the front trees included.
alone('village-built', {
  ...screens.village,
  picture: screens.village.picture + built.map(({ x, y, picture }) => place(x, y, picture)).join(''),
})
// Each building is shown around its own origin, without its place in the village; the keys become
// the labels.
sheet(`${folder}/tribe.png`, Object.fromEntries(Object.entries(tribeBuildings).map(([name, { picture }]) => [name, picture])), {
  width: 400,
  height: 390,
  columns: 4,
  ground: 0.7,
  scale: 1.15,
})

/** Small things of events, each in the frame it is cut to. */
const framed = ({ width, height, picture }: Scene, id: string) =>
  place(
    -width / 2,
    -height,
    `<clipPath id="cut${id}"><rect width="${width}" height="${height}"/></clipPath><g clip-path="url(#cut${id})">${picture}</g>`,
  )
/**
 * The comparison with 400 is made first and its result is then matched with the wanted side, so a
 * scene exactly 400 wide counts as small. The order of true and false must fit the two names on
 * the left. Each name also goes into the id of its clip path, which keeps the ids apart once many
 * scenes share one svg.
 */
const [large, small] = [true, false].map((wanted) =>
  Object.fromEntries(
    Object.entries(events)
      .filter(([, { width }]) => width > 400 === wanted)
      .map(([name, scene]) => [name, framed(scene, name)]),
  ),
)
// Framed scenes have their bottom edge on the origin, so the ground sits low: 0.92 of 340 is
// 312.8, which leaves 27.2 units for the label.
sheet(`${folder}/events-small.png`, small, { width: 340, height: 340, columns: 6, ground: 0.92 })
sheet(`${folder}/events-large.png`, large, { width: 780, height: 650, columns: 3, ground: 0.95 })

/**
 * Gives the reels different digits without chance, so the image stays the same from run to run:
 * the first three show 7, 0 and 3. Each step is one reel and one gap wide.
 */
const luck = times(reels.count, (i) => place(reels.x + i * (reels.width + reels.gap), reels.y, events[`digit${(i * 3 + 7) % 10}`].picture))
// The digits follow the machine in the string and are therefore painted on top of it.
alone('slot-machine', { ...events.slotMachine, picture: events.slotMachine.picture + luck.join('') })
