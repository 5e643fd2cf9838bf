import { clock } from '../../engine'
import { ConstructState } from '../items/ConstructState'
import type { TileBuildingScript } from '../items/TileBuildingScript'

const framesBetweenLooks = 60

/** Follows a countdown of the park's clock on an item's bar, and shows the item complete at its end. */
export class BuildProgress {
  constructor(
    private readonly view: TileBuildingScript,
    /** In ms; -1 once the clock has dropped the countdown. */
    private readonly timeLeft: () => number,
  ) {}

  /** The whole time is the configured one, so a shortened work begins part-filled. */
  start(wholeTime: number): void {
    this.view.setConstructState(ConstructState.BUILDING)
    clock.frameLoop(framesBetweenLooks, this, this.update, wholeTime)
    this.update(wholeTime)
  }

  stop(): void {
    clock.clearAll(this)
  }

  private update(wholeTime: number): void {
    const left = this.timeLeft()
    if (left > 0) this.view.setBuildProgress(100 * Math.max(0, 1 - left / wholeTime))
    else {
      this.stop()
      this.view.setBuildProgress(0)
      this.view.disposeAccBtn()
      this.view.setConstructState(ConstructState.COMPLETE)
    }
  }
}
