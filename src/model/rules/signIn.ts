/** What a day of the sign-in calendar brings. */
export enum SignInAward {
  coins = 1,
  diamonds = 2,
  /** Its value names goods of a shop. */
  unlock = 3,
}

/** The day that follows the last one signed, which is 0 at first. The last week comes round again and again. */
export function nextSignInId(last: number, days: readonly { id: number; group: number }[]): number {
  if (days.some(({ id }) => id === last + 1)) return last + 1
  const lastWeek = Math.max(...days.map(({ group }) => group))
  return Math.min(...days.filter(({ group }) => group === lastWeek).map(({ id }) => id))
}

/** Coins or diamonds of a day; a video doubles them. */
export const signInAmount = (value: number, isDouble: boolean) => (isDouble ? 2 * value : value)
