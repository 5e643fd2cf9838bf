/*
 * Joins the command rows of the features into one list and hands it to a command that puts them in
 * or takes them out as a whole. That command is itself permanent: REGISTER_HOMESCENE_CMD with true
 * makes the rows work, with false it ends them. The list keeps the exact type of each row, because
 * the types of the notifications are derived from it.
 */
import { arenaCommands } from '../../controller/arena'
import { buildingCommands } from '../../controller/building'
import { careCommands } from '../../controller/care'
import { EventLogCmd } from '../../controller/EventLogCmd'
import { eventCommands } from '../../controller/events'
import { feedingCommands } from '../../controller/home/feeding'
import { keeperCommands } from '../../controller/home/keepers'
import { infoCommands } from '../../controller/info'
import { landCommands } from '../../controller/land'
import { offerCommands } from '../../controller/offers'
import { parkCommands } from '../../controller/park/commands'
import { placingCommands } from '../../controller/placing'
import { settingCommands } from '../../controller/settings'
import { shopCommands } from '../../controller/shop'
import { socialCommands } from '../../controller/social'
import { spawnCommands } from '../../controller/spawns'
import { unionEntryCommands } from '../../controller/union/entering'
import { authorizationCommands } from '../../net/commands'
import type { CommandRow } from '../facade'
import { NoteName } from '../NoteName'
import { RegistryCmd } from '../RegistryCmd'

/** What the game can do while a park is open. Each feature exports its rows from its own folder; here they come together. */
export const homeCommands = [
  [NoteName.EVENT_LOG, EventLogCmd],
  ...authorizationCommands,
  ...parkCommands,
  ...feedingCommands,
  ...keeperCommands,
  ...shopCommands,
  ...placingCommands,
  ...buildingCommands,
  ...landCommands,
  ...careCommands,
  ...spawnCommands,
  ...eventCommands,
  ...infoCommands,
  ...settingCommands,
  ...socialCommands,
  ...arenaCommands,
  ...unionEntryCommands,
  ...offerCommands,
] satisfies CommandRow[]

/**
 * A notification of these rows that is sent before the park opens or after it closes finds no
 * command here, as the event log shows. No name may stand in two rows, even if they come from
 * different features; a test checks this.
 */
export class RegisterHomeSceneCmd extends RegistryCmd {
  rows = homeCommands
}
