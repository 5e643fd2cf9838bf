import { afterVideo, isVideoRunning, logEvent } from '../../controller/video'
import { type Answers, Facade } from '../../core/facade'
import { Leisure, whenFree } from '../../core/later'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import type { Component } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { serverTime } from '../../model/schedule'
import type { BuildingVO } from '../../model/vo'
import type { UI_ADFreeCoin, UI_CoinThrowWin2 } from '../../ui'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { HandingOnMediator } from './HandingOnMediator'
import { showInterstitial } from './interstitial'

/** ms from the window's closing to the alert with the coins. */
const alertAfter = 1000

const store = () => PlayerManager.instance

/** A window that offers coins for a video, and closes when they have come. */
abstract class CoinVideoScript<Ui extends Component> extends WindowBaseScript<Ui> {
  /** The name under which its video is logged. */
  protected abstract readonly event: string
  /** Whether this window has asked for coins: otherwise those that come are for the video of an earlier one. */
  hasAsked = false

  /** A second reply may come while it slides out. */
  close(): void {
    if (!this.isClosed) this.closeAll()
  }

  protected playVideo(force = false): void {
    const ask = () => {
      this.hasAsked = true
      Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).collectAdCoin()
    }
    afterVideo(this.event, ask, { force })
  }
}

/** Whether the remote configuration has this player watch a video that he hasn't asked for. */
function isVideoDue(): boolean {
  const { lastWatchAdTime, forceTime, level, forceLevel, forceTimes, forceTimesNum, activeTimes, activeTimesNum } = store()
  return (
    lastWatchAdTime + 1000 * forceTime < serverTime() && level >= forceLevel && forceTimes < forceTimesNum && activeTimes < activeTimesNum
  )
}

/** More coins after a dinosaur's harvest. */
export class CoinThrowWinScript extends CoinVideoScript<UI_CoinThrowWin2> {
  readonly windowName = 'CoinThrowWindow'
  protected readonly event = '获得额外金币'
  /** The shelter that was collected. */
  building!: BuildingVO
  private coins = 0
  private hasForced = false

  init(building: BuildingVO, coins: number): void {
    const { ui } = this
    this.building = building
    this.coins = coins
    ui.m_value.text = coins
    this.showBonus()
    this.onGuardedTap(ui.m_ad_btn, () => this.playVideo(false))
    ui.m_close.onTap(this, this.closeOrForce)
    logEvent('金币奖励界面打开', store().userId)
  }

  /** Writes what the video is worth, which another harvest that was on its way can raise. */
  showBonus(): void {
    const { nextAdCollectNum: bonus } = store()
    this.ui.m_mulValue.text = bonus
    this.ui.m_mul.setVars({ value: this.coins > 0 ? Math.floor(bonus / this.coins) : 0 })
  }

  /** Only once: where no video can be shown, the window would never close. Nor is another forced on him while one is on its way. */
  private closeOrForce(): void {
    if (this.hasForced || isVideoRunning() || !isVideoDue()) {
      this.close()
      return
    }
    this.hasForced = true
    this.playVideo(true)
    logEvent('金币翻倍强制广告', store().userId)
  }
}

export class CoinThrowWinMediator extends HandingOnMediator<CoinThrowWinScript> {
  protected override answers(): Answers {
    return {
      [NoteName.COLLECT_COIN_OK]: () => this.view.showBonus(),
      [NoteName.AD_GOLD_OK]: ({ collectNum }) => {
        if (!this.view.hasAsked) return this.view.showBonus()
        this.sendNotification(NoteName.AD_GOLD_FLY_COIN, [{ collectNum, collectExp: 0 }, this.view.building.realId])
        this.view.close()
      },
    }
  }
}

/** Coins for whoever is short of them. */
export class AdFreeCoinScript extends CoinVideoScript<UI_ADFreeCoin> {
  readonly windowName = 'AdFreeCoinWindow'
  protected readonly event = '金币不足-获得额外金币'

  init(): void {
    this.onGuardedTap(this.ui.m_ad_btn, () => this.playVideo(false))
    this.ui.m_close.onTap(this, this.decline)
    logEvent('金币不足界面打开', store().userId)
  }

  showAmount(): void {
    this.ui.m_value.text = store().nextAdCollectNum
  }

  private decline(): void {
    this.close()
    showInterstitial()
  }
}

export class AdFreeCoinMediator extends HandingOnMediator<AdFreeCoinScript> {
  override onRegister(): void {
    this.server.getAdCoinInfo()
  }

  protected override answers(): Answers {
    return {
      [NoteName.REFRESH_AD_GOLD]: () => this.view.showAmount(),
      [NoteName.AD_GOLD_OK]: ({ collectNum }) => {
        if (!this.view.hasAsked) return this.view.showAmount()
        this.view.close()
        const tell = () => windows.openWindow(ViewType.alertGoldWin, false, collectNum)
        clock.delay(alertAfter, () => whenFree('free coins', Leisure.screen, tell))
      },
    }
  }
}
