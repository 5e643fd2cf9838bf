/*
 * Gathers two answers and ends the journey to the village when both are in. The park is asked for
 * on registration, the tribe's base info when the view raises its event after unpacking its files.
 * Either may come first, since each sets its flag and calls goOn, which acts on the second. A
 * failure sends the player back.
 */
import type { OwnParkReply } from '../../controller/park/replies'
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewMediator } from '../../core/ViewMediator'
import { clock } from '../../engine'
import { UnionManager } from '../../model/UnionManager'
import type { BaseInfoAnswer } from '../../model/vo'
import { NetCommand } from '../../net/NetCommand'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { GameloadingUnionSceneEvent, type UnionLoadingSceneScript } from './UnionLoadingSceneScript'

/** Waits for the own park as well as for the tribe: after a visit, the model still holds the other player. */
export class UnionLoadingSceneMediator extends ViewMediator<UnionLoadingSceneScript> {
  private hasPark = false
  private hasBaseInfo = false

  override onRegister(): void {
    this.hear(GameloadingUnionSceneEvent.GET_MINE_UNION_INFO, this.askForBaseInfo)
    this.sendNotification(NoteName.GET_USER_INFO, OwnerInfoManager.instance.userId)
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_USER_INFO_OK]: this.takePark,
      [NoteName.GET_USER_INFO_FAIL]: () => this.view.turnBack(text('net_error')),
      [NoteName.GET_SELF_BASE_UNION_INFO]: this.takeBaseInfo,
      // The player has heard why.
      [NoteName.UNION_OPERATE_FAIL]: () => this.view.turnBack(),
    }
  }

  private askForBaseInfo(): void {
    this.server.customAgreement(NetCommand.GetSelfBaseUnionInfo, NoteName.UNION_OPERATE_FAIL, undefined, 0)
  }

  private takePark(park: OwnParkReply): void {
    // Sent before goOn, so that the update of the model is under way before the journey can end.
    this.sendNotification(NoteName.UPDATE_USER_INFO, park)
    this.hasPark = true
    this.goOn()
  }

  private takeBaseInfo(info: BaseInfoAnswer): void {
    // The late answer to a tap in the village.
    if (Array.isArray(info)) return
    // Has to come before goOn, which reads unionId from this manager.
    UnionManager.instance.takeBaseInfo(info)
    this.hasBaseInfo = true
    this.goOn()
  }

  private goOn(): void {
    if (!this.hasPark || !this.hasBaseInfo) return
    // Removed before the view moves on, so that further answers don't lead here again.
    this.removeSelf()
    // An id of 0 means that the player has no tribe, and the way leads home with a tip.
    if (UnionManager.instance.unionId !== 0) clock.delay(100, () => this.view.finish())
    else this.view.turnBack(text('union_expelled'))
  }
}
