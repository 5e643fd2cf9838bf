/*
 * Shows the arena's two line-ups, the day's counts and the fight log, and turns taps into events
 * for its mediator. The mediator sets the public fields first and then calls a drawing method;
 * initFormationPart is the call that declares the data complete. A fight goes through a chain of
 * checks: challenge looks at the data, the line-ups and the fights left, checkHpMax at the health,
 * and startFight raises the event that fits. The id in revengeIndex goes along that chain and
 * tells a revenge from a normal fight. An extra fight leaves the chain for the purchase and comes
 * back at checkHpMax.
 */
import { formatNumber } from '../../../core/numbers'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { clock, type EventName, stage, tellDropped } from '../../../engine'
import type { TextField } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import { Const, ConstForGame, foodToHeal, knockedOut } from '../../../model/rules'
import type { DinosaurInColosseumAdversaryInfo, DinosaurInColosseumFightRecordVO } from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import { type UI_DinosaurFightRecordCell, type UI_DinosaurMatchingWin, UI_HomeArrowAni } from '../../../ui'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { PlayerEvent } from '../../windows/PlayerEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import { drawRecordCell } from './recordRow'
import { maxHpOf, SidePanel } from './SidePanel'

const pages = { fight: 0, record: 1 }
/** Whoever taps again within so many ms of a new opponent's coming hasn't seen him yet, nor that the next one costs something. */
const lookingTime = 1000

const tell = (key: string) => showTip(text(key), 4000)

/** The arena's main window: both line-ups on one page, the fight log on the other. While it waits for an answer it asks for nothing else. */
export class DinosaurMatchingWinScript extends WindowBaseScript<UI_DinosaurMatchingWin> {
  readonly windowName = 'DinosaurMatchingWindow'
  /** The model's own records once there are data: fights change them in place. */
  myFightInfo: DinosaurInColosseumAdversaryInfo = { formation: [] }
  adversaryInfo: DinosaurInColosseumAdversaryInfo = { formation: [] }
  /** Fights left today. */
  lastFightTimes = 0
  refreshTimes = 0
  records: DinosaurInColosseumFightRecordVO[] = []
  /** Whether the server has told the opponent and what is left of the day. */
  isInformed = false
  private refreshedAt = 0
  /** The record that the next fight avenges. */
  private revengeIndex?: number
  private openedByTask = false
  private own!: SidePanel
  private adversary!: SidePanel
  private arrow?: UI_HomeArrowAni

  private get foodValueForRestore(): number {
    // The food it takes to bring the whole line-up to full health. The feed button shows this sum,
    // and the mediator compares the same sum with the store, so the two agree.
    return this.myFightInfo.formation.reduce((sum, member) => sum + foodToHeal(member.currentHP, maxHpOf(member)), 0)
  }

  init(secondLayer = false, openedByTask = false): void {
    const { ui } = this
    this.openedByTask = openedByTask
    this.own = new SidePanel(ui.m_panel_left, 'own')
    this.adversary = new SidePanel(ui.m_panel_right, 'adversary')
    this.initStaticPart()
    this.bindBack(ui.m_back, secondLayer)
    this.addClickListener()
    ui.m_dinoFormationguideBtn.resize(2 * stage.width, 2 * stage.height).move(ui.width / 2, ui.height / 2)
    ui.m_list.drawRow(this, this.drawRecord)
    this.changeViewDisplay(pages.fight)
    // This comes last, because the tutorial's mediator fills the window within this very call and
    // needs the panels and the list made above.
    this.raise(ViewEvent.WINDOW_INIT)
  }

  initFormationPart(): void {
    // The caller must have set both line-ups and the day's counts by now. From here on, taps that
    // need them are let through.
    this.isInformed = true
    this.setOwnFormationDisplay()
    this.setAdversaryFormationDisplay()
    this.setFightLeftTimes(this.lastFightTimes)
    this.setFoodDisplay()
    if (PlayerManager.instance.arenaGuideFinished) this.addArrowAni()
  }

  setOwnFormationDisplay(): void {
    // Without a nickname there are no data yet. The panel then stays as it is, and the start
    // button stays grey.
    if (this.myFightInfo.nickName === undefined) return
    this.own.draw(this.myFightInfo)
    this.setOwnButtons()
  }

  setAdversaryFormationDisplay(): void {
    const { m_price, m_n17: diamond } = this.ui.m_panel_right
    if (this.adversaryInfo.nickName !== undefined) this.adversary.draw(this.adversaryInfo)
    this.ui.m_startFightBtn.meaning = this.adversaryInfo.nickName
    // The price belongs to the next refresh: at 0 refreshes the diamond is hidden and the text
    // says free, from 1 on both show the cost.
    diamond.visible = this.refreshTimes > 0
    m_price.text = diamond.visible ? ConstForGame.FIGHT_MATCHING_REFRESH_COST : '免费'
  }

  updateRefreshTimes(): void {
    this.refreshTimes += 1
    // From now on onClickRefreshBtn drops taps for the length of lookingTime.
    this.refreshedAt = clock.now
  }

  /** A new day: all fights are there again, and the next opponent is free. */
  refreshFightTimes(): void {
    // Set back before the opponent's panel is drawn, which reads it to choose between the price
    // and free.
    this.refreshTimes = 0
    this.setFightLeftTimes(Const.MaxFightTime)
    this.setAdversaryFormationDisplay()
  }

  setFightLeftTimes(times: number): void {
    this.lastFightTimes = times
    this.ui.m_tips.text = `今日剩余挑战次数:${times}`
  }

  /** Starts the chosen fight, asking first if somebody is hurt. */
  checkHpMax(): void {
    const { formation } = this.myFightInfo
    // An empty list passes every test of this kind, so an empty line-up would be reported as
    // knocked out. challenge sorts that case out beforehand.
    if (formation.every(({ currentHP }) => currentHP <= knockedOut)) tell('colosseum_start_fight_with_all_dead')
    else if (formation.every((member) => member.currentHP >= maxHpOf(member))) this.startFight(false)
    else {
      const [words, no, yes] = ['tips', 'left_btn_text', 'right_btn_text'].map((part) =>
        text(`colosseum_start_fight_with_not_max_hp_${part}`),
      )
      // The left button fights with the wounds as they are, the right one feeds first. Closing the
      // question runs neither, and no fight starts.
      windows.openWindow(
        ViewType.dinosaurConfirmWin,
        false,
        text('tip'),
        words,
        no,
        yes,
        () => this.startFight(false),
        () => this.startFight(true),
        false,
      )
    }
  }

  paddingList(): void {
    this.ui.m_list.count = this.records.length
    this.ui.m_emptyRecords.visible = this.records.length === 0
  }

  /** This record has been avenged. */
  refreshCell(id: number): void {
    const record = this.records.find((one) => one.id === id)
    // The flag is changed on the record itself, and the rows are then drawn again from the list.
    // An id that is no longer there changes no record.
    if (record) record.canRevenge = false
    this.ui.m_list.refresh()
  }

  showGuideBtn(visible: boolean): void {
    this.ui.m_dinoFormationguideBtn.visible = visible
  }

  private initStaticPart(): void {
    const { ui } = this
    const { m_editBtn } = ui.m_panel_left
    const { m_matchingBtn } = ui.m_panel_right
    const captions = { edit: m_editBtn, refresh: m_matchingBtn, rank: ui.m_rankBtn, start: ui.m_startFightBtn, feed: ui.m_feedbtn }
    for (const [name, button] of Object.entries({ ...captions, tab_fight: ui.m_tab_fight, tab_record: ui.m_tab_record }))
      button.title = text(`colosseum_matching_${name}`)
    ;(ui.m_tab_fight.child('title') as TextField).fontSize = 28
    ;(ui.m_tab_record.child('title') as TextField).fontSize = 24
    ui.m_emptyRecords.text = text('colosseum_empty_records_tips')
    ui.m_emptyRecords.visible = false
    ui.m_tips.text = ''
    // Grey until setOwnButtons finds somebody in the line-up.
    ui.m_startFightBtn.greyed = true
    this.setFoodDisplay()
  }

  private addClickListener(): void {
    const { ui } = this
    const { m_editBtn } = ui.m_panel_left
    ui.m_close.onTap(this, this.onClickCloseBtn)
    this.onDoorTap(ui.m_addFoodBtn, () => this.ask(ShopWindowEvent.OpenKitchenWin))
    this.onDoorTap(ui.m_rankBtn, () => this.ask(ColosseumWindowEvent.OpenRankWin))
    this.onDoorTap(m_editBtn, () => this.ask(ColosseumWindowEvent.ChangeFromation))
    this.onGuardedTap(ui.m_panel_right.m_matchingBtn, this.onClickRefreshBtn)
    // The need is summed up at the tap, not when the handler is bound, so it fits the health of
    // that moment.
    this.onGuardedTap(ui.m_feedbtn, () => this.ask(ColosseumWindowEvent.FeedTeam, this.foodValueForRestore))
    this.onGuardedTap(ui.m_startFightBtn, this.onClickStartBtn)
    ui.m_tab_fight.onTap(this, this.onClickPageBtn, pages.fight)
    ui.m_tab_record.onTap(this, this.onClickPageBtn, pages.record)
    ui.m_dinoFormationguideBtn.onTap(this, this.onClickGuideBtn)
    this.hear(PlayerEvent.UPDATE_DINOSAUR_FOOD, this.setFoodDisplay)
  }

  /** Whoever taps something has no more need of the arrow. */
  private ask<Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>): void {
    this.removeArrowAni()
    this.raise(event, ...args)
  }

  private onClickCloseBtn(): void {
    this.closeAll()
    // Whether one was shown changes nothing.
    Plat.instance.showInterstitialAD().catch(() => {})
  }

  /** What a bad line has kept from the window is asked for again by the tap that needs it. */
  private hasInformation(): boolean {
    // In the tutorial the event fills the window before it returns, so the flag is looked at a
    // second time and the tap goes on. With the server the answer comes later; this tap is
    // dropped, and a later one gets through.
    if (!this.isInformed) this.raise(ViewEvent.WINDOW_INIT)
    if (!this.isInformed) tellDropped('what it needs is asked for again', this.windowName)
    return this.isInformed
  }

  private onClickRefreshBtn(): void {
    if (!PlayerManager.instance.arenaGuideFinished) return
    // A tap 1000 ms after the last new opponent is still dropped, one after 1001 ms is let
    // through.
    if (clock.now - this.refreshedAt <= lookingTime) tellDropped('the opponent has only just come', this.windowName)
    else if (this.hasInformation()) this.ask(ColosseumWindowEvent.LookingForNewAdversary, this.refreshTimes)
  }

  private onClickPageBtn(page: number): void {
    this.changeViewDisplay(page)
    // The page turns at once with the records known so far; the list is filled again when the
    // answer comes.
    if (page === pages.record) this.raise(ColosseumWindowEvent.GetFightRecords)
  }

  private onClickGuideBtn(): void {
    // Hidden before the event, since hiding it afterwards would undo a step that shows it again.
    this.showGuideBtn(false)
    this.raise(GuideEvent.next)
  }

  private onClickStartBtn(): void {
    // A revenge that was called off at a question leaves its id behind. Without this line,
    // startFight would avenge that record in place of the fight on show.
    this.revengeIndex = undefined
    this.challenge(this.myFightInfo, this.adversaryInfo)
  }

  private onClickRevengeBtn(id: number): void {
    if (!this.touchAvailable) return
    this.revengeIndex = id
    // Only the own side is checked, because the opponent here is the one from the record, not the
    // one on the panel.
    this.challenge(this.myFightInfo)
  }

  private onClickPlayBackBtn(record: DinosaurInColosseumFightRecordVO): void {
    if (this.touchAvailable) this.raise(ColosseumWindowEvent.ReplayFight, record)
  }

  private challenge(...sides: DinosaurInColosseumAdversaryInfo[]): void {
    // Before the data arrive, the line-ups are empty and the fights left are 0. Testing those
    // first would give a wrong tip or offer a purchase.
    if (!this.hasInformation()) return
    if (sides.some(({ formation }) => formation.length === 0)) tell('colosseum_start_fight_with_empty_formation_tips')
    else if (this.lastFightTimes <= 0) this.raise(ColosseumWindowEvent.PurchaseFightTimes)
    else this.checkHpMax()
  }

  private startFight(heals: boolean): void {
    // The buttons of the health question can call this after the window has gone.
    if (this.isClosed) return
    this.removeArrowAni()
    // Compared with undefined, so that a record with id 0 would count as a revenge too. The need
    // is sent even without healing; the mediator then ignores it.
    if (this.revengeIndex !== undefined) this.raise(ColosseumWindowEvent.RevengeFight, this.revengeIndex, heals, this.foodValueForRestore)
    else if (heals) this.raise(ColosseumWindowEvent.StartFightAndSpeedFeed, this.foodValueForRestore)
    else this.raise(ColosseumWindowEvent.StartFight, false)
  }

  private changeViewDisplay(page: number): void {
    const { ui } = this
    ui.m_viewCtl.selectedIndex = page
    ui.m_title.text = text(page === pages.fight ? 'colosseum_matching_title_match' : 'colosseum_matching_title_record')
    ui.m_tab_fight.m_c1.selectedIndex = Number(page === pages.fight)
    ui.m_tab_record.m_c1.selectedIndex = Number(page === pages.record)
  }

  private drawRecord(index: number, row: UI_DinosaurFightRecordCell): void {
    const record = this.records[index]
    drawRecordCell(row, record)
    row.m_playBackBtn.onTap(this, this.onClickPlayBackBtn, record)
    // Playing back needs the whole record. A revenge needs just the id, by which refreshCell finds
    // the record again afterwards.
    row.m_revengeBtn.onTap(this, this.onClickRevengeBtn, record.id)
    row.subject = record.id
    this.mustBeSeen(row.m_revengeBtn)
  }

  private setOwnButtons(): void {
    const { m_feedbtn, m_startFightBtn } = this.ui
    const food = this.foodValueForRestore
    // With nothing to heal, the button turns to the page without a number, and its caption moves
    // down from 21 to 30.
    m_feedbtn.m_viewCtl.selectedIndex = food > 0 ? 0 : 1
    m_feedbtn.m_title.y = food > 0 ? 21 : 30
    m_feedbtn.m_value.text = formatNumber(food)
    m_startFightBtn.greyed = this.myFightInfo.formation.length === 0
  }

  private setFoodDisplay(): void {
    this.ui.m_addFoodBtn.m_label_number.text = formatNumber(PlayerManager.instance.fightDinosaurFoodNumber)
  }

  /** A task leads to the start, and an empty line-up to its editor. */
  private addArrowAni(): void {
    const { m_panel_left, m_startFightBtn } = this.ui
    const isEmpty = this.myFightInfo.formation.length === 0
    // initFormationPart can run more than once, so an earlier arrow goes first and two never stand
    // there together.
    this.removeArrowAni()
    if (!isEmpty && !this.openedByTask) return
    const button = isEmpty ? m_panel_left.m_editBtn : m_startFightBtn
    // The arrow lies on the button and takes no touches, so a tap on it still reaches the button.
    this.arrow = button.add(Object.assign(UI_HomeArrowAni.createInstance(), { anchorX: 0.5, anchorY: 0.5, touchable: false }))
    this.arrow.move(button.width / 2, button.height / 2 - 90).m_move.play()
  }

  private removeArrowAni(): void {
    this.arrow?.dispose()
    this.arrow = undefined
  }
}
