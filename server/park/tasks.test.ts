import { expect, test } from 'vitest'
import { DailyTaskTarget as Goal } from '../../src/model/rules'
import { NetCommand } from '../../src/net/NetCommand'
import { beginner } from './Player'
import { count, countWin, taskReport } from './tasks'

const atLevel = (level: number) => ({ ...beginner(1), level, coins: 0 })
const state = (taskid: number, process: number, status: number) => ({ taskid, process, status })

test('a fight counts for both families, a win for its own tasks, and each is paid once', () => {
  const player = atLevel(20)
  count(player, 0, Goal.dinosaurFight)
  expect(player).toMatchObject({ done: { 15: 1, 101: 1, 102: 1 }, coins: 800, tickets: 0 })
  expect(player.done[103]).toBeUndefined()
  count(player, 0, Goal.dinosaurFight)
  countWin(player, 0)
  expect(player).toMatchObject({ done: { 15: 1, 101: 2, 102: 2, 103: 1, 104: 1 }, coins: 800, tickets: 1, fightFood: 5 })
})

test('news wait for a reply in which the game reads them, and are told once', () => {
  const player = atLevel(20)
  count(player, 0, Goal.dinosaurFight)
  expect(taskReport(player, NetCommand.FinishBuildBuilding)).toEqual({})
  expect(taskReport(player, NetCommand.DinosaurStartFight)).toEqual({ arenaChangeTaskInfo: [state(101, 1, 0), state(102, 1, 0)] })
  expect(taskReport(player, NetCommand.CollectCoin)).toEqual({ changeTaskInfo: [state(15, 1, 1)] })
  count(player, 0, Goal.dinosaurFight)
  expect(taskReport(player, NetCommand.CollectCoin)).toEqual({})
})

test('nothing counts below level 7', () => {
  const player = atLevel(6)
  count(player, 0, Goal.dinosaurLayEgg)
  expect(player).toEqual(atLevel(6))
})
