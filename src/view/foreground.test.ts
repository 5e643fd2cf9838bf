/*
 * Checks that a game which comes back from the background agrees with one that was loaded afresh.
 * `hide` moves the clock without any frame, `beBusy` saves a park with work of many kinds, and
 * `beliefs` collects what the store, the schedule, the screen and a series of windows say. The
 * first test compares two such collections, before and after a reload; the others look at an arena
 * left open overnight and at a level gained during a visit. All share one game, one store and one
 * clock, so each test sets up the state it relies on.
 */
import { expect, test, vi } from 'vitest'
import type { Player } from '../../server/park/Player'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { ViewType } from '../core/ViewType'
import { windows } from '../core/windows'
import { clock, type Node, Words } from '../engine'
import { Component, Icon, uiOf } from '../kit'
import { GameConfigManager } from '../model/config'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, DailyTaskTarget } from '../model/rules'
import { enterArena, fighter, team } from '../testing/arena'
import { find, shown, startGame, words } from '../testing/game'
import { visit } from '../testing/tiles'
import { said, topUi } from '../testing/windows'

const hour = 3_600_000
const game = await startGame()
const store = PlayerManager.instance
const schedule = Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)

/** Puts the game into the background for a while. No frame comes meanwhile. */
async function hide(ms: number): Promise<void> {
  // The browser's own value can't be assigned, so its getter is mocked for as long as the two
  // events need it.
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const isHidden of [true, false]) {
    hidden.mockReturnValue(isHidden)
    document.dispatchEvent(new Event('visibilitychange'))
    // The clock jumps after the event for hiding and before the one for showing, so the whole
    // absence lies between them.
    if (isHidden) clock.now += ms
  }
  hidden.mockRestore()
  // Frames run again from here on, which gives the game five seconds to act on what it missed.
  await game.play(5000)
}

/** Works of every kind: most end in the night, some last longer. */
async function beBusy(): Promise<void> {
  const park = await game.change({}, 'started')
  // Seen from an absence of 8 hours, what ends after 3 is long over, while what ends after 14
  // still has about 6 to go.
  const [soon, late] = [clock.now + 3 * hour, clock.now + 14 * hour]
  // Changes the items of `park` in place, and the spread below then saves them. The started park
  // must hold each of these models, since a missing one would make Object.assign throw.
  const work = (model: number, state: BuildingState, until: number) =>
    Object.assign(park.items.find((one) => one.model === model)!, { state, until })
  work(20002, BuildingState.building, soon)
  work(20003, BuildingState.building, late)
  work(40006, BuildingState.eggBuilding, soon)
  work(40005, BuildingState.hatching, soon)
  const slot = { unlocked: true, dinosaur: 0, until: 0 }
  const plot = { open: false, speedUps: 3 }
  await game.change({
    ...park,
    hatching: [{ ...slot, dinosaur: 40005 }, slot],
    breeding: [
      { ...slot, dinosaur: 40011, until: soon },
      { ...slot, dinosaur: 40013, until: late },
    ],
    land: [...park.land, { ...plot, slot: 22, order: 4, until: soon }, { ...plot, slot: 34, order: 5, until: late }],
    patrols: [soon, late].map((until) => ({ ...slot, until })),
    trips: [{ slot: 1, dinosaur: 40004, until: soon }],
    fighters: park.fighters.map((one) => ({ ...one, health: 10 })),
    extraKeeperUntil: soon,
    cardUntil: soon,
    lost: { task: 2, status: 2, until: late, skips: 2 },
    release: { from: soon, dinosaur: 0, double: false },
    cooked: { 1: 3 },
    done: { 1: 20, 2: 1, 101: 1 },
    arena: { ...park.arena, today: { fought: 5, bought: 2, refreshed: 1, liked: [1] } },
    events: {
      ...park.events,
      today: { chests: 10, diamondVideos: 3, coinVideos: 2, guests: 1, guestRewards: [] },
      bank: { id: 2, until: soon, coins: 100, diamonds: 1 },
      signIn: { id: 2, date: new Date(clock.now).toDateString() },
    },
  } satisfies Partial<Player>)
  // The game has to start from the saved park, so that its countdowns are running before it is
  // hidden.
  await game.reload()
}

/** Of what the store holds: when something was last looked at. The sign-in's window tells the rest. */
const moments = ['dailySigned', 'dailySignStamp', 'dinoFoodBuyInfoStamp', 'lastWatchAdTime', 'lastRestoreHPTimeStamp']

/**
 * Reduces a value to plain data for toEqual. Returning undefined from the replacer drops the key
 * at whatever depth it occurs.
 */
const plain = (value: unknown) =>
  JSON.parse(
    JSON.stringify(value, (key, part) => {
      // JSON would write a Map as {}, and two different ones would then count as equal.
      if (part instanceof Map) return Object.fromEntries(part)
      return moments.includes(key) ? undefined : part
    }),
  )

/**
 * Builds the path from the root down, with a dash for a node that has no named object: a price in
 * a panel may read -/panel_right/price/.
 */
const pathOf = (node: Node | null): string => (node ? `${pathOf(node.parent)}${uiOf(node)?.name || '-'}/` : '')

/** What an object shows: the pages of its controllers, its picture, its words without the time. */
function looks(node: Node): string {
  const ui = uiOf(node)
  // A countdown differs between two looks at the same park, so the time is cut out: 剩余5:59:58
  // becomes 剩余. A text that is nothing but a time becomes empty, and `seen` then leaves it out.
  if (node instanceof Words) return node.text.replace(/\d+:\d\d:\d\d|\d+分钟/, '')
  if (ui instanceof Icon) return ui.url
  return ui instanceof Component ? ui.controllers.map(({ name, selectedIndex }) => `${name} ${selectedIndex}`).join() : ''
}

/** All that can be seen, but for the hint, which depends on what it has said since the page was opened, and the chance of hunger and gifts. */
const seen = (within?: Node) =>
  shown(within)
    .flatMap((node) => (looks(node) ? `${pathOf(node)} ${looks(node)}` : []))
    .filter((line) => !/promptBtn|tipWin|FeedMG|DinoGift/.test(line))
    .sort()

const { taskWin, dailySignWin, dinosaurKitchenWin, dinosaurDinnerWin, dinosaurExploreWin, dinosaurMatchingWin } = ViewType
const { hatchingCentre, breedCentre, activityInviteGiftWin, colosseumFormationEdit } = ViewType
const early = [taskWin, dailySignWin, dinosaurKitchenWin, dinosaurDinnerWin, dinosaurExploreWin, dinosaurMatchingWin] as const
/**
 * Each of these opens without further arguments; the invitation's window can, because its source
 * is optional.
 */
const telling = [...early, hatchingCentre, breedCentre, activityInviteGiftWin, colosseumFormationEdit] as const

/** All that the game believes of the park, and says of it. */
async function beliefs() {
  // Turns time left into a moment of ending, which stays the same while the clock runs. At server
  // time 100,000 with 20,000 ms left, and at 102,000 with 18,000 left, the result is 12. Rounding
  // to ten seconds absorbs small delays, and whatever has run out is just over, no matter since
  // when.
  const end = (ms: number) => (ms > 0 ? Math.round((ms + schedule.getServerTime()) / 10_000) : 'over')
  const ends = (left: Map<number, number>) => [...left].map(([id, ms]) => [id, end(ms)])
  const park = {
    store: plain(store),
    works: [schedule.getAllBuildingLeftTime(), schedule.getAllExpandLandLeftTime()].map(ends),
    hatching: [...schedule.getHatchingInfo().values()].map(({ dinoId, leftTime }) => [dinoId, end(leftTime)]),
    patrols: schedule.getAllDinosaurPoliceInfo().map(({ id }) => id),
    screen: seen(),
  }
  const told: Record<string, unknown> = {}
  for (const kind of telling) {
    // The windows are visited one at a time, with a wait for each to fill before it is read and
    // another for it to go, so that none is read through the remains of the one before.
    windows.openWindow(kind, false)
    await game.play(1500)
    told[ViewType[kind]] = seen(topUi().node)
    windows.disposeAll()
    game.send(NoteName.DISPOSE_ALL_WINDOW)
    await game.play(700)
  }
  return { ...park, told }
}

test('after a night in the background, the game says of its park what a new page would', async () => {
  // Months count from 0, so this is 10 June, 20:00 UTC; eight hours later the UTC date has
  // changed. The clock is set first because beBusy counts its ends from it.
  clock.now = Date.UTC(2026, 5, 10, 20)
  await beBusy()
  await game.play(3000)
  await hide(8 * hour)
  // Must be taken before the store is emptied below, as it is the side that went through the
  // background.
  const here = await beliefs()
  // Only the name comes with the login.
  Object.assign(store, new PlayerManager(), { nickname: store.nickname })
  // Fills the emptied store from the server, so anything the running game kept by mistake shows up
  // as a difference.
  await game.reload()
  await game.play(3500)
  expect(here).toEqual(await beliefs())
})

test('the arena that was left open in the evening has the prices of the new day, and well fighters', async () => {
  // Later than the first test ends, so the clock only moves forward between the two.
  clock.now = Date.UTC(2026, 5, 12, 20)
  const { arena } = await game.saved()
  await enterArena(game, {
    arena: { ...arena, today: { fought: 5, bought: 2, refreshed: 1, liked: [] } },
    fighters: team.map((model) => fighter(model, 5, 500)),
  })
  // A function, because the same open window is read twice. Nothing reopens the arena in between,
  // so it has to refresh itself.
  const prices = () => [said('DinosaurMatchingWin/tips'), said('panel_right/price'), said('feedbtn')]
  // No fights are left, a refresh costs 20, and the feeding button ends in a bar and a price.
  // After the night there are 5 fights, the refresh is free, and the button has lost its price.
  expect(prices()).toEqual(['今日剩余挑战次数:0', '20', expect.stringMatching(/\|\d+$/)])
  await hide(8 * hour)
  expect(prices()).toEqual(['今日剩余挑战次数:5', '免费', '一键喂食'])
  expect(store.purchaseFightTimes).toBe(0)
})

test("a level that is reached in a friend's park is celebrated at home", async () => {
  // getLevelData is called without its instance below, so it has to work without `this`.
  const { taskConfig, getLevelData } = GameConfigManager.instance
  const visits = [...taskConfig.values()].find(({ target }) => target === DailyTaskTarget.socialView)!
  // Both counters stand one short: a single visit completes the task, and the experience needed
  // for level 10 is missing by just one point.
  await game.restart('started', { level: 9, xp: getLevelData(9)!.needXP - 1, done: { [visits.id]: visits.condition - 1 } })
  await visit(game, {})
  await game.tap('sureBtn')
  await game.tap('visitPanel/backBtn')
  await game.arrive()
  // Read only after the way home, since the celebration has to wait until the player has arrived
  // there.
  expect(words(find('BuildingPlayerLevelUpWin/level'))).toEqual(['你达到了等级10'])
})
