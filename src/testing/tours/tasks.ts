/*
 * Leads to the task windows, by tapping or by handing the task proxy news of a finished task, as
 * if the server had sent it. The latter spares the tour from fulfilling a task.
 */
import { Facade } from '../../core/facade'
import { ProxyName } from '../../core/ProxyName'
import { ViewType } from '../../core/ViewType'
import { DailyTaskTarget, Model } from '../../model/rules'
import { selectModel, tapTask } from '../tasks'
import type { Stop } from './Stop'

const achieved = (taskid: number) => [{ taskid, process: 1, status: 1 }]
/**
 * Looked up when a stop runs, since the proxy belongs to the running game and not to the loading
 * of this module.
 */
const tasks = () => Facade.instance.retrieveProxy(ProxyName.TASK_PROXY)

export const tasksTour: readonly Stop[] = [
  { kind: ViewType.taskWin, reach: (game) => game.tap('task'), pages: ['tab_2'] },
  { kind: ViewType.dailyTaskTipWin, reach: (game) => tapTask(game, DailyTaskTarget.saveStrayDinosaur) },
  {
    kind: ViewType.lostCentreWin,
    reach: async (game) => {
      await selectModel(game, Model.lostCentre)
      await game.tap('finderBtn')
    },
  },
  {
    kind: ViewType.taskAchieveWin,
    reach: (game) => {
      tasks().hear({ changeTaskInfo: achieved(3) })
      return game.play(1200)
    },
    leave: (game) => game.tap('sureBtn'),
  },
  {
    kind: ViewType.arenaTaskAchieveWin,
    reach: (game) => {
      tasks().hear({ arenaChangeTaskInfo: achieved(103) })
      // The ordinary news shows its window by itself, but the arena's is shown by this second
      // call.
      tasks().showAchievedInArena()
      return game.play(1200)
    },
    leave: (game) => game.tap('sureBtn'),
  },
]
