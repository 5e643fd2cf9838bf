/*
 * Plays purchases through a running game: the tests lay out a park, tap through windows, answer
 * the till, and then compare the texts on screen, the requests made and the state saved by the
 * server. The first two groups run with payment on, the last with it off. Game and player are
 * shared by all tests, so the hook before each one lays out an empty park again. Several tests
 * hold back, lose or fail a reply on purpose, to show that a paid order is neither lost nor
 * granted twice.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { blankEvents } from '../../../server/events/state'
import { NoteName } from '../../core/NoteName'
import { ViewType } from '../../core/ViewType'
import { windows } from '../../core/windows'
import { clock, event } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { BuildingState, dayLength, Model } from '../../model/rules'
import { MonthCardPage, MonthCardPrompType } from '../../model/vo'
import { enterArena } from '../../testing/arena'
import { find, startGame, words } from '../../testing/game'
import { items, screen, screens } from '../../testing/home'
import { answerTill, switchOffers, tapOffer, till, withoutChests } from '../../testing/offers'
import { dragTo, layOut, offer, parkItems, pickUp } from '../../testing/placing'
import { cellOf, enter, expectPark } from '../../testing/shops'
import { selectModel } from '../../testing/tasks'
import { fieldsAsked, forest, plot, tapItem, tipsOf, visit } from '../../testing/tiles'
import { said, topKind, topUi } from '../../testing/windows'
import { PopupManager } from '../windows/PopupManager'

const game = await startGame({ flags: ['--offers', 'yes'] })
const player = PlayerManager.instance
const raptor = 40002

const closeAlert = () => game.tap('yesBtn', 2200)
const house = () => parkItems().find(({ vo }) => vo.cfgId === Model.diamondHouse)
/**
 * The words on screen are joined first, so that a line split over several texts is still found.
 */
const inTicker = (line: string) => game.until(() => words().join('').includes(line), 60_000)

/**
 * Checks the purse on both sides, in the client's player and in the server's save, so that a
 * reward booked on one side alone fails the test.
 */
async function expectPurse(coins: number, diamonds: number) {
  expect([player.coin, player.diamond]).toEqual([coins, diamonds])
  expect(await game.saved()).toMatchObject({ coins, diamonds })
}

/** Rich enough not to be offered a bundle. */
beforeEach(() => {
  switchOffers(true, false)
  // The promise is returned so that vitest waits for the layout before it starts the test.
  return layOut(game, [])
})

describe('paying', () => {
  // The first pack gives 2 × 60 = 120 diamonds and takes the double mark away with it; the second
  // gives the plain 60.
  test('the first pack of diamonds is doubled and leads to the dinosaurs; the second is neither', async () => {
    await layOut(game, [], withoutChests())
    await tapOffer(game, 'firstRechargeBtn')
    await game.tap('rechargeBtn')
    expect(said()).toContain('6.00元')
    // A function, not a value: the packs are shown a second time later on, and the lookup must
    // then search the window that is on top at that moment.
    const pack = () => topUi().children.find((one) => words(one).includes('购买60钻石'))!
    expect(find('flag_double', pack().node)).toBeDefined()
    await game.tap(pack())
    expect(till()).toMatch(/一小把钻石.6元.*不会花一分钱/)
    await answerTill(game, 'pay')
    expect(said()).toContain('获得120钻石')
    await closeAlert()
    expect(topKind()).toBe('normalDinoShop')
    await game.tap('close')
    expect(topKind()).toBe('taskAchieveWin')
    await game.tap('sureBtn', 2200)
    expectPark(game)
    expect(find('firstRechargeBtn')).toBeUndefined()
    await inTicker('成功购买60钻石')

    await game.tap('addDiamond')
    expect(find('flag_double', pack().node)).toBeUndefined()
    await game.tap(pack())
    await answerTill(game, 'pay')
    expect(said()).toContain('获得60钻石')
    await closeAlert()
    expectPark(game)
    // Client and server are compared with each other here, not with a fixed sum.
    expect(player.diamond).toBe((await game.saved()).diamonds)
  })

  test('a refused payment is logged and costs nothing; the boxes follow one another', async () => {
    await tapOffer(game, 'OneRechargeBtn')
    await game.tap('buyNow')
    await answerTill(game, 'refuse')
    expect(said()).toContain('充值失败')
    expect(decodeURIComponent(fieldsAsked(game, '/eventlog')[0])).toMatch(/name=purchaseError.*id:6&.code:-2.*time:\d+&id=6/)
    // A refused payment must not reach the confirming request, or the box would be granted unpaid.
    expect(game.asked('/shop/recharge/wxGift')).toEqual([])
    await game.tap('closeBtn', 2200)

    // Closing the failure message uncovers the box window, which still offers the same box.
    expect(said()).toContain('6元进阶礼包：80钻石 + 10000金币')
    await game.tap('buyNow')
    await answerTill(game, 'pay')
    expect(said()).toContain('获得80钻石\n获得10000金币')
    await closeAlert()
    // The layout starts with 10 000 coins and 1000 diamonds; the box adds 10 000 and 80.
    await expectPurse(20_000, 1080)
    await inTicker('6元进阶礼包')
    await tapOffer(game, 'OneRechargeBtn')
    expect(said()).toContain('18元白银礼包')
  })

  test('a paid order is asked for until it arrives, and the page is told of it', async () => {
    const report = vi.fn()
    vi.stubGlobal('setPaymentOrder', report)
    await tapOffer(game, 'dailyRechargeBundleBtn')
    // The reward 16.8万 is 168 000 coins, which the purse is checked for below.
    expect(words(find('bundle_2'))).toEqual(['超值', '140%', '奖励', '16.8万', '原价16.8元', '12', '元抢购'])
    await game.tap('bundle_2/purchaseBtn')
    // The first confirmation fails although the till has been paid, which forces the game to ask
    // again.
    game.answerNext('/shop/recharge/dailyGift', new Error('lost'))
    await answerTill(game, 'pay', 2500)
    // The order id is not known beforehand, so it is taken from the report to the page and then
    // looked for in the requests.
    const [, order] = report.mock.calls[0]
    expect(report.mock.calls).toEqual([[player.userId, order, 12, 80002, '1', 10, '1', expect.any(Function)]])
    // Three requests carry the same order id. The purse below shows that they pay out once: 10 000
    // + 168 000 = 178 000.
    expect(fieldsAsked(game, '/shop/recharge/dailyGift')).toEqual([`num=12&orderid=${order}`, ...Array(2).fill(`num=12&orderid=${order}`)])
    await closeAlert()
    expectPark(game)
    await expectPurse(178_000, 1000)
    await inTicker('12元每日礼包')
    expect(find('dailyRechargeBundleBtn')).toBeUndefined()
    // A plain reload must not bring the bundle back; the reload that moves on by a whole day must.
    await game.reload()
    expect(find('dailyRechargeBundleBtn')).toBeUndefined()
    await game.reload(dayLength)
    expect(find('dailyRechargeBundleBtn')).toBeDefined()
  })

  test('a payment that succeeds while no park is shown is confirmed and told all the same', async () => {
    await tapOffer(game, 'OneRechargeBtn')
    await game.tap('buyNow')
    // Takes the park away between the tap and the payment, so that the reply finds no park to act
    // on.
    game.send(NoteName.REGISTER_HOMESCENE_CMD, false)
    await answerTill(game, 'pay')
    expect(game.asked('/shop/recharge/wxGift')).toMatchObject([{ reply: { ret: 0, giftBuyId: 30001 } }])
    expect(said()).toContain('获得80钻石')
    // After the reload the purse comes from the server, which proves that the box was booked there
    // and not merely announced.
    await game.reload()
    await expectPurse(20_000, 1080)
    expect(player.giftBuyId).toBe(30001)
  })

  test('who pays again before the first reply has come keeps his money, and the till asks again on a bad line', async () => {
    await tapOffer(game, 'OneRechargeBtn')
    // Holds the first confirmation until arrive is called, so the window still offers the same box
    // for the second payment.
    const arrive = game.holdReply('/shop/recharge/wxGift')
    // The till's first report loses its reply as well, and the payment has to go through all the
    // same.
    game.loseReply('/payment/report')
    await game.tap('buyNow', 2600)
    await answerTill(game, 'pay')
    // Waits until the first confirmation is under way; only then does the second payment overlap
    // with it.
    await vi.waitUntil(() => game.asked('/shop/recharge/wxGift').length)
    await game.play(400)
    await game.tap('buyNow', 2600)
    await answerTill(game, 'pay')
    expect(said()).toContain('充值失败')
    // The second payment is turned down at the report, before any money is taken. The list must
    // hold this one refusal and no other.
    expect(game.takeRefusals()).toEqual(['/payment/report'])
    await game.tap('closeBtn', 2200)
    arrive()
    await game.play(1500)
    expect(said()).toContain('获得80钻石')
    await closeAlert()
    expectPark(game)
    // This is one box on top of 10 000 and 1000, so the second attempt added nothing.
    await expectPurse(20_000, 1080)
  })

  test('the way to more diamonds leads back to a formation that is not saved yet, paid or not', async () => {
    await enterArena(game, { diamonds: 0 })
    await game.tap('panel_left/editBtn')
    // The window's text serves as a fingerprint of the formation: it must differ after the drag,
    // and be the same again at the end.
    const saved = said()
    const rest = find('DinoFormationEditWin/n9')!
    await game.drag('DinoFormationEditWin/dino1', rest.toStage(rest.width / 2, rest.height / 2))
    const changed = said()
    expect(changed).not.toBe(saved)
    // The taps go from the formation down to the diamond shop, close it once unpaid and open it
    // again, so that both ways back are covered.
    for (const button of ['descBtn', 'addSkillPointBtn', 'OneGoodShopWin/buy', 'DiamondShopWin/close', 'OneGoodShopWin/buy'])
      await game.tap(button)
    await game.tap(topUi().children.find((one) => words(one).includes('购买60钻石'))!)
    await answerTill(game, 'pay', 500)
    expect(words().join()).toContain('购买成功，获得120钻石')
    await game.play(1000)
    for (const button of ['OneGoodShopWin/closeBtn', 'DinosaurLevelUpWin/backBtn']) await game.tap(button)
    // Equal to the changed text and not to the saved one: the detour has not reset the unsaved
    // formation.
    expect(said()).toBe(changed)
  })

  test('a late receipt leaves a fight alone', async () => {
    await layOut(game, [], { level: 6, xp: 0 })
    await tapOffer(game, 'OneRechargeBtn')
    // The receipt is held until the fight has begun, which is the moment under test.
    const arrive = game.holdReply('/shop/recharge/wxGift')
    await game.tap('buyNow')
    await answerTill(game, 'pay')
    await enterArena(game)
    await game.tap('startFightBtn')
    arrive()
    await game.play(500)
    // The fight has to stay the top window; the receipt appears among the words on screen without
    // an alert above it.
    expect([topKind(), words().join()]).toEqual(['dinosaurFightWin', expect.stringContaining('购买成功，获得80钻石，获得10000金币')])
  })

  test('coins for diamonds are paid once, also when the first reply was lost', async () => {
    const { getValue, price } = GameConfigManager.instance.getRechargeInfoById(20001)!
    game.loseReply('/shop/buyGold')
    // The same purchase is sent twice, and the reply to the first is lost. The price may leave the
    // purse only once, and the coins may be added only once.
    for (const _ of ['lost', 'again']) {
      game.send(NoteName.RECHARE_COIN, 20001)
      await game.play(1200)
    }
    expect(said()).toContain(`获得${getValue}金币`)
    await closeAlert()
    await expectPurse(10_000 + getValue, 1000 - price)
  })

  // Brings up the bundle offer. The coins equal the price of good 20020 exactly, so buying it
  // leaves 0, and the offer must then be on top.
  async function spendLastCoins() {
    const { tradingValue } = GameConfigManager.instance.getOneGoodsByModelId(20020)!
    await layOut(game, [], { coins: tradingValue })
    await offer(game, 20020)
    await game.tap('certainBtn', 2500)
    expect(topKind()).toBe('timeLimitedBundleWin')
  }

  test('who spends his last coins is offered a bundle, which outlasts a reload and can be bought', async () => {
    await spendLastCoins()
    // The offer lasts two hours, so a few seconds after it appears the countdown reads 1:59:5 and
    // one more digit.
    expect(said()).toMatch(/180000.金币.原价:24元.12.*1:59:5/)
    await game.tap('close')
    expect([screens.normal, screens.selected]).toContain(screen())
    await game.reload()
    await game.tap('timeBundleBtn')
    await game.tap('purchase')
    await answerTill(game, 'pay', 3000)
    expect(said()).toContain('获得180000金币')
    await closeAlert()
    expectPark(game)
    expect(find('timeBundleBtn')).toBeUndefined()
    // The purse was empty before, so the 180 000 coins are the bundle's alone.
    await expectPurse(180_000, 1000)
    await inTicker('12元金币限时礼包')
  })

  test("the bundle's window closes when its time is up", async () => {
    await spendLastCoins()
    // Two hours are 7 200 000 ms. The reload stops 12 000 short of that, which leaves time to open
    // the window, and the play below then runs past the end.
    await game.reload(2 * 3_600_000 - 12_000)
    await game.tap('timeBundleBtn')
    await game.play(12_000)
    expectPark(game)
    expect(find('timeBundleBtn')).toBeUndefined()
  })

  test("the piggy bank's diamonds can be paid for", async () => {
    await layOut(game, [], { events: { ...blankEvents(), bank: { id: 1, until: clock.now + dayLength, coins: 0, diamonds: 10 } } })
    await game.tap('piggyBankBtn')
    // Asks for the reward with an order that was never paid. The server has to refuse, and the
    // purse stays at 10 000 and 1000.
    game.send(NoteName.ACTIVITY_PIGGY_BANK_GET_REWARD, { type: 2, orderId: 'unpaid' })
    await game.play(1200)
    expect(said()).toContain('充值失败')
    await game.tap('closeBtn', 2200)
    await expectPurse(10_000, 1000)
    // Raises the purchase event straight on the window's owner, without tapping a button.
    PopupManager.instance.getTop()!.script.owner.raise(event('purchase'))
    await answerTill(game, 'pay')
    // The bank was laid out with 10 diamonds: 1000 + 10 = 1010.
    await expectPurse(10_000, 1010)
  })
})

describe('the month card', () => {
  // A function, because the clock moves on between tests: each call gives a card that ends one day
  // from that moment.
  const holding = () => ({ cardUntil: clock.now + dayLength })

  test('is bought, opens land, gives its house and the daily gift, and takes the house along at its end', async () => {
    await tapOffer(game, 'monthCardBtn')
    await game.tap('getNowBtn3')
    await answerTill(game, 'pay')
    expect([find('num'), find('getNowBtn3')]).toMatchObject([{ text: '3' }, { enabled: false }])
    await game.tap('constructBtn')
    expect(screen()).toBe(screens.editing)
    await game.tap('certainBtn', 3000)
    // forest finds nothing at slots 15 and 22, which means that the card has opened them.
    expect([forest(15), forest(22), player.cardBadge]).toEqual([undefined, undefined, 1])

    await tapItem(game, house()!.vo.realId)
    expect(said()).toContain('钻石x30\n金币x2000\n食物x5')
    await closeAlert()
    // The daily gift of 2000 coins and 30 diamonds on top of 10 000 and 1000.
    await expectPurse(12_000, 1030)
    await inTicker('成为了VIP')

    // Stops 15 seconds before the card's end, so that it runs out in the running game and not
    // during the load.
    await game.reload((await game.saved()).cardUntil - clock.now - 15_000)
    expect(house()).toBeDefined()
    await game.play(15_000)
    expect([house(), player.isMonthCardEffective, (await game.saved()).items]).toEqual([undefined, false, []])
    // The house goes with the card, but the land that it opened stays open.
    expect([forest(15), forest(22)]).toEqual([undefined, undefined])
  })

  test('that is bought for a slot of land leaves no row for that slot behind', async () => {
    await layOut(game, [], { land: [{ ...plot(28, 1, 0), open: true }] })
    await tapItem(game, forest(22))
    await game.tap('expendVipBtn')
    await game.tap('getNowBtn2')
    await answerTill(game, 'pay')
    expect(said('num')).toBe('30')
    await game.tap('closeBtn', 2000)
    expect([forest(22), screen()]).toEqual([undefined, screens.normal])
  })

  test('leaves its owner no videos to watch for a house that he has', async () => {
    await layOut(game, [[1, Model.diamondHouse, 43, 43]], holding())
    await tapOffer(game, 'monthCardExpBtn')
    expect([said(), find('MonthCardExpWin/n5')]).toEqual([expect.stringContaining('已领取'), undefined])
  })

  test('that ends during an edit keeps its house until the edit is over', async () => {
    // The card has 20 seconds left, and the play during the edit uses them up.
    await layOut(game, [[1, Model.diamondHouse, 43, 43]], { cardUntil: clock.now + 20_000 })
    await tapItem(game, 1)
    await closeAlert()
    await pickUp(game, 1)
    await dragTo(game, 48, 48)
    await game.play(20_000)
    expect(house()).toBeDefined()
    await game.tap('certainBtn', 3000)
    // Confirming removes the house and sends no move for it, although it had been dragged to
    // another place.
    expect([house(), game.asked('/map/move'), screen()]).toEqual([undefined, [], screens.normal])
  })

  test('offers its gift no longer once a slow reply has brought it', async () => {
    await layOut(game, [[1, Model.diamondHouse, 43, 43]], holding())
    // The first collection fails, so the gift's tip stays up; the notification sent below plays
    // the part of the late reply.
    game.answerNext('/action/monthlyCard/collect', new Error('slow'))
    await tapItem(game, 1, 2500)
    expect(tipsOf(1)).toEqual(['MthCrdDiamond'])
    game.send(NoteName.DIAMOND_COLLECT_OK, { addDiamond: 30, addGold: 2000, addFood: 5 })
    await game.play(2500)
    expect(tipsOf(1)).toEqual([])
  })

  test("leaves a friend's park alone when its replies come late", async () => {
    // The player is shared with the tests that follow, so the visit has to be ended even if this
    // one fails.
    onTestFinished(() => void Object.assign(player, { visitId: undefined }))
    await visit(game, { items: [] })
    game.send(NoteName.MONTH_CARD_OK, [{ endtime: clock.now + dayLength }, 40003])
    game.send(NoteName.REQUEST_MONTH_CARD_DATA_OK)
    game.send(NoteName.REQUEST_MONTH_CARD_EXP_DATA_OK, { status: 1, watchTimes: 9 })
    game.send(NoteName.RECHARGE_DIAMOND_OK, [{ addDiamond: 120 }, 10001])
    await game.play(1200)
    await closeAlert()
    // Slot 15 is land that a card opens in the player's own park; here it must remain forest, and
    // an alert is the only window allowed to open.
    expect(forest(15)).toBeDefined()
    expect(game.heard(NoteName.WINDOW_OPENED)).toEqual([ViewType.alertWin])
  })

  test('that never ends leaves nothing to buy', async () => {
    await layOut(game, [[1, Model.diamondHouse, 43, 43]], holding())
    await tapOffer(game, 'monthCardBtn')
    expect(said()).toMatch(/已建造.*续费/)
    await game.tap('getNowBtn')
    await answerTill(game, 'pay')
    // A card without end reads 9999 days. The window is the only one open, and its button for a
    // month is off.
    expect([windows.getViewSize(), said('num'), find('getNowBtn2')?.enabled]).toEqual([1, '9999', false])
  })

  test('cuts the same off prices and times on both sides, and opens the hut', async () => {
    const config = GameConfigManager.instance
    // Gives the seconds left for a building, first by the client and then by the server's save.
    // Each is rounded by itself, so a difference of one second is accepted below.
    const ends = async (realId: number) => [
      Math.round((player.buildings.get(realId)!.buildLeftTime - clock.now) / 1000),
      Math.round(((await game.saved()).items.find(({ id }) => id === realId)!.until - clock.now) / 1000),
    ]
    // A tenth off, rounded down: a price of 1005 would become 904. Coins of 5000 + price must then
    // leave exactly 5000.
    const price = Math.floor(0.9 * config.getOneGoodsByModelId(raptor)!.tradingValue)
    await layOut(game, [], { ...holding(), coins: 5000 + price })
    await offer(game, raptor)
    await game.tap('certainBtn')
    await expectPurse(5000, 1000)
    const [here, there] = await ends(raptor)
    expect(Math.abs(here - there)).toBeLessThanOrEqual(1)

    // At this level no dinosaur has a gift, which the tap would open.
    const shelter = items({ model: raptor, state: BuildingState.built, collected: clock.now })
    await layOut(game, [], { ...holding(), level: 4, items: shelter })
    await selectModel(game, raptor)
    await game.tap('upgrade_buildNestBtn')
    await expectPurse(10_000 - Math.floor(0.9 * config.getDinosaurInfoById(raptor)!.upgradeCost), 1000)
    const [nestHere, nestThere] = await ends(raptor)
    expect(Math.abs(nestHere - nestThere)).toBeLessThanOrEqual(1)

    await layOut(game, [], holding())
    await tapItem(game, forest(28))
    await game.tap('expendBtn', 100)
    const { cost, buildTime } = config.getExpandInfoByOrder(1)!
    // Land costs half with a card and also takes half the time to clear.
    expect(player.coin).toBe(10_000 - cost / 2)
    // A precision of -3 accepts a difference below 500 ms, which covers the time that passes
    // between request and check.
    expect((await game.saved()).land[0].until - clock.now).toBeCloseTo(buildTime / 2, -3)

    await layOut(game, [], holding())
    await enter(game, 'keeperShop')
    await game.tap(cellOf('蘑菇屋'))
    await game.tap('certainBtn')
    expect((await game.saved()).items).toMatchObject([{ model: 20009 }])
  })

  test('is recommended to who lacks coins', async () => {
    await layOut(game, [], { coins: 0 })
    await offer(game, raptor)
    expect([said(), screen()]).toEqual([expect.stringContaining('金币不足'), screens.window])
    await game.tap('goMonthCardBtn')
    expect(topKind()).toBe('monthCardWin')
    await game.tap('closeBtn')
    expectPark(game)
  })

  // A row holds the prompt's type, the button to tap, the window expected on top and the requests
  // that must have been granted. An undefined window stands for the bare park.
  test.each([
    [MonthCardPrompType.KEEPER, 'closeBtn', 'keeperShop', []],
    [MonthCardPrompType.TIME, 'closeBtn', 'taskAchieveWin', ['/map/buy']],
    [MonthCardPrompType.TIME, 'goMonthCardBtn', 'monthCardWin', []],
    [MonthCardPrompType.COLLECT, 'goMonthCardBtn', undefined, ['/building/speedCollect']],
  ])('prompt %i goes on after %s', async (type, button, kind, paths) => {
    game.send(NoteName.MONTH_CARD_PROMPT, { type, id: 28 })
    await game.play(1200)
    await game.tap(button)
    // Refused requests and chat traffic are left out, so the list holds only what the prompt has
    // set off.
    const done = game.requests.filter(({ path, reply }) => reply?.ret === 0 && !path.startsWith('/chat'))
    expect([topKind(), done.map(({ path }) => path)]).toEqual([kind, paths])
    expect(screen()).toBe(kind ? screens.window : screens.normal)
  })
})

describe('without payment', () => {
  // Runs after the outer hook, which has just switched payment on, and reloads so that the game
  // starts with it off.
  beforeEach(() => {
    switchOffers(false)
    return game.reload()
  })

  test('nine videos earn the house', async () => {
    await tapOffer(game, 'monthCardExpBtn')
    game.watchesVideos = false
    // The game object outlives the test, so the flag is restored even when an expectation fails
    // halfway.
    onTestFinished(() => void Object.assign(game, { watchesVideos: true }))
    await game.tap('n9')
    expect(said()).toContain('视频广告拉取失败')
    await closeAlert()
    game.watchesVideos = true
    // Panes open from the first, so n9 is still there in the ninth round. Odd rounds tap the main
    // button instead, which also asks for a video until all nine are watched.
    for (let i = 0; i < 9; i++) await game.tap(i % 2 ? 'constructBtn' : topUi().child('n9')!, 100)
    await game.tap('constructBtn')
    await game.tap('certainBtn', 3000)
    // The house stands although no card is in effect: videos earn the building, not the card's
    // benefits.
    expect([house()?.vo.realId, player.monthCardDays, player.isMonthCardEffective]).toEqual([101, 3, false])
    await game.reload()
    await tapOffer(game, 'monthCardExpBtn')
    expect([house()?.vo.realId, said()]).toEqual([101, expect.stringMatching(/已领取.活动时间：1月1日至12月31日/)])
  })

  test.each([
    [ViewType.monthCardWin, ['getNowBtn', 'getNowBtn2', 'getNowBtn3']],
    [ViewType.giftBoxWin1, ['buyNow']],
    [ViewType.firstRechargeWin, ['rechargeBtn']],
    [ViewType.dailyRechargeBundleWin, ['bundle_1/purchaseBtn', 'bundle_2/purchaseBtn', 'bundle_3/purchaseBtn']],
    [ViewType.diamongShop, []],
  ])('window %i says so, and sells nothing', async (kind, buttons) => {
    // Only the month card's window reads the page; the others ignore the argument.
    PopupManager.instance.openWindow(kind, false, MonthCardPage.buy)
    await game.play(1000)
    expect(said()).toContain('这里暂时不支持充值')
    expect(said()).not.toMatch(/苹果|[.]00元/)
    // Lists the buttons that are still enabled, so a failure names them.
    expect(buttons.filter((name) => find(name)!.enabled)).toEqual([])
  })

  // The last two rows share one user agent: the number of touch points alone tells a tablet from a
  // desktop computer.
  test.each([
    ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)', 5, true],
    ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, true],
    ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, false],
  ])('only an Apple phone or tablet is told to be changed: %s, %i fingers', async (userAgent, maxTouchPoints, isTold) => {
    vi.stubGlobal('navigator', { userAgent, maxTouchPoints })
    onTestFinished(() => void vi.unstubAllGlobals())
    PopupManager.instance.openWindow(ViewType.diamongShop, false)
    expect(said().includes('请更换到安卓手机')).toBe(isTold)
  })
})
