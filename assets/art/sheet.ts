/*
 * Lays named pictures out in a grid, builds a single SVG from them and renders it to a PNG file.
 * The grid fills row by row, the image is only as large as the fields in use, and each name is
 * written under its picture.
 */
import { writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { font } from './typefaces'

/** Writes pictures side by side into one PNG, each standing on the middle of the lower part of its field. */
export function sheet(
  file: string,
  pictures: Record<string, string>,
  { width = 300, height = 260, columns = 6, ground = 0.8, scale = 1, background = '#96d666' } = {},
): void {
  // The order of the keys is the order on the sheet; keys that look like whole numbers come first
  // in JavaScript, whatever order they were added in.
  const entries = Object.entries(pictures)
  const fields = entries.map(([name, picture], i) => {
    // The top left corner of the field. With the default sizes, picture 7 falls in column 1 of row
    // 1, at [300, 260].
    const [x, y] = [(i % columns) * width, Math.floor(i / columns) * height]
    // Scaling comes after the shift, so it enlarges the picture around its standing point without
    // moving that point, 208 below the top of a default field. Nothing clips a picture to its
    // field, so a wide one reaches into its neighbours.
    return `<g transform="translate(${x + width / 2} ${y + height * ground}) scale(${scale})">${picture}</g><text x="${x + width / 2}" y="${y + height - 6}" font-size="15" text-anchor="middle" fill="#3a2a1c">${name}</text>`
  })
  // Fewer pictures than columns make the sheet narrower: four at the default width give 1200,
  // while eight give 1800 by 520. An empty record gives a size of 0 by 0.
  const size = { width: width * Math.min(columns, entries.length), height: height * Math.ceil(entries.length / columns) }
  // The background goes first, since anything painted before it would be hidden.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}"><rect width="100%" height="100%" fill="${background}"/>${fields.join('')}</svg>`
  // The labels are real text, so the renderer is handed the font settings here.
  writeFileSync(file, new Resvg(svg, { font }).render().asPng())
}
