/*
 * Plays out lost replies against one server that both tests share; each test has players of its
 * own, so their purchases don't mix. A request is sent, its reply is treated as lost, and the same
 * request is repeated with `again` after other things have changed.
 */
import { afterAll, expect, test } from 'vitest'
import { put } from '../park/furnishing'
import { startServer } from '../testing'
import { codes } from './endpoint'

/** A retry names the newest turn that the game knew as it asked first. */

const [lemonade, market] = [20019, 20023]

const server = await startServer()
afterAll(server.close)

async function begin(name: string) {
  const { login, send } = await server.enter(name)
  server.change(login, { level: 8, coins: 1000, diamonds: 100, patrolFood: 0, fightFood: 0 })
  const wealth = () => {
    const { coins, patrolFood } = server.saved(login)
    return [coins, patrolFood]
  }
  return { login, send, wealth }
}

test('what was lost is given again, to the same player and for the same request, and anything else is done', async () => {
  const [ann, bob] = [await begin('ann'), await begin('bob')]
  const buy = (more = {}) => ann.send('/kitchen/buy', { id: 1, ...more })
  const { turn: known } = await buy()
  const { turn } = await buy()
  server.wait(3 * 60_000)
  server.change(ann.login, { diamonds: 7 })
  // The second purchase is later than `known`, so it isn't made again: 1000 less twice 200 stays
  // 600. The diamonds are the present 7, not the 100 there were when the lost reply was given.
  expect(await buy({ again: known })).toMatchObject({ ret: 0, gold: 600, diamond: 7, foodNum: 2 })
  await bob.send('/kitchen/buy', { id: 1, again: known })
  expect([ann.wealth(), bob.wealth()]).toEqual([
    [600, 2],
    [800, 1],
  ])
  // The game has had the replies to both.
  expect((await buy({ again: turn, dropped: true })).ret).toBe(codes.notDone)
  expect(ann.wealth()).toEqual([600, 2])
  // No purchase is later than `turn`, so this one is carried out and 600 falls to 400.
  await buy({ again: turn })
  expect(ann.wealth()).toEqual([400, 3])
})

test('a harvest is told again, with the tasks and totals as they are now', async () => {
  const { login, send } = await begin('dan')
  server.desk((desk) => {
    const player = desk.find(Number(login.userId))!
    for (const [i, model] of [lemonade, market].entries()) put(player, desk.now, model, 44 + 6 * i, 50)
  })
  const harvest = (model: number, again = {}) => {
    const { id } = server.saved(login).items.find((one) => one.model === model)!
    return send('/building/collect', { id: model, type: 0, serid: id, ...again })
  }
  // Bought just for its turn, which is older than both harvests.
  const { turn: known } = await send('/kitchen/buy', { id: 1 })
  const lost = await harvest(lemonade)
  const { gold, changeTaskInfo } = await harvest(market)
  // If the two were alike, the last check couldn't tell old task news from new.
  expect(changeTaskInfo).not.toEqual(lost.changeTaskInfo)
  expect(await harvest(lemonade, { again: known })).toMatchObject({ collectNum: lost.collectNum, gold, changeTaskInfo })
})
