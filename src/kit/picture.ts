/*
 * A node that draws one sprite, empty until a texture is given to it directly or by way of a
 * loaded file.
 */
import { Container, Sprite, Texture } from 'pixi.js'
import { clock, Node } from '../engine'
import { files } from './files'

/** Stands in for the engine's picture until it is there. */
export class Picture extends Node {
  private readonly sprite = new Sprite(Texture.EMPTY)

  constructor() {
    super(new Container())
    this.view.addChild(this.sprite)
  }

  show(texture: Texture): this {
    this.sprite.texture = texture
    return this
  }

  /**
   * A load that fails, or ends after the picture was destroyed, changes nothing and doesn't call
   * `done`.
   */
  load(address: string, done?: () => void): this {
    files.load(address).then(
      () =>
        clock.delay(0, () => {
          const texture = files.texture(address)
          if (!texture || this.destroyed) return
          this.show(texture)
          done?.()
        }),
      () => {},
    )
    return this
  }

  /**
   * `sprite` is still unset while the constructor of `Node` runs, so a read from there gives 0.
   */
  override get width() {
    return this.sprite?.width ?? 0
  }
  override set width(value: number) {
    this.sprite.width = value
  }
  override get height() {
    return this.sprite?.height ?? 0
  }
  override set height(value: number) {
    this.sprite.height = value
  }
}
