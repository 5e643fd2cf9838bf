import { ViewEvent } from '../../../core/ViewEvent'
import { clock, stage } from '../../../engine'
import { MapGridManager } from '../../../map/MapGridManager'
import { PlayerManager } from '../../../model/PlayerManager'
import { lastArenaStep, mostRounds } from '../../../model/rules'
import type {
  DinosaurInColosseumAdversaryInfo,
  DinosaurInColosseumFightPassiveSkillVO,
  DinosaurInColosseumFightReportInfoVO,
  PlaybackArguments,
} from '../../../model/vo'
import type { UI_DinosaurFightTitleCell_left, UI_DinosaurFightTitleCell_right, UI_DinosaurFightWin } from '../../../ui'
import { WindowBaseEvent, WindowBaseScript } from '../../windows/WindowBaseScript'
import { ColosseumWindowEvent } from '../ColosseumWindowEvent'
import { GuideEvent } from '../GuideEvent'
import { playEffect, prepareFilms } from './effects'
import { Field } from './Field'
import { Playback } from './Playback'
import { drawResult, type FightResult } from './resultPanel'

/** ms for each picture of the countdown: its numbers have to be read while the window still slides in. */
const countingPace = 90
/** The tutorial goes on by itself after so long. */
const readingTime = 6000
/** Of the tutorial's taps, this one starts the fight, those up to the next each a round, and from the last on they do nothing. */
const guideTaps = { start: 3, lastRound: 7, last: 10 }

/** Plays a fight that the server has decided, then shows its result. */
export class DinosaurFightWinScript extends WindowBaseScript<UI_DinosaurFightWin> {
  readonly windowName = 'DinosaurFightWindow'
  private fightRoundInfo: DinosaurInColosseumFightReportInfoVO[] = []
  private passiveSkills: DinosaurInColosseumFightPassiveSkillVO[] = []
  private result!: FightResult
  private playback!: Playback
  /** Rounds played. */
  private curRound = 0
  /** The tutorial's taps so far. */
  private curStep = 0

  /** The tutorial's fight waits for a tap before each round. */
  get isGuided(): boolean {
    return !PlayerManager.instance.arenaGuideFinished
  }

  init(...[rounds, passiveSkills, left, right, winStatus, changedHonorValue, resultInfo, replay]: PlaybackArguments): void {
    const { ui } = this
    this.fightRoundInfo = rounds
    this.passiveSkills = passiveSkills
    this.result = { winStatus, changedHonorValue, resultInfo, replay }
    this.addClickListener()
    hideTips()
    this.hear(WindowBaseEvent.showAniComplete, () => {
      showPark(false)
      prepareFilms(rounds)
    })
    initTitle(ui.m_leftPanel, left)
    initTitle(ui.m_rightPanel, right)
    this.setRoundValue()
    const field = new Field(ui.m_aniNode, ui.width)
    field.paddingDinosaurs(left, -1)
    field.paddingDinosaurs(right, 1)
    this.playback = new Playback(field.dinosaurs)
    if (!this.isGuided) this.startFight()
  }

  showResult(): void {
    const { m_close, m_resultPanel: panel } = this.ui
    drawResult(panel.m_content, this.result)
    m_close.visible = false
    panel.visible = true
    panel.m_show.play()
  }

  showGuideOperation(step: number): void {
    if (step === lastArenaStep) return
    this.ui.m_fightWinGuideBtn.visible = true
    clock.once(readingTime, this, this.onClickGuideBtn)
  }

  override hideWindow(done?: () => void): void {
    showPark(true)
    super.hideWindow(done)
  }

  override disposeWindown(atOnce?: boolean, done?: () => void): void {
    showPark(true)
    super.disposeWindown(atOnce, done)
  }

  override viewDestructor(): void {
    this.playback.stop()
    super.viewDestructor()
  }

  private addClickListener(): void {
    const { m_close, m_fightWinGuideBtn, m_resultPanel } = this.ui
    const result = m_resultPanel.m_content
    m_close.visible = !this.isGuided
    m_close.onTap(this, this.leave)
    result.m_close.onTap(this, () => this.raise(ViewEvent.DISPOSE_TOP))
    this.onGuardedTap(result.m_share, () => this.raise(ColosseumWindowEvent.ShareFightResult))
    this.onGuardedTap(result.m_strengthen, () => this.raise(ColosseumWindowEvent.StrengthenDinosaur))
    m_fightWinGuideBtn.onTap(this, this.onClickGuideBtn)
  }

  /** Whoever has seen enough still sees how it has ended. Of a replay he knows that. */
  private leave(): void {
    if (this.result.replay) {
      this.raise(ViewEvent.DISPOSE_TOP)
      return
    }
    clock.clearAll(this)
    this.playback.stop()
    this.ui.m_aniNode.dispose()
    this.fightEnded()
  }

  private startFight(): void {
    clock.frameOnce(15, this, this.countDown)
  }

  private countDown(): void {
    playEffect(this.ui.m_aniNode.node, 'daojishi', { x: stage.width / 2, y: -stage.height / 2, interval: countingPace }, () => {
      this.playback.addBuffsBeforeStartFight(this.passiveSkills)
      this.enterRound()
    })
  }

  private enterRound(): void {
    this.setRoundValue()
    const round = this.fightRoundInfo[this.curRound]
    if (round) this.playback.playRound(round, () => this.roundEnded())
    else clock.once(400, this, this.fightEnded)
  }

  private roundEnded(): void {
    this.curRound += 1
    if (this.isGuided) this.raise(GuideEvent.next)
    else this.enterRound()
  }

  private fightEnded(): void {
    if (!this.isClosed) this.raise(ColosseumWindowEvent.FightEnd)
  }

  private setRoundValue(): void {
    this.ui.m_roundTitle.text = Math.max(0, mostRounds - this.curRound)
  }

  private onClickGuideBtn(): void {
    this.ui.m_fightWinGuideBtn.visible = false
    clock.clear(this, this.onClickGuideBtn)
    const tap = ++this.curStep
    if (tap >= guideTaps.start && tap <= guideTaps.lastRound) {
      this.raise(GuideEvent.removeDialog)
      if (tap === guideTaps.start) this.startFight()
      else this.enterRound()
    } else if (tap < guideTaps.last) this.raise(GuideEvent.next)
  }
}

/** The window hides all of the park, which need not be moved meanwhile; nor would its pictures fit on the graphics card beside the fight's. */
function showPark(visible: boolean): void {
  for (const layer of MapGridManager.instance.map?.layers ?? []) layer.visible = visible
}

/** While the window slides in, the fullest park only just fits on the card beside it, and only without them. */
function hideTips(): void {
  const tips = MapGridManager.instance.map?.layers[1]
  if (tips) tips.visible = false
}

function initTitle(title: UI_DinosaurFightTitleCell_left | UI_DinosaurFightTitleCell_right, side: DinosaurInColosseumAdversaryInfo): void {
  const { avatar = '', vip = 0, nickName = '', level, honor = 0 } = side
  title.m_image.url = avatar
  title.m_vipCtl.selectedIndex = vip
  title.m_name.text = nickName
  title.m_level.text = `等级${level}`
  title.m_honorValue.text = honor
}
