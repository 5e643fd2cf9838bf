import { diamondVideos } from '../../assets/tables/tables/rewards'
import type { Player } from '../park/Player'
import { onceRewarded } from './invitations'
import { bankStatus } from './piggyBank'

/** The sign-in goes by the calendar on the wall, everything else by the server's day. */
export const localDate = (now: number) => new Date(now).toDateString()

/** What the park's reply tells of the everyday activities. */
export function eventsReply(player: Player, now: number) {
  const { signIn, lastChest, bank, invited, today } = player.events
  return {
    dailysignid: signIn.id,
    dailysigned: signIn.date === localDate(now),
    rndDiamondTimes: today.chests,
    rndDiamondGiftRewardTime: lastChest,
    adDiamondTimes: diamondVideos.daily - today.diamondVideos,
    piggyBankInfos: { piggyBankStatus: bankStatus(player), endTime: bank.until },
    invitedInfo: onceRewarded.map(({ id }) => ({ id, complete: Number(invited.includes(id)) })),
  }
}
