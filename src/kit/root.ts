import { EngineEvent, stage } from '../engine'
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
    this.node.on(EngineEvent.resized, this, this.followStage)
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

  /** What filled the stage fills it again, and everything else keeps its distance from the middle. */
  private followStage(higher: number): void {
    for (const child of this.children) {
      if (child.width === stage.width && child.height === stage.height - higher) child.height = stage.height
      else child.y += higher / 2
    }
  }
}

export const uiRoot = new Root()
