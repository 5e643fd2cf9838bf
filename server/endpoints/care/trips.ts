/*
 * Sends fighters on trips, calls them back, or finishes a trip early for diamonds. A running trip
 * is an entry in player.trips with its slot, dinosaur and end time, and the slot number is also
 * the key to its row of terms. Both early endings go through end, which takes the entry out, so a
 * repeated request is refused.
 */
import { DailyTaskTarget, GoodsCostType, isGrowing, outingPrice } from '../../../src/model/rules'
import { isDating } from '../../arena/lineUp'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { isTravelling, priceOf } from '../../park/items'
import type { Player } from '../../park/Player'
import { gain, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { trips } from '../../tables'

/** Nest and egg keep a fighter at home, unless he stands in the formation: from there the game lets him go. */
function isBusy(player: Player, now: number, dinosaur: number): boolean {
  // The date is checked against the clock: once its time is up the parent is free, even while the
  // child waits to be fetched.
  if (isTravelling(player, dinosaur) || isDating(player, dinosaur, now)) return true
  return !player.formation.includes(dinosaur) && isGrowing(player.items.find(({ model }) => model === dinosaur))
}

/** Takes a running trip out of its slot. One whose time is up has been settled before any request. */
function end(player: Player, slot: number) {
  const trip = player.trips.find((one) => one.slot === slot)
  must(trip)
  player.trips = player.trips.filter((one) => one !== trip)
  // A trip can only start in a slot that has a row, so the row is there.
  return { trip, row: trips.get(slot)! }
}

export const training = {
  '/arena/train': endpoint({ trainId: whole, dinosaurId: whole }, ({ player, now }, { trainId: slot, dinosaurId: dinosaur }) => {
    const row = trips.get(slot)
    must(row && !player.trips.some((trip) => trip.slot === slot))
    must(player.fighters.some((one) => one.dinosaur === dinosaur) && !isBusy(player, now, dinosaur))
    pay(player, row.price, row.type)
    player.trips.push({ slot, dinosaur, until: now + 1000 * row.lastTime })
    // Places are emptied, not removed, so the others keep theirs: [a, b, a, 0] becomes [0, b, 0,
    // 0] when a leaves.
    player.formation = player.formation.map((one) => (one === dinosaur ? 0 : one))
    count(player, now, DailyTaskTarget.dinosaurExplore)
  }),

  '/arena/train/cancel': endpoint({ trainId: whole }, ({ player, now }, { trainId }) => {
    const { row } = end(player, trainId)
    // Rounded down and given back in the currency that was paid: 500 coins return 250, and a price
    // of 9 would return 4.
    const half = Math.floor(row.price / 2)
    gain(player, now, row.type === GoodsCostType.diamond ? { diamonds: half } : { coins: half })
  }),

  '/arena/train/diamondfinish': endpoint({ trainId: whole }, ({ player, now }, { trainId }) => {
    const { trip, row } = end(player, trainId)
    pay(player, priceOf(trip, now, row.finishCost, outingPrice), GoodsCostType.diamond)
    count(player, now, DailyTaskTarget.finishWithDiamond)
    // Only a fighter is let on a trip, so the search finds one.
    const fighter = player.fighters.find(({ dinosaur }) => dinosaur === trip.dinosaur)!
    fighter.xp += row.exp
    return { dinosaurExp: fighter.xp }
  }),
} satisfies Endpoints
