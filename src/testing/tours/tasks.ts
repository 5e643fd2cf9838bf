import { applyArenaTaskProgress, applyTaskProgress } from '../../controller/taskProgress'
import { ViewType } from '../../core/ViewType'
import { DailyTaskTarget, Model } from '../../model/rules'
import { selectModel, tapTask } from '../tasks'
import type { Stop } from './Stop'

const achieved = (taskid: number) => [{ taskid, process: 1, status: 1 }]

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
      applyTaskProgress(achieved(3))
      return game.play(1200)
    },
    leave: (game) => game.tap('sureBtn'),
  },
  {
    kind: ViewType.arenaTaskAchieveWin,
    reach: (game) => {
      applyArenaTaskProgress(achieved(103), 0)
      return game.play(1200)
    },
    leave: (game) => game.tap('sureBtn'),
  },
]
