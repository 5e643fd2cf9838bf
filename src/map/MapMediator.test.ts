/*
 * Plays the park from the outside, through notifications, taps and played time, and compares
 * modes, views and counts with what is expected. One game serves the whole run, so the singletons
 * carry state from test to test, and each test begins by laying out a park of its own with layOut.
 * Where something depends on how a park is loaded, the test changes the player's state first and
 * then reloads. Time passes by game.play, so a check placed before it sees only what happens at
 * once.
 */
import { expect, test } from 'vitest'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { CheckCode } from '../model/CheckProxy'
import { NewBuildingFrom } from '../model/NewBuildingFrom'
import { PlayerManager } from '../model/PlayerManager'
import { startGame } from '../testing/game'
import { itemView, mapView, onMap, showCell, showItem } from '../testing/map'
import { layOut, mode, offer, parkItems, pickUp, type Standing } from '../testing/placing'
import { forest } from '../testing/tiles'
import { SceneState } from '../view/home/modes'
import { TileAvatarScript } from './figures/TileAvatarScript'
import { AvatarType } from './figures/TileAvatarVO'
import { MapGridManager } from './MapGridManager'
import { TileForestScript } from './tiles/TileForestScript'
import { TileBuildingTipType } from './tips/TileBuildingTipType'

const game = await startGame({ park: 'empty' })
/**
 * Instance id, model, then the x and y of the pivot: item 1 of model 30002 on cell 50, 50.
 */
const bench: Standing = [1, 30002, 50, 50]
const figures = (kind: AvatarType) => onMap(TileAvatarScript).filter(({ vo }) => vo.avatarType === kind)
/**
 * The counts come in this fixed order, so [6, 2, 1, 1] reads as six LostFound, two Help, one DOG
 * and one YearMonster.
 */
const census = () => [AvatarType.LostFound, AvatarType.Help, AvatarType.DOG, AvatarType.YearMonster].map((kind) => figures(kind).length)

test('a tap beside the selected item ends the selection, but not one on it, one that was used up, or one in an edit', async () => {
  await layOut(game, [bench])
  const grass = async () => game.tap(await showCell(game, 45, 53))
  // The second tap falls on an item that is already selected and must leave it so.
  for (let i = 0; i < 2; i++) await game.tap(await showItem(game, 1))
  // Marks a tap as used up, so the next tap on the grass keeps the selection and only the one
  // after it ends it.
  game.send(NoteName.MAP_BUILDING_TAP_BUT_NOT_SELECT)
  await grass()
  expect([mode(game), itemView(1).selectMode]).toEqual([SceneState.SelectedMode, true])
  await grass()
  expect([mode(game), itemView(1).selectMode]).toEqual([SceneState.NormalMode, false])

  await pickUp(game, 1)
  await grass()
  expect([mode(game), itemView(1).editMode]).toEqual([SceneState.EditingMode, true])
})

test('only forest beside open land can be selected; an opened slot frees its cells and fades away', async () => {
  await layOut(game, [bench])
  expect(onMap(TileForestScript)).toHaveLength(32)
  // Selecting an item first shows that selecting forest takes the selection away from it.
  game.send(NoteName.MAP_SELECT_BUILDING, 1)
  // Slot 34 is sure to be the choice: findAvaliableForest puts it at the head of the shuffled
  // slots, and here it can be cleared.
  game.send(NoteName.SEND_EXPAND_LAND_MESSAGE_TO_MAP)
  await game.play(2000)
  expect([forest(34)?.selectMode, itemView(1).selectMode, mode(game)]).toEqual([true, false, SceneState.SelectedMode])
  // Slot 1 has closed neighbours on its sides, so the request selects nothing, yet it still ends
  // the selection of slot 34.
  game.send(NoteName.MAP_TRY_SELECT_EXPAND_LAND, [1, false])
  expect([forest(34)?.selectMode, forest(1)?.selectMode, mode(game)]).toEqual([false, false, SceneState.NormalMode])

  // The cells are free at once, while the view lives on to fade. With pivot 55, 39 and size 8,
  // canBuild looks at x 48 to 55 and y 32 to 39.
  game.send(NoteName.FINISH_EXPAND_LAND_OK_TV, 34)
  expect([MapGridManager.instance.canBuild(55, 39, 8), forest(34) !== undefined]).toEqual([true, true])
  await game.play(1100)
  expect(forest(34)).toBeUndefined()
})

test('figures make way for an edit and come back once each; the year monster stays', async () => {
  await layOut(game, [bench], { strays: 1, patrols: [{ unlocked: true, dinosaur: 0, until: clock.now + 1e7 }] })
  game.send(NoteName.ACTIVITY_NIAN_CREATE_TV)
  // Sent twice on purpose: a second announcement must not add a second monster.
  game.send(NoteName.ACTIVITY_NIAN_CREATE_TV)
  game.send(NoteName.DINOSAUR_POLICE_CREATE, { id: 1, type: 1 })
  expect(census()).toEqual([6, 1, 1, 1])

  game.send(NoteName.MAP_SELECT_BUILDING, 1)
  await game.play(1200)
  await game.tap('editBtn')
  PlayerManager.instance.rescuebabyNumber = 2
  // A stray that is announced during the edit stays out of sight. It shows up only after the
  // cancel, when the Help count goes from 1 to 2.
  game.send(NoteName.STRAY_DINOSAUR_CREATE_TV)
  expect(census()).toEqual([0, 0, 0, 1])
  await game.tap('cancelBtn')
  expect(census()).toEqual([6, 2, 1, 1])

  game.send(NoteName.STRAY_DINOSAUR_HELP_TV, { id: figures(AvatarType.Help)[0].vo.realId, coin: 5, diamind: 0, exp: 1 })
  game.send(NoteName.DINOSAUR_POLICE_CREATE, { id: 1, type: 0 })
  game.send(NoteName.ACTIVITY_NIAN_CLICK_TV, { coin: 5, exp: 1 })
  // The removals take effect late: after 1900 the counts are unchanged, and after 200 more the
  // figures are gone.
  await game.play(1900)
  expect(census()).toEqual([6, 2, 1, 1])
  await game.play(200)
  expect(census()).toEqual([6, 1, 0, 0])
})

test('a loaded park shows who is hungry, who has a gift and who is on a date', async () => {
  // The four stand at x 42, 45, 48 and 51. They date in pairs: i >> 1 is 0 for the first two and 1
  // for the last two, which picks the end time of their breeding entry.
  const dinosaurs = [40001, 40002, 40008, 40009].map((id, i): Standing => [id, id, 42 + 3 * i, 50])
  const breeding = [40011, 40012].map((dinosaur, i) => ({ unlocked: true, dinosaur, until: clock.now + 1e6 * (i + 1) }))
  await layOut(game, dinosaurs, { breeding, hungry: [40001, 40002], gifts: [40001] })
  await game.reload()
  const tips = (id: number) => [TileBuildingTipType.DinoGift, TileBuildingTipType.FeedMG].map((tip) => itemView(id).hasTip(tip))
  expect([...tips(40001), ...tips(40002)]).toEqual([true, true, false, true])
  expect(game.heard(NoteName.DATING)).toEqual(dinosaurs.map(([id], i) => [id, true, breeding[i >> 1].until]))
})

test("the main building answers in the own park only; a friend's park offers coins and no selection", async () => {
  await layOut(game, [])
  const tapMainBuilding = async () => game.tap(await showCell(game, 45, 60))
  await game.change({ friends: { ids: [1002], log: [] } })
  // Whose park it is gets settled when the mediator is made, so the change of visitId needs the
  // reload after it.
  PlayerManager.instance.visitId = 1002
  await game.reload()
  const offered = [...PlayerManager.instance.buildings.values()].filter(({ canStole }) => canStole).map(({ realId }) => realId)
  const withTip = parkItems().filter((item) => item.hasTip(TileBuildingTipType.Collect))
  // Without this, two empty sets would pass the next comparison.
  expect(offered).not.toEqual([])
  expect(new Set(withTip.map(({ vo }) => vo.realId))).toEqual(new Set(offered))
  // Items without a coin tip are tapped directly, and none of them may ask for a selection.
  for (const item of parkItems()) if (!withTip.includes(item)) item.tapHandler()
  await tapMainBuilding()
  expect([game.heard(NoteName.MAP_SELECT_BUILDING), game.heard(NoteName.OPEN_PLAYER_INFO_WINDOW)]).toEqual([[], []])

  PlayerManager.instance.visitId = undefined
  await game.reload()
  await tapMainBuilding()
  expect([game.heard(NoteName.OPEN_PLAYER_INFO_WINDOW).length, mode(game)]).toEqual([1, SceneState.PopWindowMode])
})

test('a park with gaps only has room for what fits into them', async () => {
  // An 8 by 8 lattice with steps of 2, x and y running from 40 to 54; i = 9 gives 42, 42. Within
  // it, a square of two by two cells covers one of the pivots wherever it is put, so only single
  // cells are left.
  const posts = Array.from({ length: 64 }, (_, i): Standing => [i + 1, 30002, 40 + 2 * (i % 8), 40 + 2 * (i >> 3)])
  await layOut(game, posts)
  const check = (model: number) =>
    Facade.instance.retrieveProxy(ProxyName.CHECK_PROXY).checkConditionForBuyBuilding(model, NewBuildingFrom.SHOP)
  expect([check(30001), check(30006)]).toEqual([CheckCode.ok, CheckCode.room])
})

test('leaving the park ends its delayed steps and its edit', async () => {
  await layOut(game, [])
  await offer(game, 30002)
  await game.tap('certainBtn', 0)
  // Advances in the smallest steps until the purchase has reached the model, so that the park is
  // left while the steps after it are still due.
  while (!PlayerManager.instance.buildings.has(101)) await game.play(1)
  mapView().owner.removeSelf()
  await game.play(500)
  expect(Facade.instance.retrieveProxy(ProxyName.EDITING_BUILDING_PROXY).getAllBuildings().size).toBe(0)
  await game.reload()
  expect([parkItems().length, mapView().editMode]).toEqual([1, false])
})
