/*
 * Sells food and spends it on patrols. Buying adds to one of two stocks, patrol food or fight
 * food, and taming and feeding draw on the first of them through eat. Both look up their patrol
 * with patrolOf first, so a missing patrol or dining room is refused before any food is gone.
 */
import {
  ConstForGame,
  DailyTaskTarget,
  FoodPayment,
  FoodType,
  GoodsCostType,
  Model,
  patrolMinutes,
  UnionBuffType,
} from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { tribeBonus } from '../../park/bonuses'
import { leeway, stands } from '../../park/items'
import { allowances } from '../../park/kitchen'
import type { Player } from '../../park/Player'
import { gain, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { foodOffers } from '../../tables'

/**
 * Slots count from 1, so 0 or a number beyond the last finds no patrol and is refused.
 */
function patrolOf(player: Player, slot: number) {
  const patrol = player.patrols[slot - 1]
  must(patrol && stands(player, Model.diningRoom))
  return patrol
}

function eat(player: Player, food: number) {
  // The lower bound matters as much as the upper: a negative number would pass the check against
  // the stock and then add food.
  must(food >= 1 && food <= player.patrolFood)
  player.patrolFood -= food
}

export const kitchen = {
  /** Buying food needs no dining room: the arena leads to the kitchen, too. */
  '/kitchen/buy': endpoint({ id: whole }, ({ player, now }, { id }) => {
    const offer = foodOffers.get(id)
    // An offer that has no entry among the allowances can be bought without limit.
    must(offer && !allowances(player).some((one) => one.id === id && one.leftTimes === 0))
    if (offer.type === FoodPayment.coins) pay(player, offer.price)
    if (offer.type === FoodPayment.diamonds) pay(player, offer.price, GoodsCostType.diamond)
    if (offer.type === FoodPayment.video) countVideo(player, now)
    gain(player, now, offer.foodType === FoodType.patrol ? { patrolFood: offer.value } : { fightFood: offer.value })
    // Counted once the payment has gone through, and before the allowances are read again, so the
    // reply includes this purchase.
    player.cooked[id] = (player.cooked[id] ?? 0) + 1
    return { foodBuyInfo: allowances(player) }
  }),

  '/kitchen/police/unlock': endpoint({ id: whole }, ({ player }, { id }) => {
    const patrol = patrolOf(player, id)
    must(!patrol.unlocked)
    eat(player, ConstForGame.ReleaseDinnerSlotCost)
    patrol.unlocked = true
  }),

  '/kitchen/feed': endpoint({ id: whole, num: whole }, ({ player, now }, { id, num }) => {
    const patrol = patrolOf(player, id)
    must(patrol.unlocked)
    // Time that is left is kept: without a tribe bonus, 3 portions add 90 minutes to a running
    // patrol, while an expired one starts from about now.
    eat(player, num)
    // The game's clock can be a little behind, and would round the time up to a minute too many.
    patrol.until = Math.max(now - leeway, patrol.until) + 60_000 * patrolMinutes(num, tribeBonus(player, UnionBuffType.DOG_TIME))
    count(player, now, DailyTaskTarget.dinnerRoom)
    return { id, endTime: patrol.until }
  }),
} satisfies Endpoints
