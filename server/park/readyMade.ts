import type { Settings } from '../settings'
import { fullLevel, furnish } from './grown'
import type { Player } from './Player'
import { layOutStartedPark } from './started'

/** Gives a new player the park that the settings name. */
export function settleIn(player: Player, kind: Settings['park'], now: number) {
  player.begun = now
  if (kind !== 'new') player.step = 0
  if (kind === 'started') layOutStartedPark(player, now)
  if (kind === 'full') furnish(player, fullLevel, now)
}
