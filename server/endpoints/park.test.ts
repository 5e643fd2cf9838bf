/*
 * Plays the park's requests against two running servers and compares the replies with the tables.
 * A test enters under a name of its own, so players don't mix, but each server has one clock that
 * `wait` moves for all tests after it. `change` writes into the saved player to reach a state
 * quickly, and `send` makes requests as the game would. `park` loads the whole park, which is
 * itself an event: it ends a visit and may bring something new, so the order of loads matters.
 */
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { gameConfig } from '../../assets/tables/build'
import { BuildingState, dayLength } from '../../src/model/rules'
import { codes } from '../net/endpoint'
import { strays } from '../tables'
import { type Answer, startServer } from '../testing'
import { minute } from '../time'

type Server = Awaited<ReturnType<typeof startServer>>
/** Where new players begin with nothing, and where they have a park. */
let server: Server
let busy: Server
beforeAll(async () => {
  server = await startServer()
  busy = await startServer('--park', 'started')
})
afterAll(() => Promise.all([server.close(), busy.close()]))

const tables = gameConfig()
/**
 * What a failed `must` answers when it is given no code of its own. Compared with `toEqual`, it
 * also shows that the reply holds nothing else.
 */
const refused = { ret: 9999 }

type Row = Record<string, number>
const priceOf = (model: number) => (tables.goods as Row[]).find(({ buildingId }) => buildingId === model)!.tradingValue

/**
 * Goes up with each purchase, so that two of the same goods at the same place still differ in
 * their timestamp.
 */
let stamps = 0
/** A purchase as the game sends it: goods have the id of their model. */
const buying = (goodsid: number, x: number, y: number) => ({ goodsid, x, y, orientation: 1, timestamp: ++stamps })
/**
 * The type is 1 for ids between 40000 and 50000, the dinosaurs, and 0 for others: 40001 gives 1,
 * 20001 gives 0. A dinosaur's serid is the number of its model, hence the default; a building's
 * has to be passed.
 */
const named = (id: number, serid = id) => ({ id, type: Number(id > 40000 && id < 50000), serid })
/**
 * Buildings come first, then dinosaurs. Tests that compare the whole list rely on this order.
 */
const items = (park: Answer) => [...(park.buidingInfo as Row[]), ...(park.dinosaurInfo as Row[])]

test('a first dinosaur: bought, built, collected from', async () => {
  const { send, park } = await server.enter('first')
  expect(await send('/building/buy', buying(40001, 45, 45))).toMatchObject({ ret: 0, serid: 40001, gold: 5000 - priceOf(40001) })
  // The same request is sent three times: too early, in time, and once more when the work is
  // already finished. Only the second may succeed.
  expect(await send('/building/finish', named(40001))).toEqual(refused)
  server.wait(minute)
  expect(await send('/building/finish', named(40001))).toEqual({ ret: 0 })
  expect(await send('/building/finish', named(40001))).toEqual(refused)
  server.wait(10 * minute)
  const collected = await send('/building/collect', named(40001))
  // The harvest's size isn't fixed here. The coins are checked against the number that the reply
  // itself names, so another yield in the tables doesn't break the test.
  expect(collected).toMatchObject({ ret: 0, collectNum: expect.any(Number), gold: 5000 - priceOf(40001) + Number(collected.collectNum) })
  expect(collected.collectNum).toBeGreaterThan(0)
  expect(items(await park())).toMatchObject([{ serid: 40001, buildingid: 40001, status: 1, x: 45, y: 45, orientation: 1 }])
})

test('what a purchase may not be', async () => {
  const { send, park } = await server.enter('cheat')
  await send('/building/buy', buying(20001, 50, 50))
  // Taken after the hut is bought, as two of the cases need it standing. Every case is refused, so
  // the park must look the same at the end.
  const before = await park()
  const cases: [string, object, number][] = [
    ['on another building', buying(20012, 48, 48), 9999],
    ['in the forest', buying(20012, 20, 20), 9999],
    ['half in the forest', buying(20012, 41, 50), 9999],
    ['outside the park', buying(20012, 56, 50), 9999],
    ['between the cells', { ...buying(20012, 45, 45), x: 45.5 }, 9999],
    ['above the level', buying(40003, 45, 45), 9999],
    ['a second hut of its kind', buying(20001, 45, 45), 9999],
    ['not for sale', buying(60001, 45, 45), 9999],
    ['locked without an award or a month card', buying(20009, 45, 45), codes.late],
    ['goods of a tribe', buying(30051, 45, 45), 9999],
    ['nothing that exists', buying(7, 45, 45), 9999],
  ]
  // The description is compared along with the reply, so a failure names its case.
  for (const [what, fields, ret] of cases) expect([what, await send('/building/buy', fields)]).toEqual([what, { ret }])
  const after = await park()
  // Time passes between the two loads, so the clock is taken out of the comparison.
  expect({ ...after, currentTime: 0 }).toEqual({ ...before, currentTime: 0 })
})

test('nothing is sold on credit', async () => {
  const { login, send } = await server.enter('spender')
  // One coin below the price, so the refusal is about that coin alone. Too few coins answer with
  // 100 and too few diamonds with 101, and both differ from the general refusal.
  server.change(login, { coins: priceOf(40001) - 1, diamonds: 59 })
  expect(await send('/building/buy', buying(40001, 45, 45))).toEqual({ ret: 100 })
  expect(await send('/shop/buyGold', { id: 20001 })).toEqual({ ret: 101 })
  expect(await send('/shop/buyGold', { id: 10001 })).toEqual(refused)
})

test('land: next to open land, for coins and keepers, in its time', async () => {
  const { send, park } = await server.enter('farmer')
  expect(await send('/map/buy', { id: 1 })).toEqual(refused)
  expect(await send('/map/buy', { id: 22 })).toEqual(refused)
  expect(await send('/map/buy', { id: 34 })).toMatchObject({ ret: 0, index: 1, config: 1, usedkeeper: 1 })
  expect(await send('/map/buy', { id: 34 })).toEqual(refused)
  // The land itself would do, as the next test buys it. What is missing is a keeper, since the
  // only one is at work on 34, and this has a code of its own.
  expect(await send('/map/buy', { id: 28 })).toEqual({ ret: codes.noKeeper })
  expect(await send('/map/finish', { id: 34 })).toEqual(refused)
  expect(await send('/user/getUserUseInfo')).toEqual({ ret: 0, keeperuseinfo: [{ type: 3, id: 34, num: 1 }] })
  // The same path at the same place is sold further down. Between the two lie only the wait and
  // the finish, so bought land can't be built on while the work lasts.
  expect(await send('/building/buy', buying(31001, 55, 39))).toEqual(refused)
  server.wait(minute)
  expect(await send('/map/finish', { id: 34 })).toEqual({ ret: 0, usedkeeper: 0 })
  expect((await park()).expandInfo).toMatchObject([{ expandid: 34, status: 1, index: 1 }])
  expect(await send('/building/buy', buying(31001, 55, 39))).toMatchObject({ ret: 0 })
})

test('when the extra keeper leaves in the middle of his work, what needs none is still sold', async () => {
  const { login, send } = await server.enter('helped')
  // One second is enough to begin two works at once. When it is over, two keepers are in use and
  // only one is left, a state in which a path, which needs no keeper, must still be sold.
  server.change(login, { extraKeeperUntil: server.now() + 1000 })
  expect([(await send('/map/buy', { id: 34 })).ret, (await send('/map/buy', { id: 28 })).ret]).toEqual([0, 0])
  server.wait(2000)
  expect(await send('/building/buy', buying(31001, 45, 45))).toMatchObject({ ret: 0 })
})

test('items change places together, or none of them moves; one that is gone holds up no other', async () => {
  const { send, park } = await server.enter('mover')
  const [a, b] = [await send('/building/buy', buying(31001, 45, 45)), await send('/building/buy', buying(20012, 50, 50))]
  const move = (serid: unknown, x: number, y: number) => ({ id: 0, serid, x, y, orientation: -1 })
  // Each of the two goes where the other stands. Checked one after the other, the first would find
  // its place taken; only the final positions together fit.
  expect(await send('/map/move', { movebuilding: [move(a.serid, 50, 50), move(b.serid, 45, 45)] })).toEqual({ ret: 0 })
  // Both want the same cells. The positions compared below are still those of the first move, so a
  // refusal must leave no trace of the places already assigned.
  expect(await send('/map/move', { movebuilding: [move(a.serid, 54, 54), move(b.serid, 54, 54)] })).toEqual(refused)
  expect(items(await park())).toMatchObject([
    { serid: a.serid, x: 50, y: 50, orientation: -1 },
    { serid: b.serid, x: 45, y: 45 },
  ])
  // Its entry stays in the next request, as if the game didn't know yet. It must be passed over
  // while the other item takes the place it left.
  await send('/building/sell', { serid: a.serid })
  expect(await send('/map/move', { movebuilding: [move(a.serid, 55, 55), move(b.serid, 50, 50)] })).toEqual({ ret: 0 })
  expect(items(await park())).toMatchObject([{ serid: b.serid, x: 50, y: 50 }])
})

test('of two harvests that are collected together, the smaller takes no bonus back', async () => {
  const { login, send } = await busy.enter('reaper')
  const [large, small] = [40006, 40001]
  const { items: all, events } = busy.saved(login)
  // The small one was last collected 10 seconds ago, the others 1e9 milliseconds ago, which is
  // more than eleven days. This makes sure that the first harvest is the larger.
  busy.change(login, {
    items: all.map((one) => ({ ...one, collected: busy.now() - (one.id === small ? 10_000 : 1e9) })),
    // After many videos only a harvest's bonus counts.
    events: { ...events, today: { ...events.today, coinVideos: 99 } },
  })
  const { collectNum, nextAdCollectNum } = await send('/building/collect', named(large))
  expect(nextAdCollectNum).toBe(2 * Number(collectNum))
  // The bonus on offer is still twice the large harvest, although the latest one was small.
  expect(await send('/building/collect', named(small))).toMatchObject({ nextAdCollectNum })
})

test('a work is sped up three times, and ended for the price on the button', async () => {
  const { send, park } = await busy.enter('hurry')
  const { expandInfo, gold } = await park()
  // A started park already owns some land, so the first of these slots that it doesn't have is
  // used.
  const free = [24, 28, 34, 33].find((slot) => !(expandInfo as Row[]).some(({ expandid }) => expandid === slot))
  const { gold: left } = await send('/map/buy', { id: free })
  expect(left).toBeLessThan(Number(gold))
  const ends = []
  for (let i = 0; i < 3; i++) ends.push(Number((await send('/building/adSpeed', { type: 3, id: free })).buildendtime))
  // Sorting a copy from late to early changes nothing, so no speed-up has put the end later than
  // the one before.
  expect(ends).toEqual([...ends].sort((a, b) => b - a))
  expect(await send('/building/adSpeed', { type: 3, id: free })).toEqual({ ret: 854 })
  const { currentTime, diamond } = await park()
  // One diamond for every three minutes begun: ten minutes left are 600,000 / 180,000 = 3.33, so 4
  // diamonds. The time is read after the last speed-up, as the price goes by what then remains.
  const price = Math.ceil((ends[2] - Number(currentTime)) / 180_000)
  const finished = await send('/map/diamondfinish', { id: free })
  expect(Number(diamond) - Number(finished.diamond)).toBe(price)
})

test('a countdown that runs a second ahead has not shown too low a price', async () => {
  const { send, park } = await busy.enter('thrifty')
  const { buildendtime } = items(await park()).find(({ serid }) => serid === 40007)!
  const { currentTime, diamond } = await park()
  // Leaves three minutes and one second. Rounded up strictly, 181,000 / 180,000 would cost 2
  // diamonds, but a game whose clock is a second ahead shows 1, and 1 is what may be taken.
  busy.wait(buildendtime - Number(currentTime) - 3 * minute - 1000)
  expect(await send('/building/diamondfinish', named(40007))).toMatchObject({ diamond: Number(diamond) - 1 })
  expect(await send('/building/diamondfinish', named(40007))).toEqual(refused)
})

test('the warehouse takes a dinosaur as it is, and gives it back so', async () => {
  const { send, park } = await busy.enter('keeper')
  const before = items(await park()).find(({ buildingid, status }) => buildingid > 40000 && status === 7)!
  const at = { x: before.x, y: before.y, orientation: 1 }
  const dinosaur = named(before.serid)
  expect(await send('/store/putin', { ...dinosaur, orientation: 1 })).toEqual({ ret: 0 })
  expect(items(await park()).find(({ serid }) => serid === before.serid)).toMatchObject({ status: 10, x: 7 })
  // Collecting from the warehouse is answered without an error but yields nothing.
  expect(await send('/building/collect', dinosaur)).toMatchObject({ ret: 0, collectNum: 0 })
  // A place that doesn't fit is refused, and the dinosaur stays stored: the next request can still
  // take it out.
  expect(await send('/store/takeout', { ...dinosaur, ...at, x: 20 })).toEqual(refused)
  expect(await send('/store/takeout', { ...dinosaur, ...at })).toMatchObject({ ret: 0, lastCollectTime: expect.any(Number) })
  expect(items(await park()).find(({ serid }) => serid === before.serid)).toMatchObject({ status: 7, x: before.x })
})

test('tasks count from level 7 on, pay by themselves and begin anew each day', async () => {
  const { login, send, park } = await busy.enter('eager')
  busy.change(login, { friends: { ids: [1001, 1002], log: [] } })
  const { gold } = await park()
  const seen = []
  // The second visit to the same friend doesn't count, so its reply has no task news and the list
  // holds `undefined` in the middle.
  for (const userid of [1001, 1001, 1002]) seen.push((await send('/friend/visit', { userid })).changeTaskInfo)
  const task = (tables.task as Row[]).find(({ target }) => target === 2)!
  expect(seen).toEqual([[{ taskid: task.id, process: 1, status: 0 }], undefined, [{ taskid: task.id, process: 2, status: 1 }]])
  // No request claims the reward. It is paid with the visit that completes the task.
  expect((await park()).gold).toBe(Number(gold) + task.coin)
  busy.wait(24 * 60 * minute)
  expect((await park()).dailyTaskInfo).toContainEqual({ taskid: task.id, process: 0, status: 0 })
})

test('what appears by itself is checked and remembered', async () => {
  const { send, park } = await busy.enter('host')
  // The same name on the other server is another player, one without any dinosaur. He must be
  // refused everything that the park's owner is granted.
  const fresh = await server.enter('host')
  const dinosaur = items(await park()).find(({ buildingid }) => buildingid > 40000)!.serid
  const spawns: [string, object][] = [
    ['/feed/create', { id: dinosaur }],
    ['/rescure/create', {}],
    ['/action/adGift/create', { id: dinosaur, type: 1 }],
  ]
  for (const [path, fields] of spawns) {
    expect([path, await fresh.send(path, fields)]).toEqual([path, refused])
    expect([path, await send(path, fields)]).toEqual([path, { ret: 0 }])
  }
  const offer = await send('/rescure/runbaby/getinfo')
  // Asked again, the offer is the same: it is drawn once and then kept, and the loaded park names
  // the same baby.
  expect(await send('/rescure/runbaby/getinfo')).toEqual(offer)
  // Two strays, because a started park has one waiting before the request adds another.
  expect(await park()).toMatchObject({
    feedDinosaur: expect.arrayContaining([dinosaur]),
    rescuebabynum: 2,
    adGiftDinosaur: [dinosaur],
    redbagGiftDinosaur: [],
    babyRunInfo: { babyid: offer.babyid },
  })
})

test('a gift that is stored with its dinosaur keeps no other from coming', async () => {
  const { login, send, park } = await busy.enter('hoarder')
  // The rows begin with level 1, so index 9 is level 10, the level of a started park.
  const mostGifts = (tables.dinosaurExtraOutput as Row[])[9].maxReq
  const dinosaurs = [40001, 40002, 40004].slice(0, mostGifts)
  busy.change(login, { gifts: dinosaurs })
  const other = 40005
  // The limit is filled exactly, so one more gift is refused. Storing one of the dinosaurs frees a
  // place, though its gift stays in the list.
  expect(await send('/action/adGift/create', { id: other, type: 1 })).toEqual(refused)
  await send('/store/putin', { ...named(dinosaurs[0]), orientation: 1 })
  expect(await send('/action/adGift/create', { id: other, type: 1 })).toEqual({ ret: 0 })
  expect((await park()).adGiftDinosaur).toEqual([...dinosaurs, other])
})

test('hunger and strays come no faster than the game makes them, and no more of them', async () => {
  const { send } = await busy.enter('greedy')
  const [feed, stray] = [tables.feed, tables.babyDinosaurRescue].map((rows) => (rows as Row[])[9])
  const spawn = async (id: number) => [(await send('/feed/create', { id })).ret, (await send('/rescure/create')).ret]
  expect(await spawn(40001)).toEqual([0, 0])
  await send('/feed/complete', { id: 40001, succ: true })
  await send('/rescure/help')
  // Both have just been dealt with, so there is room. What refuses them is the time since the last
  // ones came.
  expect(await spawn(40001)).toEqual([9999, 9999])
  // The table gives seconds and the clock takes milliseconds. The longer of the two pauses is
  // waited for, so that time no longer stands in the way of either.
  const wait = () => busy.wait(1000 * Math.max(feed.minTime, stray.minTime))
  wait()
  expect(await spawn(40001)).toEqual([0, 0])
  wait()
  // Two are hungry by now, the one the park began with and 40001, so there is no room for 40002.
  // Strays have a limit of their own, and a third still fits.
  expect(await spawn(40002)).toEqual([9999, 0])
  wait()
  // 40001 is hungry already, so asking for it again needs no room and succeeds. A fourth stray is
  // refused.
  expect(await spawn(40001)).toEqual([0, 9999])
})

test('whoever looks in for some minutes finds a hungry dinosaur, a stray and a gift, but not at every load', async () => {
  const { send, park } = await busy.enter('brief')
  const waiting = async () => {
    const { feedDinosaur, rescuebabynum, adGiftDinosaur } = await park()
    return [(feedDinosaur as number[]).length, rescuebabynum, (adGiftDinosaur as number[]).length]
  }
  const serve = async () => {
    const { feedDinosaur, adGiftDinosaur } = await park()
    for (const id of feedDinosaur as number[]) await send('/feed/complete', { id, succ: true })
    for (const id of adGiftDinosaur as number[]) await send('/action/adGift/complete', { id, succ: false })
    // Rescues until the reply is no longer 0, which happens when no stray is left.
    while (!(await send('/rescure/help')).ret);
  }
  await serve()
  for (const visit of [1, 2, 3]) {
    expect([visit, await waiting()]).toEqual([visit, [0, 0, 0]])
    busy.wait(130 * minute)
    // The park is loaded twice. The first load brings one of each for the absence, and the second,
    // right after it, must bring no more.
    expect([visit, await waiting(), await waiting()]).toEqual([visit, [1, 1, 1], [1, 1, 1]])
    await serve()
  }
  // Five absences with nothing served in between would make five of each. The limits stop them at
  // two hungry dinosaurs, three strays and one gift.
  for (const _ of '12345') {
    busy.wait(130 * minute)
    await park()
  }
  expect(await waiting()).toEqual([2, 3, 1])

  // Set back to before the park was begun, the clock brings one more of each, and not at every load.
  busy.wait(-2 * dayLength)
  await serve()
  expect(await waiting()).toEqual([0, 0, 0])
  // The server is shared, so its clock is put back for the tests that follow.
  busy.wait(2 * dayLength)
})

test('what comes during an absence waits over a dinosaur at home, also while a traveller has a gift of his own', async () => {
  const { login, park } = await busy.enter('wanderer')
  const models = [40001, 40002, 40003, 40006]
  const common = { state: BuildingState.built, until: 0, collected: 0, y: 50, direction: 1, speedUps: 0 } as const
  const items = models.map((model, i) => ({ ...common, id: model, model, x: 43 + 4 * i }))
  // A hundred hours, far longer than the two waits below, so nobody comes home by himself during
  // the test.
  const until = busy.now() + 100 * 60 * minute
  const trip = (dinosaur: number, i: number) => ({ slot: i + 1, dinosaur, until })
  // Three of the four travel, and the first of them has a gift. Only 40006 is at home, so the new
  // gift must go to him and not be held up by the one that is away.
  busy.change(login, { items, hungry: [], gifts: [40001], trips: models.slice(0, 3).map(trip) })
  busy.wait(130 * minute)
  expect((await park()).adGiftDinosaur).toEqual([40001, 40006])

  // With nobody at home it waits until somebody is.
  busy.change(login, { items: items.slice(0, 3), gifts: [] })
  busy.wait(130 * minute)
  expect((await park()).adGiftDinosaur).toEqual([])
  // The third trip is dropped, which brings 40003 home. The gift appears at the next load without
  // another wait, so it was kept and not lost.
  busy.change(login, { trips: models.slice(0, 2).map(trip) })
  expect((await park()).adGiftDinosaur).toEqual([40003])
})

test('a game of feeding pays once, and only when it is won', async () => {
  const { send, park } = await busy.enter('cook')
  const { gold, diamond, feedDinosaur } = await park()
  const [hungry] = feedDinosaur as number[]
  const { coins, xp } = (tables.feed as Row[]).find(({ level }) => level === 10)!
  // The coins and the experience come from the table's row for level 10, and one diamond is added.
  // The totals are counted from the park as it was before the game.
  const paid = { addGold: coins, addExp: xp, addDiamond: 1, gold: Number(gold) + coins, diamond: Number(diamond) + 1 }
  expect(await send('/feed/complete', { id: hungry, succ: true })).toMatchObject(paid)
  expect(await send('/feed/complete', { id: hungry, succ: true })).toEqual(refused)
  await send('/feed/create', { id: hungry })
  // A lost game pays nothing but ends the hunger all the same, as the empty list below shows.
  expect(await send('/feed/complete', { id: hungry, succ: false })).toEqual({ ret: 0, addGold: 0, addExp: 0, addDiamond: 0 })
  expect((await park()).feedDinosaur).toEqual([])
})

test('a stray is rescued in the park that the player is looking at', async () => {
  const { send, park } = await busy.enter('helper')
  await send('/friend/visit', { userid: 1001 })
  // During the visit the friend's stray is rescued, and the coins go to the player.
  expect(await send('/rescure/help')).toMatchObject({ ret: 0, gold: expect.any(Number), exp: expect.any(Number) })
  expect(await send('/rescure/help')).toEqual({ ret: 702 })
  // Loading the own park ends the visit. The stray there is still waiting, so the rescue before it
  // touched only the friend's.
  expect((await park()).rescuebabynum).toBe(1)
  expect(await send('/rescure/help')).toMatchObject({ ret: 0 })
  expect(await send('/rescure/help')).toEqual({ ret: 702 })
  busy.wait(24 * 60 * minute)
  expect((await send('/friend/visit', { userid: 1001 })).rescuebabynum).toBe(1)
})

test('a stray that was lucky brings a diamond, another only coins', async () => {
  const { login, send } = await busy.enter('lucky')
  busy.change(login, { strays: 2, diamonds: 0 })
  const luck = vi.spyOn(Math, 'random')
  // Restores the real chance even when an expectation fails; otherwise the tests after this one
  // would run with a fixed number.
  onTestFinished(() => luck.mockRestore())
  const help = (chance: number) => {
    luck.mockReturnValue(chance)
    return send('/rescure/help')
  }
  // A draw of 0.01 is lucky and one of 0.1 is not, so the limit lies somewhere between them.
  expect(await help(0.01)).toMatchObject({ addDiamond: 1, diamond: 1 })
  expect(await help(0.1)).toMatchObject({ addDiamond: 0, addGold: strays.get(10)!.coins })
})

test('the beast comes to its palace two hours after it was last caught', async () => {
  const { login, send } = await server.enter('hunter')
  expect(await send('/action/nian/create')).toEqual(refused)
  // The palace needs to be unlocked as well as paid for. All of it is written at once, as earning
  // it isn't what is tested.
  server.change(login, { level: 5, coins: 10_000, unlocked: [60002] })
  await send('/building/buy', buying(60002, 50, 50))
  expect(await send('/action/nian/click')).toEqual(refused)
  // The game asks for the first as soon as the palace is bought.
  expect([await send('/action/nian/create'), await send('/action/nian/create')]).toEqual([{ ret: 0 }, { ret: 0 }])
  expect(await send('/action/nian/click')).toMatchObject({ addGold: 3 * strays.get(5)!.coins })
  // The catch uses the beast up and starts the two hours, so neither another click nor a new beast
  // is accepted.
  expect([await send('/action/nian/click'), await send('/action/nian/create')]).toEqual([refused, refused])
  server.wait(120 * minute)
  expect(await send('/action/nian/create')).toEqual({ ret: 0 })
})

test('a new level brings its reward and begins with the rest of the experience', async () => {
  const { login, send, park } = await busy.enter('climber')
  // The rows of levels 10 and 11: the one the player is about to leave and the one whose reward he
  // gets.
  const [now, next] = (tables.level as Row[]).slice(9)
  // One point short of the next level, so the harvest crosses it. Of 5 points gained, 1 fills the
  // level and 4 are left, which is the `collectExp - 1` expected below.
  busy.change(login, { xp: now.xp - 1 })
  const { gold, diamond } = await park()
  const { collectNum, collectExp, ...totals } = await send('/building/collect', named(40001))
  expect(totals).toMatchObject({
    level: 11,
    exp: Number(collectExp) - 1,
    gold: Number(gold) + Number(collectNum) + next.coinReward,
    diamond: Number(diamond) + next.gemReward,
  })
})

test('a hut brings its keeper when it stands, and is never bought back; what can be sold pays back once', async () => {
  const { send } = await server.enter('trader')
  const hut = await send('/building/buy', buying(20001, 50, 50))
  // The purchase names no keeper yet; he comes with the reply that finishes the hut.
  expect(hut.keeper).toBeUndefined()
  expect(await send('/building/diamondfinish', named(20001, Number(hut.serid)))).toMatchObject({ keeper: 2, diamond: 49 })
  expect(await send('/building/sell', { serid: hut.serid })).toEqual(refused)
  const path = await send('/building/buy', buying(31001, 45, 45))
  expect(await send('/building/sell', { serid: path.serid })).toMatchObject({ gold: Number(path.gold) + 8 })
  expect(await send('/building/sell', { serid: path.serid })).toEqual(refused)
  // The number of a sold item isn't given out again, so a late request for the old one can't hit
  // the new.
  expect((await send('/building/buy', buying(31001, 45, 45))).serid).toBeGreaterThan(Number(path.serid))
})

test('the child of a date moves in finished; early, it costs diamonds', async () => {
  const { login, send, park } = await server.enter('matchmaker')
  const until = Number((await park()).currentTime) + 10 * minute
  // The date is written straight into the save with ten minutes to go, so completing it now is
  // early.
  server.change(login, { breeding: [{ unlocked: true, dinosaur: 40011, until }] })
  const place = { index: 1, x: 50, y: 50, orientation: 1 }
  expect(await send('/fertility/complete', { ...place, usediamond: false })).toEqual({ ret: 0, diamond: 47 })
  // The first request emptied the place, so there is no second child, not even for diamonds.
  expect(await send('/fertility/complete', { ...place, usediamond: true })).toEqual(refused)
  expect(await park()).toMatchObject({ dinosaurInfo: [{ serid: 40011, status: 1 }], fertilityInfo: [{ isunlock: true, ferid: 0 }] })
})

test('a trip that ended while the player was away is settled once', async () => {
  const { login, park } = await busy.enter('traveller')
  const now = Number((await park()).currentTime)
  // The fighter sets out with no experience and no health, so whatever the loads show afterwards
  // comes from the trip and the rest.
  const fighter = { dinosaur: 40001, level: 1, xp: 0, health: 0, skills: [1, 0] as [number, number], rested: now }
  busy.change(login, { fighters: [fighter], trips: [{ slot: 1, dinosaur: 40001, until: now + minute }] })
  busy.wait(30 * minute)
  const { exp } = (tables.dinosaurExplore as Row[])[0]
  // Both loads must show the experience of one trip. If the second settled it again, `exp` would
  // be higher.
  for (const reply of [await park(), await park()])
    expect(reply).toMatchObject({ trainInfo: [1, 2, 3].map((trainId) => ({ trainId, dinosaurId: 0 })), fighterDino: [{ exp, hp: 100 }] })
})
