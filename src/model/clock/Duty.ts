import { type Carried, Facade, notify } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { GameConfigManager } from '../config'
import type { PlayerManager } from '../PlayerManager'
import type { PlayerProxy } from '../PlayerProxy'
import { BuildingState } from '../rules'

/** What one tick takes off a countdown, however long it has really been. */
export const tickTime = 1000

/** One thing that the park's clock looks after. */
export abstract class Duty {
  constructor(private readonly schedule: { getServerTime(): number }) {}

  /** Its share of a tick. */
  abstract tick(): void

  /** Forgets what belongs to one park. What it leaves alone carries over to the next. */
  reset?(): void

  /** The server's time as of this tick. */
  protected get now(): number {
    return this.schedule.getServerTime()
  }

  protected get player(): PlayerProxy {
    return Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  protected get store(): PlayerManager {
    return this.player.store
  }

  protected get config(): GameConfigManager {
    return GameConfigManager.instance
  }

  protected tell<Name extends NoteName>(name: Name, ...body: Carried<Name>): void {
    notify(name, ...body)
  }

  /** Whether a building of this model stands finished in the park. */
  protected stands(model: number): boolean {
    return this.player.getBuildingByModelId(model)?.state === BuildingState.built
  }
}

declare module '../../core/facade' {
  interface Notes {
    /** The dinosaur's model. */
    [NoteName.HATCHING_TIME_OVER]: number
    /** The building's instance. */
    [NoteName.BUILDING_UPGRADE_TIME_OVER]: number
    /** The slot of land. */
    [NoteName.EXPAND_LAND_UPGRADE_TIME_OVER]: number
  }
}
