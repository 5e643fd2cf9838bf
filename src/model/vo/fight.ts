import type { FightRecordType, WinStatus } from '../rules'
import type { DinosaurInColosseumAdversaryInfo } from './arena'

/** A fight as it is played back. Slots are 1 to 4 on the left, 5 to 8 on the right. */

export interface DinosaurInColosseumFightPassiveSkillVO {
  place: number
  skillId: number
  buffId: number
  buffTarget: number[]
}

export interface DinosaurInColosseumFightBuffInfoVO {
  effectSlot: number
  buffId: number
}

/** A buff takes effect. */
export interface DinosaurInColosseumFightEffectBuffInfoVO extends DinosaurInColosseumFightBuffInfoVO {
  affectedSlot: number
  changedHp: number
  finalHp: number
  finalMaxHp: number
}

/** A hit; one that heals has a positive change. */
export interface DinosaurInColosseumFightBeAttackedInfoVO {
  beAttackedSlot: number
  changedHp: number
  finalHp: number
  dodged: boolean
  crit: boolean
  effectedPassiveSkills: DinosaurInColosseumFightPassiveSkillVO[]
}

/** One fighter's action. */
export interface DinosaurInColosseumFightAttackInfoVO {
  attackSlot: number
  skillId: number
  /** His rage afterwards. */
  powerValue?: number
  buffBeforeAction: DinosaurInColosseumFightEffectBuffInfoVO[]
  buffAfterAction: DinosaurInColosseumFightEffectBuffInfoVO[]
  effectedPassiveSkills: DinosaurInColosseumFightPassiveSkillVO[]
  attackResult: DinosaurInColosseumFightBeAttackedInfoVO[]
}

/** A round. */
export interface DinosaurInColosseumFightReportInfoVO {
  buffBeforeRound: DinosaurInColosseumFightEffectBuffInfoVO[]
  attackInfo: DinosaurInColosseumFightAttackInfoVO[]
  buffAfterRound: DinosaurInColosseumFightEffectBuffInfoVO[]
  buffDeletedAfterRound: DinosaurInColosseumFightBuffInfoVO[]
}

/** What the fight has done to a fighter of the left side. */
export interface DinosaurInColosseumFightResultVO {
  dinoId: number
  slotId: number
  originalHP: number
  finalHP: number
  MaxHP: number
}

/** A fighter on the field. */
export interface DinosaurInColosseumFightingVO {
  /** -1 on the left, 1 on the right. */
  direction: number
  curPower: number
  curHp: number
  maxHp: number
  dinoId: number
  slotId: number
  dead: boolean
  buffList: number[]
}

/** All passive skills that reach one fighter at one time. */
export interface DinosaurInColosseumFightEffectPassiveSkillVO {
  target: number
  skillId: number
  buffIds: number[]
}

/** What the playback window is opened with. */
export type PlaybackArguments = [
  fightRoundInfo: DinosaurInColosseumFightReportInfoVO[],
  passiveSkills: DinosaurInColosseumFightPassiveSkillVO[],
  myFightInfo: DinosaurInColosseumAdversaryInfo,
  adversaryFightInfo: DinosaurInColosseumAdversaryInfo,
  winStatus: WinStatus,
  changedHonorValue: number,
  resultInfo: DinosaurInColosseumFightResultVO[],
  replay: boolean,
]

/** A line of the fight log. */
export interface DinosaurInColosseumFightRecordVO {
  id: number
  playerName: string
  type: FightRecordType
  status: WinStatus
  addedHonor: number
  canRevenge: boolean
  timeStamp: number
}
