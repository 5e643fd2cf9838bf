import { ConstForGame } from '../../../core/Const'
import { EngineEvent } from '../../../engine'
import { KitEvent, uiRoot } from '../../../kit'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { giftBoxNumber } from '../../../model/rules'
import type { DatedOffers, MainSceneData } from '../../../model/vo'
import type { HomeSceneScript } from '../HomeSceneScript'

/** Where the drawer rests and how large it is, and the scales between which two of its buttons pulse. */
const looks = {
  normal: { x: ConstForGame.Pos_X_ActivityPanel, scale: 1, giftBox: [1, 1.1], freeDiamond: [0.9, 1.05] },
  notched: { x: ConstForGame.Pos_X_ActivityPanel_IphoneX, scale: 0.7, giftBox: [0.8, 0.9], freeDiamond: [0.8, 0.9] },
}
/** The drawer's scale on a screen more than twice as wide as high. */
const flatScale = 0.8
/** How far the drawer swings beyond its place. */
const swing = 20
/** The middle of the piggy bank's button: where the savings fly to, and the least it keeps from the drawer's edge. */
const piggyBank = { x: 201, clear: 46 }

/** The home screen's side of the activity drawer: where it stands, and which offers it gets. */
export class ActivityPanel {
  private readonly look

  constructor(private readonly home: HomeSceneScript) {
    const { panel, buttons } = this
    this.look = home.isNotched ? looks.notched : looks.normal
    this.fitStage()
    panel.on(EngineEvent.resized, this, this.fitStage)
    panel.on(KitEvent.sized, this, this.pushPiggyBank)
    this.resetActPanelActionSet(100)
    for (const [{ m_scale: pulse }, [usual, larger]] of [
      [buttons.m_OneRechargeBtn, this.look.giftBox],
      [buttons.m_freeDiamondBtn, this.look.freeDiamond],
    ] as const) {
      for (const [i, scale] of [usual, larger, usual].entries()) pulse.setValue(`scale_${i + 1}`, scale)
      pulse.play()
    }
  }

  /** The drawer slides far enough to be out of view at this width. */
  resetActPanelActionSet(width: number): void {
    const { m_moveIn, m_moveOut } = this.home.ui.m_panel_left
    const { panel } = this
    const { x: rest } = this.look
    const away = -rest - width - 50
    if (!this.home.panels.social.isMoving) panel.x = rest
    for (const [i, x] of [away, away, rest + swing, rest].entries()) m_moveIn.setValue(`actPanel_${i + 1}`, x, panel.y)
    for (const [i, x] of [rest, rest + swing, away].entries()) m_moveOut.setValue(`actPanel_${i + 1}`, x, panel.y)
  }

  fill(data: MainSceneData): void {
    const pays = this.home.supportPayment
    const { curLimitActivityId, curActivityId } = PlayerManager.instance
    const giftBox = this.setGiftBoxBtnVisible(false)
    const [timeLimited, trialCard] = [pays && curLimitActivityId > 0, curActivityId > 0]
    const [monthCard, dailySign, invitation, unusual] = [pays, true, true, true]
    this.home
      .getActivityButtonScript()
      ?.setBtnsVisible(
        pays && data.fiveRechargeVisible,
        timeLimited,
        pays && data.firstRecharge,
        giftBox,
        !pays,
        monthCard,
        trialCard,
        pays && data.dailyRechargeBundleAvailable,
        dailySign,
        invitation,
        data.midAutumnFestivalVisible,
        data.luckCatVisible,
        unusual,
      )
  }

  /** A new day brings offers and takes others away. */
  update(today: DatedOffers): void {
    const pays = this.home.supportPayment
    const drawer = this.home.getActivityButtonScript()
    drawer?.setFiveRechargeButtonVisible(pays && today.fiveRechargeVisible, true)
    drawer?.setDailyRechargeBundleBtnVisible(pays && today.dailyRechargeBundleAvailable, true)
    drawer?.setMidAutumnFestivalBtnVisible(today.midAutumnFestivalVisible, true)
    drawer?.setLuckBtnVisible(today.luckCatVisible, true)
    drawer?.setFreeDiamondBtnVisible(!pays, true)
  }

  /** Offers the gift box that follows the last one bought, and tells whether there is one. */
  setGiftBoxBtnVisible(refresh: boolean): boolean {
    if (!this.home.supportPayment) return false
    const { giftBuyId } = PlayerManager.instance
    const isOpen = GameConfigManager.instance.getGiftBoxInfoById(giftBuyId + 1)?.open === 1
    this.home.getActivityButtonScript()?.setGiftBoxBtnVisible(isOpen, refresh)
    if (isOpen) this.buttons.m_OneRechargeBtn.m_loader.url = `ui://activity/giftbox${giftBoxNumber(giftBuyId + 1)}`
    return isOpen
  }

  private fitStage(): void {
    this.panel.scale(uiRoot.width > 2 * uiRoot.height ? flatScale : this.look.scale)
    this.pushPiggyBank()
  }

  /** The drawer starts open, and would hide it. */
  private pushPiggyBank(): void {
    const edge = this.look.x + this.panel.width * this.panel.scaleX
    this.home.ui.m_panel_top.m_piggyBankBtn.x = Math.max(piggyBank.x, edge + piggyBank.clear)
  }

  private get panel() {
    return this.home.ui.m_panel_left.m_actvityBtnPanel
  }

  private get buttons() {
    return this.panel.m_buttonPanel.m_list
  }
}
