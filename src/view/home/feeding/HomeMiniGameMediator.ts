/*
 * Turns the end of a feeding game, which the view raises as an event, into a notification for the
 * rest of the program.
 */
import { NoteName } from '../../../core/NoteName'
import { ViewMediator } from '../../../core/ViewMediator'
import { type MiniGameQuitType, MiniGameViewEvent } from '../../../model/vo'
import type { HomeMiniGameScript } from './HomeMiniGameScript'

/** Tells how a feeding game has ended. */
export class HomeMiniGameMediator extends ViewMediator<HomeMiniGameScript> {
  constructor(name: string, view: HomeMiniGameScript) {
    super(name, view)
    this.hear(MiniGameViewEvent.HideView, this.stop)
  }

  /**
   * The parameters follow the order in which the view raises them.
   */
  private stop(success: boolean, id: number, quitType: MiniGameQuitType): void {
    this.sendNotification(NoteName.MINI_GAME_STOP, { id, success, quitType })
  }
}
