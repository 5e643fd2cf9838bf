/*
 * Checks that a tap meets the right item or figure where several stand close together. The tests
 * share one running game, so each sets up its own park first and disposes of figures that could
 * get in the way. Then it either asks the map what it picks at a point of the stage, or taps and
 * looks at what has been selected or lifted.
 */
import { expect, test } from 'vitest'
import { type Point, rect, stopTweens } from '../engine'
import { startGame } from '../testing/game'
import { cellPoint, itemView, onMap, showCell } from '../testing/map'
import { layOut, lifted, pickUp } from '../testing/placing'
import { TileAvatarScript } from './figures/TileAvatarScript'
import { AvatarType } from './figures/TileAvatarVO'
import { TileBuildingScript } from './items/TileBuildingScript'
import { MapGridManager } from './MapGridManager'

/** What a finger reaches where things of the park stand close together. */

const game = await startGame({ park: 'empty' })
const [pen, path, windChime] = [40001, 31001, 30022]

/** Points of an item, from the middle of its ground outwards. */
function pointsOf(size: number): Point[] {
  // Points lie 8 apart. Size 1 gives 13 values from -48 to 48 and a middle of 24; size 2 gives 25
  // values from -96 to 96 and a middle of 0.
  const [step, middle] = [8, 48 - 24 * size]
  const across = Array.from({ length: 12 * size + 1 }, (_, i) => step * (i - 6 * size))
  // Two more rows go beyond the low end of y: -56 and -64 for size 1.
  const all = across.flatMap((x) => [...across, -48 * size - step, -48 * size - 2 * step].map((y) => ({ x, y })))
  // Sorting comes before the shift, because the distances are measured from 0, 0.
  return all.sort((one, other) => Math.hypot(one.x, one.y) - Math.hypot(other.x, other.y)).map(({ x, y }) => ({ x, y: middle + y }))
}

test('a finger reaches every item of a full park', async () => {
  await game.restart('full')
  const map = MapGridManager.instance.map!
  // Signs and visitors come and go.
  map.layers[1].touchable = false
  for (const figure of onMap(TileAvatarScript)) figure.dispose()
  await game.play(20)
  const isReached = ({ owner, vo }: TileBuildingScript) => {
    // The camera needn't go there.
    map.layers[0].show(rect(owner.x - 150, owner.y - 250, 300, 350))
    return pointsOf(vo.size).some((point) => {
      const { x, y } = owner.toStage(point.x, point.y)
      return map.pick(x, y)?.line().includes(owner)
    })
  }
  const items = onMap(TileBuildingScript)
  const hidden = items.filter((item) => !isReached(item))
  // Without this an empty park would pass, as nothing in it could be hidden.
  expect(items.length).toBeGreaterThan(250)
  expect(hidden.map(({ vo }) => `${vo.cfgId} at ${vo.gridX},${vo.gridY}`)).toEqual([])
})

test('what stands beside the gate or a pen is tapped on its own ground, also while its neighbour is moved', async () => {
  await layOut(game, [
    [1, windChime, 45, 55],
    [2, path, 47, 45],
    [3, path, 48, 45],
    [pen, pen, 48, 48],
  ])
  for (const figure of onMap(TileAvatarScript)) figure.dispose()
  for (const [id, x, y] of [
    [1, 45, 55],
    [2, 47, 45],
  ]) {
    await game.tap(await showCell(game, x, y))
    expect(itemView(id).selectMode).toBe(true)
  }
  // From here on a tap changes which item is lifted: first 2, then 3, then 1.
  await pickUp(game, 2)
  await game.tap(cellPoint(48, 45))
  expect(lifted().vo.realId).toBe(3)
  await game.tap(await showCell(game, 45, 55))
  expect(lifted().vo.realId).toBe(1)
  await game.tap('cancelBtn')
})

test('a stray behind a pen is tapped where it can be seen', async () => {
  await layOut(game, [[pen, pen, 48, 48]], { strays: 1 })
  const grid = MapGridManager.instance
  const isStray = ({ vo }: TileAvatarScript) => vo.avatarType === AvatarType.Help
  for (const figure of onMap(TileAvatarScript)) if (!isStray(figure)) figure.dispose()
  const { owner } = onMap(TileAvatarScript).find(isStray)!
  await showCell(game, 47, 47)
  // A stroll still running would carry it away from the cells set below.
  stopTweens(owner)
  const reached = [45, 46, 47].map((x) => {
    grid.setGridPos(owner, x, 45)
    // The depth follows the cell: 88.6, 89.6 and 90.6 for the three places.
    owner.depth = x + 45 - 1.4
    const { x: left, y: top } = owner.toStage(0, -30)
    return grid.map?.pick(left, top)?.line().includes(owner)
  })
  expect(reached).toEqual([false, true, true])
})
