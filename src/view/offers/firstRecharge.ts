/*
 * Shows the first recharge window, whose main button leads to the diamond shop. The script only
 * raises an event, and the mediator relays it as the notification that opens the shop.
 */
import { NoteName } from '../../core/NoteName'
import type { UI_ActivityFirstRechargeWin } from '../../ui'
import { ShopWindowEvent } from '../shop/ShopWindowEvent'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { warnWithoutPayment } from './withoutPayment'

/** Praises the first purchase of diamonds, and leads to their shop. */
export class FirstRechargeWinScript extends WindowBaseScript<UI_ActivityFirstRechargeWin> {
  readonly windowName = 'FirstRechargeWindow'

  override onEnable(): void {
    const { ui } = this
    // Given both the window and the button, since the button is of use only where payment is
    // possible.
    warnWithoutPayment(ui, ui.m_rechargeBtn)
    this.onDoorTap(ui.m_rechargeBtn, () => this.raise(ShopWindowEvent.OpenDiamondShopWin))
    this.bindClose(ui.m_close)
  }
}

export class FirstRechargeWinMediator extends WindowMediator<FirstRechargeWinScript> {
  override onRegister(): void {
    this.relay(ShopWindowEvent.OpenDiamondShopWin, NoteName.OPEN_DIAMOND_SHOP)
  }
}
