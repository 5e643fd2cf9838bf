import type { UnionLogType } from '../rules'

/** A tribe at a glance. */
export interface UnionVO {
  id: number
  name: string
  /** The number of its sign. */
  icon: number
  level: number
  memberNum?: number
}

export type TribeLooks = Pick<UnionVO, 'name' | 'icon'>

/** Something that a tribe has learned, as the server sends it. */
export interface UnionTechInfo {
  /** 100 + `UnionBuffType` */
  skillId: number
  level: number
  /** 0 locked, 1 ready, 2 being researched. */
  status?: number
  voteNum?: number
  upEndTime?: number
}

/** What the tribe has learnt and is learning, and its points for more. */
export interface UnionTechs {
  guildDonate: number
  skillInfo: Required<UnionTechInfo>[]
}

export interface UnionBaseInfo {
  id: number
  job: number
  guildSkillInfo: UnionTechInfo[]
}

/** The loading scene gets it bare; a tap in the village comes back with it. */
export type BaseInfoAnswer = UnionBaseInfo | [info: UnionBaseInfo, purpose: UnionSceneOperationType]

export interface UnionMember {
  userid: number
  nickname: string
  level: number
  job: number
  donate: number
  todayDonate: number
  image: string
}

export interface SelfUnionInfo extends Pick<UnionVO, 'id' | 'name' | 'icon'> {
  intro: string
  guildLevel: number
  memberNum: number
  /** The player's own job. */
  job: number
  memberInfo: UnionMember[]
}

/** A tribe from outside. */
export type UnionDetails = Pick<SelfUnionInfo, 'name' | 'guildLevel' | 'memberNum' | 'intro' | 'icon'> & { chiefNickname: string }

/** Who may join, and what the tribe says of itself. */
export interface UnionSettings {
  levelLimit: number
  needAgree: boolean
  intro: string
}

export interface UnionApplicant {
  userId: number
  nickname: string
  level: number
  image: string
}

export interface UnionLogEntry {
  type: UnionLogType
  name?: string
  oppname?: string
  param1: number
  param2: number
}

export interface BoardMessage {
  id: number
  userId: number
  image: string
  nickname: string
  level: number
  content: string
  /** Date and time without a zone. */
  time: string
}

/** What has been given at the altar, and can still be. */
export interface DonationInfo {
  donate: number
  guildDonate: number
  diamondDonateTimes: number
  goldDonateLeftTimes: number
  goldLastCreateTime: number
  /** The day of the last donation for a video, in the form of `toDateString`. There is one on each day of the calendar. */
  freeDonateDate: string
}

export interface UnionActivityInfo {
  /** A row of the schedule; 0 while none runs. */
  activityId: number
  guildPoint: number
  selfPoint: number
  /** "0,1,0": the boxes that the player has opened. */
  rewardInfo: string
}

/** A tribe has a sign, a member a picture. */
export interface UnionRanked {
  name: string
  point: number
  icon?: number
  image?: string
}

export interface UnionRanking {
  rankInfo: UnionRanked[]
  /** 0 for the rows that can still be liked. */
  likeInfo?: number[]
  /** Among tribes a row of its own, among members a place in the list. -1: not ranked. */
  selfRank: (UnionRanked & { rankIndex: number }) | number
}

type RankedTribe = Omit<UnionRanked, 'image'>
export interface TribeRanking extends UnionRanking {
  rankInfo: RankedTribe[]
  selfRank: RankedTribe & { rankIndex: number }
}

export interface MemberRanking extends Omit<UnionRanking, 'likeInfo'> {
  rankInfo: Omit<UnionRanked, 'icon'>[]
  selfRank: number
}

export interface UnionGift {
  id: number
  giftType: number
  giftId: number
  /** 1: opened. */
  status: number
  nickname: string
}

/** What a gift, the key box or a like has brought. For display only. */
export type UnionAward = Partial<Record<'addGold' | 'addDiamond' | 'addDonate', number>>

export { UnionBuffType } from '../rules'

/** Whether the reply to a request opens a window or refreshes the open one. */
export enum UnionActEvent {
  ENTER = 0,
  REFRESH = 1,
}

export enum UnionSceneOperationType {
  HALL = 1,
  TASK = 2,
  SHOP = 3,
  ALTAR = 4,
  RANK = 5,
  TECH = 6,
  BOARD = 7,
}
