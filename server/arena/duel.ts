import { honourOfWin } from '../../assets/tables/tables/arena'
import { type FightOutcome, FightRecordType, type Opponent, WinStatus } from '../../src/model/rules'
import type { Chance } from '../chance'
import { isNeighbour } from '../neighbours/people'
import type { Player } from '../park/Player'
import type { Desk } from '../store/Desk'
import { kind } from '../store/kind'
import { fight } from './fight'
import { gainHonour } from './standings'
import type { Rival } from './state'

/** A fight between two players, with what it leaves: honour, and a line in both logs. */

const logLength = 20

interface Recording {
  id: number
  attacker: Rival
  fighterB: Opponent
  outcome: FightOutcome
}

/** All that a replay needs, under the id of a line in a log. It goes with that line. */
export const recordings = kind<Recording>({ name: 'fight', blank: (id) => ({ id }) as Recording })

/** `health` is the attacker's by place; without it he is fresh, as the defender always is. */
export function duel(desk: Desk, now: number, attacker: Rival, defender: Rival, chance: Chance, health?: number[]) {
  const outcome = fight(attacker.side.formation, defender.side.formation, chance, health)
  const { winStatus } = outcome
  const isWon = winStatus === WinStatus.won
  const addHonor = isWon ? honourOfWin : 0
  gainHonour(desk, desk.find(attacker.id)!, addHonor)

  const write = (owner: Player | undefined, type: FightRecordType, { side }: Rival) => {
    if (!owner || isNeighbour(owner.id)) return
    const { id } = desk.add(recordings, { attacker, fighterB: defender.side, outcome })
    const canRevenge = isWon && type === FightRecordType.wasAttacked
    const { log } = owner.arena
    log.unshift({ id, oppNickname: side.nickname, type, winStatus, addHonor, canRevenge, logTime: now })
    for (const old of log.splice(logLength)) desk.remove(recordings, old.id)
  }
  write(desk.find(attacker.id), FightRecordType.attacked, defender)
  write(desk.find(defender.id), FightRecordType.wasAttacked, attacker)
  return { ...outcome, addHonor }
}
