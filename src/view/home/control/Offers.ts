import { afterVideo, alertNoVideo } from '../../../controller/video'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { isFighting } from '../../../core/windows'
import { clock } from '../../../engine'
import { Model } from '../../../model/rules'
import { MonthCardPage } from '../../../model/vo'
import { ButtonCallbackEvent } from '../events'
import { SceneState } from '../modes'
import { Duty } from './Duty'

/** The drawer's offers that begin with a request or a video. */
export class Offers extends Duty {
  override answers(): Answers {
    return {
      [NoteName.MONTH_CARD_OK]: this.monthCardBought,
      // Whoever sends it may still close his windows.
      [NoteName.MONTH_CARD_PROMPT]: (why) => clock.frameOnce(1, this, this.popUp, ViewType.monthCardPrompt, why),
      [NoteName.GET_MONTH_CARD_DIAMOND]: () => this.server.getMonthCardDiamond(),
      [NoteName.REQUEST_MONTH_CARD_DATA_OK]: () => this.offerToPlace(ViewType.monthCardWin, this.getMonthCardWinOpen()),
      [NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK]: (trial) => this.offerToPlace(ViewType.monthCardExpWin, trial),
      [NoteName.REFRESH_TIME_LIMIT_ACTIVITY_WIN]: () => this.offerToPlace(ViewType.timeLimitActivityWin),
    }
  }

  override events() {
    return {
      [ButtonCallbackEvent.MonthCardClick]: () => this.server.requestMonthCardData(),
      [ButtonCallbackEvent.Activity]: () => this.server.requestMonthCardExpInf(),
      [ButtonCallbackEvent.TimelimitActivity]: () => this.popUp(ViewType.timeLimitActivityWin),
      [ButtonCallbackEvent.FreeDiamondClick]: this.freeDiamondClick,
    }
  }

  /** A late reply may find the player on a visit, or with his hands full, so that he can't place it. The drawer's button leads to it later. */
  private offerToPlace(kind: ViewType, argument?: unknown): void {
    const isBusy = isFighting() || [SceneState.EditingMode, SceneState.MiniGameMode].includes(this.view.getCurFSMStatus())
    if (!this.view.inOthersHome && !isBusy) this.popUp(kind, argument)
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
    if (!this.hasStatue) this.offerToPlace(ViewType.monthCardWin, MonthCardPage.build)
    this.player.store.isMonthCardEffective = true
    clock.once(10, this, () => this.view.showVip())
  }

  private freeDiamondClick(): void {
    // The button stays when the day's videos are used up.
    if (this.player.store.adDiamondTimes <= 0) return
    afterVideo('免费钻石', () => this.server.getFreeDiamond(), { failed: alertNoVideo })
  }
}
