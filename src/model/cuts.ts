import { GameConfigManager, type MonthCardFuncType } from './config'
import { PlayerManager } from './PlayerManager'
import { UnionManager } from './UnionManager'
import type { UnionBuffType } from './vo'

/** The percentage that the month card takes off a price or a time, while it is in effect. */
export const cardCut = (benefit: MonthCardFuncType) =>
  PlayerManager.instance.isMonthCardEffective ? (GameConfigManager.instance.monthCardConfig.get(benefit)?.value ?? 0) : 0

/** The percentage that a tech takes off, while the player is in a tribe. */
export const tribeCut = (tech: UnionBuffType) => (UnionManager.instance.unionId === 0 ? 0 : UnionManager.instance.getValueByType(tech))
