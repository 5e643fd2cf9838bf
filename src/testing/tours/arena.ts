import type { Player } from '../../../server/park/Player'
import { ViewType } from '../../core/ViewType'
import { enterArena, fighter, foughtOut, team } from '../arena'
import type { Game } from '../game'
import type { Stop } from './Stop'

async function challenge(game: Game, fields?: Partial<Player>): Promise<void> {
  await enterArena(game, fields)
  await game.tap('startFightBtn')
}

/** From the matching window on. */
const tapping =
  (...buttons: string[]) =>
  async (game: Game) => {
    await enterArena(game)
    for (const button of buttons) await game.tap(button)
  }

export const arenaTour: readonly Stop[] = [
  { kind: ViewType.dinosaurMatchingWin, reach: enterArena },
  { kind: ViewType.dinosaurFightWin, reach: challenge },
  { kind: ViewType.colosseumFormationEdit, reach: tapping('panel_left/editBtn') },
  { kind: ViewType.dinosaurLevelUpWin, reach: tapping('panel_left/editBtn', 'descBtn') },
  { kind: ViewType.oneGoodShopWin, reach: tapping('panel_left/editBtn', 'descBtn', 'addSkillPointBtn') },
  { kind: ViewType.colosseumRankWin, reach: tapping('rankBtn') },
  { kind: ViewType.colosseumRankAward, reach: tapping('rankBtn', 'recAwardPageBtn', 'showDesBtn') },
  { kind: ViewType.dinosaurPurchaseTimes, reach: (game) => challenge(game, foughtOut()) },
  {
    kind: ViewType.dinosaurConfirmWin,
    reach: (game) => challenge(game, { fighters: team.map((model) => fighter(model, 5, 600)) }),
    async leave(game) {
      await game.tap('leftBtn', 2500)
      await game.tap('DinosaurFightWin/close')
      await game.tap('DinosaurMatchingWin/close')
    },
  },
]
