import { BuildingType } from './kinds'

/** What techs of a tribe make better. */
export enum UnionBuffType {
  /** Its level is that of the tribe. */
  ADD_MEMBER = 1,
  DINO_TIME = 2,
  DINO_COST = 3,
  BUILDING_TIME = 4,
  DOG_TIME = 5,
  BUILDING_COST = 6,
  DECORATE_COST = 7,
  DINO_COIN_COLLECT = 8,
}

export enum MonthCardFuncType {
  GET_DIAMOND = 1,
  GET_GOLD = 2,
  GET_FOOD = 3,
  DINO_TIME_REDUCE = 4,
  DINO_COST_REDUCE = 5,
  COLLECT_GOLD_ADD = 6,
  COLLECT_GOLD_REDUCE = 7,
  DATE_TIME_REDUCE = 8,
  DATE_COST_REDUCE = 9,
  EXPANDLAND_TIME_REDUCE = 10,
  EXPANDLAND_COST_REDUCE = 11,
}

/** Who takes a percentage off. */
export interface Cutters {
  readonly card?: MonthCardFuncType
  readonly tech?: UnionBuffType
}

/** What makes an item cheaper and quicker to build, by its type. A dinosaur's counts for each step of its growth, too. */
export function cuttersOf(type: BuildingType): { readonly cost: Cutters; readonly time: Cutters } {
  switch (type) {
    case BuildingType.dinosaur:
      return {
        cost: { card: MonthCardFuncType.DINO_COST_REDUCE, tech: UnionBuffType.DINO_COST },
        time: { card: MonthCardFuncType.DINO_TIME_REDUCE, tech: UnionBuffType.DINO_TIME },
      }
    case BuildingType.keeper:
      return { cost: {}, time: {} }
    case BuildingType.decoration:
      return { cost: { tech: UnionBuffType.DECORATE_COST }, time: {} }
    case BuildingType.normalBuilding:
      return { cost: { tech: UnionBuffType.BUILDING_COST }, time: { tech: UnionBuffType.BUILDING_TIME } }
    default:
      return { cost: { tech: UnionBuffType.BUILDING_COST }, time: {} }
  }
}

/** Minutes for which so much food keeps a patrol on its way. The tribe's bonus counts for each portion. */
export const patrolMinutes = (food: number, bonus: number) => food * (30 + bonus)

/** A month card with more days left is a long-term card. */
export const longTermDays = 999
