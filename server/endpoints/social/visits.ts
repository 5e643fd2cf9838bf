import { DailyTaskTarget, FriendWorkType as Work } from '../../../src/model/rules'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import { find } from '../../park/items'
import { visitReply } from '../../park/reply'
import { count } from '../../park/tasks'
import { takeCoins, whyNotTake } from '../../social/coinTaking'
import { help, sitesOf, sitesToHelp } from '../../social/helping'

/** Far more parks than any task asks for in a day. */
const mostVisited = 100

export const visits: Endpoints = {
  '/friend/visit': endpoint({ userid: whole }, ({ player, now, other }, { userid }) => {
    const owner = other(userid)
    player.visiting = owner === player ? 0 : userid
    if (owner !== player && !player.visited.includes(userid) && player.visited.length < mostVisited) {
      player.visited.push(userid)
      count(player, now, DailyTaskTarget.socialView)
    }
    const sites = sitesToHelp(player, owner, now)
    return visitReply(owner, now, {
      steal: (item) => !whyNotTake(player, owner, now, item),
      hasten: (work) => sites.some(({ type, works }) => type !== Work.hatcher && works.includes(work)),
      hatch: sites.some(({ type }) => type === Work.hatcher),
    })
  }),

  '/friend/stole': endpoint({ friendid: whole, type: whole, serid: whole }, ({ player, now, other }, { friendid, serid }) => {
    const owner = other(friendid)
    return takeCoins(player, owner, now, find(owner, serid))
  }),

  /** After a rewarded video. Only a building is named by `serid`. */
  '/friend/accelerate': endpoint(
    { id: whole, userid: whole, type: among(Work.building, Work.shelter, Work.land, Work.hatcher), serid: whole },
    ({ player, now, other }, { id, userid, type, serid }) => {
      const owner = other(userid)
      const site = sitesOf(owner).find((one) => one.type === type && one.id === (type === Work.building ? serid : id))
      must(site)
      return { leftAccetimes: help(player, owner, now, site) }
    },
  ),
}
