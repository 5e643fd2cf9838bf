/*
 * Puts the parts of a reply that both kinds of park share into the player model, the store and the
 * schedule. Subclasses call the steps themselves and choose their order, with restartClock ahead
 * of loadItems. Land and patrols that a reply leaves out stay as they were, whereas the items are
 * cleared every time.
 */
import { BuildingState, startSlots } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'
import type { ItemEntry, ParkReply } from './replies'

/** The steps of loading that are the same for the own park and a friend's. */
export abstract class LoadParkCmd extends ParkCommand {
  /** Comes before the items, whose countdowns start from its time. */
  protected restartClock({ currentTime }: ParkReply): void {
    this.schedule.reset()
    this.schedule.startLoop(currentTime)
  }

  protected loadLand({ expandInfo }: ParkReply): void {
    if (expandInfo) this.player.resetExpandInfo()
    for (const { expandid, index, status, expandendtime, type, config, canAcce = false, canwathcad = 0 } of expandInfo ?? []) {
      this.player.addExpandInfo({
        id: expandid,
        order: index,
        status,
        buildingLeftTime: expandendtime,
        type,
        cfgId: config,
        canAcce,
        canWatchVideoLeftTimes: canwathcad,
      })
    }
    // Counts the reply's entries alone: the start slots added below aren't in it, and without
    // expandInfo it is 0 even though the old entries stay.
    this.store.expendedLandNum = expandInfo?.length ?? 0
    for (const id of startSlots) this.player.addExpandInfo({ id, status: 1 })
  }

  protected loadItems({ buidingInfo, dinosaurInfo }: ParkReply): void {
    this.player.resetBuildingInfo()
    this.player.resetStoredBuildings()
    // Either list may be missing; without both the park ends up empty, since the resets have
    // already run.
    for (const item of [...(buidingInfo ?? []), ...(dinosaurInfo ?? [])]) this.loadItem(item)
  }

  private loadItem(item: ItemEntry): void {
    this.player.addBuilding({
      realId: item.serid,
      cfgId: item.buildingid,
      state: item.status,
      buildLeftTime: item.buildendtime,
      collectLastTime: item.lastCollectTime,
      posX: item.x,
      posY: item.y,
      direction: item.orientation,
      canAcce: item.canAcce ?? false,
      canStole: item.canStole ?? false,
      canWatchVideoLeftTimes: item.canwathcad ?? 0,
    })
    // A stored item is added like the others first; its posX then holds its earlier state, not a
    // place.
    if (item.status === BuildingState.storage) this.player.putBuildingToWareHouse(item.serid)
  }

  protected loadPatrols({ policeInfos }: ParkReply): void {
    if (policeInfos) this.player.clearDinoDinnerInfo()
    for (const { id, unlock, endTime } of policeInfos ?? []) this.player.addDinoDinnerInfo(id, unlock, endTime)
  }
}
