/*
 * Shows a hint for the month card and then carries on in one of two ways. Closing it resumes what
 * the player was doing, such as opening the keeper shop or buying land; the other button collects
 * everything or leads to the month card window. The script keeps the type and the slot, and the
 * mediator reads them after the windows have been closed.
 */
import { collectEverywhere } from '../../controller/building/collect'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, event } from '../../engine'
import { MonthCardPage, MonthCardPrompType } from '../../model/vo'
import type { UI_MonthCardPrompt } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

export const MonthCardPromptEventType = { CLOSE: event<[MonthCardPrompType]>('CLOSE'), OPEN_MONTH_CARD: event('OPEN_MONTH_CARD') }

/** ms from the prompt's closing to what follows it. */
const pause = 100

/** Praises the month card at a moment when it would have helped. */
export class MonthCardPromptScript extends WindowBaseScript<UI_MonthCardPrompt> {
  readonly windowName = 'MonthCardPrompt'
  type: MonthCardPrompType | 0 = 0
  /** The slot that the player is about to clear. */
  land_id = 0

  init(type: MonthCardPrompType, id: number): void {
    const { ui } = this
    this.type = type
    this.land_id = id
    // The type is looked up among the keys of MonthCardPrompType; one that is missing there leaves
    // the content's text as it was.
    if (type in MonthCardPrompType) ui.m_content.text = text(`monthCardPropmt ${type}`)
    if (type === MonthCardPrompType.COLLECT) ui.m_goMonthCardBtn.title = '一键收集'
    ui.m_closeBtn.onTap(this, () => this.raise(MonthCardPromptEventType.CLOSE, type))
    ui.m_goMonthCardBtn.onTap(this, this.go)
    // Land is bought at its full price then.
    this.mustBeSeen(ui.m_closeBtn, type === MonthCardPrompType.TIME)
  }

  private go(): void {
    // Closing comes before the event, so whatever accept opens is not closed along with the
    // prompt. With Global.MONTHCARD off the button does no more than close.
    this.closeAll()
    if (Global.MONTHCARD) this.raise(MonthCardPromptEventType.OPEN_MONTH_CARD)
  }
}

export class MonthCardPromptMediator extends WindowMediator<MonthCardPromptScript> {
  override onRegister(): void {
    this.hear(MonthCardPromptEventType.CLOSE, this.decline)
    this.hear(MonthCardPromptEventType.OPEN_MONTH_CARD, this.accept)
  }

  /** The player goes on with what he was doing. */
  private decline(type: MonthCardPrompType): void {
    // Open windows are disposed of first; the shop or the land request follows 100 ms later.
    // land_id is read only when that delay ends, so the view has to keep it until then.
    this.view.owner.raise(ViewEvent.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
    if (type === MonthCardPrompType.KEEPER) clock.delay(pause, () => this.sendNotification(NoteName.OPEN_KEEPER_SHOP))
    if (type === MonthCardPrompType.TIME)
      clock.delay(pause, () => this.server.expandOneLand(this.view.land_id, this.player.getExpandLandMaxCfg() + 1))
  }

  private accept(): void {
    if (this.view.type === MonthCardPrompType.COLLECT) collectEverywhere()
    else {
      this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
      clock.delay(pause, () => windows.openWindow(ViewType.monthCardWin, false, MonthCardPage.buy))
    }
  }
}
