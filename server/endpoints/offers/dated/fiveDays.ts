/*
 * Shows and pays out the awards of an activity that counts the dates on which a player has
 * qualified. Both endpoints get the running activity from fiveDaysOf and judge an award with the
 * same statusOf, so what is shown as claimable is what can be collected. Collecting writes the id
 * into the progress that statusOf reads.
 */
import { FiveRechargeAwardType, FiveRechargeStatus } from '../../../../src/model/rules'
import { codes, type Endpoints, endpoint, must } from '../../../net/endpoint'
import { whole } from '../../../net/fields'
import { fiveDaysOf } from '../../../offers/dated/fiveDays'
import { grant, unlock } from '../../../park/purse'
import { fiveDayAwards } from '../../../tables'

const { notEarned, claimable, claimed } = FiveRechargeStatus

/**
 * The awards open in the order of their list, one for each date: with three dates the first three
 * are claimable and a fourth is not yet earned. The extra award goes straight to claimed once the
 * dates are as many as the awards, so it is not collected by request.
 */
function statusOf({ awards, extraAwardId, progress }: NonNullable<ReturnType<typeof fiveDaysOf>>, id: number): FiveRechargeStatus {
  const days = progress.dates.length
  if (progress.claimed.includes(id) || (id === extraAwardId && days >= awards.length)) return claimed
  return awards.slice(0, days).includes(id) ? claimable : notEarned
}

export const fiveDays = {
  '/action/contiRechargeActivity/getInfo': endpoint({}, ({ player, now }) => {
    const running = fiveDaysOf(player, now)
    if (!running) return { activityid: 0 }
    return {
      activityid: running.id,
      rewardInfos: [...running.awards, running.extraAwardId].map((id) => ({ id, status: statusOf(running, id) })),
    }
  }),

  '/action/contiRechargeActivity/getReward': endpoint(
    { activityId: whole, rewardId: whole },
    ({ player, now }, { activityId, rewardId }) => {
      const running = fiveDaysOf(player, now)
      // Also refuses when nothing runs, as the id is then undefined and equals no number.
      must(running?.id === activityId, codes.late)
      must(statusOf(running, rewardId) === claimable)
      // Noted before the goods are given, so that a repeated request finds the award claimed.
      running.progress.claimed.push(rewardId)
      const { type, value, awardid } = fiveDayAwards.get(rewardId)!
      const [coins, diamonds] = [FiveRechargeAwardType.coins, FiveRechargeAwardType.diamonds].map((one) => (type === one ? value : 0))
      // Goods are unlocked by awardid and leave both sums at zero; grant still makes the reply.
      if (type === FiveRechargeAwardType.goods) unlock(player, awardid)
      return grant(player, now, { coins, diamonds })
    },
  ),
} satisfies Endpoints
