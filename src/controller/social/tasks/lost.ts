/*
 * Runs the lost-and-found task from the first request to the award. Most steps come in pairs: one
 * command asks the server, and another, started by the matching `_OK` note, writes the outcome
 * into the player's finder info. That info is the state they share, and here it changes only on an
 * `_OK` note. The status goes from `Normal` through `Accept` to `Achieve`, and a new task id sets
 * it back to `Normal`, whether the task was asked for or the wait was skipped.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { GameConfigManager } from '../../../model/config'
import { ConstForGame } from '../../../model/rules'
import { type LostCentreAward, LostCentreTaskStatus, type LostCentreTaskVO, Model } from '../../../model/vo'
import { ParkCommand } from '../../ParkCommand'
import { afterVideo } from '../../video'

const { Normal, Accept, Achieve } = LostCentreTaskStatus

/** The lost-and-found centre has one task at a time: to find a figure among those that stroll through the park. */
abstract class LostCentreCmd extends ParkCommand {
  /**
   * Fills the gaps in the finder info, so a player without any reads as task 0, `Normal`, with 0
   * skips used. The defaults stand in for undefined fields only.
   */
  protected get task(): Required<LostCentreTaskVO> {
    const { id = 0, status = Normal, nextTaskStartTime = 0, todayFlushTimes = 0 } = this.player.getFinderInfo()
    return { id, status, nextTaskStartTime, todayFlushTimes }
  }

  /**
   * Lays the changes over the filled-in state and writes all four values back, as
   * `updateFinderInfo` takes them by position. What is left out keeps its value: `{ status: Accept
   * }` on task 7 with 2 skips used leaves both the 7 and the 2 alone. A key that is present but
   * undefined would overwrite.
   */
  protected change(changes: LostCentreTaskVO): void {
    const { id, status, nextTaskStartTime, todayFlushTimes } = { ...this.task, ...changes }
    this.player.updateFinderInfo(id, status, nextTaskStartTime, todayFlushTimes)
  }
}

class OpenLostCentreTaskWinCmd extends ParkCommand {
  execute({ body: { achieve, award } }: Notification<{ achieve: boolean; award?: LostCentreAward }>): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.lostCentreWin, false, achieve, award)
  }
}

class GetLostCenterTaskInfoCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.GET_LOST_CENTER_TASK_DATA_OK, { info: this.player.getFinderInfo(), level: this.player.level })
  }
}

class AskForNewLostCentreTaskCmd extends ParkCommand {
  execute(): void {
    this.server.askForLostCentreTaskInfo()
  }
}

class AskForNewLostCentreTaskOkCmd extends LostCentreCmd {
  execute({ body: id }: Notification<number>): void {
    // The start time and the number of skips used today carry over to the new task.
    this.change({ id, status: Normal })
    this.sendNotification(NoteName.UPDATE_VIEW_AFTER_ASK_FOR_NEW_LOST_CENTRE_TASK, this.player.getFinderInfo())
  }
}

class AcceptLostCentreTaskCmd extends ParkCommand {
  execute(): void {
    this.server.acceptLostCentreTask()
  }
}

class AcceptLostCentreTaskOkCmd extends LostCentreCmd {
  execute(): void {
    this.change({ status: Accept })
  }
}

class ClickNPCOnMapCmd extends LostCentreCmd {
  execute({ body: figure }: Notification<number>): void {
    const { id, status } = this.task
    // An id that the table doesn't know gives undefined, which matches no figure's number, so the
    // tap then has no effect.
    const wanted = GameConfigManager.instance.getLostCenterTaskDataById(id)?.condition
    // The status counts as well as the figure: a tap on the right one before the task is accepted,
    // or once it is `Achieve`, asks for nothing.
    if (status === Accept && figure === wanted) this.server.finishLostCentreTask()
  }
}

class FinishLostCentreTaskCmd extends ParkCommand {
  execute(): void {
    this.server.finishLostCentreTask()
  }
}

interface Completion {
  nexttasktime: number
  addDiamond: number
  addGold: number
  addExp: number
}

/** Daily tasks that it has achieved are shown when its window closes. */
class FinishLostCentreTaskOkCmd extends LostCentreCmd {
  /**
   * The state changes at once, while the window waits until the park is free for it, so the task
   * is already `Achieve` when the thanks are shown.
   */
  execute({ body: reply }: Notification<Completion>): void {
    this.change({ status: Achieve, nextTaskStartTime: reply.nexttasktime })
    const award: LostCentreAward = { diamond: reply.addDiamond, coin: reply.addGold, exp: reply.addExp }
    whenFree('thanks', Leisure.park, () => this.sendNotification(NoteName.OPEN_LOST_CENTRE_TASK_WINDOW, { achieve: true, award }))
  }
}

/** Skips the wait for the next task: a few times a day for a video, then for coins. */
class FlushtLostCentreTaskCmd extends LostCentreCmd {
  /**
   * Tries three ways in order: a video while free skips are left, then coins if there are enough,
   * else a tip. With a limit of 3, say, counts 0 to 2 would lead to the video and 3 to the coins.
   * No coins are taken here; `isFree` tells the server which way it was.
   */
  execute(): void {
    const skip = (isFree: boolean) => this.server.flushLostCentreTask(isFree)
    const cost = GameConfigManager.instance.getLostCentreTaskFlushData(this.player.level)?.cost ?? 0
    // The request is made from the callback, so a video that is broken off or not watched asks for
    // no skip, and doesn't fall back on coins either.
    if (this.task.todayFlushTimes < ConstForGame.FreeLostTaskSkips) afterVideo('刷新寻找任务', () => skip(true))
    else if (cost <= this.store.coin) skip(false)
    else showTip(text('100'))
  }
}

class FlushtLostCentreTaskOkCmd extends LostCentreCmd {
  execute({ body: { taskid } }: Notification<{ taskid: number }>): void {
    // Paid skips raise the count as well as free ones. The sum is worked out from the old state
    // before `change` writes the new one.
    this.change({ id: taskid, status: Normal, todayFlushTimes: this.task.todayFlushTimes + 1 })
    const centre = this.player.getBuildingByModelId(Model.lostCentre)
    // Without the building in the park there are no buttons to refresh.
    if (centre) this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [centre.realId, undefined])
  }
}

export const lostCommands = [
  [NoteName.OPEN_LOST_CENTRE_TASK_WINDOW, OpenLostCentreTaskWinCmd],
  [NoteName.GET_LOST_CENTER_TASK_DATA, GetLostCenterTaskInfoCmd],
  [NoteName.ASK_FOR_NEW_LOST_CENTER_TASK_DATA, AskForNewLostCentreTaskCmd],
  [NoteName.ASK_NEW_LOST_CENTRE_TASK_DATA_OK, AskForNewLostCentreTaskOkCmd],
  [NoteName.ACCEPT_LOST_CENTER_TASK, AcceptLostCentreTaskCmd],
  [NoteName.ACCEPT_LOST_CENTRE_TASK_OK, AcceptLostCentreTaskOkCmd],
  [NoteName.CLICK_NPC_ON_MAP, ClickNPCOnMapCmd],
  [NoteName.FINISH_LOST_CENTER_TASK, FinishLostCentreTaskCmd],
  [NoteName.FINISH_LOST_CENTRE_TASK_OK, FinishLostCentreTaskOkCmd],
  [NoteName.FLUSH_LOST_CENTRE_TASK, FlushtLostCentreTaskCmd],
  [NoteName.FLUSH_LOST_CENTRE_TASK_OK, FlushtLostCentreTaskOkCmd],
] satisfies CommandRow[]
