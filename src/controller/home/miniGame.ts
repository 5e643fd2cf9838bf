/** What the feeding game's panel raises when it ends: with [success, the dinosaur's model, `MiniGameQuitType`]. */
export const MiniGameViewEvent = { HideView: 'HideView' } as const

export enum MiniGameQuitType {
  /** Every answer was right. */
  done = 1,
  /** A wrong answer, or none in time. */
  failed = 2,
  skip = 3,
  back = 4,
}

/** The body of `MINI_GAME_STOP` and `MINI_GAME_FINISH`. */
export interface MiniGameResult {
  /** The dinosaur's model. */
  id: number
  success: boolean
  quitType: MiniGameQuitType
}
