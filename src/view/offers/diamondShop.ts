/*
 * Lists the diamond packs with a button for each, and starts the purchase of the one tapped. Where
 * payment is supported, init asks for the packs through the mediator, and the reply comes back to
 * initWithData, which builds the buttons. Otherwise a text takes their place and nothing is
 * requested. A button raises just the id of its pack, and the mediator looks up name and price in
 * the config again.
 */
import { type Purchase, PurchaseId, purchase } from '../../controller/offers/purchase'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import { type RechargeItemVO, RechargeWinType } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import type { UI_DiamondShopWin } from '../../ui'
import { RechargeWinButtonCallback } from '../shop/coinShop'
import { addPack } from '../shop/packButton'
import { ShopBaseScript } from '../shop/ShopBaseScript'
import { ShopWindowEvent } from '../shop/ShopWindowEvent'
import { WindowMediator } from '../windows/WindowMediator'
import { withoutPayment } from './withoutPayment'

/** Packs of diamonds for money. */
export class DiamondShopWindowScript extends ShopBaseScript<UI_DiamondShopWin> {
  readonly windowName = 'DiamondShopWindow'

  /** Opened from a window, it leads back there: what he was doing may not be saved yet. */
  private leadsBack = false

  init(secondLayer: boolean): void {
    const { m_close, m_tips } = this.ui
    this.leadsBack = secondLayer
    this.bindClose(m_close)
    if (Plat.instance.getSupportPayment()) this.raise(ShopWindowEvent.GET_RECHARGE_WIN_DATA, RechargeWinType.diamond)
    else {
      m_tips.text = withoutPayment('苹果手机暂时不支持充值，请更换到安卓手机登陆便可充值，给您带来不便敬请谅解。')
      m_tips.visible = true
    }
  }

  initWithData(packs: readonly RechargeItemVO[]): void {
    for (const [i, { id, double }] of packs.entries()) {
      const pack = GameConfigManager.instance.getRechargeInfoById(id)
      if (!pack) return
      const button = addPack(this.ui, i, pack, double)
      button.m_getNumber.text = `购买${pack.getValue}钻石`
      // Expects a price in whole yuan, as the decimals are fixed text: 6 becomes 6.00元.
      button.m_price.text = `${pack.price}.00元`
      this.onGuardedTap(button, () => this.raise(RechargeWinButtonCallback.buyDiamond, id))
    }
  }

  /** The receipt is told in the window below. */
  paid(): void {
    if (this.leadsBack) this.closeIfOnTop()
  }

  /**
   * Closing follows the way the shop was opened: one step back if it came from a window, otherwise
   * the usual closing of everything.
   */
  protected override closeAll(): void {
    if (this.leadsBack) this.goBack()
    else super.closeAll()
  }
}

export class DiamondShopWindowMediator extends WindowMediator<DiamondShopWindowScript> {
  override onRegister(): void {
    this.relay(ShopWindowEvent.GET_RECHARGE_WIN_DATA, NoteName.GET_RECHARGE_WIN_DATA)
    this.hear(RechargeWinButtonCallback.buyDiamond, this.buy)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_RECHARGE_WIN_DATA_OK]: (packs) => this.view.initWithData(packs as readonly RechargeItemVO[]) }
  }

  private buy(product: number): void {
    const pack = GameConfigManager.instance.getRechargeInfoById(product)
    if (!pack) return
    const { name, price } = pack
    const confirm: Purchase['confirm'] = (server, order) => {
      // The shop makes way before the server is told, so that the window below is on top when the
      // receipt comes.
      this.view.paid()
      server.wxRecharge(product, order)
    }
    purchase({ kind: PurchaseId.DiamondRecharge, product, name, price, confirm })
  }
}
