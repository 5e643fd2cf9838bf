import type { Endpoints } from '../../net/endpoint'
import { dated } from './dated'
import { monthCard } from './monthCard'
import { payment } from './payment'

/** What is sold for money, and the events of certain dates. */
export const offers = {
  ...payment,
  ...monthCard,
  ...dated,
} satisfies Endpoints
