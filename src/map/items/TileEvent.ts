/** What the views of map items raise on their node. */
export const TileEvent = {
  SELECT: 'SELECT',
  /** Both with a `MapHistoryVO`. */
  MOVE: 'MOVE',
  ROTATE: 'ROTATE',
  INIT: 'INIT',
  /** The mediator is to show how far the item is built. */
  INIT_BUILDING: 'INIT_BUILDING',
  /** A visitor has tapped the button that speeds the work up. */
  ACC: 'acc',
  /** A figure's skeleton has come. */
  LOADED: 'LOADED',
  /** On the component's node instead, where the tutorial waits for it. */
  SELECT_CONFIRM: 'SelectConfirm',
} as const
