export const minute = 60_000
export const hour = 60 * minute

/** The calendar on the wall, by which the game counts a few things. Everything else goes by the server's day, `getDay`. */
export const localDate = (now: number) => new Date(now).toDateString()
