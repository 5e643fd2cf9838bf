import type { CommandRow } from '../../../core/facade'
import { entryAwardCommands } from './entryAward'
import { fiveDayCommands } from './fiveDays'
import { limitedDinosaurCommands } from './limitedDinosaur'

export const datedCommands = [...entryAwardCommands, ...fiveDayCommands, ...limitedDinosaurCommands] satisfies CommandRow[]
