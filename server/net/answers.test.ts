/*
 * Checks that a wish sent again with the same key is carried out once, while its reply shows the
 * totals of the moment. Most tests buy patrol food and then compare the saved coins and food,
 * since a reply alone wouldn't show a second purchase. Others cover refusals, wishes given up, a
 * failed save, questions and the limit on kept answers.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { GameServer } from '../GameServer'
import { neighbourIds } from '../neighbours/people'
import { readSettings } from '../settings'
import { Store } from '../store/Store'
import { sessionBody } from '../testing'
import { ownServer } from '../testing/ownServer'
import { codes } from './endpoint'

/**
 * Each purchase costs 200 coins and brings one food, so the 1000 coins pay for five.
 */
async function begin() {
  const server = await ownServer()
  const { login, send } = await server.enter('ann')
  server.change(login, { level: 8, coins: 1000, patrolFood: 0 })
  return {
    server,
    login,
    send,
    buy: (more: object) => send('/kitchen/buy', { id: 1, ...more }),
    wealth: () => {
      const { coins, patrolFood } = server.saved(login)
      return [coins, patrolFood]
    },
  }
}

/** Another server on the same file, or the same one after a restart. */
function serverOn(data: string, now: () => number) {
  // It shares nothing with the first server but the data file, so what it knows of a key must have
  // been saved.
  const server = new GameServer(readSettings(['--data', data, '--neighbours', 'quiet']), now)
  onTestFinished(() => server.store.close())
  return server
}

// Key 7 is paid for once, and the repeats name the 900 coins set in between. The largest safe
// integer as a key and a try without one are two more purchases: 900 - 400 = 500 coins, 3 food.
test('a wish comes true once, whichever server is asked, and each try brings the totals of the moment', async () => {
  const { server, login, buy, wealth } = await begin()
  const first = await buy({ key: 7 })
  server.change(login, { coins: 900 })
  expect(await buy({ key: 7 })).toEqual({ ...first, gold: 900 })
  expect(serverOn(server.data, server.now).answer('/kitchen/buy', sessionBody(login.sid, { id: 1, key: 7 }))).toMatchObject({ gold: 900 })
  expect(wealth()).toEqual([900, 1])
  await buy({ key: 2 ** 53 - 1 })
  await buy({})
  expect(wealth()).toEqual([500, 3])
})

test('a total that the first answer names unchanged is not told again as it was', async () => {
  const { server, login, send } = await begin()
  server.change(login, { fightFood: 0, fighters: [{ dinosaur: 40001, level: 1, xp: 0, health: 1, skills: [1, 0], rested: server.now() }] })
  const feed = () => send('/arena/dinosaur/feed', { dinosaurId: 40001, num: 1, key: 1 })
  expect(await feed()).toMatchObject({ hpFoodNum: 0 })
  // The kept reply says 0, so the repeat must take this total from the player as he is now.
  server.change(login, { fightFood: 25 })
  expect(await feed()).toMatchObject({ hpFoodNum: 25 })
})

// Key 1 stays refused even when there are coins again. Key 2 is given up by the very request that
// brings it, so giving up has to come before carrying out. Dropping key 3 after it was done
// changes nothing, and key 5 was given up before its first try. One purchase remains: 800 coins, 1
// food.
test('what was refused or given up never comes true, and what had come true before is told', async () => {
  const { server, login, buy, wealth } = await begin()
  server.change(login, { coins: 0 })
  expect(await buy({ key: 1 })).toEqual({ ret: codes.coins })
  server.change(login, { coins: 1000 })
  expect(await buy({ key: 1 })).toEqual({ ret: codes.coins })
  expect(await buy({ key: 2, dropped: '2' })).toEqual({ ret: codes.notDone })
  expect(wealth()).toEqual([1000, 0])
  const done = await buy({ key: 3, dropped: '4,5' })
  expect([await buy({ key: 3, dropped: '3' }), (await buy({ key: 5 })).ret]).toEqual([done, codes.notDone])
  expect(wealth()).toEqual([800, 1])
})

test('what could not be saved is not told as done', async () => {
  const { buy, wealth } = await begin()
  vi.spyOn(console, 'error').mockReturnValue()
  // Taken before the spy replaces it, so that all other records are really written.
  const { write } = Store.prototype
  // The last record of the transaction finds the disk full.
  const full = vi.spyOn(Store.prototype, 'write').mockImplementation(function (this: Store, of, id, body) {
    if (of.name === 'answer') throw new Error('disk full')
    write.call(this, of, id, body)
  })
  // The entries are evaluated in order, so the wealth is read after both failed tries. Coins and
  // food must be rolled back with the answer, or the later retry would charge twice.
  expect([await buy({ key: 1 }), await buy({ key: 1 }), wealth()]).toEqual([{ ret: 9999 }, { ret: 9999 }, [1000, 0]])
  full.mockRestore()
  expect([(await buy({ key: 1 })).ret, wealth()]).toEqual([0, [800, 1]])
  vi.restoreAllMocks()
})

// The second visit completes a task. Its repeat tells the friend's new level, because a question
// is answered anew, but brings the same task news, which was kept under the key. The 1500 coins
// are the 1000 from the start and 500 from the task.
test('a question is answered with what is true now, and the news of its lost reply', async () => {
  const { server, login, send } = await begin()
  const friends = neighbourIds.slice(0, 2)
  server.change(login, { friends: { ids: friends, log: [] } })
  await send('/friend/visit', { userid: friends[0] })
  const visit = () => send('/friend/visit', { userid: friends[1], key: 1 })
  const { changeTaskInfo } = await visit()
  expect(changeTaskInfo).toMatchObject([{ status: 1 }])
  server.change({ userId: friends[1] }, { level: 33 })
  const again = await visit()
  expect(again).toMatchObject({ level: 33, changeTaskInfo })
  // What the task has paid shows with the next reply that brings the player's own totals.
  expect([again.gold, (await send('/user/getDailyTask')).gold]).toEqual([undefined, 1500])
})

// The money runs out after five purchases, but refusals are kept as well, so 105 keys make 105
// answers and the five oldest go. No page is named, so all count towards one page's limit.
test('only the latest answers are kept', async () => {
  const { server, buy } = await begin()
  const kept = () => server.desk((desk) => desk.count({ name: 'answer', blank: (id) => ({ id }) }, { by: 'id' }, 1000))
  for (let key = 1; key <= 105; key++) await buy({ key })
  expect(kept()).toBe(100)
})
