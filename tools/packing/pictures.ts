import { renderAsync } from '@resvg/resvg-js'
import sharp, { type PngOptions } from 'sharp'
import { wholeComplaints } from '../../assets/art/layouts/checkWhole'
import { resources } from '../../assets/art/resources'
import { Fault } from '../../assets/fault'
import { arrange, draw, type Page } from './atlas'
import type { Output } from './output'
import type { Sheet } from './sheet'

/** Pictures, figures, films, maps, packages of the interface and their classes: everything that comes from assets/art/. */

/** A sky would show stripes in 256 colours; flat drawings don't. Any of `quality`, `effort` and `dither` means a palette, so full colour has none. */
const formatOf = ({ frames }: Page, hasFades?: boolean): PngOptions =>
  hasFades || frames.some(({ width }) => width > 1000) ? { compressionLevel: 9 } : { palette: true, quality: 100, effort: 10, dither: 0 }

/** Drawing and packing run beside each other in the thread pool. */
async function paint(svg: string, { width, height }: Page, format: PngOptions): Promise<Uint8Array> {
  const drawn = await renderAsync(svg, { font: { loadSystemFonts: false } })
  const raw = { width: drawn.width, height: drawn.height, channels: 4, premultiplied: true } as const
  return sharp(drawn.pixels, { raw }).extract({ left: 0, top: 0, width, height }).png(format).toBuffer()
}

/** A page without pictures is a single px: the game loads it all the same. */
const blank: Page = { width: 1, height: 1, frames: [] }

async function write(output: Output, { path, frames, pages: most = 1, hasFades, beside }: Sheet): Promise<void> {
  const pages = arrange(frames)
  if (pages.length > most && frames.length)
    throw new Fault(`res/${path}: its pictures need ${pages.length} pages, but the game loads ${most}.`)
  while (pages.length < most) pages.push(blank)
  for (const [file, text] of Object.entries(beside?.(pages) ?? {})) await output.write(`res/${file}`, text)
  await Promise.all(
    pages.map((page, i) => {
      const [svg, format] = [draw(page), formatOf(page, hasFades)]
      return output.write(`res/${path}${i ? `_${i}` : ''}.png`, JSON.stringify(format) + svg, () => paint(svg, page, format))
    }),
  )
}

export async function make(output: Output): Promise<void> {
  const faults = wholeComplaints()
  if (faults.length) throw new Fault(faults.join('\n'))
  /** These read the declarations as they are loaded, so not before all is well with them. */
  const [{ interfaces }, { atlases, films, singles }, { figures }, { bindings }] = await Promise.all([
    import('./interface'),
    import('./atlases'),
    import('./figures'),
    import('./bindings'),
  ])
  for (const [file, text] of Object.entries(bindings())) await output.write(`src/ui/${file}`, text)
  for (const [path, map] of Object.entries(resources.maps)) await output.write(`res/${path}.json`, JSON.stringify(map))
  await Promise.all([...interfaces, ...atlases, ...figures, ...films, ...singles].map((sheet) => write(output, sheet)))
}
