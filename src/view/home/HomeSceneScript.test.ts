/*
 * Runs the real home screen in a test game, drives it by notifications, taps and a clock moved by
 * hand, and reads back the words and buttons on show. One game serves all the tests; before each
 * it restarts in the own park with the same coins and diamonds, and afterwards the flags and spies
 * are put back. The screen reads payment support, the notch and whose park it is when it is
 * created, so a test that changes one of these must reload before it looks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Global } from '../../core/Global'
import { NoteName } from '../../core/NoteName'
import { text } from '../../core/text'
import { ViewEvent } from '../../core/ViewEvent'
import { clock, stage } from '../../engine'
import { uiRoot } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { hints } from '../../model/hints'
import { PlayerManager } from '../../model/PlayerManager'
import { VisitFrom } from '../../model/vo'
import { Plat } from '../../platform/Plat'
import { find, startGame, words } from '../../testing/game'
import { canTouch, homeView } from '../../testing/home'
import { ChatStageEvent } from '../social/chat/ChatWindowEvent'
import { PopupManager } from '../windows/PopupManager'
import { ButtonCallbackEvent } from './events'
import { SceneState } from './modes'

const game = await startGame()
const player = PlayerManager.instance
const hour = 3_600_000
/**
 * A function and not a constant, because a reload replaces the screen and a stored panel would
 * belong to the closed one.
 */
const top = () => homeView().ui.m_panel_top

beforeEach(async () => {
  // Cleared before the restart, since the new screen decides by it whether it stands in a friend's
  // park.
  player.visitId = undefined
  await game.restart('started', { coins: 15_900, diamonds: 356 })
})

afterEach(() => {
  Object.assign(Global, { SELF_DEBUG: false, OPEN_GAMECENTER: false })
  Object.assign(Plat.instance, { supportPayment: false, isIphoneX: false })
  vi.restoreAllMocks()
})

test('the counters show the park and follow the player', () => {
  // 15,900 coins are 1.59万 and must read 1.5万: the figure is cut off, not rounded up to coins the
  // player doesn't have.
  expect([words(top().m_addCoin), words(top().m_addDiamond)]).toEqual([['1.5万'], ['356']])
  const needed = GameConfigManager.instance.getLevelData(3)!.needXP
  // One point short of the level's need. The bar expects 100 · (needed − 1) / needed, rounded
  // down, so it can't look full too early.
  game.send(NoteName.UPDATE_PLAYER_INFO_XP, [needed - 1, 3])
  expect(top().m_playerHead.m_xpProcess.value).toBe(Math.floor(100 - 100 / needed))
  for (const [extra, shown] of [
    [0, ['3/5']],
    [hour, ['3/6', '+1 1h']],
    [hour + 1, ['3/6', '+1 2h']],
  ] as const) {
    // The last figure is the extra keeper's time left in ms. While some is left the total goes
    // from 5 to 6, and hours are rounded up: 3,600,000 ms reads 1h, one ms more reads 2h.
    game.send(NoteName.UPDATE_PLAYER_INFO_KEEPER, [3, 5, extra])
    expect(words(top().m_playerHead).filter((text) => /[/+]/.test(text))).toEqual(shown)
  }
})

test('a gain counts up, and what is spent meanwhile shows at once', () => {
  const diamonds = () => Number(words(top().m_addDiamond))
  game.send(NoteName.UPDATE_PLAYER_INFO_DIAMOND, 456)
  clock.play(200)
  // After 200 ms the count must be strictly between 356 and 456, which rules out both a jump and a
  // standstill.
  expect(diamonds()).toBeGreaterThan(356)
  expect(diamonds()).toBeLessThan(456)
  clock.play(1000)
  expect(diamonds()).toBe(456)
  // Both amounts arrive before the clock moves, so the count towards 900 has begun when 20 comes.
  // The lower amount shows at once, and the second after it proves that the abandoned count
  // doesn't overwrite it.
  for (const amount of [900, 20]) game.send(NoteName.UPDATE_PLAYER_INFO_DIAMOND, amount)
  expect(diamonds()).toBe(20)
  clock.play(1000)
  expect(diamonds()).toBe(20)
})

test('friends, tribes and tasks come with the level, and the hint makes way with its bubble', () => {
  const { m_panel_left: left, m_panel_right: right } = homeView().ui
  // The distance from the hint button to its bubble, measured at the start; it must stay the same
  // when the task button pushes both aside.
  const gap = right.m_promptBtn.x - right.m_tipWin.x
  for (const [level, social, tasks] of [
    [2, false, false],
    [3, true, false],
    [6, true, false],
    [7, true, true],
  ] as const) {
    game.send(NoteName.UPDATE_PLAYER_INFO_LEVEL, level)
    expect([left.m_socialBtn, left.m_union, right.m_task].map(canTouch)).toEqual([social, social, tasks])
    // Without tasks the hint button takes the task button's place (distance 0); at level 7 it
    // stands 150 to the left of it.
    expect([right.m_task.x - right.m_promptBtn.x, right.m_promptBtn.x - right.m_tipWin.x]).toEqual([tasks ? 150 : 0, gap])
  }
})

test('piggy bank and bundle count down', () => {
  for (const [left, shown] of [
    [24 * hour, ['24:00:00']],
    [24 * hour + 1, []],
    [0, []],
  ] as const) {
    // Exactly 24 hours still counts down; one ms more, or nothing left, leaves the name alone on a
    // button that is still there.
    homeView().setPiggyBankBtnDisplay(true, false, left)
    expect(words(top().m_piggyBankBtn)).toEqual(['存钱罐', ...shown])
  }
  // 1500 ms is cut to one full second, and bundle type 2 selects page 1. A time of -1 hides the
  // button altogether.
  homeView().setTimeLimitedBundleDisplay(1500, 2)
  expect([words(top().m_timeBundleBtn), top().m_timeBundleBtn.m_typeCtl.selectedIndex]).toEqual([['0:00:01'], 1])
  homeView().setTimeLimitedBundleDisplay(-1)
  expect(top().m_timeBundleBtn.visible).toBe(false)
})

test('a hint that is taken back at once leaves no bubble behind', () => {
  hints.due = 10001
  homeView().setPromptButtonVisible(true)
  // Taken back before the clock moves. A bubble still scheduled would have come up within the 550
  // ms that follow.
  homeView().setPromptButtonVisible(false)
  clock.play(550)
  expect(find('tipWin')).toBeUndefined()
})

test('a host that takes payments gets its offers, and a notch moves the drawer', async () => {
  const offers = () => homeView().ui.m_panel_left.m_actvityBtnPanel
  const paid = () => [top().m_addDiamond.m_addIcon, offers().m_buttonPanel.m_list.m_monthCardBtn].map(({ visible }) => visible)
  expect([paid(), offers().x, offers().scaleX]).toEqual([[false, false], 25, 1])
  Object.assign(Plat.instance, { supportPayment: true, isIphoneX: true })
  await game.reload()
  // Offset and scale must hold after a window has been opened and closed, not just on a fresh
  // screen.
  await game.tap('setting')
  await game.tap('SettingWin/close')
  expect([paid(), offers().x, offers().scaleX]).toEqual([[true, true], 75, 0.7])

  const giftBox = offers().m_buttonPanel.m_list.m_OneRechargeBtn
  player.giftBuyId = 30000
  game.send(NoteName.REFRESH_GIFTBOX_BTN)
  expect([giftBox.visible, giftBox.m_loader.url]).toEqual([true, 'ui://activity/giftbox1'])
  player.giftBuyId = 30099
  game.send(NoteName.REFRESH_GIFTBOX_BTN)
  expect(giftBox.visible).toBe(false)
})

test('the video button takes one tap in 300 ms', async () => {
  game.send(NoteName.MAP_SELECT_BUILDING, [40007, -1])
  await game.play(600)
  const asked = vi.fn()
  const { owner } = homeView()
  owner.on(ButtonCallbackEvent.AccBuilding, game, asked)
  // The advertisement never ends, so no reward can change the selection while the taps are
  // counted.
  vi.spyOn(Plat.instance, 'openRewardAD').mockReturnValue(new Promise(() => {}))
  await game.tap('accBtn', 50)
  // Comes 50 ms after the first tap and is swallowed. The 300 ms that follow bring the third to
  // 350 ms after the first, so it counts again.
  await game.tap('accBtn', 300)
  expect([asked.mock.calls.length, homeView().getCurFSMStatus()]).toEqual([1, SceneState.SelectedMode])
  await game.tap('accBtn')
  expect(asked).toHaveBeenCalledTimes(2)
})

test("a dinosaur without young is told why it can't fight", async () => {
  game.send(NoteName.MAP_SELECT_BUILDING, [40006, -1])
  await game.play(600)
  await game.tap('dinosaurLevelUpBtn', 100)
  expect(words()).toContain('需要先孵化小恐龙才能参加战斗')
  expect(homeView().getCurFSMStatus()).toBe(SceneState.SelectedMode)
})

test('the game centre shows its games in turn, and opens the one shown unless it was dragged', async () => {
  const games = ['a', 'b', 'c'].map((miniGameId, id) => ({ id, miniGameId, name: '', icon: 'res/icons/head.png' }))
  vi.spyOn(GameConfigManager.instance, 'gamecenterConfig', 'get').mockReturnValue(games)
  const open = vi.spyOn(Plat.instance, 'navigateToMiniProgram').mockResolvedValue()
  const reports: string[] = []
  vi.stubGlobal('subEvent', (_app: string, name: string, _user: number, _how: string, what: string) => reports.push(`${what} ${name}`))
  Global.OPEN_GAMECENTER = true
  await game.reload()
  // Long enough for the display to go through b and c and back to a, which is the game that the
  // tap must open.
  await game.play(30_000)
  // Letting go after a drag must not count as a tap. The button now lies at the point where it was
  // dropped, so the next tap aims there.
  await game.drag('gameloader', { x: 700, y: 400 })
  expect(open).not.toHaveBeenCalled()
  await game.tap({ x: 700, y: 400 })
  expect(reports).toEqual(['show b', 'show c', 'show a', 'down a'])
})

test('the debug line names the player', () => {
  Global.SELF_DEBUG = true
  stage.raise(ChatStageEvent.openDebug)
  expect(words()).toContain(`userid=${player.userId}`)
})

test("a friend's park has its bar in place of the panels, and nothing to select", async () => {
  Object.assign(player, { visitId: 1002, visitFrom: VisitFrom.friend })
  await game.reload()
  const bar = homeView().ui.m_visitPanel
  expect(words(bar)).toEqual(expect.arrayContaining(['阿木', '等级 12', '删除好友']))
  game.send(NoteName.MAP_SELECT_BUILDING, [[...player.buildings.keys()][0], -1])
  await game.play(600)
  // Names that aren't found drop out of the list, so an empty list means that none of the own
  // park's buttons exists here.
  expect(['setting', 'shop', 'task', 'union', 'editBtn'].flatMap((name) => find(name) ?? [])).toEqual([])

  game.send(NoteName.ENTER_POPWINDOW_MODE)
  expect(bar.visible).toBe(false)
  game.send(NoteName.DISPOSE_ALL_WINDOW)
  game.send(NoteName.DELETE_FRIEND_OK, [1002, 2])
  await game.play(600)
  expect(words(bar)).toContain('添加好友')
  // Fails just the next request. The add button must survive that, so that the second tap can
  // succeed and then hide it.
  game.answerNext('/friend/req', new Error('lost'))
  await game.tap(bar.m_addBtn)
  expect([words().includes(text('net_error')), bar.m_addBtn.visible]).toEqual([true, true])
  await game.tap(bar.m_addBtn, 300)
  expect([words().includes(text('add_friend_succ')), bar.m_addBtn.visible]).toEqual([true, false])
})

test('a closed screen leaves nothing behind', async () => {
  const old = homeView()
  game.send(NoteName.MAP_SELECT_BUILDING, [40001, -1])
  await game.play(600)
  await game.reload()
  const { m_panel_bottom, m_selectedPanel, m_editPanel_bottom } = old.ui
  expect([old.ui, m_panel_bottom, m_selectedPanel, m_editPanel_bottom].map(({ disposed }) => disposed)).not.toContain(false)
  expect([old.owner.destroyed, uiRoot.count]).toEqual([true, 1])
  // Both screens are watched while the event is raised on the stage, which outlives them. A
  // listener left by the old one would show as a call in the first place.
  const tidied = [old, homeView()].map((view) => vi.spyOn(view, 'tidyUp'))
  vi.spyOn(PopupManager.instance, 'openWindow').mockReturnValue()
  stage.raise(ViewEvent.OPEN_RND_DIAMOND)
  expect(tidied.map(({ mock }) => mock.calls.length)).toEqual([0, 1])
})
