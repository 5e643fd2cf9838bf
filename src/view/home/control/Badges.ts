/*
 * Maps notifications to calls on the view; the mediator merges this table with those of the other
 * concerns. The free dinosaur's button takes two steps: an update asks for its visibility, and the
 * answer sets it. News for the award panel is stored on the view first, and the panel then checks
 * for itself whether to show.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { Concern } from './Concern'

/** Buttons and marks that other features switch on and off. */
export class Badges extends Concern {
  override answers(): Answers {
    const { view } = this
    return {
      [NoteName.ACTIVITY_UPDATE_FREE_DINO_INFO]: () => this.send(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE),
      [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE_OK]: (visible) => view.setFreeDinoBtnVisible(visible),
      [NoteName.SHOW_ANNOUNCEMENT_REDDOT]: () => view.showAnnouncementButtonRedDot(),
      [NoteName.HIDE_ANNOUNCEMENT_REDDOT]: () => view.hideAnnouncementButtonRedDot(),

      // The drawer, which sorts its buttons again
      [NoteName.UPDATE_FIRSTRECHARGE_VISIBLE]: (visible) => view.setFirstRechargeBtnVisible(visible, true),
      [NoteName.REFRESH_GIFTBOX_BTN]: () => view.setGiftBoxBtnVisible(true),
      [NoteName.REFRESH_FREEDIAMOND_BTN]: () => view.getActivityButtonScript()?.setFreeDiamondBtnVisible(true, true),
      [NoteName.SHOW_TIMELIMITACTIVITY_BUTTON]: (visible) => view.setTimeLimitActivityVisible(visible),
      [NoteName.SHOW_ACTIVITY_BUTTON]: (visible) => view.setMonthCardExpActivityBtnVisible(visible, true),
      [NoteName.ACTIVITY_HIDE_DAILY_RECHARGE_BUNDLE_BTN]: () => view.setDailyRechargeBundleBtnVisible(false, true),
      [NoteName.ACTIVITY_CLOSE_TAP_MAP]: () => view.recoverActivityButtonCtlPanel(),

      // The award panel
      [NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE]: this.showRandomDiamond,
      [NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_TV]: (award) => {
        // Stored before the call below, whose check already reads it.
        view.wxSceneInfo = award.wxSceneInfo
        this.showRandomDiamond(award.randomInfo)
      },
    }
  }

  /**
   * Also stands in the table as a bare method; `this` is right there because the mediator binds
   * each entry to its concern.
   */
  private showRandomDiamond(visible: boolean): void {
    this.view.randomGemVisible = visible
    this.view.checkWxAwardPanelVisible()
  }
}
