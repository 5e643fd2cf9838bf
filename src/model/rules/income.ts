import { BuildingState } from './kinds'

/** The share of a cycle's configured coins that the player gets. */
export const paidShare = 0.3

export interface Earner {
  coins: number
  xp: number
  /** Length of a cycle; 0 earns nothing. */
  cycle: number
  /** A hatched baby multiplies coins and experience. */
  factor?: number
}

export interface Earnings {
  coins: number
  xp: number
}

/**
 * What waits to be collected: a share of one cycle, never more than one. Only coins are thinned out and raised by the tribe.
 * `elapsed` and the cycle have the same unit. The order of the steps decides about the last coin, so client and server keep to it.
 */
export function income({ coins, xp, cycle, factor = 1 }: Earner, elapsed: number, tribeBonus = 0): Earnings {
  if (cycle === 0) return { coins: 0, xp: 0 }
  const paid = Math.floor((coins * paidShare * (100 + tribeBonus)) / 100)
  const share = Math.min(Math.max(elapsed, 0), cycle) / cycle
  return { coins: Math.floor(paid * share * factor), xp: Math.floor(xp * share * factor) }
}

/** Which of its three incomes a dinosaur earns in a state: 1 to 3, or 0 for none. */
export const incomeStage = (state: BuildingState) =>
  state < BuildingState.built || state > BuildingState.hatchDone ? 0 : Math.min(3, Math.ceil(state / 2))
