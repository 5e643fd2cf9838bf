import { ViewEvent } from '../../../core/ViewEvent'
import { clock, stage, tellDropped } from '../../../engine'
import type { UiObject } from '../../../kit'
import type { HomeSceneScript } from '../HomeSceneScript'
import { randomDiamond, type Tap, tapsOf, tribe } from './taps'

/** ms for which some buttons ignore a second tap. */
const rest = 300

/** Binds the table of taps to the screen, and does the steps that they share. */
export class Buttons {
  constructor(private readonly home: HomeSceneScript) {
    for (const [button, tap] of tapsOf(home)) {
      button.onTap(this, () => this.run(tap, button))
      button.node.isFinal = tap.isFinal
    }
    stage.on(ViewEvent.OPEN_RND_DIAMOND, this, () => this.run(randomDiamond))
    stage.on(ViewEvent.OPEN_UNION, this, () => this.run(tribe(home)))
  }

  private run(tap: Tap, button?: UiObject): void {
    const { act, when, otherwise, popsUp, tidy = () => this.home.tidyUp(), rests } = tap
    if (when && !when()) {
      if (otherwise) otherwise()
      else tellDropped('its condition in `taps.ts` does not hold', button?.node)
      return
    }
    tidy()
    if (popsUp) this.home.enterPopWindowMode()
    if (rests && button) {
      // Not `touchable`: the second tap would reach the map behind it.
      button.node.enabled = false
      clock.once(rest, this, () => (button.node.enabled = true))
    }
    act()
  }
}
