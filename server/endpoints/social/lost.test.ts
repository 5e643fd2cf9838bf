/*
 * Follows the lost-and-found centre through its round of offer, acceptance, find and wait, and
 * through the ways to skip that wait. The tests share one server and its clock, so `begin` enters
 * a new player each time. Expected rewards, prices and waits are read from the tables, so they
 * follow a change there.
 */
import { afterAll, expect, test } from 'vitest'
import { dayLength, LostCentreTaskStatus } from '../../../src/model/rules'
import { codes } from '../../net/endpoint'
import type { Player } from '../../park/Player'
import { packs, searches } from '../../tables'
import { startServer } from '../../testing'

const server = await startServer('--park', 'started')
afterAll(server.close)

const { Normal, Achieve } = LostCentreTaskStatus
/**
 * The row for level 10 supplies the expected numbers, so the players must be at a level that uses
 * it.
 */
const row = searches.get(10)!
let players = 0

async function begin(fields: Partial<Player> = {}) {
  const { login, send, park } = await server.enter(`finder${++players}`)
  // With coins and xp at 0, the totals in a reply are just what was earned since. A test can
  // override both.
  server.change(login, { coins: 0, xp: 0, ...fields })
  const ask = (act: string) => send(`/findtask/${act}`)
  return { send, ask, park, login, code: async (act: string) => (await ask(act)).ret }
}

test('a thing is found once after it was accepted, and another comes when the wait is over', async () => {
  const { ask, code, park } = await begin()
  expect((await park()).findTaskInfo).toMatchObject({ taskid: 1, taskstatus: Normal, todayFlushTimes: 0 })
  expect(await code('complete')).toBe(codes.refused)
  expect([await code('accept'), await code('accept')]).toEqual([0, 0])
  const found = await ask('complete')
  // One find moves the daily task forward to 1 without completing it, hence status 0.
  expect(found).toMatchObject({ addGold: row.coins, gold: row.coins, addExp: row.xp, changeTaskInfo: [{ process: 1, status: 0 }] })
  for (const act of ['complete', 'accept', 'create']) expect(await code(act)).toBe(codes.refused)

  // `minTime` is in seconds. Ten seconds before the shortest possible wait ends it must still be
  // refused, whatever length was drawn.
  server.wait(1000 * row.minTime - 10_000)
  expect(await code('create')).toBe(codes.refused)
  server.wait(Number(found.nexttasktime) - server.now())
  const { taskid } = await ask('create')
  expect(taskid).toBeGreaterThan(1)
  expect((await ask('create')).taskid).toBe(taskid)
})

test('three skips a day are free, the next is paid once, and a new day begins anew', async () => {
  const { ask, code, login, park } = await begin()
  // Puts the player back into a running wait, the only state in which a skip does anything.
  const waiting = (coins: number) => {
    const lost = { ...server.saved(login).lost, status: Achieve, until: server.now() + 60_000 }
    server.change(login, { coins, lost })
  }
  const skip = () => {
    waiting(0)
    return code('flushCD')
  }
  expect([await skip(), await skip(), await skip(), await skip()]).toEqual([0, 0, 0, codes.coins])
  // Coins for two skips, of which the first takes one price. The second call finds a fresh task
  // instead of a wait, so it names the same task and carries no coins.
  waiting(2 * row.playNow)
  const { taskid, gold } = await ask('flushCD')
  expect([gold, await ask('flushCD')]).toEqual([row.playNow, { ret: 0, taskid }])
  // Three free skips and the paid one make 4. The one refused for lack of coins isn't counted.
  expect((await park()).findTaskInfo).toMatchObject({ taskid, taskstatus: Normal, todayFlushTimes: 4 })
  server.wait(dayLength)
  expect(server.saved(login).lost.skips).toBe(0)
})

test('a skip that a video has paid for costs no coins, though the free ones were used up elsewhere meanwhile', async () => {
  const { send, login } = await begin()
  const lost = { ...server.saved(login).lost, status: Achieve, skips: 3, until: server.now() + 60_000 }
  server.change(login, { coins: 2 * row.playNow, lost })
  const skip = (isFree: boolean) => send('/findtask/flushCD', { isFree })
  // The refused skip has cost nothing: of two prices, one is still there after the second call.
  expect([await skip(true), await skip(false)]).toMatchObject([{ ret: codes.late }, { ret: 0, gold: row.playNow }])
})

test('paid skips and searches make no coins, even if the diamonds are changed', () => {
  const forDiamonds = [...packs.values()].filter(({ shopType }) => shopType === 2)
  const rate = Math.max(...forDiamonds.map(({ num, price }) => num / price))
  // A search brings its coins and, in `pcChance` of 100 cases, one diamond, valued at the best
  // rate of the shop. At 100 coins a diamond and a chance of 5, that adds 5 coins. The sum must
  // stay below the price of a skip, or paying for skips would make coins without end.
  expect([...searches.values()].filter(({ playNow, coins, pcChance }) => coins + (rate * pcChance) / 100 >= playNow)).toEqual([])
})

test('a park without the centre gets nothing', async () => {
  const { code } = await begin({ items: [] })
  for (const act of ['create', 'accept', 'complete', 'flushCD']) expect(await code(act)).toBe(codes.refused)
})
