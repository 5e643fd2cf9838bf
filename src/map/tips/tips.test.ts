/*
 * Checks the floating tips on a running map: how they stack, hide, follow their item, answer taps
 * and disappear. Tips are added through the hut, whose script passes them on to the manager, and
 * the results are read from the manager, the tips' layer and the registered mediators. Manager and
 * facade outlive a single test, so the game is restarted and the tips are cleared before each one.
 */
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { Facade } from '../../core/facade'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { stage } from '../../engine'
import { ownStorage } from '../../model/ownStorage'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingType } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import { UnionManager } from '../../model/UnionManager'
import { find, startGame } from '../../testing/game'
import { mapView, onMap, showItem } from '../../testing/map'
import { TileBuildingScript } from '../items/TileBuildingScript'
import { MapGridManager } from '../MapGridManager'
import { TileBuildingTipType } from './TileBuildingTipType'
import { TipsManager } from './TipsManager'
import { TipsScript } from './TipsScript'

const { BabyReady, Collect, FeedMG, FindMG, Redbag } = TileBuildingTipType
const game = await startGame()
const tips = TipsManager.instance
const layer = () => MapGridManager.instance.map!.layers[1]
/**
 * The name has to match the one that TipsManager registers, made of realId and kind.
 */
const mediatorOf = (type: TileBuildingTipType) => Facade.instance.retrieveMediator(`MapTip${hut.vo.realId}_${type}`)

let hut: TileBuildingScript

beforeEach(async () => {
  await game.restart('started')
  hut = onMap(TileBuildingScript).find(({ vo }) => vo.type === BuildingType.keeper)!
  await showItem(game, hut)
  // The park may have put up tips of its own while loading; the counts below start from none.
  tips.removeAllTips()
  game.notes.length = 0
})

test('an item has one tip of a kind, the coins lie in front, and nothing stays of a removed one', () => {
  // The second Collect is ignored, so the hut gets four tips. With the one for 9999, an id that
  // needs no item on the map, the layer holds five.
  for (const type of [Collect, Redbag, FeedMG, Collect, BabyReady]) hut.addTip(type)
  tips.addTips(9999, Collect, 20, 30, 1)
  // A tip's top edge lies at -(90 + 60 * factor). With the root of the size as the factor, this
  // point is 30 below that edge, where all the hut's tips overlap.
  const { x, y } = hut.owner.toStage(0, -60 - 60 * Math.sqrt(hut.vo.size))
  const inFront = () => stage.pick(x, y)?.script(TipsScript)?.type
  expect([layer().count, tips.getTipNumByType(Collect), inFront(), Boolean(mediatorOf(Collect))]).toEqual([5, 2, Collect, true])
  hut.removeTip(Collect)
  // With Collect gone, Redbag at 96.5 lies just before FeedMG at 96, while BabyReady has no
  // offset. The Collect that still counts is that of 9999.
  expect([layer().count, tips.getTipNumByType(Collect), inFront(), mediatorOf(Collect)]).toEqual([4, 1, Redbag, undefined])
  mapView().removeBuilding(hut)
  expect([layer().count, mediatorOf(FeedMG)]).toEqual([1, undefined])
})

test('hidden tips are still there, and come back above the moved item when the edit ends', () => {
  hut.addTip(FindMG)
  mapView().editMode = true
  hut.hideTips()
  hut.moveTo(hut.vo.gridX - 2, hut.vo.gridY)
  // The manager says whether a tip exists, the item whether it can be seen, so the two differ
  // while it is hidden.
  expect([tips.hasTip(hut.vo.realId, FindMG), hut.hasTip(FindMG)]).toEqual([true, false])
  mapView().editMode = false
  expect([hut.hasTip(FindMG), layer().children[0].x]).toEqual([true, hut.owner.x])
})

test("a friend's item shows only what a visitor can use, and the tribe's scene nothing", () => {
  hut.vo.isMine = false
  for (const type of [Collect, BabyReady]) hut.addTip(type)
  // addTips gives up while this is set, so no tip is made that could turn up once the flag is down
  // again.
  UnionManager.instance.isUnion = true
  hut.addTip(FeedMG)
  UnionManager.instance.isUnion = false
  expect([Collect, BabyReady, FeedMG].map((type) => hut.hasTip(type))).toEqual([true, false, false])
})

test('a tap on a tip goes to its item; a pan that begins on it does not', async () => {
  hut.addTip(FindMG)
  const tip = find('MapBuildingTip')!
  const { x, y } = tip.toStage(38, 46)
  // The drag starts on the tip and ends 60 right and 40 down of the point (38, 46) in it, far
  // enough to count as a pan.
  await game.drag(tip, { x: x + 60, y: y + 40 })
  expect(game.heard(NoteName.MAP_TIP_SELECT)).toEqual([])
  await game.tap(tip)
  expect([game.heard(NoteName.MAP_TIP_SELECT), hut.selectMode]).toEqual([[hut.vo.realId], true])
})

test('the month card is offered on one tap only', async () => {
  Global.MONTHCARD = PlayerManager.instance.canShowMonthPrompt = true
  // Global outlives the test, and this also runs when an expectation fails.
  onTestFinished(() => {
    Global.MONTHCARD = false
  })
  hut.addTip(FindMG)
  await game.tap('MapBuildingTip')
  await game.tap('closeBtn')
  await game.tap('MapBuildingTip', 100)
  // Two taps, one note: the first tap cleared canShowMonthPrompt. The 5 is
  // MonthCardPrompType.COLLECT.
  expect(game.heard(NoteName.MONTH_CARD_PROMPT)).toEqual([{ type: 5, id: 0 }])
  expect(serverTime() - Number(ownStorage.get('QuickCollectTime'))).toBeLessThan(4000)
})

test('tips go with their map, so that the next one can show them again', async () => {
  hut.addTip(FindMG)
  mapView().owner.destroy()
  // Without a map on stage, addTips does nothing. FindMG must be forgotten as well, because a kind
  // that is still listed would be refused on the next map.
  hut.addTip(Collect)
  expect([tips.getTipNumByType(FindMG), tips.getTipNumByType(Collect), mediatorOf(FindMG)]).toEqual([0, 0, undefined])
})
