/*
 * Checks in a running game which of the sell and store buttons an edit offers, how they behave
 * while they slide, and what is held back while an item is being placed. Every test starts from a
 * restarted park, and the waits between the steps matter, since a sliding button takes touches
 * only once its slide has ended.
 */
import { beforeEach, expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { NewBuildingFrom } from '../../../model/NewBuildingFrom'
import { PlayerManager } from '../../../model/PlayerManager'
import { startGame } from '../../../testing/game'
import { canTouch, homeView } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import { SceneState } from '../modes'

const game = await startGame()
const [hut, stall, flowers, grown, unfinished] = [20001, 20019, 30001, 40001, 40007]

const mode = () => homeView().getCurFSMStatus()
/**
 * A model that the park lacks gives undefined, and `select` then throws at `realId`.
 */
const placed = (model: number) => PlayerManager.instance.buildings.find(({ cfgId, state }) => cfgId === model && state < 10)!
const select = (model: number) => game.send(NoteName.MAP_SELECT_BUILDING, [placed(model).realId, -1])
/**
 * A model without goods gives the text 'undefined', so a missing price fails the comparison
 * instead of passing as an empty label.
 */
const priceOf = (model: number) => String(GameConfigManager.instance.getOneGoodsByModelId(model)?.recyclingPrice)

function tools() {
  const { m_sellBtn, m_recycleBtn } = homeView().ui.m_editPanel_right
  return { sell: canTouch(m_sellBtn), store: canTouch(m_recycleBtn), price: m_sellBtn.m_price.text }
}

async function edit(model: number) {
  select(model)
  await game.play(600)
  await game.tap('editBtn', 600)
}

async function buy(model: number) {
  game.send(NoteName.PLACE_BUILDING_ON_MAP, [model, NewBuildingFrom.SHOP])
  await game.play(600)
}

beforeEach(() => game.restart('started'))

test('an edit offers the tools that fit its building, from the start and after a change of the building', async () => {
  // The order lets both buttons slide both ways in the second loop: from the hut, which has
  // neither, both come in for the stall, selling leaves for the grown one, storing for the
  // unfinished one, both return for the flowers and leave for the hut.
  const fitting = [
    [stall, { sell: true, store: true, price: priceOf(stall) }],
    [grown, { sell: false, store: true, price: '' }],
    [unfinished, { sell: false, store: false, price: '' }],
    [flowers, { sell: true, store: true, price: priceOf(flowers) }],
    [hut, { sell: false, store: false, price: '' }],
  ] as const
  for (const [model, offered] of fitting) {
    await edit(model)
    expect(tools(), `${model}`).toEqual(offered)
    await game.tap('cancelBtn', 600)
  }
  // This edit stays open. Selecting within it takes the path on which the tools slide, whereas a
  // new edit puts them in place at once.
  await edit(hut)
  for (const [model, offered] of fitting) {
    select(model)
    await game.play(400)
    expect(tools(), `${model}`).toEqual(offered)
  }
})

test('tools that are sliding out turn back for the next building', async () => {
  await edit(stall)
  select(hut)
  // Short enough to catch both tools on their way out. The outward slide has to be stopped, or it
  // would carry them off under the new offer.
  await game.play(100)
  select(flowers)
  await game.play(400)
  expect(tools()).toEqual({ sell: true, store: true, price: priceOf(flowers) })
})

test('a tap on the place of a tool that is still sliding in takes nothing behind it into the edit', async () => {
  await edit(grown)
  // Measured while the button is at rest, because the later tap has to hit this place before the
  // button has arrived there.
  const place = pointOf('recycleBtn')
  await game.tap('cancelBtn', 600)
  select(grown)
  await game.play(600)
  await game.tap('editBtn', 250)
  await game.tap(place, 600)
  expect(homeView().selection.building?.cfgId).toBe(grown)
})

test('during an edit the top panel only shows its counters', async () => {
  const { m_addCoin, m_announcementBtn, m_wxAwardPanel, m_piggyBankBtn, m_timeBundleBtn } = homeView().ui.m_panel_top
  const inView = () => [m_addCoin.m_addIcon, m_announcementBtn, m_wxAwardPanel, m_piggyBankBtn, m_timeBundleBtn].map((one) => one.visible)
  await edit(stall)
  // This and the next three calls each concern a button that the edit hides. None may appear now,
  // but after the cancel all have to be there.
  PlayerManager.instance.piggyBankInfo = { status: 1, endTimeStamp: clock.now + 3_600_000 }
  game.send(NoteName.SHOW_ANNOUNCEMENT_REDDOT)
  game.send(NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE, true)
  homeView().setTimeLimitedBundleDisplay(90_000)
  await game.play(1100)
  // Not containing `true` means that all six are false; after the cancel the reverse check means
  // that all are true.
  expect([...inView(), canTouch(m_addCoin)]).not.toContain(true)
  await game.tap('cancelBtn', 600)
  expect([...inView(), canTouch(m_addCoin)]).not.toContain(false)
})

test.each([
  ['the normal mode', () => {}],
  ['a selection', () => select(stall)],
  ['a window', () => game.send(NoteName.ENTER_POPWINDOW_MODE)],
])('a new item that comes out of %s can be neither sold nor stored, and nothing else can be selected', async (_, before) => {
  before()
  await buy(flowers)
  select(grown)
  await game.play(400)
  expect([mode(), tools()]).toEqual([SceneState.EditingMode, { sell: false, store: false, price: '' }])
  // The refused selection must not reach the map as an edit either. After the cancel the same call
  // works, so it was the placing that held it back.
  expect(game.heard(NoteName.START_EDITING_BUILDING)).toEqual([])
  await game.tap('cancelBtn', 600)
  select(grown)
  expect(mode()).toBe(SceneState.SelectedMode)
})
