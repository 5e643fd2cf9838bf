import { levels } from '../tables'
import { hour } from '../time'
import { fits, sideOf } from './ground'
import { build, complete } from './items'
import type { Player } from './Player'
import { gain } from './purse'

/** What ready-made parks are made with. */

/** Gives a player a level, and the savings of somebody who has played up to it. */
export function raise(player: Player, now: number, level: number) {
  Object.assign(player, { level, coins: 500 * level ** 2, diamonds: 20 * level, patrolFood: 2 * level })
  gain(player, now, { xp: Math.floor((levels.get(level)?.xp ?? 0) / 3) })
}

/** Nothing takes longer to fill with coins. */
const night = 8 * hour

/** Puts up an item from its first cell on, if it fits. It has stood for a night, so its coins are ready. */
export function put(player: Player, now: number, model: number, x: number, y: number): boolean {
  const corner = sideOf(model) - 1
  const at = { x: x + corner, y: y + corner }
  if (!fits(player, [{ id: -1, model, ...at }])) return false
  complete(player, now - night, build(player, now - night, model, { ...at, direction: 1 }))
  return true
}
