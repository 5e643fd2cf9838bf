import { convertSecondToHour } from '../../../core/times'
import type { DinosaurExploreConfigVO } from '../../../model/config'
import type { UI_DinosaurExploreCell } from '../../../ui'

type Card = Pick<UI_DinosaurExploreCell, 'm_rankCtl' | 'm_price' | 'm_expPanel' | 'm_timePanel'>

/** A trip's land, its price, what it brings and how long it takes. */
export function showTripFacts(card: Card, { id, price, exp, lastTime }: DinosaurExploreConfigVO): void {
  card.m_rankCtl.selectedIndex = id - 1
  card.m_price.text = price
  card.m_expPanel.m_value.text = `经验+${exp}`
  card.m_timePanel.m_leftTime.text = `${convertSecondToHour(lastTime)}小时`
}
