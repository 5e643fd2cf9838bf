/*
 * Plays the training trips through a whole started game: taps open the windows, notifications
 * stand in for replies, and the game's clock brings trips to their end. One game serves the whole
 * file, so each test first calls `begin`, which restarts it with a chosen purse, formation or
 * running trip. Results are read twice over, from the words on the screen and from
 * `PlayerManager`, because a window can look right while the player's data is wrong.
 */
import { expect, test } from 'vitest'
import type { Player } from '../../../../server/park/Player'
import { NoteName } from '../../../core/NoteName'
import { windows } from '../../../core/windows'
import { clock } from '../../../engine'
import { PlayerManager } from '../../../model/PlayerManager'
import { DinosaurInColosseumStatus, Model } from '../../../model/vo'
import { find, startGame, words } from '../../../testing/game'
import { screen, screens } from '../../../testing/home'
import { shelf } from '../../../testing/shops'
import { minutes, tapItem } from '../../../testing/tiles'
import { fromBuilding } from '../../../testing/tours/steps'
import { topKind } from '../../../testing/windows'
import type { UI_DinosaurExploreSelectItem } from '../../../ui'

const game = await startGame()

const traveller = 40001
/**
 * Looked up at each call, so that an expectation reads the fighter as it is after the last restart
 * or reply.
 */
const fighter = () => PlayerManager.instance.fightDinosaurInfo.get(traveller)!
const row = (index: number) => shelf().childAt(index) as UI_DinosaurExploreSelectItem
/**
 * The end is counted from the clock at the moment of the call, so call it right where the game is
 * restarted.
 */
const away = (left: number, slot = 1) => ({ trips: [{ slot, dinosaur: traveller, until: clock.now + left }] })

/** No task comes in between at this level. */
const begin = (fields: Partial<Player> = {}) => game.restart('started', { level: 6, xp: 0, coins: 1000, diamonds: 20, ...fields })
const openTrips = () => fromBuilding(game, Model.arena, 'dinoExploreBtn')

test('a fighter is sent out of the formation, and called back for half the price', async () => {
  // The traveller stands in two places of the formation; setting out must empty both, as the four
  // zeros below check.
  await begin({ formation: [traveller, 0, traveller, 0] })
  await openTrips()
  const costsDiamonds = [1, 2, 3].map((trip) => find(`item_${trip}/n6`) !== undefined)
  expect(costsDiamonds).toEqual([false, false, true])
  await game.tap('item_1')
  await game.tap('startExploreBtn', 100)
  expect(words()).toContain('请选择一只前往历练的恐龙!')
  await game.tap(row(0))
  await game.tap(row(2))
  // Only one row can be chosen: the tap on row 2 turns row 0 white again.
  expect([0, 2].map((i) => row(i).m_bg.colour)).toEqual(['#ffffff', '#EED757'])
  await game.tap('startExploreBtn')
  expect(words()).toContain('此恐龙正在阵型中，前往历练将会从阵型中移除，确认吗？')
  await game.tap('confirmBtn', 2500)
  expect(topKind()).toBe('dinosaurExploreWin')
  expect(words(find('item_1'))).toEqual(expect.arrayContaining(['梁龙LV.2', '1', '59', '11']))
  expect(PlayerManager.instance.fightDinosaurFormation).toEqual([0, 0, 0, 0])

  await game.tap('item_2')
  // Row 2 was tapped before, so there were at least three rows; with one fighter on its way two
  // are left to choose from.
  expect(shelf().count).toBe(2)
  await game.tap('DinosaurExploreSelectWin/backBtn')
  await game.tap('item_1/cancel')
  await game.tap('DinosaurExporeConfirmWin/close')
  // Closing the question is no answer: the trip goes on until the confirm button is tapped.
  expect(fighter().status).toBe(DinosaurInColosseumStatus.exploring)
  await game.tap('item_1/cancel')
  await game.tap('confirmBtn')
  expect(words(find('item_1'))).toContain('选恐龙出发')
  // Of 1000 coins 750 are left, so setting out and coming back cost 250 together, and a trip
  // broken off brings no experience.
  expect([PlayerManager.instance.coin, fighter().exp, fighter().status]).toEqual([750, 0, DinosaurInColosseumStatus.idle])
})

test('a start that is answered late counts, and closes no window that the player has gone back to', async () => {
  await begin()
  await openTrips()
  // Sent without the choice window, as if the player had left it before the reply; the trips
  // window must then stay as the one open view.
  game.send(NoteName.COLOSSEUM_START_EXPLORE, { id: 1, dinoId: 40002 })
  await game.play(1200)
  expect(windows.getViewSize()).toBe(1)
  await game.tap('close')
  game.send(NoteName.COLOSSEUM_START_EXPLORE, { id: 3, dinoId: traveller })
  await game.play(100)
  expect([fighter().status, screen()]).toEqual([DinosaurInColosseumStatus.exploring, screens.selected])
})

test('window and map ask one price for an early end, the one that is taken', async () => {
  // With 29 minutes left the price is 2 diamonds: a purse of 1 leads to the diamond shop, a purse
  // of 2 is emptied.
  const left = 29 * minutes
  await begin({ ...away(left), diamonds: 1 })
  await openTrips()
  const price = words(find('item_1/finishPrice'))
  await game.tap('item_1/finishNow')
  expect(game.heard(NoteName.OPEN_DIAMOND_SHOP)).toHaveLength(1)

  await begin({ ...away(left), diamonds: 2 })
  await tapItem(game, traveller)
  // The first price is read from the tile in the park, the second was kept from the window above;
  // both must be the 2 that is then taken.
  expect([words(find('exploreFinishNow/price')), price]).toEqual([['2'], ['2']])
  await game.tap('exploreFinishNow')
  expect([PlayerManager.instance.diamond, fighter().exp, fighter().status]).toEqual([0, 30, DinosaurInColosseumStatus.idle])
  expect(find('exploreFinishNow')).toBeUndefined()

  await begin({ ...away(left), diamonds: 2 })
  await openTrips()
  await game.tap('item_1/finishNow')
  expect([PlayerManager.instance.diamond, fighter().exp]).toEqual([0, 30])
})

test('a trip that ends by the clock brings its experience once, whatever is answered after it', async () => {
  await begin(away(15_000, 2))
  await openTrips()
  await game.until(() => words(find('item_2')).includes('选恐龙出发'))
  // The trip has already ended and paid 80. Neither a cancel nor a finish that arrives now may
  // change that, which an accepted 99 would show.
  game.send(NoteName.COLOSSEUM_EXPLORE_CANCEL_OK, 2)
  game.send(NoteName.COLOSSEUM_EXPLORE_FINISH_WITH_DIAMOND_OK, [{ dinosaurExp: 99 }, [2, true]])
  expect(fighter().exp).toBe(80)
  await game.reload()
  expect(fighter().exp).toBe(80)

  // The next one in the slot is learnt of only with the park, as after a lost reply.
  await begin(away(5000, 2))
  // The wait is itself the check, and no window is open here: the experience has to come without
  // one.
  await game.until(() => fighter().exp === 80)
})
