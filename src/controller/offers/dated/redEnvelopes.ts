/*
 * Sends the requests of the red envelopes' window to the server. Opening an envelope and fetching
 * its reward both name the pool they concern, and the commands themselves remember nothing between
 * the two.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import type { RedBagPool } from '../../../model/rules'
import { ParkCommand } from '../../ParkCommand'

class ActivityRedBagGetInfoCmd extends ParkCommand {
  execute(): void {
    this.server.getRedBagInfo()
  }
}

class ActivityRedBagOpenCmd extends ParkCommand {
  execute({ body: pool }: Notification<RedBagPool>): void {
    this.server.openRedBag(pool)
  }
}

class ActivityRedBagGetRewardCmd extends ParkCommand {
  execute({ body: pool }: Notification<RedBagPool>): void {
    this.server.getRedBagReward(pool)
  }
}

class ActivityRedBagFlushListCmd extends ParkCommand {
  /**
   * The news has two lists, each with its own highest id. Their order counts, because both are
   * plain numbers and a swap would go unnoticed by the types.
   */
  execute({ body: [maxAdId, maxRechargeId] }: Notification<[number, number]>): void {
    this.server.flushRedBagList(maxAdId, maxRechargeId)
  }
}

/** They exist while the window is open. */
export const redEnvelopeCommands = [
  [NoteName.RED_BAG_GET_INFO, ActivityRedBagGetInfoCmd],
  [NoteName.RED_BAG_OPEN, ActivityRedBagOpenCmd],
  [NoteName.RED_BAG_GET_REWARD, ActivityRedBagGetRewardCmd],
  [NoteName.RED_BAG_FRESH_LIST, ActivityRedBagFlushListCmd],
] satisfies CommandRow[]
