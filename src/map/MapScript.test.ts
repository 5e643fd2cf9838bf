/*
 * Moves and zooms the park by touch, wheel and glide, and reads the result back through the grid's
 * conversions between screen and cells. Each test starts from a reloaded park, so zoom and
 * position are those of the opening. The grid object stays the same across reloads but its map
 * does not, which is why the helpers look the map up at each call.
 */
import { beforeEach, expect, test } from 'vitest'
import { EngineEvent, type Point, stage } from '../engine'
import { startGame } from '../testing/game'
import { mapView, onMap, showCell } from '../testing/map'
import { TileBuildingScript } from './items/TileBuildingScript'
import { MapEvent } from './MapEvent'
import { MapGridManager } from './MapGridManager'

const game = await startGame()
const grid = MapGridManager.instance
const { touches } = stage
const middle = { x: 667, y: 375 }

beforeEach(() => game.reload())

/**
 * Positions go through floating-point conversions, so they are compared with a tolerance.
 */
const close = ({ x, y }: Point) => ({ x: expect.closeTo(x), y: expect.closeTo(y) })
const scale = () => grid.map!.scaleX
/**
 * A glide puts the top vertex of a cell in the middle; one pixel further down lies inside that
 * cell and not on its border.
 */
const cellInMiddle = () => Object.values(grid.screenPosToGrid(middle.x, middle.y + 1)!)
const dragBy = (x: number, y: number, wait?: number) => game.drag(middle, { x: middle.x + x, y: middle.y + y }, wait)

test('the park opens on the start land and follows the finger at any zoom', async () => {
  expect(cellInMiddle()).toEqual([47, 54])
  // The first round keeps the opening zoom, the second drags after a turn of the wheel.
  for (const delta of [0, 150]) {
    touches.wheel(middle.x, middle.y, delta)
    const held = grid.map!.fromStage(middle.x, middle.y)
    await dragBy(120, 90)
    expect(grid.map!.toStage(held.x, held.y)).toEqual(close({ x: middle.x + 120, y: middle.y + 90 }))
  }
})

test('wheel and pinch zoom about the pointer, and a step beyond the limits is dropped', () => {
  const held = grid.map!.fromStage(500, 300)
  // Wheel and pinch add to the scale at the same rate: 3 gives 0.008, and fingers going from 70 to
  // 100 apart give 30, thus 0.08.
  touches.wheel(500, 300, 3)
  expect(scale()).toBeCloseTo(1.008)
  touches.down(450, 300, 1)
  touches.down(520, 300, 2)
  touches.move(550, 300, 2)
  touches.up(450, 300, 1)
  touches.up(550, 300, 2)
  expect(scale()).toBeCloseTo(1.088)
  // The fingers end at 450 and 550, so their middle is 500, where the wheel was turned as well.
  expect(grid.map!.toStage(held.x, held.y)).toEqual(close({ x: 500, y: 300 }))
  // At that rate these would lead to about 1.51 and 0.74. Each is dropped whole and not cut to the
  // limit, so the scale stays at 1.088.
  for (const delta of [160, -130]) touches.wheel(500, 300, delta)
  expect(scale()).toBeCloseTo(1.088)
})

test.each([
  [
    [5, 20],
    [8, 20],
  ],
  [
    [30, 57],
    [30, 57],
  ],
  [
    [30, 60],
    [30, 58],
  ],
  [
    [59, 30],
    [56, 30],
  ],
])('a pan that ends on cell %j comes to rest on %j', async ([x, y], rest) => {
  await showCell(game, x, y)
  // The limits take hold when a pan ends, so a short drag is needed after the cell is shown.
  await dragBy(0, -20)
  expect(cellInMiddle()).toEqual(rest)
})

test('a glide can be sent elsewhere on its way, but the player can neither pan, zoom nor tap meanwhile', async () => {
  let taps = 0
  mapView().owner.on(MapEvent.ON_TAP, null, () => taps++)
  mapView().glideTo(20, 20)
  await game.play(300)
  mapView().glideTo(30, 40)
  await game.play(250)
  // Comes while the second glide is under way. Outside a glide, 30 would add 0.08 to the scale.
  touches.wheel(500, 300, 30)
  touches.down(middle.x, middle.y)
  touches.move(middle.x + 8, middle.y)
  touches.up(middle.x + 8, middle.y)
  await game.play(300)
  expect([grid.gridPosToSceen(30, 40), scale(), taps]).toEqual([close(middle), 1, 0])

  // Uses up one tap: the first goes uncounted, the second counts.
  mapView().setTouchIcon()
  await game.tap(middle, 100)
  expect(taps).toBe(0)
  await game.tap(middle, 100)
  expect(taps).toBe(1)
})

test('leaving the park in the middle of a glide and a touch leaves nothing behind', async () => {
  // Kept from before the reload, since a later search would find the new park's items.
  const [old] = onMap(TileBuildingScript)
  mapView().glideTo(20, 20)
  touches.down(middle.x, middle.y)
  await game.reload()
  expect([old.owner.destroyed, stage.hears(EngineEvent.move), cellInMiddle()]).toEqual([true, false, [47, 54]])
})
