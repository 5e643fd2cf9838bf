/*
 * Reaches the welcome window through a new game, and the prompt window through a hint made due by
 * hand.
 */
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { hints } from '../../model/hints'
import type { Stop } from './Stop'

export const guideTour: readonly Stop[] = [
  {
    kind: ViewType.welcome,
    hasOwnPark: true,
    reach: (game) => game.restart('new'),
    leave: async (game) => {
      await game.tap('yesBtn')
      await game.restart('started')
    },
  },
  {
    kind: ViewType.promptWin,
    reach: async (game) => {
      // The one about strays, which only tells.
      hints.due = 10006
      // Sent after the hint is set, so that the refreshed display finds it due.
      game.send(NoteName.REFRESH_PROMPT_DISPLAY)
      await game.play(3500)
      await game.tap('promptBtn')
    },
    leave: (game) => game.tap('ok'),
  },
]
