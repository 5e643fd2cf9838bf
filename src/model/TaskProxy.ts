import { GameProxy } from '../core/facade'
import { PlayerManager } from './PlayerManager'
import type { DailyTaskVO } from './vo'

/** A task as every reply reports it. */
export interface TaskState {
  readonly taskid: number
  readonly process: number
  /** 1: achieved. */
  readonly status: number
}

const taskOf = ({ taskid, process, status }: TaskState): DailyTaskVO => ({ id: Number(taskid), progress: process, isAchieve: status })

function update(tasks: DailyTaskVO[], task: DailyTaskVO): void {
  const known = tasks.find(({ id }) => id === task.id)
  if (known) Object.assign(known, task)
  else tasks.push(task)
}

/** The player's daily tasks as the server has reported them; it alone counts and rewards. */
export class TaskProxy extends GameProxy {
  /** Achieved and not shown yet, the oldest first. */
  private readonly finishedTask: number[] = []
  private readonly arenaFinishedTask: number[] = []

  /** The lists themselves, in the order in which the tasks were first reported. */
  getAllDailyTaskData = () => PlayerManager.instance.dailyTask
  getAllArenaTaskInfo = () => PlayerManager.instance.arenaDailyTask
  getDailyTaskDataById = (id?: number) => this.getAllDailyTaskData().find((task) => task.id === id)
  getArenaTaskInfoById = (id?: number) => this.getAllArenaTaskInfo().find((task) => task.id === id)

  updateDailyTask(id: number, progress: number, isAchieve: number): void {
    update(PlayerManager.instance.dailyTask, { id, progress, isAchieve })
  }

  updateArenaTaskInfo(id: number, progress: number, isAchieve: number): void {
    update(PlayerManager.instance.arenaDailyTask, { id, progress, isAchieve })
  }

  /** Takes over how all tasks stand; none of them is news. What isn't asked for any more goes. */
  load({ dailyTaskInfo, arenaDailyTaskInfo }: { dailyTaskInfo?: readonly TaskState[]; arenaDailyTaskInfo?: readonly TaskState[] }): void {
    if (dailyTaskInfo) PlayerManager.instance.dailyTask = dailyTaskInfo.map(taskOf)
    if (arenaDailyTaskInfo) PlayerManager.instance.arenaDailyTask = arenaDailyTaskInfo.map(taskOf)
  }

  getTaskUnfinishedNumber = () => PlayerManager.instance.dailyTask.filter(({ isAchieve }) => !isAchieve).length

  /** The queue itself. */
  getFinishTask = () => this.finishedTask
  addNewFinishTask(id: number): void {
    if (!this.finishedTask.includes(id)) this.finishedTask.push(id)
  }
  popFinishTaskId = () => this.finishedTask.shift()
  removeFinishTask(id: number): void {
    const place = this.finishedTask.indexOf(id)
    if (place >= 0) this.finishedTask.splice(place, 1)
  }

  getArenaFinishTask = () => this.arenaFinishedTask
  addNewArenaFinishTask(id: number): void {
    if (!this.arenaFinishedTask.includes(id)) this.arenaFinishedTask.push(id)
  }
  popArenaFinishTaskId = () => this.arenaFinishedTask.shift()
}

declare module '../core/facade' {
  interface Proxies {
    TASK_PROXY: TaskProxy
  }
}
