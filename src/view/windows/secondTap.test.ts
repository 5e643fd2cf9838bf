/*
 * Checks what a repeated tap on one spot does once the first tap has brought something else under
 * the finger. Helpers bring the game into a known state, note a point on the screen and tap it at
 * measured intervals; the tests then compare the requests made, or the window left on top, with
 * what the player meant. Many cases try a pause just below a limit and one just above it, so a
 * guard that is too weak fails as surely as one that is too strict. All tests share one game,
 * clock and video counter, so they rely on the restart in `beforeEach` and can't run side by side.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { commands } from 'vitest/browser'
import { methods } from '../../../host/app'
import { blankArena } from '../../../server/arena/state'
import { blankDated } from '../../../server/offers/dated/state'
import type { Fighter, Player } from '../../../server/park/Player'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, type Point, stage } from '../../engine'
import { NewBuildingFrom } from '../../model/NewBuildingFrom'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes, isDinosaurModel, Model, questions } from '../../model/rules'
import { MonthCardPrompType } from '../../model/vo'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { enterArena, fighter } from '../../testing/arena'
import { find, startGame } from '../../testing/game'
import { screen, screens } from '../../testing/home'
import { morning } from '../../testing/link'
import { showItem } from '../../testing/map'
import { layOut, offer, pickUp, type Standing } from '../../testing/placing'
import { pointOf, type Target } from '../../testing/screen'
import { forest, item, minutes, tapItem } from '../../testing/tiles'
import { beginAt, dayIn2019 } from '../../testing/tours/dated'
import { fromDrawer } from '../../testing/tours/events'
import { openSocialWindow } from '../../testing/tours/friends'
import { fromBuilding, tapping } from '../../testing/tours/steps'
import { askAside, beFree, enterAsChief, rowOf, tapBuilding } from '../../testing/union'
import { topKind, topUi } from '../../testing/windows'
import type {
  UI_CreateOrJoinUnionWin,
  UI_DinoFormationEditWin,
  UI_HatcheryCentreItem,
  UI_HomeMiniGameItem,
  UI_HomeMiniGamePanel,
  UI_UnionItem,
} from '../../ui'
import { SocialTab } from '../social/friends/SocialEvent'

/** People tap twice. What the answer to the first tap brings under the finger isn't what they mean. */

const game = await startGame()
const { built, nestBuilt, eggBuilt } = BuildingState
const raptor = 40006
/**
 * Set back to 0 by `changesOf` just before the taps, so it holds the videos of the latest call
 * only. Two calls that overlap would mix their counts.
 */
let videos = 0
/**
 * The function is taken out before the property is replaced. A wrapper that called
 * `methods.openRewardAD` instead would call itself without end.
 */
const { openRewardAD } = methods
methods.openRewardAD = (...all) => {
  videos++
  return openRewardAD(...all)
}

/** What some taps change on the server, and the videos that they start. */
async function changesOf(taps: () => Promise<unknown>): Promise<string[]> {
  // The log may already hold the requests that led up to this point, so only what comes after this
  // length belongs to the taps. With 7 requests before and 9 after, the last two are looked at.
  const before = game.requests.length
  videos = 0
  await taps()
  const asked = game.requests.slice(before).map(({ path }) => path)
  // Paths in `questions`, the event log and the fetching of chat messages aren't counted as
  // changes. Videos are appended after the paths whatever the real order was, which is why an
  // expected list has 'video' last.
  return [
    ...asked.filter((path) => !questions.has(path) && !['/eventlog', '/chat/getMsg'].includes(path)),
    ...Array<string>(videos).fill('video'),
  ]
}

/** Taps twice where something is now. */
function tapTwice(target: Target, pause: number): Promise<string[]> {
  // The place is worked out once, before the first tap. Looking the target up again for the second
  // tap would follow a button that has moved, or fail on one that is gone, while a finger stays
  // where it is. The 2500 ms at the end let late effects of the second tap get into the log before
  // `changesOf` reads it.
  const point = pointOf(target)
  return changesOf(() => game.tap(point, pause).then(() => game.tap(point, 2500)))
}

/** Edits an item with another of its kind beside it. */
async function edit(model: number): Promise<void> {
  // Item 3 is the one that can come up next when item 2 is sold or stored. Without it a second tap
  // would have nothing left to act on.
  await layOut(game, [
    [1, Model.warehouse, 43, 43],
    [2, model, 47, 47],
    [3, model, 51, 47],
  ])
  await pickUp(game, 2)
}

async function place(model: number): Promise<void> {
  // The map is emptied first, so that nothing laid out earlier is in the way of the new item. The
  // notification opens the placing directly, without a way through the shop, and 1200 ms pass
  // before a caller looks for its buttons.
  await layOut(game, [])
  game.send(NoteName.PLACE_BUILDING_ON_MAP, [model, NewBuildingFrom.SHOP])
  await game.play(1200)
}

/**
 * Grows through the whole run and is never set back, so no login code is used twice: the first
 * call of `ask` uses 20000001 and 20000002, the next one 20000003 and 20000004.
 */
let strangers = 0

/** Two other real players ask for something. */
async function ask(path: string, fields: object): Promise<void> {
  // Two askers are needed, because the tests check whether a second tap reaches the next request
  // in the list. They act beside the game under their own session ids, and the level is set before
  // the request is made.
  for (const _ of ['one', 'another']) {
    const { sid, userId } = await askAside('/login/changeCode', { code: `${20_000_000 + ++strangers}.bob` })
    await commands.changePlayer(Number(userId), clock.now, { level: 9 })
    await askAside(path, { sid: String(sid), ...fields })
  }
}

async function openRequests(): Promise<void> {
  await ask('/friend/req', { invitedCode: OwnerInfoManager.instance.userId })
  await openSocialWindow(game)
  await game.tap(`viewTab_${SocialTab.requests}`)
}

async function openApplicants(): Promise<void> {
  // The tribe has to exist before anyone can apply to it: its id is read from the saved player for
  // the requests. The hall is opened last, when both applications have been made.
  await enterAsChief(game)
  await ask('/guild/joinReq', { id: (await game.saved()).union.id })
  await tapBuilding(game, 'unionHall')
  await game.tap('manageBtn')
}

/**
 * Gives a function instead of the button, since the row exists only after the case's `reach` has
 * opened the list. The tests call it at that moment.
 */
const firstOf = (list: string, button: string) => () => rowOf(list, 0).child(button)!

async function openFeeding(): Promise<void> {
  // The model is picked from the buildings of the game that is running, so a started game must be
  // there already, as `beforeEach` provides. The restart then makes that same dinosaur hungry.
  const dinosaur = PlayerManager.instance.buildings.find(({ cfgId }) => isDinosaurModel(cfgId))!.cfgId
  await game.restart('started', { hungry: [dinosaur] })
  game.send(NoteName.MINI_GAME_START, [dinosaur, -1])
  await game.play(1000)
}

/**
 * Finds the card whose icon has the same address as the one on the board, and scrolls the list to
 * it so that it can be tapped. The feeding case calls this twice: once while getting ready,
 * followed by 400 ms for the scrolling, and once more to get the target itself.
 */
function wantedCard(): UI_HomeMiniGameItem {
  const { m_board, m_content } = find('miniGamePanel') as UI_HomeMiniGamePanel
  const cards = Array.from({ length: m_content.m_list.count }, (_, i) => m_content.m_list.childAt(i) as UI_HomeMiniGameItem)
  const index = cards.findIndex(({ m_icon }) => m_icon.url === m_board.m_icon.url)
  m_content.m_list.scrollTo(index)
  return cards[index]
}

/**
 * Coins and diamonds are given so that a second tap which slips through has something to spend and
 * shows up in the log. With an empty purse it could go unnoticed.
 */
const raise = (state: BuildingState) =>
  game.restart('empty', { items: [item(raptor, [47, 47], state)], coins: 9000, diamonds: 900, level: 6 })
const hatchery = item(Model.hatchingCentre, [43, 43])
/**
 * The array counts from 0 but the buttons from 1: `slots[1]` belongs to `slot_2`. One object is
 * made per slot, and cases that need a different one copy it first.
 */
const slots = [0, 1, 2].map(() => ({ unlocked: true, dinosaur: 0, until: 0 }))
const openHatchery = (state: BuildingState, slot: number) =>
  game
    .restart('empty', { items: [item(raptor, [47, 47], state), hatchery], hatching: slots, coins: 9000, diamonds: 900, level: 6 })
    .then(() => tapping('dinosaur', 'hatchery', `slot_${slot}/slotBtn`)(game))

/** Drags a building site to where its own row of buttons will come up, and gives the place. */
async function siteBelowItsButtons(): Promise<Point> {
  // Ten minutes of work are left, so the site still offers to be finished for diamonds. The first
  // selection serves only to learn where that button comes up; the site is then dragged to this
  // point and must be unselected again, or the first tap of the test wouldn't be the one that
  // selects it.
  await game.restart('empty', { items: [item(20002, [47, 47], BuildingState.building, 10 * minutes)], diamonds: 900 })
  await tapItem(game, 20002)
  const button = pointOf('finishNowBtn')
  await game.drag(await showItem(game, 20002), button)
  // The ground selects nothing.
  await game.tap({ x: 400, y: 300 })
  return button
}

/**
 * Each case names how to get there, what to tap first and the full list of changes that both taps
 * together may cause. Where `first` is undefined, `reach` itself gives the point. An empty list
 * means that neither tap may change anything on the server.
 */
const cases: [name: string, reach: () => Promise<unknown>, first: string | (() => Target) | undefined, changes: string[]][] = [
  ['beginning to feed', openFeeding, 'feedBtn', []],
  [
    'feeding',
    () =>
      openFeeding()
        .then(() => game.tap('feedBtn'))
        .then(wantedCard)
        .then(() => game.play(400)),
    wantedCard,
    [],
  ],
  [
    'clearing forest',
    () => game.restart('empty', { coins: 900, diamonds: 900 }).then(() => tapItem(game, forest(34))),
    'expendBtn',
    ['/map/buy'],
  ],
  [
    'laying an egg in the list',
    () => openHatchery(nestBuilt, 1),
    () => rowOf<UI_HatcheryCentreItem>('listPanel/list', 0).m_btn,
    ['/dinosaur/upgrade'],
  ],
  ['hatching in the third slot', () => openHatchery(eggBuilt, 3), 'displayPanel/btn', ['/dinosaur/upgrade']],
  [
    'hiring without food',
    () => game.restart('started', { patrolFood: 0 }).then(() => fromBuilding(game, Model.diningRoom, 'dinnerBtn')),
    () => rowOf('DinosaurDinnerWin/list', 1).child('unlockBtn')!,
    [],
  ],
  ["the arena's food", () => enterArena(game), 'addFoodBtn', []],
  ['building a nest', () => raise(built).then(() => tapItem(game, raptor)), 'upgrade_buildNestBtn', ['/dinosaur/upgrade']],
  ['laying an egg', () => raise(nestBuilt).then(() => tapItem(game, raptor)), 'upgrade_layEggBtn', ['/dinosaur/upgrade']],
  [
    'trading too few cakes',
    () =>
      beginAt(game, dayIn2019(9, 14), { dated: { ...blankDated(), moonCakes: 1 } }).then(() => fromDrawer(game, 'midAutumnFestivalBtn')),
    'exchangeBtn_2',
    [],
  ],
  ['selecting a building site', siteBelowItsButtons, undefined, []],
  [
    'throwing a member out',
    async () => {
      await enterAsChief(game)
      await tapBuilding(game, 'unionHall')
      await game.tap(rowOf('memberList', 1))
      await game.tap('outBtn')
    },
    'yesBtn',
    ['/guild/forceExit'],
  ],
]

const openKitchen = () => fromBuilding(game, Model.diningRoom, 'kitchenBtn')
const firstMeal = () => rowOf('DinosaurKitchenWin/list', 0)
const openAltar = () => enterAsChief(game).then(() => tapBuilding(game, 'unionAltar'))
/**
 * `more` overrides the fighter and `fields` the player, as both are spread last. The large `xp`
 * and the 100 tickets leave enough for a second raise, so a raise that is missing from the log was
 * held back by the tap and not by the price. `wait` is the time left after the tap that opens the
 * window.
 */
async function openFighter(more: Partial<Fighter> = {}, fields: Partial<Player> = {}, wait?: number): Promise<void> {
  await game.restart('empty', {
    items: [item(raptor, [47, 47], BuildingState.hatchDone), item(Model.arena, [43, 43])],
    fighters: [{ ...fighter(raptor), xp: 100_000, ...more }],
    tickets: 100,
    ...fields,
  })
  await tapItem(game, raptor)
  await game.tap('dinosaurLevelUpBtn', wait)
}

const openPrompt = (type: MonthCardPrompType) => () => windows.openWindow(ViewType.monthCardPrompt, false, { type, id: 34 })
const openServiceGift = () => windows.openWindow(ViewType.customerServiceRewardDisplayWin, false, 10, 2000, 5, 0)

async function selectLamp(): Promise<void> {
  // Below the level of the daily tasks, whose popups would come between.
  await layOut(game, [[2, 20019, 47, 47]], { level: 6 })
  // A walker could take the tap.
  game.send(NoteName.MAP_SELECT_BUILDING, [2, -1])
  await game.play(1200)
}

/** Work of which there is more: where the finger is, the next of the same comes up. */
const rows: [name: string, reach: () => Promise<unknown>, first: string | (() => Target), path: string][] = [
  ['selling', () => edit(20019), 'sellBtn', '/building/sell'],
  ['storing', () => edit(20019), 'recycleBtn', '/store/putin'],
  ['declining a friend', openRequests, firstOf('inviteList/list', 'disagreeBtn'), '/friend/response'],
  ['accepting a friend', openRequests, firstOf('inviteList/list', 'agreeBtn'), '/friend/response'],
  ['declining an applicant', openApplicants, firstOf('reqList', 'noBtn'), '/guild/joinResponse'],
  ['accepting an applicant', openApplicants, firstOf('reqList', 'yesBtn'), '/guild/joinResponse'],
  ['buying a decoration', () => place(30001), 'certainBtn', '/building/buy'],
  ['giving coins to the tribe', openAltar, 'goldBtn', '/guild/donate/buy'],
  ['giving diamonds to the tribe', openAltar, 'diamondBtn', '/guild/donate/buy'],
  ['raising a skill', () => openFighter(), 'skillFrame1/skillLevelUpBtn', '/arena/dinosaur/skillLevelUp'],
  ['raising a fighter', () => openFighter(), 'levelUpBtn', '/arena/dinosaur/levelUp'],
]

// Cases such as the cake festival are played on another date, so the clock is put back before the
// restart. The promise is returned to make vitest wait until the game is up.
beforeEach(() => {
  clock.now = morning
  return game.restart('started')
})

// Three pauses, because a second tap can arrive before the answer, while the new buttons come in,
// or when they have just settled. The expected list stays the same for all of them.
describe.each([150, 400, 900])("a second tap after %i ms doesn't count for what follows", (pause) => {
  test.each(cases)('%s', async (_, reach, first, changes) => {
    const place = await reach()
    // The target is worked out only now, after `reach`, because most of these buttons don't exist
    // before. The whole list is compared, so an unexpected purchase or video fails the test as
    // well as a repeated one.
    expect(await tapTwice(typeof first === 'function' ? first() : (first ?? (place as Point)), pause)).toEqual(changes)
  })
})

// Here the second tap would do the same work on the next item. At 250 ms it is taken for a double
// tap and dropped, at 400 ms it counts, so selling must give `['/building/sell']` in the first
// case and the same path twice in the second.
describe.each([
  [250, 1],
  [400, 2],
])('of two taps with %i ms between them %i count for', (pause, count) => {
  test.each(rows)('%s', async (_, reach, first, path) => {
    await reach()
    expect(await tapTwice(typeof first === 'function' ? first() : first, pause)).toEqual(Array(count).fill(path))
  })
})

/** Taps a spot again and again. */
async function tapOn(target: Target, times: number, pause: number): Promise<void> {
  // As in `tapTwice`, the place is taken once. The pause also follows the last tap, so 3 taps at
  // 450 ms take 1350 ms in all.
  const point = pointOf(target)
  for (let i = 0; i < times; i++) await game.tap(point, pause)
}

/** A defeat that can be avenged. */
const defeat = { id: 1, type: 2, winStatus: 1, addHonor: 0, canRevenge: true, logTime: morning, oppNickname: '强盗' }

/** How long something takes to slide to its place, and to be seen there. */
const [panel, window, page] = [600, 800, 400]

/** What spends something, gives it up or can't be undone, and comes up after a tap elsewhere. */
const hasty: [name: string, reach: () => Promise<Target>, button: string, change: string, seenAfter: number][] = [
  ['land', () => game.restart('empty', { coins: 900 }).then(() => showItem(game, forest(34)!)), 'expendBtn', '/map/buy', panel],
  [
    'diamonds for a building site',
    () =>
      game
        .restart('empty', { items: [item(20002, [47, 47], BuildingState.building, 10 * minutes)], diamonds: 900 })
        .then(() => showItem(game, 20002)),
    'finishNowBtn',
    '/building/diamondfinish',
    panel,
  ],
  [
    'an item',
    async () => {
      await selectLamp()
      // It has been edited before.
      await tapping('editBtn', 'cancelBtn')(game)
      // Leaving the edit isn't relied on to leave the lamp selected, so it is selected anew.
      // `reach` stops short of the tap: it returns the button, and the test does the tapping with
      // its own pause.
      game.send(NoteName.MAP_SELECT_BUILDING, [2, -1])
      await game.play(1200)
      return 'editBtn'
    },
    'sellBtn',
    '/building/sell',
    panel,
  ],
  [
    'diamonds for a nest in a window',
    async () => {
      // A copy is locked, since `slots` is shared with the other hatchery cases. The 900 diamonds
      // make the purchase possible.
      const locked = { ...slots[1], unlocked: false }
      await game.restart('empty', { items: [hatchery], hatching: [slots[0], locked, slots[2]], diamonds: 900, level: 6 })
      await tapItem(game, Model.hatchingCentre)
      return 'hatcherBtn'
    },
    'slot_2/slotBtn',
    '/dinosaur/nursery/buy',
    window,
  ],
  [
    "a friend's request",
    async () => {
      await game.restart('started')
      await ask('/friend/req', { invitedCode: OwnerInfoManager.instance.userId })
      await openSocialWindow(game)
      return `viewTab_${SocialTab.requests}`
    },
    'disagreeBtn',
    '/friend/response',
    page,
  ],
  [
    'a place in a tribe',
    async () => {
      await game.restart('started')
      await beFree(game)
      await game.tap('union', 1600)
      const { m_input, m_unionList } = topUi() as UI_CreateOrJoinUnionWin
      // The search is for a name that the list itself shows, so there is a result with a button to
      // join. The text must be in the field before the test taps 'searchBtn'.
      m_input.text = (m_unionList.m_list.childAt(1) as UI_UnionItem).m_nicknameText.text
      return 'searchBtn'
    },
    'joinBtn',
    '/guild/joinReq',
    page,
  ],
  [
    'the only revenge',
    async () => {
      await enterArena(game, { arena: { ...blankArena(), log: [defeat] } })
      // The reply is prepared beforehand, so no real fight has to follow. The case looks only at
      // whether the request was sent, and a refused one is in the log as well.
      game.answerNext('/arena/warLog/revenge', { ret: codes.late })
      return 'tab_record'
    },
    'revengeBtn',
    '/arena/warLog/revenge',
    page,
  ],
  [
    "the chief's office",
    async () => {
      await game.restart('started')
      await enterAsChief(game)
      await tapBuilding(game, 'unionHall')
      await game.tap(rowOf('memberList', 1))
      await game.tap('appointmentBtn', 1600)
      return topUi().child('n2')!
    },
    'okBtn',
    '/guild/changeJob',
    page,
  ],
]

test.each(hasty)('a tap meant for what stood there before never costs %s', async (_, reach, button, change, seenAfter) => {
  // A first, unhurried round only shows where the dangerous button comes up. Its place can't be
  // known earlier, because it isn't there until the first tap has worked.
  await game.tap(await reach())
  const place = pointOf(button)
  // For a panel, seen after 600 ms, the second tap comes at 500 and at 650 ms. The first must
  // change nothing, the second must cause exactly the one change, which proves that the tap really
  // hits the button.
  for (const pause of [seenAfter - 100, seenAfter + 50]) {
    // `reach` runs outside `changesOf`, so the requests that it makes on the way aren't counted.
    const first = pointOf(await reach())
    const changes = await changesOf(() => game.tap(first, pause).then(() => game.tap(place, 2500)))
    expect(changes, `${pause} ms`).toEqual(pause > seenAfter ? [change] : [])
  }
})

/** Windows as they open by themselves, and what closes them; with the ms after which it does. */
test.each<[name: string, open: () => void, button: string, closesAfter: number]>([
  ['costs nothing', () => windows.openWindow(ViewType.settingWin), 'close', 450],
  ["gives up a dinosaur's gift", () => windows.openWindow(ViewType.dinosaurGiftWin, false, raptor), 'close', window],
  ["gives up the customer service's second gift", openServiceGift, 'close', window],
  ["gives up the customer service's second gift", openServiceGift, 'sure', window],
  ['buys land at its full price', openPrompt(MonthCardPrompType.TIME), 'closeBtn', window],
  ['leads on to the keepers', openPrompt(MonthCardPrompType.KEEPER), 'closeBtn', 450],
])('a window that %s is closed no sooner than that is seen', async (_, open, button, closesAfter) => {
  // Opened once just to measure where the button is when the window has come to rest.
  open()
  await game.play(1200)
  const place = pointOf(button)
  for (const pause of [closesAfter - 100, closesAfter + 50]) {
    // Removes the window of the measuring round, or the one that survived the early tap. Otherwise
    // the count below could be 1 because of an old window.
    windows.clearViews()
    open()
    await game.play(pause)
    // No time passes between the tap and the count. For a limit of 800 ms the window must still be
    // there after a tap at 700 ms and be gone after one at 850 ms.
    await game.tap(place, 0)
    expect(windows.getViewSize(), `${pause} ms`).toBe(pause > closesAfter ? 0 : 1)
  }
  // Gives the server's answers time to come in before the refusals are collected.
  await game.play(200)
  // This park has neither the gift nor the land.
  game.takeRefusals()
})

test('a press on what has just come feeds a fighter no second portion', async () => {
  await openFighter({ health: 100 }, { fightFood: 20 })
  const place = pointOf('feedBtn')
  // The window is opened a second time, now with only 500 ms after the tap. The press begins then
  // and is let go 400 ms later, at 900 ms, when the window has had its 800 ms. So it is the
  // beginning of the press that has to decide, not its end.
  await openFighter({ health: 100 }, { fightFood: 20 }, 500)
  stage.touches.down(place.x, place.y)
  await game.play(400)
  stage.touches.up(place.x, place.y)
  await game.play(1000)
  expect(game.asked('/arena/dinosaur/feed')).toEqual([])
})

/** What comes up where the finger is, and costs nothing. */
test.each<[name: string, reach: () => Promise<unknown>, first: string, acts: () => boolean]>([
  ['the dinosaurs after a placing is cancelled', () => place(30001), 'cancelBtn', () => topKind() === 'dinosaurShop'],
  ['the confirmation of an edit after its beginning', selectLamp, 'editBtn', () => screen() !== screens.editing],
])('whoever taps twice by habit never means %s, but whoever has seen it does', async (_, reach, first, acts) => {
  // At 200 and 350 ms the second tap must be ignored, at 850 ms it must work. `acts` reads the
  // screen because neither effect needs a request that could be looked for in the log.
  for (const pause of [200, 350, 850]) {
    await reach()
    const spot = pointOf(first)
    await game.tap(spot, pause)
    await game.tap(spot)
    expect(acts(), `${pause} ms`).toBe(pause > 800)
  }
})

test('nor does a folding drawer begin a video under the finger', async () => {
  await game.restart('started')
  const ground = { x: 323, y: 17 }
  // Tapping the ground folds the drawer, which moves the video button. This round finds out where
  // it ends up, and each round below starts from a fresh game with the drawer as it was.
  await game.tap(ground)
  const place = pointOf('freeDiamondBtn')
  for (const [pause, changes] of [
    [250, []],
    [400, ['/action/adDiamond', 'video']],
  ] as const) {
    await game.restart('started')
    expect(await changesOf(() => game.tap(ground, pause).then(() => game.tap(place, 2500)))).toEqual(changes)
  }
})

// The two taps are 36 apart, 18 to either side of the middle, and 200 ms after each other. A guard
// that compared exact points would take them for two separate wishes.
test('nor does a thumb that wanders pay diamonds for the nest that it has just begun', async () => {
  await openHatchery(built, 1)
  const { x, y } = pointOf(rowOf<UI_HatcheryCentreItem>('listPanel/list', 0).m_btn)
  await game.tap({ x: x - 18, y }, 200)
  await game.tap({ x: x + 18, y }, 1500)
  expect([game.asked('/dinosaur/upgrade').length, game.asked('/dinosaur/diamondfinish')]).toEqual([1, []])
})

test('no second video begins before the window that a late answer brings', async () => {
  await fromDrawer(game, 'dailySignBtn')
  await game.tap('close', 2000)
  const button = pointOf('freeDiamondBtn')
  // Must be set before the tap that asks, or the answer would already be on its way.
  const arrive = game.holdReply('/action/adDiamond')
  const taps = async () => {
    await tapOn(button, 2, 700)
    arrive()
    await game.settle()
    // The touch follows the answer with no time played in between, so the window that the answer
    // brings can't have been seen yet. Three touches in all may lead to one request and one video.
    stage.touches.down(button.x, button.y)
    stage.touches.up(button.x, button.y)
    await game.play(1500)
  }
  expect(await changesOf(taps)).toEqual(['/action/adDiamond', 'video'])
})

test.each<[name: string, reach: () => Promise<unknown>, button: () => Target, path: string]>([
  [
    'coins',
    () => layOut(game, []).then(() => game.tap('addCoin')),
    () => topUi().children.find(({ name }) => name === 'ShopBtn_3')!,
    '/shop/buyGold',
  ],
  ['tickets', () => openFighter().then(() => tapping('addSkillPointBtn')(game)), () => 'buy', '/arena/dinosaur/buySkillTicket'],
  ['a fight', () => enterArena(game), () => 'startFightBtn', '/arena/fight'],
])('a tap that comes before the answer to another can be seen buys %s once', async (_, reach, button, path) => {
  await reach()
  const point = pointOf(button())
  const arrive = game.holdReply(path)
  await game.tap(point, 100)
  // The answer is taken in, yet no time is played before the next touch. Merely waiting for the
  // reply to arrive is therefore not enough as a guard: the player must have had a chance to see
  // it.
  arrive()
  await game.settle()
  stage.touches.down(point.x, point.y)
  stage.touches.up(point.x, point.y)
  await game.play(2500)
  expect(game.asked(path)).toHaveLength(1)
})

describe.each([450, 1200])('whoever taps every %i ms until he has seen a late answer', (pause) => {
  test.each<[name: string, reach: () => Promise<unknown>, button: string | (() => Target), path: string]>([
    ['buys one meal', openKitchen, firstMeal, '/kitchen/buy'],
    ['gives the tribe one gift', openAltar, 'diamondBtn', '/guild/donate/buy'],
    ['sells the one item', () => edit(20019), 'sellBtn', '/building/sell'],
    ['answers one request', openRequests, firstOf('inviteList/list', 'disagreeBtn'), '/friend/response'],
    ['turns one applicant away', openApplicants, firstOf('reqList', 'noBtn'), '/guild/joinResponse'],
  ])('%s', async (_, reach, button, path) => {
    await reach()
    const point = pointOf(typeof button === 'function' ? button() : button)
    const arrive = game.holdReply(path)
    const [late, seen] = [1500, 2400]
    // Time goes in steps of 50. With a pause of 450 the taps fall at 0, 450, 900, 1350, 1800 and
    // 2250, the last two after the answer at 1500; with 1200 they fall at 0 and 1200, both before
    // it.
    for (let time = 0; time < seen; time += 50) {
      if (time === late) arrive()
      if (time % pause === 0) await game.tap(point, 0)
      else await game.play(50)
    }
    expect(game.asked(path)).toHaveLength(1)
    // The first tap after the loop still belongs to the series and mustn't count. After it come
    // 2500 ms of rest, and the next tap is a new wish that must go through, so the guard can't
    // simply stay shut.
    await tapOn(point, 1, 2500)
    expect(game.asked(path)).toHaveLength(1)
    await tapOn(point, 1, 2500)
    expect(game.asked(path)).toHaveLength(2)
  })
})

test.each([2, 3, 5])('whoever taps on while an egg is laid into the hatchery for %i taps pays no diamonds for it', async (taps) => {
  await openHatchery(eggBuilt, 3)
  const point = pointOf('displayPanel/btn')
  const arrive = game.holdReply('/dinosaur/upgrade')
  // With 2, 3 or 5 taps the answer is kept back for about 1100, 1550 or 2450 ms. One more tap
  // follows 200 ms after it, when the spot may already offer to finish the egg for diamonds.
  await tapOn(point, taps, 450)
  await game.play(200)
  arrive()
  await game.play(200)
  await tapOn(point, 1, 2500)
  expect([game.asked('/dinosaur/upgrade').length, game.asked('/dinosaur/diamondfinish')]).toEqual([1, []])
})

describe('whoever taps one spot on purpose is as quick as ever', () => {
  test('laying a path, tile by tile', async () => {
    // At 250 ms the decoration 30001 above is bought just once, but for the path 31001 all four
    // taps must count. A guard for all goods alike would break one of the two tests.
    await place(31001)
    await tapOn('certainBtn', 4, 250)
    expect(game.asked('/building/buy')).toHaveLength(4)
  })

  test('laying a path from the warehouse on a slow line', async () => {
    const stored = { state: BuildingState.storage }
    await layOut(
      game,
      [1, 2, 3].map((id): Standing => [id, 31001, 0, 0, stored]),
      { lastId: 3 },
    )
    await offer(game, 31001, NewBuildingFrom.WAREHOUSE, 1, BuildingState.built)
    const point = pointOf('certainBtn')
    // While the answer is kept back, the three taps make one request between them. The tap 300 ms
    // after the answer makes the second, so a slow line delays the next tile but doesn't block it.
    const arrive = game.holdReply('/store/takeout')
    await tapOn(point, 3, 450)
    arrive()
    await game.play(300)
    await game.tap(point)
    expect(game.asked('/store/takeout')).toHaveLength(2)
  })

  test('buying the same goods again', async () => {
    await openKitchen()
    // The reply isn't held here, so each purchase can be answered before the next tap. That is the
    // difference from the case above in which many taps buy one meal.
    await tapOn(firstMeal(), 3, 150)
    expect(game.asked('/kitchen/buy')).toHaveLength(3)
  })

  test.each([450, 500, 550])('opening a shop from a window that still swings, after %i ms', async (pause) => {
    await game.tap('dinosaur')
    const { width, height } = find('dino_normal')!
    // Taken while the shop window is open and at rest, since the card is gone after 'close'.
    // `toStage` turns the card's own coordinates into those of the screen, where touches are
    // given.
    const lowerPart = find('dino_normal')!.toStage(width / 2, height - 10)
    await game.tap('close')
    const menu = pointOf('dinosaur')
    // A trackpad presses and lets go at once.
    for (const [{ x, y }, wait] of [
      [menu, pause],
      [lowerPart, 1200],
    ] as const) {
      stage.touches.down(x, y)
      stage.touches.up(x, y)
      await game.play(wait)
    }
    expect(topKind()).toBe('normalDinoShop')
  })

  test('leaving one window after another', async () => {
    await openHatchery(nestBuilt, 1)
    expect(topKind()).toBe('hatchingCentreList')
    // Both taps hit the same spot, 800 ms apart: the first leads from the list to the hatchery,
    // the second from there to the shop.
    await tapOn('back', 2, 800)
    expect(topKind()).toBe('dinosaurShop')
  })

  test('sorting by one thing after another', async () => {
    await enterArena(game)
    await game.tap('panel_left/editBtn')
    const { m_c_sort } = topUi() as UI_DinoFormationEditWin
    await tapOn('byAttriSortBtn', 5, 100)
    expect(m_c_sort.selectedIndex).toBe(2)
  })

  test('reading what has been achieved', async () => {
    // Three finished tasks are handed to the proxy as if the server had reported them. Each tap
    // has to close one message, so a dropped tap would leave a window on top.
    const changeTaskInfo = [3, 4, 5].map((taskid) => ({ taskid, process: 1, status: 1 }))
    Facade.instance.retrieveProxy(ProxyName.TASK_PROXY).hear({ changeTaskInfo })
    await game.play(1200)
    await tapOn('sureBtn', 3, 600)
    expect(topKind()).toBeUndefined()
  })
})
