import { BuildingState, GoodsCostType, GoodsOpenType, isDinosaurModel, isSingle, isUnusual } from '../../src/model/rules'
import { buildings, dinosaurs, goodsOf } from '../tables'
import { enlist } from './fighters'
import { put, raise } from './furnishing'
import { canClear, openSlots } from './ground'
import type { Player, Plot } from './Player'

/** A park of this level has all there is. */
export const fullLevel = 40

const mostItems = 300
const path = 31001
/** Room that is left to the player. */
const spareLots = 4
const corners = [
  [2, 0],
  [0, 2],
  [2, 2],
]
/** How far the dinosaurs have grown, in turn. */
const grown = [BuildingState.hatchDone, BuildingState.eggBuilt, BuildingState.nestBuilt, BuildingState.built]

/** Four lots of three by three cells in each block, with lanes between them. The first has room for a side of four. */
const lotsOf = (slot: number): [number, number][] => {
  const x = 8 * Math.ceil(slot / 6)
  const y = 8 * (((slot - 1) % 6) + 1)
  return [
    [x, y],
    [x + 4, y],
    [x, y + 4],
    [x + 4, y + 4],
  ]
}

/** The start land's middle, from which a park grows. */
const centre = 47
const remote = ([x, y]: [number, number]) => Math.max(Math.abs(x + 1 - centre), Math.abs(y + 1 - centre))

/** Plots that a busy player has cleared by a level. */
export const openingsBy = (level: number) => Math.floor(level ** 2 / 24)

/** Builds the park that a busy player of a level would have. */
export function furnish(player: Player, level: number, now: number) {
  const isFull = level >= fullLevel
  raise(player, now, level)
  for (let openings = openingsBy(level); openings > 0; openings--) clearNext(player)

  const place = (model: number, x: number, y: number) => player.items.length < mostItems && put(player, now, model, x, y)
  for (let cell = 40; cell < 56; cell++) {
    place(path, centre, cell)
    place(path, cell, centre)
  }

  const offered = [...dinosaurs.values(), ...buildings.values()].filter(({ id, needLevel }) => needLevel <= level && isOffered(id, isFull))
  let lots = openSlots(player)
    .flatMap(lotsOf)
    .sort((a, b) => remote(a) - remote(b))
  for (const { id } of offered.filter(({ type }) => isSingle(type)).sort((a, b) => b.gridConstant - a.gridConstant)) {
    const taken = lots.find(([x, y]) => place(id, x, y))
    lots = lots.filter((lot) => lot !== taken)
  }

  const small = offered
    .filter((row) => !isSingle(row.type) && !('walkable' in row && row.walkable))
    .sort((a, b) => b.needLevel - a.needLevel)
  const tiny = small.filter(({ gridConstant }) => gridConstant === 1)
  let next = 0
  for (const [x, y] of lots.slice(0, isFull ? undefined : -spareLots)) {
    place(small[next++ % small.length].id, x, y)
    for (const [dx, dy] of corners) place(tiny[next++ % tiny.length].id, x + dx, y + dy)
  }

  for (const [i, item] of player.items.filter(({ model }) => isDinosaurModel(model)).entries()) {
    if (isUnusual(item.model)) continue
    item.state = isFull ? BuildingState.hatchDone : grown[i % grown.length]
    if (item.state === BuildingState.hatchDone) enlist(player, now, item.model, Math.ceil(level / 5))
  }
}

const outwards = Array.from({ length: 36 }, (_, i) => i + 1).sort((a, b) => remote(lotsOf(a)[0]) - remote(lotsOf(b)[0]))

/** Opens the next plot in such a park, and gives it, as long as there is forest. */
export function clearNext(player: Player): Plot | undefined {
  const slot = outwards.find((one) => canClear(player, one))
  if (!slot) return undefined
  const plot = { slot, order: player.land.length + 1, open: true, until: 0, speedUps: 0 }
  player.land.push(plot)
  return plot
}

/** What can be bought for coins at its level. A full park has the rarities, too. */
function isOffered(model: number, rarities: boolean) {
  const { open = GoodsOpenType.invisible, costType } = goodsOf.get(model) ?? {}
  return rarities ? open !== GoodsOpenType.invisible : open === GoodsOpenType.visible && costType === GoodsCostType.coin
}
