/*
 * Joins the command rows for finishing, speeding up and collecting into one list for registration,
 * and types the bodies of notes about single items.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { ItemOrSlot, Snapshot } from '../../model/vo'
import { collectCommands } from './collect'
import { finishCommands } from './finish'
import { speedUpCommands } from './speedUp'

/** What is done with an item once it stands in the park. */
export const buildingCommands = [...finishCommands, ...speedUpCommands, ...collectCommands] satisfies CommandRow[]

/**
 * Merged into the facade's own interface: the key is a note, the value its body. An ItemOrSlot is
 * a pair like [realId, null] or [null, slot].
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.GET_LEFT_TIME_AND_COINS_OK]: Snapshot
    [NoteName.FLUSH_SELECTION_BUTTON_AFTER_CLICK_BUILDING_ON_MAP]: ItemOrSlot
    [NoteName.FLUSH_SELECTION_BUTTON_AFTRE_OPERATED_BUILDING]: ItemOrSlot
    [NoteName.ACC_BUILDING_TV]: ItemOrSlot
    [NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND_OK_TV]: number
    [NoteName.COLLECT_COIN_FAIL]: number
    [NoteName.DELETE_ONE_BUILDING_ON_MAP]: number
  }
}
