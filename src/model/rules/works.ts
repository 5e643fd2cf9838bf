/** Prices and times of everything that takes a while. Times are in ms. */

/** A price or a duration after the percentages taken off it. */
export const cut = (amount: number, ...percents: number[]) => {
  const left = percents.reduce((rest, percent) => rest - percent, 100)
  return Math.floor((amount * left) / 100)
}

/** When a work that starts now is over. */
export const endOf = (now: number, duration: number, ...percents: number[]) => now + cut(duration, ...percents)

/** Diamonds that finish a work at once. */
export const finishPrice = (left: number, secondsPerDiamond: number) => Math.max(0, Math.ceil(left / (1000 * secondsPerDiamond)))

/** Diamonds that finish a date or a training trip at once: these round down. */
export const outingPrice = (left: number, secondsPerDiamond: number) => Math.max(0, Math.floor(left / (1000 * secondsPerDiamond)))

const minute = 60_000
const speedUps = [
  { upTo: 5 * minute, leaves: 0 },
  { upTo: 60 * minute, leaves: 0.8 },
  { upTo: 300 * minute, leaves: 0.9 },
  { upTo: 1440 * minute, leaves: 0.95 },
  { upTo: Number.POSITIVE_INFINITY, leaves: 0.97 },
]

/** What is left of a work after a friend or a video has sped it up. */
export const speedUp = (left: number) => Math.ceil((speedUps.find(({ upTo }) => left <= upTo)?.leaves ?? 1) * left)
