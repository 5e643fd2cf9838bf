/*
 * Has the server create a gift for a dinosaur, then records it and puts a tip on the map. The kind
 * is chosen when asking and read again from the note that confirms it.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { getRandomValue } from '../../core/numbers'
import { TileBuildingTipType } from '../../map/tips/TileBuildingTipType'
import type { Reply } from '../../net/Reply'
import { ParkCommand } from '../ParkCommand'

enum GiftKind {
  plain = 1,
  redEnvelope = 2,
}

class DinosaurGiftCreateCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    // Without HAS_RED_BAG the gift is plain and no random number is drawn; with it, a value below
    // 50 gives a red envelope: 49 does, 50 doesn't.
    this.server.createDinosaurGift(id, Global.HAS_RED_BAG && getRandomValue(0, 100) < 50 ? GiftKind.redEnvelope : GiftKind.plain)
  }
}

class DinosaurGiftCreateOkCmd extends ParkCommand {
  execute({ body: [, { id, type }] }: Notification<[Reply, { id: number; type: GiftKind }]>): void {
    const isRed = type === GiftKind.redEnvelope
    // Each kind is recorded by a method of its own, before the map hears of it.
    if (isRed) this.player.addNewDinosaurRedbagGiftInfo(id)
    else this.player.addNewDinosaurGiftInfo(id)
    const tip = isRed ? TileBuildingTipType.Redbag : TileBuildingTipType.DinoGift
    this.sendNotification(NoteName.MAP_DINOSAUR_TIP_CHANGE, { show: 1, id, type: tip })
  }
}

/** What dinosaurs bring when the clock says so. */
export const giftCommands: readonly CommandRow[] = [
  [NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE, DinosaurGiftCreateCmd],
  [NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE_OK, DinosaurGiftCreateOkCmd],
]
