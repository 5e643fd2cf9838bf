/*
 * Lets the player pick the dinosaur for one given trip. The script shows the trip's facts, asks
 * for the fighters, and keeps the chosen one together with its row so that the mark can be moved.
 * A tap on the start button is turned away if nobody is chosen or the dinosaur is busy; otherwise
 * the mediator opens a question, and the trip is requested only from there. A change in the
 * formation fetches the list again, and the choice is carried over where possible.
 */
import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { type DinosaurExploreConfigVO, GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { DinosaurInColosseumStatus, type DinosaurInColosseumVO } from '../../../model/vo'
import type { UI_DinosaurExploreSelectItem, UI_DinosaurExploreSelectWin } from '../../../ui'
import { ColosseumWindowEvent } from '../../arena/ColosseumWindowEvent'
import { ShopBaseScript } from '../../shop/ShopBaseScript'
import { ShopMediator } from '../../shop/ShopMediator'
import { PlayerEvent } from '../../windows/PlayerEvent'
import { drawFighterRow, markFighterRow, nameOf, showFighter } from './fighterRow'
import { TripQuestion } from './question'
import { showTripFacts } from './tripFacts'

const busyTipTime = 2000

/** A parent that stands in the formation is listed during its date. */
const isBusy = ({ id, status }: DinosaurInColosseumVO) =>
  status === DinosaurInColosseumStatus.upgrading || Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).isDating(id)

/** Who is to go on a trip. */
export class DinosaurExploreSelectWinScript extends ShopBaseScript<UI_DinosaurExploreSelectWin> {
  readonly windowName = 'DinosaurExploreWindow'
  trip!: DinosaurExploreConfigVO
  private fighters: readonly DinosaurInColosseumVO[] = []
  private chosen?: { fighter: DinosaurInColosseumVO; row: UI_DinosaurExploreSelectItem }

  init(secondLayer: boolean, tripId: number): void {
    const { ui } = this
    // The trip must exist in the configuration, since everything below reads from it.
    this.trip = GameConfigManager.instance.getDinosaurExploreInfoBySlotId(tripId)!
    this.bindBack(ui.m_backBtn, secondLayer)
    this.bindClose(ui.m_close)
    this.count(ui.m_addCoin, PlayerEvent.UPDATE_COIN, () => PlayerManager.instance.coin)
    this.count(ui.m_addGem, PlayerEvent.UPDATE_DIAMOND, () => PlayerManager.instance.diamond)
    // Here the counters lead nowhere, so they have no plus.
    for (const counter of [ui.m_addCoin, ui.m_addGem]) counter.touchable = counter.m_n2.visible = false
    ui.m_exploreTitle.text = this.trip.name
    // The page is one less than the costType, so costType 1 shows page 0.
    ui.m_costType.selectedIndex = this.trip.costType - 1
    showTripFacts(ui, this.trip)
    ui.m_startExploreBtn.greyed = true
    this.onGuardedTap(ui.m_startExploreBtn, this.onClickStartExploreBtn)
    ui.m_list.drawRow(this, this.drawCell).onRowTap(this, this.onClickItem)
    // Raised at the end, when the list can already draw the fighters that come back.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  /** Comes again when one has left or come home. */
  initWithData(fighters: readonly DinosaurInColosseumVO[]): void {
    const { m_list, m_statusCtl, m_startExploreBtn } = this.ui
    // Looked up before the choice is cleared below. The comparison is by object, not by id, so the
    // choice survives only if the new list holds the very same fighter object.
    const chosen = this.chosen ? fighters.indexOf(this.chosen.fighter) : -1
    // The mark belongs to the row, not the fighter. If it stayed, it could end up on whoever is
    // drawn in that row next.
    if (this.chosen) markFighterRow(this.chosen.row, false)
    this.chosen = undefined
    this.fighters = fighters
    m_list.count = fighters.length
    m_statusCtl.selectedIndex = 0
    m_startExploreBtn.greyed = true
    // Goes through the tap handler, which marks the row at its new position and brings back the
    // page, the name and the button. If the chosen one moved from row 3 to row 2, row 2 is marked.
    if (chosen >= 0) this.onClickItem(m_list.childAt(chosen) as UI_DinosaurExploreSelectItem, chosen)
    if (!fighters.length) this.ui.m_tips.text = '先孵化一只小恐龙吧'
  }

  private drawCell(index: number, row: UI_DinosaurExploreSelectItem): void {
    drawFighterRow(row, this.fighters[index])
  }

  private onClickItem(row: UI_DinosaurExploreSelectItem, index: number): void {
    const { ui } = this
    const fighter = this.fighters[index]
    // Unmark first, then mark: when the chosen row is tapped again, the other order would leave it
    // without its mark.
    if (this.chosen) markFighterRow(this.chosen.row, false)
    markFighterRow(row, true)
    this.chosen = { fighter, row }
    ui.m_statusCtl.selectedIndex = 1
    ui.m_startExploreBtn.greyed = false
    ui.m_dinoLevel.text = `${nameOf(fighter.id)}Lv.${fighter.level}`
    showFighter(ui.m_aniNode, fighter.id)
  }

  private onClickStartExploreBtn(): void {
    // The dinosaur's state is judged at this tap, not when it was chosen, so a busy one can be
    // chosen and looked at but not sent.
    const fighter = this.chosen?.fighter
    if (!fighter) showTip('请选择一只前往历练的恐龙!')
    else if (isBusy(fighter)) showTip('当前恐龙忙碌中，无法前往历练', busyTipTime)
    else this.raise(ColosseumWindowEvent.StartExplore, this.trip, fighter)
  }
}

export class DinosaurExploreSelectWinMediator extends ShopMediator<DinosaurExploreSelectWinScript> {
  override onRegister(): void {
    this.relay(ViewEvent.WINDOW_INIT, NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA)
    this.hear(ColosseumWindowEvent.StartExplore, this.askToStart)
  }

  protected override answers(): Answers {
    return {
      ...super.answers(),
      [NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA_OK]: (fighters) => this.view.initWithData(fighters),
      // The notification is only a signal here; the new list arrives through the answer above.
      [NoteName.COLOSSEUM_REFRESH_FORMATION]: () => this.sendNotification(NoteName.COLOSSEUM_GET_EXPLORE_SELECT_WIN_DATA),
    }
  }

  private askToStart(trip: DinosaurExploreConfigVO, fighter: DinosaurInColosseumVO): void {
    // A dinosaur in the formation would be taken out of it by the trip, so the player gets the
    // wording that says so.
    const question = fighter.status === DinosaurInColosseumStatus.fighting ? TripQuestion.leaveFormation : TripQuestion.start
    // Handed to the question window as a callback, so opening the question sends nothing yet.
    const start = () => this.sendNotification(NoteName.COLOSSEUM_START_EXPLORE, { id: trip.id, dinoId: fighter.id })
    windows.openWindow(ViewType.dinosaurExploreConfirmWin, false, question, trip, start)
  }
}
