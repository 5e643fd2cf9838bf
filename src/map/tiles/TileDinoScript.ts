import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { getRandomValue } from '../../core/numbers'
import { PlayEvent, type Point, Script, Skeleton, type SkeletonTemplate, stopTweens, stroll } from '../../engine'
import { isUnusual } from '../../model/rules'
import { AvatarAniName, type DinoVO } from '../figures/skeletons'

const walkTime = 6500
/** Of the configured scale. */
const mapScale = 0.5
/** Slower legs look frozen. */
const slowest = 0.5

/** A dinosaur at home: it strolls between the points of its ground and answers a tap. Both fields are set before it is on the stage. */
export class TileDinoScript extends Script {
  dinoVO!: DinoVO
  walkPath!: readonly Point[]
  private figure?: Skeleton
  /** Where it stands, or is going. */
  private point!: Point
  private isPlayingFeedback = false

  override onEnable(): void {
    Skeleton.load(this.dinoVO.url, (template) => this.enabled && !this.figure && this.appear(template))
  }

  override onDisable(): void {
    this.figure?.destroy()
    this.figure = undefined
  }

  /** It stops and calls out. */
  selectAction(): void {
    const { figure } = this
    if (!figure?.actions.includes(AvatarAniName.FEEDBACK) || this.isPlayingFeedback) return
    this.isPlayingFeedback = true
    stopTweens(figure)
    notify(NoteName.PLAY_DINOSAUR_SOUND, this.dinoVO.cfgId!)
    playOnce(figure, AvatarAniName.FEEDBACK)
  }

  private appear(template: SkeletonTemplate): void {
    const { x, y, scale, isBaby } = this.dinoVO
    this.point = this.walkPath[isBaby ? 0 : 2]
    this.figure = this.owner.move(x, y).add(new Skeleton(template))
    this.figure.move(this.point.x, this.point.y).scale(mapScale * scale[0], mapScale * scale[1])
    this.figure.on(PlayEvent.stopped, this, this.choose, this.figure)
    this.choose(this.figure)
  }

  private choose(figure: Skeleton): void {
    this.isPlayingFeedback = false
    const goals = this.walkPath.filter(({ x, y }) => x !== this.point.x || y !== this.point.y)
    // The rare ones rest more than they walk.
    const isWilling = !isUnusual(this.dinoVO.cfgId) || getRandomValue(1, 10) < 4
    if (isWilling && goals.length && figure.actions.includes(AvatarAniName.WALK))
      this.walk(figure, goals[getRandomValue(0, goals.length - 1)])
    else playOnce(figure, AvatarAniName.IDLE)
  }

  private walk(figure: Skeleton, { x, y }: Point): void {
    this.point = { x, y }
    const size = Math.abs(figure.scaleX)
    // The figures are drawn looking to the right.
    figure.scaleX = x > figure.x ? size : -size
    // Its feet keep step with the ground.
    const speed = (1000 * Math.hypot(x - figure.x, y - figure.y)) / walkTime
    figure.rate = figure.pace ? Math.max(slowest, speed / (figure.pace * size)) : 1
    figure.play(AvatarAniName.WALK, true, false)
    stroll(figure, { x, y }, walkTime, () => this.choose(figure))
  }
}

function playOnce(figure: Skeleton, action: string): void {
  figure.rate = 1
  figure.play(action, false)
}
