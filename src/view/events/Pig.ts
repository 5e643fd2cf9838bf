/*
 * Drives one currency of the piggy bank's window, picking its controls out of the shared `ui` by
 * `kind`. `show` sets the amount and capacity, and `empty` then counts that capacity down on the
 * clock while icons fly off. So `show` has to come before `empty`, and `stop` ends a countdown
 * that is still running.
 */
import { clock, type Node, Picture, tween } from '../../engine'
import { CoinScript } from '../../map/coins/CoinScript'
import type { UI_ActivityPiggyBankWin } from '../../ui'

/** A pig runs empty in so many steps, so many frames apart. */
const drain = { steps: 25, frames: 2 }
const quarter = Math.PI / 2

/** One half of the piggy bank's window: its glow, its bar and its button. */
export class Pig {
  private capacity = 0
  private step = 0

  constructor(
    private readonly ui: UI_ActivityPiggyBankWin,
    private readonly kind: 'coin' | 'gem',
    caption: string,
  ) {
    this.button.m_txt_no_full.text = '未存满'
    this.button.m_txt_1.text = caption
    this.bar.value = 0
    this.setFull(false)
  }

  get button() {
    return this.ui[`m_${this.kind}Btn`]
  }

  private get bar() {
    return this.ui[`m_progress_${this.kind}`]
  }

  /**
   * The percentage is rounded down, so 999 of 1000 gives 99 and the bar looks full no sooner than
   * the button opens.
   */
  show(value: number, capacity: number): void {
    this.capacity = capacity
    this.measure(value, Math.floor((100 * value) / capacity))
    this.setFull(value >= capacity)
  }

  /** Its riches fly out of the window, one after the other. */
  empty(): void {
    // Disabled before the countdown starts, so a second tap can't begin another one.
    this.setFull(false)
    this.step = 0
    clock.frameLoop(drain.frames, this, this.drainOne)
  }

  stop(): void {
    clock.clearAll(this)
  }

  private measure(value: number, percent: number): void {
    this.bar.value = percent
    this.ui[`m_${this.kind}ProgressValue`].text = `${value}/${this.capacity}`
  }

  private setFull(isFull: boolean): void {
    const turning = this.ui[`m_rotate_${this.kind}`]
    this.button.enabled = isFull
    this.button.m_statusCtl.selectedIndex = Number(isFull)
    this.ui[`m_light_${this.kind}`].visible = isFull
    if (isFull) turning.playLoop()
    else turning.stop()
  }

  private drainOne(): void {
    // With a capacity of 1000, the first step leaves 24 of 25, which is 96 percent and 960; the
    // 25th leaves 0 and stops the loop.
    const left = drain.steps - ++this.step
    const percent = (100 * left) / drain.steps
    this.measure(Math.floor((this.capacity * percent) / 100), percent)
    this.launch(-quarter + (quarter * left) / drain.steps)
    if (!left) this.stop()
  }

  /**
   * The angle runs from just under 0 at the first step to -90 degrees at the last. As y grows
   * downwards, the points 100 away from the start fan out from the right to straight above.
   */
  private launch(angle: number): void {
    const { bar } = this
    const [x, y] = [bar.x - bar.width / 2 - 15, bar.y - 15]
    const icon = this.ui.node.add(new Picture().load(`common/${this.kind}.png`).move(x, y))
    icon.alpha = 0
    tween<Node>(icon, { alpha: 1 }, 300)
    icon.attach(CoinScript).fly(bar.x, -20, x + 100 * Math.cos(angle), y + 100 * Math.sin(angle))
  }
}
