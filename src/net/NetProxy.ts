import { GameProxy } from '../core/facade'
import { Global } from '../core/Global'
import { PlatMode } from '../core/PlatMode'
import { QVLog } from '../core/QVLog'
import { ViewType } from '../core/ViewType'
import { atMost } from '../core/waiting'
import { windows } from '../core/windows'
import { clock } from '../engine'
import { codes } from '../model/rules'
import { Plat } from '../platform/Plat'
import { NetCommand } from './NetCommand'
import { OwnerInfoManager } from './OwnerInfoManager'
import type { AnswerOf, FieldsOf, Path, Reply, Wished } from './Reply'
import { type Fields, plainText, sessionBody } from './requestBody'
import { thisPage } from './thisPage'
import { newKey, type Wish } from './Wish'
import { XHR } from './XHR'

export const framesToNextTry = 50
/** Without an answer to so many tries, the player hears of the bad line. */
export const mostTries = 2

export const frames = (count: number) => new Promise<void>((resolve) => void clock.delayFrames(count, resolve))

/** Sends requests to the game server or, when asked, to the chat server. */
export abstract class NetProxy extends GameProxy {
  /** The request that renews the session is on its way. */
  changingCode = false

  xhr_post(path: string, fields?: Fields, toChat = false): Promise<Reply | undefined> {
    const url = (toChat ? Global.API_URL_CHAT : Global.API_URL) + path
    // A renewal sends what opens the account, so that is kept out of the log.
    QVLog.output('POST', url, path === NetCommand.LoginChangeCode ? '' : fields)
    return XHR.loadJsonByPost(url, sessionBody(OwnerInfoManager.instance.sessionId, fields))
  }

  xhr_post_login(path: string, paramJson = ''): Promise<Reply | undefined> {
    const owner = OwnerInfoManager.instance
    const body = plainText({
      nickname: owner.nickName,
      image: owner.avatar,
      scene: owner.sceneId,
      ver: Global.version,
      channelId: Global.channelId,
      time: owner.loginTime,
      paramJson,
      code: '',
      plat: Plat.instance.getDevicePlatform() || undefined,
      inviterId: owner.inviterId,
      inviteId: owner.inviteId,
    })
    return XHR.loadJsonByPost(Global.API_URL + path, body, 12_000)
  }

  /** Resolves with the reply, and rejects when there is none that counts. Every try brings the same key, so that the server does nothing twice. */
  protected async exchange<To extends Path>(
    path: To,
    fields?: FieldsOf<To>,
    { key, page }: Pick<Wish, 'key' | 'page'> = { key: newKey(), page: thisPage.id },
    toChat = false,
  ): Promise<AnswerOf<To> | undefined> {
    const wished: Wished = { key, page }
    const reply = await this.persist(path, { ...Object(fields), ...wished }, toChat)
    // Unless he has gone on here since.
    if (reply?.ret === codes.elsewhere && page === thisPage.id) windows.offerToGoOnHere()
    return reply as AnswerOf<To> | undefined
  }

  /** What gets no answer is asked again, and an expired session is renewed first. */
  private async persist(path: string, fields: Fields, toChat: boolean): Promise<Reply | undefined> {
    for (let failures = 0, renewals = 0; ; await frames(framesToNextTry)) {
      try {
        const reply = await this.xhr_post(path, fields, toChat)
        if (reply?.ret !== codes.expired) return reply
        // The host can forget to answer, and what the server has renewed can be over at once.
        if (this.isMineToRenew(reply) && (++renewals > mostTries || !(await atMost(this.logInAgain()))))
          throw new Error('The session is over')
      } catch (error) {
        if (++failures === mostTries) throw error
      }
    }
  }

  /** For a reply with the code `expired`: another request may have renewed its session, or be about to. */
  protected isMineToRenew({ sid }: Reply): boolean {
    return !this.changingCode && String(sid) === String(OwnerInfoManager.instance.sessionId)
  }

  /** The host's login, then the renewal. Resolves with whether the request that met the end of the session is worth repeating. */
  protected async logInAgain(): Promise<boolean> {
    // A plain page has no host that would answer.
    if (Global.PLAT_MODE === PlatMode.Web) return this.changeCode(OwnerInfoManager.instance.code)
    try {
      await Plat.instance.login()
    } catch {
      return false
    }
    return this.changeCode(OwnerInfoManager.instance.code)
  }

  /** Renews the session. Resolves with whether the server has answered, however it has. */
  async changeCode(loginCode?: string): Promise<boolean> {
    switch (Global.PLAT_MODE) {
      case PlatMode.WEB_PEXA:
        windows.openWindow(ViewType.alertWin, true, '提示', '账号在其它设备登陆或登陆已过期', () => Plat.instance.reLogin())
        return false
      case PlatMode.ANDROID_TOVIK:
        return Plat.instance.loginSilent().then(
          ({ token }) => this.renew(token),
          () => false,
        )
      default:
        return this.renew(loginCode)
    }
  }

  private async renew(code?: string): Promise<boolean> {
    this.changingCode = true
    try {
      const reply = await this.xhr_post(NetCommand.LoginChangeCode, { code })
      if (reply?.ret === 0) Object.assign(OwnerInfoManager.instance, { userId: reply.userId, sessionId: reply.sid })
      return true
    } catch {
      return false
    } finally {
      this.changingCode = false
    }
  }
}
