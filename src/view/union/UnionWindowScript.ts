import { windows } from '../../core/windows'
import type { Component } from '../../kit'
import { PopupManager } from '../windows/PopupManager'
import { WindowBaseScript } from '../windows/WindowBaseScript'

/** A window that a reply may close, or cover with another. */
export abstract class UnionWindowScript<Ui extends Component> extends WindowBaseScript<Ui> {
  get isOnTop(): boolean {
    return PopupManager.instance.getTop()?.script === this
  }

  /** A second tap or a late reply would otherwise close the window below. */
  closeIfOnTop(): void {
    if (this.isOnTop) windows.removeTop()
  }
}
