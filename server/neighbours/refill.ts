import { BuildingState, BuildingType, dayLength, getDay, Model } from '../../src/model/rules'
import { owns } from '../park/items'
import type { Player } from '../park/Player'
import { buildings } from '../tables'

/** Nobody plays the neighbours, so each day finds them with coins to take, a stray to help and works to speed up. */
export function refill(player: Player, now: number) {
  const morning = getDay(now) * dayLength
  const night = morning + dayLength
  for (const item of player.items) item.collected = morning - dayLength
  player.strays = 1

  const hut = player.items.findLast(({ model }) => buildings.get(model)?.type === BuildingType.keeper)
  if (hut) Object.assign(hut, { state: BuildingState.building, until: night })

  const egg = player.items.find(({ state }) => state === BuildingState.eggBuilt || state === BuildingState.hatching)
  if (egg && owns(player, Model.hatchingCentre)) {
    Object.assign(egg, { state: BuildingState.hatching, until: night })
    Object.assign(player.hatching[0], { dinosaur: egg.model, until: night })
  }

  // Every second one keeps his patrol fed.
  if (player.id % 2 === 1 && owns(player, Model.diningRoom)) Object.assign(player.patrols[0], { unlocked: true, until: night })
}
