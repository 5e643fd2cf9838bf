/*
 * Checks how acts become task progress, pay and news. Each test starts from a fresh beginner at a
 * chosen level, feeds acts through count or countWin, and then looks at the player or at the
 * report his next reply would carry. The time is 0 throughout, as no case here depends on the
 * clock.
 */
import { expect, test } from 'vitest'
import { DailyTaskTarget as Goal } from '../../src/model/rules'
import { NetCommand } from '../../src/net/NetCommand'
import { tasks } from '../tables'
import { invitedSlots } from './ground'
import { report, takeNews } from './news'
import { beginner } from './Player'
import { count, countWin, taskStates } from './tasks'

const atLevel = (level: number) => ({ ...beginner(1), level, coins: 0 })
const state = (taskid: number, process: number, status: number) => ({ taskid, process, status })

test('a fight counts for the tasks of fights, a win for its own, and each is paid once', () => {
  const player = atLevel(20)
  count(player, 0, Goal.dinosaurFight)
  expect(player).toMatchObject({ done: { 100: 1, 101: 1, 102: 1 }, tickets: 1, fightFood: 25 })
  // Task 103 asks for wins, and count passes over such tasks.
  expect(player.done[103]).toBeUndefined()
  // Task 100 was complete at 1 and stays there, while 101 and 102 go on to 2.
  count(player, 0, Goal.dinosaurFight)
  countWin(player, 0)
  expect(player).toMatchObject({ done: { 100: 1, 101: 2, 102: 2, 103: 1, 104: 1 }, tickets: 2, fightFood: 50 })
})

test('news wait for a reply in which the game reads them, and are told once', () => {
  const player = atLevel(20)
  const told = (path: string) => report(player, takeNews(player, path))
  count(player, 0, Goal.dinosaurFight)
  count(player, 0, Goal.dinosaurLayEgg)
  // A chat reply takes nothing from the list, so the same news is still there for the visit below.
  expect(told(NetCommand.ChatGetMessage)).toEqual({})
  expect(told(NetCommand.VisitFriend)).toEqual({
    changeTaskInfo: [state(3, 1, 1)],
    arenaChangeTaskInfo: [state(100, 1, 1), state(101, 1, 0), state(102, 1, 0)],
  })
  // Task 3 is already complete, so another egg neither moves it nor makes it news.
  count(player, 0, Goal.dinosaurLayEgg)
  expect(told(NetCommand.CollectCoin)).toEqual({})
})

test.each([
  ['one plot is for sale', [...invitedSlots, 1], true],
  ['only the plots for invitations are left', invitedSlots, false],
])('the task for land when %s', (_, left, isAsked) => {
  const slots = Array.from({ length: 36 }, (_, i) => i + 1).filter((slot) => !left.includes(slot))
  const player = { ...atLevel(40), land: slots.map((slot) => ({ slot, order: slot, open: true, until: 0, speedUps: 0 })) }
  // Passing the condition as the number of times completes each task in one call. Only the task
  // for land stays open: with slot 1 for sale it holds back the cheer, otherwise taskStates drops
  // it and the day is crowned without it.
  for (const { target, condition } of tasks.values()) if (target !== Goal.expandOneLand) count(player, 0, target, condition)
  expect([taskStates(player).some(({ status }) => !status), player.isCheerDue]).toEqual([isAsked, !isAsked])
})

test('nothing counts below level 7', () => {
  const player = atLevel(6)
  count(player, 0, Goal.dinosaurLayEgg)
  // Comparing with a fresh player also shows that no pay and no news came of it.
  expect(player).toEqual(atLevel(6))
})
