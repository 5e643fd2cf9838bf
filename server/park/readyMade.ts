import { SignInAward } from '../../src/model/rules'
import type { Settings } from '../settings'
import { signInDays } from '../tables'
import { fullLevel, furnish } from './grown'
import type { Player } from './Player'
import { unlock } from './purse'
import { layOutStartedPark } from './started'

/** Gives a new player the park that the settings name. */
export function settleIn(player: Player, kind: Settings['park'], now: number) {
  player.begun = now
  if (kind !== 'new') player.step = 0
  if (kind === 'started') layOutStartedPark(player, now)
  if (kind === 'full') {
    furnish(player, fullLevel, now)
    // The whole sign-in calendar lies behind it.
    player.events.signIn.id = signInDays.size
    for (const { rewardtype, value } of signInDays.values()) if (rewardtype === SignInAward.unlock) unlock(player, value)
  }
}
