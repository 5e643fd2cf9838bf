import { BuildingType, cut, MonthCardFuncType, UnionBuffType } from '../../src/model/rules'
import { cardBenefits, type GoodsRow, modelRow, techLevels } from '../tables'
import type { Player } from './Player'

/** What a player's tribe and his month card do for him, and the prices and times that come of it. Cuts are percentages. */

const techId = (tech: UnionBuffType) => 100 + tech

export const tribeBonus = ({ techs }: Player, tech: UnionBuffType) =>
  techLevels.get(100 * techId(tech) + (techs[techId(tech)] ?? 0))?.param ?? 0

export const tribeLevel = ({ techs }: Player) => techs[techId(UnionBuffType.ADD_MEMBER)] ?? 0

/** Whether his card is in effect, which it never is in an edition that doesn't sell it. */
export const hasCard = ({ cardUntil, offers }: Player, now: number) => offers.areOn && now < cardUntil

export const cardBonus = (player: Player, now: number, benefit: MonthCardFuncType) =>
  hasCard(player, now) ? (cardBenefits.get(benefit)?.param ?? 0) : 0

/** Off the time of a construction; a dinosaur's count for each step of its growth, too. */
export function timeCuts(player: Player, now: number, type: BuildingType): number[] {
  if (type === BuildingType.dinosaur)
    return [cardBonus(player, now, MonthCardFuncType.DINO_TIME_REDUCE), tribeBonus(player, UnionBuffType.DINO_TIME)]
  return type === BuildingType.normalBuilding ? [tribeBonus(player, UnionBuffType.BUILDING_TIME)] : []
}

/** Off a price, in the same way. */
export function costCuts(player: Player, now: number, type: BuildingType): number[] {
  if (type === BuildingType.dinosaur)
    return [cardBonus(player, now, MonthCardFuncType.DINO_COST_REDUCE), tribeBonus(player, UnionBuffType.DINO_COST)]
  if (type === BuildingType.keeper) return []
  return [tribeBonus(player, type === BuildingType.decoration ? UnionBuffType.DECORATE_COST : UnionBuffType.BUILDING_COST)]
}

/** Never more than a shop has asked the player to have, in any currency. */
export const goodsPrice = (player: Player, now: number, { buildingId, tradingValue }: GoodsRow) =>
  cut(tradingValue, ...costCuts(player, now, modelRow(buildingId)!.type))
