import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import type { TaskState } from '../model/TaskProxy'
import type { Reply } from '../net/Reply'

/**
 * Takes over what a reply's `changeTaskInfo` tells of the daily tasks, and queues those that have been achieved.
 * Unless told otherwise it has the open tasks counted on the screen (`count`) and the queue shown (`chain`).
 */
export function applyTaskProgress(changes: Reply['changeTaskInfo'], { count = true, chain = true } = {}): void {
  const facade = Facade.instance
  const tasks = facade.retrieveProxy(ProxyName.TASK_PROXY)
  for (const { taskid, process, status } of (changes ?? []) as readonly TaskState[]) {
    tasks.updateDailyTask(Number(taskid), process, status)
    if (status === 1) tasks.addNewFinishTask(Number(taskid))
  }
  if (count) facade.sendNotification(NoteName.UPDATE_TASK, tasks.getTaskUnfinishedNumber())
  if (chain && tasks.getFinishTask().length) clock.delay(20, () => facade.sendNotification(NoteName.OPEN_TASK_ACHIEVE_WINDOW, true))
}
