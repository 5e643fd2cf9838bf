import { MonthCardFuncType } from '../../model/config'
import { cardCut, tribeBonus } from '../../model/cuts'
import { PlayerManager } from '../../model/PlayerManager'
import { UnionManager } from '../../model/UnionManager'
import { UnionBuffType } from '../../model/vo'
import type { UI_DiscountLabel } from '../../ui'

/** Who takes how many percent off a time and a price. */
export interface Discount {
  byCard?: boolean
  byTribe?: boolean
  time: number
  cost: number
}

const pages = { both: 1, monthCard: 2, tribe: 3 }

export const isInTribe = () => UnionManager.instance.unionId !== 0

/** On buying a dinosaur and on each step of its growth. */
export const dinosaurDiscount = (): Discount => ({
  byCard: PlayerManager.instance.isMonthCardEffective,
  byTribe: isInTribe(),
  time: tribeBonus(UnionBuffType.DINO_TIME) + cardCut(MonthCardFuncType.DINO_TIME_REDUCE),
  cost: tribeBonus(UnionBuffType.DINO_COST) + cardCut(MonthCardFuncType.DINO_COST_REDUCE),
})

/** The mark shows only where somebody grants the discount. */
export function showDiscount(mark: UI_DiscountLabel, discount?: Discount): void {
  mark.visible = Boolean(discount?.byCard || discount?.byTribe)
  if (!discount) return
  const { byCard, byTribe, time, cost } = discount
  mark.m_c1.selectedIndex = byCard && byTribe ? pages.both : byCard ? pages.monthCard : pages.tribe
  mark.m_timeval.text = `-${time}%`
  mark.m_goldval.text = `-${cost}%`
}
