import type { LostCentreTaskStatus } from '../rules'

/** The lost thing that somebody is looking for. */
export interface LostCentreTaskVO {
  id?: number
  status?: LostCentreTaskStatus
  nextTaskStartTime?: number
  todayFlushTimes?: number
}

/** What a thing that was found has brought. */
export interface LostCentreAward {
  diamond: number
  coin: number
  exp: number
}

/** The baby that may go home, and from when. */
export interface FreeBabyVO {
  startTime?: number
  dinoId?: number
  isDouble?: boolean
}

/** What the release window shows. */
export interface FreeBabyOffer {
  info: FreeBabyVO
  /** The dinosaur has its baby. */
  canFree: boolean
}

export interface DailyTaskVO {
  id: number
  progress: number
  /** 0 or 1 */
  isAchieve: number
}

/** The rows of the task window. */
export interface TaskLists {
  daily: DailyTaskVO[]
  arena: DailyTaskVO[]
}

/** What the map does when a task leads the player there. */
export enum DailyTaskOperateType {
  findBuilding = 1,
  findExpandLand = 2,
  findAndOpenMiniGame = 3,
}

export enum VisitFrom {
  stranger = 0,
  friend = 1,
}

/** What a share was about. */
export enum ShareType {
  DailySign = 'DailySign',
  ShareMessage = 'ShareMessage',
  TaskShare = 'TaskShare',
  ShareGift = 'ShareGift',
}

/** From where the invitation window was opened. */
export enum InviteSource {
  Normal = 0,
  BreederShop = 1,
}
