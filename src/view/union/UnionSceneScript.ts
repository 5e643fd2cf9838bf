/*
 * Puts the village on the screen, lets its ground be dragged within limits and turns taps on its
 * buttons into events raised on the scene's owner. A bound tap folds the chat back before its
 * event goes out.
 */
import { EngineEvent, type EventName } from '../../engine'
import { restPackage, type UiObject, uiRoot } from '../../kit'
import { UnionSceneOperationType } from '../../model/vo'
import { UI_UnionScene } from '../../ui'
import { village } from '../loading/UnionLoadingSceneScript'
import { SceneScript } from '../SceneScript'
import { attachChat, ChatScene } from '../social/chat/attachChat'
import type { HomeChatScript } from '../social/chat/HomeChatScript'
import { UnionButtonCallbackEvent as Click } from './events'

/**
 * The size of the ground, from which the limits for dragging are worked out.
 */
const extent = { width: 1500, height: 1000 }

/** The tribe's village: buildings on a ground that follows the finger, a bar of buttons and the chat. */
export class UnionSceneScript extends SceneScript<UI_UnionScene> {
  private chat!: HomeChatScript

  override onEnable(): void {
    this.showScreen(UI_UnionScene.createInstance())
    const { m_groundScene: ground, m_bottomPanel: bar, m_chatPanel } = this.ui
    ground.draggable = true
    // Needed once by hand, as the event below comes only with a later change of size.
    this.boundGround()
    ground.on(EngineEvent.resized, this, this.boundGround)

    this.bind(ground.m_unionHall, Click.CLICK_HALL)
    this.bind(ground.m_unionTask, Click.CLICK_ACTIVITY)
    this.bind(ground.m_unionShop, Click.CLICK_SHOP)
    this.bind(ground.m_unionAltar, Click.CLICK_ALTAR)
    // The extra argument travels with the event and later tells this request from the board's.
    this.bind(ground.m_unionTech, Click.CLICK_TECH, UnionSceneOperationType.TECH)
    this.bind(ground.m_giftBtn, Click.CLICK_GIFT)
    this.bind(ground.m_noticeBoard, Click.CLICK_BOARD, UnionSceneOperationType.BOARD)
    this.bind(ground.m_podium, Click.CLICK_RANK)
    this.bind(bar.m_messageBoard, Click.CLICK_BOARD, UnionSceneOperationType.BOARD)
    this.bind(bar.m_backBtn, Click.CLICK_BACK_HOME)
    this.bind(bar.m_unionRankBtn, Click.CLICK_RANK)
    this.chat = attachChat(m_chatPanel, ChatScene.tribe)
    ground.m_closeChatBtn.onTap(this, this.chat.recoverPanel)
  }

  override onDisable(): void {
    this.chat.dispose()
    super.onDisable()
    // The package is given back last, after the chat and the screen have been dealt with.
    restPackage(village)
  }

  /**
   * NoInfer lets the event alone decide the argument types, so a missing or wrong argument is a
   * compile error.
   */
  private bind<Args extends unknown[]>(button: UiObject, event: EventName<Args>, ...args: NoInfer<Args>): void {
    button.onTap(this, () => {
      this.chat.recoverPanel()
      this.owner.raise(event, ...args)
    })
  }

  /** The village covers the screen, wherever it has been dragged. */
  private boundGround(): void {
    const ground = this.ui.m_groundScene
    const top = Math.min(0, uiRoot.height - extent.height)
    // On a root 700 wide and 800 high, x is 700 - 1500 = -800 and top is 800 - 1000 = -200. On one
    // 1200 high top is 0, and the ground cannot move up or down.
    ground.dragBounds = { x: uiRoot.width - extent.width, y: top, ...extent }
    // Dragging is not the only way out of bounds: a new size can leave the old y outside, so it is
    // pulled back between top and 0.
    ground.y = Math.max(top, Math.min(0, ground.y))
  }
}
