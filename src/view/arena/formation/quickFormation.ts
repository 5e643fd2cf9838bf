import { FightType, placesOfSide } from '../../../model/rules'

export interface gofightVO {
  id: number
  type: FightType
  power: number
  /** It has been given a place. */
  gofight: boolean
}

/** The roles that a place likes, the best first. */
const front = [FightType.DEF, FightType.ATT, FightType.ASSIST]
const back = [FightType.ATT, FightType.ASSIST, FightType.DEF]

/** The models for places 1 to 4: the four strongest, each where its role is of most use. */
export function getQuickFormation(candidates: readonly gofightVO[]): number[] {
  const strongest = candidates.toSorted((a, b) => b.power - a.power).slice(0, placesOfSide)
  return [front, front, back, back].map((roles) => getQuickFormationId_override(strongest, roles))
}

function getQuickFormationId_override(candidates: readonly gofightVO[], roles: readonly FightType[]): number {
  const [chosen] = roles.flatMap((role) => candidates.filter(({ type, gofight }) => type === role && !gofight))
  if (!chosen) return 0
  chosen.gofight = true
  return chosen.id
}
