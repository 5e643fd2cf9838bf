import { BuildingState, BuildingType } from '../../src/model/rules'
import { buildings } from '../tables'
import { hour } from './furnishing'
import { furnish } from './grown'
import { beginner, type Player } from './Player'
import { settle } from './settle'

/** People next door, so that nobody plays alone. They have no login. */
const people = [
  { id: 1001, name: '小满', level: 4, patrol: false },
  { id: 1002, name: '阿木', level: 12, patrol: false },
  { id: 1003, name: '龙婆婆', level: 26, patrol: true },
]

/** A neighbour as each day finds him: with coins to take, a stray to help and a construction to speed up. */
export function neighbour(id: number, now: number): Player | undefined {
  const person = people.find((one) => one.id === id)
  if (!person) return undefined
  const player = { ...beginner(id), name: person.name, picture: 'res/icons/head.png', strays: 1 }
  furnish(player, person.level, now)
  const hut = player.items.findLast(({ model }) => buildings.get(model)?.type === BuildingType.keeper)
  if (hut) Object.assign(hut, { state: BuildingState.building, until: now + 1000 * buildings.get(hut.model)!.buildingTime })
  if (person.patrol) player.patrols[0] = { unlocked: true, dinosaur: 0, until: now + 24 * hour }
  settle(player, now)
  return player
}
