import { type Picture, resources } from '../../assets/art/resources'
import { named } from '../../assets/art/resources/picture'
import type { Page, Placed } from './atlas'
import { densities } from './densities'
import { frameOf } from './frame'
import type { Sheet } from './sheet'

/** Atlases in the form that PixiJS reads, single pictures, and short films. */

const box = (x: number, y: number, w: number, h: number) => ({ x, y, w, h })

/** `meta.scale` turns px of the texture into px of the stage; a picture that begins beside its corner has its offset in `spriteSourceSize`. */
export function describe({ width, height, frames }: Page, picture: string, density: number): string {
  const entry = ({ x, y, width: w, height: h, offset: [left, top] }: Placed) => ({
    frame: box(x, y, w, h),
    ...((left || top) && { sourceSize: { w, h }, spriteSourceSize: box(Math.round(left * density), Math.round(top * density), w, h) }),
  })
  const meta = { image: picture, size: { w: width, h: height }, scale: String(density) }
  return JSON.stringify({ frames: Object.fromEntries(frames.map((frame) => [`${frame.name}.png`, entry(frame)])), meta })
}

const fileName = (path: string) => `${path.split('/').at(-1)}.png`
const sheet = (path: string, pictures: Record<string, Picture>, density: number): Sheet => ({
  path,
  frames: Object.entries(pictures).map(([name, picture]) => frameOf(name, picture, density)),
  beside: ([page]) => ({ [`${path}.json`]: describe(page, fileName(path), density) }),
})

const own: Record<string, number> = { 'tiles/tile_forest': densities.woods, 'icons/mapIcon': densities.portraits }
const densityOf = (path: string) => own[path] ?? (path.startsWith('tiles/') ? densities.map : densities.interface)
export const atlases = Object.entries(resources.atlases).map(([path, pictures]) => sheet(path, pictures, densityOf(path)))

/** A file with one picture has no place for its density, so the game knows it by the folder. */
const dense = /^(fonts|icons|plat)\//
const single = ([path, picture]: [string, Picture]): Sheet => ({
  path,
  frames: [frameOf(path, picture, dense.test(path) ? densities.interface : 1)],
})
export const singles = Object.entries({
  ...resources.pictures,
  ...named(
    resources.hosted,
    (name) => `dinosaur/activity/${name}`,
    (picture) => picture,
  ),
}).map(single)

/** The pictures of a film, each cut to what it shows, around the point at which it plays. */
export const films = Object.entries(resources.animations).map(([path, { pictures, frames }]): Sheet => {
  const drawn = Object.fromEntries(frames.map((drawing, i): [string, Picture] => [String(i), { drawing, corner: [0, 0] }]))
  const { beside, ...rest } = sheet(pictures, drawn, densities.effects)
  return {
    ...rest,
    beside: ([page]) => ({
      [`${pictures}.atlas`]: describe(page, fileName(pictures), densities.effects),
      [`${path}.ani`]: JSON.stringify({ frames: frames.length, atlas: `${pictures.split('/').at(-1)}.atlas` }),
    }),
  }
})
