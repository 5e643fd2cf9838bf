/*
 * Plays the placing of new and stored items from offer to reply, against one running game whose
 * server replies can be replaced, delayed or made to fail. A test lays out its own park first,
 * because the game and the player model are shared and would otherwise carry over what the test
 * before left. It then offers an item, drags it, and taps confirm or cancel. What follows is
 * checked in several places: the home scene's mode, the item on the map, the player's record and
 * the requests that were sent. Most of the care goes to the time between a confirmation and its
 * reply.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { clock } from '../../engine'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { find, startGame, words } from '../../testing/game'
import { itemView, mapView, showCell, showItem } from '../../testing/map'
import { dragTo, expectSettled, layOut, lifted, mode, offer, parkItems, type Standing } from '../../testing/placing'
import { SceneState } from '../../view/home/modes'
import { ConstructState } from '../items/ConstructState'
import { MapGridManager } from '../MapGridManager'
import { HatchView, type TileShelterScript } from '../tiles/TileShelterScript'
import { TileBuildingTipType } from '../tips/TileBuildingTipType'

const game = await startGame({ park: 'empty' })
const park = PlayerManager.instance
const [stall, bench, flowers, dinosaur] = [20022, 30002, 30001, 40002]
/**
 * The fifth element of a standing, for an item kept in the warehouse. The stage it had before
 * storing is kept beside the storage state, since the item must come back at that stage.
 */
const stored = (before = BuildingState.built) => ({ state: BuildingState.storage, before })
const warehouse: Standing = [1, 20018, 42, 42]

test('a bought building is dragged, turned, confirmed, named by the server and built there', async () => {
  await layOut(game, [[1, flowers, 50, 50]])
  // Nothing has been offered yet, so a confirmation that arrives now must not reach the server.
  game.send(NoteName.SAVE_BUY_BUILDING)
  expect(game.asked('/building/buy')).toEqual([])
  await offer(game, stall)
  expect([mode(game), lifted().getConstructState()]).toEqual([SceneState.EditingMode, ConstructState.NEW])

  // The tapped cell holds the flowers. While an item is being placed the others don't react to
  // touch, so the stall stays the lifted one.
  await game.tap(await showCell(game, 50, 50))
  expect(lifted().vo.cfgId).toBe(stall)
  // The flowers stand on 50,50 and the stall covers more than its own cell, so at 50,51 the two
  // overlap. The confirm button is gone until the stall is moved clear, as it is at 47,50.
  await dragTo(game, 50, 51)
  expect([lifted().conflictMode, find('certainBtn')]).toEqual([true, undefined])
  await dragTo(game, 47, 50)
  await game.tap('rotateBtn')
  await game.tap('certainBtn')

  const item = itemView(101)
  expect([mode(game), item.selectMode, item.getConstructState()]).toEqual([SceneState.SelectedMode, true, ConstructState.BUILDING])
  const { items, coins } = await game.saved()
  expect([park.coin, coins]).toEqual([7900, 7900])
  expect(park.buildings.get(101)).toMatchObject({ state: BuildingState.building, canWatchVideoLeftTimes: 3, direction: -1 })
  // Despite its name, buildLeftTime holds the moment at which building ends. The client works it
  // out itself when the reply comes, so it may differ a little from the server's until, here by
  // less than 1.5 seconds.
  expect(Math.abs(park.buildings.get(101)!.buildLeftTime - items[1].until)).toBeLessThan(1500)
  // Keys are instance ids, values are the model and its cell. The trailing < stands for direction
  // -1, which the tap on the rotate button brought about.
  await expectSettled(game, { 1: `${flowers} 50,50`, 101: `${stall} 47,50<` })
})

test('decorations continue their row for as long as the coins last', async () => {
  // Three benches take 150 of the 170 coins. The 20 that are left don't pay for a fourth, so the
  // row ends by itself after 103.
  await layOut(game, [], { coins: 170 })
  await offer(game, bench)
  await dragTo(game, 50, 50)
  await game.tap('certainBtn')
  await dragTo(game, 50, 49)
  await game.tap('certainBtn')
  expect(mode(game)).toBe(SceneState.EditingMode)
  const { gridX, gridY } = lifted().vo
  // The next bench comes on a cell that shares an edge with the last one. Which side it takes is
  // left open, so its cell is read here and used again in the final check.
  expect(Math.abs(gridX - 50) + Math.abs(gridY - 49)).toBe(1)
  await game.tap('certainBtn')

  expect([mode(game), itemView(103).selectMode, park.coin]).toEqual([SceneState.SelectedMode, true, 20])
  expect(park.buildings.get(103)).toMatchObject({ state: BuildingState.built, canWatchVideoLeftTimes: 0 })
  expect(ScheduleProxy.instance.getOneBuildingLeftTime(103)).toBe(-1)
  await expectSettled(game, { 101: `${bench} 50,50`, 102: `${bench} 50,49`, 103: `${bench} ${gridX},${gridY}` })
})

test('cancelling takes away only what has not been paid for, and frees no cells of others', async () => {
  await layOut(game, [])
  await offer(game, bench)
  await dragTo(game, 50, 50)
  await game.tap('certainBtn')
  // The second bench is dropped while it lies over the first, which is paid for. Removing it must
  // leave the cell at 50,50 taken by 101.
  await dragTo(game, 50, 50)
  await game.tap('cancelBtn')
  expect(mode(game)).toBe(SceneState.NormalMode)

  // Between a reply and the next decoration.
  await offer(game, bench)
  await dragTo(game, 48, 50)
  await game.tap('certainBtn', 0)
  // The record appears as soon as the reply is handled, and the next bench follows 100
  // milliseconds later. Small steps stop the game inside that pause, where no item is pending:
  // cancelling must drop the timer and leave 102 alone. The 500 milliseconds afterwards would be
  // enough for a further bench to show up.
  while (!park.buildings.has(102)) await game.play(1)
  game.send(NoteName.CANCEL_BUY_BUILDING)
  await game.play(500)
  await expectSettled(game, { 101: `${bench} 50,50`, 102: `${bench} 48,50` })
})

test('cancel does nothing while the server is asked; after a failure the item can be confirmed again or dropped', async () => {
  await layOut(game, [])
  await offer(game, dinosaur)
  await dragTo(game, 50, 52)
  game.answerNext('/building/buy', new Error('offline'))
  await game.tap('certainBtn')
  expect([lifted().vo.cfgId, words().includes(text('net_error'))]).toEqual([dinosaur, true])
  // After the failure the dinosaur must be lifted again, or it could not be dragged away and back.
  await dragTo(game, 48, 52)
  await dragTo(game, 50, 52)
  // The reply is held until arrive is called, so the tap on cancel falls while the server is still
  // being asked. The purchase goes through all the same.
  const arrive = game.holdReply('/building/buy')
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  arrive()
  await game.play(1200)
  expect(mode(game)).toBe(SceneState.SelectedMode)

  await offer(game, bench)
  game.answerNext('/building/buy', { ret: codes.coins })
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  expect(mode(game)).toBe(SceneState.NormalMode)
  // A dinosaur's instance id is its model, hence the same number as key and value. The refused
  // bench has left nothing behind.
  await expectSettled(game, { [dinosaur]: `${dinosaur} 50,52` })
})

test.each([
  ['/building/buy', NewBuildingFrom.SHOP, undefined, { 3: `${flowers} 50,50` }],
  ['/store/takeout', NewBuildingFrom.WAREHOUSE, 1, { 1: `${flowers} 50,50` }],
])('until %s is answered, however late, its item is neither asked for again nor given up', async (path, from, realId, expected) => {
  const spares = [1, 2].map((id): Standing => [id, flowers, 0, 0, stored()])
  // With 2 as the last id, a bought item becomes 3, while one from the warehouse keeps its id 1.
  // The other stored flowers give the warehouse case something that could follow, so the check for
  // a single request means something.
  await layOut(game, spares, { lastId: 2 })
  await offer(game, flowers, from, realId, BuildingState.built)
  await dragTo(game, 50, 50)
  const arrive = game.holdReply(path)
  await game.tap('certainBtn', 30_000)
  // Even an explicit call to enable the confirm button must not bring it back while the reply is
  // outstanding, or the item could be asked for twice.
  game.send(NoteName.EDIT_CONFIRM_ENABLED, true)
  expect([find('certainBtn'), words()]).toEqual([undefined, expect.arrayContaining(['网络有点慢，请稍候…'])])
  // This cancel takes effect only later: the item stays for its reply, and once it stands no other
  // decoration is offered.
  await game.tap('cancelBtn')
  expect([mode(game), parkItems().length]).toEqual([SceneState.EditingMode, 1])
  arrive()
  await game.play(1200)
  // No further one follows.
  expect([mode(game), game.asked(path).length]).toEqual([SceneState.SelectedMode, 1])
  await expectSettled(game, expected)
})

test('what is refused after it has been cancelled goes', async () => {
  await layOut(game, [])
  await offer(game, bench)
  game.answerNext('/building/buy', { ret: codes.coins })
  const arrive = game.holdReply('/building/buy')
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  arrive()
  await game.play(1200)
  await expectSettled(game, {})
})

test('room is found also when the middle of the screen lies outside the park', async () => {
  await layOut(game, [])
  mapView().glideTo(3, 30)
  await game.play(1000)
  // Without a start cell no spot is looked for and nothing would be lifted. A lifted stall
  // therefore shows that a cell was found even from here.
  await offer(game, stall)
  expect(lifted().vo.cfgId).toBe(stall)
  await game.tap('cancelBtn')
})

test('a second offer replaces the first, and neither a stray reply nor a selection disturbs it', async () => {
  await layOut(game, [[1, flowers, 50, 50]])
  await offer(game, stall)
  await offer(game, dinosaur)
  // No pending item bears the stamp 12345, so this reply must be ignored. Were it taken, the
  // dinosaur would be renamed to 77 and count as placed.
  game.send(NoteName.BUY_BUILDING_OK, [77, 12345])
  game.send(NoteName.MAP_SELECT_BUILDING, [1, -1])
  await dragTo(game, 46, 52)
  await game.tap('certainBtn')
  await expectSettled(game, { 1: `${flowers} 50,50`, [dinosaur]: `${dinosaur} 46,52` })
})

test.each([
  ['a rare dinosaur without construction', 40082, NewBuildingFrom.UNUSUAL, 0],
  ['the child of a date that is over', 40011, NewBuildingFrom.BREED_CENTER, -1000],
  ['the child of a date that is cut short', 40011, NewBuildingFrom.BREED_CENTER, 50_000],
])('%s stands at once and earns from now on', async (_, model, from, left) => {
  const isBorn = from === NewBuildingFrom.BREED_CENTER
  const date = { unlocked: true, dinosaur: isBorn ? model : 0, until: isBorn ? clock.now + left : 0 }
  const parents: Standing[] = [40001, 40002].map((id, i) => [id, id, 42 + 3 * i, 42])
  await layOut(game, [[1, 20013, 55, 42], ...parents], { breeding: [{ unlocked: true, dinosaur: 0, until: 0 }, date] })
  await offer(game, model, from)
  await dragTo(game, 50, 52)
  await game.tap('certainBtn', 2500)

  const record = park.buildings.get(model)!
  expect([record.state, itemView(model).vo.state]).toEqual([BuildingState.built, BuildingState.built])
  expect([mode(game), itemView(model).getConstructState()]).toEqual([SceneState.SelectedMode, ConstructState.NORMAL])
  // For a dinosaur that stands at once, earning is counted from the moment of placing; a zero here
  // would make it look as if it had been earning since long ago.
  expect(clock.now - record.collectLastTime).toBeLessThan(5000)
  if (isBorn) {
    // The date lies second in the list, and slots count from 1, hence index=2. Diamonds are used
    // only where time is left: 50,000 gives true, -1000 gives false.
    expect(game.asked('/fertility/complete')[0].body).toContain(`usediamond=${left > 0}&index=2`)
    expect([record.buildLeftTime, park.breedingCentreInfo.get(2)?.dinoId]).toEqual([0, 0])
  }
  await expectSettled(game, { 1: '20013 55,42', 40001: '40001 42,42', 40002: '40002 45,42', [model]: `${model} 50,52` })
})

test.each([
  ['MONTH_CARD', 60001, '/action/monthlyCard/buildingReward', ''],
  ['MONTH_CARD_EXP', 60001, '/action/virMonthCard/buildingReward', ''],
  ['TIME_LIMIT_ACTIVITY', 40077, '/action/activity/buildingReward', 'id=5&'],
  ['MID_AUTUMN_FESTIVAL', 40082, '/action/moon/buildingReward', 'exchangeId=3&'],
] as const)('an award from %s is claimed at its own address, and stands at once', async (from, model, path, fields) => {
  await layOut(game, [], { coins: 0, diamonds: 0, level: 1 })
  await offer(game, model, NewBuildingFrom[from])
  // The stamp is read before confirming because the reply must repeat it: a reply with another
  // stamp would not be matched to the lifted item.
  const { gridX, gridY, timestamp } = lifted().snapShot
  Object.assign(park, { curLimitActivityId: 5, curLimitActivityBuildingId: 40077, monthCardEndTime: clock.now + 1e6 })
  game.answerNext(path, { ret: 0, serid: model, timestamp, endtime: clock.now + 1e6 })
  await game.tap('certainBtn', 300)
  // The extra fields come before the position. For the timed activity the body contains &id=5&x=,
  // with the 5 taken from the player's current activity; for the month card it is just &x=.
  expect(game.asked(path)[0].body).toContain(`&${fields}x=${gridX}&y=${gridY}&orientation=1&timestamp=${timestamp}`)
  expect([park.buildings.get(model)?.state, itemView(model).getConstructState()]).toEqual([BuildingState.built, ConstructState.NORMAL])
  expect(mode(game)).toBe(SceneState.SelectedMode)
})

test('stored decorations come out one after another, and a cancelled one stays in the warehouse', async () => {
  await layOut(game, [warehouse, ...[2, 3, 4].map((id): Standing => [id, bench, 0, 0, stored()])])
  await offer(game, bench, NewBuildingFrom.WAREHOUSE, 2, BuildingState.built)
  await dragTo(game, 50, 50)
  await game.tap('certainBtn')
  // Item 2 stands on 50,50, so the next stored bench, 3, is lifted beside it. Confirming that
  // lifts 4, which the cancel then sends back.
  expect(lifted().vo).toMatchObject({ realId: 3, gridX: 49, gridY: 50 })
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  expect(park.buildingsStored).toEqual([{ buildingId: bench, realIds: [4] }])
  expect(parkItems()).toHaveLength(3)

  await offer(game, bench, NewBuildingFrom.WAREHOUSE, 4, BuildingState.built)
  await dragTo(game, 48, 52)
  await game.tap('certainBtn')
  // With the last bench out, its model's whole entry is gone from the stored list, not merely
  // emptied of ids.
  expect([mode(game), park.buildingsStored]).toEqual([SceneState.SelectedMode, []])
  await expectSettled(game, { 1: '20018 42,42', 2: `${bench} 50,50`, 3: `${bench} 49,50`, 4: `${bench} 48,52` })
})

test('a stored dinosaur keeps still while the server is asked, comes back at its stage, and shows its coins again', async () => {
  await layOut(game, [warehouse, [dinosaur, dinosaur, 0, 0, stored(BuildingState.nestBuilt)]])
  await offer(game, dinosaur, NewBuildingFrom.WAREHOUSE, dinosaur, BuildingState.nestBuilt)
  game.answerNext('/store/takeout', new Error('offline'))
  await game.tap('certainBtn')
  await dragTo(game, 50, 52)
  await game.tap('certainBtn', 0)
  // The rotation is tried while the request is under way. The item must stay as it was posted, so
  // the final check expects no < after its cell.
  await game.tap('rotateBtn', 2000)
  expect([park.buildings.get(dinosaur)?.state, itemView(dinosaur).vo.state]).toEqual([BuildingState.nestBuilt, BuildingState.nestBuilt])
  await game.until(() => itemView(dinosaur).hasTip(TileBuildingTipType.Collect), 200_000)
  await expectSettled(game, { 1: '20018 42,42', [dinosaur]: `${dinosaur} 50,52` })
})

test('a parent that comes out of the warehouse is still on its date, and carries its gift', async () => {
  const date = { unlocked: true, dinosaur: 40011, until: clock.now + 600_000 }
  await layOut(game, [warehouse, [dinosaur, dinosaur, 0, 0, stored()]], { gifts: [dinosaur], breeding: [date] })
  await offer(game, dinosaur, NewBuildingFrom.WAREHOUSE, dinosaur, BuildingState.built)
  await dragTo(game, 50, 52)
  await game.tap('certainBtn')
  const shelter = itemView(dinosaur) as TileShelterScript
  // Both signs have to be put up again when the shelter returns, as the date and the gift went on
  // existing while it was stored.
  expect([shelter.ui.m_HatchCtl.selectedIndex, shelter.hasTip(TileBuildingTipType.DinoGift)]).toEqual([HatchView.dating, true])
})

test('a stall from the warehouse offers its coins above its new cells, and a tap collects them', async () => {
  const lemonade = 20019
  await layOut(game, [warehouse, [2, lemonade, 0, 0, stored()]], { coins: 0 })
  await offer(game, lemonade, NewBuildingFrom.WAREHOUSE, 2, BuildingState.built)
  await dragTo(game, 47, 52)
  await game.tap('certainBtn')
  const item = itemView(2)
  expect(item.hasTip(TileBuildingTipType.Collect)).toBe(false)
  await game.until(() => item.hasTip(TileBuildingTipType.Collect), 70_000)
  const [tip] = MapGridManager.instance.map!.layers[1].children
  // The tip must stand where the stall is now, not at the 0,0 it was stored with.
  expect([tip.x, tip.y]).toEqual([item.owner.x, item.owner.y])
  await game.tap(await showItem(game, item))
  expect([park.coin, (await game.saved()).coins]).toEqual([4, 4])
})
