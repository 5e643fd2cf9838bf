import { BuildingState, FriendWorkType, isDinosaurModel, FriendLogType as Log, speedUp } from '../../src/model/rules'
import { codes, must } from '../net/endpoint'
import type { Item, Player, Plot } from '../park/Player'
import { note } from './friendLog'

/** Works of others that a player may speed up in a day, each once. He needn't be a friend for it. */
const mostHelps = 5

/** What one button in a park speeds up: an item, a plot, or all eggs in the hatching centre. */
export interface Site {
  type: FriendWorkType
  /** The item's id, the plot's slot; 0 for the centre. */
  id: number
  works: (Item | Plot)[]
}

/** What the owner's log says of a help, by the state of what was sped up. For all else it says that something was being built. */
const helpLogs: Partial<Record<BuildingState, Log>> = {
  [BuildingState.nestBuilding]: Log.helpedNest,
  [BuildingState.eggBuilding]: Log.helpedEgg,
  [BuildingState.hatching]: Log.helpedHatch,
}

/** Where work goes on, or has run out and waits for the owner. */
export function sitesOf({ items, land }: Player): Site[] {
  const busy = items.filter(({ until, state }) => until > 0 && state !== BuildingState.storage)
  const eggs = busy.filter(({ state }) => state === BuildingState.hatching)
  const typeOf = ({ model }: Item) => (isDinosaurModel(model) ? FriendWorkType.shelter : FriendWorkType.building)
  return [
    ...busy.filter((item) => !eggs.includes(item)).map((item) => ({ type: typeOf(item), id: item.id, works: [item] })),
    ...land.filter(({ open }) => !open).map((plot) => ({ type: FriendWorkType.land, id: plot.slot, works: [plot] })),
    ...(eggs.length ? [{ type: FriendWorkType.hatcher, id: 0, works: eggs }] : []),
  ]
}

const mark = (owner: Player, { type, id }: Site) => `${owner.id}/${type}/${id}`
export const helpsLeft = ({ helped }: Player) => mostHelps - helped.length
const isNewTo = (helper: Player, owner: Player, site: Site) => !helper.helped.includes(mark(owner, site))

/** The sites that show a visitor their button: no more than he may help, or he would watch a video for nothing. */
export const sitesToHelp = (helper: Player, owner: Player, now: number) =>
  sitesOf(owner)
    .filter((site) => helper !== owner && isNewTo(helper, owner, site) && site.works.some(({ until }) => until > now))
    .slice(0, helpsLeft(helper))

export function help(helper: Player, owner: Player, now: number, site: Site) {
  must(helper !== owner)
  // A help that is asked for twice is given once.
  if (!isNewTo(helper, owner, site)) return
  must(helpsLeft(helper) > 0, codes.speedUps)
  helper.helped.push(mark(owner, site))
  for (const work of site.works.filter(({ until }) => until > now)) {
    work.until = now + speedUp(work.until - now)
    if ('slot' in work) note(owner, Log.helpedLand, helper, { buildingtype: site.type })
    else note(owner, helpLogs[work.state] ?? Log.helpedBuild, helper, { buildingtype: site.type, buldingid: work.model })
  }
}
