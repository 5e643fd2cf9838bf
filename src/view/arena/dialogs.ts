/*
 * Both windows only ask; what follows from the answer happens elsewhere. The offer of another
 * fight raises its answer as an event, which its mediator turns into a notification before it
 * removes the window. The other dialog has no mediator here: it hands the chosen callback to
 * PopupManager, which removes the window.
 */
import { NoteName } from '../../core/NoteName'
import { getStringLength } from '../../core/names'
import { formatNumber } from '../../core/numbers'
import { text } from '../../core/text'
import { windows } from '../../core/windows'
import { event } from '../../engine'
import { extraFightPrice } from '../../model/rules'
import type { UI_DinosaurConfirmWin, UI_DinosaurPurchaseFightTimesConfirmWin } from '../../ui'
import type { Answer } from '../dialogs/dialogs'
import { PopupManager } from '../windows/PopupManager'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

/** The two questions before a fight. */

const answered = event<[isConfirmed: boolean]>('answered')

/** Offers one more fight. It charges nothing: the server takes the diamonds with the fight. */
export class DinosaurPurchaseTimesConfirmWinScript extends WindowBaseScript<UI_DinosaurPurchaseFightTimesConfirmWin> {
  readonly windowName = 'DinosaurPurchaseFightTimesConfirmWindow'

  /**
   * The price depends on how many extra fights have been bought already.
   */
  init(bought: number): void {
    const { ui } = this
    ui.m_title.text = text('tip')
    ui.m_context.text = text('colosseum_purchase_fight_times_tip')
    ui.m_price.text = formatNumber(extraFightPrice(bought))
    ui.m_confirmBtn.title = text('colosseum_confirm_sure')
    this.onGuardedTap(ui.m_confirmBtn, () => this.raise(answered, true))
    // Closing counts as a no and is answered like one, so whoever asked hears of it either way.
    ui.m_close.onTap(this, () => this.raise(answered, false))
  }
}

export class DinosaurPurchaseTimesConfirmWinMediator extends WindowMediator<DinosaurPurchaseTimesConfirmWinScript> {
  override onRegister(): void {
    this.hear(answered, this.answer)
  }

  private answer(buys: boolean): void {
    // Sent for a refusal too, with false.
    this.sendNotification(NoteName.COLOSSEUM_PURCHASE_FIGHT_TIMES, buys)
    windows.removeTop(false)
  }
}

/** Two ways to go on, and one back; the chosen one is taken once the dialog is gone. */
export class DinosaurConfirmWinScript extends WindowBaseScript<UI_DinosaurConfirmWin> {
  readonly windowName = 'DinosaurConfirmWindow'

  init(title: string, content: string, leftText?: string, rightText?: string, left?: Answer, right?: Answer, hideView = true): void {
    const { m_title, m_content, m_leftBtn, m_rightBtn, m_close } = this.ui
    // Reckons 16 units of length to a row. Three rows fit into the height of 250 and each further
    // one adds 40: a length of 80 makes 5 rows, a height of 330 and buttons at 290.
    const rows = Math.ceil(getStringLength(content) / 16)
    const height = 250 + 40 * Math.max(0, rows - 3)
    this.window.resize(500, height)
    // Only kept here; close passes it on to PopupManager.
    this.hideView = hideView
    m_title.text = title
    m_content.text = content
    m_leftBtn.title = leftText ?? text('colosseum_confirm_cancel')
    m_rightBtn.title = rightText ?? text('colosseum_confirm_sure')
    // Without a callback the button merely closes the dialog.
    this.onGuardedTap(m_leftBtn.move(150, height - 40), () => this.close(left))
    this.onGuardedTap(m_rightBtn.move(350, height - 40), () => this.close(right))
    // The explicit undefined makes the cross close without taking either way.
    m_close.onTap(this, this.close, undefined)
  }

  private close(then?: Answer): void {
    PopupManager.instance.removeDinosaurConfirmWin(then, this.hideView)
  }
}
