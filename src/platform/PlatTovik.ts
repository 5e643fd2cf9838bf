/*
 * Turns the game's platform calls into named requests to the app's native bridge. Calls that need
 * an answer go through `ask` or `askText` and reject outside the app; calls through `tell` expect
 * none and do nothing there. Answers about identity end up in the shared player and owner stores,
 * which later calls such as `pay` read.
 */
import { notify } from '../core/facade'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatConfig } from '../core/PlatConfig'
import { PlayerManager } from '../model/PlayerManager'
import { serverTime } from '../model/schedule'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { never } from './MiniGameHost'
import type { HostReply } from './PlatBase'
import { PlatNative } from './PlatNative'

/** The maker's own Android app. */
export class PlatTovik extends PlatNative {
  override supportPayment = Global.PAYMENT

  /** Outside the app, a build for developers goes on without an identity. */
  override async login(): Promise<HostReply> {
    // Without the bridge `ask` would reject, so this returns before any store is touched.
    if (!this.isInApp && Global.DEBUG) return {}
    const reply = await super.login()
    // A reply without `scene` gives NaN here, not an error.
    OwnerInfoManager.instance.sceneId = Number.parseInt(String(reply.scene), 10)
    return reply
  }

  override loginSilent(): Promise<HostReply> {
    return this.askPlayer('loginSilent')
  }

  override async bindWX(): Promise<HostReply> {
    const reply = await this.ask('bindWX')
    if (!reply.status) throw new Error('The app has not bound an account')
    const { nickname, image } = reply
    // The owner's record takes the new name and picture even during a visit, while `keepPlayer`
    // then leaves the player on screen alone.
    Object.assign(OwnerInfoManager.instance, { nickName: nickname, avatar: image })
    this.keepPlayer({ nickname, image })
    return reply
  }

  override purchase(price: number, paymentId: string, productId = 0, name = ''): Promise<void> {
    return this.pay(price, { productId }, name, paymentId)
  }

  /** Videos are counted, so that the game forces none on a player who watches enough of his own choice. */
  override async openRewardAD(force = false): Promise<boolean> {
    if (!PlatConfig.CanWatchAD) return never()
    const { status } = await this.ask('openRewardAD')
    // Only a literal true counts: 1 or "true" rejects with a bare `false`, and neither the time
    // nor a counter changes.
    if (status !== true) return Promise.reject(false)
    const player = PlayerManager.instance
    player.lastWatchAdTime = serverTime()
    player[force ? 'forceTimes' : 'activeTimes']++
    return true
  }

  override showInterstitialAD(): Promise<void> {
    return this.askAdvert('showInterstitialAD')
  }

  override hideInterstitialAd(): Promise<void> {
    return this.askAdvert('hideInterstitialAd')
  }

  private async askAdvert(name: string): Promise<void> {
    if (!this.isInApp) return never()
    const { status } = await this.ask(name)
    // Looser than the check for rewarded videos: 1, "1" and true all pass, while a missing status
    // becomes NaN and throws.
    if (Number(status) !== 1) throw new Error(`The app refused: ${name}`)
  }

  override showNativeAd(y = 100, h = 100, type = 1, ori = 1): void {
    this.tell('showNativeAd', JSON.stringify({ y, h, type, ori }))
  }

  override hideNativeAd(): void {
    this.tell('hideNativeAd')
  }

  override hideSplash(): void {
    this.tell('hideSplash')
  }

  override async shareScreenShoot(imageBase64: string, shareWay: number): Promise<void> {
    // Resolves once the app is told, so it says nothing about whether the picture was shared.
    this.tell('shareScreenShoot', JSON.stringify({ imageBase64, shareWay }))
  }

  /** The start waits for it, and goes on without it. */
  override async getClipBoardText(): Promise<string> {
    const text: unknown = await this.askText('getClipBoardText', 'str').catch(() => '')
    return typeof text === 'string' ? text : ''
  }

  override copyToClipboard(text: string): void {
    this.tell('copyToClipboard', text)
  }

  override pressEnter(): void {
    notify(NoteName.PRESS_ENTER)
  }
}
