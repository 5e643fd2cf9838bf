import { RechargeWinType } from '../../controller/shop/packs'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import type { RechargeItemConfigVO } from '../../model/config'
import { type UI_CoinShopWin, UI_ShopBtn_3 } from '../../ui'
import { WindowMediator } from '../windows/WindowMediator'
import { ShopBaseScript } from './ShopBaseScript'

/** Raised with the id of the pack that was tapped. */
export const RechargeWinButtonCallback = { buyCoin: 'buyCoin' } as const

/** Packs of coins for diamonds, two in a row. */
export class CoinShopWindowScript extends ShopBaseScript<UI_CoinShopWin> {
  readonly windowName = 'CoinShopWindow'

  init(): void {
    this.bindClose(this.ui.m_close)
    this.raise(ViewEvent.GET_RECHARGE_WIN_DATA, RechargeWinType.coin)
  }

  initWithData(packs: readonly RechargeItemConfigVO[]): void {
    const { x, y } = this.ui.m_bg
    packs.forEach(({ id, getValue, price, icon }, i) => {
      const button = this.ui.add(UI_ShopBtn_3.createInstance())
      button.move(x - 380 + 410 * (i % 2), y - 210 + 170 * Math.floor(i / 2))
      button.m_getNumber.text = `购买${getValue}金币`
      button.m_price.text = `${price}钻石`
      button.m_icon.url = `ui://shop/${icon}`
      button.m_flag_double.visible = false
      this.onGuardedTap(button, () => this.raise(RechargeWinButtonCallback.buyCoin, id))
    })
  }
}

export class CoinShopWindowMediator extends WindowMediator<CoinShopWindowScript> {
  override onRegister(): void {
    this.relay(ViewEvent.GET_RECHARGE_WIN_DATA, NoteName.GET_RECHARGE_WIN_DATA)
    this.relay(RechargeWinButtonCallback.buyCoin, NoteName.RECHARE_COIN)
  }

  protected override answers(): Answers {
    return { [NoteName.GET_RECHARGE_WIN_DATA_OK]: (packs) => this.view.initWithData(packs) }
  }
}
