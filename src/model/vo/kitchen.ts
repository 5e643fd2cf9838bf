import type { DinosaurKitchenConfigVO } from '../config'
import type { DinosaurBuyFoodVO, DinosaurDinnerVO } from '.'

/** What the kitchen and the dining room are told by their commands. */

export interface KitchenData {
  foodNumber: number
  fightFoodNumber: number
  config: readonly DinosaurKitchenConfigVO[]
  limited: readonly DinosaurBuyFoodVO[]
}

export interface DinnerData {
  foodNumber: number
  info: readonly DinosaurDinnerVO[]
  curTime: number
}
