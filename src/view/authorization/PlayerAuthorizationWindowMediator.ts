/*
 * Leads from the player's consent to the place he was heading for. The window's event starts
 * bindAccount in the apps listed below and offerLoginButton elsewhere. Both end in authorize on
 * success, and the later PLAYER_AUTHORIZATION_TV runs goOn if the window is still open.
 */
import type { Answers } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatMode } from '../../core/PlatMode'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { waitForHost } from '../../core/waiting'
import { showTip, windows } from '../../core/windows'
import { stage } from '../../engine'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { Plat } from '../../platform/Plat'
import { WindowMediator } from '../windows/WindowMediator'
import { OpenAutorizationFrom } from './OpenAutorizationFrom'
import { AuthorizationWindowEvent, type PlayerAutorizationWindowScript } from './PlayerAutorizationWindowScript'

const apps = [PlatMode.ANDROID_LUMO, PlatMode.ANDROID_TOVIK]

/** Gets name and avatar from the host and hands them to the server. */
export class PlayerAuthorizationWindowMediator extends WindowMediator<PlayerAutorizationWindowScript> {
  override onRegister(): void {
    this.hear(AuthorizationWindowEvent.showAuthorizationBtn, apps.includes(Global.PLAT_MODE) ? this.bindAccount : this.offerLoginButton)
  }

  protected override answers(): Answers {
    return {
      [NoteName.PLAYER_AUTHORIZATION_TV]: this.goOn,
      [NoteName.PLAYER_AUTHORIZATION_CANCEL]: () => this.view.onCloseWindow(),
    }
  }

  private async bindAccount(): Promise<void> {
    // A rejected binding becomes undefined, so it ends like a refusal: a tip is shown and the
    // window stays open for another try.
    const binding = Plat.instance.bindWX().catch(() => undefined)
    waitForHost(binding)
    const account = await binding
    if (!account) return showTip('授权失败')
    this.authorize(account.nickname, account.image)
    // The window is closed without waiting for the server, so goOn finds it closed and opens
    // nothing.
    this.view.onCloseWindow()
  }

  private async offerLoginButton(): Promise<void> {
    const reply = await Plat.instance.createLoginBtn(303, 263).catch(() => undefined)
    // A failed call and a reply without userInfo both cancel, which closes the window, unlike a
    // refusal in bindAccount.
    if (reply?.userInfo) this.authorize(reply.userInfo.nickName, reply.userInfo.avatarUrl)
    else this.sendNotification(NoteName.PLAYER_AUTHORIZATION_CANCEL)
  }

  private authorize(nickName?: string, avatar?: string): void {
    // Stored before the notification goes out, so that whoever hears it finds the new name and
    // avatar.
    Object.assign(OwnerInfoManager.instance, { nickName, avatar })
    this.sendNotification(NoteName.PLAYER_AUTHORIZATION)
  }

  /** To where the player wanted to go. A window that is sliding out leads nowhere: the home screen is back already. */
  private goOn(): void {
    const { view } = this
    if (view.isClosed) return
    if (view.from === OpenAutorizationFrom.socialWin) windows.openWindow(ViewType.socialWin)
    else if (view.from === OpenAutorizationFrom.Union) {
      // Tribes open over no other window.
      view.onCloseWindow()
      stage.raise(ViewEvent.OPEN_UNION)
    } else {
      // Both chat origins end here, as would any value added to the enum without a branch of its
      // own.
      this.sendNotification(NoteName.OPEN_CHAT_WINDOW_AFTER_AUTHORIZATION)
      view.onCloseWindow()
    }
  }
}
