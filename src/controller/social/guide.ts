/*
 * Passes the number of a guide step on to the server when `SAVE_GUIDE_STEP` is sent, without
 * keeping it here.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ParkCommand } from '../ParkCommand'

/** Nothing waits for the reply. */
class SaveGuideStepCmd extends ParkCommand {
  execute({ body: step }: Notification<number>): void {
    this.server.saveGuideStep(step)
  }
}

export const guideCommands = [[NoteName.SAVE_GUIDE_STEP, SaveGuideStepCmd]] satisfies CommandRow[]
