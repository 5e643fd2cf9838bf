import { Node } from './node'

/** How words are written. */
export interface WordsLook {
  /** The height of a character. */
  size: number
  /** 'brown' and 'green' stand on cream; every other colour has a brown line around it. */
  colour: string
  align: 'left' | 'middle' | 'right'
  /** They begin at the upper edge of their field instead of standing in its middle. */
  top?: boolean
  /** Without the line around them, whatever their colour. */
  bare?: boolean
  /** A typeface in place of the game's own. */
  font?: string
  /** From one line to the next. */
  lineHeight?: number
}

/** Changed since they were last written. Most get their look, field and text one after the other, and are written once for all of it. */
const changed = new Set<Writing>()

/** Before anything is drawn. */
export function writeWords(): void {
  for (const words of changed) words.write()
}

/** A text with a look in a field, however it is drawn. Its size is right as soon as any of them is set. */
export abstract class Writing extends Node {
  protected written = ''
  protected look: WordsLook = { size: 22, colour: 'brown', align: 'left' }
  protected fieldWidth?: number
  protected fieldHeight?: number

  /** As it is drawn. */
  abstract get textWidth(): number
  abstract get textHeight(): number

  get text() {
    return this.written
  }
  set text(value: string) {
    if (value === this.written) return
    this.written = value
    changed.add(this)
  }

  get style(): Readonly<WordsLook> {
    return this.look
  }

  change(look: Partial<WordsLook>): this {
    this.look = { ...this.look, ...look }
    this.erase()
    return this
  }

  /** The field in which the words stand; without a width or height of its own it follows them. */
  setField(width?: number, height?: number): this {
    this.fieldWidth = width
    this.fieldHeight = height
    this.erase()
    return this
  }

  override get width() {
    return this.fieldWidth ?? this.textWidth
  }
  override set width(value: number) {
    this.setField(value, this.fieldHeight)
  }
  override get height() {
    return this.fieldHeight ?? this.textHeight
  }
  override set height(value: number) {
    this.setField(this.fieldWidth, value)
  }

  override destroy(): void {
    super.destroy()
    if (this.destroyed) changed.delete(this)
  }

  /** Puts its changes into effect; that happens by itself when it is measured or drawn. */
  write(): void {
    if (changed.delete(this) && !this.destroyed) this.draw()
  }

  /** More than the text has changed. */
  protected erase(): void {
    changed.add(this)
  }

  protected abstract draw(): void
}
