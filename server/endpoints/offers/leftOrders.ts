import { cards } from '../../../assets/tables/tables/shops'
import { dailyBundleNumbers, dailyBundleProduct, PiggyBankType } from '../../../src/model/rules'
import { type Call, Refusal } from '../../net/endpoint'
import type { Order } from '../../offers/state'
import { bundles, giftBoxes, limitedDinosaurs, piggyBanks } from '../../tables'
import { piggyBank } from '../events/piggyBank'
import { offers } from '.'

const sellers = { ...offers, ...piggyBank }

/** The request with which the game would have asked for it. */
function requestFor({ id: orderid, product: id, price }: Order): [path: string, fields: Record<string, string | number>] {
  if (giftBoxes.has(id)) return ['/shop/recharge/wxGift', { id, orderid }]
  if (bundles.has(id)) return ['/shop/recharge/wxTimeLimitBundle', { id, orderid }]
  if (limitedDinosaurs.has(id)) return ['/shop/recharge/wxActivityGift', { id, orderid }]
  if (cards.some((card) => card.id === id)) return ['/shop/recharge/wxMonthlyCard', { productid: id, orderid }]
  if (dailyBundleNumbers.map(dailyBundleProduct).includes(id)) return ['/shop/recharge/dailyGift', { num: price, orderid }]
  if (piggyBanks.has(id)) return ['/activity/piggybank/reward', { type: PiggyBankType.diamonds, orderId: orderid }]
  return ['/shop/recharge/wx', { id, orderid }]
}

/** Delivers what was paid just before the game was closed. What isn't due, such as a second bundle on one day, waits for another time. */
export function deliverLeftOrders(call: Call): void {
  for (const order of call.player.offers.orders.filter(({ receipt }) => !receipt)) {
    const [path, fields] = requestFor(order)
    try {
      sellers[path].run(call, fields)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
    }
  }
}
