import { GameConfigManager, type MonthCardFuncType } from './config'
import { PlayerManager } from './PlayerManager'
import { UnionManager } from './UnionManager'
import type { UnionBuffType } from './vo'

/** The percentage that the month card takes off a price or a time, while it is in effect. */
export const cardCut = (benefit: MonthCardFuncType) =>
  PlayerManager.instance.isMonthCardEffective ? (GameConfigManager.instance.monthCardConfig.get(benefit)?.value ?? 0) : 0

/** What a tech is worth while the player is in a tribe: the percentage that it takes off, or a patrol's minutes for each portion. */
export const tribeBonus = (tech: UnionBuffType) => (UnionManager.instance.unionId === 0 ? 0 : UnionManager.instance.getValueByType(tech))
