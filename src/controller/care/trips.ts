import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GameConfigManager } from '../../model/config'
import { outingPrice } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { ParkCommand } from '../ParkCommand'

/** Training trips. Their commands are the home scene's, so that a reply counts even when the windows have closed. */

/** The achieved tasks show when the windows have begun to change. */
const taskDelay = 200

const tripOf = (slot: number) => GameConfigManager.instance.getDinosaurExploreInfoBySlotId(slot)!

abstract class TripCmd extends ParkCommand {
  /** Tells the fighter, the clock, the windows and the map that a dinosaur has left for so many ms, or with -1 that it is back. */
  protected announce(slot: number, model: number, leftTime: number): void {
    const explore = leftTime >= 0
    const fighter = this.player.getFightDinosaurInfoById(model)
    if (fighter) this.player.updateFightDinosaurInfoStatus(fighter)
    this.schedule.updateExploreFlag(slot, false)
    this.sendNotification(NoteName.COLOSSEUM_START_EXPLORE_REFRESH, { slot, leftTime, closeTop: explore })
    this.sendNotification(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: model, explore })
    this.sendNotification(NoteName.COLOSSEUM_REFRESH_FORMATION)
  }

  /** Nobody, when the clock has ended the trip while a request was on its way. */
  protected travellerOf(slot: number) {
    return this.player.getFightDinosaurInfoById(this.player.getDinosaurExploreInfoById(slot)?.dinosaurId ?? 0)
  }

  protected bringHome(slot: number, model: number): void {
    this.player.removeDinosaurExploreInfoById(slot)
    this.announce(slot, model, -1)
  }
}

class ColosseumExploreCmd extends ParkCommand {
  execute({ body: { id, dinoId } }: Notification<{ id: number; dinoId: number }>): void {
    this.server.dinosaurExplore(id, dinoId)
  }
}

class ColosseumExploreOKCmd extends TripCmd {
  execute({ body: [, [slot, model]] }: Notification<[unknown, [number, number]]>): void {
    const { player } = this
    const end = startTime() + 1000 * tripOf(slot).lastTime
    player.updateDinosaurExploreInfo(slot, model, end)
    player.updateFightDinoFormation(player.getFightDinoFormation().map((one) => (one === model ? 0 : one)))
    this.announce(slot, model, Math.max(0, end - this.schedule.getServerTime()))
    this.tasks.showAchievedInArena(taskDelay)
  }
}

class ColosseumExploreCancelCmd extends ParkCommand {
  execute({ body: slot }: Notification<number>): void {
    // The trip may have ended while the player was being asked.
    if (this.player.getDinosaurExploreInfoById(slot)?.dinosaurId) this.server.dinosaurExploreCancel(slot)
  }
}

class ColosseumExploreCancelOKCmd extends TripCmd {
  execute({ body: slot }: Notification<number>): void {
    const fighter = this.travellerOf(slot)
    if (fighter) this.bringHome(slot, fighter.id)
  }
}

/** The button below a shelter. */
class ClickDinosaurExploreFinishNowButtonCmd extends ParkCommand {
  execute({ body: model }: Notification<number>): void {
    const trip = this.player.getDinosaurExploreInfoByDinoId(model)
    if (!trip) return
    const price = outingPrice(trip.endTime - this.schedule.getServerTime(), tripOf(trip.slotId).finishCost)
    if (this.player.diamond >= price) this.sendNotification(NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND, [trip.slotId, false])
    else this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
  }
}

class ColosseumFinishExploreWithDiamondCmd extends ParkCommand {
  execute({ body: [slot, inWindow] }: Notification<[number, boolean]>): void {
    this.server.dinosaurExploreFinishWithGem(slot, inWindow)
  }
}

class ColosseumFinishExploreWithDiamondOKCmd extends TripCmd {
  execute({ body: [reply, [slot, inWindow]] }: Notification<[{ dinosaurExp: number }, [number, boolean]]>): void {
    const fighter = this.travellerOf(slot)
    if (!fighter) return
    fighter.exp = reply.dinosaurExp
    this.bringHome(slot, fighter.id)
    if (!inWindow) this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [fighter.id, null])
  }
}

export const tripCommands = [
  [NoteName.COLOSSEUM_START_EXPLORE, ColosseumExploreCmd],
  [NoteName.COLOSSEUM_START_EXPLORE_OK, ColosseumExploreOKCmd],
  [NoteName.COLOSSEUM_EXPLORE_CANCEL, ColosseumExploreCancelCmd],
  [NoteName.COLOSSEUM_EXPLORE_CANCEL_OK, ColosseumExploreCancelOKCmd],
  [NoteName.CLICK_EXPORE_FINISH_NOW_BTN, ClickDinosaurExploreFinishNowButtonCmd],
  [NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND, ColosseumFinishExploreWithDiamondCmd],
  [NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND_OK, ColosseumFinishExploreWithDiamondOKCmd],
] satisfies CommandRow[]
