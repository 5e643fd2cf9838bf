import {
  AlphaFilter,
  BlurFilter,
  Color,
  ColorMatrixFilter,
  type Filter,
  type FilterSystem,
  type RenderSurface,
  type Texture,
  TexturePool,
} from 'pixi.js'
import type { Node } from './node'

/** Looks for whole objects with all that they hold. Each costs some drawing; a black silhouette is only a tint. */

/** As sharp as the stage. */
const sharp = { resolution: 'inherit', antialias: 'inherit' } as const

/** Colours of an object taken to other ones. */
class Grey extends ColorMatrixFilter {
  constructor() {
    super(sharp)
    // As bright as the eye finds them: by a plain mean, green buttons would turn nearly black.
    const brightness = [0.3, 0.59, 0.11, 0, 0] as const
    this.matrix = [...brightness, ...brightness, ...brightness, 0, 0, 0, 1, 0]
  }
}

/** A soft light around an object: its blurred outline in one colour, below the object itself. */
class Glow extends AlphaFilter {
  private readonly blur: BlurFilter
  private readonly light = new ColorMatrixFilter(sharp)

  constructor(colour: string, blur: number) {
    super({ ...sharp, alpha: 1, padding: 2 * blur })
    this.blur = new BlurFilter({ ...sharp, strength: blur / 2 })
    const [red, green, blue] = new Color(colour).toArray()
    // Blurred edges are faint, so they are made three times as strong.
    this.light.matrix = [0, 0, 0, 0, red, 0, 0, 0, 0, green, 0, 0, 0, 0, blue, 0, 0, 0, 3, 0]
  }

  override apply(system: FilterSystem, input: Texture, output: RenderSurface, clear: boolean): void {
    const [copy, blurred] = [input, input].map((texture) => TexturePool.getSameSizeTexture(texture))
    // Blurring spoils what it is made from.
    super.apply(system, input, copy, true)
    this.blur.apply(system, copy, blurred, true)
    this.light.apply(system, blurred, output, clear)
    super.apply(system, input, output, false)
    for (const texture of [copy, blurred]) TexturePool.returnTexture(texture)
  }
}

function exchange(node: Node, kind: new (...args: never[]) => Filter, filter?: Filter): void {
  const present = node.view.filters ?? []
  const others = present.filter((one) => !(one instanceof kind))
  if (node.destroyed || (filter ? present.includes(filter) : others.length === present.length)) return
  node.view.filters = filter ? [...others, filter] : others
}

/** One for all, made with the first. */
let grey: Grey | undefined

export function setGrey(node: Node, isGrey: boolean): void {
  if (isGrey) grey ??= new Grey()
  exchange(node, Grey, isGrey ? grey : undefined)
}

/** Without a colour the light goes out. */
export function setGlow(node: Node, colour?: string, blur = 10): void {
  exchange(node, Glow, colour ? new Glow(colour, blur) : undefined)
}
