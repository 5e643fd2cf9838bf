/*
 * Makes up the fields of a request from what a player has at the moment, so that random requests
 * often get past the first checks. Each field that the endpoint declares first gets a value by its
 * name, or a small number. A recipe for the path, if there is one, then replaces or adds fields
 * that must match his items, tribe or offers. The random draws all go through the `chance` that is
 * passed in, so a repeated run needs the same records and the same dice.
 */
import { cards } from '../../assets/tables/tables/shops'
import {
  BuildingState,
  dailyBundleProduct,
  dailyInvitation,
  dinosaurExchange,
  isDinosaurModel,
  noOrder,
  noSlot,
  stageAfter,
} from '../../src/model/rules'
import { between, type Chance, pick } from '../chance'
import { endpoints } from '../endpoints'
import { dailyRewarded, onceRewarded } from '../events/invitations'
import { fiveDaysOf } from '../offers/dated/fiveDays'
import { currentOffer } from '../offers/dated/limitedDinosaur'
import { diamondPacks } from '../offers/reply'
import { canClear, fits } from '../park/ground'
import { owns } from '../park/items'
import type { Item, Player } from '../park/Player'
import { requestsTo } from '../social/friends'
import { sitesOf } from '../social/helping'
import type { Desk } from '../store/Desk'
import { bundles, dailyBundles, foodOffers, giftBoxes, goods, packs, pairs, techs } from '../tables'
import { tribeOf } from '../union/Tribe'

type Fields = Record<string, unknown>

/**
 * Both ends are included: `range(1, 3)` is `[1, 2, 3]`, and `range(0, 0)` is `[0]`, so a map move
 * below has one or two entries.
 */
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

/**
 * Fields with which a request of this player has a fair chance to get through, and the payment that has to be reported before it.
 * `others` are the ids of those he deals with. A field that isn't known here gets a small number.
 */
export function guess(path: string, desk: Desk, me: Player, others: number[], chance: Chance): { fields: Fields; payment?: Fields } {
  // Spread into an array first, so that the keys of a map can be drawn from as well as a list.
  const any = <T>(choice: Iterable<T>) => pick(chance, [...choice])
  // `others` has to name at least one player who exists, because the result is used without a
  // check.
  const other = desk.find(any(others))!
  const tribe = tribeOf(desk, me)
  // Drawn once for each guess, so that the `orderid` field and the payment name the same order.
  const order = `order ${chance()}`
  const itemThat = (isMeant: (item: Item) => unknown) => any(me.items.filter(isMeant))?.id
  const dinosaurThat = (isMeant: (item: Item) => unknown) => itemThat((item) => isDinosaurModel(item.model) && isMeant(item))
  const fighter = () => any(me.fighters)?.dinosaur
  // May well hit taken ground. `spot` draws 30 of these before it tests the first, takes the first
  // that fits, and settles for one more untested draw if none does.
  const somewhere = () => ({ x: between(chance, 24, 63), y: between(chance, 24, 63) })
  /** With room for a dinosaur. */
  const spot = () => Array.from({ length: 30 }, somewhere).find((at) => fits(me, [{ id: -1, model: 40001, ...at }])) ?? somewhere()
  // The payment travels beside the fields until the end of `guess`, where it is split off. Callers
  // pass their own `fields` where the request doesn't name the product by `id`.
  const paid = (productid?: number, price?: number, fields: Fields = { id: productid }) => ({
    ...fields,
    payment: { orderid: order, productid, price },
  })
  // Takes an entry of a price map, so that the request and its payment agree on product and price.
  const priced = ([id, { price }]: [number, { price: number }]) => paid(id, price)

  // Functions rather than values, so that only the fields of the path asked for are worked out and
  // use up dice.
  const byName: Record<string, () => unknown> = {
    orientation: () => any([1, -1]),
    timestamp: () => between(chance, 1, 1000),
    serid: () => itemThat(() => true),
    goodsid: () => any(goods.keys()),
    dinosaurId: fighter,
    skillId: () => any(techs.keys()),
    userid: () => other.id,
    invitedCode: () => String(other.id),
    orderid: () => order,
    ...Object.fromEntries(
      ['succ', 'agree', 'needAgree', 'isDouble', 'isFree', 'speedFeed', 'current'].map((name) => [name, () => chance() < 0.7]),
    ),
    ...Object.fromEntries(['name', 'intro', 'msg', 'content', 'nickname', 'image', 'param'].map((name) => [name, () => '[b]部落&='])),
  }

  const building = () => ({ serid: itemThat(({ state }) => state === BuildingState.building) })
  const growing = () => ({ id: dinosaurThat(({ until }) => until) })
  const plot = () => ({ id: any(me.land.filter(({ open }) => !open))?.slot })
  const grown = () => ({ id: dinosaurThat(() => true) })
  const trip = () => ({ trainId: any(me.trips)?.slot })
  const opponent = () => ({ opponent: me.arena.rival?.side.nickname })
  // Drawn from all members, so it can be the player himself.
  const fellow = () => ({ userid: any(tribe?.members ?? [])?.id })
  // Without a running offer this is empty, and the payment for it then has neither product nor
  // price.
  const limited = currentOffer(me, desk.now)
  const byPath: Record<string, () => Fields & { payment?: Fields }> = {
    '/building/finish': building,
    '/building/diamondfinish': building,
    '/building/adSpeed': () => ({ type: 1, id: itemThat(({ until }) => until) }),
    '/map/move': () => ({ movebuilding: range(0, any([0, 1])).map(() => ({ id: 0, serid: byName.serid(), orientation: 1, ...spot() })) }),
    '/map/buy': () => ({
      id: any(range(1, 36).filter((slot) => canClear(me, slot))),
      config: 1 + Math.max(0, ...me.land.map(({ order }) => order)),
    }),
    '/map/finish': plot,
    '/map/diamondfinish': plot,
    '/store/takeout': () => ({ serid: itemThat(({ state }) => state === BuildingState.storage) }),
    '/shop/buyGold': () => ({ id: any(packs.keys()) }),
    '/feed/create': grown,
    '/feed/complete': () => ({ id: any(me.hungry) }),
    '/action/adGift/create': grown,
    '/action/adGift/complete': () => ({ id: any(me.gifts) }),
    '/rescure/runbaby/run': () => ({ babyid: me.release.dinosaur }),
    '/dailyshare/getReward': () => ({ id: any(dailyRewarded).id }),
    '/system/share': () => ({ source: any([dailyInvitation, ...onceRewarded.map(({ id }) => id)]) }),

    '/dinosaur/upgrade': () => ({ id: dinosaurThat(({ state }) => stageAfter[state]), index: any([noSlot, 1]) }),
    '/dinosaur/finish': growing,
    '/dinosaur/diamondfinish': growing,
    '/fertility/start': () => ({ id: any([...pairs].filter(([id, { level }]) => level <= me.level && !owns(me, id)))?.[0] }),
    '/fertility/complete': () => ({ index: 1 + me.breeding.findIndex(({ dinosaur }) => dinosaur) }),
    '/kitchen/buy': () => ({ id: any(foodOffers.keys()) }),
    '/arena/train/cancel': trip,
    '/arena/train/diamondfinish': trip,
    '/arena/formation/setup': () => ({ place1: fighter(), place2: fighter(), place3: 0, place4: 0 }),
    '/arena/fight': opponent,
    '/arena/refresh': opponent,
    '/arena/warLog/replay': () => ({ id: any(me.arena.log)?.id }),
    '/arena/warLog/revenge': () => ({ id: any(me.arena.log.filter(({ canRevenge }) => canRevenge))?.id }),

    '/friend/response': () => ({ friendId: any(requestsTo(desk, me))?.asker }),
    '/friend/stole': () => {
      // Falls back on one of `others` when he has no friends. The dinosaur below is taken from
      // this same player, since an id from another park would mean nothing here.
      const friend = desk.find(any(me.friends.ids) ?? other.id)!
      return { friendid: friend.id, serid: any(friend.items.filter(({ model }) => isDinosaurModel(model)))?.id }
    },
    '/friend/accelerate': () => {
      // All three fields come from one site, so that type and id belong together; `serid` repeats
      // the id.
      const site = any(sitesOf(other))
      return { type: site?.type, id: site?.id, serid: site?.id }
    },

    '/guild/joinReq': () => ({ id: other.union.id }),
    '/guild/joinResponse': () => ({ userid: any(tribe?.applicants ?? []) ?? other.id }),
    '/guild/clearReq': () => ({ applicants: tribe?.applicants.map((userid) => ({ userid })) }),
    '/guild/forceExit': fellow,
    '/guild/changeJob': fellow,
    '/guild/gift/reward': () => ({ id: any(me.union.gifts)?.id }),
    '/guild/msgBoard/delete': () => ({ id: any(tribe?.board ?? [])?.id }),

    '/shop/recharge/wx': () => priced(any(diamondPacks.map((pack) => [pack.id, pack]))),
    '/shop/recharge/wxGift': () => priced(any(giftBoxes)),
    '/shop/recharge/wxActivityGift': () => paid(limited?.id, limited?.price),
    '/shop/recharge/wxMonthlyCard': () => {
      // This request names its product by `productid`, so the usual `id` of `paid` is replaced.
      const { id, price } = any(cards)
      return paid(id, price, { productid: id })
    },
    '/shop/recharge/wxTimeLimitBundle': () => priced(any([...bundles].map(([id, { salePrice }]) => [id, { price: salePrice }]))),
    '/shop/recharge/dailyGift': () => {
      // The bundles go by the player's level; at a level without a row the price stays undefined.
      // The price column and the product below both belong to bundle 1.
      const price = dailyBundles.get(me.level)?.price_bundle_1
      return paid(dailyBundleProduct(1), price, { num: price })
    },
    '/activity/piggybank/reward': () => ({ orderId: noOrder }),
    '/action/timeLimitBundle/create': () => ({ id: any(bundles.keys()) }),
    '/action/activity/buildingReward': () => ({ id: me.dated.limited }),
    '/action/contiRechargeActivity/getReward': () => ({ activityId: fiveDaysOf(me, desk.now)?.id }),
    '/action/luckyCat/reward': () => ({ id: me.dated.catRound }),
    '/action/moon/buy': () => ({ num: between(chance, 1, 100) }),
    '/action/moon/buildingReward': () => ({ exchangeId: dinosaurExchange }),
  }

  // The path must be a key of `endpoints`; with any other this line throws.
  const names = Object.keys(endpoints[path].fields)
  // A name whose function finds nothing also falls through to a number: without items, `serid`
  // becomes 0 to 3. Three of the seven choices are 1, which makes it the likeliest if the draw is
  // even.
  const usual = Object.fromEntries(names.map((name) => [name, byName[name]?.() ?? any([0, 1, 1, 1, 2, 2, 3])]))
  // Takes the payment out, so that it isn't sent as a field. A path without a recipe leaves both
  // parts empty.
  const { payment, ...special } = byPath[path]?.() ?? {}
  // Later parts win, so the order matters. An `x` and `y` drawn separately are replaced by one
  // spot with room, and a recipe has the last word even with undefined: if it finds no item, the
  // small number doesn't come back.
  return { fields: { ...usual, ...(names.includes('x') && spot()), ...special }, payment }
}
