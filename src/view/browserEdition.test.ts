/*
 * Plays the game in web mode and checks what it offers there: no share buttons, a free building in
 * the keeper shop, and another window in place of the month card. Both tests share one game, and
 * each first restarts it with a park of its own.
 */
import { expect, test } from 'vitest'
import { Global } from '../core/Global'
import { PlatMode } from '../core/PlatMode'
import { find, startGame, words } from '../testing/game'
import { cards, enter } from '../testing/shops'
import { forest, tapItem } from '../testing/tiles'
import { fromDrawer } from '../testing/tours/events'
import { topKind } from '../testing/windows'

// Set before the game starts, so that start-up already runs in web mode.
Global.PLAT_MODE = PlatMode.Web
const game = await startGame()

test('the browser edition asks for no invitation, and sells what friends bring elsewhere', async () => {
  await game.restart('empty', { level: 8, coins: 99_999, land: [{ slot: 28, order: 1, open: true, until: 0, speedUps: 0 }] })
  await fromDrawer(game, 'dailySignBtn')
  await game.tap('close')
  expect([find('dailySignBtn'), find('shareBtn')]).toEqual([expect.anything(), undefined])
  await game.tap('task')
  expect([words(find('TaskWin')).join().includes('收集金币'), find('TaskWin/share')]).toEqual([true, undefined])
  await game.tap('TaskWin/close')

  await tapItem(game, forest(22))
  await game.tap('expendBtn')
  expect((await game.saved()).land.at(-1)).toMatchObject({ slot: 22, order: 2 })
  await game.reload()
  await enter(game, 'keeperShop')
  expect(cards()).toContainEqual(expect.stringContaining('蘑菇屋|免费'))
})

test('a build that sells month cards recommends none where it takes no payments', async () => {
  Global.MONTHCARD = true
  await game.restart('empty', { level: 6, coins: 0 })
  // With 0 coins the land cannot be paid for, which is what brings up an offer.
  await tapItem(game, forest(34))
  await game.tap('expendBtn')
  expect(topKind()).toBe('superAward2')
})
