import { Facade } from '../../core/facade'
import { ProxyName } from '../../core/ProxyName'
import { ViewEvent } from '../../core/ViewEvent'
import { isWaiting } from '../../core/waiting'
import { windows } from '../../core/windows'
import {
  type Answer,
  type AnyEvent,
  type Cancel,
  clock,
  EngineEvent,
  type EventName,
  ease,
  event,
  Script,
  tellDropped,
  tween,
} from '../../engine'
import { type Component, type UiObject, uiOf, uiRoot, type Window } from '../../kit'

/** Raised on a window's display object at the end of its slides. */
export const WindowBaseEvent = {
  showAniComplete: event('showAniComplete'),
  hideAniComplete: event('hideAniComplete'),
}

const slideTime = 800
/**
 * By then a window that slides in has reached its place, about which it swings for the rest of the time; and one that slides out has left
 * the screen. Nobody sees the rest, and waiting for it would keep the park dark and deaf.
 */
const wayTime = 440

/**
 * The life that all windows share: slides, guarded taps, closing. A window's own script adds what it shows, in the method that its row calls
 * or in `onEnable`, which runs once, when the window comes onto the stage.
 */
export abstract class WindowBaseScript<Ui extends Component = Component> extends Script {
  /** Others tell the top window by it. */
  abstract readonly windowName: string
  /** The content pane. */
  ui!: Ui
  /** What it was opened for, where that can be done only once. */
  protected purpose?: unknown
  /** What has last been asked for in it, to close it. */
  private asked?: () => void
  /** From the end of a slide in to the end of a slide out. */
  isShowing = false
  /** Whether the window below slides out when this one opens. */
  hideView = true
  private heading: 'in' | 'out' | 'gone' = 'out'
  private stopSlide?: Cancel

  get window(): Window {
    return uiOf(this.owner) as Window
  }

  /** In view, or on its way there. */
  get isOpen(): boolean {
    return this.heading === 'in'
  }

  /** On its way out for good, or gone. */
  get isClosed(): boolean {
    return this.heading === 'gone'
  }

  get isOnTop(): boolean {
    return windows.getTop()?.script === this
  }

  /** Whether a tap may ask for something: not while the answer to an earlier one is on its way, for it may change all that the window shows. */
  get touchAvailable(): boolean {
    if (this.isClosed) tellDropped('its window has been closed', this.windowName)
    else if (isWaiting()) tellDropped('its window waits for an answer', this.windowName)
    else return true
    return false
  }

  override onAwake(): void {
    this.ui = this.window.content as Ui
    this.owner.on(EngineEvent.resized, this, this.stayOutOfView)
  }

  showWindow(done?: () => void): void {
    if (this.isClosed) return
    this.heading = 'in'
    this.window.isDrawn = true
    this.owner.cameAt = clock.time
    this.owner.standsSince = clock.time + wayTime
    this.ui.y = outOfView()
    this.slide(0, () => {
      this.isShowing = true
      done?.()
      this.owner.raise(WindowBaseEvent.showAniComplete)
    })
  }

  hideWindow(done?: () => void): void {
    if (this.isClosed) return
    this.heading = 'out'
    this.slideOut(() => {
      this.isShowing = this.window.isDrawn = false
      this.stayOutOfView()
      done?.()
      this.owner.raise(WindowBaseEvent.hideAniComplete)
    })
  }

  /** Ends the window, at once or after a slide. From now on it answers no touch: a second tap would act on the window below. */
  disposeWindown(atOnce = true, done?: () => void): void {
    this.heading = 'gone'
    this.owner.enabled = false
    const end = () => {
      this.isShowing = false
      done?.()
      this.viewDestructor()
    }
    if (atOnce) end()
    else this.slideOut(end)
  }

  /** For a window that a reply may close: a second tap or a late reply would otherwise close the one below. */
  closeIfOnTop(): void {
    if (this.isOnTop) windows.removeTop()
  }

  /**
   * Closes this window once what it asks for within this call has been done, however late that comes out. It stays for what has been asked
   * for in it since, and so does one that has been opened since, unless it was opened for the same.
   */
  closeOnceDone(ask: () => void): void {
    const purpose = this.purpose ?? ask
    this.asked = ask
    const onDone = () => {
      const top = windows.getTop()?.script as this | undefined
      if (top?.constructor === this.constructor && (top.purpose ?? top.asked) === purpose) windows.removeTop()
    }
    Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).handle({ onDone }, ask)
  }

  /** Everything in the window goes with it, and so do the script's keyed timers. Extend it for what lives elsewhere. */
  viewDestructor(): void {
    this.stopSlide?.()
    this.owner.raise(ViewEvent.DISPOSE)
    clock.clearAll(this)
    this.window.dispose()
  }

  /**
   * A tap calls a method of this script, unless the window has only just come or waits for an answer. Binding a button again replaces what
   * it did.
   */
  protected onGuardedTap(button: UiObject, method: () => void): void {
    this.mustBeSeen(button)
    this.onDoorTap(button, method)
  }

  /** The same for a button that only leads to another window: whoever knows its place needn't wait until he sees it. */
  protected onDoorTap(button: UiObject, method: () => void): void {
    button.onTap(this, this.guardedTap, method)
  }

  /**
   * The button closes all windows and gives the home screen back, also while an answer is awaited. Whoever gives something up by that must
   * have seen it.
   */
  protected bindClose(button: UiObject, givesUp = false): void {
    button.onTap(this, this.closeAll)
    this.mustBeSeen(button, givesUp)
  }

  /** The button leads back to the window below; only a second layer shows it. */
  protected bindBack(button: UiObject, secondLayer: boolean): void {
    button.visible = secondLayer
    button.onTap(this, this.goBack)
  }

  protected closeAll(): void {
    this.raise(ViewEvent.DISPOSE_ALL_WINDOW)
    windows.disposeAll()
  }

  protected goBack(): void {
    windows.removeTop()
  }

  /** Tells the mediator. */
  protected raise<Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>): void {
    this.owner.raise(event, ...args)
  }

  /** Calls a method of this script for an event that the mediator raises. */
  protected hear<Args extends unknown[]>(event: AnyEvent<Args>, method: Answer<Args>): void {
    this.owner.on(event, this, method)
  }

  /** For what spends something, gives it up or can't be undone without being bound above, and for a button that does so only at times. */
  protected mustBeSeen({ node }: UiObject, must = true): void {
    node.isFinal = must
  }

  private guardedTap(method: () => void): void {
    if (this.touchAvailable) method.call(this)
  }

  /** A stage that has grown would bring a waiting window to light. */
  private stayOutOfView(): void {
    if (this.heading === 'out') this.ui.y = outOfView()
  }

  private slideOut(done: () => void): void {
    this.slide(outOfView(), done, wayTime)
  }

  private slide(goal: number, done: () => void, ms = slideTime): void {
    const { ui } = this
    let isThere = false
    const place = {
      get y() {
        return ui.y
      },
      set y(y: number) {
        ui.y = y
        // Nobody aims at what swings for a moment, but at where it will stand.
        isThere ||= goal === 0 && y <= 0
        ui.node.swing = isThere ? { x: 0, y } : undefined
      },
    }
    this.stopSlide?.()
    this.stopSlide = tween(place, { y: goal }, ms, (moment) => ease.elasticInOut((moment * ms) / slideTime), done)
  }
}

const outOfView = () => uiRoot.height + 100
