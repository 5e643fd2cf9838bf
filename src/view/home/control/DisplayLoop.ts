/*
 * Keeps the time-bound parts of the home screen current. A frame loop runs updateSceneDisplay,
 * which redraws the bundle's countdown while timeLimitedBundleShow is set, moves the piggy bank
 * on, and at home also refreshes the dated offers. Notifications come in through answers() and
 * results leave through the view or as further notifications, some of which this class answers
 * itself: an expired bundle and each piggy bank check take that way round.
 */
import { datedOffers } from '../../../controller/park/sceneData'
import type { Answers } from '../../../core/facade'
import { forgetLatecomer, Leisure, whenFree } from '../../../core/later'
import { NoteName } from '../../../core/NoteName'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { nextBankEnd } from '../../../model/rules'
import { serverTime } from '../../../model/schedule'
import { PiggyBankStatusType } from '../../../model/vo'
import { SceneState } from '../modes'
import { Concern } from './Concern'

/**
 * Counted in frames, not ms: 60 frames make a second at 60 frames per second, and more when the
 * frame rate drops.
 */
const second = 60
const bundle = 'bundle'

/** What changes on the screen just because time passes: bundle, piggy bank, extra keeper, and what is offered on some days. */
export class DisplayLoop extends Concern {
  private timeLimitedBundleShow = false

  override answers(): Answers {
    return {
      [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW]: this.showTimeLimitedBundle,
      [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE]: this.hideTimeLimitedBundle,
      // However the window comes to be opened, one still waiting under this key is dropped, or it
      // would open a second time later.
      [NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW]: () => forgetLatecomer(bundle),
      [NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY]: ({ visible, ani, leftTime }) => this.view.setPiggyBankBtnDisplay(visible, ani, leftTime),
      [NoteName.ACTIVITY_PIGGY_BANK_PLAY_SCALE]: (recover) => this.view.playPiggyBankBtnAni(recover),
      [NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT]: this.offerPiggyBank,
    }
  }

  override start(): void {
    clock.frameLoop(second, this, this.updateSceneDisplay)
  }

  private offerPiggyBank(): void {
    // Unlike the bundle's window this one doesn't wait: if the player is guided or busy at this
    // moment, the offer lapses.
    if (this.player.isPiggyBankFull() && !this.isGuided && this.isIdle(SceneState.NormalMode)) this.send(NoteName.OPEN_PIGGY_BANK_WINDOW)
  }

  private updateSceneDisplay(): void {
    if (this.timeLimitedBundleShow) this.setTimeLimitedBundlePanelView()
    this.checkPiggyBank()
    // In another's park the bundle and the bank still count down; the rest is skipped.
    if (this.view.inOthersHome) return
    this.send(NoteName.REFRESH_MAIN_SCENE_DISPLAY)
    this.view.updateDatedOffers(datedOffers())
  }

  private showTimeLimitedBundle(withWindow: boolean): void {
    this.timeLimitedBundleShow = true
    this.setTimeLimitedBundlePanelView()
    if (withWindow) whenFree(bundle, Leisure.home, () => this.send(NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW))
  }

  private hideTimeLimitedBundle(): void {
    this.timeLimitedBundleShow = false
    forgetLatecomer(bundle)
    this.view.setTimeLimitedBundleDisplay(-1)
  }

  private setTimeLimitedBundlePanelView(): void {
    const offer = this.player.getTimeLimitedBundleInfo()
    // This local bundle is the configured offer and hides the module's key of the same name. It is
    // falsy if there is no offer, or if it is bought or unknown.
    const bundle = offer && !offer.isBuy && GameConfigManager.instance.getTimeLimitedBundleInfoById(offer.id)
    // With lastTime 60 the offer ends 60,000 ms after openTimeStamp. At 59,000 ms exactly 1000 are
    // left, which no longer counts, so the bundle is hidden.
    const left = bundle ? offer.openTimeStamp + 1000 * bundle.lastTime - serverTime() : 0
    if (bundle && left > 1000) this.view.setTimeLimitedBundleDisplay(left, bundle.type)
    else this.send(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE)
  }

  /** A bank whose time is up ends, and the next check opens the one that follows it. A full one stays. */
  private checkPiggyBank(): void {
    const bank = this.player.getPiggyBankInfo()
    const { notExist, notFull } = PiggyBankStatusType
    if (bank.status === -2) return
    const now = serverTime()
    const isOver = bank.status >= notExist && bank.endTimeStamp < now
    const ends = isOver && bank.status === notFull
    if (ends) bank.status = notExist
    else if (isOver) Object.assign(bank, { status: bank.status || notFull, endTimeStamp: nextBankEnd(bank.endTimeStamp, now) })
    // Read after the status has been changed above, so a bank that has just ended is already
    // invisible here.
    const [visible, ani] = [bank.status > notExist, this.player.isPiggyBankFull()]
    // An unfilled bank that ended at 9000 gives 0 at 10,000, once, on the check that ends it. An
    // invisible bank gives -1 otherwise.
    const leftTime = visible ? bank.endTimeStamp - now : ends ? 0 : -1
    this.send(NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY, { visible, ani, leftTime })
  }
}
