/*
 * Takes a dinosaur through its stages by rewriting its item: one request looks up the next state,
 * takes the price and sets the end time, and a later one turns the running state into its finished
 * one. Both ways to finish share endStage and differ in whether time or diamonds settle it.
 * Hatching also holds a slot, marked with the model of its egg, until endStage frees it and
 * enlists the fighter.
 */
import {
  BuildingState,
  BuildingType,
  cut,
  DailyTaskTarget,
  endOf,
  GoodsCostType,
  hatchingSlotPrice,
  isUnusual,
  Model,
  newbornHealth,
  noSlot,
  stageAfter,
  stageEnd,
} from '../../../src/model/rules'
import { type Endpoints, endpoint, must } from '../../net/endpoint'
import { among, whole } from '../../net/fields'
import { costCuts, timeCuts } from '../../park/bonuses'
import { enlist } from '../../park/fighters'
import { find, isOver, mostSpeedUps, owns, priceOf } from '../../park/items'
import type { Item, Player } from '../../park/Player'
import { mustHaveFree, pay } from '../../park/purse'
import { count } from '../../park/tasks'
import { babies, dinosaurs, fighters } from '../../tables'

/** Nest, egg and hatching. A stage never ends by itself: it waits for its request. */

/** Price, keepers and seconds of a stage, before any cuts. */
function termsOf(model: number, stage: BuildingState) {
  const row = dinosaurs.get(model)
  const baby = babies.get(model)
  // Both rows must exist even for a nest, so the model of a building is refused here.
  must(row && baby && !isUnusual(model))
  if (stage === BuildingState.hatching) return baby
  // Nest and egg share all their terms but the time.
  const buildTime = stage === BuildingState.nestBuilding ? row.buildTime_lv2 : row.buildTime_lv3
  return { cost: row.upgradeCost, keepers: row.keepers, finish: row.finish, buildTime }
}

function endStage(player: Player, now: number, dinosaur: Item, forDiamonds: boolean) {
  const { model } = dinosaur
  // A state that isn't running has no entry, so a repeated request is refused before it can take
  // diamonds.
  const state = stageEnd[dinosaur.state]
  must(state)
  // The price must be worked out while the item still holds its running state and end time, which
  // the assignment below overwrites.
  if (forDiamonds) pay(player, priceOf(dinosaur, now, termsOf(model, dinosaur.state).finish), GoodsCostType.diamond)
  else must(isOver(dinosaur, now))
  Object.assign(dinosaur, { state, until: 0, speedUps: 0 })
  if (state === BuildingState.eggBuilt) count(player, now, DailyTaskTarget.dinosaurLayEgg)
  if (state !== BuildingState.hatchDone) return
  count(player, now, DailyTaskTarget.dinosaurHatch)
  for (const slot of player.hatching) if (slot.dinosaur === model) slot.dinosaur = 0
  // A dinosaur that is a fighter already yields nothing here, so a second baby leaves his skills
  // and health alone.
  const fighter = enlist(player, now, model)
  if (fighter) Object.assign(fighter, { skills: [0, 0], health: newbornHealth(fighters.get(model)!.hpGrow, forDiamonds) })
}

export const growth = {
  /** Only hatching takes a slot. Two eggs on their way there can name the same, so the reply names the one that was filled. */
  '/dinosaur/upgrade': endpoint({ id: whole, index: among(noSlot, 1, 2, 3) }, ({ player, now }, { id, index }) => {
    const dinosaur = find(player, id)
    const stage = stageAfter[dinosaur.state]
    must(stage)
    const { cost, keepers, buildTime } = termsOf(dinosaur.model, stage)
    mustHaveFree(player, now, keepers)
    const isHatching = stage === BuildingState.hatching
    // A slot must be named for hatching and for no other stage.
    must(isHatching === (index !== noSlot))
    const named = player.hatching[index - 1]
    // The named slot is tried first, then all of them in order. With slots 1 and 3 open and two
    // eggs that both name 3, the first gets 3 and the second gets 1.
    const slot = isHatching ? [named, ...player.hatching].find(({ unlocked, dinosaur: egg }) => unlocked && !egg) : undefined
    if (slot) slot.dinosaur = dinosaur.model
    else must(!isHatching)
    pay(player, cut(cost, ...costCuts(player, now, BuildingType.dinosaur)))
    // Table times are in seconds and the clock runs in milliseconds: 600 becomes 600,000 before
    // the cuts.
    const until = endOf(now, 1000 * buildTime, ...timeCuts(player, now, BuildingType.dinosaur))
    Object.assign(dinosaur, { state: stage, until, speedUps: mostSpeedUps })
    return { index: slot ? 1 + player.hatching.indexOf(slot) : noSlot }
  }),

  '/dinosaur/finish': endpoint({ id: whole }, ({ player, now }, { id }) => {
    endStage(player, now, find(player, id), false)
  }),

  '/dinosaur/diamondfinish': endpoint({ id: whole }, ({ player, now }, { id }) => {
    endStage(player, now, find(player, id), true)
    // Comes after endStage, so a refused request doesn't count for the task.
    count(player, now, DailyTaskTarget.finishWithDiamond)
  }),

  /** Unlocks a slot of the hatching centre, which may still be under construction. */
  '/dinosaur/nursery/buy': endpoint({ index: among(1, 2, 3) }, ({ player }, { index }) => {
    const slot = player.hatching[index - 1]
    must(owns(player, Model.hatchingCentre) && !slot.unlocked)
    pay(player, hatchingSlotPrice(index), GoodsCostType.diamond)
    slot.unlocked = true
  }),
} satisfies Endpoints
