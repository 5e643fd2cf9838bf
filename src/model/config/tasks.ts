import type { DailyTaskTarget } from '../rules'
import { Column, flag, list, number, png, type RecordOf, text } from './columns'

/** Records of tasks and of the tutorial. */

const aim = {
  id: number,
  iconUrl: text.from('icon'),
  title: text,
  /** Progress that completes it. */
  condition: number,
  /** Lists begin with the highest. */
  order: number,
  /** Where the task's button leads. */
  target: new Column<DailyTaskTarget>(),
}

export type TaskConfigVO = RecordOf<typeof task>
export const task = { ...aim, award_coin: number.from('coin'), award_diamond: number.from('diamond'), award_xp: number.from('xp') }

export type ArenaTaskConfigVO = RecordOf<typeof arenaTask>
export const arenaTask = { ...aim, award_skillTicket: number.from('skillTicket'), award_food: number.from('hpFood') }

export type LostCenterTaskConfigVO = RecordOf<typeof lostTask>
export const lostTask = {
  id: number,
  title: text,
  description: text,
  title_achieve: text,
  description_achieve: text,
  icon: png,
  /** The walking figure that has found the thing. */
  condition: number,
}

/** The next lost thing at once, at a player's level. */
export type LostCentreTaskPlayNowConfigVO = RecordOf<typeof lostTaskNow>
export const lostTaskNow = {
  level: number,
  cost: number.from('playNow'),
  maxTime: number,
  minTime: number,
  pcChance: number,
  award_coin: number.from('coins'),
  award_xp: number.from('xp'),
}

/** Left, top, right and bottom; 0 is not used. */
const distances = new Column<readonly [number, number, number, number]>()

/** A step of the tutorial, which may send its current step elsewhere. */
export type GuideVO = RecordOf<typeof guide> & { nextStep: number }
export const guide = {
  step: number,
  /** 0: the tutorial is finished. Missing: it ends without a word. */
  nextStep: number,
  preStep: number,
  rebootStep: number,
  save: flag,
  /** 0 nothing, 1 a welcome, 2 a dialog. */
  type: number,
  title: text,
  content: text,
  dialog: distances,
  /** A field of the player's store, an operator and a value. */
  startCond: new Column<readonly [field: string, operator: string, value: unknown]>(),
  startUI: text,
  waitMenu: flag,
  mask: list,
  endUI: text,
  endBtn: text,
  endBtnMask: flag,
  arrow: distances,
  arrowDir: number,
  waitXHR: flag,
  /** In ms. */
  delay: number,
}
