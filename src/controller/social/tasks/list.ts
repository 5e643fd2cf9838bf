import type { CommandRow } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { GameConfigManager } from '../../../model/config'
import type { DailyTaskVO } from '../../../model/vo'
import { ParkCommand } from '../../ParkCommand'

type Lookup = (id: number) => { order: number } | undefined

/** Each place takes the first of the highest among the rest, in exchange for its own. */
function highestFirst(tasks: DailyTaskVO[], lookUp: Lookup): DailyTaskVO[] {
  for (let place = 0; place < tasks.length - 1; place++) {
    const orders = tasks.slice(place).map(({ id }) => lookUp(id)!.order)
    const best = place + orders.indexOf(Math.max(...orders))
    ;[tasks[place], tasks[best]] = [tasks[best], tasks[place]]
  }
  return tasks
}

/** Copies of the tasks that the table knows, the open ones before the achieved. */
function inRows(tasks: DailyTaskVO[], lookUp: Lookup): DailyTaskVO[] {
  const known = structuredClone(tasks.filter(({ id }) => lookUp(id)))
  const group = (status: number) => known.filter(({ isAchieve }) => isAchieve === status)
  return [0, 1].flatMap((status) => highestFirst(group(status), lookUp))
}

class GetTaskDataCmd extends ParkCommand {
  execute(): void {
    const config = GameConfigManager.instance
    this.sendNotification(NoteName.GET_TASK_DATA_OK, {
      daily: inRows(this.tasks.getAllDailyTaskData(), config.getTaskDataById),
      arena: inRows(this.tasks.getAllArenaTaskInfo(), config.getArenaTaskInfoById),
    })
  }
}

export const taskListCommands = [[NoteName.GET_TASK_DATA, GetTaskDataCmd]] satisfies CommandRow[]
