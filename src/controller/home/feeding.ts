/*
 * Takes the feeding game from creation to its award. The server's consent lists the dinosaur as
 * hungry and puts a bowl over it, and the finish reply undoes both. The list and the bowl are
 * changed together, so a new path must do the same.
 */
import { type CommandRow, type Notification, notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { TileBuildingTipType } from '../../map/tips/TileBuildingTipType'
import { BuildingState, type FigureReply, type MiniGameResult } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** Shows or removes the bowl over a dinosaur. */
export const changeFeedTip = (id: number, shown: boolean) =>
  notify(NoteName.MAP_DINOSAUR_TIP_CHANGE, { show: shown ? 1 : 2, id, type: TileBuildingTipType.FeedMG })

class MiniGameCreateCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    this.server.createMiniGame(id)
  }
}

class MiniGameCreateOkCmd extends ParkCommand {
  execute({ body: [, id] }: Notification<[unknown, number]>): void {
    // A dinosaur that the player has stored meanwhile isn't hungry any more.
    if (this.player.getBuildingByRealId(id)?.state === BuildingState.storage) return
    this.player.addOneFeedDinosaurInfo(id)
    changeFeedTip(id, true)
  }
}

class MiniGameCreateFailCmd extends ParkCommand {
  execute(): void {
    // A refused creation has no dinosaur to list, so the schedule is just told to set its next
    // time.
    this.schedule.setNewNextTime()
  }
}

class MiniGameFinishCmd extends ParkCommand {
  execute({ body: { id, success } }: Notification<MiniGameResult>): void {
    this.server.finishMiniGame(id, success)
  }
}

class MiniGameFinishOkCmd extends ParkCommand {
  execute({ body: [{ addDiamond = 0, addGold = 0, addExp = 0 }, id] }: Notification<[FigureReply, number]>): void {
    // The entry and the bowl go whatever the reply grants. Figures that are missing count as 0,
    // and experience decides whether an award is shown: 5 diamonds with no experience show none.
    this.schedule.deleteOneCanFeedDinoInfo(id)
    changeFeedTip(id, false)
    if (addExp > 0) this.sendNotification(NoteName.MINI_GAME_SHOW_AWARD, { id, diamind: addDiamond, coin: addGold, exp: addExp })
  }
}

export const feedingCommands = [
  [NoteName.MINI_GAME_CREATE, MiniGameCreateCmd],
  [NoteName.MINI_GAME_CREATE_OK, MiniGameCreateOkCmd],
  [NoteName.MINI_GAME_CREATE_FAIL, MiniGameCreateFailCmd],
  [NoteName.MINI_GAME_FINISH, MiniGameFinishCmd],
  [NoteName.MINI_GAME_FINISH_OK, MiniGameFinishOkCmd],
] satisfies CommandRow[]
