/*
 * Sends kitchen, patrol and trip requests to one running server, whose players begin in the
 * started park, and compares the replies with what was saved. A new player with a fixed purse for
 * each case lets the expected amounts be read off directly. The clock moves on for all players
 * with server.wait, so end times are compared with server.now() or with an earlier end.
 */
import { afterAll, describe, expect, test } from 'vitest'
import { BuildingState, dayLength } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import type { Player } from '../../park/Player'
import { pairs, techLevels } from '../../tables'
import { startServer } from '../../testing'
import { minute } from '../../time'

const server = await startServer('--park', 'started')
afterAll(server.close)

let players = 0

/** A new player in the started park, below the level at which tasks pay. */
async function begin(fields: Partial<Player> = {}) {
  const { login, send, park } = await server.enter(`cook${++players}`)
  server.change(login, { level: 6, xp: 0, coins: 5000, diamonds: 50, patrolFood: 0, fightFood: 0, ...fields })
  return { send, park, saved: () => server.saved(login) }
}

describe('the kitchen', () => {
  // From 5000 coins and 50 diamonds, offer 1 takes 200 coins and offer 5 takes 5 diamonds, while 3
  // and 6 leave the purse as it is.
  test.each([
    [1, { coins: 4800, diamonds: 50, patrolFood: 1, fightFood: 0 }],
    [5, { coins: 5000, diamonds: 45, patrolFood: 0, fightFood: 80 }],
    [3, { coins: 5000, diamonds: 50, patrolFood: 3, fightFood: 0 }],
    [6, { coins: 5000, diamonds: 50, patrolFood: 0, fightFood: 50 }],
  ])('sells offer %i', async (id, left) => {
    const { send, saved } = await begin()
    await send('/kitchen/buy', { id })
    expect(saved()).toMatchObject(left)
  })

  test('refuses what is unknown, too dear or used up, until the next day', async () => {
    // One coin short of offer 1, and too few diamonds for offer 2. A purchase that fails for want
    // of money isn't counted: offer 1 still has its 10 afterwards.
    const { send, park, saved } = await begin({ coins: 199, diamonds: 4 })
    const buy = async (id: number) => (await send('/kitchen/buy', { id })).ret
    expect([await buy(9), await buy(1), await buy(2)]).toEqual([codes.refused, codes.coins, codes.diamonds])
    expect([await buy(3), await buy(3), await buy(3), await buy(3)]).toEqual([0, 0, 0, codes.refused])
    expect(saved().patrolFood).toBe(9)
    const left = (videos: number) => [1, 3, 6].map((id, i) => ({ id, leftTimes: [10, videos, 3][i] }))
    expect((await park()).foodBuyInfo).toEqual(left(0))
    server.wait(dayLength)
    // The new day brings back three purchases of offer 3, and this request takes one of them.
    expect((await send('/kitchen/buy', { id: 3 })).foodBuyInfo).toEqual(left(2))
  })
})

describe('a patrol', () => {
  test('is tamed once, and each meal adds to the time that it has left', async () => {
    // Taming takes 5 and the two accepted meals take 2 and 3, so 4 of the 14 are left, too few to
    // tame patrol 3.
    const { send, saved } = await begin({ patrolFood: 14 })
    const feed = (num: number) => send('/kitchen/feed', { id: 2, num })
    const tame = async (id: number) => (await send('/kitchen/police/unlock', { id })).ret
    expect((await feed(1)).ret).toBe(codes.refused)
    expect([await tame(2), await tame(2), await tame(6)]).toEqual([0, codes.refused, codes.refused])
    // With 9 left, 10 is too much; a negative number would otherwise add to the stock.
    for (const num of [0, -3, 10]) expect((await feed(num)).ret).toBe(codes.refused)
    const first = Number((await feed(2)).endTime)
    expect((first - server.now()) / minute).toBeCloseTo(60, 0)
    // The second meal counts from the end of the first, not from the present: 3 portions of 30
    // minutes make 90.
    expect(await feed(3)).toMatchObject({ id: 2, endTime: first + 90 * minute })
    expect([await tame(3), saved().patrolFood]).toEqual([codes.refused, 4])
  })

  test("works longer with the tribe's tech, and counts for the daily task", async () => {
    const { send, saved } = await begin({ level: 8, patrolFood: 1, techs: { 105: 1 } })
    // The exact difference below holds only because this patrol is still running; an expired one
    // would count from about the present.
    const before = saved().patrols[0].until
    const reply = await send('/kitchen/feed', { id: 1, num: 1 })
    expect(Number(reply.endTime) - before).toBe((30 + techLevels.get(10501)!.param) * minute)
    expect(reply.changeTaskInfo).toMatchObject([{ status: 1 }])
  })
})

describe('a trip', () => {
  const dinosaurId = 40001
  const xpOf = ({ fighters }: Player) => fighters.find(({ dinosaur }) => dinosaur === dinosaurId)!.xp

  test('takes one free fighter out of the formation, and ends by itself', async () => {
    // The dinosaur stands in two places of the formation and must leave both. Only the accepted
    // trip is paid, so 500 of the 5000 coins are gone.
    const { send, saved } = await begin({ formation: [dinosaurId, 40002, dinosaurId, 0] })
    const start = async (trainId: number, who: number) => (await send('/arena/train', { trainId, dinosaurId: who })).ret
    expect(await start(1, dinosaurId)).toBe(0)
    for (const [slot, who] of [
      [1, 40002],
      [2, dinosaurId],
      [2, 40005],
      [4, 40002],
    ])
      expect(await start(slot, who)).toBe(codes.refused)
    expect(saved()).toMatchObject({ coins: 4500, formation: [0, 40002, 0, 0] })
    server.wait(120 * minute)
    // Once its time is up the trip is settled without a request, so neither way of ending it early
    // finds it, and its xp has been paid.
    for (const end of ['cancel', 'diamondfinish']) expect((await send(`/arena/train/${end}`, { trainId: 1 })).ret).toBe(codes.refused)
    expect(xpOf(saved())).toBe(30)
  })

  test('is not for a parent during its date', async () => {
    const [child, { source1 }] = [...pairs].find(([, pair]) => pair.source1 === dinosaurId)!
    const { send } = await begin({ breeding: [{ unlocked: true, dinosaur: child, until: server.now() + minute }] })
    expect((await send('/arena/train', { trainId: 1, dinosaurId: source1 })).ret).toBe(codes.refused)
    // The child hasn't been fetched and still fills the slot, but the parent may travel as soon as
    // the date's time is up.
    server.wait(minute)
    expect((await send('/arena/train', { trainId: 1, dinosaurId: source1 })).ret).toBe(0)
  })

  test.each([
    [[0, 0, 0, 0], codes.refused],
    [[0, 0, dinosaurId, 0], codes.done],
  ])('is for a fighter whose nest is under way only from the formation: %j', async (formation, ret) => {
    // The first player only lends the items of the started park; the second gets them with the one
    // state changed.
    const { items } = (await begin()).saved()
    const growing = items.map((item) => (item.model === dinosaurId ? { ...item, state: BuildingState.nestBuilding } : item))
    const { send } = await begin({ items: growing, formation })
    expect((await send('/arena/train', { trainId: 1, dinosaurId })).ret).toBe(ret)
  })

  // Cancelling gives back half: 5000 - 500 + 250 is 4750. Finishing after 5 minutes takes 11
  // diamonds, gives no coins back and pays the same 30 xp as the whole trip.
  test.each([
    ['cancel', 1, { coins: 4750, diamonds: 50 }, 0],
    ['cancel', 3, { coins: 5000, diamonds: 45 }, 0],
    ['diamondfinish', 1, { coins: 4500, diamonds: 39 }, 30],
  ])('%s of trip %i is paid once', async (end, trainId, purse, xp) => {
    const { send, saved } = await begin()
    await send('/arena/train', { trainId, dinosaurId })
    server.wait(5 * minute)
    const ask = () => send(`/arena/train/${end}`, { trainId })
    expect([(await ask()).ret, (await ask()).ret]).toEqual([0, codes.refused])
    expect(saved()).toMatchObject({ ...purse, trips: [] })
    expect(xpOf(saved())).toBe(xp)
  })
})
