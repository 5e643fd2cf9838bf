/*
 * Shows the doors that lead to the dinosaur windows. The script opens the two shops itself, while
 * a door from the list only raises its event, which the mediator hears and answers with the note
 * paired with it. Both sides loop over the same list, so one entry ties button, event and note
 * together.
 */
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import type { UI_DinosaurWin } from '../../ui'
import { DinosaurWindowEvent } from '../care/DinosaurWindowEvent'
import { ShopBaseScript } from './ShopBaseScript'
import { ShopMediator } from './ShopMediator'

/** Doors whose features open their windows themselves. */
const doors = [
  {
    button: 'm_hatchery',
    event: DinosaurWindowEvent.ClickHatcheryCentreBtn,
    note: NoteName.OPEN_HATCHING_CENTRE_WINDOW,
  },
  {
    button: 'm_breeding',
    event: DinosaurWindowEvent.ClickBreedingCentreBtn,
    note: NoteName.OPEN_BREED_CENTRE_WINDOW,
  },
  {
    button: 'm_illustratedHandbookBtn',
    event: DinosaurWindowEvent.ClickIllustratedHandbookBtn,
    note: NoteName.OPEN_ILLUSTRATEDHANDBOOK_WINDOW,
  },
] as const

/** The doors to everything about dinosaurs. All open as a second layer. */
export class DinoShopWindowScript extends ShopBaseScript<UI_DinosaurWin> {
  readonly windowName = 'DinoShopWindow'

  init(): void {
    const { ui } = this
    this.bindClose(ui.m_close)
    this.bindPurse(ui.m_addCoin, ui.m_addGem)
    // The 0 is the tab to begin with, the normal one; another number would open the shop on the
    // tribe's goods.
    this.onDoorTap(ui.m_dino_normal, () => windows.openWindow(ViewType.normalDinoShop, true, 0))
    this.onDoorTap(ui.m_dino_special, () => windows.openWindow(ViewType.specialDinosaurShop, true))
    for (const { button, event } of doors) this.onDoorTap(ui[button], () => this.raise(event))
  }
}

export class DinoShopWindowMediator extends ShopMediator {
  override onRegister(): void {
    super.onRegister()
    for (const { event, note } of doors) this.hear(event, () => this.sendNotification(note, true))
  }
}
