import { Rectangle, Sprite, Texture } from 'pixi.js'
import type { Rect } from './geometry'
import { loader } from './loader'
import { Node } from './node'

/** A part of a picture; what lies outside of the picture is empty. */
function partOf({ source, frame, orig, trim }: Texture, part: Rect): Texture {
  const known = trim ?? orig
  const drawn = new Rectangle(part.x, part.y, part.width, part.height).fit(known)
  return new Texture({
    source,
    frame: new Rectangle(frame.x + drawn.x - known.x, frame.y + drawn.y - known.y, drawn.width, drawn.height),
    orig: new Rectangle(0, 0, part.width, part.height),
    trim: new Rectangle(drawn.x - part.x, drawn.y - part.y, drawn.width, drawn.height),
  })
}

/** Takes what is still set on destroyed pictures. */
const nowhere = new Sprite()

/** Shows a file, an http address or a frame of an atlas. Its size is that of the picture until it is set. */
export class Picture extends Node {
  private sprite = new Sprite()
  private whole?: Texture
  private part?: Rect
  /** The texture of the part that is shown. */
  private shown?: Texture
  private tint = '#ffffff'
  /** Only what the last call has asked for is shown. */
  private calls = 0

  constructor() {
    super()
    this.view.addChild(this.sprite)
  }

  /** Shows a picture at once if it is there, else when it has come; `done` follows later in both cases. A missing one leaves this empty. */
  load(address: string, done?: () => void): this {
    this.texture = loader.picture(address)
    const call = this.calls
    if (!address) return this
    loader.loadPicture(address, (texture) => {
      if (this.destroyed || call !== this.calls || !texture) return
      this.texture = texture
      done?.()
    })
    return this
  }

  /** Only a part of the picture, in pixels of the stage; nothing shows all of it. */
  show(part?: Rect): this {
    this.part = part
    this.draw()
    return this
  }

  /** What PixiJS draws, for the engine and the kit. */
  get texture(): Texture | undefined {
    return this.whole
  }
  set texture(texture: Texture | undefined) {
    this.calls++
    this.whole = texture
    this.draw()
  }

  /** Multiplied with the picture; '#ffffff' changes nothing. */
  get colour() {
    return this.tint
  }
  set colour(value: string) {
    this.tint = value
    this.sprite.tint = value
  }

  override get width() {
    return super.width || (this.whole ? this.sprite.width : 0)
  }
  override set width(value: number) {
    super.width = value
    this.sprite.width = value
  }
  override get height() {
    return super.height || (this.whole ? this.sprite.height : 0)
  }
  override set height(value: number) {
    super.height = value
    this.sprite.height = value
  }

  override destroy(): void {
    super.destroy()
    if (!this.destroyed) return
    this.sprite = nowhere
    this.shown?.destroy()
    this.shown = undefined
  }

  private draw(): void {
    if (this.destroyed) return
    const old = this.shown
    this.shown = this.whole && this.part && partOf(this.whole, this.part)
    this.sprite.texture = this.shown ?? this.whole ?? Texture.EMPTY
    old?.destroy()
  }
}
