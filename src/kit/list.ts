import { clock, type Handler, Node } from '../engine'
import { Component } from './component'
import { create } from './create'
import type { Look } from './layout'
import { KitEvent, type UiObject } from './object'
import { layoutOf } from './packages'
import { Scroller } from './scroller'

/** It may ask for the kind of row that its list has, which only the owner knows; so this is the type of a method, not of a function. */
type RowMethod = { hear(row: UiObject, index: number): unknown }['hear']

type ListLook = Extract<Look, { list: string }>

/** How often the rows of a looping list follow each other. */
const rounds = 500
/** A way to a row takes so many milliseconds. */
const way = 300
/** Ms by which a list counts as seen sooner after a short way, since most of its rows were in view before. */
const headStart = 150

/**
 * Rows of one kind that the finger scrolls. They come from a count and a method that draws them, or one by one with `add`.
 * A virtual list has only those in view and uses them again, so each drawing has to set everything. Rows can change their own size.
 */
export class List extends Component {
  isVirtual = false
  /** After the last row the first one follows. */
  isLooping = false
  private readonly moved = new Node()
  private readonly scroller: Scroller
  /** By place; a virtual list lacks those out of view. */
  private rows: (UiObject | undefined)[] = []
  /** Rows that can be used again. */
  private readonly spare: UiObject[] = []
  /** The length of each line of rows, as far as it is known. */
  private lengths: number[] = []
  /** Where each line begins, and at last where the content ends. */
  private starts = [0]
  /** The line that `scrollTo` makes the first one in view. */
  private sentTo = 0
  private drawer?: { owner: object | null; method: Handler }
  private isMeasured = false
  private isBusy = false

  constructor(private readonly look: ListLook = { list: '', flow: 'down', gap: 0 }) {
    super()
    this.moved.ui = this
    this.node.add(this.moved)
    this.opaque = true
    this.scroller = new Scroller(this.node, this.isDown ? 'y' : 'x', {
      most: () => this.contentSize - this.viewSize,
      moved: () => this.arrange(),
    })
  }

  protected override get ground(): Node {
    return this.moved
  }

  /** Setting the number of rows draws them again, also when it stays the same. */
  override get count() {
    return this.isLooping ? this.rows.length / rounds : this.rows.length
  }
  override set count(value: number) {
    const places = this.isLooping ? value * rounds : value
    for (const row of this.rows.splice(places)) this.putAway(row)
    while (this.rows.length < places) this.rows.push(undefined)
    this.lengths.length = Math.min(this.lengths.length, this.lines)
    this.isMeasured = false
    this.refresh()
    if (this.isLooping && !this.scroller.position) this.scrollTo(places / 2)
  }

  /** `method(index, row)` fills a row. */
  drawRow(owner: object | null, method: Handler): this {
    this.drawer = { owner, method }
    return this
  }

  /** `method(row, index)` hears of each tap on a row. */
  onRowTap(owner: object | null, method: RowMethod): this {
    return this.on(KitEvent.rowTap, owner, method)
  }

  /** Draws those in view again. */
  refresh(): void {
    for (const [place, row] of this.rows.entries()) if (row) this.draw(row, place)
    this.arrange()
  }

  /** The row of some index; a virtual list has only those in view. */
  override childAt(index: number): UiObject | undefined {
    return this.isLooping ? this.rows.find((row, place) => row && place % this.count === index) : this.rows[index]
  }

  /** A row to fill and add by hand; one that was removed is used again. */
  takeRow(): UiObject {
    return this.spare.pop() ?? this.prepare(create(this.look.list))
  }
  override add<T extends UiObject>(row: T): T {
    return this.addAt(row, this.rows.length)
  }
  override addAt<T extends UiObject>(row: T, index: number): T {
    this.rows.splice(index, 0, row)
    this.moved.add(this.prepare(row).node)
    this.lengths = []
    this.changed()
    return row
  }
  override remove(row: UiObject, dispose = false): void {
    const index = this.rows.indexOf(row)
    if (index < 0) return
    this.rows.splice(index, 1)
    if (dispose) row.dispose()
    else this.putAway(row)
    this.lengths = []
    this.changed()
  }
  override removeAll(dispose = false): void {
    for (const row of this.rows.splice(0))
      if (dispose) row?.dispose()
      else this.putAway(row)
    this.lengths = []
    this.changed()
  }

  /** Rows have gone from the beginning of a list with one column. What is read stays in its place; the new `count`, set next, draws it. */
  dropFirst(count: number): void {
    // A finger can hold the list behind its beginning, but not where nothing is left to see.
    this.scroller.shift(-Math.min(this.starts[count], Math.max(0, this.position)))
    this.sentTo -= count
    for (const row of this.rows.splice(0, count)) this.putAway(row)
    this.lengths.splice(0, count)
    this.isMeasured = false
  }

  /** Index of the first row in view, once the list is where it is going. A row that is mostly hidden doesn't count. */
  get first() {
    const { starts, scroller } = this
    const line = this.lineAt(scroller.goal)
    const isHidden = scroller.goal > (starts[line] + starts[line + 1]) / 2
    return (isHidden ? line + 1 : line) * this.columns
  }
  /** Makes a row the first one in view. */
  scrollTo(index: number, animated = false): void {
    this.sentTo = Math.min(Math.floor(index / this.columns), this.lines - 1)
    this.send(() => this.starts[Math.max(0, this.sentTo)] ?? this.contentSize, animated)
  }
  toTop(animated = false): void {
    this.send(() => 0, animated)
  }
  toBottom(animated = false): void {
    this.send(() => this.contentSize, animated)
  }

  /** Whether it is to go on to new rows at its end: it has come within so many px of that, and no finger holds it. */
  isFollowing(near: number): boolean {
    return !this.scroller.isHeld && this.contentSize - this.viewSize - this.scroller.goal <= near
  }

  /** It stands still, and lets go of the finger. */
  halt(): void {
    this.scroller.go(() => this.position)
  }

  /** How long the rows are together. */
  get contentSize() {
    return this.starts[this.starts.length - 1]
  }
  /** How much of them is seen at a time. */
  get viewSize() {
    return this.isDown ? this.height : this.width
  }
  /** Where the view begins in the content. */
  get position() {
    return this.scroller.position
  }
  set position(value: number) {
    this.scroller.go(() => value)
  }

  protected override fill(wider: number, higher: number): void {
    super.fill(wider, higher)
    this.arrange()
  }

  protected override onDispose(): void {
    for (const row of this.spare) row.dispose()
    super.onDispose()
  }

  private get along() {
    return this.isDown ? 'height' : 'width'
  }
  private get isDown() {
    return this.look.flow === 'down'
  }
  private get columns() {
    return this.look.columns ?? 1
  }
  private get lines() {
    return Math.ceil(this.rows.length / this.columns)
  }

  /** Another view of it is as new as another page. */
  private send(to: () => number, animated: boolean): void {
    const { goal } = this.scroller
    this.scroller.go(to, animated ? way : 0)
    const by = Math.abs(this.scroller.goal - goal)
    if (by) this.moved.standsSince = clock.time - (by < this.viewSize / 2 ? headStart : 0)
  }

  private prepare<T extends UiObject>(row: T): T {
    row.onTap(this, this.tell, row)
    row.on(KitEvent.sized, this, this.changed)
    return row
  }

  private tell(row: UiObject): void {
    const place = this.rows.indexOf(row)
    if (place >= 0) this.raise(KitEvent.rowTap, row, place % this.count)
  }

  private putAway(row: UiObject | undefined): void {
    if (!row) return
    row.removeSelf()
    this.spare.push(row)
  }

  /** Something about the rows is other than it was measured. */
  private changed(): void {
    this.isMeasured = false
    this.arrange()
  }

  private draw(row: UiObject, place: number): void {
    const wasBusy = this.isBusy
    this.isBusy = true
    this.drawer?.method.apply(this.drawer.owner, [place % this.count, row] as never[])
    this.isBusy = wasBusy
  }

  private lineAt(position: number): number {
    const next = this.starts.findIndex((start) => start > position + 0.5)
    return Math.max(0, (next < 0 ? this.lines : next) - 1)
  }

  /** Adds up the lines; one that was never drawn is as long as declared. */
  private measure(): void {
    if (this.isMeasured) return
    this.isMeasured = true
    const { rows, lengths, columns, lines, along } = this
    const { gap, end = 0 } = this.look
    const usual = layoutOf(this.look.list).size[this.isDown ? 1 : 0]
    const starts = [0]
    for (let line = 0; line < lines; line++) {
      let longest = 0
      for (let place = line * columns; place < (line + 1) * columns; place++) longest = Math.max(longest, rows[place]?.[along] ?? 0)
      if (longest) lengths[line] = longest
      starts.push(starts[line] + (lengths[line] ?? usual) + (line < lines - 1 ? gap : end))
    }
    this.starts = starts
  }

  /** Brings every row to its place, and as many of a virtual list as are in view. */
  private arrange(): void {
    if (this.isBusy || this.disposed) return
    this.isBusy = true
    do {
      this.measure()
      this.scroller.settle()
    } while (this.complete())
    const { look, isDown, columns, starts, position, contentSize, viewSize } = this
    this.rows.forEach((row, place) => {
      const beside = row && (place % columns) * ((isDown ? row.width : row.height) + look.gap)
      const start = starts[Math.floor(place / columns)]
      row?.move(...((isDown ? [beside, start] : [start, beside]) as [number, number]))
    })
    const along = (px: number) => (isDown ? { x: 0, y: px } : { x: px, y: 0 })
    const wayLeft = this.scroller.goal - position
    const { x, y } = along(-position)
    this.moved.move(x, y).swing = wayLeft ? along(wayLeft) : undefined
    const isLonger = contentSize > viewSize + 1
    const { clip, width, height } = this
    if (!isLonger) this.clip = undefined
    else if (clip?.width !== width || clip.height !== height) this.clip = { x: 0, y: 0, width, height }
    this.isBusy = false
    this.raise(KitEvent.scrolled)
  }

  /** Whether rows were missing where they have to be; their drawing can have changed what lies behind them. */
  private complete(): boolean {
    const { rows, position, starts } = this
    // Where it is going, too: there they can already be tapped.
    const views = [position, this.scroller.goal].map((start) => [this.lineAt(start), this.lineAt(start + this.viewSize)])
    const mustBe = (line: number) => !this.isVirtual || views.some(([first, last]) => line >= first && line <= last)
    const missing: number[] = []
    rows.forEach((row, place) => {
      const isNeeded = mustBe(Math.floor(place / this.columns))
      if (isNeeded && !row) missing.push(place)
      if (isNeeded || !row) return
      this.putAway(row)
      rows[place] = undefined
    })
    for (const place of missing) {
      const row = this.takeRow()
      rows[place] = row
      this.moved.add(row.node)
      this.draw(row, place)
    }
    if (!missing.length) return false
    // What was just drawn above the view's beginning must not push away what is read.
    const first = this.lineAt(position)
    const read = starts[first] < position - 1 ? first + 1 : first
    this.isMeasured = false
    this.measure()
    this.scroller.shift(this.starts[read] - starts[read])
    return true
  }
}
