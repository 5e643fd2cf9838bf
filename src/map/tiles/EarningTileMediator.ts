import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { clock, type Point } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, ConstForGame, paidShare } from '../../model/rules'
import type { FriendWork } from '../../net/operations'
import { ConstructState } from '../items/ConstructState'
import type { TileBuildingScript } from '../items/TileBuildingScript'
import { TileEvent } from '../items/TileEvent'
import { MapGridManager } from '../MapGridManager'
import { TileBuildingTipType } from '../tips/TileBuildingTipType'
import { BuildProgress } from './BuildProgress'
import { type CollectReply, flyAward, flyIcons, flyToPiggyBank, hasCollected, mostIcons, type StealReply, showStolen } from './flights'
import { TileMediator } from './TileMediator'

export const framesBetweenChecks = 120
const quickStars = 5
/** Stages at which nothing is being built. */
const resting = [BuildingState.built, BuildingState.nestBuilt, BuildingState.eggBuilt, BuildingState.hatchDone]

/** What shelters and functional buildings share: they are built against a countdown, earn coins, and can be helped by a visitor. */
export abstract class EarningTileMediator<View extends TileBuildingScript> extends TileMediator<View> {
  protected readonly schedule = this.facade.retrieveProxy(ProxyName.SCHEDULE_PROXY)
  private readonly progress = new BuildProgress(this.view, () => this.timeLeft)

  constructor(name: string, view: View) {
    super(name, view)
    this.hear(TileEvent.ACC, this.accTapped)
  }

  protected override answers(): Answers {
    return {
      ...super.answers(),
      [NoteName.MAP_TIP_SELECT]: this.ifNamed(this.touched),
      [NoteName.START_EDITING_BUILDING]: () => this.view.hideTips(),
      [NoteName.COLLECT_COIN_OK]: this.ifAnswered(this.collected),
      [NoteName.COLLECT_COIN_FAIL]: this.ifNamed(this.offerCoinsAgain),
      [NoteName.COLLECT_FRIEND_COIN_OK]: this.ifAnswered((reply: StealReply) => showStolen(this.spot, reply)),
    }
  }

  override onRemove(): void {
    super.onRemove()
    this.progress.stop()
  }

  /** An answer to a notification whose body is a reply and an instance id. */
  protected ifAnswered<Reply>(method: (reply: Reply) => void) {
    return ([reply, realId]: [Reply, number]) => realId === this.vo.realId && method.call(this, reply)
  }

  // Construction

  /** In ms; -1 without a countdown. */
  protected get timeLeft(): number {
    return this.schedule.getOneBuildingLeftTime(this.vo.realId)
  }

  protected showCountdown(): void {
    this.progress.start(this.vo.maxBuildingTime[this.vo.level])
  }

  protected showStanding(): void {
    const { realId, state, isMine } = this.vo
    if (state !== BuildingState.hatching) this.schedule.deleteOneBuildingLeftTime(realId)
    this.progress.stop()
    this.view.setBuildProgress(0)
    this.view.setConstructState(ConstructState.NORMAL)
    if (!isMine) return
    // A command may have made the record already, as after taking the item out of the warehouse.
    this.schedule.addNewCoinsObj(realId)
    this.watchIncome()
  }

  // Taps

  protected override tapped(): void {
    if (this.vo.isMine) this.ownerTapped()
    else if (this.view.hasTip(TileBuildingTipType.Collect)) {
      this.view.removeTip(TileBuildingTipType.Collect)
      this.sendNotification(NoteName.COLLECT_FRIEND_COIN, this.vo.realId)
    }
  }

  protected abstract ownerTapped(): void

  /** The tap has been used up: the map neither selects nor deselects for it. */
  protected keepSelection(): void {
    this.sendNotification(NoteName.MAP_BUILDING_TAP_BUT_NOT_SELECT)
  }

  // Income

  /** None for what earns nothing, and none in a friend's park. */
  private get income() {
    return this.schedule.getOneCoinsObj(this.vo.realId)
  }

  /** Looks now and then until there is something to collect. */
  protected watchIncome(): void {
    this.watchIncomeLater()
    if (this.income) this.checkIncome()
  }

  protected watchIncomeLater(): void {
    if (this.income) clock.frameLoop(framesBetweenChecks, this, this.checkIncome)
  }

  protected stopWatchingIncome(): void {
    clock.clear(this, this.checkIncome)
  }

  /** Coins are offered when the cycle is as good as full, or when they have been lying for some minutes. On a trip there are none. */
  protected checkIncome(): void {
    const { level, state, incomeCoin } = this.vo
    const { income } = this
    if (!income || income.coins + income.exp === 0 || this.schedule.isIncomePaused()) return
    const isFull = income.coins >= paidShare * incomeCoin[level] - 1
    const isOld = income.lastCollectedTime < this.schedule.getServerTime() - ConstForGame.COIN_SHOW && resting.includes(state)
    if (!isFull && !isOld) return
    this.view.addTip(TileBuildingTipType.Collect)
    this.stopWatchingIncome()
  }

  protected collect(): void {
    this.view.removeTip(TileBuildingTipType.Collect)
    // Brings the tip back if the request comes to nothing.
    this.watchIncomeLater()
    this.sendNotification(NoteName.COLLECT_COIN, this.vo.realId)
    this.keepSelection()
  }

  private offerCoinsAgain(): void {
    if (this.vo.isMine) this.checkIncome()
    else this.view.addTip(TileBuildingTipType.Collect)
  }

  private collected(reply: CollectReply): void {
    this.flyCoins(reply)
    this.watchIncome()
  }

  protected flyCoins({ collectNum: coins, collectExp: exp }: CollectReply): void {
    // A late reply can meet a friend's item of the same id.
    if (!this.vo.isMine) return
    flyAward(this.spot, { coins, exp })
    flyToPiggyBank(this.spot, coins)
  }

  /** The reply doesn't tell what each item has brought, so all fly the same. */
  protected collectedWithAll(reply: CollectReply): void {
    if (!hasCollected(reply)) return
    this.view.removeTip(TileBuildingTipType.Collect)
    flyIcons(this.spot, mostIcons, quickStars)
    this.watchIncome()
  }

  /** Where it stands on the screen. */
  protected get spot(): Point {
    return MapGridManager.instance.gridPosToSceen(this.vo.gridX, this.vo.gridY)
  }

  // A visitor's help

  protected abstract accTapped(): void

  protected askToSpeedUp(work: Omit<FriendWork, 'userid'>): void {
    this.sendNotification(NoteName.ACC_FRIEND_BUILD, { ...work, userid: PlayerManager.instance.userId })
  }

  protected spedUp(): void {
    // A late reply can meet an own item of the same id.
    if (this.vo.isMine) return
    this.view.disposeAccBtn()
    this.schedule.reduceBuildingCostTime(this.vo.realId)
  }
}
