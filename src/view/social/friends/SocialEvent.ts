import { event } from '../../../engine'
import type { DeleteScene, VisitFrom } from '../../../model/vo'

/** What the social window raises for its mediator. */
export const SocialEvent = {
  GET_TAB_DATA: event<[SocialTab]>('GET_TAB_DATA'),
  VISIT: event<[[user: number, from: VisitFrom]]>('VISIT'),
  ACCEPT_INVITE: event<[user: number]>('ACCEPT_INVITE'),
  REFUSE_INVITE: event<[user: number]>('REFUSE_INVITE'),
  ADD_FRIEND: event<[code: string]>('ADD_FRIEND'),
  DELETE_FRIEND: event<[user: number, scene: DeleteScene]>('DELETE_FRIEND'),
}

/** The pages of the window. */
export enum SocialTab {
  card = 1,
  friends = 2,
  strangers = 3,
  log = 4,
  requests = 5,
}
