import { ease, stopTweens, tween } from '../engine'
import { Label } from './label'

/** Its child `bar` is as long as the value says; where it is declared so, its title reads "value/max". */
export class ProgressBar extends Label {
  private now = 0
  private most = 100

  override onBuilt(): void {
    this.measure()
  }

  get value() {
    return this.now
  }
  set value(value: number) {
    stopTweens(this)
    this.reached = value
  }
  get max() {
    return this.most
  }
  set max(value: number) {
    this.most = value
    this.measure()
  }

  /** Grows or shrinks to a value in some milliseconds. */
  tweenTo(value: number, ms: number): void {
    stopTweens(this)
    tween<ProgressBar>(this, { reached: value }, ms, ease.linear)
  }
  /** The value on its way. */
  get reached() {
    return this.now
  }
  set reached(value: number) {
    this.now = value
    this.measure()
  }

  protected override fill(wider: number, higher: number): void {
    super.fill(wider, higher)
    this.measure()
  }

  protected override onDispose(): void {
    stopTweens(this)
    super.onDispose()
  }

  /** The declared length belongs to the highest value. */
  private measure(): void {
    const index = this.layout.children.findIndex(({ name }) => name === 'bar')
    const bar = this.declared[index]
    if (!bar || this.disposed) return
    if (this.layout.counts) this.title = `${Math.round(this.now)}/${this.most}`
    const { size, stretch = [0, 0] } = this.layout.children[index]
    const whole = size[0] + stretch[0] * this.width
    const share = Math.min(1, this.now / this.most || 0)
    // What has begun shows at least its round ends.
    bar.width = share > 0 ? Math.max(share * whole, Math.min(whole, bar.height)) : 0
  }
}
