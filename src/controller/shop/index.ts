import type { CommandRow } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { GetWindowDataCmd } from './GetWindowDataCmd'
import { packCommands } from './packs'
import { shortcutCommands } from './shortcuts'

/** The ways to the shops, their goods, and packs of coins. */
export const shopCommands: readonly CommandRow[] = [[NoteName.GET_WINDOW_DATA, GetWindowDataCmd], ...shortcutCommands, ...packCommands]
