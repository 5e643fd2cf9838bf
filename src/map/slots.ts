import type { Point } from '../engine'

/** The park is six by six land slots, numbered from 1, along y first. */
const row = 6

export const allSlots: readonly number[] = Array.from({ length: row * row }, (_, i) => i + 1)

/** Which block of 8 by 8 cells a slot is; both count from 1, since block 0 is the border. */
export const slotBlock = (slot: number): Point => ({ x: Math.ceil(slot / row), y: ((slot - 1) % row) + 1 })

/** The slot beside another: 0 further along y, 1 back along y, 2 further along x, 3 back along x. None at the park's edge. */
export function slotBeside(slot: number, direction: number): number | undefined {
  const { x, y } = slotBlock(slot)
  const isInside = [y < row, y > 1, x < row, x > 1][direction]
  return isInside ? slot + [1, -1, row, -row][direction] : undefined
}
