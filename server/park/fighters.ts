import { fighterValue } from '../../src/model/rules'
import { fighters } from '../tables'
import type { Fighter, Player } from './Player'

/** A dinosaur with a baby can fight, if it is a fighter at all. Gives the fighter if it is a new one. */
export function enlist(player: Player, now: number, dinosaur: number, level = 1) {
  const row = fighters.get(dinosaur)
  if (!row || player.fighters.some((one) => one.dinosaur === dinosaur)) return undefined
  const skills: [number, number] = [Number(level >= row.skill1Unlock), Number(level >= row.skill2Unlock)]
  const fighter: Fighter = { dinosaur, level, xp: 0, health: fighterValue(row.hpGrow, level), skills, rested: now }
  player.fighters.push(fighter)
  return fighter
}
