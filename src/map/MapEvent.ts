import { event } from '../engine'

/** What the map view raises for its controller. */
export const MapEvent = {
  /** The ground is there; now the items can be put on it. */
  LOAD_ALL_ITEMS: event('LOAD_ALL_ITEMS'),
  ON_TAP: event('ON_TAP'),
}
