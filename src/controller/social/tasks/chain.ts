import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { ParkCommand } from '../../ParkCommand'

/** The panels go away before the first of a chain. */
class OpenTaskAchieveWinCmd extends ParkCommand {
  execute({ body: isFirst = true }: Notification<boolean | undefined>): void {
    if (isFirst && !this.tasks.getFinishTask().length) return
    if (isFirst) this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    this.showNext()
  }

  private showNext(): void {
    const task = this.tasks.getDailyTaskDataById(this.tasks.popFinishTaskId())
    if (task && GameConfigManager.instance.getTaskDataById(task.id)) windows.openWindow(ViewType.taskAchieveWin, false, task)
    else this.sendNotification(NoteName.CLOSE_SINGLE_POP_WINDOW)
  }
}

/** Comes while the closing window is still on the stack. */
class CloseSinglePopWinCmd extends ParkCommand {
  execute(): void {
    if (this.tasks.getFinishTask().length) clock.delay(10, () => this.sendNotification(NoteName.OPEN_TASK_ACHIEVE_WINDOW, false))
    else if (windows.getViewSize() <= 1) this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }
}

class CheckTaskAfterCloseAllWinCmd extends ParkCommand {
  execute(): void {
    if (this.tasks.getFinishTask().length) this.tasks.showAchieved()
  }
}

class DeleteOneFinishedTaskDataCmd extends ParkCommand {
  execute({ body }: Notification<number>): void {
    this.tasks.removeFinishTask(Number(body))
  }
}

/** Its popup stands over whatever is there, and leaves the screen's mode alone. */
class OpenArenaTaskAchieveWinCmd extends ParkCommand {
  execute(): void {
    const task = this.tasks.getArenaTaskInfoById(this.tasks.popArenaFinishTaskId())
    if (!task) return
    if (GameConfigManager.instance.getArenaTaskInfoById(task.id)) windows.openWindow(ViewType.arenaTaskAchieveWin, false, task)
    else this.execute()
  }
}

/** Achieved tasks are shown one after another; one that the tables don't know is passed over. */
export const taskChainCommands = [
  [NoteName.OPEN_TASK_ACHIEVE_WINDOW, OpenTaskAchieveWinCmd],
  [NoteName.CLOSE_SINGLE_POP_WINDOW, CloseSinglePopWinCmd],
  [NoteName.CHECK_TASK_AFTER_DISPOSE_ALL_WINDOW, CheckTaskAfterCloseAllWinCmd],
  [NoteName.DELETE_ONE_FINISHED_TASK_DATA, DeleteOneFinishedTaskDataCmd],
  [NoteName.OPEN_ARENA_TASK_ACHIEVE_WINDOW, OpenArenaTaskAchieveWinCmd],
] satisfies CommandRow[]
