/*
 * Deals with a bought limited dinosaur, from the receipt to its place in the park. The receipt
 * sets the activity's status to bought, and the reply about the building sets it to placed.
 * Whatever has to be shown waits for a suitable moment, while the store is changed at once.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { LimitedStatus } from '../../../model/rules'
import { alertAward } from '../../alerts'
import { ParkCommand } from '../../ParkCommand'
import { type Receipt, ReceiptCmd } from '../receipts'

interface Bought extends Receipt {
  /** The activity may have ended while the player was paying. */
  timeLimitActivityId: number
}

class TimeLimitActivityOKCmd extends ReceiptCmd {
  execute({ body: receipt }: Notification<Bought>): void {
    const { timeLimitActivityId, addGold, addDiamond } = receipt
    // Taken from the receipt, so the status below belongs to the activity that was paid for.
    this.store.curLimitActivityId = timeLimitActivityId
    this.store.timeLimitActivityStatus = LimitedStatus.bought
    whenFree('limited dinosaur', Leisure.home, () => this.sendNotification(NoteName.REFRESH_TIME_LIMIT_ACTIVITY_WIN))
    // An amount of 0 gives false and is dropped. With 500 gold and no diamonds, one line remains.
    const lines = [addGold > 0 && text('mthcrd_g') + addGold, addDiamond > 0 && text('mthcrd_d') + addDiamond].filter(
      (line) => line !== false,
    )
    // No lines, no window: a receipt may bring nothing besides the dinosaur.
    if (lines.length) whenFree('limited goods', Leisure.screen, () => alertAward(lines))
    // Does not wait for the two notices above, which may come much later.
    this.unlock(receipt)
  }
}

class GetTimeLimitActivityBuildingOKCmd extends ParkCommand {
  execute(): void {
    this.store.timeLimitActivityStatus = LimitedStatus.placed
  }
}

/**
 * Stands apart from the table below, so that receipts can be registered independently of it.
 */
export const limitedDinosaurReceipt = [NoteName.TIME_LIMIT_ACTIVITY_OK, TimeLimitActivityOKCmd] satisfies CommandRow

export const limitedDinosaurCommands = [
  [NoteName.GET_TIME_LIMIT_ACTIVITY_BUILDING_OK, GetTimeLimitActivityBuildingOKCmd],
] satisfies CommandRow[]
