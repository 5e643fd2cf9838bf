import { Words, type WordsLook } from '../engine'
import type { Words as Declared } from './layout'
import { UiObject } from './object'

type Vars = Record<string, string | number>

const place = /\{(\w+)=([^}]*)\}/g

/** Words whose size is right as soon as they are set. Without a width or height of its own it is as large as they are. */
export class TextField extends UiObject {
  /** With places for variables: "{name=word}". */
  private template = ''
  private vars: Vars = {}
  private readonly words: Words

  constructor({ font = 22, colour = 'brown', align = 'left' }: Partial<Declared> = {}) {
    const words = new Words('', { size: font, colour, align })
    super(words)
    this.words = words
  }

  get text(): string {
    return this.words.text
  }
  set text(value: string | number) {
    const text = String(value ?? '')
    this.vars = {}
    if (text.search(place) >= 0) this.template = text
    this.write(text.replace(place, '$2'))
  }

  /** Fills the places of its template, which comes back if other words were set meanwhile. */
  setVars(vars: Vars): this {
    this.vars = { ...this.vars, ...vars }
    this.write(this.template.replace(place, (_, name, usual) => String(this.vars[name] ?? usual)))
    return this
  }

  override get colour() {
    return this.words.style.colour
  }
  override set colour(value: string) {
    this.change({ colour: value })
  }
  get fontSize() {
    return this.words.style.size
  }
  set fontSize(value: number) {
    this.change({ size: value })
  }
  get align() {
    return this.words.style.align
  }
  set align(value: WordsLook['align']) {
    this.change({ align: value })
  }
  /** From one line to the next. */
  get lineHeight() {
    return this.words.style.lineHeight ?? this.fontSize * 1.36
  }
  set lineHeight(value: number) {
    this.change({ lineHeight: value })
  }

  /** Of the words alone, as they are written without any need to fit. */
  get textWidth() {
    return this.words.textWidth
  }
  get textHeight() {
    return this.words.textHeight
  }

  override get width() {
    return this.wide || this.textWidth
  }
  override set width(value: number) {
    super.width = value
  }
  override get height() {
    return this.high || this.textHeight
  }
  override set height(value: number) {
    super.height = value
  }

  protected override sizeNode(width: number, height: number): void {
    this.words.setField(width || undefined, height || undefined)
  }

  private change(look: Partial<WordsLook>): void {
    this.words.change(look)
    this.stand()
  }

  private write(text: string): void {
    this.words.text = text
    this.stand()
  }
}
