/*
 * Shows the tribes' contest, opens its boxes and takes likes. The entry of a tribe for a period
 * holds its points and the share of each member, while the player's own record holds the stages he
 * has opened and the tribes he has liked. A change of tribe therefore doesn't let him open a box
 * twice.
 */
import { prizeOfLike } from '../../../assets/tables/tables/tribe'
import { codes, type Endpoints, must } from '../../net/endpoint'
import { among, flag, whole } from '../../net/fields'
import { gain } from '../../park/purse'
import { tribeStages } from '../../tables'
import { activityOf, contestOf, entryOf, mostRanked, periodAt, ranking } from '../../union/contest'
import { award } from '../../union/gifts'
import { tribes } from '../../union/Tribe'
import { forMembers } from './rights'

const stages = [1, 2, 3]
const unranked = -1

/**
 * Periods are numbered in a row: while 40 is running, the past one is 40 - 1 = 39.
 */
const periodOf = (now: number, isCurrent: boolean) => periodAt(now) - Number(!isCurrent)

/** The running activity and its ranks. */
export const contest = {
  '/guild/activity/getInfo': forMembers({}, ({ desk, now, player, tribe }) => {
    const { period, stages: opened } = contestOf(player, now)
    const { points, shares } = entryOf(desk, period, tribe.id)
    // With stages 1 and 3 opened this reads '1,0,1'.
    const rewardInfo = stages.map((stage) => Number(opened.includes(stage))).join()
    return { activityId: period, guildPoint: points, selfPoint: shares[player.id] ?? 0, rewardInfo }
  }),

  /** While the window was open, the week may have ended. */
  '/guild/activity/pointReward': forMembers({ index: among(...stages) }, ({ desk, now, player, tribe }, { index }) => {
    const { period, stages: opened } = contestOf(player, now)
    // The key is made of activity and stage: box 3 of activity 2 is row 203.
    const stage = tribeStages.get(100 * (activityOf(period)?.id ?? 0) + index)
    must(!opened.includes(index))
    must(stage && entryOf(desk, period, tribe.id).points >= stage.point, codes.late)
    opened.push(index)
    gain(player, now, { coins: stage.gold, diamonds: stage.diamond, fightFood: stage.food })
  }),

  '/guild/activity/rank/worldRank': forMembers({ current: flag }, ({ desk, now, player, tribe }, { current }) => {
    const ranked = ranking(desk, periodOf(now, current))
    const rankInfo = ranked.map(({ tribeId, points }, i) => {
      const { name = '', icon = 0 } = desk.open(tribes, tribeId) ?? {}
      return { name, icon, point: points, rankIndex: i + 1 }
    })
    const { liked } = contestOf(player, now)
    // An unranked tribe has index -1, where the array holds nothing, so `selfRank` falls back to
    // zero points.
    const own = rankInfo[ranked.findIndex(({ tribeId }) => tribeId === tribe.id)]
    // For a past period `likeInfo` is all ones, since a like goes to the running period only.
    return {
      rankInfo,
      likeInfo: ranked.map(({ tribeId }) => Number(!current || liked.includes(tribeId))),
      selfRank: own ?? { name: tribe.name, icon: tribe.icon, point: 0, rankIndex: unranked },
    }
  }),

  '/guild/activity/rank/guildRank': forMembers({ current: flag }, ({ desk, now, player, tribe }, { current }) => {
    const { shares } = entryOf(desk, periodOf(now, current), tribe.id)
    // Whoever has no points, or no record, becomes an empty array, which `flatMap` drops.
    const ranked = tribe.members.flatMap(({ id }) => (shares[id] && desk.find(id)) || []).sort((a, b) => shares[b.id] - shares[a.id])
    return {
      rankInfo: ranked.map(({ id, name, picture }, i) => ({ name, image: picture, point: shares[id], rankIndex: i + 1 })),
      selfRank: ranked.indexOf(player) + 1 || unranked,
    }
  }),

  /** A like stays with its tribe when the ranks change, so there may be another one in its place. */
  '/guild/activity/rank/like': forMembers({ rankIndex: whole }, ({ desk, now, player }, { rankIndex }) => {
    const { period, liked } = contestOf(player, now)
    // Places start at 1; place 0 reads index -1, finds nothing and is refused below.
    const entry = ranking(desk, period)[rankIndex - 1]
    must(entry && !liked.includes(entry.tribeId) && liked.length < mostRanked, codes.late)
    liked.push(entry.tribeId)
    return award(player, now, prizeOfLike)
  }),
} satisfies Endpoints
