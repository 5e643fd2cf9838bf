import { LoopBroadcastType } from '../../src/model/rules'
import { type Call, must } from '../net/endpoint'
import { words } from '../net/fields'
import { totals } from '../park/purse'
import { addTickerLine } from '../social/ticker'
import { bringGift } from '../union/gifts'
import { notePurchase } from './dated/fiveDays'

/** Reads the field with an order's id. */
export const orderId = words(32)

/** What is on sale, by the server's own tables. */
interface Sale {
  /** Its kind, since the ids of products overlap. */
  offer: string
  product: number
  price: number
  /** The row of the ticker's line about it, if there is one. */
  broadcast?: number
}

/**
 * Has an order delivered if it was paid for this product at this price, and only once. The game asks again when a reply has been lost,
 * and is told the same as before. `deliver` must refuse before it changes anything.
 */
export function sell({ player, now, desk }: Call, id: string, { offer, product, price, broadcast }: Sale, deliver: () => object): object {
  const order = player.offers.orders.find((one) => one.id === id)
  must(order?.product === product && order.price === price)
  if (order.receipt) {
    must(order.receipt.offer === offer)
    return { ...totals(player), ...order.receipt.reply, dailyunlock: player.unlocked }
  }
  order.receipt = { offer, reply: deliver() }
  notePurchase(player, now)
  bringGift(desk, player, product)
  if (broadcast) addTickerLine(desk, LoopBroadcastType.Recharge, player, broadcast)
  return { ...order.receipt.reply, dailyunlock: player.unlocked }
}
