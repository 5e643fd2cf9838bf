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

/** Where the button of a task leads. */
export enum DailyTaskTarget {
  default = -1,
  viriRudureze = 1,
  socialView = 2,
  inviteView = 3,
  expandOneLand = 4,
  saveStrayDinosaur = 5,
  feedDinosaur = 6,
  collectCoin = 7,
  dinosaurLayEgg = 8,
  dinosaurHatch = 9,
  finishWithDiamond = 10,
  lostCentre = 11,
  watchVideoAd = 12,
  recharge = 13,
  dinnerRoom = 14,
  dinosaurFight = 15,
  dinosaurExplore = 16,
  dinosaurLevelUp = 17,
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
