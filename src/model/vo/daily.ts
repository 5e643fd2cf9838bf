export enum LostCentreTaskStatus {
  Normal = 0,
  Accept = 1,
  Achieve = 2,
}

/** The lost thing that somebody is looking for. */
export interface LostCentreTaskVO {
  id?: number
  status?: LostCentreTaskStatus
  nextTaskStartTime?: number
  todayFlushTimes?: number
}

/** The baby that may go home, and from when. */
export interface FreeBabyVO {
  startTime?: number
  dinoId?: number
  isDouble?: boolean
}

export interface DailyTaskVO {
  id: number
  progress: number
  /** 0 or 1 */
  isAchieve: number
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
