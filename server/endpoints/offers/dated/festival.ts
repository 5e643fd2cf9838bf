/*
 * Sells moon cakes for diamonds and takes them back for coins, diamonds or a dinosaur placed in
 * the park. Buying and both kinds of exchange go through addCakes, which changes the count on the
 * player during the festival days only and never lets it fall below zero. What an exchange costs
 * and gives comes from the rows of moonOffers.
 */
import { dinosaurExchange, fallsOn, festivalDays, GoodsCostType, MidAutumnFestivalGoodsType, moonCakes } from '../../../../src/model/rules'
import { type Call, codes, type Endpoints, endpoint, must } from '../../../net/endpoint'
import { among, whole } from '../../../net/fields'
import { waitingOffer } from '../../../offers/dated/limitedDinosaur'
import { owns } from '../../../park/items'
import { placeNew, spot } from '../../../park/placing'
import { grant, pay } from '../../../park/purse'
import { moonOffers } from '../../../tables'

const { coin, diamond } = MidAutumnFestivalGoodsType

/** Gives cakes, or takes them, and tells how many he has then. */
function addCakes({ player: { dated }, now }: Call, amount: number): number {
  must(fallsOn(now, festivalDays), codes.late)
  // Checked before the sum is stored: with 5 cakes a price of 8 gives -3 and is refused, and the 5
  // remain.
  must(dated.moonCakes + amount >= 0)
  dated.moonCakes += amount
  return dated.moonCakes
}

export const festival = {
  '/action/moon/getInfo': endpoint({}, ({ player, now }) => ({ moonCakeNum: fallsOn(now, festivalDays) ? player.dated.moonCakes : 0 })),

  '/action/moon/buy': endpoint({ num: whole }, (call, { num }) => {
    must(num >= moonCakes.fewestBought)
    pay(call.player, num * moonCakes.diamondsEach, GoodsCostType.diamond)
    return { moonCakeNum: addCakes(call, num) }
  }),

  '/action/moon/exchange': endpoint({ exchangeId: whole }, (call, { exchangeId }) => {
    const offer = moonOffers.get(exchangeId)
    // The dinosaur needs a place in the park, so its id is turned away here and goes through
    // buildingReward.
    must(offer && exchangeId !== dinosaurExchange)
    // At most one of the two gets the row's amount: a coin row with param 500 gives 500 coins and
    // 0 diamonds.
    const [coins, diamonds] = [coin, diamond].map((type) => (offer.goodsType === type ? offer.param : 0))
    // The cakes go first, since the object is built from left to right; too few of them stop the
    // call before anything is granted.
    return { moonCakeNum: addCakes(call, -offer.price), ...grant(call.player, call.now, { coins, diamonds }) }
  }),

  '/action/moon/buildingReward': endpoint({ exchangeId: among(dinosaurExchange), ...spot }, (call, { exchangeId, ...at }) => {
    const { param: model, price } = moonOffers.get(exchangeId)!
    return placeNew(call, model, at, () => {
      // Both conditions stand before the cakes are taken, so a refusal costs none. The second
      // turns down a dinosaur that already waits for him as a limited offer.
      must(!owns(call.player, model))
      must(waitingOffer(call.player)?.buildingId !== model, codes.isPaid)
      addCakes(call, -price)
    })
  }),
} satisfies Endpoints
