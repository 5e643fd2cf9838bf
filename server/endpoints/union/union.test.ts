/*
 * Tests the tribe endpoints against a server that is started anew for each test, mostly through
 * the requests that a game sends. `player` enters under a name and returns helpers to ask and to
 * read what was saved; `founder` adds a new tribe to that. States that would take many requests to
 * reach are written straight into the store with `server.change` and `server.desk`. `server.wait`
 * moves the clock, after which a test often enters again under the same name and goes on as the
 * same player.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { DailyTaskTarget, dayLength, donations, FriendLogType, LoopBroadcastType, UnionJob, UnionLogType } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import { linesAfter } from '../../social/ticker'
import { rankGifts, tasks, techLevels, tribeGifts, tribeStages } from '../../tables'
import { startServer } from '../../testing'
import { activityOf, periodAt, score } from '../../union/contest'
import { bringGift } from '../../union/gifts'
import { admit } from '../../union/membership'
import { type Tribe, tribes } from '../../union/Tribe'
import { union } from '.'

const { chief, highPriest, priest, member } = UnionJob
/**
 * Ids of three of the four tribes that a new server has. The fourth is 2, and the first tribe
 * founded in a test gets 5.
 */
const theirs = { open: 1, asking: 3, limited: 4 }
/**
 * In milliseconds: `120 * minutes` is 7,200,000, or two hours.
 */
const minutes = 60_000

let server: Awaited<ReturnType<typeof startServer>>
beforeEach(async () => {
  server = await startServer()
})
afterEach(() => server.close())

/**
 * Entering again under the same name also sets level, coins and diamonds back to these values, but
 * leaves the rest of the player as it was. `fields` come last and so override the defaults. At
 * level 8 founding a tribe is free.
 */
async function player(name: string, fields = {}) {
  const one = await server.enter(name)
  server.change(one.login, { level: 8, coins: 100_000, diamonds: 100, ...fields })
  const code = async (path: string, given?: object) => (await one.send(`/guild/${path}`, given)).ret
  const ask = (path: string, given?: object) => one.send(`/guild/${path}`, given)
  return { ...one, id: Number(one.login.userId), ask, code, saved: () => server.saved(one.login) }
}

/**
 * Writes into the stored tribe directly, past the checks of the endpoints.
 */
const changeTribe = (id: number, fields: Partial<Tribe>) => server.desk((desk) => Object.assign(desk.open(tribes, id)!, fields))
/**
 * Seats someone without a request and an answer. It still leaves a line in the tribe's log, which
 * matters where a test counts lines.
 */
const takeIn = (id: number, who: number, job = member) =>
  server.desk((desk) => admit(desk.open(tribes, id)!, desk.find(who)!, desk.now, job))

async function founder(fields = {}) {
  const ann = await player('ann', fields)
  return { ann, id: Number((await ann.ask('create', { name: '小脚印', intro: '你好', icon: 7 })).id) }
}

describe('getting in', () => {
  test('each of the four tribes takes players in its own way', async () => {
    const ann = await player('ann')
    expect(await ann.ask('recommend')).toMatchObject({ guildid: 0, guilds: { length: 4 } })
    expect((await ann.ask('search', { name: '研究' })).guilds).toMatchObject([{ id: theirs.asking, level: 3, memberNum: 5 }])
    // A percent sign is looked for as it stands, and is no wildcard that would match each tribe.
    expect((await ann.ask('search', { name: '%' })).guilds).toEqual([])
    expect(await ann.code('joinReq', { id: theirs.limited })).toBe(codes.levelLimit)
    expect(await ann.ask('joinReq', { id: theirs.asking })).toMatchObject({ directJoin: false })
    expect(await ann.ask('joinReq', { id: theirs.open })).toMatchObject({ directJoin: true })
    // His own tribe is left out of the recommended ones, so three of four remain.
    expect(await ann.ask('recommend')).toMatchObject({ guildid: theirs.open, guilds: { length: 3 } })
    expect(await ann.park()).toMatchObject({ guildId: theirs.open, guildSkillInfo: { length: 8 }, guildDonate: 500, donate: 0 })
    // Whoever has a tribe is answered before `apply` is reached, so asking elsewhere doesn't move
    // him.
    await ann.ask('joinReq', { id: 2 })
    expect(ann.saved().union.id).toBe(theirs.open)
  })

  test('who leaves loses the techs and waits a day', async () => {
    const ann = await player('ann')
    await ann.ask('joinReq', { id: theirs.open })
    // Loading the park is what hands the tribe's techs to the player, so it must come before the
    // look at what was saved.
    await ann.park()
    expect(ann.saved().techs[101]).toBe(2)
    await ann.ask('exit')
    expect(ann.saved().techs).toEqual({})
    expect(await ann.ask('getSelfBaseInfo')).toMatchObject({ ret: 0, id: 0, guildSkillInfo: [] })
    // One minute short of a day he is still refused; the next minute completes it.
    server.wait(dayLength - minutes)
    expect(await (await player('ann')).code('joinReq', { id: 2 })).toBe(codes.justLeft)
    server.wait(minutes)
    expect(await (await player('ann')).code('joinReq', { id: 2 })).toBe(0)
  })

  test('founding costs 500 diamonds below level 5, and happens once', async () => {
    // One diamond short of the fee.
    const bob = await player('bob', { level: 4, diamonds: 499 })
    const wish = { name: '小脚印', intro: '你好', icon: 7 }
    expect(await bob.code('create', wish)).toBe(codes.diamonds)
    server.change(bob.login, { diamonds: 1000 })
    // The first is a single character once trimmed, which is too short. The others are long enough
    // but consist of fillers, invisible characters and pictures, so nothing is left of them when
    // `tribeName` strips those.
    for (const name of [' 一 ', '\u3164\u3164', '\u200b\u2800', '😀😀'])
      expect(await bob.code('create', { ...wish, name })).toBe(codes.badName)
    expect(await bob.code('create', { ...wish, intro: ' ' })).toBe(codes.badIntro)
    expect(await bob.ask('create', wish)).toMatchObject({ id: 5, diamond: 500 })
    // The second tap finds the tribe of the first: the id is the same, 500 diamonds are still
    // there, and `isTakenIn` is false because he is its chief.
    expect([await bob.ask('create', wish), bob.saved().diamonds]).toMatchObject([{ ret: 0, id: 5, isTakenIn: false }, 500])
    // Level 5 itself is already free, so the default 100 diamonds stay untouched.
    expect((await founder({ level: 5 })).ann.saved().diamonds).toBe(100)
  })

  test('two players share a tribe by request; a full one takes nobody', async () => {
    const { ann, id } = await founder()
    const [bob, eve] = [await player('bob'), await player('eve')]
    // Bob asks twice and must be listed once.
    for (const one of [bob, bob, eve]) await one.ask('joinReq', { id })
    expect(await ann.ask('getReqList')).toMatchObject({
      reqInfo: [{ userId: bob.id, level: 8 }, { userId: eve.id }],
      levelLimit: 0,
      needAgree: true,
    })
    // 1001 has not asked, so agreeing to him must seat nobody: the list below holds just Ann and
    // Bob.
    await ann.ask('joinResponse', { userid: 1001, agree: true })
    await ann.ask('joinResponse', { userid: bob.id, agree: true })
    expect((await bob.ask('getSelfInfo')).memberInfo).toMatchObject([{ job: chief }, { userid: bob.id, job: member }])

    // Ann and Bob with 28 fillers make 30, a full tribe. After that neither an officer's consent
    // nor a new request gets anyone in.
    server.desk((desk) => desk.open(tribes, id)!.members.push(...Array(28).fill({ id: 0, job: member, given: 0, vote: 0 })))
    expect(await ann.code('joinResponse', { userid: eve.id, agree: true })).toBe(codes.tribeFull)
    expect(await eve.code('joinReq', { id })).toBe(codes.tribeFull)
    // She has asked since the chief has seen the list.
    await ann.ask('clearReq', { applicants: [{ userid: bob.id }] })
    expect(await ann.ask('getReqList')).toMatchObject({ reqInfo: [{ userId: eve.id }] })
    // Without a list this turns away whoever is still waiting, and Eve reads of it in her friend
    // log.
    await ann.ask('clearReq')
    expect((await eve.send('/friend/logList')).friendLog).toMatchObject([
      { logtype: FriendLogType.tribeDeclined, friendnickname: '小脚印' },
    ])
  })
})

describe('jobs', () => {
  const fellow = 1001
  // Each path with the lowest job that may use it. The order matters, since they run one after the
  // other on the same tribe: the fellow must still be there for `changeJob`, so `forceExit` comes
  // late, and `exit` is last because it ends the founder's own membership.
  const rights: [path: string, lowest: UnionJob, fields?: object][] = [
    ['modify/info', chief, { name: '大脚印', icon: 1 }],
    ['changeJob', chief, { userid: fellow, job: priest }],
    ['getReqList', highPriest],
    ['modify/setup', highPriest, { levelLimit: 3, needAgree: false, intro: '' }],
    ['joinResponse', highPriest, { userid: 1004, agree: false }],
    ['clearReq', highPriest],
    ['skill/vote', member, { skillId: 101 }],
    ['skill/upgrade', highPriest, { skillId: 101 }],
    ['msgBoard/delete', highPriest, { id: 99 }],
    ['msgBoard/create', member, { content: 'hi' }],
    ['msgBoard/getinfo', member, { maxId: 0 }],
    ['donate/buy', member, { type: 1 }],
    ['getSelfInfo', member],
    ['forceExit', chief, { userid: fellow }],
    ['exit', member],
  ]

  test.each([chief, highPriest, priest, member])('job %i has its rights and no others', async (job) => {
    const { ann, id } = await founder()
    takeIn(id, fellow)
    // Written by the fellow, so that the founder can delete it by his job only and not as its
    // author.
    const message = { id: 99, userId: fellow, image: '', nickname: '', level: 1, content: '', at: 0 }
    // Points enough for the upgrade, so that its answer depends on the job alone.
    changeTribe(id, { points: 9999, board: [message] })
    // The founder sits in the first seat. His job is set directly, since the endpoints wouldn't
    // let a chief step down by himself.
    server.desk((desk) => Object.assign(desk.open(tribes, id)!.members[0], { job }))
    // A higher job has a lower number, so `job <= lowest` means that he may. The path is passed
    // along to name the endpoint in a failure.
    for (const [path, lowest, fields] of rights) expect(await ann.code(path, fields), path).toBe(job <= lowest ? 0 : codes.late)
  })

  test('nothing inside a tribe answers a stranger', async () => {
    const eve = await player('eve')
    // These work without a tribe and are left out below.
    const open = ['recommend', 'search', 'info', 'joinReq', 'create', 'getSelfBaseInfo']
    // One set of fields that suits all the readers, so that a refusal comes from the missing seat
    // and not from a bad field.
    const fields = { id: 1, userid: 1002, job: 2, name: 'ab', icon: 1, levelLimit: 1, needAgree: true, intro: 'a', agree: true }
    const more = { type: 1, skillId: 101, maxId: 0, content: 'a', index: 1, current: true, rankIndex: 1 }
    // The paths are taken from the table itself, so an endpoint that is added there is tested
    // without a change here.
    for (const path of Object.keys(union).map((one) => one.slice('/guild/'.length)))
      if (!open.includes(path)) expect(await eve.code(path, { ...fields, ...more }), path).toBe(codes.noMember)
  })

  test('places are few, there is always one chief, and the last one takes the tribe with him', async () => {
    const { ann, id } = await founder()
    const bob = await player('bob')
    for (const who of [1001, 1004, bob.id]) takeIn(id, who)
    const appoint = (userid: number, job: UnionJob) => ann.code('changeJob', { userid, job })
    // There is room for two high priests; the third is turned down.
    expect([await appoint(1001, highPriest), await appoint(1004, highPriest), await appoint(bob.id, highPriest)]).toEqual([
      0,
      0,
      codes.jobFull,
    ])
    // A chief can't give up his job without a successor, and 1002 isn't in this tribe.
    expect([await appoint(ann.id, member), await appoint(1002, member)]).toEqual([codes.refused, codes.late])
    // Expelling 1004 a second time answers 0 as well, as if the tap had merely been repeated.
    for (const userid of [1001, 1004, 1004]) expect(await ann.code('forceExit', { userid })).toBe(0)
    // By the second call Ann is a mere member. It is still answered with 0, and the jobs stay as
    // the first one left them.
    expect([await appoint(bob.id, chief), await appoint(bob.id, chief)]).toEqual([0, 0])
    expect([(await ann.ask('getSelfBaseInfo')).job, (await bob.ask('getSelfBaseInfo')).job]).toEqual([member, chief])
    // Of those who stay, the one with the highest job follows him.
    takeIn(id, 1004)
    await bob.ask('changeJob', { userid: ann.id, job: priest })
    await bob.ask('exit')
    const logs = (await ann.ask('loglist/info')).logs as { type: UnionLogType; name: string; oppname: string }[]
    const lines = logs.map(({ type, name, oppname }) => `${UnionLogType[type]} ${name} ${oppname}`)
    // The first four lines tell of those who joined: the founder and the three whom `takeIn`
    // seated. So the slice begins at index 4, and the repeated expulsion has added no line of its
    // own.
    expect(lines.slice(4, 8)).toEqual(['promoted 小满 ', 'promoted 豆豆 ', 'expelled Ann 小满', 'expelled Ann 豆豆'])
    expect(lines.at(-1)).toBe('succeeded  Ann')
    expect((await ann.ask('getSelfBaseInfo')).job).toBe(chief)
    await ann.ask('forceExit', { userid: 1004 })
    await ann.ask('exit')
    // With its last member gone, the tribe can no longer be opened.
    expect(await ann.code('info', { id })).toBe(codes.late)
  })
})

test('coins are given ten times and then once in half an hour, diamonds ever dearer, a video once a day', async () => {
  const { ann } = await founder()
  const give = (type: number) => ann.ask('donate/buy', { type })
  const first = await give(1)
  // One gift takes 5,000 of the 100,000 coins and brings 100 points, both to the member and to the
  // tribe.
  expect(first).toMatchObject({ gold: 95_000, donate: 100, guildDonate: 100, goldDonateLeftTimes: 9 })
  expect(server.now() - Number(first.goldLastCreateTime)).toBeLessThan(minutes)
  for (let i = 0; i < 9; i++) await give(1)
  expect((await give(1)).ret).toBe(codes.noDonation)
  // One and a half waits bring back one gift, which is used at once. The start of the next wait
  // moves on by one whole wait and not to the present, so the half that has passed isn't lost.
  server.wait(1.5 * donations.recharge)
  expect(await give(1)).toMatchObject({ goldDonateLeftTimes: 0, goldLastCreateTime: Number(first.goldLastCreateTime) + donations.recharge })
  // The prices are 5 and 6: 100 - 5 = 95, then 95 - 6 = 89.
  expect([(await give(2)).diamond, (await give(2)).diamond]).toEqual([95, 89])
  // The price that he saw.
  expect(await ann.code('donate/buy', { type: 2, price: 6 })).toBe(codes.late)
  // Eleven gifts of coins make 1,100, two of diamonds 200 and the video 100, together 1,400.
  expect([(await give(3)).donate, (await give(3)).ret]).toEqual([1400, codes.noDonation])
  const told = ((await ann.ask('loglist/info')).logs as Record<string, number>[]).map(({ param1, param2 }) => [param1, param2])
  // The last three lines are a gift of coins and the two of diamonds with their prices, so the one
  // for a video leaves no line.
  expect(told.slice(-3).join(' ')).toBe('1,5000 2,5 2,6')
  const video = [...tasks.values()].find(({ target }) => target === DailyTaskTarget.watchVideoAd)!
  // `done` is compared as a whole: the video counts for its task, and the other donations count
  // for none.
  expect(ann.saved().done).toEqual({ [video.id]: 1 })
  server.wait(dayLength)
  const later = await player('ann')
  // A day has room for 48 waits of half an hour, yet ten gifts are ready: they don't pile up
  // beyond that.
  expect(await later.ask('donate/buy', { type: 3 })).toMatchObject({ diamondDonateTimes: 0, goldDonateLeftTimes: 10 })
  // The sum lives on with 1,500, while the day's share starts anew and holds just the video's 100.
  expect((await later.ask('getSelfInfo')).memberInfo).toMatchObject([{ donate: 1500, todayDonate: 100 }])
})

test('the donation for a video comes back at local midnight, when the game offers it', async () => {
  // Local dates follow this zone, eight hours ahead of Greenwich, so the two midnights fall at
  // different times and the test can tell them apart.
  vi.stubEnv('TZ', 'Asia/Shanghai')
  // Registered before anything can fail, so that the zone doesn't leak into later tests.
  onTestFinished(() => void vi.unstubAllEnvs())
  const { ann } = await founder()
  await ann.ask('donate/buy', { type: 3 })
  const codesAfter = []
  // From 10:00 to 23:30, 00:30 and 08:30, when the day changes in Greenwich.
  for (const hours of [13.5, 1, 8]) {
    server.wait(hours * 60 * minutes)
    codesAfter.push(await (await player('ann')).code('donate/buy', { type: 3 }))
  }
  // Only the try after local midnight succeeds. It uses up the new day, so the change of date in
  // Greenwich brings nothing.
  expect(codesAfter).toEqual([codes.noDonation, codes.done, codes.noDonation])
})

test('research costs points, takes its time, and counts for a park from when its game is told', async () => {
  const { ann, id } = await founder()
  // The key is made of skill and level: skill 101 at level 1 is 10101, and 10201 below is the
  // first level of 102.
  const { pointCost, timeCost } = techLevels.get(10101)!
  const upgrade = (skillId: number) => ann.ask('skill/upgrade', { skillId })
  // One point too few.
  changeTribe(id, { points: pointCost - 1 })
  expect((await upgrade(101)).ret).toBe(codes.late)
  changeTribe(id, { points: 3 * pointCost })
  // 102 isn't open yet. It becomes so once 101 has its first level, and is begun near the end of
  // this test.
  expect((await upgrade(102)).ret).toBe(codes.refused)
  // The second vote for the same skill replaces the first, so one is counted.
  for (let i = 0; i < 2; i++) await ann.ask('skill/vote', { skillId: 101 })
  const firstTwo = async () => ((await ann.ask('skill/getinfo')).skillInfo as object[]).slice(0, 2)
  expect(await firstTwo()).toMatchObject([{ status: 1, voteNum: 1 }, { status: 0 }])
  // Another officer's tap comes late, and costs nothing.
  for (let i = 0; i < 2; i++) expect(await upgrade(101)).toMatchObject({ ret: 0, guildDonate: 2 * pointCost })
  // A vote for what is already running is answered with success and changes nothing.
  expect(await ann.code('skill/vote', { skillId: 101 })).toBe(0)
  server.wait(1000 * timeCost)
  // The votes for a skill are gone once its level is done.
  expect(await firstTwo()).toMatchObject([{ level: 1, status: 1, voteNum: 0 }, { status: 1 }])
  // He has left the window open, and sees the price of the level that is done.
  expect(await ann.code('skill/upgrade', { skillId: 101, level: 0 })).toBe(codes.late)
  // Finishing 101 is logged as a new level of the tribe, while 102 appears below as research with
  // its skill and level.
  expect((await ann.ask('loglist/info')).logs).toMatchObject([{ type: UnionLogType.joined }, { type: UnionLogType.tribeLevel, param1: 1 }])
  // The finished level is not yet the player's: his copy changes when the park is loaded.
  expect(ann.saved().techs).toEqual({})
  await ann.park()
  expect(ann.saved().techs).toEqual({ 101: 1 })
  await upgrade(102)
  server.wait(1000 * techLevels.get(10201)!.timeCost)
  const { logs } = await ann.ask('loglist/info')
  expect((logs as object[]).at(-1)).toMatchObject({ type: UnionLogType.researched, param1: 102, param2: 1 })
})

test('the board keeps twenty messages and sends the new ones, newest first', async () => {
  const { ann } = await founder()
  // Two more than the board holds, so the first two drop off.
  for (let i = 1; i <= 22; i++) await ann.ask('msgBoard/create', { content: `第${i}条` })
  const all = (await ann.ask('msgBoard/getinfo', { maxId: 0 })).msg as { id: number; time: string }[]
  expect(all).toHaveLength(20)
  // The time comes as text in the zone of this machine. Parsing it in the same zone must lead back
  // to the present.
  expect(Math.abs(Date.parse(all[0].time) - server.now())).toBeLessThan(minutes)
  // The third entry is message 20, so asking for what follows it yields 22 and 21.
  expect((await ann.ask('msgBoard/getinfo', { maxId: all[2].id })).msg).toMatchObject([{ content: '第22条' }, { content: '第21条' }])
  // Thirty-one characters are more than a message may have.
  expect(await ann.code('msgBoard/create', { content: '长'.repeat(31) })).not.toBe(0)
})

describe('the activity', () => {
  // Gives contest points directly, without an act that would earn them.
  const addPoints = (id: number, points: number) => server.desk((desk) => score(desk, desk.find(id)!, desk.now, points))

  test('runs without a gap for years, and on the days of the dated events', () => {
    // The pair in June lies half a second before midnight and on it, so a gap between the end of
    // one activity and the start of the next would show.
    for (const day of ['2019-09-10', '2019-10-02', '2026-06-10T23:59:59.500Z', '2026-06-11T00:00:00Z', '2036-12-01T00:00:00Z'])
      expect(activityOf(periodAt(Date.parse(day)))).toBeDefined()
  })

  test('a week that was running when two more kinds came is about the same, and soon all five take turns', () => {
    const kindOn = (day: string) => activityOf(periodAt(Date.parse(day)))!.id
    expect(['2026-12-23', '2026-12-30', '2027-01-06'].map(kindOn)).toEqual([1, 2, 3])
    // Five weeks in a row with five different ids, so none is repeated before the others have had
    // their turn.
    expect(new Set(['2027-01-07', '2027-01-14', '2027-01-21', '2027-01-28', '2027-02-04'].map(kindOn)).size).toBe(5)
  })

  test.each([
    [DailyTaskTarget.collectCoin, 5],
    [DailyTaskTarget.feedDinosaur, 40],
    [DailyTaskTarget.dinosaurExplore, 30],
  ])('counts what it is about and nothing else: act %i', async (act, points) => {
    // Goes to the first day on which all five kinds take turns, then week by week until the wanted
    // one is running. Before that day the loop might have to pass weeks with fewer kinds.
    server.wait(Date.UTC(2027, 0, 7) - server.now())
    while (activityOf(periodAt(server.now()))!.param1 !== act) server.wait(7 * dayLength)
    const item = { id: 40001, model: 40001, state: 2, until: 0, collected: 0, x: 43, y: 43, direction: 1, speedUps: 0 }
    const fighter = { dinosaur: 40001, level: 1, xp: 0, health: 0, skills: [1, 0], rested: 0 }
    // The dinosaur, its hunger and its training as a fighter let one player do all the acts below.
    const { ann } = await founder({ level: 5, items: [item], hungry: [40001], fighters: [fighter], formation: [40001, 0, 0, 0] })
    // The same four acts are done under each activity, so points for a wrong one would push the
    // sum above the expected number.
    const acts = [
      await ann.send('/system/share'),
      await ann.send('/building/collect', { id: 40001, type: 1, serid: 40001 }),
      await ann.send('/feed/complete', { id: 40001, succ: true }),
      await ann.send('/arena/train', { trainId: 1, dinosaurId: 40001 }),
    ]
    // None may be refused, or an act might bring no points for the wrong reason.
    expect(acts.map(({ ret }) => ret)).toEqual([0, 0, 0, 0])
    expect(await ann.ask('activity/getInfo')).toMatchObject({ guildPoint: points, selfPoint: points, rewardInfo: '0,0,0' })
  })

  test('a box opens once, when its target is reached, and not again in another tribe', async () => {
    const { ann } = await founder()
    const { point, gold, diamond, food } = tribeStages.get(100 * activityOf(periodAt(server.now()))!.id + 1)!
    const open = () => ann.ask('activity/pointReward', { index: 1 })
    // One point below the target the box stays shut; the next point opens it.
    addPoints(ann.id, point - 1)
    expect((await open()).ret).toBe(codes.late)
    addPoints(ann.id, 1)
    expect(await open()).toMatchObject({ gold: 100_000 + gold, diamond: 100 + diamond, hpFoodNum: food })
    expect((await open()).ret).toBe(codes.refused)
    // Leaving doesn't keep him from founding at once. The new tribe reaches the target too, but
    // the opened stage is noted with the player.
    await ann.ask('exit')
    await founder()
    addPoints(ann.id, point)
    expect((await open()).ret).toBe(codes.refused)
  })

  test('ranks tribes and members, takes one like for each, and pays each rank once, however late', async () => {
    const { ann } = await founder()
    const tribesNow = () => ann.ask('activity/rank/worldRank', { current: true })
    expect((await tribesNow()).selfRank).toMatchObject({ rankIndex: -1 })
    expect(await ann.ask('activity/rank/guildRank', { current: true })).toMatchObject({ rankInfo: [], selfRank: -1 })
    const like = (rankIndex: number) => ann.code('activity/rank/like', { rankIndex })
    // The first like counts and its repetition doesn't. Ann's tribe has no points yet, so four are
    // ranked, and places 5 and 0 are empty.
    expect([await like(1), await like(1), await like(5), await like(0)]).toEqual([0, codes.late, codes.late, codes.late])
    addPoints(ann.id, 50_000)
    // Ann's tribe takes the first place and pushes the liked one to the second, where its 1 now
    // stands.
    expect(await tribesNow()).toMatchObject({ selfRank: { rankIndex: 1, point: 50_000 }, likeInfo: [0, 1, 0, 0, 0] })

    // What was the running week becomes the past one, which `current: false` asks for.
    server.wait(7 * dayLength)
    const later = await player('ann')
    expect(await later.ask('activity/rank/guildRank', { current: false })).toMatchObject({ rankInfo: [{ point: 50_000 }], selfRank: 1 })
    expect(await later.ask('activity/rank/worldRank', { current: false })).toMatchObject({ selfRank: { rankIndex: 1, point: 50_000 } })
    // He doesn't look for his gifts, and others collect more meanwhile.
    for (let weeks = 0; weeks < 3; weeks++) {
      server.wait(7 * dayLength)
      // Points for 1002 give the later weeks a ranking of their own, which must not hide the prize
      // of the earlier one.
      addPoints(1002, 10)
    }
    const back = await player('ann')
    // Looking is what hands out the prize. The second look must find the same single gift and no
    // other.
    for (let i = 0; i < 2; i++) expect((await back.ask('gift/getInfo')).gifts).toMatchObject([{ giftType: 1, giftId: 1, status: 0 }])
    // The tribe had no points of its own, so one prize, and not two, accounts for the whole sum.
    expect((await back.park()).guildDonate).toBe(rankGifts.get(1)!.guildDonate)
  })
})

test('a gift reaches every member and the ticker, opens once, and its keys open the big box', async () => {
  const { ann, id } = await founder()
  takeIn(id, 1001)
  // One key short of the price, so the box stays shut until the gift has been opened.
  server.change(ann.login, { union: { ...ann.saved().union, keys: 19_999 } })
  // 1001 brings the gift, yet Ann finds one on her own shelf.
  server.desk((desk) => bringGift(desk, desk.find(1001)!, 10001))
  const { logs } = await ann.ask('loglist/info')
  expect((logs as object[]).at(-1)).toMatchObject({ type: UnionLogType.purchase, name: '小满', param1: 10001 })
  const [gift] = (await ann.ask('gift/getInfo')).gifts as { id: number; giftId: number }[]
  const { gold, key } = tribeGifts.get(gift.giftId)!
  expect(await ann.code('gift/keyBoxReward')).toBe(codes.refused)
  expect(await ann.ask('gift/reward', { id: gift.id })).toMatchObject({ addGold: gold, gold: 100_000 + gold })
  expect(await ann.code('gift/reward', { id: gift.id })).toBe(codes.refused)
  expect([await ann.code('gift/keyBoxReward'), await ann.code('gift/keyBoxReward')]).toEqual([0, codes.refused])
  await ann.ask('gift/delete')
  // 19,999 keys and those of the gift, less 20,000 for the box, leave `key - 1`. The opened gift
  // is gone from the shelf.
  expect(await ann.ask('gift/getInfo')).toMatchObject({ keyNum: key - 1, gifts: [] })
  expect(server.desk((desk) => linesAfter(desk, 1))).toMatchObject([{ type: LoopBroadcastType.UnionGift, param1: '小满' }])
})

test('lively neighbours grant a request, are active in their tribe, and ask to join a new one', async () => {
  // Replaces the server of `beforeEach` by one with other settings. The new one is put into the
  // same variable, so `afterEach` closes it.
  await server.close()
  server = await startServer('--neighbours', 'lively')
  const bob = await player('bob')
  await bob.ask('joinReq', { id: theirs.asking })
  const { ann } = await founder()
  const seen = new Set<number>()
  // Ten steps of two hours. The kinds of log lines are gathered on the way, since the neighbours
  // may do different things in each step.
  for (let i = 0; i < 10; i++) {
    server.wait(120 * minutes)
    await ann.ask('getSelfInfo')
    // Only a member can read the log, so the loop also relies on Bob's request having been granted
    // by the first step.
    for (const { type } of (await bob.ask('loglist/info')).logs as { type: number }[]) seen.add(type)
  }
  expect([...seen]).toEqual(expect.arrayContaining([UnionLogType.donated, UnionLogType.purchase]))
  expect((await bob.ask('gift/getInfo')).gifts).not.toEqual([])
  expect((await ann.ask('getReqList')).reqInfo).not.toEqual([])
})
