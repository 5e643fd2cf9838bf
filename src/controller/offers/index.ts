import type { CommandRow } from '../../core/facade'

/** What is sold for money, and the events of certain dates. */
export const offerCommands: readonly CommandRow[] = []
