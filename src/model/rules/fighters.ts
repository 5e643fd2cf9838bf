import { fighterValue } from './progress'

/** Diamonds for a skill ticket. */
export const ticketPrice = 1

/** A fighter's role. */
export enum FightType {
  ATT = 1,
  DEF = 2,
  ASSIST = 3,
}

/** What the strength of a kind of fighter follows from. */
export interface FighterBuild {
  fightType: number
  /** Percents. */
  dodge: number
  crit: number
  hpGrow: number
  attackGrow: number
  defenseGrow: number
  speedGrow: number
}

/** What the active and the passive skill add to the power at their first level. */
const skillShares: Partial<Record<number, readonly [active: number, passive: number]>> = {
  [FightType.ATT]: [0.4, 0.3],
  [FightType.DEF]: [0.4, 0.3],
  [FightType.ASSIST]: [0.57, 0.43],
}

const skillShare = (share: number, level: number) => (level > 0 ? share * (1 + 0.05 * (level - 1)) : 0)

/** A fighter's strength in one number, not rounded. A locked skill has level 0. */
export function fighterPower(build: FighterBuild, level: number, activeLevel: number, passiveLevel: number): number {
  const base =
    fighterValue(build.hpGrow, level) * (1 + 0.01 * build.dodge) * 0.1 +
    fighterValue(build.attackGrow, level) * (1 + 0.01 * build.crit) * 1.12 +
    1.192 * fighterValue(build.defenseGrow, level) +
    0.175 * fighterValue(build.speedGrow, level)
  const [active, passive] = skillShares[build.fightType] ?? [0, 0]
  return base * (1 + skillShare(passive, passiveLevel) + skillShare(active, activeLevel))
}
