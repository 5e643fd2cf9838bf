import { Facade, GameProxy } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { PlatConfig } from '../../../core/PlatConfig'
import { ProxyName } from '../../../core/ProxyName'
import { text } from '../../../core/text'
import { ViewType } from '../../../core/ViewType'
import { windows } from '../../../core/windows'
import { clock, EngineEvent, type Node, stage } from '../../../engine'
import { type Component, findDeep, type UiObject, uiRoot } from '../../../kit'
import { TileEvent } from '../../../map/items/TileEvent'
import { GameConfigManager, type GuideVO } from '../../../model/config'
import { lastArenaStep, Model } from '../../../model/rules'
import { checkCondition } from './condition'
import { GuideDisplay } from './GuideDisplay'

const StepType = { welcome: 1, dialog: 2 }
/** Steps that the code knows by number. */
const Step = { afterHatchery: 17, deselectsAtOnce: 22, deselectsLater: 28, firstOfArena: 200 }
const frames = { poll: 10, glide: 90, deselect: 100, second: 60 }
/** Seconds in the dark that no work and no slow reply of the park's tutorial takes. */
const patience = 15

/** As a target: a tap anywhere on the map. */
const anyLand = '-1'
/** The replies that end a step with `waitXHR`. */
const confirmations: readonly string[] = [NoteName.FINISH_BUILD_BUILDING_OK, NoteName.FINISH_UPGRADE_DINOSAUR_OK, NoteName.EXPAND_LAND_OK]
/** The requests that finish a work, and what is told when one has come to nothing. */
const finishes: readonly string[] = [NoteName.MAP_FINISH_BUILD, NoteName.FINISH_UPGRADE_DINOSAUR]
const finishFailures: readonly string[] = [NoteName.FINISH_BUILD_BUILDING_FAIL, NoteName.FINISH_UPGRADE_DINOSAUR_FAIL]
/** What is told when the tap that ended a step has asked for something in vain. */
const startFailures: readonly string[] = [
  NoteName.BUY_BUILDING_FAIL,
  NoteName.UPGRADE_DINOSAUR_FAIL,
  NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND_FAIL,
  NoteName.EXPAND_LAND_FAIL,
]

const rowOf = (step: number) => GameConfigManager.instance.getGuideConfigByStep(step)
const isLaidOut = ({ width, height }: UiObject) => width !== stage.width && width !== 1 && height !== 1

/**
 * Walks through the rows of the table `guide`. A step waits for its start condition, shows its words, waits for its target,
 * arms that with arrow and hole, and ends by a tap on it or by a notification.
 */
export class GuideProxy extends GameProxy {
  /** None before the start and after the end. */
  step?: GuideVO
  guiding = false
  private stepBefore?: GuideVO
  private reqClickEmptyLand = false
  private searched: Node = stage
  private root: Component = uiRoot
  private display?: GuideDisplay
  /** What the engine listens to. */
  private target?: UiObject
  /** The place of a target on the map. */
  private place?: Node | null
  private secondsInDark = 0

  /** Where targets are looked for, and what holds dialog and mask. */
  setRoot(searched: Node, root: Component): void {
    this.searched = searched
    this.root = root
  }

  /** Begins where the row of this step says to resume. */
  start(step: number): void {
    this.stop()
    this.facade.setNotifyCallback(this, this.watchNotify)
    this.display = new GuideDisplay(this.root, () => this.skip())
    this.guiding = true
    this.secondsInDark = 0
    if (step < Step.firstOfArena) clock.frameLoop(frames.second, this, this.watchDark)
    this.begin(rowOf(rowOf(step)?.rebootStep ?? 0))
  }

  /** Ends the run without saving or announcing. */
  stop(): void {
    if (!this.display) return
    this.facade.setNotifyCallback()
    clock.clearAll(this)
    this.letGo()
    this.display.dispose()
    this.display = this.step = this.stepBefore = undefined
  }

  override onRemove(): void {
    this.stop()
  }

  nextStep(): void {
    if (this.step) this.leave(this.step, this.step.nextStep)
  }

  preStep(): void {
    this.goBack(this.step?.preStep)
  }

  hideArrow(): void {
    this.target?.off(EngineEvent.removed, this, this.targetLeft)
    this.display?.hideArrow()
  }

  hideDialog(): void {
    this.display?.hideDialog()
  }

  hideMask(): void {
    this.display?.hideMask()
  }

  // From step to step

  private begin(step?: GuideVO): void {
    if (!step) {
      this.finish()
      return
    }
    this.step = step
    // It points at the button that shares a result.
    if (step.step === lastArenaStep && !PlatConfig.CanShare) {
      this.nextStep()
      return
    }
    // Also where a run begins: a window opened by an early tap would lie under the mask.
    if (step.endBtnMask) this.display?.resetMask()
    if (step.step === Step.deselectsAtOnce) this.deselect()
    if (step.step === Step.deselectsLater) clock.frameOnce(frames.deselect, this, this.deselect)
    if (!step.waitMenu) clock.frameLoop(frames.poll, this, this.checkStart)
  }

  private leave(step: GuideVO, next?: number): void {
    this.letGo()
    this.hideDialog()
    this.hideMask()
    this.stepBefore = step
    if (step.save) this.sendNotification(NoteName.SAVE_GUIDE_STEP, step.step)
    if (next === undefined) this.facade.removeProxy(this)
    else this.begin(rowOf(next))
  }

  private skip(): void {
    this.guiding = false
    this.finish()
  }

  private finish(): void {
    this.sendNotification(NoteName.SAVE_GUIDE_STEP, 0)
    this.sendNotification(NoteName.GUIDE_FINISHED)
    this.facade.removeProxy(this)
  }

  /** Nothing that the step was waiting for may act on the next one. */
  private letGo(): void {
    for (const waiting of [this.checkStart, this.show, this.arm, this.point, this.deselect]) clock.clear(this, waiting)
    this.reqClickEmptyLand = false
    this.hideArrow()
    this.target?.node.offAll(this)
    if (this.place) this.place.hitArea = undefined
    this.target = this.place = undefined
  }

  private deselect(): void {
    this.sendNotification(NoteName.MAP_SELECT_BUILDING)
  }

  private watchNotify(name: string, body: unknown): void {
    const { step } = this
    if (!step) return
    if (name === NoteName.MAP_FINISH_BUILD && (body as number[])[0] === Model.hatchingCentre)
      this.leave(step, Math.max(step.nextStep, Step.afterHatchery))
    else if (finishes.includes(name)) {
      // A second tap would ask again.
      if (step.waitXHR) this.awaitAnswer()
    } else if (name === NoteName.MAP_SELECT_BUILDING) {
      if (this.reqClickEmptyLand) this.nextStep()
    } else if (name === NoteName.BUTTON_CHANGED_SHOW_TV) {
      if (step.waitMenu) this.checkStart()
    } else if (name === NoteName.GUIDE_CLICK_EMPTY_IN_VIEW || (step.waitXHR && confirmations.includes(name))) this.nextStep()
    else if (finishFailures.includes(name)) this.goBack(step.rebootStep)
    else if (startFailures.includes(name)) this.goBack(this.stepBefore?.rebootStep)
  }

  /** The step has been done as it says, but for the server's answer. */
  private awaitAnswer(): void {
    this.hideDialog()
    this.display?.resetMask()
  }

  private goBack(step?: number): void {
    if (!step) return
    this.letGo()
    this.hideDialog()
    this.begin(rowOf(step))
  }

  /**
   * When there is nothing to tap for long, as after an egg has hatched by itself while the player was away, the park is loaded again:
   * with it comes the step that fits it.
   */
  private watchDark(): void {
    this.secondsInDark = this.display?.isDark ? this.secondsInDark + 1 : 0
    if (this.secondsInDark <= patience) return
    this.stop()
    this.sendNotification(NoteName.BACK_HOME)
  }

  // Within a step

  private checkStart(): void {
    const { step } = this
    if (!step || !checkCondition(step.startCond) || !findDeep(step.startUI, this.searched)) return
    clock.clear(this, this.checkStart)
    clock.once(step.delay, this, this.show, step)
    this.pollEnd()
  }

  private show(step: GuideVO): void {
    if (step.mask.length) this.display?.showMask()
    if (step.type === StepType.welcome) windows.openWindow(ViewType.welcome, false, text(step.title), text(step.content))
    if (step.type === StepType.dialog) this.display?.showDialog(step, step.step >= Step.firstOfArena)
  }

  private pollEnd(): void {
    clock.frameLoop(frames.poll, this, this.checkEnd)
  }

  private checkEnd(): void {
    const { step } = this
    const holder = step?.endBtn && findDeep(step.endUI, this.searched)
    if (!holder) return
    this.reqClickEmptyLand = step.endBtn === anyLand
    const target = !this.reqClickEmptyLand && findDeep(step.endBtn, holder.node)
    if (!target || !isLaidOut(target)) return
    clock.clear(this, this.checkEnd)
    clock.once(step.delay, this, this.arm, step, target)
  }

  private arm(step: GuideVO, target: UiObject): void {
    if (!target.node.onStage) {
      // It has gone during the delay.
      this.pollEnd()
      return
    }
    this.target?.node.offAll(this)
    this.target = target
    switch (step.endBtn) {
      case '40001':
        this.armMapItem(step, target, [43, 51])
        break
      case '20012':
        this.armMapItem(step, target, [41, 48])
        break
      // The arena's windows end the next four themselves.
      case 'guideFormationNode':
        this.showArrow(step, target, true)
        this.display?.showMaskByTarget(target, true)
        break
      case 'aniNode':
      case 'resultGuideNode':
        this.showArrow(step, target)
        this.sendNotification(NoteName.GUIDE_DONE_IN_ONE_CERTAIN_STEP, step.step)
        break
      case 'dinoFormationguideBtn':
        this.showArrow(step, target)
        break
      // All of the window is bright. Its own button closes it, and that ends the step.
      case 'contentArea':
        this.point(step, target)
        break
      default:
        target.onTap(this, this.nextStep)
        this.point(step, target)
    }
  }

  /** The view is centred on the cell, near which a new park has the item. */
  private armMapItem(step: GuideVO, target: UiObject, cell: readonly [x: number, y: number]): void {
    this.sendNotification(NoteName.MAP_FOCUS_ON, cell)
    // All that the hole shows around it is a touch on it, also where something behind it can be seen.
    this.place = target.node.parent
    if (this.place) this.place.hitArea = target.node.hitArea
    if (!step.waitXHR) target.once(TileEvent.SELECT_CONFIRM, this, this.nextStep)
    if (step.endBtnMask) clock.frameOnce(frames.glide, this, this.point, step, target)
    else this.point(step, target)
  }

  private point(step: GuideVO, target: UiObject): void {
    // Whoever taps at once is never met by the clock while it is bright.
    this.secondsInDark = 0
    this.showArrow(step, target, step.endBtnMask)
    if (step.endBtnMask) this.display?.showMaskByTarget(target)
  }

  private showArrow(step: GuideVO, target: UiObject, hasHole = false): void {
    this.display?.showArrow(target, step, hasHole)
    if (step.arrowDir) target.on(EngineEvent.removed, this, this.targetLeft)
  }

  private targetLeft(): void {
    this.hideArrow()
    this.pollEnd()
    this.preStep()
  }
}

/** Starts a tutorial. The proxy goes with the end of one, so the next gets a new one. */
export function startGuide(step: number): void {
  const facade = Facade.instance
  const guide = facade.retrieveProxy(ProxyName.GUIDE_PROXY) ?? new GuideProxy(ProxyName.GUIDE_PROXY)
  facade.registerProxy(guide)
  guide.setRoot(stage, uiRoot)
  guide.start(step)
}

declare module '../../../core/facade' {
  interface Proxies {
    GUIDE_PROXY: GuideProxy | undefined
  }
}
