import { GameConfigManager } from './config'
import { fighterPower, fighterValue } from './rules'
import type { DinosaurInColosseumAdversaryFormationInfo } from './vo'

const buildOf = (id: number) => GameConfigManager.instance.getFightDinosaurInfoById(id)

const stat = (grow: 'hpGrow' | 'attackGrow' | 'defenseGrow' | 'speedGrow') => (id: number, level: number) =>
  fighterValue(buildOf(id)?.[grow] ?? 0, level)

function getDinosaurPowerValue(id: number, level: number, skill1 = 0, skill2 = 0): number {
  const build = buildOf(id)
  return build ? fighterPower(build, level, skill1, skill2) : 0
}

/** The values of a model at a fighter's level, not rounded; 0 for a dinosaur that doesn't fight. */
export const DinosaurInColosseumUtils = {
  getDinosaurMaxHP: stat('hpGrow'),
  getDinosaurMaxAttack: stat('attackGrow'),
  getDinosaurMaxDefense: stat('defenseGrow'),
  getDinosaurMaxSpeed: stat('speedGrow'),
  getDinosaurPowerValue,
  /** Only the sum is rounded. */
  getFormationPower: (formation: readonly DinosaurInColosseumAdversaryFormationInfo[]) =>
    Math.floor(formation.reduce((sum, one) => sum + getDinosaurPowerValue(one.dinosaurId, one.level, one.skill_1, one.skill_2), 0)),
}
