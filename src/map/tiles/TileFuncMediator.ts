/*
 * Leads a functional building from its countdown through the finishing tap to standing, where it
 * earns or offers something. The state and the time left decide the look, and the look and the
 * tips decide what the owner's tap does. Finishing is a request: the building turns to built when
 * the answer arrives. The base class watches the coins, while this class adds what single types
 * need, such as checks that put up or take down their own tips.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { clock } from '../../engine'
import { hasDates } from '../../model/dates'
import { BuildingState, BuildingType, DailyTaskOperateType, FriendWorkType } from '../../model/vo'
import { ConstructState } from '../items/ConstructState'
import type { MapHistoryVO } from '../items/MapHistoryVO'
import { TileBuildingTipType as Tip } from '../tips/TileBuildingTipType'
import { EarningTileMediator, framesBetweenChecks } from './EarningTileMediator'
import { type GoTo, goToTime } from './messages'
import type { TileFuncScript } from './TileFuncScript'

/** A building that is neither a shelter nor a decoration. */
export class TileFuncMediator extends EarningTileMediator<TileFuncScript> {
  protected override answers(): Answers {
    return {
      ...super.answers(),
      [NoteName.FINISH_BUILD_BUILDING_OK]: this.ifNamed(this.finished),
      [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK_TV]: this.ifNamed(this.finished),
      // Matches the serid that accTapped sends for a building under construction. A hatcher's help
      // goes out with serid 0 and has its own answer below.
      [NoteName.ACC_FRIEND_BUILD_OK]: ([, { serid }]) => serid === this.vo.realId && this.spedUp(),
      [NoteName.MAP_GO_TO_BUILDING]: this.goTo,
      ...this.answersOfItsKind(),
    }
  }

  private answersOfItsKind(): Answers {
    switch (this.vo.type) {
      case BuildingType.normalBuilding:
        return { [NoteName.QUICK_RECIV_OK]: this.collectedWithAll }
      case BuildingType.hatcher:
        return { [NoteName.ACC_FRIEND_HATCH_OK]: () => this.view.disposeAccBtn() }
      default:
        return {}
    }
  }

  /**
   * A running countdown wins over the state. At 0 the building waits for its finishing tap, and so
   * it does at -1 if the state still says building. At -1 with another state it stands.
   */
  protected showState(): void {
    const left = this.timeLeft
    if (left > 0) this.showCountdown()
    else if (left === 0 || this.vo.state === BuildingState.building) this.view.setConstructState(ConstructState.COMPLETE)
    else this.showStanding()
  }

  private finished(): void {
    // The state has to change before showStanding, which checks the income at once: coins that
    // have been lying for long are offered only in a resting state.
    this.vo.state = BuildingState.built
    if (this.vo.type === BuildingType.breedingCenter) this.player.updateBreedingCentreInfo(1, true)
    this.showStanding()
  }

  /**
   * The base drops the countdown and starts the income watch; the loops for single types come on
   * top. In a friend's park only the hatcher's help button can follow.
   */
  protected override showStanding(): void {
    super.showStanding()
    const { type, isMine } = this.vo
    if (isMine && type === BuildingType.lostCenter) clock.frameLoop(framesBetweenChecks, this, this.checkTask)
    if (isMine && type === BuildingType.breedingCenter) clock.frameLoop(framesBetweenChecks, this, this.checkDateAvailable)
    if (!isMine && type === BuildingType.hatcher && this.schedule.getHaveHatchingBaby()) this.view.showAccBtn()
  }

  /** The diamond statue earns no coins; it offers the month card's diamonds once a day. */
  protected override checkIncome(): void {
    // This branch doesn't stop the loop as the coin check does once its tip is up, so the tip can
    // also go away again.
    if (this.vo.type !== BuildingType.diamondhouse) super.checkIncome()
    else if (this.schedule.detectionMonthCard()) this.view.addTip(Tip.MthCrdDiamond)
    // It comes back while a slow reply is on its way.
    else this.view.removeTip(Tip.MthCrdDiamond)
  }

  private checkTask(): void {
    if (this.schedule.lostCentreFloatIconVisible()) this.view.addTip(Tip.FindMG)
    else this.view.removeTip(Tip.FindMG)
  }

  private checkDateAvailable(): void {
    if (hasDates()) this.view.addTip(Tip.Date)
    else this.view.removeTip(Tip.Date)
  }

  protected ownerTapped(): void {
    const { view } = this
    const look = view.getConstructState()
    // The order matters: finishing comes before the tips, and a tap that takes a tip doesn't
    // select the building.
    if (look === ConstructState.NEW) return
    if (look === ConstructState.COMPLETE) this.finish()
    else if (view.hasTip(Tip.Collect)) this.collect()
    else if (view.hasTip(Tip.MthCrdDiamond)) {
      view.removeTip(Tip.MthCrdDiamond)
      this.sendNotification(NoteName.GET_MONTH_CARD_DIAMOND)
    } else this.selectByTap()
  }

  private finish(): void {
    const { cfgId, realId, type } = this.vo
    // The look stays complete until finished() hears the answer.
    this.sendNotification(NoteName.MAP_FINISH_BUILD, [cfgId, 0, realId])
    // Its first task needs no waiting.
    if (type === BuildingType.lostCenter) this.player.getFinderInfo().nextTaskStartTime = -1
    this.selectByTap()
  }

  private selectByTap(): void {
    this.select()
    this.view.dispatchSelectConfirmEvent()
  }

  private goTo([named, , operation, target]: GoTo): void {
    const { realId, gridX, gridY } = this.vo
    // Buildings are named by the instance id in the first entry; land slots use the second.
    if (named !== realId || operation !== DailyTaskOperateType.findBuilding) return
    // Coins that the player leaves lying are offered again.
    this.watchIncomeLater()
    // The income loop stopped when the coin tip went up, so it had to be started again before the
    // tips are cleared.
    this.view.removeAllTips()
    this.sendNotification(NoteName.MAP_GO_TO_BUILDING_OK, [realId, gridX, gridY, operation, 0])
    clock.once(goToTime, this, this.select, target)
  }

  /** The map keeps a turn as it keeps a move. */
  protected override rotated(place: MapHistoryVO): void {
    this.sendNotification(NoteName.MAP_MOVE_BUILDING, place)
  }

  protected accTapped(): void {
    const { cfgId, realId, type } = this.vo
    const look = this.view.getConstructState()
    // The serid brings the answer back to this building. Any look or type not named here sends
    // nothing.
    if (look === ConstructState.BUILDING) this.askToSpeedUp({ id: cfgId, type: FriendWorkType.building, serid: realId })
    else if (look === ConstructState.NORMAL && type === BuildingType.hatcher)
      this.askToSpeedUp({ id: 0, type: FriendWorkType.hatcher, serid: 0 })
  }
}
