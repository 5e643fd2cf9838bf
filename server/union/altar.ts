/*
 * Takes a member's donation: it is checked and charged by its type, then the same worth is
 * credited to the player, his seat and the tribe, and the contest is scored.
 */
import { pointsOfDonation } from '../../assets/tables/tables/tribe'
import { DonationType, donations, GoodsCostType, getDay, recharged, UnionLogType } from '../../src/model/rules'
import { countVideo } from '../events/videos'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { gain, pay } from '../park/purse'
import { localDate } from '../time'
import { score } from './contest'
import { blankUnion } from './state'
import { log, type Seat } from './Tribe'

/** The donations that a player has made on the day of this moment. */
export const donationsToday = ({ union }: Player, now: number) =>
  union.today.day >= getDay(now) ? union.today : { ...blankUnion().today, day: getDay(now) }

export const chargesOf = ({ union }: Player, now: number) => recharged(union.charges, now)

/**
 * The price in diamonds depends on how many such donations he has made today, so it has to be read
 * before that count rises.
 */
export const priceOf = (player: Player, type: DonationType, now: number) =>
  type === DonationType.coins ? donations.coins : donations.diamonds(donationsToday(player, now).diamondTimes)

export function donate({ desk, player, tribe, member }: Seat, type: DonationType, now: number) {
  // On a new day this is a fresh object that the player doesn't hold yet, so changes to it last
  // only through the assignment to `union.today` below.
  const today = donationsToday(player, now)
  const price = priceOf(player, type, now)
  if (type === DonationType.coins) {
    const { left, since } = chargesOf(player, now)
    // Checked before paying, so that a refusal costs no coins.
    must(left > 0, codes.noDonation)
    pay(player, price)
    player.union.charges = { left: left - 1, since }
  } else if (type === DonationType.diamonds) {
    pay(player, price, GoodsCostType.diamond)
    today.diamondTimes += 1
  } else {
    // One for each calendar date, while the counts in `today` go by `getDay`.
    must(player.union.freeDate !== localDate(now), codes.noDonation)
    player.union.freeDate = localDate(now)
    countVideo(player, now)
  }
  // The log has words only for coins and diamonds.
  if (type !== DonationType.free) log(tribe, UnionLogType.donated, { name: player.name, param1: type, param2: price })
  player.union.today = { ...today, given: today.given + donations.worth }
  gain(player, now, { contribution: donations.worth })
  member.given += donations.worth
  tribe.points += donations.worth
  tribe.active = now
  score(desk, player, now, pointsOfDonation)
}
