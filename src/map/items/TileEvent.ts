import { event } from '../../engine'
import type { MapHistoryVO } from './MapHistoryVO'

/** What the views of map items raise on their node. */
export const TileEvent = {
  SELECT: event('SELECT'),
  MOVE: event<[MapHistoryVO]>('MOVE'),
  ROTATE: event<[MapHistoryVO]>('ROTATE'),
  INIT: event('INIT'),
  /** The mediator is to show how far the item is built. */
  INIT_BUILDING: event('INIT_BUILDING'),
  /** A visitor has tapped the button that speeds the work up. */
  ACC: event('acc'),
  /** A figure's skeleton has come. */
  LOADED: event('LOADED'),
  /** On the component's node instead, where the tutorial waits for it. */
  SELECT_CONFIRM: event('SelectConfirm'),
}
