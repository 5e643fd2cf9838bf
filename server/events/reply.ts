import { diamondVideos } from '../../assets/tables/tables/rewards'
import type { Player } from '../park/Player'
import { localDate } from '../time'
import { onceRewarded } from './invitations'
import { bankStatus } from './piggyBank'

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
