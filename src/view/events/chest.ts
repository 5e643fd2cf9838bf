/*
 * Offers diamonds for a video and shows in a second window how many there were. A tap raises an
 * event, the mediator plays the video and then sends the claim, and the notification that answers
 * it opens the display with the amount. The script and its mediator share `hasClaimed`, which
 * decides whether closing the chest brings an interstitial.
 */
import { afterVideo, logEvent } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { PlayerManager } from '../../model/PlayerManager'
import { ConstForGame } from '../../model/rules'
import { Plat } from '../../platform/Plat'
import type { UI_ActivityRandomDiamondAwardDisplayWin, UI_ActivityRandomDiamondWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { ActivityViewEvent } from './ActivityViewEvent'
import { showInterstitial } from './interstitial'

/** A chest with some diamonds, which a video opens. */
export class ActivityRandomDiamondWinScript extends WindowBaseScript<UI_ActivityRandomDiamondWin> {
  readonly windowName = 'RandomDiamondWindow'
  /**
   * Set by the mediator once the claim is sent, not when the diamonds arrive.
   */
  hasClaimed = false

  override onEnable(): void {
    const { ui } = this
    const { rndDiamondGiftTimes, userId } = PlayerManager.instance
    ui.m_title.text = text('random_gem_title')
    ui.m_tips.text = text('random_gem_tips')
    // Written when the window is enabled, so a claim made from it doesn't lower the number shown.
    ui.m_residue_degree.text = `本日剩余可领取次数：${ConstForGame.MAX_RAND_DIAMOND_TIMES - rndDiamondGiftTimes}次`
    this.onGuardedTap(ui.m_get, () => this.raise(ActivityViewEvent.GetRandomAward))
    this.bindClose(ui.m_close)
    logEvent('随机钻石界面打开', userId)
  }

  protected override closeAll(): void {
    super.closeAll()
    // Whoever has watched the video for the claim is spared a second advert; whoever closes the
    // chest without it gets one.
    if (!this.hasClaimed) showInterstitial()
  }
}

export class ActivityRandomDiamondWinMediator extends WindowMediator<ActivityRandomDiamondWinScript> {
  override onRegister(): void {
    // `claim` is handed over as a callback, so nothing is asked of the server before the video has
    // been dealt with.
    this.hear(ActivityViewEvent.GetRandomAward, () => afterVideo('随机钻石', () => this.claim()))
  }

  protected override answers(): Answers {
    return { [NoteName.RANDOM_DIAMOND_GET_AWARD_TV]: (diamonds) => windows.openWindow(ViewType.randomDiamondAwardWin, false, diamonds) }
  }

  private claim(): void {
    this.sendNotification(NoteName.RANDOM_DIAMOND_GET_AWARD)
    this.view.hasClaimed = true
    Plat.instance.hideNativeAd()
  }
}

/** What the chest held. */
export class ActivityRandomDiamondAwardDisplayWinScript extends WindowBaseScript<UI_ActivityRandomDiamondAwardDisplayWin> {
  readonly windowName = 'RandomDiamondAwardDisplayWindow'

  init(diamonds: number): void {
    this.ui.m_title.text = text('dino_gift_award_display_title')
    this.ui.m_value.text = diamonds
    this.bindClose(this.ui.m_close)
  }
}
