/*
 * Serves the feeding window of the patrols: it hands over their data, sends taming and feeding to
 * the server and applies the replies. A patrol works until its endTime, which is compared with the
 * server's time and not the device's. Views get that time along with the data, so they can work
 * out what is left.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { ParkCommand } from '../ParkCommand'

class GetDinosaurDinnerWinDataCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.GET_DINOSAUR_DINNER_WIN_DATA_OK, {
      foodNumber: this.player.dinosaurFoodNumber,
      info: [...this.player.getAllDinoDinnerInfo().values()],
      curTime: this.schedule.getServerTime(),
    })
  }
}

class ReleaseDinosaurPolicSlotCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.releaseDinosaurPolice(id)
  }
}

/** A patrol that has just been tamed has no working time. */
class ReleaseDinosaurPolicSlotOKCmd extends ParkCommand {
  execute({ body: [, id] }: Notification<[unknown, number]>): void {
    const time = this.schedule.getServerTime()
    // Ending at the present moment makes the patrol count as resting, so its first feeding can put
    // it on the map.
    this.player.updateDinoDinnerInfo(id, true, time)
    this.sendNotification(NoteName.RELEASE_DINOSAUR_POLICE_SLOT_TV, { info: this.player.getDinoDinnerInfoById(id), time })
  }
}

class FeedDinosaurPoliceCmd extends ParkCommand {
  execute({ body: { id, value } }: Notification<{ id: number; value: number }>): void {
    this.server.feedDinosaurPolice(id, value)
  }
}

class FeedDinosaurPoliceOKCmd extends ParkCommand {
  execute({ body: { id, endTime } }: Notification<{ id: number; endTime: number }>): void {
    const time = this.schedule.getServerTime()
    // Must be read before the update below overwrites the old end. A patrol without a record
    // counts as ended at 0, hence as resting.
    const wasResting = (this.player.getDinoDinnerInfoById(id)?.endTime ?? 0) <= time
    this.player.updateDinoDinnerInfo(id, true, endTime)
    this.sendNotification(NoteName.FEED_DINOSAUR_POLICE_TV, { info: this.player.getDinoDinnerInfoById(id), time })
    // Only a change from rest to work creates a patrol. At time 1000, an old end of 900 and a new
    // one of 1600 send the note; an old end of 1200 doesn't, as that patrol is already out.
    if (wasResting && endTime > time) this.sendNotification(NoteName.DINOSAUR_POLICE_CREATE, { id, type: 1 })
  }
}

class OpenDinosaurPoliceWarningWinCmd extends ParkCommand {
  execute(): void {
    // The mode is entered before the window opens, as when a hatching slot is lacking.
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(ViewType.dinosaurPoliceWarningWin, false)
  }
}

export const patrolCommands = [
  [NoteName.GET_DINOSAUR_DINNER_WIN_DATA, GetDinosaurDinnerWinDataCmd],
  [NoteName.RELEASE_DINOSAUR_POLICE_SLOT, ReleaseDinosaurPolicSlotCmd],
  [NoteName.RELEASE_DINOSAUR_POLICE_SLOT_OK, ReleaseDinosaurPolicSlotOKCmd],
  [NoteName.FEED_DINOSAUR_POLICE, FeedDinosaurPoliceCmd],
  [NoteName.FEED_DINOSAUR_POLICE_OK, FeedDinosaurPoliceOKCmd],
  [NoteName.OPEN_DINOSAUR_POLICE_WARNING_WINDOW, OpenDinosaurPoliceWarningWinCmd],
] satisfies CommandRow[]
