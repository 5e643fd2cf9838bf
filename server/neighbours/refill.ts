import { BuildingState, BuildingType, dayLength, getDay, Model } from '../../src/model/rules'
import type { Player } from '../park/Player'
import { buildings } from '../tables'

/** Nobody plays the neighbours, so each day finds them with coins to take, a stray to help and works to speed up. */
export function refill(player: Player, now: number) {
  const morning = getDay(now) * dayLength
  const night = morning + dayLength
  const has = (model: number) => player.items.some((item) => item.model === model)
  for (const item of player.items) item.collected = morning - dayLength
  player.strays = 1

  const hut = player.items.findLast(({ model }) => buildings.get(model)?.type === BuildingType.keeper)
  if (hut) Object.assign(hut, { state: BuildingState.building, until: night })

  const egg = player.items.find(({ state }) => state === BuildingState.eggBuilt || state === BuildingState.hatching)
  if (egg && has(Model.hatchingCentre)) {
    Object.assign(egg, { state: BuildingState.hatching, until: night })
    Object.assign(player.hatching[0], { dinosaur: egg.model, until: night })
  }

  // Every second one keeps his patrol fed.
  if (player.id % 2 === 1 && has(Model.diningRoom)) Object.assign(player.patrols[0], { unlocked: true, until: night })
}
