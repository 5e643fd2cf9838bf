import { clock } from '../../engine'
import type { TileBuildingScript } from './TileBuildingScript'

/** Where an item stands at some moment of an edit. */
export interface MapHistoryVO {
  /** -1 until the server knows the item. */
  realId: number
  gridX: number
  gridY: number
  direction: number
  /** The placement stamp of its last snapshot: its key in edits and purchases. */
  timestamp: number
  script: TileBuildingScript
}

let lastStamp = 0

/** The time in milliseconds, but never the same twice: a whole park is loaded within one frame. */
export function nextStamp(): number {
  lastStamp = Math.max(clock.now, lastStamp + 1)
  return lastStamp
}
