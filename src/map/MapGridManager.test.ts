/*
 * Pins down the rules of the park's grid: which cells an item covers, where it can stand, how room
 * or a twin is searched for, which forest can be cleared and how a walk is found. The tests share
 * one manager, so it is reset before each of them. They fill it with footprints through `put` and
 * `forest`, and hand the same footprints to `clearFill` to free the cells again.
 */
import { beforeEach, expect, test } from 'vitest'
import { clock } from '../engine'
import { BuildingType } from '../model/rules'
import { type Footprint, GridTable, MapGridManager } from './MapGridManager'
import { MapPoint } from './MapPoint'
import { allSlots, slotBlock } from './slots'

const grid = MapGridManager.instance
beforeEach(() => grid.reset())

const at = (x: number, y: number) => new MapPoint(x, y)

function put(gridX: number, gridY: number, size = 1, more: Partial<Footprint> = {}): Footprint {
  const item = { gridX, gridY, size, realId: 7, cfgId: 300, walkable: false, type: BuildingType.decoration, ...more }
  grid.fill(item)
  return item
}

function forest(slot: number): Footprint {
  const { x, y } = slotBlock(slot)
  // A slot is a block of 8 by 8 cells and the pivot is its last cell: block 1 covers 8 to 15, so
  // its pivot is 8 * 1 + 7 = 15.
  return put(8 * x + 7, 8 * y + 7, 8, { type: BuildingType.tree, slot, realId: 0, cfgId: 0 })
}

test('an item covers the square that ends at its pivot, until it is cleared', () => {
  const house = put(20, 20, 3)
  expect([grid.getBuildingId(18, 18, 1), grid.getBuildingId(17, 18, 1), grid.getBuildingId(21, 20, 1)]).toEqual([
    [7, 300],
    undefined,
    undefined,
  ])
  // Size 2 at (21, 21) covers 20 to 21 both ways and meets the house at (20, 20); one cell further
  // right it starts at 21 and is clear of it.
  expect([grid.canBuild(21, 21, 2), grid.canBuild(22, 21, 2)]).toEqual([false, true])
  grid.clearFill(house)
  expect(grid.canBuild(20, 20, 3)).toBe(true)
})

test('a path can be walked on but not built on; forest beyond the grid covers nothing', () => {
  put(20, 30, 1, { walkable: true })
  put(21, 30)
  // Covers x from -8 to -1, so (0, 0) must stay free.
  put(-1, 7, 8)
  const free = (x: number, y: number) => [grid.isFreeGrid(x, y), grid.isFreeGrid(x, y, GridTable.walk)]
  expect([free(20, 30), free(21, 30), free(30, 21), free(0, 0)]).toEqual([
    [false, true],
    [false, false],
    [true, true],
    [true, true],
  ])
})

test('a pivot is held so that the whole footprint lies in the park', () => {
  // The park's cells run from 8 to 55. A footprint reaches back from its pivot, so the least pivot
  // is 8 + size - 1: 9 for size 2, 11 for size 4.
  expect([grid.gridInBound(3, 60, 2), grid.gridInBound(10, 11, 4), grid.gridInBound(8, 55, 1)]).toEqual([at(9, 55), at(11, 11), at(8, 55)])
})

// The sides are numbered 0 to 3 as left, lower y, right, higher y, and 4 is 0 again. Direction 1
// begins with the hinted side, -1 with the one before it. The start is free too, but isn't the
// answer.
test.each([
  [1, 0, 29, 30],
  [1, 1, 30, 29],
  [1, 2, 31, 30],
  [1, 3, 30, 31],
  [1, 4, 29, 30],
  [-1, 0, 30, 31],
  [-1, 1, 29, 30],
  [-1, 2, 30, 29],
  [-1, 3, 31, 30],
  [-1, 4, 30, 31],
])('direction %i with hint %i goes on at %i, %i', (direction, hint, x, y) => {
  expect(grid.findNearstFreeBuildingGrids(at(30, 30), 1, direction, hint)).toEqual(at(x, y))
})

test('the search for room passes over what is covered, comes back to its start, and gives up outside the park', () => {
  for (const [x, y] of [
    [29, 30],
    [31, 30],
    [30, 29],
    [30, 31],
    [28, 30],
    [29, 31],
  ])
    put(x, y)
  expect(grid.findNearstFreeBuildingGrids(at(30, 30), 1)).toEqual(at(30, 30))
  expect([at(2, 30), at(56, 30), at(30, -1)].map((start) => grid.findNearstFreeBuildingGrids(start, 1))).toEqual(Array(3).fill(undefined))

  // Covers 0 to 55 both ways, thus the whole park. Clearing the square put on top then frees 10 to
  // 12 by 48 to 50, which holds size 3 at exactly one pivot and size 4 nowhere.
  put(55, 55, 56)
  expect([grid.findNearstFreeBuildingGrids(at(30, 30), 1), grid.getRandomFreeGrid()]).toEqual([undefined, undefined])
  grid.clearFill(put(12, 50, 3))
  expect([3, 4].map((size) => grid.findNearstFreeBuildingGrids(at(50, 12), size))).toEqual([at(12, 50), undefined])
})

test('the side hint and the nearest twin go by the model', () => {
  put(31, 30, 1, { cfgId: 5, realId: 1 })
  put(29, 30, 1, { realId: 2 })
  put(40, 40, 1, { realId: 3 })
  // A twin on the right gives 1, one on the left 3, none 0. Used as a hint with direction -1,
  // these lead to the side away from the twin.
  expect([5, 300, 9].map((model) => grid.getPriorDirection(at(30, 30), model))).toEqual([1, 3, 0])
  expect(grid.getPriorDirection(at(55, 55), 300)).toBe(0)
  expect([at(30, 30), at(38, 38)].map((start) => grid.findNearstSameBuilding(start, 1, 300))).toEqual([2, 3])
  expect(grid.findNearstSameBuilding(at(30, 30), 1, 9)).toBeUndefined()
})

test('forest can be cleared beside open land, but not round the edge of the park', () => {
  const woods = new Map(allSlots.map((slot) => [slot, forest(slot)]))
  const open = (...slots: number[]) => {
    for (const slot of slots) grid.clearFill(woods.get(slot)!)
  }
  const offered = () => allSlots.filter((slot) => grid.expandLandAvaliable(slot))
  open(29, 30, 35, 36)
  // Slots lie six to a row, so 30 ends its row and 31 begins the next. Though 30 is open, 31 must
  // not be offered.
  expect([offered(), grid.findAvaliableForest()]).toEqual([[23, 24, 28, 34], 34])
  open(34)
  // With even draws among four slots, 200 are enough that missing one is practically impossible.
  expect(new Set(Array.from({ length: 200 }, () => grid.findAvaliableForest()))).toEqual(new Set([23, 24, 28, 33]))
  open(...allSlots)
  expect(grid.findAvaliableForest()).toBe(0)
})

test('a walk goes round what stands in its way', async () => {
  put(21, 30)
  const way = grid.findWalkPath(20, 30, 22, 30)
  const none = grid.findWalkPath(20, 30, 21, 30)
  clock.step()
  // The refused walk gets its handler first; if `way` were awaited before it, the rejection could
  // go unhandled meanwhile.
  await expect(none).rejects.toThrow()
  const cells = await way
  // Five cells with both ends counted: the way steps aside, passes two cells and steps back. A
  // diagonal way would have three.
  expect([cells.length, cells[0], cells[4]]).toEqual([5, at(20, 30), at(22, 30)])
})
