/*
 * Runs the player's operations on a small config, with a clock that only records what it is asked
 * to count. The tests call operations and then look at the values these leave, at the countdowns
 * asked of the clock, and at the notes in the order in which they were sent. Player, clock, config
 * and notes are built anew before each test, so none builds on another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Facade, GameProxy } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { Plat } from '../platform/Plat'
import { GameConfigManager } from './config'
import { PlayerManager } from './PlayerManager'
import { PlayerProxy } from './PlayerProxy'
import type { Schedule } from './schedule'
import { BuildingState, DinosaurInColosseumStatus as Status } from './vo'

const now = 1_760_000_000_000

/** A clock that stands still and remembers what it was asked to count. */
class StillClock extends GameProxy implements Schedule {
  asked: string[] = []
  getServerTime = () => now
  addNewBuildingLeftTime = (id: number) => this.asked.push(`building ${id}`)
  addNewExpandLandLeftTime = (id: number) => this.asked.push(`land ${id}`)
  addNewHatchBuilding = (index: number) => this.asked.push(`egg ${index}`)
  addDinosaurPolice = (id: number) => this.asked.push(`patrol ${id}`)
  getAddedKeeperLeftTime = () => player.addKeeperEndTime - now
  calculateCurKeeper(): void {
    player.curKeepers = player.ownKeepers - player.usedKeepers + (this.getAddedKeeperLeftTime() > 0 ? 1 : 0)
  }
}

let player: PlayerProxy
let clock: StillClock
let notes: [name: string, body: unknown][]

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const config = new GameConfigManager()
  // The getter is replaced, so code that reads the shared instance gets these few rows.
  vi.spyOn(GameConfigManager, 'instance', 'get').mockReturnValue(config)
  config.parseConfig({
    babyDinosaurRescue: [{ level: 3, strayCap: 4 }],
    gift: [{ id: 30001, open: 1 }],
    dinosaurBuildingInfo: [40001, 40002, 40010].map((id) => ({ id, type: 5 })),
    buildingInfo: [{ id: 20001, type: 1 }],
    fertility: [{ id: 40010, source1: 40001, source2: 40002 }],
    fightDinosaur: [{ id: 40001, hpGrow: 264 }],
  })
  const facade = new Facade()
  player = new PlayerProxy(ProxyName.PLAYER_PROXY, new PlayerManager())
  clock = new StillClock(ProxyName.SCHEDULE_PROXY)
  facade.registerProxy(clock)
  notes = []
  // The callback looks up the variable on each call, so a test can start an empty list by
  // assigning one to notes.
  facade.setNotifyCallback(null, (name, body) => notes.push([name, body]))
})

test('a rise over several levels opens one window, asks for the tasks and arms the piggy bank', () => {
  player.level = 4
  player.piggyBankFirstOpen = true
  player.changeLevel(0)
  expect(notes).toEqual([])
  // From 4 to 8 in one call: the window opens for the level reached, not for those passed. The
  // piggy bank runs for 24 hours from now.
  player.changeLevel(4)
  expect(notes).toEqual([
    [NoteName.ASK_FOR_DAILY_TASK_DATA, undefined],
    [NoteName.UPDATE_PLAYER_INFO_LEVEL, 8],
    [NoteName.OPEN_LEVEL_UP_WINDOW, 8],
    [NoteName.ACTIVITY_PIGGY_BANK_SET_DISPLAY, { visible: true, ani: false, leftTime: 86_400_000 }],
  ])
  expect(player.getPiggyBankInfo()).toEqual({ status: 1, endTimeStamp: now + 86_400_000 })
  notes = []
  player.changeLevel(-1)
  expect(notes).toEqual([])
})

test('keepers at work are never more than there are, the extra one included', () => {
  // The extra keeper needs time left here, as he raises the bound from 3 to 4. Of the 5 asked for,
  // 4 go to work, and 3 - 4 + 1 = 0 are free.
  player.addKeeperEndTime = now + 1000
  player.changeOwnKeeper(3)
  player.changeUsedKeeper(5)
  expect([player.usedKeepers, player.curKeepers]).toEqual([4, 0])
  expect(notes.at(-1)).toEqual([NoteName.UPDATE_PLAYER_INFO_KEEPER, [0, 3, 1000]])
  // Owned keepers stop at 0, but those at work aren't cut down with them: the 4 stay.
  player.changeOwnKeeper(-9)
  expect([player.ownKeepers, player.usedKeepers]).toEqual([0, 4])
})

test('what can run out stays at 0, money and experience may go below', () => {
  player.changeDinosaurFoodNumber(-5)
  player.changeFightDinosaurFoodNumber(-5)
  player.changeDinoSkillPoint(-5)
  player.changeHonor(-5)
  expect([player.dinosaurFoodNumber, player.fightDinosaurFoodNumber, player.skillPoint, player.honorValue]).toEqual([0, 0, 0, 0])
  player.changeCoin(-5)
  player.changeDiamond(-5)
  player.changePlayerXp(-5)
  expect([player.coin, player.diamond, player.xp]).toEqual([-5, -5, -5])
})

test('strays gather up to the cap of the level; a level without a row has none', () => {
  player.level = 3
  // Level 3 has a cap of 4, so 9 more leave 4. Level 99 has no row: 4 + 9 = 13.
  player.changeStrayDinosaur(9)
  expect(player.rescuebabyNumber).toBe(4)
  player.level = 99
  player.changeStrayDinosaur(9)
  expect(player.rescuebabyNumber).toBe(13)
  player.changeStrayDinosaur(-20)
  expect(player.rescuebabyNumber).toBe(0)
})

test('lists of gifts, games and goods hold everything once', () => {
  for (const id of [1, 1, 2]) {
    player.addOneFeedDinosaurInfo(id)
    player.addNewDinosaurGiftInfo(id)
    player.addDailySignUnlockGoods(id)
  }
  player.deleteOneFeedDinosaurInfo(1)
  player.deleteOneFeedDinosaurInfo(7)
  const { canFeedDinosaurInfo, dinosaurGiftInfo } = player.store
  expect([canFeedDinosaurInfo, dinosaurGiftInfo, player.getDailySignUnlockGoods()]).toEqual([[2], [1, 2], [1, 2]])
})

test('a gift box is on offer where payments are possible and one follows', () => {
  const pays = vi.spyOn(Plat.instance, 'getSupportPayment').mockReturnValue(true)
  player.store.giftBuyId = 30000
  // 30001 is the one gift in the config, so it follows 30000, and nothing follows it.
  expect(player.getOneRechargeAvailable()).toBe(true)
  player.store.giftBuyId = 30001
  expect(player.getOneRechargeAvailable()).toBe(false)
  player.store.giftBuyId = 30000
  pays.mockReturnValue(false)
  expect(player.getOneRechargeAvailable()).toBe(false)
})

test('items at work are counted down, and come back from the warehouse as they were', () => {
  const { building, built, nestBuilt, hatching, storage } = BuildingState
  // Instances 1 and 2 share the model 20001. Of these states, building and hatching reach the
  // clock; built has nothing to count down.
  for (const [realId, state] of [
    [1, building],
    [2, built],
    [40001, hatching],
  ] as const)
    player.addBuilding({ realId, cfgId: realId > 40000 ? realId : 20001, state, posX: 20 })
  // For an item in storage, posX carries the state that it had before, not a place.
  player.addBuilding({ realId: 40002, cfgId: 40002, state: storage, posX: nestBuilt })
  expect(clock.asked).toEqual(['building 1', 'building 40001'])
  expect(player.getBuildingByRealId(40002)?.oldState).toBe(nestBuilt)

  player.updateBuilding(1, { state: built })
  // 99 is no item of the park, and storing it leaves no entry behind.
  for (const id of [1, 2, 99]) {
    player.updateBuilding(id, { state: storage })
    player.putBuildingToWareHouse(id)
  }
  expect(player.getStoredBuildings()).toEqual([{ buildingId: 20001, realIds: [1, 2] }])
  expect(player.getBuildingByRealId(1)).toMatchObject({ state: storage, oldState: built })
  // An entry goes away with its last instance instead of staying with an empty list.
  for (const id of [1, 2]) player.removeBuildingFromWareHouse(id)
  expect(player.getStoredBuildings()).toEqual([])
  expect([20001, 40001, 40010].map((id) => player.getBuildingExistByModelId(id))).toEqual([1, 1, -1])
  // What is in the warehouse counts here too: 40002 is still stored.
  expect(player.getBuildingsByType(5).map(({ realId }) => realId)).toEqual([40001, 40002])
})

test('land that is known keeps its place and starts no second countdown', () => {
  expect([player.getExpandLandMaxOrder(), player.getExpandLandMaxCfg()]).toEqual([0, 0])
  player.addExpandInfo({ id: 29, status: 1 })
  player.addExpandInfo({ id: 3, status: 0, order: 2, cfgId: 2, canWatchVideoLeftTimes: 3 })
  // Known land takes the new status but keeps order 2 instead of 9. The missing number of videos
  // becomes 0 and doesn't stay at 3.
  player.addExpandInfo({ id: 3, status: 1, order: 9, cfgId: 2, type: 1 })
  expect(clock.asked).toEqual(['land 29', 'land 3'])
  expect(player.getExpandLandInfoById(3)).toMatchObject({ order: 2, status: 1, canWatchVideoLeftTimes: 0 })
  expect([player.getExpandLandMaxOrder(), player.getShareExpandNumber()]).toEqual([2, 1])
})

test('finds the first hatching slot that is free, and the first that is locked', () => {
  // Slot 1 is open but holds an egg, so 2 is the first free one, although it was added before 1.
  // Once 2 is filled, -1 says that none is free.
  player.updateHatchingCentreInfo(2, true)
  player.updateHatchingCentreInfo(3, false)
  player.updateHatchingCentreInfo(1, true, 40001, now)
  expect([player.getHatchingCentreAvailableSlot(), player.getHatchingCentreUnlockSlot()]).toEqual([2, 3])
  player.updateHatchingCentreInfo(2, true, 40002, now)
  expect(player.getHatchingCentreAvailableSlot()).toBe(-1)
  expect(player.getHatchingCentreInfoByDinoId(40002)?.index).toBe(2)
})

test('a fighter is where it is needed most', () => {
  // The status is worked out when a fighter is added, so the helper adds it again before each
  // look.
  const status = (id = 40001) => {
    player.addFightDinosaurInfo({ id, level: 1, exp: 0, currentHP: 1, skillLevel_1: 1, skillLevel_2: 0, lastRestoreHPTimeStamp: 0 })
    return player.getFightDinosaurInfoById(id)?.status
  }
  expect(status()).toBe(Status.idle)
  // A date that ends right now is over; one with a millisecond left still counts. 40010 is the
  // child, and it is its parents 40001 and 40002 that are dating.
  player.updateBreedingCentreInfo(1, true, 40010, now)
  expect(status()).toBe(Status.idle)
  player.updateBreedingCentreInfo(1, true, 40010, now + 1)
  expect([status(), status(40002), status(40010)]).toEqual([Status.dating, Status.dating, Status.idle])
  // From here on several reasons hold at once, and the strongest shows: exploring, then fighting,
  // then upgrading, then dating.
  player.addBuilding({ realId: 40001, cfgId: 40001, state: BuildingState.eggBuilding })
  expect(status()).toBe(Status.upgrading)
  player.setFightDinoFormation(40001, 0, 0, 0)
  expect(status()).toBe(Status.fighting)
  player.updateDinosaurExploreInfo(1, 40001, now)
  expect(status()).toBe(Status.exploring)
  player.removeDinosaurExploreInfoById(1)
  expect(status()).toBe(Status.fighting)

  // Emptying the slot frees the parents at once: 40002 is read without being added again.
  player.updateBreedingCentreInfo(1, true)
  expect(player.getFightDinosaurInfoById(40002)?.status).toBe(Status.idle)
})

test('an opponent comes with full health', () => {
  expect(player.getAdversaryFightInfo()).toEqual({ formation: [] })
  // The incoming names differ from those kept: placeId becomes slotId, dinosaurLevel becomes
  // level. No health comes along, so it is worked out: an hpGrow of 264 at level 3 gives 1320.
  const formation = [{ placeId: 2, dinosaurId: 40001, dinosaurLevel: 3, skill1Level: 1, skill2Level: 0 }]
  player.updateAdversaryFightInfo({ nickname: '小明', level: 9, honor: 7, vipType: 1, image: 'a.png', formation })
  expect(player.getAdversaryFightInfo()).toMatchObject({
    nickName: '小明',
    vip: 1,
    formation: [{ slotId: 2, level: 3, dinosaurId: 40001, currentHP: 1320 }],
  })
})
