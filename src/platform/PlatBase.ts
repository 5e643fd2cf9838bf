import { Global } from '../core/Global'
import { clock, get } from '../engine'
import { hints } from '../model/hints'
import { copyByPage } from './copyByPage'
import { MiniGameHost, never } from './MiniGameHost'
import type { NativeBridge } from './NativeBridge'
import { paymentErrors } from './paymentErrors'

/** What hosts answer. Each names its fields in its own way. */
export interface HostReply {
  readonly userId?: number
  readonly userid?: number
  readonly userName?: string
  readonly nickname?: string
  readonly nick?: string
  readonly sid?: string
  readonly image?: string
  readonly avatar?: string
  readonly userIcon?: string
  readonly code?: string
  readonly token?: string
  readonly sign?: string
  readonly time?: number
  readonly author?: boolean
  readonly scene?: number | string
  readonly sceneId?: number
  readonly shareId?: number
  readonly inviteId?: number
  readonly status?: unknown
  readonly RESULT?: unknown
  readonly memo?: unknown
  /** From a mini-game host's login button. */
  readonly userInfo?: { readonly nickName: string; readonly avatarUrl: string }
}

/** The host as the game sees it. This one is a plain browser page; other editions replace what their host serves. */
export class PlatBase extends MiniGameHost {
  bridge?: NativeBridge
  /** The login has made a new player. */
  isNewUser = false
  supportPayment = false
  isIphoneX = false
  isHasQLH = false
  private readonly now = clock.now
  private lastTime = 0

  /** The id of the hint that is due, as the host finds it; the game itself asks the model. */
  get prompt(): number {
    return hints.due
  }
  set prompt(id: number) {
    hints.due = id
  }

  /** The report names the launch scene, where the host knows one. */
  onShow(callback: (report: { scene?: number }) => void): void {
    document.addEventListener('visibilitychange', () => document.hidden || callback({}))
  }
  onHide(callback: () => void): void {
    document.addEventListener('visibilitychange', () => document.hidden && callback())
  }
  hideSplash(): void {}
  /** Closes the game. Tells whether it can; so far no host does. */
  exit(): boolean {
    return false
  }
  /** The host reports the Enter key. */
  pressEnter(): void {}

  /** Reports a step of the start-up with the time since the last one. Nobody waits for an answer. */
  enterLog(step: number): void {
    if (!Global.ENTER_LOG) return
    const time = clock.now
    const usetime = time - (this.lastTime || this.now)
    this.lastTime = time
    get(`${Global.API_URL}/enterlog`, { id: step, scene: this.getSceneId(), usetime }).catch(() => {})
  }

  login(): Promise<HostReply> {
    return never()
  }
  /** Logs in again without asking the player. */
  loginSilent(): Promise<HostReply> {
    return never()
  }
  reLogin(): void {}
  getSceneId(): number {
    return 0
  }
  getLaunchData(): Promise<HostReply> {
    return never()
  }
  /** Binds an account that gives the player a name and an avatar. */
  async bindWX(): Promise<HostReply | undefined> {
    return undefined
  }
  /** The login button of a mini-game host. */
  createLoginBtn(_width: number, _height: number): Promise<HostReply> {
    return never()
  }
  hideUserInfoButton(): void {}

  createRewardedVideoAd(): void {}
  /** Resolves with true once a video has been watched. */
  async openRewardAD(_force = false): Promise<boolean> {
    return true
  }
  showInterstitialAD(): Promise<void> {
    return never()
  }
  hideInterstitialAd(): Promise<void> {
    return never()
  }
  showNativeAd(_y = 100, _h = 100, _type = 1, _ori = 1): void {}
  hideNativeAd(): void {}

  getSupportPayment(): boolean {
    return this.supportPayment
  }
  purchase(_price: number, _paymentId: string, _id = 0, _name = ''): Promise<void> {
    return never()
  }
  getErrorInfo(code: unknown): string {
    return paymentErrors.get(code) ?? '未知错误'
  }
  wxCustomerService(): void {}

  shareScreenShoot(_imageBase64: string, _way: number): Promise<void> {
    return never()
  }
  async getClipBoardText(): Promise<string | undefined> {
    return undefined
  }
  copyToClipboard(text: string): void {
    copyByPage(text)
  }
  addShareAppMessage(): void {}

  getIsIphoneX(): boolean {
    return this.isIphoneX
  }
  getIsHasQLH(): boolean {
    return this.isHasQLH
  }
  /** Close buttons stand 10 further left. */
  getNeedRestColseBtnPos(): boolean {
    return false
  }
  getDevicePlatform(): string | undefined {
    return undefined
  }
  getSysInfo(): { brand?: string; model?: string; version?: string; system?: string } | undefined {
    return undefined
  }

  /** A text without a time zone is local time; an unreadable one gives a date for which every comparison is false. */
  getDateByString(text: string): Date {
    // With slashes every browser takes a date for local time.
    return new Date(text.replace(/^(\d+)-(\d+)-(\d+)(?= |$)/, '$1/$2/$3'))
  }
  getTimeStampByString(text: string): number {
    return this.getDateByString(text).getTime()
  }
  /** Rejects when the host refuses one of the texts. */
  async sensitiveDetection(_texts: readonly string[]): Promise<void> {}
  uploadCloudData(_level: number): void {}
  addUpdateListener(): void {}
  addGameClubButton(): void {}
  removeGameClubButton(): void {}
  navigateToMiniProgram(_appId: string): Promise<void> {
    return Promise.reject(new Error('No mini-game host'))
  }
}
