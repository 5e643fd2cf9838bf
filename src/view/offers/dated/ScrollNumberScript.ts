import { clock, Script } from '../../../engine'
import { type Icon, uiOf } from '../../../kit'
import type { UI_SlotMachineNumber } from '../../../ui'

const cellHeight = 105
/** In px per ms; the changes are those of one frame. */
const speeds = { first: 0.05, most: 1, least: 0.4, up: 0.06, down: 0.1 }
/** ms of a spin at which the reel begins to slow down, and stops. Without a digit to stop at, its time stands before the first. */
const slowsAt = 1000
const stopsAt = 2500

interface Cell {
  icon: Icon
  digit: number
}

/** One digit of a slot machine: four cells that follow each other downwards, the lowest going back to the top. */
export class ScrollNumberScript extends Script {
  /** From the lowest to the topmost. */
  private cells: Cell[] = []
  private slotId = 0
  private endCallback?: (slotId: number) => void
  private rolling = false
  private slowDown = false
  private endValue = 0
  private speed = speeds.first
  private timeCount = 0
  private changeStamp?: number

  init(slotId: number, endCallback: (slotId: number) => void): void {
    const { m_cell_1, m_cell_2, m_cell_3, m_cell_4 } = uiOf(this.owner) as UI_SlotMachineNumber
    this.cells = [m_cell_1, m_cell_2, m_cell_3, m_cell_4].map((icon) => ({ icon, digit: 0 }))
    this.slotId = slotId
    this.endCallback = endCallback
    this.standAt(0)
  }

  start(): void {
    Object.assign(this, { rolling: true, slowDown: false, speed: speeds.first, timeCount: 0, changeStamp: undefined })
  }

  rollToNumber(digit: number): void {
    this.endValue = digit
    this.slowDown = true
  }

  stop(): void {
    this.standAt(this.endValue)
    this.endCallback?.(this.slotId)
  }

  /** At once, and without telling anybody. The second cell is the one in view. */
  standAt(digit: number): void {
    this.rolling = false
    for (const [i, cell] of this.cells.entries()) show(cell, digit + 9 + i, (1 - i) * cellHeight)
  }

  override onUpdate(): void {
    if (!this.rolling) return
    const passed = clock.now - (this.changeStamp ?? clock.now)
    this.changeStamp = clock.now
    this.timeCount = this.slowDown ? this.timeCount + passed : Math.min(this.timeCount + passed, slowsAt - 1)
    if (this.timeCount >= stopsAt) {
      this.stop()
      return
    }
    this.speed = this.timeCount < slowsAt ? Math.min(this.speed + speeds.up, speeds.most) : Math.max(this.speed - speeds.down, speeds.least)
    this.turn(Math.min(this.speed * passed, 0.9 * cellHeight))
  }

  private turn(step: number): void {
    const { cells } = this
    for (const { icon } of cells) icon.y += step
    if (cells[0].icon.y <= cellHeight) return
    const top = cells[cells.length - 1]
    show(cells[0], top.digit + 1, top.icon.y - cellHeight)
    cells.push(...cells.splice(0, 1))
  }
}

function show(cell: Cell, count: number, y: number): void {
  cell.digit = count % 10
  cell.icon.url = `ui://activity/act_font_luck_cat_${cell.digit}`
  cell.icon.y = y
}
