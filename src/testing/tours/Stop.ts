import type { ViewType } from '../../core/ViewType'
import type { Game } from '../game'

/** A kind of window, and the way to it. */
export interface Stop {
  kind: ViewType
  /** Begins in the started park with nothing open, prepares what it needs, and ends with the window on top. */
  reach(game: Game): Promise<unknown>
  /** The way back to the park, where tapping the close buttons isn't enough. */
  leave?(game: Game): Promise<unknown>
}
