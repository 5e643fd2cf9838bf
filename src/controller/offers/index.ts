import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { MonthCardPrompType, TrialInfo } from '../../model/vo'
import { datedCommands } from './dated'
import { monthCardCommands } from './monthCard'
import { openOfferCommands } from './openOffers'

/** What is sold for money, and the events of certain dates. */
export const offerCommands = [...openOfferCommands, ...monthCardCommands, ...datedCommands] satisfies CommandRow[]

declare module '../../core/facade' {
  interface Notes {
    /** With the slot that the player is about to clear, or 0. */
    [NoteName.MONTH_CARD_PROMPT]: { type: MonthCardPrompType; id: number }
    [NoteName.GET_MONTH_CARD_BUILDING_OK]: [realId: number, stamp: number]
    [NoteName.DELETE_CONSTRUCT]: number
    [NoteName.DELETE_CONSTRUCT_TV]: number
    [NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK]: TrialInfo
    [NoteName.REQUEST_MONTH_CARD_EXP_AD_OK]: { watchTimes: number }

    [NoteName.UPDATE_FIRSTRECHARGE_VISIBLE]: boolean
    [NoteName.SHOW_ACTIVITY_BUTTON]: boolean
    /** Whether its window opens, too. */
    [NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW]: boolean
  }
}
