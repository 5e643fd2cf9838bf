import { cellTop, clock, rect, Skeleton, type SkeletonTemplate, stopTweens, stroll, tween } from '../../engine'
import { GestureType } from '../gestures/Gesture'
import { GestureManager } from '../gestures/GestureManager'
import type { TapEnd } from '../gestures/Tap'
import { TileEvent } from '../items/TileEvent'
import { TileScript } from '../items/TileScript'
import { GridTable, MapGridManager } from '../MapGridManager'
import type { MapPoint } from '../MapPoint'
import { flyAward } from '../tiles/flights'
import { AvatarAniName } from './skeletons'
import { AvatarType, type TileAvatarVO } from './TileAvatarVO'

interface Kind {
  /** Milliseconds from one cell to the next. */
  step: number
  /** The side of the square in which it can be tapped; 0 for none. */
  hitBox: number
  scale: number
  /** How fast its legs go. */
  rate: number
  action: string
}

const visitor: Kind = { step: 4000, hitBox: 60, scale: 0.5, rate: 0.65, action: AvatarAniName.WALK_F }
const kinds: Record<AvatarType, Kind> = {
  [AvatarType.Normal]: { ...visitor, hitBox: 0 },
  [AvatarType.LostFound]: visitor,
  [AvatarType.Help]: { ...visitor, step: 2000, rate: 1 },
  [AvatarType.YearMonster]: { ...visitor, hitBox: 120, rate: 1, action: AvatarAniName.IDLE },
  [AvatarType.DOG]: { ...visitor, step: 1000, hitBox: 0, scale: 1, rate: 1 },
}

/** Its head reaches this far above that square, and is what players aim at. */
const head = 40
const extent = rect(-130, -220, 260, 280)
/** Frames before the next search, so that a walled-in figure doesn't keep the path-finder from the others. */
const searchPause = 10
const goalTries = 20

/**
 * The ms of a step, a tenth more or less until it ends on the beat. Then all figures reach their cells in the same frame, and the park
 * is put into a new order once for all of them.
 */
function inStep(step: number): number {
  const offBeat = Math.round(clock.time / step) * step - clock.time
  return step + Math.max(-step / 10, Math.min(step / 10, offBeat))
}

/** A figure that walks over the free cells of the park, from one chance goal to the next. */
export class TileAvatarScript extends TileScript {
  declare vo: TileAvatarVO
  private skeleton?: Skeleton

  protected init(): void {
    this.owner.isWalker = true
    this.owner.touchable = this.kind.hitBox > 0
    this.owner.extent = extent
    this.reOrder()
    Skeleton.load(this.vo.url, (template) => this.enabled && this.appear(template))
  }

  /** Without any goal it stays where it is for good. */
  randomWalk(): void {
    const goal = this.enabled && this.getRandomWalkDst()
    if (!goal) return
    MapGridManager.instance.findWalkPath(this.vo.gridX, this.vo.gridY, goal.gridX, goal.gridY).then(
      (path) => this.walkToGrid(path, 0),
      () => this.enabled && clock.frameOnce(searchPause, this, this.randomWalk),
    )
  }

  /** Fades out and takes no more taps. */
  hide(): void {
    this.owner.touchable = false
    if (this.skeleton) tween<Skeleton>(this.skeleton, { alpha: 0 }, 500)
  }

  flyCoinAndExp(coins: number, diamonds: number, exp: number): void {
    if (coins || diamonds || exp) flyAward(MapGridManager.instance.gridPosToSceen(this.vo.gridX, this.vo.gridY), { coins, diamonds, exp })
  }

  dispose(): void {
    this.owner.destroy()
  }

  override onDisable(): void {
    GestureManager.instance.unbind(this.owner, GestureType.Tap)
    stopTweens(this.owner)
    clock.clearAll(this)
    super.onDisable()
  }

  private get kind(): Kind {
    return kinds[this.vo.avatarType]
  }

  private appear(template: SkeletonTemplate): void {
    const { owner } = this
    const { scale, rate, action, hitBox } = this.kind
    this.skeleton = owner.add(new Skeleton(template)).scale(scale).move(0, 24)
    this.skeleton.rate = rate
    this.skeleton.play(action)
    if (hitBox) {
      owner.hitArea = rect(-hitBox / 2, -hitBox / 2 - head, hitBox, hitBox + head)
      GestureManager.instance.bind(owner, GestureType.Tap)
      owner.on(GestureType.Tap, this, this.onTap)
    }
    owner.raise(TileEvent.LOADED)
  }

  private onTap(tap?: TapEnd): void {
    if (tap) this.owner.raise(TileEvent.SELECT)
  }

  private getRandomWalkDst(): MapPoint | undefined {
    for (let i = 0; i < goalTries; i++) {
      const cell = MapGridManager.instance.getRandomFreeGrid(GridTable.walk)
      if (cell?.gridX !== this.vo.gridX || cell.gridY !== this.vo.gridY) return cell
    }
    return undefined
  }

  private walkToGrid(path: readonly MapPoint[], index: number): void {
    if (!this.enabled) return
    const [{ gridX, gridY }, next] = [path[index], path.at(index + 1)]
    Object.assign(this.vo, { gridX, gridY })
    MapGridManager.instance.setGridPos(this.owner, gridX, gridY)
    this.reOrder()
    if (!next) {
      this.randomWalk()
      return
    }
    // It is drawn from the front going along x, and from behind going back along y.
    const isFront = next.gridX > gridX || next.gridY > gridY
    this.owner.scaleX = (next.gridX === gridX) === isFront ? -1 : 1
    this.skeleton?.play(isFront ? AvatarAniName.WALK_F : AvatarAniName.WALK_B, true, false)
    stroll(this.owner, cellTop(next.gridX, next.gridY), inStep(this.kind.step), () => this.walkToGrid(path, index + 1))
  }

  private reOrder(): void {
    this.owner.depth = this.vo.gridX + this.vo.gridY - 1.4
  }
}
