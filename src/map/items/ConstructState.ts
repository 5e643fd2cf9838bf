/** How far an item is built, as it looks; also the page of its component. */
export enum ConstructState {
  NORMAL = 0,
  /** The site, with keepers and progress. */
  BUILDING = 1,
  /** Waits for the finishing tap. */
  COMPLETE = 2,
  /** Is being placed, and not bought yet. */
  NEW = 3,
}
