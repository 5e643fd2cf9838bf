import { GameProxy } from '../core/facade'
import { Global } from '../core/Global'
import { NoteName } from '../core/NoteName'
import { PlatConfig } from '../core/PlatConfig'
import { ProxyName } from '../core/ProxyName'
import { formatTime } from '../core/times'
import { ViewType } from '../core/ViewType'
import { windows } from '../core/windows'
import { clock } from '../engine'
import { GameConfigManager } from './config'
import { dailyStamps } from './dailyStamps'
import { ownStorage } from './ownStorage'
import { PlayerManager } from './PlayerManager'
import { serverTime } from './schedule'
import { MonthCardPage } from './vo'

export enum AutoOpenViewType {
  dailySign = 1,
  oneRecharge = 2,
  monthCard = 3,
  announcement = 4,
  piggyBank = 5,
}

/** The highest opens first. */
export enum AutoOpenViewOrder {
  dailySign = 20,
  oneRecharge = 10,
  monthCard = 30,
  announcement = 40,
  piggyBank = 9,
}

export interface AutoOpenViewVO {
  viewType: AutoOpenViewType
  order: AutoOpenViewOrder
}

type Kind = keyof typeof AutoOpenViewType

/** So many ms before its end, a month card reminds of itself. */
const reminderTime = 253_800_000

/** The windows that open by themselves when the own park comes on screen, one after the other. */
export class AutoOpenViewCheckProxy extends GameProxy {
  private queue: AutoOpenViewVO[] = []

  /** Finds the windows that are due. Those that were still waiting are dropped. */
  initAutoViews(): void {
    const tests: [Kind, () => boolean][] = [
      ['dailySign', () => isFirstToday(dailyStamps.dailySign)],
      ['monthCard', () => isCardEnding() && isFirstToday(dailyStamps.monthCard)],
      ['announcement', () => hasNews() && isFirstToday(dailyStamps.announcement)],
      ['piggyBank', () => this.isPiggyBankDue()],
    ]
    this.queue = tests
      .filter(([, test]) => passes(test))
      .map(([kind]) => ({ viewType: AutoOpenViewType[kind], order: AutoOpenViewOrder[kind] }))
      .sort((a, b) => b.order - a.order)
  }

  getViewSize(): number {
    return this.queue.length
  }

  /** The panels go at once, the next window comes after so many ms. */
  openView(delay = 0): void {
    const next = this.queue.shift()
    if (!next) return
    this.sendNotification(NoteName.ENTER_POPWINDOW_MODE)
    if (delay > 0) clock.delay(delay, () => this.open(next))
    else this.open(next)
  }

  /** For a window that hands on when it closes: the next one comes, or else the home screen. */
  openNextOrLeave(delay = 0): void {
    if (this.getViewSize()) this.openView(delay)
    else this.sendNotification(NoteName.DISPOSE_ALL_WINDOW)
  }

  private open({ viewType }: AutoOpenViewVO): void {
    const openers: Record<AutoOpenViewType, () => void> = {
      [AutoOpenViewType.dailySign]: () => windows.openWindow(ViewType.dailySignWin, false),
      [AutoOpenViewType.oneRecharge]: () => windows.openWindow(ViewType.giftBoxWin1, false),
      [AutoOpenViewType.monthCard]: () => windows.openWindow(ViewType.monthCardWin, false, MonthCardPage.reminder),
      [AutoOpenViewType.announcement]: () => this.sendNotification(NoteName.OPEN_ANNOUNCEMENT_WINDOW),
      [AutoOpenViewType.piggyBank]: () => this.sendNotification(NoteName.OPEN_PIGGY_BANK_WINDOW),
    }
    openers[viewType]()
  }

  /** Only the first look after a login counts. */
  private isPiggyBankDue(): boolean {
    const player = this.facade.retrieveProxy(ProxyName.PLAYER_PROXY)
    if (player.store.piggyBankAutoShowWhenLogin) return false
    player.store.piggyBankAutoShowWhenLogin = true
    return player.isPiggyBankFull()
  }
}

/** A test that fails leaves out its own window only. */
function passes(test: () => boolean): boolean {
  try {
    return test()
  } catch (error) {
    console.error(error)
    return false
  }
}

/** True once on each of the device's days, and never during the tutorial. */
function isFirstToday(key: string): boolean {
  if (PlayerManager.instance.guideStep !== 0 || formatTime(Number(ownStorage.get(key))) === formatTime(clock.now)) return false
  ownStorage.set(key, String(Math.floor(clock.now)))
  return true
}

function isCardEnding(): boolean {
  const left = PlayerManager.instance.monthCardEndTime - serverTime()
  return Global.MONTHCARD && PlatConfig.CanPay && left > 0 && left < reminderTime
}

const hasNews = () => GameConfigManager.instance.getAnnouncementInfoByType(1).length > 0

declare module '../core/facade' {
  interface Proxies {
    AUTO_OPEN_CHECK_PROXY: AutoOpenViewCheckProxy
  }
}
