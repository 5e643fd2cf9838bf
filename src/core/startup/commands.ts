import type { tutorialFightCommands } from '../../controller/arena/fights'
import type { matchingCommands } from '../../controller/arena/matching'
import { customerServiceCommands } from '../../controller/offers/dated/customerService'
import type { festivalCommands, moonCakeCommands } from '../../controller/offers/dated/festival'
import { limitedDinosaurReceipt } from '../../controller/offers/dated/limitedDinosaur'
import type { luckyCatCommands } from '../../controller/offers/dated/luckyCat'
import type { redEnvelopeCommands } from '../../controller/offers/dated/redEnvelopes'
import { monthCardReceipt } from '../../controller/offers/monthCard'
import { receiptCommands } from '../../controller/offers/receipts'
import { parkLoadingCommands } from '../../controller/park/commands'
import { RegisterSocialWinCmd, type socialWindowCommands } from '../../controller/social/friends/friendships'
import { goOnHere } from '../../controller/social/friends/visits'
import { RegisterUnionSceneCmd, type villageCommands } from '../../controller/union/village'
import { netCommands } from '../../net/commands'
import type { BodiesOf, CommandRow } from '../facade'
import { NoteName } from '../NoteName'
import { type homeCommands, RegisterHomeSceneCmd } from './RegisterHomeSceneCmd'
import { StartupCmd } from './StartupCmd'

/** Commands that are there from the start to the end. Each feature exports its rows from its own folder; here they come together. */
export const permanentCommands = [
  [NoteName.STARTUP, StartupCmd],
  ...netCommands,
  ...parkLoadingCommands,
  goOnHere,
  ...customerServiceCommands,
  ...receiptCommands,
  monthCardReceipt,
  limitedDinosaurReceipt,
  [NoteName.REGISTER_HOMESCENE_CMD, RegisterHomeSceneCmd],
  [NoteName.REGISTER_UNION_CMD, RegisterUnionSceneCmd],
  [NoteName.REGISTER_SOCIALWIN_CMD, RegisterSocialWinCmd],
] satisfies CommandRow[]

/** The permanent commands, and those that exist only while a scene or a window is open. */
type AllCommands =
  | typeof permanentCommands
  | typeof homeCommands
  | typeof villageCommands
  | typeof socialWindowCommands
  | typeof matchingCommands
  | typeof tutorialFightCommands
  | typeof luckyCatCommands
  | typeof moonCakeCommands
  | typeof festivalCommands
  | typeof redEnvelopeCommands

/** What a command takes is what its notification carries. */
declare module '../facade' {
  interface Notes extends BodiesOf<AllCommands> {}
}
