/*
 * Plays the everyday activities through the server's own requests and compares the replies with
 * what is saved. The tests share one server and its clock, so each starts with a player of his
 * own, and the clock is first moved on to two in the morning UTC. From there a test sets up a
 * state directly, sends requests, lets hours or days pass, and looks at the reply, the park and
 * the saved player. Several waits stop between the local midnight and the server's, to show which
 * of the two an activity goes by.
 */
import { afterAll, describe, expect, test } from 'vitest'
import { BuildingState, dayLength, Model } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import type { Item, Player } from '../../park/Player'
import { type Answer, codeOf, loginBody, post, startServer } from '../../testing'
import { hour } from '../../time'

// Far from Greenwich, so that the local day and the server's differ: its midnight is at 16:00 UTC.
process.env.TZ = 'Asia/Shanghai'
const server = await startServer()
afterAll(server.close)

const { built, nestBuilt, hatchDone, storage } = BuildingState
const { refused } = codes
const [raptor, stegosaurus] = [40005, 40006]

/**
 * Counts on across all tests, because they share a server and each needs a name that has not been
 * used.
 */
let players = 0

/** A new player at 02:00 UTC with these models in these states, below the level at which tasks pay. */
async function begin(states: Record<number, BuildingState> = {}, fields: Partial<Player> = {}) {
  // Goes to 02:00 on the next UTC day, 10:00 in the local zone. At 05:00 the wait is 24 + 2 - 5 =
  // 21 hours. It is never shorter than two hours, so a midnight of the server always lies between
  // two tests.
  server.wait(dayLength + 2 * hour - (server.now() % dayLength))
  const { login, send, park } = await server.enter(`keeper${++players}`)
  // An item's id is its model number, so that a test can name either with the same constant. They
  // stand four tiles apart and have just been collected from, so nothing waits on them yet.
  const items = Object.entries(states).map(([key, state], i): Item => {
    const model = Number(key)
    return { id: model, model, state, until: 0, collected: server.now(), x: 43 + 4 * i, y: 43, direction: 1, speedUps: 0 }
  })
  // The given fields come last and so replace these defaults, as the tests with another level or a
  // purse of coins need.
  server.change(login, { level: 5, coins: 0, diamonds: 0, items, ...fields })
  const code = async (path: string, asked?: object) => (await send(path, asked)).ret
  return { login, send, code, park, saved: () => server.saved(login) }
}

describe('sign-in', () => {
  test('a week pays each day once, by the local date, and doubles only amounts', async () => {
    const { send, code, park, saved } = await begin({}, { level: 4 })
    // Days 1 to 3 ask for the double and the others do not. The second request asks for it each
    // time, to show that a video does not buy another award on the same day.
    for (let day = 1; day <= 7; day++) {
      expect(await park()).toMatchObject({ dailysignid: day - 1, dailysigned: false })
      expect(await code('/activity/dailySign', { isDouble: day <= 3 })).toBe(0)
      expect(await code('/activity/dailySign', { isDouble: true })).toBe(refused)
      expect(await park()).toMatchObject({ dailysignid: day, dailysigned: true })
      // The first wait ends on the same day of the server.
      server.wait(day === 1 ? 15 * hour : dayLength)
    }
    // Of the amounts, 800 coins and 10 diamonds fell on doubled days, 2000 and 20 on plain ones.
    // The three unlocks are listed once each, doubled or not.
    expect(saved()).toMatchObject({ coins: 2 * 800 + 2000, diamonds: 2 * 10 + 20, unlocked: [40004, 30022, 40028] })
    // The palace was missing from the list at level 4. The loop's last wait has already begun
    // another local day, so he can sign in again at once.
    server.change({ userId: saved().id }, { level: 5 })
    expect((await send('/activity/dailySign', { isDouble: false })).dailyunlock).toContain(Model.beastPalace)
  })

  test("midnight of the server is none of the calendar's, and the last week comes round again", async () => {
    const { login, code, park, saved } = await begin()
    server.change(login, { events: { ...saved().events, signIn: { id: 21, date: '' } } })
    // From 02:00 to 23:00 UTC, which is 07:00 of the next local day. The two hours after signing
    // in cross the server's midnight but stay on that local day, so he still counts as signed in.
    // After 21 comes 15, the first day of the last week.
    server.wait(21 * hour)
    await code('/activity/dailySign', { isDouble: false })
    server.wait(2 * hour)
    expect(await park()).toMatchObject({ dailysignid: 15, dailysigned: true, gold: 10_000 })
  })
})

describe('videos', () => {
  // The two counters run in opposite directions: rndDiamondTimes tells how many were used, from 0
  // to 10, and adDiamondTimes how many are left, from 3 to 0.
  test.each([
    { path: '/getRndDiamondGift', times: 10, least: 5, most: 50, field: 'rndDiamondTimes', fresh: 0, spent: 10 },
    { path: '/action/adDiamond', times: 3, least: 10, most: 10, field: 'adDiamondTimes', fresh: 3, spent: 0 },
  ])("$path pays $times times on each of the server's days", async ({ path, times, least, most, field, fresh, spent }) => {
    const { code, park, saved } = await begin()
    for (let day = 0; day < 2; day++) {
      expect((await park())[field]).toBe(fresh)
      for (let i = 0; i < times; i++) {
        const before = saved().diamonds
        expect(await code(path)).toBe(0)
        expect(saved().diamonds - before).toSatisfy((won: number) => least <= won && won <= most)
      }
      // It is now 23:00 UTC. The local date has changed but the server's has not, so the video is
      // still refused; three hours later both have changed and the count starts afresh.
      server.wait(21 * hour)
      expect([await code(path), (await park())[field]]).toEqual([refused, spent])
      server.wait(3 * hour)
    }
  })

  test('a video pays what the harvest has promised, and the next ones what the level gives', async () => {
    const { send, saved } = await begin({ [raptor]: hatchDone })
    server.wait(10 * hour)
    const { collectNum, nextAdCollectNum } = await send('/building/collect', { id: raptor, type: 2, serid: raptor })
    // 370 is what a video brings at level 5 without a harvest. A harvest raises the promise only
    // when twice its coins are more than that.
    expect(nextAdCollectNum).toBe(Math.max(370, 2 * Number(collectNum)))
    expect(await send('/building/adGold')).toMatchObject({ collectNum: nextAdCollectNum, nextAdCollectNum: 370 })
    expect(await send('/building/adGold')).toMatchObject({ collectNum: 370 })
    // The sum is exact only because tasks pay nothing at this level; a reward for the video task
    // would be added to it.
    expect(saved().coins).toBe(Number(collectNum) + Number(nextAdCollectNum) + 370)
  })

  test("videos for coins never end, but after the day's third they bring less", async () => {
    const { send } = await begin()
    const paid = []
    // Three videos pay the full 370 and the next two a tenth of it. The wait of a day sets the
    // count back, not the amount that was paid.
    for (let i = 0; i < 5; i++) paid.push((await send('/building/adGold')).collectNum)
    server.wait(dayLength)
    expect([...paid, (await send('/building/adGold')).collectNum]).toEqual([370, 370, 370, 37, 37, 370])
  })
})

test('the piggy bank fills with the harvests, pays each full half once, and begins anew when its day is over, unless it is full', async () => {
  // The card has to last through the whole test: begin skips up to 26 hours, and the waits below
  // add three and a half days.
  const cardUntil = server.now() + 9 * dayLength
  const { login, send, code, park, saved } = await begin({ [raptor]: hatchDone, [Model.diamondHouse]: built }, { cardUntil })
  const claim = (type: number, orderId = '-1') => send('/activity/piggybank/reward', { type, orderId })
  const info = () => send('/activity/piggybank/getInfo')
  // Harvests until the bank is as asked, at most 500 times so that a bank that never fills ends in
  // a failed expectation. Each round puts back level and xp, lest he grow out of level 5, and
  // pretends that nothing was ever collected, so that there is always a harvest. The purse is
  // emptied at the end, so that a claim's reply shows just what the bank paid.
  async function harvestUntil(isFull: (bank: Answer) => boolean, way = 'collect') {
    for (let i = 0; i < 500 && !isFull(await info()); i++) {
      server.change(login, { level: 5, xp: 0, items: saved().items.map((item) => ({ ...item, collected: 0 })) })
      await code(`/building/${way}`, { id: raptor, type: 2, serid: raptor })
    }
    server.change(login, { coins: 0, diamonds: 0 })
  }

  expect((await park()).piggyBankInfos).toMatchObject({ piggyBankStatus: -1 })
  await harvestUntil(({ bankGold }) => Number(bankGold) > 0)
  // The first coins are in, but neither half is full, and a half that is not full pays nothing.
  expect([(await claim(1)).ret, (await claim(2)).ret]).toEqual([refused, refused])
  await harvestUntil(({ bankDiamond }) => bankDiamond === 10)
  const { endTime } = await info()
  expect((await park()).piggyBankInfos).toEqual({ piggyBankStatus: 2, endTime })
  expect([await claim(1), await claim(1)]).toMatchObject([{ ret: 0, gold: 1000 }, { ret: refused }])
  expect((await park()).piggyBankInfos).toMatchObject({ piggyBankStatus: 3 })
  // Any order id but the default is looked up as a payment, and this one was never reported. That
  // refusal leaves the half full, so the video after it still gets the 10 diamonds.
  expect([await claim(2, '4711'), await claim(2), await claim(2)]).toMatchObject([
    { ret: codes.noOrder },
    { diamond: 10 },
    { ret: refused },
  ])

  await harvestUntil(({ bankGold }) => bankGold === 1000, 'speedCollect')
  // A higher level after the bank was filled must not make it count as less than full: the claim
  // below still succeeds.
  server.change(login, { level: 12 })
  server.wait(2.5 * dayLength)
  // Its video may have begun before the day was over.
  expect(await info()).toMatchObject({ id: 1, bankGold: 1000, endTime: Number(endTime) + 2 * dayLength })
  expect(await claim(1)).toMatchObject({ ret: 0 })
  server.wait(dayLength)
  // Once it has been emptied, the next day brings a new bank with the next id. While it was full
  // it had kept its id and coins, and only its end had moved on by whole days.
  expect(await info()).toMatchObject({ id: 2, bankGold: 0, bankDiamond: 0, endTime: Number(endTime) + 3 * dayLength })
})

describe('gifts', () => {
  const park = { [raptor]: built, [stegosaurus]: built, [Model.warehouse]: built }

  test('one is opened once, into the warehouse, and the next needs room and time', async () => {
    const { send, code, saved } = await begin(park)
    const create = (id: number) => code('/action/adGift/create', { id, type: 1 })
    const open = async () => (await send('/action/adGift/complete', { id: raptor, succ: true })).buildingInfo
    expect(await create(raptor)).toBe(0)
    const awarded = await open()
    // An item in storage remembers the state it had before. The gift's items arrive as finished
    // ones, which tells them from the three that begin put into the park.
    const stored = saved().items.filter(({ state, before }) => state === storage && before === built)
    expect(stored).not.toEqual([])
    expect(awarded).toEqual(stored.map(({ id }) => ({ buildingid: stored[0].model, serid: id })))
    // Those come only with the festival.
    expect(saved().dated.moonCakes).toBe(0)
    // A refused reply has no buildingInfo, hence undefined. The raptor cannot hold another gift
    // until an hour has passed.
    expect([await open(), await create(raptor)]).toEqual([undefined, refused])
    server.wait(hour)
    expect(await create(raptor)).toBe(0)
    server.wait(hour)
    // An hour was enough before, so time is not what is lacking here. The first gift's items fill
    // the storage, and the raptor's second gift is still unopened.
    expect(await create(stegosaurus)).toBe(refused)
  })

  test('without a warehouse it stays, and a declined one is gone', async () => {
    const { send, code, saved } = await begin({ [raptor]: built }, { gifts: [raptor] })
    // The gift is taken off the list before the warehouse is asked for, so this also shows that a
    // refusal leaves the saved player as he was.
    expect([await code('/action/adGift/complete', { id: raptor, succ: true }), saved().gifts]).toEqual([refused, [raptor]])
    expect(await send('/action/adGift/complete', { id: raptor, succ: false })).toMatchObject({ ret: 0, buildingInfo: [] })
    expect([saved().gifts, saved().items.length]).toEqual([[], 1])
  })
})

// The offer starts with the raptor, doubled. Each change has to name the other dinosaur, as there
// are only two: first the stegosaurus, which cannot be run because it is not in the hatched state,
// then the raptor again. Two diamonds are the plain amount, since a change drops the double.
test('a baby goes home once a day, and only one that has hatched; a video asks for another, without the double', async () => {
  const states = { [raptor]: hatchDone, [stegosaurus]: built, [Model.rescueCentre]: built }
  const { send, code, saved } = await begin(states, { release: { from: 1, dinosaur: raptor, double: true } })
  expect(await send('/rescure/runbaby/refresh')).toMatchObject({ babyid: stegosaurus })
  expect(await send('/rescure/runbaby/getinfo')).toMatchObject({ babyid: stegosaurus, isdouble: false })
  expect(await code('/rescure/runbaby/run')).toBe(refused)
  await send('/rescure/runbaby/refresh')
  expect(await send('/rescure/runbaby/run')).toMatchObject({ addDiamond: 2, addExp: 40, diamond: 2, exp: 40 })
  expect(saved().items.find(({ id }) => id === raptor)?.state).toBe(nestBuilt)
  // A minute before the day is over all three requests are still refused, so the leeway for clocks
  // that differ must stay shorter than that.
  server.wait(dayLength - 60_000)
  for (const act of ['run', 'refresh', 'getinfo']) expect(await code(`/rescure/runbaby/${act}`)).toBe(refused)
  server.wait(60_000)
  expect(await code('/rescure/runbaby/getinfo')).toBe(0)
})

describe('invitations', () => {
  let guests = 0
  // Signs somebody in with this player as the inviter. Without a name it is a new guest each time;
  // the same name twice is the same person, who is no newcomer the second time.
  const arrive = ({ userId }: Answer, source: number, name = `g${++guests}x`) =>
    post(server.address, '/login/channel', loginBody(codeOf(name)).replace(/inviterId=.*/, `inviterId=${userId}&inviteId=${source}`))

  test('each of the first four pays once, and only for a newcomer', async () => {
    const { login, send, park, saved } = await begin({}, { coins: 100_000 })
    await arrive(login, 99, 'known')
    await arrive(login, 1, 'known')
    expect((await park()).invitedInfo).toEqual([1, 2, 3, 4].map((id) => ({ id, complete: 0 })))
    // Source 4 and source 1 come twice and 5 belongs to none of the four, yet the diamonds below
    // are 50: repeats add nothing.
    for (const source of [1, 2, 3, 4, 4, 1, 5]) await arrive(login, source)
    expect(await park()).toMatchObject({
      invitedInfo: [1, 2, 3, 4].map((id) => ({ id, complete: 1 })),
      expandInfo: [22, 15].map((expandid) => ({ expandid, status: 1 })),
      dailyunlock: [20009],
      diamond: 50,
      addKeeperEndTime: 0,
    })
    // Land that was a gift makes the next no dearer, and can be gone on from.
    expect(await send('/map/buy', { id: 21 })).toMatchObject({ ret: 0, index: 1 })
    // Guests from these sources do not count towards the daily rewards; those of the next test
    // come from another one.
    expect(saved().events.today.guests).toBe(0)
  })

  test("the daily ones count today's guests, and each is claimed once", async () => {
    const { login, send, code, saved } = await begin()
    const states = async () => ((await send('/dailyshare/getInfo')).taskInfo as { status: number }[]).map(({ status }) => status)
    for (const source of [88, 88]) await arrive(login, source)
    expect(await states()).toEqual([1, 1, 0, 0])
    const { addKeeperEndTime } = await send('/dailyshare/getReward', { id: 5 })
    // With a precision of -4 the difference may be up to five seconds, for the time that passes
    // between the reply and the check.
    expect(Number(addKeeperEndTime) - server.now()).toBeCloseTo(dayLength, -4)
    expect(await send('/dailyshare/getReward', { id: 6 })).toMatchObject({ diamond: 5, addKeeperEndTime })
    // 5 and 6 have been claimed, and 4 and 9 are no daily rewards at all. 7 is one, but two guests
    // are too few for it, which is answered as late instead.
    for (const id of [4, 5, 6, 9]) expect(await code('/dailyshare/getReward', { id })).toBe(refused)
    expect(await code('/dailyshare/getReward', { id: 7 })).toBe(codes.late)
    expect([await states(), saved().diamonds]).toEqual([[2, 2, 0, 0], 5])
    server.wait(dayLength)
    expect(await states()).toEqual([0, 0, 0, 0])
  })

  test('diamonds that come while he plays are in the next reply that can show them, and only in that', async () => {
    const { login, send } = await begin({}, { level: 2 })
    await arrive(login, 4)
    const replies = [await send('/friend/getInfo'), await send('/dailyshare/getInfo'), await send('/dailyshare/getInfo')]
    // A reply without news of diamonds leaves the field out, so 0 stands for undefined here. The
    // first reply cannot show them and must not use them up.
    expect(replies.map(({ ret, diamond }) => [ret, diamond])).toEqual([0, 50, 0].map((diamonds) => [0, diamonds || undefined]))
  })

  test('the daily task is told, with the totals that it has changed, in the next reply that the game reads it in', async () => {
    const { login, send, saved } = await begin({}, { level: 7 })
    // The task of watching a video pays now, and not in the reply that is looked at.
    await send('/building/adGold')
    // Taken after the first video, so that its own task reward is not mistaken for the guest's.
    const before = saved().diamonds
    await arrive(login, 99)
    const { changeTaskInfo, diamond } = await send('/building/adGold')
    expect(changeTaskInfo).toContainEqual({ taskid: 13, process: 1, status: 1 })
    expect(diamond).toBeGreaterThan(before)
  })
})
