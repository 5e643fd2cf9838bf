import { type Container, NineSliceSprite, Sprite, Texture } from 'pixi.js'
import { Node, Picture } from '../engine'
import type { Skin } from './layout'
import { KitEvent, UiObject } from './object'
import { pictureOf, spriteOf } from './packages'

/** Larger than any picture. */
const large = 4096

const pieceName = ({ skin, colour, pressed, chosen }: Skin) =>
  [skin, colour, pressed && 'pressed', chosen && 'chosen'].filter(Boolean).join('-')

/** What is drawn without a display object of its own for the picture. */
function viewOf(name: string, width: number, height: number): Container {
  const sprite = spriteOf(name, width, height)
  if (!sprite?.isSliced) return new Sprite(Texture.EMPTY)
  const [leftWidth, topHeight, rightWidth, bottomHeight] = sprite.borders
  return new NineSliceSprite({ texture: sprite.texture, leftWidth, topHeight, rightWidth, bottomHeight, width, height })
}

/** A picture, or a place for one: by address, or display objects that the game adds to its node. */
export class Icon extends UiObject {
  /** The picture that was loaded by address; it can be placed and sized. */
  content?: Picture
  private address = ''
  /** What the declaration shows, by its name among the painted pictures. */
  private painted = ''
  private isPiece = false

  /** A piece of the skin, as large as its element. */
  static piece(skin: Skin, width: number, height: number): Icon {
    const name = pieceName(skin)
    const made = new Icon(new Node(viewOf(name, width, height)))
    made.painted = name
    made.isPiece = true
    return made
  }

  /** A painted picture, as large as fits. */
  static picture(name: string): Icon {
    const made = new Icon(new Node(new Sprite(Texture.EMPTY)))
    made.painted = name
    return made
  }

  /** "ui://PACKAGE/NAME", a file, "ATLAS/FRAME.png" or an http address; nothing clears it. */
  get url() {
    return this.address
  }
  set url(value: string) {
    const address = value ?? ''
    if (address === this.address && !this.painted) return
    this.address = address
    this.clear()
    if (!address) return
    const content = new Picture()
    this.content = this.node.add(content)
    const painted = pictureOf(address)
    const sprite = painted && spriteOf(painted, this.width || large, this.height || large)
    if (sprite) content.texture = sprite.texture
    else if (!address.startsWith('ui:')) content.load(address, () => this.content === content && this.arrive(content))
    this.layOut(content)
  }

  private arrive(content: Picture): void {
    this.layOut(content)
    this.raise(KitEvent.loaded)
  }

  private clear(): void {
    this.painted = ''
    this.content?.destroy()
    this.content = undefined
    const { view } = this.node
    if (view instanceof Sprite || view instanceof NineSliceSprite) view.texture = Texture.EMPTY
    view.allowChildren = true
  }

  /** As large as fits, in the middle; without a size of its own it takes that of the picture. */
  private layOut(content: Picture): void {
    const { width: wide, height: high } = content
    if (!wide || !high) return
    if (!this.width && !this.height) {
      this.resize(wide, high)
      return
    }
    const scale = Math.min(this.width / wide, this.height / high)
    content.width = wide * scale
    content.height = high * scale
    content.move((this.width - content.width) / 2, (this.height - content.height) / 2)
  }

  protected override fill(): void {
    const { painted, width, height } = this
    const { view } = this.node
    if (view instanceof NineSliceSprite) view.setSize(width, height)
    else if (painted && view instanceof Sprite) {
      const sprite = spriteOf(painted, width, height)
      view.texture = (this.isPiece ? sprite?.sized(width, height) : sprite?.fitted(width, height)) ?? Texture.EMPTY
    }
    if (this.content) this.layOut(this.content)
  }
}

/** An empty place that the game fills. */
export class Holder extends Icon {}
