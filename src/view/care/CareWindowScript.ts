import type { Component, UiObject } from '../../kit'
import { type Counter, ShopBaseScript } from '../shop/ShopBaseScript'

type Headed = Component & { readonly m_close: UiObject; readonly m_addCoin: Counter; readonly m_addGem: Counter }

/** A window with the player's coins and diamonds on its upper edge. A `ShopMediator` keeps them up to date and answers their taps. */
export abstract class CareWindowScript<Ui extends Headed> extends ShopBaseScript<Ui> {
  protected bindHeader(back: UiObject, secondLayer: boolean): void {
    this.bindBack(back, secondLayer)
    this.bindClose(this.ui.m_close)
    this.bindPurse(this.ui.m_addCoin, this.ui.m_addGem)
  }
}
