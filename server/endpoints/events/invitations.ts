/*
 * Shows how far today's guests have brought each daily reward, and pays one when asked. Both
 * requests judge a row by the same function, so a reward is paid only in the state in which it is
 * shown as available.
 */
import { DailyInviteStauts } from '../../../src/model/rules'
import { dailyRewarded, reward } from '../../events/invitations'
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import type { Player } from '../../park/Player'
import type { InvitationRow } from '../../tables'

/**
 * The claim is looked at first, because the guests still suffice afterwards: two guests for a row
 * that needs two are available, then got.
 */
function statusOf({ events: { today } }: Player, { id, friends }: InvitationRow): DailyInviteStauts {
  if (today.guestRewards.includes(id)) return DailyInviteStauts.awardGot
  return today.guests >= friends ? DailyInviteStauts.awardAvailable : DailyInviteStauts.unfinished
}

export const invitations = {
  '/dailyshare/getInfo': endpoint({}, ({ player }) => ({
    taskInfo: dailyRewarded.map((row) => ({ id: row.id, status: statusOf(player, row) })),
  })),

  '/dailyshare/getReward': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const row = dailyRewarded.find((one) => one.id === id)
    must(row && statusOf(player, row) !== DailyInviteStauts.awardGot)
    // Otherwise a new day has begun since he saw the reward.
    must(statusOf(player, row) === DailyInviteStauts.awardAvailable, codes.late)
    player.events.today.guestRewards.push(id)
    reward(player, now, row)
    return { addKeeperEndTime: player.extraKeeperUntil }
  }),
} satisfies Endpoints
