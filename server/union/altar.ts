import { pointsOfDonation } from '../../assets/tables/tables/tribe'
import { DonationType, donations, GoodsCostType, getDay, UnionLogType } from '../../src/model/rules'
import { codes, must } from '../net/endpoint'
import type { Player } from '../park/Player'
import { gain, pay } from '../park/purse'
import { localDate } from '../time'
import { score } from './contest'
import { blankUnion } from './state'
import { log, type Seat } from './Tribe'

/** What he has given on the day of this moment. */
export const donationsToday = ({ union }: Player, now: number) =>
  union.today.day >= getDay(now) ? union.today : { ...blankUnion().today, day: getDay(now) }

/** With those that have come back. While all are there, the time to the next doesn't run. */
export function chargesOf({ union: { charges } }: Player, now: number) {
  const gained = Math.max(0, Math.floor((now - charges.since) / donations.recharge))
  const left = Math.min(donations.charges, charges.left + gained)
  return { left, since: left === donations.charges ? now : charges.since + gained * donations.recharge }
}

export function donate({ desk, player, tribe, member }: Seat, type: DonationType, now: number) {
  const today = donationsToday(player, now)
  const price = type === DonationType.coins ? donations.coins : donations.diamonds(today.diamondTimes)
  if (type === DonationType.coins) {
    const { left, since } = chargesOf(player, now)
    must(left > 0, codes.noDonation)
    pay(player, price)
    player.union.charges = { left: left - 1, since }
  } else if (type === DonationType.diamonds) {
    pay(player, price, GoodsCostType.diamond)
    today.diamondTimes += 1
  } else {
    must(player.union.freeDate !== localDate(now), codes.noDonation)
    player.union.freeDate = localDate(now)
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
