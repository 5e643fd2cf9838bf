/*
 * Checks that a reply which arrives hours late leaves the game with the same knowledge as a fresh
 * load. All tests share one running game, and `begin` puts it back to a park in which each of the
 * tried actions is possible. The main test holds back one reply, lets the clock jump, delivers the
 * reply, and then compares a flat copy of the game's state before and after a reload. The last
 * test does the same with the reply that brings the whole park.
 */
import { expect, test } from 'vitest'
import type { Player } from '../../server/park/Player'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { clock } from '../engine'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, LostCentreTaskStatus, Model } from '../model/rules'
import { startGame } from '../testing/game'
import { morning } from '../testing/link'
import { offer } from '../testing/placing'
import { item } from '../testing/tiles'

/** A phone that sleeps between a tap and its answer brings the news hours later. The game then believes what a new load would say. */

const hour = 3_600_000
const game = await startGame({ park: 'empty' })
const schedule = Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)
const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)

const [diplodocus, protoceratops, child, parent, nestless, egg] = [40001, 40002, 40011, 40003, 40005, 40006]
const site = 20020

async function begin(): Promise<void> {
  // The clock is set first, since the times of the park below are reckoned from it and the test
  // before has moved it on by hours.
  clock.now = morning
  const free = { unlocked: true, dinosaur: 0, until: 0 }
  // The saved events are kept as they are, and only the bank among them is replaced.
  const { events } = await game.saved()
  await game.restart('empty', {
    level: 10,
    coins: 100_000,
    diamonds: 100,
    cardUntil: clock.now + 100 * hour,
    extraKeeperUntil: clock.now + 100 * hour,
    hatching: [free, free, free],
    breeding: [free, free],
    patrols: [free, free],
    release: { from: clock.now, dinosaur: parent, double: false },
    beast: { here: true, since: clock.now },
    lost: { task: 1, status: LostCentreTaskStatus.Achieve, until: clock.now + hour, skips: 1 },
    events: { ...events, bank: { id: 1, until: clock.now + 99 * hour, coins: 0, diamonds: 0 } },
    fighters: [{ dinosaur: parent, level: 1, xp: 0, health: 10, skills: [0, 0], rested: clock.now }],
    items: [
      ...[20001, 20002, 20003].map((hut, i) => item(hut, [32, 42 + 4 * i])),
      ...[Model.beastPalace, Model.diamondHouse, Model.diningRoom].map((model, i) => item(model, [36, 42 + 4 * i])),
      ...[Model.breedingCentre, Model.hatchingCentre].map((model, i) => item(model, [54, 42 + 4 * i])),
      ...[Model.rescueCentre, Model.lostCentre].map((model, i) => item(model, [50, 42 + 4 * i])),
      ...[diplodocus, protoceratops, nestless].map((model, i) => item(model, [42, 42 + 4 * i])),
      item(parent, [46, 42], BuildingState.hatchDone),
      item(egg, [46, 46], BuildingState.eggBuilt),
      item(site, [50, 50], BuildingState.building, -5000),
    ],
  } satisfies Partial<Player>)
}

/** When something was last looked at, what comes by chance, and what nobody asks of a site. */
const others = /dailySignStamp|FoodBuyInfoStamp|lastWatchAdTime|GiftInfo|canFeed|rescuebaby|canAcce|buildings\.1\.collect/

/** All that the game holds of the park, by where it stands. */
function held(): Map<string, unknown> {
  // Objects and maps are walked down to their plain values, and each value is kept under its
  // joined path: slot 1 of a map `breedingCentreInfo` gives `store.breedingCentreInfo.1.dinoId`.
  // An empty map or object leaves no entry at all.
  const all = new Map<string, unknown>()
  const add = (value: unknown, path: string): void => {
    if (typeof value !== 'object' || !value) all.set(path, value)
    else for (const [key, part] of value instanceof Map ? value : Object.entries(value)) add(part, `${path}.${key}`)
  }
  // The spread takes the manager's own fields and leaves out getters of its class.
  add({ ...PlayerManager.instance }, 'store')
  add(schedule.getAllBuildingLeftTime(), 'works')
  add(schedule.getAllExpandLandLeftTime(), 'land')
  add(schedule.getAllDinosaurPoliceInfo(), 'patrols')
  return all
}

/** Times can differ by some seconds, and the health that they bring with them. */
const isSame = (one: unknown, other: unknown) =>
  typeof one === 'number' && typeof other === 'number' && one > 10_000 ? Math.abs(one - other) < 20_000 : one === other

/**
 * In ms: a night is 8 * 3,600,000 = 28,800,000. It is far more than the 20,000 that `isSame` lets
 * pass, so a time that is wrong by the whole sleep can't be missed.
 */
const sleep = { night: 8 * hour, day: 24 * hour }

test.each<[path: string, time: keyof typeof sleep, act: () => unknown]>([
  ['/map/buy', 'night', () => server.expandOneLand(28, 1)],
  ['/fertility/start', 'night', () => server.makeDate(child, 1)],
  ['/arena/train', 'night', () => server.dinosaurExplore(1, parent)],
  ['/dinosaur/upgrade', 'night', () => server.upgradeDinosaur(nestless)],
  ['/dinosaur/upgrade', 'night', () => server.upgradeDinosaur(egg, 1)],
  ['/building/buy', 'night', () => offer(game, 20019).then(() => game.tap('certainBtn'))],
  ['/building/finish', 'night', () => server.finishBuildBuilding(site, 0, site)],
  ['/kitchen/feed', 'night', () => server.feedDinosaurPolice(1, 1)],
  ['/action/nian/click', 'night', () => server.clickNian()],
  ['/rescure/runbaby/run', 'night', () => server.freeDino(parent)],
  ['/getRndDiamondGift', 'night', () => server.getAwardForRandomDiamond()],
  ['/getRndDiamondGift', 'day', () => server.getAwardForRandomDiamond()],
  ['/action/adDiamond', 'day', () => server.getFreeDiamond()],
  ['/findtask/flushCD', 'day', () => server.flushLostCentreTask(true)],
  ['/kitchen/buy', 'day', () => server.buyFoodForDinosaur(1)],
  ['/action/monthlyCard/collect', 'night', () => server.getMonthCardDiamond()],
])('what %s has begun or counted a %s ago is seen so', async (path, time, act) => {
  await begin()
  // The reply must be held before the action is begun, or it could arrive before the clock jumps.
  const arrive = game.holdReply(path)
  await act()
  await game.play(100)
  // The request has had 100 ms to go out at the old time. Now the phone sleeps, and then runs for
  // two seconds more without the answer.
  clock.now += sleep[time]
  await game.play(2000)
  arrive()
  await game.play(3000)
  await game.arrive()
  // One entry with 0 means that the request was made once and accepted. A repeated or refused one
  // would make the comparison below worthless.
  expect(game.asked(path).map(({ reply }) => reply?.ret)).toEqual([0])
  expect(game.heard(NoteName.DINOSAUR_POLICE_CREATE)).toEqual([])
  // Must be taken before the reload, which replaces all that the late reply has changed.
  const here = held()
  await game.reload()
  const there = held()
  // Keys of both sides are joined, so a value that only one of them has counts as a difference
  // too. Failures list the path with both values.
  const differing = [...new Set([...here.keys(), ...there.keys()])].filter((key) => !isSame(here.get(key), there.get(key)))
  expect(differing.filter((key) => !others.test(key)).map((key) => [key, here.get(key), there.get(key)])).toEqual([])
})

test('a park that arrives a night late is asked for anew, since the clock goes by it', async () => {
  await begin()
  // Held before the way home is begun, which asks for the park.
  const arrive = game.holdReply('/login/getUserInfo')
  game.send(NoteName.BACK_HOME)
  await game.play(3000)
  clock.now += sleep.night
  arrive()
  await game.arrive()
  // A clock set by the late reply alone would be about 8 hours behind, where less than 5 seconds
  // are allowed.
  expect(Math.abs(clock.now - schedule.getServerTime())).toBeLessThan(5000)
})
