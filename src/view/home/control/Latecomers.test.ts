/*
 * Checks when windows that come by themselves or late may open. One game is shared by the tests,
 * which keep the player busy with an editing, a shop, a fight, a visit or a way out, bring news
 * meanwhile, and then look at what is on top. Afterwards closeAll empties the screen and returns
 * the kinds it met, so a lost or doubled window shows up in that list.
 */
import { expect, onTestFinished, test } from 'vitest'
import { Facade } from '../../../core/facade'
import { NoteName } from '../../../core/NoteName'
import { ProxyName } from '../../../core/ProxyName'
import { clock } from '../../../engine'
import { CoinCollectionManager } from '../../../model/CoinCollectionManager'
import { PlayerManager } from '../../../model/PlayerManager'
import { dayLength } from '../../../model/rules'
import { enterArena } from '../../../testing/arena'
import { find, startGame } from '../../../testing/game'
import { screen, screens } from '../../../testing/home'
import { layOut, offer } from '../../../testing/placing'
import { item, visit } from '../../../testing/tiles'
import { topKind } from '../../../testing/windows'
import { PopupManager } from '../../windows/PopupManager'

const game = await startGame()
const player = PlayerManager.instance
const [raptor, daisy] = [40005, 30001]

/**
 * Status 1 marks the task as achieved here, which is what later brings taskAchieveWin.
 */
const bringTask = () => Facade.instance.retrieveProxy(ProxyName.TASK_PROXY).hear({ changeTaskInfo: [{ taskid: 3, process: 1, status: 1 }] })

/** What the clock or a late reply may bring at any moment. */
function bringNews(): void {
  CoinCollectionManager.instance.getDinosaur()
  game.send(NoteName.COLLECT_COIN_OK, [{ collectNum: 5, collectExp: 1 }, raptor])
  bringTask()
  game.send(NoteName.MONTH_CARD_OK, [{ endtime: clock.now + dayLength }, 0])
  game.send(NoteName.TIME_LIMIT_ACTIVITY_OK, { timeLimitActivityId: 1, addGold: 100, addDiamond: 0 })
  game.send(NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV, [1, 2, 3, 0])
  game.send(NoteName.CHECK_DAILY_SIGN_WIN)
  // These answer taps on the drawer, which is still there later.
  game.send(NoteName.REQUEST_MONTH_CARD_DATA_OK)
  game.send(NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK, { status: 1, watchTimes: 2 })
}

/** Closes one window after another, and tells their kinds. */
async function closeAll(): Promise<string[]> {
  // Collected in the order of closing. Some tests compare that order, others sort it first, where
  // the order doesn't matter.
  const kinds: string[] = []
  // The pause after each tap gives the next waiting window time to open; without it the loop could
  // end too early.
  for (; topKind(); await game.play(1500)) {
    kinds.push(topKind())
    // Up to two windows may be open at once, but not a pile of them. The kinds closed so far serve
    // as the message on failure.
    expect(PopupManager.instance.getViewSize(), `${kinds}`).toBeLessThan(3)
    // Windows name their buttons differently, so the first of these names that is on the stage is
    // tapped.
    await game.tap(['yesBtn', 'sureBtn', 'closeBtn', 'close', 'getBtn'].find((name) => find(name)?.node.onStage)!)
  }
  return kinds
}

/**
 * Names no monthCardExpWin, although bringNews sends its reply: Offers opens that window on
 * arrival if the player is still there, and doesn't keep it for later.
 */
const all = [
  'superAward',
  'taskAchieveWin',
  'monthCardWin',
  'timeLimitActivityWin',
  'alertWin',
  'customerServiceRewardDisplayWin',
  'activityAnnouncementWin',
  'dailySignWin',
]

// Each row gives a name, the screen expected while the player is busy, and the steps that begin
// and end that state.
test.each([
  ['the editing of the park', screens.editing, () => offer(game, daisy), () => game.tap('cancelBtn')],
  ['a shop', screens.window, () => game.tap('shop'), () => game.tap('ShopWin/close')],
])('nothing opens over %s by itself or late; what holds something comes afterwards, one by one', async (_, busy, begin, end) => {
  clock.now += dayLength
  await layOut(game, [[raptor, raptor, 47, 47]])
  game.seesDailyWindows = true
  // Registered before anything can fail, so the shared game is set back even when an expectation
  // throws.
  onTestFinished(() => void Object.assign(game, { seesDailyWindows: false }))
  await begin()
  const before = topKind()
  bringNews()
  await game.play(2500)
  // Both are compared, since a window could open on top, or the screen's mode could change without
  // one.
  expect([topKind(), screen()]).toEqual([before, busy])
  await end()
  expect((await closeAll()).sort()).toEqual([...all].sort())
  expect(screen()).toBe(screens.normal)
})

test('a new level is celebrated over a window, but after a placing and after a fight', async () => {
  // Sends the same level each time and reports whether its window has appeared within 1500 ms.
  const isCelebrated = async () => {
    game.send(NoteName.OPEN_LEVEL_UP_WINDOW, 11)
    await game.play(1500)
    return find('BuildingPlayerLevelUpWin') !== undefined
  }
  const close = () => game.tap('BuildingPlayerLevelUpWin/close', 2600)
  await layOut(game, [])
  await game.tap('shop')
  expect(await isCelebrated()).toBe(true)
  await close()
  await game.tap('ShopWin/close')
  await offer(game, daisy)
  expect(await isCelebrated()).toBe(false)
  await game.tap('cancelBtn')
  // The level sent during the placing has waited; its window is the one closed here, after the
  // cancelling.
  await close()

  await enterArena(game)
  await game.tap('startFightBtn')
  // Leisure.hands lets a window open over others but not during a fight, so the fight's own window
  // must still be on top.
  expect([await isCelebrated(), topKind()]).toEqual([false, 'dinosaurFightWin'])
  PopupManager.instance.removeTop()
  await game.play(1500)
  await close()
  expect(topKind()).toBe('dinosaurMatchingWin')
})

test('a new level that waits while the park is loaded anew is celebrated once', async () => {
  await layOut(game, [])
  await offer(game, daisy)
  await game.change({ level: 11 })
  // With level 11 and 10 as the last one told, the loading has its own reason to celebrate besides
  // the waiting notification. Closing one window must leave none.
  player.toldLevel = 10
  game.send(NoteName.OPEN_LEVEL_UP_WINDOW, 11)
  await game.reload()
  await game.tap('BuildingPlayerLevelUpWin/close', 2600)
  expect(find('BuildingPlayerLevelUpWin')).toBeUndefined()
})

test('what was paid for before a visit is told there or at home; what he achieves there, there', async () => {
  onTestFinished(() => void Object.assign(player, { visitId: undefined }))
  await layOut(game, [])
  await visit(game, { items: [item(raptor, [47, 47])] })
  bringNews()
  await game.play(1500)
  // Latecomers holds back whatever needs Leisure.home while the view is in another's home; the
  // remaining three kinds are expected after the return.
  expect(await closeAll()).toEqual(['alertWin', 'taskAchieveWin'])
  player.visitId = undefined
  await game.reload()
  expect((await closeAll()).sort()).toEqual(['customerServiceRewardDisplayWin', 'monthCardWin', 'timeLimitActivityWin'])
})

test("a friend's patrol warns before the visit tells what it has achieved", async () => {
  onTestFinished(() => void Object.assign(player, { visitId: undefined }))
  await layOut(game, [])
  bringTask()
  await visit(game, { patrols: [{ unlocked: true, dinosaur: 0, until: clock.now + dayLength }] })
  // The task was achieved before the visit, yet just one window may be open at first, and the
  // order below shows that it is the warning.
  expect(PopupManager.instance.getViewSize()).toBe(1)
  expect(await closeAll()).toEqual(['dinosaurPoliceWarningWin', 'taskAchieveWin'])
})

test('nothing opens on the way out, which a slow line makes long; it comes with the next park', async () => {
  await layOut(game, [])
  game.send(NoteName.BACK_HOME)
  game.send(NoteName.CUSTOEMR_SERVICE_GET_AWARD_TV, [1, 2, 3, 0])
  game.send(NoteName.TIME_LIMIT_ACTIVITY_OK, { timeLimitActivityId: 1, addGold: 100, addDiamond: 0 })
  // Frames pass while the way home has begun and the new park hasn't arrived: the time in which
  // nothing may open.
  clock.step(60)
  expect(topKind()).toBeUndefined()
  await game.play(100)
  await game.arrive()
  expect((await closeAll()).sort()).toEqual(['alertWin', 'customerServiceRewardDisplayWin', 'timeLimitActivityWin'])
})
