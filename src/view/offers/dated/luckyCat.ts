import { luckyCatCommands } from '../../../controller/offers/dated/luckyCat'
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { formatNumber } from '../../../core/numbers'
import { text } from '../../../core/text'
import { ViewEvent } from '../../../core/ViewEvent'
import { showTip } from '../../../core/windows'
import { clock, event } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { luckyCatDays } from '../../../model/rules'
import type { UI_ActivityLuckCatPlayerItem, UI_ActivityLuckCatWin } from '../../../ui'
import { ActivityViewEvent } from '../../events/ActivityViewEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { ScrollNumberScript } from './ScrollNumberScript'
import { checkRunning } from './tips'
import { Winners } from './Winners'

const resumeLoop = event('resumeLoop')
const noRound = -1
/** ms from one reel to the next, when they start and when they slow down. */
const stagger = 500
/** An answer within so many ms of the tap is held back a while, so that the reels are seen to turn. */
const quick = { within: 2000, wait: 1000 }
const mostShown = 9999
/** Frames from one question to the next: for the round until it is known, then for the winners. */
const pollFrames = 120

const roundOf = (id: number) => GameConfigManager.instance.getLuckCatInfoById(id)

/** A slot machine that gives back more diamonds than it takes, for a few rounds. */
export class ActivityLuckCatWinScript extends WindowBaseScript<UI_ActivityLuckCatWin> {
  readonly windowName = 'ActivityLuckCatWin'
  winners!: Winners<UI_ActivityLuckCatPlayerItem>
  /** Units first: in this order they start and stop. */
  private reels: ScrollNumberScript[] = []
  private curActId = noRound
  private addedGem = 0
  private startStamp = 0

  init(): void {
    const { ui } = this
    ui.m_actTime.text = '活动时间:10月1日-10月7日'
    ui.m_tips.text = text('luck_cat_tips')
    ui.m_title_max_get.text = text('luck_cat_max_value_title')
    ui.m_vipTips.text = text('luck_cat_vip_tips')
    // The keys of these two are named the wrong way round.
    ui.m_title_ownGem.text = text('luck_cat_need_gem_title')
    ui.m_title_needGem.text = text('luck_cat_own_gem_title')
    ui.m_playBtn.title = text('luck_cat_play_btn_title')
    ui.m_playBtn.enabled = false
    this.onGuardedTap(ui.m_playBtn, () => this.raise(ActivityViewEvent.LuckCatPlay, this.curActId))
    this.bindClose(ui.m_close)
    this.reels = ([4, 3, 2, 1] as const).map((slot) => {
      const reel = ui[`m_number_${slot}`].node.attach(ScrollNumberScript)
      reel.init(slot, (stopped) => stopped === 1 && this.endRound())
      return reel
    })
    this.winners = new Winners(ui.m_list, ui.m_none, (row, name, value) => {
      row.m_playName.text = name
      row.m_midContext.text = '获得了'
      row.m_value.text = value
    })
    this.showDiamonds()
    this.raise(ViewEvent.WINDOW_INIT)
  }

  refreshPlayPart(id: number): void {
    const { ui } = this
    const round = roundOf(id)
    this.curActId = round ? id : noRound
    ui.m_max_get_value.text = round ? formatNumber(Math.floor(round.costValue * round.maxMulit)) : '0'
    ui.m_needGem.text = round ? formatNumber(round.costValue) : '0'
    ui.m_VipCtl.selectedIndex = round?.needVip ?? 0
    if (!round) Object.assign(ui.m_playBtn.m_title, { text: '完满招财', fontSize: 28 })
    ui.m_playBtn.enabled = ui.m_playBtn.touchable = true
    this.showDiamonds()
  }

  startRolling(): void {
    this.ui.m_playBtn.touchable = false
    this.startStamp = clock.now
    this.inTurn(0, (reel) => reel.start())
  }

  /** No award has come. The button is off until the round is known again. */
  abortRolling(): void {
    clock.clearAll(this)
    for (const reel of this.reels) reel.standAt(0)
    this.ui.m_playBtn.enabled = false
  }

  onPlayEnd(addDiamond: number): void {
    this.addedGem = addDiamond
    const shown = Math.min(addDiamond, mostShown)
    const wait = clock.now - this.startStamp <= quick.within ? quick.wait : 0
    this.inTurn(wait, (reel, place) => reel.rollToNumber(Math.floor(shown / 10 ** place) % 10))
  }

  showDiamonds(): void {
    this.ui.m_ownGem.text = PlayerManager.instance.diamond
  }

  private inTurn(wait: number, act: (reel: ScrollNumberScript, place: number) => void): void {
    for (const [place, reel] of this.reels.entries()) clock.once(wait + place * stagger, this, () => act(reel, place))
  }

  private endRound(): void {
    clock.once(100, this, () => showTip(`恭喜获得${this.addedGem}钻石`, 5000))
    this.raise(resumeLoop)
    this.refreshPlayPart(this.curActId + 1)
  }
}

export class ActivityLuckCatWinMediator extends WindowMediator<ActivityLuckCatWinScript> {
  /** While the reels turn, the purse would give the award away. */
  private isSpinning = false

  override commands() {
    return luckyCatCommands
  }

  override onRegister(): void {
    this.hear(ViewEvent.WINDOW_INIT, this.askForRound)
    this.hear(ActivityViewEvent.LuckCatPlay, this.onPlayGame)
    this.hear(resumeLoop, this.startPolling)
  }

  protected override answers(): Answers {
    return {
      [NoteName.ACTIVITY_LUCK_CAT_GET_ID_OK]: this.getActIdBack,
      [NoteName.ACTIVITY_LUCK_CAT_PLAY_OK]: ({ addDiamond }) => this.isSpinning && this.view.onPlayEnd(addDiamond),
      [NoteName.ACTIVITY_LUCK_CAT_PLAY_FAIL]: this.spinFailed,
      [NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST_OK]: ({ logs }) => this.view.winners.merge(logs),
      [NoteName.UPDATE_PLAYER_INFO_DIAMOND]: () => this.isSpinning || this.view.showDiamonds(),
    }
  }

  private awaitRound(): void {
    this.askForRound()
    clock.frameLoop(pollFrames, this, this.askForRound)
  }

  private askForRound(): void {
    this.sendNotification(NoteName.ACTIVITY_LUCK_CAT_GET_ID)
  }

  private getActIdBack({ nextId }: { nextId: number }): void {
    // On a slow line it has been asked for twice.
    if (this.isSpinning) return
    clock.clear(this, this.askForRound)
    this.view.refreshPlayPart(nextId)
    this.startPolling()
  }

  private onPlayGame(id: number): void {
    const { diamond, isMonthCardEffective } = PlayerManager.instance
    const round = roundOf(id)
    if (!checkRunning(...luckyCatDays)) return
    if (!round) showTip(text('luck_cat_times_up'), 3000)
    else if (round.needVip && !isMonthCardEffective) {
      this.server.requestMonthCardData()
      showTip(text('luck_cat_no_vip_tips'), 3000)
    } else if (diamond < round.costValue) this.sendNotification(NoteName.OPEN_DIAMOND_SHOP)
    else this.spin(id)
  }

  private spin(id: number): void {
    this.isSpinning = true
    clock.clear(this, this.updateList)
    this.view.startRolling()
    this.sendNotification(NoteName.ACTIVITY_LUCK_CAT_PLAY, id)
  }

  /** If only the reply was lost, the round has been played. */
  private spinFailed(): void {
    if (!this.isSpinning) return
    this.isSpinning = false
    this.view.abortRolling()
    this.awaitRound()
  }

  private startPolling(): void {
    this.isSpinning = false
    this.updateList()
    clock.frameLoop(pollFrames, this, this.updateList)
  }

  private updateList(): void {
    this.sendNotification(NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST, this.view.winners.lastId)
  }
}
