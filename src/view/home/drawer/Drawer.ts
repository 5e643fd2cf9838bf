import { clock, ease, stopTweens, tween } from '../../../engine'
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
  /** What it is sliding to, or has reached. */
  private opens = false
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

  /** A single column has nothing to unfold. */
  private get width(): number {
    return this.opens || this.columns <= 1 ? this.openWidth : foldedWidth
  }

  layOut(buttons: readonly UiObject[]): void {
    const before = this.openWidth
    this.columns = Math.ceil(buttons.length / rows)
    this.panel.m_drawerBtn.visible = this.columns > 1
    const width = this.openWidth
    this.panel.m_buttonPanel.m_list.width = width
    for (const [i, button] of buttons.entries()) button.move(width - 65 - columnWidth * Math.floor(i / rows), 73 + 128 * (i % rows))
    this.noteMove()
    if (width === before || this.opens !== this.isOpen) return
    this.panel.width = this.width
    this.settled(this.width)
  }

  slide(open: boolean): void {
    if (open === this.opens || this.columns <= 1) return
    this.stop()
    this.opens = open
    const { panel, width } = this
    this.noteMove()
    tween(panel, { width, x: this.x }, msPerPixel * Math.abs(width - panel.width), ease.elasticInOut, () => this.settle())
  }

  /** Opens or folds it without a slide. */
  set(open: boolean): void {
    if (open === this.opens && open === this.isOpen) return
    this.stop()
    this.opens = open
    this.panel.x = this.x
    this.settle()
  }

  stop(): void {
    stopTweens(this.panel)
  }

  /** Whoever taps just now means the button that stood there before. */
  private noteMove(): void {
    this.panel.m_buttonPanel.node.cameAt = clock.time
  }

  /** Buttons may have come or gone while it was sliding. */
  private settle(): void {
    this.isOpen = this.opens
    this.panel.width = this.width
    this.panel.m_drawerBtn.m_arrow.scaleY = this.opens ? -1 : 1
    this.settled(this.width)
  }
}
