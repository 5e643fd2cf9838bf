import { BitmapFont, BitmapText, CanvasTextMetrics, Text, type TextStyleOptions } from 'pixi.js'
import { loader } from './loader'
import { type WordsLook, Writing } from './writing'

type Letters = Pick<WordsLook, 'size' | 'colour' | 'font' | 'bare'>

const outline = '#6b3f1d'
const onCream: Record<string, string | undefined> = { brown: '#7a4519', green: '#3f9a1d' }
const white = /^(white|#f{3}|#f{6})$/i
/** The second and later ones draw what the first lacks. */
const family = ['Baloo', 'KuaiLe', 'Noto Sans SC', 'Microsoft YaHei', 'sans-serif']

/** Countdowns and prices change all the time. Made of these characters alone, they come from one common picture. */
const digits = '0123456789:/+-x%.,万亿lv '
const digitSize = 48
let hasDigits = false

async function loadFace(name: string, address: string, descriptors?: object): Promise<void> {
  await loader.loaded(address)
  try {
    document.fonts.add(await new FontFace(name, loader.get(address) ?? '', descriptors).load())
  } catch (error) {
    console.warn(`The typeface "${address}" can't be loaded.`, error)
  }
  loader.drop(address)
}

/** The typefaces must be there before the first words are written: earlier ones keep their wrong size. Without the files the fallbacks write. */
export async function loadTypeface(): Promise<void> {
  // Digits and Latin letters are enlarged to the height of the Chinese characters beside them.
  await Promise.all([loadFace('Baloo', 'res/baloo.woff2', { sizeAdjust: '110%' }), loadFace('KuaiLe', 'res/kuaile.woff2')])
  CanvasTextMetrics.clearMetrics()
  const common = { chars: digits, resolution: 1, padding: 8 }
  BitmapFont.install({ name: 'digits-outlined', style: styleOf({ size: digitSize, colour: 'white' }), ...common })
  BitmapFont.install({ name: 'digits-plain', style: { ...styleOf({ size: digitSize, colour: 'brown' }), fill: 'white' }, ...common })
  hasDigits = true
}

/** Chinese breaks anywhere, but no line begins with the mark that ends the last one, and numbers stay whole. */
const closing = /[，。、！？；：）》”…%,.!?:;)]/
CanvasTextMetrics.canBreakChars = (last, next) => !(closing.test(next) && !closing.test(last)) && !(/\d/.test(last) && /\d/.test(next))

/** Asking the browser where characters end takes longer than writing them; only emoji and combined letters need it. */
const { graphemeSegmenter } = CanvasTextMetrics
CanvasTextMetrics.graphemeSegmenter = (text) =>
  /^[ -~\u3000-\u3020\u4e00-\u9fff\uff01-\uff5e]*$/.test(text) ? [...text] : graphemeSegmenter(text)

/** What a reader takes for single letters: an emoji can be made of many characters. */
export const lettersOf = (text: string) => CanvasTextMetrics.graphemeSegmenter(text)

export const isOutlined = (colour: string) => !onCream[colour]
const edgeOf = ({ size, colour, bare }: Letters) => (isOutlined(colour) && !bare ? Math.max(3.6, size * 0.2) : 0)

/** The game's typefaces as a style sheet names them. */
export const fontFamilies = () => family.map((name) => (name.includes(' ') ? `"${name}"` : name)).join(',')

let ruler: CanvasRenderingContext2D | undefined

/** How far words move the next ones on, for whoever lays out a text by itself. */
export function advanceOf(text: string, size: number): number {
  ruler ??= document.createElement('canvas').getContext('2d')!
  ruler.font = `${size}px ${fontFamilies()}`
  return ruler.measureText(text).width
}

/** Characters as the game writes them, for whoever lays out a text by itself. */
export function styleOf({ size, colour, font, bare }: Letters): TextStyleOptions {
  const width = edgeOf({ size, colour, bare })
  return {
    // PixiJS writes into this list.
    fontFamily: font ? [font, ...family] : [...family],
    fontSize: size,
    fill: onCream[colour] ?? colour,
    // Some characters go lower than the typeface says.
    padding: Math.ceil(size / 6),
    ...(width && { stroke: { color: outline, width, join: 'round' } }),
  }
}

const placeOf = { left: 0, middle: 0.5, right: 1 }

/**
 * Words on the stage. Their size is right as soon as they are set. In a field of some width they are broken into lines, or, where it is
 * high enough for one line only, written smaller until they fit.
 */
export class Words extends Writing {
  private drawn?: Text | BitmapText

  constructor(text = '', look: Partial<WordsLook> = {}) {
    super()
    this.look = { ...this.look, ...look }
    this.text = text
  }

  /** As it is drawn, with the line around it. */
  get textWidth(): number {
    this.write()
    return this.drawn ? this.drawn.width + this.missing * this.drawn.scale.x : 0
  }
  get textHeight(): number {
    this.write()
    return this.drawn ? this.drawn.height + this.missing * this.drawn.scale.x : 0
  }

  /** The common picture doesn't count the line around the characters as part of them. */
  private get missing() {
    return this.drawn instanceof BitmapText ? edgeOf(this.look) : 0
  }

  private get isCommon() {
    const { font, colour, bare, size } = this.look
    // A tint also darkens the line around them. Large numbers put up with that: a texture for each blow of a fight costs too much.
    const hasColour = !!onCream[colour] || (!bare && (white.test(colour) || size >= digitSize))
    return hasDigits && !font && hasColour && [...this.written].every((one) => digits.includes(one))
  }

  /** Several lines fit into its field. */
  private get isHigh() {
    return this.fieldWidth !== undefined && (this.fieldHeight === undefined || this.fieldHeight > this.look.size * 1.9)
  }

  override destroy(): void {
    super.destroy()
    if (this.destroyed) this.drawn = undefined
  }

  protected override erase(): void {
    this.drawn?.destroy()
    this.drawn = undefined
    super.erase()
  }

  protected draw(): void {
    if (this.drawn && this.written && this.drawn instanceof BitmapText === this.isCommon) {
      this.drawn.text = this.written
      this.place()
    } else this.drawAnew()
  }

  private drawAnew(): void {
    this.drawn?.destroy()
    this.drawn = undefined
    if (!this.written) return
    const { size, colour, align, lineHeight = size * 1.36 } = this.look
    const lines = {
      align: align === 'middle' ? 'center' : align,
      ...((this.isHigh || this.written.includes('\n')) && { lineHeight }),
      ...(this.isHigh && { wordWrap: true, breakWords: true, wordWrapWidth: this.fieldWidth }),
    } as const
    const name = onCream[colour] ? 'digits-plain' : 'digits-outlined'
    this.drawn = this.isCommon
      ? new BitmapText({ text: this.written, style: { fontFamily: name, fontSize: size, ...lines }, tint: onCream[colour] ?? colour })
      : new Text({ text: this.written, style: { ...styleOf(this.look), ...lines } })
    this.view.addChildAt(this.drawn, 0)
    this.place()
  }

  private place(): void {
    const { drawn, look, fieldWidth = Infinity, fieldHeight = Infinity } = this
    if (!drawn) return
    const edge = edgeOf(look)
    // A little more than the field is not seen.
    const isTooHigh = () => this.textHeight - edge - look.size * 0.36 > fieldHeight + 2
    drawn.scale.set(1)
    if (this.isHigh) {
      drawn.style.wordWrapWidth = fieldWidth
      for (let scale = 0.95; scale > 0.5 && isTooHigh(); scale -= 0.05) {
        drawn.style.wordWrapWidth = fieldWidth / scale
        drawn.scale.set(scale)
      }
    } else drawn.scale.set(Math.min(1, (fieldWidth + 4) / (this.textWidth - edge)))
    const place = placeOf[look.align]
    drawn.anchor.set(place, 0.5)
    // Below their middle the characters have less than above it.
    drawn.position.set(
      this.width * place + (0.5 - place) * this.missing,
      (look.top ? this.textHeight : this.height) / 2 - look.size * 0.075,
    )
  }
}
