/*
 * Handles the award for entering the game from a certain scene, in two steps: the entry is
 * reported, then the award is fetched. Each step has a request and a reply, and the replies move
 * the player's award state from not entered to entered to taken. The views hear of each new state
 * after it is stored.
 */
import type { CommandRow, Notification } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { EntryAward, entryDiamonds } from '../../../model/rules'
import { startTime } from '../../../model/schedule'
import { alertOverPark } from '../../alerts'
import { ParkCommand } from '../../ParkCommand'

class ActivityEnterAwardSceneCmd extends ParkCommand {
  execute({ body: id }: Notification<number | undefined>): void {
    this.server.enterAwardScene(id)
  }
}

class ActivityEnterAwardSceneOkCmd extends ParkCommand {
  execute(): void {
    // Lets the state move forward only. A repeated or late reply would otherwise turn a taken
    // award back into one that can be fetched.
    if (this.player.sceneAwardInfo !== EntryAward.notEntered) return
    this.player.sceneAwardInfo = EntryAward.entered
    this.sendNotification(NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_TV, EntryAward.entered)
  }
}

class ActivityGetASceneAwardCmd extends ParkCommand {
  execute({ body: id }: Notification<number | undefined>): void {
    this.server.getAwardForEnterScene(id)
  }
}

/** The free chest takes over the award's place on the screen, after its usual wait. */
class ActivityGetASceneAwardOkCmd extends ParkCommand {
  execute(): void {
    // Counts as a chest taken just now, which is what starts the wait.
    this.player.lastRandomGemGetTimeStamp = startTime()
    this.player.randomGemVisible = false
    this.player.sceneAwardInfo = EntryAward.taken
    // The body repeats the two values just stored, so the screen can change both places at once.
    this.sendNotification(NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_TV, { wxSceneInfo: EntryAward.taken, randomInfo: false })
    // The amount comes from the rules, as the reply's body is not read.
    alertOverPark('领取成功', `获得钻石x${entryDiamonds}`)
  }
}

export const entryAwardCommands = [
  [NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME, ActivityEnterAwardSceneCmd],
  [NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_OK, ActivityEnterAwardSceneOkCmd],
  [NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD, ActivityGetASceneAwardCmd],
  [NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_OK, ActivityGetASceneAwardOkCmd],
] satisfies CommandRow[]
