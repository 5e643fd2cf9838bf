/** A line of the report. */
export interface Figure {
  what: string
  value: number
  budget: number
  note?: string
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]

/** From times in ms that were taken in turn, so that a busy machine slows both alike. */
export function ratio(what: string, budget: number, pairs: { game: number; bare: number }[]): Figure {
  const [game, bare] = [median(pairs.map((pair) => pair.game)), median(pairs.map((pair) => pair.bare))]
  return {
    what,
    budget,
    value: median(pairs.map((pair) => pair.game / pair.bare)),
    note: `${game.toFixed(2)} ms, bare ${bare.toFixed(2)} ms`,
  }
}
