/*
 * Ends constructions, either after their time or at once for diamonds. Commands pass the request
 * on to the server, and separate ones handle the answers; these share a base class that marks the
 * item as built, ends its timer, opens what the building is for and moves the hints on. The button
 * for finishing at once first checks the price and then chooses the way: construction, growth
 * stage of a dinosaur, or land. The view is told by notes after the player's data has been
 * changed.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { GameConfigManager } from '../../model/config'
import { firstHint, hints } from '../../model/hints'
import { startTime } from '../../model/schedule'
import { BuildingState, BuildingType, type BuildingVO, type ExpandLandVO, isDinosaurModel } from '../../model/vo'
import { itemType } from '../itemType'
import { ParkCommand } from '../ParkCommand'

/** The type is 1 for a dinosaur's shelter and 0 for any other building. */
type Site = [cfgId: number, type: number, realId: number]

class FinishBuildCmd extends ParkCommand {
  execute({ body }: Notification<Site>): void {
    this.server.finishBuildBuilding(...body)
  }
}

class FinishBuildWithDiamondCmd extends ParkCommand {
  execute({ body }: Notification<Site>): void {
    this.server.finishBuildBuildingWithDiamond(...body)
  }
}

/** One button finishes a construction, a nest, an egg or a piece of land. */
class ClickFinishNowButtonCmd extends ParkCommand {
  execute({ body: [building, land, button] }: Notification<[item?: BuildingVO, land?: ExpandLandVO, price?: { cost: number }]>): void {
    // Without a price nothing happens. Below, exactly one of building and land must be given; with
    // both or neither, an affordable click does nothing.
    if (!button) return
    // The exact price is enough: with 5 diamonds, a cost of 5 goes through and a cost of 6 opens
    // the shop.
    if (button.cost > this.player.diamond) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else if (building && !land) this.finish(building)
    else if (land && !building) this.sendNotification(NoteName.FINISH_EXPAND_LAND_WITH_DIAMOND, land.id)
  }

  private finish({ cfgId, realId, state }: BuildingVO): void {
    // Other buildings go this way in any state, a dinosaur only while its shelter is being built.
    // Its nest and egg are finished by cfgId, and in its remaining states nothing is sent.
    if (!isDinosaurModel(cfgId) || state === BuildingState.building)
      this.sendNotification(NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND, [cfgId, itemType(cfgId), realId])
    else if (state === BuildingState.nestBuilding || state === BuildingState.eggBuilding)
      this.sendNotification(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, cfgId)
  }
}

/** What every end of a construction does, however it was paid for. */
abstract class Finished extends ParkCommand {
  protected complete({ realId, cfgId }: BuildingVO): void {
    const collectLastTime = startTime()
    // Earning starts at the finish, so the collection time is set together with the state. The
    // videos left drop to 0, as there is no work to shorten any more.
    this.player.updateBuilding(realId, { state: BuildingState.built, buildLeftTime: 0, collectLastTime, canWatchVideoLeftTimes: 0 })
    this.schedule.deleteOneBuildingLeftTime(realId)
    this.unlock(GameConfigManager.instance.getBuildingType(cfgId))
    this.moveHintOn(cfgId)
    SoundManager.instance.playSound(SoundName.FINISHED)
  }

  protected tellHatchingList({ cfgId, state }: BuildingVO): void {
    // The -1 is the same value that the schedule gives for an item without a running work.
    if (isDinosaurModel(cfgId)) this.sendNotification(NoteName.HATCHING_CENTRE_FINISH_WITH_DIAMOND_OK_TV, { cfgId, state, leftTime: -1 })
  }

  /** The breeding centre's first slot is opened by its tile. */
  private unlock(type: BuildingType): void {
    // It may have been unlocked during the construction, and hold an egg by now.
    if (type === BuildingType.hatcher && !this.player.getHatchingCentreInfoById(1)?.unlock) this.player.updateHatchingCentreInfo(1, true)
    // This writes into the object that was handed out, so it only lasts if getFreeDinoInfo returns
    // the stored object and not a copy.
    if (type === BuildingType.helpCenter) this.player.getFreeDinoInfo().startTime = startTime()
    if (type === BuildingType.lostCenter) this.sendNotification(NoteName.ASK_FOR_NEW_LOST_CENTER_TASK_DATA)
  }

  /** The hint that asked for this building is followed by the next one; hints never go back. */
  private moveHintOn(cfgId: number): void {
    for (const [row, { building }] of GameConfigManager.instance.promptConfig.entries()) {
      // Row 0 leads to firstHint + 1, row 4 to firstHint + 5. If firstHint + 7 is already due,
      // finishing the building of row 4 changes nothing and sends no refresh.
      const next = firstHint + row + 1
      if (building !== cfgId || hints.due > next) continue
      hints.due = next
      this.sendNotification(NoteName.REFRESH_PROMPT_DISPLAY)
    }
  }
}

class FinishBuildOkCmd extends Finished {
  execute({ body: realId }: Notification<number>): void {
    const building = this.player.getBuildingByRealId(realId)
    // The item may have gone before the answer came; then there is nothing to complete.
    if (!building) return
    this.complete(building)
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTER_CLICK_BUILDING_ON_MAP, [realId, null])
    this.tellHatchingList(building)
  }
}

class FinishBuildWithDiamondOkCmd extends Finished {
  /**
   * The first entry of the body is not needed, as the building is found by its realId.
   */
  execute({ body: [, realId] }: Notification<[unknown, number]>): void {
    const building = this.player.getBuildingByRealId(realId)
    if (building) {
      this.complete(building)
      this.tellHatchingList(building)
      this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [realId, null])
    }
    // Sent even if the building was not found, so listeners must cope with an id that is no longer
    // in the park.
    this.sendNotification(NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK_TV, realId)
  }
}

export const finishCommands = [
  [NoteName.MAP_FINISH_BUILD, FinishBuildCmd],
  [NoteName.FINISH_BUILD_BUILDING_OK, FinishBuildOkCmd],
  [NoteName.CLICK_FINISH_NOW_BTN, ClickFinishNowButtonCmd],
  [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND, FinishBuildWithDiamondCmd],
  [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK, FinishBuildWithDiamondOkCmd],
] satisfies CommandRow[]
