import type { CommandRow, Notification } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { showTip, windows } from '../../core/windows'
import { GameConfigManager } from '../../model/config'
import { BundleType } from '../../model/rules'
import { startTime } from '../../model/schedule'
import { ParkCommand } from '../ParkCommand'

/** The server's reply to a paid order. The new totals have been taken over with it. */
export interface Receipt {
  addGold: number
  addDiamond: number
  dailyunlock?: number[]
}

/** Where things are bought that come with the receipt. */
const counters = [ViewType.diamongShop, ViewType.giftBoxWin1, ViewType.timeLimitedBundleWin, ViewType.dailyRechargeBundleWin]

export abstract class ReceiptCmd extends ParkCommand {
  protected unlock({ dailyunlock = [] }: Receipt): void {
    for (const goods of dailyunlock) this.player.addDailySignUnlockGoods(goods)
  }

  /** The reply may come long after the offer's window has been closed: what he has opened since stays, be it a fight. */
  protected announce(words: string, then = () => this.backToPark()): void {
    const title = '购买成功'
    const top = windows.getTop()
    if (top && !counters.includes(top.type)) {
      showTip(`${title}，${words.replace('\n', '，')}`)
      return
    }
    windows.disposeAll()
    whenFree(words, Leisure.screen, () => {
      this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
      windows.openWindow(ViewType.alertWin, false, title, words, then)
    })
  }

  protected backToPark(): void {
    this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }
}

class RechargeDiamondOKCmd extends ReceiptCmd {
  execute({ body: [receipt, id] }: Notification<[Receipt, number]>): void {
    this.unlock(receipt)
    this.player.updateRechargeInfo(id, false)
    this.announce(`获得${receipt.addDiamond}钻石`, this.store.firstRecharge ? () => this.showDinosaurs() : undefined)
    this.store.firstRecharge = false
    this.sendNotification(NoteName.UPDATE_FIRSTRECHARGE_VISIBLE, false)
  }

  /** By the time that he hears of it, he may be in a friend's park. */
  private showDinosaurs(): void {
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    if (this.store.visitId === undefined) windows.openWindow(ViewType.normalDinoShop, false, 0)
    else this.backToPark()
  }
}

class RechargeGiftBoxOKCmd extends ReceiptCmd {
  execute({ body: [receipt, id] }: Notification<[Receipt & { giftBuyId: number; giftBuyStatus: number }, number]>): void {
    const { giftBuyId, giftBuyStatus, addDiamond, addGold } = receipt
    Object.assign(this.store, { giftBuyId, giftBuyStatus })
    this.unlock(receipt)
    const box = GameConfigManager.instance.getGiftBoxInfoById(id)
    if (!(box?.building && box.dinosaur)) this.sendNotification(NoteName.REFRESH_GIFTBOX_BTN)
    this.announce(`获得${addDiamond}钻石\n获得${addGold}金币`)
  }
}

class ActivityTimeLimitedBundlePurchaseOkCmd extends ReceiptCmd {
  execute({ body: receipt }: Notification<Receipt>): void {
    const id = this.player.getTimeLimitedBundleInfo()?.id ?? 0
    this.player.updateTimeLimitedBundleInfo(id, startTime(), true)
    this.sendNotification(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_CLEAR_LOOP)
    this.sendNotification(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE)
    const isCoins = GameConfigManager.instance.getTimeLimitedBundleInfoById(id)?.type === BundleType.coins
    this.announce(isCoins ? `获得${receipt.addGold}金币` : `获得${receipt.addDiamond}钻石`)
    this.unlock(receipt)
  }
}

class ActivityDailyRechargeBundlePurchaseOkCmd extends ReceiptCmd {
  execute({ body: receipt }: Notification<Receipt>): void {
    this.store.dailyRechargeBundleLastPurchaseTime = startTime()
    this.sendNotification(NoteName.ACTIVITY_HIDE_DAILY_RECHARGE_BUNDLE_BTN)
    this.announce(`获得${receipt.addGold}金币`)
    this.unlock(receipt)
  }
}

/** They live for the whole run, since what was paid for is told wherever the player is by then. */
export const receiptCommands = [
  [NoteName.RECHARGE_DIAMOND_OK, RechargeDiamondOKCmd],
  [NoteName.RECHARGE_GIFTBOX_OK, RechargeGiftBoxOKCmd],
  [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_BUY_OK, ActivityTimeLimitedBundlePurchaseOkCmd],
  [NoteName.ACTIVITY_PURCHASE_DAILY_RECHARGE_BUNDLE_OK, ActivityDailyRechargeBundlePurchaseOkCmd],
] satisfies CommandRow[]
