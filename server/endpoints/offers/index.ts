import type { Endpoints } from '../../net/endpoint'
import { payment } from './payment'

/** What is sold for money, and the events of certain dates. */
export const offers: Endpoints = {
  ...payment,
}
