import type { CommandRow } from '../../core/facade'
import { breedingCommands } from './breeding'
import { growthCommands } from './growth'
import { growthButtonCommands } from './growthButtons'
import { hatchingCommands } from './hatching'

/** Raising, pairing, feeding and training dinosaurs. */
export const careCommands: readonly CommandRow[] = [...growthButtonCommands, ...growthCommands, ...hatchingCommands, ...breedingCommands]
