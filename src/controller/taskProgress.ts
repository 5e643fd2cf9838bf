import { Facade, notify } from '../core/facade'
import { Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import type { TaskState } from '../model/TaskProxy'

/** What the commands of replies do with the news of tasks. The popups are shown by `social/tasks/chain.ts`. */

const tasks = () => Facade.instance.retrieveProxy(ProxyName.TASK_PROXY)
const listed = (changes: unknown) => (changes ?? []) as readonly TaskState[]

/**
 * Takes over what a reply's `changeTaskInfo` tells of the daily tasks, and queues those that have been achieved.
 * Unless told otherwise it has the open tasks counted on the screen (`count`) and the queue shown (`chain`).
 */
export function applyTaskProgress(changes: unknown, { count = true, chain = true } = {}): void {
  for (const { taskid, process, status } of listed(changes)) {
    tasks().updateDailyTask(Number(taskid), process, status)
    if (status === 1) tasks().addNewFinishTask(Number(taskid))
  }
  if (count) notify(NoteName.UPDATE_TASK, tasks().getTaskUnfinishedNumber())
  if (chain && tasks().getFinishTask().length) clock.delay(20, () => notify(NoteName.OPEN_TASK_ACHIEVE_WINDOW, true))
}

/** Shows the queued daily tasks now, if there are any. */
export function showAchievedTasks(): void {
  if (tasks().getFinishTask().length) notify(NoteName.OPEN_TASK_ACHIEVE_WINDOW, true)
}

/**
 * The same for `arenaChangeTaskInfo`. The queue is shown after so many ms, with 0 at once, if the player is free for it;
 * without them it waits, as for a fight's end.
 */
export function applyArenaTaskProgress(changes: unknown, showAfter?: number): void {
  for (const { taskid, process, status } of listed(changes)) {
    tasks().updateArenaTaskInfo(Number(taskid), process, status)
    if (status === 1) tasks().addNewArenaFinishTask(Number(taskid))
  }
  if (showAfter === undefined || !tasks().getArenaFinishTask().length) return
  const show = () => whenFree('achieved arena task', Leisure.hands, () => notify(NoteName.OPEN_ARENA_TASK_ACHIEVE_WINDOW))
  if (showAfter) clock.delay(showAfter, show)
  else show()
}
