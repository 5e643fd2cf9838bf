/*
 * Offers the pairs of dinosaurs that can go on a date and starts the date for a given slot. The
 * mediator fetches the pairs, the script lists their first parents, and a tap on one fills in the
 * partner, price, time and keepers. One getter, obstacle, decides both whether the button is grey
 * and what a tap on it tells the player. What the date costs in keepers and coins is checked
 * later, in the mediator, just before it is sent.
 */
import { type Answers, Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { getTimeStringHHMMCN } from '../../core/Utils'
import { showTip, windows } from '../../core/windows'
import { event } from '../../engine'
import { type BreedVO, GameConfigManager, MonthCardFuncType } from '../../model/config'
import { cardCut } from '../../model/cuts'
import { whyNoDate } from '../../model/dates'
import { BuildingState } from '../../model/rules'
import type { UI_BreedCenterListItemL as ParentRow, UI_BreedCenterListWin } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { showDiscount } from '../common/discount'
import { placeInPark } from '../common/placeInPark'
import { ShopBaseScript } from '../shop/ShopBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { DinosaurWindowEvent } from './DinosaurWindowEvent'
import { openKeeperShop } from './openKeeperShop'

const BreedCenterListEvent = {
  MAKE_DATE: event<[pair: BreedVO, slot: number]>('MAKE_DATE'),
  BUY_DINO_BUIDLING: event<[parent: number]>('BUY_DINO_BUIDLING'),
}

/** The pages of a parent's row. A parent that has to be bought shows the page of its currency. */
const pages = { grown: 0, underConstruction: 3 }

/**
 * Looked up at each use, so level, coins and keepers are read from the proxy at that moment.
 */
const player = () => Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)

/** A parent above the player's level has no row. */
const isShown = (parent: number) => (GameConfigManager.instance.getDinosaurInfoById(parent)?.needLevel ?? 0) <= player().level

/** The player picks a dinosaur on the left, sees its partner on the right, and sends them on their date. */
export class BreedCenterListWinScript extends ShopBaseScript<UI_BreedCenterListWin> {
  readonly windowName = 'BreedCentreListWindow'
  private slot = 0
  private pairs: readonly BreedVO[] = []
  private chosen?: BreedVO

  init(secondLayer: boolean, slot: number): void {
    const { ui } = this
    this.slot = this.purpose = slot
    this.bindBack(ui.m_backBtn, secondLayer)
    this.bindClose(ui.m_close)
    // Grey is only the look: makeDate asks for the obstacle itself and shows it as a tip.
    ui.m_dateBtn.greyed = true
    this.onGuardedTap(ui.m_dateBtn, this.makeDate)
    this.raise(DinosaurWindowEvent.GetBreederCentreListData)
  }

  showPairs(pairs: readonly BreedVO[]): void {
    const { m_list1: list, m_n18: noPairs } = this.ui
    // Only the first parent decides whether a pair is listed. The second is checked in choose, so
    // a listed pair may turn out to have no partner row.
    this.pairs = pairs.filter(({ source1 }) => isShown(source1))
    list.drawRow(this, (index: number, row: ParentRow) => this.drawParent(row, this.pairs[index].source1))
    // The count is set last, when this.pairs and the callbacks that the rows depend on are in
    // place.
    list.onRowTap(this, this.choose).count = this.pairs.length
    noPairs.visible = this.pairs.length === 0
  }

  private drawParent(row: ParentRow, parent: number): void {
    const config = GameConfigManager.instance
    const goods = config.getOneGoodsByModelId(parent)
    const owned = player().getBuildingByModelId(parent)
    row.m_nameText.text = config.getDinosaurInfoById(parent)?.name ?? ''
    row.m_numText.text = goods?.tradingValue ?? ''
    row.m_buyBtn.onTap(this, this.buy, parent)
    // Owning the parent comes before its price: one under construction shows page 3, any other
    // owned one page 0. Only a parent not owned shows the page of its costType.
    if (owned) row.m_DinoStateCtl.selectedIndex = owned.state === BuildingState.building ? pages.underConstruction : pages.grown
    else if (goods) row.m_DinoStateCtl.selectedIndex = goods.costType
    showDinosaur(row.m_ani, parent)
  }

  private buy(parent: number): void {
    this.raise(BreedCenterListEvent.BUY_DINO_BUIDLING, parent)
  }

  /** Price and time are those before the month card's cuts. */
  private choose(_: ParentRow, index: number): void {
    const { ui } = this
    const pair = this.pairs[index]
    this.chosen = pair
    // Goes over all rows, so the one chosen before loses its colour without having to be
    // remembered.
    for (const i of this.pairs.keys()) (ui.m_list1.childAt(i) as ParentRow).m_n0.colour = i === index ? '#FFFF00' : '#ffffff'
    // The right list has one row or none: the check becomes 1 or 0, and a partner above the
    // player's level gives 0.
    ui.m_list2.drawRow(this, (_: number, row: ParentRow) => this.drawParent(row, pair.source2)).count = Number(isShown(pair.source2))
    ui.m_keeperText.text = pair.keepers
    ui.m_timeText.text = getTimeStringHHMMCN(pair.buildTime)
    showDiscount(ui.m_discountLabel, {
      byCard: player().store.isMonthCardEffective,
      cost: cardCut(MonthCardFuncType.DATE_COST_REDUCE),
      time: cardCut(MonthCardFuncType.DATE_TIME_REDUCE),
    })
    ui.m_coinText.text = pair.cost
    // Has to come after this.chosen is set, because the obstacle depends on it.
    ui.m_dateBtn.greyed = this.obstacle !== undefined
  }

  /**
   * Gives the first reason against a date, or undefined if there is none. An empty list comes
   * first, then a missing choice, then the first parent's reason, then the second's. If both
   * parents have one, only the first parent's is shown.
   */
  private get obstacle(): string | undefined {
    if (!this.pairs.length) return '现在没有可以约会的恐龙'
    return this.chosen ? (whyNoDate(this.chosen.source1) ?? whyNoDate(this.chosen.source2)) : '先选一只恐龙吧'
  }

  private makeDate(): void {
    if (this.obstacle) showTip(this.obstacle)
    else if (this.chosen) this.raise(BreedCenterListEvent.MAKE_DATE, this.chosen, this.slot)
  }
}

export class BreedCenterListWinMediator extends WindowMediator<BreedCenterListWinScript> {
  override onRegister(): void {
    this.relay(DinosaurWindowEvent.GetBreederCentreListData, NoteName.GET_BREEDER_CENTRE_LIST_WIN_DATA)
    this.hear(BreedCenterListEvent.MAKE_DATE, this.makeDate)
    this.hear(BreedCenterListEvent.BUY_DINO_BUIDLING, this.buy)
  }

  protected override answers(): Answers {
    return {
      [NoteName.GET_BREEDER_CENTRE_LIST_WIN_DATA_OK]: (pairs) => this.view.showPairs(pairs),
      // Once a parent bought from here stands in the park, the windows are closed.
      [NoteName.PLACE_BUILDING_ON_MAP_OK]: () => windows.disposeAll(),
    }
  }

  private makeDate({ id, keepers, cost }: BreedVO, slot: number): void {
    // Keepers are checked before coins, so a player short of both gets the keeper shop. Needing
    // exactly as many as there are is fine: 3 keepers for a pair that needs 3 go through. The
    // keeper shop closes the other windows first, as closeOthers is left at its default.
    if (keepers > player().curKeepers) openKeeperShop()
    else if (cost > player().coin) this.sendNotification(NoteName.OPEN_COIN_SHOP)
    else this.view.closeOnceDone(() => this.sendNotification(NoteName.MAKE_DATE, [id, slot]))
  }

  private buy(parent: number): void {
    placeInPark(parent)
  }
}
