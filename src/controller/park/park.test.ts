/*
 * Runs the loading commands against a logged-in test park and checks the model, the schedule and
 * the notes that were sent. Each test starts from a new login, and most of them change single
 * fields of the server's reply through park.load. Friends' parks and home screen data are asked
 * for by note, as in the game. Time moves by park.ticks or by setting the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { clock } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { UnionManager } from '../../model/UnionManager'
import type { MainSceneData } from '../../model/vo'
import { BuildingState, PiggyBankStatusType, DinosaurInColosseumStatus as Status } from '../../model/vo'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { logIn, morning, type ParkTest } from '../../testing/park'
import type { FriendParkReply, OwnParkReply } from './replies'

let park: ParkTest
beforeEach(async () => {
  park = await logIn()
})

test('the own park fills the model and starts its countdowns', () => {
  const { store, player, schedule, reply } = park
  const [first, ...others] = reply.dinosaurInfo!
  // The first dinosaur is sent as stored, so its x carries the state it had before, which has to
  // come back as oldState.
  park.load({
    dinosaurInfo: [{ ...first, status: BuildingState.storage, x: BuildingState.nestBuilt }, ...others],
    formation: [40002, 0, 0, 0],
    addKeeperEndTime: morning + 1000,
    rescuebabynum: -1,
    guildSkillInfo: [{ skillId: 101, level: 3 }],
    feedDinosaur: [40005, 40005],
  })
  expect(store).toMatchObject({
    coin: reply.gold,
    level: 10,
    ownKeepers: 4,
    curKeepers: 3,
    expendedLandNum: 3,
    canFeedDinosaurInfo: [40005],
  })
  expect(store.rescuebabyNumber).toBe(GameConfigManager.instance.getStrayDinosaurInfoByLevel(1)?.maxExsitStrayCap)
  // Seven pieces of land although expendedLandNum is 3: the start slots are in the map but not in
  // the count.
  expect([...store.expandLandInfo.keys()]).toEqual([23, 24, 28, 29, 30, 35, 36])
  expect(player.getBuildingByRealId(first.serid)).toMatchObject({ state: BuildingState.storage, oldState: BuildingState.nestBuilt })
  expect(player.getStoredBuildingsById(30002)?.realIds).toHaveLength(2)
  expect([...schedule.getAllBuildingLeftTime().keys()]).toEqual([40007])
  // A precision of -4 allows a difference of less than 5,000 ms from half an hour.
  expect(schedule.getOneBuildingLeftTime(40007)).toBeCloseTo(1_800_000, -4)
  expect(player.getFightDinosaurInfoById(40002)?.status).toBe(Status.fighting)
  expect(UnionManager.instance).toMatchObject({ unionId: 0, unionLevel: 3 })
  expect(park.heard(NoteName.TURN_TO_MAIN_SCENE_AFTER_INIT)).toHaveLength(1)
  // Loading sets the coins without sending the note that tells of a change.
  expect(park.heard(NoteName.UPDATE_PLAYER_INFO_COIN)).toEqual([])
  // A tick is one second, which brings the time to addKeeperEndTime, so the added keeper no longer
  // counts.
  park.ticks(1)
  expect(store.curKeepers).toBe(2)
})

test('what a reply leaves out stays, but for the food of fighters', () => {
  park.load({ hpFoodNum: 4, honor: 9, dailyunlock: [1] })
  // Leaves out one value that has a default and one that has none, and repeats an unlocked item,
  // which must not be listed twice.
  park.load({ hpFoodNum: undefined, honor: undefined, dailyunlock: [2, 1], expandInfo: undefined })
  expect(park.store).toMatchObject({ fightDinosaurFoodNumber: 0, honorValue: 9, dailySignUnlcokGoods: [1, 2], expendedLandNum: 0 })
  // Without expandInfo the count is 0, yet the land itself stays, and adding the start slots again
  // makes no doubles.
  expect(park.store.expandLandInfo.size).toBe(7)
})

test('the page hears of a new player, and its failure keeps nothing from loading', () => {
  const [doRegister, doLogin] = [vi.fn(), vi.fn().mockThrow(new Error('down'))]
  vi.stubGlobal('doRegister', doRegister).stubGlobal('doLogin', doLogin)
  park.load()
  vi.unstubAllGlobals()
  const { openId, userId } = park.reply
  // Each function is called once with the fixed server number 1; the level, 10, goes to doLogin
  // alone.
  expect([doRegister.mock.calls, doLogin.mock.calls]).toEqual([[[openId, userId, 1]], [[openId, userId, 1, 10]]])
  expect(park.heard(NoteName.TURN_TO_MAIN_SCENE_AFTER_INIT)).toHaveLength(1)
})

test("in a friend's park only his works run; coming home brings all back", async () => {
  const { store, schedule } = park
  park.load()
  // A deep copy, since the visit replaces the buildings and coming home has to bring back equal
  // ones.
  const own = structuredClone([...store.buildings])
  // Set by hand, as the command that loads a friend's park doesn't do it.
  store.visitId = 1003
  const visit = await park.ask<FriendParkReply>(NoteName.GET_VISIT_FRIEND_INFO, 1003)
  const achieved = { taskid: 9, process: 2, status: 1 }
  // The same task is reported twice, yet finishTask below has to name it once.
  Facade.instance.retrieveProxy(ProxyName.TASK_PROXY).hear({ changeTaskInfo: [achieved, achieved] })
  park.send(NoteName.UPDATE_VISIT_FRIEND_INFO, visit)
  expect(await park.ask(NoteName.GET_FRIEND_MAIN_SCENE_DATA)).toMatchObject({
    level: 26,
    nickName: '龙博士',
    finishTask: [9],
    showWarning: true,
  })
  // The id is now the friend's and the feeding list is empty, while the coins are still the
  // player's.
  expect(store).toMatchObject({ userId: 1003, coin: park.reply.gold, canFeedDinosaurInfo: [] })

  // A work that a visitor can speed up; the test fails here if the friend's park has none.
  const site = store.buildings.find(({ canAcce }) => canAcce)!.realId
  const left = schedule.getOneBuildingLeftTime(site)
  park.ticks(60)
  expect(schedule.getOneBuildingLeftTime(site)).toBe(left - 60_000)
  // Three more hours pass, and still no mini game, stray or window for the achieved task may turn
  // up on the visit.
  park.ticks(3 * 3600)
  for (const name of [NoteName.MINI_GAME_CREATE, NoteName.STRAY_DINOSAUR_CREATE, NoteName.OPEN_TASK_ACHIEVE_WINDOW])
    expect(park.heard(name)).toEqual([])

  park.load()
  expect(store).toMatchObject({ visitId: undefined, userId: park.reply.userId, level: 10, canFeedDinosaurInfo: [40005] })
  expect([...store.buildings]).toEqual(own)
})

/**
 * Takes months from 1, while Date counts them from 0. Noon in local time keeps clear of the day's
 * borders: local(9, 15) is midday on 15 September.
 */
const local = (month: number, day: number) => new Date(2019, month - 1, day, 12).getTime()
/**
 * The end lies 5,000 ms after morning, which is the time left that the full bank has to show.
 */
const bank = (piggyBankStatus: number) => ({ piggyBankInfos: { piggyBankStatus, endTime: morning + 5000 } })

// Each row holds a name, the time, the changes to the reply and the fields expected on the screen;
// other fields aren't compared. The diamond rows mark the limit: after 299 s it stays hidden, at
// 300 s it shows.
test.each<[string, number, Partial<OwnParkReply>, Partial<MainSceneData>]>([
  // This is the browser edition: no task asks for an invitation.
  ['an ordinary day', morning, {}, { keeper: 2, totalKeeper: 4, leftTask: 13, freeDinoVisisble: true, fiveRechargeVisible: false }],
  ['no rescue centre', morning, { babyRunInfo: undefined }, { freeDinoVisisble: false }],
  ['a diamond 299 s ago', morning, { sceneRewardInfo: 2, rndDiamondGiftRewardTime: morning - 299_000 }, { randomGemVisible: false }],
  ['a diamond 300 s ago', morning, { sceneRewardInfo: 2, rndDiamondGiftRewardTime: morning - 300_000 }, { randomGemVisible: true }],
  ["today's bundle bought", morning, { dailyGift: morning }, { dailyRechargeBundleAvailable: false }],
  ['a locked piggy bank', morning, bank(-1), { piggyBankVisible: false, piggyBankLeftTime: -1 }],
  ['a full piggy bank', morning, bank(2), { piggyBankVisible: true, piggyBankAni: true, piggyBankLeftTime: 5000 }],
  ["the festival's last day", local(9, 15), {}, { midAutumnFestivalVisible: true, fiveRechargeVisible: true, luckCatVisible: false }],
  ['the day after', local(9, 16), {}, { midAutumnFestivalVisible: false, fiveRechargeVisible: false }],
  ["the lucky cat's first day", local(10, 1), {}, { luckCatVisible: true }],
])('the home screen with %s', async (_, now, changes, shown) => {
  clock.now = now
  park.load(changes)
  expect(await park.ask(NoteName.GET_MAIN_SCENE_DATA)).toMatchObject(shown)
})

test('a piggy bank that has been filled since it was opened elsewhere is not new with the next level', () => {
  const { levelLimited, goldFull } = PiggyBankStatusType
  // The first reply sets piggyBankFirstOpen and the second clears it, so gaining a level has to
  // leave the full bank alone.
  for (const piggyBankStatus of [levelLimited, goldFull]) park.load({ level: 6, piggyBankInfos: { piggyBankStatus, endTime: morning } })
  park.player.changeLevel(1)
  expect(park.store.piggyBankInfo.status).toBe(goldFull)
})

test('only some launch scenes are reported for their award', () => {
  park.load()
  for (const sceneId of [1001, 1089]) {
    OwnerInfoManager.instance.sceneId = sceneId
    park.send(NoteName.GET_MAIN_SCENE_DATA)
  }
  // Data is asked for from two scenes, but one note is heard. The 1 is that note's body, not a
  // count or a scene id.
  expect(park.heard(NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME)).toEqual([1])
})
