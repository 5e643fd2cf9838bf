/*
 * Follows constructions from a running site to the finished building, by waiting, by diamonds and
 * by videos. A helper restarts the shared game with one site and a given remaining time, and the
 * tests then tap the item or its buttons and compare view, player data and requests. Checks that
 * run once more after a reload show that the server holds the same state. The last tests look at
 * what a finished building sets going: centres that open and hints that move on.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../../core/NoteName'
import { ConstructState } from '../../map/items/ConstructState'
import { GameConfigManager } from '../../model/config'
import { hints } from '../../model/hints'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, Model } from '../../model/rules'
import { ScheduleProxy } from '../../model/ScheduleProxy'
import { find, startGame, words } from '../../testing/game'
import { itemView, showItem } from '../../testing/map'
import { fieldsAsked, item, minutes, tapItem, tipsOf } from '../../testing/tiles'
import { PopupManager } from '../../view/windows/PopupManager'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const [hut, stegosaurus] = [20003, 40006]
const look = (realId: number) => itemView(realId).getConstructState()
/**
 * A negative time gives a site whose work is already over. The extra fields are spread last, so
 * they can also replace the level or the items.
 */
const site = (model: number, left: number, fields = {}) =>
  game.restart('empty', { level: 6, items: [item(model, [48, 48], BuildingState.building, left)], ...fields })

test.each([
  { model: hut, type: 0, tips: [] },
  { model: stegosaurus, type: 1, tips: ['BuildNest'] },
])('the site of $model fills its bar, waits for a tap, and then stands for good', async ({ model, type, tips }) => {
  // With only 20 seconds left, the bar has to stand above 97 from the start.
  await site(model, 20_000)
  const { m_pBar } = itemView(model).ui
  const before = m_pBar.value
  expect([look(model), m_pBar.node.visible]).toEqual([ConstructState.BUILDING, true])
  expect(before).toBeGreaterThan(97)
  // A tap during the work must not ask the server to finish it.
  await tapItem(game, model, 3000)
  expect(m_pBar.value).toBeGreaterThan(before)
  expect(game.asked('/building/finish')).toEqual([])

  await game.until(() => look(model) === ConstructState.COMPLETE)
  // Twice, before the reply has come.
  itemView(model).tapHandler()
  itemView(model).tapHandler()
  await game.play(1200)
  // Two taps gave one request: the second must not send another while the first is unanswered.
  expect(fieldsAsked(game, '/building/finish')).toEqual([`id=${model}&type=${type}&serid=${model}`])
  expect(find('finishNowBtn')).toBeUndefined()
  for (const _ of ['now', 'after a reload']) {
    expect([look(model), itemView(model).vo.state, tipsOf(model)]).toEqual([ConstructState.NORMAL, BuildingState.built, tips])
    expect(player.buildings.get(model)).toMatchObject({ state: BuildingState.built, canWatchVideoLeftTimes: 0 })
    expect(player.usedKeepers).toBe(0)
    await game.reload()
  }
})

test('the bar of a work that has hardly begun shows some green', async () => {
  // The whole building time is still left, so the value is close to 0, but the bar keeps a width
  // of 20 to remain visible.
  await site(stegosaurus, GameConfigManager.instance.getDinosaurInfoById(stegosaurus)!.buildingTime_1)
  const { m_pBar } = itemView(stegosaurus).ui
  expect(m_pBar.value).toBeLessThan(5)
  expect(m_pBar.m_bar.width).toBe(20)
})

test('a finish that gets no answer can be tapped again', async () => {
  await site(hut, -1)
  // The first request fails and leaves the site complete, so the same tap works again.
  game.answerNext('/building/finish', new Error())
  await tapItem(game, hut)
  expect(look(hut)).toBe(ConstructState.COMPLETE)
  await tapItem(game, hut)
  expect([look(hut), player.ownKeepers]).toEqual([ConstructState.NORMAL, 2])
})

test.each([hut, stegosaurus])('diamonds finish %i at once, if there are enough', async (model) => {
  // Finishing 14 minutes costs 5 diamonds: with 4 the shop opens and nothing is asked of the
  // server, with 5 the work ends and 0 remain.
  await site(model, 14 * minutes, { diamonds: 4 })
  await tapItem(game, model)
  await game.tap('finishNowBtn')
  expect([game.heard(NoteName.OPEN_DIAMOND_SHOP).length, game.asked('/building/diamondfinish')]).toEqual([1, []])

  await site(model, 14 * minutes, { diamonds: 5 })
  await tapItem(game, model)
  await game.tap('finishNowBtn')
  expect(find('finishNowBtn')).toBeUndefined()
  for (const _ of ['now', 'after a reload']) {
    // The schedule gives -1 for an item without a running work.
    expect([look(model), player.diamond, ScheduleProxy.instance.getOneBuildingLeftTime(model)]).toEqual([ConstructState.NORMAL, 0, -1])
    await game.reload()
  }
})

test('the button finishes a nest by the way of the growth stages', async () => {
  await game.restart('empty', { items: [item(stegosaurus, [48, 48], BuildingState.nestBuilding, 5 * minutes)] })
  await tapItem(game, stegosaurus)
  await game.tap('finishNowBtn')
  // The note carries the dinosaur's model alone, and the request for finishing constructions must
  // not be sent.
  expect([game.heard(NoteName.FINISH_UPGRADE_DINOSAUR_WITH_DIAMOND), game.asked('/building/diamondfinish')]).toEqual([[stegosaurus], []])
})

test('three videos shorten a work, and a short one is over with the first', async () => {
  await site(hut, 14 * minutes)
  await tapItem(game, hut)
  // Counts down the videos that are left; after the third, the button is gone.
  for (const left of [2, 1, 0]) {
    await game.tap('accBtn')
    expect(player.buildings.get(hut)?.canWatchVideoLeftTimes).toBe(left)
  }
  expect(fieldsAsked(game, '/building/adSpeed')).toEqual(Array(3).fill(`type=1&id=${hut}`))
  expect(find('accBtn')).toBeUndefined()
  for (const _ of ['now', 'after a reload']) {
    // Each video takes a fifth off what is left: 14 × 0.8³ is about 7.17 minutes, less 0.15 for
    // the nine seconds or so played meanwhile. A precision of 0.5 digits allows about 0.16 minutes
    // either way.
    expect(ScheduleProxy.instance.getOneBuildingLeftTime(hut) / minutes).toBeCloseTo(14 * 0.8 ** 3 - 0.15, 0.5)
    await game.reload()
  }

  // The type is 2 for a dinosaur's shelter. One video is enough to complete this work, but the tap
  // that finishes it is still needed.
  await site(stegosaurus, 4 * minutes)
  await tapItem(game, stegosaurus)
  await game.tap('accBtn', 2200)
  expect([fieldsAsked(game, '/building/adSpeed'), look(stegosaurus)]).toEqual([[`type=2&id=${stegosaurus}`], ConstructState.COMPLETE])
  await tapItem(game, stegosaurus)
  expect(look(stegosaurus)).toBe(ConstructState.NORMAL)
})

test('a video that fails costs nothing and says so once', async () => {
  await site(hut, 14 * minutes)
  game.watchesVideos = false
  await tapItem(game, hut)
  await game.tap('accBtn')
  // Asks a second time while the notice is open; there must still be one window and no request.
  game.send(NoteName.ACC_BUILDING, [player.buildings.get(hut), null])
  await game.play(1000)
  // The switch belongs to the shared game, so it is turned back on for the video below and for
  // later tests.
  game.watchesVideos = true
  expect(words()).toContain('视频广告拉取失败，请稍后重试!')
  expect([PopupManager.instance.getViewSize(), game.asked('/building/adSpeed')]).toEqual([1, []])
  await game.tap('yesBtn', 2500)
  await game.tap('accBtn')
  expect(player.buildings.get(hut)?.canWatchVideoLeftTimes).toBe(2)
})

test.each([
  { model: Model.hatchingCentre, brings: () => player.hatchingCentreInfo.get(1)?.unlock },
  { model: Model.breedingCentre, brings: () => player.breedingCentreInfo.get(1)?.unlock },
  { model: Model.rescueCentre, brings: () => ScheduleProxy.instance.getServerTime() - Number(player.freeBabyInfo.startTime) < 5000 },
  {
    model: Model.lostCentre,
    brings: () => game.heard(NoteName.ASK_FOR_NEW_LOST_CENTER_TASK_DATA).length && tipsOf(Model.lostCentre).length,
  },
])('finishing $model opens what it is for', async ({ model, brings }) => {
  // These items replace the single site of the helper, adding a dinosaur to the park.
  await site(model, -1, { items: [item(model, [48, 48], BuildingState.building, -1), item(stegosaurus, [43, 43])] })
  await game.play(5000)
  // The time ran out before the start, but nothing opens until the player taps the site.
  expect(brings()).toBeFalsy()
  await game.tap(await showItem(game, model), 2500)
  expect(brings()).toBeTruthy()
})

test('finishing what a hint asks for moves the hints on, never back', async () => {
  const { promptConfig } = GameConfigManager.instance
  const row = promptConfig.findIndex(({ building }) => building === Model.diningRoom)
  for (const [before, after] of [
    [10001, 10002 + row],
    [10003 + row, 10003 + row],
  ]) {
    await site(Model.diningRoom, -1)
    await game.play(2000)
    hints.due = before
    await tapItem(game, Model.diningRoom, 100)
    expect([hints.due, game.heard(NoteName.REFRESH_PROMPT_DISPLAY).length]).toEqual([after, Number(before !== after)])
  }
})
