import { ConstForGame } from '../../src/model/rules'
import { tasks } from '../tables'
import type { Player } from './Player'
import { gain } from './purse'

/** Goals of the daily tasks that an act counts for. */
export const goal = { land: 4, stray: 5, feed: 6, collect: 7, egg: 8, hatch: 9, finish: 10, lost: 11, video: 12, friends: 2 }

/** Counts an act for all tasks with this goal, and pays those that it completes. */
export function count(player: Player, now: number, target: number, times = 1) {
  if (player.level < ConstForGame.Level_Task_Show) return
  for (const { id, condition, coin, diamond, xp } of tasks.values()) {
    const done = player.done[id] ?? 0
    if (tasks.get(id)?.target !== target || done >= condition) continue
    player.done[id] = Math.min(done + times, condition)
    if (player.done[id] === condition) gain(player, now, { coins: coin, diamonds: diamond, xp })
  }
}

export const taskStates = ({ done }: Player) =>
  [...tasks.values()].map(({ id, condition }) => ({ taskid: id, process: done[id] ?? 0, status: Number((done[id] ?? 0) >= condition) }))
