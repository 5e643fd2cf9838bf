/*
 * Turns notifications into calls on the login proxy, the player operation proxy and the windows.
 * Two lists pair each notification with the class that answers it, so that they can be registered
 * apart from each other. The commands hold no state of their own: what must outlast a call lies in
 * OwnerInfoManager. Authorization is a round trip: one command sends avatar and nickname, and the
 * OK notification brings the other, which sets the flag and tells the rest of the game.
 */
import { type CommandRow, type Notification, SimpleCommand } from '../core/facade'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ProxyName } from '../core/ProxyName'
import { AlertErrorType, windows } from '../core/windows'
import { OwnerInfoManager } from './OwnerInfoManager'

/** Logs in the way of the edition. */
class LoginCmd extends SimpleCommand {
  execute(): void {
    const proxy = this.facade.retrieveProxy(ProxyName.LOGIN_PROXY)
    switch (Global.PLAT_MODE) {
      case PlatMode.Web: {
        // The owner's data is filled before the login starts, and an avatar or authorization of an
        // earlier owner is cleared with it. Only the code goes to the server, as sid.
        const { testLoginCode: code, testNickname: nickName } = Global
        Object.assign(OwnerInfoManager.instance, { code, nickName, avatar: undefined, authorization: false })
        return void proxy.loginWeb(JSON.stringify({ sid: code }))
      }
      case PlatMode.ANDROID_TOVIK:
        return void proxy.loginTovik()
      case PlatMode.ANDROID_LUMO:
        return void proxy.loginLumo()
      case PlatMode.WEB_PEXA:
        return void proxy.loginPexa()
      case PlatMode.WX:
        return void proxy.loginWX()
    }
  }
}

class LoginChangeCodeCmd extends SimpleCommand {
  execute({ body }: Notification<string>): void {
    void this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).changeCode(body)
  }
}

/** The renewal has kept the new session already. */
class LoginChangeCodeOKCmd extends SimpleCommand {
  execute(): void {}
}

class OpenErrorCodeWinCmd extends SimpleCommand {
  execute(): void {
    windows.showNetErrorTips(AlertErrorType.net_error)
  }
}

/** For the whole run. */
export const netCommands = [
  [NoteName.OPEN_ERROR_CODE_WINDOW, OpenErrorCodeWinCmd],
  [NoteName.LOGIN, LoginCmd],
  [NoteName.LOGIN_CHANGE_CODE, LoginChangeCodeCmd],
  [NoteName.LOGIN_CHANGE_CODE_OK, LoginChangeCodeOKCmd],
] satisfies CommandRow[]

class PlayerAuthorizationCmd extends SimpleCommand {
  execute(): void {
    const { avatar, nickName } = OwnerInfoManager.instance
    this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).playerAuthorization(avatar, nickName)
  }
}

class PlayerAuthorizationOKCmd extends SimpleCommand {
  execute(): void {
    // The flag comes before both notifications, so whoever hears them and looks at it finds it
    // true.
    OwnerInfoManager.instance.authorization = true
    this.sendNotification(NoteName.PLAYER_AUTHORIZATION_TV)
    this.sendNotification(NoteName.UPDATE_PLAYER_INFO_AVATAR)
  }
}

/** For a park and for the tribe's village. */
export const authorizationCommands = [
  [NoteName.PLAYER_AUTHORIZATION, PlayerAuthorizationCmd],
  [NoteName.PLAYER_AUTHORIZATION_OK, PlayerAuthorizationOKCmd],
] satisfies CommandRow[]
