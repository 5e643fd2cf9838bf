/*
 * Plays through placing, buying, moving, storing and selling on the home screen against a
 * simulated server. The helpers set the stage: begin() restarts the park, offer() hands over an
 * item as a shop does, select() picks a building and refuseWith() forces a refusal. The tests then
 * tap the real buttons and check the screen's mode, the notifications heard and what was saved.
 * The game is shared, so a test that doesn't call begin() starts from the park its predecessor
 * left.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Player } from '../../../../server/park/Player'
import { Facade } from '../../../core/facade'
import { Global } from '../../../core/Global'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { ViewType } from '../../../core/ViewType'
import { CheckCode } from '../../../model/CheckProxy'
import { NewBuildingFrom, type PlacingRequest } from '../../../model/NewBuildingFrom'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingState, codes, Model } from '../../../model/rules'
import { find, startGame, words } from '../../../testing/game'
import { homeView, items, screen, screens } from '../../../testing/home'
import { openGift, raptor } from '../../../testing/tours/events'
import { PopupManager } from '../../windows/PopupManager'

const game = await startGame({ park: 'empty' })
const popups = PopupManager.instance
const player = Facade.instance.retrieveProxy(ProxyName.PLAYER_PROXY)
const { SHOP, WAREHOUSE } = NewBuildingFrom
const daisy = 30001
const stored = { model: daisy, state: BuildingState.storage, before: BuildingState.built }
/**
 * Given to answerNext in place of a reply, an Error stands for a request that gets no answer.
 */
const lost = new Error('no answer')

// Spies and the month card switch are global, and would otherwise reach into the next test.
afterEach(() => {
  vi.restoreAllMocks()
  Global.MONTHCARD = false
})

/**
 * The given park is spread last, so it overrides these defaults.
 */
const begin = (park: Partial<Player> = {}) => game.restart('empty', { level: 8, coins: 9000, diamonds: 0, lastId: 50, ...park })
const tools = () => homeView().ui.m_editPanel_right

/** As a shop does it: it offers the item and closes, and says no more. */
async function offer(request: PlacingRequest, wait = 1500): Promise<void> {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  popups.openWindow(ViewType.settingWin, false)
  await game.play(1000)
  game.send(NoteName.PLACE_BUILDING_ON_MAP, request)
  // Closes the windows right after the request, so whatever opens in reply must survive this call.
  popups.disposeAll()
  await game.play(wait)
}

async function select(realId: number): Promise<void> {
  game.send(NoteName.MAP_SELECT_BUILDING, realId)
  await game.play(1200)
}

/**
 * Forces the outcome of the check, so that no park has to be built that really breaks the rule.
 */
const refuseWith = (code: CheckCode) =>
  vi.spyOn(Facade.instance.retrieveProxy(ProxyName.CHECK_PROXY), 'checkConditionForBuyBuilding').mockReturnValue(code)

// A daisy costs 60 coins, as the test of repeated buying shows, so 59 is one short.
test.each([
  { kind: ViewType.superAward2, model: daisy, park: { coins: 59 } },
  { kind: ViewType.randomDiamondWin, model: 40011, park: { diamonds: 59 } },
])('whoever is short of $park is offered a video, and the panels come back after it', async ({ kind, model, park }) => {
  await begin(park)
  await offer([model, SHOP], 2000)
  expect(popups.getTop()?.type).toBe(kind)
  await game.tap('close')
  expect(screen()).toBe(screens.normal)
  // Placing has never begun: the shortage is found before the item reaches the map.
  expect(game.heard(NoteName.PLACE_BUILDING_ON_MAP_OK)).toEqual([])
})

test("after the day's last chest a tip says that diamonds are short, and the panels come back", async () => {
  await begin({ diamonds: 59 })
  // Uses up the day's chests, so the video can't be offered any more and a tip takes its place.
  PlayerManager.instance.rndDiamondGiftTimes = 10
  // After just 100 ms, while the tip can still be read.
  await offer([40011, SHOP], 100)
  expect(words()).toContain('钻石不足')
  await game.play(1000)
  expect(screen()).toBe(screens.normal)
  expect(game.heard(NoteName.PLACE_BUILDING_ON_MAP_OK)).toEqual([])
})

test("the panels stay away while the keepers' shop is on its way", async () => {
  await begin()
  refuseWith(CheckCode.keepers)
  const open = vi.spyOn(popups, 'openWindow')
  await offer([daisy, SHOP], 450)
  // mockClear drops the call for offer()'s own window, so the count below covers just the next 100
  // ms. The empty implementation keeps the keepers' shop from really opening.
  open.mockClear().mockImplementation(() => {})
  expect(screen()).toBe(screens.window)
  await game.play(100)
  expect(open).toHaveBeenCalledExactlyOnceWith(ViewType.keeperShop, false)
})

test.each([
  [CheckCode.room, '空间不足!'],
  [CheckCode.level, '等级不足!'],
])('code %i has an alert that outlives the shop, and its button leads back to the selection', async (code, title) => {
  await begin({ items: items(20001) })
  // Selected beforehand, since the alert's button has to lead back to this selection.
  await select(1)
  refuseWith(code)
  await offer([daisy, SHOP], 3000)
  expect(words()).toContain(title)
  expect(screen()).toBe(screens.window)
  await game.tap('yesBtn', 1800)
  expect(screen()).toBe(screens.selected)
})

test.each([CheckCode.emptyGroup, CheckCode.notStored, CheckCode.noMap])('code %i only brings the panels back', async (code) => {
  refuseWith(code)
  // The test before leaves a building selected and this one doesn't restart the park. Sending no
  // id clears that selection, so the normal mode is what should come back.
  game.send(NoteName.MAP_SELECT_BUILDING)
  await offer([daisy, WAREHOUSE], 1000)
  expect(screen()).toBe(screens.normal)
})

test('where month cards are sold, a shortage asks for their prompt instead', async () => {
  await begin({ coins: 0 })
  Global.MONTHCARD = true
  await offer([daisy, SHOP], 1000)
  // Offers opens the prompt one frame later, so it outlives the closing of the shop's windows in
  // offer().
  expect(game.heard(NoteName.MONTH_CARD_PROMPT)).toEqual([{ type: 1, id: 0 }])
  expect(game.heard(NoteName.OPEN_COIN_SHOP)).toEqual([])
  expect(screen()).toBe(screens.window)
  await game.tap('closeBtn')
  expect(screen()).toBe(screens.normal)
})

test('a late reply offers nothing to place while something is being placed', async () => {
  await begin()
  await offer([daisy, SHOP])
  // The reply would open the month card's window if the player were still at the drawer. During an
  // editing it has to be dropped, not kept.
  game.send(NoteName.REQUEST_MONTH_CARD_DATA_OK)
  await game.play(1200)
  expect([popups.getViewSize(), screen()]).toEqual([0, screens.editing])
})

test('when the selection has gone behind an alert, its button leads to the normal mode', async () => {
  // Level 1 makes the check refuse by itself here, without refuseWith().
  await begin({ level: 1, items: items(20001) })
  await select(1)
  await offer([20019, SHOP])
  // Clears the selection while the alert is open, so its button has nothing to return to.
  game.send(NoteName.MAP_SELECT_CLEAR)
  await game.tap('yesBtn', 1800)
  expect(screen()).toBe(screens.normal)
})

test('a bought dinosaur ends up selected; windows that close meanwhile leave the editing alone', async () => {
  await begin()
  await offer([40001, SHOP])
  game.send(NoteName.DISPOSE_ALL_WINDOW)
  game.send(NoteName.DELETE_CONSTRUCT)
  expect(screen()).toBe(screens.editing)
  await game.tap('certainBtn', 1800)
  expect(screen()).toBe(screens.selected)
  // A dinosaur goes by its model number as its real id, unlike the buildings, which the other
  // tests find by small running numbers.
  expect(homeView().selection.building?.realId).toBe(40001)
  game.send(NoteName.DELETE_CONSTRUCT)
  // One answer for each DELETE_CONSTRUCT: false during the editing, when the windows must leave it
  // alone, and true once the dinosaur is merely selected.
  expect(game.heard(NoteName.DELETE_CONSTRUCT_CHECK_BACK)).toEqual([false, true])
})

test('a gift waits for its warehouse, whose price is named before it is paid, as for whatever is bought', async () => {
  // Both ways out of the warning are tried. Either way the raptor must remain among the gifts,
  // since it has no warehouse yet.
  for (const [button, mode] of [
    ['close', screens.normal],
    ['buildBtn', screens.editing],
  ] as const) {
    await openGift(game, { withWarehouse: false })
    for (const next of ['awardBtn', `BuildingDinoGiftWarningWin/${button}`]) await game.tap(next)
    expect([screen(), player.getAllDinosaurGiftInfo()]).toEqual([mode, [raptor]])
  }
  expect(words(find('editPanel_bottom/cost'))).toEqual(['1000'])
  await game.tap('certainBtn')
  // The price of 1000 is taken on confirming, from the 5000 there were.
  expect(player.coin).toBe(4000)
  await select(raptor)
  await game.tap('editBtn')
  // Moving something already owned names no price.
  expect([screen(), find('editPanel_bottom/cost')]).toEqual([screens.editing, undefined])
})

test('decorations are bought one after another until the coins run out', async () => {
  // 130 coins pay for two: 130 - 60 = 70, then 70 - 60 = 10, which is too little for a third.
  await begin({ coins: 130 })
  await offer([daisy, SHOP])
  await game.tap('certainBtn')
  expect(screen()).toBe(screens.editing)
  await game.tap('certainBtn', 1800)
  expect(screen()).toBe(screens.selected)
  // Sent once, when the series ends for lack of coins, and not after the first purchase.
  expect(game.heard(NoteName.CANCEL_REPEAT_BUY_BUILDING)).toHaveLength(1)
  expect(await game.saved()).toMatchObject({ coins: 10, items: [{ model: daisy }, { model: daisy }] })
})

test('stored decorations come out one after another', async () => {
  await begin({ items: items(stored, stored, Model.warehouse) })
  // Names the first stored daisy by its real id 1. After confirming, the second is offered without
  // another request from here, and it is the one selected at the end.
  await offer([daisy, WAREHOUSE, 1, BuildingState.built])
  await game.tap('certainBtn')
  expect(screen()).toBe(screens.editing)
  await game.tap('certainBtn', 1800)
  expect(screen()).toBe(screens.selected)
  expect(homeView().selection.building?.realId).toBe(2)
  expect((await game.saved()).items.map(({ state }) => state)).toEqual([1, 1, 1])
})

/**
 * The time 1 lies far in the past, so the breeding is finished and its dinosaur can be placed.
 */
const date = { items: items(40001, 40002, Model.breedingCentre), breeding: [{ unlocked: true, dinosaur: 40011, until: 1 }] }

// One row for each source of a new item: the path that has to fail, the request, and the park it
// needs.
test.each<[string, PlacingRequest, Partial<Player>]>([
  ['/building/buy', [20001, SHOP], {}],
  ['/store/takeout', [daisy, WAREHOUSE, 1, BuildingState.built], { items: items(stored, Model.warehouse) }],
  ['/fertility/complete', [40011, NewBuildingFrom.BREED_CENTER], date],
  ['/action/moon/buildingReward', [40001, NewBuildingFrom.MID_AUTUMN_FESTIVAL], {}],
])('when %s fails, the player can confirm again, or cancel', async (path, request, park) => {
  await begin(park)
  await offer(request)
  // First a refusal, then no answer at all; after both the confirm button must be there again. The
  // refusal is asked once and the lost request twice, which makes the three requests counted
  // below.
  for (const answer of [{ ret: codes.coins }, lost]) {
    game.answerNext(path, answer)
    await game.tap('certainBtn')
    expect(find('certainBtn')).toBeDefined()
  }
  // What gets no answer is asked twice.
  expect(game.asked(path)).toHaveLength(3)
  await game.tap('cancelBtn')
  expect(screen()).toBe(screens.normal)
})

test("what has been confirmed can't be cancelled while the answer is on its way", async () => {
  await begin()
  await offer([20001, SHOP])
  // Keeps the reply back until arrive() is called, so the tap on cancel falls between confirming
  // and the answer.
  const arrive = game.holdReply('/building/buy')
  await game.tap('certainBtn')
  await game.tap('cancelBtn')
  arrive()
  await game.play(1800)
  expect(game.heard(NoteName.CANCEL_BUY_BUILDING)).toEqual([])
  expect(screen()).toBe(screens.selected)
  // Exactly one: the purchase went through in spite of the tap, and wasn't made twice.
  expect(PlayerManager.instance.buildings.size).toBe(1)
})

test.each([true, false])('after a failure selling is offered again, and storing with a warehouse (%s)', async (hasWarehouse) => {
  // Without a warehouse another building takes its place, so both parks hold two items.
  await begin({ items: items(daisy, hasWarehouse ? Model.warehouse : 20001) })
  await select(1)
  await game.tap('editBtn')
  game.answerNext('/building/sell', lost)
  await game.tap('sellBtn')
  game.answerNext('/store/putin', lost)
  if (hasWarehouse) await game.tap('recycleBtn')
  expect(game.asked('/store/putin').length > 0).toBe(hasWarehouse)
  // A failed request must give its button back, but storing stays disabled where there is no
  // warehouse to store in.
  expect([tools().m_sellBtn.enabled, tools().m_recycleBtn.enabled]).toEqual([true, hasWarehouse])
  // The earlier failures have left nothing behind: the same button now sells, and the editing
  // ends.
  await game.tap('sellBtn')
  expect(screen()).toBe(screens.normal)
})

test('a move that gets no answer is told', async () => {
  await begin({ items: items(daisy) })
  await select(1)
  await game.tap('editBtn')
  // Turns the item first, so there is a change to send when it is confirmed.
  await game.tap('rotateBtn')
  const tip = vi.spyOn(popups, 'showNetErrorTips')
  game.answerNext('/map/move', lost)
  await game.tap('certainBtn')
  // Exactly one call, with 1 as its single argument. The editing ends all the same, with the item
  // selected.
  expect(tip.mock.calls).toEqual([[1]])
  expect(screen()).toBe(screens.selected)
})
