import { BuildingState, BuildingType, dayLength, getDay, Model } from '../../src/model/rules'
import { complete, owns } from '../park/items'
import type { Item, Player } from '../park/Player'
import { babies, buildings } from '../tables'
import { minute } from '../time'

/** What a visitor finds being built. */
const built = [BuildingType.keeper, BuildingType.normalBuilding]
/** The shortest of these works, in ms: a first hut would be ready within seconds. */
const shortest = 5 * minute

const nightAfter = (now: number) => (getDay(now) + 1) * dayLength
const isSite = ({ state }: Item) => state === BuildingState.building

/** Nobody plays the neighbours, so each day finds them with coins to take, a stray to help and works to speed up. */
export function refill(player: Player, now: number) {
  const night = nightAfter(now)
  const { items } = player
  for (const item of items.filter(isSite)) complete(player, now, item)
  for (const item of items) item.collected = night - 2 * dayLength
  player.strays = 1

  const choice = items.filter(({ model }) => built.includes(buildings.get(model)?.type ?? 0))
  const site = choice.at(getDay(now) % choice.length)
  if (site) Object.assign(site, { state: BuildingState.building, until: night })

  const egg = items.find(({ state }) => state === BuildingState.eggBuilt || state === BuildingState.hatching)
  if (egg && owns(player, Model.hatchingCentre)) {
    Object.assign(egg, { state: BuildingState.hatching, until: night })
    Object.assign(player.hatching[0], { dinosaur: egg.model, until: night })
  }

  // Every second one keeps his patrol fed.
  if (player.id % 2 === 1 && owns(player, Model.diningRoom)) Object.assign(player.patrols[0], { unlocked: true, until: night })
}

/** The day's works take their time from the first visit on, so that a visitor who has sped one up finds it done later. */
export function beginWorks(player: Player, now: number) {
  for (const item of player.items.filter((one) => isSite(one) && one.until <= now)) complete(player, now, item)
  for (const item of player.items.filter(({ until }) => until === nightAfter(now))) {
    const seconds = isSite(item) ? buildings.get(item.model)?.buildingTime : babies.get(item.model)?.buildTime
    item.until = now + Math.max(shortest, 1000 * (seconds ?? 0))
  }
}
