/*
 * Answers the request for fighters to choose from, and takes over a formation that has been saved.
 * Both work on the player's fighters: saving renews their statuses, and the next list is grouped
 * by these.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import { DinosaurInColosseumStatus, type DinosaurInColosseumVO } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** Who is on a trip or a date is not offered. */
const listed = [DinosaurInColosseumStatus.idle, DinosaurInColosseumStatus.fighting, DinosaurInColosseumStatus.upgrading]

/**
 * A fighter without a row in the config counts as rarity 0, so the comparison never meets
 * undefined.
 */
const rarity = ({ id }: DinosaurInColosseumVO) => GameConfigManager.instance.getFightDinosaurInfoById(id)?.rareType ?? 0
/**
 * A later criterion counts only when the earlier ones tie: level 2 beats level 1 whatever the
 * rarity, and experience decides between equals in both.
 */
const bestFirst = (a: DinosaurInColosseumVO, b: DinosaurInColosseumVO) => b.level - a.level || rarity(b) - rarity(a) || b.exp - a.exp

/** The fighters to choose from, for the formation and for trips. */
class ColosseumGetWinDataCmd extends ParkCommand {
  execute(): void {
    const fighters = this.player.getAllFightDinosaurInfo()
    // The order of `listed` outranks strength, so an idle fighter of level 1 precedes a placed one
    // of level 9. `filter` makes a new array, so sorting leaves the model's own order alone.
    const list = listed.flatMap((status) => fighters.filter((one) => one.status === status).sort(bestFirst))
    this.sendNotification(NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA_OK, list)
  }
}

class UpdateColosseumFormationCmd extends ParkCommand {
  execute({ body }: Notification<Record<`place${1 | 2 | 3 | 4}`, number>>): void {
    this.player.setFightDinoFormation(body.place1, body.place2, body.place3, body.place4)
    // Goes through all fighters, since those who have just left the formation change status as
    // well as those who joined. The formation has to be set first.
    for (const fighter of this.player.getAllFightDinosaurInfo().values()) this.player.updateFightDinosaurInfoStatus(fighter)
    this.sendNotification(NoteName.COLOSSEUM_SAVE_FORMATION_UPDATE)
  }
}

export const fighterCommands = [
  [NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA, ColosseumGetWinDataCmd],
  [NoteName.COLOSSEUM_SAVE_FORMATION_OK, UpdateColosseumFormationCmd],
] satisfies CommandRow[]
