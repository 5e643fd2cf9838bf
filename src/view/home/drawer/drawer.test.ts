/*
 * Checks the drawer of activity buttons in a running game: where buttons stand, how wide the panel
 * is, what a tap reaches and how it folds. The tests begin with one full column of three buttons
 * after a reload, and most change it through the drawer's own setters. The width tells the state:
 * 120 for one column, 235 for two, 130 when folded.
 */
import { beforeEach, expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { clock, stage } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { find, startGame, words } from '../../../testing/game'
import { homeView } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import type { UI_HomePanel_Activity } from '../../../ui'
import { HomeActivityButtonControlScript } from './HomeActivityButtonControlScript'

const game = await startGame()
let panel: UI_HomePanel_Activity
let drawer: HomeActivityButtonControlScript

const places = () =>
  Object.fromEntries(panel.m_buttonPanel.m_list.children.flatMap(({ name, visible, x, y }) => (visible ? [[name, [x, y]]] : [])))

beforeEach(async () => {
  await game.reload()
  panel = find('actvityBtnPanel') as UI_HomePanel_Activity
  drawer = panel.node.script(HomeActivityButtonControlScript)!
  // Leaves the unusual, daily sign and share buttons, which fill one column.
  drawer.setBtnsVisible(false, false, false, false, false, false, false, false, true, true, false, false, true)
})

test('buttons fill columns of three from the right, the most important first', () => {
  expect(panel.width).toBe(120)
  PlayerManager.instance.adDiamondTimes = 4
  drawer.setMidAutumnFestivalBtnVisible(true)
  drawer.setLuckBtnVisible(true)
  drawer.setFreeDiamondBtnVisible(true, true)
  // The second column adds 115, which is also the distance between the columns at x 55 and 170.
  // Rows lie 128 apart.
  expect(panel.width).toBe(235)
  expect(places()).toEqual({
    unusualBtn: [170, 73],
    luckCatBtn: [170, 201],
    freeDiamondBtn: [170, 329],
    dailySignBtn: [55, 73],
    shareBtn: [55, 201],
    midAutumnFestivalBtn: [55, 329],
  })
  PlayerManager.instance.adDiamondTimes = 3
  drawer.setFreeDiamondBtnVisible(true, true)
  expect(panel.m_buttonPanel.m_list.m_freeDiamondBtn.m_freeCount.text).toBe('3')
})

test('a tap where a button is missing reaches nothing in the park', () => {
  drawer.setShareButtonVisible(false)
  // The third place, at y 329, is empty without the share button. The panel itself must take the
  // tap there, or it would fall through to the map.
  const { x, y } = panel.node.toStage(60, 329)
  expect(stage.pick(x, y)).toBe(panel.node)
})

test('what costs a video must have been seen in the place of a button that has gone', async () => {
  PlayerManager.instance.adDiamondTimes = 4
  drawer.setShareButtonVisible(false)
  drawer.setFreeDiamondBtnVisible(true, true)
  await game.play(400)
  const place = pointOf('unusualBtn')
  // With the top button gone, the one for free diamonds moves up to the place that is tapped next.
  drawer.setUnusualBtnVisible(false, true)
  await game.play(300)
  // The first tap there must send no request; only the second does.
  for (const asked of [0, 1]) {
    await game.tap(place)
    expect(game.asked('/action/adDiamond')).toHaveLength(asked)
  }
  await game.tap('yesBtn')
})

test('it folds for a tap on the map and follows its handle, but not with one column', async () => {
  const state = () => [panel.width, panel.m_drawerBtn.m_arrow.scaleY]
  game.send(NoteName.ACTIVITY_CLOSE_TAP_MAP)
  await game.play(100)
  expect([...state(), panel.m_drawerBtn.visible]).toEqual([120, -1, false])
  drawer.setLuckBtnVisible(true, true)
  game.send(NoteName.ACTIVITY_CLOSE_TAP_MAP)
  await game.play(100)
  expect(state()).toEqual([130, 1])
  await game.tap('drawerBtn')
  expect(state()).toEqual([235, -1])
})

test('it stays folded when a button goes or comes, and folds also while it is opening', async () => {
  drawer.setBtnsVisible(false, true, false, false, true, false, true, false, true, true, true, true, true)
  drawer.hideCoveredButtons()
  await game.play(1000)
  for (const shows of [false, true]) {
    // The setters are called detached from the drawer, so they must work without a receiver.
    for (const set of [drawer.setLuckBtnVisible, drawer.setFreeDiamondBtnVisible]) set(shows, true)
    expect(panel.width).toBe(130)
  }
  drawer.showCoveredButtons()
  await game.play(100)
  // After 100 ms the drawer is still opening, so this folds a panel on the move.
  drawer.hideCoveredButtons()
  await game.play(1000)
  expect([panel.width, panel.m_drawerBtn.m_arrow.scaleY]).toEqual([130, 1])
})

test("the button for free diamonds goes with the day's last video, and is back after midnight", async () => {
  // Below the level of the daily tasks, whose windows would come in between.
  await game.restart('started', { level: 6, xp: 0 })
  for (const left of [2, 1, 0]) {
    await game.tap('freeDiamondBtn', 2000)
    await game.tap('yesBtn', 2000)
    // After the last video nothing is found, and `undefined` is compared with `undefined`.
    const button = find('freeDiamondBtn')
    expect(button && words(button)).toEqual(left ? expect.arrayContaining([`${left}`]) : undefined)
  }
  // A whole day passes midnight whatever the hour was.
  clock.now += 24 * 3_600_000
  await game.play(3000)
  expect(words(find('freeDiamondBtn'))).toContain('3')
})

test('a drawer that has grown by a column still slides wholly out of view', () => {
  drawer.setLuckBtnVisible(true, true)
  const { m_moveOut } = homeView().ui.m_panel_left
  m_moveOut.play()
  // The check relies on a stopped transition leaving the panel at its end position.
  m_moveOut.stop()
  expect(panel.x + panel.width).toBeLessThan(-50)
})
