import { GameProxy } from '../core/facade'
import { Leisure, whenFree } from '../core/later'
import { NoteName } from '../core/NoteName'
import { clock } from '../engine'
import { PlayerManager } from './PlayerManager'
import type { DailyTaskVO } from './vo'

/** A task as every reply reports it. */
export interface TaskState {
  readonly taskid: number
  readonly process: number
  /** 1: achieved. */
  readonly status: number
}

/** What any reply may tell of the tasks that have moved on. */
export interface TaskNews {
  readonly changeTaskInfo?: readonly TaskState[]
  readonly arenaChangeTaskInfo?: readonly TaskState[]
}

export interface AllTasks {
  readonly dailyTaskInfo?: readonly TaskState[]
  readonly arenaDailyTaskInfo?: readonly TaskState[]
}

/** ms after a reply: the windows that it opens come first. */
const showAfter = 20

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
  load({ dailyTaskInfo, arenaDailyTaskInfo }: AllTasks): void {
    if (dailyTaskInfo) PlayerManager.instance.dailyTask = dailyTaskInfo.map(taskOf)
    if (arenaDailyTaskInfo) PlayerManager.instance.arenaDailyTask = arenaDailyTaskInfo.map(taskOf)
  }

  /** Achieved daily tasks are shown as soon as the player is free for it, those of the arena by what has achieved them. */
  hear({ changeTaskInfo = [], arenaChangeTaskInfo = [] }: TaskNews): void {
    for (const { taskid, process, status } of changeTaskInfo) {
      this.updateDailyTask(Number(taskid), process, status)
      if (status === 1) this.addNewFinishTask(Number(taskid))
    }
    for (const { taskid, process, status } of arenaChangeTaskInfo) {
      this.updateArenaTaskInfo(Number(taskid), process, status)
      if (status === 1) this.addNewArenaFinishTask(Number(taskid))
    }
    if (changeTaskInfo.length) this.sendNotification(NoteName.UPDATE_TASK, this.getTaskUnfinishedNumber())
    if (this.finishedTask.length) clock.delay(showAfter, () => this.showAchieved())
  }

  showAchieved(): void {
    whenFree('achieved task', Leisure.park, () => this.sendNotification(NoteName.OPEN_TASK_ACHIEVE_WINDOW, true))
  }

  /** After so many ms, and if the player is free for it. */
  showAchievedInArena(after = 0): void {
    if (!this.arenaFinishedTask.length) return
    const show = () => whenFree('achieved arena task', Leisure.hands, () => this.sendNotification(NoteName.OPEN_ARENA_TASK_ACHIEVE_WINDOW))
    if (after) clock.delay(after, show)
    else show()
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
