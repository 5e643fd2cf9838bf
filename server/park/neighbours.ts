import { beginner, type Player } from './Player'
import { furnish } from './readyMade'

/** People next door, so that nobody plays alone. They have no login. */
const people = [
  { id: 1001, name: '小满', level: 4 },
  { id: 1002, name: '阿木', level: 12 },
  { id: 1003, name: '龙婆婆', level: 26 },
]

export const neighbours = people.map(({ id }) => id)

/** A neighbour as nobody has met him yet. */
export function neighbour(id: number, now: number): Player | undefined {
  const person = people.find((one) => one.id === id)
  if (!person) return undefined
  const player = { ...beginner(id), name: person.name }
  furnish(player, person.level, now)
  return player
}
