/*
 * Decides which activity buttons are visible and leaves their arrangement and the sliding to a
 * `Drawer`. Each public setter combines the caller's wish with a condition of its own, updates
 * what the button shows, and changes its visibility. `init` has to come first, since the setters
 * and the drawer calls need the panel. Filling the drawer runs all setters, then lays out once and
 * opens it; the drawer reports its settled width to the home screen.
 */
import { ConstForGame } from '../../../core/Const'
import { PlatConfig } from '../../../core/PlatConfig'
import { Script } from '../../../engine'
import { uiOf } from '../../../kit'
import { PlayerManager } from '../../../model/PlayerManager'
import type { UI_HomePanel_Activity } from '../../../ui'
import { Drawer } from './Drawer'

/** The drawer's buttons, the most important first. */
const byImportance = [
  'm_unusualBtn',
  'm_luckCatBtn',
  'm_timelimitActivityBtn',
  'm_freeDiamondBtn',
  'm_OneRechargeBtn',
  'm_firstRechargeBtn',
  'm_monthCardBtn',
  'm_dailyRechargeBundleBtn',
  'm_dailySignBtn',
  'm_shareBtn',
  'm_midAutumnFestivalBtn',
  'm_fiveRechargeBtn',
  'm_monthCardExpBtn',
] as const

/**
 * Derived from the list, so a setter can't be made for a button that has no place in the order.
 */
type ButtonName = (typeof byImportance)[number]

/** The home screen slides the drawer away by its width. */
interface DrawerOwner {
  recoverChatPanel(): void
  resetActPanelActionSet(width: number): void
}

/** Which offers and events of the day have a button in the drawer. With `refresh`, a setter lays the buttons out anew. */
export class HomeActivityButtonControlScript extends Script {
  private panel!: UI_HomePanel_Activity
  private drawer!: Drawer

  /**
   * These fields are set before `init` has found the panel. That works because `setter` merely
   * remembers the name; the button is looked up at each call.
   */
  readonly setFiveRechargeButtonVisible = this.setter('m_fiveRechargeBtn')
  readonly setFirstRechargeBtnVisible = this.setter('m_firstRechargeBtn')
  readonly setGiftBoxBtnVisible = this.setter('m_OneRechargeBtn')
  readonly setMonthCardBtnVisible = this.setter('m_monthCardBtn')
  readonly setDailyRechargeBundleBtnVisible = this.setter('m_dailyRechargeBundleBtn')
  readonly setDailySignBtnVisible = this.setter('m_dailySignBtn')
  readonly setMidAutumnFestivalBtnVisible = this.setter('m_midAutumnFestivalBtn')
  readonly setLuckBtnVisible = this.setter('m_luckCatBtn')
  readonly setUnusualBtnVisible = this.setter('m_unusualBtn')
  /**
   * The condition is a function, so it is read anew at each call and not once when the field is
   * made.
   */
  readonly setShareButtonVisible = this.setter('m_shareBtn', () => PlatConfig.CanShare)
  /** It goes with the day's last video. */
  readonly setFreeDiamondBtnVisible = this.setter(
    'm_freeDiamondBtn',
    () => PlatConfig.CanWatchAD && PlayerManager.instance.adDiamondTimes > 0,
  )
  readonly setMonthCardExpBtnVisible = this.setter('m_monthCardExpBtn', () => PlatConfig.CanWatchAD)
  readonly setTimeLimitedActivityButtonVisible = this.setter('m_timelimitActivityBtn')

  /** A screen that isn't normal has a notch, which the drawer keeps clear of. */
  init(home: DrawerOwner, isNormalScreen: boolean): void {
    const x = isNormalScreen ? ConstForGame.Pos_X_ActivityPanel : ConstForGame.Pos_X_ActivityPanel_IphoneX
    this.panel = uiOf(this.owner) as UI_HomePanel_Activity
    // Where a button is missing, a tap would open what lies behind.
    this.panel.opaque = true
    this.drawer = new Drawer(this.panel, x, (width) => home.resetActPanelActionSet(width))
    // The home screen is passed along as the argument of `toggle`, which is why this class keeps
    // no reference to it.
    this.panel.m_drawerBtn.onTap(this, this.toggle, home)
  }

  /** Fills the drawer and opens it. */
  setBtnsVisible(
    ...flags: [
      fiveRecharge: boolean,
      timeLimitedActivity: boolean,
      firstRecharge: boolean,
      giftBox: boolean,
      freeDiamond: boolean,
      monthCard: boolean,
      monthCardExp: boolean,
      dailyRechargeBundle: boolean,
      dailySign: boolean,
      invitation: boolean,
      festival: boolean,
      luckyCat: boolean,
      unusualDinosaur: boolean,
    ]
  ): void {
    // The order must match the flags above, not `byImportance`: they are paired by index, and all
    // are booleans, so the compiler wouldn't notice a swap.
    const setters = [
      this.setFiveRechargeButtonVisible,
      this.setTimeLimitedActivityButtonVisible,
      this.setFirstRechargeBtnVisible,
      this.setGiftBoxBtnVisible,
      this.setFreeDiamondBtnVisible,
      this.setMonthCardBtnVisible,
      this.setMonthCardExpBtnVisible,
      this.setDailyRechargeBundleBtnVisible,
      this.setDailySignBtnVisible,
      this.setShareButtonVisible,
      this.setMidAutumnFestivalBtnVisible,
      this.setLuckBtnVisible,
      this.setUnusualBtnVisible,
    ]
    // No `refresh` is passed, so thirteen changes cost a single layout afterwards.
    for (const [i, set] of setters.entries()) set(flags[i])
    this.layOut()
    // Must follow the layout, because the open width depends on the number of columns counted
    // there.
    this.setPanelOpen(true)
    this.hideRedDot()
  }

  showCoveredButtons(): void {
    this.drawer.slide(true)
  }

  hideCoveredButtons(): void {
    this.drawer.slide(false)
  }

  setPanelOpen(open: boolean): void {
    this.drawer.set(open)
  }

  disposeActivityPanel(): void {
    // Takes the same object and method as `onTap` in `init`. Stopping the drawer ends a running
    // slide without settling it.
    this.panel.m_drawerBtn.offTap(this, this.toggle)
    this.drawer.stop()
  }

  private get buttons() {
    return this.panel.m_buttonPanel.m_list
  }

  private setter(name: ButtonName, isAllowed = () => true) {
    return (visible: boolean, refresh = false): void => {
      const button = this.buttons[name]
      const shows = !!visible && isAllowed()
      // Comes before the comparison, so a button that is already visible still gets its new count
      // or icon.
      if (shows) this.dress(name)
      if (shows === button.visible) return
      button.visible = shows
      // Without a refresh, the other buttons keep their places until the next layout.
      if (refresh) this.layOut()
    }
  }

  /** Some buttons show what is on offer now. */
  private dress(name: ButtonName): void {
    const { adDiamondTimes, curLimitActivityId, curActivityId } = PlayerManager.instance
    if (name === 'm_freeDiamondBtn') this.buttons[name].m_freeCount.text = String(adDiamondTimes)
    if (name === 'm_timelimitActivityBtn') this.buttons[name].m_n2.url = `res/timeactivity/${curLimitActivityId}_icon.png`
    if (name === 'm_monthCardExpBtn') this.buttons[name].m_n2.url = `res/activity/${curActivityId}_icon.png`
  }

  private layOut(): void {
    // Hidden buttons leave no gaps, and the first three visible ones fill the column that stays in
    // sight when folded. Seven visible buttons make three columns and an open width of 115 * 3 + 5
    // = 350.
    this.drawer.layOut(byImportance.map((name) => this.buttons[name]).filter(({ visible }) => visible))
  }

  private toggle(home: DrawerOwner): void {
    home.recoverChatPanel()
    this.hideRedDot()
    // `isOpen` changes at the end of a slide, so a tap on the way asks for the direction already
    // taken, and the drawer ignores it.
    this.drawer.slide(!this.drawer.isOpen)
  }

  private hideRedDot(): void {
    this.panel.m_showRedDot.selectedIndex = 1
  }
}
