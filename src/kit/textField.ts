import { Words, type WordsLook, type Writing } from '../engine'
import type { Words as Declared } from './layout'
import { UiObject } from './object'

type Vars = Record<string, string | number>
type AutoSize = NonNullable<Declared['autoSize']>

const place = /\{(\w+)=([^}]*)\}/g

/** Words whose size is right as soon as they are set. Without a width or height of its own it is as large as they are. */
export class TextField extends UiObject {
  private pattern = ''
  private vars: Vars = {}
  private sizing: AutoSize

  constructor(
    { font = 22, colour = 'brown', align = 'left', autoSize = 'shrink', top }: Partial<Declared> = {},
    protected readonly words: Writing = new Words(),
  ) {
    super(words.change({ size: font, colour, align, top }))
    this.sizing = autoSize
  }

  /** Shown as it is set, whatever stands in it. */
  get text(): string {
    return this.words.text
  }
  set text(value: string | number) {
    this.vars = {}
    this.write(String(value ?? ''))
  }

  /** Words with places for variables, "{name=word}", as the declaration gives them. Never for what a player has written. */
  set template(value: string) {
    this.pattern = value
    this.text = value.replace(place, '$2')
  }

  /** Fills the places of its template, which comes back if other words were set meanwhile. */
  setVars(vars: Vars): this {
    this.vars = { ...this.vars, ...vars }
    this.write(this.pattern.replace(place, (_, name, usual) => String(this.vars[name] ?? usual)))
    return this
  }

  /** Whether long words are written smaller, or the field takes their height, or their width and height. */
  get autoSize() {
    return this.sizing
  }
  set autoSize(value: AutoSize) {
    this.sizing = value
    this.sizeNode()
    this.stand()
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

  /** The size of the words alone, as they are drawn: smaller where they were made to fit. */
  get textWidth() {
    return this.words.textWidth
  }
  get textHeight() {
    return this.words.textHeight
  }

  override get width() {
    return this.words.width
  }
  override set width(value: number) {
    super.width = value
  }
  override get height() {
    return this.words.height
  }
  override set height(value: number) {
    super.height = value
  }

  protected override sizeNode(): void {
    const { wide, high, sizing } = this
    this.words.setField((sizing !== 'both' && wide) || undefined, (sizing === 'shrink' && high) || undefined)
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
