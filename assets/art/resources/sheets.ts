/*
 * Running this script draws contact sheets and writes them as PNG files. It first groups the
 * single pictures by folder, then joins them with the atlases and package pictures into one table
 * of sheets, and `contact` lays out each sheet whose name contains the argument. The target folder
 * is relative to the working directory and must exist, because writing a file doesn't create it.
 */
import { writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { place } from '../svg'
import { font } from '../typefaces'
import { cut, type Picture, resources } from './index'

/** Contact sheets: every picture in a field with a frame around what is cut out. `npx tsx art/resources/sheets.ts [part of a name]` */

const folder = 'art/resources/sheets'
const label = 18

function contact(file: string, pictures: Record<string, Picture>, background = '#96d666') {
  const entries = Object.entries(pictures).map(([name, picture]) => ({ name, drawing: picture.drawing, ...cut(picture) }))
  // All cells take the size of the largest field, plus a margin of 20 and a strip for the name. An
  // empty set has no largest field, so at least one picture is needed.
  const [width, height] = [
    Math.max(130, ...entries.map(({ field }) => field.width)) + 20,
    Math.max(...entries.map(({ field }) => field.height)) + 20 + label,
  ]
  // Aims at a sheet 1.5 times as wide as it is high. For 24 pictures in cells of 150 x 150 this
  // gives the root of 36: 6 columns and 4 rows, or 900 x 600.
  const columns = Math.max(1, Math.min(entries.length, Math.round(Math.sqrt((entries.length * height * 1.5) / width))))
  const fields = entries.map(({ name, drawing, field, offset }, i) => {
    const [x, y] = [
      (i % columns) * width + (width - field.width) / 2,
      Math.floor(i / columns) * height + (height - label - field.height) / 2,
    ]
    // Left unclosed on purpose, as it is finished twice below: once as the clipping shape, once as
    // the visible outline.
    const frame = `<rect x="${field.x}" y="${field.y}" width="${field.width}" height="${field.height}"`
    // An offset that rounds to nothing isn't shown; [12, -3.4] adds "12,-3" to the name.
    const moved = offset.some((n) => Math.round(n)) ? ` ${offset.map(Math.round)}` : ''
    return (
      place(
        x - field.x,
        y - field.y,
        `<clipPath id="f${i}">${frame}/></clipPath><g clip-path="url(#f${i})">${drawing}</g>${frame} fill="none" stroke="#ffffff" opacity="0.6"/>`,
      ) +
      `<text x="${(i % columns) * width + width / 2}" y="${Math.floor(i / columns) * height + height - 5}" font-size="13" text-anchor="middle" fill="#3a2a1c">${name}${moved}</text>`
    )
  })
  const size = [width * columns, height * Math.ceil(entries.length / columns)]
  // Shrinks but never enlarges: 3800 x 1000 gives 0.5, so the file becomes 1900 x 500 while the
  // view box keeps the full coordinates.
  const scale = Math.min(1, 1900 / Math.max(...size))
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size[0] * scale}" height="${size[1] * scale}" viewBox="0 0 ${size[0]} ${size[1]}"><rect width="100%" height="100%" fill="${background}"/>${fields.join('')}</svg>`
  writeFileSync(`${folder}/${file}.png`, new Resvg(svg, { font }).render().asPng())
}

/** Single files by their folders. */
const singles: Record<string, Record<string, Picture>> = {}
for (const [path, picture] of Object.entries(resources.pictures)) {
  const parent = path.split('/')[0]
  // Only the first folder is split off: `tiles/tile_bsite/forest_finish` goes under `tiles` as
  // `tile_bsite/forest_finish`.
  singles[parent] = { ...singles[parent], [path.slice(parent.length + 1)]: picture }
}
/**
 * Atlases go by the last word of their path. The prefixes keep the other groups from replacing an
 * atlas of the same name.
 */
const sheets: Record<string, Record<string, Picture>> = {
  ...Object.fromEntries(Object.entries(resources.atlases).map(([path, frames]) => [path.split('/').at(-1), frames])),
  ...Object.fromEntries(Object.entries(singles).map(([name, pictures]) => [`files-${name}`, pictures])),
  ...Object.fromEntries(Object.entries(resources.packagePictures).map(([name, pictures]) => [`package-${name}`, pictures])),
}
const wanted = process.argv[2] ?? ''
// The filter minds capitals, the test for the background doesn't. Passing undefined lets the
// default green apply.
for (const [name, pictures] of Object.entries(sheets))
  if (name.includes(wanted)) contact(name, pictures, /icon|food|NPC|package|font/i.test(name) ? '#f6dfae' : undefined)
