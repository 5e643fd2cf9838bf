/*
 * Answers the hatching centre's window, which asks by note and gets its data back by note. Slots
 * come from the player's data and remaining times from the schedule, so the two are joined here.
 * The list of dinosaurs is built anew at each request, from those the player owns and those he
 * could buy. Unlocking a slot goes through the server, and the slot changes only with the reply.
 * Choosing a dinosaur in the list sends the same upgrade note as the buttons on the map.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { GameConfigManager, type GoodsVO } from '../../model/config'
import { BuildingState, BuildingType, GoodsOpenType, Model } from '../../model/rules'
import type { ScheduleProxy } from '../../model/ScheduleProxy'
import type { HatchingCentreListItemVO, HatchingTimes, StageRecord } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'
import { OpenCentreCmd } from './OpenCentreCmd'

/** What the hatching centre and its list of dinosaurs show and ask for. */

class OpenHatchingCentreWinCmd extends OpenCentreCmd {
  execute({ body: secondLayer }: Notification<boolean>): void {
    this.open(Model.hatchingCentre, ViewType.hatchingCentre, secondLayer)
  }
}

/**
 * Reduces the schedule's entries to a new map from slot to time left: an entry 2 with a leftTime
 * of 30 becomes 2 → 30. Views thus get a snapshot and not the schedule's own map.
 */
const timesOf = (schedule: ScheduleProxy): HatchingTimes =>
  new Map([...schedule.getHatchingInfo()].map(([index, { leftTime }]) => [index, leftTime]))

class GetHatchingCentreWinDataCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.HATCHING_CENTRE_GET_WIN_DATA_OK, [this.player.getAllHatchingCentreInfo(), timesOf(this.schedule)])
  }
}

class HatchingCentreGetLeftTimeCmd extends ParkCommand {
  execute(): void {
    // Gives the times without the slots, for a view that has the slots already.
    this.sendNotification(NoteName.HATCHING_GET_LEFT_TIME_OK, timesOf(this.schedule))
  }
}

class HatchingCentreUnlockSlotCmd extends ParkCommand {
  execute({ body: index }: Notification<number>): void {
    this.server.unlockOneSlotOfHatchingCentre(index)
  }
}

class HatchingCentreUnlockSlotOkCmd extends ParkCommand {
  execute({ body: index }: Notification<number>): void {
    // Written before the view is told, so the slot is open when the view looks it up.
    this.player.updateHatchingCentreInfo(index, true)
    this.sendNotification(NoteName.HATCHING_CENTRE_UNLOCK_SLOT_OK_TO_VIEW, index)
  }
}

/** The egg time of a model that has no babies. */
const neverLays = -1000
/**
 * Goods of these kinds are for sale only once their id is in the player's list of unlocked goods;
 * one list serves all three.
 */
const byAward = [GoodsOpenType.dailySignUnlock, GoodsOpenType.rechargeUnlock, GoodsOpenType.shareUnlock]

/**
 * The higher order comes first: for 5 and 8 the result is 3, which puts the second one in front.
 * If either has no goods entry the result is 0, and the two keep their places.
 */
function byShopOrder(a: StageRecord, b: StageRecord): number {
  const [one, other] = [a, b].map(({ cfgId }) => GameConfigManager.instance.getOneDinoGoodsByModelId(cfgId))
  return one && other ? other.order - one.order : 0
}

/** The player's dinosaurs that are still on their way to a baby, the nearest first; then those that he could buy. */
class GetHatchingCentreListDataCmd extends ParkCommand {
  execute(): void {
    this.sendNotification(NoteName.HATCHING_CENTRE_GET_LIST_DATA_OK, [...this.owned(), ...this.forSale()])
  }

  /**
   * The comparison with eggBuilt relies on the states being numbered in the order of growth.
   * Sorting by falling state puts the furthest grown first, and shop order settles ties. Models
   * marked with neverLays are left out.
   */
  private owned(): HatchingCentreListItemVO[] {
    const config = GameConfigManager.instance
    return this.player
      .getBuildingsByType(BuildingType.dinosaur)
      .filter(({ cfgId, state }) => state <= BuildingState.eggBuilt && config.getDinosaurInfoById(cfgId)?.buildingTime_3 !== neverLays)
      .map(({ realId: id, cfgId, state }) => ({ id, cfgId, state, leftTime: this.schedule.getOneBuildingLeftTime(id) }))
      .sort((a, b) => b.state - a.state || byShopOrder(a, b))
  }

  /**
   * Both kinds of goods are sorted together by falling order. Having no building yet, an entry
   * carries the model as its id too, with the original state and -1 for no running time.
   */
  private forSale(): HatchingCentreListItemVO[] {
    const config = GameConfigManager.instance
    return [...config.getAllGoodsOfNormalDino(), ...config.getAllGoodsOfSpecialDino()]
      .filter((goods) => this.canBuy(goods))
      .sort((a, b) => b.order - a.order)
      .map(({ buildingId: id }) => ({ id, cfgId: id, state: BuildingState.original, leftTime: -1 }))
  }

  private canBuy({ goodsId, buildingId, open }: GoodsVO): boolean {
    const model = GameConfigManager.instance.getDinosaurInfoById(buildingId)
    // The level needed is itself enough: at needLevel 10 a player of level 10 passes and one of
    // level 9 doesn't. A kind that is already owned is out.
    if (!model || model.needLevel > this.player.level || this.player.getBuildingByModelId(buildingId)) return false
    // There is one of each kind: the child of a date could never leave its slot.
    if (this.player.isExpected(buildingId)) return false
    return open === GoodsOpenType.visible || (byAward.includes(open) && this.player.getDailySignUnlockGoods().includes(goodsId))
  }
}

class HatchingCentreGetUpgradeLeftTimeCmd extends ParkCommand {
  execute({ body: models }: Notification<number[]>): void {
    const times = models.map((cfgId) => ({ cfgId, leftTime: this.schedule.getOneBuildingLeftTime(cfgId) }))
    this.sendNotification(NoteName.HATCHING_CENTRE_GET_UPGRADE_LEFT_TIME_OK, times)
  }
}

class ClickHatchingCentreUpgradeBtnCmd extends ParkCommand {
  execute({ body: { cfgId, slotId } }: Notification<{ cfgId: number; slotId: number }>): void {
    // The slot comes with the note, whereas the hatch button on the map has to look for a free
    // one.
    this.sendNotification(NoteName.UPGRADE_DINOSAUR, [cfgId, slotId])
  }
}

export const hatchingCommands = [
  [NoteName.OPEN_HATCHING_CENTRE_WINDOW, OpenHatchingCentreWinCmd],
  [NoteName.HATCHING_CENTRE_GET_WIN_DATA, GetHatchingCentreWinDataCmd],
  [NoteName.HATCHING_GET_LEFT_TIME, HatchingCentreGetLeftTimeCmd],
  [NoteName.HATCHING_CENTRE_UNLOCK_SLOT, HatchingCentreUnlockSlotCmd],
  [NoteName.HATCHING_CENTRE_UNLOCK_SLOT_OK, HatchingCentreUnlockSlotOkCmd],
  [NoteName.HATCHING_CENTRE_GET_LIST_DATA, GetHatchingCentreListDataCmd],
  [NoteName.HATCHING_CENTRE_GET_UPGRADE_LEFT_TIME, HatchingCentreGetUpgradeLeftTimeCmd],
  [NoteName.HATCHING_CENTRE_CLICK_UPGRADE, ClickHatchingCentreUpgradeBtnCmd],
] satisfies CommandRow[]
