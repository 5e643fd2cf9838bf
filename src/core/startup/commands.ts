import { customerServiceCommands } from '../../controller/offers/dated/customerService'
import { limitedDinosaurReceipt } from '../../controller/offers/dated/limitedDinosaur'
import { monthCardReceipt } from '../../controller/offers/monthCard'
import { receiptCommands } from '../../controller/offers/receipts'
import { parkLoadingCommands } from '../../controller/park/commands'
import { RegisterSocialWinCmd } from '../../controller/social/friends/friendships'
import { RegisterUnionSceneCmd } from '../../controller/union/village'
import { netCommands } from '../../net/commands'
import type { CommandRow } from '../facade'
import { NoteName } from '../NoteName'
import { RegisterHomeSceneCmd } from './RegisterHomeSceneCmd'
import { StartupCmd } from './StartupCmd'

/** Commands that are there from the start to the end. Each feature exports its rows from its own folder; here they come together. */
export const permanentCommands: readonly CommandRow[] = [
  [NoteName.STARTUP, StartupCmd],
  ...netCommands,
  ...parkLoadingCommands,
  ...customerServiceCommands,
  ...receiptCommands,
  monthCardReceipt,
  limitedDinosaurReceipt,
  [NoteName.REGISTER_HOMESCENE_CMD, RegisterHomeSceneCmd],
  [NoteName.REGISTER_UNION_CMD, RegisterUnionSceneCmd],
  [NoteName.REGISTER_SOCIALWIN_CMD, RegisterSocialWinCmd],
]
