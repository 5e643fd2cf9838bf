import { expect, test } from 'vitest'
import { gameConfig } from './build'
import { check } from './check'
import { Park } from './park'
import { Player } from './player'
import type { Sections } from './tables/rows'

const { Tool: _, Version: __, ...sections } = gameConfig() as Sections

test('the tables hold together', () => expect(check(sections)).toEqual([]))

test('a player who looks in now and then reaches level 10 and always finds something to do', () => {
  const park = new Park()
  const player = new Player(park)
  player.begin()
  for (let today = 0; today < 5 && park.progress.level < 10; today++) player.playDay(today)
  expect(park.progress.level).toBeGreaterThanOrEqual(10)
  expect(player.idle.longest).toBeLessThan(30)
})
