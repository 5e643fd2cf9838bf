/*
 * Shares twice on one day and once on the next, and compares the diamonds with what the table
 * promises for the daily task.
 */
import { afterAll, expect, test } from 'vitest'
import { ConstForGame, DailyTaskTarget, dayLength } from '../../../src/model/rules'
import { tasks } from '../../tables'
import { startServer } from '../../testing'

const server = await startServer()
afterAll(server.close)

test('the first share of a day brings what its task promises, and no more', async () => {
  const { login, send } = await server.enter('sharer')
  // Below this level no daily tasks count yet. No diamonds at the start makes the total equal to
  // the reward.
  server.change(login, { diamonds: 0, level: ConstForGame.Level_Task_Show })
  const { diamond = 0 } = [...tasks.values()].find(({ target }) => target === DailyTaskTarget.inviteView)!
  expect([await send('/system/share'), await send('/system/share')]).toEqual([expect.objectContaining({ ret: 0, diamond }), { ret: 0 }])
  server.wait(dayLength)
  // `diamond` is the new total and not the gain, so the second day's share shows twice the reward.
  expect(await (await server.enter('sharer')).send('/system/share')).toMatchObject({ diamond: 2 * diamond })
})
