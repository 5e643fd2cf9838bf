/*
 * Gives the ways to the arena's windows, from the matching window down to the dialogs over skills
 * and extra fights. Each way calls enterArena for itself, then taps a chain of buttons, fights by
 * a direct request, or starts a fight with chosen player fields. Since withOwnParks marks the
 * whole list, Walker doesn't restart the park just because an earlier stop has reloaded it.
 */
import type { Player } from '../../../server/park/Player'
import { ViewType } from '../../core/ViewType'
import { enterArena, fighter, foughtOut, team } from '../arena'
import type { Game } from '../game'
import { askAside } from '../union'
import type { Stop } from './Stop'
import { tapping, withOwnParks } from './steps'

/**
 * The fields decide where the same tap ends: without them at the fight, with foughtOut() at the
 * purchase of times, and with the given fighters at the confirmation.
 */
async function challenge(game: Game, fields?: Partial<Player>): Promise<void> {
  await enterArena(game, fields)
  await game.tap('startFightBtn')
}

/** Opens the arena and fights once behind its back, so that the log has a line. */
async function afterFight(game: Game): Promise<void> {
  await enterArena(game)
  await askAside('/arena/fight', { speedFeed: false })
}

/** From the matching window on. */
const inArena =
  (...buttons: string[]) =>
  async (game: Game) => {
    await enterArena(game)
    await tapping(...buttons)(game)
  }

export const arenaTour: readonly Stop[] = withOwnParks([
  { kind: ViewType.dinosaurMatchingWin, reach: afterFight, pages: ['tab_record'] },
  { kind: ViewType.dinosaurFightWin, reach: challenge },
  { kind: ViewType.colosseumFormationEdit, reach: inArena('panel_left/editBtn') },
  { kind: ViewType.dinosaurLevelUpWin, reach: inArena('panel_left/editBtn', 'descBtn') },
  { kind: ViewType.oneGoodShopWin, reach: inArena('panel_left/editBtn', 'descBtn', 'addSkillPointBtn') },
  { kind: ViewType.colosseumRankWin, reach: inArena('rankBtn'), pages: ['recAwardPageBtn'] },
  { kind: ViewType.colosseumRankAward, reach: inArena('rankBtn', 'recAwardPageBtn', 'showDesBtn') },
  { kind: ViewType.dinosaurPurchaseTimes, reach: (game) => challenge(game, foughtOut()) },
  { kind: ViewType.dinosaurConfirmWin, reach: (game) => challenge(game, { fighters: team.map((model) => fighter(model, 5, 600)) }) },
])
