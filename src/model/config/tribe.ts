import { number, type RecordOf, text } from './columns'

/** Records of tribes. */

export type UnionActivityConfig = RecordOf<typeof unionActivity>
export const unionActivity = { id: number, icon: number, desc: text, param1: number, param2: number }

export type UnionActivityScheduleConfig = RecordOf<typeof unionActivitySchedule>
export const unionActivitySchedule = { id: number, activityId: number, starttime: text, endtime: text }

/** A stage of an activity, by 100 × activity + stage (1 to 3). */
export type UnionActivityDataConfig = RecordOf<typeof unionActivityStage>
export const unionActivityStage = {
  id: number,
  activityId: number,
  stageId: number,
  point: number,
  gold: number,
  diamond: number,
  food: number,
}

const contents = { gold: number, diamond: number, donate: number, key: number }

/** What a rank in the tribes' contest brings. */
export type UnionActivityGiftConfig = RecordOf<typeof unionRankGift>
export const unionRankGift = { id: number, startRank: number, endRank: number, guildDonate: number, ...contents }

export type UnionGiftConfig = RecordOf<typeof unionGift>
export const unionGift = { id: number, desc: text, icon: number, ...contents, rate: number }

/** What a tribe can learn, by 100 + `UnionBuffType`. */
export type TechVO = RecordOf<typeof tech>
export const tech = {
  techId: number.from('id'),
  name: text,
  unlock: number,
  /** Each "#" stands for the value of the level. */
  description: text,
  url: text,
}

/** A level of a tech, by 100 × tech + level. */
export type TechDetailsVO = RecordOf<typeof techLevel>
export const techLevel = {
  id: number,
  techId: number.from('techid'),
  name: text,
  level: number,
  pointCost: number,
  /** In seconds. */
  timeCost: number,
  param: number,
}
