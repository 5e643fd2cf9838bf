/*
 * Turns the host's login into the identity held by the shared OwnerInfoManager and then, in most
 * editions, into a session of the game server. The login methods of the editions differ in which
 * host fields they keep, and all of them go on to loginWeb. The identity has to be kept before
 * that, because xhr_post_login builds its body from the owner. The server's part ends with
 * LOGIN_OK, LOGIN_FAIL or the maintenance window, while the two editions without one end silently.
 */
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatMode } from '../core/PlatMode'
import { ViewType } from '../core/ViewType'
import { windows } from '../core/windows'
import { clock } from '../engine'
import { codes } from '../model/rules'
import { Plat } from '../platform/Plat'
import type { HostReply } from '../platform/PlatBase'
import { NetCommand } from './NetCommand'
import { NetProxy } from './NetProxy'
import { OwnerInfoManager } from './OwnerInfoManager'
import type { Reply } from './Reply'

interface LoginReply extends Reply {
  readonly auth?: boolean
  readonly image?: string
  readonly nickname?: string
  /** A new player. */
  readonly fresh?: boolean
  /** Why nobody can play now. */
  readonly errormsg?: string
}

const owner = OwnerInfoManager.instance
/**
 * Assigning runs the owner's setters: an empty nickName or a zero sceneId changes nothing, but an
 * undefined avatar brings back the default picture.
 */
const keep = (identity: Partial<OwnerInfoManager>) => Object.assign(owner, identity)

/** Logs in: first at the host, where the edition has one, then at the game server. */
export class LoginProxy extends NetProxy {
  loginTovik(): Promise<void> {
    return this.loginAtHost(({ userId, userName, sid, image }) => keep({ userId, nickName: userName, code: sid, avatar: image }))
  }

  loginLumo(): Promise<void> {
    return this.loginAtHost(({ userId, userName, sid, userIcon }) =>
      keep({ code: `${userId}`, nickName: userName, sign: sid, authorization: true, avatar: userIcon, inviterId: 0, inviteId: 0 }),
    )
  }

  loginPexa(): Promise<void> {
    return this.loginAtHost(({ userId, nick, sign, time, author, image, shareId, inviteId }) =>
      keep({
        code: `${userId}`,
        nickName: nick,
        sign,
        loginTime: time,
        authorization: author,
        avatar: image,
        inviterId: shareId,
        inviteId,
      }),
    )
  }

  /** This host is asked until it answers, a frame later each time. */
  async loginWX(): Promise<void> {
    const again = () => void clock.delayFrames(1, () => this.loginWX())
    const host = Plat.instance
    // After a failure the result of enterLog stands in for the reply, so it has to be falsy for
    // the next line to ask again.
    const reply = await host.login().catch(() => host.enterLog(399))
    if (!reply) return again()
    const { author, code, nickname, avatar, sceneId } = reply
    keep({ authorization: author, code, nickName: nickname, avatar, sceneId })
    const isLaunched = await host.getLaunchData().then(
      () => true,
      () => false,
    )
    // Missing launch data sends the player back to the host's login as well, so both steps run
    // again and the server is asked after both have succeeded.
    if (!isLaunched) return again()
    host.enterLog(400)
    return this.loginWeb()
  }

  /** The server's part, with what the host has said. Two editions have none. */
  async loginWeb(paramJson = ''): Promise<void> {
    const mode = Global.PLAT_MODE
    if (mode === PlatMode.ANDROID_LUMO || mode === PlatMode.WEB_PEXA) return
    const path = mode === PlatMode.Web ? NetCommand.LoginTest : NetCommand.Login
    const ask = () => this.xhr_post_login(path, paramJson)
    // As with every request, the player hears only of a second failure.
    this.parseLoginData(await ask().catch(() => ask().catch(() => undefined)))
  }

  private async loginAtHost(take: (reply: HostReply) => void): Promise<void> {
    const reply = await Plat.instance.login().catch(() => undefined)
    if (!reply) return this.sendNotification(NoteName.LOGIN_FAIL)
    take(reply)
    // The whole reply travels along as paramJson, including fields that no edition keeps in the
    // owner.
    return this.loginWeb(JSON.stringify(reply))
  }

  private parseLoginData(reply?: LoginReply): void {
    // User and session are overwritten whatever ret says, so a refusal without a sid leaves no
    // session. Without any reply both stay as they were.
    if (reply) keep({ userId: reply.userId, sessionId: reply.sid })
    if (reply?.ret === codes.closed) windows.openWindow(ViewType.alertMaintenance, true, reply.errormsg)
    else if (reply?.ret === 0) this.enter(reply)
    else this.sendNotification(NoteName.LOGIN_FAIL)
  }

  private enter({ userId, auth, image, nickname, fresh = false }: LoginReply): void {
    keep({ authorization: auth, avatar: image, nickName: nickname })
    // Both the host and the server may have left the name empty, and the text 'undefined' counts
    // as no name, too. User 123 then becomes 游客123.
    const isNameless = !owner.nickName || owner.nickName === 'undefined'
    if (isNameless && Global.PLAT_MODE === PlatMode.ANDROID_TOVIK) owner.nickName = `游客${userId}`
    this.sendNotification(NoteName.LOGIN_OK)
    Plat.instance.isNewUser = fresh
  }
}

declare module '../core/facade' {
  interface Proxies {
    LOGIN_PROXY: LoginProxy
  }
}
