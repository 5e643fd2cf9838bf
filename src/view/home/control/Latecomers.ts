import { admitLatecomer, Leisure } from '../../../core/later'
import { isFighting } from '../../../core/windows'
import { clock } from '../../../engine'
import { SceneState } from '../modes'
import { Concern } from './Concern'

/** Lets in what comes by itself or late, as soon as the player is free for it. */
export class Latecomers extends Concern {
  override start(): void {
    clock.frameLoop(1, this, admitLatecomer, (leisure: Leisure) => this.isFree(leisure))
  }

  private isFree(leisure: Leisure): boolean {
    const { NormalMode, SelectedMode, PopWindowMode } = SceneState
    if (leisure === Leisure.hands) return !isFighting() && this.isIn(NormalMode, SelectedMode, PopWindowMode)
    if (leisure === Leisure.screen) return this.isAtRest(NormalMode, SelectedMode, PopWindowMode)
    if (leisure === Leisure.home && this.view.inOthersHome) return false
    return !this.isGuided && this.isAtRest(NormalMode, SelectedMode)
  }
}
