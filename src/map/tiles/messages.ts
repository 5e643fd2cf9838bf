import type { NoteName } from '../../core/NoteName'
import type { Choice, DailyTaskOperateType, DailyTaskTarget } from '../../model/vo'
import type { FriendWork } from '../../net/operations'
import type { MapHistoryVO } from '../items/MapHistoryVO'
import type { TileBuildingTipType } from '../tips/TileBuildingTipType'

/** Bodies of notifications that several kinds of tile hear. */

/** A daily task leads the player to an item or to a land slot. */
export type GoTo = [realId: number | undefined, slot: number | undefined, operation: DailyTaskOperateType, target: DailyTaskTarget]

/** The cell at which the task's item stands. Nobody reads the last value. */
export type Found = readonly [realId: number, x: number, y: number, operation?: DailyTaskOperateType, unread?: 0]

/** The camera has arrived after so many ms. */
export const goToTime = 500

/** A visitor has sped up a work, unless it had ended already. */
export type FriendHelp = [timesLeft: number, work: FriendWork, isOver?: boolean]

declare module '../../core/facade' {
  interface Notes {
    /** What is selected; without one the selection ends. */
    [NoteName.MAP_SELECT_BUILDING]: Choice | undefined
    [NoteName.MAP_TIP_SELECT]: number
    [NoteName.START_UPDATE_CONSTRUCTION_STATE]: number
    /** To show or to remove, by the dinosaur's model. */
    [NoteName.MAP_DINOSAUR_TIP_CHANGE]: { show: 1 | 2; id: number; type: TileBuildingTipType }

    [NoteName.MAP_MOVE_BUILDING]: MapHistoryVO
    [NoteName.MAP_ROTATE_BUILDING]: MapHistoryVO

    [NoteName.MAP_GO_TO_BUILDING]: GoTo
    [NoteName.MAP_GO_TO_BUILDING_OK]: Found
    [NoteName.MAP_FOCUS_ON]: readonly [x: number, y: number]
  }
}
