import { rmSync } from 'node:fs'
import { expect, onTestFinished, test } from 'vitest'
import { BuildingState } from '../src/model/rules'
import { endpoints } from './endpoints'
import { GameServer } from './GameServer'
import { Malformed } from './net/body'
import { fits } from './park/ground'
import type { Player } from './park/Player'
import { players } from './park/players'
import { readSettings } from './settings'
import { goods } from './tables'
import { type Answer, codeOf, loginBody, ownFolder } from './testing'

const junk = [-1, 0, 1e15, 1.5, '', 'x', null, [], {}]
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

test('whatever is asked of every endpoint, nothing crashes, a refusal changes nothing, and the park stays sound', () => {
  const settings = readSettings(['--data', ownFolder(), '--park', 'started'])
  onTestFinished(() => rmSync(settings.data, { recursive: true }))
  const server = new GameServer(settings)
  const { sid, userId } = server.answer('/login/channel', loginBody(codeOf('eve'))) as Answer
  const saved = () => server.store.read(players, Number(userId))!

  // Always the same dice, so that a failure can be repeated.
  let seed = 1
  const roll = (sides: number) => {
    seed = (seed * 48271) % 2147483647
    return seed % sides
  }
  const pick = <T>(choice: readonly T[]) => choice[roll(choice.length)]

  function value(field: string, player: Player): unknown {
    if (roll(20) === 0) return pick(junk)
    const item = pick(player.items).id
    const people = [player.id, 1001, 1002, 1003]
    const likely: Record<string, readonly unknown[]> = {
      x: range(30, 57),
      y: range(30, 57),
      orientation: [1, -1],
      serid: [item],
      id: [item, 1 + roll(36), 40001 + roll(7), 20001],
      goodsid: [...goods.keys()],
      timestamp: range(1, 200),
      userid: people,
      friendid: people,
      succ: [true, false],
    }
    if (field === 'movebuilding') return range(0, roll(2)).map(() => fill(['id', 'serid', 'x', 'y', 'orientation'], player))
    return pick(likely[field] ?? range(0, 3))
  }
  const fill = (fields: string[], player: Player) => Object.fromEntries(fields.map((field) => [field, value(field, player)]))

  function ask(path: string, fields: object): number {
    const body = Object.entries(fields).map(([name, given]) => `&${name}=${JSON.stringify(given)}`)
    try {
      return (server.answer(path, `sid=${sid}${body.join('')}`) as Answer).ret
    } catch (error) {
      if (error instanceof Malformed) return -1
      throw new Error(`${path} ${JSON.stringify(fields)}`, { cause: error })
    }
  }

  const done = new Set<string>()
  for (let round = 0; round < 40; round++) {
    settings.clock += roll(20 * 60_000)
    for (const [path, { fields }] of Object.entries(endpoints)) {
      const before = saved()
      if (ask(path, fill(Object.keys(fields), before)) === 0) done.add(path)
      else expect(saved(), path).toEqual(before)
    }
    const player = saved()
    const { coins, diamonds, xp, strays, items } = player
    expect([coins, diamonds, xp, strays].filter((total) => !Number.isInteger(total) || total < 0)).toEqual([])
    expect(new Set(items.map(({ id }) => id)).size).toBe(items.length)
    const onMap = items.filter(({ state }) => state !== BuildingState.storage)
    expect(fits(player, onMap)).toBe(true)
  }
  expect([...done]).toEqual(expect.arrayContaining(['/building/sell', '/building/collect', '/store/putin']))
})
