/*
 * Sells moon cakes for diamonds, with a second window for a purse that is too small. The first
 * script keeps the chosen amount and raises it with the purchase event. Its mediator checks the
 * festival days and then the diamonds, and either sends the buy notification or opens the second
 * window. From there one button leads on to the diamond shop.
 */
import { moonCakeCommands } from '../../../controller/offers/dated/festival'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { formatNumber } from '../../../core/numbers'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { event } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { festivalDays, moonCakes } from '../../../model/rules'
import type { UI_ActivityMidAutumnFestivalPurchaseSelectWin, UI_ActivityMidAutumnFestivalTipsWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { checkRunning } from './tips'

const purchase = event<[amount: number]>('purcahseMoonCake')
const openDiamondShop = event('openDiamondShop')

/** Moon cakes for diamonds. */
export class ActivityMidAutumnFestivalBuyMoonCakeWinScript extends WindowBaseScript<UI_ActivityMidAutumnFestivalPurchaseSelectWin> {
  readonly windowName = 'ActivityMidAutumnFestivalBuyMoonCakeWin'
  /**
   * Zero lasts only until onEnable calls change, which lifts it to the fewest that can be bought.
   */
  private curSelectedValue = 0

  override onEnable(): void {
    const { ui } = this
    ui.m_plusBtn.onTap(this, this.change, 1)
    ui.m_plusTenBtn.onTap(this, this.change, 10)
    ui.m_subtractBtn.onTap(this, this.change, -1)
    ui.m_subtractTenBtn.onTap(this, this.change, -10)
    this.onGuardedTap(ui.m_buy, () => this.raise(purchase, this.curSelectedValue))
    ui.m_close.onTap(this, this.goBack)
    // A step of zero fills in the amount and the price before the first tap, and brings the amount
    // up to its minimum.
    this.change(0)
  }

  private change(step: number): void {
    // Held at the minimum, with no upper limit here. If the fewest were 1, going from 5 by -10
    // would give max(1, -5) = 1, and +10 from there gives 11, not 10.
    this.curSelectedValue = Math.max(moonCakes.fewestBought, this.curSelectedValue + step)
    this.ui.m_value.text = formatNumber(this.curSelectedValue)
    this.ui.m_price.text = `X${formatNumber(this.curSelectedValue * moonCakes.diamondsEach)}`
  }
}

export class ActivityMidAutumnFestivalBuyMoonCakeWinMediator extends WindowMediator {
  override commands() {
    return moonCakeCommands
  }

  override onRegister(): void {
    this.hear(purchase, this.buy)
  }

  protected override answers(): Answers {
    return { [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_OK]: () => showTip('购买成功！', 3000) }
  }

  private buy(amount: number): void {
    if (!checkRunning(...festivalDays)) return
    // Having exactly the price is enough. At 10 diamonds each, 3 cakes cost 30: a purse of 30 goes
    // on to buy, one of 29 opens the tips window.
    if (amount * moonCakes.diamondsEach > PlayerManager.instance.diamond) windows.openWindow(ViewType.midAutumnFestivalTipsWin)
    else this.view.closeOnceDone(() => this.sendNotification(NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY, amount))
  }
}

/** For whoever can't pay for them. */
export class ActivityMidAutumnFestivalTipsWinScript extends WindowBaseScript<UI_ActivityMidAutumnFestivalTipsWin> {
  readonly windowName = 'ActivityMidAutumnFestivalTipsWin'

  override onEnable(): void {
    const { ui } = this
    ui.m_title.text = '提示'
    ui.m_context.text = '钻石数量不足！'
    this.onDoorTap(ui.m_getBtn, () => this.raise(openDiamondShop))
    ui.m_close.onTap(this, this.goBack)
  }
}

export class ActivityMidAutumnFestivalTipsWinMediator extends WindowMediator {
  override onRegister(): void {
    this.relay(openDiamondShop, NoteName.OPEN_DIAMOND_SHOP)
  }
}
