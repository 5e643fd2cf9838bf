import { afterVideo, alertNoVideo } from '../../../controller/video'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { waitFor } from '../../../core/waiting'
import { type WindowArguments, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import type { GoTo } from '../../../map/tiles/messages'
import { GameConfigManager } from '../../../model/config'
import { Const, isDinosaurModel, isUnusual } from '../../../model/rules'
import {
  BuildingState,
  type BuildingVO,
  DailyTaskOperateType,
  DinosaurInColosseumStatus,
  type DinosaurInColosseumVO,
  DailyTaskTarget as Goal,
  InviteSource,
  Model,
  ShareType,
} from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import { shareInvitation } from '../../common/shareInvitation'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { WindowMediator } from '../../windows/WindowMediator'
import { TaskTab, TaskWindowEvent, type TaskWindowScript } from './TaskWindowScript'

const { findBuilding, findExpandLand, findAndOpenMiniGame } = DailyTaskOperateType

/** Tells the server that a new player has come by this window's picture. */
const invitationSource = 99
const friendsLevel = 3
const friendList = 2
const secondSkillLevel = 5
/** A work with no more ms left is over before the player gets there. */
const nearlyOver = 1000

/** Only what stands on the map can be selected, and nothing else would bring the panels back. */
const isOnMap = (building?: BuildingVO): building is BuildingVO => building !== undefined && building.state !== BuildingState.storage

function canRaiseSkill({ status, level, skillLevel_1, skillLevel_2 }: DinosaurInColosseumVO): boolean {
  const most = Math.min(level, Const.MaxSkillLevel)
  return status !== DinosaurInColosseumStatus.exploring && (skillLevel_1 < most || (level >= secondSkillLevel && skillLevel_2 < most))
}

const open = <Kind extends keyof WindowArguments>(kind: Kind, ...args: WindowArguments[Kind]) => windows.openWindow(kind, false, ...args)
const alert = (key: string, values?: { vo: object }) => open(ViewType.alertWin, text('tip'), text(key, values))
const alertMissing = (model: number) => alert('no_building_warning', { vo: GameConfigManager.instance.getBuildingById(model)! })

/** Leads the player from a task to where it is done, or tells him why there is no such place. */
export class TaskWindowMediator extends WindowMediator<TaskWindowScript> {
  private readonly schedule = this.facade.retrieveProxy(ProxyName.SCHEDULE_PROXY)

  private readonly ways: { readonly [goal in Goal]: (() => void) | undefined } = {
    [Goal.default]: undefined,
    [Goal.viriRudureze]: this.gotoFreeDinosuar,
    [Goal.socialView]: this.gotoSocial,
    [Goal.inviteView]: this.gotoInvite,
    [Goal.expandOneLand]: this.gotoExpand,
    [Goal.saveStrayDinosaur]: this.gotoStrayDinosaur,
    [Goal.feedDinosaur]: this.gotoDinosaurBuildingCanFeed,
    [Goal.collectCoin]: this.gotoCollectCoin,
    [Goal.dinosaurLayEgg]: this.gotoDinosuarBuildingCanLayEgg,
    [Goal.dinosaurHatch]: this.gotoDinosaurBuildingCanHatch,
    [Goal.finishWithDiamond]: this.gotoFinishWithDiamond,
    [Goal.lostCentre]: this.gotoLostCentre,
    [Goal.watchVideoAd]: this.gotoBuildingCanWatchAd,
    [Goal.recharge]: this.gotoRecharge,
    [Goal.dinnerRoom]: this.gotoDinnerRoom,
    [Goal.dinosaurFight]: this.openDinosaurFightWin,
    [Goal.dinosaurExplore]: this.openDinosaurExploreWin,
    [Goal.dinosaurLevelUp]: this.findDinosaurCanLevelUp,
  }

  override onRegister(): void {
    this.relay(ViewEvent.ASK_FOR_TASK_DATA, NoteName.GET_TASK_DATA)
    this.relay(ShopWindowEvent.OpenCoinShopWin, NoteName.OPEN_COIN_SHOP)
    this.relay(ShopWindowEvent.OpenDiamondShopWin, NoteName.OPEN_DIAMOND_SHOP)
    this.hear(TaskWindowEvent.Share, this.share)
    this.hear(TaskWindowEvent.ClickCell, this.turnToTaskTarget)
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_TASK_DATA_OK]: (lists) => this.view.initWithData(lists),
      // Also when a new day has begun.
      [NoteName.UPDATE_TASK]: () => this.sendNotification(NoteName.GET_TASK_DATA),
    }
  }

  private async share(): Promise<void> {
    const tapSeen = new Promise<void>((end) => void clock.delay(200, end))
    waitFor(tapSeen)
    await tapSeen
    if (await shareInvitation(invitationSource)) this.sendNotification(NoteName.SHARE_WX, [ShareType.TaskShare])
    // The host can take its time, and the player may be in other windows by now.
    if (this.view.isOnTop) this.backToPark()
  }

  private turnToTaskTarget(tab: TaskTab, id: number): void {
    const config = GameConfigManager.instance
    const task = tab === TaskTab.daily ? config.getTaskDataById(id) : config.getArenaTaskInfoById(id)
    if (task) this.ways[task.target]?.call(this)
  }

  // Goals that are done in a window

  private gotoFreeDinosuar(): void {
    if (this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY).getDinoBabyFreeAvailable()) open(ViewType.viriRudurezeInfo)
    else if (this.player.getBuildingExistByModelId(Model.rescueCentre) !== 1) alertMissing(Model.rescueCentre)
    else alert('task_error_no_free_dinosaur')
  }

  private gotoSocial(): void {
    if (this.player.level >= friendsLevel) open(ViewType.socialWin, friendList)
  }

  private gotoInvite(): void {
    open(ViewType.activityInviteGiftWin, InviteSource.Normal)
  }

  private gotoStrayDinosaur(): void {
    open(ViewType.dailyTaskTipWin, Goal.saveStrayDinosaur)
  }

  private gotoRecharge(): void {
    this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
  }

  private openDinosaurFightWin(): void {
    const isFromTask = true
    open(ViewType.dinosaurMatchingWin, isFromTask)
  }

  private openDinosaurExploreWin(): void {
    open(ViewType.dinosaurExploreWin)
  }

  // Goals that are done in the park

  /** The map may find no slot, so the panels don't wait for a selection. */
  private gotoExpand(): void {
    this.sendNotification(NoteName.SEND_EXPAND_LAND_MESSAGE_TO_MAP)
    this.backToPark()
  }

  private gotoDinosaurBuildingCanFeed(): void {
    const shelter = this.firstOnMap(this.player.getFeedDinosaurInfo())
    if (shelter) {
      this.backToPark()
      clock.delay(100, () => this.tellMap([shelter.realId, undefined, findAndOpenMiniGame, Goal.feedDinosaur]))
    } else alert('task_error_no_dinosaur_can_feed')
  }

  private gotoCollectCoin(): void {
    const earners = this.schedule.getAllCoinsObj().filter(({ coins }) => coins > 0)
    if (!this.goTo(this.firstOnMap(earners.map(({ id }) => id)), Goal.collectCoin)) alert('task_error_no_collect_coin')
  }

  private gotoDinosuarBuildingCanLayEgg(): void {
    if (!this.goTo(this.searchForDinosuarByStatus(BuildingState.nestBuilt, BuildingState.eggBuilding), Goal.dinosaurLayEgg))
      this.alertNoneReady(BuildingState.nestBuilt, 'task_error_no_dinosaur_can_lay_egg')
  }

  private gotoDinosaurBuildingCanHatch(): void {
    if (!this.goTo(this.searchForDinosuarByStatus(BuildingState.eggBuilt, BuildingState.hatching), Goal.dinosaurHatch))
      this.alertNoneReady(BuildingState.eggBuilt, 'task_error_no_dinosaur_can_hatch')
  }

  private gotoFinishWithDiamond(): void {
    if (!this.goToWork(Goal.finishWithDiamond, () => true)) alert('task_error_no_building_finish_now')
  }

  private gotoLostCentre(): void {
    this.goToModel(Model.lostCentre, Goal.lostCentre)
  }

  private gotoDinnerRoom(): void {
    this.goToModel(Model.diningRoom, Goal.dinnerRoom)
  }

  private gotoBuildingCanWatchAd(): void {
    if (this.goToWork(Goal.watchVideoAd, ({ canWatchVideoLeftTimes }) => canWatchVideoLeftTimes > 0)) return
    if (this.goTo(this.firstOnMap(this.player.getAllDinosaurGiftInfo()), Goal.watchVideoAd)) return
    if (!Plat.instance.getSupportPayment() && this.player.store.adDiamondTimes > 0) {
      this.backToPark()
      afterVideo('免费钻石', () => this.server.getFreeDiamond(), { failed: alertNoVideo, param: '1' })
    } else alert('task_error_no_video')
  }

  private findDinosaurCanLevelUp(): void {
    const fighters = this.player.getAllFightDinosaurInfo().filter(canRaiseSkill)
    // A newborn has yet to reach its first skill.
    fighters.sort((a, b) => Number(b.skillLevel_1 > 0) - Number(a.skillLevel_1 > 0))
    const shelter = this.firstOnMap(fighters.map(({ id }) => id))
    // Without an arena its shelter has no button for that.
    if (shelter && this.player.getBuildingExistByModelId(Model.arena) !== 1) alertMissing(Model.arena)
    else if (!this.goTo(shelter, Goal.dinosaurLevelUp)) alert('task_error_no_dinosaur_can_level_up')
  }

  // Searching, and going there

  /** A dinosaur that is ready for a stage, or else one that is at it. */
  private searchForDinosuarByStatus(ready: BuildingState, busy: BuildingState): BuildingVO | undefined {
    const dinosaurs = this.player.getAllBuildings().filter(({ cfgId }) => isDinosaurModel(cfgId))
    return dinosaurs.find(({ state }) => state === ready) ?? dinosaurs.find(({ state }) => state === busy)
  }

  /** Names the step before, or what begins the circle anew when nobody has it ahead. */
  private alertNoneReady(stage: BuildingState, words: string): void {
    const isOnTheWay = ({ cfgId, state }: BuildingVO) => isDinosaurModel(cfgId) && !isUnusual(cfgId) && state < stage
    alert(this.player.getAllBuildings().find(isOnTheWay) ? words : 'task_error_all_have_babies')
  }

  private firstOnMap(realIds: readonly number[]): BuildingVO | undefined {
    return realIds.map(this.player.getBuildingByRealId).find(isOnMap)
  }

  private goToModel(model: number, goal: Goal): void {
    if (!this.goTo(this.player.getBuildingsByModelId(model).find(isOnMap), goal)) alertMissing(model)
  }

  /** Goes to the first running work that fits, buildings before land, and tells whether there was one. */
  private goToWork(goal: Goal, fits: (work: { canWatchVideoLeftTimes: number }) => boolean): boolean {
    const running = (countdowns: Map<number, number>) => [...countdowns].flatMap(([id, left]) => (left > nearlyOver ? id : []))
    const buildings = running(this.schedule.getAllBuildingLeftTime()).map(this.player.getBuildingByRealId)
    if (this.goTo(buildings.filter(isOnMap).find(fits), goal)) return true
    const plots = running(this.schedule.getAllExpandLandLeftTime()).map(this.player.getExpandLandInfoById)
    const land = plots.find((plot) => plot && fits(plot))
    if (land) this.leaveFor([undefined, land.id, findExpandLand, goal])
    return land !== undefined
  }

  /** Tells whether there was a building to go to. */
  private goTo(building: BuildingVO | undefined, goal: Goal): boolean {
    if (building) this.leaveFor([building.realId, undefined, findBuilding, goal])
    return building !== undefined
  }

  /** The panels stay away until the selection comes: that is how they know to point at its button. */
  private leaveFor(place: GoTo): void {
    this.tellMap(place)
    windows.disposeAll()
  }

  private tellMap(place: GoTo): void {
    this.sendNotification(NoteName.MAP_GO_TO_BUILDING, place)
  }

  private backToPark(): void {
    windows.disposeAll()
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }
}
