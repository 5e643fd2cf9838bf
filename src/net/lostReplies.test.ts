/*
 * Plays whole scenes in which the server's answers, or the requests themselves, get lost, and
 * checks that game and server agree in the end. `loseReply` stands for a server that has acted
 * unheard, `answerNext` with an error for a request that never arrived, and `holdReply` for an
 * answer that comes late. One loss is made up for without the player's notice, so tests that need
 * him to try again lose more than one. All tests share one game and lay out their own park first.
 */
import { expect, test } from 'vitest'
import type { Fighter } from '../../server/park/Player'
import { NoteName } from '../core/NoteName'
import { text } from '../core/text'
import { clock } from '../engine'
import { GameConfigManager } from '../model/config'
import { NewBuildingFrom } from '../model/NewBuildingFrom'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, DailyTaskTarget, LostCentreTaskStatus, Model } from '../model/rules'
import { startGame, words } from '../testing/game'
import { dragTo, expectSettled, layOut, mode, offer, pickUp, type Standing } from '../testing/placing'
import { item, minutes, tapItem, visit, watchFlights } from '../testing/tiles'
import { topKind } from '../testing/windows'
import { SceneState } from '../view/home/modes'

/** The server has acted, and only its replies are lost: the retry that the game offers brings what was paid for, once. */

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const [diplodocus, protoceratops, raptor, child] = [40001, 40002, 40005, 40011]
const [bench, flowers] = [30002, 30001]
const free = { unlocked: true, dinosaur: 0, until: 0 }
/**
 * Both parents and the breeding centre, each with its id, model and place. The tests that use it
 * add the child themselves.
 */
const couple: Standing[] = [
  [1, Model.breedingCentre, 55, 42],
  [diplodocus, diplodocus, 42, 42],
  [protoceratops, protoceratops, 46, 42],
]

test('the child of a date that was cut short moves in', async () => {
  await layOut(game, couple, { breeding: [{ ...free, dinosaur: child, until: clock.now + 10 * minutes }, free] })
  // The child is still due in ten minutes, so to place it now costs diamonds.
  await offer(game, child, NewBuildingFrom.BREED_CENTER)
  await dragTo(game, 50, 52)
  game.loseReply('/fertility/complete')
  await game.tap('certainBtn')
  expect(words()).toContain(text('net_error'))
  await game.tap('certainBtn', 2500)
  // The slot is empty and the price is taken off once. Paid again by the retry, it would leave
  // fewer than 997.
  expect([player.breedingCentreInfo.get(1)?.dinoId, player.diamond]).toEqual([0, 997])
  await expectSettled(game, { 1: '20013 55,42', 40001: '40001 42,42', 40002: '40002 46,42', 40011: '40011 50,52' })
})

test('a child that was placed with lost replies, cancelled and placed again lives there', async () => {
  await layOut(game, couple, { breeding: [{ ...free, dinosaur: child, until: clock.now - 1000 }, free] })
  // Enough losses that the first placing ends unheard and is cancelled, though the server has let
  // the child move in already.
  game.loseReply('/fertility/complete', 4)
  // The first round confirms and cancels, the second confirms and leaves the rest to the game.
  for (const next of ['cancelBtn', undefined]) {
    await offer(game, child, NewBuildingFrom.BREED_CENTER)
    await dragTo(game, 50, 52)
    await game.tap('certainBtn')
    if (next) await game.tap(next)
  }
  await game.arrive()
  await expectSettled(game, { 1: '20013 55,42', 40001: '40001 42,42', 40002: '40002 46,42', 40011: '40011 50,52' })
})

test('a baby is handed over', async () => {
  const hatching = [{ ...free, dinosaur: raptor }, free, free]
  await game.restart('empty', {
    hatching,
    items: [item(raptor, [44, 44], BuildingState.hatching, -1), item(Model.hatchingCentre, [50, 50])],
  })
  game.loseReply('/dinosaur/finish')
  await tapItem(game, raptor)
  // The first tap's answer is lost, so no window may show a baby yet. The second tap gets it.
  expect(topKind()).toBeUndefined()
  await tapItem(game, raptor)
  expect([topKind(), player.buildings.get(raptor)?.state]).toEqual(['newDinosaurBabyWin', BuildingState.hatchDone])
})

test('a found thing is rewarded, and the next search comes', async () => {
  const lost = { task: 1, status: LostCentreTaskStatus.Accept, until: 0, skips: 0 }
  await game.restart('empty', { lost, level: 6, coins: 0, items: [item(Model.lostCentre, [50, 50])] })
  const figure = GameConfigManager.instance.getLostCenterTaskDataById(1)!.condition
  // The first click on the figure shows nothing and the second the reward, as the list below says.
  game.loseReply('/findtask/complete')
  for (const shows of [undefined, 'lostCentreWin']) {
    game.send(NoteName.CLICK_NPC_ON_MAP, figure)
    await game.play(1500)
    expect(topKind()).toBe(shows)
  }
  const saved = await game.saved()
  // The coins began at 0, so a reward given twice on either side alone would show as a difference,
  // as would a wrong start of the next search.
  expect([player.finderTaskInfo.nextTaskStartTime, player.coin]).toEqual([saved.lost.until, saved.coins])
})

test('food is paid once', async () => {
  await game.restart('empty', { coins: 1000, patrolFood: 0 })
  game.loseReply('/kitchen/buy')
  for (const _ of ['lost', 'again']) {
    game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)
    await game.play(1000)
  }
  // One purchase takes 200 of the 1000 coins and brings 1 food. Counted twice it would be 600 and
  // 2.
  expect([player.coin, player.dinosaurFoodNumber]).toEqual([800, 1])
})

test.each(['arrives nowhere', 'gets no reply'])('a single request that %s costs a moment, and the player nothing', async (what) => {
  await game.restart('empty', { coins: 1000, patrolFood: 0 })
  // In the first case the server has sold the food already, in the second it knows nothing of it.
  // The player must see the same result and no error message.
  if (what === 'gets no reply') game.loseReply('/kitchen/buy', 1)
  else game.answerNext('/kitchen/buy', new Error('lost'), 1)
  game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)
  await game.play(1000)
  expect([player.coin, player.dinosaurFoodNumber, words().includes(text('net_error'))]).toEqual([800, 1, false])
})

test('a harvest flies in with the retry', async () => {
  // With no coins at the start, the saved coins are just the harvest, and the number that flies
  // must be the same.
  await game.restart('empty', { level: 4, coins: 0, items: [{ ...item(protoceratops, [48, 48]), collected: clock.now - 60 * minutes }] })
  const flown = watchFlights()
  game.loseReply('/building/collect')
  for (const _ of ['lost', 'again']) await tapItem(game, protoceratops)
  const { coins } = await game.saved()
  expect([player.coin, flown().numbers[0]]).toEqual([coins, `+${coins}`])
})

test('a request that was really lost is done, also when the same one has been answered before', async () => {
  await game.restart('empty', { items: [item(raptor, [44, 44])], coins: 10_000 })
  // Both rounds send the very same request, with id and index 0, for two different stages. Only
  // the second one is lost, so an answer remembered from the first must not be taken for its own.
  for (const state of [BuildingState.nestBuilding, BuildingState.eggBuilding]) {
    if (state === BuildingState.eggBuilding) game.answerNext('/dinosaur/upgrade', new Error('lost'))
    game.send(NoteName.UPGRADE_DINOSAUR, [raptor, 0])
    await game.play(1000)
    if (state === BuildingState.eggBuilding) game.send(NoteName.UPGRADE_DINOSAUR, [raptor, 0])
    await game.play(100)
    expect([player.buildings.get(raptor)?.state, (await game.saved()).items[0].state]).toEqual([state, state])
    // Ends the stage at once, so that the next round can begin the one after it.
    game.send(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, raptor)
    await game.play(100)
  }
})

test('whoever asks for the same in another way gets what he has asked for first', async () => {
  await layOut(game, couple, { breeding: [free, free] })
  game.loseReply('/fertility/start')
  // The second wish names another slot for the same child. The server has begun the date in slot
  // 1, so the child is there and slot 2 stays empty.
  for (const place of [1, 2]) {
    game.send(NoteName.MAKE_DATE, [child, place])
    await game.play(1000)
  }
  expect([1, 2].map((place) => player.breedingCentreInfo.get(place)?.dinoId)).toEqual([child, 0])
})

test('a work that was ended for diamonds is over, and is not asked to end once more when its time is up', async () => {
  await game.restart('empty', { items: [item(raptor, [44, 44], BuildingState.nestBuilding, 20_000)] })
  game.loseReply('/dinosaur/diamondfinish')
  game.send(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND, raptor)
  // The work had 20 seconds left, so its old end passes here. A game that still believed in it
  // would ask for /dinosaur/finish, which the last check rules out.
  await game.play(21_000)
  await tapItem(game, raptor)
  expect([player.buildings.get(raptor)?.state, game.asked('/dinosaur/finish')]).toEqual([BuildingState.nestBuilt, []])
})

test.each<[string, () => unknown]>([
  ['its answer is lost', () => game.loseReply('/arena/train/cancel')],
  ['it gets no answer before', () => game.holdReply('/arena/train/cancel')],
  ['it has never arrived', () => game.answerNext('/arena/train/cancel', new Error('lost'))],
])('a trip that is cancelled in its last seconds brings what the server says when %s', async (_, spoil) => {
  const fighter: Fighter = { dinosaur: raptor, level: 1, xp: 0, health: 10, skills: [0, 0], rested: clock.now }
  const trips = [{ slot: 1, dinosaur: raptor, until: clock.now + 20_000 }]
  await game.restart('empty', { items: [item(raptor, [44, 44], BuildingState.hatchDone)], fighters: [fighter], trips })
  // Only the held reply gives back a function that delivers it, hence the check of the type below.
  const arrive = spoil()
  game.send(NoteName.COLOSSEUM_EXPLORE_CANCEL, 1)
  // Goes beyond the trip's end at 20 seconds, so the trip could be taken for finished while the
  // cancelling is still unsettled.
  await game.play(25_000)
  if (typeof arrive === 'function') arrive()
  await game.play(2000)
  const { fighters } = await game.saved()
  // The server's experience points decide, whether it has counted the trip as cancelled or as
  // done. The slot must be free either way.
  expect([player.fightDinosaurInfo.get(raptor)?.exp, player.dinosaurExploreInfo.get(1)?.dinosaurId]).toEqual([fighters[0].xp, 0])
})

test('a move that never arrived is made up for before anything is built there', async () => {
  await layOut(game, [[1, bench, 50, 50]])
  // The server still has the bench at 50,50, where the flowers are to go. It would have to refuse
  // them if the move weren't repeated first.
  game.answerNext('/map/move', new Error('lost'))
  await pickUp(game, 1)
  await dragTo(game, 46, 50)
  await game.tap('certainBtn')
  await offer(game, flowers)
  await dragTo(game, 50, 50)
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  await expectSettled(game, { 1: `${bench} 46,50`, 101: `${flowers} 50,50` })
})

test('an item that was moved there, back and there again stands there, though the first two moves were lost', async () => {
  await layOut(game, [[1, bench, 50, 50]])
  // Each move is tried twice, so four errors use up the first two moves, and the third gets
  // through. It has the same target as the first.
  game.answerNext('/map/move', new Error('lost'), 4)
  for (const x of [46, 50, 46]) {
    await pickUp(game, 1)
    await dragTo(game, x, 50)
    await game.tap('certainBtn')
  }
  await expectSettled(game, { 1: `${bench} 46,50` })
})

test('an item that went into the warehouse with a lost reply is there, and is neither sold nor refused to be', async () => {
  await layOut(game, [
    [1, Model.warehouse, 44, 44],
    [2, bench, 50, 50],
  ])
  // The server has stored the bench, but the game hasn't heard so when the player chooses to sell
  // it instead.
  game.loseReply('/store/putin')
  await pickUp(game, 2)
  await game.tap('recycleBtn')
  await game.tap('sellBtn')
  // No sale was asked for, the coins are untouched, and the bench counts as stored.
  expect([game.asked('/building/sell'), player.coin, player.buildings.get(2)?.state]).toEqual([[], 10_000, BuildingState.storage])
})

test('what was built with a lost reply, and put elsewhere since, stands where it was paid for', async () => {
  await layOut(game, [])
  game.loseReply('/building/buy')
  await offer(game, flowers)
  await dragTo(game, 50, 50)
  await game.tap('certainBtn')
  // The player drags on an item that the server has already put at 50,50. The second confirmation
  // brings the first purchase, not another one at 46,50.
  await dragTo(game, 46, 50)
  await game.tap('certainBtn')
  await game.arrive()
  expect(mode(game)).toBe(SceneState.NormalMode)
  await expectSettled(game, { 101: `${flowers} 50,50` })
})

test.each([
  ['/building/buy', NewBuildingFrom.SHOP, undefined, { 2: `${flowers} 50,50` }],
  ['/store/takeout', NewBuildingFrom.WAREHOUSE, 1, { 1: `${flowers} 50,50` }],
])('what %s has brought unheard stands there, though it was lost again and cancelled', async (path, from, realId, expected) => {
  // One set of flowers lies in storage under id 1, the last id given. A purchase therefore gets id
  // 2, while taking out keeps id 1.
  await layOut(game, [[1, flowers, 0, 0, { state: BuildingState.storage, before: BuildingState.built }]], { lastId: 1 })
  await offer(game, flowers, from, realId, BuildingState.built)
  await dragTo(game, 50, 50)
  // Both confirmations below go unheard, so the cancelling comes while the game knows of no
  // success.
  game.loseReply(path, 4)
  for (const _ of ['lost', 'again']) await game.tap('certainBtn')
  await game.tap('cancelBtn')
  await game.arrive()
  await expectSettled(game, expected)
})

test('a task that a visit achieves is told when the first answer to the visit was lost', async () => {
  const visits = GameConfigManager.instance.taskConfig.find(({ target }) => target === DailyTaskTarget.socialView)!
  // One visit short of the task's condition, so the single visit below achieves it.
  await game.restart('started', { level: 9, xp: 0, done: { [visits.id]: visits.condition - 1 } })
  game.loseReply('/friend/visit', 1)
  await visit(game, {})
  // The visit was asked for twice, and the news of the task, which came about with the lost
  // answer, still reaches the player.
  expect([topKind(), game.asked('/friend/visit').length]).toEqual(['taskAchieveWin', 2])
})
