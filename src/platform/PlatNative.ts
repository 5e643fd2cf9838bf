import { PlayerManager } from '../model/PlayerManager'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { makeBridge } from './NativeBridge'
import { type HostReply, PlatBase } from './PlatBase'

/** What the two Android apps have in common. */
export abstract class PlatNative extends PlatBase {
  protected get isInApp(): boolean {
    return !!window.nativeShell
  }

  initBridge(): void {
    this.bridge = makeBridge() ?? this.bridge
  }

  /** Asks the app over a fresh bridge. Rejects outside it; an unreadable answer is none. */
  protected ask(name: string, record?: object): Promise<HostReply> {
    if (!this.isInApp) return Promise.reject(new Error(`No app to ask: ${name}`))
    this.initBridge()
    return new Promise((resolve) => {
      const answered = (answer: string) => {
        const reply = readRecord(answer)
        if (reply) resolve(reply)
      }
      this.bridge?.callWithBack(answered, name, record && JSON.stringify(record))
    })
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

function readRecord(answer: string): HostReply | undefined {
  try {
    const reply = JSON.parse(answer)
    return typeof reply === 'object' && reply ? reply : undefined
  } catch {
    return undefined
  }
}
