import type { CommandRow } from '../../core/facade'
import { awardCommands } from './awards'
import { fighterCommands } from './fighters'
import { fightCommands } from './fights'
import { levelUpCommands } from './levelUp'

/** Those of the home scene; the matching window brings its requests. */
export const arenaCommands = [...fighterCommands, ...fightCommands, ...levelUpCommands, ...awardCommands] satisfies CommandRow[]
