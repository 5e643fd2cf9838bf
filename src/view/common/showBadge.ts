import type { UiObject } from '../../kit'

/** The crown on a player's picture: 1 is a month card, 2 a long-term card. */
export function showBadge(head: Record<'m_vip0' | 'm_vip1' | 'm_vip2', UiObject>, card: number): void {
  head.m_vip0.visible = card !== 1 && card !== 2
  head.m_vip1.visible = card === 1
  head.m_vip2.visible = card === 2
}
