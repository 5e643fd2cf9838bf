/*
 * Checks that a late or lost server answer changes only what it is about, and leaves alone
 * whatever the player has turned to meanwhile. Each test lays out a small park, arranges for one
 * path's reply to be held or lost, makes the request, lets the player act, and then looks at the
 * screen, the selection, the player's data and the saved game. The reply has to be caught before
 * the request goes out, or it would arrive at once. The helpers return steps that run only when
 * called, so that the table can list them as data.
 */
import { expect, test } from 'vitest'
import { NoteName } from '../core/NoteName'
import { PlayerManager } from '../model/PlayerManager'
import { BuildingState, Model } from '../model/rules'
import { MiniGameQuitType } from '../model/vo'
import { startGame, words } from '../testing/game'
import { screen, screens, selected } from '../testing/home'
import { onMap, showCell } from '../testing/map'
import { dragTo, expectSettled, layOut, lifted, pickUp, type Standing } from '../testing/placing'
import { forest, minutes, plot, tapItem, tipsOf } from '../testing/tiles'
import { TileAvatarScript } from './figures/TileAvatarScript'
import { AvatarType } from './figures/TileAvatarVO'
import { TileEvent } from './items/TileEvent'

/** Between a tap and its answer the player does something else. The answer changes what it is about, and nothing that he is at by then. */

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const [bench, flowers, daisies, dinosaur] = [30002, 30001, 30003, 40002]
/**
 * The first is the id of an item in the park, the other two are numbers of land slots, which
 * `forest` turns into what can be tapped.
 */
const [site, clearedLand, busyLand] = [5, 34, 28]

/**
 * Each entry gives id, model and cell. The site's work ended at time 1, long ago, so a tap on it
 * asks to finish it. The dinosaur's id and model are the same number.
 */
const park: Standing[] = [
  [1, bench, 46, 50],
  [2, flowers, 50, 50],
  [3, daisies, 46, 46],
  [4, Model.warehouse, 44, 54],
  [site, 20001, 55, 50, { state: BuildingState.building, until: 1 }],
  [dinosaur, dinosaur, 50, 55],
]
/**
 * The first plot's time is already over, so a tap finishes it; the second has 30 minutes left and
 * can only be finished at once for diamonds. Coins start at 0, so that any found later were earned
 * in the test.
 */
const begin = () =>
  layOut(game, park, { hungry: [dinosaur], land: [plot(clearedLand, 1, -1), plot(busyLand, 2, 30 * minutes)], coins: 0, level: 5 })

const tap = (what: number) => () => tapItem(game, what)
const tapLand = (slot: number) => () => tapItem(game, forest(slot))
const press = (button: string) => () => game.tap(button)
const tapGround = async () => game.tap(await showCell(game, 42, 42))
/**
 * One step after the other, each awaited: the buttons of a step are there only once the step
 * before has opened them.
 */
const inTurn =
  (...steps: (() => Promise<unknown>)[]) =>
  async () => {
    for (const step of steps) await step()
  }
const giveUp = (item: number, button: 'sellBtn' | 'recycleBtn') => inTurn(() => pickUp(game, item), press(button))

/**
 * Both are compared, since an answer could leave the right screen open with the wrong item
 * selected, or the other way round.
 */
const sees = () => [screen(), selected()]
const nothing = [screens.normal, undefined]
const row = (what: string) => [screens.selected, what]
const meal = [screens.game, undefined]

// Whose answer is late, how he asks, what he does meanwhile, and what he then sees; what he does next, and what that leads to.
test.each([
  [
    'sells, and feeds',
    '/building/sell',
    giveUp(1, 'sellBtn'),
    inTurn(press('cancelBtn'), tap(dinosaur)),
    meal,
    press('miniGamePanel/back'),
    nothing,
  ],
  [
    'stores what stays selected, and feeds',
    '/store/putin',
    giveUp(1, 'recycleBtn'),
    inTurn(press('certainBtn'), tap(dinosaur)),
    meal,
    press('miniGamePanel/back'),
    nothing,
  ],
  ['sells, and selects another', '/building/sell', giveUp(1, 'sellBtn'), inTurn(press('cancelBtn'), tap(2)), row('item 2')],
  ['finishes a building, and taps the ground', '/building/finish', tap(site), tapGround, row(`item ${site}`), tapGround, nothing],
  ['finishes a building, and selects another', '/building/finish', tap(site), tap(2), row('item 2')],
  ['finishes land, and selects an item', '/map/finish', tapLand(clearedLand), tap(2), row('item 2')],
  ['finishes land, and selects other land', '/map/finish', tapLand(clearedLand), tapLand(busyLand), row(`land ${busyLand}`)],
  ['turns from an item to finished land', '/map/finish', inTurn(tap(2), tapLand(clearedLand)), async () => {}, nothing],
  [
    'has land finished for diamonds, and opens a window',
    '/map/diamondfinish',
    inTurn(tapLand(busyLand), press('finishNowBtn')),
    press('setting'),
    [screens.window, undefined],
    press('SettingWin/close'),
    nothing,
  ],
])('he %s', async (_, path, ask, meanwhile, still, goOn = async () => {}, after = still) => {
  // A finished building is selected by its answer if the player has only tapped the ground, but
  // not if he has chosen item 2 in the meantime. Rows that end after the fifth entry do nothing
  // further, and the second check then repeats the first.
  await begin()
  const arrive = game.holdReply(path)
  await ask()
  await meanwhile()
  arrive()
  // Time for whatever the answer sets off, so that a late change of screen or selection is caught
  // too.
  await game.play(1500)
  expect(sees()).toEqual(still)
  await goOn()
  expect(sees()).toEqual(after)
})

test('what he has sold within an edit makes room for what he holds over it, and the edit goes on', async () => {
  await begin()
  await pickUp(game, 1)
  // This move stays open within the edit, and must still be accepted at the end together with that
  // of item 3.
  await dragTo(game, 46, 53)
  const arrive = game.holdReply('/building/sell')
  await giveUp(2, 'sellBtn')()
  await pickUp(game, 3)
  // Item 2 stands on 50,50 until its sale is answered, so item 3 is held over an occupied cell.
  await dragTo(game, 50, 50)
  arrive()
  await game.play(1500)
  expect([screen(), lifted().vo.realId]).toEqual([screens.editing, 3])
  await game.tap('certainBtn')
  expect(sees()).toEqual(row('item 3'))
  // Item 2 is missing from the list because it is sold; items 1 and 3 stand where they were
  // dragged.
  await expectSettled(game, {
    1: `${bench} 46,53`,
    3: `${daisies} 50,50`,
    4: `${Model.warehouse} 44,54`,
    [site]: '20001 55,50',
    [dinosaur]: `${dinosaur} 50,55`,
  })
})

test('he taps two strays, and rearranges the park: both are rescued, and a third waits', async () => {
  // Searched anew at each call, as the figures on the map change during the test.
  const strays = () => onMap(TileAvatarScript).filter(({ vo }) => vo.avatarType === AvatarType.Help)
  await layOut(
    game,
    [
      [1, bench, 50, 50],
      [2, Model.rescueCentre, 44, 44],
    ],
    { strays: 3, coins: 0, level: 5 },
  )
  const arrive = game.holdReply('/rescure/help')
  for (const stray of strays().slice(0, 2)) {
    // Raised on the node directly, so it doesn't matter where the figure has walked to.
    stray.owner.raise(TileEvent.SELECT)
    await game.play(100)
  }
  // Begins an edit and gives it up while the rescue is still unanswered.
  await pickUp(game, 1)
  await game.tap('cancelBtn')
  arrive()
  await game.play(3000)
  const { strays: left, coins } = await game.saved()
  // Of three strays two are rescued, so one is left on the map, in the player's count and in the
  // save. The coins are compared with the save, not with a fixed sum.
  expect([strays().length, player.rescuebabyNumber, player.coin]).toEqual([1, 1, coins])
  expect(left).toBe(1)
})

test.each([
  ['is late', true],
  ['is lost', true],
  ['is lost', false],
])(
  'he taps a dinosaur whose last meal has ended, and the answer %s: it is fed once, and paid for if he has won (%s)',
  async (how, success) => {
    await begin()
    // A held reply gives back a function that lets it through. For a lost one there is nothing to
    // release, hence the optional call further down.
    const arrive = how === 'is late' ? game.holdReply('/feed/complete') : game.loseReply('/feed/complete')
    await tap(dinosaur)()
    game.send(NoteName.MINI_GAME_STOP, { id: dinosaur, success, quitType: success ? MiniGameQuitType.done : MiniGameQuitType.failed })
    await game.play(1500)
    // Without an answer the dinosaur still counts as hungry, although its meal is over.
    expect(tipsOf(dinosaur)).toContain('FeedMG')
    await tap(dinosaur)()
    // The second tap must show the notice that the network is slow, and not open another meal.
    expect([screen(), words().includes('网络有点慢，请稍候…')]).toEqual([screens.normal, true])
    arrive?.()
    await game.play(1500)
    const { coins, hungry } = await game.saved()
    // However the answer fared, the hunger is gone from the map and the save. The park began with
    // no coins, so there are some exactly if he has won.
    expect([tipsOf(dinosaur).includes('FeedMG'), hungry, player.coin, coins > 0]).toEqual([false, [], coins, success])
  },
)

test('a dinosaur that gets hungry on its way into the warehouse is fed there', async () => {
  // Nobody is hungry in this park at first; the request that follows is what makes the dinosaur
  // so.
  await layOut(game, [...park, [6, Model.diningRoom, 42, 46]])
  const arrive = game.holdReply('/feed/create')
  game.send(NoteName.MINI_GAME_CREATE, dinosaur)
  // It is put into the warehouse while the answer about its hunger is still on the way.
  await giveUp(dinosaur, 'recycleBtn')()
  arrive()
  await game.play(1500)
  // Neither the player's list nor the save may keep a hungry dinosaur that no longer stands on the
  // map to be tapped.
  expect([player.canFeedDinosaurInfo, (await game.saved()).hungry]).toEqual([[], []])
})
