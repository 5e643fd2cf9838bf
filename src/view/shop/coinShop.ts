/*
 * Shows the packs of coins that diamonds buy and passes on which one was tapped. On init the
 * window raises a request, which the mediator relays as a note, and the buttons are made only when
 * the answer brings the packs. A tap goes out the same way, as the pack's id; no balance is looked
 * at here.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { event } from '../../engine'
import type { RechargeItemConfigVO } from '../../model/config'
import { RechargeWinType } from '../../model/vo'
import type { UI_CoinShopWin } from '../../ui'
import { WindowMediator } from '../windows/WindowMediator'
import { addPack } from './packButton'
import { ShopBaseScript } from './ShopBaseScript'
import { ShopWindowEvent } from './ShopWindowEvent'

/** Raised with the id of the pack that was tapped. */
export const RechargeWinButtonCallback = { buyCoin: event<[pack: number]>('buyCoin'), buyDiamond: event<[pack: number]>('buyDiamond') }

/** Packs of coins for diamonds. */
export class CoinShopWindowScript extends ShopBaseScript<UI_CoinShopWin> {
  readonly windowName = 'CoinShopWindow'

  init(): void {
    this.bindClose(this.ui.m_close)
    this.raise(ShopWindowEvent.GET_RECHARGE_WIN_DATA, RechargeWinType.coin)
  }

  initWithData(packs: readonly RechargeItemConfigVO[]): void {
    packs.forEach((pack, i) => {
      // A pack with getValue 100 and price 10 would read 购买100金币 and 10钻石. The index i is for
      // addPack, while the purchase goes by id.
      const { id, getValue, price } = pack
      const button = addPack(this.ui, i, pack)
      button.m_getNumber.text = `购买${getValue}金币`
      button.m_price.text = `${price}钻石`
      this.onGuardedTap(button, () => this.raise(RechargeWinButtonCallback.buyCoin, id))
    })
  }
}

export class CoinShopWindowMediator extends WindowMediator<CoinShopWindowScript> {
  override onRegister(): void {
    this.relay(ShopWindowEvent.GET_RECHARGE_WIN_DATA, NoteName.GET_RECHARGE_WIN_DATA)
    this.relay(RechargeWinButtonCallback.buyCoin, NoteName.RECHARE_COIN)
  }

  protected override answers(): Answers {
    // The note's payload is untyped here, so the cast is a promise that nothing checks at run
    // time.
    return { [NoteName.GET_RECHARGE_WIN_DATA_OK]: (packs) => this.view.initWithData(packs as readonly RechargeItemConfigVO[]) }
  }
}
