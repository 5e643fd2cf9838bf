import { BuildingState, BuildingType, GoodsCostType, GoodsOpenType, isDinosaurModel } from '../../src/model/rules'
import { buildings, dinosaurs, goodsOf, levels } from '../tables'
import { enlist } from './fighters'
import { canClear, fits, openSlots, sideOf } from './ground'
import { build, complete } from './items'
import type { Player } from './Player'

/** Parks to begin with, by their level. The full one has all there is. */
const levelOf = { new: 1, started: 8, full: 40 }

const hour = 3_600_000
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

export function settleIn(player: Player, kind: keyof typeof levelOf, now: number) {
  if (kind !== 'new') furnish(player, levelOf[kind], now)
}

/** Builds the park that a busy player of a level would have. Everything stands since an hour, so there is something to collect. */
export function furnish(player: Player, level: number, now: number) {
  const isFull = level >= levelOf.full
  const xp = Math.floor((levels.get(level)?.xp ?? 0) / 3)
  Object.assign(player, { level, xp, coins: 500 * level ** 2, diamonds: 20 * level, patrolFood: 2 * level })
  clearLand(player, Math.floor(level ** 2 / 24))

  const put = (model: number, x: number, y: number) => {
    const corner = sideOf(model) - 1
    const at = { x: x + corner, y: y + corner }
    if (player.items.length >= mostItems || !fits(player, [{ id: -1, model, ...at }])) return false
    complete(player, now - hour, build(player, now - hour, model, { ...at, direction: 1 }))
    return true
  }
  for (let cell = 40; cell < 56; cell++) {
    put(path, centre, cell)
    put(path, cell, centre)
  }

  const offered = [...dinosaurs.values(), ...buildings.values()].filter(({ id, needLevel }) => needLevel <= level && isOffered(id, isFull))
  const isSmall = ({ type }: { type: number }) => type === BuildingType.decoration || type === BuildingType.normalBuilding
  let lots = openSlots(player)
    .flatMap(lotsOf)
    .sort((a, b) => remote(a) - remote(b))
  for (const { id } of offered.filter((row) => !isSmall(row)).sort((a, b) => b.gridConstant - a.gridConstant)) {
    const taken = lots.find(([x, y]) => put(id, x, y))
    lots = lots.filter((lot) => lot !== taken)
  }

  const small = offered.filter((row) => isSmall(row) && !('walkable' in row && row.walkable)).sort((a, b) => b.needLevel - a.needLevel)
  const tiny = small.filter(({ gridConstant }) => gridConstant === 1)
  let next = 0
  for (const [x, y] of lots.slice(0, isFull ? undefined : -spareLots)) {
    put(small[next++ % small.length].id, x, y)
    for (const [dx, dy] of corners) put(tiny[next++ % tiny.length].id, x + dx, y + dy)
  }

  for (const [i, item] of player.items.filter(({ model }) => isDinosaurModel(model)).entries()) {
    item.state = isFull ? BuildingState.hatchDone : grown[i % grown.length]
    if (item.state === BuildingState.hatchDone) enlist(player, now, item.model, Math.ceil(level / 5))
  }
}

function clearLand(player: Player, openings: number) {
  const all = Array.from({ length: 36 }, (_, i) => i + 1).sort((a, b) => remote(lotsOf(a)[0]) - remote(lotsOf(b)[0]))
  for (let order = 1; order <= Math.min(openings, 32); order++) {
    const slot = all.find((one) => canClear(player, one))
    if (slot) player.land.push({ slot, order, open: true, until: 0, speedUps: 0 })
  }
}

/** What can be bought for coins at its level. A full park has the rarities, too. */
function isOffered(model: number, rarities: boolean) {
  const { open = GoodsOpenType.invisible, costType } = goodsOf.get(model) ?? {}
  return rarities ? open !== GoodsOpenType.invisible : open === GoodsOpenType.visible && costType === GoodsCostType.coin
}
