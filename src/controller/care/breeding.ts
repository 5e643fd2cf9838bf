/*
 * Handles the breeding centre's notes: requests go to the server, and their replies change the
 * player's data and tell the views. A date takes two steps. MAKE_DATE sends the child and the
 * slot, and MAKE_DATE_OK, with a body of the same shape, fills the slot, marks both parents and
 * refreshes the view. The finish button changes no slot here; it starts placing the child on the
 * map.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { GameConfigManager, MonthCardFuncType } from '../../model/config'
import { cardCut } from '../../model/cuts'
import { isPairOffered } from '../../model/dates'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { endOf, Model } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { ParkCommand } from '../ParkCommand'
import { OpenCentreCmd } from './OpenCentreCmd'

/** The breeding centre's slots and dates. Replies are taken here, since their windows may have closed by then. */

type Booking = [child: number, slot: number]

class OpenBreedCentreWinCmd extends OpenCentreCmd {
  execute({ body: secondLayer }: Notification<boolean>): void {
    this.open(Model.breedingCentre, ViewType.breedCentre, secondLayer)
  }
}

class UnlockDateSlotCmd extends ParkCommand {
  execute({ body: slot }: Notification<number>): void {
    this.server.unlockDateSlot(slot)
  }
}

class UnlockDateSlotOkCmd extends ParkCommand {
  execute({ body: slot }: Notification<number>): void {
    // Neither a child nor an end is passed, unlike when a date begins.
    this.player.updateBreedingCentreInfo(slot, true)
  }
}

/** The pairs whose child the player could get, by the child's model. */
class GetBreederCentreListWinDataCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.GET_BREEDER_CENTRE_LIST_WIN_DATA_OK, GameConfigManager.instance.breedConfig.filter(isPairOffered))
  }
}

class MakeDateCmd extends ParkCommand {
  execute({ body }: Notification<Booking>): void {
    this.server.makeDate(...body)
  }
}

class MakeDateOkCmd extends ParkCommand {
  execute({ body }: Notification<Booking>): void {
    const pair = GameConfigManager.instance.breedConfig.get(body[0])
    // A child with no breeding row changes nothing: the slot is not written and no parent is told.
    if (!pair) return
    // Worked out once, so that the slot and both parents carry the same end.
    const end = endOf(startTime(), pair.buildTime, cardCut(MonthCardFuncType.DATE_TIME_REDUCE))
    this.player.updateBreedingCentreInfo(body[1], true, pair.id, end)
    for (const parent of [pair.source1, pair.source2]) this.sendNotification(NoteName.DATING, [parent, true, end])
    // Comes after the slot is written, so a view that reads the player's data now finds the new
    // date.
    this.sendNotification(NoteName.UPDATE_BREEDER_CENTRE_VIEW)
    this.player.updateParents(pair.id)
  }
}

/** A parent's button on the map. The diamonds are paid when the child is put down. */
class ClickDatingFinishButtonCmd extends ParkCommand {
  execute({ body: [parent, button] }: Notification<[number?, { cost: number }?]>): void {
    if (!parent || !button) return
    const date = this.player.getDateOfParent(parent)
    // The price is checked before the date. With a cost of 30, a player with 29 diamonds is led to
    // the shop, while one with 30 goes on to place the child, provided the parent has a date.
    if (button.cost > this.player.diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else if (date) this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [date.dinoId, NewBuildingFrom.BREED_CENTER])
  }
}

export const breedingCommands = [
  [NoteName.OPEN_BREED_CENTRE_WINDOW, OpenBreedCentreWinCmd],
  [NoteName.UNLOCK_DATE_SLOT, UnlockDateSlotCmd],
  [NoteName.UNLOCK_DATE_SLOT_OK, UnlockDateSlotOkCmd],
  [NoteName.GET_BREEDER_CENTRE_LIST_WIN_DATA, GetBreederCentreListWinDataCmd],
  [NoteName.MAKE_DATE, MakeDateCmd],
  [NoteName.MAKE_DATE_OK, MakeDateOkCmd],
  [NoteName.CLICK_DATE_FINISH_NOW_BTN, ClickDatingFinishButtonCmd],
] satisfies CommandRow[]
