/*
 * Reaches windows that depend on the date, on an edition that sells or on customer service. The
 * dated ways go through beginAt, which sets the clock and both switches and then restarts an empty
 * park with the wanted fields. Their way out closes what is open and calls beginAt once more with
 * the usual morning. The last two windows need none of this and are opened directly in the common
 * park.
 */
import type { Player } from '../../../server/park/Player'
import { PlatConfig } from '../../core/PlatConfig'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock } from '../../engine'
import type { Game } from '../game'
import { morning } from '../link'
import { switchOffers } from '../offers'
import { item, tapItem } from '../tiles'
import { fromDrawer, raptor } from './events'
import type { Stop } from './Stop'
import { openUnlisted, withOwnParks } from './steps'

/** Noon of a day in 2019. */
export const dayIn2019 = (month: number, day: number) => new Date(2019, month - 1, day, 12).getTime()

/** Begins again in an empty park at another time, below the level of the daily tasks. */
export async function beginAt(
  game: Game,
  time: number,
  fields: Partial<Player> = {},
  { sells = false, hasService = false } = {},
): Promise<void> {
  // Both switches default to false, so a call that names neither also undoes what an earlier one
  // turned on. They and the clock are set ahead of the restart, so that the park begins under
  // them.
  switchOffers(sells)
  PlatConfig.CanService = hasService
  clock.now = time
  // The caller's fields come last and win: the festival's 29 diamonds replace the 1000 here, while
  // level 4 and the 100,000 coins stay.
  await game.restart('empty', { level: 4, coins: 100_000, diamonds: 1000, ...fields })
}

async function openFestival(game: Game, ...buttons: string[]): Promise<void> {
  await beginAt(game, dayIn2019(9, 10), { diamonds: 29 })
  await fromDrawer(game, 'midAutumnFestivalBtn')
  for (const button of buttons) await game.tap(button)
}

async function openInOctober(game: Game, button: string): Promise<void> {
  await beginAt(game, dayIn2019(10, 2), {}, { sells: true })
  await fromDrawer(game, button)
}

export async function openRedbag(game: Game): Promise<void> {
  // The item is built before beginAt moves the clock, so item() stamps it with the old time.
  // Overwriting collected with morning makes it agree with the time at which the park begins.
  await beginAt(game, morning, { items: [{ ...item(raptor, [47, 47]), collected: morning }], redGifts: [raptor] })
  await tapItem(game, raptor)
}

/** Closes the windows, and leaves date and edition as they were. */
async function leave(game: Game): Promise<void> {
  // The ways open windows to different depths, so the number of taps follows the views that are
  // left.
  while (windows.getViewSize()) await game.tap('close', 2600)
  await beginAt(game, morning)
}

export const datedTour: readonly Stop[] = [
  ...withOwnParks([
    { kind: ViewType.timeLimitActivityWin, reach: (game) => openInOctober(game, 'timelimitActivityBtn'), leave },
    { kind: ViewType.fiveRechargeWin, reach: (game) => openInOctober(game, 'fiveRechargeBtn'), leave },
    { kind: ViewType.luckCatWin, reach: (game) => openInOctober(game, 'luckCatBtn'), leave },
    { kind: ViewType.midAutumnFestivalWin, reach: (game) => openFestival(game), leave },
    { kind: ViewType.midAutumnFestivalBuyMoonCakeWin, reach: (game) => openFestival(game, 'buyBtn'), leave },
    { kind: ViewType.midAutumnFestivalTipsWin, reach: (game) => openFestival(game, 'buyBtn', 'buy'), leave },
    { kind: ViewType.customerServiceRewardDisplayWin, reach: (game) => beginAt(game, morning, {}, { hasService: true }), leave },
    { kind: ViewType.dinoRedbag, reach: openRedbag },
  ]),
  { kind: ViewType.redBagWin, reach: (game) => openUnlisted(game, ViewType.redBagWin) },
  { kind: ViewType.activityWxAwardWin, reach: (game) => openUnlisted(game, ViewType.activityWxAwardWin) },
]
