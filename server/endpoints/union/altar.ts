import { DonationType } from '../../../src/model/rules'
import { type Endpoints, must, mustStillBe } from '../../net/endpoint'
import { among, optional, whole } from '../../net/fields'
import { chargesOf, donate, donationsToday, priceOf } from '../../union/altar'
import { levelOf, type Seat } from '../../union/Tribe'
import { isReady, isRunning, research, techEntries } from '../../union/techs'
import { forMembers, forOfficers } from './rights'

function donationInfo({ desk, player, tribe }: Seat) {
  const { left, since } = chargesOf(player, desk.now)
  return {
    donate: player.contribution,
    guildDonate: tribe.points,
    diamondDonateTimes: donationsToday(player, desk.now).diamondTimes,
    goldDonateLeftTimes: left,
    goldLastCreateTime: since,
    freeDonateDate: player.union.freeDate,
  }
}

/** Donations, and the techs that they pay for. */
export const altar = {
  '/guild/donate/getinfo': forMembers({}, donationInfo),

  /** Each gift of diamonds costs more than the last. */
  '/guild/donate/buy': forMembers(
    { type: among(DonationType.coins, DonationType.diamonds, DonationType.free), price: optional(whole) },
    (seat, { type, price }) => {
      mustStillBe(priceOf(seat.player, type, seat.now), price)
      donate(seat, type, seat.now)
      return donationInfo(seat)
    },
  ),

  '/guild/skill/getinfo': forMembers({}, ({ tribe, member }) => ({
    guildDonate: tribe.points,
    selfVoteSkill: member.vote,
    skillInfo: techEntries(tribe),
  })),

  /** Each level costs more than the last. Another officer may have begun one, and it may be finished by now. */
  '/guild/skill/upgrade': forOfficers({ skillId: whole, level: optional(whole) }, ({ tribe, now }, { skillId, level }) => {
    mustStillBe(levelOf(tribe, skillId), level)
    research(tribe, skillId, now)
    return { guildDonate: tribe.points }
  }),

  /** Each member has one vote, which he can move. */
  '/guild/skill/vote': forMembers({ skillId: whole }, ({ tribe, member }, { skillId }) => {
    if (isRunning(tribe, skillId)) return
    must(isReady(tribe, skillId))
    member.vote = skillId
  }),
} satisfies Endpoints
