import type { CommandRow } from '../../core/facade'
import { breedingCommands } from './breeding'
import { growthCommands } from './growth'
import { growthButtonCommands } from './growthButtons'
import { handbookCommands } from './handbook'
import { hatchingCommands } from './hatching'
import { kitchenCommands } from './kitchen'
import { patrolCommands } from './patrols'
import { tripCommands } from './trips'

/** Raising, pairing, feeding and training dinosaurs. */
export const careCommands: readonly CommandRow[] = [
  ...growthButtonCommands,
  ...growthCommands,
  ...hatchingCommands,
  ...breedingCommands,
  ...kitchenCommands,
  ...patrolCommands,
  ...tripCommands,
  ...handbookCommands,
]
