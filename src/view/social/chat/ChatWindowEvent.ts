import { event } from '../../../engine'
import type { ChatChannel } from '../../../model/rules'
import type { VisitFrom } from '../../../model/vo'

/** What the chat panel raises for its mediator. */
export const ChatWindowEvent = {
  Init: event('Init'),
  ChangeStatus: event<[true, isOpen: boolean]>('ChangeStatus'),
  SendMessage: event<[ChatChannel, message: string]>('SendMessage'),
  KeepDraft: event<[ChatChannel, message: string]>('KeepDraft'),
  AddFriend: event<[user: number]>('AddFriend'),
  visitFriend: event<[user: number, from: VisitFrom]>('visitFriend'),
  OpenAuthorizationWin: event('OpenAuthorizationWin'),
  OpenDinosaurInfoWin: event<[dinosaur: number]>('OpenDinosaurInfoWin'),
  RefreshImmediatelay: event('RefreshImmediatelay'),
}

/** What it raises on the stage, for whoever is there, and `pressEnter`, which it hears there. */
export const ChatStageEvent = {
  openDebug: event('open_debug'),
  closeDebug: event('close_debug'),
  pressEnter: event('ChatPressEnter'),
  enterPressed: event('pressEnter'),
}

/** Where a chat panel stands. */
export enum ChatScene {
  home = 1,
  tribe = 2,
}
