import { expect, test } from 'vitest'
import { dayLength, Model } from '../../../src/model/rules'
import { openSlots } from '../../park/ground'
import { goodsOf } from '../../tables'
import { ownServer } from '../../testing/ownServer'

async function begin(offers = 'yes') {
  const server = await ownServer('--offers', offers)
  const ann = await server.enter('ann')
  server.change(ann.login, { level: 3, coins: 0, diamonds: 0 })
  let orders = 0
  /** Has the till report a payment, and gives its order's id. */
  const pay = async (productid: number, price: number) => {
    const orderid = `order${++orders}`
    await ann.send('/payment/report', { orderid, productid, price })
    return orderid
  }
  const card = async (productid: number, price: number) =>
    ann.send('/shop/recharge/wxMonthlyCard', { productid, orderid: await pay(productid, price) })
  const place = (path: string, timestamp = 1) =>
    ann.send(`/action/${path}/buildingReward`, { x: 41 + 4 * timestamp, y: 45, orientation: 1, timestamp })
  return { server, ...ann, pay, card, place, saved: () => server.saved(ann.login) }
}

const refused = { ret: 9999 }

test.each([
  ['wx', { id: 10002 }, 10002, 30, { addDiamond: 600 }],
  ['wxGift', { id: 30001 }, 30001, 6, { addDiamond: 80, addGold: 10_000, giftBuyId: 30001 }],
  ['wxTimeLimitBundle', { id: 50002 }, 50002, 12, { addGold: 180_000 }],
  ['dailyGift', { num: 12 }, 80002, 12, { addGold: 156_000 }],
  ['wxMonthlyCard', { productid: 40003 }, 40003, 30, {}],
])('%s delivers an order once, and only one that was paid for it', async (name, fields, product, price, goods) => {
  const { server, send, pay, saved } = await begin()
  const path = `/shop/recharge/${name}`
  const bob = await server.enter('bob')
  await bob.send('/payment/report', { orderid: 'his', productid: product, price })
  for (const orderid of ['unknown', 'his', await pay(product, price - 1), await pay(product + 1, price)])
    expect(await send(path, { ...fields, orderid })).toEqual(refused)

  const orderid = await pay(product, price)
  const first = await send(path, { ...fields, orderid })
  expect(first).toMatchObject({ ret: 0, ...goods })
  const { coins, diamonds, cardUntil } = saved()
  expect([coins, diamonds]).toEqual([first.addGold ?? 0, first.addDiamond ?? 0])

  expect(await send('/payment/report', { orderid, productid: product, price })).toEqual(refused)
  expect(await send(path, { ...fields, orderid })).toMatchObject({ ...first, gold: coins, diamond: diamonds })
  expect(saved()).toMatchObject({ coins, diamonds, cardUntil })
})

test('what was paid and never asked for comes with the next park, once, and is not paid twice meanwhile', async () => {
  const { send, pay, park, saved } = await begin()
  const pack = await pay(10001, 6)
  expect(await send('/payment/report', { orderid: 'again', productid: 10001, price: 6 })).toEqual(refused)
  const [box, bundle, daily, card] = [
    [30001, 6],
    [50002, 12],
    [80002, 12],
    [40003, 30],
  ]
  const [boxOutOfTurn, underpaid] = [
    [30003, 30],
    [10002, 29],
  ]
  for (const [product, price] of [box, bundle, daily, card, boxOutOfTurn, underpaid]) await pay(product, price)

  const goods = { diamonds: 120 + 80, coins: 10_000 + 180_000 + 156_000, vipType: 1 }
  expect(await park()).toMatchObject({ diamond: goods.diamonds, gold: goods.coins, giftBuyId: 30001, firstRecharge: false })
  await park()
  expect(await send('/shop/recharge/wx', { id: 10001, orderid: pack })).toMatchObject({ addDiamond: 120 })
  expect(saved()).toMatchObject(goods)
})

test('without the setting no payment is taken', async () => {
  const { send, card } = await begin('no')
  expect(await send('/payment/report', { orderid: '1', productid: 10001, price: 6 })).toEqual(refused)
  expect(await card(40002, 0)).toEqual(refused)
})

test('a pack is doubled once, boxes go in order, a daily bundle and the test card have their limits', async () => {
  const { server, send, pay, card, park } = await begin()
  const pack = async () => (await send('/shop/recharge/wx', { id: 10001, orderid: await pay(10001, 6) })).addDiamond
  expect([await pack(), await pack()]).toEqual([120, 60])
  expect(await send('/shop/recharge/wxGift', { id: 30002, orderid: await pay(30002, 18) })).toEqual(refused)
  expect([(await card(40002, 0)).ret, (await card(40002, 0)).ret]).toEqual([0, 9999])
  const daily = async () => (await send('/shop/recharge/dailyGift', { num: 6, orderid: await pay(80001, 6) })).ret
  expect([await daily(), await daily()]).toEqual([0, 9999])
  server.wait(dayLength)
  const { firstRecharge, rechargeProducts, monthCardInfo, dailyGift } = await park()
  // The bundle that was one too many has waited for this day.
  expect(dailyGift).toBeCloseTo(server.now(), -4)
  expect([firstRecharge, monthCardInfo]).toMatchObject([false, { haveTestCard: true }])
  expect((rechargeProducts as { isDouble: boolean }[]).map(({ isDouble }) => isDouble)).toEqual([false, true, true, true, true, true])
})

test('a card brings land, hut, badge, one house and its daily gift; at its end the house and the badge go', async () => {
  const { server, send, card, place, saved } = await begin()
  const hut = () => send('/building/buy', { goodsid: goodsOf.get(20009)!.goodsId, x: 53, y: 53, orientation: 1, timestamp: 9 })
  expect([await hut(), await place('monthlyCard'), await send('/action/monthlyCard/collect')]).toEqual([refused, refused, refused])

  const { endtime } = await card(40003, 30)
  expect(Math.floor((Number(endtime) - server.now()) / dayLength)).toBe(30)
  expect(await card(40003, 30)).toMatchObject({ endtime: Number(endtime) + 30 * dayLength })
  expect(openSlots(saved())).toEqual(expect.arrayContaining([15, 22]))
  expect([saved().vipType, (await hut()).ret, (await place('monthlyCard')).ret, await place('monthlyCard', 2)]).toEqual([1, 0, 0, refused])
  for (const _ of ['today', 'tomorrow']) {
    expect(await send('/action/monthlyCard/collect')).toMatchObject({ addDiamond: 30, addGold: 2000, addFood: 5 })
    expect(await send('/action/monthlyCard/collect')).toEqual(refused)
    server.wait(dayLength)
  }

  server.wait(59 * dayLength)
  expect([saved().vipType, saved().items.map(({ model }) => model)]).toEqual([0, [20009]])
  await card(40004, 98)
  expect(saved().vipType).toBe(2)
})

test.each([
  ['yes', 1, true],
  ['no', 0, false],
])('nine videos earn the house once; with offers "%s" its card has badge %i', async (offers, vipType, isCheaper) => {
  const { server, login, send, place, saved } = await begin(offers)
  for (let i = 0; i < 8; i++) await send('/action/virMonthCard/watchAD')
  expect(await place('virMonthCard')).toEqual(refused)
  for (const _ of ['ninth', 'one too many']) expect(await send('/action/virMonthCard/watchAD')).toMatchObject({ watchTimes: 9 })
  const placed = await place('virMonthCard')
  expect(await place('virMonthCard')).toMatchObject(placed)
  expect(saved()).toMatchObject({ vipType, cardUntil: placed.endtime, items: [{ model: Model.diamondHouse }] })

  const { goodsId, tradingValue } = goodsOf.get(40002)!
  server.change(login, { level: 10, coins: tradingValue })
  expect(await send('/building/buy', { goodsid: goodsId, x: 53, y: 53, orientation: 1, timestamp: 9 })).toMatchObject({ ret: 0 })
  expect(saved().coins > 0).toBe(isCheaper)

  server.wait(4 * dayLength)
  expect([await send('/action/virMonthCard/info'), await place('virMonthCard', 2)]).toMatchObject([{ status: 2 }, refused])
})

test.each([
  ['yes', [0, 9999]],
  ['no', [9999, 9999]],
])("with offers '%s' the house's harvest can be tried without it: %j", async (offers, codes) => {
  const { send } = await begin(offers)
  expect([(await send('/building/speedCollect')).ret, (await send('/building/speedCollect')).ret]).toEqual(codes)
})
