/*
 * Plays the task window in a started game: its rows and tabs, the change at midnight, sharing, and
 * where a tap on each kind of task leads. The tests share one game and one player, so each begins
 * by restarting the game or laying out a park of its own. They then tap or send notifications,
 * move the clock on, and read the top window, the words on screen, the notifications heard and the
 * requests to the server. The times given to tap and play let windows and replies arrive before
 * the next check.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import type { Fighter, Player } from '../../../../server/park/Player'
import { NoteName } from '../../../core/NoteName'
import { text } from '../../../core/text'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import type { Component, UiObject } from '../../../kit'
import { MapGridManager } from '../../../map/MapGridManager'
import { GameConfigManager } from '../../../model/config'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingState, DailyTaskTarget as Goal, Model } from '../../../model/rules'
import { ShareType } from '../../../model/vo'
import { Plat } from '../../../platform/Plat'
import { find, startGame, words } from '../../../testing/game'
import { layOut, mode, type Standing } from '../../../testing/placing'
import { expectPark } from '../../../testing/shops'
import { tapTask, taskRows } from '../../../testing/tasks'
import { topKind } from '../../../testing/windows'
import { QRCode } from '../../common/QRCode'
import { SceneState } from '../../home/modes'

const game = await startGame()
const player = PlayerManager.instance
const hour = 3_600_000

afterEach(() => vi.restoreAllMocks())

test('open tasks come first, a complete one leads nowhere, and one that the tables lack has no row', async () => {
  // Task 1 is complete with 20 of 20, task 2 is halfway with 1 of 2, and arena task 101 stands at
  // 1 of 3.
  await game.restart('started', { done: { 1: 20, 2: 1, 100: 1, 101: 1 } })
  // No table has id 999. The number of rows must still equal the length of taskConfig, so this
  // entry may not get one.
  player.dailyTask.unshift({ id: 999, progress: 0, isAchieve: 0 })
  await game.tap('task')
  // The rows are drawn by now, so changing the data must not alter them: 1/2 and 50% are still
  // expected.
  player.dailyTask.find(({ id }) => id === 2)!.progress = 0
  // Each row becomes one string: its words, the value of its bar, and whether m_n1 is visible.
  const rows = Array.from(taskRows(), (row) => `${words(row).join(' ')} ${row.m_progress.m_progress.value}% ${row.m_n1.visible}`)
  expect([rows.length, rows[0], rows.at(-1)]).toEqual([
    GameConfigManager.instance.taskConfig.length,
    '1/2 给恐龙喂食2次 20 600 50% true',
    '完成 收集金币20次 15 500 100% false',
  ])
  // The last row is the completed task, and tapping it must leave the task window on top.
  await game.tap([...taskRows()].at(-1)!)
  expect(topKind()).toBe('taskWin')

  await game.tap('tab_2', 0)
  // The awards are read from the table, so the expected words follow when its numbers change.
  const { award_skillTicket: tickets, award_food: food } = GameConfigManager.instance.getArenaTaskInfoById(101)!
  expect(words(taskRows().next().value)).toEqual(['1/3', `${tickets}`, `${food}`, '在竞技场挑战3次'])
  // The advert ends at once in the mock, so closing the window can lead straight back to the park.
  const advert = vi.spyOn(Plat.instance, 'showInterstitialAD').mockResolvedValue()
  await game.tap('close')
  expect(advert).toHaveBeenCalledOnce()
  expectPark(game)
})

test("after midnight yesterday's tasks are open again", async () => {
  await game.restart('started', { done: { 1: 20 } })
  // A whole day is added, so the date changes whatever the hour at which the test runs.
  clock.now += 24 * hour
  game.send(NoteName.SHARE_WX, [ShareType.TaskShare])
  await game.play(1200)
  // The share achieves its own task, and that popup has to go before the task window can be
  // opened.
  await game.tap('sureBtn')
  await game.tap('task')
  expect(Array.from(taskRows(), (row) => words(row).join(' '))).toContain('0/20 收集金币20次 15 500')
  await game.tap('TaskWin/close')
})

test('on a bad line the new tasks come late', async () => {
  await game.restart('started', { done: { 1: 20 } })
  // The reply with the new tasks gets lost, yet three seconds later task 1 must have gone from 20
  // back to 0.
  game.loseReply('/user/getDailyTask')
  clock.now += 24 * hour
  await game.play(3000)
  expect(player.dailyTask.find(({ id }) => id === 1)?.progress).toBe(0)
})

test('a share that fails only closes the window; one that succeeds is rewarded and achieves its task', async () => {
  await game.restart('started')
  const code = vi.spyOn(QRCode, 'create')
  // The first call rejects and later ones resolve, so share(1) is the failure and share(2) the
  // success.
  const host = vi.spyOn(Plat.instance, 'shareScreenShoot').mockRejectedValueOnce(new Error('no')).mockResolvedValue()
  // The mock's calls add up over the test, so `times` is the total expected so far and not the
  // number for this run. The wait is needed because the host is called only some time after the
  // tap.
  const share = async (times: number) => {
    await game.tap('task')
    await game.tap('TaskWin/share', 300)
    await vi.waitUntil(() => host.mock.calls.length === times)
    await game.play(1500)
  }
  await share(1)
  expect(code.mock.lastCall?.[0]).toMatch(/&&99$/)
  expectPark(game)
  // After a failed share the server must not have been told anything.
  expect(game.asked('/system/share')).toEqual([])

  const diamonds = player.diamond
  await share(2)
  // A PNG file carries the letters PNG in its second to fourth byte, so this shows that the host
  // received a real picture in base64.
  expect(atob(host.mock.calls[1][0]).slice(1, 4)).toBe('PNG')
  expect([topKind(), player.diamond - diamonds]).toEqual(['taskAchieveWin', 5])
  await game.tap('sureBtn')
  expectPark(game)
})

test('a share that ends when he has gone on to another window leaves that alone', async () => {
  await game.restart('started')
  // The promise hands its resolver to `end` as soon as it is made, so the test decides when the
  // share is over.
  let end = () => {}
  const share = vi.spyOn(Plat.instance, 'shareScreenShoot').mockReturnValue(new Promise<void>((done) => (end = done)))
  await game.tap('task')
  // Two taps, 50 ms apart, must lead to a single call of the host.
  for (let i = 0; i < 2; i++) await game.tap('TaskWin/share', 50)
  await game.play(200)
  await vi.waitUntil(() => share.mock.calls.length)
  await game.play(100)
  expect(share).toHaveBeenCalledOnce()
  await game.tap('TaskWin/addCoin')
  expect(topKind()).not.toBe('taskWin')
  // Whatever window the coin button has opened is remembered, to be found unchanged after the
  // share ends.
  const shop = topKind()
  // The answer to the share is lost as well, so the achievement can show up only after the reload
  // below.
  game.answerNext('/system/share', new Error('lost'))
  end()
  await game.play(1200)
  // Two windows are open: the tasks and, above them, the one he went on to.
  expect([topKind(), windows.getViewSize()]).toEqual([shop, 2])
  // It counts all the same.
  await game.reload()
  expect(topKind()).toBe('taskAchieveWin')
  await game.tap('sureBtn')
})

describe('goals', () => {
  // Only model, level and the pair of skills matter to these tests; the rest is filled in with
  // fixed values.
  const fighter = (dinosaur: number, level: number, ...skills: [number, number]): Fighter => {
    return { dinosaur, level, skills, xp: 0, health: 1, rested: clock.now }
  }
  // `stored` puts a building away, with the state it had before, while `grown` leaves it standing
  // in the park.
  const stored = { state: BuildingState.storage, before: BuildingState.hatchDone }
  const grown = { state: BuildingState.hatchDone }

  /** The model that is selected, and the button under the arrow. */
  function pointedAt(): [number | undefined, string | undefined] {
    // The latest selection counts, and the building's id is the first thing it carries. If nothing
    // was selected, both the id and the model are undefined.
    const [realId] = (game.heard(NoteName.MAP_SELECT_BUILDING).at(-1) ?? []) as number[]
    const panel = find('selectedPanel') as Component
    const arrow = find('selectedPanel/HomeArrowAni')
    const middle = (one: UiObject) => one.toStage(one.width / 2, 0).x
    // A visible child whose middle lies less than 20 from the arrow's, measured across the screen,
    // counts as pointed at; if several do, the last child wins. Without an arrow nothing matches
    // and the name is undefined.
    const isBelow = (one: UiObject) => one !== arrow && one.visible && arrow && Math.abs(middle(one) - middle(arrow)) < 20
    expect(mode(game)).toBe(SceneState.SelectedMode)
    return [player.buildings.get(realId)?.cfgId, panel.children.findLast(isBelow)?.name]
  }

  test('in the park they select what fits and point at its button', async () => {
    // For dinosaurLevelUp the second is expected below, at level 2 with skills 1 and 0, and not
    // the first, at level 1 with none.
    await game.restart('started', { fighters: [fighter(40001, 1, 0, 0), fighter(40002, 2, 1, 0)] })
    const found = []
    const goals = [Goal.dinosaurLayEgg, Goal.dinosaurHatch, Goal.finishWithDiamond, Goal.lostCentre, Goal.watchVideoAd]
    for (const goal of [...goals, Goal.dinnerRoom, Goal.collectCoin, Goal.dinosaurLevelUp]) {
      await tapTask(game, goal)
      found.push(pointedAt())
    }
    expect(found).toEqual([
      [40006, 'upgrade_layEggBtn'],
      [40005, 'upgrade_hatcherBtn'],
      [40007, 'finishNowBtn'],
      [Model.lostCentre, 'finderBtn'],
      [40007, 'accBtn'],
      [Model.diningRoom, undefined],
      [expect.any(Number), 'collectBtn'],
      [40002, 'dinosaurLevelUpBtn'],
    ])
    // Feeding stands apart because it starts the mini game, and pointedAt() insists on the mode
    // for selecting.
    await tapTask(game, Goal.feedDinosaur)
    expect(mode(game)).toBe(SceneState.MiniGameMode)
  })

  test('others open their window over the tasks', async () => {
    // The release was due an hour ago, so viriRudureze opens its window; a release still ahead
    // brings an alert instead.
    await game.restart('started', { release: { from: clock.now - hour, dinosaur: 40001, double: false } })
    // The keys are the window kinds expected, in the order in which the goals are tapped, since
    // the two lists are compared in order.
    const kinds = {
      viriRudurezeInfo: Goal.viriRudureze,
      socialWin: Goal.socialView,
      activityInviteGiftWin: Goal.inviteView,
      dailyTaskTipWin: Goal.saveStrayDinosaur,
      randomDiamondWin: Goal.recharge,
      dinosaurMatchingWin: Goal.dinosaurFight,
      dinosaurExploreWin: Goal.dinosaurExplore,
    }
    const opened = []
    for (const goal of Object.values(kinds)) {
      await tapTask(game, goal)
      opened.push(topKind())
      if (goal === Goal.socialView) expect(find('friendList/addBtn')).toBeDefined()
      // Everything is closed before the next goal, so that topKind() cannot report a window left
      // from the last one.
      windows.disposeAll()
      game.send(NoteName.DISPOSE_ALL_WINDOW)
      await game.play(1200)
    }
    expect(opened).toEqual(Object.keys(kinds))
  })

  test('where nothing on the map fits, an alert says why and the tasks stay', async () => {
    // The dining room and 40001 are in storage and so not on the map. 40002 and 40004 do stand
    // there, and 40005 has a fighter below but no place.
    const items: Standing[] = [
      [1, Model.diningRoom, 0, 0, stored],
      [40001, 40001, 0, 0, stored],
      [40002, 40002, 44, 44, grown],
      [40004, 40004, 48, 48, grown],
    ]
    const fighters = [fighter(40001, 3, 1, 0), fighter(40002, 12, 10, 10), fighter(40004, 4, 4, 0), fighter(40005, 3, 1, 0)]
    await layOut(game, items, { fighters, gifts: [40001], hungry: [40001] })
    // With adDiamondTimes at 0 the video for diamonds is ruled out too; otherwise watchVideoAd
    // would fall back on it and no alert would come.
    Object.assign(player, { adDiamondTimes: 0, freeBabyInfo: {} })
    for (const [goal, says] of [
      [Goal.viriRudureze, '您当前还未建造救助中心!'],
      [Goal.feedDinosaur, text('task_error_no_dinosaur_can_feed')],
      [Goal.dinosaurLayEgg, text('task_error_all_have_babies')],
      [Goal.dinosaurHatch, text('task_error_all_have_babies')],
      [Goal.finishWithDiamond, text('task_error_no_building_finish_now')],
      [Goal.lostCentre, '您当前还未建造失物中心!'],
      [Goal.dinnerRoom, '您当前还未建造餐厅!'],
      [Goal.watchVideoAd, text('task_error_no_video')],
      [Goal.dinosaurLevelUp, text('task_error_no_dinosaur_can_level_up')],
    ] as const) {
      await tapTask(game, goal, 1000)
      expect(words()).toContain(says)
      await game.tap('yesBtn', 1800)
      // This tap needs the task window to be there still, once the alert is gone.
      await game.tap('TaskWin/close')
    }
  })

  test('whoever has steps before it ahead hears of the next, and of the day of the next release', async () => {
    const nested = { state: BuildingState.nestBuilt }
    // The release lies an hour ahead, so nobody can be set free yet.
    const release = { from: clock.now + hour, dinosaur: 40002, double: false }
    const park = async (...dinosaurs: Standing[]) => layOut(game, [[1, Model.rescueCentre, 52, 44], ...dinosaurs], { release })
    for (const [goal, dinosaur, says] of [
      [Goal.dinosaurLayEgg, [40001, 40001, 48, 48], text('task_error_no_dinosaur_can_lay_egg')],
      [Goal.dinosaurHatch, [40001, 40001, 48, 48, nested], text('task_error_no_dinosaur_can_hatch')],
      [Goal.viriRudureze, [40002, 40002, 44, 44, grown], text('task_error_no_free_dinosaur')],
    ] as [Goal, Standing, string][]) {
      // The park is laid out anew for each case, so that only the dinosaur of that case differs.
      await park([41001, 41001, 44, 52], dinosaur)
      await tapTask(game, goal, 1000)
      expect(words()).toContain(says)
    }
  })

  test('without an arena no shelter has the button for skills, and an alert says so', async () => {
    await layOut(game, [[40002, 40002, 44, 44, grown]], { fighters: [fighter(40002, 3, 1, 0)] })
    await tapTask(game, Goal.dinosaurLevelUp)
    expect(words()).toContain('您当前还未建造竞技场!')
  })

  test('land is selected, and the panels come back also when there is none to open', async () => {
    // Slot 28 is still being opened for another hour, which gives finishWithDiamond something to
    // finish. The notification must carry the slot and then the goal.
    const land: Player['land'] = [{ slot: 28, order: 1, open: false, until: clock.now + hour, speedUps: 0 }]
    await layOut(game, [], { land })
    await tapTask(game, Goal.finishWithDiamond)
    expect([game.heard(NoteName.MAP_SELECT_EXPAND_LAND), mode(game)]).toEqual([[[28, Goal.finishWithDiamond]], SceneState.SelectedMode])
    await layOut(game, [])
    // One search returns 0, as if no forest could be opened; after mockRestore() the same tap
    // finds land and selects it.
    const search = vi.spyOn(MapGridManager.instance, 'findAvaliableForest').mockReturnValueOnce(0)
    await tapTask(game, Goal.expandOneLand)
    expectPark(game)
    search.mockRestore()
    await tapTask(game, Goal.expandOneLand)
    expect(mode(game)).toBe(SceneState.SelectedMode)
  })

  test('with nothing to speed up, the video is one for diamonds', async () => {
    await layOut(game, [])
    // One video for diamonds is left and the park has nothing to speed up, so the goal must log
    // and ask for exactly that one.
    player.adDiamondTimes = 1
    await tapTask(game, Goal.watchVideoAd)
    expect(game.heard(NoteName.EVENT_LOG)).toEqual([{ name: '免费钻石', id: '0', param: '1' }])
    expect(game.asked('/action/adDiamond')).toHaveLength(1)
    await game.tap('yesBtn', 2500)
    expect(words()).toContain('观看1次视频')
    await game.tap('sureBtn')
    expectPark(game)
  })
})
