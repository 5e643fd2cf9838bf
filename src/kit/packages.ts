import { Rectangle, Texture, type TextureSource } from 'pixi.js'
import { loader } from '../engine'
import type { Layout, PackedPackage } from './layout'

type Packed = PackedPackage['sprites'][string][number]
const plain = [0, 0, 0, 0]

/** A picture as it is painted once; its size is that on the stage, however densely it is painted. */
class Sprite {
  readonly width: number
  readonly height: number
  /** For nine-slice scaling: left, top, right, bottom keep their size when it is stretched; all 0 for a plain picture. */
  readonly borders: readonly number[]
  private readonly frame: Rectangle
  private readonly textures = new Map<string, Texture>()

  constructor(
    [, x, y, width, height, wide, high, borders = plain]: Packed,
    private readonly page: () => TextureSource | undefined,
  ) {
    this.frame = new Rectangle(x, y, width, height)
    this.width = wide
    this.height = high
    this.borders = borders
  }

  get isSliced() {
    return this.borders.some(Boolean)
  }

  /** In its own size. */
  get texture(): Texture {
    return this.sized(this.width, this.height)
  }

  /** Drawn in another size without any scale, so that the scale is left to the game. */
  sized(width: number, height: number): Texture {
    return this.texturize(`${width} ${height}`, () => ({ orig: new Rectangle(0, 0, width, height) }))
  }

  /** As large as fits into a field, in the middle of it. */
  fitted(width: number, height: number): Texture {
    return this.texturize(`in ${width} ${height}`, () => {
      const scale = Math.min(width / this.width, height / this.height)
      const [wide, high] = [this.width * scale, this.height * scale]
      return { orig: new Rectangle(0, 0, width, height), trim: new Rectangle((width - wide) / 2, (height - high) / 2, wide, high) }
    })
  }

  destroy(): void {
    for (const texture of this.textures.values()) texture.destroy()
    this.textures.clear()
  }

  private texturize(key: string, place: () => { orig: Rectangle; trim?: Rectangle }): Texture {
    const known = this.textures.get(key)
    if (known) return known
    const made = new Texture({ source: this.page(), frame: this.frame, ...place() })
    this.textures.set(key, made)
    return made
  }
}

export type { Sprite }

interface Package {
  name: string
  file: PackedPackage
  sprites: Map<string, Sprite[]>
  /** Nothing new is painted with its pictures until it is added again. */
  rests: boolean
}

/** By path, in the order in which they were added. */
const packages = new Map<string, Package>()

/** Makes a loaded package usable, told by its path without ending. Adding it again only ends its rest. */
export function addPackage(path: string): void {
  setRest(path, false)
  if (packages.has(path)) return
  const file = loader.unpack<PackedPackage>(`${path}.bin`)
  if (!file) throw new Error(`The package "${path}" isn't loaded.`)
  const page = (index: number) => () => loader.get<Texture>(`${path}_atlas0${index ? `_${index}` : ''}.png`)?.source
  const sprites = new Map(Object.entries(file.sprites).map(([name, all]) => [name, all.map((one) => new Sprite(one, page(one[0])))]))
  packages.set(path, { name: path.slice(path.lastIndexOf('/') + 1), file, sprites, rests: false })
  best.clear()
}

/** For a scene that has been left: its page would go onto the card again for a button that it paints a little better than others. */
export const restPackage = (path: string) => setRest(path, true)

function setRest(path: string, rests: boolean): void {
  const one = packages.get(path)
  if (!one || one.rests === rests) return
  one.rests = rests
  best.clear()
}

/** What it has drawn must be gone by then. */
export function removePackage(path: string): void {
  for (const sizes of packages.get(path)?.sprites.values() ?? []) for (const sprite of sizes) sprite.destroy()
  packages.delete(path)
  best.clear()
}

const nameIn = (address: string) => address.slice(address.lastIndexOf('/') + 1)

/** The declaration of a component, by its name or by its address "ui://PACKAGE/NAME". */
export function layoutOf(address: string): Layout {
  const name = nameIn(address)
  for (const { file } of packages.values()) if (Object.hasOwn(file.components, name)) return file.components[name]
  throw new Error(`There is no component "${name}" in the packages that were added.`)
}

/** The picture that the game calls "ui://PACKAGE/NAME". */
export function pictureOf(address: string): string | undefined {
  const [, name, item] = address.match(/^ui:\/\/([^/]+)\/(.+)$/) ?? []
  for (const one of packages.values()) if (one.name === name) return one.file.pictures[item]
  return undefined
}

/** How badly a painted length suits a wished one: borders allow every length above theirs, else larger is better than smaller. */
const misfit = (wished: number, painted: number, borders: number) =>
  borders ? Math.max(0, borders - wished) * 9 : painted < wished - 1 ? (wished - painted) * 9 : painted - wished

const best = new Map<string, Sprite | undefined>()

/** The painted size of a picture that suits a field best. */
export function spriteOf(name: string, width: number, height: number): Sprite | undefined {
  const key = `${name} ${Math.round(width)} ${Math.round(height)}`
  if (best.has(key)) return best.get(key)
  const badness = ({ width: wide, height: high, borders: [left, top, right, bottom] }: Sprite) =>
    misfit(width, wide, left + right) + misfit(height, high, top + bottom)
  const all = [...packages.values()].flatMap(({ sprites, rests }) => (rests ? [] : (sprites.get(name) ?? [])))
  const found = all.reduce<Sprite | undefined>((one, other) => (one && badness(one) <= badness(other) ? one : other), undefined)
  best.set(key, found)
  return found
}

/** The pictures of a film, in their order. */
export function framesOf(film: string): Sprite[] {
  const frames: Sprite[] = []
  for (let one = spriteOf(`${film}-0`, 0, 0); one; one = spriteOf(`${film}-${frames.length}`, 0, 0)) frames.push(one)
  return frames
}
