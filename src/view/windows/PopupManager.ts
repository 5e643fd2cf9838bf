import { notify } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { askedBy } from '../../core/waiting'
import { AlertErrorType, type Windows } from '../../core/windows'
import { clock, EngineEvent, stage } from '../../engine'
import { Shade } from '../../kit'
import { Plat } from '../../platform/Plat'
import { UI_HomeErrorTipsWin, UI_HomeErrorTipsWithImageWin } from '../../ui'
import { HomeErrorTipsScript, HomeErrorTipsWithImageScript } from '../dialogs/floatingTips'
import { isPlayedElsewhere, offerToGoOnHere } from '../dialogs/playedElsewhere'
import { buildWindow, factsOf, mediate, type ViewVO, type WindowRows } from './factory'
import { awaitFirstAnswers } from './firstAnswers'

/** Ms between a window's leaving and what follows it. */
const pause = 100

const hasNativeAd = (kind: ViewType) => factsOf(kind)?.place === 'besideAd'
const hidesBelow = ({ type, script }: ViewVO) => script.hideView && !factsOf(type)?.keepsBelow

/** Opens windows by kind and keeps them on a stack, of which only the top is in view. */
export class PopupManager implements Windows {
  static readonly instance = new PopupManager()
  /** Filled at the start, since the windows' scripts import this file. */
  private rows: WindowRows = {}
  /** Bottom first. */
  private readonly viewList: ViewVO[] = []
  private levelUp?: ViewVO
  /** Levels that were reached while the level-up window was showing an earlier one. */
  private readonly waitingLevels: number[] = []

  addKinds(rows: WindowRows): void {
    this.rows = { ...this.rows, ...rows }
  }

  /** The further arguments are the kind's own; a second layer has a back button. */
  openWindow(kind: ViewType, secondLayer = true, ...args: unknown[]): void {
    const [opened, asked] = askedBy(kind, () => this.open(kind, secondLayer, args))
    if (!opened) return
    if (asked.length && !factsOf(kind)?.opensFilled) void awaitFirstAnswers(opened, asked)
    notify(NoteName.WINDOW_OPENED, kind)
  }

  private open(kind: ViewType, secondLayer: boolean, args: unknown[]): ViewVO | undefined {
    const opened = this.build(kind, secondLayer, args)
    if (!opened) return undefined
    if (hasNativeAd(kind)) Plat.instance.showNativeAd()
    if (hidesBelow(opened)) this.getTop()?.script.hideWindow()
    this.viewList.push(opened)
    opened.view.once(EngineEvent.removed, this, this.reviveTwin, kind)
    opened.view.show()
    opened.script.showWindow()
    return opened
  }

  getTop(): ViewVO | undefined {
    return this.viewList.at(-1)
  }

  getViewSize(): number {
    return this.viewList.length
  }

  removeTop(showBelow = true): void {
    this.pop()?.script.disposeWindown(false)
    const below = this.getTop()
    if (showBelow && below) clock.delay(pause, () => this.bringBack(below))
  }

  /** Only the top slides out. Tells whether any window was open. */
  disposeAll(): boolean {
    if (!this.getTop()) return false
    this.removeTop(false)
    while (this.getTop()) this.pop()?.script.disposeWindown()
    return true
  }

  /** Closes every window at once. */
  clearViews(): void {
    while (this.getTop()) this.viewList.pop()?.script.disposeWindown()
  }

  /** Closes the top, and further windows until one of this kind is on top. */
  removeAllTopWithCertainView(kind: ViewType): void {
    while (this.viewList.length > 1 && this.viewList.at(-2)?.type !== kind) this.removeTop(false)
    this.removeTop()
  }

  /** Closes the dialog on top. What it was asked for happens once it is gone. */
  removeAlertWin(then?: (() => void) | null, showBelow = true): void {
    const dialog = this.viewList.pop()
    const below = this.getTop()
    dialog?.script.disposeWindown(false, () => {
      if (then) clock.delay(pause, then)
      if (showBelow && below && !below.script.isOpen) this.bringBack(below)
    })
  }

  /** The arena's dialog closes like any other. */
  removeDinosaurConfirmWin(then: (() => void) | null | undefined, showBelow: boolean): void {
    this.removeAlertWin(then, showBelow)
  }

  /** The level-up window stands above the stack and outlives whatever happens there. */
  openPlayerLevelUpWin(level: number): void {
    if (this.levelUp) {
      this.waitingLevels.push(level)
      return
    }
    this.levelUp = this.build(ViewType.playerLevelUpWin, false, [level])
    if (!this.levelUp) return
    const { view, script } = this.levelUp
    const shade = stage.add(new Shade().cover())
    view.once(EngineEvent.removed, shade, shade.destroy)
    stage.add(view.node).on(EngineEvent.resized, null, (higher: number) => view.move(view.x, view.y + higher / 2))
    script.showWindow()
  }

  closePlayerLevelUpWin(): void {
    const script = this.levelUp?.script
    if (!script || script.isClosed) return
    script.disposeWindown(false, () => {
      this.levelUp = undefined
      const level = this.waitingLevels.shift()
      if (level !== undefined) this.openPlayerLevelUpWin(level)
    })
  }

  offerToGoOnHere = offerToGoOnHere

  showNetErrorTips(kind?: AlertErrorType, text?: string, ms?: number): void {
    if (isPlayedElsewhere() || (kind === AlertErrorType.net_error && this.getTop()?.isBlank)) return
    stage.add(UI_HomeErrorTipsWin.createInstance().node).attach(HomeErrorTipsScript).init(kind, text, ms)
  }

  showErrorTipsWithImage(kind?: AlertErrorType, text?: string, ms?: number): void {
    stage.add(UI_HomeErrorTipsWithImageWin.createInstance().node).attach(HomeErrorTipsWithImageScript).init(kind, text, ms)
  }

  private build(kind: ViewType, secondLayer: boolean, args: unknown[]): ViewVO | undefined {
    const row = this.rows[kind]
    return row && factsOf(kind) && buildWindow(kind, row, secondLayer, args)
  }

  /** Slides a window in again, unless it has gone while it waited, or a newer one has taken its place in view. */
  private bringBack(window: ViewVO): void {
    const index = this.viewList.indexOf(window)
    const above = this.viewList.at(index + 1)
    if (index >= 0 && !(above && hidesBelow(above))) window.script.showWindow()
  }

  /** A window that has waited below another of its kind would do nothing without a mediator, not even bring the panels back. */
  private reviveTwin(kind: ViewType): void {
    const twin = this.viewList.findLast(({ type }) => type === kind)
    if (twin) mediate(kind, this.rows[kind]!, twin.script)
  }

  private pop(): ViewVO | undefined {
    const top = this.viewList.pop()
    if (top && hasNativeAd(top.type)) Plat.instance.hideNativeAd()
    return top
  }
}
