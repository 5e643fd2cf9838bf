import { BuildingState, BuildingType, dayLength, getDay, isGrowing, Model, stageEnd } from '../../src/model/rules'
import { clearNext, openingsBy } from '../park/grown'
import { complete, owns } from '../park/items'
import type { Item, Player, Plot } from '../park/Player'
import { babies, buildings, dinosaurs, plots } from '../tables'
import { minute } from '../time'

const { building, nestBuilding, nestBuilt, eggBuilding, eggBuilt, hatching } = BuildingState

/** What a visitor finds being built. */
const built = [BuildingType.keeper, BuildingType.normalBuilding]
/** The shortest of these works, in ms: a first hut would be ready within seconds. */
const shortest = 5 * minute
/** Each clears land on one of so many days, and raises a dinosaur on the next. */
const turns = 4

const nightAfter = (now: number) => (getDay(now) + 1) * dayLength

const worksOf = ({ items, land }: Player): (Item | Plot)[] => [
  ...items.filter((item) => item.state === building || isGrowing(item)),
  ...land.filter(({ open }) => !open),
]

/** Nobody plays the neighbours, so what they build ends by itself. Their eggs go on hatching. */
function end(player: Player, now: number, work: Item | Plot) {
  if ('slot' in work) Object.assign(work, { open: true, until: 0 })
  else if (work.state === building) complete(player, now, work)
  else if (work.state !== hatching) Object.assign(work, { state: stageEnd[work.state], until: 0 })
}

/** Each day finds them with coins to take, a stray to help and works to speed up. */
export function refill(player: Player, now: number) {
  const [today, night] = [getDay(now), nightAfter(now)]
  const { items } = player
  for (const work of worksOf(player)) end(player, now, work)
  for (const item of items) item.collected = night - 2 * dayLength
  player.strays = 1

  const choice = items.filter(({ model }) => built.includes(buildings.get(model)?.type ?? 0))
  const site = choice.at(today % choice.length)
  if (site) Object.assign(site, { state: building, until: night })

  const egg = items.find(({ state }) => state === eggBuilt || state === hatching)
  if (egg && owns(player, Model.hatchingCentre)) {
    Object.assign(egg, { state: hatching, until: night })
    Object.assign(player.hatching[0], { dinosaur: egg.model, until: night })
  }

  const turn = (today + player.id) % turns
  if (turn === 0) {
    // What he cleared last is forest again. He builds nothing there, and in some months all the island would be a bare lawn.
    player.land.splice(openingsBy(player.level))
    Object.assign(clearNext(player) ?? {}, { open: false, until: night })
  }
  if (turn === 1) {
    const raised = items.filter(({ state }) => state === nestBuilt || state === eggBuilt)
    const one = raised.at(today % raised.length)
    if (one) Object.assign(one, { state: one.state === nestBuilt ? nestBuilding : eggBuilding, until: night })
  }

  // Every second one keeps his patrol fed.
  if (player.id % 2 === 1 && owns(player, Model.diningRoom)) Object.assign(player.patrols[0], { unlocked: true, until: night })
}

function secondsOf(work: Item | Plot): number | undefined {
  if ('slot' in work) return plots.get(work.order)?.buildTime
  const { model, state } = work
  if (state === building) return buildings.get(model)?.buildingTime
  if (state === hatching) return babies.get(model)?.buildTime
  return dinosaurs.get(model)?.[state === nestBuilding ? 'buildTime_lv2' : 'buildTime_lv3']
}

/** The day's works take their time from the first visit on, so that a visitor who has sped one up finds it done later. */
export function beginWorks(player: Player, now: number) {
  for (const work of worksOf(player)) {
    if (work.until <= now) end(player, now, work)
    else if (work.until === nightAfter(now)) work.until = now + Math.max(shortest, 1000 * (secondsOf(work) ?? 0))
  }
}
