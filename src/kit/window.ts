import { EngineEvent } from '../engine'
import { KitEvent, UiObject } from './object'
import { uiRoot } from './root'

/** Stands above the screen. Its content has its size, and its content's node is the first one in its own. */
export class Window extends UiObject {
  /** Everything below is out of reach while it is shown. */
  modal = false
  private pane?: UiObject

  constructor() {
    super()
    this.node.on(EngineEvent.removed, uiRoot, uiRoot.block)
  }

  get content(): UiObject | undefined {
    return this.pane
  }
  set content(value: UiObject | undefined) {
    this.pane?.off(KitEvent.sized, this, this.follow)
    this.pane?.removeSelf()
    this.pane = value
    if (!value) return
    this.node.addAt(value.node, 0)
    value.on(KitEvent.sized, this, this.follow)
    this.follow()
  }

  /** On the interface's root, above all that is there. */
  show(): void {
    uiRoot.add(this)
  }

  /** Takes it off without ending it. */
  hide(): void {
    this.removeSelf()
  }

  /** Off while it waits beyond the screen, so that its pictures can leave the graphics card. */
  set isDrawn(value: boolean) {
    this.node.view.renderable = value
  }

  protected override fill(): void {
    this.pane?.resize(this.width, this.height)
  }

  private follow(): void {
    if (this.pane) this.resize(this.pane.width, this.pane.height)
  }
}
