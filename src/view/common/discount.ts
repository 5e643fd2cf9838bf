import { costCut, timeCut } from '../../model/cuts'
import { PlayerManager } from '../../model/PlayerManager'
import { type BuildingType, cuttersOf } from '../../model/rules'
import { UnionManager } from '../../model/UnionManager'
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

/** On buying an item, and on each step of a dinosaur's growth. */
export const discountOf = (type: BuildingType): Discount => ({
  byCard: PlayerManager.instance.isMonthCardEffective && cuttersOf(type).cost.card !== undefined,
  byTribe: isInTribe(),
  time: timeCut(type),
  cost: costCut(type),
})

/** From what the mark says of the price to what it says of the time. */
const half = 62

/** The mark shows only where somebody grants a discount, and has room for that alone. */
export function showDiscount(mark: UI_DiscountLabel, discount?: Discount): void {
  const { byCard, byTribe, time = 0, cost = 0 } = discount ?? {}
  mark.visible = Boolean((byCard || byTribe) && (time || cost))
  mark.m_c1.selectedIndex = byCard && byTribe ? pages.both : byCard ? pages.monthCard : pages.tribe
  mark.m_timeval.text = `-${time}%`
  mark.m_goldval.text = `-${cost}%`
  mark.m_n0.width = mark.width - (time && cost ? 0 : half)
  for (const [ofPrice, ofTime] of [
    [mark.m_n3, mark.m_n4],
    [mark.m_goldval, mark.m_timeval],
    [mark.m_vip1, mark.m_vip1_2],
    [mark.m_tech, mark.m_tech_2],
  ]) {
    ofPrice.visible = cost > 0
    ofTime.visible = time > 0
    ofTime.x = ofPrice.x + (cost ? half : 0)
  }
}
