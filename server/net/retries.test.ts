import { afterAll, expect, test } from 'vitest'
import { Model } from '../../src/model/rules'
import { put } from '../park/furnishing'
import { startServer } from '../testing'

/** A retry says how many ms ago it was asked first. */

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

test('only the lost try of the same player is not paid again', async () => {
  const [ann, bob] = [await begin('ann'), await begin('bob')]
  const buy = (again?: number) => ann.send('/kitchen/buy', { id: 1, ...(again && { again }) })
  await buy()
  server.wait(20_000)
  server.change(ann.login, { diamonds: 7 })
  expect(await buy(20_000)).toMatchObject({ ret: 0, gold: 800, diamond: 7, foodNum: 1 })
  await bob.send('/kitchen/buy', { id: 1, again: 20_000 })
  expect([ann.wealth(), bob.wealth()]).toEqual([
    [800, 1],
    [800, 1],
  ])
  // The reply to the first had come long before this one was tried.
  await buy(5000)
  expect(ann.wealth()).toEqual([600, 2])
})

test('after something else in the same feature it is another wish', async () => {
  const { login, send } = await begin('cleo')
  server.desk((desk) => put(desk.find(Number(login.userId))!, desk.now, Model.diningRoom, 44, 50))
  const { patrols } = server.saved(login)
  server.change(login, { patrols: patrols.map((one) => ({ ...one, unlocked: true })) })
  const buy = (again = {}) => send('/kitchen/buy', { id: 1, ...again })
  await buy()
  await send('/kitchen/feed', { id: 1, num: 1 })
  await buy({ again: 1000 })
  expect(server.saved(login).patrolFood).toBe(1)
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
  const lost = await harvest(lemonade)
  const { gold, changeTaskInfo } = await harvest(market)
  expect(changeTaskInfo).not.toEqual(lost.changeTaskInfo)
  expect(await harvest(lemonade, { again: 1000 })).toMatchObject({ collectNum: lost.collectNum, gold, changeTaskInfo })
})
