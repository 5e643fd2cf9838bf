import { GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import type { DailyTaskTarget } from '../model/rules'
import type { UI_TaskListItem, UI_TaskWin } from '../ui'
import type { Game } from './game'
import { showItem } from './map'
import { topUi } from './windows'

/** How a test finds its way in the task window. */

/** Scrolls through the list that is shown, and gives each row while it is in view. */
export function* taskRows(): Generator<UI_TaskListItem> {
  const { m_viewCtl, m_list_daily, m_list_arena } = topUi() as UI_TaskWin
  const list = m_viewCtl.selectedIndex ? m_list_arena : m_list_daily
  for (let i = 0; i < list.count; i++) {
    list.scrollTo(i)
    yield list.childAt(i) as UI_TaskListItem
  }
}

/** Opens the window from the park, and taps the first task with this goal. */
export async function tapTask(game: Game, goal: DailyTaskTarget, wait = 2000): Promise<void> {
  const { taskConfig, arenaTaskConfig } = GameConfigManager.instance
  const daily = taskConfig.find(({ target }) => target === goal)
  const { title } = daily ?? arenaTaskConfig.find(({ target }) => target === goal)!
  await game.tap('task')
  if (!daily) await game.tap('tab_2', 0)
  for (const row of taskRows()) if (row.m_taskTitle.text === title) return game.tap(row, wait)
  throw new Error(`No row says "${title}".`)
}

export async function selectModel(game: Game, model: number): Promise<void> {
  const { realId } = PlayerManager.instance.buildings.find(({ cfgId }) => cfgId === model)!
  await game.tap(await showItem(game, realId))
}
