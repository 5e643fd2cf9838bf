/*
 * Plays one player on several numbered pages and checks what each page may still do. Every test
 * starts from two loaded pages, of which the second plays; loading a park under a new number moves
 * the play there. The last three tests send wishes with a `key` and repeat them after many other
 * requests, to see that nothing is paid or charged twice.
 */
import { expect, test } from 'vitest'
import { videoDiamonds } from '../../assets/tables/tables/rewards'
import { DailyTaskTarget } from '../../src/model/rules'
import { neighbourIds } from '../neighbours/people'
import { tasks } from '../tables'
import { ownServer } from '../testing/ownServer'
import { codes } from './endpoint'

const elsewhere = { ret: codes.elsewhere }
const [friend] = neighbourIds

/** Two pages on which the same player plays; the second has loaded his park last. */
async function twoPages() {
  const server = await ownServer()
  const { login, send } = await server.enter('ann')
  server.change(login, { level: 9, coins: 1000, patrolFood: 0, friends: { ids: [friend], log: [] } })
  // Only a set of senders. Which page plays is kept by the server, so `page(3)` can be made anew
  // at each use.
  const page = (id: number) => ({
    load: (to = '/login/getUserInfo', more = {}) => send(to, { userid: to === '/friend/visit' ? friend : login.userId, page: id, ...more }),
    buy: (more = {}) => send('/kitchen/buy', { id: 1, page: id, ...more }),
    ask: (path = '/user/getDailyTask') => send(path, { page: id }),
    earn: (more = {}) => send('/action/adDiamond', { page: id, earned: true, ...more }),
  })
  const [first, second] = [page(1), page(2)]
  await first.load()
  await second.load()
  return { server, login, send, page, first, second }
}

test('only the page that was the last to load a park changes anything', async () => {
  const { server, login, first, second, page, send } = await twoPages()
  // The exact comparison also shows that a refusal carries no totals. Page 1 can't load again, as
  // its number is remembered but no longer the last.
  expect([await first.buy(), await first.load(), await first.load('/friend/visit')]).toEqual([elsewhere, elsewhere, elsewhere])
  // Page 2 may load a visit because it already plays, and a request without a page number passes
  // as well.
  expect([await first.ask(), await second.buy(), await second.load('/friend/visit'), await send('/kitchen/buy', { id: 1 })]).toMatchObject(
    Array(4).fill({ ret: 0 }),
  )
  expect((await send('/chat/sendMsg', { channel: 1, msg: '你好' })).ret).toBe(0)
  // He goes on with the first one, under a new number.
  await page(3).load()
  expect([await second.buy(), (await page(3).buy()).ret]).toEqual([elsewhere, 0])
  // Three purchases went through: by page 2, without a page, and by page 3. The refused ones
  // brought no food.
  expect(server.saved(login).patrolFood).toBe(3)
})

test('a page that no longer plays keeps no news from the one that does', async () => {
  const { server, login, first, second } = await twoPages()
  const visits = [...tasks.values()].find(({ target }) => target === DailyTaskTarget.socialView)!
  // Marks a total and a task as not yet told. Page 1 asks first, so if its question used them up,
  // page 2 would miss them.
  server.change(login, { unseen: ['gold'], untold: [visits.id] })
  expect((await first.ask()).changeTaskInfo).toBeUndefined()
  expect(await second.ask()).toMatchObject({ gold: 1000, changeTaskInfo: [{ taskid: visits.id }] })
})

test('what is earned or paid for comes true on any page, and is news for the one that plays', async () => {
  const { server, login, first, second } = await twoPages()
  server.change(login, { diamonds: 0 })
  const replies = [await first.earn(), await second.ask(), await first.buy()]
  const { diamonds } = server.saved(login)
  expect(diamonds).toBeGreaterThanOrEqual(videoDiamonds)
  expect(replies).toMatchObject([{ ret: 0, diamond: diamonds }, { ret: 0, diamond: diamonds }, elsewhere])
})

test('what a page is owed is not forgotten while another plays on', async () => {
  const { server, login, first, second, page } = await twoPages()
  await page(3).load()
  await page(3).buy({ key: 1 })
  await page(4).load()
  await page(3).earn({ key: 0 })
  server.change(login, { diamonds: 1000 })
  // Of these he can have any number.
  for (let key = 2; key <= 110; key++) await page(4).buy({ key, id: 2 })
  const { patrolFood, diamonds } = server.saved(login)
  await page(5).load()
  // Repeats, from a new page, what page 3 sent under keys 1 and 0. Although 109 purchases came in
  // between, neither food nor diamonds may change.
  await page(5).buy({ key: 1 })
  await page(5).earn({ key: 0 })
  expect(server.saved(login)).toMatchObject({ patrolFood, diamonds })
  expect([await first.buy(), await second.buy()]).toEqual([elsewhere, elsewhere])
})

test('what is earned is paid once, whatever else the page changes before it asks again elsewhere', async () => {
  const { server, login, send, page, second } = await twoPages()
  await second.earn({ key: 1 })
  const { diamonds } = server.saved(login)
  // None of these waits for an answer that was lost.
  for (let key = 2; key <= 12; key++) await send('/friend/req', { page: 2, key, invitedCode: 'nobody' })
  for (let key = 13; key <= 120; key++) await send('/chat/sendMsg', { channel: 1, msg: '你好', key })
  await page(3).load()
  // What was earned is remembered apart from a page's answers, so the repeat is still recognised
  // after page 3 has taken over.
  expect([(await second.earn({ key: 1 })).ret, server.saved(login).diamonds]).toEqual([codes.done, diamonds])
})

test('what a page has earned is paid once, however late it comes, and what it offers beyond that is known to be over', async () => {
  const { server, login, send, page, first } = await twoPages()
  const { diamonds } = server.saved(login)
  await first.earn({ key: 1 })
  const earned = server.saved(login).diamonds
  expect(earned).toBeGreaterThan(diamonds)
  // The page that was left asks for news all day, and goes out of sight.
  for (let key = 2; key <= 110; key++) await send('/friend/getReqList', { page: 1, key })
  await page(3).load()
  for (let key = 111; key <= 230; key++) await page(3).buy({ key })
  // With these 27, 30 pages have loaded. Only the latest 20 are remembered, 11 to 30, so page 1 is
  // unknown by now.
  for (let id = 4; id <= 30; id++) await page(id).load()
  expect([(await first.earn({ key: 1 })).ret, server.saved(login).diamonds]).toEqual([codes.done, earned])
  // These keys were not used before, so they are new offers and not repeats of key 1.
  for (const key of [301, 302]) expect((await first.earn({ key })).ret).toBe(codes.done)
  expect(await first.earn({ key: 303 })).toMatchObject(elsewhere)
})
