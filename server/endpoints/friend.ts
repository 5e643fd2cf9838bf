/*
 * Lets a player visit another's park, take a share of the coins that wait there, and shorten work
 * in progress. The visit tells which things can be taken from or helped with, by the same checks
 * that the two other requests make again. What he has done is kept on the visitor as marks, so
 * that each thing serves him once.
 */
import { DailyTaskTarget, speedUp } from '../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { among, whole } from '../net/fields'
import { earnings, find } from '../park/items'
import type { Item, Player, Plot } from '../park/Player'
import { gain } from '../park/purse'
import { visitReply } from '../park/reply'
import { count } from '../park/tasks'

/** A visitor takes this share of what waits on an item, once a day. The owner loses nothing. */
const share = 0.2
/** Works of others that a player may speed up in a day, each once. */
const mostHelps = 5

/**
 * The extra word keeps a plot and an item of the same number apart: owner 7 gives 7/land/3 and
 * 7/3.
 */
const mark = (owner: Player, thing: Item | Plot) => ('slot' in thing ? `${owner.id}/land/${thing.slot}` : `${owner.id}/${thing.id}`)

/**
 * Rounded down, so fewer than five waiting coins leave nothing to take: 4 give 0.8, thus 0, and 5
 * give 1.
 */
const loot = (owner: Player, now: number, item: Item) => Math.floor(earnings(owner, now, item).coins * share)

const needsHelp = (player: Player, owner: Player, now: number, work: Item | Plot) =>
  owner !== player && work.until > now && !player.helped.includes(mark(owner, work))

export const friend: Endpoints = {
  '/friend/visit': endpoint({ userid: whole }, ({ player, now, other }, { userid }) => {
    const owner = other(userid)
    // 0 means that he is at home.
    player.visiting = owner === player ? 0 : userid
    if (owner !== player && !player.visited.includes(userid)) {
      player.visited.push(userid)
      count(player, now, DailyTaskTarget.socialView)
    }
    return visitReply(owner, now, {
      steal: (item) => owner !== player && !player.taken.includes(mark(owner, item)) && loot(owner, now, item) > 0,
      hasten: (work) => player.helped.length < mostHelps && needsHelp(player, owner, now, work),
    })
  }),

  '/friend/stole': endpoint({ friendid: whole, type: whole, serid: whole }, ({ player, now, other }, { friendid, serid }) => {
    const owner = other(friendid)
    must(owner !== player)
    const item = find(owner, serid)
    const coins = loot(owner, now, item)
    must(coins > 0 && !player.taken.includes(mark(owner, item)), codes.takenOften)
    player.taken.push(mark(owner, item))
    gain(player, now, { coins })
    return { stoleSucc: true, changeGold: coins, monthAdd: 0, oppMonthReduce: 0, isBothMonthCardUser: false }
  }),

  /** After a rewarded video. Type 0 is a building, 1 a dinosaur, 2 a plot of land. */
  '/friend/accelerate': endpoint(
    { id: whole, userid: whole, type: among(0, 1, 2), serid: whole },
    ({ player, now, other }, { id, userid, type, serid }) => {
      const owner = other(userid)
      // Dinosaurs are named by id, buildings by serid. A plot that is not found is refused below.
      const work = type === 2 ? owner.land.find(({ slot }) => slot === id) : find(owner, type === 1 ? id : serid)
      must(work && needsHelp(player, owner, now, work))
      must(player.helped.length < mostHelps, codes.speedUps)
      player.helped.push(mark(owner, work))
      work.until = now + speedUp(work.until - now)
      return { leftAccetimes: mostHelps - player.helped.length }
    },
  ),
}
