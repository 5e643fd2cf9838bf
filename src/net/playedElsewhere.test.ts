/*
 * Plays the game while a second page of the same player loads the park and buys food, after which
 * the server refuses what this page wants to change. The tests share one running game and the page
 * counter, so each sets up its park before `playElsewhere`. The way back is the alert's `yesBtn`:
 * it loads the park again, and from then on model and server must agree and changes from here
 * count.
 */
import { expect, test } from 'vitest'
import { Facade } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { text } from '../core/text'
import { PlayerManager } from '../model/PlayerManager'
import { enterArena } from '../testing/arena'
import { startGame, words } from '../testing/game'
import { dragTo, expectSettled, layOut, offer, pickUp } from '../testing/placing'
import { minutes, visit } from '../testing/tiles'
import { askAside, enterAsMember } from '../testing/union'
import { NetCommand } from './NetCommand'

const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
const alert = '公园已在另一处打开'
const flowers = 30001
const buyFood = async () => game.send(NoteName.DINOSAUR_KITCHEN_BUY_FOOD, 1)

let pages = 0
/** He opens the game on another page, and plays there. */
async function playElsewhere(more: object = {}) {
  // A fresh id for each visit elsewhere, so that the server can't take the new page for an earlier
  // one.
  const page = ++pages
  // Loading the park makes this id the one that plays. The purchase after it shows that the server
  // accepts the id, and leaves coins and food on this page out of date.
  await askAside('/login/getUserInfo', { page })
  expect((await askAside('/kitchen/buy', { id: 1, page, ...more })).ret).toBe(0)
}

test.each<[string, begin: () => Promise<unknown>, act: () => Promise<unknown>]>([
  ['in his park', () => layOut(game, []), buyFood],
  [
    'with an item in his hand',
    async () => {
      // The item is dragged but not confirmed, so the tap on `certainBtn` is what meets the
      // refusal.
      await layOut(game, [])
      await offer(game, flowers)
      await dragTo(game, 50, 50)
    },
    () => game.tap('certainBtn'),
  ],
  ['in a window of friendships', () => layOut(game, []), async () => game.send(NoteName.ADD_FRIEND, 2002)],
  ["in a friend's park", () => visit(game, {}), buyFood],
  [
    "in the tribe's village",
    () => enterAsMember(game),
    async () => server.unionCustomAgreement(NetCommand.DonateBuy, { type: 1, price: undefined }),
  ],
  [
    'in a fight',
    async () => {
      await enterArena(game)
      await game.tap('startFightBtn', 4000)
    },
    async () => server.getFreeDiamond(),
  ],
])('whoever has played elsewhere hears so %s, and goes on where he wants', async (_, begin, act) => {
  await game.restart('started', { level: 9, xp: 0 })
  await begin()
  await playElsewhere()
  game.requests.length = 0
  await act()
  await game.play(3000)
  expect(words()).toContain(alert)
  expect(words()).not.toContain(text('net_error'))
  // The page rests, whatever time brings.
  await game.play(minutes)
  // The alert comes once and isn't repeated in the minutes that follow. Nor may the page log in by
  // itself, as that would take the game away from the other page.
  expect(words().filter((word) => word === alert)).toHaveLength(1)
  expect(game.asked('/login/getUserInfo')).toEqual([])
  await game.tap('yesBtn')
  await game.arrive()
  expect(words()).not.toContain(alert)
  const { coins, patrolFood } = await game.saved()
  expect([player.coin, player.dinosaurFoodNumber]).toEqual([coins, patrolFood])
  // The server refuses a page that has been overtaken, so one more food shows that this one plays
  // again.
  await buyFood()
  await game.play(1000)
  expect(player.dinosaurFoodNumber).toBe(patrolFood + 1)
})

test('what a video has earned comes at once, and he hears of the other page with the next tap', async () => {
  await layOut(game, [], { diamonds: 100 })
  await playElsewhere()
  server.earn(() => server.getFreeDiamond())
  await game.play(3000)
  const { diamonds } = await game.saved()
  // He began with 100 diamonds, so more than that on the server means that the reward was booked
  // although another page plays.
  expect(diamonds).toBeGreaterThan(100)
  expect([player.diamond, words().includes(alert)]).toEqual([diamonds, false])
  await buyFood()
  await game.play(1000)
  expect(words()).toContain(alert)
  await game.tap('yesBtn')
  await game.arrive()
})

test.each<[string, act: () => unknown]>([
  ['food', buyFood],
  ['a friendship, which waits for nothing', () => game.send(NoteName.ADD_FRIEND, 2002)],
])('what was moved here, and lost, gives way to where it was put elsewhere since, also if the next wish is %s', async (_, act) => {
  await layOut(game, [[1, flowers, 50, 50]])
  game.answerNext('/map/move', new Error('lost'))
  await pickUp(game, 1)
  await dragTo(game, 46, 50)
  await game.tap('certainBtn', 3000)
  await playElsewhere()
  // Three places compete: 50 from the layout, 46 from the lost move, and 42, set here as if by the
  // other page. The last must win.
  await game.change({ items: (await game.saved()).items.map((one) => ({ ...one, x: 42 })) })
  await act()
  await game.play(3000)
  await game.tap('yesBtn')
  await game.arrive()
  await expectSettled(game, { 1: `${flowers} 42,50` })
})

test("a tutorial's end that got lost here doesn't end the arena's, whose honour is yet to be won", async () => {
  await layOut(game, [])
  await game.change({ step: 1, arenaTaught: false })
  const triesToLose = 12
  game.answerNext('/user/freshStep', new Error('lost'), triesToLose)
  server.saveGuideStep(0)
  await game.play(500)
  await playElsewhere()
  await askAside('/user/freshStep', { freshStep: 0, page: pages })
  await buyFood()
  await game.play(3000)
  await game.tap('yesBtn')
  await game.arrive()
  // The first 12 answers are lost, so this waits for the thirteenth request. By then the other
  // page has brought the step to 0, and a late repeat must not set `arenaTaught`.
  await game.until(() => game.asked('/user/freshStep').length > triesToLose)
  expect(await game.saved()).toMatchObject({ step: 0, arenaTaught: false })
})

test('whoever has gone on here hears no more of what the page was refused before', async () => {
  await layOut(game, [])
  await playElsewhere()
  // The purchase's answer is held back while the date slot raises the alert. It is let go only
  // after the tap on `yesBtn`, and must not raise a second one.
  const arrive = game.holdReply('/kitchen/buy')
  void buyFood()
  server.unlockDateSlot(2)
  await game.until(() => words().includes(alert))
  await game.tap('yesBtn')
  arrive()
  await game.arrive()
  expect(words()).not.toContain(alert)
})
