/*
 * Runs the month card window. The page given to init decides whether buying, renewing or building
 * is shown, and refresh then sets the days and the buttons from the player's current data. Taps
 * become events for the mediator, which either starts a purchase or begins placing the house. A
 * notification calls refresh again while the window is open, so that a purchase shows without
 * reopening it.
 */
import { PurchaseId, purchase } from '../../controller/offers/purchase'
import type { Answers } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { Model, MonthCardProduct, mostCardDays } from '../../model/rules'
import { MonthCardPage } from '../../model/vo'
import type { UI_MonthCard1 } from '../../ui'
import { placeInPark } from '../common/placeInPark'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { warnWithoutPayment } from './withoutPayment'

/** Sells and renews the month card, and hands out its house. */
export class MonthCardWinScript extends WindowBaseScript<UI_MonthCard1> {
  readonly windowName = 'MonthCardWindow'

  init(page: MonthCardPage): void {
    const { ui } = this
    const isNew = page === MonthCardPage.buy
    const mayBuild = page === MonthCardPage.build
    ui.m_getNow2.visible = isNew
    ui.m_contiFee2.visible = !isNew
    // The pages for buying and building show m_n10; on other pages m_constucted stands in its
    // place, so exactly one of the two is visible.
    ui.m_n10.visible = isNew || mayBuild
    ui.m_constucted.visible = !ui.m_n10.visible
    ui.m_arrow.visible = mayBuild
    ui.m_benefits.visible = Global.MONTHCARD
    ui.m_constructBtn.enabled = mayBuild
    if (mayBuild) ui.m_t0.playLoop()

    this.onGuardedTap(ui.m_constructBtn, () => this.raise(ViewEvent.MONTHCARD_CONSTRUCT))
    this.onGuardedTap(ui.m_getNowBtn3, () => this.raise(ViewEvent.MONTHCARD_GETNOW, MonthCardProduct.test))
    this.onGuardedTap(ui.m_getNowBtn2, () => this.raise(ViewEvent.MONTHCARD_GETNOW, MonthCardProduct.month))
    this.onGuardedTap(ui.m_getNowBtn, () => this.raise(ViewEvent.MONTHCARD_GETNOW, MonthCardProduct.forever))
    this.bindClose(ui.m_closeBtn)
    this.refresh()
    warnWithoutPayment(ui, ...this.buyButtons)
  }

  refresh(): void {
    const { ui } = this
    const { monthCardDays, haveTestCard } = PlayerManager.instance
    // The number is held between 0 and mostCardDays: -2 days read 0, and a count above the limit
    // reads as the limit.
    ui.m_num.text = String(Math.min(Math.max(0, monthCardDays), mostCardDays))
    // refresh only switches buttons off; none is enabled again while the window stays open.
    if (haveTestCard) ui.m_getNowBtn3.enabled = false
    if (monthCardDays < mostCardDays) return
    // At the limit there is nothing left to sell. All three buttons go off and the panel for new
    // buyers replaces the one for renewing, whatever init had chosen.
    for (const button of this.buyButtons) button.enabled = false
    ui.m_getNow2.visible = true
    ui.m_contiFee2.visible = false
  }

  private get buyButtons() {
    return [this.ui.m_getNowBtn, this.ui.m_getNowBtn2, this.ui.m_getNowBtn3]
  }
}

export class MonthCardWinMediator extends WindowMediator<MonthCardWinScript> {
  override onRegister(): void {
    this.hear(ViewEvent.MONTHCARD_GETNOW, this.buy)
    this.hear(ViewEvent.MONTHCARD_CONSTRUCT, () => placeInPark(Model.diamondHouse, NewBuildingFrom.MONTH_CARD))
  }

  protected override answers(): Answers {
    return { [NoteName.REFRESH_MONTH_CARD_WIN]: () => this.view.refresh() }
  }

  private buy(product: number): void {
    const card = GameConfigManager.instance.getRechargeInfoById(product)
    if (!card) return
    purchase({
      kind: PurchaseId.MonthCard_2,
      product,
      name: card.name,
      price: card.price,
      reportAs: product,
      confirm: (server, order) => server.wxMonthCard(product, order),
    })
  }
}
