/*
 * Checks daily and arena tasks across the endpoints that count towards them. The first test plays
 * a whole day on one player and gathers the tasks reported as achieved. The second covers the day
 * on which the tasks first appear, and the last covers acts that count because a video or diamonds
 * were used. Players are prepared directly in the server's data, so that costs and waits don't get
 * in the way. All tests share one clock, so times are set relative to it.
 */
import { afterAll, expect, test } from 'vitest'
import { ConstForGame, dayLength, FoodPayment, DailyTaskTarget as Goal, LostCentreTaskStatus } from '../../../src/model/rules'
import { neighbourIds } from '../../neighbours/people'
import { enlist } from '../../park/fighters'
import type { Player } from '../../park/Player'
import { gain } from '../../park/purse'
import { arenaTasks, foodOffers, levels, tasks } from '../../tables'
import { startServer } from '../../testing'
import { hour } from '../../time'

const server = await startServer('--park', 'started')
afterAll(server.close)

const idOf = (goal: Goal) => [...tasks.values()].find(({ target }) => target === goal)!.id
const team = [40001, 40002, 40004]

/** Opponents are matched to be even. Of level 1 this one can't win, of level 30 he can't lose. */
function train({ arena }: Player, dinosaurLevel: number) {
  // There must be a rival already, so `/arena/getInfo` has to come before this.
  const { side } = arena.rival!
  side.formation = side.formation.map((one) => ({ ...one, dinosaurLevel }))
}

test('every task can be achieved within one day, and each is told once', async () => {
  const { login, send } = await server.enter('diligent')
  const told: number[] = []
  // Each act must succeed, and the tasks it reports as achieved are gathered in order. Those
  // merely moved forward have status 0 and are left out, and a repeated report would show up as a
  // duplicate at the end.
  async function act(path: string, fields: object = {}) {
    const { ret, changeTaskInfo = [], arenaChangeTaskInfo = [] } = await send(path, fields)
    expect(ret, path).toBe(0)
    for (const { taskid, status } of [changeTaskInfo, arenaChangeTaskInfo].flat() as Record<string, number>[]) if (status) told.push(taskid)
  }
  server.desk((desk) => {
    // The team is enlisted anew at a known level, with the fourth place empty, and tickets and
    // food are plentiful enough for all the fights.
    const player = Object.assign(desk.find(Number(login.userId))!, { fighters: [], formation: [...team, 0], tickets: 100, fightFood: 9999 })
    for (const model of team) enlist(player, desk.now, model, 10)
  })

  await act('/building/adSpeed', { type: 2, id: 40007 })
  await act('/building/diamondfinish', { id: 40007, type: 1, serid: 40007 })
  for (const [id, index, goal] of [
    [40006, 0, Goal.dinosaurLayEgg],
    [40005, 1, Goal.dinosaurHatch],
  ]) {
    await act('/dinosaur/upgrade', { id, index })
    // Neither egg nor baby is there yet.
    expect(told).not.toContain(idOf(goal))
    // The upgrade only starts the work. The goal counts when `/dinosaur/finish` succeeds, which
    // the hour makes possible.
    server.wait(hour)
    await act('/dinosaur/finish', { id })
    expect(told).toContain(idOf(goal))
  }
  await act('/map/buy', { id: 27 })
  await act('/kitchen/feed', { id: 1, num: 1 })
  await act('/getRndDiamondGift')
  await act('/system/share')
  // The first `flushCD` finds no wait and changes nothing. The second and third each skip the wait
  // left by the previous find, which stays within the free skips.
  for (let i = 0; i < 3; i++) for (const step of ['flushCD', 'accept', 'complete']) await act(`/findtask/${step}`)

  const earners = server.saved(login).items.filter(({ model }) => [...team, 40007, 20019, 20020, 20021].includes(model))
  // An hour between the rounds lets the same buildings and dinosaurs be used again.
  for (let i = 0; i < 4; i++) {
    server.wait(hour)
    for (const { id, model } of earners) await act('/building/collect', { id: model, type: 0, serid: id })
    await act('/feed/create', { id: 40005 })
    await act('/feed/complete', { id: 40005, succ: true })
    await act('/rescure/help')
    await act('/rescure/create')
  }

  await act('/arena/getInfo')
  const firstWin = [...arenaTasks.values()].find(({ winsOnly }) => winsOnly)!.id
  // The first fight is lost and must not achieve the task for winning. The next is won and must,
  // and from then on it stays in the list.
  for (const level of [30, 1, 1, 1, 1]) {
    server.desk((desk) => train(desk.find(Number(login.userId))!, level))
    await act('/arena/fight', { speedFeed: true })
    expect(told.includes(firstWin)).toBe(level === 1)
  }
  for (let i = 0; i < 2; i++) await act('/arena/dinosaur/skillLevelUp', { dinosaurId: 40001, skillIndex: 1 })
  for (const [i, dinosaurId] of team.entries()) await act('/arena/train', { trainId: i + 1, dinosaurId })

  // The running trips are cleared and the release is dated far back, so that the run can start
  // now.
  server.change(login, { trips: [], release: { from: 1, dinosaur: 40001, double: false } })
  await act('/rescure/runbaby/run')
  // Strangers first: they don't count.
  const friends = neighbourIds.slice(0, 2)
  for (const userid of neighbourIds.slice(2, 4)) await act('/friend/visit', { userid })
  expect(told).not.toContain(idOf(Goal.socialView))
  server.change(login, { friends: { ids: friends, log: [] } })
  for (const userid of friends) await act('/friend/visit', { userid })

  // Equal lists prove two things: no task is missing, and none was told twice.
  expect(told.sort((a, b) => a - b)).toEqual([...tasks.keys(), ...arenaTasks.keys()])

  // The next day begins with open tasks, and his game hears of it.
  server.wait(dayLength)
  const { send: later } = await server.enter('diligent')
  const { changeTaskInfo } = await later('/system/share')
  const isOpen = ({ process }: Record<string, number>) => process === 0
  // The share counts at once, so its own task comes with progress 1. The others are reported back
  // at 0.
  expect((changeTaskInfo as Record<string, number>[]).filter(isOpen)).toHaveLength(tasks.size - 1)
})

test('what was done earlier on the day that brings the tasks either counts again or is not asked for', async () => {
  const { login, send } = await server.enter('riser')
  const friends = neighbourIds.slice(0, 2)
  const { events } = server.saved(login)
  // The day's chests are used up before the tasks appear, and the release below is put off until
  // tomorrow. Neither can be done any more today.
  const today = { ...events.today, chests: ConstForGame.MAX_RAND_DIAMOND_TIMES }
  const release = { from: server.now() + dayLength, dinosaur: 0, double: false }
  server.change(login, { level: 6, xp: 0, friends: { ids: friends, log: [] }, events: { ...events, today }, release })
  const visitAll = async () => {
    for (const userid of friends) await send('/friend/visit', { userid })
  }
  await visitAll()
  // Just the xp that level 6 asks for, so he rises one level, and the tasks come in the middle of
  // the day.
  server.desk((desk) => gain(desk.find(Number(login.userId))!, desk.now, { xp: levels.get(6)!.xp }))
  const asked = ((await send('/user/getDailyTask')).dailyTaskInfo as { taskid: number }[]).map(({ taskid }) => taskid)
  expect([...tasks.keys()].filter((id) => !asked.includes(id))).toEqual([idOf(Goal.viriRudureze), idOf(Goal.recharge)])
  await visitAll()
  // The visits made before the tasks came don't count. The same friends visited again on the same
  // day do, which gives 2 and not 4.
  expect(server.saved(login).done).toEqual({ [idOf(Goal.socialView)]: 2 })
})

// Each row is one act with the task it must count for. The helper names item 0, so it is the video
// that counts and not any work sped up.
test.each<[name: string, goal: Goal, path: string, fields?: object]>([
  ['cook', Goal.watchVideoAd, '/kitchen/buy', { id: [...foodOffers.values()].find(({ type }) => type === FoodPayment.video)!.id }],
  ['finder', Goal.watchVideoAd, '/findtask/flushCD'],
  ['helper', Goal.watchVideoAd, '/friend/accelerate', { id: 0, userid: neighbourIds[0], type: 0, serid: 0 }],
  ['signer', Goal.watchVideoAd, '/activity/dailySign', { isDouble: true }],
  ['digger', Goal.finishWithDiamond, '/map/diamondfinish', { id: 27 }],
  ['trainer', Goal.finishWithDiamond, '/arena/train/diamondfinish', { trainId: 1 }],
  ['matchmaker', Goal.finishWithDiamond, '/fertility/complete', { index: 1, x: 38, y: 42, orientation: 1 }],
])('what the %s does with a video or diamonds counts for its task', async (name, goal, path, fields) => {
  const { login, send } = await server.enter(name)
  const { lost, land } = server.saved(login)
  const until = server.now() + hour
  // One setup serves all rows: a wait at the centre, land being cleared, a trip and a breeding,
  // all with an hour to go, so that there is something to skip or finish.
  server.change(login, {
    lost: { ...lost, status: LostCentreTaskStatus.Achieve },
    land: [...land, { slot: 27, order: 4, open: false, until, speedUps: 0 }],
    trips: [{ slot: 1, dinosaur: 40001, until }],
    breeding: [{ unlocked: true, dinosaur: 40011, until }],
  })
  // The whole list is compared, so the act must achieve its task at once and touch no other.
  expect((await send(path, fields)).changeTaskInfo).toEqual([{ taskid: idOf(goal), process: 1, status: 1 }])
})
