import { Global } from '../../../core/Global'
import { PlatMode } from '../../../core/PlatMode'
import { ViewEvent } from '../../../core/ViewEvent'
import { AlertErrorType, showTip, windows } from '../../../core/windows'
import { clock, Script, stage } from '../../../engine'
import { KitEvent, uiOf } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import { ChatChannel } from '../../../model/rules'
import { UnionManager } from '../../../model/UnionManager'
import { type ChatMessageVO, VisitFrom } from '../../../model/vo'
import { OwnerInfoManager } from '../../../net/OwnerInfoManager'
import type { UI_HomeChatItem, UI_HomePanel_Chat } from '../../../ui/home'
import { ChatScene, ChatStageEvent, ChatWindowEvent } from './ChatWindowEvent'
import { drawMessage, formatNameString } from './messageRow'
import { placeNameButtons, setPanelSize, showChannel, sizeInputLine } from './panelLayout'
import { type ChatShareInfoVO, encodeInputMessageWillSend, handleInputedStr, packageShareInfo, readInput } from './shares'

/** ms that have to pass between two messages. */
const sendIntval = 5000
/** Whoever has scrolled back further than so many px is reading, and isn't taken to the new messages. */
const nearBottom = 150
/** Far beyond the cut that comes when the input is left; it only keeps a pasted book out. */
const mostLetters = 120
const channels = [ChatChannel.world, ChatChannel.tribe]

/** The strip of chat at the lower edge of the park and of the tribe's village: closed it shows the last lines, open it can be written in. */
export class HomeChatScript extends Script {
  curScene = ChatScene.home
  curSelectedChannel = ChatChannel.world
  private ui!: UI_HomePanel_Chat
  private _panelOpened = false
  /** As the lists are drawn, oldest first. */
  private readonly messages: Record<ChatChannel, readonly ChatMessageVO[]> = { [ChatChannel.world]: [], [ChatChannel.tribe]: [] }
  /** The dinosaurs that were put into the input since the last message. */
  private shareInfo: ChatShareInfoVO[] = []
  private curSelectedPlayer!: ChatMessageVO
  private sendStamp = 0
  /** What came back into the line, as it was on its way. */
  private returned?: string

  init(scene: ChatScene): void {
    this.curScene = scene
    const ui = uiOf(this.owner) as UI_HomePanel_Chat
    this.ui = ui
    ui.m_n11.opaque = true
    ui.m_openBtn.onTap(this, this.onClickOpenBtn)
    ui.m_send.onTap(this, this.onClickSendBtn)
    ui.m_up.onTap(this, this.scroll, -1)
    ui.m_down.onTap(this, this.scroll, 1)
    ui.m_tab_world.onTap(this, this.select, ChatChannel.world)
    ui.m_tab_union.onTap(this, this.select, ChatChannel.tribe)
    ui.m_addPanel.onTap(this, this.hideNamePanel)
    ui.m_addPanel.m_btnPanel.m_visitBtn.onTap(this, this.visit)
    ui.m_addPanel.m_btnPanel.m_addFriendBtn.onTap(this, this.addFriend)
    for (const channel of channels) {
      this.listOf(channel).isVirtual = true
      this.listOf(channel).drawRow(this, (index: number, row: UI_HomeChatItem) => this.drawCell(channel, index, row))
    }

    const { input } = this
    Object.assign(input, { wraps: true, lineHeight: 36, maxLength: mostLetters, prompt: '说点什么吧…' })
    ui.m_inputPanel.onTap(input, input.focus)
    input.on(KitEvent.input, this, this.followInput).on(KitEvent.blur, this, this.inputFocusOut).on(KitEvent.enter, this, this.onKeyDown)
    stage.on(ChatStageEvent.pressEnter, this, this.onKeyDown)

    showChannel(ui, this.curSelectedChannel)
    this.followInput()
    this.owner.raise(ChatWindowEvent.Init)
  }

  /** The scene says when: the panel also leaves the stage with the menu that it stands in, and comes back. */
  dispose(): void {
    this.leaveLine()
    stage.offAll(this)
    this.input.node.offAll(this)
    this.owner.raise(ViewEvent.DISPOSE)
  }

  showFullPanel = () => this.setOpen(true)
  recoverPanel = () => this.setOpen(false)
  refreshWorldList = (list: readonly ChatMessageVO[]) => this.refresh(ChatChannel.world, list)
  refreshUnionList = (list: readonly ChatMessageVO[]) => this.refresh(ChatChannel.tribe, list)

  /** Of the newest message on the selected tab. */
  get maxId(): number {
    return this.messages[this.curSelectedChannel].at(-1)?.chatId ?? 0
  }

  addNewShareInfo(model: number): void {
    const share = packageShareInfo(model)
    if (!share) return
    this.shareInfo.push(share)
    this.write(this.input.text + share.decodeStr)
    this.showFullPanel()
  }

  get isLineFree(): boolean {
    return !this.input.text
  }

  takeBack(message: string): void {
    const { text, shares } = readInput(message)
    this.returned = message
    this.shareInfo = shares
    this.write(text)
  }

  /** Nobody has got his last message, so the next needn't wait. */
  mayTryAgain(): void {
    this.sendStamp = 0
  }

  /** It has arrived all the same. He may be writing the same once more. */
  forget(message: string): void {
    if (this.returned === message && this.written === message) this.clear()
  }

  onKeyDown(): void {
    if (!this._panelOpened) return
    this.onClickSendBtn()
    this.input.blur()
    this.inputFocusOut()
    stage.raise(ChatStageEvent.enterPressed)
  }

  private get input() {
    return this.ui.m_inputPanel.m_inputLabel
  }

  private listOf(channel: ChatChannel) {
    return channel === ChatChannel.world ? this.ui.m_world_list : this.ui.m_union_list
  }

  // The panel

  private onClickOpenBtn(): void {
    if (OwnerInfoManager.instance.authorization) this.showFullPanel()
    else this.owner.raise(ChatWindowEvent.OpenAuthorizationWin)
  }

  private setOpen(isOpen: boolean): void {
    this.hideNamePanel()
    if (isOpen === this._panelOpened) return
    this._panelOpened = isOpen
    this.owner.raise(ChatWindowEvent.ChangeStatus, true, isOpen)
    setPanelSize(this.ui, isOpen)
    for (const channel of channels) this.listOf(channel).toBottom()
  }

  private select(channel: ChatChannel): void {
    if (channel === this.curSelectedChannel || (channel === ChatChannel.tribe && UnionManager.instance.unionId === 0)) return
    if (!this.isSharing) this.leaveLine()
    this.curSelectedChannel = channel
    showChannel(this.ui, channel)
    this.owner.raise(ChatWindowEvent.RefreshImmediatelay)
  }

  // Reading

  private refresh(channel: ChatChannel, messages: readonly ChatMessageVO[]): void {
    const list = this.listOf(channel)
    // Measured before the new rows come, or a few at once would leave the reader behind.
    const follows = list.isFollowing(nearBottom)
    const gone = this.messages[channel].findIndex(({ chatId }) => chatId === messages[0]?.chatId)
    // The chat client goes on changing its own array.
    this.messages[channel] = [...messages]
    if (gone > 0) list.dropFirst(gone)
    list.count = messages.length
    if (!follows) return
    list.toBottom(this._panelOpened)
    // The player hasn't moved it: a finger that comes down now set out for what stood there before.
    list.node.cameAt = clock.time
  }

  private drawCell(channel: ChatChannel, index: number, row: UI_HomeChatItem): void {
    const message = this.messages[channel][index]
    drawMessage(row, message, channel)
    row.m_addFriendBtn.onTap(this, this.onClickPlayerNameBtn, message)
    row.m_contextLabel.on(KitEvent.link, this, this.onClickHrefLink)
  }

  private scroll(rows: number): void {
    const list = this.listOf(this.curSelectedChannel)
    if (list.count > 0) list.scrollTo(list.first + rows, true)
  }

  private onClickHrefLink(model: string): void {
    this.recoverPanel()
    this.owner.raise(ChatWindowEvent.OpenDinosaurInfoWin, Number(model))
  }

  // The writer of a message

  private onClickPlayerNameBtn(message: ChatMessageVO): void {
    if (String(message.userId) === String(OwnerInfoManager.instance.userId)) return
    this.curSelectedPlayer = { ...message }
    const panel = this.ui.m_addPanel
    panel.m_btnPanel.m_nameLabel.text = formatNameString(message.nickName)
    placeNameButtons(panel.m_btnPanel, message.friendType === VisitFrom.friend)
    panel.visible = true
  }

  /** Taps on its buttons come here too. */
  private hideNamePanel(): void {
    this.ui.m_addPanel.visible = false
  }

  private visit(): void {
    const { userId, friendType } = this.curSelectedPlayer
    this.owner.raise(ChatWindowEvent.visitFriend, userId, friendType)
  }

  private addFriend(): void {
    this.owner.raise(ChatWindowEvent.AddFriend, this.curSelectedPlayer.userId)
  }

  // Writing

  private write(text: string): void {
    this.input.text = text
    this.followInput()
  }

  private followInput(): void {
    this.ui.m_send.m_sendCtl.selectedIndex = this.input.text ? 0 : 1
    sizeInputLine(this.ui)
    setPanelSize(this.ui, this._panelOpened)
  }

  private inputFocusOut(): void {
    this.write(handleInputedStr(this.input.text, this.shareInfo))
  }

  private onClickSendBtn(): void {
    const { text } = this.input
    this.ui.m_send.m_sendCtl.selectedIndex = 1
    if (Global.PLAT_MODE === PlatMode.WEB_PEXA && PlayerManager.instance.level < 8) showTip('等级达到8级才可以聊天哦')
    // Coming before the switches, this also keeps an empty setting from being one.
    else if (!text.trim()) return
    else if (text === Global.debugOpenInput || text === Global.debugCloseInput) this.switchDebug(text === Global.debugOpenInput)
    else if (clock.now - this.sendStamp <= sendIntval) windows.showNetErrorTips(AlertErrorType.chatSendTooFastError)
    else this.send()
  }

  private switchDebug(isOn: boolean): void {
    Global.SELF_DEBUG = isOn
    stage.raise(isOn ? ChatStageEvent.openDebug : ChatStageEvent.closeDebug)
    this.write('')
  }

  /** As it goes on its way. */
  private get written() {
    return encodeInputMessageWillSend(this.input.text, this.shareInfo)
  }

  private send(): void {
    const { written } = this
    this.sendStamp = clock.now
    this.clear()
    this.owner.raise(ChatWindowEvent.SendMessage, this.curSelectedChannel, written)
  }

  /** Only a dinosaur travels otherwise than it is written. It came into the line of whatever tab was open, so it goes along to the next. */
  private get isSharing() {
    return this.written !== this.input.text
  }

  /** What he has begun to write is for those of this tab alone. */
  private leaveLine(): void {
    if (!this.isLineFree) this.owner.raise(ChatWindowEvent.KeepDraft, this.curSelectedChannel, this.written)
    this.clear()
  }

  private clear(): void {
    this.returned = undefined
    this.shareInfo = []
    this.write('')
  }
}
