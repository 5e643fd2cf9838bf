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
  /** The player's own. */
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
  /** Of the last donation for a video, in the form of `toDateString`. There is one on each day of the calendar. */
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

/** Raised by the tribe scene and a few of its windows. */
export const UnionButtonCallbackEvent = {
  CLICK_HALL: 'CLICK_HALL',
  CLICK_SHOP: 'CLICK_SHOP',
  CLICK_ALTAR: 'CLICK_ALTAR',
  CLICK_RANK: 'CLICK_RANK',
  CLICK_BACK_HOME: 'CLICK_BACK_HOME',
  CLICK_TECH: 'CLICK_TECH',
  CLICK_BOARD: 'CLICK_BOARD',
  CLICK_ACTIVITY: 'CLICK_ACTIVITY',
  CLICK_GIFT: 'CLICK_GIFT',
  CLICK_FREE_DONATE: 'CLICK_FREE_DONATE',
  CLICK_SEND: 'CLICK_SEND',
  CLICK_DELETE: 'CLICK_DELETE',
  CLICK_REC_BTN: 'CLICK_REC_BTN',
  PREVIEW_UNION_ACTIVITY_AWARD: 'PREVIEW_UNION_ACTIVITY_AWARD',
  CLICK_TASK: 'CLICK_TASK',
} as const

/** Raised by the windows of the tribe. */
export const UnionEvent = {
  CREATE_UNION_BTN: 'CREATE_UNION_BTN',
  REFRESH_UNION_INFO: 'REFRESH_UNION_INFO',
  CREATE_UNION: 'CREATE_UNION',
  LOOK_UNION_INFO: 'LOOK_UNION_INFO',
  CLICK_JOIN_BTN: 'CLICK_JOIN_BTN',
  DAILY_RECORD: 'DAILY_RECORD',
  SAVE_INFO: 'SAVE_INFO',
  MANAGER_UNION: 'MANAGER_UNION',
  SAVE_MANAGER_INFO: 'SAVE_MANAGER_INFO',
  CLEAR: 'CLEAR',
  AGREE: 'AGREE',
  DEFUSE: 'DEFUSE',
  OPEN_OPERATE_WIN: 'OPEN_OPERATE_WIN',
  FORCE_OUT: 'FORCE_OUT',
  LEAVE: 'LEAVE',
  APPOINTMENT: 'APPOINTMENT',
  VISIT: 'VISIT',
  ADD_FRIEND: 'ADD_FRIEND',
  SUB_APPOINTMENT: 'SUB_APPOINTMENT',
  ALTAR_CLOSE: 'ALTAR_CLOSE',
  DonateDiamond: 'DonateDiamond',
  DonateGold: 'DonateGold',
  SEARCH_UNION: 'SEARCH_UNION',
  RESEARCH: 'RESEARCH',
  VOTE: 'VOTE',
  TECH_REFRESH: 'TECH_REFRESH',
  CLOSE_LOOK_INFO: 'CLOSE_LOOK_INFO',
  CLICK_ACTIVITY_BOX: 'CLICK_ACTIVITY_BOX',
  REFRESH_UNION_RANK: 'REFRESH_UNION_RANK',
  LIKE: 'LIKE',
  REC_GIFT: 'REC_GIFT',
  DELETE_GIFT: 'DELETE_GIFT',
  GET_MAX_GIFT: 'GET_MAX_GIFT',
} as const
