/*
 * Lets figures walk and be tapped in a running game whose park is empty. Each figure starts at
 * cell 44, 44, and the random choice of a goal is replaced by a fixed cell, so that paths and
 * arrival times can be foretold. Time passes only as the tests play it, and results are read from
 * the figure's cell, depth and skeleton, or from the notifications that the game heard.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { cellTop, clock, Skeleton } from '../../engine'
import { PlayerManager } from '../../model/PlayerManager'
import { startGame } from '../../testing/game'
import { onMap, showItem } from '../../testing/map'
import { TileEvent } from '../items/TileEvent'
import { TileVO } from '../items/TileVO'
import { MapGridManager } from '../MapGridManager'
import { MapItemFactory } from '../MapItemFactory'
import { MapPoint } from '../MapPoint'
import { TileAvatarScript } from './TileAvatarScript'
import { AvatarType } from './TileAvatarVO'

const game = await startGame({ park: 'empty' })
const grid = MapGridManager.instance

// The mocks go first, so that a fixed goal of the last test doesn't steer figures in the restarted
// game. Figures that the game itself has put on the map are removed, as they would call the same
// spied methods.
beforeEach(async () => {
  vi.restoreAllMocks()
  await game.restart('empty')
  for (const figure of onMap(TileAvatarScript)) figure.dispose()
})

/**
 * The cfgId for each type; a tap on the visitor must send his 3.
 */
const models = { [AvatarType.Help]: 99, [AvatarType.LostFound]: 3, [AvatarType.YearMonster]: 98, [AvatarType.DOG]: 97 }

/**
 * Resolves once LOADED is raised, because the skeleton, the hit area and the tap binding don't
 * exist before. The 77 is the realId that a rescue sends.
 */
async function appear(type: keyof typeof models): Promise<TileAvatarScript> {
  const figure = MapItemFactory.instance.createAvatar(new MapPoint(44, 44), models[type], type, 77)
  const loaded = vi.fn()
  figure.owner.on(TileEvent.LOADED, null, loaded)
  await game.until(() => loaded.mock.calls.length)
  return figure
}

const cell = (gridX: number, gridY: number, size = 1) => Object.assign(new TileVO(), { gridX, gridY, size })
/**
 * Every search for a goal now yields this cell. Once the figure stands on it, all its tries fail
 * and it rests there.
 */
const goTo = (x: number, y: number) => vi.spyOn(grid, 'getRandomFreeGrid').mockReturnValue(new MapPoint(x, y))

test.each([
  [45, 44, 'walk_F', 1],
  [44, 45, 'walk_F', -1],
  [43, 44, 'walk_B', -1],
  [44, 43, 'walk_B', 1],
])('on its way to %i, %i it plays %s with direction %i, and rests when there is no other goal', async (x, y, action, direction) => {
  const stray = await appear(AvatarType.Help)
  const play = vi.spyOn(Skeleton.prototype, 'play')
  goTo(x, y)
  stray.randomWalk()
  // A stray's step takes 2000 ms, give or take a tenth to meet the beat. After 1000 ms it has
  // therefore done between 45 and 56 percent of the way, which is why the place is compared with a
  // tolerance.
  await game.play(1000)
  const halfway = cellTop((44 + x) / 2, (44 + y) / 2)
  expect(Math.hypot(stray.owner.x - halfway.x, stray.owner.y - halfway.y)).toBeLessThan(5)
  // The spy sits on the prototype and hears every skeleton, so the first call made by this stray's
  // own skeleton is looked up.
  expect([play.mock.calls[play.mock.contexts.indexOf(stray.owner.children[0])][0], stray.owner.scaleX]).toEqual([action, direction])
  await game.play(4000)
  expect([stray.vo.gridX, stray.vo.gridY, stray.owner.depth]).toEqual([x, y, x + y - 1.4])
})

test('figures that set out at different times soon reach their cells in the same frame', async () => {
  const dogs = [await appear(AvatarType.DOG), await appear(AvatarType.DOG)]
  goTo(54, 54)
  for (const dog of dogs) {
    dog.randomWalk()
    // The second dog sets out 450 ms after the first. A dog's step of 1000 ms can be shifted by at
    // most 100 ms, so up to five steps are needed before it is on the beat.
    await game.play(450)
  }
  await game.play(6000)
  const arrivals = dogs.map((): number[] => [])
  for (let frame = 0; frame < 180; frame++) {
    // Depth changes only when a figure reaches a cell, so a new depth marks an arrival.
    const before = dogs.map(({ owner }) => owner.depth)
    clock.step()
    for (const [i, { owner }] of dogs.entries()) if (owner.depth !== before[i]) arrivals[i].push(frame)
  }
  // The 180 frames cover three steps of 1000 ms.
  expect(arrivals[0]).toHaveLength(3)
  expect(arrivals[1]).toEqual(arrivals[0])
})

test('a walled-in figure never searches twice in a frame, walks once it is free, and stops searching when it is gone', async () => {
  const [dog, other] = [await appear(AvatarType.DOG), await appear(AvatarType.DOG)]
  const wall = cell(45, 45, 3)
  grid.fill(wall)
  goTo(44, 42)
  const frames: number[] = []
  // The real method is kept before the spy replaces it, and is applied to the grid because it
  // would lose its this otherwise.
  const { findWalkPath } = grid
  vi.spyOn(grid, 'findWalkPath').mockImplementation((...cells) => {
    frames.push(clock.frame)
    return findWalkPath.apply(grid, cells)
  })
  // This figure is gone before its search fails, so the failure must not plan another: one search
  // in all. The splice also empties the list for the second dog.
  other.randomWalk()
  other.dispose()
  await game.play(1000)
  expect(frames.splice(0)).toHaveLength(1)

  dog.randomWalk()
  await game.play(1000)
  expect(frames.length).toBeGreaterThan(1)
  // At least one whole frame must lie between two searches.
  expect(frames.every((frame, i) => !i || frame > frames[i - 1] + 1)).toBe(true)
  grid.clearFill(wall)
  // Two cells take at most 2200 ms, and the rest covers the pause before the next search.
  await game.play(2500)
  expect([dog.vo.gridX, dog.vo.gridY]).toEqual([44, 42])
})

// The last column lists the bodies of all notifications heard: an empty list means that none was
// sent, while undefined stands for one sent without a body.
test.each([
  ['a visitor', AvatarType.LostFound, undefined, NoteName.CLICK_NPC_ON_MAP, [3]],
  ['the year monster', AvatarType.YearMonster, undefined, NoteName.ACTIVITY_NIAN_CLICK, [undefined]],
  ['a stray at home, without a rescue centre', AvatarType.Help, undefined, NoteName.STRAY_DINOSAUR_HELP, []],
  ["a stray in a friend's park", AvatarType.Help, 9, NoteName.STRAY_DINOSAUR_HELP, [77]],
] as const)('a tap on %s', async (_, type, visitId, name, bodies) => {
  const point = await showItem(game, await appear(type))
  // The mediator reads visitId at the moment of the tap, so it is set just for that.
  PlayerManager.instance.visitId = visitId
  await game.tap(point, 0)
  PlayerManager.instance.visitId = undefined
  expect(game.heard(name)).toEqual(bodies)
  await game.settle()
  // The server knows nothing of this beast and this friend.
  const unknown = type === AvatarType.YearMonster ? ['/action/nian/click'] : visitId ? ['/rescure/help'] : []
  expect(game.takeRefusals()).toEqual(unknown)
})

// A dog has no hit box and is untouchable from the start; a stray becomes so as soon as it starts
// to fade, not when it has vanished.
test('no finger reaches a dog, or a stray that is fading', async () => {
  const [dog, stray] = [await appear(AvatarType.DOG), await appear(AvatarType.Help)]
  stray.hide()
  for (const figure of [dog, stray]) await expect(showItem(game, figure)).rejects.toThrow('No finger')
  expect(stray.owner.children[0].alpha).toBe(0)
})
