/*
 * Sells gift boxes one after another. The window shows the box whose id follows the last one
 * bought, and a tap on the buy button raises that id as an event. The mediator hears it, looks the
 * box up again and starts the purchase, whose confirm step names box and order to the server.
 */
import { PurchaseId, purchase } from '../../controller/offers/purchase'
import { event } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { giftBoxNumber } from '../../model/rules'
import type { UI_GiftBox1 } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { warnWithoutPayment } from './withoutPayment'

/** Raised with the id of the box. */
export const GiftBoxEvent = { buyNow: event<[id: number]>('buyNow') }

/** The box that follows the last one bought. */
export class GiftBoxScript extends WindowBaseScript<UI_GiftBox1> {
  readonly windowName = 'GiftBoxWindow'

  init(giftBuyId: number): void {
    const { m_loader, m_contents, m_buyNow, m_closeBtn } = this.ui.m_n0
    // A last bought id of 30001 puts box 30002 on sale.
    const id = giftBuyId + 1
    const box = GameConfigManager.instance.getGiftBoxInfoById(id)
    m_loader.url = `res/giftBox/giftBoxGround${giftBoxNumber(id)}.png`
    m_contents.text = box ? `${box.name}：${box.des}` : '礼包已经全部买完了'
    warnWithoutPayment(this.ui, m_buyNow)
    this.onGuardedTap(m_buyNow, () => {
      m_buyNow.selected = !m_buyNow.selected
      this.raise(GiftBoxEvent.buyNow, id)
    })
    this.bindClose(m_closeBtn)
  }
}

export class GiftBoxMediator extends WindowMediator<GiftBoxScript> {
  override onRegister(): void {
    this.hear(GiftBoxEvent.buyNow, this.buy)
  }

  private buy(product: number): void {
    const box = GameConfigManager.instance.getGiftBoxInfoById(product)
    // Past the last box the id has no row: the window shows the sold-out text, and a tap ends here
    // without a purchase.
    if (!box) return
    const { name, price } = box
    purchase({ kind: PurchaseId.GiftBox, product, name, price, confirm: (server, order) => server.wxRechargeGiftBox(product, order) })
  }
}
