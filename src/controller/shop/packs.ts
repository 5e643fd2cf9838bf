/*
 * Lists the packs on sale and handles the purchase of coins for diamonds. The purchase is checked
 * against the player's diamonds, sent to the server, and announced in a window when the OK
 * notification arrives.
 */
import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import { RechargeWinType } from '../../model/vo'
import { ParkCommand } from '../ParkCommand'

class GetRechargeWinDataCmd extends ParkCommand {
  execute({ body: type }: Notification<RechargeWinType>): void {
    // Coin packs come from the config; every other type is answered from the player's recharge
    // info.
    const packs = type === RechargeWinType.coin ? GameConfigManager.instance.getCoinRechargeInfo() : this.player.getAllRechargeInfo()
    this.sendNotification(NoteName.GET_RECHARGE_WIN_DATA_OK, packs)
  }
}

/** Buys a pack of coins for diamonds. */
class RechargeCoinCmd extends ParkCommand {
  execute({ body: id }: Notification<number>): void {
    const pack = GameConfigManager.instance.getRechargeInfoById(id)
    if (!pack) return
    // A price equal to the balance passes: 50 diamonds buy a pack for 50. Nothing is deducted
    // here.
    if (this.player.diamond < pack.price) windows.openWindow(ViewType.alertWin, true, '购买失败', '钻石不足！')
    else this.server.purchaseCoin(id)
  }
}

/** The coins themselves have come with the reply. */
class RechargeCoinOKCmd extends ParkCommand {
  execute({ body: [, id] }: Notification<[unknown, number]>): void {
    // The reply is not read for the amount; it is looked up again by the id that comes second in
    // the body.
    const pack = GameConfigManager.instance.getRechargeInfoById(id)
    if (!pack) return
    const tell = () => windows.openWindow(ViewType.alertWin, true, '购买成功', `获得${pack.getValue}金币`)
    // The window is handed over as a callback, so it opens when whenFree runs it and not
    // necessarily at once.
    whenFree(`pack ${id}`, Leisure.hands, tell)
  }
}

export const packCommands = [
  [NoteName.GET_RECHARGE_WIN_DATA, GetRechargeWinDataCmd],
  [NoteName.RECHARE_COIN, RechargeCoinCmd],
  [NoteName.RECHARE_COIN_OK, RechargeCoinOKCmd],
] satisfies CommandRow[]
