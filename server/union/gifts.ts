import { LoopBroadcastType, UnionGiftType, UnionLogType, unionRules } from '../../src/model/rules'
import { seeded } from '../chance'
import type { Player } from '../park/Player'
import { grant } from '../park/purse'
import { addTickerLine } from '../social/ticker'
import type { Desk } from '../store/Desk'
import { type Prize, rankGifts, tribeGifts } from '../tables'
import { endedEntries, periodAt, ranking } from './contest'
import type { Gift } from './state'
import { log, type Tribe, tribeOf } from './Tribe'

const tickerWords = 10098

/** On a full shelf the oldest gift makes room, an opened one if there is any, and one that was earned last of all. */
function receive({ union }: Player, gift: Pick<Gift, 'type' | 'row' | 'from'>) {
  const spare =
    union.gifts.find(({ isOpened }) => isOpened) ?? union.gifts.find(({ type }) => type !== UnionGiftType.rank) ?? union.gifts[0]
  if (union.gifts.length >= unionRules.mostGifts) union.gifts = union.gifts.filter((one) => one !== spare)
  union.gifts.push({ ...gift, id: ++union.lastGiftId, isOpened: false })
}

/** A member's purchase brings everybody in his tribe a gift, drawn by the rates. */
export function bringGift(desk: Desk, buyer: Player, productId: number, now = desk.now) {
  const tribe = tribeOf(desk, buyer)
  if (!tribe) return
  const rows = [...tribeGifts.values()]
  let left = seeded(buyer.id, now)() * rows.reduce((sum, { rate }) => sum + rate, 0)
  const row = rows.find(({ rate }) => {
    left -= rate
    return left < 0
  })!
  for (const member of desk.findAll(tribe.members.map(({ id }) => id)))
    receive(member, { type: UnionGiftType.member, row: row.id, from: buyer.name })
  log(tribe, UnionLogType.purchase, { name: buyer.name, param1: productId })
  addTickerLine(desk, LoopBroadcastType.UnionGift, buyer, tickerWords)
}

/** The rank in each period that has ended brings points to the tribe, and a gift to each who has helped to reach it. */
export function takeRankPrizes(desk: Desk, tribe: Tribe, player: Player) {
  const last = periodAt(desk.now) - 1
  if (player.union.rewardedPeriod >= last) return
  for (const { period, entry } of endedEntries(desk, tribe.id, player.union.rewardedPeriod)) {
    const rank = ranking(desk, period).indexOf(entry) + 1
    const prize = [...rankGifts.values()].find(({ startRank, endRank }) => startRank <= rank && rank <= endRank)
    if (!prize) continue
    if (!entry.isPaid) tribe.points += prize.guildDonate
    entry.isPaid = true
    if (entry.shares[player.id]) receive(player, { type: UnionGiftType.rank, row: prize.id, from: '' })
  }
  player.union.rewardedPeriod = last
}

/** Pays a prize, and gives what the game's alert lists. */
export function award(player: Player, now: number, { gold, diamond, donate }: Omit<Prize, 'key'>) {
  return grant(player, now, { coins: gold, diamonds: diamond, contribution: donate })
}
