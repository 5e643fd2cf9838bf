import { createHash } from 'node:crypto'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { renderAsync } from '@resvg/resvg-js'
import sharp, { type PngOptions } from 'sharp'
import { resources } from '../../assets/art/resources'
import { arrange, draw, type Page } from './atlas'
import { atlases, films, singles } from './atlases'
import { figures } from './figures'
import { interfaces } from './interface'
import type { Sheet } from './sheet'

/** Writes everything that the game loads into res/: `npm run build`, or `npm run build -- small` with small files. */

const small = process.argv.includes('small')
/** A sky would show stripes in 256 colours; flat drawings don't. Any of `quality`, `effort` and `dither` means a palette, so full colour has none. */
const formatOf = ({ frames }: Page): PngOptions => {
  if (!small) return { compressionLevel: 3 }
  return frames.some(({ width }) => width > 1000) ? { compressionLevel: 9 } : { palette: true, quality: 100, effort: 10, dither: 0 }
}
const out = 'res'
const memory = `${out}/.drawn.json`

/** By file: what it was drawn from the last time. */
function remembered(): Record<string, string> {
  try {
    return JSON.parse(readFileSync(memory, 'utf8'))
  } catch {
    return {}
  }
}

function save(file: string, content: string | Uint8Array): void {
  mkdirSync(dirname(`${out}/${file}`), { recursive: true })
  writeFileSync(`${out}/${file}`, content)
}

/** Drawing and packing run beside each other in the thread pool. */
async function paint(svg: string, { width, height }: Page, format: PngOptions): Promise<Uint8Array> {
  const drawn = await renderAsync(svg, { font: { loadSystemFonts: false } })
  const raw = { width: drawn.width, height: drawn.height, channels: 4, premultiplied: true } as const
  return sharp(drawn.pixels, { raw }).extract({ left: 0, top: 0, width, height }).png(format).toBuffer()
}

/** A page without pictures is a single px: the game loads it all the same. */
const blank: Page = { width: 1, height: 1, frames: [] }

async function write({ path, frames, pages: most = 1, beside }: Sheet): Promise<number> {
  const pages = arrange(frames)
  if (pages.length > most && frames.length) throw new Error(`${path} needs ${pages.length} pages, but the game loads ${most}.`)
  while (pages.length < most) pages.push(blank)
  for (const [file, text] of Object.entries(beside?.(pages) ?? {})) save(file, text)
  const drawn = await Promise.all(
    pages.map(async (page, i) => {
      const file = `${path}${i ? `_${i}` : ''}.png`
      const [svg, format] = [draw(page), formatOf(page)]
      const hash = createHash('sha1')
        .update(JSON.stringify(format) + svg)
        .digest('hex')
      if (known[file] === hash) return 0 as number
      save(file, await paint(svg, page, format))
      known[file] = hash
      return 1
    }),
  )
  return drawn.reduce((sum, one) => sum + one, 0)
}

const known = remembered()
const start = performance.now()
const drawn = await Promise.all([...interfaces, ...atlases, ...figures, ...films, ...singles].map(write))
for (const [path, map] of Object.entries(resources.maps)) save(`${path}.json`, JSON.stringify(map))
writeFileSync(memory, JSON.stringify(known))
const seconds = ((performance.now() - start) / 1000).toFixed(1)
console.log(`${drawn.reduce((sum, one) => sum + one, 0)} pictures drawn in ${seconds} s`)
