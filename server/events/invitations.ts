/*
 * Splits the invitations into those rewarded once and those of the daily invitation, and follows a
 * link from handing on to arrival. `handOn` adds the link's source to the inviter's `shared` list;
 * `creditInviter` takes one entry out again when a newcomer comes. A reward that counts once is
 * paid there and then, while a daily newcomer only raises `today.guests`.
 */
import { InvitationReward } from '../../assets/tables/tables/activities'
import { DailyTaskTarget, dailyInvitation, isRewardedOnce } from '../../src/model/rules'
import { grantPlot } from '../park/ground'
import { changeUnseen } from '../park/news'
import type { Player } from '../park/Player'
import { gain, unlock } from '../park/purse'
import { count } from '../park/tasks'
import { type InvitationRow, invitations } from '../tables'
import { hour } from '../time'

export const onceRewarded = [...invitations.values()].filter(isRewardedOnce)
export const dailyRewarded = [...invitations.values()].filter((row) => !isRewardedOnce(row))

/**
 * Time for `keeper` is added to what is left: with 3 hours still to run and a param of 24, it ends
 * 27 hours from now.
 */
export function reward(player: Player, now: number, { type, param }: InvitationRow) {
  if (type === InvitationReward.land) grantPlot(player, param)
  if (type === InvitationReward.hut) unlock(player, param)
  if (type === InvitationReward.coins) gain(player, now, { coins: param })
  if (type === InvitationReward.diamonds) gain(player, now, { diamonds: param })
  if (type === InvitationReward.keeper) player.extraKeeperUntil = Math.max(now, player.extraKeeperUntil) + param * hour
}

/** The last of the daily rewards is for so many. */
const mostGuests = Math.max(...dailyRewarded.map(({ friends }) => friends))

const openReward = ({ events: { invited } }: Player, source: number) =>
  onceRewarded.find(({ id }) => id === source && !invited.includes(id))

/** Notes a link that was handed on, for as many newcomers as are rewarded. */
export function handOn(inviter: Player, now: number, source: number) {
  const { shared } = inviter.events
  const wanted = source === dailyInvitation ? mostGuests : openReward(inviter, source) ? 1 : 0
  // A source with no open reward wants 0, so it is dropped at once and `sharedAt` stays as it was.
  if (shared.filter((one) => one === source).length >= wanted) return
  shared.push(source)
  inviter.events.sharedAt = now
}

/** A newcomer has come by one of the inviter's links; `source` tells by which. */
export function creditInviter(inviter: Player, now: number, source: number) {
  const { invited, shared, today } = inviter.events
  const once = openReward(inviter, source)
  if (once) invited.push(once.id)
  // The check is needed because `indexOf` gives -1 for a missing source, and `splice(-1, 1)` would
  // remove the last entry.
  if (shared.includes(source)) shared.splice(shared.indexOf(source), 1)
  if (source === dailyInvitation) today.guests += 1
  changeUnseen(inviter, () => {
    if (once) reward(inviter, now, once)
    count(inviter, now, DailyTaskTarget.inviteView)
  })
}
