/*
 * Lets a player act in another's park: look around, take coins from an item, and speed up a work
 * after a video. Each call turns an id into the owner through `other`. The visit also records
 * where the player is, and `/rescure/help` falls back on that when it is given no owner.
 */
import { DailyTaskTarget, FriendWorkType as Work } from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { isNeighbour } from '../../neighbours/people'
import { beginWorks } from '../../neighbours/refill'
import { codes, type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import { visitReply } from '../../park/reply'
import { count } from '../../park/tasks'
import { takeCoins, whyNotTake } from '../../social/coinTaking'
import { areFriends } from '../../social/friends'
import { help, helpsLeft, sitesOf, sitesToHelp } from '../../social/helping'

export const visits = {
  '/friend/visit': endpoint({ userid: whole }, ({ player, now, other }, { userid }) => {
    const owner = other(userid)
    // In his own park this is 0, so that `player.visiting || player.id` ends at himself.
    player.visiting = owner === player ? 0 : userid
    // The list makes a friend count once for the task, however often he is visited; a stranger is
    // neither counted nor listed.
    if (areFriends(player, owner) && !player.visited.includes(userid)) {
      player.visited.push(userid)
      count(player, now, DailyTaskTarget.socialView)
    }
    // Must come before the sites are looked up, so that works begun here can be among them.
    if (isNeighbour(userid)) beginWorks(owner, now)
    const sites = sitesToHelp(player, owner, now)
    return visitReply(owner, now, {
      steal: (item) => !whyNotTake(player, owner, now, item),
      hasten: (work) => sites.some(({ type, works }) => type !== Work.hatcher && works.includes(work)),
      hatch: sites.some(({ type }) => type === Work.hatcher),
    })
  }),

  '/friend/stole': endpoint({ friendid: whole, type: whole, serid: whole }, ({ player, now, other }, { friendid, serid }) => {
    const owner = other(friendid)
    const item = owner.items.find(({ id }) => id === serid)
    // Sold while the visitor was looking.
    must(item, codes.nothingToTake)
    return takeCoins(player, owner, now, item)
  }),

  /** After a rewarded video, during which the work may have ended. Only a building is named by `serid`. */
  '/friend/accelerate': endpoint(
    { id: whole, userid: whole, type: among(Work.building, Work.shelter, Work.land, Work.hatcher), serid: whole },
    ({ player, now, other }, { id, userid, type, serid }) => {
      const owner = other(userid)
      const site = sitesOf(owner).find((one) => one.type === type && one.id === (type === Work.building ? serid : id))
      // Without a site the negated `undefined` gives true, so a missing site counts as over, as
      // does a work whose `until` equals `now`.
      const isOver = !site?.works.some(({ until }) => until > now)
      // The video counts even when the help comes too late.
      countVideo(player, now)
      if (site && !isOver) help(player, owner, now, site)
      return { leftAccetimes: helpsLeft(player), isOver }
    },
  ),
} satisfies Endpoints
