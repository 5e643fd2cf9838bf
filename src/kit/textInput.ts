import { EngineEvent, fontFamilies, Script, stage, styleOf, type Touch } from '../engine'
import type { Words as Declared } from './layout'
import { KitEvent, uiOf } from './object'
import { TextField } from './textField'

const plain =
  'position:absolute;left:0;top:0;transform-origin:0 0;margin:0;padding:0;border:0;outline:0;resize:none;overflow:hidden;' +
  'background:none;word-break:break-all;display:none'

/** The browser would take the focus back after a tap that has just given it. */
const keepFocus = (event: Event) => event.preventDefault()

/**
 * A field in which the player writes. An element of the browser lies over it, so that input methods, pasting and a phone's keyboard
 * work. That is seen only while it has the focus; otherwise the stage draws the words, so that they slide and are covered like all others.
 * It raises `KitEvent.focus`, `blur`, `input` and `enter`, and never holds a line break.
 */
export class TextInput extends TextField {
  /** Only for the kit and for tests. */
  readonly element = document.createElement('textarea')
  private hint = ''
  private wrapsLines?: boolean
  private hasFocus = false
  /** The element lies over the field. */
  private isLaid = false

  constructor(declared: Partial<Declared> = {}) {
    super(declared)
    const { element } = this
    element.style.cssText = plain
    element.spellcheck = false
    element.enterKeyHint = 'done'
    element.onfocus = () => this.noteFocus(true)
    element.onblur = () => this.noteFocus(false)
    element.oninput = () => this.hearInput()
    element.onkeydown = (event) => this.hearKey(event)
    this.onTap(this, this.focus)
    this.node.attach(Follower)
  }

  override get text(): string {
    return this.element.value
  }
  override set text(value: string | number) {
    this.element.value = String(value).replace(/[\r\n]+/g, ' ')
    this.show()
  }

  /** Stands there, faintly, while nothing is written. */
  get prompt() {
    return this.hint
  }
  set prompt(value: string) {
    this.hint = value
    this.show()
  }

  /** How many characters the player can write; the game itself can set more. */
  get maxLength() {
    return this.element.maxLength < 0 ? Infinity : this.element.maxLength
  }
  set maxLength(value: number) {
    this.element.maxLength = value
  }

  /** Whether a full line goes on in the next; unless it is set, in a field that is high enough for two. */
  get wraps() {
    return this.wrapsLines ?? this.height > this.fontSize * 1.9
  }
  set wraps(value: boolean) {
    this.wrapsLines = value
    this.show()
  }

  get isFocused() {
    return this.hasFocus
  }
  /** Does nothing while it can't be reached. */
  focus(): void {
    if (!this.follow()) return
    this.element.focus({ preventScroll: true })
    this.noteFocus(true)
  }
  blur(): void {
    this.element.blur()
    this.noteFocus(false)
  }

  /** Lays the element over the field, or hides it where a finger wouldn't reach that; says which. Happens by itself in every frame. */
  follow(): boolean {
    const canvas = this.isReached ? stage.canvas : undefined
    if (!canvas?.parentElement) {
      if (this.hasFocus) this.blur()
      if (this.isLaid) this.element.style.display = 'none'
      this.isLaid = false
      return false
    }
    this.isLaid = true
    const { element, width, height, wraps } = this
    // Directly above the picture, so below whatever covers the whole page.
    if (!element.isConnected) canvas.after(element)
    const [seen, page] = [canvas.getBoundingClientRect(), canvas.parentElement.getBoundingClientRect()]
    const zoom = seen.width / stage.width
    const [from, to] = [this.toStage(0, 0), this.toStage(width, height)]
    const [left, top] = [seen.left - page.left + from.x * zoom, seen.top - page.top + from.y * zoom]
    Object.assign(element.style, {
      display: 'block',
      width: `${width}px`,
      height: `${height}px`,
      transform: `translate(${left}px, ${top}px) scale(${((to.x - from.x) / width) * zoom})`,
      font: `${this.fontSize}px/${wraps ? this.lineHeight : height}px ${fontFamilies()}`,
      color: String(styleOf(this.words.style).fill),
      textAlign: this.align === 'middle' ? 'center' : this.align,
      whiteSpace: wraps ? 'pre-wrap' : 'pre',
      opacity: this.hasFocus ? '1' : '0',
    })
    return true
  }

  protected override fill(): void {
    this.show()
  }

  private get isReached() {
    // The chat's field waits unseen through every frame of the park, so the cheapest question comes first.
    const { node } = this
    if (!node.isShown || !node.onStage || node.line().some(({ visible, enabled }) => !visible || !enabled)) return false
    const { x, y } = this.toStage(this.width / 2, this.height / 2)
    return stage.pick(x, y) === node
  }

  private show(): void {
    const { text, words, wraps } = this
    if (words.style.top !== wraps) words.change({ top: wraps })
    words.text = text ? (this.hasFocus ? '' : text) : this.hint
    words.alpha = text ? this.alpha : this.alpha * 0.55
  }

  private noteFocus(hasFocus: boolean): void {
    if (hasFocus === this.hasFocus) return
    this.hasFocus = hasFocus
    if (hasFocus) {
      stage.on(EngineEvent.down, this, this.hearTouch)
      stage.canvas?.addEventListener('mousedown', keepFocus)
    } else {
      stage.off(EngineEvent.down, this, this.hearTouch)
      stage.canvas?.removeEventListener('mousedown', keepFocus)
    }
    this.element.style.opacity = hasFocus ? '1' : '0'
    this.show()
    this.raise(hasFocus ? KitEvent.focus : KitEvent.blur)
  }

  private hearTouch({ target }: Touch): void {
    if (target !== this.node) this.blur()
  }

  private hearInput(): void {
    // Setting the text ends a composition, so only after pasting.
    if (this.text.includes('\n')) this.text = this.element.value
    this.show()
    this.raise(KitEvent.input)
  }

  private hearKey(event: KeyboardEvent): void {
    if (event.key !== 'Enter') return
    // The page around the game would report it once more.
    event.stopPropagation()
    // An Enter that chooses the input method's word isn't the player's last one. Safari tells that only by the code.
    if (event.isComposing || event.keyCode === 229) return
    event.preventDefault()
    this.raise(KitEvent.enter)
  }
}

/** Keeps the element with its field for as long as that is on the stage. */
class Follower extends Script {
  private get input() {
    return uiOf(this.owner) as TextInput
  }

  override onUpdate(): void {
    this.input.follow()
  }

  override onDisable(): void {
    this.input.blur()
    this.input.element.remove()
  }
}
