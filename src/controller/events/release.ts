/*
 * Lets the player release a baby dinosaur that the activity offers. The activity proxy holds the
 * current offer, and the commands read it through the getters of a shared base class. Server
 * replies update the proxy first and then send the offer on, so the view gets the new one. A
 * successful release clears the offer, returns the parent to its nest and shows the award.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { startTime } from '../../model/schedule'
import { BuildingState, type BuildingVO, type FreeBabyOffer } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

abstract class ReleaseCmd extends ParkCommand {
  protected get activities() {
    return this.facade.retrieveProxy(ProxyName.ACTIVITY_PROXY)
  }

  /** The dinosaur that the offer names, if the park has it. */
  protected get parent(): BuildingVO | undefined {
    // Without a dinosaur in the offer it looks for model 0.
    return this.player.getBuildingByModelId(this.activities.getDinoBabyFreeInfo().dinoId ?? 0)
  }

  /**
   * Built anew on each access, so reading it after `updateDinoBabyFree` gives the new offer.
   * `canFree` is false both when the park lacks the dinosaur and when its state is anything but
   * `hatchDone`.
   */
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
    // Not a note to a view: it runs `GetFreeDinoVisibleCmd`, which answers with the availability.
    // The proxy must be updated by then.
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE)
    this.sendNotification(NoteName.ACTIVITY_REFRESH_FREE_DINO_VIEW, this.offer)
  }
}

class GetFreeDinoVisibleCmd extends ReleaseCmd {
  execute(): void {
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE_OK, this.activities.getDinoBabyFreeAvailable())
  }
}

/** The window shows at once what the game knows, and then what is true. */
class GetFreeDinoInfoCmd extends ReleaseCmd {
  execute(): void {
    this.sendNotification(NoteName.ACTIVITY_GET_FREE_DINO_INFO_OK, this.offer)
    this.server.askForNewFreeDinoBabyInfo(true)
  }
}

class ActivityDinoFreeRefreshCmd extends ParkCommand {
  execute(): void {
    this.server.refreshFreeDinoBaby()
  }
}

class ActivityDinoFreeRefreshOkCmd extends ReleaseCmd {
  execute({ body: { babyid } }: Notification<{ babyid: number }>): void {
    // A refreshed offer is stored as not double, since this reply is read for its baby id alone.
    this.activities.updateDinoBabyFree(babyid, false)
    this.sendNotification(NoteName.ACTIVITY_REFRESH_FREE_DINO_VIEW, this.offer)
  }
}

class ActivityDinoFreeCmd extends ReleaseCmd {
  execute(): void {
    this.server.freeDino(this.activities.getDinoBabyFreeInfo().dinoId)
  }
}

class ActivityDinoFreeOkCmd extends ReleaseCmd {
  execute({ body: reply }: Notification<Record<'babyruntime' | 'addGold' | 'addDiamond' | 'addExp', number>>): void {
    // Taken before the update below, because the getter finds the building through the current
    // offer, and the update puts id 0 in its place.
    const { parent } = this
    this.activities.updateDinoBabyFree(0, false, reply.babyruntime)
    // The award is shown even when the park has no such building; just the change to the nest is
    // left out.
    if (parent) this.backToNest(parent)
    this.sendNotification(NoteName.ACTIVITY_FREE_DINO_OK_DISPLAY_AWARD, reply)
  }

  private backToNest({ realId, cfgId }: BuildingVO): void {
    // The state and the collecting time are written before the coins object is replaced, since the
    // schedule is given the instance id and nothing else. Collecting starts again from this
    // moment.
    this.player.updateBuilding(realId, { state: BuildingState.nestBuilt, collectLastTime: startTime() })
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
  // The window asks again.
  [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO_FAIL, GetFreeDinoVisibleCmd],
  [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE, GetFreeDinoVisibleCmd],
  [NoteName.ACTIVITY_GET_FREE_DINO_INFO, GetFreeDinoInfoCmd],
  [NoteName.ACTIVITY_REFRESH_FREE_DINO, ActivityDinoFreeRefreshCmd],
  [NoteName.ACTIVITY_REFRESH_FREE_DINO_OK, ActivityDinoFreeRefreshOkCmd],
  [NoteName.ACTIVITY_FREE_DINO, ActivityDinoFreeCmd],
  [NoteName.ACTIVITY_FREE_DINO_OK, ActivityDinoFreeOkCmd],
] satisfies CommandRow[]
