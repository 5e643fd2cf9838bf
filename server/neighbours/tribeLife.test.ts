/*
 * Plays through the web requests what lively neighbours do in tribes: their notes on the board and
 * their requests to join.
 */
import { expect, test } from 'vitest'
import { dayLength } from '../../src/model/rules'
import { ownServer } from '../testing/ownServer'

type Rows = Record<string, number>[]

// Ann's first request sets off the founding and the missed turns of writing together, so their
// notes must still come out newest first.
test('what they have written before the first player came stands in order', async () => {
  const server = await ownServer('--neighbours', 'lively')
  const { send } = await server.enter('ann')
  await send('/guild/joinReq', { id: 1 })
  const { msg } = await send('/guild/msgBoard/getinfo', { maxId: 0 })
  const times = (msg as Rows).map(({ time }) => Date.parse(String(time)))
  expect(times.length).toBeGreaterThan(3)
  expect(times).toEqual(times.toSorted((a, b) => b - a))
})

// Accepting everybody uses up the neighbours without a tribe, so the last five of the twelve days
// count: by then new applicants depend on others having left their tribes.
test('a founder who takes in everybody goes on finding somebody at his door', async () => {
  const server = await ownServer('--neighbours', 'lively')
  const { login, send } = await server.enter('ann')
  server.change(login, { level: 8 })
  await send('/guild/create', { name: '小脚印', intro: '你好', icon: 7 })
  const asked: number[] = []
  for (let day = 0; day < 12; day++) {
    server.wait(dayLength)
    const ann = await server.enter('ann')
    const applicants = (await ann.send('/guild/getReqList')).reqInfo as Rows
    for (const { userId } of applicants) await ann.send('/guild/joinResponse', { userid: userId, agree: true })
    asked.push(applicants.length)
  }
  expect(
    asked.slice(-5).some((count) => count > 0),
    asked.join(),
  ).toBe(true)
})
