import type { BuildingState, DailyTaskTarget } from '../rules'

/** A building or dinosaur of the park on screen, on the map or in the warehouse. */
export interface BuildingVO {
  /** Given by the server. A dinosaur's is its model. */
  realId: number
  /** Its model. */
  cfgId: number
  state: BuildingState
  /** The state before it went into the warehouse. */
  oldState: BuildingState
  /** When the running work ends, or, below 100000000, how long it still takes; 0 when there is none. */
  buildLeftTime: number
  /** Income gathers from here. */
  collectLastTime: number
  posX: number
  posY: number
  /** 1 or -1, mirrored. */
  direction: number
  /** A visitor may speed up its work. */
  canAcce: boolean
  /** Speed-ups that videos can still buy. */
  canWatchVideoLeftTimes: number
  /** A visitor may collect its coins. */
  canStole: boolean
}

/** An item of the map or a land slot; the other id is empty. */
export type ItemOrSlot = readonly [realId?: number | null, slot?: number | null]

/** The id of an instance or of a land slot, alone or with the daily task that has led to it. */
export type Choice = number | readonly [id: number, target: DailyTaskTarget]

/** Everything of one model in the warehouse. */
export interface StoredBuilding {
  buildingId: number
  realIds: number[]
}

/** A slot of the hatching or the breeding centre. */
export interface HatchingSlotVO {
  index: number
  unlock: boolean
  /** Who hatches, or who is being bred; 0 when it is empty. */
  dinoId: number
  endTime: number
}

export enum ExpandLandState {
  building = 0,
  built = 1,
}

export interface ExpandLandVO {
  id: number
  /** Its place in the order of opening. */
  order?: number
  /** 1 open, 0 being opened, -1 not begun. */
  status: number
  /** When the opening ends. */
  buildingLeftTime: number
  /** 1: opened by sharing. */
  type: number
  cfgId: number
  canAcce: boolean
  canWatchVideoLeftTimes: number
}

/** A patrol of the dining room. */
export interface DinosaurDinnerVO {
  id: number
  unlock: boolean
  endTime: number
}

/** A training trip; 0 and 0 when nobody is away. */
export interface DinosaurExploreVO {
  slotId: number
  dinosaurId: number
  endTime: number
}
