/*
 * Maps the columns of the arena's tables to record fields; `readRow` applies such a map to a raw
 * row. The types are derived from the same maps, so a changed field alters both the reading and
 * the type. A plain `number` or `text` copies the value without checking or parsing it, and a
 * missing column leaves `undefined` in the field.
 */
import { Column, number, type RecordOf, text } from './columns'

/** Records of the arena. */

export type DinosaurInColosseumConfigVO = RecordOf<typeof fighter>
export const fighter = {
  id: number,
  rareType: number,
  /** 1 damage, 2 defence, 3 support. */
  fightType: number,
  attr: number,
  place: number,
  /** Percents. */
  dodge: number,
  crit: number,
  hpGrow: number,
  attackGrow: number,
  defenseGrow: number,
  speedGrow: number,
  skill_1: number.from('skill1'),
  skill_unlock_1: number.from('skill1Unlock'),
  skill_2: number.from('skill2'),
  skill_unlock_2: number.from('skill2Unlock'),
}

/** What it takes to rise from a level. */
export type DinosaurInColosseumLevelUpConfigVO = RecordOf<typeof fighterLevel>
export const fighterLevel = { level: number, exp: number.from('xp'), skillTicketCost: number }

export type SkillVO = RecordOf<typeof skill>
/**
 * Placeholders in `desc` use the column names while the record uses the field names, so
 * "effect1Param" stands for `effectParam_1`. Renaming a field must keep that link intact.
 */
export const skill = {
  id: number,
  name: text,
  icon: text,
  aniUrl: text.from('ani'),
  /** Names its values: "effect1Param", "buff2Param" … */
  desc: text,
  /** 1 active, others passive. */
  kind: number,
  effectParam_1: number.from('effect1Param'),
  effectGrow_1: number.from('effect1Grow'),
  effectParam_2: number.from('effect2Param'),
  effectGrow_2: number.from('effect2Grow'),
  buffParam_1: number.from('buff1Param'),
  buffGrow_1: number.from('buff1Grow'),
  buffParam_2: number.from('buff2Param'),
  buffGrow_2: number.from('buff2Grow'),
  triggerType: number,
  triggerPlace: number,
  triggerRate: number,
  ffFaction: number,
  ffplaceId: number,
  ffNum: number,
  ffLogicId: number,
  effectType_1: number.from('effect1Type'),
  effectType_2: number.from('effect2Type'),
  buffId_1: number.from('buff1Id'),
  buffId_2: number.from('buff2Id'),
  buffRound_1: number.from('buff1Round'),
  buffRound_2: number.from('buff2Round'),
  cost: number,
}

export type DinosaurBuffConfigVO = RecordOf<typeof buff>
export const buff = { id: number, icon: text, name: text, des: text.from('desc') }

/** What a rank (type 1) or a season (type 2) brings. */
export type ArenaRankGiftVO = RecordOf<typeof arenaRankGift>
export const arenaRankGift = {
  id: number,
  rankType: number,
  startRank: number,
  endRank: number,
  gold: number,
  diamond: number,
  hpFood: number,
  desc: text,
}

/** The still picture of a beaten fighter. */
export type DinosaurStaticPicConfigVO = RecordOf<typeof beaten>
/**
 * Only the first two numbers of `ds` are kept: [2, 3, 4] becomes [2, 3]. A missing or empty column
 * gives [], and records without a scale share that one array.
 */
export const beaten = {
  id: number,
  url: text,
  dx: number,
  dy: number,
  ds: new Column((scale: readonly number[]): readonly number[] => scale.slice(0, 2)).or([]),
}
