/*
 * Keeps the offer of a free baby dinosaur in step between the server, the activity proxy and the
 * views. One command asks the server; a second stores the new baby in the proxy and then sends the
 * note that a third answers with whether the offer is open. That note also works by itself, as a
 * plain question about the present state.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { ParkCommand } from '../ParkCommand'

class ActivityDinoFreeAskForNewInfoCmd extends ParkCommand {
  execute(): void {
    this.server.askForNewFreeDinoBabyInfo()
  }
}

class ActivityDinoFreeAskForNewInfoOkCmd extends ParkCommand {
  execute({ body: { babyid, isdouble } }: Notification<{ babyid: number; isdouble: boolean }>): void {
    // Has to come before the note, whose command reads the proxy.
    this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY).updateDinoBabyFree(babyid, isdouble)
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE)
  }
}

class GetFreeDinoVisibleCmd extends ParkCommand {
  execute(): void {
    const isOpen = this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY).getDinoBabyFreeAvailable()
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE_OK, isOpen)
  }
}

/** The baby that would like to go home. */
export const babyOfferCommands: readonly CommandRow[] = [
  [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO, ActivityDinoFreeAskForNewInfoCmd],
  [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO_OK, ActivityDinoFreeAskForNewInfoOkCmd],
  [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE, GetFreeDinoVisibleCmd],
]
