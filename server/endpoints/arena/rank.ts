/*
 * Shows the ranking by honour, takes likes and pays awards. The list and the player's own place
 * follow the present order, whereas awards go by the order kept from the end of the last day or
 * season. What a player has had is stored with him: the places he liked today and, for each type
 * of award, the period of his last one.
 */
import { coinsOfLike } from '../../../assets/tables/tables/arena'
import { awardFor, placesOfHonour, RankAwardType, type Ranking } from '../../../src/model/rules'
import { byHonour, lastClosing, placeIn, presentOrder } from '../../arena/standings'
import { type Call, type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import { players } from '../../park/players'
import { grant } from '../../park/purse'
import { rankAwards } from '../../tables'

/** The ranking by honour, its likes and its awards. */

const listed = 50

/** An award waits until the next period ends. */
function waitingPlace({ player, desk }: Call, type: RankAwardType): number {
  const { period, order } = lastClosing(desk, type)
  // 0 if the award of this period has been taken, -1 if he had no place, otherwise his place. Once
  // the period changes, the stored claim no longer matches and the next award is open.
  return player.arena.claimed[type] === period ? 0 : placeIn(order, player)
}

export const rank = {
  '/arena/rank/getInfo': endpoint({}, (call): Ranking => {
    const { player, desk } = call
    // Only the list is cut off here; the player's own place is looked up in the much longer order.
    const best = desk.select(players, byHonour, listed)
    return {
      rankInfo: best.map(({ picture, name, honour, vipType }) => ({ image: picture, name, point: honour, vipType })),
      likeInfo: Array.from({ length: placesOfHonour }, (_, i) => Number(player.arena.today.liked.includes(i + 1))),
      selfRank: { rankIndex: placeIn(presentOrder(desk), player), point: player.honour },
      rewardInfo: { seasonIndex: waitingPlace(call, RankAwardType.season), rankIndex: waitingPlace(call, RankAwardType.rank) },
    }
  }),

  /** A like can be given once a day to each of the first places, whoever holds it. */
  '/arena/rank/like': endpoint({ rankIndex: whole }, ({ player, now, desk }, { rankIndex }) => {
    const { liked } = player.arena.today
    // The count keeps out places that nobody holds yet.
    must(rankIndex >= 1 && rankIndex <= desk.count(players, byHonour, placesOfHonour) && !liked.includes(rankIndex))
    liked.push(rankIndex)
    return grant(player, now, { coins: coinsOfLike })
  }),

  '/arena/rank/reward': endpoint({ type: among(RankAwardType.rank, RankAwardType.season) }, (call, { type }) => {
    const { player, now, desk } = call
    // There is no award for 0 or -1, so one check refuses both a second claim and a player without
    // a place.
    const award = awardFor(rankAwards.values(), type, waitingPlace(call, type))
    must(award)
    // The period is stored, not the time, because `waitingPlace` compares it with that of the
    // closing.
    player.arena.claimed[type] = lastClosing(desk, type).period
    return grant(player, now, { coins: award.gold, diamonds: award.diamond, fightFood: award.hpFood })
  }),
} satisfies Endpoints
