/*
 * Checks how long the hint bubble stays, how a tap closes it and when it does not appear, by
 * setting the due hint and calling the script directly.
 */
import { expect, test } from 'vitest'
import { GameConfigManager } from '../../../model/config'
import { hints } from '../../../model/hints'
import { find, startGame, words } from '../../../testing/game'
import type { UI_HomePanel_right } from '../../../ui'
import { PromptTipScript } from './PromptTipScript'

const game = await startGame()
const panel = find('panel_right') as UI_HomePanel_right
const bubble = panel.m_tipWin.node.script(PromptTipScript)!
const table = GameConfigManager.instance.promptConfig

/**
 * Hint ids start at 10001, so row 0 of the table is hint 10001.
 */
function show(row: number): void {
  hints.due = 10001 + row
  bubble.show(panel)
}

test('the bubble tells the current hint until ten seconds after it was last shown', async () => {
  show(0)
  await game.play(6000)
  show(1)
  // 15.9 s after the first call the bubble still stands, so the second must have restarted the ten
  // seconds.
  await game.play(9900)
  expect(words(panel.m_tipWin)).toEqual([table[1].prom])
  await game.play(400)
  expect(panel.m_tipWin.visible).toBe(false)
})

test('a tap closes it, but not the one that follows at once', async () => {
  show(0)
  await game.play(500)
  await game.tap('tipWin', 50)
  show(1)
  await game.play(500)
  await game.tap('tipWin', 300)
  expect(panel.m_tipWin.visible).toBe(false)
})

test('past the last hint there is no bubble', () => {
  // One past the last row, since rows count from 0.
  show(table.length)
  expect(panel.m_tipWin.visible).toBe(false)
})
