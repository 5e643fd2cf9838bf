import { LoopBroadcastType, UnionGiftType, UnionLogType, unionRules } from '../../src/model/rules'
import { seeded } from '../chance'
import type { Player } from '../park/Player'
import { grant } from '../park/purse'
import { addTickerLine } from '../social/ticker'
import type { Desk } from '../store/Desk'
import { type Prize, rankGifts, tribeGifts } from '../tables'
import { periodAt, ranking } from './contest'
import type { Gift } from './state'
import { log, type Seat, tribeOf } from './Tribe'

const tickerWords = 10098

/** On a full shelf the oldest gift makes room, an opened one if there is any. */
function receive({ union }: Player, gift: Pick<Gift, 'type' | 'row' | 'from'>) {
  const opened = union.gifts.findIndex(({ isOpened }) => isOpened)
  if (union.gifts.length >= unionRules.mostGifts) union.gifts.splice(Math.max(0, opened), 1)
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

/** The last period's rank brings points to the tribe, and a gift to each who has helped to reach it. */
export function fetchRankGift({ desk, player, tribe }: Seat) {
  const period = periodAt(desk.now) - 1
  if (player.union.rewardedPeriod >= period) return
  const ranked = ranking(desk, period)
  const rank = ranked.findIndex(({ tribeId }) => tribeId === tribe.id) + 1
  const prize = [...rankGifts.values()].find(({ startRank, endRank }) => startRank <= rank && rank <= endRank)
  if (!prize) return
  const entry = ranked[rank - 1]
  if (!entry.isPaid) tribe.points += prize.guildDonate
  entry.isPaid = true
  if (!entry.shares[player.id]) return
  player.union.rewardedPeriod = period
  receive(player, { type: UnionGiftType.rank, row: prize.id, from: '' })
}

/** Pays a prize, and gives what the game's alert lists. */
export function award(player: Player, now: number, { gold, diamond, donate }: Omit<Prize, 'key'>) {
  return grant(player, now, { coins: gold, diamonds: diamond, contribution: donate })
}
