import { Global } from '../core/Global'

/** Who is logged in. */
export class OwnerInfoManager {
  static readonly instance = new OwnerInfoManager()

  userId?: number
  sessionId?: string
  /** Renews the session where the app can't do it. */
  code?: string
  sign = ''
  /** The server knows the player's name and avatar with his consent. */
  authorization?: boolean
  loginTime = 0
  /** Who invited the player, and by which way. */
  inviterId = 0
  inviteId = 0
  private name = ''
  private picture?: string
  private scene = 10544

  get nickName(): string {
    return this.name
  }
  /** An empty name changes nothing. */
  set nickName(name: string | undefined) {
    this.name = name || this.name
  }

  get avatar(): string {
    return this.picture || 'res/icons/head.png'
  }
  set avatar(address: string | undefined) {
    this.picture = address
  }

  /** The scene of the host from which the game was launched. Zero changes nothing. */
  get sceneId(): number {
    return this.scene
  }
  set sceneId(scene: number | undefined) {
    this.scene = scene || this.scene
  }

  /** The page that invitations lead to. */
  get qrCodeUrl(): string {
    return `${Global.qrCodeUrl}_${this.sceneId}.html`
  }
}
