import { newPlayer } from '../../assets/tables/tables/start'
import { advance, BuildingState, BuildingType, ConstForGame, GoodsCostType, isDinosaurModel } from '../../src/model/rules'
import { openFirstBank } from '../events/piggyBank'
import { codes, must } from '../net/endpoint'
import { babies, levels, modelRow, pairs, plots } from '../tables'
import type { Item, Player } from './Player'

export interface Award {
  coins?: number
  diamonds?: number
  xp?: number
  contribution?: number
  patrolFood?: number
  fightFood?: number
  tickets?: number
}

const counted = ['coins', 'diamonds', 'contribution', 'patrolFood', 'fightFood', 'tickets'] as const

/** Gives an award, and what the levels bring that its experience fills. */
export function gain(player: Player, now: number, award: Award) {
  for (const total of counted) player[total] += award[total] ?? 0
  const before = player.level
  Object.assign(
    player,
    advance(player, award.xp ?? 0, (level) => (levels.has(level + 1) ? levels.get(level)?.xp : undefined)),
  )
  for (let level = before + 1; level <= player.level; level++) {
    const { coinReward = 0, gemReward = 0 } = levels.get(level) ?? {}
    player.coins += coinReward
    player.diamonds += gemReward
    // The tasks begin, and friends whom he has visited earlier today are to count for them.
    if (level === ConstForGame.Level_Task_Show) player.visited = []
  }
  openFirstBank(player, now)
}

const announced = {
  coins: 'addGold',
  diamonds: 'addDiamond',
  xp: 'addExp',
  contribution: 'addDonate',
  patrolFood: 'addFood',
  fightFood: 'addHpFoodNum',
  tickets: 'addNum',
} as const satisfies Record<keyof Award, string>
type Announced<A extends Award> = { [Total in keyof A as (typeof announced)[Total & keyof Award]]: A[Total] }

/** Gives an award, and returns it as a reply announces it. */
export function grant<A extends Award>(player: Player, now: number, award: A) {
  gain(player, now, award)
  return Object.fromEntries(Object.entries(award).map(([total, amount]) => [announced[total as keyof Award], amount])) as Announced<A>
}

/** Opens goods that have to be won. */
export function unlock({ unlocked }: Player, goodsId: number) {
  if (!unlocked.includes(goodsId)) unlocked.push(goodsId)
}

const currencies = {
  [GoodsCostType.coin]: ['coins', codes.coins],
  [GoodsCostType.diamond]: ['diamonds', codes.diamonds],
  [GoodsCostType.uniondonate]: ['contribution', codes.contribution],
} as const

export function pay(player: Player, price: number, costType = GoodsCostType.coin) {
  const [total, short] = currencies[costType]
  must(player[total] >= price, short)
  player[total] -= price
}

/** Each finished hut brings a keeper. */
export const keepers = ({ items }: Player) =>
  newPlayer.keepers +
  items.filter(({ model, state }) => modelRow(model)?.type === BuildingType.keeper && state !== BuildingState.building).length

function boundBy({ model, state, unaided }: Item): number {
  if (state === BuildingState.hatching) return babies.get(model)?.keepers ?? 0
  const works =
    (state === BuildingState.building && !unaided) || state === BuildingState.nestBuilding || state === BuildingState.eggBuilding
  return works ? (modelRow(model)?.keepers ?? 0) : 0
}

/** Everything that holds keepers until it is finished. */
export function works({ items, land, breeding }: Player) {
  return [
    ...items.map((item) => ({ kind: isDinosaurModel(item.model) ? 2 : 1, id: item.id, keepers: boundBy(item) })),
    ...land.filter(({ open }) => !open).map(({ slot, order }) => ({ kind: 3, id: slot, keepers: plots.get(order)?.keepers ?? 0 })),
    ...breeding.map(({ dinosaur }, i) => ({ kind: 4, id: i + 1, keepers: pairs.get(dinosaur)?.keepers ?? 0 })),
  ].filter(({ keepers }) => keepers > 0)
}

export const usedKeepers = (player: Player) => works(player).reduce((sum, { keepers }) => sum + keepers, 0)

export const freeKeepers = (player: Player, now: number) => keepers(player) + Number(now < player.extraKeeperUntil) - usedKeepers(player)

/** An extra keeper may have left since the game looked, also in the middle of a work. */
export const mustHaveFree = (player: Player, now: number, needed: number) =>
  must(needed <= Math.max(0, freeKeepers(player, now)), codes.noKeeper)

/** The totals that any reply brings up to date on the screen. */
export const totals = (player: Player) => ({
  diamond: player.diamonds,
  gold: player.coins,
  level: player.level,
  exp: player.xp,
  keeper: keepers(player),
  usedkeeper: usedKeepers(player),
  foodNum: player.patrolFood,
  hpFoodNum: player.fightFood,
  skillTicketNum: player.tickets,
  donate: player.contribution,
})

/** Totals that changed, by their new value. */
export const changedTotals = (before: Record<string, number>, player: Player) => ({
  ...Object.fromEntries(Object.entries(totals(player)).filter(([name, value]) => value !== before[name])),
  // The bar of experience is drawn against its level.
  ...(player.level !== before.level && { exp: player.xp }),
})
