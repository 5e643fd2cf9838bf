/** What the social window raises for its mediator. */
export const SocialEvent = {
  /** With the `SocialTab`. */
  GET_TAB_DATA: 'GET_TAB_DATA',
  /** With a user id and the `VisitFrom`. */
  VISIT: 'VISIT',
  /** Both with the id of who has asked. */
  ACCEPT_INVITE: 'ACCEPT_INVITE',
  REFUSE_INVITE: 'REFUSE_INVITE',
  /** With the code as it was typed. */
  ADD_FRIEND: 'ADD_FRIEND',
  /** With a user id and the `DeleteScene`. */
  DELETE_FRIEND: 'DELETE_FRIEND',
} as const

/** The pages of the window. */
export enum SocialTab {
  card = 1,
  friends = 2,
  strangers = 3,
  log = 4,
  requests = 5,
}
