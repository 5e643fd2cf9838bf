/*
 * Calls the new-year beast into the park and pays for a tap on it. Two commands only ask the
 * server; their `_OK` partners record in the player whether a beast is there and since when the
 * wait runs, and announce the outcome in a `_TV` note.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { startTime } from '../../model/schedule'
import type { FigureReply } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

class ActivityNianCreateCmd extends ParkCommand {
  execute(): void {
    this.server.createNian()
  }
}

class ActivityNianCreateOkCmd extends ParkCommand {
  execute(): void {
    // Set before the note goes out, so its listeners find the beast marked as available.
    this.player.nianAvailable = true
    this.player.nianCreateTime = startTime()
    this.sendNotification(NoteName.ACTIVITY_NIAN_CREATE_TV)
  }
}

class ActivityNianClickCmd extends ParkCommand {
  execute(): void {
    this.server.clickNian()
  }
}

/** The wait for the next beast begins with the tap. */
class ActivityNianClickOkCmd extends ParkCommand {
  execute({ body: { addGold = 0, addExp = 0 } }: Notification<Pick<FigureReply, 'addGold' | 'addExp'>>): void {
    // Amounts missing from the reply went to 0 above. This note leaves before the flag is cleared,
    // the reverse of the order on creation.
    this.sendNotification(NoteName.ACTIVITY_NIAN_CLICK_TV, { coin: addGold, exp: addExp })
    this.player.nianAvailable = false
    this.player.nianCreateTime = startTime()
  }
}

/** The new-year beast that its palace calls into the park. */
export const beastCommands = [
  [NoteName.ACTIVITY_NIAN_CREATE, ActivityNianCreateCmd],
  [NoteName.ACTIVITY_NIAN_CREATE_OK, ActivityNianCreateOkCmd],
  [NoteName.ACTIVITY_NIAN_CLICK, ActivityNianClickCmd],
  [NoteName.ACTIVITY_NIAN_CLICK_OK, ActivityNianClickOkCmd],
] satisfies CommandRow[]
