/*
 * Tells the window factory how to build the five task windows: which script and mediator belong to
 * each type, and how the arguments given on opening reach the script's own start method. The hint
 * window has no mediator, as it raises nothing.
 */
import { ViewType } from '../../../core/ViewType'
import type { DailyTaskTarget } from '../../../model/rules'
import type { DailyTaskVO, LostCentreAward } from '../../../model/vo'
import { type WindowRows, windowRow } from '../../windows/factory'
import { LostCentreTaskInfoWindowMediator, LostCentreTaskInfoWinScript } from './lostCentre'
import {
  ArenaTaskAchieveWindowMediator,
  ArenaTaskAchieveWindowScript,
  TaskAchieveWindowMediator,
  TaskAchieveWindowScript,
  TaskTipWindowScript,
} from './popups'
import { TaskWindowMediator } from './TaskWindowMediator'
import { type TaskTab, TaskWindowScript } from './TaskWindowScript'

/**
 * `satisfies` checks the rows against WindowRows but keeps the exact argument types of each init.
 */
export const taskWindows = {
  [ViewType.taskWin]: windowRow({
    script: TaskWindowScript,
    mediator: TaskWindowMediator,
    init: (script, _, tab: TaskTab) => script.init(tab),
  }),
  [ViewType.lostCentreWin]: windowRow({
    script: LostCentreTaskInfoWinScript,
    mediator: LostCentreTaskInfoWindowMediator,
    // Both arguments may be left out, so the window also opens without an achievement or award.
    init: (script, _, achieve?: boolean, award?: LostCentreAward) => script.init(achieve, award),
  }),
  [ViewType.taskAchieveWin]: windowRow({
    script: TaskAchieveWindowScript,
    mediator: TaskAchieveWindowMediator,
    init: (script, _, task: DailyTaskVO) => script.initTaskWithData(task),
  }),
  [ViewType.arenaTaskAchieveWin]: windowRow({
    script: ArenaTaskAchieveWindowScript,
    mediator: ArenaTaskAchieveWindowMediator,
    // Same argument type as above, but this script looks the id up among the arena tasks.
    init: (script, _, task: DailyTaskVO) => script.initTaskWithData(task),
  }),
  [ViewType.dailyTaskTipWin]: windowRow({ script: TaskTipWindowScript, init: (script, _, goal: DailyTaskTarget) => script.init(goal) }),
} satisfies WindowRows
