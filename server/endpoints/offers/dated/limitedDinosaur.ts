import { dayLength } from '../../../../src/model/rules'
import { type Endpoints, endpoint, must } from '../../../net/endpoint'
import { whole } from '../../../net/fields'
import { isOnSale, waitingOffer } from '../../../offers/dated/limitedDinosaur'
import { orderId, sell } from '../../../offers/orders'
import { owns } from '../../../park/items'
import { placeNew, spot } from '../../../park/placing'
import { limitedDinosaurs } from '../../../tables'

/** Who was still paying when the activity ended gets his dinosaur. */
const grace = dayLength

export const limitedDinosaur: Endpoints = {
  '/shop/recharge/wxActivityGift': endpoint({ id: whole, orderid: orderId }, (call, { id, orderid }) => {
    const { player, now } = call
    const row = limitedDinosaurs.get(id)
    must(row)
    return sell(call, orderid, { offer: 'limitedDinosaur', product: id, price: row.price, broadcast: row.broadcast }, () => {
      must(isOnSale(row, now, grace) && !waitingOffer(player) && !owns(player, row.buildingId))
      player.dated.limited = id
      return { timeLimitActivityId: id, addGold: 0, addDiamond: 0 }
    })
  }),

  '/action/activity/buildingReward': endpoint({ id: whole, ...spot }, (call, { id, ...at }) => {
    const row = limitedDinosaurs.get(id)
    must(row)
    return placeNew(call, row.buildingId, at, () => must(waitingOffer(call.player) === row))
  }),
}
