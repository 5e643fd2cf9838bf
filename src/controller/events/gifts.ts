/*
 * Handles the gifts that dinosaurs produce, from creation to the warehouse. A create request picks
 * the kind of gift and asks the server, and the reply records the gift and shows a matching tip
 * over the dinosaur. Opening a gift is a separate step that shows one of two windows. When an
 * award has been granted, the gift is dropped from the schedule, its buildings are stored and a
 * summary goes out for display.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { getRandomValue } from '../../core/numbers'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { TileBuildingTipType } from '../../map/tips/TileBuildingTipType'
import { startTime } from '../../model/schedule'
import { BuildingState, type GiftAward } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

enum GiftKind {
  plain = 1,
  redEnvelope = 2,
}

class DinosaurGiftCreateCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    // A red envelope needs both the global switch and a draw below 50 from the range 0 to 100.
    // With the switch off no number is drawn and the gift is plain.
    this.server.createDinosaurGift(id, Global.HAS_RED_BAG && getRandomValue(0, 100) < 50 ? GiftKind.redEnvelope : GiftKind.plain)
  }
}

/**
 * The first element of the body is ignored; id and type come from the second. The type chooses
 * both the player's list and the tip, so the two have to stay in step: a red envelope goes with
 * `Redbag`, anything else with `DinoGift`.
 */
class DinosaurGiftCreateOkCmd extends ParkCommand {
  execute({ body: [, { id, type }] }: Notification<[unknown, { id: number; type: GiftKind }]>): void {
    const isRed = type === GiftKind.redEnvelope
    if (isRed) this.player.addNewDinosaurRedbagGiftInfo(id)
    else this.player.addNewDinosaurGiftInfo(id)
    const tip = isRed ? TileBuildingTipType.Redbag : TileBuildingTipType.DinoGift
    this.sendNotification(NoteName.MAP_DINOSAUR_TIP_CHANGE, { show: 1, id, type: tip })
  }
}

class OpenDinosaurGiftsWinCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.dinosaurGiftWin, false, id)
  }
}

class OpenDinoRedbagCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.dinoRedbag, false, id)
  }
}

class DinosaurGiftGetAwardCmd extends ParkCommand {
  execute({ body: [id, isOpened] }: Notification<[number, boolean]>): void {
    this.server.getAwardOfDinosaurGift(id, isOpened)
  }
}

/**
 * Both fields may be absent: a reply without buildings ends the handling early, and a missing
 * `addMoonCake` is passed on as undefined.
 */
interface GiftReply {
  buildingInfo?: { buildingid: number; serid: number }[]
  addMoonCake?: number
}

class DinosaurGiftGetAwardOkCmd extends ParkCommand {
  execute({ body: [{ buildingInfo: items, addMoonCake }, id] }: Notification<[GiftReply, number]>): void {
    // Comes before the check for buildings, so that a gift is removed from the schedule even if
    // the reply brings none.
    this.schedule.deleteOneIdOfDinoGift(id)
    if (!items?.length) return
    for (const { serid, buildingid } of items) this.addToWarehouse(serid, buildingid)
    // The summary names the first building's model and the number of buildings. Three items whose
    // first has `buildingid` 7 give id 7 and value 3, whatever models the other two are.
    const award = { id: items[0].buildingid, value: items.length, moonCake: addMoonCake }
    this.sendNotification(NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_TV, award)
  }

  /**
   * Makes a full building record from the server's instance id and the model id. It is created in
   * the storage state, with `built` as its old state and both times set to the same moment.
   */
  private addToWarehouse(realId: number, cfgId: number): void {
    const now = startTime()
    const { storage, built } = BuildingState
    this.player.addBuilding({ realId, cfgId, state: storage, oldState: built, buildLeftTime: now, collectLastTime: now, posX: 10 })
    // Takes nothing but the instance id, so the building has to be added first.
    this.player.putBuildingToWareHouse(realId)
  }
}

class OpenDinosaurGiftAwardDisplayWinCmd extends ParkCommand {
  execute({ body: award }: Notification<GiftAward>): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.dinosaurGiftAwardWin, false, award)
  }
}

/** What dinosaurs bring when the clock says so. */
export const giftCommands = [
  [NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE, DinosaurGiftCreateCmd],
  [NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE_OK, DinosaurGiftCreateOkCmd],
  [NoteName.OPEN_DINOSAURGIFTS_WINDOW, OpenDinosaurGiftsWinCmd],
  [NoteName.OPEN_DINO_REDBAG_WINDOW, OpenDinoRedbagCmd],
  [NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD, DinosaurGiftGetAwardCmd],
  [NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_OK, DinosaurGiftGetAwardOkCmd],
  [NoteName.OPEN_DINOSAUR_GIFT_AWARD_DISPLAY_WINDOW, OpenDinosaurGiftAwardDisplayWinCmd],
] satisfies CommandRow[]
