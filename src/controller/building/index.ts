import type { CommandRow } from '../../core/facade'
import { collectCommands } from './collect'
import { finishCommands } from './finish'
import { speedUpCommands } from './speedUp'

/** What is done with an item once it stands in the park. */
export const buildingCommands = [...finishCommands, ...speedUpCommands, ...collectCommands] satisfies CommandRow[]
