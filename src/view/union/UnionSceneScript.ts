import { EngineEvent } from '../../engine'
import { restPackage, type UiObject, uiRoot } from '../../kit'
import { UnionButtonCallbackEvent as Click, UnionSceneOperationType } from '../../model/vo'
import { UI_UnionScene } from '../../ui'
import { village } from '../loading/UnionLoadingSceneScript'
import { SceneScript } from '../SceneScript'
import { attachChat, ChatScene } from '../social/chat/attachChat'
import type { HomeChatScript } from '../social/chat/HomeChatScript'

const extent = { width: 1500, height: 1000 }

/** The tribe's village: buildings on a ground that follows the finger, a bar of buttons and the chat. */
export class UnionSceneScript extends SceneScript<UI_UnionScene> {
  private chat!: HomeChatScript

  override onEnable(): void {
    this.showScreen(UI_UnionScene.createInstance())
    const { m_groundScene: ground, m_bottomPanel: bar, m_chatPanel } = this.ui
    ground.draggable = true
    this.boundGround()
    ground.on(EngineEvent.resized, this, this.boundGround)

    const taps: [UiObject, event: string, value?: UnionSceneOperationType][] = [
      [ground.m_unionHall, Click.CLICK_HALL],
      [ground.m_unionTask, Click.CLICK_ACTIVITY],
      [ground.m_unionShop, Click.CLICK_SHOP],
      [ground.m_unionAltar, Click.CLICK_ALTAR],
      [ground.m_unionTech, Click.CLICK_TECH, UnionSceneOperationType.TECH],
      [ground.m_giftBtn, Click.CLICK_GIFT],
      [ground.m_noticeBoard, Click.CLICK_BOARD, UnionSceneOperationType.BOARD],
      [ground.m_podium, Click.CLICK_RANK],
      [bar.m_messageBoard, Click.CLICK_BOARD, UnionSceneOperationType.BOARD],
      [bar.m_backBtn, Click.CLICK_BACK_HOME],
      [bar.m_unionRankBtn, Click.CLICK_RANK],
    ]
    for (const [button, event, value] of taps) button.onTap(this, this.tell, event, value)
    this.chat = attachChat(m_chatPanel, ChatScene.tribe)
    ground.m_closeChatBtn.onTap(this, this.chat.recoverPanel)
  }

  override onDisable(): void {
    this.chat.dispose()
    super.onDisable()
    restPackage(village)
  }

  private tell(event: string, value?: UnionSceneOperationType): void {
    this.chat.recoverPanel()
    this.owner.raise(event, value)
  }

  /** The village covers the screen, wherever it has been dragged. */
  private boundGround(): void {
    const ground = this.ui.m_groundScene
    const top = Math.min(0, uiRoot.height - extent.height)
    ground.dragBounds = { x: uiRoot.width - extent.width, y: top, ...extent }
    ground.y = Math.max(top, Math.min(0, ground.y))
  }
}
