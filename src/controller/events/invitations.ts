/*
 * Opens the invitation window and carries the daily invitation tasks between it and the server.
 * Requests pass straight through, and each reply is turned into a notification for display. A
 * granted award also extends the additional keeper's time, so the keepers are recalculated before
 * the main scene is refreshed.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import type { DailyInviteStauts } from '../../model/rules'
import type { InviteSource } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

class OpenInviteWinCmd extends ParkCommand {
  execute({ body: source }: Notification<InviteSource>): void {
    // The mode is entered first, then open windows are closed, and the invitation window comes
    // last so that it survives the closing.
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.disposeAll()
    windows.openWindow(ViewType.activityInviteGiftWin, false, source)
  }
}

class ActivityDailyInviteAskForDataCmd extends ParkCommand {
  execute(): void {
    this.server.askForDailyInviteData()
  }
}

class ActivityDailyInviteAskForDataOKCmd extends ParkCommand {
  execute({ body: { taskInfo } }: Notification<{ taskInfo?: { id: number; status: DailyInviteStauts }[] }>): void {
    // The reply's `status` becomes `stauts`, the spelling that the notification's body type uses;
    // both sides must keep it. A reply without `taskInfo` sends nothing, while an empty list is
    // still passed on.
    const tasks = taskInfo?.map(({ id, status }) => ({ id, stauts: status }))
    if (tasks) this.sendNotification(NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_TV, tasks)
  }
}

class ActivityDailyInviteGetAwardCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.getDailyInviteAward(id)
  }
}

class ActivityDailyInviteGetAwardOKCmd extends ParkCommand {
  execute({ body: [{ addKeeperEndTime }, id] }: Notification<[{ addKeeperEndTime: number }, number]>): void {
    // The new end time must be stored first, as the recalculation and the refresh get no arguments
    // and can't learn of it from this call.
    this.store.addKeeperEndTime = addKeeperEndTime
    this.schedule.calculateCurKeeper()
    this.sendNotification(NoteName.REFRESH_MAIN_SCENE_DISPLAY_ACTIVE)
    this.sendNotification(NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_TV, id)
  }
}

export const invitationCommands = [
  [NoteName.OPEN_INVITE_WINDOW, OpenInviteWinCmd],
  [NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA, ActivityDailyInviteAskForDataCmd],
  [NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_OK, ActivityDailyInviteAskForDataOKCmd],
  [NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD, ActivityDailyInviteGetAwardCmd],
  [NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_OK, ActivityDailyInviteGetAwardOKCmd],
] satisfies CommandRow[]
