import type { CommandRow } from '../../core/facade'
import { datedCommands } from './dated'
import { monthCardCommands } from './monthCard'
import { openOfferCommands } from './openOffers'

/** What is sold for money, and the events of certain dates. */
export const offerCommands = [...openOfferCommands, ...monthCardCommands, ...datedCommands] satisfies CommandRow[]
