import { afterAll, expect, test } from 'vitest'
import { dayLength } from '../../../src/model/rules'
import { startServer } from '../../testing'

const server = await startServer()
afterAll(server.close)

test('only the first share of a day is rewarded', async () => {
  const { login, send } = await server.enter('sharer')
  server.change(login, { diamonds: 0 })
  expect([await send('/system/share'), await send('/system/share')]).toEqual([{ ret: 0, diamond: 2 }, { ret: 0 }])
  server.wait(dayLength)
  expect(await (await server.enter('sharer')).send('/system/share')).toEqual({ ret: 0, diamond: 4 })
})
