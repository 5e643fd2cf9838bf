/*
 * Tests paid offers against a server of their own, from the payment report to what the player has
 * in the end. begin starts a server, enters a player without money and returns helpers that pay,
 * buy cards and place houses. The tests mostly compare the replies with the saved player, and move
 * the server's clock to reach the next day or the end of a card. Calls within one array are
 * awaited in turn, so their order matters.
 */
import { expect, test } from 'vitest'
import { ConstForGame, DailyTaskTarget, dayLength, LimitedStatus, Model } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import { openSlots } from '../../park/ground'
import { goodsOf, tasks } from '../../tables'
import { ownServer } from '../../testing/ownServer'

async function begin(offers = 'yes') {
  const server = await ownServer('--offers', offers)
  const ann = await server.enter('ann')
  // Starting from zero makes the later balance equal to what has been delivered.
  server.change(ann.login, { level: 3, coins: 0, diamonds: 0 })
  let orders = 0
  /** Has the till report a payment, and gives the order's id if it has taken it. */
  const pay = async (productid: number, price: number) => {
    // A refused report uses up a number too, so no id is ever sent twice by this helper.
    const orderid = `order${++orders}`
    const { ret } = await ann.send('/payment/report', { orderid, productid, price })
    return ret === 0 ? orderid : undefined
  }
  const card = async (productid: number, price: number) =>
    ann.send('/shop/recharge/wxMonthlyCard', { productid, orderid: await pay(productid, price) })
  // The timestamp also moves the place: 1 gives x 45 and 2 gives x 49, so a second house isn't
  // refused for standing on the first.
  const place = (path: string, timestamp = 1) =>
    ann.send(`/action/${path}/buildingReward`, { x: 41 + 4 * timestamp, y: 45, orientation: 1, timestamp })
  return { server, ...ann, pay, card, place, saved: () => server.saved(ann.login) }
}

const [refused, late] = [{ ret: codes.refused }, { ret: codes.late }]

// The columns are the endpoint, its fields, the product paid for, its price and the goods expected
// in the reply.
test.each([
  ['wx', { id: 10002 }, 10002, 30, { addDiamond: 600 }],
  ['wxGift', { id: 30001 }, 30001, 6, { addDiamond: 80, addGold: 10_000, giftBuyId: 30001 }],
  ['wxTimeLimitBundle', { id: 50002 }, 50002, 12, { addGold: 180_000 }],
  ['wxTimeLimitBundle', { id: 50102 }, 50102, 12, { addDiamond: 240 }],
  ['dailyGift', { num: 12 }, 80002, 12, { addGold: 156_000 }],
  ['wxMonthlyCard', { productid: 40003 }, 40003, 30, {}],
])('%s is delivered once, for its payment, and told as often as the game asks', async (name, fields, product, price, goods) => {
  const { server, send, pay, park, saved } = await begin()
  const bob = await server.enter('bob')
  // Bob's order is real but not Ann's, so her asking for it must fail just like an unknown one.
  await bob.send('/payment/report', { orderid: 'his', productid: product, price })
  // One less than the price, and the right price for a neighbouring product id, are both turned
  // down.
  expect([await pay(product, price - 1), await pay(product + 1, price)]).toEqual([undefined, undefined])
  const confirm = (orderid?: string) => send(`/shop/recharge/${name}`, { ...fields, orderid })
  for (const orderid of ['unknown', 'his']) expect(await confirm(orderid)).toEqual({ ret: codes.noOrder })

  const orderid = await pay(product, price)
  // Read before the game confirms: the goods are already there after the payment report, and the
  // confirmation only tells of them.
  const { coins, diamonds, cardUntil } = saved()
  const first = await confirm(orderid)
  expect(first).toMatchObject({ ret: 0, ...goods, gold: coins, diamond: diamonds })
  expect([coins, diamonds]).toEqual([first.addGold ?? 0, first.addDiamond ?? 0])

  // The till reports again when it has heard nothing.
  expect(await send('/payment/report', { orderid, productid: product, price })).toMatchObject({ ret: 0 })
  await park()
  expect(await confirm(orderid)).toMatchObject(first)
  // Neither the second report nor the second confirmation has added anything.
  expect(saved()).toMatchObject({ coins, diamonds, cardUntil })
})

test('the first purchase opens the treasure chest, also for whoever made it before that was so', async () => {
  const { server, login, send, pay, park } = await begin()
  const chest = goodsOf.get(30056)!.goodsId
  const place = () => send('/building/buy', { goodsid: chest, x: 53, y: 53, orientation: 1, timestamp: 1 })
  expect([await place(), (await park()).dailyunlock]).toEqual([refused, []])
  const orderid = await pay(80001, 6)
  expect((await send('/shop/recharge/dailyGift', { num: 6, orderid })).dailyunlock).toEqual([chest])
  expect(await place()).toMatchObject({ ret: 0 })
  // Takes the unlocked chest away again, as for a player whose purchase came before it was
  // unlocked; loading the park must bring it back.
  server.change(login, { unlocked: [] })
  expect((await park()).dailyunlock).toEqual([chest])
})

test('nobody pays for what he cannot have', async () => {
  const { server, login, pay, saved } = await begin()
  const twice = async (product: number, price: number) => [await pay(product, price), await pay(product, price)].map(Boolean)
  // The second gift box is asked for while the first has not been bought.
  expect(await pay(30002, 18)).toBeUndefined()
  // A gift box, a daily bundle, the trial card and the card for ever.
  const oncePrices = { 30001: 6, 80001: 6, 40002: 0, 40004: 98 }
  // The keys come back as strings, hence Number; the product is passed as the message to show
  // which one failed.
  for (const [product, price] of Object.entries(oncePrices)) expect(await twice(Number(product), price), product).toEqual([true, false])
  const { bank } = saved().events
  // Gives the piggy bank 20 diamonds and a day to run, so that product 1 can be bought; the other
  // events are copied to keep them.
  server.change(login, { events: { ...saved().events, bank: { ...bank, id: 1, until: server.now() + dayLength, diamonds: 20 } } })
  expect(await twice(1, 1)).toEqual([true, false])
  // A daily bundle was bought above, and a day later another one can be.
  server.wait(dayLength)
  expect(await pay(80002, 12)).toBeDefined()
})

test('what an earlier version has left undelivered comes with the next park, once', async () => {
  const { server, login, park, saved } = await begin()
  const orders = [
    { id: 'a', product: 10001, price: 6 },
    // It was dearer then.
    { id: 'b', product: 70001, price: 68 },
    // It was paid twice, and the next box has been bought since.
    { id: 'c', product: 30001, price: 6 },
    { id: 'd', product: 10002, price: 30, receipt: { offer: 'diamonds', reply: { addDiamond: 600 } } },
  ]
  // Orders a to c have no receipt and are still due, while d has one and must not bring its 600
  // diamonds again.
  server.change(login, { offers: { ...saved().offers, giftBox: 30002, orders } })
  const limited = { timeLimitActivityStatus: LimitedStatus.bought, timeLimitActivityId: 70001 }
  // The pack brings 120, being doubled, and the gift box 80. The second park must show the same
  // 200, and the box stays at 30002 though 30001 is delivered late.
  for (const _ of ['first', 'second']) expect(await park()).toMatchObject({ diamond: 120 + 80, giftBuyId: 30002, ...limited })
})

test('without the setting no payment is taken', async () => {
  const { send } = await begin('no')
  expect(await send('/payment/report', { orderid: '1', productid: 10001, price: 6 })).toEqual(refused)
})

test('a pack is doubled once and counts for its task, and the park tells what has been bought', async () => {
  const { server, login, send, pay, card, park, saved } = await begin()
  server.change(login, { level: ConstForGame.Level_Task_Show })
  const pack = async () => (await send('/shop/recharge/wx', { id: 10001, orderid: await pay(10001, 6) })).addDiamond
  // The same pack gives 120 at first and 60 after that.
  expect([await pack(), await pack()]).toEqual([120, 60])
  // Two purchases leave a single task in the list.
  expect(Object.keys(saved().done).map((id) => tasks.get(Number(id))?.target)).toEqual([DailyTaskTarget.recharge])
  await card(40002, 0)
  await pay(80001, 6)
  const { firstRecharge, rechargeProducts, monthCardInfo, dailyGift } = await park()
  // A precision of -4 allows a difference of less than 5000 milliseconds.
  expect(dailyGift).toBeCloseTo(server.now(), -4)
  expect([firstRecharge, monthCardInfo]).toMatchObject([false, { haveTestCard: true }])
  // Only the pack bought above has lost its doubling.
  expect((rechargeProducts as { isDouble: boolean }[]).map(({ isDouble }) => isDouble)).toEqual([false, true, true, true, true, true])
})

test('a card brings land, hut, badge, one house and its daily gift; at its end the house and the badge go', async () => {
  const { server, send, card, place, saved } = await begin()
  const hut = () => send('/building/buy', { goodsid: goodsOf.get(20009)!.goodsId, x: 53, y: 53, orientation: 1, timestamp: 9 })
  // Without a card the hut and the house are late, while the daily gift is plainly refused for
  // want of the house.
  expect([await hut(), await place('monthlyCard'), await send('/action/monthlyCard/collect')]).toEqual([late, late, refused])

  const { endtime } = await card(40003, 30)
  // Rounded down, as the card may run for some hours more than its 30 days.
  expect(Math.floor((Number(endtime) - server.now()) / dayLength)).toBe(30)
  // A second card adds its 30 days to the end of the first and doesn't count from today.
  expect(await card(40003, 30)).toMatchObject({ endtime: Number(endtime) + 30 * dayLength })
  expect(openSlots(saved())).toEqual(expect.arrayContaining([15, 22]))
  expect([saved().vipType, (await hut()).ret, (await place('monthlyCard')).ret, await place('monthlyCard', 2)]).toEqual([1, 0, 0, refused])
  for (const _ of ['today', 'tomorrow']) {
    expect(await send('/action/monthlyCard/collect')).toMatchObject({ addDiamond: 30, addGold: 2000, addFood: 5 })
    expect(await send('/action/monthlyCard/collect')).toEqual(refused)
    server.wait(dayLength)
  }

  // With the two days of the loop this makes 61. The cards end less than 31 + 30 days after the
  // start, so both are over.
  server.wait(59 * dayLength)
  // The hut, model 20009, stays when the house goes.
  expect([saved().vipType, saved().items.map(({ model }) => model)]).toEqual([0, [20009]])
  await card(40004, 98)
  expect(saved().vipType).toBe(2)
})

test.each([
  ['yes', 1, true],
  ['no', 0, false],
])('nine videos earn the house once; with offers "%s" its card has badge %i', async (offers, vipType, isCheaper) => {
  const { server, login, send, place, saved } = await begin(offers)
  // Eight videos are one short, so the house is still refused.
  for (let i = 0; i < 8; i++) await send('/action/virMonthCard/watchAD')
  expect(await place('virMonthCard')).toEqual(refused)
  for (const _ of ['ninth', 'one too many']) expect(await send('/action/virMonthCard/watchAD')).toMatchObject({ watchTimes: 9 })
  const placed = await place('virMonthCard')
  expect(await place('virMonthCard', 2)).toEqual(refused)
  expect(saved()).toMatchObject({ vipType, cardUntil: placed.endtime, items: [{ model: Model.diamondHouse }] })

  const { goodsId, tradingValue } = goodsOf.get(40002)!
  // He gets exactly the full price, so coins left after buying show that the card made it cheaper.
  server.change(login, { level: 10, coins: tradingValue })
  expect(await send('/building/buy', { goodsid: goodsId, x: 53, y: 53, orientation: 1, timestamp: 9 })).toMatchObject({ ret: 0 })
  expect(saved().coins > 0).toBe(isCheaper)

  server.wait(4 * dayLength)
  // Waiting doesn't open the trial again: it still reads as placed and gives no second house.
  expect([await send('/action/virMonthCard/info'), await place('virMonthCard', 2)]).toMatchObject([{ status: 2 }, refused])
})

test.each([
  ['yes', [codes.done, codes.late]],
  ['no', [codes.late, codes.late]],
])("with offers '%s' the house's harvest can be tried without it: %j", async (offers, codes) => {
  // The codes of the row hide the imported ones in here. With offers the first try succeeds and
  // the second is late; without them both are late.
  const { send } = await begin(offers)
  expect([(await send('/building/speedCollect')).ret, (await send('/building/speedCollect')).ret]).toEqual(codes)
})
