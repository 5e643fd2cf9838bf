import type { Player } from '../park/Player'
import { packs } from '../tables'

/** The kind of shop rows that are sold for money. */
const forMoney = 1

export const diamondPacks = [...packs.values()].filter(({ shopType, open }) => shopType === forMoney && open)

export const cardInfo = ({ cardUntil, offers }: Player) => ({
  endtime: cardUntil,
  lastCollectTime: offers.lastCardGift,
  haveTestCard: offers.hadTestCard,
})

/** The last gift box bought, after which the next is on offer. */
export const boxOnOffer = ({ offers }: Player) => ({ giftBuyId: offers.giftBox, giftBuyStatus: 0 })

/** What the park's reply tells of the paid offers. */
export function offersReply(player: Player) {
  const { packs: bought, bundle, lastDaily } = player.offers
  return {
    firstRecharge: !bought.length,
    rechargeProducts: diamondPacks.map(({ id }) => ({ id, isDouble: !bought.includes(id) })),
    ...boxOnOffer(player),
    monthCardInfo: cardInfo(player),
    dailyGift: lastDaily,
    timelimitbundle: { id: bundle.id, starttime: bundle.since, buy: bundle.isBought },
  }
}
