/*
 * Checks that the camera, the cells and the map agree on where a point lies: first the arithmetic
 * and the camera's limits alone, then maps fitted to a camera by `follow`. The tests share one
 * stage and one clock, so whoever adds a map destroys it at the end. `clock.step` moves time on by
 * frames, sixty to a second.
 */
import { expect, test } from 'vitest'
import { Camera, cellAt, cellTop, clock, Script, stage, TileMap, tween } from './index'

const background = { width: 85 * 64, height: 54 * 64 }
const camera = (width = 1334, height = 750) => {
  const made = new Camera({ width, height }, background)
  Object.assign(made, { x: 1710, y: 2300 })
  return made
}
const middle = { x: 667, y: 375 }

test('at the start the middle of the screen shows the first piece of land', () => {
  expect(cellAt(camera().toPark(middle))).toEqual({ x: 47, y: 54 })
})

test('a cell begins at its top vertex and ends where the next ones begin', () => {
  // A step in x goes 48 right and 24 down, one in y 48 left and 24 down: (3, 1) gives (3 - 1) * 48
  // = 96 and (3 + 1) * 24 = 96.
  expect([cellTop(0, 0), cellTop(3, 1), cellTop(0.5, 1)]).toEqual([
    { x: 0, y: 0 },
    { x: 96, y: 96 },
    { x: -24, y: 36 },
  ])
  for (const [x, y] of [
    [0, 0],
    [55, 0],
    [8, 55],
  ]) {
    const top = cellTop(x, y)
    expect(cellAt({ x: top.x, y: top.y + 1 })).toEqual({ x, y })
    // A cell is 48 high below its top vertex, so 49 is already in the next one along both axes.
    expect(cellAt({ x: top.x, y: top.y + 47 })).toEqual({ x, y })
    expect(cellAt({ x: top.x, y: top.y + 49 })).toEqual({ x: x + 1, y: y + 1 })
  }
})

test('the picture follows the finger until the background ends', () => {
  const view = camera()
  Object.assign(view, { x: 10, y: background.height - 760 })
  // Unchecked, this would give a left of -20 and a top of height - 730; both stop where the
  // background ends.
  view.pan(-30, 30)
  expect([view.left, view.top]).toEqual([0, background.height - 750])
  view.pan(5, -5)
  expect([view.left, view.top]).toEqual([5, background.height - 755])
})

test('zooming keeps the point under the fingers, and both ways of counting stay inverse', () => {
  const view = camera()
  const finger = { x: 1000, y: 200 }
  const point = view.toPark(finger)
  for (const scale of [1.2, 0.8, 1.5]) {
    view.zoom(scale, finger.x, finger.y)
    expect(view.toStage(point).x).toBeCloseTo(finger.x)
    expect(view.toStage(point).y).toBeCloseTo(finger.y)
  }
  const before = view.toStage(point)
  // `x` counts stage pixels at any scale, so the picture moves by 40 and not by 40 times the
  // scale.
  view.x += 40
  expect(view.toStage(point).x).toBeCloseTo(before.x - 40)
})

test('the background never jumps: zooming and panning show no more beyond its edge than before', () => {
  const view = camera()
  Object.assign(view, { x: 0, y: 500 })
  view.zoom(0.75, 1334, 375)
  expect(view.left).toBe(0)
  // A glide to an outermost cell may look beyond it.
  view.x -= 200
  // Beyond the edge, panning further out does nothing, while panning back works at once instead of
  // jumping to 0.
  view.pan(-10, 0)
  expect(view.left).toBe(-200)
  view.pan(10, 0)
  expect(view.left).toBe(-190)
  view.zoom(0.8, 667, 375)
  expect(view.left).toBeGreaterThanOrEqual(-190)
})

/**
 * Without a texture nothing is drawn; being isometric, the map still gets a place layer for each
 * of its two entries.
 */
const cells = () =>
  new TileMap({
    orientation: 'isometric',
    width: 50,
    height: 50,
    tilewidth: 96,
    tileheight: 48,
    tilesets: [],
    layers: [{ data: [] }, { data: [] }],
  })

test('things stand at their cell and move with the camera', () => {
  const map = stage.add(cells())
  const place = map.layers[0].add(map.createGridContainer(47, 54))
  const view = camera()
  view.zoom(1.25, 300, 300)
  map.follow(view)
  const { x, y } = place.toStage()
  const shown = view.toStage(cellTop(47, 54))
  expect([x, y]).toEqual([expect.closeTo(shown.x), expect.closeTo(shown.y)])
  map.destroy()
})

test('a new thing is in its place at once, later changes of order come together', () => {
  const map = stage.add(cells())
  const [first, second, third] = [5, 3, 4].map((depth) => {
    const place = map.layers[0].add(map.createGridContainer(0, 0))
    place.depth = depth
    place.hitArea = { x: 0, y: 0, width: 9, height: 9 }
    return place
  })
  const top = () => map.layers[0].pick(1, 1)
  expect(top()).toBe(first)
  first.depth = 1
  expect(first.depth).toBe(1)
  clock.step()
  expect(top()).toBe(third)
  second.depth = 8
  // Nine frames after the last sorting the new depths don't count yet; the tenth applies both
  // together, and 9 beats 8.
  clock.step(9)
  first.depth = 9
  expect(top()).toBe(third)
  clock.step()
  expect(top()).toBe(first)
  map.destroy()
})

test('only what reaches into the screen is drawn, whether the camera moves or the thing', () => {
  const map = stage.add(cells())
  const view = camera()
  map.follow(view)
  const { x, y, width } = view.field
  // `right` is the distance from the field's right edge, `reach` how far the thing extends to
  // either side: (300, 310) still comes 10 px into view, (300, 10) begins 290 px outside.
  const put = (right: number, reach: number) => {
    const place = map.createGridContainer(0, 0).move(x + width + right, y + 100)
    place.extent = { x: -reach, y: 0, width: 2 * reach, height: 50 }
    return map.layers[0].add(place)
  }
  const things = [put(-50, 10), put(300, 310), put(300, 10), put(900, 10)]
  const shown = () => things.map(({ visible }) => visible)
  expect(shown()).toEqual([true, true, false, false])
  view.zoom(0.75, 0, 0)
  map.follow(view)
  expect(shown()).toEqual([true, true, true, false])
  // No `follow` comes after these moves, so moving a thing must itself renew whether it is
  // visible.
  things[3].move(x + 100, y + 100)
  things[0].move(x - 500, y + 100)
  expect(shown()).toEqual([false, true, true, true])
  map.destroy()
})

test('what stands on a hidden layer rests, and goes on from there when it is shown again', () => {
  const map = stage.add(cells())
  const [layer, other] = map.layers
  const [walker, gone, tip] = [layer, layer, other].map((one) => one.add(map.createGridContainer(0, 0)).move(0, 0))
  let updates = 0
  class Counting extends Script {
    override onUpdate = () => updates++
  }
  for (const place of [walker, gone]) place.attach(Counting)
  for (const place of [walker, tip]) tween<typeof place>(place, { x: 60 }, 1000)
  clock.step(10)
  layer.visible = false
  clock.step(100)
  // Two scripts ran for 10 frames each. The walker stopped at 60 * 10 / 60 = 10, while the tip on
  // the visible layer reached its end.
  expect([updates, walker.x, tip.x]).toEqual([20, expect.closeTo(10), 60])
  gone.destroy()
  layer.visible = true
  clock.step(10)
  // Only the walker's script adds 10 updates, as the other place was destroyed while hidden. Its
  // tween resumes from 10 instead of catching up.
  expect([updates, walker.x]).toEqual([30, expect.closeTo(20)])
  map.destroy()
})
