/*
 * Handles friends, tribe and chat from the home screen. listen() turns button events into server
 * requests, windows or notifications, and answers() deals with the replies. A reply can be late,
 * so the handlers compare it with the present state: which window is on top, whose park is shown,
 * and which entry or scene the request came from. Refusals are handed to whenFree and wait until
 * the player's hands are free.
 */
import type { Answers } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { codes } from '../../../model/rules'
import { type AskedFriend, DeleteScene, VisitFrom } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import { OpenAutorizationFrom } from '../../authorization/OpenAutorizationFrom'
import { alertFriendRefusal } from '../../social/friends/refusals'
import { ButtonCallbackEvent } from '../events'
import { ButtonOperationEvent } from '../modes'
import { Concern } from './Concern'

/** Tribes are asked for by the home screen's button, not by a search. */
const onTheWayIn = 0

/**
 * The two refusals that have words of their own: sensitive words in the tribe's name or in its
 * introduction. For another code the lookup gives undefined, and alert() then does nothing.
 */
const tribeRefusals: Record<number, string> = { [codes.badName]: '公会名含敏感字', [codes.badIntro]: '公会介绍含敏感字' }

function alert(title: string, words?: string): void {
  // The words are both the text shown and the key under which the alert waits. Leisure.hands lets
  // it open over another window, though not during a fight.
  if (words) whenFree(words, Leisure.hands, () => windows.openWindow(ViewType.alertWin, false, title, words))
}

/** Friends, tribe and chat, as far as they begin on the home screen. */
export class Neighbours extends Concern {
  override answers(): Answers {
    return {
      [NoteName.REQUEST_UNION_INFO]: ([tribes, entry]) =>
        entry === onTheWayIn && this.isStillThere && this.popUp(ViewType.unionListWin, tribes),
      [NoteName.REQUEST_UNION_INFO_SUC]: () => (this.isChoosing || this.isStillThere) && this.send(NoteName.ENTER_UNION),
      [NoteName.CREATE_UNION_FAIL]: ({ type }) => alert('创建公会错误', tribeRefusals[type]),
      [NoteName.ADD_FRIEND_OK]: this.friendAsked,
      [NoteName.ADD_FRIEND_ERROR]: (code) => whenFree('friend refusal', Leisure.hands, () => alertFriendRefusal(code)),
      [NoteName.DELETE_FRIEND_OK]: this.friendDeleted,
      [NoteName.OPEN_CHAT_WINDOW_WITH_SHARE_DINOSAUR]: (model) => {
        // Goes back to the normal mode first, so that the chat doesn't open on top of a selection.
        this.view.backToNormal()
        this.view.openChatPanelWhenShare(model)
      },
    }
  }

  override listen(): void {
    // The marker travels with the request and returns as entry in the reply, which is how the
    // handler above tells it from a search.
    this.hear(ButtonOperationEvent.RequestUnionInfo, () => this.server.requestUnionInfo(onTheWayIn))
    this.hear(ButtonCallbackEvent.OpenSocailWin, this.openSocialWindow)
    this.hear(ButtonCallbackEvent.AddFriend, () => this.send(NoteName.ADD_FRIEND, this.player.store.InvitedId_visited!))
    this.hear(ButtonCallbackEvent.deleteFriend, this.deleteFriend)
  }

  /** Whether he is still at the list of tribes, where one can have let him in at once. */
  private get isChoosing(): boolean {
    // Without any window the type is undefined, which isn't in the list, so the answer is false.
    return [ViewType.unionListWin, ViewType.lookUnionInfo].includes(windows.getTop()?.type as ViewType)
  }

  private openSocialWindow(): void {
    if (OwnerInfoManager.instance.authorization) this.popUp(ViewType.socialWin)
    else this.popUp(ViewType.playerAuthorization, OpenAutorizationFrom.socialWin)
  }

  private deleteFriend(): void {
    const keep = () => this.send(NoteName.DISPOSE_ALL_WINDOW)
    const part = () => {
      // Closes the windows before the request goes out. Declining runs the same closing and
      // nothing else.
      keep()
      // friendHome comes back with the reply and lets friendDeleted recognise deletions that began
      // here.
      this.send(NoteName.DELETE_FRIEND, [this.player.store.visitId!, DeleteScene.friendHome])
    }
    this.popUp(ViewType.confirmWin, '提示', '是否删除好友?', '取消', '确定', part, keep)
  }

  /** In his park; elsewhere the window or the chat tells. By now it can be another's. */
  private friendAsked({ invitedCode, news = text('add_friend_succ') }: AskedFriend): void {
    if (!this.view.inOthersHome) return
    // One side is a string, so the stored id is converted before comparing. If he has moved on to
    // another's park, that owner's button stays.
    if (invitedCode === String(this.player.store.InvitedId_visited)) this.view.ui.m_visitPanel.m_addBtn.visible = false
    if (!windows.getTop()) showTip(news)
  }

  private friendDeleted([friend, where]: [friend: number, where: DeleteScene]): void {
    // If friend 7 is deleted but the player is already visiting 8, the reply changes nothing on
    // the screen.
    if (where !== DeleteScene.friendHome || friend !== this.player.store.visitId) return
    this.player.store.visitFrom = VisitFrom.stranger
    this.view.playChangeAniAfterDeleteFriend()
  }
}
