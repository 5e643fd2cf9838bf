/*
 * Joins the command rows of the everyday activities into one list and declares the bodies of the
 * notifications that they send. The imports of `NoteName` and the value types are type-only,
 * because they serve in the declarations and leave nothing at run time.
 */
import type { CommandRow } from '../../core/facade'
import type { NoteName } from '../../core/NoteName'
import type { PiggyBankType } from '../../model/rules'
import type { ActivityPiggyBankVO, DailyInviteVO, DailySignWeek, FreeBabyOffer, FreeBabyVO, GiftAward } from '../../model/vo'
import { dailyCommands } from './daily'
import { giftCommands } from './gifts'
import { invitationCommands } from './invitations'
import { piggyBankCommands } from './piggyBank'
import { releaseCommands } from './release'
import { videoRewardCommands } from './videoRewards'

/** The everyday activities. */
export const eventCommands = [
  ...dailyCommands,
  ...piggyBankCommands,
  ...videoRewardCommands,
  ...giftCommands,
  ...releaseCommands,
  ...invitationCommands,
] satisfies CommandRow[]

declare module '../../core/facade' {
  // Interfaces of the same name merge, so these entries add to the `Notes` of the facade module
  // and don't replace it.
  interface Notes {
    [NoteName.GET_DAILY_SIGN_WIN_DATA_OK]: DailySignWeek

    [NoteName.ACTIVITY_PIGGY_BANK_GET_INFO_TV]: ActivityPiggyBankVO
    /**
     * The bank is sent after the taken side has been set to zero; `type` tells which side that
     * was.
     */
    [NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD_TV]: [bank: ActivityPiggyBankVO, type: PiggyBankType]
    /** `ani`: it shakes, since there is something to take out. */
    [NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY]: { visible: boolean; ani: boolean; leftTime: number }
    /** Whether it was the last coin. */
    [NoteName.ACTIVITY_PIGGY_BANK_PLAY_SCALE]: boolean

    [NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE]: boolean
    [NoteName.RANDOM_DIAMOND_GET_AWARD_TV]: number
    [NoteName.AD_GOLD_OK]: { collectNum: number }
    [NoteName.AD_GOLD_FLY_COIN]: [{ collectNum: number; collectExp: number }, realId: number]

    /**
     * `id` is the model of the first building received and `value` the number of buildings.
     */
    [NoteName.DINOSAUR_EXTRA_OUTPUT_GET_AWARD_TV]: GiftAward

    [NoteName.ACTIVITY_UPDATE_FREE_DINO_INFO]: FreeBabyVO
    [NoteName.ACTIVITY_GET_FREE_DINO_VISIBLE_OK]: boolean
    [NoteName.ACTIVITY_GET_FREE_DINO_INFO_OK]: FreeBabyOffer
    /**
     * Same body as the note above, but sent after the server has answered, while the one above
     * carries what the game already knew.
     */
    [NoteName.ACTIVITY_REFRESH_FREE_DINO_VIEW]: FreeBabyOffer
    [NoteName.ACTIVITY_FREE_DINO_OK_DISPLAY_AWARD]: Record<'addGold' | 'addDiamond' | 'addExp', number>
    /**
     * The flag is filled from whether the dinosaur is dating.
     */
    [NoteName.ACTIVITY_FREE_DINO_OK_TV]: [realId: number, onlyBaby: boolean]
    [NoteName.UPDATE_DINOSAUR_BUILDING]: number

    [NoteName.ACTIVITY_ASK_FOR_DAILY_INVITE_DATA_TV]: DailyInviteVO[]
    /**
     * The id of the invitation task whose award was granted.
     */
    [NoteName.ACTIVITY_GET_DAILY_INVITE_AWARD_TV]: number
  }
}
