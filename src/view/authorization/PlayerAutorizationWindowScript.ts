import { event } from '../../engine'
import { Plat } from '../../platform/Plat'
import type { UI_SocialPlayerAuthorizationWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import type { OpenAutorizationFrom } from './OpenAutorizationFrom'

export const AuthorizationWindowEvent = { showAuthorizationBtn: event('showAuthorizationBtn') }

/** Asks the player for his name and avatar, without which there are no friends, chat or tribe. */
export class PlayerAutorizationWindowScript extends WindowBaseScript<UI_SocialPlayerAuthorizationWin> {
  readonly windowName = 'PlayerAuthorizationWin'
  from!: OpenAutorizationFrom

  init(from: OpenAutorizationFrom): void {
    this.from = from
    this.ui.m_close.onTap(this, this.onCloseWindow)
    this.ui.m_okBtn.onTap(this, this.agree)
  }

  private agree(): void {
    if (this.touchAvailable) this.raise(AuthorizationWindowEvent.showAuthorizationBtn)
  }

  /** The host can answer after the player has closed the window; what he has opened since then stays. */
  onCloseWindow(): void {
    if (this.isClosed) return
    Plat.instance.hideUserInfoButton()
    this.closeAll()
  }
}
