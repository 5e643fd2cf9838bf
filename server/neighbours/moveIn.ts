import { furnish } from '../park/grown'
import { beginner, type Player } from '../park/Player'
import { players } from '../park/players'
import { settle } from '../park/settle'
import type { Desk } from '../store/Desk'
import { people } from './people'

/** Honour for each level of a neighbour who has fighters. */
const honourPerLevel = 25

/** Laying out two dozen parks takes a moment, and they are always the same. */
const newcomers = new Map<number, Player>()

/** A neighbour as he moves in. */
export function newcomer({ id, name, level, picture }: (typeof people)[number]): Player {
  if (!newcomers.has(id)) {
    const player = { ...beginner(id), name, picture, authorised: true, step: 0, arenaTaught: true }
    furnish(player, level, 0)
    player.formation = player.formation.map((_, place) => player.fighters[place]?.dinosaur ?? 0)
    if (player.fighters.length > 0) player.honour = honourPerLevel * level
    newcomers.set(id, player)
  }
  return structuredClone(newcomers.get(id)!)
}

/** Puts up the neighbour with this id, if it is one's: when he is first looked for, and again if his record was damaged. */
export function moveIn(desk: Desk, id: number): Player | undefined {
  const person = people.find((one) => one.id === id)
  if (!person) return undefined
  const neighbour = desk.add(players, newcomer(person))
  settle(neighbour, desk.now)
  return neighbour
}
