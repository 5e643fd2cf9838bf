/*
 * Hands out diamonds from two shared pools, one for watching a video and one for purchases. The
 * pools lie on the desk and are common to the players, while a player's share is kept with him and
 * marked with the opening it was drawn from. A share is first drawn with create, which takes it
 * out of the pool, and then collected with reward. Comparing its opening with the latest one tells
 * whether it still counts.
 */
import { ActivityRedBagStatus, RedBagPool, type WinnerEntry } from '../../../../src/model/rules'
import { between } from '../../../chance'
import { countVideo } from '../../../events/videos'
import { after } from '../../../lists'
import { type Call, codes, type Endpoints, endpoint, must } from '../../../net/endpoint'
import { among, whole } from '../../../net/fields'
import { addWinner } from '../../../offers/dated/winners'
import { grant } from '../../../park/purse'
import { kind } from '../../../store/kind'

const { video, recharge } = RedBagPool
const { covered, rewardCanGet, rewardGot, rewardCanNotGet } = ActivityRedBagStatus

/** Diamonds in a full pool, and in a share of it. */
const sizes = { [video]: { full: 500, least: 2, most: 10 }, [recharge]: { full: 2000, least: 10, most: 50 } }

/** The pools are filled at 12:30 and 19:30 local time. */
function lastOpening(now: number): number {
  // Hours are tried from the latest back. At 20:00 the first fits, at 13:00 the second; at 09:00
  // both lie ahead, and hour -5 makes setHours go back to 19:30 of the day before.
  const hours = [19, 12, 19 - 24]
  return hours.map((hour) => new Date(now).setHours(hour, 30, 0, 0)).find((time) => time <= now)!
}

/** Its id is the type of the pool. */
const pools = kind({
  name: 'redEnvelopes',
  // An opening of 0 differs from any real one, so a blank pool is filled when it is first settled.
  blank: (id) => ({ id, opening: 0, left: 0, winners: [] as WinnerEntry[] }),
  settle(pool, now) {
    // What was left over is replaced, not added to, and the list of winners stays.
    if (pool.opening !== lastOpening(now)) Object.assign(pool, { opening: lastOpening(now), left: sizes[pool.id as RedBagPool].full })
  },
})

/**
 * The opening is compared first, because a share from an earlier one counts as not drawn, whether
 * it was taken or not. For the recharge pool a purchase must have come at or after the opening;
 * one made just before it doesn't help.
 */
function statusOf({ player: { dated }, now }: Call, type: RedBagPool): ActivityRedBagStatus {
  const { opening, isTaken } = dated.shares[type]
  if (opening !== lastOpening(now)) return covered
  if (isTaken) return rewardGot
  return type === video || dated.lastPurchase >= opening ? rewardCanGet : rewardCanNotGet
}

const left = ({ desk }: Call) => ({
  leftAdNum: desk.openOrBlank(pools, video).left,
  leftRechargeNum: desk.openOrBlank(pools, recharge).left,
})

export const redEnvelopes = {
  '/action/redpacket/getinfo': endpoint({}, (call) => ({
    ...left(call),
    adStatus: statusOf(call, video),
    selfAdNum: call.player.dated.shares[video].diamonds,
    rechargeStatus: statusOf(call, recharge),
    selfRechargeNum: call.player.dated.shares[recharge].diamonds,
  })),

  /** Who asks again is told the same share. */
  '/action/redpacket/create': endpoint({ type: among(video, recharge) }, (call, { type }) => {
    const { desk, player } = call
    const { shares } = player.dated
    // Any other status means that he has a share from this opening, and the pool is left alone.
    if (statusOf(call, type) === covered) {
      const pool = desk.openOrBlank(pools, type)
      // The last share may be smaller than the least: with 3 left a draw of 8 gives 3. With
      // nothing left it gives 0, which is refused below.
      const diamonds = Math.min(pool.left, between(Math.random, sizes[type].least, sizes[type].most))
      must(diamonds > 0, codes.late)
      pool.left -= diamonds
      addWinner(pool.winners, player, diamonds)
      // The pool's opening is stored with the share, as statusOf needs it to tell when the share
      // has run out.
      shares[type] = { opening: pool.opening, diamonds, isTaken: false }
    }
    return { num: shares[type].diamonds }
  }),

  '/action/redpacket/reward': endpoint({ type: among(video, recharge) }, (call, { type }) => {
    const { player, now } = call
    const share = player.dated.shares[type]
    // The pool has been filled anew since he drew his share.
    must(statusOf(call, type) !== covered, codes.late)
    // Stops a share already taken, and a recharge share without a purchase since the opening.
    must(statusOf(call, type) === rewardCanGet)
    share.isTaken = true
    if (type === video) countVideo(player, now)
    return grant(player, now, { diamonds: share.diamonds })
  }),

  '/action/redpacket/refresh': endpoint({ maxAdId: whole, maxRechargeId: whole }, (call, { maxAdId, maxRechargeId }) => ({
    ...left(call),
    adInfos: after(call.desk.openOrBlank(pools, video).winners, maxAdId),
    rechargeInfos: after(call.desk.openOrBlank(pools, recharge).winners, maxRechargeId),
  })),
} satisfies Endpoints
