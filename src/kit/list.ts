import type { Handler } from '../engine'
import { Component } from './component'
import { create } from './create'
import type { Look } from './layout'
import type { UiObject } from './object'

export type ListLook = Extract<Look, { list: string }>

/** Rows of one kind that the finger scrolls. */
export class List extends Component {
  private drawer?: { owner: object | null; method: Handler }

  constructor(private readonly look: ListLook = { list: '', flow: 'down', gap: 0 }) {
    super()
  }

  override get count() {
    return super.count
  }
  /** Draws all rows again, also when it stays the same. */
  override set count(value: number) {
    while (super.count > value) this.remove(this.children[super.count - 1], true)
    while (super.count < value) this.add(create(this.look.list))
    this.refresh()
  }

  /** `method(index, row)` fills a row. */
  drawRow(owner: object | null, method: Handler): void {
    this.drawer = { owner, method }
  }

  refresh(): void {
    const { gap, flow, columns = 1 } = this.look
    this.children.forEach((row, i) => {
      this.drawer?.method.apply(this.drawer.owner, [i, row] as never[])
      const [line, beside] = [Math.floor(i / columns), i % columns]
      const [x, y] = flow === 'down' ? [beside, line] : [line, beside]
      row.move(x * (row.width + gap), y * (row.height + gap))
    })
  }

  /** `method(row, index)` hears of every tap on a row. */
  onRowTap(_owner: object | null, _method: Handler): void {}
  scrollTo(_index: number, _animated = false): void {}
  toTop(_animated = false): void {}
  toBottom(_animated = false): void {}
  override childAt(index: number): UiObject | undefined {
    return super.childAt(index)
  }
}
