/*
 * Sells goods for money and keeps two requests beside it that cost nothing. Each sale first looks
 * the goods up in the tables and lets `must` refuse what isn't there. It then gives `sell` the
 * order's number, a description with the price, and a callback that changes the player and builds
 * the reply. A check inside the callback is made only at delivery, against the player as he is
 * then.
 */
import { BundleType, DailyTaskTarget, dailyBundleNumbers, dailyBundleProduct } from '../../../src/model/rules'
import { type Call, type Endpoints, endpoint, must } from '../../net/endpoint'
import { whole } from '../../net/fields'
import { orderId, sell } from '../../offers/orders'
import { diamondPacks } from '../../offers/reply'
import { grant } from '../../park/purse'
import { count } from '../../park/tasks'
import { bundles, dailyBundles, giftBoxes, packs } from '../../tables'
import { localDate } from '../../time'

const order = { id: whole, orderid: orderId }

/**
 * A sum that is left out counts as 0, so a caller names only what its goods hold.
 */
const deliver = ({ player, now }: Call, { coins = 0, diamonds = 0 }) => grant(player, now, { coins, diamonds })

/** Coins and diamonds for money. */
export const purchases: Endpoints = {
  '/shop/recharge/wx': endpoint(order, (call, { id, orderid }) => {
    const { player, now } = call
    const pack = diamondPacks.find((one) => one.id === id)
    must(pack)
    return sell(call, orderid, { offer: 'diamonds', product: id, ...pack }, () => {
      // Asked before the id is added, or no purchase would count as the first. The doubling is per
      // pack: one with a `num` of 60 brings 120 the first time and 60 from then on.
      const isFirst = !player.offers.packs.includes(id)
      if (isFirst) player.offers.packs.push(id)
      count(player, now, DailyTaskTarget.recharge)
      return deliver(call, { diamonds: pack.num * (isFirst ? 2 : 1) })
    })
  }),

  '/shop/recharge/wxGift': endpoint(order, (call, { id, orderid }) => {
    const { offers } = call.player
    const box = giftBoxes.get(id)
    must(box?.open)
    return sell(call, orderid, { offer: 'giftBox', product: id, ...box }, () => {
      // Boxes go in order, each once: with `giftBox` at 2 only box 3 passes, and then `giftBox` is
      // 3.
      must(id === offers.giftBox + 1)
      offers.giftBox = id
      return { giftBuyId: id, giftBuyStatus: 0, ...deliver(call, { coins: box.gold, diamonds: box.diamond }) }
    })
  }),

  /** No box holds a building, so there is nothing to place. */
  '/shop/recharge/giftBuildingReward': endpoint({}, () => ({})),

  /** The game draws the offer; it is kept so that it outlasts a restart. */
  '/action/timeLimitBundle/create': endpoint({ id: whole, starttime: whole }, ({ player, now }, { id, starttime }) => {
    must(bundles.has(id))
    player.offers.bundle = { id, since: Math.min(starttime, now), isBought: false }
  }),

  /** What has been paid is delivered, also if the offer ran out meanwhile or the news of it was lost. */
  '/shop/recharge/wxTimeLimitBundle': endpoint(order, (call, { id, orderid }) => {
    const bundle = bundles.get(id)
    must(bundle)
    return sell(call, orderid, { offer: 'bundle', product: id, price: bundle.salePrice, broadcast: bundle.broadcast }, () => {
      call.player.offers.bundle = { id, since: call.now, isBought: true }
      return deliver(call, bundle.type === BundleType.coins ? { coins: bundle.value } : { diamonds: bundle.value })
    })
  }),

  /** The price tells which of the three it is. */
  '/shop/recharge/dailyGift': endpoint({ num: whole, orderid: orderId }, (call, { num: price, orderid }) => {
    const { player, now } = call
    const row = dailyBundles.get(player.level)
    // A level without a row leaves `undefined`, which equals no price, so `must` refuses it like a
    // wrong price.
    const bundle = dailyBundleNumbers.find((one) => row?.[`price_bundle_${one}`] === price)
    must(row && bundle)
    const product = dailyBundleProduct(bundle)
    return sell(call, orderid, { offer: 'daily', product, price, broadcast: packs.get(product)?.broadcast }, () => {
      // Counts calendar days, not 24 hours: after a purchase at 23:50 the next may follow at 0:10.
      // All daily bundles share this one date.
      must(localDate(player.offers.lastDaily) !== localDate(now))
      player.offers.lastDaily = now
      return deliver(call, { coins: row[`value_bundle_${bundle}`] })
    })
  }),
}
