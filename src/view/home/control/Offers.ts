import { afterVideo, alertNoVideo } from '../../../controller/video'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { Model } from '../../../model/rules'
import { MonthCardPage } from '../../../model/vo'
import { ButtonCallbackEvent } from '../events'
import { Concern } from './Concern'

/** The drawer's offers that begin with a request or a video. */
export class Offers extends Concern {
  override answers(): Answers {
    return {
      [NoteName.MONTH_CARD_OK]: this.monthCardBought,
      // Whoever sends it may still close his windows.
      [NoteName.MONTH_CARD_PROMPT]: (why) => clock.frameOnce(1, this, this.popUp, ViewType.monthCardPrompt, why),
      [NoteName.GET_MONTH_CARD_DIAMOND]: () => this.server.getMonthCardDiamond(),
      [NoteName.REQUEST_MONTH_CARD_DATA_OK]: () => this.isStillThere && this.openMonthCard(),
      [NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK]: (trial) => this.isStillThere && this.popUp(ViewType.monthCardExpWin, trial),
      [NoteName.REFRESH_TIME_LIMIT_ACTIVITY_WIN]: () => this.popUp(ViewType.timeLimitActivityWin),
    }
  }

  override listen(): void {
    this.hear(ButtonCallbackEvent.MonthCardClick, () => this.server.requestMonthCardData())
    this.hear(ButtonCallbackEvent.Activity, () => this.server.requestMonthCardExpInf())
    this.hear(ButtonCallbackEvent.TimelimitActivity, () => this.popUp(ViewType.timeLimitActivityWin))
    this.hear(ButtonCallbackEvent.FreeDiamondClick, () =>
      afterVideo('免费钻石', () => this.server.getFreeDiamond(), { failed: alertNoVideo }),
    )
  }

  /** The offers here are asked for by the drawer's buttons, or by the lucky cat's window. */
  protected override get isStillThere(): boolean {
    return windows.getTop()?.type === ViewType.luckCatWin || super.isStillThere
  }

  private openMonthCard(): void {
    this.popUp(ViewType.monthCardWin, this.getMonthCardWinOpen())
  }

  private get hasStatue(): boolean {
    return this.player.getBuildingByModelId(Model.diamondHouse) !== undefined
  }

  private getMonthCardWinOpen(): MonthCardPage {
    if (this.player.store.monthCardDays < 0) return MonthCardPage.buy
    return this.hasStatue ? MonthCardPage.renew : MonthCardPage.build
  }

  private monthCardBought(): void {
    // The card has opened this slot, so its row mustn't come back with the panels.
    if (this.view.selection.land && this.view.selection.needsInvitation) this.view.clearSelectedStatus()
    // The window that has sold it doesn't offer the house.
    if (windows.getTop()?.type === ViewType.monthCardWin && !this.hasStatue) this.openMonthCard()
    this.player.store.isMonthCardEffective = true
    clock.once(10, this, () => this.view.showVip())
  }
}
