/** Result codes of the server's replies. The game says nothing about a plain refusal. */
export const codes = {
  done: 0,
  /** The session is over. */
  expired: 11,
  coins: 100,
  diamonds: 101,
  contribution: 102,
  noStray: 702,
  noFriend: 840,
  nothingToTake: 841,
  takenOften: 842,
  speedUps: 854,
  theirFriendsFull: 856,
  theirRequestsFull: 857,
  ownFriendsFull: 858,
  badName: 1000,
  badIntro: 1001,
  justLeft: 1002,
  tribeFull: 1005,
  noDonation: 1011,
  jobFull: 1019,
  levelLimit: 1090,
  noMember: 1091,
  noNewFriend: 1092,
  /** Somebody else was quicker, and what the player saw is no longer so. */
  late: 1093,
  /** Paid for, the game says, but nobody has reported the payment. */
  noOrder: 1094,
  /** He has paid for it with money, and has yet to place it. */
  isPaid: 1095,
  noKeeper: 1096,
  storeFull: 1097,
  /** The wish was given up before it could come true. */
  notDone: 1098,
  /** He plays on another page by now. */
  elsewhere: 1099,
  /** Nobody can play now, and the reply says why. */
  closed: 9997,
  refused: 9999,
}
