/*
 * Lists the dinosaurs that could hatch in one slot and lets the player take each a step further:
 * buy it, build, finish a construction or send its egg to the slot. The script holds the entries
 * and the index of the chosen one, checks money and keepers, and raises events; the mediator turns
 * these into notifications. Answers come back either as a whole new list or as news about single
 * dinosaurs, which is merged into the held entries and redrawn row by row. A poll keeps the times
 * of running constructions fresh.
 */
import type { Answers } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { windows } from '../../core/windows'
import { clock, event } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, GoodsCostType, noSlot } from '../../model/rules'
import type { HatchingCentreListItemVO as Entry, StageRecord, StageTime } from '../../model/vo'
import type { UI_HatcheryCentreDetailWin, UI_HatcheryCentreItem } from '../../ui'
import { showDinosaur } from '../common/dinosaurFigure'
import { ShopMediator } from '../shop/ShopMediator'
import { ShopWindowEvent } from '../shop/ShopWindowEvent'
import { CareWindowScript } from './CareWindowScript'
import { DinosaurWindowEvent } from './DinosaurWindowEvent'
import { framesBetweenPolls } from './hatchingCentre'
import { drawChoice, drawDetails, drawStep, isAtWork, modelOf, priceOf } from './hatchingEntry'
import { openKeeperShop } from './openKeeperShop'

/**
 * Events between this window's script and its mediator; the mediator below translates each into a
 * notification.
 */
const HatchingDetailWinEvent = {
  FinishBuilding: event<[dinosaur: number]>('FinishBuilding'),
  FinishBuildingWithDiamond: event<[dinosaur: number]>('FinishBuildingWithDiamond'),
  UpgradeDino: event<[dinosaur: number, slot: number]>('UpgradeDino'),
  FinishUpgrade: event<[dinosaur: number]>('FinishUpgrade'),
  FinishUpgradeWithDiamond: event<[dinosaur: number]>('FinishUpgradeWithDiamond'),
  GetLeftTime: event<[dinosaurs: number[]]>('GetLeftTime'),
}

/** The kind of item in requests about a construction. */
const shelter = 1

/**
 * Looked up at each use, so coins, diamonds and keepers are compared at their present value.
 */
const player = () => PlayerManager.instance

/** The dinosaurs that could fill an empty slot, each with its next step towards an egg. */
export class HatchingCentreListWinScript extends CareWindowScript<UI_HatcheryCentreDetailWin> {
  readonly windowName = 'HatchingCentreListWindow'
  /**
   * The hatching slot for which the list was opened; the panel's button sends the egg there.
   */
  private slot = noSlot
  /**
   * change writes news into these records themselves, so rows and tap handlers that hold an entry
   * see it as well.
   */
  private entries: readonly Entry[] = []
  /**
   * An index into entries, never below 0, though it points at nothing while the list is empty.
   */
  private chosen = 0

  private get list() {
    return this.ui.m_listPanel.m_list
  }

  init(slot: number): void {
    this.slot = slot
    this.bindHeader(this.ui.m_back, true)
    this.onGuardedTap(this.ui.m_displayPanel.m_btn, this.onClickHatchBtn)
    this.raise(DinosaurWindowEvent.GetHatchingCentreListWinData)
  }

  initWithData(entries: readonly Entry[]): void {
    // The choice is remembered by dinosaur, not by place, because a new list may have another
    // order. If the chosen one moved from 2 to 1, the choice becomes 1; if it is gone, findIndex
    // gives -1 and the first row is chosen.
    const chosen = this.entries.at(this.chosen)?.cfgId
    const place = entries.findIndex(({ cfgId }) => cfgId === chosen)
    this.entries = entries
    this.chosen = Math.max(0, place)
    // Entries and choice are set by now, as drawCell reads both. The count comes last, after the
    // list has its handlers.
    this.list.drawRow(this, this.drawCell).onRowTap(this, this.onItemClick).count = entries.length
    this.ui.m_displayPanel.visible = entries.length > 0
    // Without entries there is nothing to describe, so the panel stays hidden and a message takes
    // its place.
    if (entries.length) this.setDetailDisplay()
    else this.ui.m_listPanel.m_label_chooseParent.text = '现在没有恐龙可以孵宝宝'
    clock.frameLoop(framesBetweenPolls, this, this.poll)
  }

  refreshLeftTime(times: readonly StageTime[]): void {
    for (const time of times) this.change(time)
  }

  refreshOneCellAfterClickCellBtn(record: StageRecord): void {
    // The details are redrawn only if the news is about the chosen dinosaur. One that isn't listed
    // gives -1, which never equals the choice.
    if (this.change(record) === this.chosen) this.setDetailDisplay()
  }

  /** Gives the place of the dinosaur in the list, -1 for one that isn't there. */
  private change(news: StageTime): number {
    const index = this.entries.findIndex(({ cfgId }) => cfgId === news.cfgId)
    // Object.assign changes the held entry and returns it, so the row is drawn with the news
    // already merged.
    if (index >= 0) drawStep(this.rowAt(index), Object.assign(this.entries[index], news))
    return index
  }

  private poll(): void {
    // Only constructions have a time that runs down; the other entries are left out of the
    // request.
    const models = this.entries.filter(isAtWork).map(({ cfgId }) => cfgId)
    this.raise(HatchingDetailWinEvent.GetLeftTime, models)
  }

  private rowAt(index: number): UI_HatcheryCentreItem {
    return this.list.childAt(index) as UI_HatcheryCentreItem
  }

  private drawCell(index: number, row: UI_HatcheryCentreItem): void {
    const entry = this.entries[index]
    row.m_name.text = modelOf(entry).name
    // The handler keeps the entry, not the index, and the price is worked out at the tap from its
    // latest state.
    this.onGuardedTap(row.m_btn, () => this.onClickItemBtn(entry))
    showDinosaur(row.m_aniNode, entry.cfgId)
    drawChoice(row, entry, index === this.chosen)
    drawStep(row, entry)
  }

  private setDetailDisplay(): void {
    drawDetails(this.ui.m_displayPanel, this.entries[this.chosen])
  }

  private onItemClick(row: UI_HatcheryCentreItem, index: number): void {
    // The old row loses its colour before chosen changes. Tapping the chosen row again works too,
    // since it is coloured right after.
    drawChoice(this.rowAt(this.chosen), this.entries[this.chosen], false)
    drawChoice(row, this.entries[index], true)
    this.chosen = index
    this.setDetailDisplay()
    // He knows whose egg the button is for now, unlike after a new list.
    this.ui.m_displayPanel.m_btn.node.changedAt = Number.NEGATIVE_INFINITY
  }

  private onClickItemBtn(entry: Entry): void {
    const { price, costType } = priceOf(entry)
    // canPay comes first for every step and opens the way to more money itself, so nothing else
    // may follow when it fails.
    if (!this.canPay(price, costType)) return
    if (entry.state === BuildingState.original) this.buyNewDinosaur(entry)
    else if (isAtWork(entry)) this.finishWork(entry, price)
    else this.upgradeDinosaur(entry)
  }

  private buyNewDinosaur(entry: Entry): void {
    // Needing exactly as many keepers as there are is fine: 3 needed with 3 present goes on to the
    // map.
    if (modelOf(entry).needKeepers > player().curKeepers) openKeeperShop({ closeOthers: false })
    else {
      this.raise(ShopWindowEvent.GoToBuildOnMap, entry.cfgId)
      windows.disposeAll()
    }
  }

  private finishWork({ cfgId, state }: Entry, price: number): void {
    const { FinishBuilding, FinishBuildingWithDiamond, FinishUpgrade, FinishUpgradeWithDiamond } = HatchingDetailWinEvent
    // A price of 0 means that the time is over, so the free request is sent instead of the one
    // that costs diamonds. The building itself and its later upgrades use different requests.
    if (state === BuildingState.building) this.raise(price > 0 ? FinishBuildingWithDiamond : FinishBuilding, cfgId)
    else this.raise(price > 0 ? FinishUpgradeWithDiamond : FinishUpgrade, cfgId)
  }

  private upgradeDinosaur(entry: Entry): void {
    const lacksKeepers = modelOf(entry).needKeepers > player().curKeepers
    // Keepers are only checked for the step that starts the nest; laying the egg goes ahead
    // without them. noSlot marks that neither step fills a hatching slot.
    if (lacksKeepers && entry.state === BuildingState.built) openKeeperShop()
    else this.raise(HatchingDetailWinEvent.UpgradeDino, entry.cfgId, noSlot)
  }

  private onClickHatchBtn(): void {
    // There is always a chosen entry here, because the panel with this button is hidden while the
    // list is empty.
    const { cfgId } = this.entries[this.chosen]
    const baby = GameConfigManager.instance.getBabyDinosaurInfoById(cfgId)
    // Without a baby record the tap does nothing; with too few coins canPay has already led the
    // player on.
    if (!baby || !this.canPay(baby.cost, GoodsCostType.coin)) return
    if (baby.needKeepers > player().curKeepers) openKeeperShop()
    else {
      // First, so that the centre below waits for the answer.
      this.goBack()
      this.raise(HatchingDetailWinEvent.UpgradeDino, cfgId, this.slot)
    }
  }

  /** If not, it leads to more of what is lacking. */
  private canPay(price: number, costType?: GoodsCostType): boolean {
    const isCoins = costType === GoodsCostType.coin
    // A cost of undefined kind is compared with 0, so it passes only if it is free. Having exactly
    // the price is enough.
    if (price <= (isCoins ? player().coin : costType === GoodsCostType.diamond ? player().diamond : 0)) return true
    if (isCoins) this.askForCoins()
    else this.askForDiamonds()
    return false
  }
}

export class HatchingCentreListWinMediator extends ShopMediator<HatchingCentreListWinScript> {
  override onRegister(): void {
    super.onRegister()
    this.relay(DinosaurWindowEvent.GetHatchingCentreListWinData, NoteName.HATCHING_CENTRE_GET_LIST_DATA)
    this.relay(HatchingDetailWinEvent.FinishUpgrade, NoteName.FINISH_UPGRADE_DINOSAUR)
    this.relay(HatchingDetailWinEvent.FinishUpgradeWithDiamond, NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND)
    // The requests for a building need more than the dinosaur's number, so they go through
    // finishBuilding instead of a plain relay.
    this.hear(HatchingDetailWinEvent.FinishBuilding, (cfgId) => this.finishBuilding(NoteName.MAP_FINISH_BUILD, cfgId))
    this.hear(HatchingDetailWinEvent.FinishBuildingWithDiamond, (cfgId) =>
      this.finishBuilding(NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND, cfgId),
    )
    this.relay(HatchingDetailWinEvent.GetLeftTime, NoteName.HATCHING_CENTRE_GET_UPGRADE_LEFT_TIME)
    // The two values of the event are packed into one object, the form this notification carries.
    this.hear(HatchingDetailWinEvent.UpgradeDino, (cfgId, slotId) =>
      this.sendNotification(NoteName.HATCHING_CENTRE_CLICK_UPGRADE, { cfgId, slotId }),
    )
    this.hear(ShopWindowEvent.GoToBuildOnMap, (cfgId) =>
      this.sendNotification(NoteName.PLACE_BUILDING_ON_MAP, [cfgId, NewBuildingFrom.SHOP]),
    )
  }

  protected override answers(): Answers {
    const { view } = this
    return {
      ...super.answers(),
      [NoteName.HATCHING_CENTRE_GET_LIST_DATA_OK]: (entries) => view.initWithData(entries),
      // A dinosaur whose egg hatches is no longer offered.
      [NoteName.HATCHING_CENTRE_HATCH_NEW_BABY]: () => this.sendNotification(NoteName.HATCHING_CENTRE_GET_LIST_DATA),
      [NoteName.HATCHING_CENTRE_GET_UPGRADE_LEFT_TIME_OK]: (times) => view.refreshLeftTime(times),
      [NoteName.HATCHING_CENTRE_FINISH_WITH_DIAMOND_OK_TV]: (record) => view.refreshOneCellAfterClickCellBtn(record),
    }
  }

  private finishBuilding(note: typeof NoteName.MAP_FINISH_BUILD | typeof NoteName.FINISH_BUILD_BUILDING_WITH_DIAMOND, cfgId: number): void {
    const dinosaur = this.player.getBuildingByModelId(cfgId)
    // The model is looked up to find the realId of its building. If the park has no such building,
    // nothing is sent.
    if (dinosaur) this.sendNotification(note, [cfgId, shelter, dinosaur.realId])
  }
}
