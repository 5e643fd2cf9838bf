/** What the arena's windows raise for the tutorial. */
export const GuideEvent = {
  /** The step is done. */
  next: 'guide',
  /** Its words would hide what comes now. */
  removeDialog: 'removeGuideDialog',
} as const
