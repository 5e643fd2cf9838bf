/*
 * Plays the offers that depend on the date, each on a server of its own whose clock is set to a
 * day in 2019. A test enters as one player, buys by reporting a payment and then redeeming its
 * order, and moves the clock forward over the start or end of an activity. The answers tell apart
 * what is refused on its day from what comes too late, and the saved player shows what was really
 * given.
 */
import { expect, test } from 'vitest'
import { BuildingState, dayLength, Model } from '../../../../src/model/rules'
import { codes } from '../../../net/endpoint'
import { build } from '../../../park/items'
import { readSettings } from '../../../settings'
import { goodsOf, limitedDinosaurs } from '../../../tables'
import type { Answer } from '../../../testing'
import { ownServer } from '../../../testing/ownServer'

/**
 * Months count from 1 here, and the time is local, noon unless told otherwise.
 */
const at = (month: number, day: number, hour = 12) => new Date(2019, month - 1, day, hour).getTime()
const [refused, late] = [{ ret: codes.refused }, { ret: codes.late }]
const sweetwing = 40077
const [chest, volcano] = [30056, 30023]

/**
 * The clock can only be moved on, so a test visits its dates in order. The player starts with 1000
 * diamonds and no coins, on which the totals below are built.
 */
async function begin(time: number, ...flags: string[]) {
  const server = await ownServer('--offers', 'yes', ...flags)
  const goTo = (later: number) => server.wait(later - server.now())
  goTo(time)
  const ann = await server.enter('ann')
  server.change(ann.login, { level: 3, coins: 0, diamonds: 1000 })
  let orders = 0
  // Pays first and then asks for the goods with the same order id. If the payment itself is
  // refused, that code is the answer and the goods are never asked for.
  const buy = async (path: string, id: number, price: number) => {
    const orderid = `order${++orders}`
    const { ret } = await ann.send('/payment/report', { orderid, productid: id, price })
    return ret ? ({ ret } as Answer) : ann.send(`/shop/recharge/${path}`, { id, orderid })
  }
  // The timestamp also moves the place: 1 gives x 45 and 2 gives x 49, so a second try is not
  // refused merely because the first stands there.
  const place = (path: string, fields: object, timestamp = 1) =>
    ann.send(path, { ...fields, x: 41 + 4 * timestamp, y: 45, orientation: 1, timestamp })
  return { server, ...ann, goTo, buy, place, recharge: () => buy('wx', 10002, 30), saved: () => server.saved(ann.login) }
}

test('a date sets the clock and has parks of its own', () => {
  const { clock, data } = readSettings(['--date', '2019-10-02'])
  expect(new Date(Date.now() + clock).toDateString()).toBe('Wed Oct 02 2019')
  const dataOn = (date: string) => readSettings(['--date', date]).data
  // Dates within one festival share a folder, while another festival, or no date at all, has a
  // different one.
  expect(dataOn('2019-10-05')).toBe(data)
  expect([readSettings().data, dataOn('2019-09-10')]).not.toContain(data)
  // A date cannot be combined with a clock or a folder of one's own, and must be a day that
  // exists.
  for (const words of ['2019-10-02 --clock 3h', '2019-10-02 --files dist', '2019-02-30', 'soon'])
    expect(() => readSettings(['--date', ...words.split(' ')]), words).toThrow()
})

test('the lucky cat pays more than it takes, on its days only, and its last round needs a month card', async () => {
  const { server, login, send, goTo, saved } = await begin(at(9, 30, 23))
  expect(await send('/action/luckyCat/reward')).toEqual(late)
  goTo(at(10, 7, 23))
  // One diamond short of the first round's 10.
  server.change(login, { diamonds: 9 })
  expect(await send('/action/luckyCat/reward')).toEqual({ ret: codes.diamonds })
  server.change(login, { diamonds: 1000 })
  for (const cost of [10, 30, 80, 200, 500]) {
    // The fifth round is refused although the diamonds would suffice; with the card the same
    // request succeeds.
    if (cost === 500) {
      expect(await send('/action/luckyCat/reward')).toEqual(refused)
      server.change(login, { cardUntil: at(11, 1) })
    }
    const before = saved().diamonds
    const { addDiamond, diamond } = await send('/action/luckyCat/reward')
    expect(addDiamond).toBeGreaterThan(cost)
    expect(diamond).toBe(before - cost + Number(addDiamond))
  }
  expect(await send('/action/luckyCat/reward')).toEqual(refused)
  // Only entries after the third are asked for. The refused tries have left none, so the five
  // rounds are numbered 1 to 5.
  expect((await send('/action/luckyCat/refresh', { maxId: 3 })).logs).toMatchObject([{ id: 4 }, { id: 5 }])
})

test('neighbours play the lucky cat too', async () => {
  const { send, goTo } = await begin(at(10, 2), '--neighbours', 'lively')
  await send('/action/luckyCat/getNextId')
  // She plays no round herself, so whatever the log holds after three hours comes from the
  // neighbours.
  goTo(at(10, 2, 15))
  expect((await send('/action/luckyCat/refresh', { maxId: 0 })).logs).not.toHaveLength(0)
})

test('moon cakes are bought, found and traded, and are gone with the festival', async () => {
  const { server, login, send, place, goTo } = await begin(at(9, 15))
  expect(await send('/action/moon/exchange', { exchangeId: 1 })).toEqual(refused)
  expect(await send('/action/moon/buy', { num: -10 })).toEqual(refused)
  // A cake costs 3 diamonds: 334 would take 1002 of her 1000, while 250 take 750 and leave 250.
  expect(await send('/action/moon/buy', { num: 334 })).toEqual({ ret: 101 })
  expect(await send('/action/moon/buy', { num: 250 })).toMatchObject({ diamond: 250, moonCakeNum: 250 })
  expect(await send('/action/moon/exchange', { exchangeId: 2 })).toMatchObject({ diamond: 300, addGold: 0, moonCakeNum: 220 })
  // The third exchange is the dinosaur, which has to be placed and so goes through a request of
  // its own.
  expect(await send('/action/moon/exchange', { exchangeId: 3 })).toEqual(refused)
  // The only keeper is busy, and the dinosaur does without.
  server.change(login, { land: [{ slot: 34, order: 1, open: false, until: at(9, 16), speedUps: 0 }] })
  expect(await place('/action/moon/buildingReward', { exchangeId: 3 })).toMatchObject({ serid: sweetwing })
  expect(await send('/user/getUserUseInfo')).toMatchObject({ keeperuseinfo: [{ type: 3, id: 34, num: 1 }] })
  // 120 cakes are left after the first, which cost 100, so it is not for want of cakes that a
  // second is refused.
  expect(await place('/action/moon/buildingReward', { exchangeId: 3 }, 2)).toEqual(refused)

  server.desk((desk) => build(desk.find(Number(login.userId))!, desk.now, Model.warehouse, { x: 52, y: 52, direction: 1 }))
  server.change(login, { gifts: [sweetwing] })
  expect(await send('/action/adGift/complete', { id: sweetwing, succ: true })).toMatchObject({ addMoonCake: 2 })
  expect(await send('/action/moon/getInfo')).toMatchObject({ moonCakeNum: 122 })
  // Midnight after the festival's last day: the 122 cakes are gone at once.
  goTo(at(9, 16, 0))
  expect(await send('/action/moon/getInfo')).toMatchObject({ moonCakeNum: 0 })
  expect(await send('/action/moon/exchange', { exchangeId: 1 })).toEqual(late)
})

test('a limited dinosaur needs its payment, and can be placed after its activity', async () => {
  const { park, buy, place, goTo, saved } = await begin(at(8, 21))
  const put = (timestamp?: number) => place('/action/activity/buildingReward', { id: 70002 }, timestamp)
  expect(await put()).toEqual(refused)
  // The right product at the wrong price is no payment for it.
  expect(await buy('wxActivityGift', 70002, 1)).toEqual(refused)
  expect(await buy('wxActivityGift', 70002, 30)).toMatchObject({ ret: 0 })
  goTo(at(10, 2))
  // The activity is over, but is still shown because she has paid and not yet placed the dinosaur.
  // Once it stands, the status goes to 0.
  expect(await park()).toMatchObject({ timeLimitActivityStatus: 1, timeLimitActivityId: 70002 })
  expect(await put()).toMatchObject({ serid: sweetwing })
  expect(saved().items).toMatchObject([{ state: BuildingState.built }])
  expect(await put(2)).toEqual(refused)
  goTo(at(10, 9))
  expect(await park()).toMatchObject({ timeLimitActivityStatus: 0 })
  expect(await buy('wxActivityGift', 70001, limitedDinosaurs.get(70001)!.price)).toEqual(refused)
})

test('a dinosaur that was paid for with money is neither bought nor exchanged as well, and waits for its place', async () => {
  const { server, login, buy, place, goTo, saved } = await begin(at(8, 21))
  await buy('wxActivityGift', 70002, 30)
  goTo(at(9, 12))
  const { goodsId } = goodsOf.get(sweetwing)!
  // Level, coins, a free keeper and enough cakes are all given, so that only the earlier payment
  // can be the reason for the refusals.
  server.change(login, { level: 40, coins: 1e8, extraKeeperUntil: server.now() + dayLength, dated: { ...saved().dated, moonCakes: 100 } })
  const isPaid = { ret: codes.isPaid }
  expect(await place('/building/buy', { goodsid: goodsId })).toEqual(isPaid)
  expect(await place('/action/moon/buildingReward', { exchangeId: 3 })).toEqual(isPaid)
  expect(await place('/action/activity/buildingReward', { id: 70002 })).toMatchObject({ serid: sweetwing })
})

// The same purchase skips the building time during the activity and has to wait for it a week
// later.
test.each([
  ['during its activity', at(8, 16), BuildingState.built],
  ['at other times', at(8, 23), BuildingState.building],
])('the limited dinosaur from the shop, %s', async (_, time, state) => {
  const { server, login, place, saved } = await begin(time)
  const { goodsId } = goodsOf.get(sweetwing)!
  server.change(login, { level: 40, diamonds: 1e6, coins: 1e8, unlocked: [goodsId], extraKeeperUntil: time + dayLength })
  await place('/building/buy', { goodsid: goodsId })
  expect(saved().items).toMatchObject([{ state }])
})

test('each of five days with a purchase earns an award, and the last opens the extra one', async () => {
  const { send, buy, recharge, goTo } = await begin(at(10, 1))
  // One digit for each award: 0 is not earned, 1 can be claimed, 2 has been given.
  const states = async () =>
    ((await send('/action/contiRechargeActivity/getInfo')).rewardInfos as { status: number }[]).map(({ status }) => status).join('')
  const claim = (rewardId: number) => send('/action/contiRechargeActivity/getReward', { activityId: 2, rewardId })
  // A month card is no purchase that counts towards the five days.
  expect((await buy('wxMonthlyCard', 40002, 0)).dailyunlock).toEqual([])
  expect(await states()).toBe('000000')
  await recharge()
  // A second purchase on the same day earns no second award, so award 2 is refused below.
  await recharge()
  expect(await claim(1)).toMatchObject({ addGold: 5000, gold: 5000 })
  for (const id of [1, 2, 6]) expect(await claim(id)).toEqual(refused)
  // The days need not follow each other. With the first of October these make five, and the last
  // purchase unlocks the volcano.
  for (const day of [2, 4, 5, 7]) {
    goTo(at(10, day))
    expect((await recharge()).dailyunlock).toEqual(day === 7 ? [chest, volcano] : [chest])
  }
  // The first was claimed, the next four wait, and the sixth was given together with the volcano.
  expect(await states()).toBe('211112')
  goTo(at(10, 8))
  expect(await send('/action/contiRechargeActivity/getInfo')).toEqual({ ret: 0, activityid: 0 })
  expect(await claim(2)).toEqual(late)
})

test('a red envelope is drawn once for each opening, and the second kind waits for a purchase', async () => {
  const { send, recharge, goTo } = await begin(at(10, 1, 13))
  const { num } = await send('/action/redpacket/create', { type: 2 })
  expect(num).toBeGreaterThanOrEqual(10)
  // Asking again does not draw again: the amount stays until the next opening.
  expect(await send('/action/redpacket/create', { type: 2 })).toMatchObject({ num })
  expect(await send('/action/redpacket/getinfo')).toMatchObject({ adStatus: 0, rechargeStatus: 3, leftRechargeNum: 2000 - Number(num) })
  // The first kind is too late at this hour. The second is refused for want of a purchase.
  for (const [i, answer] of [late, refused].entries()) expect(await send('/action/redpacket/reward', { type: i + 1 })).toEqual(answer)
  // The game has seen the first winner of the other pool.
  expect(await send('/action/redpacket/refresh', { maxAdId: 1, maxRechargeId: 0 })).toMatchObject({ adInfos: [], rechargeInfos: [{ num }] })
  await recharge()
  expect(await send('/action/redpacket/reward', { type: 2 })).toMatchObject({ addDiamond: num })
  expect(await send('/action/redpacket/reward', { type: 2 })).toEqual(refused)
  // At eight in the evening another opening has begun, with a full pool and nothing drawn.
  goTo(at(10, 1, 20))
  expect(await send('/action/redpacket/getinfo')).toMatchObject({ rechargeStatus: 0, leftRechargeNum: 2000 })
})

test("the host's awards come once, and the service's only after the tutorial", async () => {
  const { server, login, send, park } = await begin(at(10, 1))
  server.change(login, { step: 3 })
  const results = async (...paths: string[]) => {
    const codes = []
    for (const path of paths) codes.push((await send(path, { id: 1 })).ret === 0)
    return codes
  }
  const [enter, take, first, again] = [
    '/rewardEnterScene',
    '/getSceneReward',
    '/action/getCustomerReward',
    '/action/getCustomerRewardAgain',
  ]
  // The service refuses during the tutorial. The scene's reward needs an entry first, and entering
  // again does not bring it back.
  expect(await results(first, take, enter, take, enter, take)).toEqual([false, false, true, true, true, false])
  server.change(login, { step: 0 })
  // The second award of the service needs the first, and each comes once.
  expect(await results(again, first, first, again, again)).toEqual([false, true, false, true, false])
  expect(await park()).toMatchObject({ diamond: 1120, sceneRewardInfo: 2, customerRewardStatus: 3 })
})
