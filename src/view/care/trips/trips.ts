/*
 * Draws the three trips and turns taps on them into windows and commands. The script announces
 * itself with `WINDOW_INIT`, the mediator collects records, settings and times left, and hands
 * them back through `initWithData`. From then on a tap raises an event that the mediator passes
 * on, and a reply comes back through `refresh`, which redraws one cell. Such a reply carries only
 * a slot and a time: who travels is looked up in the maps handed over at the start, so these must
 * be up to date before the cell is redrawn.
 */
import type { Answers } from '../../../core/facade'
import { MediatorName } from '../../../core/MediatorName'
import { NoteName } from '../../../core/NoteName'
import { formatSecondToHHMMSS } from '../../../core/times'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { type DinosaurExploreConfigVO, GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { outingPrice } from '../../../model/rules'
import { serverTime } from '../../../model/schedule'
import type { DinosaurExploreVO, DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_DinosaurExploreWin } from '../../../ui'
import { ColosseumWindowEvent } from '../../arena/ColosseumWindowEvent'
import { clearDinosaur } from '../../common/dinosaurFigure'
import { ShopMediator } from '../../shop/ShopMediator'
import { PopupManager } from '../../windows/PopupManager'
import { CareWindowScript } from '../CareWindowScript'
import type { DinosaurExploreSelectWinMediator } from './choice'
import { nameOf, showFighter } from './fighterRow'
import { TripQuestion } from './question'
import { showTripFacts } from './tripFacts'

/**
 * The place in this list is the slot less one, and also the index into `trips` and `leftTimes`.
 */
const cells = ['m_item_1', 'm_item_2', 'm_item_3'] as const

interface TripsData {
  /** By slot. */
  records: ReadonlyMap<number, DinosaurExploreVO>
  /**
   * In the order of the cells. There must be one for each cell, as `drawCell` reads its fields
   * without a check.
   */
  trips: readonly DinosaurExploreConfigVO[]
  /** Ms for each cell, -1 for a free one. */
  leftTimes: number[]
  /** By model. */
  fighters: ReadonlyMap<number, DinosaurInColosseumVO>
}

/** The three training trips, each free or with a dinosaur on its way. */
export class DinosaurExploreWinScript extends CareWindowScript<UI_DinosaurExploreWin> {
  readonly windowName = 'DinosaurExploreWindow'
  /**
   * Set by `initWithData`; `refreshCell` and the tap handlers can't work before that.
   */
  private data!: TripsData

  init(secondLayer: boolean): void {
    this.bindHeader(this.ui.m_backBtn, secondLayer)
    this.ui.m_title.text = '恐龙历练'
    // Comes last, because the answer to it fills the window.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  initWithData(data: TripsData): void {
    this.data = data
    for (const index of cells.keys()) this.drawCell(index)
  }

  /**
   * Shows a cell as free or under way. A time of -1 means free whatever the records say; with
   * another time the cell is still free if no fighter is found for its slot.
   */
  refreshCell(index: number, leftTime: number): void {
    const cell = this.ui[cells[index]]
    const fighter = leftTime === -1 ? undefined : this.travellerOf(index)
    // Stored before anything is drawn, as `priceOf` below reads it from here.
    this.data.leftTimes[index] = leftTime
    cell.m_statusCtl.selectedIndex = fighter ? 1 : 0
    if (!fighter) {
      clearDinosaur(cell.m_aniNode)
      return
    }
    cell.m_dinoLevel.text = `${nameOf(fighter.id)}LV.${fighter.level}`
    // A figure that already stands there is kept, so a refresh that brings only a new time doesn't
    // load it again. A free cell is cleared above, which makes room for the next traveller.
    if (!cell.m_aniNode.node.count) showFighter(cell.m_aniNode, fighter.id)
    // The time comes in milliseconds and is formatted from seconds: 7,151,000 ms is 7151 s, shown
    // as 1, 59 and 11 in three separate fields.
    const time = cell.m_leftTimePanel
    ;[time.m_hour.text, time.m_minute.text, time.m_second.text] = formatSecondToHHMMSS(leftTime / 1000).split(':')
    cell.m_finishPrice.text = this.priceOf(index)
  }

  /**
   * Draws what stays the same for a trip and binds its taps, then leaves the changing part to
   * `refreshCell`.
   */
  private drawCell(index: number): void {
    const cell = this.ui[cells[index]]
    const trip = this.data.trips[index]
    cell.m_title.text = trip.name
    cell.m_costCtl.selectedIndex = trip.costType - 1
    showTripFacts(cell, trip)
    // The traveller is looked up at the tap, not at the drawing, so a cell that has been taken
    // since opens no choice.
    cell.onTap(this, () => this.travellerOf(index) || this.raise(ColosseumWindowEvent.OpenExploreSelectWin, trip.id))
    this.onGuardedTap(cell.m_cancel, () => this.raise(ColosseumWindowEvent.CancelExplore, trip.id))
    this.onGuardedTap(cell.m_finishNow, () => this.finish(index))
    this.refreshCell(index, this.data.leftTimes[index])
  }

  /**
   * Slots count from 1, cells from 0. A slot without a record is looked up as 0, and finding
   * nobody there means that it is free.
   */
  private travellerOf(index: number): DinosaurInColosseumVO | undefined {
    return this.data.fighters.get(this.data.records.get(index + 1)?.dinosaurId ?? 0)
  }

  /**
   * Reckoned from the time last drawn, so the price compared with the purse in `finish` is the one
   * that the cell shows.
   */
  private priceOf(index: number): number {
    return outingPrice(this.data.leftTimes[index], this.data.trips[index].finishCost)
  }

  /**
   * Having exactly the price is enough: 2 diamonds pay for a price of 2, while 1 leads to
   * `askForDiamonds` and no command is sent.
   */
  private finish(index: number): void {
    if (PlayerManager.instance.diamond < this.priceOf(index)) this.askForDiamonds()
    else this.raise(ColosseumWindowEvent.FinishExploreWithDiamond, this.data.trips[index].id)
  }
}

export class DinosaurExploreWinMediator extends ShopMediator<DinosaurExploreWinScript> {
  override onRegister(): void {
    super.onRegister()
    this.hear(ViewEvent.WINDOW_INIT, this.fill)
    // The id travels on as the window's own argument and becomes the trip for which a dinosaur is
    // chosen.
    this.hear(ColosseumWindowEvent.OpenExploreSelectWin, (id) => windows.openWindow(ViewType.dinosaurExploreSelectWin, true, id))
    this.hear(ColosseumWindowEvent.CancelExplore, this.askToCancel)
    this.hear(ColosseumWindowEvent.FinishExploreWithDiamond, (id) =>
      this.sendNotification(NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND, [id, true]),
    )
  }

  /**
   * The inherited answers are spread in first; without them the base class would no longer hear
   * its own notifications.
   */
  protected override answers(): Answers {
    return { ...super.answers(), [NoteName.COLOSSEUM_START_EXPLORE_REFRESH]: this.refresh }
  }

  private fill(): void {
    const { dinosaurExploreInfo: records, fightDinosaurInfo: fighters } = PlayerManager.instance
    const trips = GameConfigManager.instance.getDinosaurExploreInfo()
    // Records are found here by the trip's id but in `travellerOf` by the index plus one, so the
    // ids have to be 1, 2 and 3 in the order of the cells.
    const leftTimes = trips.map(({ id }) => {
      const record = records.get(id)
      return record?.dinosaurId ? record.endTime - serverTime() : -1
    })
    this.view.initWithData({ records, trips, leftTimes, fighters })
  }

  /** The player may have left the choice before the start was answered: then what he has opened since stays. */
  private refresh({ slot, leftTime, closeTop }: { slot: number; leftTime: number; closeTop?: boolean }): void {
    // The cell is redrawn in any case, whether or not a window is to be closed: slot 2 redraws
    // cell 1.
    this.view.refreshCell(slot - 1, leftTime)
    const choice = this.facade.retrieveMediator<DinosaurExploreSelectWinMediator>(MediatorName.DinosaurExploreSelectWinMediator)?.view
    // The choice is closed only if it is still open for the very trip that has started. A late
    // reply for trip 1 leaves a choice for trip 2 alone.
    if (closeTop && choice?.trip.id === slot && !choice.isClosed)
      PopupManager.instance.removeAllTopWithCertainView(ViewType.dinosaurExploreWin)
  }

  /**
   * Sends nothing itself: the command waits in a function that the question window receives, so
   * closing the question leaves the trip as it is.
   */
  private askToCancel(id: number): void {
    const cancel = () => this.sendNotification(NoteName.COLOSSEUM_EXPLORE_CANCEL, id)
    windows.openWindow(ViewType.dinosaurExploreConfirmWin, false, TripQuestion.cancel, undefined, cancel)
  }
}
