import { PlayerManager } from '../model/PlayerManager'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { makeBridge, type NativeBridge } from './NativeBridge'
import { type HostReply, PlatBase } from './PlatBase'

/** What the two Android apps have in common. */
export abstract class PlatNative extends PlatBase {
  protected get isInApp(): boolean {
    return !!window.nativeShell
  }

  /** A fresh one for each call; none outside the app. */
  protected initBridge(): NativeBridge | undefined {
    this.bridge = makeBridge()
    return this.bridge
  }

  protected tell(name: string, text?: string): void {
    this.initBridge()?.call(name, text)
  }

  /** Rejects outside the app. */
  protected async askText(name: string, text?: string): Promise<string> {
    const bridge = this.initBridge()
    if (!bridge) throw new Error(`No app to ask: ${name}`)
    return new Promise((resolve) => bridge.callWithBack(resolve, name, text))
  }

  /** Rejects outside the app, and when its answer can't be read. */
  protected async ask(name: string, record?: object): Promise<HostReply> {
    const answer = await this.askText(name, record && JSON.stringify(record))
    const reply: unknown = JSON.parse(answer)
    if (typeof reply !== 'object' || !reply) throw new Error(`The app answers ${name} with ${answer}`)
    return reply
  }

  protected async askPlayer(name: string): Promise<HostReply> {
    const reply = await this.ask(name)
    this.keepPlayer({ nickname: reply.nickname, userId: reply.userid })
    return reply
  }

  /** The park on screen is the player's own, unless he is on a visit. */
  protected keepPlayer(identity: Partial<PlayerManager>): void {
    const store = PlayerManager.instance
    if (store.visitId === undefined) Object.assign(store, identity)
  }

  override login(): Promise<HostReply> {
    return this.askPlayer('login')
  }

  /** The product's field differs between the apps. */
  protected async pay(price: number, product: object, name: string, paymentId: string): Promise<void> {
    const { RESULT, memo } = await this.ask('pay', { price, ...product, name, paymentId, sid: OwnerInfoManager.instance.sessionId })
    if (RESULT !== true) return Promise.reject(memo)
  }

  override getDevicePlatform(): string {
    return 'android'
  }
}
