/*
 * Runs the clearing of forest slots, from the player's wish to the opened land. A wish is first
 * checked against coins, keepers and the length of the work, and goes to the server if nothing
 * stands in its way; otherwise a shop or the month card is offered. The player's land records
 * change in the commands that handle the server's replies, which then tell the map and the
 * selection buttons. Finishing has two requests, one of them paid in diamonds, and both replies
 * open the slot through one shared step.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { SoundManager, SoundName } from '../../core/SoundManager'
import { GameConfigManager, MonthCardFuncType } from '../../model/config'
import { cardCut } from '../../model/cuts'
import { PlayerManager } from '../../model/PlayerManager'
import { ConstForGame, cut, endOf } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { type Choice, type DailyTaskTarget, ExpandLandState, type ExpandLandVO, MonthCardPrompType } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

/**
 * Counts the slots that are open from the start, too. With four of those and 31 begun the size is
 * 35 and land is still on offer; with 32 begun it is 36 and there is none.
 */
const slots = 36
/** From this many ms of work on, the month card is recommended first. */
const longWork = 43_200_000
/**
 * For want of keepers the month card is recommended only while the park has no building of this
 * model. After that the keeper shop opens instead.
 */
const thirdHut = 20003

/** Asks for a slot to be cleared, or shows where to get what is missing. */
class ExpandNewLand extends ParkCommand {
  /**
   * The checks run in a fixed order, and the first that fails decides the one notice that goes
   * out. Nothing is taken from the player here: coins and keepers are compared, not spent. Without
   * a body or a row for its order, nothing happens.
   */
  execute({ body: land }: Notification<ExpandLandVO | undefined>): void {
    const row = land && GameConfigManager.instance.getExpandInfoByOrder(land.cfgId)
    if (!row) return
    const { player } = this
    const lacksCard = PlayerManager.instance.lacksMonthCard
    // The slot's id goes along, so that the prompt knows which land it was about.
    const advise = (type: MonthCardPrompType) => this.sendNotification(NoteName.MONTH_CARD_PROMPT, { type, id: land.id })

    // The price is compared after the card's reduction, and having exactly that much is enough.
    if (cut(row.cost, cardCut(MonthCardFuncType.EXPANDLAND_COST_REDUCE)) > player.coin) {
      if (lacksCard) advise(MonthCardPrompType.GOLD)
      else this.sendNotification(NoteName.OPEN_COIN_SHOP)
    } else if (row.keepers > player.curKeepers) {
      // Lacking keepers leads to the card only if both the card and that building are missing.
      if (lacksCard && !player.getBuildingByModelId(thirdHut)) advise(MonthCardPrompType.KEEPER)
      else this.sendNotification(NoteName.OPEN_KEEPER_SHOP, [false, 0])
    } else if (lacksCard && row.buildTime >= longWork) advise(MonthCardPrompType.TIME)
    else this.server.expandOneLand(land.id, land.cfgId)
  }
}

class ExpandOneLandOkCmd extends ParkCommand {
  /**
   * The reply names the order and its row, and the slot comes second. The record is built here
   * from the configuration, not taken from the reply.
   */
  execute({ body: [{ index, config }, slot] }: Notification<[{ index: number; config: number }, number]>): void {
    Object.assign(PlayerManager.instance, { expendedLandNum: index, expendedLandCfg: config })
    // An order without a row counts as work of no length instead of throwing.
    const duration = GameConfigManager.instance.getExpandInfoByOrder(config)?.buildTime ?? 0
    // The end is reckoned from the present start time, with the card's reduction of the time. The
    // allowance of videos starts full.
    this.player.addExpandInfo({
      id: slot,
      order: index,
      cfgId: config,
      status: ExpandLandState.building,
      buildingLeftTime: endOf(startTime(), duration, cardCut(MonthCardFuncType.EXPANDLAND_TIME_REDUCE)),
      canWatchVideoLeftTimes: ConstForGame.MaxTimes_WatchAdVideo,
    })
    // Both notices follow the record, so whoever hears them finds the slot under construction
    // already.
    this.sendNotification(NoteName.EXPAND_LAND_OK_TV, [slot, index])
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [null, slot])
  }
}

/** Another slot may have been begun since it was selected, and have made this one dearer. */
class ExpandOneLandFailCmd extends ParkCommand {
  /**
   * No record is touched, as none was made when the request went out. Only the buttons are drawn
   * anew.
   */
  execute({ body: slot }: Notification<number>): void {
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [null, slot])
  }
}

/**
 * Asks only. The slot stays as it is until the reply reaches the matching OK command.
 */
class FinishExpandOneLandCmd extends ParkCommand {
  execute({ body: slot }: Notification<number>): void {
    this.server.finishExpandLand(slot)
  }
}

class FinishExpandOneLandWithDiamondCmd extends ParkCommand {
  execute({ body: slot }: Notification<number>): void {
    this.server.finishExpandLandWithDiamond(slot)
  }
}

/**
 * What both ways of finishing have in common. The subclasses differ in the notice that refreshes
 * the buttons afterwards.
 */
abstract class Opened extends ParkCommand {
  protected open(slot: number): void {
    // The record goes first, so that the map finds the slot built when it hears of it. With the
    // work over, neither speeding up nor videos are left to offer.
    this.player.updateExpandInfo(slot, { status: ExpandLandState.built, canAcce: false, canWatchVideoLeftTimes: 0 })
    SoundManager.instance.playSound(SoundName.FINISHED)
    this.sendNotification(NoteName.FINISH_EXPAND_LAND_OK_TV, slot)
  }
}

class FinishExpandOneLandOkCmd extends Opened {
  /**
   * The first part of the reply is not used; the slot is the second.
   */
  execute({ body: [, slot] }: Notification<[unknown, number]>): void {
    this.open(slot)
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTER_CLICK_BUILDING_ON_MAP, [null, slot])
  }
}

class FinishExpandOneLandWithDiamondOkCmd extends Opened {
  execute({ body: [, slot] }: Notification<[unknown, number]>): void {
    this.open(slot)
    this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING, [null, slot])
  }
}

/** Whether any slot is left that hasn't been begun. */
class CheckExpandLandAvailableCmd extends ParkCommand {
  /**
   * Sends true or false as the body, so the asker hears an answer in either case.
   */
  execute(): void {
    this.sendNotification(NoteName.GET_EXPAND_LAND_ENABLED_OK, this.player.getAllExpandLandInfo().size < slots)
  }
}

export const landCommands = [
  [NoteName.EXPAND_LAND, ExpandNewLand],
  [NoteName.EXPAND_LAND_OK, ExpandOneLandOkCmd],
  [NoteName.EXPAND_LAND_FAIL, ExpandOneLandFailCmd],
  [NoteName.FINISH_EXPAND_LAND, FinishExpandOneLandCmd],
  [NoteName.FINISH_EXPAND_LAND_OK, FinishExpandOneLandOkCmd],
  [NoteName.FINISH_EXPAND_LAND_WITH_DIAMOND, FinishExpandOneLandWithDiamondCmd],
  [NoteName.FINISH_EXPAND_LAND_WITH_DIAMOND_OK, FinishExpandOneLandWithDiamondOkCmd],
  [NoteName.GET_EXPAND_LAND_ENABLED, CheckExpandLandAvailableCmd],
] satisfies CommandRow[]

/**
 * Gives these notices their body types, merged into the facade's own interface.
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.START_UPDATE_EXPAND_LAND_STATE]: number
    [NoteName.EXPAND_LAND_OK_TV]: readonly [slot: number, index: number]
    [NoteName.FINISH_EXPAND_LAND_OK_TV]: number
    [NoteName.GET_EXPAND_LAND_ENABLED_OK]: boolean

    /**
     * The target is there only when a daily task has led the player to the slot.
     */
    [NoteName.MAP_TRY_SELECT_EXPAND_LAND]: readonly [slot: number, isInvite: boolean, target?: DailyTaskTarget]
    [NoteName.MAP_SELECT_INVITE_EXPAND_LAND]: number
    [NoteName.MAP_SELECT_EXPAND_LAND]: Choice
    [NoteName.MAP_SELECT_FOREST]: number
  }
}
