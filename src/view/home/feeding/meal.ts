import { getRandomValue, shuffleArray } from '../../../core/Utils'
import { type FoodVO, GameConfigManager } from '../../../model/config'

const stripLength = 20

/** What a hungry dinosaur asks of the player. */
export interface Meal {
  readonly dinosaurId: number
  /** The foods to choose from. */
  readonly strip: readonly FoodVO[]
  /** The foods that are still to be found, in this order. */
  readonly wanted: FoodVO[]
  /** Seconds for each. */
  readonly roundTime: number
}

const draw = (foods: readonly FoodVO[], count: number) => shuffleArray([...foods]).slice(0, count)

/** Higher levels want more in less time. Nothing where the tables give the dinosaur nothing to eat. */
export function drawMeal(dinosaurId: number, level: number): Meal | undefined {
  const tables = GameConfigManager.instance
  const rules = tables.getDinosaurFeedInfoByLevel(level)
  const dinosaur = tables.getDinosaurInfoById(dinosaurId)
  if (!rules || !dinosaur) return undefined
  const wanted = draw(tables.getDinosaurFoodsInSameGroup(dinosaur.foods), getRandomValue(rules.minQuestionNumber, rules.maxQuestionNumber))
  const unwanted = tables.dinosaurFoods.filter((food) => !wanted.includes(food))
  const strip = shuffleArray([...draw(unwanted, stripLength - wanted.length), ...wanted])
  return wanted.length ? { dinosaurId, strip, wanted, roundTime: rules.roundTime } : undefined
}
