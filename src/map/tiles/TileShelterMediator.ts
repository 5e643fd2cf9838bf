import type { Answers, Carried } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { isUnusual } from '../../model/rules'
import { BuildingState, DailyTaskOperateType, FriendWorkType } from '../../model/vo'
import { ConstructState } from '../items/ConstructState'
import { showSurprises } from '../tips/showSurprises'
import { TileBuildingTipType as Tip } from '../tips/TileBuildingTipType'
import { EarningTileMediator } from './EarningTileMediator'
import { flyAward } from './flights'
import { type GoTo, goToTime } from './messages'
import { HatchView, type TileShelterScript } from './TileShelterScript'

/** What a standing shelter shows at each stage, and the tip that hints at the next one. */
const looks: Partial<Record<BuildingState, { hatch: HatchView; hint?: Tip }>> = {
  [BuildingState.built]: { hatch: HatchView.adult, hint: Tip.BuildNest },
  [BuildingState.nestBuilt]: { hatch: HatchView.nest, hint: Tip.LayEgg },
  [BuildingState.eggBuilt]: { hatch: HatchView.egg, hint: Tip.HatchEgg },
  [BuildingState.hatching]: { hatch: HatchView.hatching },
  [BuildingState.hatchDone]: { hatch: HatchView.adult },
}
const hints = [Tip.BuildNest, Tip.LayEgg, Tip.HatchEgg]

/** Stages that end with a tap on the site. */
const sites = [BuildingState.building, BuildingState.nestBuilding, BuildingState.eggBuilding]

/** The home of one dinosaur, from its construction to its baby. Its instance id is the dinosaur's model. */
export class TileShelterMediator extends EarningTileMediator<TileShelterScript> {
  /** Where the dinosaur is while it isn't at home. */
  private absence?: HatchView.dating | HatchView.away

  override onRegister(): void {
    this.view.setLevelByState(this.vo.state)
  }

  protected override answers(): Answers {
    const { view } = this
    const isMeant = (id: number) => id === this.vo.cfgId
    const stageFinished = this.ifNamed(this.stageFinished)
    return {
      ...super.answers(),
      [NoteName.FINISH_BUILD_BUILDING_OK]: stageFinished,
      [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK_TV]: stageFinished,
      [NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV]: stageFinished,
      [NoteName.UPGRADE_DINOSAUR_OK_TV]: this.ifNamed(this.stageBegun),
      [NoteName.HATCHING_TIME_OVER]: (id) => isMeant(id) && view.addTip(Tip.BabyReady),
      [NoteName.FINISH_UPGRADE_DINOSAUR_FAIL]: this.offerBaby,
      [NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_FAIL]: this.offerBaby,
      [NoteName.ACTIVITY_FREE_DINO_OK_TV]: ([id, onlyBaby]) => isMeant(id) && this.babyReleased(onlyBaby),
      [NoteName.DATING]: ([id, isDating]) => isMeant(id) && this.showDate(isDating),
      [NoteName.FINISH_DATE_OK_TV]: ([id]) => isMeant(id) && this.bred(),
      [NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH]: ({ cfgId, explore }) => isMeant(cfgId) && this.showTrip(explore),
      [NoteName.MAP_DINOSAUR_TIP_CHANGE]: ({ id, type, show }) =>
        isMeant(id) && (show !== 1 ? view.removeTip(type) : this.isAtHome && view.addTip(type)),
      [NoteName.AD_GOLD_FLY_COIN]: this.ifAnswered(this.flyCoins),
      [NoteName.QUICK_RECIV_OK]: (reply) => this.absence !== HatchView.away && this.collectedWithAll(reply),
      [NoteName.MINI_GAME_SHOW_AWARD]: ({ id, coin, diamind, exp }) =>
        isMeant(id) && flyAward(this.spot, { coins: coin, diamonds: diamind, exp }),
      [NoteName.ACC_FRIEND_BUILD_OK]: ([, { id }]) => isMeant(id) && this.spedUp(),
      [NoteName.MAP_GO_TO_BUILDING]: this.goTo,
    }
  }

  // Stages

  protected showState(): void {
    const { view, vo } = this
    const left = this.timeLeft
    if (vo.state === BuildingState.building && vo.maxBuildingTime[1] === 0) {
      // It stands at once, but with the stars of a finished construction.
      view.setConstructState(ConstructState.BUILDING)
      this.stageFinished()
    } else if (vo.state >= BuildingState.hatching) {
      this.offerBaby()
      this.showStanding()
    } else if (left > 0) {
      this.showDweller()
      this.showCountdown()
    } else if (left === 0 || sites.includes(vo.state)) view.setConstructState(ConstructState.COMPLETE)
    else this.showStanding()
  }

  protected override showStanding(): void {
    // First, since the level tells how many coins a cycle brings.
    this.view.setLevelByState(this.vo.state)
    super.showStanding()
    this.showDweller()
    this.showWants()
  }

  /** It is neither on a trip nor at a stage, which hide all that it wants. */
  private get isAtHome(): boolean {
    return this.absence !== HatchView.away && this.view.getConstructState() === ConstructState.NORMAL
  }

  /** A hint at the next stage, and the gift and the hunger that a running stage or a trip has hidden. */
  private showWants(): void {
    if (!this.isAtHome) return
    const { state, cfgId } = this.vo
    const hint = looks[state]?.hint
    if (hint && !(hint === Tip.BuildNest && isUnusual(cfgId))) this.view.addTip(hint)
    showSurprises(this.view)
  }

  private showDweller(): void {
    this.view.setHatchState(this.absence ?? looks[this.vo.state]?.hatch ?? HatchView.adult)
  }

  private offerBaby(): void {
    if (this.vo.state === BuildingState.hatching && this.timeLeft <= 0) this.view.addTip(Tip.BabyReady)
  }

  private advance(): void {
    this.vo.state = Math.min(this.vo.state + 1, BuildingState.hatchDone)
    this.view.setLevelByState(this.vo.state)
    this.removeHints()
    if (this.vo.state === BuildingState.hatchDone) this.view.removeTip(Tip.BabyReady)
  }

  private stageBegun(): void {
    this.advance()
    this.showState()
  }

  private stageFinished(): void {
    this.advance()
    this.showStanding()
  }

  private babyReleased(onlyBaby: boolean): void {
    this.view.removeBabyDino()
    this.vo.state = BuildingState.nestBuilt
    // Its coins have come with the thanks.
    this.view.removeTip(Tip.Collect)
    this.watchIncomeLater()
    if (!onlyBaby) this.showStanding()
  }

  /** The child of a date has moved in, and its parents come home. */
  private bred(): void {
    this.vo.state = BuildingState.built
    this.showStanding()
    const pair = GameConfigManager.instance.breedConfig.get(this.vo.cfgId)
    if (!pair || this.view.newBuildingFrom !== NewBuildingFrom.BREED_CENTER) return
    for (const parent of [pair.source1, pair.source2]) this.sendNotification(NoteName.DATING, [parent, false, 0])
  }

  private showDate(isDating: boolean): void {
    if (isDating) this.leave(HatchView.dating)
    else if (this.absence === HatchView.dating) this.comeHome()
  }

  /** A dinosaur that is away offers nothing, until it is back. */
  private showTrip(isAway: boolean): void {
    if (isAway) {
      this.leave(HatchView.away)
      this.view.removeAllTips()
      this.stopWatchingIncome()
    } else {
      this.comeHome()
      this.showWants()
      this.watchIncomeLater()
    }
  }

  private leave(absence: HatchView.dating | HatchView.away): void {
    this.absence = absence
    this.showDweller()
  }

  private comeHome(): void {
    this.absence = undefined
    this.showDweller()
    // Brings the figure back, unless the shelter is a building site.
    this.view.setConstructState(this.view.getConstructState() ?? ConstructState.NORMAL)
    this.offerBaby()
  }

  private removeHints(): void {
    for (const hint of hints) this.view.removeTip(hint)
  }

  // Taps

  protected ownerTapped(): void {
    const { view } = this
    const { cfgId, realId, state } = this.vo
    switch (view.getConstructState()) {
      case ConstructState.BUILDING:
        this.select()
        break
      case ConstructState.NORMAL:
        this.followTip()
        if (!view.hasTip(Tip.Collect)) view.dispatchSelectConfirmEvent()
        break
      case ConstructState.COMPLETE:
        if (state > BuildingState.built) this.sendNotification(NoteName.FINISH_UPGRADE_DINOSAUR, cfgId)
        else this.sendNotification(NoteName.MAP_FINISH_BUILD, [cfgId, 1, realId])
        this.select()
        view.dispatchSelectConfirmEvent()
    }
  }

  /** The first of the tips that it shows decides. */
  private followTip(): void {
    const { view } = this
    const { cfgId } = this.vo
    if (view.hasTip(Tip.Collect)) this.collect()
    else if (view.hasTip(Tip.DinoGift)) this.open(NoteName.OPEN_DINOSAURGIFTS_WINDOW, cfgId)
    else if (view.hasTip(Tip.Redbag)) this.open(NoteName.OPEN_DINO_REDBAG_WINDOW, cfgId)
    else if (view.hasTip(Tip.FeedMG)) this.open(NoteName.MINI_GAME_START, [cfgId, -1])
    else if (view.hasTip(Tip.BabyReady)) {
      view.removeTip(Tip.BabyReady)
      this.sendNotification(NoteName.FINISH_UPGRADE_DINOSAUR, cfgId)
      this.select()
    } else {
      // No other tip can be in sight. Those that are only hidden, while items are moved, must come back.
      this.removeHints()
      this.select()
    }
  }

  private open<Name extends NoteName>(name: Name, ...body: Carried<Name>): void {
    this.sendNotification(name, ...body)
    this.keepSelection()
  }

  private goTo([named, , operation, target]: GoTo): void {
    const { realId, gridX, gridY } = this.vo
    if (named !== realId || operation === DailyTaskOperateType.findExpandLand) return
    this.sendNotification(NoteName.MAP_GO_TO_BUILDING_OK, [realId, gridX, gridY])
    if (operation === DailyTaskOperateType.findBuilding) clock.once(goToTime, this, this.select, target)
    if (operation === DailyTaskOperateType.findAndOpenMiniGame)
      clock.once(goToTime, this, this.open, NoteName.MINI_GAME_START, [realId, operation])
  }

  protected accTapped(): void {
    this.askToSpeedUp({ id: this.vo.cfgId, type: FriendWorkType.shelter, serid: 0 })
  }
}
