/*
 * Checks how the view of a map item behaves in a running game: its depth, dragging, mirroring,
 * touch areas, marks, clip and building states. The tests find items of the loaded park by their
 * traits, change them directly or through simulated touches, and read the outcome from the node
 * tree, the item's cells or the events it raised. One game and one stage serve all tests, so the
 * park is started anew before each, and a view must be looked up again in every test.
 */
import { beforeEach, expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { type AnyEvent, type Point, stage } from '../../engine'
import { BuildingType } from '../../model/rules'
import { startGame } from '../../testing/game'
import { cellPoint, onMap, showCell, showItem } from '../../testing/map'
import { TileAvatarScript } from '../figures/TileAvatarScript'
import { MapGridManager } from '../MapGridManager'
import { ConstructState } from './ConstructState'
import { TileBuildingScript } from './TileBuildingScript'
import { TileEvent } from './TileEvent'
import type { TileBuildingVO } from './TileVO'

const game = await startGame()
const { touches } = stage
beforeEach(async () => {
  await game.restart('started')
  // They would walk under the finger by chance.
  for (const figure of onMap(TileAvatarScript)) figure.dispose()
})

/**
 * The `!` checks nothing at run time: if the park has no item that fits, the test fails only where
 * it first uses the undefined view.
 */
const item = (fits: (vo: TileBuildingVO) => boolean) => onMap(TileBuildingScript).find(({ vo }) => fits(vo))!
const house = () => item(({ type, size }) => type === BuildingType.keeper && size === 3)
const toy = () => item(({ type, size, walkable }) => type === BuildingType.decoration && size === 1 && !walkable)
const place = ({ vo }: TileBuildingScript) => [vo.gridX, vo.gridY]
/**
 * The picked node may be a part deep inside the item, so its whole line is searched for the item's
 * own node. With nothing at all under the point the result is undefined, which `toBe(false)`
 * doesn't accept.
 */
const reaches = ({ owner }: TileBuildingScript, { x, y }: Point) => stage.pick(x, y)?.line().includes(owner)

/**
 * The returned list goes on filling, so it must be taken before the action and read after it.
 */
function events({ owner }: TileBuildingScript): string[] {
  const raised: string[] = []
  const names: AnyEvent[] = Object.values(TileEvent)
  for (const name of names) owner.on(name, null, () => raised.push(name))
  return raised
}

test('items that are loaded in one frame have stamps of their own, also after new snapshots', () => {
  const all = onMap(TileBuildingScript)
  const stamps = () => all.map(({ snapShot }) => snapShot.timestamp)
  const first = stamps()
  // The clock stands still here, so only the counting in nextStamp keeps stamps apart: if it reads
  // 1000 and no stamp is that high yet, three items get 1000, 1001 and 1002, and the next
  // snapshots go on from 1003.
  for (const view of all.toReversed()) view.doSnapshot()
  expect(new Set([...first, ...stamps()]).size).toBe(2 * all.length)
})

test('paths lie below figures, things stand by their size, and what is moved floats above all', () => {
  const views = [item(({ walkable }) => walkable), toy(), house()]
  for (const view of views) view.moveTo(20, 30)
  const depths = () => views.map(({ owner }) => owner.depth)
  // All three stand where x + y is 50. The path is put 11 behind that, the toy 1.9, and the house
  // of size 3 twice the root of 3, about 3.46, which gives 46.54.
  expect(depths()).toEqual([39, 48.1, expect.closeTo(46.54)])
  for (const view of views) view.editMode = true
  expect(depths()).toEqual([99999, 99999, 99999])
})

test('a dragged item follows cell by cell under zoom, and waits at the edge until the finger is back', async () => {
  const view = house()
  view.editMode = true
  view.moveTo(53, 50)
  await showCell(game, 53, 50)
  touches.wheel(667, 375, -60)
  await game.play(200)
  const still = cellPoint(0, 0)
  const from = cellPoint(52, 50)
  // Held one cell left of the pivot: finger at 52, pivot at 53. The move by one pixel starts the
  // drag while the finger is still on that cell, so the hold is -1 for the whole drag.
  touches.down(from.x, from.y)
  touches.move(from.x + 1, from.y)
  // The pivot can't go beyond 55 here, where the finger's proper place is 54. At 55 and 57 the
  // finger runs ahead and the house stays. Back from 57 to 55 the step is -2 but the finger is
  // still 1 ahead, so the signs differ and nothing moves. At 54 it is level with its hold again,
  // and from there the house follows to 54 and 53.
  const columns = [53, 54, 55, 57, 55, 54, 53].map((column) => {
    const { x, y } = cellPoint(column, 50)
    touches.move(x, y)
    return view.vo.gridX
  })
  touches.up(0, 0)
  expect(columns).toEqual([54, 55, 55, 55, 55, 54, 53])
  // The drag must move the house alone: had the map scrolled along, cell 0,0 would be elsewhere on
  // the stage.
  expect(cellPoint(0, 0)).toEqual(still)
})

test('mirroring leaves signs readable, and restoring undoes it without telling of a rotation', () => {
  const view = house()
  const [before, raised] = [place(view), events(view)]
  // Must be set before the state, because the friend's button is added on the change to BUILDING.
  // It is then the last child of the node, which `parts` relies on.
  view.vo.canAcc = true
  view.setConstructState(ConstructState.BUILDING)
  const { m_sign, m_pBar, m_buildComplete, m_base } = view.ui
  const parts = [m_base.node, m_sign.node, m_pBar.node, m_buildComplete.node, view.owner.children.at(-1)!]
  const facing = () => parts.map((node) => Math.sign(node.toStage(1, 0).x - node.toStage().x))
  view.rotate()
  view.moveTo(0, 0)
  // The node is mirrored, and the signs are mirrored once more within it, so that -1 times -1
  // reads as 1. The move to 0,0 ends at 10,10, the nearest place the edge allows this house.
  expect([facing(), place(view)]).toEqual([
    [-1, 1, 1, 1, 1],
    [10, 10],
  ])
  view.restore()
  // Restoring sets the direction without going through `rotate`, so the second MOVE is all it
  // raises.
  expect([facing(), place(view), raised]).toEqual([[1, 1, 1, 1, 1], before, ['ROTATE', 'MOVE', 'MOVE']])
})

test('a small item has the larger touch area only while it is edited, however often that is set', async () => {
  const view = toy()
  await showItem(game, view)
  // The first point is the middle of the item's single cell, the second lies 110 to the side, well
  // past the cell's half width of 48. `pick` is given them in the map layer's coordinates, hence
  // the way over the stage.
  const areas = () => [view.owner.toStage(0, 24), view.owner.toStage(110, 24)].map(({ x, y }) => Boolean(view.owner.pick(...inLayer(x, y))))
  const inLayer = (x: number, y: number) => Object.values(MapGridManager.instance.map!.fromStage(x, y)) as [number, number]
  const seen = [false, true, true, false, false].map((isEdited) => {
    view.editMode = isEdited
    return areas()[1]
  })
  expect([seen, areas()[0]]).toEqual([[false, true, true, false, false], true])
})

test('each piece of a path is tapped on its own cell', async () => {
  const path = item(({ walkable, gridX, gridY }) => walkable && gridX === 47 && gridY === 50)
  // Roofs and other tall parts reach over neighbouring cells and would take the touches meant for
  // the path.
  for (const other of onMap(TileBuildingScript)) other.owner.touchable = other.vo.walkable
  await showCell(game, 47, 50)
  path.setDirection(-1)
  // Rows 49.6 to 50.4 all fall into cell 50, and 51 is the next one. Mirroring mustn't shift the
  // ground of a single cell.
  expect([49.6, 50, 50.4, 51].map((y) => reaches(path, cellPoint(47, y)))).toEqual([true, true, true, false])
})

test('marks: white when selected, green when moved, red in conflict, and none is left over afterwards', () => {
  const view = house()
  const { m_bottom, m_arrow, m_t1, m_t6 } = view.ui
  const after = (changes: Partial<TileBuildingScript>) => {
    // The changes go through the setters in the order in which they are written, and marks from
    // earlier calls stay until editing ends.
    Object.assign(view, changes)
    return [m_bottom.visible && m_bottom.colour, m_arrow.visible, m_t1.playing, m_t6.playing]
  }
  expect(after({ selectMode: true })).toEqual(['#ffffff', false, true, false])
  expect(after({ editMode: true })).toEqual(['#21eb00', true, true, true])
  expect(after({ conflictMode: true, editMode: true })).toEqual(['#ff0000', true, true, true])
  expect(after({ editMode: false })).toEqual([false, false, false, false])
  // White again, not red: ending the edit has cleared the conflict as well.
  expect(after({ selectMode: true })).toEqual(['#ffffff', false, true, false])
})

test('a film goes round as long as it can be seen, and none plays over a building site', async () => {
  const fire = item(({ aniUrl }) => aniUrl === 'dec_campfire')
  const { node } = fire.ui.m_aniBase
  const pictures = async () => {
    stage.draw()
    // Twenty samples over two seconds; the size of the set tells how many different pictures were
    // shown.
    const all = new Set<unknown>()
    for (let i = 0; i < 20; i++) {
      await game.play(100)
      all.add(Reflect.get(node.children[0].view, 'texture'))
    }
    return all.size
  }
  await showItem(game, fire)
  expect(await pictures()).toBe(8)
  await showCell(game, 12, 12)
  expect(await pictures()).toBe(1)
  fire.setConstructState(ConstructState.BUILDING)
  expect(node.count).toBe(0)
})

test('from site to house: one picture at a time, one button for the friend, and no taps during the burst', async () => {
  const view = house()
  view.vo.canAcc = true
  const point = await showItem(game, view)
  const raised = events(view)
  const after = (state: ConstructState) => {
    view.setConstructState(state)
    // The container is the node's first child, so what is left after taking away one is the
    // friend's button.
    return [view.ui.m_base.node.count, view.ui.m_bsite.node.count, view.owner.count - 1]
  }
  const { NEW, BUILDING, COMPLETE, NORMAL } = ConstructState
  // The button comes with BUILDING, outlives COMPLETE, and isn't added a second time when work
  // begins again.
  expect([NEW, BUILDING, COMPLETE, BUILDING].map(after)).toEqual([
    [1, 0, 0],
    [0, 1, 1],
    [1, 0, 1],
    [0, 1, 1],
  ])
  // The park is his own, so the server mustn't hear of it.
  game.watchesVideos = false
  await game.tap(view.owner.children[1].toStage(38, 20))
  expect(raised).toContain(TileEvent.ACC)

  await showItem(game, view)
  view.disposeAccBtn()
  expect([COMPLETE, NORMAL].map(after)).toEqual([
    [1, 0, 0],
    [1, 0, 0],
  ])
  // Going from COMPLETE to NORMAL starts the burst, which switches off the touches of the
  // container until it ends.
  expect(reaches(view, point)).toBe(false)
  await game.play(1000)
  expect(reaches(view, point)).toBe(true)

  // The burst doesn't give back touches that were taken away for another reason.
  for (const state of [COMPLETE, NORMAL]) view.setConstructState(state)
  // This is the node's own switch. The end of the burst turns on only the container's, so the item
  // stays deaf.
  view.owner.touchable = false
  await game.play(1000)
  expect(reaches(view, point)).toBe(false)
})

test.each([
  [250, 0],
  [150, 1],
])('a press of %i ms on the main building opens %i windows', async (ms, windows) => {
  // A press counts as a tap on the building only below 200 ms from down to release, so 150 opens
  // the window and 250 doesn't.
  await showCell(game, 47, 62)
  const { x, y } = MapGridManager.instance.gridPosToSceen(45, 61)
  touches.down(x, y)
  await game.play(ms)
  touches.up(x, y)
  expect(game.heard(NoteName.OPEN_PLAYER_INFO_WINDOW)).toHaveLength(windows)
})
