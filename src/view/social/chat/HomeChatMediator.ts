/*
 * Stands between the chat panel and the chat proxy. Events from the panel become requests, notes
 * or windows, and the answers go back as lists to draw or as word of what became of a message.
 * Polling runs on the frame clock, faster while the panel is open. Unsent texts wait as drafts in
 * the proxy, by channel, and giveBack returns them when the input line is free.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { ViewMediator } from '../../../core/ViewMediator'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { ChatChannel } from '../../../model/rules'
import { Plat } from '../../../platform/Plat'
import { OpenAutorizationFrom } from '../../authorization/OpenAutorizationFrom'
import { ChatScene, ChatWindowEvent } from './ChatWindowEvent'
import type { HomeChatScript } from './HomeChatScript'

/** Frames from one poll to the next. */
const UPDATE_INTERVAL_OPENED = 180
/**
 * At 60 frames a second this is ten seconds, against three for the open panel.
 */
const UPDATE_INTERVAL_CLOSED = 600

/** The windows in which he can ask for friendship. One that is still open says itself what has come of it. */
const tellingThemselves: unknown[] = [ViewType.socialWin, ViewType.unionOperateWin]

/** Polls for as long as the panel exists, seen or not, and passes on what the player does in it. */
export class HomeChatMediator extends ViewMediator<HomeChatScript> {
  override onRegister(): void {
    this.hear(ChatWindowEvent.Init, this.begin)
    this.hear(ChatWindowEvent.ChangeStatus, (_, isOpen) => this.startPolling(isOpen))
    this.hear(ChatWindowEvent.RefreshImmediatelay, this.poll)
    this.hear(ChatWindowEvent.SendMessage, this.send)
    // The line may be free now, or another's.
    this.hear(ChatWindowEvent.ChangeStatus, this.giveBack)
    this.hear(ChatWindowEvent.RefreshImmediatelay, this.giveBack)
    this.hear(ChatWindowEvent.SendMessage, this.giveBack)
    // Put in front, where giveBack also takes from, so the text that was left last returns first:
    // after A and then B, B comes back before A.
    this.hear(ChatWindowEvent.KeepDraft, (channel, message) => this.chat.draftsIn(channel).unshift(message))
    this.hear(ChatWindowEvent.AddFriend, (userId) => this.sendNotification(NoteName.ADD_FRIEND, userId))
    this.hear(ChatWindowEvent.visitFriend, (userId, from) => this.sendNotification(NoteName.VISIT, [userId, from]))
    this.hear(ChatWindowEvent.OpenAuthorizationWin, this.askForAuthorization)
    this.hear(ChatWindowEvent.OpenDinosaurInfoWin, this.showDinosaur)
  }

  protected override answers(): Answers {
    const { view } = this
    return {
      [NoteName.CHAT_GET_NEW_MESSAGE_OK]: ([list, channel]) =>
        channel === ChatChannel.world ? view.refreshWorldList(list) : view.refreshUnionList(list),
      // Forgetting comes first, because it may empty the line and so make room for the next draft.
      // A message for the other tab leaves the line as it is.
      [NoteName.CHAT_SEND_MESSAGE_OK]: ([channel, message]) => {
        if (channel === view.curSelectedChannel) view.forget(message)
        this.giveBack()
      },
      [NoteName.CHAT_SEND_MESSAGE_FAIL]: () => {
        view.mayTryAgain()
        this.giveBack()
      },
      [NoteName.CHAT_CLOSE_TAP_MAP]: () => view.recoverPanel(),
      // The default words apply when the answer brings no news of its own.
      [NoteName.ADD_FRIEND_OK]: ({ news = text('add_friend_succ') }) => tellingThemselves.includes(windows.getTop()?.type) || showTip(news),
      [NoteName.OPEN_CHAT_WINDOW_AFTER_AUTHORIZATION]: () => view.showFullPanel(),
      [NoteName.PRESS_ENTER]: () => view.onKeyDown(),
    }
  }

  private get chat() {
    return this.facade.retrieveProxy(ProxyName.CHAT_PROXY)
  }

  private begin(): void {
    this.startPolling(false)
    this.giveBack()
  }

  /** What the player wrote there, in whatever scene, comes back into the line one by one, and never into what he is writing. */
  private giveBack(): void {
    const { chat, view } = this
    // The order matters: shift removes the draft from the queue, so it must not run while the line
    // is occupied, or the text would be lost.
    const draft = view.isLineFree && chat.draftsIn(view.curSelectedChannel).shift()
    if (draft) view.takeBack(draft)
  }

  /**
   * Polls at once as well, so a panel that has just been opened needn't wait out its first 180
   * frames.
   */
  private startPolling(isOpen: boolean): void {
    clock.frameLoop(isOpen ? UPDATE_INTERVAL_OPENED : UPDATE_INTERVAL_CLOSED, this, this.poll)
    this.poll()
  }

  private poll(): void {
    // Asks for what is newer than the last message on the selected tab; with an empty list maxId
    // is 0.
    const { chat, view } = this
    void chat.getNewMessage(view.curSelectedChannel, view.maxId, chat.getBroadcastMaxId())
  }

  /**
   * The check has to finish before anything is sent: a refusal shows its reason and ends here,
   * without sending or polling. The sending itself isn't awaited; its outcome arrives through the
   * two CHAT_SEND_MESSAGE answers.
   */
  private async send(channel: ChatChannel, message: string): Promise<void> {
    try {
      await Plat.instance.sensitiveDetection([message])
    } catch (refusal) {
      return showTip(refusal instanceof Error ? refusal.message : String(refusal))
    }
    void this.chat.sendNewMessage(channel, message)
    this.poll()
  }

  /**
   * The same panel serves two scenes, so the window is told which of them the player came from.
   */
  private askForAuthorization(): void {
    const from = this.view.curScene === ChatScene.home ? OpenAutorizationFrom.HomechatWin : OpenAutorizationFrom.UnionChatWin
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.playerAuthorization, false, from)
  }

  private showDinosaur(model: number): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    this.sendNotification(NoteName.OPEN_DINOSAUR_INFO_WINDOW, model)
  }
}
