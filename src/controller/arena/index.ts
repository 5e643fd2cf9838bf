import type { CommandRow } from '../../core/facade'
import { awardCommands } from './awards'
import { fighterCommands } from './fighters'
import { levelUpCommands } from './levelUp'

/** Those of the home scene; the matching window brings its own. */
export const arenaCommands: readonly CommandRow[] = [...fighterCommands, ...levelUpCommands, ...awardCommands]
