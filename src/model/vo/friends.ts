import type { FriendLogType } from '../rules'

export { FriendWorkType } from '../rules'

/** A player in one of the lists, or on the own card. */
export interface SocialPlayerInfoVO {
  userId: number
  nickname: string
  avatar: string
  level: number
  /** Only of strangers, and the own. */
  invitedCode?: string
  /** 0 no card, 1 month card, 2 long-term card. */
  vipType: number
}

/** An entry of the log. */
export interface SocialMessageVO {
  friendNickname: string
  logType: FriendLogType
  buildingId: number
  /** 2 is a plot of land. */
  buildingType: number
  /** Coins. */
  value: number
  buildingName?: string
}

/** Where the player has asked to delete a friend. */
export enum DeleteScene {
  friendList = 1,
  friendHome = 2,
}

/** Somebody who was asked for friendship, by his code or his id, and what there is to say instead of that it has been sent. */
export interface AskedFriend {
  invitedCode: string
  news?: string
}
