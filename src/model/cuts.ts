import { GameConfigManager, type GoodsVO, type MonthCardFuncType } from './config'
import { PlayerManager } from './PlayerManager'
import { type BuildingType, type Cutters, cut, cuttersOf, GoodsType } from './rules'
import { UnionManager } from './UnionManager'
import type { UnionBuffType } from './vo'

/** The percentage that the month card takes off a price or a time, while it is in effect. */
export const cardCut = (benefit: MonthCardFuncType) =>
  PlayerManager.instance.isMonthCardEffective ? (GameConfigManager.instance.monthCardConfig.get(benefit)?.value ?? 0) : 0

/** What a tech is worth while the player is in a tribe: the percentage that it takes off, or a patrol's minutes for each portion. */
export const tribeBonus = (tech: UnionBuffType) => (UnionManager.instance.unionId === 0 ? 0 : UnionManager.instance.getValueByType(tech))

const percent = ({ card, tech }: Cutters) => (card ? cardCut(card) : 0) + (tech ? tribeBonus(tech) : 0)

/** The percentages off price and time of an item, and of a dinosaur's growth. */
export const costCut = (type: BuildingType) => percent(cuttersOf(type).cost)
export const timeCut = (type: BuildingType) => percent(cuttersOf(type).time)

/** What the server will take for goods. The rare dinosaurs always cost what is listed. */
export function goodsPrice({ buildingId, goodsType, tradingValue }: GoodsVO): number {
  const model = GameConfigManager.instance.getBuildingById(buildingId)
  return goodsType === GoodsType.unusualDion || !model ? tradingValue : cut(tradingValue, costCut(model.buildingType))
}
