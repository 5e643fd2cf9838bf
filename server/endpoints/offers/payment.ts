import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { unread, whole } from '../../net/fields'
import { orderId, receiptOf, takePayment } from '../../offers/orders'
import { boxOnOffer } from '../../offers/reply'
import { spot } from '../../park/placing'
import { bundles } from '../../tables'

/** The game sends the product, too, which the order knows better. */
const receipt = endpoint({ orderid: orderId, id: unread }, (call, { orderid }) => receiptOf(call, orderid))

export const payment = {
  /** Stands in for a payment service: the local app reports here what the player has agreed to pay. No money is involved. */
  '/payment/report': endpoint({ orderid: orderId, productid: whole, price: whole }, (call, { orderid: id, productid: product, price }) => {
    must(call.player.offers.areOn)
    takePayment(call, { id, product, price })
  }),

  '/shop/recharge/wx': receipt,
  '/shop/recharge/wxTimeLimitBundle': receipt,
  '/shop/recharge/wxGift': endpoint({ orderid: orderId, id: unread }, (call, { orderid }) => ({
    ...receiptOf(call, orderid),
    ...boxOnOffer(call.player),
  })),
  '/shop/recharge/wxActivityGift': endpoint({ orderid: orderId, id: unread }, (call, { orderid }) => ({
    ...receiptOf(call, orderid),
    timeLimitActivityId: call.player.dated.limited,
  })),
  '/shop/recharge/dailyGift': endpoint({ orderid: orderId, num: unread }, (call, { orderid }) => receiptOf(call, orderid)),
  '/shop/recharge/wxMonthlyCard': endpoint({ orderid: orderId, productid: unread }, (call, { orderid }) => ({
    ...receiptOf(call, orderid),
    endtime: call.player.cardUntil,
  })),

  /** No box holds a building, so there is nothing to place. */
  '/shop/recharge/giftBuildingReward': endpoint({ id: unread, ...spot }, () => ({})),

  /** The game draws the offer; it is kept so that it outlasts a restart. */
  '/action/timeLimitBundle/create': endpoint({ id: whole, starttime: whole }, ({ player, now }, { id, starttime }) => {
    must(bundles.has(id))
    player.offers.bundle = { id, since: Math.min(starttime, now), isBought: false }
  }),
} satisfies Endpoints
