/*
 * Gathers a tech's name, icon, description and values from the config tables, for both the list
 * and the detail window.
 */
import { GameConfigManager } from '../../model/config'
import type { UnionTechInfo } from '../../model/vo'

export type TechEntry = Required<UnionTechInfo>

export const highestTechLevel = 10

/** What the tables say of a tech as it stands. */
export function techFacts({ skillId, level }: TechEntry) {
  const { techConfig, techDetailsConfig } = GameConfigManager.instance
  const { name = '', description = '' } = techConfig.get(skillId) ?? {}
  // Rows are keyed by skill and level together: skill 103 at level 2 is 10302, and its next level
  // 10303. A missing row counts as 0.
  const value = techDetailsConfig.get(100 * skillId + level)?.param ?? 0
  return {
    name,
    icon: `res/icons/techIcon${skillId - 100}.png`,
    description: description.replaceAll('#', String(value)),
    value,
    next: techDetailsConfig.get(100 * skillId + level + 1),
  }
}
