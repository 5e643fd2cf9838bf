import { duel } from '../arena/duel'
import { sideOf } from '../arena/lineUp'
import { neighbourRival } from '../arena/matching'
import { minute } from '../time'
import type { Habit } from './Habit'

/** Now and then a neighbour challenges a player who has a formation. */
export const attacks: Habit = {
  name: 'attacks',
  every: 20 * minute,
  most: 6,
  isPersonal: true,
  run({ desk, now, chance, player }) {
    const side = sideOf(player)
    if (side.formation.length === 0 || chance() > 0.35) return
    duel(desk, now, neighbourRival(desk, player, side.formation, chance), { id: player.id, side }, chance)
  },
}
