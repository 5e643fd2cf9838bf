/*
 * Shows two popups for achieved tasks, daily and arena, and a third with a hint. The achievement
 * scripts look the task up in the config tables by the id they receive, fill in its title and
 * award, and on the button raise a close event before they remove the top window. The daily
 * mediator passes that event on as a notification, while the arena one uses it to bring up the
 * next finished task.
 */
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewEvent } from '../../../core/ViewEvent'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { DailyTaskTarget } from '../../../model/rules'
import type { DailyTaskVO } from '../../../model/vo'
import { type UI_ArenaTaskAchieveWin, type UI_TaskAchieveWin, UI_TaskAwardDetailBigPanel, type UI_TaskTipWin } from '../../../ui'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { WindowMediator } from '../../windows/WindowMediator'
import { showArenaAward, showDailyAward } from './awards'

/** What closing a popup means: several can follow each other, and are closed as fast as one taps. */
const seen = 'achievement seen'

/** Tells of an achieved daily task. The server has paid for it already. */
export class TaskAchieveWindowScript extends WindowBaseScript<UI_TaskAchieveWin> {
  readonly windowName = 'TaskAchieveWindow'

  /**
   * Only the id of the given value is read; title and award come from the table. An id without a
   * row there would fail at the title.
   */
  initTaskWithData({ id }: DailyTaskVO): void {
    const task = GameConfigManager.instance.getTaskDataById(id)!
    this.ui.m_taskContent.text = task.title
    showDailyAward(this.ui, task)
    this.ui.m_sureBtn.onTap(this, this.close).meaning = seen
  }

  private close(): void {
    this.raise(ViewEvent.CLOSE_SINGLE_POP_WINDOW)
    windows.removeTop()
  }
}

export class TaskAchieveWindowMediator extends WindowMediator<TaskAchieveWindowScript> {
  override onRegister(): void {
    this.relay(ViewEvent.CLOSE_SINGLE_POP_WINDOW, NoteName.CLOSE_SINGLE_POP_WINDOW)
  }
}

export class ArenaTaskAchieveWindowScript extends WindowBaseScript<UI_ArenaTaskAchieveWin> {
  readonly windowName = 'ArenaTaskAchieveWindow'

  initTaskWithData({ id }: DailyTaskVO): void {
    const task = GameConfigManager.instance.getArenaTaskInfoById(id)!
    this.ui.m_taskContent.text = task.title
    showArenaAward(this.ui.m_node, UI_TaskAwardDetailBigPanel, task)
    this.ui.m_sureBtn.onTap(this, this.close).meaning = seen
  }

  private close(): void {
    this.raise(ViewEvent.CLOSE_SINGLE_POP_WINDOW)
    windows.removeTop(false)
  }
}

export class ArenaTaskAchieveWindowMediator extends WindowMediator<ArenaTaskAchieveWindowScript> {
  override onRegister(): void {
    this.hear(ViewEvent.CLOSE_SINGLE_POP_WINDOW, this.showNext)
  }

  /**
   * With no finished arena task left the chain ends here. close() raises the event before it
   * removes the window, so the next one is asked for 100 ms later, when removeTop has run and
   * cannot take the new window instead.
   */
  private showNext(): void {
    if (this.facade.retrieveProxy(ProxyName.TASK_PROXY).getArenaFinishTask().length)
      clock.delay(100, () => this.sendNotification(NoteName.OPEN_ARENA_TASK_ACHIEVE_WINDOW))
  }
}

/** The place in the table of the hint that explains strays. */
const strayHint = 5

/** Explains a task that has no place to lead to. */
export class TaskTipWindowScript extends WindowBaseScript<UI_TaskTipWin> {
  readonly windowName = 'TaskTipWindow'

  init(goal: DailyTaskTarget): void {
    // Only saveStrayDinosaur has a hint. Other goals, or a table with fewer than six rows, leave
    // both texts empty.
    const hint = goal === DailyTaskTarget.saveStrayDinosaur ? GameConfigManager.instance.promptConfig.at(strayHint) : undefined
    this.ui.m_title.text = hint?.name ?? ''
    this.ui.m_des.text = hint?.des ?? ''
    this.ui.m_close.onTap(this, this.goBack)
  }
}
