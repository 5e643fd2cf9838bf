/*
 * Puts one of three questions about a trip to the player, with the trip's name and price where
 * there is a trip, and runs the caller's callback only through the confirm button.
 */
import { text } from '../../../core/text'
import { windows } from '../../../core/windows'
import type { DinosaurExploreConfigVO } from '../../../model/config'
import type { UI_DinosaurExporeConfirmWin } from '../../../ui'
import { PopupManager } from '../../windows/PopupManager'
import { WindowBaseScript } from '../../windows/WindowBaseScript'

export enum TripQuestion {
  leaveFormation = 1,
  start = 2,
  cancel = 3,
}

const wordings = {
  [TripQuestion.leaveFormation]: '此恐龙正在阵型中，前往历练将会从阵型中移除，确认吗？',
  [TripQuestion.start]: '确定开始历练吗？',
  [TripQuestion.cancel]: '取消历练仅返还一半的资源，除此之外什么都不会获得，是否确认取消？',
}

/** Asks before a trip is paid for, or given up. The window below stays in view. */
export class DinosaurExploreConfirmWinScript extends WindowBaseScript<UI_DinosaurExporeConfirmWin> {
  readonly windowName = 'DinosaurExploreConfirmWindow'

  init(question: TripQuestion, trip: DinosaurExploreConfigVO | undefined, confirmed: () => void): void {
    const { ui } = this
    ui.m_title.text = trip?.name ?? text('tip')
    ui.m_context.text = wordings[question]
    // Page 0 is for a question without a trip, so the costType is used here without taking one
    // off.
    ui.m_costType.selectedIndex = trip?.costType ?? 0
    ui.m_price.text = trip?.price ?? ''
    ui.m_confirmBtn.title = '确定'
    // The callback goes to the popup manager together with the removal of this window. The close
    // button below removes the window without it, so closing changes nothing.
    this.onGuardedTap(ui.m_confirmBtn, () => PopupManager.instance.removeDinosaurConfirmWin(confirmed, false))
    ui.m_close.onTap(this, () => windows.removeTop(false))
  }
}
