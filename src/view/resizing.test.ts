/*
 * Resizes the browser under a running game and checks where things stand afterwards. Both tests
 * share one game, so the second starts from the screen the first leaves behind.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { NoteName } from '../core/NoteName'
import { stage } from '../engine'
import { MapGridManager } from '../map/MapGridManager'
import { find, startGame } from '../testing/game'
import { pointOf } from '../testing/screen'
import { enter } from '../testing/shops'
import { topUi } from '../testing/windows'

/**
 * The stage follows the viewport with a delay and in its own units, so this waits for the expected
 * stage height.
 */
async function turnTo(width: number, height: number, expected: number): Promise<void> {
  await page.viewport(width, height)
  await vi.waitUntil(() => stage.height === expected)
}

const game = await startGame()

test('buttons, map, windows and their shade follow the screen at once', async () => {
  const aboveLowerEdge = () => stage.height - pointOf('shop').y
  const [before, cell] = [aboveLowerEdge(), MapGridManager.instance.cellAtCentre()]
  await turnTo(1400, 600, 620)
  expect([aboveLowerEdge(), MapGridManager.instance.cellAtCentre()]).toEqual([before, cell])

  await enter(game, 'buildingShop')
  await turnTo(1000, 750, 1001)
  expect(topUi().toStage(0, topUi().height / 2).y).toBe(stage.height / 2)
  // The stage has just grown from 620 to 1001, and the window below its edge must not come into
  // view.
  expect(find('ShopWin')!.toStage().y).toBeGreaterThan(stage.height)
  // 990 lies beyond the former height of 620, so the shade must have grown too.
  expect(stage.pick(10, 990)).toBe(stage.pick(10, 10))
  await game.tap('close')
  await game.play(1000)
  expect(aboveLowerEdge()).toBe(before)
})

test('news of a level stays in the middle, so its button is never beyond the edge', async () => {
  await turnTo(1000, 750, 1001)
  game.send(NoteName.OPEN_LEVEL_UP_WINDOW, 5)
  await game.play(1500)
  await turnTo(1400, 600, 620)
  const news = find('BuildingPlayerLevelUpWin')!
  expect(news.toStage(0, news.height / 2).y).toBe(stage.height / 2)
})
