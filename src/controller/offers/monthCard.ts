/*
 * Keeps the month card up to date: its end, the last collection, and the house that goes with it.
 * Data from the server and receipts are written to the store first, and then the views are told to
 * read it again. Goods are announced when the player is free. When a card has ended, its house is
 * taken out of the player's data and off the map.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { TipsManager } from '../../map/tips/TipsManager'
import { Model, MonthCardProduct } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { alertAwardWhenFree } from '../alerts'
import { ParkCommand } from '../ParkCommand'
import { type Receipt, ReceiptCmd } from './receipts'

/**
 * Handles the data that has arrived, despite its name, and asks the server for nothing.
 */
class RequestMonthCardData extends ParkCommand {
  execute({ body }: Notification<{ endtime: number; lastCollectTime: number }>): void {
    // The names differ between reply and store, so the fields are mapped one by one.
    Object.assign(this.store, { monthCardEndTime: body.endtime, monthCardTimeStamp: body.lastCollectTime })
    this.sendNotification(NoteName.REQUEST_MONTH_CARD_DATA_OK)
  }
}

class MonthCardOKCmd extends ReceiptCmd {
  execute({ body: [receipt, product] }: Notification<[Receipt & { endtime: number }, number]>): void {
    // Has to be stored before the notices below, as their listeners look at the card's end.
    this.store.monthCardEndTime = receipt.endtime
    // Set once and not cleared here: any later card leaves it true.
    if (product === MonthCardProduct.test) this.store.haveTestCard = true
    // The window that has sold it shows what comes of it.
    if (windows.getTop()?.type === ViewType.monthCardWin) this.sendNotification(NoteName.REFRESH_MONTH_CARD_WIN)
    else whenFree('month card', Leisure.home, () => this.sendNotification(NoteName.REQUEST_MONTH_CARD_DATA_OK))
    this.unlock(receipt)
  }
}

class MonthCardDiamondCollectOKCmd extends ParkCommand {
  execute({ body: { addDiamond, addGold, addFood } }: Notification<Record<'addDiamond' | 'addGold' | 'addFood', number>>): void {
    // The same field that the server's last collection time fills, so the next wait counts from
    // now.
    this.store.monthCardTimeStamp = startTime()
    // All three lines are shown, even for an amount of 0.
    const lines = [text('mthcrd_d') + addDiamond, text('mthcrd_g') + addGold, text('mthcrd_f') + addFood]
    alertAwardWhenFree(lines)
  }
}

/** The server takes the house of an ended card away by itself. */
class DeleteMonthCardBuildCmd extends ParkCommand {
  execute({ body: isAllowed }: Notification<boolean>): void {
    const house = this.player.getBuildingByModelId(Model.diamondHouse)
    // Without permission, or with no house standing, nothing is changed. That makes a repeated
    // notice harmless.
    if (!isAllowed || !house) return
    // The tips are found by the building's id and are cleared before the building leaves the data.
    TipsManager.instance.removeAllTipsByRealId(house.realId)
    this.player.removeOneBuilding(house.realId)
    // The map needs the id of this one building, while the notice after it carries the model.
    this.sendNotification(NoteName.DELETE_ONE_BUILDING_ON_MAP, house.realId)
    this.sendNotification(NoteName.DELETE_CONSTRUCT_TV, Model.diamondHouse)
  }
}

/**
 * Not part of the table below, so that it can be registered with the other receipts.
 */
export const monthCardReceipt = [NoteName.MONTH_CARD_OK, MonthCardOKCmd] satisfies CommandRow

export const monthCardCommands = [
  [NoteName.REQUEST_MONTH_CARD_DATA, RequestMonthCardData],
  [NoteName.DIAMOND_COLLECT_OK, MonthCardDiamondCollectOKCmd],
  [NoteName.DELETE_CONSTRUCT_CHECK_BACK, DeleteMonthCardBuildCmd],
] satisfies CommandRow[]
