/*
 * Sells one bundle while its time runs, through a window script and its mediator. When enabled,
 * the script raises WINDOW_INIT; the mediator answers by handing it the bundle and starting a
 * countdown, which feeds the remaining time back to the script. A tap on the purchase button
 * returns to the mediator as an event and becomes an order.
 */
import { PurchaseId, purchase } from '../../controller/offers/purchase'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { formatSecondToHHMMSS } from '../../core/times'
import { ViewEvent } from '../../core/ViewEvent'
import { clock, event } from '../../engine'
import { GameConfigManager, type TimeLimitedBundleConfigVO } from '../../model/config'
import { BundleType } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import type { UI_ActivityTimeLimitedBundleWin } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'

const purchaseBundle = event('purchase_bundle')
/**
 * Counted in frames, as frameLoop takes it: 60 frames make a second at 60 frames per second.
 */
const second = 60

/** Coins or diamonds at a sale price, for as long as the countdown runs. */
export class ActivityTimeLimitedBundleScript extends WindowBaseScript<UI_ActivityTimeLimitedBundleWin> {
  readonly windowName = 'ActivityTimeLimitedBundleWin'

  override onEnable(): void {
    this.bindClose(this.ui.m_close)
    this.onGuardedTap(this.ui.m_purchase, () => this.raise(purchaseBundle))
    this.raise(ViewEvent.WINDOW_INIT)
  }

  show({ type, displayValue, price, salePrice }: TimeLimitedBundleConfigVO, isBought: boolean): void {
    const { ui } = this
    // Types count from 1 and pages from 0, so type 1 shows page 0.
    ui.m_winType.selectedIndex = type - 1
    ui.m_moneyName.text = type === BundleType.coins ? '金币' : '钻石'
    ui.m_value.text = displayValue
    ui.m_price.text = `原价:${price}元`
    ui.m_salePrice.text = String(salePrice)
    ui.m_purchase.enabled = !isBought
  }

  showLeftTime(ms: number): void {
    this.ui.m_leftTime.text = formatSecondToHHMMSS(Math.floor(ms / 1000))
  }

  /** A window that is already leaving takes no others with it. */
  closeByTime(): void {
    if (!this.isClosed) this.closeAll()
  }
}

export class ActivityTimeLimitedBundleMediator extends WindowMediator<ActivityTimeLimitedBundleScript> {
  override onRegister(): void {
    this.hear(ViewEvent.WINDOW_INIT, this.start)
    this.hear(purchaseBundle, this.buy)
  }

  protected override answers(): Answers {
    return { [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_CLEAR_LOOP]: () => clock.clearAll(this) }
  }

  /**
   * Looked up anew at each read, so a purchase or a changed offer shows at the next tick of the
   * countdown.
   */
  private get offer() {
    return this.player.getTimeLimitedBundleInfo()
  }

  private get bundle() {
    return GameConfigManager.instance.getTimeLimitedBundleInfoById(this.offer?.id ?? 0)
  }

  private start(): void {
    const { offer, bundle } = this
    if (offer && bundle) this.view.show(bundle, offer.isBuy)
    clock.frameLoop(second, this, this.countDown)
    // The first tick of the loop comes later, so the time is drawn now; with nothing to sell, the
    // window closes at once.
    this.countDown()
  }

  private countDown(): void {
    const { offer, bundle } = this
    // The opening time is in ms and lastTime in seconds: with lastTime 3600, ten minutes after
    // opening, 3,600,000 - 600,000 = 3,000,000 ms are left. A missing offer or bundle, or one
    // already bought, counts as 0 and closes the window.
    const left = offer && bundle && !offer.isBuy ? offer.openTimeStamp + 1000 * bundle.lastTime - serverTime() : 0
    if (left > 1000) this.view.showLeftTime(left)
    else this.view.closeByTime()
  }

  private buy(): void {
    if (!this.bundle) return
    const { id, salePrice } = this.bundle
    purchase({
      kind: PurchaseId.ActivityTimeLimitedBundle,
      product: id,
      name: '限时礼包',
      price: salePrice,
      reportAs: id,
      confirm: (server, order) => server.buyTimeLimitedBundle(id, order),
    })
  }
}
