import type { CommandRow } from '../../core/facade'

/** Raising, pairing, feeding and training dinosaurs. */
export const careCommands: readonly CommandRow[] = []
