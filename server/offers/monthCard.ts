import { dayLength, longTermDays, Model } from '../../src/model/rules'
import { hasCard } from '../park/bonuses'
import type { Player } from '../park/Player'

/** Whether the house and its daily gift are his, in any edition. */
export const cardRuns = ({ cardUntil }: Player, now: number) => now <= cardUntil

/** The rest of the first day is free, so that a new card shows as many days as were bought. */
export function extendCard(player: Player, now: number, days: number) {
  const tonight = new Date(now).setHours(24, 0, 0, -1)
  player.cardUntil = Math.max(player.cardUntil, tonight) + days * dayLength
  settleCard(player, now)
}

/** The badge follows the card, and the house goes with it. */
export function settleCard(player: Player, now: number) {
  const daysLeft = Math.floor((player.cardUntil - now) / dayLength)
  player.vipType = hasCard(player, now) ? (daysLeft > longTermDays ? 2 : 1) : 0
  if (!cardRuns(player, now)) player.items = player.items.filter(({ model }) => model !== Model.diamondHouse)
}

/** The prompt that praises the house's harvest lets a player try it, once a day. Tells whether he may. */
export function tasteHarvest({ offers, day }: Player): boolean {
  const isDue = offers.areOn && offers.tasteDay !== day
  offers.tasteDay = day
  return isDue
}
