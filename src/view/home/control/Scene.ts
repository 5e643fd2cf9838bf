/*
 * Connects notes from the rest of the game with the home view and its events. Starting adds the
 * game club button in the player's own home and may begin the tutorial; stopping takes back both.
 * When the scene's data arrives, the view is filled first and the automatic windows are requested
 * last. The end of the tutorial leads to the same request, by way of the daily sign note that this
 * class answers itself.
 */
import { type Answers, Facade } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import type { EventName } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { Model } from '../../../model/rules'
import type { MainSceneData } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { Plat } from '../../../platform/Plat'
import { startGuide } from '../../social/guide/GuideProxy'
import { PlayerEvent } from '../../windows/PlayerEvent'
import { ButtonChangeActionType, ButtonOperationEvent } from '../modes'
import { Concern } from './Concern'

/** Entering the park, its counters, the tutorial, and the way from the rest of the game to the mode machine. */
export class Scene extends Concern {
  override answers(): Answers {
    // Makes a handler that passes a single number on as the given event. Notes that carry several
    // values can't use it: they are spread into separate arguments below.
    const counter = (event: EventName<[value: number]>) => (value: number) => this.raise(event, value)
    return {
      [NoteName.GET_MAIN_SCENE_DATA_OK]: this.getDataForSceneOk,
      [NoteName.GET_FRIEND_MAIN_SCENE_DATA_OK]: (data) => this.view.setFriendWinDisplay(data),
      [NoteName.GUIDE_FINISHED]: this.guideFinished,
      [NoteName.CHECK_DAILY_SIGN_WIN]: this.openAutomaticWindows,

      [NoteName.ENTER_POPWINDOW_MODE]: () => this.view.enterPopWindowMode(),
      [NoteName.GET_MAIN_SCENE_FSM_STATUS]: () => this.raise(ButtonOperationEvent.GetCurStatus),
      [NoteName.DISPOSE_ALL_WINDOW]: this.allWindowsClosed,

      [NoteName.UPDATE_PLAYER_INFO_COIN]: counter(PlayerEvent.UPDATE_COIN),
      [NoteName.UPDATE_PLAYER_INFO_DIAMOND]: counter(PlayerEvent.UPDATE_DIAMOND),
      [NoteName.UPDATE_PLAYER_INFO_LEVEL]: counter(PlayerEvent.UPDATE_LEVEL),
      [NoteName.UPDATE_PLAYER_INFO_XP]: (xp) => this.raise(PlayerEvent.UPDATE_XP, ...xp),
      [NoteName.UPDATE_PLAYER_INFO_KEEPER]: (keepers) => this.raise(PlayerEvent.UPDATE_KEEPER, ...keepers),
      [NoteName.UPDATE_TASK]: counter(PlayerEvent.UPDATE_TASK),
      [NoteName.UPDATE_PLAYER_INFO_AVATAR]: () => this.view.setPlayerHeadImage(OwnerInfoManager.instance.avatar),
      // Asks for fresh figures; the answer below raises the same keeper event as the direct keeper
      // update, so its listeners needn't know which of the two came.
      [NoteName.REFRESH_MAIN_SCENE_DISPLAY_ACTIVE]: () => this.send(NoteName.REFRESH_MAIN_SCENE_DISPLAY),
      [NoteName.REFRESH_MAIN_SCENE_DISPLAY_OK]: ({ curKeeper, totalKeeper, leftTime }) =>
        this.raise(PlayerEvent.UPDATE_KEEPER, curKeeper, totalKeeper, leftTime),
      [NoteName.GET_USED_KEEPER_INFO_TV]: () => this.view.widgets.keeperListCame(),
      [NoteName.GET_USED_KEEPER_INFO_FAIL]: () => this.view.widgets.setKeeperListOpen(false),
    }
  }

  override listen(): void {
    this.hear(ViewEvent.CREATE_DINOSAUR_POLICE, this.startPatrols)
    // Whatever action isn't `show` counts as hiding.
    this.hear(ButtonOperationEvent.SendMsgToMap, (_, action) =>
      this.send(action === ButtonChangeActionType.show ? NoteName.BUTTON_CHANGED_SHOW_TV : NoteName.BUTTON_CHANGED_HIDE_TV),
    )
  }

  override start(): void {
    if (!this.view.inOthersHome) Plat.instance.addGameClubButton()
    this.initGuide()
  }

  /**
   * The button is removed in a friend's home too, although `start` adds none there. The guide is
   * stopped if its proxy can be found.
   */
  override stop(): void {
    Plat.instance.removeGameClubButton()
    Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)?.stop()
  }

  /** The automatic windows don't wait for this: they come with the scene's data. */
  private initGuide(): void {
    const { userId, guideStep } = this.player.store
    // Step 0 means there is nothing left to guide, which is also what `guideFinished` writes. The
    // user check keeps the tutorial from running on a store that belongs to somebody else.
    if (this.view.inOthersHome || userId !== OwnerInfoManager.instance.userId || guideStep === 0) return
    startGuide(guideStep)
  }

  private guideFinished(): void {
    const { store } = this.player
    // Its saving takes a moment, for which the day's windows don't wait.
    store.guideStep = 0
    // With a required level of 10, a player of level 12 gets the flag and one of level 9 keeps
    // what he had. If the arena has no config, the requirement falls to 0.
    if (store.level >= (GameConfigManager.instance.getBuildingInfoById(Model.arena)?.needLevel ?? 0)) store.arenaGuideFinished = true
    this.send(NoteName.CHECK_DAILY_SIGN_WIN)
    this.view.setChatWindowVisible(true)
  }

  private getDataForSceneOk(data: MainSceneData): void {
    this.view.setDisplay(data)
    if (Facade.instance.retrieveProxy(ProxyName.ACTIVITY_PROXY).getTimeLimitedBundleAvailable())
      this.send(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW, false)
    this.openAutomaticWindows()
  }

  private openAutomaticWindows(): void {
    // The list is set up inside the callback, right before opening, so it reflects the state at
    // that moment and not at the request.
    whenFree('automatic windows', Leisure.home, () => {
      const due = Facade.instance.retrieveProxy(ProxyName.AUTO_OPEN_CHECK_PROXY)
      due.initAutoViews()
      due.openView()
    })
  }

  /**
   * The event goes out before the task check, which is skipped when the note carries no flag.
   */
  private allWindowsClosed(checkTasks?: boolean): void {
    this.raise(ViewEvent.DISPOSE_ALL_WINDOW)
    if (checkTasks) this.send(NoteName.CHECK_TASK_AFTER_DISPOSE_ALL_WINDOW)
  }

  private startPatrols(): void {
    Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY).startCheckPoliceLoop = true
  }
}
