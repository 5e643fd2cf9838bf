/*
 * Asks the server where keepers are in use and turns its reply into lines for the list, adding the
 * model for entries that stand for a building or a dinosaur.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { UsedKeeperInfoType, type UsedKeeperInfoVO } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

interface KeeperReply {
  keeperuseinfo?: readonly { type: UsedKeeperInfoType; id: number; num: number }[]
}

class GetUsedKeeperInfoCmd extends ParkCommand {
  execute(): void {
    this.server.getUsedKeeperInfo()
  }
}

class GetUsedKeeperInfoOkCmd extends ParkCommand {
  execute({ body }: Notification<KeeperReply>): void {
    const lines = body.keeperuseinfo?.map(({ type, id, num }): UsedKeeperInfoVO => {
      // For these two types `id` is an instance of the park. For the others it means something
      // else, such as a land slot, and looking it up could find an unrelated building.
      const isItem = type === UsedKeeperInfoType.building || type === UsedKeeperInfoType.dinosaur
      return { type, id, usedNumber: num, cfgId: isItem ? this.player.getBuildingByRealId(id)?.cfgId : undefined }
    })
    // An empty list is sent too; a reply without the field sends nothing.
    if (lines) this.sendNotification(NoteName.GET_USED_KEEPER_INFO_TV, lines)
  }
}

export const keeperCommands = [
  [NoteName.GET_USED_KEEPER_INFO, GetUsedKeeperInfoCmd],
  [NoteName.GET_USED_KEEPER_INFO_OK, GetUsedKeeperInfoOkCmd],
] satisfies CommandRow[]
