/** What a visitor speeds up. */
export enum FriendWorkType {
  building = 0,
  shelter = 1,
  land = 2,
  hatcher = 3,
}

/** What an entry of the friends' log tells its reader. Its text has the key `fri_` and the number. */
export enum FriendLogType {
  befriended = 1,
  declined = 2,
  wasDeclined = 3,
  wasDeleted = 4,
  deleted = 5,
  helpedBuild = 10,
  helpedEgg = 11,
  helpedNest = 12,
  helpedHatch = 13,
  helpedLand = 14,
  lostCoins = 20,
  tookCoins = 21,
  caughtThief = 22,
  wasCaught = 23,
  tribeDeclined = 30,
}
