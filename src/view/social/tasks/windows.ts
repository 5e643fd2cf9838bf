import { ViewType } from '../../../core/ViewType'
import type { DailyTaskTarget } from '../../../model/rules'
import type { DailyTaskVO } from '../../../model/vo'
import { type WindowRows, windowRow } from '../../windows/factory'
import {
  ArenaTaskAchieveWindowMediator,
  ArenaTaskAchieveWindowScript,
  TaskAchieveWindowMediator,
  TaskAchieveWindowScript,
  TaskTipWindowScript,
} from './popups'

export const taskWindows: WindowRows = {
  [ViewType.taskAchieveWin]: windowRow({
    script: TaskAchieveWindowScript,
    mediator: TaskAchieveWindowMediator,
    init: (script, _, task: DailyTaskVO) => script.initTaskWithData(task),
  }),
  [ViewType.arenaTaskAchieveWin]: windowRow({
    script: ArenaTaskAchieveWindowScript,
    mediator: ArenaTaskAchieveWindowMediator,
    init: (script, _, task: DailyTaskVO) => script.initTaskWithData(task),
  }),
  [ViewType.dailyTaskTipWin]: windowRow({ script: TaskTipWindowScript, init: (script, _, goal: DailyTaskTarget) => script.init(goal) }),
}
