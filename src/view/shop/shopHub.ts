/*
 * Wires the buttons of the shop hub: some doors open the next shop directly, others raise an event
 * that the mediator relays as a note. The way back is through the mediator's answers, which hand
 * the reply about land to the script. The script asks for that state at the end of init, so the
 * relays from onRegister have to be in place for the question to get out.
 */
import type { Answers } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { ViewEvent } from '../../core/ViewEvent'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import type { UI_ShopWin } from '../../ui'
import { ShopBaseScript } from './ShopBaseScript'
import { ShopMediator } from './ShopMediator'
import { ShopWindowEvent } from './ShopWindowEvent'

/** Six doors to what a park is made of. The shops open over it, and their back buttons return to it. */
export class ShopWindowScript extends ShopBaseScript<UI_ShopWin> {
  readonly windowName = 'ShopWindow'

  init(): void {
    const { ui } = this
    this.bindClose(ui.m_close)
    this.bindPurse(ui.m_addCoin, ui.m_addDiamond, Global.SHOW_WIN)
    ui.m_addDiamond.m_n2.visible = Global.SHOW_WIN
    this.onDoorTap(ui.m_bank, this.askForCoins)
    this.onDoorTap(ui.m_breeder, () => windows.openWindow(ViewType.keeperShop, true))
    this.onDoorTap(ui.m_building, () => windows.openWindow(ViewType.buildingShop, true))
    // The true is the secondLayer of the shop's init, and the 0 is its tab.
    this.onDoorTap(ui.m_decoration, () => windows.openWindow(ViewType.decorationShop, true, 0))
    this.onDoorTap(ui.m_warehouse, () => this.raise(ShopWindowEvent.OpenWareHouseWin))
    this.onDoorTap(ui.m_expend, this.expand)
    this.raise(ShopWindowEvent.EXPANDLANDENABLED)
  }

  setExpandLandBtnEnabled(enabled: boolean): void {
    this.ui.m_expend.enabled = enabled
  }

  /**
   * The map is asked first and the windows go afterwards, so a selection that it starts doesn't
   * wait for them.
   */
  private expand(): void {
    this.raise(ShopWindowEvent.EXPENDLAND)
    windows.disposeAll()
    // The map may have found no forest to select.
    this.raise(ViewEvent.DISPOSE_ALL_WINDOW)
  }
}

export class ShopWindowMediator extends ShopMediator<ShopWindowScript> {
  override onRegister(): void {
    super.onRegister()
    this.relay(ShopWindowEvent.EXPANDLANDENABLED, NoteName.GET_EXPAND_LAND_ENABLED)
    this.relay(ShopWindowEvent.EXPENDLAND, NoteName.SEND_EXPAND_LAND_MESSAGE_TO_MAP)
    this.relay(ShopWindowEvent.OpenWareHouseWin, NoteName.OPEN_WAREHOUSE_WINDOW)
  }

  protected override answers(): Answers {
    // Spreading the inherited answers first keeps them working beside this one.
    return { ...super.answers(), [NoteName.GET_EXPAND_LAND_ENABLED_OK]: (enabled) => this.view.setExpandLandBtnEnabled(enabled) }
  }
}
