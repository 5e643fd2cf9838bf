import { event } from '../../engine'

/** What the arena's windows raise for the tutorial. */
export const GuideEvent = {
  /** The step is done. */
  next: event('guide'),
  /** Its words would hide what comes now. */
  removeDialog: event('removeGuideDialog'),
}
