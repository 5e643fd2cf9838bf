/*
 * Carries what the social window raises to the rest of the game as notifications, and brings the
 * replies back to the window's view. A turn to a tab asks for that tab's data, and the reply
 * reaches the matching show method. Answers to inviters go out directly, while a deletion first
 * waits for a confirm window.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { type AskedFriend, DeleteScene } from '../../../model/vo'
import { WindowMediator } from '../../windows/WindowMediator'
import { SocialEvent, SocialTab } from './SocialEvent'
import type { SocialWindowScript } from './SocialWindowScript'

const requestOf = {
  [SocialTab.card]: NoteName.GET_MY_PLAYER_INFO,
  [SocialTab.friends]: NoteName.GET_FRIEND_LIST,
  [SocialTab.strangers]: NoteName.GET_STRANGER_LIST,
  [SocialTab.log]: NoteName.GET_SOCIAL_MESSAGE_LIST,
  [SocialTab.requests]: NoteName.GET_INVITER_LIST,
}

/**
 * The constructor announces the window with true before onRegister sends its requests, and
 * onRemove takes that back with false.
 */
export class SocialWindowMediator extends WindowMediator<SocialWindowScript> {
  constructor(name: string, view: SocialWindowScript) {
    super(name, view)
    this.hear(SocialEvent.GET_TAB_DATA, (tab: SocialTab) => this.sendNotification(requestOf[tab]))
    // The bound flag comes before the event's own argument, so both events share
    // answerInviter(agree, userId).
    this.hear(SocialEvent.ACCEPT_INVITE, this.answerInviter, true)
    this.hear(SocialEvent.REFUSE_INVITE, this.answerInviter, false)
    this.hear(SocialEvent.DELETE_FRIEND, this.confirmDeleting)
    this.relay(SocialEvent.VISIT, NoteName.VISIT)
    this.relay(SocialEvent.ADD_FRIEND, NoteName.ADD_FRIEND)
    this.sendNotification(NoteName.REGISTER_SOCIALWIN_CMD, true)
  }

  /** Two of the tabs have a dot when there is something behind them. */
  override onRegister(): void {
    this.sendNotification(NoteName.GET_INVITER_LIST)
    this.sendNotification(NoteName.GET_SOCIAL_MESSAGE_LIST)
  }

  /**
   * The base class does its own removal first, then the registration made in the constructor is
   * undone.
   */
  override onRemove(): void {
    super.onRemove()
    this.sendNotification(NoteName.REGISTER_SOCIALWIN_CMD, false)
  }

  protected override answers(): Answers {
    const { view } = this
    return {
      [NoteName.GET_MY_PLAYER_INFO_OK]: (card) => view.showCard(card),
      [NoteName.GET_FRIEND_LIST_OK]: (friends) => view.showFriends(friends),
      [NoteName.GET_STRANGER_LIST_OK]: (strangers) => view.showStrangers(strangers),
      [NoteName.GET_SOCIAL_MESSAGE_LIST_OK]: (entries) => view.showLog(entries),
      [NoteName.GET_INVITER_LIST_OK]: (inviters) => view.showInviters(inviters),
      [NoteName.INVITE_RESPONSE_OK]: (userId) => view.removeInviter(userId),
      [NoteName.ADD_FRIEND_OK]: this.requestSent,
      // The reply names the scene the deletion came from; one made at the friend's home leaves
      // this list as it is.
      [NoteName.DELETE_FRIEND_OK]: ([userId, scene]) => scene === DeleteScene.friendList && view.removeFriend(userId),
    }
  }

  /** Whoever has asked him before is his friend at once. */
  private requestSent({ news = text('add_friend_succ') }: AskedFriend): void {
    // Both lists are asked for again because an accepted request moves a player from the inviters
    // to the friends.
    this.sendNotification(NoteName.GET_FRIEND_LIST)
    this.sendNotification(NoteName.GET_INVITER_LIST)
    if (this.view.isOpen) windows.openWindow(ViewType.alertWin, true, text('tip'), news)
  }

  private answerInviter(agree: boolean, userId: number): void {
    this.sendNotification(NoteName.INVITE_RESPONSE, [userId, agree])
  }

  /**
   * User and scene stay bound in the callback, so DELETE_FRIEND goes out only when the player
   * confirms.
   */
  private confirmDeleting(userId: number, scene: DeleteScene): void {
    const question = text('social_delete_friend_warning')
    const part = () => this.sendNotification(NoteName.DELETE_FRIEND, [userId, scene])
    windows.openWindow(ViewType.confirmWin, true, text('tip'), question, '取消', '确定', part, null, 400, 300, false)
  }
}
