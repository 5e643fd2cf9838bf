/*
 * Fetches the daily tasks and passes on how many are unfinished: one command asks the server, the
 * other loads the answer into the task model and sends the count.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { AllTasks } from '../../model/TaskProxy'
import { ParkCommand } from '../ParkCommand'

class DailyTaskAskForDataCmd extends ParkCommand {
  execute(): void {
    this.server.askForDailyTaskInfo()
  }
}

class DailyTaskAskForDataOKCmd extends ParkCommand {
  execute({ body }: Notification<AllTasks>): void {
    this.tasks.load(body)
    // Counted after loading, so the number belongs to the new tasks.
    this.sendNotification(NoteName.UPDATE_TASK, this.tasks.getTaskUnfinishedNumber())
  }
}

/** The tasks are fetched when the player reaches their level. */
export const dailyTaskCommands = [
  [NoteName.ASK_FOR_DAILY_TASK_DATA, DailyTaskAskForDataCmd],
  [NoteName.ASK_FOR_DAILY_TASK_DATA_OK, DailyTaskAskForDataOKCmd],
] satisfies CommandRow[]
