/*
 * Runs the game's clock against a simulated server, with one tick for each second of play. A test
 * starts from a fresh login, loads a park with the fields it needs, lets time pass, and then reads
 * the notes that were heard and the values in player and schedule. Ticks move the time along by
 * themselves; adding to clock.now makes a gap without ticks, as when the app is hidden or the
 * device sleeps.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { ItemEntry, OwnParkReply } from '../controller/park/replies'
import { Facade, GameProxy, SimpleCommand } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock, loader } from '../engine'
import { link, logIn, morning, type ParkTest } from '../testing/park'
import { CoinCollectionManager } from './CoinCollectionManager'
import { GameConfigManager } from './config'
import { ownStorage } from './ownStorage'
import { BuildingState, Model, DinosaurInColosseumStatus as Status } from './vo'

const config = GameConfigManager.instance
const hour = 3_600_000
let park: ParkTest
beforeEach(async () => {
  park = await logIn()
})

const item = (buildingid: number, status: BuildingState, buildendtime = 0): ItemEntry => ({
  serid: buildingid,
  buildingid,
  status,
  buildendtime,
  lastCollectTime: morning,
  x: 50,
  y: 50,
  orientation: 1,
})

/** As the home scene does, but without commands that would ask the server. */
function openPark(): void {
  class Deaf extends SimpleCommand {
    execute(): void {}
  }
  // The clock takes a registered COLLECT_COIN as the sign that the park is on screen; a test
  // further down removes it to leave the park.
  Facade.instance.registerCommand(NoteName.COLLECT_COIN, Deaf)
}

test('a day of play runs against the server, and both end with the same park', async () => {
  const { store, schedule, heard } = park
  park.load()
  park.send(NoteName.REGISTER_HOMESCENE_CMD, true)
  schedule.startCheckPoliceLoop = true
  for (const { realId, state } of store.buildings.values()) if (state !== BuildingState.storage) schedule.addNewCoinsObj(realId)
  for (let second = 0; second < 86_400; second++) {
    const asked = link.requests.length
    park.ticks(1)
    // What it asks for is sent a moment later.
    await Promise.resolve()
    // Only for the server: waiting for each half hour's announcements would take longer than the whole day.
    if (link.requests.length > asked) await link.settle()
  }
  await link.settle()
  // A precision of -3 allows less than half a second of drift over the whole day.
  expect(schedule.getServerTime() - park.reply.currentTime).toBeCloseTo(24 * hour, -3)
  expect(heard(NoteName.BUILDING_UPGRADE_TIME_OVER)).toEqual([40007])
  expect(heard(NoteName.DINOSAUR_POLICE_CREATE)).toEqual([{ id: 1, type: 0 }])
  expect(heard(NoteName.CHANGE_DAY)).toHaveLength(1)
  expect(link.requests.filter(({ reply }) => reply?.ret !== 0)).toEqual([])
  expect(link.requests.filter(({ path }) => path === '/rescure/runbaby/getinfo')).toHaveLength(1)

  // The server's own copy shows whether what the clock brought about was also reported.
  const kept = await park.ask<OwnParkReply>(NoteName.GET_USER_INFO)
  expect(kept).toMatchObject({
    feedDinosaur: store.canFeedDinosaurInfo,
    adGiftDinosaur: store.dinosaurGiftInfo,
    rescuebabynum: store.rescuebabyNumber,
    babyRunInfo: { babyid: store.freeBabyInfo.dinoId },
  })
  expect([store.canFeedDinosaurInfo.length, store.dinosaurGiftInfo.length, store.rescuebabyNumber]).toEqual([
    config.getDinosaurFeedInfoByLevel(10)?.existMaxNumber,
    config.getDinosaurGiftInfoByLevel(10)?.maxExistNumber,
    config.getStrayDinosaurInfoByLevel(10)?.maxExsitStrayCap,
  ])
  // The entries are copied first, since collecting can change the collection that is being walked.
  // Each answer must name the coins and experience that the clock had counted.
  for (const { id, cfgId, coins, exp } of [...schedule.getAllCoinsObj().values()]) {
    Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).collectCoin(cfgId, 0, id)
    await link.settle()
    expect(heard(NoteName.COLLECT_COIN_OK).at(-1)).toMatchObject([{ collectNum: coins, collectExp: exp }, id])
  }
})

test('a countdown loses a second with each tick, and the hidden time at once', () => {
  const { schedule, heard } = park
  // The 1500 of 20001 works as time left, while the others give a moment on the clock. Its second
  // tick goes past the end, and -1 marks a countdown that is over.
  park.load({
    buidingInfo: [item(20001, BuildingState.building, 1500), item(20002, BuildingState.building, morning + hour)],
    dinosaurInfo: [item(40001, BuildingState.hatching, morning + hour)],
    nurseryInfo: [{ index: 1, isunlock: true, dinasourid: 40001, endtime: morning + hour }],
  })
  park.ticks(1)
  expect(schedule.getOneBuildingLeftTime(20001)).toBe(500)
  park.ticks(1)
  expect([schedule.getOneBuildingLeftTime(20001), heard(NoteName.BUILDING_UPGRADE_TIME_OVER)]).toEqual([-1, [20001]])

  // A fifth of what is left is taken off: 3,598,000 ms become 2,878,400.
  schedule.reduceBuildingCostTime(20002)
  expect(schedule.getOneBuildingLeftTime(20002)).toBe(0.8 * (hour - 2000))
  schedule.reduceHatchTimeById(40001, morning + 12_000)
  expect([schedule.getOneHatchingInfo(1)?.leftTime, park.player.getHatchingCentreInfoById(1)?.endTime]).toEqual([10_000, morning + 12_000])

  // Only the difference between the stamps counts. It is an hour, more than either countdown has
  // left. The end of the egg is told twice, as an item and as a hatching.
  Object.assign(schedule, { stampOnHide: 5, stampOnShow: 5 + hour })
  schedule.refreshImmediately()
  park.ticks(3)
  expect(heard(NoteName.BUILDING_UPGRADE_TIME_OVER)).toEqual([20001, 20002, 40001])
  expect(heard(NoteName.HATCHING_TIME_OVER)).toEqual([40001])
})

test('a park that came while the app was hidden loses only the time since', () => {
  const { schedule } = park
  // Counted from the hiding, an hour and 5 seconds would be taken off, more than the building has.
  // The park came at morning, so 5 seconds are right.
  Object.assign(schedule, { enterBackground: true, stampOnHide: morning - hour })
  park.load({ buidingInfo: [item(20001, BuildingState.building, morning + hour)] })
  schedule.stampOnShow = morning + 5000
  schedule.refreshImmediately()
  expect(schedule.getOneBuildingLeftTime(20001)).toBe(hour - 5000)
})

test('a speed-up that is answered while the app is hidden loses the hidden time once', () => {
  const { schedule } = park
  park.load({ buidingInfo: [item(20001, BuildingState.building, morning + 2 * hour)] })
  Object.assign(schedule, { enterBackground: true, stampOnHide: clock.now })
  clock.now += 30_000
  // The answer comes 30 seconds into the hidden time, with an hour less 30 seconds to go. On
  // return 10 more seconds have passed. Taking off all 40 hidden seconds at that point would count
  // the first 30 twice and leave an hour less 70 seconds.
  schedule.reduceBuildingTime(20001, morning + hour)
  schedule.stampOnShow = clock.now + 10_000
  schedule.refreshImmediately()
  expect(schedule.getOneBuildingLeftTime(20001)).toBe(hour - 40_000)
})

test('a countdown keeps up with a screen that loses frames, and with a device that has slept without a word', () => {
  const { schedule } = park
  park.load({ buidingInfo: [item(20001, BuildingState.building, morning + 3 * hour)] })
  // Each round lasts 1.6 seconds but brings one tick, so ten rounds take 16 seconds. A precision
  // of -4 lets the countdown be less than 5 seconds off.
  for (let slow = 0; slow < 10; slow++) {
    clock.now += 600
    park.ticks(1)
  }
  expect(schedule.getOneBuildingLeftTime(20001)).toBeCloseTo(3 * hour - 16_000, -4)
  // A gap of an hour is made up exactly with the next tick: 3 hours less 1 hour, 16 seconds and 1
  // second.
  clock.now += hour
  park.ticks(1)
  expect(schedule.getOneBuildingLeftTime(20001)).toBe(2 * hour - 17_000)
})

test('a dinosaur earns by its stage, with its baby in full cycles too, and nothing on a trip', () => {
  park.load()
  const row = config.getDinosaurInfoById(40004)!
  const [one, two, three] = [row.incomeCoin_1, row.incomeCoin_2, row.incomeCoin_3].map((coins) => Math.floor(coins * 0.3))
  const coinsIn = (state: BuildingState) => park.schedule.calculateCoinAndExpCollected(40004, 99 * hour, 0, state)[0]
  // The third stage is already rounded down before the multiplier is applied, and the product is
  // rounded again. Rounding just once could give a different number of coins.
  const hatched = Math.floor(three * row.babyMultiplier)
  expect([0, 1, 2, 3, 4, 5, 6, 7, 10].map(coinsIn)).toEqual([0, one, one, two, two, three, three, hatched, 0])
  park.player.setFightDinosaurStatus(40004, Status.exploring)
  expect(coinsIn(BuildingState.hatchDone)).toBe(0)
})

test('income waits for the first steps of the tutorial, and begins anew after a quick collection', () => {
  const { schedule } = park
  const tutorial = new (class extends GameProxy {
    step = { step: 25 }
  })(ProxyName.GUIDE_PROXY)
  Facade.instance.registerProxy(tutorial)
  park.load({ buidingInfo: [item(20019, BuildingState.built), item(30001, BuildingState.built)] })
  // The method is handed to map without its object, so it must not depend on how it is called. It
  // refuses a second entry for 20019, and an instance that isn't there.
  expect([20019, 20019, 30001, 5].map(schedule.addNewCoinsObj)).toEqual([true, false, false, false])
  park.ticks(30)
  expect(schedule.getOneCoinsObj(20019)?.coins).toBe(0)
  // Step 25 still holds income back and 26 lets it run; the step is looked at afresh while the
  // clock ticks.
  tutorial.step.step = 26
  park.ticks(1)
  expect(schedule.getOneCoinsObj(20019)?.coins).toBe(2)
  // The new start is the moment of the collection, after 31 ticks, not that of the tick which
  // follows.
  schedule.updateAllBuildingInfo()
  park.ticks(1)
  expect(schedule.getOneCoinsObj(20019)).toMatchObject({ coins: 0, lastCollectedTime: morning + 31_000 })
})

test('nobody gets hungry twice, and the next waits its time after a full park has been fed', () => {
  const { heard, schedule } = park
  const { minRefreshTime, maxRefeshTime } = config.getDinosaurFeedInfoByLevel(10)!
  // 40001 is hungry already and 40005 is not far enough along, so 40002 is the one left to ask
  // for.
  const dinosaurInfo = [item(40001, BuildingState.built), item(40002, BuildingState.hatchDone), item(40005, BuildingState.eggBuilding)]
  park.load({ dinosaurInfo, feedDinosaur: [40001] })
  openPark()
  park.ticks(maxRefeshTime + 2)
  expect(new Set(heard(NoteName.MINI_GAME_CREATE))).toEqual(new Set([40002]))
  const asked = heard(NoteName.MINI_GAME_CREATE).length
  // Now all who can be hungry are, and the wait runs out without a request. Once 40001 has been
  // fed, at least minRefreshTime has to pass again.
  park.player.addOneFeedDinosaurInfo(40002)
  park.ticks(maxRefeshTime + 2)
  schedule.deleteOneCanFeedDinoInfo(40001)
  park.ticks(minRefreshTime)
  expect(heard(NoteName.MINI_GAME_CREATE)).toHaveLength(asked)
})

// Each change is a function, since park has no value yet when this table is built.
test.each<[string, () => void, boolean]>([
  ['one is stored, the next waits its time', () => park.player.updateBuilding(40001, { state: BuildingState.storage }), false],
  ['one leaves on a trip, the next waits its time', () => park.player.updateDinosaurExploreInfo(1, 40001, clock.now + 9 * hour), false],
  ['a new level allows one more, the next comes when it was due', () => (park.store.level = 12), true],
])('when a park has all the hungry that it can have and %s', (_, makeRoom, isDue) => {
  const { existMaxNumber: most, minRefreshTime, maxRefeshTime } = config.getDinosaurFeedInfoByLevel(10)!
  const dinosaurs = Array.from({ length: most + 2 }, (_, i) => 40001 + i)
  // One short of the limit, so a wait is already under way when 40001 takes the last place.
  park.load({ dinosaurInfo: dinosaurs.map((id) => item(id, BuildingState.built)), feedDinosaur: dinosaurs.slice(1, most) })
  openPark()
  park.ticks(2)
  park.player.addOneFeedDinosaurInfo(40001)
  park.ticks(maxRefeshTime + 2)
  makeRoom()
  // The wait ran out while the park was full. A raised limit lets the overdue request through, but
  // a place that became free starts a new wait of at least minRefreshTime.
  park.ticks(minRefreshTime)
  expect(park.heard(NoteName.MINI_GAME_CREATE).length > 0).toBe(isDue)
  park.ticks(maxRefeshTime - minRefreshTime + 2)
  expect(park.heard(NoteName.MINI_GAME_CREATE)).not.toEqual([])
})

test('hunger and gifts choose who is at home, and those of a dinosaur on a trip keep no other away', () => {
  const longest = Math.max(config.getDinosaurFeedInfoByLevel(10)!.maxRefeshTime, config.getDinosaurGiftInfoByLevel(10)!.maxFreshTime)
  // Trips of 100 hours keep these three away, which leaves 40006 alone at home.
  const travellers = [40001, 40002, 40003]
  park.load({
    dinosaurInfo: [...travellers, 40006].map((id) => item(id, BuildingState.built)),
    trainInfo: travellers.map((dinosaurId, i) => ({ trainId: i + 1, dinosaurId, endTime: morning + 100 * hour })),
    feedDinosaur: [40001],
    adGiftDinosaur: [40001],
  })
  openPark()
  park.ticks(longest + 2)
  for (const name of [NoteName.MINI_GAME_CREATE, NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE])
    expect(new Set(park.heard(name)), name).toEqual(new Set([40006]))
})

test('the beast is called with every second tick until it is there', () => {
  park.load({ buidingInfo: [item(Model.beastPalace, BuildingState.built)] })
  openPark()
  // Ticks 1, 3 and 5 call it; the five ticks after its arrival add nothing.
  park.ticks(5)
  park.store.nianAvailable = true
  park.ticks(5)
  expect(park.heard(NoteName.ACTIVITY_NIAN_CREATE)).toHaveLength(3)
})

test('what comes by itself waits until the park is on screen, and comes then at once', () => {
  const draw = vi.spyOn(CoinCollectionManager.instance, 'getDinosaur').mockReturnValue()
  const told = () =>
    [NoteName.ACTIVITY_ASK_FOR_NEW_FREE_DINO_INFO, NoteName.DINOSAUR_EXTRA_OUTPUT_CREATE].map((name) => park.heard(name).length)
  park.load()
  openPark()
  park.ticks(2)
  expect([told(), draw.mock.calls.length]).toEqual([[1, 0], 1])
  Facade.instance.removeCommand(NoteName.COLLECT_COIN)
  // The hour makes everything due, yet neither the ticks off screen nor those after the new load
  // set it off. The first tick after openPark brings all three.
  clock.now += hour
  // In the village, and then on the way home.
  park.ticks(5)
  park.load()
  park.ticks(5)
  expect([told(), draw.mock.calls.length]).toEqual([[1, 0], 1])
  openPark()
  park.ticks(1)
  expect([told(), draw.mock.calls.length]).toEqual([[2, 1], 2])
})

test('a date ends once and frees its parents; an unknown child only stays in its slot', () => {
  const fertilityInfo = [40011, 49999].map((ferid, i) => ({ index: i + 1, isunlock: true, ferid, ferendtime: morning + 2000 }))
  park.load({ fertilityInfo })
  expect(park.player.getFightDinosaurInfoById(40001)?.status).toBe(Status.dating)
  park.ticks(3)
  expect(park.player.getFightDinosaurInfoById(40001)?.status).toBe(Status.idle)
  // The same dates come with a second load, now already past their end, and the parents must not
  // be told again.
  park.load({ fertilityInfo })
  park.ticks(3)
  expect(park.heard(NoteName.DATING)).toEqual([40001, 40002].map((parent) => [parent, false, 0]))
  expect(park.player.getBreedingCentreInfoBySlot(2)?.dinoId).toBe(49999)
})

test('a trip brings its experience, and ends also for a dinosaur that is no fighter', () => {
  park.load({ trainInfo: [40001, 40006].map((dinosaurId, i) => ({ trainId: i + 1, dinosaurId, endTime: morning + 1500 })) })
  park.ticks(4)
  // After one tick 500 ms are left, after the second -1, for both slots. The last two ticks tell
  // nothing more.
  const told = [500, -1].flatMap((leftTime) => [1, 2].map((slot) => ({ slot, leftTime })))
  expect(park.heard(NoteName.COLOSSEUM_START_EXPLORE_REFRESH)).toEqual(told)
  expect(park.player.getFightDinosaurInfoById(40001)).toMatchObject({ status: Status.idle, exp: config.dinosaurExploreConfig[0].exp })
  expect(park.player.getDinosaurExploreInfoByDinoId(40006)).toBeUndefined()
})

test('the hurt get 200 points of health an hour, however long no tick comes', () => {
  const [hurt, well] = park.reply.fighterDino!
  const health = () => [hurt, well].map(({ dinoId }) => park.player.getFightDinosaurInfoById(dinoId)?.currentHP)
  park.load({ fighterDino: [{ ...hurt, hp: 10 }, well] })
  // 200 an hour is one point in 18 seconds, so 56 seconds give 3. After the hour and one more
  // tick, 3657 seconds have given 203, and 10 has become 213. The day after that stops at full
  // health.
  park.ticks(56)
  expect(health()).toEqual([13, well.hp])
  clock.now += hour
  park.ticks(1)
  expect(health()).toEqual([213, well.hp])
  clock.now += 24 * hour
  park.ticks(1)
  expect(health()).toEqual([hurt.hp, well.hp])
})

test('midnight brings new random diamonds; what the server tells on the new day holds', () => {
  // Two seconds before midnight UTC, so the second tick begins the new day.
  clock.now = Date.UTC(2026, 5, 11) - 2000
  park.load({ rndDiamondTimes: 10, rndDiamondGiftRewardTime: clock.now - 299_000 })
  park.ticks(2)
  expect([park.heard(NoteName.CHANGE_DAY).length, park.player.randomGemVisible]).toEqual([1, false])
  park.ticks(2)
  expect(park.heard(NoteName.RANDOM_DIAMOND_BUTTON_SET_VISIBLE)).toEqual([true])
  // A new day sets adDiamondTimes back to its maximum; the number that comes with the park has to
  // win over that.
  clock.now += 24 * hour
  park.load({ adDiamondTimes: 1 })
  expect(park.store.adDiamondTimes).toBe(1)
})

test('the diamond house has to go when its card has ended', () => {
  const monthCardInfo = { endtime: morning + 1000, lastCollectTime: morning, haveTestCard: false }
  park.load({ monthCardInfo, buidingInfo: [item(Model.diamondHouse, BuildingState.built)] })
  park.ticks(3)
  expect(park.heard(NoteName.DELETE_CONSTRUCT)).toEqual([60001, 60001])
  expect([park.schedule.getMonthCardAvailable(), park.schedule.detectionMonthCard()]).toEqual([false, false])
})

test.each([
  [15, 25 * hour, false],
  [16, 23 * hour, false],
  [16, 25 * hour, true],
])('with %i tips of coins, %i ms after the last time, the quick collection is offered: %s', (tips, ago, offered) => {
  // The last time must be stored before the load, which decides on the offer. 15 tips or 23 hours
  // are too few, even when the other condition is met.
  ownStorage.set('QuickCollectTime', String(morning - ago))
  park.schedule.countCollectTipsWith(() => tips)
  park.load()
  expect(park.store.canShowMonthPrompt).toBe(offered)
})

test('every half hour the announcements are read again; only new ones get a dot', () => {
  const today = { announcement: [{ type: 1, version: 7, startDate: '2026/1/1', endDate: '2026/12/31' }] }
  const load = vi.spyOn(loader, 'load').mockImplementation((_, done) => done?.())
  const get = vi.spyOn(loader, 'get')
  park.load()
  // Each round is half an hour and one read. The same version again gives no second dot, a read
  // without a result keeps the 7, and an empty file sets the version to 0 and clears the list.
  const versions = [today, today, undefined, {}].map((file) => {
    get.mockReturnValue(file)
    park.ticks(1800)
    return config.announcementVersion
  })
  expect(load).toHaveBeenCalledTimes(4)
  expect([versions, config.announcementConfig]).toEqual([['7', '7', '7', '0'], []])
  expect(park.heard(NoteName.SHOW_ANNOUNCEMENT_REDDOT)).toHaveLength(1)
  load.mockRestore()
  get.mockRestore()
})
