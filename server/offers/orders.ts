import { GoodsOpenType, LoopBroadcastType } from '../../src/model/rules'
import { append } from '../lists'
import { type Call, codes, must } from '../net/endpoint'
import { words } from '../net/fields'
import type { Player } from '../park/Player'
import { totals, unlock } from '../park/purse'
import { addTickerLine } from '../social/ticker'
import { goods } from '../tables'
import { bringGift } from '../union/gifts'
import { notePurchase } from './dated/fiveDays'
import { findSale, type Sale } from './sales'
import type { Order } from './state'

/** Reads the field with an order's id. */
export const orderId = words(32)

const keptOrders = 50

/**
 * Delivers what is being paid, so that the time of payment counts and nobody pays for what he can't have: a refusal here refuses the
 * payment. The payment service reports again until it is answered.
 */
export function takePayment(call: Call, { id, product, price }: Order): void {
  const { orders } = call.player.offers
  const known = orders.find((one) => one.id === id)
  must(!known || (known.product === product && known.price === price))
  if (known) return
  const sale = findSale(call, product)
  must(sale?.isOpen && sale.price === price)
  const order: Order = { id, product, price }
  deliver(call, order, sale)
  append(orders, order, keptOrders)
}

/** What the game is told of a paid order, however often it asks. */
export function receiptOf({ player }: Call, id: string) {
  const receipt = player.offers.orders.find((one) => one.id === id)?.receipt
  must(receipt, codes.noOrder)
  return { ...totals(player), addGold: 0, addDiamond: 0, ...receipt.reply, dailyunlock: player.unlocked }
}

/**
 * Earlier versions took payments before they delivered, and kept what wasn't due. A price can have fallen since. They also unlocked nothing
 * for the first purchase.
 */
export function deliverOldOrders(call: Call): void {
  for (const order of call.player.offers.orders.filter(({ receipt }) => !receipt)) {
    const sale = findSale(call, order.product)
    if (sale && order.price >= sale.price) deliver(call, order, sale)
  }
  openForBuyers(call.player)
}

/** Goods that the first purchase unlocks. */
const forBuyers = [...goods.values()].filter(({ open }) => open === GoodsOpenType.rechargeUnlock)

function openForBuyers(player: Player): void {
  if (player.dated.lastPurchase) for (const { goodsId } of forBuyers) unlock(player, goodsId)
}

function deliver({ player, now, desk }: Call, order: Order, sale: Sale): void {
  order.receipt = { reply: sale.deliver() }
  // A free trial is no recharge.
  if (order.price > 0) notePurchase(player, now)
  openForBuyers(player)
  bringGift(desk, player, order.product)
  if (sale.broadcast) addTickerLine(desk, LoopBroadcastType.Recharge, player, sale.broadcast)
}
