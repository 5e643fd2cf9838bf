import { ease, stopTweens, tween } from '../../../engine'
import type { UiObject } from '../../../kit'
import type { UI_HomePanel_Activity } from '../../../ui'

const foldedWidth = 130
const columnWidth = 115
const rows = 3
const msPerPixel = 0.8

/** Holds buttons in columns, from the right; folded, it shows the first column alone. */
export class Drawer {
  /** Changes only when a slide has reached its end. */
  isOpen = false
  private isSliding = false
  private columns = 0

  /** `settled` hears the width whenever it has changed. */
  constructor(
    private readonly panel: UI_HomePanel_Activity,
    private readonly x: number,
    private readonly settled: (width: number) => void,
  ) {
    panel.width = foldedWidth
  }

  private get openWidth(): number {
    return columnWidth * this.columns + 5
  }

  layOut(buttons: readonly UiObject[]): void {
    const before = this.openWidth
    this.columns = Math.ceil(buttons.length / rows)
    // A single column has nothing to unfold.
    this.panel.m_drawerBtn.visible = this.columns > 1
    const width = this.openWidth
    this.panel.m_buttonPanel.m_list.width = width
    for (const [i, button] of buttons.entries()) button.move(width - 65 - columnWidth * Math.floor(i / rows), 73 + 128 * (i % rows))
    if (width === before || this.isSliding) return
    this.panel.width = width
    this.settled(width)
  }

  slide(open: boolean): void {
    this.stop()
    if (open === this.isOpen || this.columns <= 1) return
    const width = open ? this.openWidth : foldedWidth
    this.isSliding = true
    tween(this.panel, { width, x: this.x }, msPerPixel * Math.abs(width - this.panel.width), ease.elasticInOut, () => {
      this.isSliding = false
      this.settle(open, width)
    })
  }

  /** Without a slide. */
  set(open: boolean): void {
    if (open === this.isOpen) return
    this.panel.width = open ? this.openWidth : foldedWidth
    this.panel.x = this.x
    this.settle(open, this.openWidth)
  }

  stop(): void {
    stopTweens(this.panel)
  }

  private settle(open: boolean, width: number): void {
    this.isOpen = open
    this.panel.m_drawerBtn.m_arrow.scaleY = open ? -1 : 1
    this.settled(width)
  }
}
