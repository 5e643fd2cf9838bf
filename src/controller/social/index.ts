import type { CommandRow } from '../../core/facade'
import { friendCommands } from './friends'
import { guideCommands } from './guide'
import { shareCommands } from './share'
import { taskChainCommands } from './tasks/chain'
import { taskListCommands } from './tasks/list'
import { lostCommands } from './tasks/lost'

export const socialCommands = [
  ...taskChainCommands,
  ...taskListCommands,
  ...lostCommands,
  ...shareCommands,
  ...friendCommands,
  ...guideCommands,
] satisfies CommandRow[]
