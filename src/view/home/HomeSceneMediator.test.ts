/*
 * Plays the home scene through a whole running game and checks its mediator by the notes it sends,
 * the words and buttons on screen and the park that the server saved. `begin` restarts the game
 * with a given park, and many tests then change the shared player directly, move time on with
 * game.play and count what was heard. The larger groups deal with the piggy bank, the prompt for
 * the next step and the feeding game. Order matters throughout: state is set after the restart,
 * which loads the park anew, and before the time is played in which the scene checks it.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { blankEvents } from '../../../server/events/state'
import type { Player } from '../../../server/park/Player'
import { NoteName } from '../../core/NoteName'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { hints } from '../../model/hints'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, MiniGameQuitType, Model, PiggyBankStatusType, VisitFrom } from '../../model/vo'
import { find, startGame, words } from '../../testing/game'
import { homeView, items, screen, screens } from '../../testing/home'
import { showItem } from '../../testing/map'
import { ButtonCallbackEvent } from './events'

/**
 * One game and one player serve all tests, so whatever a test leaves in them reaches the next
 * unless a restart replaces it.
 */
const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const day = 86_400_000

afterEach(() => vi.restoreAllMocks())

/**
 * Whatever the caller passes comes last and so overrides the level and the last id.
 */
const begin = (park: Partial<Player> = {}) => game.restart('empty', { level: 8, lastId: 50, ...park })

/**
 * A function, so that the end is counted from the clock at the moment of the call, one day ahead.
 */
const withBank = () => ({ events: { ...blankEvents(), bank: { id: 1, until: clock.now + day, coins: 0, diamonds: 0 } } })

test('the mode is told at once, and closing all windows ends it', async () => {
  game.send(NoteName.ENTER_POPWINDOW_MODE)
  game.send(NoteName.GET_MAIN_SCENE_FSM_STATUS)
  // 4 is the mode of an open window. It is asked for without playing any time, so the move must
  // have happened within the first send.
  expect(game.heard(NoteName.GET_MAIN_SCENE_FSM_STATUS_OK)).toEqual([4])
  game.send(NoteName.DISPOSE_ALL_WINDOW, true)
  await game.play(1000)
  expect(screen()).toBe(screens.normal)
  expect(game.heard(NoteName.CHECK_TASK_AFTER_DISPOSE_ALL_WINDOW)).toHaveLength(1)
})

test('a scene that has closed leaves no loop behind, and gives its commands back', async () => {
  await begin(withBank())
  await game.play(5000)
  // One note for each second played: the scene checks the bank once a second.
  expect(game.heard(NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY)).toHaveLength(5)
  await game.reload()
  // The closing scene has to give its commands back before the new one registers; in the other
  // order, the new scene would end up without them.
  expect(game.heard(NoteName.REGISTER_HOMESCENE_CMD)).toEqual([false, true])
})

// Only the level differs between the rows, so the limit lies between 5 and 6.
test.each([
  [5, false],
  [6, true],
])("a tutorial that ends at level %i counts for the arena's: %s", (level, counts) => {
  Object.assign(player, { level, arenaGuideFinished: false })
  game.send(NoteName.GUIDE_FINISHED)
  expect(player.arenaGuideFinished).toBe(counts)
})

test.each([
  ['取消', 'noBtn', 0],
  ['确定', 'yesBtn', 1],
])('a friend is deleted only after a question (%s)', async (_, button, deleted) => {
  await begin()
  homeView().owner.raise(ButtonCallbackEvent.deleteFriend)
  await game.play(1000)
  expect(words()).toContain('是否删除好友?')
  await game.tap(button, 1800)
  expect(game.heard(NoteName.DELETE_FRIEND)).toHaveLength(deleted)
  expect(screen()).toBe(screens.normal)
  // The answer carries [2, 1] after a refusal and [2, 2] after a confirmation. Only in the second
  // case does it name the park being visited, whose owner then turns from a friend into a
  // stranger.
  Object.assign(player, { visitId: 2, visitFrom: VisitFrom.friend })
  game.send(NoteName.DELETE_FRIEND_OK, [2, 1 + deleted])
  expect(player.visitFrom).toBe(deleted ? VisitFrom.stranger : VisitFrom.friend)
  // The player outlives the test, and a visit left set here would send later tests to a friend's
  // park.
  player.visitId = undefined
})

test('a video for free diamonds that fails has an alert', async () => {
  await begin()
  game.watchesVideos = false
  homeView().owner.raise(ButtonCallbackEvent.FreeDiamondClick)
  await game.play(1000)
  // Without a watched video the server must not even be asked for the diamonds.
  expect(game.asked('/action/adDiamond')).toEqual([])
  expect(words()).toContain('视频广告拉取失败，请稍后重试!')
  await game.tap('yesBtn', 1800)
  expect(screen()).toBe(screens.normal)
})

describe('the piggy bank', () => {
  const { levelLimited, notExist, notFull, goldFull, diamondFull } = PiggyBankStatusType
  /** What the next checks make of it. */
  async function shownAs(status: PiggyBankStatusType, left: number, checks = 1) {
    // The restart loads a regular bank; its state and end are then overwritten in the client, and
    // the notes so far are thrown away, so that only the checks played next are counted.
    await begin(withBank())
    Object.assign(player.piggyBankInfo, { status, endTimeStamp: clock.now + left })
    game.notes.length = 0
    await game.play(1000 * checks)
    return game.heard(NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY)
  }

  // Only a bank full of gold shakes. The first row's time is long over, yet its state stays: a
  // bank locked by level isn't replaced by a next one.
  test.each([
    [levelLimited, -day, false, false],
    [notExist, day, false, false],
    [notFull, day, true, false],
    [goldFull, day, true, true],
    [diamondFull, day, true, false],
  ])('in state %i with %i ms left: seen %s, shaking %s', async (status, left, visible, ani) => {
    expect(await shownAs(status, left)).toMatchObject([{ visible, ani }])
    expect(player.piggyBankInfo.status).toBe(status)
    expect(Boolean(find('piggyBankBtn'))).toBe(visible)
    // This is the note sent when the game returns to the foreground. The window opens by itself
    // under the same condition that makes the button shake.
    game.send(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)
    expect(game.heard(NoteName.OPEN_PIGGY_BANK_WINDOW)).toHaveLength(Number(ani))
  })

  test('ends when its time is up, and the next, which begins without a gap, is there with the next check', async () => {
    // The old bank ended 1.75 days ago; two whole days added to that leave 0.25, or six hours. A
    // precision of -4 allows a difference of just under 5,000 ms.
    const next = { visible: true, ani: false, leftTime: expect.closeTo(day / 4, -4) }
    // The first check finds the bank over and hides it, and the second already shows its
    // successor.
    expect(await shownAs(notFull, (-7 * day) / 4, 3)).toEqual([{ visible: false, ani: false, leftTime: 0 }, next, next])
    expect(words(find('piggyBankBtn'))).toContainEqual(expect.stringMatching(/^5:59:5\d$/))
    // A bank full of gold isn't hidden in between: the first check shows it with the new end,
    // -0.75 + 1 = 0.25 days, and still shaking.
    expect(await shownAs(goldFull, (-3 * day) / 4)).toEqual([{ ...next, ani: true }])
  })

  test('comes back also when the server tells of the next before the check does', async () => {
    // Stops right after the check that hid the button, so the note below gets in ahead of the next
    // one.
    await shownAs(notFull, -5000)
    game.send(NoteName.ACTIVITY_PIGGY_BANK_GET_INFO)
    await game.play(1000)
    expect(find('piggyBankBtn')).toBeDefined()
  })
})

test('a bundle opens its window once and over no other, counts down, and goes before its last second', async () => {
  await begin()
  // 7,200,000 ms are two hours, so an opening that long ago but for 15,000 ms leaves 15 seconds on
  // the offer.
  player.timeLimitedBundle = { id: 50001, openTimeStamp: clock.now - 7_200_000 + 15_000, isBuy: false }
  // Another window is open when the bundle is announced, so its own has to wait until the settings
  // are closed.
  await game.tap('setting')
  game.send(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_SHOW, true)
  await game.play(1500)
  await game.tap('SettingWin/close', 2500)
  await game.tap('ActivityTimeLimitedBundleWin/close')
  const times = new Set<string>()
  // Set.add returns the set, which is truthy, so the second half is always false and merely
  // records the time shown. The loop therefore ends when the button is gone.
  await game.until(() => !find('timeBundleBtn') || !times.add(homeView().ui.m_panel_top.m_timeBundleBtn.m_time.text), 13_000)
  // Three more seconds, in which a second hiding or another opening would be counted below.
  await game.play(3000)
  expect([...times].at(-1)).toBe('0:00:01')
  expect(game.heard(NoteName.OPEN_TIME_LIMITED_BUNDLE_WINDOW)).toHaveLength(1)
  expect(game.heard(NoteName.ACTIVITY_TIME_LIMITED_BUNDLE_HIDE)).toHaveLength(1)
})

// The last day counts in full: at noon on 10 June an offer that ends on that date still runs,
// while one that ended on the 9th doesn't.
test.each([
  ['2026-6-10', '2026-6-10', true],
  ['2025-12-31', '2026-6-9', false],
])('a park that stays open offers a five-day recharge from %s to %s: %s', async (startTime, endTime, runs) => {
  await begin()
  const activities = GameConfigManager.instance.fiveRechargeActivityConfig
  activities.set(2, { ...activities.get(1)!, id: 2, startTime, endTime })
  // Set after the start, so the offer has to be noticed by a park that is already open. The month
  // counts from 0.
  clock.now = new Date(2026, 5, 10, 12).getTime()
  const offer = vi.spyOn(homeView(), 'updateDatedOffers')
  await game.play(1000)
  expect(offer.mock.calls).toMatchObject([[{ fiveRechargeVisible: runs }]])
})

test('the extra keeper leaves the screen when his time is up', async () => {
  await begin({ extraKeeperUntil: clock.now + 5000 })
  const count = () => words(find('playerHead')).filter((word) => /[/h]/.test(word))
  // The filter keeps words with a slash or an h. Five seconds left are shown as 1h, so the time is
  // rounded up to whole hours. The extra keeper adds one to both numbers, which fall back to 1/1.
  expect(count()).toEqual(['2/2', '+1 1h'])
  await game.play(6000)
  expect(count()).toEqual(['1/1'])
})

describe('the prompt', () => {
  const site = () => ({ model: 40002, state: BuildingState.building, until: clock.now + day })
  const free = { unlocked: true, dinosaur: 0, until: 0 }
  // Gives the due hint as an index into the table, whose ids begin at 10001, and whether its
  // button is seen. A due of 10000 gives -1: none has been chosen yet.
  const prompted = () => [hints.due - 10001, Boolean(find('promptBtn'))]

  /** Type 2 only tells; the others ask for their building. */
  const table = [
    { level: 1, type: 4, building: 40002 },
    { level: 2, type: 1, building: 20013 },
    { level: 2, type: 2, building: 0 },
    { level: 3, type: 1, building: 20019 },
    { level: 4, type: 1, building: 20015 },
  ].map((row, i) => ({ ...GameConfigManager.instance.promptConfig[i], ...row }))

  // The table must be in place before the scene starts, while `due` is set after the restart and
  // before the first check, so that the choice begins at the top. The hook after each test takes
  // the mock away again.
  async function enterAfresh(park: Partial<Player>): Promise<void> {
    vi.spyOn(GameConfigManager.instance, 'promptConfig', 'get').mockReturnValue(table)
    await begin(park)
    hints.due = 10000
    await game.play(1200)
  }

  // The index and the button are separate: a hint can be due and yet hidden while its building is
  // under way or the level is too low. In the fourth row, entries 0, 1 and 3 are built and entry 2
  // asks for nothing, so 4 is next.
  test.each<[string, () => Partial<Player>, number, boolean]>([
    ['begins with the first thing to build', () => ({}), 0, true],
    ['waits while that is being built', () => ({ items: items(site()) }), 0, false],
    ['waits for the level', () => ({ level: 1, items: items(40002) }), 1, false],
    ['skips what stands, and the hints between', () => ({ items: items(40002, 20013, 20019) }), 4, true],
    ['keeps out of the tutorial', () => ({ step: 3 }), -1, false],
  ])('%s', async (_, park, entry, seen) => {
    await enterAfresh(park())
    expect(prompted()).toEqual([entry, seen])
    if (seen) expect(words()).toContain(GameConfigManager.instance.promptConfig[entry].prom)
  })

  test("isn't chosen by what a friend has built", async () => {
    player.visitId = 1002
    await game.reload()
    hints.due = 10000
    await game.play(1200)
    // Reset before the expectation, so that a failure doesn't leave the visit to the tests that
    // follow.
    player.visitId = undefined
    expect(prompted()).toEqual([-1, false])
  })

  // The second call comes at 2,900 ms and the hint at 3,050. Had that call started the wait again,
  // nothing would appear before 5,900.
  test('moves on 3 s after the first call for it, however many follow', async () => {
    await enterAfresh({ items: items(40001, 40002, 20013), breeding: [free, free] })
    game.send(NoteName.HIDE_PROMPT_DISPLAY)
    hints.due = 10002
    game.send(NoteName.REFRESH_PROMPT_DISPLAY)
    await game.play(2900)
    game.send(NoteName.REFRESH_PROMPT_DISPLAY)
    expect(prompted()).toEqual([1, false])
    await game.play(150)
    expect(prompted()).toEqual([2, true])
  })

  test('suggests a date only as long as both are there', async () => {
    await enterAfresh({ level: 2, items: items(40001, 40002, 20013), breeding: [free, free] })
    hints.due = 10003
    // First the dinosaur is sent exploring, then it is back. The hint stays the due one both times
    // and is only hidden, not skipped; 3,100 ms cover the wait of 3 s.
    for (const dinosaur of [40002, 0]) {
      player.dinosaurExploreInfo.set(1, { slotId: 1, dinosaurId: dinosaur, endTime: clock.now + day })
      game.send(NoteName.COLOSSEUM_EXPLORE_MAP_REFRESH, { cfgId: 40002, explore: dinosaur > 0 })
      await game.play(3100)
      expect(prompted()).toEqual([2, dinosaur === 0])
    }
  })

  // Works with the game's real hints instead of the short table, because the buttons are followed
  // all the way to a purchase.
  test("suggests the breeding centre only as long as somebody could meet there, and the next pair's date also without one", async () => {
    await begin({ level: 2, diamonds: 60, items: items(40001, 40002) })
    hints.due = 10000
    await game.play(1200)
    expect(prompted()).toEqual([1, true])
    for (const button of ['dinosaur', 'dino_special', 'item0', 'certainBtn']) await game.tap(button, 2000)
    expect(player.buildings.has(40011)).toBe(true)
    await game.play(2000)
    expect(prompted()).toEqual([1, false])

    await begin({ level: 4, items: items(40001, 40005, 40011) })
    // The park holds no breeding centre, so following this hint has to end in buying one.
    hints.due = GameConfigManager.instance.promptConfig.find(({ name }) => name === '水边的约会')!.id
    await game.play(1200)
    for (const button of ['promptBtn', 'ok']) await game.tap(button, 2000)
    expect(words()).toContain('确定')
    await game.tap('certainBtn')
    expect(player.buildings.find(({ cfgId }) => cfgId === Model.breedingCentre)).toBeDefined()
  })

  test('suggests a date once its second dinosaur has moved in after the breeding centre was built', async () => {
    // Its time ran out a millisecond ago, but its state is still building: it doesn't count as
    // present until the player taps it.
    const ready = { model: 40002, state: BuildingState.building, until: clock.now - 1 }
    await enterAfresh({ level: 2, items: items(40001, 20013, ready), breeding: [free, free] })
    hints.due = 10003
    game.send(NoteName.REFRESH_PROMPT_DISPLAY)
    await game.play(3100)
    expect(prompted()).toEqual([2, false])
    // No refresh is sent this time, so moving in has to ask for the new hint itself; 4,000 ms
    // leave room for the wait of 3 s.
    await game.tap(await showItem(game, 40002), 4000)
    expect(prompted()).toEqual([2, true])
  })
})

describe('feeding', () => {
  const id = 40001
  const { done, failed, skip, back } = MiniGameQuitType

  // Playing to the end stills the hunger, won or lost, but only a win pays. Skipping removes the
  // tip and keeps the hunger; going back keeps both.
  test.each([
    { quitType: done, hungry: [], tipGoes: 1, awards: 1 },
    { quitType: failed, hungry: [], tipGoes: 1, awards: 0 },
    { quitType: skip, hungry: [id], tipGoes: 1, awards: 0 },
    { quitType: back, hungry: [id], tipGoes: 0, awards: 0 },
  ])('a game that ends by $quitType', async ({ quitType, hungry, tipGoes, awards }) => {
    await begin({ coins: 0, items: items(id, Model.diningRoom) })
    game.send(NoteName.MINI_GAME_CREATE, id)
    await game.play(100)
    game.send(NoteName.MINI_GAME_START, [id, -1])
    await game.play(1000)
    expect(screen()).toBe(screens.game)
    game.send(NoteName.MINI_GAME_STOP, { id, success: quitType === done, quitType })
    await game.play(1000)
    expect(screen()).toBe(screens.normal)
    const saved = await game.saved()
    // The client's list and the saved one are compared together, so neither may run ahead of the
    // other.
    expect([player.canFeedDinosaurInfo, saved.hungry]).toEqual([hungry, hungry])
    expect(game.heard(NoteName.MAP_DINOSAUR_TIP_CHANGE)).toMatchObject([{ show: 1, id }, ...Array(tipGoes).fill({ show: 2, id })])
    const { award_coin: coin, award_exp: exp } = GameConfigManager.instance.getDinosaurFeedInfoByLevel(8)!
    expect(game.heard(NoteName.MINI_GAME_SHOW_AWARD)).toEqual(Array(awards).fill({ id, coin, exp, diamind: 1 }))
    // The park began with no coins, so reaching the amount of the award shows that it was paid.
    expect(saved.coins >= coin).toBe(awards > 0)
  })

  test('a game whose reply was lost is played again: its tip goes, and it has paid once', async () => {
    await begin({ coins: 0, hungry: [id], items: items(id, Model.diningRoom) })
    // The server handles the first request but its answer never arrives, so the client keeps the
    // tip. The second round brings the answer, and the balance must hold the award once, not
    // twice.
    game.loseReply('/feed/complete')
    for (const tips of [0, 1]) {
      game.send(NoteName.MINI_GAME_FINISH, { id, success: true, quitType: done })
      await game.play(1000)
      expect(game.heard(NoteName.MAP_DINOSAUR_TIP_CHANGE)).toHaveLength(tips)
    }
    const { coins, diamonds } = await game.saved()
    const { award_coin } = GameConfigManager.instance.getDinosaurFeedInfoByLevel(8)!
    expect([player.canFeedDinosaurInfo, coins, player.coin, player.diamond]).toEqual([[], award_coin, coins, diamonds])
  })
})

test('the list of keepers names the model of each item at work', async () => {
  const until = clock.now + day
  await begin({
    items: items({ model: 20019, state: BuildingState.building, until }),
    land: [{ slot: 28, order: 1, open: false, until, speedUps: 0 }],
  })
  // Building work is listed with its item's model, land being opened only with its slot, 28, as no
  // model belongs to it.
  await game.tap('keeperInfoBtn')
  expect(game.heard(NoteName.GET_USED_KEEPER_INFO_TV)).toEqual([
    [
      { type: 1, id: 1, usedNumber: 1, cfgId: 20019 },
      { type: 3, id: 28, usedNumber: 1 },
    ],
  ])
})
