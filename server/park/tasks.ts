import { ConstForGame, type DailyTaskTarget } from '../../src/model/rules'
import { tasks } from '../tables'
import type { Player } from './Player'
import { gain } from './purse'

/** Counts an act for all tasks with this goal, and pays those that it completes. */
export function count(player: Player, now: number, goal: DailyTaskTarget, times = 1) {
  if (player.level < ConstForGame.Level_Task_Show) return
  for (const { id, target, condition, coin, diamond, xp } of tasks.values()) {
    const done = player.done[id] ?? 0
    if (target !== goal || done >= condition) continue
    player.done[id] = Math.min(done + times, condition)
    if (player.done[id] === condition) gain(player, now, { coins: coin, diamonds: diamond, xp })
  }
}

export const taskStates = ({ done }: Player) =>
  [...tasks.values()].map(({ id, condition }) => ({ taskid: id, process: done[id] ?? 0, status: Number((done[id] ?? 0) >= condition) }))
