import { createHash } from 'node:crypto'

/** Gives numbers from 0 up to, but without, 1. */
export type Chance = () => number

/** A seeded random generator: the same numbers for the same words. */
export function seeded(...words: (string | number)[]): Chance {
  let state = createHash('sha256').update(words.join('/')).digest().readInt32LE()
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

export const pick = <T>(chance: Chance, choice: readonly T[]): T => choice[Math.floor(chance() * choice.length)]

/** A whole number; both ends can come. */
export const between = (chance: Chance, least: number, most: number) => least + Math.floor(chance() * (most - least + 1))
