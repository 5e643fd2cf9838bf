import { append } from '../../lists'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { orderId } from '../../offers/orders'

const keptOrders = 50

export const payment: Endpoints = {
  /** Stands in for a payment service: the local app reports here what the player has agreed to pay. No money is involved. */
  '/payment/report': endpoint({ orderid: orderId, productid: whole, price: whole }, ({ player }, { orderid: id, productid, price }) => {
    const { offers } = player
    must(offers.areOn && !offers.orders.some((order) => order.id === id))
    // Who hasn't got his goods doesn't pay for them again.
    must(!offers.orders.some((order) => !order.receipt && order.product === productid && order.price === price))
    append(offers.orders, { id, product: productid, price }, keptOrders)
  }),
}
