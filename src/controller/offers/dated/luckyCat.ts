/*
 * Sends the requests of the lucky cat's window to the server: the current id, a spin, and the list
 * of winners. The commands keep no state, so the window has to supply the id to play with.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ParkCommand } from '../../ParkCommand'

class ActivityLuckCatGetIdCmd extends ParkCommand {
  execute(): void {
    this.server.luckCatGetCurActId()
  }
}

class ActivityLuckCatPlayCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.luckCatPlay(id)
  }
}

class ActivityLuckCatRefreshListCmd extends ParkCommand {
  /**
   * The number goes on as it came, and it is for the window to keep track of it.
   */
  execute({ body: maxId }: Notification<number>): void {
    this.server.luckCatRefreshList(maxId)
  }
}

/** They exist while the window is open. */
export const luckyCatCommands = [
  [NoteName.ACTIVITY_LUCK_CAT_GET_ID, ActivityLuckCatGetIdCmd],
  [NoteName.ACTIVITY_LUCK_CAT_PLAY, ActivityLuckCatPlayCmd],
  [NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST, ActivityLuckCatRefreshListCmd],
] satisfies CommandRow[]
