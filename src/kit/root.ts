import { stage } from '../engine'
import { Component } from './component'
import type { UiObject } from './object'
import { Shade } from './shade'

/** Holds the screens and windows, below everything else on the stage. */
class Root extends Component {
  /** Lies below the topmost modal window. */
  private readonly shade = new Shade()

  constructor() {
    super()
    this.name = 'root'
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
    shade.cover()
    const others = node.children.filter((one) => one !== shade)
    node.addAt(shade, others.indexOf(top.node))
  }
}

export const uiRoot = new Root()
