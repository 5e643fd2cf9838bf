/*
 * Checks growth stages, slot purchases and dates by sending requests to one running server and
 * reading back what it saved. Each test calls begin for a player of its own, whose stored fields
 * it overwrites, and then compares reply codes with the saved state. The tests share the server
 * and its clock, which server.wait moves forward, so times are reckoned from server.now() and not
 * from fixed dates.
 */
import { afterAll, describe, expect, test } from 'vitest'
import { BuildingState, cut, Model, UnionBuffType } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import { tribeBonus } from '../../park/bonuses'
import type { Item, Player } from '../../park/Player'
import { goodsOf } from '../../tables'
import { startServer } from '../../testing'
import { minute } from '../../time'

const server = await startServer('--offers', 'yes')
afterAll(server.close)

const { building, built, nestBuilt, eggBuilt, hatchDone, storage } = BuildingState
const raptor = 40005
const free = { unlocked: true, dinosaur: 0, until: 0 }
const locked = { ...free, unlocked: false }

/** No daily task pays at this level. */
const beforeTasks = { level: 6 }

let players = 0

/** A new player with these models in these states. */
async function begin(states: Record<number, BuildingState>, fields: Partial<Player> = {}) {
  const { login, send, park } = await server.enter(`keeper${++players}`)
  // The instance id equals the model, so a test can send the model number wherever a request asks
  // for an item. Integer keys come out in ascending order, however they were written, and the
  // items stand 4 apart: x is 43, 47, 51.
  const items = Object.entries(states).map(([key, state], i): Item => {
    const model = Number(key)
    return { id: model, model, state, until: 0, collected: server.now(), x: 43 + 4 * i, y: 43, direction: 1, speedUps: 0 }
  })
  const slots = { hatching: [free, locked, locked], breeding: [free, locked] }
  // Later spreads win, so the given fields can replace the slots as well as the purse. The clone
  // keeps the shared constants free and locked from being changed through a player.
  server.change(login, structuredClone({ level: 10, coins: 10_000, diamonds: 300, items, ...slots, ...fields }))
  const code = async (path: string, asked: object) => (await send(path, asked)).ret
  return { send, code, park, saved: () => server.saved(login) }
}

describe('growth', () => {
  test("the tribe's techs cut a stage's price and time", async () => {
    const { send, saved } = await begin({ [raptor]: built }, { ...beforeTasks, techs: { 102: 2, 103: 3 } })
    // The expected cuts come from the tables by way of tribeBonus. The check that both are above
    // zero keeps the test from passing when the techs do nothing.
    const [time, cost] = [UnionBuffType.DINO_TIME, UnionBuffType.DINO_COST].map((tech) => tribeBonus(saved(), tech))
    expect(Math.min(time, cost)).toBeGreaterThan(0)
    const before = server.now()
    await send('/dinosaur/upgrade', { id: raptor, index: 0 })
    // The request takes some time, so the start is worked back from the end and need only lie
    // between two readings of the clock.
    const start = saved().items[0].until - cut(10 * minute, time)
    expect(saved().coins).toBe(10_000 - cut(320, cost))
    expect([start >= before, start <= server.now()]).toEqual([true, true])
  })

  test('each stage is paid once, holds a keeper, and ends only after its time', async () => {
    const { send, code, park, saved } = await begin({ [raptor]: built }, beforeTasks)
    // From 10,000 coins, nest and egg take 320 each and hatching 640, which leaves 9680, 9360 and
    // 8720. Only hatching names a slot.
    const stages = [
      { index: 0, gold: 9680, minutes: 10, state: nestBuilt },
      { index: 0, gold: 9360, minutes: 15, state: eggBuilt },
      { index: 1, gold: 8720, minutes: 30, state: hatchDone },
    ]
    for (const { index, gold, minutes, state } of stages) {
      expect(await send('/dinosaur/upgrade', { id: raptor, index })).toMatchObject({ ret: 0, index, gold, usedkeeper: 1 })
      expect(await code('/dinosaur/upgrade', { id: raptor, index })).toBe(codes.refused)
      server.wait(minutes * minute - 10_000)
      expect(await code('/dinosaur/finish', { id: raptor })).toBe(codes.refused)
      server.wait(10_000)
      // The running state is one below its finished state. Seeing it after the time is up shows
      // that the stage waits for the finish request.
      expect((await park()).dinosaurInfo).toMatchObject([{ status: state - 1 }])
      expect(await send('/dinosaur/finish', { id: raptor })).toMatchObject({ ret: 0, usedkeeper: 0 })
      expect(await code('/dinosaur/finish', { id: raptor })).toBe(codes.refused)
      expect([saved().items[0].state, saved().coins]).toEqual([state, gold])
    }
    expect(saved().hatching[0]).toEqual(free)
    expect(saved().fighters).toMatchObject([{ dinosaur: raptor, level: 1, xp: 0, health: 498, skills: [0, 0] }])
  })

  test.each([
    [raptor, 10, 498],
    [40004, 20, 500],
  ])('diamonds hatch %i once, for %i, with %i health', async (id, price, health) => {
    const { code, saved } = await begin({ [id]: eggBuilt }, beforeTasks)
    await code('/dinosaur/upgrade', { id, index: 1 })
    // The second request is refused because a hatched dinosaur has no running stage, so the price
    // is taken once: 290 diamonds are left after the raptor, 280 after 40004.
    expect([await code('/dinosaur/diamondfinish', { id }), await code('/dinosaur/diamondfinish', { id })]).toEqual([0, codes.refused])
    expect(saved()).toMatchObject({ diamonds: 300 - price, fighters: [{ health }] })
  })

  test('of two eggs that name the same slot, the second hatches in another, and the replies name both', async () => {
    // Slot 2 is locked, so the second egg has only slot 1 to fall back on. The extra keeper lets
    // both hatchings run at once.
    const { send, saved } = await begin(
      { [raptor]: eggBuilt, 40004: eggBuilt },
      { hatching: [free, locked, free], extraKeeperUntil: server.now() + 60 * minute },
    )
    const told = [await send('/dinosaur/upgrade', { id: raptor, index: 3 }), await send('/dinosaur/upgrade', { id: 40004, index: 3 })]
    expect([told.map(({ index }) => index), saved().hatching.map(({ dinosaur }) => dinosaur)]).toEqual([
      [3, 1],
      [40004, 0, raptor],
    ])
  })

  test('a second baby leaves the fighter as it is', async () => {
    // These values differ from those of a newborn, so a reset by the second hatching would show.
    const fighter = { dinosaur: raptor, level: 3, xp: 7, health: 830, skills: [2, 1] as [number, number], rested: server.now() }
    const { code, saved } = await begin({ [raptor]: eggBuilt }, { fighters: [fighter] })
    await code('/dinosaur/upgrade', { id: raptor, index: 1 })
    await code('/dinosaur/diamondfinish', { id: raptor })
    expect(saved().fighters).toEqual([fighter])
  })

  test('the month card cuts price and time', async () => {
    const { code, saved } = await begin({ [raptor]: built }, { cardUntil: server.now() + 60 * minute })
    await code('/dinosaur/upgrade', { id: raptor, index: 0 })
    expect(saved().coins).toBeGreaterThan(9680)
    expect(saved().items[0].until).toBeLessThan(server.now() + 9.9 * minute)
  })

  // Index 0 means no slot. The last column is the expected code where it isn't the plain refusal:
  // 40008 needs more keepers than this player has, and 639 coins are one short of the 640 for
  // hatching.
  test.each<[string, number, BuildingState, number, Partial<Player>, number?]>([
    ['under construction', raptor, building, 0, {}],
    ['in the warehouse', raptor, storage, 0, {}],
    ['with a baby', raptor, hatchDone, 0, {}],
    ['for an unusual dinosaur', 41001, built, 0, {}],
    ['for a building', Model.warehouse, built, 0, {}],
    ['for a nest in a slot', raptor, built, 1, {}],
    ['for an egg without a slot', raptor, eggBuilt, 0, {}],
    ['without a free slot', raptor, eggBuilt, 1, { hatching: [{ ...free, dinosaur: 40001 }, locked, locked] }],
    ['without keepers', 40008, built, 0, {}, codes.noKeeper],
    ['a coin short', raptor, eggBuilt, 1, { coins: 639 }, codes.coins],
  ])('no stage begins %s', async (_, id, state, index, fields, refusal = codes.refused) => {
    const { code, saved } = await begin({ [id]: state }, fields)
    // The upgrade fills the hatching slot before it pays, so the row that is a coin short also
    // shows that a refused request leaves no trace of this in the saved player.
    const { items, hatching } = saved()
    expect(await code('/dinosaur/upgrade', { id, index })).toBe(refusal)
    expect(saved()).toMatchObject({ items, hatching })
  })
})

test('slots are bought once, by those who have their centre', async () => {
  const without = await begin({})
  for (const path of ['/dinosaur/nursery/buy', '/fertility/buy']) expect(await without.code(path, { index: 2 })).toBe(codes.refused)

  // The hatching centre is still being built, which is enough to buy its slots. Of 519 diamonds,
  // 40 go for nursery slot 2 and 240 for the breeding slot; the 239 left are too few for nursery
  // slot 3.
  const { code, saved } = await begin({ [Model.hatchingCentre]: building, [Model.breedingCentre]: built }, { diamonds: 519 })
  const purchases = [
    ['/dinosaur/nursery/buy', 2, 0, 479],
    ['/dinosaur/nursery/buy', 2, codes.refused, 479],
    ['/fertility/buy', 2, 0, 239],
    ['/fertility/buy', 2, codes.refused, 239],
    ['/dinosaur/nursery/buy', 3, codes.diamonds, 239],
  ] as const
  for (const [path, index, ...expected] of purchases) expect([await code(path, { index }), saved().diamonds]).toEqual(expected)
})

describe('dates', () => {
  const child = 40011
  const date = { index: 1, id: child }
  const parents = { 40001: built, 40002: hatchDone }

  test('one is paid once, keeps its parents out of the warehouse, and ends with the child in the park', async () => {
    // Both slots are open, so the refusal in slot 2 can't come from a lock. The warehouse stands
    // ready, so storing the parent fails only because of the date.
    const { code, saved } = await begin({ ...parents, [Model.warehouse]: built }, { breeding: [{ ...free }, { ...free }] })
    const store = () => code('/store/putin', { id: 40001, type: 1, serid: 40001, orientation: 1 })
    expect(await code('/fertility/start', date)).toBe(0)
    for (const index of [1, 2]) expect(await code('/fertility/start', { ...date, index })).toBe(codes.refused)
    expect(await store()).toBe(codes.refused)
    // After a minute the date is over: the parent may be stored although the child hasn't been
    // fetched, and fetching it costs no diamonds.
    server.wait(minute)
    expect(await store()).toBe(0)
    expect(await code('/fertility/complete', { index: 1, x: 50, y: 50, orientation: 1 })).toBe(0)
    expect(saved()).toMatchObject({ coins: 9700, diamonds: 300, breeding: [free, free] })
    expect(saved().items.at(-1)).toMatchObject({ id: child, state: built })
  })

  test('a child that is on its way is not for sale', async () => {
    // With until at 0 the date is long over, but the child still waits in its slot and so counts
    // as on its way.
    const { code } = await begin(parents, { breeding: [{ ...free, dinosaur: child }, locked] })
    const buy = (model: number) =>
      code('/building/buy', { goodsid: goodsOf.get(model)!.goodsId, x: 50, y: 50, orientation: 1, timestamp: 1 })
    expect([await buy(child), await buy(raptor)]).toEqual([codes.refused, 0])
  })

  // The trip's end is out of reach, so it can't be settled before the request. A child in the
  // warehouse counts as owned, and 299 coins are one short of the price of 300.
  test.each<[string, Record<number, BuildingState>, Partial<Player>, number?]>([
    ['with a parent missing', { 40001: built }, {}],
    ['with a parent under construction', { ...parents, 40002: building }, {}],
    ['with a parent on a trip', parents, { trips: [{ slot: 1, dinosaur: 40002, until: Number.MAX_SAFE_INTEGER }] }],
    ['for a child in the warehouse', { ...parents, [child]: storage }, {}],
    ['in a locked slot', parents, { breeding: [locked, locked] }],
    ['below its level', parents, { level: 1 }],
    ['a coin short', parents, { coins: 299 }, codes.coins],
  ])('none begins %s', async (_, states, fields, refusal = codes.refused) => {
    const { code } = await begin(states, fields)
    expect(await code('/fertility/start', date)).toBe(refusal)
  })
})
