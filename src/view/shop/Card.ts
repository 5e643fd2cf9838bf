import type { BuildingConfigVO, GoodsVO } from '../../model/config'
import type { Earner } from '../../model/rules'
import type { Discount } from '../common/discount'

/** What one cell of a shop shows and does. What is left out is hidden. */
export interface Card {
  name: string
  tap(): void

  building?: BuildingConfigVO
  /** How much lower than usual the building stands. */
  drop?: number
  /** The address of a keeper who stands beside it. */
  keeper?: string
  /** Whether the building's film plays over it. */
  isAnimated?: boolean
  dinosaur?: { id: number; aniUrl: string; isBlack?: boolean }

  /** The card's foot has a price, or the number of stored copies. */
  price?: { goods: GoodsVO; isLocked: boolean }
  count?: number
  /** Moves the foot to so far above the first or the second line. */
  foot?: readonly [line: 'first' | 'second', rise: number]

  /** The first line: what building it takes (time in ms), or why it is locked. */
  needs?: { keepers: number; time: number } | string
  /** The second line has one of these: what a cycle of some seconds earns, a few words, or why it is locked. */
  income?: Earner
  note?: { words: string; rise: number }
  lockNote?: string

  discount?: Discount
  /** Shows the button of the month card. */
  unlockByCard?(): void
}

/** What a building is for, in place of its income. */
export const subNameOf = ({ subName }: BuildingConfigVO): Card['note'] => ({ words: subName, rise: 15 })

export const incomeOf = (model: BuildingConfigVO): Card['income'] => ({
  coins: model.incomeCoin,
  xp: model.incomeXp,
  cycle: model.incomeOfUnit,
})
