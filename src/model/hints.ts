import { notify } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { GameConfigManager, type PromptItemVO } from './config'
import { PlayerManager } from './PlayerManager'

/** The id of the first hint in the table; the others follow one by one. */
export const firstHint = 10001

/** What the game suggests to do next, for as long as it runs. */
export const hints = {
  /** The id of the hint that is due; one less than the first as long as none has been chosen. */
  due: firstHint - 1,
}

/** None before one has been chosen, and none after the last. */
export const dueHint = (): PromptItemVO | undefined => GameConfigManager.instance.promptConfig[hints.due - firstHint]

/** With the tutorial's end come the hints, from the first on. */
export function beginHints(): void {
  if (hints.due > firstHint) return
  PlayerManager.instance.guideStep = 0
  hints.due = firstHint
  notify(NoteName.REFRESH_PROMPT_DISPLAY)
}
