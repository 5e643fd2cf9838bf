import {
  BuildingState,
  BuildingType,
  ConstForGame,
  type Earnings,
  endOf,
  finishPrice,
  GoodsCostType,
  GoodsOpenType,
  income,
  incomeStage,
  isDinosaurModel,
  speedUp,
  standAtOnce,
} from '../../src/model/rules'
import { codes, must } from '../net/endpoint'
import { type BuildingRow, type DinosaurRow, dinosaurs, type GoodsRow, modelRow } from '../tables'
import type { Item, Player } from './Player'
import { freeKeepers } from './purse'

/** The client's clock runs up to a second behind, so a work may be finished a little early. */
const early = 2000
export const mostSpeedUps = ConstForGame.MaxTimes_WatchAdVideo

export const find = (player: Player, id: number) => {
  const item = player.items.find((one) => one.id === id)
  must(item)
  return item
}

export const stands = ({ items }: Player, id: number) => items.some(({ model, state }) => model === id && state === BuildingState.built)

export const isOver = ({ until }: { until: number }, now: number) => until <= now + early

const typeOf = (model: number) => modelRow(model)?.type

/** Seconds until a new item stands. */
function constructionTime(model: number): number {
  const row = modelRow(model)
  if (!row || row.type === BuildingType.decoration || standAtOnce.includes(model)) return 0
  return isDinosaurModel(model) ? (row as DinosaurRow).buildTime_lv1 : (row as BuildingRow).buildingTime
}

/** Only income buildings and decorations may stand more than once. */
const isSingle = (model: number) => ![BuildingType.normalBuilding, BuildingType.decoration].includes(typeOf(model) as BuildingType)

export function mayBuy(player: Player, { goodsId, buildingId: model, open, costType }: GoodsRow) {
  const row = modelRow(model)
  must(row)
  // Without a tribe nobody has any contribution.
  must(costType !== GoodsCostType.uniondonate, codes.contribution)
  must(open === GoodsOpenType.visible || (open !== GoodsOpenType.invisible && player.unlocked.includes(goodsId)))
  must(row.needLevel <= player.level && row.keepers <= freeKeepers(player))
  must(!isSingle(model) || !player.items.some((item) => item.model === model))
}

/** Puts a new item into the park and begins its construction. */
export function build(player: Player, now: number, model: number, { x, y, direction }: Pick<Item, 'x' | 'y' | 'direction'>): Item {
  const seconds = constructionTime(model)
  const item: Item = {
    id: isDinosaurModel(model) ? model : ++player.lastId,
    model,
    state: seconds ? BuildingState.building : BuildingState.built,
    until: seconds ? endOf(now, 1000 * seconds) : 0,
    collected: now,
    x,
    y,
    direction,
    speedUps: seconds ? mostSpeedUps : 0,
  }
  player.items.push(item)
  return item
}

/** The end of a construction, and what the building brings. */
export function complete(player: Player, now: number, item: Item) {
  Object.assign(item, { state: BuildingState.built, until: 0, collected: now, speedUps: 0 })
  const type = typeOf(item.model)
  if (type === BuildingType.hatcher) player.hatching[0].unlocked = true
  if (type === BuildingType.breedingCenter) player.breeding[0].unlocked = true
  if (type === BuildingType.helpCenter) player.release.from = now
}

/** What waits to be collected. A dinosaur on a training trip earns nothing. */
export function earnings(player: Player, now: number, { model, state, collected }: Item): Earnings {
  const row = modelRow(model)
  if (!row || state === BuildingState.building || state === BuildingState.storage) return { coins: 0, xp: 0 }
  if (player.trips.some(({ dinosaur }) => dinosaur === model)) return { coins: 0, xp: 0 }
  const passed = now - collected
  const cycle = 1000 * row.cycleTime
  if (!isDinosaurModel(model)) return income({ coins: (row as BuildingRow).income, xp: (row as BuildingRow).xp, cycle }, passed)
  const dinosaur = dinosaurs.get(model) as DinosaurRow
  const stage = incomeStage(state) as 1 | 2 | 3
  const factor = state === BuildingState.hatchDone ? dinosaur.babyMultiplier : 1
  const coins = dinosaur[`cycleIncome_lv${stage}`]
  return income({ coins, xp: dinosaur[`upgrades_cycleXP_lv${stage}`], cycle, factor }, passed)
}

/** Diamonds that end a work now. */
export const priceOf = ({ until }: { until: number }, now: number, secondsPerDiamond: number) => finishPrice(until - now, secondsPerDiamond)

/** A work that has run out while the video played is no reason to refuse. */
export function hasten(work: { until: number; speedUps: number }, now: number) {
  must(work.speedUps > 0, codes.speedUps)
  work.speedUps -= 1
  work.until = now + speedUp(work.until - now)
}
