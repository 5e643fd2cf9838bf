import { clock, EngineEvent, stage, type Touch } from '../../../engine'
import type { UiObject } from '../../../kit'
import type { WindowBaseScript } from '../../windows/WindowBaseScript'

const [firstStep, nextStep] = [250, 100]

/** Counts portions while the feed button is held. A release anywhere ends it. */
export class FeedHold {
  /** The last press was a hold, so its tap means nothing. */
  autoFeeded = false
  private feedNum = 0
  private finger?: number

  /**
   * `addPortion` tells whether one more could be given, and isn't called while the window waits for an answer. `send` gets their number, if
   * there are any.
   */
  constructor(
    button: UiObject,
    private readonly window: WindowBaseScript,
    private readonly addPortion: () => boolean,
    private readonly send: (portions: number) => void,
  ) {
    button.on(EngineEvent.down, this, this.startFeed).on(EngineEvent.removed, this, this.stop)
  }

  private startFeed({ id }: Touch): void {
    if (this.finger !== undefined || !stage.touches.canTap(id)) return
    this.finger = id
    this.feedNum = 0
    this.autoFeeded = false
    stage.on(EngineEvent.up, this, this.endFeed)
    clock.once(firstStep, this, this.feed)
  }

  private feed(): void {
    this.autoFeeded = true
    if (this.window.touchAvailable) {
      if (!this.addPortion()) return
      this.feedNum += 1
    }
    clock.once(nextStep, this, this.feed)
  }

  private endFeed({ id }: Touch): void {
    if (id !== this.finger) return
    this.stop()
    if (this.feedNum > 0) this.send(this.feedNum)
  }

  private stop(): void {
    this.finger = undefined
    clock.clearAll(this)
    stage.offAll(this)
  }
}
