import type { Field } from '../../engine'

/** Small items are hard to hold with a finger: while one is moved, a larger ground takes touches for it. */
export class MapBuildingTouchAssist {
  static readonly instance = new MapBuildingTouchAssist()

  /** One for all items, as long as the map is shown. */
  assistHitArea?: Field

  reset(): void {
    this.assistHitArea = undefined
  }
}
