/** What the map view raises for its controller. */
export const MapEvent = {
  /** The ground is there; now the items can be put on it. */
  LOAD_ALL_ITEMS: 'LOAD_ALL_ITEMS',
  ON_TAP: 'ON_TAP',
} as const
