import { GameProxy } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { Plat } from '../platform/Plat'
import { GameConfigManager, type TimeLimitedBundleConfigVO } from './config'
import { PlayerManager } from './PlayerManager'
import { serverTime } from './schedule'
import type { FreeBabyVO } from './vo'

/** Two offers that come and go: the baby that would like to go home, and the bundle for whoever runs short. */
export class ActivityProxy extends GameProxy {
  /** Whether a baby would like to go home by now, which goes by the device's clock. */
  getDinoBabyFreeAvailable(): boolean {
    const { startTime } = this.getDinoBabyFreeInfo()
    return startTime !== undefined && clock.now >= startTime
  }

  getDinoBabyFreeInfo(): FreeBabyVO {
    return PlayerManager.instance.freeBabyInfo
  }

  /** What is left out stays as it is. */
  updateDinoBabyFree(id?: number, isDouble?: boolean, nextTime?: number): void {
    const offer = this.getDinoBabyFreeInfo()
    offer.dinoId = id ?? offer.dinoId
    offer.isDouble = isDouble ?? offer.isDouble
    offer.startTime = nextTime ?? offer.startTime
    this.sendNotification(NoteName.ACTIVITY_UPDATE_FREE_DINO_INFO, offer)
  }

  getTimeLimitedBundleAvailable(): boolean {
    const offer = PlayerManager.instance.timeLimitedBundle
    if (!Plat.instance.getSupportPayment() || !offer?.id || offer.isBuy) return false
    const bundle = GameConfigManager.instance.getTimeLimitedBundleInfoById(offer.id)
    return bundle !== undefined && serverTime() < offer.openTimeStamp + 1000 * bundle.lastTime
  }

  /** Offers a bundle of coins (kind 1) or diamonds (2) to a player who has only `money` of them, unless the last offer is too recent. */
  openTimeLimitedBundleView(kind: number, money: number, level: number): void {
    const { visitId } = PlayerManager.instance
    if (!Plat.instance.getSupportPayment() || visitId !== undefined) return
    const bundle = this.randomTimeLimitedBundle(kind, money, level)
    if (bundle) this.offerBundle(bundle)
  }

  /** Makes it the player's offer, unless the last one is too recent. */
  offerBundle(bundle: TimeLimitedBundleConfigVO): void {
    const last = PlayerManager.instance.timeLimitedBundle
    const now = serverTime()
    if (last?.id && !last.isBuy && now <= last.openTimeStamp + 1000 * (bundle.lastTime + bundle.intervalTime)) return
    this.facade.retrieveProxy(ProxyName.PLAYER_PROXY).updateTimeLimitedBundleInfo(bundle.id, now, false)
    this.facade.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).saveTimeLimitedBundleInfo(bundle.id, now)
    this.sendNotification(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW, true)
  }

  randomTimeLimitedBundle(kind: number, money: number, level: number): TimeLimitedBundleConfigVO | undefined {
    const candidates = GameConfigManager.instance.getTimeLimitedBundleInfo(kind, level, money)
    return candidates[Math.floor(Math.random() * candidates.length)]
  }
}

declare module '../core/facade' {
  interface Proxies {
    ACTIVITY_PROXY: ActivityProxy
  }
}
