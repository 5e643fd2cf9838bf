/*
 * Gathers the command tables of this folder into one list and gives the types of the notes that
 * its commands send to the views. The list pairs note names with command classes. The interface
 * below ties a note name to the shape of its body, so that sender and listener are checked against
 * the same type. A change to a body in one of the commands therefore has to be made here as well.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { BreedVO } from '../../model/config'
import type {
  BredChild,
  DinnerData,
  DinosaurBuyFoodVO,
  DinosaurDinnerVO,
  HatchingCentreListItemVO,
  HatchingSlotVO,
  HatchingTimes,
  KitchenData,
  StageRecord,
  StageTime,
} from '../../model/vo'
import { breedingCommands } from './breeding'
import { growthCommands } from './growth'
import { growthButtonCommands } from './growthButtons'
import { handbookCommands } from './handbook'
import { hatchingCommands } from './hatching'
import { kitchenCommands } from './kitchen'
import { patrolCommands } from './patrols'
import { tripCommands } from './trips'

/** Raising, pairing, feeding and training dinosaurs. */
export const careCommands = [
  ...growthButtonCommands,
  ...growthCommands,
  ...hatchingCommands,
  ...breedingCommands,
  ...kitchenCommands,
  ...patrolCommands,
  ...tripCommands,
  ...handbookCommands,
] satisfies CommandRow[]

/**
 * Merges into the facade's own Notes interface and exists for the type checker only. A name
 * declared twice must have the same type in both places.
 */
declare module '../../core/facade' {
  interface Notes {
    [NoteName.UPGRADE_DINOSAUR_OK_TV]: number
    [NoteName.FINISH_UPGRADE_DINOSAUR_OK_TV]: number

    [NoteName.HATCHING_CENTRE_GET_WIN_DATA_OK]: [slots: ReadonlyMap<number, HatchingSlotVO>, times: HatchingTimes]
    [NoteName.HATCHING_GET_LEFT_TIME_OK]: HatchingTimes
    [NoteName.HATCHING_CENTRE_UNLOCK_SLOT_OK_TO_VIEW]: number
    /**
     * leftTime is optional because it is read from the schedule, which may have no entry for the
     * slot.
     */
    [NoteName.HATCHING_CENTRE_HATCH_NEW_BABY]: { index: number; leftTime?: number }
    [NoteName.HATCHING_CENTRE_GET_LIST_DATA_OK]: HatchingCentreListItemVO[]
    [NoteName.HATCHING_CENTRE_GET_UPGRADE_LEFT_TIME_OK]: StageTime[]
    /**
     * Sent both when a nest or egg stage begins, with its time left, and when a stage ends, with
     * -1.
     */
    [NoteName.HATCHING_CENTRE_FINISH_WITH_DIAMOND_OK_TV]: StageRecord

    [NoteName.GET_BREEDER_CENTRE_LIST_WIN_DATA_OK]: BreedVO[]
    /**
     * end is the moment the date is over, the same for both parents.
     */
    [NoteName.DATING]: [parent: number, isDating: boolean, end: number]
    [NoteName.FINISH_DATE_OK]: BredChild
    [NoteName.FINISH_DATE_OK_TV]: BredChild

    [NoteName.GET_DINOSAUR_KITCHEN_WIN_DATA_OK]: KitchenData
    [NoteName.REFRESH_DINOSAUR_KITCHEN]: { info: DinosaurBuyFoodVO[]; id: number }
    [NoteName.GET_DINOSAUR_DINNER_WIN_DATA_OK]: DinnerData
    /**
     * info is looked up by id after the update and may be missing; time is the server's, to
     * compare with the end in info.
     */
    [NoteName.RELEASE_DINOSAUR_POLICE_SLOT_TV]: { info?: DinosaurDinnerVO; time: number }
    [NoteName.FEED_DINOSAUR_POLICE_TV]: { info?: DinosaurDinnerVO; time: number }
    [NoteName.DINOSAUR_POLICE_CREATE]: { id: number; type: 0 | 1 }

    [NoteName.COLOSSEUM_START_EXPLORE_REFRESH]: { slot: number; leftTime: number; closeTop?: boolean }
    [NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH]: { cfgId: number; explore: boolean }
  }
}
