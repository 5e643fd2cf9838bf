/*
 * Draws the player's own card and the lists of friends, strangers, log entries and inviters, and
 * turns taps into events for the mediator. A turn to a tab raises a request, and its result comes
 * back later through one of the show methods. These keep the array in a field and set the list's
 * count, while the row callbacks read that field by index. Removing a friend or an inviter goes
 * through the same show methods, so counters, dots and empty notices stay in step.
 */
import { oneLine } from '../../../core/names'
import { text } from '../../../core/text'
import { showTip } from '../../../core/windows'
import { clock, type EventName } from '../../../engine'
import { ownStorage } from '../../../model/ownStorage'
import { ConstForGame } from '../../../model/rules'
import { DeleteScene, type SocialMessageVO, type SocialPlayerInfoVO, VisitFrom } from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import type {
  UI_SocialFriendListItem,
  UI_SocialInviteListItem,
  UI_SocialMessageListItem,
  UI_SocialPlayerInfoTab,
  UI_SocialStangerListItem,
  UI_SocialWin,
} from '../../../ui'
import { showBadge } from '../../common/showBadge'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { logLine } from './logLine'
import { SocialEvent, SocialTab } from './SocialEvent'

const framesToFirstTab = 10
/**
 * Key in the own storage for the log as the player last saw it, kept as JSON text.
 */
const seenLog = 'seenFriendLog'
/** Room for a code that is pasted with blanks around it. */
const longestCode = 20

/** The own card and four lists, each as it came last. */
export class SocialWindowScript extends WindowBaseScript<UI_SocialWin> {
  readonly windowName = 'SocialWindow'
  private friendListInfo: SocialPlayerInfoVO[] = []
  private strangerListInfo: SocialPlayerInfoVO[] = []
  private inivitInfo: SocialPlayerInfoVO[] = []
  private messageInfo: SocialMessageVO[] = []

  /**
   * Binds buttons and row callbacks once; the data follows through the show methods. For the
   * requests tab no turn is scheduled here, as the mediator asks for the inviters when it is
   * registered.
   */
  init(tab = SocialTab.card): void {
    const { m_closeButton, m_info, m_friendList, m_stangerList, m_messageList, m_inviteList } = this.ui
    this.bindClose(m_closeButton)
    // SocialTab counts from 1 and the array from 0, so the button at index 0 turns to tab 1, the
    // card.
    for (const [i, button] of this.tabs.entries()) button.onTap(this, this.turnTo, i + 1)
    m_info.m_copyBtn.onTap(this, () => Plat.instance.copyToClipboard(m_info.m_idText.text))
    m_friendList.m_idText.maxLength = longestCode
    // Trimming only decides whether there is anything to send: blanks alone bring the tip, and any
    // other text is raised just as it was typed.
    m_friendList.m_addBtn.onTap(this, () => {
      if (m_friendList.m_idText.text.trim()) this.ask(SocialEvent.ADD_FRIEND, m_friendList.m_idText.text)
      else showTip('先写下好友的邀请码吧')
    })

    // Rows are drawn from the fields by index, so a show method has to store its array before it
    // sets the count.
    for (const { m_list } of [m_friendList, m_stangerList, m_messageList, m_inviteList]) m_list.isVirtual = true
    m_friendList.m_list.drawRow(this, this.drawFriend)
    m_stangerList.m_list.drawRow(this, this.drawStranger)
    m_messageList.m_list.drawRow(this, this.drawMessage)
    m_inviteList.m_list.drawRow(this, this.drawInviter)
    m_friendList.m_tips.text = text('no_friend_tips')
    m_inviteList.m_tips.text = text('no_invite_tips')
    if (tab !== SocialTab.requests) clock.frameOnce(framesToFirstTab, this, this.turnTo, tab)
  }

  showCard(player: SocialPlayerInfoVO): void {
    drawPlayer(this.ui.m_info, player)
    this.ui.m_info.m_idText.text = player.invitedCode ?? ''
  }

  /**
   * Also called by removeFriend with the shortened array, which takes the number display from,
   * say, 5 to 4 along with the row.
   */
  showFriends(friends: SocialPlayerInfoVO[]): void {
    const { m_friendList, m_friendNumberDisplay } = this.ui
    this.friendListInfo = friends
    m_friendList.m_list.count = friends.length
    m_friendList.m_emptyCtl.selectedIndex = friends.length ? 0 : 1
    m_friendNumberDisplay.text = `${friends.length}/${ConstForGame.FriendCeiling}`
  }

  showStrangers(strangers: SocialPlayerInfoVO[]): void {
    this.strangerListInfo = strangers
    this.ui.m_stangerList.m_list.count = strangers.length
  }

  /** Its dot goes once he has seen it as it is now. */
  showLog(entries: SocialMessageVO[]): void {
    const { m_messageList, m_HasMessage, m_TabCtl } = this.ui
    // The whole list is compared as text, so one new or changed entry is enough to make the log
    // count as unseen.
    const log = JSON.stringify(entries)
    // Stored before the comparison below: with the log tab open both texts are equal and the dot
    // goes out. With another tab open the old text stays, and a log that differs from it lights
    // the dot. An empty log has no dot in either case.
    if (m_TabCtl.selectedIndex === SocialTab.log) ownStorage.set(seenLog, log)
    this.messageInfo = entries
    m_messageList.m_list.count = entries.length
    m_messageList.m_EmptyCtl.selectedIndex = entries.length ? 0 : 1
    m_HasMessage.selectedIndex = Number(entries.length > 0 && ownStorage.get(seenLog) !== log)
  }

  showInviters(inviters: SocialPlayerInfoVO[]): void {
    const { m_inviteList, m_HasFriendInvite } = this.ui
    this.inivitInfo = inviters
    m_inviteList.m_list.count = inviters.length
    m_inviteList.m_emptyCtl.selectedIndex = inviters.length ? 0 : 1
    m_HasFriendInvite.selectedIndex = inviters.length ? 1 : 0
  }

  removeFriend(userId: number): void {
    this.showFriends(without(this.friendListInfo, userId))
  }

  removeInviter(userId: number): void {
    this.showInviters(without(this.inivitInfo, userId))
  }

  /**
   * The order must follow SocialTab, since both the tap handlers and turnTo work out a tab's
   * number from the index here.
   */
  private get tabs() {
    const { ui } = this
    return [ui.m_viewTab_1, ui.m_viewTab_2, ui.m_viewTab_3, ui.m_viewTab_4, ui.m_viewTab_5]
  }

  /** A tap on the open tab asks anew, since its list may have been lost. */
  private turnTo(tab: SocialTab): void {
    // The page is switched before the request is raised, so that showLog already finds the log tab
    // selected when the reply arrives and marks the entries as seen.
    this.ui.m_TabCtl.selectedIndex = tab
    for (const [i, button] of this.tabs.entries()) button.selected = i + 1 === tab
    this.raise(SocialEvent.GET_TAB_DATA, tab)
  }

  /** Not while the window makes way for an alert, or waits for an answer. */
  private ask<Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>): void {
    if (this.isOpen && this.touchAvailable) this.raise(event, ...args)
  }

  private drawFriend(index: number, row: UI_SocialFriendListItem): void {
    // The handlers below keep this player rather than the index, so a list that is replaced later
    // can't make a tap hit somebody else.
    const friend = this.friendListInfo[index]
    drawRow(row, friend)
    this.onDoorTap(row.m_visitBtn, () => this.ask(SocialEvent.VISIT, [friend.userId, VisitFrom.friend]))
    this.onDoorTap(row.m_deleteBtn, () => this.ask(SocialEvent.DELETE_FRIEND, friend.userId, DeleteScene.friendList))
  }

  private drawStranger(index: number, row: UI_SocialStangerListItem): void {
    const stranger = this.strangerListInfo[index]
    drawRow(row, stranger)
    this.onDoorTap(row.m_visitBtn, () => this.ask(SocialEvent.VISIT, [stranger.userId, VisitFrom.stranger]))
  }

  private drawInviter(index: number, row: UI_SocialInviteListItem): void {
    const inviter = this.inivitInfo[index]
    drawRow(row, inviter)
    this.onGuardedTap(row.m_agreeBtn, () => this.ask(SocialEvent.ACCEPT_INVITE, inviter.userId))
    this.onGuardedTap(row.m_disagreeBtn, () => this.ask(SocialEvent.REFUSE_INVITE, inviter.userId))
  }

  private drawMessage(index: number, row: UI_SocialMessageListItem): void {
    row.m_msgText.text = logLine(this.messageInfo[index])
  }
}

type Row = UI_SocialFriendListItem | UI_SocialStangerListItem | UI_SocialInviteListItem

function drawPlayer(place: Row | UI_SocialPlayerInfoTab, { avatar, nickname, level, vipType }: SocialPlayerInfoVO): void {
  place.m_icon.url = avatar
  place.m_nicknameText.text = oneLine(nickname)
  place.m_levelText.text = level
  showBadge(place, vipType)
}

/**
 * Shared by the three kinds of player rows; the card uses drawPlayer alone, as it sets neither a
 * subject nor the m_vip part.
 */
function drawRow(row: Row, player: SocialPlayerInfoVO): void {
  row.subject = player.userId
  drawPlayer(row, player)
  // Has to come after drawPlayer, because showBadge is handed the row there and m_vip is shown
  // just when m_vip0 is not.
  row.m_vip.visible = !row.m_vip0.visible
}

/**
 * Takes out one entry at most, the last with that id: from ids 7, 9, 7 without 7 remain 7, 9. An
 * unknown id leaves the same players. The result is a new array, and the given one isn't changed.
 */
function without(players: SocialPlayerInfoVO[], userId: number): SocialPlayerInfoVO[] {
  const gone = players.findLast((one) => one.userId === userId)
  return players.filter((one) => one !== gone)
}
