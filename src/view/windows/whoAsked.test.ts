/*
 * Checks that a late answer changes only what it was asked for, and leaves alone the windows
 * opened since. In the table a reply is held back, `ask` makes the request, `meanwhile` moves on
 * to other windows, and then the reply is let in and the screen is compared with `expected`. The
 * server has already acted while the reply is held, so game and server disagree in the meantime.
 * Two tests at the end cover a reply that is lost altogether and a save that clashes with a change
 * the game hasn't heard of.
 */
import { expect, test } from 'vitest'
import type { Player } from '../../../server/park/Player'
import { NoteName } from '../../core/NoteName'
import type { List } from '../../kit'
import { CoinCollectionManager } from '../../model/CoinCollectionManager'
import { BuildingState, Model } from '../../model/rules'
import { enterArena, fighter, openArena, team } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { items } from '../../testing/home'
import { pointOf } from '../../testing/screen'
import { item, minutes, tapItem } from '../../testing/tiles'
import { tapNth } from '../../testing/tours/care'
import { beginAt, dayIn2019 } from '../../testing/tours/dated'
import { fromDrawer, raptor, young } from '../../testing/tours/events'
import { fromBuilding } from '../../testing/tours/steps'
import { said, topKind } from '../../testing/windows'

/** Between a tap and its answer the player has gone on: the answer changes what it was asked for, in whatever windows he has open by then. */

const game = await startGame()

/**
 * One after another, since a button often exists only after the tap before it.
 */
async function tapAll(...buttons: string[]): Promise<void> {
  for (const button of buttons) await game.tap(button)
}

/** No task comes in between at this level. */
const begin = (fields: Partial<Player> = {}) => game.restart('started', { level: 6, xp: 0, coins: 5000, diamonds: 300, ...fields })
/**
 * The same object fills several places in the lists of gardens and patrols, so it must not be
 * changed in place.
 */
const free = { unlocked: true, dinosaur: 0, until: 0 }

/** Sends one of the line-up on a trip. */
async function sendAway(): Promise<void> {
  // Everyone in the line-up is also a fighter of the player, so the one sent away leaves a gap in
  // `formation`. The last tap makes the request to '/arena/train'.
  await begin({ arenaTaught: true, fighters: team.map((model) => fighter(model)), formation: team })
  await fromBuilding(game, Model.arena, 'dinoExploreBtn', 'item_1')
  await tapNth(game, 'DinosaurExploreSelectItem', 1)
  await tapAll('startExploreBtn', 'confirmBtn')
}

/** Sends a pair on a date in the first garden. */
async function makeDate(): Promise<void> {
  // Just one pair is at home, so the first row of the list is the pair that goes. Both gardens are
  // free, which lets a case open the second while the first is waiting for its answer.
  const standing = [40001, 40002].map((model) => ({ model, state: BuildingState.eggBuilt }))
  await game.restart('empty', { level: 3, coins: 5000, items: items(...standing, Model.breedingCentre), breeding: [free, free] })
  await tapAll('dinosaur', 'breeding', 'slot1')
  await game.tap((find('list1') as List).childAt(0)!)
  await tapAll('dateBtn')
}

/**
 * An empty place gives an empty string, as `''.split(' ')[0]` is `''`. That is why callers can
 * count the fighters with `filter(Boolean)`.
 */
const lineUp = () => [1, 2, 3, 4].map((place) => said(`DinoFormationEditWin/dino${place}/name`).split(' ')[0])

interface Case {
  name: string
  path: string
  /** Up to the tap that asks. */
  ask(): Promise<unknown>
  /**
   * Runs while the reply is held, so it must get by without what that reply would bring.
   */
  meanwhile(): Promise<unknown>
  seen(): unknown
  expected: unknown
}

test.each<Case>([
  {
    name: 'a line-up shows in the editor that has been opened anew',
    path: '/arena/formation/setup',
    async ask() {
      await enterArena(game)
      await tapAll('panel_left/editBtn')
      // The order is changed by dragging the first fighter onto the second. The editor is then
      // closed and opened again before the answer, and must still end up showing the new order.
      await game.drag('DinoFormationEditWin/dino1', pointOf('DinoFormationEditWin/dino2'))
      await tapAll('DinoFormationEditWin/saveBtn')
    },
    meanwhile: () => tapAll('DinoFormationEditWin/backBtn', 'panel_left/editBtn'),
    seen: lineUp,
    expected: ['剑龙', '原角龙', '迅猛龙', '梁龙'],
  },
  {
    name: 'a fighter who sets out leaves the line-up that is being edited',
    path: '/arena/train',
    ask: sendAway,
    async meanwhile() {
      await tapAll('DinosaurExploreSelectWin/close')
      await openArena(game)
      await tapAll('panel_left/editBtn')
    },
    // Both places have to lose the traveller: the editor and the arena's panel behind it. The
    // search minds capitals, so 'LV.' here and 'Lv.' in the list of travellers are different
    // labels.
    seen: () => [lineUp().filter(Boolean).length, words(find('panel_left')).filter((word) => word.includes('LV.')).length],
    expected: [3, 3],
  },
  {
    name: 'a trip leaves the choice for another trip open, without the traveller',
    path: '/arena/train',
    ask: sendAway,
    meanwhile: () => tapAll('DinosaurExploreSelectWin/backBtn', 'item_2'),
    seen: () => [topKind(), words(find('DinosaurExploreSelectWin/list')).filter((word) => word.includes('Lv.')).length],
    expected: ['dinosaurExploreSelectWin', 4],
  },
  {
    name: 'a date leaves the pairs for the other garden open',
    path: '/fertility/start',
    ask: makeDate,
    meanwhile: () => tapAll('BreedCenterListWin/backBtn', 'slot2'),
    seen: topKind,
    expected: 'breedCentreList',
  },
  {
    name: 'moon cakes leave open the window in which he is about to buy more',
    path: '/action/moon/buy',
    async ask() {
      await beginAt(game, dayIn2019(9, 10))
      await fromDrawer(game, 'midAutumnFestivalBtn')
      await tapAll('buyBtn', 'buy')
    },
    meanwhile: () => tapAll('ActivityMidAutumnFestivalPurchaseSelectWin/close', 'buyBtn'),
    seen: topKind,
    expected: 'midAutumnFestivalBuyMoonCakeWin',
  },
  {
    name: 'coins for a video leave open the bonus that he has been offered since',
    path: '/building/adGold',
    async ask() {
      // The last collection is moved back by an hour, so the dinosaur has coins waiting when it is
      // tapped later on. The item is copied, not changed.
      const shelter = item(raptor, [47, 47])
      await game.restart('empty', { ...young, items: [{ ...shelter, collected: shelter.collected - 60 * minutes }] })
      CoinCollectionManager.instance.getDinosaur()
      game.send(NoteName.OPEN_COIN_SHOP)
      await game.play(1200)
      await tapAll('ad_btn')
    },
    meanwhile: () => tapAll('close').then(() => tapItem(game, raptor)),
    seen: topKind,
    expected: 'superAward',
  },
  {
    name: 'an arena that has been opened anew can be used before the first is answered',
    path: '/arena/getInfo',
    ask: () => enterArena(game),
    async meanwhile() {
      await tapAll('DinosaurMatchingWin/close')
      await openArena(game)
      await tapAll('startFightBtn')
    },
    seen: topKind,
    expected: 'dinosaurFightWin',
  },
  {
    name: 'a ranking does not turn back from its awards',
    path: '/arena/rank/getInfo',
    ask: () => enterArena(game).then(() => tapAll('rankBtn')),
    async meanwhile() {
      await tapAll('ColosseumRankWin/closeBtn')
      await openArena(game)
      await tapAll('rankBtn', 'recAwardPageBtn')
    },
    // Checked both ways, because the late ranking could bring its own panel back either over the
    // awards or in their place.
    seen: () => [find('awardPanel') !== undefined, find('rankPanel') !== undefined],
    expected: [true, false],
  },
  {
    name: 'a patrol eats before another is fed from what is left',
    path: '/kitchen/feed',
    async ask() {
      // There is a single portion, and the held request has already claimed it. A second tap on
      // 'feedBtn' must therefore open nothing above the list of patrols.
      await begin({ patrolFood: 1, patrols: [free, free, free] })
      await fromBuilding(game, Model.diningRoom, 'dinnerBtn')
      await tapAll('feedBtn', 'feed')
    },
    meanwhile: () => tapAll('feedBtn'),
    seen: topKind,
    expected: 'dinosaurDinnerWin',
  },
  {
    name: 'an egg lies in its slot before that is filled again',
    path: '/dinosaur/upgrade',
    async ask() {
      await begin()
      await tapAll('dinosaur', 'hatchery', 'slot_1/slotBtn', 'displayPanel/btn')
    },
    meanwhile: () => tapAll('slot_1/slotBtn'),
    seen: topKind,
    expected: 'hatchingCentre',
  },
])('$name', async ({ path, ask, meanwhile, seen, expected }) => {
  // The order matters: the hold must be in place before `ask`, and the reply let go only after
  // `meanwhile`. The 1500 ms then give it time to open or close something wrongly.
  const arrive = game.holdReply(path)
  await ask()
  await meanwhile()
  arrive()
  await game.play(1500)
  expect(seen()).toEqual(expected)
})

test('a date whose answer was lost closes the pairs for its garden once it comes out, also those opened since', async () => {
  game.loseReply('/fertility/start')
  await makeDate()
  await game.play(2500)
  await tapAll('BreedCenterListWin/backBtn', 'slot1')
  expect(topKind()).toBe('breedCentreList')
  // Any other request will do here: its answer lets the game learn that the date has taken place.
  // The list for the first garden then closes by itself, though it was opened after the date was
  // made.
  game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)
  await game.play(1500)
  expect(topKind()).toBe('breedCentre')
})

test('whoever saves a line-up with a fighter who is just setting out hears that it is too late', async () => {
  const arrive = game.holdReply('/arena/train')
  await sendAway()
  await tapAll('DinosaurExploreSelectWin/close')
  await openArena(game)
  await tapAll('panel_left/editBtn')
  // The editor still shows the traveller, because the answer about the trip is held, but the
  // server knows that he has left and refuses. The short wait of 300 ms catches the message while
  // it is on the screen.
  await game.tap('DinoFormationEditWin/saveBtn', 300)
  expect([words(), game.takeRefusals()]).toEqual([expect.arrayContaining(['晚了一步，情况已经变了']), ['/arena/formation/setup']])
  arrive()
  // Once the answer is in, he is gone from the editor too, and the same button now saves the
  // remaining three.
  await game.tap('DinoFormationEditWin/saveBtn')
  expect((await game.saved()).formation.filter(Boolean)).toHaveLength(3)
})
