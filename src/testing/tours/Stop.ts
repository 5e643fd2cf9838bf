import type { ViewType } from '../../core/ViewType'
import type { Game } from '../game'

/** A kind of window, and the way to it. */
export interface Stop {
  kind: ViewType
  /** Begins in the started park with nothing open, prepares what it needs, and ends with the window on top. */
  reach(game: Game): Promise<unknown>
  /** Buttons that show its other pages, to be tapped one after the other. */
  pages?: readonly string[]
  /** It loads a park of its own, so any will do to begin in. */
  hasOwnPark?: boolean
  /** The way back to the park, where tapping the close buttons isn't enough. */
  leave?(game: Game): Promise<unknown>
}
