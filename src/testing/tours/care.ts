import { ViewType } from '../../core/ViewType'
import type { Game } from '../game'
import type { Stop } from './Stop'

async function tapAll(game: Game, ...buttons: string[]): Promise<void> {
  for (const button of buttons) await game.tap(button)
}

export const careTour: readonly Stop[] = [
  { kind: ViewType.hatchingCentre, reach: (game) => tapAll(game, 'dinosaur', 'hatchery') },
  { kind: ViewType.hatchingCentreList, reach: (game) => tapAll(game, 'dinosaur', 'hatchery', 'slot_1/slotBtn') },
  {
    kind: ViewType.newDinosaurBabyWin,
    async reach(game) {
      // Below the level of the daily tasks, whose windows would come in between.
      await game.restart('started', { level: 6 })
      await tapAll(game, 'dinosaur', 'hatchery', 'slot_1/slotBtn', 'displayPanel/btn', 'slot_1/slotBtn')
    },
    leave: (game) => game.tap('HatcheryCentreNewBabyWin/btn'),
  },
  { kind: ViewType.breedCentre, reach: (game) => tapAll(game, 'dinosaur', 'breeding') },
  { kind: ViewType.breedCentreList, reach: (game) => tapAll(game, 'dinosaur', 'breeding', 'slot1') },
]
