/*
 * Builds the home screen, hands incoming data and requests to the part concerned, and clears up
 * when the scene closes. `onEnable` creates the interface first, then the parts, which are given
 * this object, and at last asks for data by an event. In the own park the answer comes back
 * through `setDisplay`, which draws everything once; later changes arrive through the small
 * operations. Whatever is registered with `own` loses its timers and listeners in `onDisable`.
 */
import { notify } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, stage } from '../../engine'
import { FlyCoinManager } from '../../map/coins/FlyCoinManager'
import { PlayerManager } from '../../model/PlayerManager'
import { UnionManager } from '../../model/UnionManager'
import type { BuildingVO, DatedOffers, ExpandLandVO, FriendMainSceneData, MainSceneData } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import { UI_HomeScene } from '../../ui/home'
import { SceneScript } from '../SceneScript'
import { ChatStageEvent } from '../social/chat/ChatWindowEvent'
import { HomeSceneOperationEvent } from './events'
import { ButtonOperationEvent, SceneState } from './modes'
import { ActivityPanel } from './screen/ActivityPanel'
import { Buttons } from './screen/Buttons'
import { Counters } from './screen/Counters'
import { EditButtons } from './screen/EditButtons'
import { GameCenter } from './screen/GameCenter'
import { ModeReactions } from './screen/ModeReactions'
import { Panels } from './screen/Panels'
import { Selection } from './screen/Selection'
import { keepPlaying, TopButtons } from './screen/TopButtons'
import { VisitBar } from './screen/VisitBar'
import { Widgets } from './screen/Widgets'

/** The shops whose tribe tab the player may have asked for in the tribe's scene. */
const tribeShops: Partial<Record<string, ViewType.normalDinoShop | ViewType.decorationShop>> = {
  UnionDinoShop: ViewType.normalDinoShop,
  UnionDecShop: ViewType.decorationShop,
}
const tribeTab = 1

/**
 * The screen around the map, in the own park and in a friend's. It speaks to its mediator and to the mode machine by events on the
 * scene's node, and is called by the operations below. The work is done by its parts in `screen/`, which reach each other through it.
 */
export class HomeSceneScript extends SceneScript<UI_HomeScene> {
  /**
   * Only narrows the type of the inherited field. Without `declare` it could become a field of its
   * own and overwrite the inherited value with undefined.
   */
  declare ui: UI_HomeScene
  /**
   * Read once for the life of the screen; a host that changes its answer later is noticed only by
   * the next screen.
   */
  readonly supportPayment = Plat.instance.getSupportPayment()
  readonly isNotched = Plat.instance.getIsIphoneX() || Plat.instance.getIsHasQLH()
  /**
   * Fixed at creation as well. It decides which parts are built and which data is asked for, so
   * `visitId` must be set before the scene opens.
   */
  readonly inOthersHome = Boolean(PlayerManager.instance.visitId)
  /** The award for coming from another game, and whether a random diamond waits; `checkWxAwardPanelVisible` shows them. */
  wxSceneInfo = 1
  randomGemVisible = false

  /**
   * These are assigned in `onEnable`, not in the constructor, so nothing may use them earlier. The
   * public ones can be reached by other parts through the screen.
   */
  panels!: Panels
  selection!: Selection
  editButtons!: EditButtons
  topButtons!: TopButtons
  visitBar!: VisitBar
  widgets!: Widgets
  private modes!: ModeReactions
  private counters!: Counters
  private gameCenter!: GameCenter
  /**
   * Stays undefined in a friend's park, hence the optional calls below.
   */
  private activityPanel?: ActivityPanel
  /** All that may have timers and listeners. */
  private parts: object[] = []

  override onEnable(): void {
    const { owner, inOthersHome } = this
    this.showScreen(UI_HomeScene.createInstance())
    FlyCoinManager.instance.setRoot(owner)
    // Gets a callback in place of the screen: what it reports is raised on the scene's node for
    // the map.
    this.panels = new Panels(this.ui, inOthersHome, (...moved) => owner.raise(ButtonOperationEvent.SendMsgToMap, ...moved))
    this.modes = this.own(new ModeReactions(this))
    this.selection = this.own(new Selection(this))
    this.editButtons = this.own(new EditButtons(this))
    this.counters = this.own(new Counters(this))
    this.topButtons = this.own(new TopButtons(this))
    this.visitBar = this.own(new VisitBar(this))
    this.gameCenter = this.own(new GameCenter(this.ui.m_gameloader))
    if (!inOthersHome) this.activityPanel = new ActivityPanel(this)
    this.widgets = this.own(new Widgets(this))
    this.own(new Buttons(this))

    // The answer to `getLeftTimeAndCoinsForButtonManager`. If there is no row of buttons when it
    // comes, the figures are dropped.
    owner.on(HomeSceneOperationEvent.GetLeftTimeAndCoinsOk, this, (figures) => this.widgets.row?.setLeftTimeAndCoins(figures))
    // Opening and closing share one method, because it takes the state from `Global.SELF_DEBUG`
    // and not from the event.
    stage.on(ChatStageEvent.openDebug, this, this.openDebug).on(ChatStageEvent.closeDebug, this, this.openDebug)
    this.openDebug()
    // The mediator comes only after this call.
    clock.once(0, this, () => owner.raise(inOthersHome ? ViewEvent.ASK_FOR_DATA_IN_FRIEND_HOME : ViewEvent.ASK_FOR_DATA))
    // Keyed by this screen like the call above, so closing the scene within 100 ms cancels it.
    clock.once(100, this, () => owner.raise(ViewEvent.CREATE_DINOSAUR_POLICE))
  }

  override onDisable(): void {
    // The screen itself is in the list because it has timers and listeners too. The stage and the
    // clock outlive the scene, so a part left out here would go on being called after its
    // interface is gone.
    for (const part of [this, ...this.parts]) {
      clock.clearAll(part)
      stage.offAll(part)
      this.owner.offAll(part)
    }
    // Follows the loop, so no timer or listener of the parts is left to run into disposed widgets.
    this.widgets.dispose()
    super.onDisable()
  }

  /** Draws all that the own park starts with. */
  setDisplay(data: MainSceneData): void {
    const { counters } = this
    counters.setCoinDisplay(data.coin)
    counters.setDiamondDisplay(data.diamond)
    counters.setLevelDisplay(data.level)
    // Needs the level besides the points, since the bar shows a share of what that level requires.
    counters.setXpDisplay(data.xp, data.level)
    counters.setKeeperDisplay(data.keeper, data.totalKeeper, data.extraKeperLeftTime)
    counters.setTaskNumberDisplay(data.leftTask)
    this.setFreeDinoBtnVisible(data.freeDinoVisisble)
    this.setPlayerHeadImage(data.headImageUrl)
    this.setChatWindowVisible(data.chatWindowVisible)
    this.gameCenter.setGameCenterVisible(this.supportPayment)
    this.setPiggyBankBtnDisplay(data.piggyBankVisible, data.piggyBankAni, data.piggyBankLeftTime)
    this.activityPanel?.fill(data)
    this.topButtons.showAnnouncements(data)
    // Both fields must be set before `checkWxAwardPanelVisible`, which works from them and takes
    // no arguments.
    this.wxSceneInfo = data.sceneAwardInfo
    this.randomGemVisible = data.randomGemVisible
    this.checkWxAwardPanelVisible()
    // A status of 0 or 1 leaves a reward open, 2 or more doesn't; and the platform must offer
    // customer service at all.
    const hasServiceReward = data.customerRewardStatus < 2 && PlatConfig.CanService
    this.playCustomerServiceBtnAni(hasServiceReward)
    if (hasServiceReward) this.owner.raise(HomeSceneOperationEvent.GetCustomerServiceReward)
    // Comes last because it may open a window and move the panels away, which should happen over a
    // finished screen.
    this.openTribeShop()
  }

  // Displays

  setPlayerHeadImage = (url: string) => this.counters.setPlayerHeadImage(url)
  /**
   * Like its neighbours an arrow function, bound to this screen. It looks up its part when called,
   * so it can be defined before `onEnable` has made the parts.
   */
  showVip = () => this.counters.showVip()
  checkWxAwardPanelVisible = () => this.topButtons.checkWxAwardPanelVisible()
  setTimeLimitedBundleDisplay = (leftTime: number, type?: number) => this.topButtons.setTimeLimitedBundleDisplay(leftTime, type)
  setPiggyBankBtnDisplay = (visible: boolean, shakes: boolean, ms: number) => this.topButtons.setPiggyBankBtnDisplay(visible, shakes, ms)
  playPiggyBankBtnAni = (recover: boolean) => this.topButtons.playPiggyBankBtnAni(recover)
  showAnnouncementButtonRedDot = () => this.topButtons.setAnnouncementRedDot(true)
  hideAnnouncementButtonRedDot = () => this.topButtons.setAnnouncementRedDot(false)
  setPromptButtonVisible = (visible: boolean) => this.widgets.setPromptButtonVisible(visible)
  setFriendWinDisplay = (data: FriendMainSceneData) => this.visitBar.setFriendWinDisplay(data)
  playChangeAniAfterDeleteFriend = () => this.visitBar.playChangeAniAfterDeleteFriend()
  /**
   * Does nothing when there is no chat, as does the next one.
   */
  openChatPanelWhenShare = (dinosaurId: number) => this.widgets.chat?.addNewShareInfo(dinosaurId)
  recoverChatPanel = () => this.widgets.chat?.recoverPanel()

  setChatWindowVisible(visible: boolean): void {
    this.ui.m_panel_bottom.m_chat.visible = visible
  }

  setFreeDinoBtnVisible(visible: boolean): void {
    this.ui.m_panel_right.m_freeDino.visible = visible
  }

  /**
   * The announcements are refreshed in either park, the drawer only where there is one.
   */
  updateDatedOffers(today: DatedOffers): void {
    this.activityPanel?.update(today)
    this.topButtons.showAnnouncements(today)
  }

  /**
   * Marks the button of the own park's panel and that of the visit bar alike, so it needn't ask
   * which is on view. The flag becomes page 0 or 1.
   */
  showFriendRequests(areThere: boolean): void {
    for (const { m_socialBtn } of [this.ui.m_panel_left, this.ui.m_visitPanel])
      m_socialBtn.m_HasFriendInvite.selectedIndex = Number(areThere)
  }

  playCustomerServiceBtnAni(plays: boolean): void {
    const { m_light, m_rotation } = this.ui.m_panel_left.m_serviceBtn
    m_light.visible = plays
    keepPlaying(m_rotation, plays)
  }

  // The activity drawer; a friend's park has none. Most offers need a host that takes payments.

  getActivityButtonScript = () => this.widgets.drawer
  recoverActivityButtonCtlPanel = () => this.widgets.drawer?.hideCoveredButtons()
  resetActPanelActionSet = (width: number) => this.activityPanel?.resetActPanelActionSet(width)
  setGiftBoxBtnVisible = (refresh: boolean) => this.activityPanel?.setGiftBoxBtnVisible(refresh)
  /**
   * The host has the last word: a request to show becomes false without payments (true && false),
   * while a request to hide goes through unchanged. The next two do the same.
   */
  setFirstRechargeBtnVisible = (visible: boolean, refresh: boolean) =>
    this.widgets.drawer?.setFirstRechargeBtnVisible(visible && this.supportPayment, refresh)
  setDailyRechargeBundleBtnVisible = (visible: boolean, refresh: boolean) =>
    this.widgets.drawer?.setDailyRechargeBundleBtnVisible(visible && this.supportPayment, refresh)
  setTimeLimitActivityVisible = (visible: boolean) =>
    this.widgets.drawer?.setTimeLimitedActivityButtonVisible(visible && this.supportPayment, true)
  /**
   * Passed on as it comes; payment support isn't asked here.
   */
  setMonthCardExpActivityBtnVisible = (visible: boolean, refresh: boolean) =>
    this.widgets.drawer?.setMonthCardExpBtnVisible(visible, refresh)

  // Modes

  getCurFSMStatus = (): SceneState => this.modes.current
  /**
   * Raises an event and returns no result. Whether the mode has changed can be read from
   * `getCurFSMStatus` afterwards.
   */
  enterPopWindowMode = () => this.owner.raise(ButtonOperationEvent.PopWindow)
  backToNormal = () => this.owner.raise(ButtonOperationEvent.BackToNormalStatus)

  /** With a target other than -1, an arrow points at the feed button. */
  startMiniGame([dinosaurId, target]: readonly [number, number]): void {
    // The mode machine may refuse the change, for instance from a mode that doesn't allow it. The
    // game therefore starts only if the mode has really been reached.
    this.owner.raise(ButtonOperationEvent.MiniGame)
    if (this.getCurFSMStatus() === SceneState.MiniGameMode) this.widgets.miniGame.startGame(dinosaurId, target)
  }

  stopMimiGame(): void {
    // A stop that comes when no game is running must not throw the player out of another mode.
    if (this.getCurFSMStatus() !== SceneState.MiniGameMode) return
    // What was selected may have left the park meanwhile.
    this.owner.raise(this.selection.isEmpty ? ButtonOperationEvent.BackToNormalStatus : ButtonOperationEvent.QuitMiniGameMode)
  }

  /** The player turns to something else: the daily task's arrow goes, the drawer and the chat fold. */
  tidyUp(): void {
    this.selection.removeTaskArrow()
    this.recoverActivityButtonCtlPanel()
    this.recoverChatPanel()
  }

  // The selection and its row of buttons

  refreshSelectionButtons = (realId?: number, land?: ExpandLandVO) => this.selection.refreshSelectionButtons(realId, land)
  refreshSelectionButtonsAfterClickMap = (building?: BuildingVO, land?: ExpandLandVO) =>
    this.selection.refreshSelectionButtonsAfterClickMap(building, land)
  /**
   * Setting the selection to nothing is how it is emptied.
   */
  clearSelectedStatus = () => this.selection.set()
  replaceBuilidngInfoAfterTakeout(building: BuildingVO): void {
    // The selection is replaced before the edit buttons go on, so whatever they read from it is
    // already the new building. The next method keeps the same order.
    this.selection.set(building)
    this.editButtons.goOn()
  }
  replaceModelBuildingToReal(building: BuildingVO): void {
    this.selection.set(building)
    this.editButtons.bought(building)
  }
  resetStausAfterDeleteMonthCardBuilding = (cfgId: number) => this.selection.dropModel(cfgId)
  /**
   * Only asks; the figures come back by `GetLeftTimeAndCoinsOk`, to which `onEnable` listens.
   */
  getLeftTimeAndCoinsForButtonManager = (realId: number, slotId: number) =>
    this.owner.raise(HomeSceneOperationEvent.GetLeftTimeAndCoins, [realId, slotId])

  refreshCollectCoinButton(): void {
    // With nothing selected, or no row on view, there is nothing to refresh.
    const { building } = this.selection
    if (building) this.widgets.row?.refreshButtonsImmediately(building.realId)
  }

  // Editing

  setEditConfirmBtnEnabled = (enabled: boolean) => this.editButtons.setConfirmShown(enabled)
  /** The server has taken or refused the placed item: confirming and cancelling work again. */
  placingAnswered = () => this.editButtons.placingAnswered()

  setSellBtnEnabled(enabled: boolean): void {
    this.ui.m_editPanel_right.m_sellBtn.enabled = enabled
  }

  setStorageBtnEnabled(enabled: boolean): void {
    this.ui.m_editPanel_right.m_recycleBtn.enabled = enabled
  }

  /**
   * Registers a part for the clearing in `onDisable` and returns it, so that it can be created and
   * stored in one line. A new part with timers or listeners has to go through here.
   */
  private own<Part extends object>(part: Part): Part {
    this.parts.push(part)
    return part
  }

  /** The tribe's goods are bought at home, where they can be placed. */
  private openTribeShop(): void {
    const tribe = UnionManager.instance
    const shop = tribeShops[tribe.toShopType]
    if (!shop) return
    // The wish is used up before the shop opens; otherwise each later return to the park would
    // open it again.
    tribe.toShopType = ''
    // The mode comes before the window, in the same order as in `popUp` of the concerns.
    notify(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(shop, false, tribeTab)
  }

  private openDebug(): void {
    const { m_testInfo } = this.ui
    // The line is hidden or shown by the flag, and the player's id is filled in either way.
    m_testInfo.visible = Global.SELF_DEBUG
    m_testInfo.m_n0.setVars({ userid: PlayerManager.instance.userId })
  }
}
