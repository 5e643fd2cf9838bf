import { Global } from '../../../core/Global'
import { PlatMode } from '../../../core/PlatMode'
import { formatSecondToHHMMSS } from '../../../core/Utils'
import type { Transition } from '../../../kit'
import type { DatedOffers } from '../../../model/vo'
import type { HomeSceneScript } from '../HomeSceneScript'
import { SceneState } from '../modes'

const day = 86_400_000
/** The award for coming from another game has been taken. */
const taken = 2

/** The buttons of the top panel that come and go: awards, bundle, piggy bank, news. During an edit all of them are away. */
export class TopButtons {
  private hasNews = false
  private hasPiggyBank = false
  private hasBundle = false

  constructor(private readonly home: HomeSceneScript) {
    this.updateMainPanel()
  }

  /** The look for the current mode. */
  updateMainPanel(): void {
    const { ui, isFree } = this
    ui.m_addCoin.m_addIcon.visible = isFree
    ui.m_addDiamond.m_addIcon.visible = isFree && this.home.supportPayment
    for (const one of [ui.m_addCoin, ui.m_addDiamond, ui.m_playerHead, ui.m_setting]) one.touchable = isFree
    ui.m_announcementBtn.visible = isFree && this.hasNews
    ui.m_piggyBankBtn.visible = isFree && this.hasPiggyBank
    ui.m_timeBundleBtn.visible = isFree && this.hasBundle
    if (!isFree) this.checkWxAwardPanelVisible()
  }

  /** The award for coming from another game goes before the random diamond. */
  checkWxAwardPanelVisible(forced?: boolean): void {
    const panel = this.ui.m_wxAwardPanel
    const hasSceneAward = this.home.wxSceneInfo !== taken && Global.PLAT_MODE === PlatMode.WX
    panel.visible = forced ?? (this.isFree && !this.home.inOthersHome && (hasSceneAward || this.home.randomGemVisible))
    if (panel.visible) panel.m_statusCtl.selectedIndex = forced || hasSceneAward ? 0 : 1
    keepPlaying(panel.m_rotateAni, panel.visible)
  }

  setTimeLimitedBundleDisplay(leftTime: number, type = 1): void {
    const button = this.ui.m_timeBundleBtn
    this.hasBundle = leftTime > 0
    this.updateMainPanel()
    if (!this.hasBundle) return
    button.m_typeCtl.selectedIndex = type - 1
    button.m_time.text = formatSecondToHHMMSS(leftTime / 1000)
  }

  setPiggyBankBtnDisplay(visible: boolean, shakes: boolean, leftTime: number): void {
    const button = this.ui.m_piggyBankBtn
    this.hasPiggyBank = visible
    this.updateMainPanel()
    if (!visible) return
    keepPlaying(button.m_rotationAni, shakes)
    button.m_leftTime.visible = leftTime > 0 && leftTime <= day
    if (button.m_leftTime.visible) button.m_leftTime.text = formatSecondToHHMMSS(leftTime / 1000)
  }

  /** It swells while coins fly in. It shrinks also when it has been hidden meanwhile. */
  playPiggyBankBtnAni(recover: boolean): void {
    const button = this.ui.m_piggyBankBtn
    if (recover || button.visible) button.scale(recover ? 1 : 1.1)
  }

  showAnnouncements({ announcementAvailable, announcementUnread }: DatedOffers): void {
    this.hasNews = announcementAvailable
    this.setAnnouncementRedDot(announcementUnread)
  }

  setAnnouncementRedDot(isShown: boolean): void {
    this.ui.m_announcementBtn.m_redDotCtl.selectedIndex = isShown ? 0 : 1
    this.hasNews ||= isShown
    this.updateMainPanel()
  }

  private get isFree(): boolean {
    return this.home.getCurFSMStatus() !== SceneState.EditingMode
  }

  private get ui() {
    return this.home.ui.m_panel_top
  }
}

/** Starts an endless movement unless it runs, or stops it. */
export function keepPlaying(movement: Transition, plays: boolean): void {
  if (!plays) movement.stop()
  else if (!movement.playing) movement.playLoop()
}
