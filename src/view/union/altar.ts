/*
 * Runs the window for donations in coins, in diamonds or by watching a video. The script checks
 * the purse and raises events; the mediator turns them into requests and hands the replies to
 * refresh(), which replaces price, charges and totals together. The mediator asks for the first
 * figures as soon as it is registered, and refresh() starts the loop that redraws the countdown
 * every second.
 */
import { afterVideo } from '../../controller/video'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { PlatConfig } from '../../core/PlatConfig'
import { text } from '../../core/text'
import { formatNumber, formatSecondToHHMMSS } from '../../core/Utils'
import { showTip, windows } from '../../core/windows'
import { clock } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { DonationType, donations, recharged } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import { type DonationInfo, UnionActEvent } from '../../model/vo'
import { NetCommand } from '../../net/NetCommand'
import type { UI_AltarWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { alert } from './common'
import { UnionButtonCallbackEvent, UnionEvent } from './events'

/** Members give coins and diamonds, for contribution of their own and points of the tribe. */
export class AltarWinScript extends WindowBaseScript<UI_AltarWin> {
  readonly windowName = 'AltarWin'
  /**
   * `left` is how many coin donations remain, `since` the server time in milliseconds from which
   * the next one is counted.
   */
  private charges = { left: 0, since: 0 }
  private diamondCost = 0
  /**
   * The day of the last free donation, written as Date.toDateString() writes it.
   */
  private freeDate = ''

  init(): void {
    const { ui } = this
    const player = PlayerManager.instance
    // Having exactly the price is enough. With less, only the tip appears and no event is raised.
    this.onGuardedTap(ui.m_goldBtn, () => (player.coin < donations.coins ? showTip('金币不足') : this.raise(UnionEvent.DonateGold)))
    this.onGuardedTap(ui.m_diamondBtn, () =>
      player.diamond < this.diamondCost ? showTip('钻石不足') : this.raise(UnionEvent.DonateDiamond, this.diamondCost),
    )
    this.onGuardedTap(ui.m_freeDonateBtn, () => this.raise(UnionButtonCallbackEvent.CLICK_FREE_DONATE))
    ui.m_closeBtn.onTap(this, () => this.raise(UnionEvent.ALTAR_CLOSE))
    // There is no shop to lead to from here.
    for (const purse of [ui.m_coinBtn, ui.m_diaBtn]) purse.m_n2.visible = purse.touchable = false
    this.displayCoin()
    this.displayDiamond()
  }

  refresh(info: DonationInfo): void {
    const { ui } = this
    // The price depends on how many diamond donations were made, so it is worked out anew from
    // each reply.
    this.diamondCost = donations.diamonds(info.diamondDonateTimes)
    this.charges = { left: info.goldDonateLeftTimes, since: info.goldLastCreateTime }
    this.freeDate = info.freeDonateDate
    ui.m_totalContribution.text = formatNumber(info.donate)
    ui.m_totalScore.text = formatNumber(info.guildDonate)
    ui.m_goldBtn.m_text.text = donations.coins
    ui.m_diamondBtn.m_text.text = ui.m_diamondBtn.subject = this.diamondCost
    ui.m_contribution.text = ui.m_score.text = donations.worth
    // Drawn once directly, since the loop first runs after a second.
    this.timeloop()
    clock.loop(1000, this, this.timeloop)
  }

  displayCoin(): void {
    this.ui.m_coinBtn.m_label_number.text = formatNumber(PlayerManager.instance.coin)
  }

  displayDiamond(): void {
    this.ui.m_diaBtn.m_label_number.text = formatNumber(PlayerManager.instance.diamond)
  }

  /** Between replies the window counts the charges by itself. The video is offered only while one is missing. */
  private timeloop(): void {
    const { ui } = this
    const now = serverTime()
    // The result is kept, so the next tick counts on from it.
    this.charges = recharged(this.charges, now)
    const { left, since } = this.charges
    // If recharging takes 600000 ms and began 100000 ms ago, 500000 ms remain, shown as 500
    // seconds. Should `since` lie ahead of the server time, the minimum keeps the wait from
    // exceeding one full recharge.
    const wait = Math.min(donations.recharge, since + donations.recharge - now)
    ui.m_goldBtn.subject = left
    ui.m_goldBtn.m_goldtimes.setVars({ num: left })
    ui.m_time.visible = left < donations.charges
    if (ui.m_time.visible) ui.m_time.setVars({ time: formatSecondToHHMMSS(Math.floor(wait / 1000)) })
    // At full charges the countdown is hidden, and the free donation with it. It is also hidden
    // once today's date equals freeDate.
    ui.m_freeDonateBtn.visible = ui.m_time.visible && PlatConfig.CanWatchAD && this.freeDate !== new Date(now).toDateString()
  }
}

export class AltarWinMediator extends WindowMediator<AltarWinScript> {
  override onRegister(): void {
    this.hear(UnionEvent.DonateGold, () => this.server.donate(DonationType.coins))
    // The price the player saw goes along with the request.
    this.hear(UnionEvent.DonateDiamond, (price) => this.server.donate(DonationType.diamonds, price))
    // By the time a video fails the player may be at another window, and then no alert is shown.
    const failed = () => this.view.isOnTop && alert(text('video_load_fail'))
    // The donation is made only from the callback after the video, not on the tap itself.
    this.hear(UnionButtonCallbackEvent.CLICK_FREE_DONATE, () =>
      afterVideo('部落捐赠', () => this.server.donate(DonationType.free), { param: '1', failed }),
    )
    this.relay(UnionEvent.ALTAR_CLOSE, NoteName.DISPOSE_ALL_WINDOW)
    // A second listener for the same event: the relay above only sends the notification, and this
    // one closes the windows.
    this.hear(UnionEvent.ALTAR_CLOSE, () => windows.disposeAll())
    this.askForInfo()
  }

  protected override answers(): Answers {
    const { view } = this
    return {
      // Both notifications carry the full figures, so one method serves for opening and for each
      // later change.
      [NoteName.ENTER_ALTER]: (info) => view.refresh(info),
      [NoteName.REFRESH_ALTER]: (info) => view.refresh(info),
      [NoteName.DONATE_REFUSED]: this.askForInfo,
      // The price begins anew.
      [NoteName.CHANGE_DAY]: this.askForInfo,
      [NoteName.UPDATE_PLAYER_INFO_COIN]: () => view.displayCoin(),
      [NoteName.UPDATE_PLAYER_INFO_DIAMOND]: () => view.displayDiamond(),
    }
  }

  /**
   * Also called after a refused donation, so that the window goes back to showing the server's
   * figures.
   */
  private askForInfo(): void {
    this.server.unionCustomAgreement(NetCommand.GetDonateInfo, undefined, NoteName.UNION_OPERATE_FAIL, UnionActEvent.ENTER)
  }
}
