import { formatNumber } from '../../core/Utils'
import type { AnyEvent } from '../../engine'
import type { Component, TextField, UiObject } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { Plat } from '../../platform/Plat'
import { PlayerEvent } from '../windows/PlayerEvent'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { ShopWindowEvent } from './ShopWindowEvent'

/** An amount with a button that leads to more. */
export type Counter = UiObject & { readonly m_label_number: TextField }

/** What hubs and shops share: the purse at their foot, and the close button. */
export abstract class ShopBaseScript<Ui extends Component> extends WindowBaseScript<Ui> {
  /** Some hosts have a button of their own in that corner. */
  protected override bindClose(button: UiObject): void {
    if (Plat.instance.getNeedRestColseBtnPos()) button.x -= 10
    super.bindClose(button)
  }

  /** Keeps a counter up to date. */
  protected count(counter: Counter, change: AnyEvent, amount: () => number): void {
    const draw = () => {
      counter.m_label_number.text = formatNumber(amount())
    }
    this.hear(change, draw)
    draw()
  }

  protected bindPurse(coins: Counter, diamonds: Counter, offersDiamonds = true): void {
    this.count(coins, PlayerEvent.UPDATE_COIN, () => PlayerManager.instance.coin)
    this.count(diamonds, PlayerEvent.UPDATE_DIAMOND, () => PlayerManager.instance.diamond)
    this.onDoorTap(coins, this.askForCoins)
    if (offersDiamonds) this.onDoorTap(diamonds, this.askForDiamonds)
  }

  protected askForCoins(): void {
    this.raise(ShopWindowEvent.OpenCoinShopWin)
  }

  protected askForDiamonds(): void {
    this.raise(ShopWindowEvent.OpenDiamondShopWin)
  }
}
