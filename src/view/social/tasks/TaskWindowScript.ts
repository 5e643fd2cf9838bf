/*
 * Shows two lists of tasks on two tabs and raises events for what the player taps. init binds the
 * buttons, picks the tab and asks for the lists, which arrive later through initWithData. Both
 * lists share drawRow and add an award display of their own. A tap on an unfinished row ends in
 * ClickCell, which carries the tab along with the id because the two kinds of task are looked up
 * by different config methods.
 */
import { PlatConfig } from '../../../core/PlatConfig'
import { formatNumber } from '../../../core/Utils'
import { ViewEvent } from '../../../core/ViewEvent'
import { event } from '../../../engine'
import type { UiObject } from '../../../kit'
import { type ArenaTaskConfigVO, GameConfigManager, type TaskConfigVO } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import type { DailyTaskVO, TaskLists } from '../../../model/vo'
import { type UI_ArenaTaskListItem, UI_TaskAwardDetailPanel, type UI_TaskListItem, type UI_TaskWin } from '../../../ui'
import { showInterstitial } from '../../events/interstitial'
import { ShopWindowEvent } from '../../shop/ShopWindowEvent'
import { WindowBaseScript } from '../../windows/WindowBaseScript'
import { showArenaAward, showDailyAward } from './awards'

export const TaskWindowEvent = {
  Share: event('Share'),
  ClickCell: event<[TaskTab, id: number]>('ClickCell'),
}

/**
 * The values double as page indexes of m_viewCtl in showTab, so they must keep to the order of its
 * pages.
 */
export enum TaskTab {
  daily = 0,
  arena = 1,
}

type Row = UI_TaskListItem | UI_ArenaTaskListItem

/** The daily tasks and those of the arena, as they stood when it opened. */
export class TaskWindowScript extends WindowBaseScript<UI_TaskWin> {
  readonly windowName = 'TaskWindow'

  init(tab: TaskTab): void {
    const { m_close, m_share, m_addCoin, m_addGem, m_tab_1, m_tab_2 } = this.ui
    this.bindClose(m_close)
    m_share.visible = PlatConfig.CanShare
    this.onGuardedTap(m_share, () => this.raise(TaskWindowEvent.Share))
    this.onDoorTap(m_addCoin, () => this.raise(ShopWindowEvent.OpenCoinShopWin))
    this.onDoorTap(m_addGem, () => this.raise(ShopWindowEvent.OpenDiamondShopWin))
    // Both amounts are read once, here; nothing in this class refreshes them while the window
    // stays open.
    m_addCoin.m_label_number.text = formatNumber(PlayerManager.instance.coin)
    m_addGem.m_label_number.text = formatNumber(PlayerManager.instance.diamond)
    m_tab_1.title = '每\n日\n任\n务'
    m_tab_1.m_title.fontSize = 28
    m_tab_1.onTap(this, this.showTab, TaskTab.daily)
    m_tab_2.title = '竞\n技\n场\n任\n务'
    m_tab_2.onTap(this, this.showTab, TaskTab.arena)
    this.showTab(tab)
    // Asked for last, so that the tab and the buttons are ready even if the lists come at once.
    this.raise(ViewEvent.ASK_FOR_TASK_DATA)
  }

  initWithData({ daily, arena }: TaskLists): void {
    const { m_list_daily, m_list_arena } = this.ui
    const config = GameConfigManager.instance
    // Every listed id must be known to the config, since drawRow reads task.condition without a
    // check. The same holds for the arena below.
    m_list_daily.drawRow(this, (index: number, row: UI_TaskListItem) => {
      const task = config.getTaskDataById(daily[index].id)!
      this.drawRow(row, TaskTab.daily, daily[index], task)
      showDailyAward(row, task)
    })
    m_list_arena.drawRow(this, (index: number, row: UI_ArenaTaskListItem) => {
      const task = config.getArenaTaskInfoById(arena[index].id)!
      this.drawRow(row, TaskTab.arena, arena[index], task)
      showArenaAward(row.m_node, UI_TaskAwardDetailPanel, task)
    })
    m_list_daily.isVirtual = m_list_arena.isVirtual = true
    m_list_daily.count = daily.length
    m_list_arena.count = arena.length
  }

  protected override closeAll(): void {
    super.closeAll()
    showInterstitial()
  }

  private showTab(tab: TaskTab): void {
    const { m_viewCtl, m_tab_1, m_tab_2 } = this.ui
    m_viewCtl.selectedIndex = tab
    // Page 1 marks the chosen tab and page 0 the other: with arena chosen, m_tab_1 gets 0 and
    // m_tab_2 gets 1.
    m_tab_1.m_c1.selectedIndex = Number(tab === TaskTab.daily)
    m_tab_2.m_c1.selectedIndex = Number(tab === TaskTab.arena)
  }

  private drawRow(row: Row, tab: TaskTab, { id, progress }: DailyTaskVO, task: TaskConfigVO | ArenaTaskConfigVO): void {
    const { m_progress: bar, m_label_progress: label } = row.m_progress
    const isComplete = progress >= task.condition
    row.m_icon.url = `taskIcon/${task.iconUrl}.png`
    row.m_taskTitle.text = task.title
    // Rounded down, so an unfinished task never shows a full bar: 199 of 200 gives 99. A condition
    // of 0 is complete at progress 0 and never gets to the division.
    bar.value = isComplete ? 100 : Math.floor((100 * progress) / task.condition)
    label.text = isComplete ? '完成' : `${progress}/${task.condition}`
    label.fontSize = isComplete ? 26 : 28
    row.m_n1.visible = !isComplete
    // TypeScript can't call a generic method on one of two classes.
    const button: UiObject = row
    // A virtual list reuses its rows, so a finished task has to take off the tap that an
    // unfinished one may have left on the same row.
    if (isComplete) button.offTap(this, this.choose)
    else button.onTap(this, this.choose, tab, id)
  }

  private choose(tab: TaskTab, id: number): void {
    // A tap that arrives once the window is no longer open is dropped.
    if (this.isOpen) this.raise(TaskWindowEvent.ClickCell, tab, id)
  }
}
