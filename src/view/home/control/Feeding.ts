import { changeFeedTip } from '../../../controller/home/feeding'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { MiniGameQuitType, type MiniGameResult } from '../../../model/vo'
import { Duty } from './Duty'

/** Starts the feeding game and sees to what comes of it. */
export class Feeding extends Duty {
  override answers(): Answers {
    return {
      [NoteName.MINI_GAME_START]: (game) => this.view.startMiniGame(game),
      [NoteName.MINI_GAME_STOP]: this.stopMiniGame,
    }
  }

  /** The server hears only of a game that was played; a dinosaur that is skipped stays hungry, but stops asking. */
  private stopMiniGame(result: MiniGameResult): void {
    const { id, quitType } = result
    if (quitType === MiniGameQuitType.done || quitType === MiniGameQuitType.failed) this.send(NoteName.MINI_GAME_FINISH, result)
    else if (quitType === MiniGameQuitType.skip) changeFeedTip(id, false)
    this.view.stopMimiGame()
  }
}
