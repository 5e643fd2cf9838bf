/*
 * Brings a stored player up to the given time by changing him in place. A change of day resets the
 * daily state first, then the bank and the card are settled, and last come trips and fighters.
 * Each part moves its own mark forward, so that a second call at the same time doesn't pay or heal
 * twice.
 */
import { fighterValue, getDay, healthSince } from '../../src/model/rules'
import { arenaDay } from '../arena/state'
import { renewBank } from '../events/piggyBank'
import { eventsDay } from '../events/state'
import { isNeighbour } from '../neighbours/people'
import { refill } from '../neighbours/refill'
import { settleCard } from '../offers/monthCard'
import { fighters, trips } from '../tables'
import { type Player, parkDay } from './Player'
import { renewTasks } from './tasks'

/** Also when the clock has been set back to another day. */
function beginDay(player: Player, now: number) {
  renewTasks(player)
  Object.assign(player, { day: getDay(now) }, parkDay())
  player.arena.today = arenaDay()
  player.events.today = eventsDay()
  player.lost.skips = 0
  if (isNeighbour(player.id)) refill(player, now)
}

/** Brings a player up to the present: a new day begins, trips end, fighters recover. */
export function settle(player: Player, now: number) {
  if (player.day !== getDay(now)) beginDay(player, now)
  renewBank(player, now)
  settleCard(player, now)

  // A trip that ends exactly now is paid here, and the filter below keeps only later ones, so each
  // trip pays once.
  for (const { slot, dinosaur } of player.trips.filter(({ until }) => until <= now)) {
    const fighter = player.fighters.find((one) => one.dinosaur === dinosaur)
    if (fighter) fighter.xp += trips.get(slot)?.exp ?? 0
  }
  player.trips = player.trips.filter(({ until }) => until > now)

  for (const fighter of player.fighters) {
    const most = fighterValue(fighters.get(fighter.dinosaur)?.hpGrow ?? 0, fighter.level)
    const { points, since } = healthSince(fighter.rested, now)
    // With a most of 100, a health of 95 and 10 points give 100. The surplus is lost, since rested
    // moves on regardless.
    fighter.health = Math.min(most, fighter.health + points)
    fighter.rested = since
  }
}
