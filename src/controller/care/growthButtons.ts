/*
 * Checks a click on a dinosaur's button against the player's coins, keepers, diamonds and free
 * slots. If all is there, it sends the note that starts or finishes the stage; otherwise it opens
 * a shop, a centre or the month card's prompt. Nothing is paid or changed here. The checks run in
 * a fixed order and stop at the first lack, so a click leads to one place at most.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import { costCut } from '../../model/cuts'
import { BuildingType, cut, Model, noSlot } from '../../model/rules'
import { type BuildingVO, MonthCardPrompType } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** The buttons of a selected dinosaur: they ask for a stage, or lead to what the player lacks for it. */

/** The price is that before the cuts. */
type Click = [model: number, button: { cost: number; keeper: number }]

/** From this hut on, the month card is recommended for more keepers. */
const thirdHut = 20003

abstract class StageButtonCmd extends ParkCommand {
  /**
   * Does more than answer: on false the player has already been led on, so callers just stop.
   * Coins come first, after the cut. Having exactly enough passes: 5 keepers needed with 5 present
   * is true, with 4 it is false.
   */
  protected canAfford(cost: number, keepers: number): boolean {
    if (cut(cost, costCut(BuildingType.dinosaur)) > this.player.coin) this.lackCoins()
    else if (keepers > this.player.curKeepers) this.lackKeepers()
    else return true
    return false
  }

  /**
   * Called by canAfford and overridden for egg laying, which may recommend the card instead.
   */
  protected lackKeepers(): void {
    this.sendNotification(NoteName.OPEN_KEEPER_SHOP, [false, 0])
  }

  protected recommendCard(type: MonthCardPrompType): void {
    this.sendNotification(NoteName.MONTH_CARD_PROMPT, { type, id: 0 })
  }

  private lackCoins(): void {
    if (this.store.lacksMonthCard) this.recommendCard(MonthCardPrompType.GOLD)
    else this.sendNotification(NoteName.OPEN_COIN_SHOP)
  }
}

class ClickBuildNestButtonCmd extends StageButtonCmd {
  execute({ body: [model, { cost, keeper }] }: Notification<Click>): void {
    // A nest takes no place in the hatching centre, hence noSlot.
    if (this.canAfford(cost, keeper)) this.sendNotification(NoteName.UPGRADE_DINOSAUR, [model, noSlot])
  }
}

class ClickLayEggButtonCmd extends ClickBuildNestButtonCmd {
  protected override lackKeepers(): void {
    // Both conditions must hold: without the hut, or with the card already owned, the keeper shop
    // opens as usual.
    if (this.store.lacksMonthCard && this.player.getBuildingByModelId(thirdHut)) this.recommendCard(MonthCardPrompType.KEEPER)
    else super.lackKeepers()
  }
}

class ClickHatchButtonCmd extends StageButtonCmd {
  execute({ body: [model, { cost }] }: Notification<Click>): void {
    const baby = GameConfigManager.instance.getBabyDinosaurInfoById(model)
    // The keepers needed come from the baby's config, not from the button. A model without a baby
    // ends the click silently.
    if (!baby || !this.canAfford(cost, baby.needKeepers)) return
    const slot = this.player.getHatchingCentreAvailableSlot()
    // Slots are looked at only once coins and keepers suffice; -1 means that none is free.
    if (slot === -1) this.lackSlot()
    else this.sendNotification(NoteName.UPGRADE_DINOSAUR, [model, slot])
  }

  private lackSlot(): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    // A player with the centre is shown its window, and one without it the building shop.
    if (this.player.getBuildingByModelId(Model.hatchingCentre)) this.sendNotification(NoteName.OPEN_HATCHING_CENTRE_WINDOW, false)
    else windows.openWindow(ViewType.buildingShop, false)
  }
}

class ClickHatchNowButtonCmd extends ParkCommand {
  execute({ body: [{ cfgId }, { cost }] }: Notification<[BuildingVO, { cost: number }]>): void {
    if (cost > this.player.diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else this.sendNotification(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, cfgId)
  }
}

export const growthButtonCommands = [
  [NoteName.CLICK_BUILD_NEST_BTN, ClickBuildNestButtonCmd],
  [NoteName.CLICK_LAY_EGG_BTN, ClickLayEggButtonCmd],
  [NoteName.CLICK_HATCH_BTN, ClickHatchButtonCmd],
  [NoteName.CLICK_HATCH_NOW_BTN, ClickHatchNowButtonCmd],
] satisfies CommandRow[]
