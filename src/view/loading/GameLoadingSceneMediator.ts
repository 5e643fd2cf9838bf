/*
 * Passes the loading scene's login event on as a notification and turns the answers into steps of
 * the scene: success opens the travel screen, failure an alert. Both first take down the animation
 * that points at the login button.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewMediator } from '../../core/ViewMediator'
import { PlayerManager } from '../../model/PlayerManager'
import { type GameLoadingSceneScript, GameloadingSceneEvent } from './GameLoadingSceneScript'

export class GameLoadingSceneMediator extends ViewMediator<GameLoadingSceneScript> {
  constructor(name: string, view: GameLoadingSceneScript) {
    super(name, view)
    this.hear(GameloadingSceneEvent.LOGIN, this.sendNotification, NoteName.LOGIN)
  }

  protected override answers(): Answers {
    return {
      [NoteName.LOGIN_OK]: this.goOn,
      [NoteName.LOGIN_FAIL]: this.giveUp,
      [NoteName.SHOW_AUTHORIZE_ANIMATION]: () => this.view.showAuthorizeAni(),
    }
  }

  private goOn(): void {
    // Reset with each successful login, before the next scene is opened.
    PlayerManager.instance.piggyBankAutoShowWhenLogin = false
    this.view.hideAuthorizeAni()
    this.view.toVisitLoadingScene()
  }

  private giveUp(): void {
    this.view.hideAuthorizeAni()
    this.view.loginFail()
  }
}
