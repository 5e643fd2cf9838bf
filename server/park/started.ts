import { BuildingState, Model } from '../../src/model/rules'
import { hour } from '../time'
import { enlist } from './fighters'
import { put, raise } from './furnishing'
import { build, buildInStorage, find } from './items'
import type { Player } from './Player'

/** A park of a few days, laid out by hand, with a little of everything that a park can be doing. */

const level = 10
const land = [24, 23, 28]

/** Cells 32 to 55, x to the right and y down; the gate is below the avenue. A sign is an item's first cell, "-" is the rest of it. */
const plan = `
        ........
        .A--.B--
        .---.---
        .---.---
        ........
        ........
        ........
        ........
........W--.L--##.Z--...
.R--....---.---##.---...
.---....---.---##.---...
.---..........l##l......
.....T--o-.H--.##.C--.u-
.....-----.---.##.---.--
..d.b---bd.---d##d---l.i
..######################
..######################
..l.j..dm.....t##d...b.e
...K--.P--.V--.##.D--...
...---.---.---d##.---...
...---.---.---.##.---...
...h--.N--.....##s...S--
...---.---.....##....---
...---.---....l##l...---`
const first = 32

const signs: Record<string, number> = {
  D: 40001,
  P: 40002,
  C: 40004,
  V: 40005,
  S: 40006,
  N: 40007,
  H: Model.hatchingCentre,
  B: Model.breedingCentre,
  R: Model.rescueCentre,
  K: Model.diningRoom,
  L: Model.lostCentre,
  A: Model.arena,
  W: Model.warehouse,
  h: 20001,
  T: 20002,
  Z: 20003,
  j: 20019,
  i: 20020,
  e: 20021,
  '#': 31001,
  d: 30001,
  b: 30002,
  l: 30003,
  s: 30004,
  t: 30005,
  o: 30006,
  u: 30007,
  m: 30008,
}

const grown = {
  40001: BuildingState.hatchDone,
  40002: BuildingState.hatchDone,
  40004: BuildingState.hatchDone,
  40005: BuildingState.eggBuilt,
  40006: BuildingState.nestBuilt,
}
const underConstruction = 40007
const hungry = 40005
/** These have just been collected from; all others have their coins ready. */
const emptied = [40004, 40005, 40006, 20020]
const stored = [30002, 30002, 30001, 20019]

export function layOutStartedPark(player: Player, now: number) {
  raise(player, now, level)
  player.land = land.map((slot, i) => ({ slot, order: i + 1, open: true, until: 0, speedUps: 0 }))
  for (const [y, row] of plan.split('\n').slice(1).entries()) {
    for (const [x, sign] of [...row].entries()) {
      const model = signs[sign]
      if (model === underConstruction) build(player, now, model, { x: first + x + 2, y: first + y + 2, direction: 1 })
      else if (model && !put(player, now, model, first + x, first + y)) throw new Error(`No room for "${sign}" in row ${y} of the plan.`)
    }
  }
  for (const [model, state] of Object.entries(grown)) {
    find(player, Number(model)).state = state
    if (state === BuildingState.hatchDone) enlist(player, now, Number(model), 2)
  }
  for (const item of player.items) if (emptied.includes(item.model)) item.collected = now
  for (const model of stored) buildInStorage(player, now, model)
  // The calendar's second day has brought it.
  player.unlocked = [40004]
  player.events.signIn.id = 2
  player.hungry = [hungry]
  player.strays = 1
  player.patrols[0] = { unlocked: true, dinosaur: 0, until: now + 2 * hour }
}
