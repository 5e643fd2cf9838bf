/*
 * Fetches the customer service reward, which can be asked for a second time. The two requests go
 * straight to the server, and each reply is recorded in the store and passed on with its amounts.
 * Both replies share one method and differ only in the status they leave behind.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ServiceReward } from '../../../model/rules'
import { ParkCommand } from '../../ParkCommand'

class CustomerServiceGetRewardCmd extends ParkCommand {
  execute(): void {
    this.server.getCustomerServiceReward()
  }
}

class CustomerServiceGetRewardAgainCmd extends ParkCommand {
  execute(): void {
    this.server.getCustomerServiceRewardAgain()
  }
}

/** The home screen shows what has come, once it is free to. */
class CustomerServiceGetRewardOKCmd extends ParkCommand {
  /**
   * The type is written out because a readonly field would otherwise be narrowed to this one
   * value, and the subclass could not put its own in place.
   */
  protected readonly status: ServiceReward = ServiceReward.taken

  execute({ body: { addDiamond, addGold, addFood } }: Notification<Record<'addDiamond' | 'addGold' | 'addFood', number>>): void {
    this.store.customerRewardStatus = this.status
    // The fourth entry tells the two rewards apart: it is 0 for the first, as the status equals
    // taken then.
    this.sendNotification(NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV, [addDiamond, addGold, addFood, this.status - ServiceReward.taken])
  }
}

/**
 * Only the field differs. The inherited method reads it when it runs, so it stores and sends the
 * second status.
 */
class CustomerServiceGetRewardAgainOKCmd extends CustomerServiceGetRewardOKCmd {
  protected override readonly status = ServiceReward.takenTwice
}

/** They live for the whole run. */
export const customerServiceCommands = [
  [NoteName.CUSTOMER_SERVICE_GET_AWARD, CustomerServiceGetRewardCmd],
  [NoteName.CUSTOMER_SERVICE_GET_AWARD_OK, CustomerServiceGetRewardOKCmd],
  [NoteName.CUSTOMER_SERVICE_GET_AWARD_AGAIN, CustomerServiceGetRewardAgainCmd],
  [NoteName.CUSTOMER_SERVICE_GET_AWARD_AGAIN_OK, CustomerServiceGetRewardAgainOKCmd],
] satisfies CommandRow[]
