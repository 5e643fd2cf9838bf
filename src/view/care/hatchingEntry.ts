/*
 * Works out and draws what one dinosaur of the hatching list still needs before its egg can hatch.
 * The state of its record selects a step with a caption and an advice, and the price follows from
 * the same state. The list's window calls these functions for its rows and for the panel beside
 * them, and uses isAtWork and priceOf again when a button is tapped, so that what is shown and
 * what is charged agree.
 */
import { convertSecondToDayHour, formatNumber } from '../../core/Utils'
import { GameConfigManager } from '../../model/config'
import { BuildingState, finishPrice, GoodsCostType, income } from '../../model/rules'
import type { StageRecord } from '../../model/vo'
import type { UI_HatcheryCentreDisplayPanel, UI_HatcheryCentreItem } from '../../ui'
import { clearDinosaur, showDinosaur } from '../common/dinosaurFigure'

/** How an entry of the hatching list looks: as a row, and in the panel beside the list. */

const coin = 'ui://common/Hud_Collect_Coin'
const diamond = 'ui://common/Hud_Cost_Gem'

/**
 * Shared by the three building states on purpose: isAtWork compares with this very object, so a
 * copy with the same words would not be recognised.
 */
const atWork = { caption: '完成', advice: '建造中.\n你能现在完成它!' }

/** The row's button, and what the panel says is missing. A laid egg has neither. */
const steps: Partial<Record<BuildingState, { caption: string; advice: string }>> = {
  [BuildingState.original]: { caption: '购买', advice: '你尚未拥有\n这种恐龙.\n想办法搞定它!' },
  [BuildingState.building]: atWork,
  [BuildingState.built]: { caption: '建设巢穴', advice: '你的恐龙需要.\n一个温暖的巢穴.\n先造个巢穴吧!' },
  [BuildingState.nestBuilding]: atWork,
  [BuildingState.nestBuilt]: { caption: '生产', advice: '巢穴已经空了.\n先生产一个蛋吧!\n' },
  [BuildingState.eggBuilding]: atWork,
}

export const isAtWork = ({ state }: StageRecord) => steps[state] === atWork

/** Only dinosaurs with a record are listed. */
export const modelOf = ({ cfgId }: StageRecord) => GameConfigManager.instance.getDinosaurInfoById(cfgId)!

/** What the row's button costs, before any cuts. */
export function priceOf(entry: StageRecord): { price: number; costType?: GoodsCostType } {
  const { finishCost, upgradeCost } = modelOf(entry)
  // The price to finish depends on the time left, so it changes whenever the record's leftTime is
  // refreshed.
  if (isAtWork(entry)) return { price: finishPrice(entry.leftTime, finishCost), costType: GoodsCostType.diamond }
  if (entry.state !== BuildingState.original) return { price: upgradeCost, costType: GoodsCostType.coin }
  // A dinosaur that isn't owned yet is bought at its shop price. Without goods for it the price is
  // 0 and the kind of cost stays undefined.
  const goods = GameConfigManager.instance.getOneGoodsByModelId(entry.cfgId)
  return { price: goods?.tradingValue ?? 0, costType: goods?.costType }
}

/** Pages begin with the dinosaur that isn't owned. */
const pageOf = ({ state }: StageRecord) => state - BuildingState.original

export function drawStep(row: UI_HatcheryCentreItem, entry: StageRecord): void {
  row.m_itemCtl.selectedIndex = pageOf(entry)
  // Set before the early return, so that the button of a laid egg carries its state too.
  row.m_btn.meaning = entry.state
  const step = steps[entry.state]
  // A laid egg has no step, so caption, cost and icon stay untouched.
  if (!step) return
  const { price, costType } = priceOf(entry)
  row.m_btn.title = step.caption
  row.m_cost.text = formatNumber(price)
  // Whatever isn't paid in coins gets the diamond, including a cost of undefined kind.
  row.m_icon.url = costType === GoodsCostType.coin ? coin : diamond
}

export function drawChoice(row: UI_HatcheryCentreItem, { state }: StageRecord, isChosen: boolean): void {
  // A row that isn't chosen is white; a chosen one has its own colour when its egg is laid and can
  // hatch.
  row.m_bg.colour = !isChosen ? '#ffffff' : state === BuildingState.eggBuilt ? '#BBEE57' : '#EED757'
}

export function drawDetails(panel: UI_HatcheryCentreDisplayPanel, entry: StageRecord): void {
  const { name, incomeCoin_3: coins, incomeXp_3: xp, babyMultiplier: factor, incomeOfUnit } = modelOf(entry)
  const step = steps[entry.state]
  const baby = GameConfigManager.instance.getBabyDinosaurInfoById(entry.cfgId)
  // The panel is reused from one choice to the next, so the last figure has to go even when no new
  // one follows.
  clearDinosaur(panel.m_aniNode)
  panel.m_btn.subject = entry.cfgId
  panel.m_hatchingDisplayCtl.selectedIndex = pageOf(entry)
  panel.m_babyName.text = step ? '幼儿' : name
  panel.m_label_noSelection.text = step?.advice ?? ''
  // Figure, cost and income are for a laid egg only; during an earlier step the advice is all that
  // is needed.
  if (step || !baby) return
  showDinosaur(panel.m_aniNode, entry.cfgId, { baby: true, zoom: 1.5 })
  panel.m_price.text = baby.cost
  // buildTime is in milliseconds, so 3600000 becomes 3600 seconds. incomeOfUnit below is passed on
  // undivided.
  panel.m_costTime.text = convertSecondToDayHour(baby.buildTime / 1000)
  panel.m_costKeeper.text = baby.needKeepers
  const cycle = income({ coins, xp, cycle: 1, factor }, 1)
  panel.m_income_coin.text = formatNumber(cycle.coins)
  panel.m_income_star.text = `+${formatNumber(cycle.xp)}`
  panel.m_unit.text = `每${convertSecondToDayHour(incomeOfUnit)}`
}
