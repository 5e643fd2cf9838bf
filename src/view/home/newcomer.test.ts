/*
 * Follows a player whose park is empty: the first configured hint appears and goes by itself, and
 * the button brings its longer text.
 */
import { beforeEach, expect, test } from 'vitest'
import { GameConfigManager } from '../../model/config'
import { hints } from '../../model/hints'
import { startGame, words } from '../../testing/game'
import { item } from '../../testing/tiles'

const game = await startGame({ park: 'empty' })
const [firstHint] = GameConfigManager.instance.promptConfig

// The hints are one object for the whole module, so a test must not inherit the due time from the
// one before.
beforeEach(() => {
  hints.due = 10000
})

test('the empty park says where to begin, and its button tells more', async () => {
  await game.restart('empty')
  await game.play(2000)
  expect(firstHint.building).toBe(40002)
  expect(words()).toContain(firstHint.prom)
  await game.play(11_000)
  expect(words()).not.toContain(firstHint.prom)
  await game.tap('promptBtn')
  expect(words()).toContain(firstHint.des)
})

test('no gift turns up before there can be a warehouse', async () => {
  await game.restart('empty', { items: [item(40001, [48, 48])] })
  await game.play(2000)
  // 3 * 3,600,000 = 10,800,000 ms, which is three hours.
  await game.reload(3 * 3_600_000)
  await game.play(3000)
  expect(game.asked('/action/adGift/create')).toEqual([])
})
