import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { orderId, receiptOf, takePayment } from '../../offers/orders'
import { bundles } from '../../tables'

/** The game sends the product, too, which the order knows better. */
const receipt = endpoint({ orderid: orderId }, (call, { orderid }) => receiptOf(call, orderid))

export const payment: Endpoints = {
  /** Stands in for a payment service: the local app reports here what the player has agreed to pay. No money is involved. */
  '/payment/report': endpoint({ orderid: orderId, productid: whole, price: whole }, (call, { orderid: id, productid: product, price }) => {
    must(call.player.offers.areOn)
    takePayment(call, { id, product, price })
  }),

  '/shop/recharge/wx': receipt,
  '/shop/recharge/wxGift': receipt,
  '/shop/recharge/wxTimeLimitBundle': receipt,
  '/shop/recharge/wxActivityGift': receipt,
  '/shop/recharge/dailyGift': receipt,
  '/shop/recharge/wxMonthlyCard': endpoint({ orderid: orderId }, (call, { orderid }) => ({
    ...receiptOf(call, orderid),
    endtime: call.player.cardUntil,
  })),

  /** No box holds a building, so there is nothing to place. */
  '/shop/recharge/giftBuildingReward': endpoint({}, () => ({})),

  /** The game draws the offer; it is kept so that it outlasts a restart. */
  '/action/timeLimitBundle/create': endpoint({ id: whole, starttime: whole }, ({ player, now }, { id, starttime }) => {
    must(bundles.has(id))
    player.offers.bundle = { id, since: Math.min(starttime, now), isBought: false }
  }),
}
