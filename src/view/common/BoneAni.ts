import { clock, EngineEvent, Node, PlayEvent, Skeleton, type SkeletonTemplate } from '../../engine'
import { AvatarAniName } from '../../map/figures/skeletons'

/** A figure in a window. It is empty, and plays nothing, until its file has come; after every action it stands idle. */
export class BoneAni extends Node {
  private sk?: Skeleton
  private isBlack = false
  private isDisposed = false

  /** With `autoDispose` it lets go of its skeleton when it is taken from its parent. */
  constructor(
    url: string,
    autoDispose = true,
    private readonly aniScaleX = 0.5,
    private readonly aniScaleY = 0.5,
    private readonly aniPosX = 0,
    private readonly aniPosY = 0,
    /** The first action; writing it plays nothing. */
    public dinoAniStatus: string = AvatarAniName.IDLE,
    /** Whether actions other than idle repeat. */
    public aniLoop = false,
    private attackCallback?: (() => void) | null,
    private rate = 1,
  ) {
    super()
    if (autoDispose) clock.once(100, this, this.on, EngineEvent.removed, this, this.onRemoved)
    Skeleton.load(url, (template) => this.build(template))
  }

  get aniRate(): number {
    return this.rate
  }
  set aniRate(rate: number) {
    this.rate = rate
    if (this.sk) this.sk.rate = rate
  }

  play(action: string = AvatarAniName.IDLE): void {
    this.sk?.play(action, action !== AvatarAniName.IDLE && this.aniLoop)
  }

  /** `onHit` runs at the moment when the blow has landed. */
  playAttack(onHit?: () => void): void {
    this.attackCallback = onHit
    this.sk?.play(AvatarAniName.ATTACK, this.aniLoop, false)
  }

  /** A silhouette, for what is still locked. */
  setAniBlack(): void {
    this.isBlack = true
    if (this.sk) this.sk.isBlack = true
  }

  /** It shows nothing from now on. */
  dispose(): void {
    this.isDisposed = true
    clock.clearAll(this)
    this.offAll()
    this.sk?.destroy()
    this.sk = undefined
  }

  private build(template: SkeletonTemplate): void {
    if (this.isDisposed || this.destroyed) return
    const sk = this.add(new Skeleton(template).scale(this.aniScaleX, this.aniScaleY).move(this.aniPosX, this.aniPosY))
    sk.rate = this.rate
    sk.isBlack = this.isBlack
    sk.on(PlayEvent.stopped, this, this.play).on(PlayEvent.label, this, this.onLabel)
    this.sk = sk
    this.play(this.dinoAniStatus)
  }

  private onLabel(name: string): void {
    if (name === 'attackEnd') this.attackCallback?.()
  }

  /** A row of a list leaves the stage with its figure and comes back with it. */
  private onRemoved(): void {
    if (this.parent?.onStage) this.dispose()
  }
}
