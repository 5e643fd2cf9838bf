import { ConstForGame } from './constants'

/** What server and game agree on about a fight. Its places are 1 to 4 for the attacker, 5 to 8 for the defender. */

export const placesOfSide = 4
/** Without a decision by then it is a draw. */
export const mostRounds = 10
/** A beaten fighter keeps this much health; 0 stands for an empty place. */
export const knockedOut = 1
/** The skill id of an ordinary blow. */
export const basicAttack = 0

/** Always as the attacker sees it. */
export enum WinStatus {
  won = 1,
  lost = 2,
  draw = 3,
}

export enum FightRecordType {
  attacked = 1,
  wasAttacked = 2,
}

/** The last step of the arena's tutorial, which only its won fight leads to. The server pays for it. */
export const lastArenaStep = 214

/** Diamonds for one more fight, when so many have been bought today. */
export const extraFightPrice = (bought: number) => 2 * (bought + 1)

/** Food that heals a fighter of the line-up; a begun portion is free. */
export const foodToHeal = (health: number, most: number) => Math.floor(Math.max(0, most - health) / ConstForGame.FIGHT_FOOD_TO_HP_FACTOR)

/** A fighter in a line-up; its place counts from 1 on its own side. */
export interface Member {
  placeId: number
  dinosaurId: number
  dinosaurLevel: number
  skill1Level: number
  skill2Level: number
}

/** Either side of a fight. */
export interface Opponent {
  nickname: string
  image: string
  level: number
  honor: number
  vipType: number
  formation: Member[]
}

/** A skill gives a buff: its owner's place, the skill, the buff, the places that get it. */
export interface PassiveEntry {
  P1: number
  P2: number
  P3: number
  P4: number[]
}

/** A buff takes effect: place, buff, place again, change of health, health and most health after it. */
export interface EffectEntry {
  U1: number
  U2: number
  U3: number
  U4: number
  U5: number
  U6: number
}

/** Place, change of health, what it sets off, health after it, dodged, critical. */
export interface HitEntry {
  E1: number
  E2: number
  E3: PassiveEntry[]
  E5: number
  E6: boolean
  E7: boolean
}

/** The actor's place, his skill and his rage afterwards; then effects before, what it sets off, hits, effects after. */
export interface ActionEntry {
  A: number
  D: number
  G: number
  B: EffectEntry[]
  C: PassiveEntry[]
  E: HitEntry[]
  F: EffectEntry[]
}

/** Effects at its start, actions, effects at its end, and buffs that end: place and buff. */
export interface RoundEntry {
  S: EffectEntry[]
  T: ActionEntry[]
  N: EffectEntry[]
  Z: { Z1: number; Z2: number }[]
}

export interface FightReport {
  skillEffectInWarStartList: PassiveEntry[]
  warRoundReportList: RoundEntry[]
}

export interface FightOutcome {
  winStatus: WinStatus
  /** Health on the attacker's places before and after. */
  oriHp: number[]
  leftHp: number[]
  report: FightReport
}

/** A line of the fight log. */
export interface FightLogEntry {
  id: number
  oppNickname: string
  type: FightRecordType
  winStatus: WinStatus
  /** What the attacker won. */
  addHonor: number
  canRevenge: boolean
  logTime: number
}

/** The file of the tutorial's fight. */
export interface TutorialFight extends FightOutcome {
  addHonor: number
  leftFightTimes: number
  refreshTimes: number
  /** Models by place. */
  ownFormation: number[]
  adversaryFormation: number[]
  ownInfo: Opponent
  adversaryInfo: Opponent
}
