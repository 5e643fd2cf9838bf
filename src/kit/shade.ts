import { Sprite, Texture } from 'pixi.js'
import { EngineEvent, Node, stage } from '../engine'

/** Darkens the screen below a modal window, and keeps touches from all that is behind. */
export class Shade extends Node {
  constructor() {
    super(new Sprite({ texture: Texture.WHITE, tint: '#2b1a0c', alpha: 0.55 }))
    this.hitArea = () => true
    this.on(EngineEvent.resized, this, this.cover)
  }

  /** As large as the stage is now. */
  cover(): this {
    this.view.setSize(stage.width, stage.height)
    return this
  }
}
