/** What the chat panel raises for its mediator. */
export const ChatWindowEvent = {
  Init: 'Init',
  ChangeStatus: 'ChangeStatus',
  SendMessage: 'SendMessage',
  /** With a channel, and what he has begun to write there. */
  KeepDraft: 'KeepDraft',
  AddFriend: 'AddFriend',
  visitFriend: 'visitFriend',
  OpenAuthorizationWin: 'OpenAuthorizationWin',
  OpenDinosaurInfoWin: 'OpenDinosaurInfoWin',
  RefreshImmediatelay: 'RefreshImmediatelay',
} as const

/** Where a chat panel stands. */
export enum ChatScene {
  home = 1,
  tribe = 2,
}
