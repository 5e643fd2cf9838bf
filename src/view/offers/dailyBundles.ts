/*
 * Shows the daily coin bundles and sells them. When enabled, the window raises GET_WIN_DATA; the
 * mediator looks up the row for the player's level and gives it to show. A tap on a bundle raises
 * the purchase event with number and price, from which the mediator starts the payment.
 */
import { PurchaseId, purchase } from '../../controller/offers/purchase'
import { formatNumber } from '../../core/numbers'
import { ViewEvent } from '../../core/ViewEvent'
import { event } from '../../engine'
import { type ActivityDailyRechargeBundleConfig, GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { type DailyBundleNumber, dailyBundleNumbers, dailyBundleProduct } from '../../model/rules'
import type { UI_ActivityDailyRechargeBundleWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { warnWithoutPayment } from './withoutPayment'

/**
 * Carries the price along with the number, so the sum ordered is the one on the button.
 */
const purchaseBundle = event<[DailyBundleNumber, price: number]>('purchase')
/**
 * The rate for the undiscounted price and the percentage: 300000 coins count as 30 yuan.
 */
const coinsPerYuan = 10_000

/** Three bundles of coins, of which one can be bought each day. */
export class ActivityDailyRechargeBundleWinScript extends WindowBaseScript<UI_ActivityDailyRechargeBundleWin> {
  readonly windowName = 'ActivityDailyRechargeBundleWin'

  override onEnable(): void {
    this.bindClose(this.ui.m_close)
    this.raise(ViewEvent.GET_WIN_DATA)
  }

  /** Without a row for the player's level the bundles stay empty. */
  show(row?: ActivityDailyRechargeBundleConfig): void {
    // Bundle numbers are part of the field names: bundle 2 uses m_bundle_2, value_2 and price_2.
    const buttons = dailyBundleNumbers.map((bundle) => this.ui[`m_bundle_${bundle}`].m_purchaseBtn)
    if (row) for (const bundle of dailyBundleNumbers) this.showBundle(bundle, row[`value_${bundle}`], row[`price_${bundle}`])
    else for (const button of buttons) button.enabled = false
    // Called with or without a row, after the buttons have been set.
    warnWithoutPayment(this.ui, ...buttons)
  }

  /**
   * With 300000 coins at a price of 6, the card shows 500% (30000000 / 60000) and an original cost
   * of 30 yuan.
   */
  private showBundle(bundle: DailyBundleNumber, coins: number, price: number): void {
    const card = this.ui[`m_bundle_${bundle}`]
    const button = card.m_purchaseBtn
    // Pages count from 0, bundles from 1.
    card.m_bundleCtl.selectedIndex = bundle - 1
    card.m_precent_title_1.text = '超值'
    card.m_percent_title_2.text = '奖励'
    // One division: two would round 110 up to 111.
    card.m_percent.text = `${Math.ceil((100 * coins) / (coinsPerYuan * price))}%`
    card.m_value.text = formatNumber(coins)
    card.m_originalCost.text = `原价${coins / coinsPerYuan}元`
    button.m_price.text = String(price)
    button.m_title_price.text = '元抢购'
    // A price of two digits takes more room, so the words after it start further right.
    button.m_title_price.x = price >= 10 ? 86 : 80
    this.onGuardedTap(button, () => this.raise(purchaseBundle, bundle, price))
  }
}

export class ActivityDailyRechargeBundleWinMediator extends WindowMediator<ActivityDailyRechargeBundleWinScript> {
  override onRegister(): void {
    this.hear(ViewEvent.GET_WIN_DATA, this.fill)
    this.hear(purchaseBundle, this.buy)
  }

  private fill(): void {
    this.view.show(GameConfigManager.instance.getDailyRechargeBundleInfoByLevel(PlayerManager.instance.level))
  }

  private buy(bundle: DailyBundleNumber, price: number): void {
    const product = dailyBundleProduct(bundle)
    const row = GameConfigManager.instance.getRechargeInfoById(product)
    // Without a recharge row there is no name for the order, and the tap has no effect.
    if (!row) return
    purchase({
      kind: PurchaseId.DailyRechargeBundle,
      product,
      name: row.name,
      price,
      reportAs: product,
      // Confirms with the price of the tapped bundle, the same that was ordered.
      confirm: (server, order) => server.purchaseDailyRechargeBundle(price, order),
    })
  }
}
