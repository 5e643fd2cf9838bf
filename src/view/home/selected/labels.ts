/*
 * Fills in what the buttons of a selected item show, through a table that leads from a button's
 * type to a function writing on the button itself. A label takes its figures from the item, the
 * player or the config tables and passes them to the helpers below, which write times, keepers,
 * prices and discount marks. Some labels also leave the cost in button.data, beside what is drawn.
 * Labels tied to a countdown answer true or false, and the rest answer nothing.
 */
import { text } from '../../../core/text'
import { convertSecondToDayHour, formatNumber } from '../../../core/Utils'
import { GameConfigManager, MonthCardFuncType } from '../../../model/config'
import { cardCut } from '../../../model/cuts'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingType, ConstForGame, finishPrice, outingPrice } from '../../../model/rules'
import { BuildingState, ButtonType } from '../../../model/vo'
import { discountOf, showDiscount } from '../../common/discount'
import type { GrowthPrice, Price } from '../events'
import type { RowButton } from './buttons'
import type { SelectedItem, Wait } from './SelectedItem'

/** Writes what a button shows of an item; false when its countdown is over and it has to go. */
// biome-ignore lint/suspicious/noConfusingVoidType: most buttons never go
export type Label<Button> = (button: Button, item: SelectedItem) => boolean | void

type StepButton = RowButton<ButtonType.UPGRADE_BUILDING_NEST>
type FinishButton = RowButton<ButtonType.FINSIH_NOW>

/**
 * Page numbers of m_freeCtl, so they have to follow the order of the pages in the button's design.
 */
const pricePages = { free: 0, priced: 1, video: 2 }
const freeTasksADay = ConstForGame.FreeLostTaskSkips

/**
 * States that have a title of their own on the speed-up button; a building in another state falls
 * back to the general title.
 */
const speedUpTitles: Partial<Record<BuildingState, string>> = {
  [BuildingState.nestBuilding]: 'acc_btn_nest_building',
  [BuildingState.eggBuilding]: 'acc_btn_egg_building',
  [BuildingState.hatching]: 'acc_btn_hatching',
}

/** The buttons whose face changes. */
export const labels: { [Type in ButtonType]?: Label<RowButton<Type>> } = {
  [ButtonType.COLLECTING_COIN]: (button, { snapshot }) => {
    const coins = snapshot.coins?.coins ?? 0
    // One test sets both, so the pill can't be seen on a button that is disabled.
    button.enabled = button.m_pill.visible = coins > 0
    // Fractions are cut, but a sum above zero never reads as 0: 0.4 shows 1, and 12.7 shows 12.
    button.m_collectedCoins.text = coins > 0 ? formatNumber(Math.max(1, Math.floor(coins))) : ''
  },

  [ButtonType.GET_NEW_FINDER]: (button, { snapshot }) => {
    const { level, finderTaskInfo } = PlayerManager.instance
    const { nextTaskStartTime = 0, todayFlushTimes = 0 } = finderTaskInfo
    const cost = GameConfigManager.instance.getLostCentreTaskFlushData(level)?.cost ?? 0
    // The cost goes into data even while the video page is shown, so data alone doesn't tell which
    // of the two is on offer.
    button.data = { cost } satisfies Price
    // Both times are in milliseconds, and the server's clock is used so that the player's own
    // can't shift the wait.
    button.m_leftTimes.text = duration(nextTaskStartTime - snapshot.serverTime, true)
    // Counts the skip on offer, not those used: with none used yet it starts at 1.
    button.m_adTimes.text = `${todayFlushTimes + 1}/${freeTasksADay}`
    if (todayFlushTimes < freeTasksADay) button.m_freeCtl.selectedIndex = pricePages.video
    else showPrice(button, cost)
  },

  [ButtonType.UPGRADE_BUILDING_NEST]: (button, { dinosaur }) =>
    showGrowth(button, dinosaur?.buildingTime_2, dinosaur?.needKeepers, dinosaur?.upgradeCost),
  [ButtonType.UPGRADE_LAY_EGG]: (button, { dinosaur }) =>
    showGrowth(button, dinosaur?.buildingTime_3, dinosaur?.needKeepers, dinosaur?.upgradeCost),
  [ButtonType.UPGRADE_HAVE_BABY]: (button, { baby }) => showGrowth(button, baby?.buildTime, baby?.needKeepers, baby?.cost),
  // Unlike the growth buttons it leaves button.data alone, and its cuts come from the month card.
  [ButtonType.EXPAND]: (button, { expansion }) => {
    showStep(button, expansion?.buildTime, expansion?.keepers, expansion?.cost)
    const byCard = PlayerManager.instance.isMonthCardEffective
    const [time, cost] = [MonthCardFuncType.EXPANDLAND_TIME_REDUCE, MonthCardFuncType.EXPANDLAND_COST_REDUCE].map(cardCut)
    showDiscount(button.m_discountLabel, { byCard, time, cost })
  },

  // Land under expansion brings its own finish cost; without one the building's record is asked.
  [ButtonType.FINSIH_NOW]: (button, item) =>
    showFinish(button, countdown(item, item.expansion?.finish ?? GameConfigManager.instance.getBuildingById(item.model)?.finishCost)),
  [ButtonType.HATCHNOW]: (button, item) => showFinish(button, countdown(item, item.baby?.finishCost)),
  [ButtonType.FINISH_DATE]: (button, { date }) => showFinish(button, date, outingPrice),
  [ButtonType.DINOSAUR_EXPLORE_FINISH_NOW]: (button, { trip }) => showFinish(button, trip, outingPrice),

  // Without a building the countdown belongs to land, hence the title for expanding.
  [ButtonType.ACC_BUILDING]: (button, { building, leftTime, videosLeft }) => {
    button.m_title.text = text(building ? (speedUpTitles[building.state] ?? 'acc_btn_building') : 'acc_btn_expanding')
    button.m_leftTimes.text = text('acc_my_building_leftTimes', { vo: { leftTimes: videosLeft } })
    return leftTime !== -1
  },

  [ButtonType.DINOSAUR_LEVEL_UP]: (button, { fighter }) => {
    button.greyed = !fighter
  },
}

const duration = (ms: number, short = false) => convertSecondToDayHour(ms / 1000, short)

/**
 * A leftTime of -1 means that no countdown exists. 0 still gives a wait, so the button stays until
 * the item itself turns to -1.
 */
const countdown = ({ leftTime: left }: SelectedItem, finishCost?: number): Wait | undefined =>
  left === -1 ? undefined : { left, finishCost }

function showPrice(button: Pick<StepButton, 'm_freeCtl' | 'm_price'>, price: number): void {
  button.m_freeCtl.selectedIndex = price > 0 ? pricePages.priced : pricePages.free
  button.m_price.text = formatNumber(price)
}

function showFinish(button: FinishButton, wait?: Wait, priceOf = finishPrice): boolean {
  if (!wait) return false
  // A missing or zero finish cost skips the formula and gives 0, which showPrice turns into the
  // free page.
  const cost = wait.finishCost ? priceOf(wait.left, wait.finishCost) : 0
  button.data = { cost } satisfies Price
  showPrice(button, cost)
  button.m_leftTime.text = duration(wait.left)
  // The label can be written again while the animation runs; starting it only when it stands still
  // keeps it from jumping back to its beginning.
  if (!button.m_scaleBtn.playing) button.m_scaleBtn.play()
  return true
}

/** Time and price are those before the cuts that the mark announces. */
function showStep(button: StepButton, time = 0, keepers = 0, cost = 0): void {
  button.m_cost_time.text = duration(time, true)
  button.m_need_keepers.text = String(keepers)
  showPrice(button, cost)
}

/**
 * The defaults cover an item without a record: time, keepers and cost become 0, and the button
 * shows the free page. data gets the same cost that is shown, before the discount.
 */
function showGrowth(button: StepButton, time = 0, keeper = 0, cost = 0): void {
  showStep(button, time, keeper, cost)
  button.data = { cost, keeper } satisfies GrowthPrice
  showDiscount(button.m_discountLabel, discountOf(BuildingType.dinosaur))
}
