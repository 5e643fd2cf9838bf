import { afterEach, expect, test, vi } from 'vitest'
import { Facade } from '../../core/facade'
import { NoteName } from '../../core/NoteName'
import { ProxyName } from '../../core/ProxyName'
import { text } from '../../core/text'
import { ViewType } from '../../core/ViewType'
import { clock } from '../../engine'
import type { TextField } from '../../kit'
import { CoinCollectionManager } from '../../model/CoinCollectionManager'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, codes, Model } from '../../model/rules'
import { find, startGame, words } from '../../testing/game'
import { itemView } from '../../testing/map'
import { fieldsAsked, item, minutes, tapItem, tipsOf, watchFlights } from '../../testing/tiles'
import { PopupManager } from '../../view/windows/PopupManager'

/**
 * One game serves all tests, so whatever a test changes outside the park, such as visitId or a
 * spy, has to be put back.
 */
const game = await startGame({ park: 'empty' })
const player = PlayerManager.instance
/** Both of the first two are full after a minute or less; the others take much longer. */
const [protoceratops, lemonade, stegosaurus, market] = [40002, 20019, 40006, 20023]
/**
 * Tells whether the harvest is offered by a tip; coins may already have gathered without one.
 */
const hasCoins = (realId: number) => tipsOf(realId).includes('Collect')
/** Collected so many ms ago. */
const earner = (model: number, ago: number, at: [number, number] = [48, 48], state = BuildingState.built) => ({
  ...item(model, at, state),
  collected: clock.now - ago,
})
const full = 120 * minutes

// The spies sit on singletons that outlive a test and would otherwise reach into the next one.
afterEach(() => void vi.restoreAllMocks())

test.each([
  { model: protoceratops, type: 1, coins: 21, seconds: 29 },
  { model: lemonade, type: 0, coins: 4, seconds: 60 },
])('a tap collects from $model, and its tip is back only when the cycle is as good as full', async ({ model, type, coins, seconds }) => {
  await game.restart('empty', { level: 4, coins: 0, items: [earner(model, full)] })
  const flown = watchFlights()
  await tapItem(game, model)
  // Type 1 goes with a dinosaur and 0 with another building. Items made here carry their model as
  // their id, so id and serid are equal.
  expect(fieldsAsked(game, '/building/collect')).toEqual([`id=${model}&type=${type}&serid=${model}`])
  expect([player.coin, hasCoins(model), itemView(model).selectMode]).toEqual([coins, false, false])
  // The icons stop at ten while the number tells the whole sum: 21 coins fly as 10 icons with
  // "+21", 4 coins as 4 icons with "+4".
  expect(flown()).toEqual({ coins: Math.min(coins, 10), stars: player.xp, saved: 0, numbers: [`+${coins}`, `+${player.xp}`] })

  // Stops six seconds early: for 29 seconds, there must be no tip after 23, but one within the
  // next 8.
  await game.play(1000 * seconds - 6000)
  expect(hasCoins(model)).toBe(false)
  await game.until(() => hasCoins(model), 8000)
  await tapItem(game, model)
  const { coin } = player
  expect(coin).toBeGreaterThan(coins)
  // A reload takes the state from the server again, so equal coins and no tip prove that the
  // harvest was booked there as well.
  await game.reload()
  expect([player.coin, hasCoins(model)]).toEqual([coin, false])
})

test('coins that have lain for three minutes are offered however few they are, but not on a site', async () => {
  const nestSite = { ...item(40005, [43, 43], BuildingState.nestBuilding, 9 * minutes), collected: 0 }
  // 170 seconds are ten short of the three minutes, and playing 10,000 ms closes the gap. The nest
  // site was last collected from at time 0, so only its state can keep the tip away.
  await game.restart('empty', { items: [earner(stegosaurus, 170_000), earner(market, 170_000, [52, 52]), nestSite] })
  expect([stegosaurus, market].map(hasCoins)).toEqual([false, false])
  await game.play(10_000)
  expect([stegosaurus, market, nestSite.id].map(hasCoins)).toEqual([true, true, false])
})

test('a dinosaur that was stored before its harvest was answered earns again once it is back', async () => {
  const server = Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY)
  await game.restart('empty', { items: [earner(protoceratops, full), item(Model.warehouse, [43, 43])] })
  // The answer stays on its way until arrive() is called, by which time the dinosaur is in the
  // warehouse.
  const arrive = game.holdReply('/building/collect')
  server.collectCoin(protoceratops, 1, protoceratops)
  server.putBuildingToWareHouse(protoceratops, 1, protoceratops, 1)
  await game.play(500)
  arrive()
  await game.play(500)
  server.takeBuildingOutFromWareHouse(protoceratops, 1, protoceratops, 48, 48, 1)
  await game.play(60_000)
  // An answer handled while the dinosaur is stored must not leave it without an entry in the
  // schedule, or it would earn nothing after its return.
  expect(Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY).getOneCoinsObj(protoceratops)?.coins).toBeGreaterThan(0)
})

test('without an answer the player is told, and the tip is back', async () => {
  await game.restart('empty', { items: [earner(stegosaurus, full)] })
  game.answerNext('/building/collect', new Error('offline'))
  await tapItem(game, stegosaurus)
  expect([hasCoins(stegosaurus), words().includes(text('net_error'))]).toEqual([true, true])
})

test('the tip comes back when the tap is refused', async () => {
  await game.restart('empty', { items: [earner(stegosaurus, full)] })
  game.answerNext('/building/collect', { ret: codes.refused })
  // After 500 ms the tip is still gone; it returns within the 2000 ms that follow.
  await tapItem(game, stegosaurus, 500)
  expect(hasCoins(stegosaurus)).toBe(false)
  await game.play(2000)
  expect(hasCoins(stegosaurus)).toBe(true)
})

test('the button of a selected item collects before the tip is due', async () => {
  // Two minutes are less than the three after which a few coins get a tip, yet the button already
  // pays 3.
  await game.restart('empty', { coins: 0, items: [earner(market, 2 * minutes)] })
  await tapItem(game, market)
  await game.tap('collectBtn')
  expect([player.coin, find('collectBtn')?.enabled]).toEqual([3, false])
})

test.each([
  { left: 60 * minutes, saved: 10 },
  { left: -minutes, saved: 0 },
  { left: 60 * minutes, saved: 0, visitId: 1 },
])('ten coins fly at most, and as many to a piggy bank with $left ms left, at home', async ({ left, saved, visitId }) => {
  await game.restart('empty', { level: 20, items: [earner(stegosaurus, full)] })
  const flown = watchFlights()
  Object.assign(player.piggyBankInfo, { status: 1, endTimeStamp: clock.now + left })
  player.visitId = visitId
  // The handler is called directly, and visitId is cleared before the checks so that the next test
  // starts at home.
  itemView(stegosaurus).tapHandler()
  await game.play(2500)
  player.visitId = undefined
  expect(flown()).toMatchObject({ coins: 10, saved, numbers: ['+135', expect.any(String)] })
  // The note comes once for each saved coin, and its body is true only for the tenth; without
  // saved coins the list is empty.
  expect(game.heard(NoteName.ACTIVITY_PIGGY_BANK_PLAY_SCALE)).toEqual(Array.from({ length: saved }, (_, i) => i === 9))
})

test('the statue collects everywhere, and every tip returns in its time', async () => {
  const others = [item(Model.diamondHouse, [43, 43]), item(Model.warehouse, [43, 53])]
  await game.restart('empty', {
    coins: 0,
    cardUntil: clock.now + 60 * 60_000,
    items: [earner(protoceratops, full), earner(lemonade, full, [52, 52]), ...others],
  })
  const flown = watchFlights()
  // An answer that brought neither coins nor stars must leave the tips standing.
  game.send(NoteName.QUICK_RECIV_OK, { collectNum: 0, collectExp: 0 })
  expect([protoceratops, lemonade].map(hasCoins)).toEqual([true, true])

  game.answerNext('/action/monthlyCard/collect', { ret: codes.refused })
  await tapItem(game, Model.diamondHouse, 100)
  expect(game.heard(NoteName.GET_MONTH_CARD_DIAMOND)).toHaveLength(1)
  // With this time set, the house loses its own tip, and the next tap selects it and brings up the
  // button for collecting everything.
  player.monthCardTimeStamp = clock.now
  await game.play(2500)
  expect(tipsOf(Model.diamondHouse)).toEqual([])
  await tapItem(game, Model.diamondHouse)
  // The harvest takes place, but its answer is lost: the player first sees an error and 0 coins.
  // The later look at the server brings 25, which is 21 from the dinosaur and 4 from the lemonade
  // stand.
  game.loseReply('/building/speedCollect')
  await game.tap('quickCollectBtn')
  expect([words().includes(text('net_error')), player.coin]).toEqual([true, 0])
  await game.play(7000)
  expect([player.coin, player.xp, ...[protoceratops, lemonade].map(hasCoins)]).toEqual([25, 4, false, false])
  expect(flown()).toEqual({ stars: 10, coins: 20, saved: 0, numbers: [] })
  await game.until(() => hasCoins(protoceratops) && hasCoins(lemonade), 60_000)
})

test.each([
  { level: 5, opened: 0 },
  { level: 6, opened: 1 },
])('at level $level a picked dinosaur opens the bonus window $opened times', async ({ level, opened }) => {
  await game.restart('empty', { level, items: [earner(protoceratops, full)] })
  const popups = PopupManager.instance
  // Keeps the real window closed, so that only the calls are recorded.
  const open = vi.spyOn(popups, 'openWindow').mockImplementation(() => {})
  CoinCollectionManager.instance.getDinosaur()
  // The second harvest finds the bonus used up at level 6, so one window is opened, not two. At
  // level 5 the bonus is not touched and stays available.
  for (const _ of [1, 2]) {
    game.send(NoteName.COLLECT_COIN, protoceratops)
    await game.play(100)
  }
  expect(open.mock.calls).toEqual(Array(opened).fill([ViewType.superAward, false, player.buildings.get(protoceratops), 21]))
  expect(CoinCollectionManager.instance.isPopSuperAward(protoceratops)).toBe(!opened)
})

test.each([
  ['smaller', [stegosaurus, protoceratops]],
  ['larger', [protoceratops, stegosaurus]],
])('the bonus window shows what its video pays, also when a %s harvest was on its way', async (_, [first, second]) => {
  await game.restart('empty', { level: 6, coins: 0, items: [earner(first, 5 * full), earner(second, 5 * full, [52, 52])] })
  // Ties the bonus to the first harvest alone. Both notes are sent before any time is played, so
  // the second harvest is under way while the first is answered.
  const picked = vi.spyOn(CoinCollectionManager.instance, 'isPopSuperAward').mockImplementation((model) => model === first)
  for (const model of [first, second]) game.send(NoteName.COLLECT_COIN, model)
  await game.play(1500)
  picked.mockRestore()
  // Taken after both harvests have been paid, so the difference is what the video alone brings.
  const before = player.coin
  const shown = Number((find('CoinThrowWin2/mulValue') as TextField).text)
  await game.tap('CoinThrowWin2/ad_btn')
  expect([shown > 0, player.coin - before]).toEqual([true, shown])
})

test('a reply for an item that has gone still counts for the tasks', async () => {
  await game.restart('empty')
  game.answerNext('/building/collect', { ret: 0, collectNum: 1, collectExp: 0, changeTaskInfo: [{ taskid: 3, process: 1, status: 1 }] })
  // No item has the id 77 in this empty park, yet the task change in the reply has to be taken
  // over.
  Facade.instance.retrieveProxy(ProxyName.PLAYER_OPERATION_PROXY).collectCoin(protoceratops, 1, 77)
  await game.play(50)
  expect(player.dailyTask).toContainEqual({ id: 3, progress: 1, isAchieve: 1 })
  expect(game.heard(NoteName.OPEN_TASK_ACHIEVE_WINDOW)).toEqual([true])
})
