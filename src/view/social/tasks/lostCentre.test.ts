/*
 * Plays the lost centre's task through a running game: accepting it, finding the figure, being
 * thanked, asking for the next one and skipping the wait. The tests share one game, and begin lays
 * out the park and the task's record anew for each of them. Results are read from the windows,
 * from the requests that were asked and from the player's model.
 */
import { expect, test, vi } from 'vitest'
import type { Player } from '../../../../server/park/Player'
import { NoteName } from '../../../core/NoteName'
import { clock } from '../../../engine'
import { TileAvatarScript } from '../../../map/figures/TileAvatarScript'
import { PlayerManager } from '../../../model/PlayerManager'
import { LostCentreTaskStatus, Model } from '../../../model/rules'
import { ScheduleProxy } from '../../../model/ScheduleProxy'
import { find, startGame, words } from '../../../testing/game'
import { onMap, showItem } from '../../../testing/map'
import { layOut, mode } from '../../../testing/placing'
import { selectModel } from '../../../testing/tasks'
import { watchFlights } from '../../../testing/tiles'
import { topKind } from '../../../testing/windows'
import { SceneState } from '../../home/modes'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const { Normal, Achieve } = LostCentreTaskStatus
const hour = 3_600_000

/**
 * Without arguments this is task 1, not yet accepted, with no wait and no skips. `lost` overrides
 * that field by field, while `fields` sets other parts of the player. It ends with the centre
 * selected, where the tests begin to tap.
 */
async function begin(lost: Partial<Player['lost']>, fields: Partial<Player> = {}): Promise<void> {
  await layOut(game, [[1, Model.lostCentre, 44, 44]], { lost: { task: 1, status: Normal, until: 0, skips: 0, ...lost }, ...fields })
  await selectModel(game, Model.lostCentre)
}

/** A figure strolls behind things and away from the finger, so it can take some tries. */
async function catchFigure(id: number): Promise<void> {
  const figure = onMap(TileAvatarScript).find(({ vo }) => vo.cfgId === id)!
  // Stops as soon as a window is on top. When 40 tries are not enough it returns without an error,
  // and the caller's check of topKind fails instead.
  for (let tries = 0; tries < 40 && !topKind(); tries++) {
    const point = await showItem(game, figure).catch(() => undefined)
    await (point ? game.tap(point) : game.play(3000))
  }
}

test('only the right figure completes a task that was accepted; the daily task follows the thanks', async () => {
  await begin({}, { done: { 8: 2 } })
  // Figure 1 is the right one but comes before the task is accepted; figure 2 comes after that but
  // is the wrong one. Neither may lead to a request to complete.
  game.send(NoteName.CLICK_NPC_ON_MAP, 1)
  await game.tap('finderBtn')
  expect(words()).toEqual(expect.arrayContaining(['会飞的帽子', '奖励 25']))
  await game.tap('confirmBtn')
  game.send(NoteName.CLICK_NPC_ON_MAP, 2)
  await game.play(100)
  expect(game.asked('/findtask/complete')).toEqual([])

  await catchFigure(1)
  // The thanks hide the close button, which is why find gives undefined.
  expect([topKind(), find('close')]).toEqual(['lostCentreWin', undefined])
  expect(words()).toEqual(expect.arrayContaining(['会飞的帽子找到了', '帽子回家了，里面还多了一颗恐龙蛋形状的糖。', '奖励 25']))
  const flown = watchFlights()
  await game.tap('confirmBtn')
  // Ten is the most icons that flyAward sends, however many coins were paid.
  expect(flown().coins).toBe(10)
  expect(topKind()).toBe('taskAchieveWin')
  await game.tap('sureBtn')
  expect(player.coin).toBeGreaterThan(11_000)
  expect(mode(game)).not.toBe(SceneState.PopWindowMode)
})

test("the server's time decides whether the next task is due, and the window can be left while none comes", async () => {
  await begin({ status: Achieve, until: clock.now - 1 })
  // The device's clock is behind.
  player.finderTaskInfo.nextTaskStartTime = clock.now + hour
  // The next task is due an hour ahead by the device's clock, but an hour ago by this mocked time.
  const serverTime = vi.spyOn(ScheduleProxy.instance, 'getServerTime').mockReturnValue(clock.now + 2 * hour)
  // With no new task the window is never drawn, so the confirm button stays hidden as init left
  // it.
  game.answerNext('/findtask/create', new Error('no line'))
  await game.tap('finderBtn')
  expect(find('confirmBtn')).toBeUndefined()
  await game.tap('close', 2500)
  expect([topKind(), mode(game)]).toEqual([undefined, SceneState.SelectedMode])

  await game.tap('finderBtn')
  serverTime.mockRestore()
  await game.tap('confirmBtn')
  expect(player.finderTaskInfo).toMatchObject({ id: (await game.saved()).lost.task, status: LostCentreTaskStatus.Accept })
})

// After 2 skips the next one costs a video, after 3 it costs coins. The last row would watch a
// video, yet fails: a video can't stand in for the coins.
test.each([
  ['a video', 2, 0, true, true],
  ['no video', 2, 0, false, false],
  ['coins', 3, 10_000, false, true],
  ['too few coins', 3, 0, true, false],
])('skipping the wait with %s', async (_, skips, coins, watches, isSkipped) => {
  // Below the level of the daily tasks, one of which asks for a video.
  await begin({ status: Achieve, until: clock.now + hour, skips }, { coins, level: 6 })
  game.watchesVideos = watches
  await game.tap('nextFinderBtn', 500)
  expect(words().includes('金币不足')).toBe(skips === 3 && !coins)
  await game.play(1000)
  expect([game.asked('/findtask/flushCD').length, Boolean(find('finderBtn'))]).toEqual([Number(isSkipped), isSkipped])
  expect(player.finderTaskInfo.todayFlushTimes).toBe(skips + Number(isSkipped))
  // Only the row that starts with 10,000 pays; the others start at 0 and can't fall below it.
  expect(player.coin < coins).toBe(coins > 0)
})
