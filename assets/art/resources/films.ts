import { Resvg } from '@resvg/resvg-js'
import { cells } from '../layouts/windows/shop/cell'
import { ground, placing } from './ground'
import { type Box, bounds, cut, svgOf } from './picture'

/** What moves on the map, by the name of its picture. The film lies over that, so it is cut to where its drawings differ. */
export interface Film {
  frames: readonly string[]
  /** What the picture shows of it. */
  covers: string
  /** Told as the picture's own. */
  field: Box
}

const count = 8
/** As many px of the stage are whole px of a texture. */
const unit = 4

function whereTheyDiffer(drawings: readonly string[]): Box {
  const field = bounds(drawings.join(''))
  const [first, ...others] = drawings.map((drawing) => {
    const { pixels } = new Resvg(svgOf({ drawing, field }), { font: { loadSystemFonts: false } }).render()
    return new Uint32Array(pixels.buffer, pixels.byteOffset, pixels.length / 4)
  })
  const [columns, rows] = [new Set<number>(), new Set<number>()]
  for (const [i, px] of first.entries())
    if (others.some((other) => other[i] !== px)) {
      columns.add(i % field.width)
      rows.add(Math.floor(i / field.width))
    }
  const [left, top] = [Math.min(...columns), Math.min(...rows)]
  const long = (from: number, to: number) => Math.ceil((to + 1 - from) / unit) * unit
  return { x: field.x + left, y: field.y + top, width: long(left, Math.max(...columns)), height: long(top, Math.max(...rows)) }
}

const onMap = Object.assign({}, ...Object.values(ground)) as (typeof ground)[string]
export const films: Record<string, Film> = Object.fromEntries(
  Object.entries(onMap).flatMap(([name, { film }]) => {
    if (!film) return []
    const [covers, frames] = [film(), Array.from({ length: count }, (_, i) => film(i / count))]
    return [[name, { frames, covers, field: whereTheyDiffer([covers, ...frames]) }]]
  }),
)

const columns = (where: 'Map' | 'Shop', box: Box) => ({
  [`ani${where}X`]: Math.round(box.x),
  [`ani${where}Y`]: Math.round(box.y),
  [`ani${where}Width`]: Math.round(box.width),
  [`ani${where}Height`]: Math.round(box.height),
})
const nowhere: Box = { x: 0, y: 0, width: 0, height: 0 }

/** Where the game plays the film of a picture, by its name: the columns beside those of `placing`. It lies on the same px, on the map and on a card. */
export function playing(name: string) {
  const film = films[name]
  if (!film) return { aniUrl: 'null', ...columns('Map', nowhere), ...columns('Shop', nowhere) }
  const { imgX, imgY, width, height } = placing(name)
  const [{ field: picture }, [wide, high]] = [cut(onMap[name]), cells.ShopCell_sprite_node.size]
  const [x, y] = [film.field.x - picture.x, film.field.y - picture.y]
  const [scaleX, scaleY] = [width / picture.width, height / picture.height]
  return {
    aniUrl: name,
    ...columns('Map', { ...film.field, x: imgX + x, y: imgY + y }),
    ...columns('Shop', {
      x: (wide - width) / 2 + x * scaleX,
      y: high - height + y * scaleY,
      width: film.field.width * scaleX,
      height: film.field.height * scaleY,
    }),
  }
}
