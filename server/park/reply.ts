import { stepFor } from '../../assets/tables/tables/tutorial'
import { BuildingState, isDinosaurModel } from '../../src/model/rules'
import { eventsReply } from '../events/reply'
import { datedReply } from '../offers/dated/reply'
import { offersReply } from '../offers/reply'
import { allowances } from './kitchen'
import { shownAs } from './looks'
import type { Item, Player, Plot } from './Player'
import { totals } from './purse'
import { arenaTaskStates, taskStates } from './tasks'

/** How a park travels to the game. The names are the game's. */

const isDinosaur = ({ model }: Item) => isDinosaurModel(model)

/** A stored item's `x` says what it was before it went into the warehouse. */
const itemEntry = ({ id, model, state, until, collected, x, y, direction, before }: Item) => ({
  serid: id,
  buildingid: model,
  status: state,
  buildendtime: until,
  lastCollectTime: collected,
  x: state === BuildingState.storage ? before! : x,
  y,
  orientation: direction,
})

const landEntry = ({ slot, order, open, until }: Plot) => ({
  expandid: slot,
  index: order,
  status: Number(open),
  expandendtime: until,
  type: 0,
  config: order,
})

const patrolEntry = ({ unlocked, until }: Player['patrols'][number], i: number) => ({ id: i + 1, unlock: unlocked, endTime: until })

/** The player's own park. */
export function parkReply(player: Player, now: number) {
  const { items, land, lost, hatching, breeding, patrols, fighters, trips, release, beast } = player
  const entries = (list: Item[]) => list.map((item) => ({ ...itemEntry(item), canwathcad: item.speedUps }))
  return {
    openId: String(player.id),
    userId: player.id,
    invitedId: String(player.id),
    arenaGuide: player.arenaTaught,
    addKeeperEndTime: player.extraKeeperUntil,
    honor: player.honour,
    haveNian: beast.here,
    nianCrateTime: beast.since,
    currentTime: now,
    ...totals(player),
    freshStep: player.step && stepFor(items, land.length > 0, now),
    rescuebabynum: player.strays,
    expandInfo: land.map((plot) => ({ ...landEntry(plot), canwathcad: plot.speedUps })),
    buidingInfo: entries(items.filter((item) => !isDinosaur(item))),
    dinosaurInfo: entries(items.filter(isDinosaur)),
    // The game takes any time for an offer, so a park without a rescue centre has none.
    babyRunInfo: release.from ? { babyruntime: release.from, babyid: release.dinosaur, isdouble: release.double } : undefined,
    fertilityInfo: breeding.map(({ unlocked, dinosaur, until }, i) => ({
      index: i + 1,
      isunlock: unlocked,
      ferid: dinosaur,
      ferendtime: until,
    })),
    nurseryInfo: hatching.map(({ unlocked, dinosaur }, i) => ({
      index: i + 1,
      isunlock: unlocked,
      dinasourid: dinosaur,
      endtime: items.find(({ id }) => id === dinosaur)?.until ?? 0,
    })),
    findTaskInfo: { taskid: lost.task, taskstatus: lost.status, nexttasktime: lost.until, todayFlushTimes: lost.skips },
    dailyTaskInfo: taskStates(player),
    arenaDailyTaskInfo: arenaTaskStates(player),
    feedDinosaur: player.hungry,
    adGiftDinosaur: player.gifts,
    redbagGiftDinosaur: player.redGifts,
    dailyunlock: player.unlocked,
    // Free slots too: the game only overwrites, and would end an old trip a second time.
    trainInfo: [1, 2, 3].map((trainId) => {
      const { dinosaur = 0, until = 0 } = trips.find(({ slot }) => slot === trainId) ?? {}
      return { trainId, dinosaurId: dinosaur, endTime: until }
    }),
    foodBuyInfo: allowances(player),
    formation: player.formation,
    fighterDino: fighters.map(({ dinosaur, level, xp, health, skills, rested }) => ({
      dinoId: dinosaur,
      level,
      exp: xp,
      hp: health,
      skill1Level: skills[0],
      skill2Level: skills[1],
      lastRestoreHpTime: rested,
    })),
    policeInfos: patrols.map(patrolEntry),
    ...eventsReply(player, now),
    ...offersReply(player),
    ...datedReply(player, now),
  }
}

export interface Helps {
  /** Whether a visitor may take coins from an item, or speed it or a plot up. */
  steal(item: Item): boolean
  hasten(work: Item | Plot): boolean
  /** Whether he may speed up the hatching centre. */
  hatch: boolean
}

/** Another player's park, as a visitor sees it. */
export function visitReply(owner: Player, now: number, { steal, hasten, hatch }: Helps) {
  const entries = (list: Item[]) => list.map((item) => ({ ...itemEntry(item), canAcce: hasten(item), canStole: steal(item) }))
  return {
    ...shownAs(owner),
    invitedId: String(owner.id),
    nurseryCanAcce: hatch,
    currentTime: now,
    rescuebabynum: owner.strays,
    expandInfo: owner.land.map((plot) => ({ ...landEntry(plot), canAcce: hasten(plot) })),
    buidingInfo: entries(owner.items.filter((item) => !isDinosaur(item))),
    dinosaurInfo: entries(owner.items.filter(isDinosaur)),
    policeInfos: owner.patrols.map(patrolEntry),
  }
}
