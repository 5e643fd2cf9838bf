/*
 * Presents the running tribe activity with both point totals, a progress bar and three reward
 * boxes. The config tables supply the texts and targets, the activity info from the server
 * supplies the points and which boxes are already opened. A tapped box goes as an event to the
 * mediator, which opens the window with its contents. When the server confirms an award, the
 * mediator has the view mark that box as opened.
 */
import type { Answers } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { formatNumber } from '../../../core/Utils'
import { ViewType } from '../../../core/ViewType'
import { showTip, windows } from '../../../core/windows'
import { GameConfigManager, type UnionActivityDataConfig } from '../../../model/config'
import type { UnionActivityInfo } from '../../../model/vo'
import type { UI_ActivityHall } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { UnionEvent } from '../events'
import { LureScript } from './LureScript'

/** The running activity's rows, if the tables have them all. */
export function activityOf({ activityId }: UnionActivityInfo) {
  const config = GameConfigManager.instance
  // The id of the info is that of a schedule row, which in turn names the activity. An activity 7
  // has its stages under 701, 702 and 703; a missing one drops out of the list, and fewer than
  // three give undefined.
  const dates = config.unionActivityScheduleConfig.get(activityId)
  const activity = dates && config.unionActivityInfoConfig.get(dates.activityId)
  if (!activity) return undefined
  const stages = [1, 2, 3].flatMap((stage) => config.unionActivityDataConfig.get(100 * activity.id + stage) ?? [])
  return stages.length === 3 ? { dates, activity, stages } : undefined
}

/** Each stage has a third of the bar, however far apart the targets are. */
export function progressOf(points: number, targets: readonly number[]): number {
  // With targets 100, 300 and 900, 200 points are halfway through the second stage: (50 + 100) / 3
  // makes 50. A target that is just met still belongs to its own stage, so 100 points give 33.
  // Beyond the last target nothing is found and the bar is full.
  const stage = targets.findIndex((target) => points <= target)
  if (stage < 0) return 100
  const from = targets[stage - 1] ?? 0
  return Math.floor(((100 * (points - from)) / (targets[stage] - from) + 100 * stage) / 3)
}

/**
 * "2024-05-06 00:00:00" becomes "24-05-06".
 */
const shortDate = (time: string) => time.slice(2, 10)

/** What the tribe collects points for, and a box for each of three targets. */
export class UnionActivityScript extends WindowBaseScript<UI_ActivityHall> {
  readonly windowName = 'UnionActivityWin'

  private get boxes() {
    return [this.ui.m_box1, this.ui.m_box2, this.ui.m_box3]
  }

  init(info: UnionActivityInfo): void {
    const { ui } = this
    const { guildPoint, selfPoint, rewardInfo } = info
    // Needs an info for which activityOf finds its rows; without them there is nothing to take
    // apart here.
    const { dates, activity, stages } = activityOf(info)!
    const targets = stages.map(({ point }) => point)
    ui.m_des.text = activity.desc
    ui.m_time.setVars({ time1: shortDate(dates.starttime), time2: shortDate(dates.endtime) })
    ui.m_unionPoint.text = formatNumber(guildPoint)
    ui.m_selfPoint.text = formatNumber(selfPoint)
    ui.m_n25.m_c1.selectedIndex = ui.m_c2.selectedIndex = activity.icon - 1
    ui.m_progress.m_title.visible = false
    ui.m_progress.value = progressOf(guildPoint, targets)
    for (const [i, label] of [ui.m_step1, ui.m_step2, ui.m_step3].entries()) label.text = formatNumber(targets[i])
    for (const [i, box] of this.boxes.entries()) {
      const isReached = guildPoint >= targets[i]
      if (isReached) box.node.attach(LureScript).start()
      this.onDoorTap(box, () => this.lookInto(stages[i], isReached))
      // "1,0,0" says that the first box has been opened. This must follow the start of the glow
      // above, since showOpened puts it to rest again.
      if (Number(rewardInfo.split(',')[i]) === 1) this.showOpened(i + 1)
    }
    this.onDoorTap(ui.m_previewBtn, () => windows.openWindow(ViewType.preViewUnionActivity))
    this.onDoorTap(ui.m_unionrankBtn, () => windows.openWindow(ViewType.unionRankWin))
    this.onDoorTap(ui.m_uniongiftBtn, this.goToGifts)
    this.bindClose(ui.m_closeBtn)
  }

  showOpened(stage: number): void {
    const box = this.boxes[stage - 1]
    box.m_c1.selectedIndex = 1
    box.touchable = false
    // A box below its target never got the script, hence the optional call.
    box.node.script(LureScript)?.rest()
  }

  private lookInto({ id }: UnionActivityDataConfig, isReached: boolean): void {
    // The tip doesn't end it: the contents are still shown, but with nothing to take.
    if (!isReached) showTip('目标未达成')
    this.raise(UnionEvent.CLICK_ACTIVITY_BOX, id, isReached)
  }

  private goToGifts(): void {
    this.closeAll()
    windows.openWindow(ViewType.unionGift, false)
  }
}

export class UnionActivityMediator extends WindowMediator<UnionActivityScript> {
  override onRegister(): void {
    this.hear(UnionEvent.CLICK_ACTIVITY_BOX, (id, isReached) =>
      windows.openWindow(ViewType.activityAwardRec, true, id, isReached, GameConfigManager.instance.unionActivityDataConfig.get(id)!),
    )
  }

  protected override answers(): Answers {
    return { [NoteName.REC_UINION_ACTIVITY_AWARD_OK]: ({ index }) => this.view.showOpened(index) }
  }
}
