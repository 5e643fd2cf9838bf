import { clock, Script, setGlow } from '../../../engine'
import { uiOf } from '../../../kit'
import type { UI_ActivityBox } from '../../../ui'

const pause = 4000

/** Makes a box that can be opened glow, and shake now and then. */
export class LureScript extends Script {
  start(): void {
    setGlow(this.owner, '#ffff00')
    clock.loop(pause, this, this.shake)
  }

  rest(): void {
    setGlow(this.owner)
    clock.clearAll(this)
  }

  override onDestroy(): void {
    clock.clearAll(this)
  }

  private shake(): void {
    ;(uiOf(this.owner) as UI_ActivityBox).m_shake.play()
  }
}
