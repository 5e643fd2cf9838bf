import { EngineEvent, stage, type Touch } from '../engine'
import { Label } from './label'
import { endPress, press } from './press'
import { playClick } from './sound'

/** Pages of the controller `button`. */
const pages = { up: 0, down: 1, over: 2, chosen: 3 }

/** The tap that has been heard already: of buttons in each other only the inner one clicks. */
let heard: Touch | undefined

/** Can be pressed: it shows that at once, and the tap follows the release. */
export class Button extends Label {
  /** A tap changes whether it is selected. */
  isSwitch = false
  /** What a tap sounds like, if not as usual; nothing for silence. */
  sound?: string
  soundVolume = 1
  private isSelected = false
  private finger?: number

  override onBuilt(): void {
    this.opaque = true
    this.node.on(EngineEvent.down, this, this.press).on(EngineEvent.tap, this, this.tap)
  }

  get selected() {
    return this.isSelected
  }
  set selected(value: boolean) {
    this.isSelected = value
    if (this.finger === undefined) this.show(false)
  }

  private press({ id }: Touch): void {
    if (this.finger !== undefined || !press(id, () => this.letGo())) return
    this.finger = id
    stage.on(EngineEvent.move, this, this.follow).on(EngineEvent.up, this, this.release)
    this.show(true)
  }

  private follow({ id, x, y }: Touch): void {
    if (id !== this.finger || this.disposed) return
    const at = this.fromStage(x, y)
    this.show(this.covers(at.x, at.y))
  }

  private release({ id }: Touch): void {
    if (id === this.finger) this.letGo()
  }

  private letGo(): void {
    if (this.finger !== undefined) endPress(this.finger)
    this.finger = undefined
    stage.off(EngineEvent.move, this, this.follow).off(EngineEvent.up, this, this.release)
    if (!this.disposed) this.show(false)
  }

  private tap(touch: Touch): void {
    if (this.isSwitch) this.selected = !this.selected
    if (touch === heard) return
    heard = touch
    playClick(this.sound, this.soundVolume)
  }

  private show(isDown: boolean): void {
    const controller = this.controller('button')
    if (controller) controller.selectedIndex = isDown ? pages.down : this.isSelected ? pages.chosen : pages.up
  }
}
