/*
 * Plays the event windows from tap to saved state, in one game that is started once for all tests.
 * A test sets up its player with `begin`, `game.restart` or an imported opener, taps its way
 * through, and compares the words shown, the store and what the server was asked. `game`, `store`
 * and the clock are shared, so time that one test adds can still be there in the next, and
 * deadlines are therefore counted from `clock.now`. Switches and configuration that a test changes
 * have to be put back, here through `afterEach` or `onTestFinished`.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { methods } from '../../../host/app'
import { blankEvents } from '../../../server/events/state'
import type { Player } from '../../../server/park/Player'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { text } from '../../core/text'
import { clock, storage } from '../../engine'
import type { Component, List } from '../../kit'
import { GameConfigManager } from '../../model/config'
import { dailyStamps } from '../../model/dailyStamps'
import { ownStorage } from '../../model/ownStorage'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, dailyInvitation, dayLength, Model } from '../../model/rules'
import { serverTime } from '../../model/schedule'
import { InviteSource } from '../../model/vo'
import { invitationLink } from '../../net/invitation'
import { mostTries } from '../../net/NetProxy'
import { Plat } from '../../platform/Plat'
import { enterArena } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { canTouch, screen, screens } from '../../testing/home'
import { switchOffers } from '../../testing/offers'
import { fieldsAsked, item, minutes, tapItem, tipsOf, visit, watchFlights } from '../../testing/tiles'
import { fromDrawer, openChest, openCoinBonus, openGift, openPiggyBank, openRelease, raptor, young } from '../../testing/tours/events'
import { topKind } from '../../testing/windows'
import { QRCode } from '../common/QRCode'
import { PopupManager } from '../windows/PopupManager'

const game = await startGame()
const store = PlayerManager.instance
/** Long enough for a window to take the next tap, or for an alert's answer to open one. */
const guard = 2600

afterEach(() => {
  vi.restoreAllMocks()
  // Restores the two switches that tests flip, also after a failed one; a test that stops at an
  // assertion wouldn't reach a reset of its own.
  Object.assign(game, { watchesVideos: true, seesDailyWindows: false })
})

const logged = () => game.heard(NoteName.EVENT_LOG).map((event) => (event as { name: string }).name)
/**
 * `fields` is spread last, so it wins over the zero coins and diamonds, and an `events` in it
 * would replace the merged one entirely. `events` needs to name only what differs from the blank
 * state.
 */
const begin = (events: Partial<Player['events']> = {}, fields: Partial<Player> = {}) =>
  game.restart('empty', { ...young, coins: 0, diamonds: 0, events: { ...blankEvents(), ...events }, ...fields })
/**
 * Its end is counted from the moment of the call, so move the clock before calling it, not after.
 */
const bank = (coins: number, diamonds: number) => ({ bank: { id: 1, until: clock.now + dayLength, coins, diamonds } })

/**
 * Compares both as a pair, so that a failure tells which window is open as well as which screen.
 */
function expectPark(): void {
  expect([topKind(), screen()]).toEqual([undefined, screens.normal])
}

describe('every day', () => {
  test('news, sign-in and a full piggy bank open one after the other, once, and leave the park behind', async () => {
    game.seesDailyWindows = true
    store.piggyBankAutoShowWhenLogin = false
    // Older versions didn't keep the players of a device apart.
    for (const stamp of Object.values(dailyStamps)) storage.set(stamp, String(clock.now))
    // A bank of 1000 coins is full, where 999 is not, so all three windows have a reason to open.
    await begin(bank(1000, 0))
    expect([topKind(), screen()]).toEqual(['activityAnnouncementWin', screens.window])
    expect(words().join()).toContain('每天来签到')
    await game.tap('system_tap')
    expect(words().join()).not.toContain('每天来签到')
    await game.tap('close')
    await game.tap('getBtn')
    expect(words()).toContain('获得金币x1600')
    // The player began with no coins, so 1600 is the doubled reward alone: the 1000 in the bank
    // are still unclaimed.
    expect([store.coin, logged(), store.dailySignUnlcokGoods.at(-1)]).toEqual([1600, ['双倍领取登录奖励'], Model.beastPalace])
    await game.tap('yesBtn', guard)
    expect(topKind()).toBe('piggyBankWin')
    await game.tap('close')
    expectPark()

    await game.reload()
    expectPark()
    // The bank was given one day when the test began. By now it has ended, which is why the chain
    // stops after the sign-in this time.
    await game.reload(dayLength)
    await game.tap('close')
    expect(words(find('getBtn'))).toEqual(['领取'])
    await game.tap('getBtn')
    expect(words()).toContain('恭喜解锁三角龙')
    await game.tap('yesBtn', guard)
    expectPark()
  })

  test('the news have a dot until they are read, and again when there are others', async () => {
    const hasDot = () => Boolean(find('announcementBtn/n3'))
    const config = GameConfigManager.instance
    const announcement = config.announcementConfig
    const [known] = announcement
    // The configuration is a single instance that later tests read too, so the original
    // announcements are put back even if this test fails.
    onTestFinished(() => config.readAnnouncements({ announcement }))
    ownStorage.set('readNews', '')
    await begin()
    expect(hasDot()).toBe(true)
    await game.tap('announcementBtn')
    await game.tap('close')
    await game.reload()
    expect(hasDot()).toBe(false)

    // The same entry under another version counts as unread, though its words haven't changed.
    config.readNewAnnouncements({ announcement: [{ ...known, version: 'next' }] })
    await game.play(1100)
    expect(hasDot()).toBe(true)
    await game.tap('announcementBtn')
    const tomorrow = new Date(clock.now + dayLength).toLocaleDateString('zh-CN')
    // Added while the board is open, with tomorrow as its first day. Closing the board today must
    // leave no dot, and the dot has to come back by itself once the day has changed.
    config.announcementConfig = [...config.announcementConfig, { ...known, startDate: tomorrow }]
    await game.tap('close')
    expect(hasDot()).toBe(false)
    clock.now += dayLength
    await game.play(1100)
    expect(hasDot()).toBe(true)
  })

  // The sign-in's own alert has to be answered first; the task's window, with its `sureBtn`, comes
  // after it and not in between.
  test('a task that the sign-in achieves waits for the end of the chain', async () => {
    game.seesDailyWindows = true
    clock.now += dayLength
    await begin({}, { level: 7 })
    await game.tap('close')
    await game.tap('getBtn')
    await game.tap('yesBtn', guard)
    await game.tap('sureBtn', guard)
    expectPark()
  })

  test.each([
    [70, 'monthCardWin', 'closeBtn'],
    [71, 'dailySignWin', 'close'],
  ])('with a month card that ends in %i hours, %s follows the news', async (hours, next, close) => {
    clock.now += dayLength
    // Begun while the daily windows are still off, because the end of the month card has to be in
    // the store before the chain decides what follows the news. The notification below then starts
    // the chain by hand.
    await begin()
    game.seesDailyWindows = true
    switchOffers(true, false)
    onTestFinished(() => switchOffers(false))
    store.monthCardEndTime = serverTime() + hours * 60 * minutes
    game.send(NoteName.CHECK_DAILY_SIGN_WIN)
    await game.play(1000)
    await game.tap('close')
    expect(topKind()).toBe(next)
    await game.tap(close)
    expectPark()
  })

  // Both ids end a week, as multiples of seven. The labels start again at day 1 and run to day 7,
  // but the rewards differ: after day 7 the first is 5000, after day 21 it is 10000.
  test.each([
    [7, ['5000', '解锁霸王龙']],
    [21, ['10000', '50']],
  ])('after day %i a whole week lies ahead', async (id, shown) => {
    await begin({ signIn: { id, date: '' } })
    await fromDrawer(game, 'dailySignBtn')
    expect([words(find('day_1')), words(find('day_7'))]).toEqual([
      ['第1天', shown[0]],
      ['第7天', shown[1]],
    ])
  })

  test('a video that is broken off signs nothing; a signed day stays taken until midnight', async () => {
    // Reads `enabled` before the window is closed, and closes it again so that each call starts
    // from the park.
    const canSign = async () => {
      await fromDrawer(game, 'dailySignBtn')
      const { enabled } = find('getBtn')!
      await game.tap('close')
      return enabled
    }
    await begin()
    await fromDrawer(game, 'dailySignBtn')
    game.watchesVideos = false
    await game.tap('getBtn', guard)
    // The window stays open and no request has gone out, so the same button can be tapped again as
    // soon as videos are watched to their end.
    expect([topKind(), game.asked('/activity/dailySign')]).toEqual(['dailySignWin', []])
    game.watchesVideos = true
    await game.tap('getBtn')
    await game.tap('yesBtn', guard)
    expect(await canSign()).toBe(false)
    clock.now += dayLength
    expect(await canSign()).toBe(true)
  })
})

test('only a full pig can be emptied; a lost claim can be made again, and it runs empty', async () => {
  await begin(bank(999, 10))
  await openPiggyBank(game)
  expect(words()).toEqual(expect.arrayContaining(['999/1000', '未存满', '10/10', '砸开']))
  expect([find('coinBtn')?.enabled, find('gemBtn/price')]).toEqual([false, undefined])
  // Spoils one answer only: the first tap fails and the second, on the same button, reaches the
  // server.
  game.answerNext('/activity/piggybank/reward', new Error('lost'))
  await game.tap('gemBtn')
  // The game comes to the front again after each video.
  game.send(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)
  await game.tap('gemBtn', 400)
  expect(words()).toContain('恭喜获得钻石X10')
  // The pig drains in 25 steps of 2 frames each, about 50 frames, so the bar needs this further
  // second to arrive at 0/10.
  await game.play(1000)
  expect([store.diamond, words(find('gemProgressValue')), find('gemBtn')?.enabled]).toEqual([10, ['0/10'], false])
  // The notification sent between the taps asked for the piggy bank while it was already open, and
  // must not have stacked a second one on it.
  expect(PopupManager.instance.getViewSize()).toBe(1)
})

// The openers are functions, so each player is set up when its own case runs and not while the
// table is being built.
test.each([
  ['the sign-in', '/activity/dailySign', 'getBtn', () => begin().then(() => fromDrawer(game, 'dailySignBtn'))],
  ['a full pig', '/activity/piggybank/reward', 'coinBtn', () => begin(bank(1000, 0)).then(() => openPiggyBank(game))],
  ['a gift', '/action/adGift/complete', 'awardBtn', () => openGift(game)],
  ['the release', '/rescure/runbaby/run', 'confirm', () => openRelease(game)],
])('%s pays once, and the retry says so when its first reply was lost', async (_, path, button, open) => {
  await open()
  game.loseReply(path)
  await game.tap(button, guard)
  const { coins, diamonds, items } = await game.saved()
  const shown = () => [store.coin, store.diamond, store.buildings.size]
  // The server has paid, but its reply was lost, so the game still shows the old amounts. This
  // proves that the loss took effect; without it the comparison after the retry would mean little.
  expect(shown()).not.toEqual([coins, diamonds, items.length])
  await game.tap(button, guard)
  // The retry must leave the saved state as it was, so nothing is paid twice, while the game
  // catches up with it.
  expect(await game.saved()).toMatchObject({ coins, diamonds, items })
  expect(shown()).toEqual([coins, diamonds, items.length])
})

test('a bank that ends in its open window gives way to the next one, and one that is full can still be emptied', async () => {
  const openLast = async (coins: number) => {
    // Built by hand instead of with `bank`, which lasts a day: this one ends after 8 seconds, and
    // playing 9 carries the open window past that end.
    await begin({ bank: { id: 1, until: clock.now + 8000, coins, diamonds: 0 } })
    await openPiggyBank(game)
    await game.play(9000)
  }
  await openLast(999)
  // The unfilled bank is replaced by a new one, at 0 of 1000 and with nearly 24 hours left.
  expect(words()).toEqual(expect.arrayContaining(['0/1000', expect.stringMatching(/活动剩余时间:23:59/)]))
  await openLast(1000)
  // The full bank has ended as well, yet it is still there to be claimed. Once it has been, coming
  // to the front opens nothing more.
  await game.tap('coinBtn')
  expect(store.coin).toBe(1000)
  await game.tap('close')
  game.send(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)
  expectPark()
})

// The same full bank is tried in an arena, while editing, on a visit and at last in the own park,
// and may open in the last case alone.
test('a full piggy bank opens when the game comes to the front, over nothing but the own park', async () => {
  const topInFront = () => {
    game.send(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)
    return topKind()
  }
  const full = { events: { ...blankEvents(), ...bank(1000, 0) } }
  await enterArena(game, full)
  expect(topInFront()).toBe('dinosaurMatchingWin')
  await game.restart('started', { ...young, ...full })
  game.send(NoteName.MAP_SELECT_BUILDING, [raptor, -1])
  await game.play(1000)
  await game.tap('editBtn')
  expect([screen(), topInFront()]).toEqual([screens.editing, undefined])
  await game.tap('cancelBtn')
  await visit(game, {})
  expect(topInFront()).toBeUndefined()
  // Ends the visit in the store, so that the reload brings up the own park.
  Object.assign(store, { visitId: undefined })
  await game.reload()
  expect(topInFront()).toBe('piggyBankWin')
})

describe('diamonds', () => {
  test('a chest shows what it held, and the next is offered five minutes later', async () => {
    const advert = vi.spyOn(Plat.instance, 'showInterstitialAD')
    await openChest(game)
    const before = store.diamond
    await game.tap('get')
    expect(words(find('value'))).toEqual([String(store.diamond - before)])
    await game.tap('close')
    expectPark()
    // The chest was claimed, so closing up has shown no interstitial. The second chest below is
    // closed unclaimed, and that accounts for the single call expected at the end.
    expect([find('randomAwardBtn'), advert.mock.calls]).toEqual([undefined, []])
    await game.reload(5 * minutes)
    await game.tap('randomAwardBtn')
    expect(words()).toContain('本日剩余可领取次数：9次')
    await game.tap('close')
    expect(advert).toHaveBeenCalledOnce()
  })

  test("the day's last free diamonds achieve a task", async () => {
    // Two of today's videos are already used, so the next one is the last.
    await begin({ today: { ...blankEvents().today, diamondVideos: 2 } }, { level: 7 })
    await fromDrawer(game, 'freeDiamondBtn')
    expect(words()).toContain('钻石x10')
    await game.tap('yesBtn', guard)
    await game.tap('sureBtn', guard)
    expectPark()
  })
})

describe('coins', () => {
  test("a harvest's bonus flies from its shelter", async () => {
    await openCoinBonus(game)
    const [harvest, bonus] = [store.coin, Number(words(find('mulValue')))]
    // Has to start watching before the tap, or the coins would be gone before anyone counts them.
    const flown = watchFlights()
    await game.tap('ad_btn')
    expect([store.coin - harvest, flown().coins, logged()]).toEqual([bonus, 10, ['金币奖励界面打开', '获得额外金币']])
    expectPark()
  })

  // The cases sit on both sides of the limits in `isVideoDue`: 301 seconds since the last video
  // are enough and 290 are not, and one video of his own still allows a forced one where two do
  // not.
  test.each([
    { why: 'one is due', videos: 1, pause: 301, activeTimes: 1 },
    { why: 'the last is recent', videos: 0, pause: 290, activeTimes: 0 },
    { why: 'he watches enough by himself', videos: 0, pause: 301, activeTimes: 2 },
  ])('closing the bonus forces $videos videos when $why', async ({ videos, pause, activeTimes }) => {
    await openCoinBonus(game, { level: 10, xp: 0 })
    Object.assign(store, { activeTimes, forceTimes: 0, lastWatchAdTime: clock.now - 1000 * pause })
    const video = vi.spyOn(Plat.instance, 'openRewardAD')
    game.watchesVideos = false
    // A forced video keeps the window open, so it takes one tap more than there are videos: two
    // taps for one video, the second of which closes, and a single tap for none.
    for (let taps = 0; taps <= videos; taps++) await game.tap('close', guard)
    expect(video.mock.calls).toEqual(Array(videos).fill([true]))
    expectPark()
  })

  test('whoever is short of them is told what his video has brought, not what the next is worth', async () => {
    await begin({ coinBonus: 1234 })
    game.send(NoteName.OPEN_COIN_SHOP)
    await game.play(1000)
    expect(words(find('value'))).toEqual(['1234'])
    // The alert follows a second after the window has closed, which the guard of 2600 ms covers.
    // Its 1234 comes from the reply, since by then the store may already hold the worth of the
    // next video.
    await game.tap('ad_btn', guard)
    expect([topKind(), words(find('content')), store.coin]).toEqual(['alertGoldWin', ['1234'], 1234])
    await game.tap('yesBtn')
    expectPark()
  })
})

describe("a dinosaur's gift", () => {
  test('goes into the warehouse, but not for a video that was broken off', async () => {
    await openGift(game)
    // The first video fails and the second ends unwatched. From the third tap on, the spy passes
    // calls through to the real method, so that video is watched.
    vi.spyOn(Plat.instance, 'openRewardAD').mockRejectedValueOnce(false).mockResolvedValueOnce(false)
    for (const _ of ['failed', 'not watched']) await game.tap('awardBtn')
    expect(store.buildingsStored).toEqual([])
    await game.tap('awardBtn')
    const [{ realIds }] = store.buildingsStored
    expect(words()).toContain(`数量:${realIds.length}`)
    await game.tap('close')
    expectPark()
    // A single request in all shows that the two broken videos told the server nothing.
    expect([tipsOf(raptor).includes('DinoGift'), fieldsAsked(game, '/action/adGift/complete')]).toEqual([false, [`id=${raptor}&succ=true`]])
    // A copy, because the reload could change the very objects that it is compared with.
    const stored = structuredClone(store.buildingsStored)
    await game.reload()
    expect(store.buildingsStored).toEqual(stored)
  })

  test('comes for its video, also when its window was closed while that was loading', async () => {
    await openGift(game)
    let end = (_isWatched: boolean) => {}
    // The promise runs its function at once, so `end` is already the real one when the button is
    // tapped. The video then hangs until the test ends it, with the window long closed.
    vi.spyOn(Plat.instance, 'openRewardAD').mockReturnValueOnce(new Promise((done) => (end = done)))
    await game.tap('awardBtn')
    await game.tap('close')
    expectPark()
    end(true)
    await game.play(1500)
    expect(store.buildingsStored).toHaveLength(1)
    expectPark()
  })

  // Without a warehouse the button leads to building one, and no video plays. Leaving the editor
  // again must not cost the gift; closing its window does, in the tips, the store and the saved
  // state alike.
  test('waits while there is no warehouse, and is gone once it is declined', async () => {
    await openGift(game, { withWarehouse: false })
    const video = vi.spyOn(Plat.instance, 'openRewardAD')
    await game.tap('awardBtn')
    expect(video).not.toHaveBeenCalled()
    await game.tap('buildBtn')
    expect(screen()).toBe(screens.editing)
    await game.tap('cancelBtn')
    await tapItem(game, raptor)
    await game.tap('close')
    expectPark()
    expect([tipsOf(raptor).includes('DinoGift'), store.dinosaurGiftInfo, (await game.saved()).gifts]).toEqual([false, [], []])
  })
})

describe('the release', () => {
  test('pays double, and leaves a nest that earns as the server counts', async () => {
    await openRelease(game)
    const before = store.diamond
    expect(words()).toEqual(expect.arrayContaining(['迅猛龙\n 1/1', '4', '46']))
    await game.tap('confirm')
    expectPark()
    expect([store.diamond - before, store.buildings.get(raptor)?.state, find('freeDino')]).toEqual([4, BuildingState.nestBuilt, undefined])
    clock.now += 60 * minutes
    await game.play(2000)
    // Read before collecting, as it is the game's own estimate for the hour that has passed; it
    // has to equal what the server then pays.
    const shown = Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY).getOneCoinsObj(raptor)?.coins
    game.send(NoteName.COLLECT_COIN, raptor)
    await game.settle()
    expect(shown).toBe(game.asked('/building/collect')[0].reply?.collectNum)
  })

  test('needs a baby; a video asks for another, which may be unknown', async () => {
    await openRelease(game, { state: BuildingState.eggBuilt })
    expect([words(find('dinoName')), find('confirm')?.enabled]).toEqual([['迅猛龙\n 0/1'], false])
    // Answers a single refresh with an id that the game doesn't know: no name, no double and no
    // button, but also no crash. The refresh after it gets a real answer again.
    game.answerNext('/rescure/runbaby/refresh', { ret: 0, babyid: 49999 })
    await game.tap('refreshBtn')
    expect([words(find('dinoName')), find('confirm')?.enabled, find('doubleIcon')]).toEqual([[], false, undefined])
    await game.tap('refreshBtn')
    expect(words()).toEqual(expect.arrayContaining(['迅猛龙\n 0/1', '2']))
  })

  test('asks for its baby when it is opened, if the game has heard of none by then', async () => {
    const items = [item(raptor, [47, 47], BuildingState.hatchDone), item(Model.rescueCentre, [43, 43])]
    await game.restart('empty', { ...young, items, release: { from: clock.now + 20_000, dinosaur: 0, double: false } })
    // Enough losses for two full rounds of tries: one when the release begins, the other when its
    // window is first opened. So the first opening shows the network error without a baby, and the
    // second shows the baby.
    game.loseReply('/rescure/runbaby/getinfo', 2 * mostTries)
    await game.play(20_000)
    for (const baby of [[], ['迅猛龙\n 1/1']]) {
      await game.tap('freeDino')
      expect([words(find('dinoName')), words().includes(text('net_error'))]).toEqual([baby, !baby.length])
      await game.tap('close', guard)
    }
  })
})

describe('invitations', () => {
  const row = (i: number, button: string) => ((find('list') as List).childAt(i) as Component).child(button)!

  /** Taps a button that shares, and gives the link in the shared picture. */
  async function linkOf(button: Parameters<typeof game.tap>[0]) {
    const shared = vi.spyOn(methods, 'shareScreenShoot').mockReturnValue(undefined)
    const code = vi.spyOn(QRCode, 'create')
    await game.tap(button, guard)
    // The picture is made asynchronously, so the link can be read only after the share has been
    // announced.
    await vi.waitUntil(() => game.heard(NoteName.SHARE_WX).length)
    expect(shared).toHaveBeenCalledOnce()
    return code.mock.calls[0][0]
  }

  test('each open reward has a link of its own', async () => {
    await begin({ invited: [1] })
    game.send(NoteName.OPEN_INVITE_WINDOW, InviteSource.BreederShop)
    await game.play(1000)
    expect(canTouch(row(0, 'inviteBtn'))).toBe(false)
    // Rows count from 0 and rewards from 1, so row 2 carries the link of reward 3, and the server
    // is told the same source.
    expect(await linkOf(row(2, 'inviteBtn'))).toBe(invitationLink(3))
    expect(game.asked('/system/share')).toMatchObject([{ body: expect.stringMatching(/&source=3$/) }])
    await game.tap('close')
    expectPark()
  })

  test('after them the daily ones are claimed: the first brings a keeper', async () => {
    // All four single rewards are taken, which brings up the daily ones. One guest today opens the
    // first of them and leaves the second shut.
    await begin({ invited: [1, 2, 3, 4], today: { ...blankEvents().today, guests: 1 } })
    const keepers = store.curKeepers
    await fromDrawer(game, 'shareBtn')
    expect([0, 1].map((i) => row(i, 'getAwardBtn').enabled)).toEqual([true, false])
    await game.tap(row(0, 'getAwardBtn'))
    await game.tap('yesBtn', guard)
    expect([store.curKeepers - keepers, words(row(0, 'getAwardBtn')), row(0, 'getAwardBtn').enabled]).toEqual([1, ['已领取'], false])
    expect(await linkOf('getBtn')).toBe(invitationLink(dailyInvitation))
    await game.tap('close')
    expectPark()
  })
})
