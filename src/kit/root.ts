import { Sprite, Texture } from 'pixi.js'
import { Node, stage } from '../engine'
import { Component } from './component'
import type { UiObject } from './object'

/** Holds the screens and windows, below everything else on the stage. */
class Root extends Component {
  /** Lies below the topmost modal window and keeps touches from all that is behind. */
  private readonly shade = new Node(new Sprite({ texture: Texture.WHITE, tint: '#2b1a0c', alpha: 0.55 }))

  constructor() {
    super()
    this.name = 'root'
    this.shade.hitArea = () => true
    stage.addAt(this.node, 0)
  }

  override get width() {
    return stage.width
  }
  override get height() {
    return stage.height
  }

  override add<T extends UiObject>(child: T): T {
    super.add(child)
    this.block()
    return child
  }

  /** Puts the shade where it belongs now. */
  block(): void {
    const { shade, node } = this
    const top = this.children.findLast((child) => 'modal' in child && child.modal && child.node.onStage)
    if (!top) {
      shade.removeSelf()
      return
    }
    shade.view.setSize(this.width, this.height)
    const others = node.children.filter((one) => one !== shade)
    node.addAt(shade, others.indexOf(top.node))
  }
}

export const uiRoot = new Root()
