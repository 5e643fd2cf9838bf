/** Counters that begin anew each day. */
export const eventsDay = () => ({
  chests: 0,
  diamondVideos: 0,
  coinVideos: 0,
  /** Newcomers by the daily invitation, and the rewards taken for them. */
  guests: 0,
  guestRewards: [] as number[],
})

/** What is kept of a player's everyday activities. */
export const blankEvents = () => ({
  /** The last day of the calendar that he has signed, and the local date of that. */
  signIn: { id: 0, date: '' },
  lastChest: 0,
  /** The coins that his last harvest has promised for a video. */
  coinBonus: 0,
  /** Diamonds gather in fractions. `until` is 0 before the first bank. */
  bank: { id: 0, until: 0, coins: 0, diamonds: 0 },
  /** Rewards of the invitations that count once. */
  invited: [] as number[],
  /** Sources of the links that he has handed on and that nobody has followed yet. */
  shared: [] as number[],
  /** When he handed on the last of them. */
  sharedAt: 0,
  today: eventsDay(),
})
