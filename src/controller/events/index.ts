import type { CommandRow } from '../../core/facade'
import { dailyCommands } from './daily'
import { giftCommands } from './gifts'
import { invitationCommands } from './invitations'
import { piggyBankCommands } from './piggyBank'
import { releaseCommands } from './release'
import { videoRewardCommands } from './videoRewards'

/** The everyday activities. */
export const eventCommands = [
  ...dailyCommands,
  ...piggyBankCommands,
  ...videoRewardCommands,
  ...giftCommands,
  ...releaseCommands,
  ...invitationCommands,
] satisfies CommandRow[]
