/*
 * Takes a dinosaur from stage to stage. A request only calls the server; the reply then changes
 * the player's data, the schedule and the views. The reply to an upgrade begins the stage that
 * stageAfter gives for the present state, and both finishing replies go through StageEndCmd, which
 * takes the finished state from stageEnd. A dinosaur that is gone, or whose state has no entry in
 * the table, is left as it is. The building is updated before the schedule and the listeners hear
 * of it, because they are given little more than its id.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { TipsManager } from '../../map/tips/TipsManager'
import { GameConfigManager } from '../../model/config'
import { timeCut } from '../../model/cuts'
import { BuildingType, ConstForGame, endOf, newbornHealth, stageAfter, stageEnd } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { BuildingState, type BuildingVO } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/** Nest, egg and hatching: the requests that begin and end a stage, and what their replies change. */

type Answer = [reply: unknown, model: number]

class UpgradeDinosaurCmd extends ParkCommand {
  execute({ body: [model, slot] }: Notification<[number, number]>): void {
    this.server.upgradeDinosaur(model, slot)
  }
}

class FinishUpgradeDinoCmd extends ParkCommand {
  execute({ body: model }: Notification<number>): void {
    this.server.finishUpgradeDinosaur(model)
  }
}

class FinishUpgradeDinoWithDiamondCmd extends ParkCommand {
  execute({ body: model }: Notification<number>): void {
    this.server.finishUpgradeDinosaurWithDiamond(model)
  }
}

abstract class StageCmd extends ParkCommand {
  /**
   * Sends the state that the building holds at the time of the call, so callers update the
   * building first. A leftTime of -1 goes out when a stage has ended.
   */
  protected tellHatchingList({ cfgId, state }: BuildingVO, leftTime: number): void {
    this.sendNotification(NoteName.HATCHING_CENTRE_FINISH_WITH_DIAMOND_OK_TV, { cfgId, state, leftTime })
  }

  /** A fighter is busy for as long as a stage runs. */
  protected updateFighter(model: number): void {
    const fighter = this.player.getFightDinosaurInfoById(model)
    if (fighter) this.player.updateFightDinosaurInfoStatus(fighter)
  }
}

/**
 * Hatching time belongs to the baby's config, the other times to the dinosaur's own. A nest takes
 * buildingTime_2 and any other stage buildingTime_3. A model without a config gives 0, so its
 * stage adds no time.
 */
function durationOf(model: number, stage: BuildingState): number {
  const config = GameConfigManager.instance
  if (stage === BuildingState.hatching) return config.getBabyDinosaurInfoById(model)?.buildTime ?? 0
  return config.getDinosaurInfoById(model)?.[stage === BuildingState.nestBuilding ? 'buildingTime_2' : 'buildingTime_3'] ?? 0
}

class UpgradeDinosaurOkCmd extends StageCmd {
  execute({ body: [{ index }, model] }: Notification<[{ index: number }, number]>): void {
    const dinosaur = this.player.getBuildingByModelId(model)
    // Undefined both for a missing dinosaur and for a state that nothing follows; either way the
    // reply changes nothing.
    const stage = dinosaur && stageAfter[dinosaur.state]
    if (stage) this.begin(dinosaur, stage, index)
    // Sent after begin has run, so listeners find the new stage already under way.
    if (stage) this.sendNotification(NoteName.UPGRADE_DINOSAUR_OK_TV, dinosaur.realId)
  }

  private begin(dinosaur: BuildingVO, state: BuildingState, slot: number): void {
    const { realId, cfgId } = dinosaur
    const end = endOf(startTime(), durationOf(cfgId, state), timeCut(BuildingType.dinosaur))
    // Despite its name, buildLeftTime is given the moment of the end here. The time that remains
    // is asked of the schedule.
    this.player.updateBuilding(realId, { state, buildLeftTime: end, canWatchVideoLeftTimes: ConstForGame.MaxTimes_WatchAdVideo })
    // Only the id is handed over, so the building must hold its new end by now.
    this.schedule.addNewBuildingLeftTime(realId)
    // A site offers no coins, as after a load. What it earns is there with the next stage.
    this.schedule.deleteOneCoinsObj(realId)
    // Only an egg takes a slot. For a nest or an egg being laid the slot number goes unused, and
    // the list is told the time left instead.
    if (state === BuildingState.hatching) this.occupy(slot, cfgId, end)
    else this.tellHatchingList(dinosaur, this.schedule.getOneBuildingLeftTime(realId))
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [realId, null])
    TipsManager.instance.removeAllTipsByRealId(realId)
    this.updateFighter(cfgId)
  }

  private occupy(index: number, model: number, end: number): void {
    // The slot is filled before the schedule is asked for its time. If the schedule has no entry
    // for the slot, the note goes out with leftTime undefined.
    this.player.updateHatchingCentreInfo(index, true, model, end)
    this.sendNotification(NoteName.HATCHING_CENTRE_HATCH_NEW_BABY, { index, leftTime: this.schedule.getOneHatchingInfo(index)?.leftTime })
  }
}

/** What every end of a stage does, however it was paid for. */
abstract class StageEndCmd extends StageCmd {
  /** Gives the dinosaur, unless it is gone or no stage of it runs. */
  protected end(model: number): BuildingVO | undefined {
    const dinosaur = this.player.getBuildingByModelId(model)
    const state = dinosaur && stageEnd[dinosaur.state]
    if (!state) return undefined
    const { realId } = dinosaur
    // Clears the end and the video allowance together with the change of state, so nothing of the
    // finished stage is carried into the next.
    this.player.updateBuilding(realId, { state, buildLeftTime: 0, canWatchVideoLeftTimes: 0 })
    this.updateFighter(model)
    this.sendNotification(NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV, realId)
    this.schedule.deleteOneBuildingLeftTime(realId)
    // From the last collection on, it earns as at its new stage.
    this.schedule.deleteOneCoinsObj(realId)
    this.schedule.addNewCoinsObj(realId)
    this.tellHatchingList(dinosaur, -1)
    return dinosaur
  }

  /** Tells whether a slot held the egg. */
  protected emptySlot(model: number): boolean {
    const slot = this.player.getHatchingCentreInfoByDinoId(model)
    // The unlock flag is passed back as it was, so the slot stays open to the next egg; 0 and -1
    // replace the model and the end.
    if (slot) this.player.updateHatchingCentreInfo(slot.index, slot.unlock, 0, -1)
    return slot !== undefined
  }

  /** With its first baby a dinosaur becomes a fighter, if its kind fights at all. */
  protected greetBaby(id: number, forDiamonds: boolean): void {
    // The window is asked for at every baby, before the check below, which lets only the first one
    // add a fighter.
    this.sendNotification(NoteName.OPEN_NEW_BABY_WINDOW, id)
    const build = GameConfigManager.instance.getFightDinosaurInfoById(id)
    if (!build || this.player.getFightDinosaurInfoById(id)) return
    // Starts at level 1 with no experience. Health depends on whether diamonds were paid, and its
    // restoring is counted from now.
    this.player.addFightDinosaurInfo({
      id,
      level: 1,
      exp: 0,
      currentHP: newbornHealth(build.hpGrow, forDiamonds),
      skillLevel_1: 0,
      skillLevel_2: 0,
      lastRestoreHPTimeStamp: startTime(),
    })
  }
}

class FinishUpgradeDinoOkCmd extends StageEndCmd {
  execute({ body: [, model] }: Notification<Answer>): void {
    this.show(model)
  }

  private show(model: number): void {
    const dinosaur = this.end(model)
    if (!dinosaur) return
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTER_CLICK_BUILDING_ON_MAP, [dinosaur.realId, null])
    // This object was looked up before the update, so the test needs updateBuilding to write the
    // new state into it. The end of a nest or an egg stops here, with no slot to empty and no
    // baby.
    if (dinosaur.state !== BuildingState.hatchDone) return
    this.emptySlot(model)
    this.greetBaby(model, false)
  }
}

class FinishUpgradeDinoWithDiamondOKCmd extends StageEndCmd {
  execute({ body: [, model] }: Notification<Answer>): void {
    const dinosaur = this.end(model)
    // Emptying the slot is part of the condition: if no slot held the egg, there is neither a
    // window nor a new fighter. The plain finish greets the baby in either case.
    if (dinosaur?.state === BuildingState.hatchDone && this.emptySlot(model)) this.greetBaby(model, true)
    if (dinosaur) this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [dinosaur.realId, null])
  }
}

/** The hatching centre closes before the reply and leaves the panels to the baby's window, which won't come now. */
class FinishUpgradeDinoFailCmd extends ParkCommand {
  execute(): void {
    if (!windows.getViewSize()) this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }
}

class OpenNewBabyDisplayWinCmd extends ParkCommand {
  execute({ body: model }: Notification<number>): void {
    // The window waits until whenFree runs the callback. The model is part of the key, so model 7
    // waits as "baby 7", apart from the babies of other models.
    whenFree(`baby ${model}`, Leisure.screen, () => windows.openWindow(ViewType.newDinosaurBabyWin, false, model))
  }
}

export const growthCommands = [
  [NoteName.UPGRADE_DINOSAUR, UpgradeDinosaurCmd],
  [NoteName.UPGRADE_DINOSAUR_OK, UpgradeDinosaurOkCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR, FinishUpgradeDinoCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR_OK, FinishUpgradeDinoOkCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR_FAIL, FinishUpgradeDinoFailCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, FinishUpgradeDinoWithDiamondCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_OK, FinishUpgradeDinoWithDiamondOKCmd],
  [NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_FAIL, FinishUpgradeDinoFailCmd],
  [NoteName.OPEN_NEW_BABY_WINDOW, OpenNewBabyDisplayWinCmd],
] satisfies CommandRow[]
