/*
 * Brings stray dinosaurs into the park and has them rescued. The commands for creating and helping
 * only ask the server, and the player's number of strays changes by 1 up or down when the matching
 * `_OK` note comes. A rescue that succeeds and one that is refused both end in
 * `STRAY_DINOSAUR_HELP_TV`, the refused one with zero amounts.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import type { FigureReply } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

class StrayDinosaurCreateCmd extends ParkCommand {
  execute(): void {
    this.server.strayDinosaurCreate()
  }
}

class StrayDinosaurCreateOKCmd extends ParkCommand {
  execute(): void {
    this.player.changeStrayDinosaur(1)
    this.sendNotification(NoteName.STRAY_DINOSAUR_CREATE_TV)
  }
}

class StrayDinosaurHelpCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.strayDinosaurHelp(id)
  }
}

class StrayDinosaurHelpOKCmd extends ParkCommand {
  /**
   * The id comes beside the reply, not in it. An `addGold` of 80 and an `addExp` of 10 go out as
   * `coin` 80 and `exp` 10, a missing `addDiamond` as 0.
   */
  execute({ body: [{ addDiamond = 0, addGold = 0, addExp = 0 }, id] }: Notification<[FigureReply, number]>): void {
    this.player.changeStrayDinosaur(-1)
    this.sendNotification(NoteName.STRAY_DINOSAUR_HELP_TV, { id, diamind: addDiamond, coin: addGold, exp: addExp })
  }
}

/** There was no stray left to rescue: the figure goes without an award. */
class StrayDinosaurHelpErrorCmd extends ParkCommand {
  execute({ body: [, id] }: Notification<[unknown, number?]>): void {
    // The test is against undefined, so an id of 0 would still be passed on.
    if (id !== undefined) this.sendNotification(NoteName.STRAY_DINOSAUR_HELP_TV, { id, diamind: 0, coin: 0, exp: 0 })
  }
}

export const strayCommands = [
  [NoteName.STRAY_DINOSAUR_CREATE, StrayDinosaurCreateCmd],
  [NoteName.STRAY_DINOSAUR_CREATE_OK, StrayDinosaurCreateOKCmd],
  [NoteName.STRAY_DINOSAUR_HELP, StrayDinosaurHelpCmd],
  [NoteName.STRAY_DINOSAUR_HELP_OK, StrayDinosaurHelpOKCmd],
  [NoteName.STRAY_DINOSAUR_HELP_ERROR, StrayDinosaurHelpErrorCmd],
] satisfies CommandRow[]
