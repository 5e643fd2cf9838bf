/*
 * Turns a player's stored event state into the fields of the reply. The day's sign-in is not
 * stored as a flag but found by comparing dates, so it lapses by itself when the local date
 * changes.
 */
import { ConstForGame } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { localDate } from '../time'
import { onceRewarded } from './invitations'
import { bankStatus } from './piggyBank'

/** What the park's reply tells of the everyday activities. */
export function eventsReply(player: Player, now: number) {
  const { signIn, lastChest, bank, invited, today } = player.events
  // `rndDiamondTimes` counts upwards, `adDiamondTimes` counts down what is left.
  return {
    dailysignid: signIn.id,
    dailysigned: signIn.date === localDate(now),
    rndDiamondTimes: today.chests,
    rndDiamondGiftRewardTime: lastChest,
    adDiamondTimes: ConstForGame.MAX_DIAMOND_VIDEOS - today.diamondVideos,
    piggyBankInfos: { piggyBankStatus: bankStatus(player), endTime: bank.until },
    invitedInfo: onceRewarded.map(({ id }) => ({ id, complete: Number(invited.includes(id)) })),
  }
}
