import { changeFeedTip } from '../../../controller/home/feeding'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { tellSlowLine } from '../../../core/waiting'
import { clock } from '../../../engine'
import { MiniGameQuitType, type MiniGameResult } from '../../../model/vo'
import { operations } from '../../../net/operations'
import { Concern } from './Concern'

/** Ms for which a dinosaur doesn't ask after its meal has been skipped. */
const patience = 300_000

/** Starts the feeding game and sees to what comes of it. */
export class Feeding extends Concern {
  override answers(): Answers {
    return {
      [NoteName.MINI_GAME_START]: this.startMiniGame,
      [NoteName.MINI_GAME_STOP]: this.stopMiniGame,
    }
  }

  /** The dinosaur's last meal may be over, and only the answer missing: another would bring nothing. */
  private startMiniGame(game: readonly [dinosaur: number, target: number]): void {
    if (!this.server.isInDoubt(operations.finishMiniGame(game[0], true))) this.view.startMiniGame(game)
    else tellSlowLine()
  }

  /** The server hears only of a game that was played; a dinosaur that is skipped stays hungry, but stops asking for a while. */
  private stopMiniGame(result: MiniGameResult): void {
    const { id, quitType } = result
    if (quitType === MiniGameQuitType.done || quitType === MiniGameQuitType.failed) this.send(NoteName.MINI_GAME_FINISH, result)
    else if (quitType === MiniGameQuitType.skip) {
      changeFeedTip(id, false)
      clock.once(patience, this, this.askAgain)
    }
    this.view.stopMimiGame()
  }

  private askAgain(): void {
    for (const id of this.player.getFeedDinosaurInfo()) changeFeedTip(id, true)
  }
}
