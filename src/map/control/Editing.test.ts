/*
 * Plays one running game by its buttons and notes, and checks where the map's items stand once an
 * edit is kept, cancelled, refused by the server, or mixed with selling and storing. A test lays
 * out its items, picks them up and drags them, then ends the edit and compares the settled layout
 * with strings such as "30002 50,50". Replies are held back or refused to reach the moments when
 * an answer meets a later edit. The game is shared, so no test may count on what another has left
 * on the map.
 */
import { expect, test } from 'vitest'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { find, startGame } from '../../testing/game'
import { homeView } from '../../testing/home'
import { itemView, showItem } from '../../testing/map'
import { dragTo, expectSettled, layOut, layout, lifted, mode, offer, pickUp, type Standing } from '../../testing/placing'
import { SceneState } from '../../view/home/modes'
import { MapGridManager } from '../MapGridManager'
import { TileBuildingTipType } from '../tips/TileBuildingTipType'

const game = await startGame({ park: 'empty' })
const park = PlayerManager.instance
const [bench, flowers, dinosaur] = [30002, 30001, 40002]
/**
 * Instance id, model, then the cell; an optional fifth entry sets further fields of the item.
 */
const pair: Standing[] = [
  [1, bench, 50, 50],
  [2, flowers, 46, 50],
]
/**
 * Keyed by instance id, with the model and its cell as the value. A trailing "<" marks an item
 * that is turned, which is direction -1 in the player's records.
 */
const untouched = { 1: `${bench} 50,50`, 2: `${flowers} 46,50` }
const warehouse: Standing = [9, 20018, 42, 42]

/** The second takes the place of the first. */
async function moveBoth() {
  // The bench has to go first. Lifting it frees the cells at 50,50, and only then can the flowers
  // be put there without a conflict.
  await pickUp(game, 1)
  await dragTo(game, 50, 53)
  await game.tap('rotateBtn')
  await pickUp(game, 2)
  await dragTo(game, 50, 50)
}
const moved = { 1: `${bench} 50,53<`, 2: `${flowers} 50,50` }

test('several moves and turns are saved with one request', async () => {
  await layOut(game, pair)
  await moveBoth()
  await game.tap('certainBtn')
  // Confirming ends the edit but not the selection: the flowers, picked up last, stay selected.
  expect([game.asked('/map/move').length, mode(game), itemView(2).selectMode]).toEqual([1, SceneState.SelectedMode, true])
  expect(park.buildings.get(1)).toMatchObject({ posX: 50, posY: 53, direction: -1 })
  await expectSettled(game, moved)
})

test('cancelling brings all back, also one that lies on top of another', async () => {
  await layOut(game, [...pair, [3, bench, 48, 48]])
  await moveBoth()
  await pickUp(game, 1)
  // The bench now hangs over the third item. Cancelling must also bring it back to 50,50, where
  // the flowers lie by then, which works only because the cells of both are freed before either is
  // filled again.
  await dragTo(game, 48, 48)
  await game.tap('cancelBtn')
  expect([game.asked('/map/move'), mode(game)]).toEqual([[], SceneState.NormalMode])
  await expectSettled(game, { ...untouched, 3: `${bench} 48,48` })
})

test('tips are away during an edit, and come back above where the item ends up', async () => {
  await layOut(game, [[dinosaur, dinosaur, 50, 50, { collected: 1 }]])
  // Looked up anew at each call, since the tips are taken away and added again between the checks.
  const tip = () => MapGridManager.instance.map!.layers[1].children[0]
  const isAboveIt = () => tip().x === itemView(dinosaur).owner.x && tip().y === itemView(dinosaur).owner.y
  // Cancelling leaves the item at 50,50, so the second round starts from there and ends at 46,52.
  // The tip has to be right in both places.
  for (const button of ['cancelBtn', 'certainBtn']) {
    game.send(NoteName.MAP_SELECT_BUILDING, dinosaur)
    await game.play(1200)
    await game.tap('editBtn')
    await dragTo(game, 46, 52)
    expect(itemView(dinosaur).hasTip(TileBuildingTipType.Collect)).toBe(false)
    // The clock goes on meanwhile.
    itemView(dinosaur).addTip(TileBuildingTipType.FeedMG)
    expect(find('MapBuildingTip')).toBeUndefined()
    // A tap on the item is for the edit, not for what waits.
    expect(itemView(dinosaur).hasTip(TileBuildingTipType.FeedMG)).toBe(false)
    await game.tap(button)
    expect([itemView(dinosaur).hasTip(TileBuildingTipType.Collect), isAboveIt()]).toEqual([true, true])
    expect(find('MapBuildingTip')).toBeDefined()
  }
})

test('an item that is left in the way goes back to its old cells, or to where it was picked up when those are taken', async () => {
  await layOut(game, [...pair, [3, bench, 48, 48]])
  await pickUp(game, 3)
  // Dropped on the flowers, so the edit can't be confirmed. Picking up the next item sends this
  // bench home to 48,48, which is still free.
  await dragTo(game, 46, 50)
  expect(find('certainBtn')).toBeUndefined()
  await moveBoth()
  await pickUp(game, 1)
  // The first bench is in the way again, this time over the third. Its old cells at 50,50 now
  // belong to the flowers, so it falls back to 50,53, turned, where it was last picked up.
  await dragTo(game, 48, 48)
  await pickUp(game, 2)
  await game.tap('certainBtn')
  await expectSettled(game, { ...moved, 3: `${bench} 48,48` })
})

test('refused moves go back to the cells that the server knows', async () => {
  await layOut(game, pair)
  // This move is accepted, so from here on the flowers' place to return to is 46,52 and no longer
  // 46,50.
  await pickUp(game, 2)
  await dragTo(game, 46, 52)
  await game.tap('certainBtn')

  // Something has been built from another device.
  const { items } = await game.saved()
  // The new item takes 50,53, the very cell to which the bench is about to move. As both moves
  // travel in one request, the flowers are refused along with the bench.
  await game.change({ items: [...items, { ...items[0], id: 3, x: 50, y: 53 }] })
  await moveBoth()
  await game.tap('certainBtn')
  expect([game.heard(NoteName.EDIT_BUILDING_FAIL).length, game.takeRefusals()]).toEqual([1, ['/map/move']])
  await game.change({ items: (await game.saved()).items.filter(({ id }) => id !== 3) })
  await expectSettled(game, { ...untouched, 2: `${flowers} 46,52` })
})

test('a refusal that comes during the next edit waits for its end', async () => {
  await layOut(game, pair)
  game.answerNext('/map/move', { ret: codes.refused })
  const arrive = game.holdReply('/map/move')
  await pickUp(game, 1)
  await dragTo(game, 50, 53)
  await game.tap('certainBtn')
  await pickUp(game, 2)
  // The refusal comes while the flowers are lifted. It is only remembered, so the bench still
  // stands at 50,53 below, and goes back to 50,50 when cancelling ends the edit.
  arrive()
  await game.play(100)
  expect(game.heard(NoteName.EDIT_BUILDING_FAIL)).toHaveLength(1)
  expect(layout()[1]).toBe(`${bench} 50,53`)
  await game.tap('cancelBtn')
  await expectSettled(game, untouched)
})

test('a refusal leaves alone what has been moved on since', async () => {
  await layOut(game, pair)
  // The first move is asked for again before the second.
  game.answerNext('/map/move', { ret: codes.refused }, 2)
  const arrive = game.holdReply('/map/move')
  // Both moves are confirmed before the first reply. The refused one names 50,53, but the bench
  // stands at 50,47 by then, so it no longer matches and is not sent back.
  for (const y of [53, 47]) {
    await pickUp(game, 1)
    await dragTo(game, 50, y)
    await game.tap('certainBtn')
  }
  arrive()
  await game.play(100)
  await expectSettled(game, { ...untouched, 1: `${bench} 50,47` })
})

test('selling goes on with the nearest twin, and saves the moves with the last', async () => {
  await layOut(game, [...pair, [3, bench, 54, 50], [4, bench, 52, 50]])
  await pickUp(game, 2)
  await dragTo(game, 46, 53)
  await pickUp(game, 1)
  // The bench lies over the flowers, which blocks confirming. Its sale removes the conflict, so
  // the confirm button must be there again for the next twin.
  await dragTo(game, 46, 53)
  // Bench 4 at 52,50 is nearer than bench 3 at 54,50, hence this order.
  for (const next of [4, 3]) {
    await game.tap('sellBtn')
    expect([lifted().vo.realId, mode(game), find('certainBtn') !== undefined]).toEqual([next, SceneState.EditingMode, true])
  }
  // A failed sale changes nothing: bench 3 stays lifted, and the next tap sells it.
  game.answerNext('/building/sell', new Error('offline'))
  await game.tap('sellBtn')
  expect(lifted().vo.realId).toBe(3)
  await game.tap('sellBtn')
  expect([mode(game), park.coin, park.buildings.size]).toEqual([SceneState.NormalMode, 10_060, 1])
  await expectSettled(game, { 2: `${flowers} 46,53` })
})

test('whoever has turned to another item before the reply to a sale goes on with that, and not with a twin of the sold one', async () => {
  await layOut(game, [...pair, [3, bench, 48, 48]])
  await pickUp(game, 1)
  // Sent as a note, with no time played before the next one, so that the other item is chosen
  // while the sale is still unanswered.
  game.send(NoteName.SELL_BUILDING, 1)
  game.send(NoteName.MAP_SELECT_BUILDING, [2, -1])
  await game.play(1200)
  expect([lifted().vo.realId, mode(game)]).toEqual([2, SceneState.EditingMode])
  await game.tap('cancelBtn')
  await expectSettled(game, { 2: untouched[2], 3: `${bench} 48,48` })
})

test('the reply to a sale that comes after its edit leaves the next placing alone, and nothing selected that is gone', async () => {
  await layOut(game, [...pair, [3, bench, 48, 48]])
  await pickUp(game, 2)
  game.send(NoteName.SELL_BUILDING, 2)
  // The edit ends before the reply to the sale has come, and a new item is being placed when it
  // does.
  homeView().editButtons.cancel()
  await offer(game, dinosaur)
  await dragTo(game, 46, 52)
  await game.tap('certainBtn')

  await pickUp(game, 1)
  game.send(NoteName.SELL_BUILDING, 1)
  // Confirming keeps the bench selected although its sale is under way. Once the reply takes it
  // off the map, the selection must be empty, and its twin must not be lifted.
  homeView().editButtons.confirm()
  await game.play(1200)
  expect([mode(game), homeView().selection.isEmpty]).toEqual([SceneState.NormalMode, true])
  await expectSettled(game, { 3: `${bench} 48,48`, [dinosaur]: `${dinosaur} 46,52` })
})

test('storing keeps the stage, stops income and hunger, and groups by model', async () => {
  const nesting = { state: BuildingState.nestBuilt }
  const surprises = { hungry: [dinosaur], gifts: [dinosaur] }
  await layOut(game, [warehouse, ...pair, [3, bench, 52, 50], [dinosaur, dinosaur, 46, 54, nesting]], surprises)
  await pickUp(game, 1)
  game.answerNext('/store/putin', { ret: 1 })
  // Three taps for two benches, because the first is answered with ret 1 and stores nothing.
  for (let i = 0; i < 3; i++) await game.tap('recycleBtn')
  expect([mode(game), park.buildingsStored]).toEqual([SceneState.NormalMode, [{ buildingId: bench, realIds: [1, 3] }]])

  await showItem(game, dinosaur)
  game.send(NoteName.MAP_SELECT_BUILDING, [dinosaur, -1])
  await game.play(1200)
  await game.tap('editBtn')
  await game.tap('recycleBtn')
  // The stage moves to oldState while the item is stored, so that it isn't lost.
  const expected = { state: BuildingState.storage, oldState: BuildingState.nestBuilt }
  expect(park.buildings.get(dinosaur)).toMatchObject(expected)
  const gifts = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY).getAllDinosaurGiftInfo()
  expect([park.canFeedDinosaurInfo, gifts, ScheduleProxy.instance.getOneCoinsObj(dinosaur)]).toEqual([[], [], undefined])
  await expectSettled(game, { 2: untouched[2], 9: '20018 42,42' })
  // Checked again, since settling must not overwrite the stored stage.
  expect(park.buildings.get(dinosaur)).toMatchObject(expected)
})

// The columns are the items on the map, whether storing is possible, and what opening the
// warehouse offers for placing. An unfinished warehouse allows no storing, yet no second one is
// offered.
test.each([
  ['none', [], false, [[20018, 0]]],
  ['one under construction', [[9, 20018, 42, 42, { state: BuildingState.building }]], false, []],
  ['a finished one', [warehouse], true, []],
] as [string, Standing[], boolean, unknown[]][])('with %s for a warehouse', async (_, items, canStore, offers) => {
  await layOut(game, items)
  game.send(NoteName.GET_STORAGE_BUTTON_ENABLED)
  game.send(NoteName.OPEN_WAREHOUSE_WINDOW)
  expect(game.heard(NoteName.GET_STORAGE_BUTTON_ENABLED_OK)[0]).toBe(canStore)
  expect(game.heard(NoteName.PLACE_BUILDING_ON_MAP)).toEqual(offers)
})
