import { GameProxy } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { clock } from '../engine'
import { PlayerManager } from './PlayerManager'

/** The offers that come and go. So far: the baby that would like to go home. */
export class ActivityProxy extends GameProxy {
  /** This one goes by the device's clock. */
  getDinoBabyFreeAvailable(): boolean {
    const { startTime } = PlayerManager.instance.freeBabyInfo
    return startTime !== undefined && clock.now >= startTime
  }

  updateDinoBabyFree(dinoId: number, isDouble: boolean): void {
    this.sendNotification(NoteName.ACTIVITY_UPDATE_FREE_DINO_INFO, Object.assign(PlayerManager.instance.freeBabyInfo, { dinoId, isDouble }))
  }
}

declare module '../core/facade' {
  interface Proxies {
    ACTIVITY_PROXY: ActivityProxy
  }
}
