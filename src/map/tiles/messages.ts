import type { DailyTaskOperateType, DailyTaskTarget } from '../../model/vo'
import type { FriendWork } from '../../net/operations'

/** Bodies of notifications that several kinds of tile hear. */

/** A daily task leads the player to an item or to a land slot. */
export type GoTo = [realId: number | undefined, slot: number | undefined, operation: DailyTaskOperateType, target: DailyTaskTarget]

/** The camera has arrived after so many ms. */
export const goToTime = 500

/** A visitor has sped up a work, unless it had ended already. */
export type FriendHelp = [timesLeft: number, work: FriendWork, isOver?: boolean]
