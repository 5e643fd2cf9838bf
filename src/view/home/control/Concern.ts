import { type Answers, type Carried, Facade, notify } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { SceneManager, SceneName } from '../../../core/SceneManager'
import { type WindowArguments, windows } from '../../../core/windows'
import { type Answer, type AnyEvent, type EventName, tellDropped } from '../../../engine'
import type { HomeSceneScript } from '../HomeSceneScript'
import { SceneState } from '../modes'

/** One share of the home mediator's work. The timers that it keys by itself end with the scene. */
export abstract class Concern {
  constructor(protected readonly view: HomeSceneScript) {}

  /** Its methods by the notifications that they answer. */
  answers?(): Answers
  /** Begins to hear events of the scene's node. */
  listen?(): void
  /** The park's commands are there; the mediator hears no notification yet. */
  start?(): void
  stop?(): void

  protected get player() {
    return Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)
  }

  protected get server() {
    return Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  }

  protected send<Name extends NoteName>(name: Name, ...body: Carried<Name>): void {
    notify(name, ...body)
  }

  protected raise<Args extends unknown[]>(event: EventName<Args>, ...args: NoInfer<Args>): void {
    this.view.owner.raise(event, ...args)
  }

  protected hear<Args extends unknown[]>(event: AnyEvent<Args>, method: Answer<Args>): void {
    this.view.owner.on(event, this, method)
  }

  /** Turns an event of the view into a notification, which carries the same. */
  protected relay<Name extends NoteName>(event: AnyEvent<Carried<Name>>, note: Name): void {
    this.hear(event, (...body) => notify(note, ...body))
  }

  /** A late answer to his tap opens its window only where he has tapped. What he hasn't asked for uses `whenFree`. */
  protected get isStillThere(): boolean {
    const isIdle = this.isIdle(SceneState.NormalMode, SceneState.SelectedMode)
    if (!isIdle) tellDropped('its answer has come while the player is at something else')
    return isIdle
  }

  /** In his own park, and at nothing else. */
  protected isIdle(...modes: SceneState[]): boolean {
    return !this.view.inOthersHome && this.isAtRest(...modes)
  }

  protected isAtRest(...modes: SceneState[]): boolean {
    return !windows.getViewSize() && this.isIn(...modes)
  }

  /** On the way to another scene he is in none: a window that opened then would outlive the park. */
  protected isIn(...modes: SceneState[]): boolean {
    return SceneManager.instance.currentSceneName === SceneName.HomeScene && modes.includes(this.view.getCurFSMStatus())
  }

  protected get isGuided(): boolean {
    return Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)?.step !== undefined
  }

  /** Moves the panels away and opens a window. */
  protected popUp<Kind extends keyof WindowArguments>(kind: Kind, ...args: WindowArguments[Kind]): void {
    this.send(NoteName.ENTER_POPWINDOW_MODE)
    windows.openWindow(kind, false, ...args)
  }
}
