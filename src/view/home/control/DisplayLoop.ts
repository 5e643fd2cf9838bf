import { type Answers, Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { type Day, dateIsEqual, localDay } from '../../../core/times'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { serverTime } from '../../../model/schedule'
import { PiggyBankStatusType } from '../../../model/vo'
import { SceneState } from '../modes'
import { Duty } from './Duty'

const second = 60
const halfAnHour = 1800 * second
const piggyBankLasts = 86_400_000

interface PiggyBankDisplay {
  visible: boolean
  /** It shakes: there is something to take out. */
  ani: boolean
  leftTime: number
}

const readDay = (date: string): Day => {
  const [year, month, day] = date.split('-').map(Number)
  return { year, month, day }
}

/** Both days count; they are written as 2019-9-9. */
function compareActivityDate({ startTime, endTime }: { startTime: string; endTime: string }): boolean {
  const today = localDay(clock.now)
  return dateIsEqual(readDay(startTime), today) <= 0 && dateIsEqual(today, readDay(endTime)) <= 0
}

/** What changes on the screen just because time passes: bundle, piggy bank, five-day recharge and the extra keeper. */
export class DisplayLoop extends Duty {
  private timeLimitedBundleShow = false
  /** Its window waits until the player has done with what has brought it about. */
  private isBundleDue = false

  override answers(): Answers {
    return {
      [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW]: this.showTimeLimitedBundle,
      [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE]: this.hideTimeLimitedBundle,
      [NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW]: () => {
        this.isBundleDue = false
      },
      [NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY]: ({ visible, ani, leftTime }: PiggyBankDisplay) =>
        this.view.setPiggyBankBtnDisplay(visible, ani, leftTime),
      [NoteName.ACTIVITY_PIGGY_BANK_PLAY_SCALE]: (recover) => this.view.playPiggyBankBtnAni(recover),
      [NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT]: this.offerPiggyBank,
    }
  }

  override start(): void {
    clock.frameLoop(second, this, this.updateSceneDisplay)
    clock.frameLoop(halfAnHour, this, this.updateRarely)
  }

  private offerPiggyBank(): void {
    if (this.player.isPiggyBankFull() && this.isIdle(SceneState.NormalMode)) this.send(NoteName.OPEN_PIGGY_BANK_WINDOW)
  }

  /** What the player hasn't asked for stays out of a tutorial as well. */
  protected override isIdle(...modes: SceneState[]): boolean {
    const isGuided = Facade.instance.retrieveProxy(ProxyName.GUIDE_PROXY)?.step !== undefined
    return !isGuided && super.isIdle(...modes)
  }

  private updateSceneDisplay(): void {
    if (this.timeLimitedBundleShow) this.setTimeLimitedBundlePanelView()
    if (this.isBundleDue && this.isIdle(SceneState.NormalMode, SceneState.SelectedMode)) this.send(NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW)
    this.checkPiggyBank()
  }

  private updateRarely(): void {
    this.checkFiveRechargeBtnVisible()
    if (!this.view.inOthersHome) this.send(NoteName.REFRESH_MAIN_SCENE_DISPLAY)
  }

  private showTimeLimitedBundle(withWindow: boolean): void {
    this.timeLimitedBundleShow = true
    this.setTimeLimitedBundlePanelView()
    this.isBundleDue = withWindow
  }

  private hideTimeLimitedBundle(): void {
    this.timeLimitedBundleShow = this.isBundleDue = false
    this.view.setTimeLimitedBundleDisplay(-1)
  }

  private setTimeLimitedBundlePanelView(): void {
    const offer = this.player.getTimeLimitedBundleInfo()
    const bundle = offer && !offer.isBuy && GameConfigManager.instance.getTimeLimitedBundleInfoById(offer.id)
    const left = bundle ? offer.openTimeStamp + 1000 * bundle.lastTime - serverTime() : 0
    if (bundle && left > 1000) this.view.setTimeLimitedBundleDisplay(left, bundle.type)
    else this.send(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE)
  }

  /** A bank whose time is up ends, and the next check opens a new one. */
  private checkPiggyBank(): void {
    const bank = this.player.getPiggyBankInfo()
    const { notExist, notFull } = PiggyBankStatusType
    if (bank.status === -2) return
    if (bank.status === notExist && bank.endTimeStamp <= serverTime())
      Object.assign(bank, { status: notFull, endTimeStamp: serverTime() + piggyBankLasts })
    const left = bank.endTimeStamp - serverTime()
    const ends = bank.status > notExist && left < 0
    if (ends) bank.status = notExist
    const visible = bank.status > notExist
    const display: PiggyBankDisplay = { visible, ani: this.player.isPiggyBankFull(), leftTime: visible ? left : ends ? 0 : -1 }
    this.send(NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY, display)
  }

  /** Any activity that runs today will do, not only the one that the player takes part in. */
  private checkFiveRechargeBtnVisible(): void {
    const running = GameConfigManager.instance.getAllFiveRechargeActivity().find(compareActivityDate)
    this.view.setFiveRechargeBtnVisibleFlagAfterCheck(running !== undefined)
  }
}
