import { type Layout, layouts } from '../../assets/art/layouts'
import { packages } from '../../assets/art/layouts/packages'
import { resources } from '../../assets/art/resources'
import type { Page } from './atlas'
import { densityOf } from './densities'
import { frameOf } from './frame'
import type { Sheet } from './sheet'
import { spritesByPackage } from './uses'

/** Packages of the interface: a file with components and sprites, and the sprites' pictures. */

/** Page, place and size in px of the texture; size in px of the stage; borders (left, top, right, bottom) of a stretched one. */
export type PackedSprite = readonly [
  page: number,
  x: number,
  y: number,
  width: number,
  height: number,
  wide: number,
  high: number,
  borders?: readonly number[],
]

export interface PackedPackage {
  /** As they are declared. */
  components: Record<string, Layout>
  /** What the game calls "ui://PACKAGE/NAME", and the picture it gets. */
  pictures: Readonly<Record<string, string>>
  /** By name, every size in which a piece or picture is painted; an element takes the one that suits it. */
  sprites: Record<string, PackedSprite[]>
}

const sprites = spritesByPackage()

function write(name: string, pages: readonly Page[]): string {
  const borders = new Map(sprites[name].map((sprite) => [sprite.name, sprite.borders]))
  const ownPictures = Object.keys(resources.packagePictures[name] ?? {})
  const file: PackedPackage = {
    components: Object.fromEntries(packages[name].components.map((component) => [component, layouts[component]])),
    pictures: { ...packages[name].pictures, ...Object.fromEntries(ownPictures.map((key) => [key, key])) },
    sprites: {},
  }
  pages.forEach(({ frames }, page) => {
    for (const { name: sprite, x, y, width, height, field } of frames) {
      const [key, kept] = [sprite.split(' ')[0], borders.get(sprite)]
      file.sprites[key] = [
        ...(file.sprites[key] ?? []),
        [page, x, y, width, height, field.width, field.height, ...(kept ? [kept] : [])] as never,
      ]
    }
  })
  return JSON.stringify(file)
}

/** A package without a page of its own keeps its named pictures in "common". */
const holder = (name: string) => (resources.packages[`ui/${name}`] ? name : 'common')
const named = (name: string) =>
  Object.entries(resources.packagePictures)
    .filter(([owner]) => holder(owner) === name)
    .flatMap(([, pictures]) => Object.entries(pictures))
    .map(([key, picture]) => frameOf(key, picture, densityOf(frameOf(key, picture, 1).field)))

export const interfaces = Object.entries(resources.packages).map(([path, pages]): Sheet => {
  const name = path.replace('ui/', '')
  return {
    path: `${path}_atlas0`,
    pages,
    hasFades: name === 'common',
    frames: pages ? [...sprites[name], ...named(name)] : [],
    beside: (drawn) => ({ [`${path}.bin`]: write(name, drawn) }),
  }
})
