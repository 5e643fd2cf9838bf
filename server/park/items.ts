import {
  BuildingState,
  BuildingType,
  ConstForGame,
  type Earnings,
  endOf,
  finishPrice,
  GoodsOpenType,
  income,
  incomeStage,
  isBuiltAtOnce,
  isDinosaurModel,
  isSingle,
  speedUp,
  UnionBuffType,
} from '../../src/model/rules'
import { codes, must } from '../net/endpoint'
import { currentOffer, waitingOffer } from '../offers/dated/limitedDinosaur'
import { type GoodsRow, modelRow } from '../tables'
import { hasCard, timeCuts, tribeBonus, tribeLevel } from './bonuses'
import type { Item, Player } from './Player'
import { mustHaveFree } from './purse'

/** The game's clock and its countdowns can be a second off, so whatever ends within this time counts as over. */
export const leeway = 2000
export const mostSpeedUps = ConstForGame.MaxTimes_WatchAdVideo

export const find = (player: Player, id: number) => {
  const item = player.items.find((one) => one.id === id)
  must(item)
  return item
}

/** Whether the player has an item of this model, in any state, the warehouse included. */
export const owns = ({ items }: Player, id: number) => items.some(({ model }) => model === id)

export const stands = ({ items }: Player, id: number) => items.some(({ model, state }) => model === id && state === BuildingState.built)

/** Models of the dinosaurs that live in the park. */
export const grown = ({ items }: Player) =>
  items
    .filter(({ model, state }) => isDinosaurModel(model) && state > BuildingState.building && state !== BuildingState.storage)
    .map(({ model }) => model)

export const isTravelling = ({ trips }: Player, model: number) => trips.some(({ dinosaur }) => dinosaur === model)

export const isOver = ({ until }: { until: number }, now: number) => until <= now + leeway

export function mayBuy(player: Player, now: number, { goodsId, buildingId: model, open, param }: GoodsRow) {
  const row = modelRow(model)
  must(row)
  if (open === GoodsOpenType.unionLevelUnlock) {
    must(tribeLevel(player) >= param)
    // Otherwise he has been expelled since his game was last told.
    must(player.union.id, codes.noMember)
  } else if (open === GoodsOpenType.shareUnlock && row.type === BuildingType.keeper)
    must(!player.canInvite || hasCard(player, now) || player.unlocked.includes(goodsId), codes.late)
  else must(open === GoodsOpenType.visible || (open !== GoodsOpenType.invisible && player.unlocked.includes(goodsId)))
  must(row.needLevel <= player.level)
  must(!isSingle(row.type) || !owns(player, model))
  must(waitingOffer(player)?.buildingId !== model, codes.isPaid)
  // There is one of each dinosaur: the child of a date could never leave its slot.
  must(!player.breeding.some(({ dinosaur }) => dinosaur === model))
  mustHaveFree(player, now, row.keepers)
}

/** Puts a new item into the park and begins its construction. */
export function build(player: Player, now: number, model: number, { x, y, direction }: Pick<Item, 'x' | 'y' | 'direction'>): Item {
  const row = modelRow(model)!
  const time = 1000 * ('buildingTime' in row ? row.buildingTime : row.buildTime_lv1)
  const isBuilt = isBuiltAtOnce(model, row.type, time, currentOffer(player, now)?.buildingId)
  const item: Item = {
    id: isDinosaurModel(model) ? model : ++player.lastId,
    model,
    state: isBuilt ? BuildingState.built : BuildingState.building,
    until: isBuilt ? 0 : endOf(now, time, ...timeCuts(player, now, row.type)),
    collected: now,
    x,
    y,
    direction,
    speedUps: isBuilt ? 0 : mostSpeedUps,
  }
  player.items.push(item)
  return item
}

/** A warehouse with so many things takes no more. */
const mostStored = 1000

export const hasStorageRoom = ({ items }: Player) => items.filter(({ state }) => state === BuildingState.storage).length < mostStored

/** Puts a new item, finished, into the warehouse. */
export function buildInStorage(player: Player, now: number, model: number): Item {
  const item = build(player, now, model, { x: 0, y: 0, direction: 1 })
  return Object.assign(item, { state: BuildingState.storage, before: BuildingState.built, until: 0, speedUps: 0 })
}

/** The end of a construction, and what the building brings. */
export function complete(player: Player, now: number, item: Item) {
  Object.assign(item, { state: BuildingState.built, until: 0, collected: now, speedUps: 0 })
  const type = modelRow(item.model)?.type
  if (type === BuildingType.hatcher) player.hatching[0].unlocked = true
  if (type === BuildingType.breedingCenter) player.breeding[0].unlocked = true
  if (type === BuildingType.helpCenter) player.release.from = now
}

/** What an item has earned since its last collection. */
export function accrued(player: Player, now: number, { model, state, collected }: Item): Earnings {
  const row = modelRow(model)
  if (!row || state === BuildingState.building || state === BuildingState.storage) return { coins: 0, xp: 0 }
  const passed = now - collected
  const cycle = 1000 * row.cycleTime
  const bonus = tribeBonus(player, UnionBuffType.DINO_COIN_COLLECT)
  if ('income' in row) return income({ coins: row.income, xp: row.xp, cycle }, passed, bonus)
  const stage = incomeStage(state) as 1 | 2 | 3
  const factor = state === BuildingState.hatchDone ? row.babyMultiplier : 1
  const coins = row[`cycleIncome_lv${stage}`]
  return income({ coins, xp: row[`upgrades_cycleXP_lv${stage}`], cycle, factor }, passed, bonus)
}

/** What can be collected: a dinosaur on a training trip keeps its coins until it is back. */
export const earnings = (player: Player, now: number, item: Item): Earnings =>
  isTravelling(player, item.model) ? { coins: 0, xp: 0 } : accrued(player, now, item)

/** Diamonds that end a work now: never more than its button has shown. */
export const priceOf = ({ until }: { until: number }, now: number, secondsPerDiamond: number, price = finishPrice) =>
  price(until - now - leeway, secondsPerDiamond)

/** A work that has run out while the video played is no reason to refuse. */
export function hasten(work: { until: number; speedUps: number }, now: number) {
  must(work.speedUps > 0, codes.speedUps)
  work.speedUps -= 1
  work.until = now + speedUp(work.until - now)
}
