/*
 * Hands task changes straight to the task proxy and checks which popups come, in what order, and
 * whether the screen gets its mode back. The tests share one game, so each closes its windows down
 * to a view size of 0 before the next begins.
 */
import { beforeAll, expect, test } from 'vitest'
import { Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { GameConfigManager } from '../../../model/config'
import { DailyTaskTarget } from '../../../model/rules'
import { find, type Game, startGame, words } from '../../../testing/game'
import { canTouch, screen, screens } from '../../../testing/home'

let game: Game
beforeAll(async () => {
  game = await startGame()
})

/**
 * Status 1 is what makes a task achieved here; the first test adds one with status 0, which must
 * bring no popup.
 */
const achieved = (...ids: number[]) => ids.map((taskid) => ({ taskid, process: 1, status: 1 }))
const tasks = () => Facade.instance.retrieveProxy(ProxyName.TASK_PROXY)
const popup = (name = 'TaskAchieveWin') => words(find(name))

test('achieved tasks are shown one by one, each once and an unknown one not at all, and then the screen is back', async () => {
  // Five entries make two popups, 3 and then 4: 999 is unknown, the second 3 is a repeat and 1
  // isn't achieved.
  tasks().hear({ changeTaskInfo: [...achieved(3, 999, 4, 3), { taskid: 1, process: 5, status: 0 }] })
  await game.play(1200)
  expect(screen()).toBe(screens.window)
  expect(popup()).toEqual(expect.arrayContaining(['让恐龙产下1颗蛋', '800', '20']))
  await game.tap('sureBtn')
  expect(screen()).toBe(screens.window)
  expect(popup()).toEqual(expect.arrayContaining(['孵化1只小恐龙', '2', '30']))
  await game.tap('sureBtn')
  expect([windows.getViewSize(), screen()]).toEqual([0, screens.normal])

  // With nothing to show, the screen must not be left waiting in window mode for a popup that
  // never opens.
  tasks().hear({ changeTaskInfo: achieved(999) })
  await game.play(1200)
  expect([windows.getViewSize(), screen()]).toEqual([0, screens.normal])
})

test('a popup that a later reply has covered with another still gives the screen back', async () => {
  // The pause lets the first popup open before the second reply comes, so the two lie on each
  // other instead of following one another as they do within one reply.
  for (const task of [3, 4]) {
    tasks().hear({ changeTaskInfo: achieved(task) })
    await game.play(1200)
  }
  await game.tap('sureBtn')
  await game.tap('sureBtn')
  expect([windows.getViewSize(), screen()]).toEqual([0, screens.normal])
})

test('what is achieved while a window is open is shown when it closes', async () => {
  await game.tap('shop')
  tasks().hear({ changeTaskInfo: achieved(3) })
  tasks().hear({ changeTaskInfo: achieved(4) })
  await game.play(1200)
  // The waiting tasks must not block the shop: no popup is there yet, and its close button can
  // still be touched.
  expect([find('TaskAchieveWin'), canTouch(find('ShopWin/close')!)]).toEqual([undefined, true])
  await game.tap('ShopWin/close')
  // Both replies were kept, and they come up in the order in which they arrived.
  for (const words of ['让恐龙产下1颗蛋', '孵化1只小恐龙']) {
    expect(popup()).toContain(words)
    await game.tap('sureBtn')
  }
  expect([windows.getViewSize(), screen()]).toEqual([0, screens.normal])
})

test("the arena's tasks wait until they are asked for, and change neither the count nor the mode", async () => {
  // Taken before the arena's changes, to be compared at the end: they must not add a single
  // UPDATE_TASK.
  const counts = game.heard(NoteName.UPDATE_TASK).length
  // The unknown 999 must vanish here too, which leaves 102 and 103 for the two popups below.
  tasks().hear({ arenaChangeTaskInfo: achieved(999, 102, 103) })
  await game.play(1200)
  expect(windows.getViewSize()).toBe(0)
  tasks().showAchievedInArena(200)
  await game.play(1200)
  // The amounts are read from the config, so the test holds when they are changed there; the
  // titles are fixed.
  const { award_skillTicket: tickets, award_food: food } = GameConfigManager.instance.getArenaTaskInfoById(102)!
  expect(popup('ArenaTaskAchieveWin')).toEqual(expect.arrayContaining(['在竞技场挑战5次', `${tickets}`, `${food}`]))
  // Unlike the popup for daily tasks, this one leaves the screen in its normal mode even while it
  // is open.
  expect(screen()).toBe(screens.normal)
  await game.tap('sureBtn')
  expect(popup('ArenaTaskAchieveWin')).toContain('赢得1场比赛')
  await game.tap('sureBtn')
  expect([windows.getViewSize(), game.heard(NoteName.UPDATE_TASK).length]).toEqual([0, counts])
})

test('the tip explains strays', async () => {
  // The same window and goal that gotoStrayDinosaur opens from the task list.
  windows.openWindow(ViewType.dailyTaskTipWin, false, DailyTaskTarget.saveStrayDinosaur)
  await game.play(1200)
  expect(popup('TaskTipWin')).toContain('迷路的小恐龙')
  await game.tap('TaskTipWin/close')
  expect(windows.getViewSize()).toBe(0)
})
