/*
 * Plays the kitchen and the dining room through a started game: each test restarts it with chosen
 * fields, enters by the dining room building, taps, and compares the words on screen and the
 * requests sent. Replies can be held back to see what a second tap does in the meantime. All tests
 * share one game and one clock, so each has to begin with its own restart.
 */
import { expect, test, vi } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { clock } from '../../../engine'
import { dayLength, Model } from '../../../model/rules'
import { Plat } from '../../../platform/Plat'
import { find, startGame, words } from '../../../testing/game'
import { screen, screens } from '../../../testing/home'
import { shelf } from '../../../testing/shops'
import { fieldsAsked } from '../../../testing/tiles'
import { fromBuilding } from '../../../testing/tours/steps'
import { topKind } from '../../../testing/windows'
import type { UI_DinosaurDinnerCell } from '../../../ui'

const game = await startGame()

/** No daily task comes in between at this level. */
const begin = (fields: Parameters<typeof game.change>[0]) => game.restart('started', { level: 6, xp: 0, ...fields })
const cell = (index: number) => shelf().childAt(index) as UI_DinosaurDinnerCell
const stock = () => words(find('foodPanel'))

test('food is bought with coins and with videos, as far as the purse and the day allow', async () => {
  // The 200 coins pay for exactly one purchase of the first offer. Two uses of offer 6 are already
  // counted, so one more reaches its limit.
  await begin({ coins: 200, patrolFood: 0, fightFood: 7, cooked: { 6: 2 } })
  await fromBuilding(game, Model.diningRoom, 'kitchenBtn')
  expect([stock(), words(cell(1))]).toEqual([['0'], ['5', '食物+5']])
  await game.tap(cell(0), 100)
  expect(words()).toContain('食物加工成功')
  expect([stock(), words(cell(0))]).toEqual([['1'], ['200', '食物+1', '本日可加工数量:9']])

  await game.tap('tab_2')
  // While this is off, the tap brings no food and the stock stays at 7.
  game.watchesVideos = false
  await game.tap(cell(2))
  expect(stock()).toEqual(['7'])
  game.watchesVideos = true
  const video = vi.spyOn(Plat.instance, 'openRewardAD')
  const food = game.holdReply('/kitchen/buy')
  await game.tap(cell(2), 8000)
  // A second video would be for nothing.
  await game.tap(cell(2))
  expect(video).toHaveBeenCalledOnce()
  food()
  // Whoever has tapped on must have seen it.
  await game.play(1050)
  await game.tap(cell(2), 100)
  expect(words()).toContain('本日加工次数已达到上限')
  expect(stock()).toEqual(['57'])

  // The coins went on the first purchase, so this tap leads to the coin shop and sends no third
  // request.
  await game.tap(cell(0))
  expect(game.heard(NoteName.OPEN_COIN_SHOP)).toHaveLength(1)
  expect(fieldsAsked(game, '/kitchen/buy')).toEqual(['id=1', 'id=6'])
})

test('what was sold out is there again after midnight', async () => {
  await begin({ cooked: { 1: 99 } })
  // The clock has to move before the window opens, so that the 99 counts as yesterday's.
  clock.now += dayLength
  await fromBuilding(game, Model.diningRoom, 'kitchenBtn')
  // The last text of the row ends in the count: '本日可加工数量:9' splits at the colon and gives 9.
  const left = () => Number(words(cell(0)).at(-1)?.split(':')[1])
  const before = left()
  await game.tap(cell(0))
  expect([before > 0, left()]).toEqual([true, before - 1])
})

test('a patrol is tamed and fed, walks the park, and the kitchen opens when the food is gone', async () => {
  // Unlocking takes 5 of the 7, which leaves 2 for feeding.
  await begin({ patrolFood: 7 })
  await fromBuilding(game, Model.diningRoom, 'dinnerBtn')
  expect(words(cell(1))).toContain('X5')
  const answer = game.holdReply('/kitchen/police/unlock')
  await game.tap(cell(1).m_unlockBtn, 5000)
  // There is no food for another one, but the window can't know that yet.
  await game.tap(cell(2).m_unlockBtn)
  expect([topKind(), game.asked('/kitchen/police/unlock').length]).toEqual(['dinosaurDinnerWin', 1])
  answer()
  await game.play(500)
  expect([stock(), words(cell(1))]).toEqual([['2'], ['剩余工作时间:0分钟', '喂食']])

  await game.tap(cell(1).m_feedBtn)
  // The amount starts at 1, stays there on minus, goes to 2 on plus, and stays at 2 on the second
  // plus because no more is in stock.
  for (const button of ['subtractBtn', 'plusBtn', 'plusBtn']) await game.tap(button, 0)
  expect(words()).toContain('能巡逻60分钟')
  await game.tap('feed')
  expect(fieldsAsked(game, '/kitchen/feed')).toEqual(['id=2&num=2'])
  expect(words(cell(1))).toEqual(['防止好友收集金币\n几率增加15%', '剩余工作时间:60分钟', '喂食'])
  expect(game.heard(NoteName.DINOSAUR_POLICE_CREATE)).toEqual([{ id: 2, type: 1 }])

  // Both remaining portions have been fed, so this unlock opens the kitchen instead.
  await game.tap(cell(2).m_unlockBtn)
  expect(topKind()).toBe('dinosaurKitchenWin')
  await game.tap('DinosaurKitchenWin/close')
  expect(screen()).toBe(screens.selected)
})

test('a patrol whose time runs out is shown at rest within half a minute', async () => {
  // The 25 seconds left are shown as a full minute, and the 30 seconds played below go past them.
  await begin({ patrols: [{ unlocked: true, dinosaur: 0, until: clock.now + 25_000 }] })
  await fromBuilding(game, Model.diningRoom, 'dinnerBtn')
  expect(words(cell(0))).toContain('剩余工作时间:1分钟')
  await game.play(30_000)
  expect(words(cell(0))).toEqual(['剩余工作时间:0分钟', '喂食'])
})
