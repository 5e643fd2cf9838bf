import { type BuildingType, type Cutters, cut, cuttersOf, GoodsType, type MonthCardFuncType, UnionBuffType } from '../../src/model/rules'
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

const percents = (player: Player, now: number, { card, tech }: Cutters) => [
  card ? cardBonus(player, now, card) : 0,
  tech ? tribeBonus(player, tech) : 0,
]

export const timeCuts = (player: Player, now: number, type: BuildingType) => percents(player, now, cuttersOf(type).time)
export const costCuts = (player: Player, now: number, type: BuildingType) => percents(player, now, cuttersOf(type).cost)

/** What the game has shown and checked, in any currency. The rare dinosaurs always cost what is listed. */
export const goodsPrice = (player: Player, now: number, { buildingId, tradingValue, type }: GoodsRow) =>
  type === GoodsType.unusualDion ? tradingValue : cut(tradingValue, ...costCuts(player, now, modelRow(buildingId)!.type))
