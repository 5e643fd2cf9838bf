/*
 * Gathers the commands of the dated offers that are registered together, and declares the bodies
 * of the notices these offers send. The declarations merge into the facade's interface, so a
 * sender and a listener are checked against the same type.
 */
import type { CommandRow } from '../../../core/facade'
import type { NoteName } from '../../../core/NoteName'
import type { EntryAward, RedBagPool, WinnerEntry } from '../../../model/rules'
import type { ActivityFiveRechargeVO, RedBagNews, RedBagShares, ServiceGift } from '../../../model/vo'
import { entryAwardCommands } from './entryAward'
import { fiveDayCommands } from './fiveDays'
import { limitedDinosaurCommands } from './limitedDinosaur'

/**
 * The tables of the lucky cat, the red envelopes and the festival are left out, since those
 * commands exist only as long as their windows. The receipt of the limited dinosaur is exported
 * separately, too.
 */
export const datedCommands = [...entryAwardCommands, ...fiveDayCommands, ...limitedDinosaurCommands] satisfies CommandRow[]

declare module '../../../core/facade' {
  interface Notes {
    /**
     * Three amounts, and then which of the two rewards it was.
     */
    [NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV]: ServiceGift

    [NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME_TV]: EntryAward
    /** With whether the free chest is shown in its place. */
    [NoteName.ACTIVITY_ENTER_GAME_FORM_MY_GAME_GET_AWARD_TV]: { wxSceneInfo: EntryAward; randomInfo: boolean }

    /**
     * The list may be missing, so a listener has to cope without it.
     */
    [NoteName.ACTIVITY_FIVE_RECHARGE_GET_INFO_OK]: { activityid: number; rewardInfos?: ActivityFiveRechargeVO[] }
    /**
     * The id of the award that was claimed.
     */
    [NoteName.ACTIVITY_FIVE_RECHARGE_GET_AWARD_TV]: number

    [NoteName.SHOW_TIMELIMITACTIVITY_BUTTON]: boolean
    [NoteName.GET_TIME_LIMIT_ACTIVITY_BUILDING_OK]: [realId: number, stamp: number]

    /**
     * Each of these three replies carries the number of moon cakes, so the count can be set from
     * it without reckoning.
     */
    [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_GETINFO_OK]: { moonCakeNum: number }
    [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_OK]: { moonCakeNum: number }
    [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_OK]: { moonCakeNum: number; addGold: number; addDiamond: number }
    [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_EXCHANGE_DINOSAUR_OK]: [realId: number, stamp: number]

    /** The diamonds come along: a spin's reply may have been lost. */
    [NoteName.ACTIVITY_LUCK_CAT_GET_ID_OK]: { nextId: number; diamond: number }
    /**
     * A request, not a reply: the number is the id that goes to the server with the spin.
     */
    [NoteName.ACTIVITY_LUCK_CAT_PLAY]: number
    [NoteName.ACTIVITY_LUCK_CAT_PLAY_OK]: { addDiamond: number }
    /**
     * Without news the list may be absent.
     */
    [NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST_OK]: { logs?: WinnerEntry[] }

    [NoteName.RED_BAG_GET_INFO_OK]: RedBagShares
    [NoteName.RED_BAG_FRESH_LIST_OK]: RedBagNews
    /**
     * The pool comes second in both replies and tells which of them the result belongs to.
     */
    [NoteName.RED_BAG_OPEN_OK]: [{ num: number }, RedBagPool]
    [NoteName.RED_BAG_GET_REWARD_OK]: [{ addDiamond: number }, RedBagPool]
  }
}
