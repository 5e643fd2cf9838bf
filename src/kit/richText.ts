import { advanceOf, EngineEvent, isOutlined, Node, Words, type WordsLook, Writing } from '../engine'
import { Icon } from './icon'
import type { Words as Declared } from './layout'
import { piecesOf } from './markup'
import { KitEvent } from './object'
import { linesOf, pictureSide, runsOf, type Sign, signsOf } from './richLines'
import { TextField } from './textField'

/** Words are written smaller down to this, to fit their field; lines that still leave it are left out. */
const smallest = 0.5

/** Markup as it is drawn: plain words and pictures, side by side and line below line. */
class RichWords extends Writing {
  private readonly lines = this.add(new Node())
  private size = { width: 0, height: 0 }

  get textWidth() {
    this.write()
    return this.size.width
  }
  get textHeight() {
    this.write()
    return this.size.height
  }

  protected draw(): void {
    for (const old of [...this.lines.children]) old.destroy()
    const { size, align, top, lineHeight = size * 1.36 } = this.style
    const { lines, scale } = this.fit(signsOf(piecesOf(this.text), size), lineHeight)
    const share = { left: 0, middle: 0.5, right: 1 }[align]
    const widths = lines.map((line, i) => this.drawLine(runsOf(line), share, (i + 0.5) * lineHeight))
    this.size = { width: Math.max(0, ...widths) * scale, height: lines.length * lineHeight * scale }
    this.lines.scale(scale).move(this.width * share, top ? 0 : (this.height - this.size.height) / 2)
  }

  private fit(signs: Sign[], lineHeight: number): { lines: Sign[][]; scale: number } {
    const { fieldWidth = Infinity, fieldHeight = Infinity } = this
    for (let scale = 1; ; scale -= 0.05) {
      const lines = linesOf(signs, fieldWidth / scale)
      // The room above the first line and below the last may leave the field.
      const most = Math.max(1, Math.floor((fieldHeight / scale + lineHeight - this.style.size) / lineHeight))
      if (lines.length <= most || scale < smallest + 0.01) return { lines: lines.slice(0, most), scale }
    }
  }

  /** Returns how wide it is. */
  private drawLine(runs: Sign[], share: number, middle: number): number {
    const widths = runs.map(({ text, picture, width }) => (picture ? width : advanceOf(text, this.style.size)))
    const whole = widths.reduce((sum, width) => sum + width, 0)
    let left = -whole * share
    runs.forEach((run, i) => {
      const node = this.lines.add(run.picture ? this.pictureOf(run.picture) : new Words(run.text, this.lookOf(run)))
      node.move(left + (widths[i] - node.width) / 2, middle - node.height / 2)
      left += widths[i]
      if (run.link === undefined) return
      node.hitArea = { x: 0, y: -8, width: node.width, height: node.height + 16 }
      node.on(EngineEvent.tap, this, this.follow, run.link)
    })
    return whole
  }

  /** Coloured words have a line around them only if their neighbours have. */
  private lookOf({ colour }: Sign): Partial<WordsLook> {
    const { size, colour: usual } = this.style
    return { size, colour: colour ?? usual, bare: !isOutlined(usual) }
  }

  private pictureOf(address: string): Node {
    const side = pictureSide(this.style.size)
    const icon = new Icon().resize(side, side)
    icon.url = address
    return icon.node
  }

  private follow(link: string): void {
    this.raise(KitEvent.link, link)
  }
}

/**
 * Words with `[color=#RRGGBB]…[/color]`, `[url=value]…[/url]` and `[img]res/…[/img]` in them. A tap on a link raises `KitEvent.link`
 * with its value. Whatever a player has written goes through `escapeMarkup` first.
 */
export class RichText extends TextField {
  constructor(declared: Partial<Declared> = {}) {
    super(declared, new RichWords())
  }
}
