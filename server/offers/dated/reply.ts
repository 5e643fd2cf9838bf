import type { Player } from '../../park/Player'
import { fiveDaysOf } from './fiveDays'
import { limitedStatus, waitingOffer } from './limitedDinosaur'

/** What the park's reply tells of the dated events. */
export const datedReply = (player: Player, now: number) => ({
  timeLimitActivityStatus: limitedStatus(player, now),
  timeLimitActivityId: waitingOffer(player)?.id,
  contiRechargeActivity: fiveDaysOf(player, now)?.id ?? 0,
  sceneRewardInfo: player.dated.entryAward,
  customerRewardStatus: player.dated.serviceReward,
})
