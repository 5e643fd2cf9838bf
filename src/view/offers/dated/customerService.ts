/*
 * Shows the diamonds, coins and food of a service gift and offers to get them again for a video.
 * The video button raises an event, the mediator runs the video through afterVideo, and its
 * callback sends the claim and then closes the window. The gift's last number picks the page.
 */
import { afterVideo } from '../../../controller/video'
import { NoteName } from '../../../core/NoteName'
import { event } from '../../../engine'
import type { ServiceGift } from '../../../model/vo'
import type { UI_ActivityCustomerServiceRewardWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'

const getAgain = event('getAgain')

/** What the customer service has given. After a video it gives the same once more. */
export class ActivityCustomerServiceRewardDisplayWinScript extends WindowBaseScript<UI_ActivityCustomerServiceRewardWin> {
  readonly windowName = 'CustomerServiceRewardDisplayWin'

  init(...[diamonds, coins, food, page]: ServiceGift): void {
    const { ui } = this
    ui.m_winCtl.selectedIndex = page
    ui.m_title.text = '客服有礼'
    ui.m_context.text = '成功领取：'
    ui.m_context_gem.text = `钻石 X${diamonds}`
    ui.m_context_coin.text = `金币 X${coins}`
    ui.m_context_food.text = `食物 X${food}`
    // Any page but 0 moves this button to half the window's width.
    if (page) ui.m_sure.x = ui.width / 2
    this.onGuardedTap(ui.m_videoBtn, () => this.raise(getAgain))
    for (const button of [ui.m_sure, ui.m_close]) this.bindClose(button, true)
  }

  /** The player may have closed it while the video was loading. */
  close(): void {
    if (!this.isClosed) this.closeAll()
  }
}

export class ActivityCustomerServiceRewardDisplayWinMediator extends WindowMediator<ActivityCustomerServiceRewardDisplayWinScript> {
  override onRegister(): void {
    this.hear(getAgain, () => afterVideo('客服', () => this.claimAgain()))
  }

  /**
   * The claim goes out first, so it is also made when the player has closed the window already;
   * close then does nothing.
   */
  private claimAgain(): void {
    this.sendNotification(NoteName.CUSTOMER_SERVICE_GET_AWARD_AGAIN)
    this.view.close()
  }
}
