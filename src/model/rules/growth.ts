import { BuildingState } from './kinds'
import { fighterValue } from './progress'

/** A dinosaur grows in three timed stages: nest, egg, hatching. */

type Steps = Readonly<Partial<Record<BuildingState, BuildingState>>>

/** The stage that can begin in a state. */
export const stageAfter: Steps = {
  [BuildingState.built]: BuildingState.nestBuilding,
  [BuildingState.nestBuilt]: BuildingState.eggBuilding,
  [BuildingState.eggBuilt]: BuildingState.hatching,
}

/** The state in which a running stage ends. */
export const stageEnd: Steps = {
  [BuildingState.nestBuilding]: BuildingState.nestBuilt,
  [BuildingState.eggBuilding]: BuildingState.eggBuilt,
  [BuildingState.hatching]: BuildingState.hatchDone,
}

/** Whether one of a dinosaur's stages runs, or waits to be ended. */
export const isGrowing = (dinosaur?: { state: BuildingState }) => dinosaur !== undefined && dinosaur.state in stageEnd

const atHome = [BuildingState.built, BuildingState.nestBuilt, BuildingState.eggBuilt, BuildingState.hatching, BuildingState.hatchDone]

/** Whether a dinosaur in this state can get hungry or find a gift. */
export const canSurprise = (state: BuildingState) => atHome.includes(state)

/** Nest and egg need no slot of the hatching centre. */
export const noSlot = 0

/** Diamonds that unlock a slot of the hatching centre, from 1 on. */
export const hatchingSlotPrice = (index: number) => [0, 40, 240][index - 1]

/** Diamonds that unlock the second slot of the breeding centre. */
export const dateSlotPrice = 240

const hurriedHealth = 500

/** A new fighter is in full health, unless diamonds have hatched it. */
export const newbornHealth = (hpGrow: number, forDiamonds: boolean) =>
  Math.min(fighterValue(hpGrow, 1), forDiamonds ? hurriedHealth : Number.POSITIVE_INFINITY)
