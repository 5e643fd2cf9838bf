/*
 * Shows the tribe's message board and lets members write to it and delete from it. The window
 * script turns taps into events, its mediator turns these into server requests, and the answers
 * come back as calls on the view. The script holds the messages in the order in which they are
 * shown, and the virtual list draws its rows from that same array. After a send or a delete the
 * whole board is asked for anew.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { KitEvent } from '../../kit'
import { isOfficer, unionRules } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
import { type BoardMessage, UnionActEvent } from '../../model/vo'
import { NetCommand } from '../../net/NetCommand'
import type { PlayerOperationProxy } from '../../net/PlayerOperationProxy'
import type { UI_boardItem, UI_UnionMessageBoard } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { alert, confirm, isMe } from './common'
import { UnionButtonCallbackEvent } from './events'

/** Always the whole board: older messages may have been deleted meanwhile. */
export const askForMessages = (server: PlayerOperationProxy, entry = UnionActEvent.REFRESH) =>
  server.unionCustomAgreement(NetCommand.Board, { maxId: 0 }, NoteName.UNION_OPERATE_FAIL, entry)

function timeWords(time: string): string {
  // With slashes the date is read as local time by engines that refuse the dashed form with a
  // time. "2024-05-06 07:08:09" becomes 6日7时8分: no month and no leading zeros.
  const date = new Date(time.replaceAll('-', '/'))
  return `${date.getDate()}日${date.getHours()}时${date.getMinutes()}分`
}

/** What members write to each other. */
export class UnionMessageBoardWinScript extends WindowBaseScript<UI_UnionMessageBoard> {
  readonly windowName = 'UnionMessageBoardWin'
  /** The newest last. */
  private messages: readonly BoardMessage[] = []

  init(reply: { msg: BoardMessage[] }): void {
    const { m_messageList: list, m_sendMessageCom: form, m_closeBtn } = this.ui
    list.isVirtual = true
    list.drawRow(this, this.drawMessage)
    form.m_content.prompt = `写点什么吧，最多${unionRules.longestMessage}个字`
    // Enter doesn't pass through the guarded tap of the button, so it has to look at
    // touchAvailable itself.
    form.m_content.on(KitEvent.enter, this, () => this.touchAvailable && this.send())
    this.onGuardedTap(form.m_send, this.send)
    this.bindClose(m_closeBtn)
    this.refresh(reply)
  }

  refresh({ msg }: { msg: BoardMessage[] }): void {
    // The reply is taken as newest first. Cutting has to come before reversing, or the oldest
    // messages would be the ones kept.
    this.draw(msg.slice(0, unionRules.messages).reverse())
    this.ui.m_messageList.toBottom()
  }

  remove(id: number): void {
    // Unlike refresh this doesn't scroll, so the reader keeps his place. An id that is already
    // gone changes nothing.
    this.draw(this.messages.filter((one) => one.id !== id))
  }

  private draw(messages: readonly BoardMessage[]): void {
    // The array goes in before the count, because a row drawn for the new count looks its message
    // up here.
    this.messages = messages
    this.ui.m_messageList.count = messages.length
    this.ui.m_des.visible = messages.length === 0
  }

  private drawMessage(index: number, row: UI_boardItem): void {
    const { id, userId, image, nickname, level, content, time } = this.messages[index]
    row.subject = id
    row.m_loader.url = image
    row.m_nickname.text = nickname
    row.m_level.text = `lv${level}`
    row.m_content.text = content
    row.m_time.text = timeWords(time)
    // Officers can delete whatever is written, others just their own. Rows are reused for other
    // messages, so this is set at each drawing.
    row.m_delete.visible = isOfficer(UnionManager.instance.unionJob) || isMe(userId)
    this.onGuardedTap(row.m_delete, () => this.raise(UnionButtonCallbackEvent.CLICK_DELETE, id))
  }

  private send(): void {
    const { m_content: input, m_send: button } = this.ui.m_sendMessageCom
    // Exactly the longest length still passes. Surrounding spaces count here, and they are sent
    // along too.
    if (input.text.length > unionRules.longestMessage) alert('字数超过限制')
    else if (!input.text.trim()) alert('留言不能为空')
    else {
      this.raise(UnionButtonCallbackEvent.CLICK_SEND, input.text)
      // A quick second tap isn't about the empty line.
      button.meaning = input.text
      input.text = ''
    }
  }
}

export class UnionMessageBoardWinMediator extends WindowMediator<UnionMessageBoardWinScript> {
  override onRegister(): void {
    this.hear(UnionButtonCallbackEvent.CLICK_SEND, (content) =>
      this.server.unionCustomAgreement(NetCommand.SendMessage, { content }, NoteName.UNION_OPERATE_FAIL),
    )
    this.hear(UnionButtonCallbackEvent.CLICK_DELETE, (id) => confirm('是否确认删除？', () => this.delete(id)))
  }

  protected override answers(): Answers {
    return {
      [NoteName.REFRESH_UNION_BOARD_OK]: (reply) => this.view.refresh(reply),
      [NoteName.SEND_MESSAGE_OK]: () => askForMessages(this.server),
      [NoteName.DELETE_MESSAGE_OK]: ({ id }) => {
        askForMessages(this.server)
        this.view.remove(id)
      },
    }
  }

  private delete(id: number): void {
    this.server.unionCustomAgreement(NetCommand.DeleteMessage, { id }, NoteName.UNION_OPERATE_FAIL)
  }
}
