import type { Opponent } from '../rules'

export enum DinosaurInColosseumStatus {
  /** In the formation. */
  fighting = 1,
  /** Its shelter is growing. */
  upgrading = 2,
  idle = 3,
  /** On a training trip. */
  exploring = 4,
  dating = 5,
}

/** A dinosaur of the player that can fight. */
export interface DinosaurInColosseumVO {
  /** Its model. */
  id: number
  level: number
  exp: number
  currentHP: number
  skillLevel_1: number
  skillLevel_2: number
  lastRestoreHPTimeStamp: number
  status: DinosaurInColosseumStatus
}

export interface DinosaurInColosseumAdversaryFormationInfo {
  /** 1 to 4 */
  slotId: number
  dinosaurId: number
  level: number
  currentHP: number
  skill_1?: number
  skill_2?: number
}

/** Somebody's line-up in the arena. */
export interface DinosaurInColosseumAdversaryInfo {
  nickName?: string
  level?: number
  honor?: number
  /** 0 none, 1 month card, 2 long-term card. */
  vip?: number
  avatar?: string
  formation: DinosaurInColosseumAdversaryFormationInfo[]
}

/** The day's numbers, and whom the player is to fight. */
export interface MatchingInfo {
  buyTimes: number
  leftFightTimes: number
  refreshTimes: number
  opp?: Opponent
}
