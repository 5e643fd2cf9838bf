/** Where the player wanted to go when he was asked for his name and avatar. */
export enum OpenAutorizationFrom {
  socialWin = 1,
  HomechatWin = 2,
  UnionChatWin = 3,
  Union = 4,
}
