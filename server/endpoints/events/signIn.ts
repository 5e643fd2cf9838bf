/*
 * Lets a player sign in once per local date and gives the award of the day he has reached. The
 * rest of the day is refused, whatever the server's own day is.
 */
import { Model, nextSignInId, SignInAward, signInAmount } from '../../../src/model/rules'
import { countVideo } from '../../events/videos'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { flag } from '../../net/fields'
import { gain, unlock } from '../../park/purse'
import { buildings, goodsOf, signInDays } from '../../tables'
import { localDate } from '../../time'

export const signIn = {
  /** Signing in brings its day's award, and opens the beast's palace for whoever is old enough to build it. */
  '/activity/dailySign': endpoint({ isDouble: flag }, ({ player, now }, { isDouble }) => {
    const { events } = player
    must(events.signIn.date !== localDate(now))
    // Moves on before the award is looked up, so the new id decides it: someone at 0 gets day 1.
    events.signIn = { id: nextSignInId(events.signIn.id, [...signInDays.values()]), date: localDate(now) }
    const { rewardtype, value } = signInDays.get(events.signIn.id)!
    if (rewardtype === SignInAward.unlock) unlock(player, value)
    else gain(player, now, { [rewardtype === SignInAward.coins ? 'coins' : 'diamonds']: signInAmount(value, isDouble) })
    // Asked at every sign-in, so a player who grows up later still gets it.
    if (player.level >= buildings.get(Model.beastPalace)!.needLevel) unlock(player, goodsOf.get(Model.beastPalace)!.goodsId)
    if (isDouble) countVideo(player, now)
    return { dailyunlock: player.unlocked }
  }),
} satisfies Endpoints
