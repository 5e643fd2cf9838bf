import { InvitationReward } from '../../assets/tables/tables/activities'
import { BuildingState, startSlots } from '../../src/model/rules'
import { invitations, modelRow } from '../tables'
import type { Item, Player } from './Player'

/** The park is six by six blocks of forest, each eight cells wide, behind a border of one block. */
const block = 8
const blocks = 6

export const openSlots = ({ land }: Player) => [...startSlots, ...land.filter(({ open }) => open).map(({ slot }) => slot)]

const isSlot = (slot: number) => Number.isInteger(slot) && slot >= 1 && slot <= blocks * blocks

/** Blocks that share an edge with this one. */
const neighbours = (slot: number) => [
  ...(slot % blocks === 0 ? [] : [slot + 1]),
  ...(slot % blocks === 1 ? [] : [slot - 1]),
  ...[slot + blocks, slot - blocks].filter(isSlot),
]

/** Blocks that no coins open: only an invited friend does, or a bought month card. */
export const invitedSlots = [...invitations.values()].filter(({ type }) => type === InvitationReward.land).map(({ param }) => param)

export const needsFriend = ({ canInvite }: Player, slot: number) => canInvite && invitedSlots.includes(slot)

const isForest = ({ land }: Player, slot: number) => isSlot(slot) && !startSlots.includes(slot) && !land.some((plot) => plot.slot === slot)

/** Forest can be cleared where it borders on open land, one opening for each block. */
export const canClear = (player: Player, slot: number) =>
  isForest(player, slot) && neighbours(slot).some((next) => openSlots(player).includes(next))

export const hasLandForSale = (player: Player) =>
  Array.from({ length: blocks * blocks }, (_, i) => i + 1).some((slot) => isForest(player, slot) && !needsFriend(player, slot))

/** Opens a block as a gift. It counts as no opening, so the next one costs the same as before. */
export function grantPlot(player: Player, slot: number) {
  if (!openSlots(player).includes(slot)) player.land.push({ slot, order: 0, open: true, until: 0, speedUps: 0 })
}

const slotAt = (x: number, y: number) => (Math.floor(x / block) - 1) * blocks + Math.floor(y / block)

export const sideOf = (model: number) => Math.sqrt(modelRow(model)?.gridConstant ?? 1)

type Spot = Pick<Item, 'model' | 'x' | 'y'>

/** The cells that an item covers. */
export function cellsOf({ model, x, y }: Spot): [number, number][] {
  const side = sideOf(model)
  return Array.from({ length: side * side }, (_, i) => [x - (i % side), y - Math.floor(i / side)])
}

const reaches = (a: Spot, b: Spot) => a.x - sideOf(a.model) < b.x && a.y - sideOf(a.model) < b.y
const overlap = (a: Spot, b: Spot) => reaches(a, b) && reaches(b, a)

/** Whether items can stand where they do: on open land, none on another. */
export function fits(player: Player, placed: Pick<Item, 'id' | 'model' | 'x' | 'y'>[]) {
  const moved = new Set(placed.map(({ id }) => id))
  const others = player.items.filter(({ id, state }) => state !== BuildingState.storage && !moved.has(id))
  const open = openSlots(player)
  const isOpen = ([x, y]: number[]) => [x, y].every((cell) => cell >= block && cell < block * (blocks + 1)) && open.includes(slotAt(x, y))
  const isClearOf = (item: Spot, list: Spot[]) => !list.some((other) => overlap(item, other))
  return placed.every((item, i) => cellsOf(item).every(isOpen) && isClearOf(item, others) && isClearOf(item, placed.slice(0, i)))
}
