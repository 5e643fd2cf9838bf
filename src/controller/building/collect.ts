/*
 * Collects coins from one item or from the whole park and brings tips, player data and schedule in
 * line with the answer. For a single item, one command sends the request and another handles the
 * reply, restarts the earning and may queue a bonus window. The harvest of everything is started
 * by a plain function, which later looks at the server again, while its answer has a command of
 * its own. The last command gathers coins and remaining times for the view.
 */
import { type CommandRow, Facade, type Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { ViewType } from '../../core/ViewType'
import { allAnswered } from '../../core/waiting'
import { windows } from '../../core/windows'
import { clock, stage } from '../../engine'
import { type CollectReply, flyToPiggyBank, hasCollected, mostIcons } from '../../map/tiles/flights'
import { TileBuildingTipType } from '../../map/tips/TileBuildingTipType'
import { TipsManager } from '../../map/tips/TipsManager'
import { CoinCollectionManager } from '../../model/CoinCollectionManager'
import { startTime } from '../../model/schedule'
import type { BuildingVO } from '../../model/vo'
import { itemType } from '../itemType'
import { ParkCommand } from '../ParkCommand'

/** From this level on, a dinosaur's coins can come with a bonus. */
const bonusLevel = 6
/** ms from a harvest without an answer until the game looks what has become of it. */
const beforeLook = 2000

class CollectCoinCmd extends ParkCommand {
  execute({ body: realId }: Notification<number>): void {
    const building = this.player.getBuildingByRealId(realId)
    if (building) this.server.collectCoin(building.cfgId, itemType(building.cfgId), realId)
  }
}

class CollectCoinOkCmd extends ParkCommand {
  execute({ body: [reply, realId] }: Notification<[CollectReply, number]>): void {
    // The tip goes even if the item has left the park meanwhile; everything below needs the
    // building.
    TipsManager.instance.removeTipByRealId(realId, TileBuildingTipType.Collect)
    const building = this.player.getBuildingByRealId(realId)
    if (building) {
      this.player.updateBuilding(realId, { collectLastTime: reply.lastCollectTime ?? startTime() })
      this.offerBonus(building, reply.collectNum)
      // Deleting comes first because both calls use the same id: in the other order the new entry
      // would be the one deleted.
      this.schedule.deleteOneCoinsObj(realId)
      this.schedule.addNewCoinsObj(realId)
      this.sendNotification(NoteName.FLUSH_SELECTION_BUTTON_AFTER_COLLECTED)
    }
  }

  private offerBonus(building: BuildingVO, coins: number): void {
    const bonuses = CoinCollectionManager.instance
    if (this.player.level < bonusLevel || !bonuses.isPopSuperAward(building.cfgId)) return
    // The bonus is used up now, not when the window opens, so another harvest during the wait
    // cannot queue a second window.
    bonuses.reciveSuperAward(building.cfgId)
    whenFree(`coin bonus ${building.realId}`, Leisure.home, () => {
      this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
      windows.openWindow(ViewType.superAward, false, building, coins)
    })
  }
}

/** On a bad line, the game looks by itself for what may have come of it: the old coins would stand there until his next tap. */
export function collectEverywhere(): void {
  const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  server.quickReciv()
  // The 2000 ms start only once no request is awaited, so a slow answer does not eat into them.
  void allAnswered().then(() => clock.delay(beforeLook, () => server.findOut()))
}

/** Everything has been collected at once. */
class QuickRecivOkCmd extends ParkCommand {
  execute({ body: reply }: Notification<CollectReply>): void {
    // An answer that brought nothing leaves the collection times as they are; the call for the
    // piggy bank follows in either case.
    if (hasCollected(reply)) this.schedule.updateAllBuildingInfo(reply.lastCollectTime)
    flyToPiggyBank({ x: stage.width / 2, y: stage.height / 2 }, mostIcons)
  }
}

/** What the buttons of the selected item show. */
class GetBuildingLeftTimeAndCoinsCmd extends ParkCommand {
  /**
   * Either entry may be null, and -1 is then asked for instead. With ?? an id or slot of 0 is
   * kept, which || would replace.
   */
  execute({ body: [realId, slot] }: Notification<[number | null, number | null]>): void {
    const { schedule } = this
    this.sendNotification(NoteName.GET_LEFT_TIME_AND_COINS_OK, {
      coins: schedule.getOneCoinsObj(realId ?? -1),
      leftTime: schedule.getOneBuildingLeftTime(realId ?? -1),
      expandLeftTime: schedule.getExpandLandLeftTime(slot ?? -1),
      serverTime: schedule.getServerTime(),
    })
  }
}

export const collectCommands = [
  [NoteName.COLLECT_COIN, CollectCoinCmd],
  [NoteName.COLLECT_COIN_OK, CollectCoinOkCmd],
  [NoteName.QUICK_RECIV_OK, QuickRecivOkCmd],
  [NoteName.GET_LEFT_TIME_AND_COINS, GetBuildingLeftTimeAndCoinsCmd],
] satisfies CommandRow[]
