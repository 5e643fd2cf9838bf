/*
 * Lets the player earn the month card's house by watching videos. A tap on a pane, or on the main
 * button while videos are still due, asks the mediator for a video; one watched to the end is
 * reported to the server, and the answer comes back as a notification with the new count. refresh
 * turns that count into open panes, and once the house is earned the main button starts placing
 * it.
 */
import { type Answers, Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { waitForHost } from '../../core/waiting'
import { windows } from '../../core/windows'
import { event, tellDropped } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { Model, TrialStatus, trialVideos } from '../../model/rules'
import type { TrialInfo } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import type { UI_MonthCardExpWin } from '../../ui'
import { placeInPark } from '../common/placeInPark'
import { WindowBaseScript } from '../windows/WindowBaseScript'
import { WindowMediator } from '../windows/WindowMediator'
import { periodWords } from './periodWords'

export const MonthCardExpEvent = { Unlock: event('Unlock'), CONSTRUCT: event('') }

/** The month card's house behind nine panes, of which each video opens one. */
export class MonthCardExpWinScript extends WindowBaseScript<UI_MonthCardExpWin> {
  readonly windowName = 'MonthCardExpWinScript'
  private status = TrialStatus.watching

  init({ status, watchTimes }: TrialInfo): void {
    const { ui } = this
    const { curActivityId } = PlayerManager.instance
    const activity = GameConfigManager.instance.activityConfig.get(curActivityId)
    ui.m_loader.url = `res/activity/${curActivityId}_ground.png`
    if (activity) ui.m_text.text = `活动时间：${periodWords(activity)}`
    // Has to be set before refresh, which reads it.
    this.status = status
    for (const pane of this.panes) this.onGuardedTap(pane, this.unlock)
    this.onGuardedTap(ui.m_constructBtn, this.goOn)
    this.bindClose(ui.m_close)
    this.refresh(watchTimes)
  }

  /** Whoever has the house, from here or with a card of his own, finds the windows open: there is only one for each. */
  refresh(watchTimes: number): void {
    const { ui } = this
    // The notification brings only a count, so the step from watching to earned is made here, when
    // the count equals trialVideos.
    if (this.status === TrialStatus.watching && watchTimes === trialVideos) this.status = TrialStatus.earned
    const hasHouse = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getBuildingByModelId(Model.diamondHouse) !== undefined
    const isDone = hasHouse || this.status === TrialStatus.placed
    // The index starts at 0: after 4 videos the panes m_n1 to m_n4 are hidden and m_n5 to m_n9
    // still cover the house.
    for (const [i, pane] of this.panes.entries()) pane.visible = !isDone && i >= watchTimes
    ui.m_constructBtn.enabled = ui.m_n25.visible = !isDone
    ui.m_n26.visible = isDone
  }

  private get panes() {
    // as const keeps the numbers as literal types, so that the compiler knows each key from m_n1
    // to m_n9.
    return ([1, 2, 3, 4, 5, 6, 7, 8, 9] as const).map((i) => this.ui[`m_n${i}`])
  }

  private unlock(): void {
    this.raise(MonthCardExpEvent.Unlock)
  }

  private goOn(): void {
    // One button serves both stages: it asks for a video until the status leaves watching, and
    // from then on for the house.
    if (this.status === TrialStatus.watching) this.unlock()
    else this.raise(MonthCardExpEvent.CONSTRUCT)
  }
}

export class MonthCardExpWinMediator extends WindowMediator<MonthCardExpWinScript> {
  override onRegister(): void {
    this.hear(MonthCardExpEvent.Unlock, this.watchVideo)
    this.hear(MonthCardExpEvent.CONSTRUCT, () => placeInPark(Model.diamondHouse, NewBuildingFrom.MONTH_CARD_EXP))
  }

  protected override answers(): Answers {
    return { [NoteName.REQUEST_MONTH_CARD_EXP_AD_OK]: ({ watchTimes }) => this.view.refresh(watchTimes) }
  }

  private watchVideo(): void {
    // While an earlier reward is still awaited no new video is opened, so two rewards are never
    // pending from here at once.
    if (this.server.claimEarned()) {
      tellDropped('an earlier reward is still awaited')
      return
    }
    const video = Plat.instance.openRewardAD()
    waitForHost(video)
    // A video that was broken off resolves to false and ends quietly without a reward. The alert
    // belongs to a rejected promise, when no video could be shown.
    video.then(
      (isWatched) => isWatched && this.server.earn(() => this.server.monthCardExpWatchAD()),
      () => windows.openWindow(ViewType.alertWin, false, text('tip'), text('video_load_fail')),
    )
  }
}
