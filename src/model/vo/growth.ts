import type { BuildingState } from '../rules'

/** How far a dinosaur has grown. */
export interface StageRecord {
  cfgId: number
  /** `original` for one that the player doesn't own. */
  state: BuildingState
  /** Ms of its running work, -1 when none runs. */
  leftTime: number
}

export interface HatchingCentreListItemVO extends StageRecord {
  /** Its instance, or its model while it has none. */
  id: number
}

export type StageTime = Pick<StageRecord, 'cfgId' | 'leftTime'>

/** A dinosaur that was bred, with the slot that it leaves and the stamp by which the map knows it so far. */
export type BredChild = readonly [cfgId: number, slot: number, stamp: number]

/** Ms left by slot of the hatching centre; -1 for one that is empty or over. */
export type HatchingTimes = Map<number, number>
