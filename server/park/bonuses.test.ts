/*
 * Buys goods through a running server to see what a tribe's techs and a month card take off price
 * and building time. Each case hands its techs, card or tribe to one helper, which starts a server
 * of its own, sends a single purchase and returns the reply with the cost and time worked out.
 */
import { expect, onTestFinished, test } from 'vitest'
import { dayLength } from '../../src/model/rules'
import { goodsOf, modelRow } from '../tables'
import { startServer } from '../testing'
import { blankUnion } from '../union/state'
import type { Player } from './Player'

const [dinosaur, stall, bush, hut, drum] = [40002, 20020, 30002, 20001, 30052]

async function buy(model: number, fields: (now: number) => Partial<Player>) {
  const server = await startServer('--offers', 'yes')
  onTestFinished(() => server.close())
  const { login, send } = await server.enter('ann')
  // The given fields come last and override the defaults, but coins must stay at 100,000, from
  // which the price paid is reckoned.
  server.change(login, { level: 10, coins: 100_000, contribution: 400, ...fields(server.now()) })
  const reply = await send('/building/buy', { goodsid: goodsOf.get(model)!.goodsId, x: 45, y: 45, orientation: 1, timestamp: 1 })
  const [item] = server.saved(login).items
  // What stands at once has an end of 0, so the negative difference counts as 0.
  return { reply, paid: 100_000 - Number(reply.gold), time: item && Math.max(0, item.until - item.collected) }
}

test.each([
  ['a dinosaur', dinosaur, 3, 4],
  ['a stall', stall, 5, 8],
  ['a decoration', bush, 12, 100],
  ['a hut', hut, 0, 0],
])("the tribe's techs cut price and time of %s", async (_, model, offPrice, offTime) => {
  const row = modelRow(model)!
  const seconds = 'buildingTime' in row ? row.buildingTime : row.buildTime_lv1
  // Seconds become ms and percent at once: 60 s cut by 4 gives 60 * 10 * 96 = 57,600 ms.
  expect(await buy(model, () => ({ techs: { 102: 2, 103: 3, 104: 4, 106: 5, 107: 6 } }))).toMatchObject({
    paid: Math.floor((goodsOf.get(model)!.tradingValue * (100 - offPrice)) / 100),
    time: seconds * 10 * (100 - offTime),
  })
})

test('the rare dinosaurs cost what is listed, also with card and techs', async () => {
  const { reply } = await buy(40082, (now) => ({ diamonds: 600, techs: { 103: 3 }, cardUntil: now + dayLength }))
  expect(reply.diamond).toBe(600 - goodsOf.get(40082)!.tradingValue)
})

test('a month card cuts only while it runs', async () => {
  const price = goodsOf.get(dinosaur)!.tradingValue
  expect((await buy(dinosaur, (now) => ({ cardUntil: now + dayLength }))).paid).toBeLessThan(price)
  // The end itself is already too late, since a card needs now < cardUntil.
  expect((await buy(dinosaur, (now) => ({ cardUntil: now }))).paid).toBe(price)
})

test("a tribe's goods are had for contribution, from their level on", async () => {
  const union = { ...blankUnion(), id: 1 }
  // The level suffices here, so the refusal comes from the membership check after it.
  expect((await buy(drum, () => ({ techs: { 101: 2 } }))).reply).toEqual({ ret: 1091 })
  expect((await buy(drum, () => ({ union, techs: { 101: 1 } }))).reply).toEqual({ ret: 9999 })
  // The drum costs 300, as 400 leaves 100 below, so 299 is just short.
  expect((await buy(drum, () => ({ union, techs: { 101: 2 }, contribution: 299 }))).reply).toEqual({ ret: 102 })
  expect((await buy(drum, () => ({ union, techs: { 101: 2 } }))).reply).toMatchObject({ ret: 0, donate: 100 })
})
