/*
 * Attaches the home screen's scripts to their nodes, pairs several of them with mediators and
 * carries the few calls that cross from one part to another. All building happens in the
 * constructor, which decides once, by whose park it is, which parts exist. Fields left undefined
 * there are reached with `?.` later, so the same calls work in both kinds of park. Afterwards the
 * parts run by themselves until `dispose()` ends them.
 */
import { Facade } from '../../../core/facade'
import { MediatorName } from '../../../core/MediatorName'
import { clock } from '../../../engine'
import { MapMediator } from '../../../map/MapMediator'
import { MapScript } from '../../../map/MapScript'
import { attachChat, ChatScene } from '../../social/chat/attachChat'
import { ChatWindowEvent } from '../../social/chat/ChatWindowEvent'
import type { HomeChatScript } from '../../social/chat/HomeChatScript'
import { HomeBroadcastMediator, HomeBroadcastScript } from '../../social/chat/ticker'
import { HomeActivityButtonControlScript } from '../drawer/HomeActivityButtonControlScript'
import { ButtonCallbackEvent } from '../events'
import { HomeMiniGameMediator } from '../feeding/HomeMiniGameMediator'
import { HomeMiniGameScript } from '../feeding/HomeMiniGameScript'
import type { HomeSceneScript } from '../HomeSceneScript'
import { PromptTipScript } from '../hint/PromptTipScript'
import { HomeKeeperInfoMediator } from '../keepers/HomeKeeperInfoMediator'
import { HomeKeeperInfoScript } from '../keepers/HomeKeeperInfoScript'
import { FunctionButtonManager } from '../selected/FunctionButtonManager'

/** ms from the hint button to its bubble. */
const beforeBubble = 500

/** The parts of the home screen that have a script of their own. A friend's park has only the map, the feeding game and the hint. */
export class Widgets {
  readonly miniGame: HomeMiniGameScript
  readonly drawer?: HomeActivityButtonControlScript
  readonly row?: FunctionButtonManager
  readonly chat?: HomeChatScript
  private readonly ticker?: HomeBroadcastScript
  private readonly keeperList?: HomeKeeperInfoScript
  private readonly bubble: PromptTipScript

  constructor(private readonly home: HomeSceneScript) {
    const { ui } = home
    const facade = Facade.instance
    if (!home.inOthersHome) {
      this.keeperList = ui.m_panel_top.m_playerHead.m_keepInfoPanel.node.attach(HomeKeeperInfoScript)
      // Registered before `init()`, so whatever the script might send out from there already finds
      // its mediator.
      facade.registerMediator(new HomeKeeperInfoMediator(MediatorName.HomeKeeperInfoMediator, this.keeperList))
      this.keeperList.init()
      // What closes the list lies over the button that has opened it.
      ui.m_panel_top.m_playerHead.m_keeperInfoBtn.meaning = ui.m_keeperInfoClose.meaning = 'keeper list'

      this.drawer = ui.m_panel_left.m_actvityBtnPanel.node.attach(HomeActivityButtonControlScript)
      this.drawer.init(home, !home.isNotched)

      this.chat = attachChat(ui.m_panel_bottom.m_chat, ChatScene.home)
      this.chat.owner.on(ChatWindowEvent.ChangeStatus, this, this.makeRoomForChat)

      this.ticker = ui.m_broadcastPanel.node.attach(HomeBroadcastScript)
      facade.registerMediator(new HomeBroadcastMediator(MediatorName.HomeBroadcastMediator, this.ticker))
      this.ticker.init()

      // A shared instance, not a script attached to a node: `init()` binds it to this screen's
      // panel, and it has to come before the loop starts.
      this.row = FunctionButtonManager.instance
      this.row.init(ui.m_selectedPanel, home)
      this.row.startLoop()
    }
    this.miniGame = ui.m_miniGamePanel.node.attach(HomeMiniGameScript)
    facade.registerMediator(new HomeMiniGameMediator(MediatorName.HomeMiniGameMediator, this.miniGame))
    this.miniGame.init()

    // No field keeps the map's script, since nothing in this class calls it again; its mediator
    // holds it.
    facade.registerMediator(new MapMediator(ui.m_map.node.attach(MapScript)))
    this.bubble = ui.m_panel_right.m_tipWin.node.attach(PromptTipScript)
  }

  /** While the list is open, a tap anywhere closes it; until it has come, taps are for what lies below. */
  setKeeperListOpen(isOpen: boolean): void {
    const { ui, owner } = this.home
    // `ModeReactions` asks for closing at each mode change in the player's own park. Without this
    // return, each would raise the event though no list was open.
    if (isOpen === ui.m_keeperInfoClose.visible) return
    ui.m_keeperInfoClose.visible = isOpen
    // Reset on closing as well as on opening, so a late `keeperListCame()` can't leave the next
    // opening touchable from its start.
    ui.m_keeperInfoClose.touchable = false
    ui.m_panel_top.m_playerHead.m_keeperInfoBtn.m_viewStatus.selectedIndex = isOpen ? 1 : 0
    // Raised last, so listeners find the layer and the button already switched.
    owner.raise(ButtonCallbackEvent.KeeperInfoOpen, isOpen)
  }

  /**
   * Second half of an opening. Until this call a mode change can close the list, but a tap on the
   * layer can't.
   */
  keeperListCame(): void {
    this.home.ui.m_keeperInfoClose.touchable = true
  }

  setPromptButtonVisible(visible: boolean): void {
    const right = this.home.ui.m_panel_right
    right.m_promptBtn.visible = visible
    if (visible) clock.once(beforeBubble, this, this.showBubble)
    else {
      // Hidden 300 ms after it was shown, the button would otherwise still get its bubble at 500.
      // Caller and method must match those given to `once`.
      clock.clear(this, this.showBubble)
      right.m_tipWin.visible = false
    }
  }

  /** Their mediators go with them. */
  dispose(): void {
    this.row?.disposeButtons()
    this.chat?.dispose()
    this.ticker?.dispose()
    this.keeperList?.clearMember()
    this.miniGame.destroyMiniGame()
    this.drawer?.disposeActivityPanel()
  }

  /** The open drawer would lie over the open chat. */
  private makeRoomForChat(_: true, isOpen: boolean): void {
    // Closing the chat leaves the drawer as it is.
    if (isOpen) this.drawer?.hideCoveredButtons()
  }

  private showBubble(): void {
    this.bubble.show(this.home.ui.m_panel_right)
  }
}
