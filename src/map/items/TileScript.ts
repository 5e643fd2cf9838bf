import { ViewEvent } from '../../core/ViewEvent'
import { clock, type MapPlace, Script } from '../../engine'
import { TileEvent } from './TileEvent'
import type { TileVO } from './TileVO'

/** The view of anything on the map. It lives as long as its container stands there. */
export abstract class TileScript extends Script {
  declare owner: MapPlace
  /** Set before the container comes onto the map. */
  vo!: TileVO

  protected abstract init(): void

  override onEnable(): void {
    this.init()
    this.owner.raise(TileEvent.INIT)
  }

  override onDisable(): void {
    const { owner } = this
    owner.raise(ViewEvent.DISPOSE)
    // Keyed by the node, so that the call goes with it when it is being destroyed anyway.
    clock.once(0, owner, owner.destroy)
  }
}
