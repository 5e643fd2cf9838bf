import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { BuildingState, type BuildingVO, type FreeBabyOffer } from '../../model/vo'
import type { Reply } from '../../net/Reply'
import { ParkCommand } from '../ParkCommand'

abstract class ReleaseCmd extends ParkCommand {
  protected get activities() {
    return this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY)
  }

  /** The dinosaur that the offer names, if the park has it. */
  protected get parent(): BuildingVO | undefined {
    return this.player.getBuildingByModelId(this.activities.getDinoBabyFreeInfo().dinoId ?? 0)
  }

  protected get offer(): FreeBabyOffer {
    return { info: this.activities.getDinoBabyFreeInfo(), canFree: this.parent?.state === BuildingState.hatchDone }
  }
}

class ActivityDinoFreeAskForNewInfoCmd extends ParkCommand {
  execute(): void {
    this.server.askForNewFreeDinoBabyInfo()
  }
}

class ActivityDinoFreeAskForNewInfoOkCmd extends ReleaseCmd {
  execute({ body: { babyid, isdouble } }: Notification<{ babyid: number; isdouble: boolean }>): void {
    this.activities.updateDinoBabyFree(babyid, isdouble)
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE)
  }
}

class GetFreeDinoVisibleCmd extends ReleaseCmd {
  execute(): void {
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE_OK, this.activities.getDinoBabyFreeAvailable())
  }
}

class GetFreeDinoInfoCmd extends ReleaseCmd {
  execute(): void {
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_INFO_OK, this.offer)
  }
}

class ActivityDinoFreeRefreshCmd extends ParkCommand {
  execute(): void {
    this.server.refreshFreeDinoBaby()
  }
}

class ActivityDinoFreeRefreshOkCmd extends ReleaseCmd {
  execute({ body: { babyid } }: Notification<Reply & { babyid: number }>): void {
    this.activities.updateDinoBabyFree(babyid, false)
    this.sendNotification(NoteName.ACTIVITY_REFRESH_FREE_DINO_VIEW, this.offer)
  }
}

class ActivityDinoFreeCmd extends ParkCommand {
  execute(): void {
    this.server.freeDino()
  }
}

class ActivityDinoFreeOkCmd extends ReleaseCmd {
  execute({ body: reply }: Notification<Record<'babyruntime' | 'addGold' | 'addDiamond' | 'addExp', number>>): void {
    this.activities.updateDinoBabyFree(undefined, undefined, reply.babyruntime)
    if (this.parent) this.backToNest(this.parent)
    this.sendNotification(NoteName.ACTIVITY_FREE_DINO_OK_DISPLAY_AWARD, reply)
  }

  private backToNest({ realId, cfgId }: BuildingVO): void {
    this.player.updateBuilding(realId, { state: BuildingState.nestBuilt, collectLastTime: this.schedule.getServerTime() })
    this.schedule.deleteOneCoinsObj(realId)
    this.schedule.addNewCoinsObj(realId)
    this.sendNotification(NoteName.UPDATE_DINOSAUR_BUILDING, realId)
    this.sendNotification(NoteName.ACTIVITY_FREE_DINO_OK_TV, [realId, this.player.isDating(cfgId)])
  }
}

/** The baby that would like to go home. */
export const releaseCommands = [
  [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO, ActivityDinoFreeAskForNewInfoCmd],
  [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO_OK, ActivityDinoFreeAskForNewInfoOkCmd],
  [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE, GetFreeDinoVisibleCmd],
  [NoteName.ACTIVITY_GET_FREE_DINO_INFO, GetFreeDinoInfoCmd],
  [NoteName.ACTIVITY_REFRESH_FREE_DINO, ActivityDinoFreeRefreshCmd],
  [NoteName.ACTIVITY_REFRESH_FREE_DINO_OK, ActivityDinoFreeRefreshOkCmd],
  [NoteName.ACTIVITY_FREE_DINO, ActivityDinoFreeCmd],
  [NoteName.ACTIVITY_FREE_DINO_OK, ActivityDinoFreeOkCmd],
] satisfies CommandRow[]
