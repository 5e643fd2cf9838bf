/*
 * Shows which purchase days are earned or claimed, with a cell for each day and a larger picture
 * for the extra award. Opening the window asks for the activity, and the reply builds the cells,
 * which are kept by award id. A tap on a claimable cell sends the claim, and its answer changes
 * just that cell. Buildings among the awards are looked up through the goods table, and their
 * pictures are placed by the sizes and offsets in the config.
 */
import type { Answers } from '../../../core/facade'
import { Global } from '../../../core/Global'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { formatNumber, getTileUrlByFilename } from '../../../core/Utils'
import { event } from '../../../engine'
import type { Icon } from '../../../kit'
import { type ActivityFiveRechargeConfig, GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { FiveRechargeAwardType, FiveRechargeStatus } from '../../../model/rules'
import type { ActivityFiveRechargeVO } from '../../../model/vo'
import { UI_ActivityFiveRechargeItem, type UI_ActivityFiveRechargeWin } from '../../../ui'
import { ActivityViewEvent } from '../../events/ActivityViewEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { dayWords } from '../periodWords'
import { warnWithoutPayment } from '../withoutPayment'

const FiveRechargeEvent = { recharge: event('recharge'), getAward: event<[award: number, activity: number]>('get_award') }
/**
 * In px: the first cell's x, the row's distance from the bottom, the gap between cells, and the
 * number of cells in a full row.
 */
const row = { x: 165, aboveBottom: 170, gap: 15, cells: 5 }
const earnedTint = '#B4B4B4'
const currencies = [FiveRechargeAwardType.coins, FiveRechargeAwardType.diamonds]
/** The one building that isn't lifted in its cell. */
const treasureChest = 30056

const config = () => GameConfigManager.instance

function buildingOf(award: number) {
  // Goes from the award to its goods and on to the building. An award that isn't in the table is
  // looked up as goods 0, and without goods the result is undefined.
  const goods = config().getOneGoodsById(config().getFiveRechargeAwardInfoById(award)?.awardId ?? 0)
  return goods && config().getBuildingInfoById(goods.buildingId)
}

/** An award for each day with a purchase, and one more for all five. */
export class ActivityFiveRechargeWinScript extends WindowBaseScript<UI_ActivityFiveRechargeWin> {
  readonly windowName = 'FiveRechargeWin'
  /** By their awards. */
  private readonly cells = new Map<number, UI_ActivityFiveRechargeItem>()

  override onEnable(): void {
    const { ui } = this
    ui.m_noActLabel.text = text('activity_unavailable')
    warnWithoutPayment(ui, ui.m_recharge)
    this.onDoorTap(ui.m_recharge, () => this.raise(FiveRechargeEvent.recharge))
    this.bindClose(ui.m_close)
    this.bindClose(ui.m_closeTip)
    this.raise(ActivityViewEvent.GetWinData)
  }

  show(activity: ActivityFiveRechargeConfig | undefined, states: readonly ActivityFiveRechargeVO[]): void {
    const { ui } = this
    // A further reply builds the row anew, so the old cells must go first. The map must be emptied
    // too, as its size decides where the next cell stands.
    for (const cell of this.cells.values()) cell.dispose()
    this.cells.clear()
    ui.m_actCtl.selectedIndex = activity ? 0 : 1
    // Without an activity the window stays on its second page, and nothing below may read the
    // config.
    if (!activity) return
    const { id: activityId, icon, startTime, endTime, awards, extraAwardId } = activity
    ui.m_bg.url = Global.ACTIVITY_BASE_URL + icon
    ui.m_time.text = `活动时间:${dayWords(startTime)}-${dayWords(endTime)}`
    // The order is that of the config, not of the reply. With awards 11, 12, 13 and states for 13
    // and 11, award 11 becomes day 1 and 13 day 2; 12 is left out. The extra award never gets a
    // cell here.
    const days = awards.flatMap((award) => states.find(({ id }) => id === award && id !== extraAwardId) ?? [])
    for (const [i, day] of days.entries()) this.addCell(day, i + 1, activityId)
    if (states.some(({ id }) => id === extraAwardId)) this.showExtra(extraAwardId)
    if (days.length < row.cells) ui.m_recharge.y = ui.height - 100
  }

  showStatus({ id, status }: ActivityFiveRechargeVO): void {
    // An award without a cell, such as the extra one, is passed over.
    const cell = this.cells.get(id)
    if (!cell) return
    cell.m_statusCtl.selectedIndex = status
    // Earned and claimed awards are both tinted; the page of the cell tells them apart.
    if (status !== FiveRechargeStatus.notEarned) cell.m_icon.colour = cell.m_bg.colour = earnedTint
  }

  private addCell(state: ActivityFiveRechargeVO, day: number, activityId: number): void {
    const award = config().getFiveRechargeAwardInfoById(state.id)
    if (!award) return
    const cell = this.ui.add(UI_ActivityFiveRechargeItem.createInstance())
    cell.anchorX = cell.anchorY = 0.5
    // The cells already added give the place: the first stands at 165, the third at 165 plus twice
    // a cell's width and gap.
    cell.move(row.x + this.cells.size * (cell.width + row.gap), this.ui.height - row.aboveBottom)
    cell.m_dayLabel.text = `第${day}天`
    if (currencies.includes(award.type)) {
      cell.m_icon.url = `ui://common/${award.icon}`
      cell.m_amount.text = formatNumber(award.value)
    } else showInCell(cell, state.id)
    // Only a claimable cell shows its button.
    cell.m_btn.onTap(this, () => this.raise(FiveRechargeEvent.getAward, state.id, activityId))
    // Must come before showStatus, which finds the cell in this map, and after the move, which
    // counts the cells before it.
    this.cells.set(state.id, cell)
    this.showStatus(state)
  }

  private showExtra(award: number): void {
    const { m_icon: icon, m_breederAni: film, width, height } = this.ui.m_extraItem
    // In full size, unlike in the cells. An award that is no building leaves the name and the film
    // as they are.
    const building = showBuilding(icon, award, 1)
    if (!building) return
    this.ui.m_extraName.text = `充满五天，去商店免费领${building.name}！`
    const { offsetX, offsetY, aniUrl, aniShopOffsetX, aniShopOffsetY, aniShopWidth, aniShopHeight } = building
    // Centres the picture with its offset and keeps it 20 px above the bottom. In a width of 300,
    // a building 200 wide with an offset of 20 gets x 40.
    icon.move((width - building.width - offsetX) / 2, height - building.height - offsetY - 20)
    // The config may hold the word null as text, which would otherwise count as a film.
    film.visible = Boolean(aniUrl) && aniUrl !== 'null'
    if (!film.visible) return
    // The film is lifted by the same 20 px as the picture.
    film.resize(aniShopWidth, aniShopHeight).move(aniShopOffsetX, aniShopOffsetY - 20)
    film.url = `ui://animation/${aniUrl}`
  }
}

function showBuilding(icon: Icon, award: number, scale: number) {
  const building = buildingOf(award)
  if (building) icon.resize(scale * building.width, scale * building.height).url = getTileUrlByFilename(building.iconUrl)
  return building
}

/**
 * Draws a building at 0.4 of its size, centred in the cell by its scaled width and offset.
 */
function showInCell({ m_icon: icon, width, height }: UI_ActivityFiveRechargeItem, award: number): void {
  const scale = 0.4
  const building = showBuilding(icon, award, scale)
  if (!building) return
  const lift = building.id === treasureChest ? 0 : 5
  // With the anchor at the corner, the position worked out next is that of the top left corner.
  icon.anchorX = icon.anchorY = 0
  // In a cell 100 wide and 150 high, a building of 150 by 120 with offsets 10 and 20 gets x (100 -
  // 64) / 2 = 18 and y 150 - 50 - 5 = 95. The treasure chest would stand at 100.
  icon.move((width - (building.width + building.offsetX) * scale) / 2, height - (building.height - building.offsetY) / 2 - lift)
}

export class ActivityFiveRechargeWinMediator extends WindowMediator<ActivityFiveRechargeWinScript> {
  override onRegister(): void {
    this.relay(ActivityViewEvent.GetWinData, NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO)
    this.relay(FiveRechargeEvent.recharge, NoteName.OPEN_DIAMOND_SHOP)
    this.hear(FiveRechargeEvent.getAward, this.claim)
  }

  protected override answers(): Answers {
    return {
      // The reply may come without states, and the row is then empty. The activity's id is also
      // kept with the player, outside this window.
      [NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO_OK]: ({ activityid, rewardInfos = [] }) => {
        PlayerManager.instance.fiveRechargeActId = activityid
        this.view.show(config().getFiveRechargeActInfoById(activityid), rewardInfos)
      },
      // The answer brings the award's id alone, so the cell is set to claimed without asking for
      // the whole activity again.
      [NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_TV]: (id) => this.view.showStatus({ id, status: FiveRechargeStatus.claimed }),
    }
  }

  private claim(award: number, activity: number): void {
    // The notification takes the activity first, the reverse of the event's order. Both are
    // numbers, so the compiler wouldn't notice a swap.
    this.sendNotification(NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD, [activity, award])
  }
}
