import { speedUp } from '../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../net/endpoint'
import { among, whole } from '../net/fields'
import { earnings, find } from '../park/items'
import type { Item, Player } from '../park/Player'
import { gain } from '../park/purse'
import { visitReply } from '../park/reply'
import { settle } from '../park/settle'
import { count, goal } from '../park/tasks'

/** A visitor takes this share of what waits on an item, once a day. The owner loses nothing. */
const share = 0.2
/** Works of others that a player may speed up in a day. */
const mostHelps = 5

const mark = (owner: Player, id: number) => `${owner.id}/${id}`

const loot = (owner: Player, now: number, item: Item) => Math.floor(earnings(owner, now, item).coins * share)

const running = ({ until }: { until: number }, now: number) => until > now

export const friend: Endpoints = {
  '/friend/visit': endpoint({ userid: whole }, ({ player, now, other }, { userid }) => {
    const owner = other(userid)
    settle(owner, now)
    player.visiting = owner === player ? 0 : userid
    if (owner !== player && !player.visited.includes(userid)) {
      player.visited.push(userid)
      count(player, now, goal.friends)
    }
    return visitReply(owner, now, {
      steal: (item) => owner !== player && !player.taken.includes(mark(owner, item.id)) && loot(owner, now, item) > 0,
      hasten: (work) => owner !== player && player.helps < mostHelps && running(work, now),
    })
  }),

  '/friend/stole': endpoint({ friendid: whole, type: whole, serid: whole }, ({ player, now, other }, { friendid, serid }) => {
    const owner = other(friendid)
    must(owner !== player)
    const coins = loot(owner, now, find(owner, serid))
    must(coins > 0 && !player.taken.includes(mark(owner, serid)), codes.takenOften)
    player.taken.push(mark(owner, serid))
    gain(player, now, { coins })
    return { stoleSucc: true, changeGold: coins, monthAdd: 0, oppMonthReduce: 0, isBothMonthCardUser: false }
  }),

  /** After a rewarded video. Type 0 is a building, 1 a dinosaur, 2 a plot of land. */
  '/friend/accelerate': endpoint(
    { id: whole, userid: whole, type: among(0, 1, 2), serid: whole },
    ({ player, now, other }, { id, userid, type, serid }) => {
      const owner = other(userid)
      const work = type === 2 ? owner.land.find(({ slot }) => slot === id) : find(owner, type === 1 ? id : serid)
      must(work && owner !== player && running(work, now))
      must(player.helps < mostHelps, codes.speedUps)
      player.helps += 1
      work.until = now + speedUp(work.until - now)
      return { leftAccetimes: mostHelps - player.helps }
    },
  ),
}
