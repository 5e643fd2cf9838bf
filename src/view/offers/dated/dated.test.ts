/*
 * Plays the dated offers from the outside: a test sets a date and a saved state, taps its way into
 * a window, and compares the words on the screen, the requests sent and the state saved. One
 * started game serves all tests, so each has to set up what it relies on, and undo the switches
 * that would disturb the next. The numbers passed to tap and play are ms of game time, and have to
 * cover the animations and replies that the next line depends on.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { blankDated } from '../../../../server/offers/dated/state'
import { Global } from '../../../core/Global'
import { NoteName } from '../../../core/NoteName'
import { ViewType } from '../../../core/ViewType'
import { clock } from '../../../engine'
import { GameConfigManager } from '../../../model/config'
import { dailyStamps } from '../../../model/dailyStamps'
import { ownStorage } from '../../../model/ownStorage'
import { PlayerManager } from '../../../model/PlayerManager'
import { BuildingState, codes, dayLength, Model } from '../../../model/rules'
import { find, startGame, words } from '../../../testing/game'
import { morning } from '../../../testing/link'
import { answerTill, withoutChests } from '../../../testing/offers'
import { mode, parkItems } from '../../../testing/placing'
import { item, tapItem } from '../../../testing/tiles'
import { beginAt, dayIn2019, openRedbag } from '../../../testing/tours/dated'
import { fromDrawer, raptor } from '../../../testing/tours/events'
import { openUnlisted } from '../../../testing/tours/steps'
import { topKind, topUi } from '../../../testing/windows'
import type { UI_ActivityLuckCatWin, UI_ActivityWxAwardWin } from '../../../ui'
import { SceneState } from '../../home/modes'
import { PopupManager } from '../../windows/PopupManager'
import type { ActivityLuckCatWinScript } from './luckyCat'

const game = await startGame({ park: 'empty', flags: ['--offers', 'yes'] })
const player = PlayerManager.instance
const october = dayIn2019(10, 2)
const sells = { sells: true }

const said = () => words(topUi())
const closeAlert = () => game.tap('yesBtn', 2600)
/**
 * No window is left on top, and the park takes taps in its usual way again.
 */
const expectFreePark = () => expect([topKind(), mode(game)]).toEqual([undefined, SceneState.NormalMode])
const stateOf = (model: number) => parkItems().find(({ vo }) => vo.cfgId === model)?.vo.state

describe('the lucky cat', () => {
  // Reads the digit in view on each of the four reels. A resting reel has its second cell at y 0,
  // and the last character of that cell's url is the digit. A reel without a cell at 0 gives
  // undefined, which join turns into nothing, so a reel that still turns makes the string too
  // short.
  const reels = () =>
    ([1, 2, 3, 4] as const).map((slot) => {
      const { m_cell_1, m_cell_2, m_cell_3, m_cell_4 } = (topUi() as UI_ActivityLuckCatWin)[`m_number_${slot}`]
      return [m_cell_1, m_cell_2, m_cell_3, m_cell_4].find(({ y }) => y === 0)?.url.at(-1)
    })

  // Round 5 is the last one, and needs the month card.
  const inLastRound = { dated: { ...blankDated(), catRound: 5 } }

  test('shows what the server gives, and ends with the last round', async () => {
    await beginAt(game, october, { ...inLastRound, cardUntil: dayIn2019(11, 1) }, sells)
    await fromDrawer(game, 'luckCatBtn')
    await game.tap('playBtn', 3000)
    expect(said()).toContain('1000')
    await game.play(2500)
    const won = Number(game.asked('/action/luckyCat/reward')[0].reply?.addDiamond)
    // The win has three digits here, so the first of the four reels stays at 0.
    expect(reels().join('')).toBe(`0${won}`)
    // The balance ends at 500 plus the win, as the price of this round has been taken off as well.
    expect(words()).toEqual(expect.arrayContaining([`恭喜获得${won}钻石`, String(500 + won), '获得了', '完满招财']))
    // Another tap after the last round must not send a second request.
    await game.tap('playBtn')
    expect(game.asked('/action/luckyCat/reward')).toHaveLength(1)
    await game.tap('close', 1500)
    // The open window keeps asking for new winners. The count taken after closing must stay the
    // same for five more seconds, or the polling has outlived its window.
    const polls = game.asked('/action/luckyCat/refresh').length
    await game.play(5000)
    expect(game.asked('/action/luckyCat/refresh')).toHaveLength(polls)
    expectFreePark()
  })

  // Both rows are turned away before anything is sent: the list of reward requests stays empty,
  // and the window on top tells which condition was met.
  test.each([
    ['the month card for a round that needs one', inLastRound, 'monthCardWin'],
    ['free diamonds to whoever lacks the price', { diamonds: 9 }, 'randomDiamondWin'],
  ])('offers %s', async (_, fields, kind) => {
    await beginAt(game, october, fields, sells)
    await fromDrawer(game, 'luckCatBtn')
    await game.tap('playBtn')
    expect([topKind(), game.asked('/action/luckyCat/reward')]).toEqual([kind, []])
  })

  // A refusal comes as a reply with a code, a loss as an error. The reels have to come to rest
  // after both.
  test.each([
    ['refused', { ret: codes.diamonds }],
    ['lost', new Error('lost')],
  ])('stops its reels when a spin is %s, and goes on from what the server knows', async (_, answer) => {
    await beginAt(game, october)
    await fromDrawer(game, 'luckCatBtn')
    // The server's state changes behind the window's back, so that what the screen shows after the
    // failure can't come from what it knew before.
    await game.change({ diamonds: 777, dated: { ...blankDated(), catRound: 3 } })
    game.answerNext('/action/luckyCat/reward', answer)
    // The question for the current round fails too, which leaves the window to recover by other
    // means.
    game.answerNext('/action/luckyCat/getNextId', new Error('lost'))
    await game.tap('playBtn', 3000)
    expect(reels().join('')).toBe('0000')
    // 777 is the changed balance, and 80 the price of round 3.
    expect(said()).toEqual(expect.arrayContaining(['777', '80']))
    await game.tap('playBtn', 5500)
    // The balance is now 777 - 80 + win, so the win is the balance - 777 + 80. A win of 100, for
    // example, would leave 797.
    expect(Number(reels().join(''))).toBe(player.diamond - 777 + 80)
  })

  test('plays the round on the screen, also after one whose reply was lost', async () => {
    await beginAt(game, october)
    await fromDrawer(game, 'luckCatBtn')
    // The server plays the round, but its answer doesn't arrive. The window must move on to the
    // second round, whose price is 30, and not play the first again.
    game.loseReply('/action/luckyCat/reward')
    await game.tap('playBtn', 3500)
    expect(words(find('needGem'))).toEqual(['30'])
    await game.tap('playBtn', 5500)
    const { diamonds, dated } = await game.saved()
    // After the second spin the server stands at round 3, the price shown is that of round 3, and
    // both sides agree on the diamonds.
    expect([words(find('needGem')), dated.catRound, player.diamond]).toEqual([['80'], 3, diamonds])
    const won = Number(game.asked('/action/luckyCat/reward').at(-1)?.reply?.addDiamond)
    expect(Number(reels().join(''))).toBe(won)
  })

  test('has four digits only, and a capped list of winners in plain words', async () => {
    await beginAt(game, october)
    // While the first reply is held back, nobody knows whether there are winners, so the words for
    // an empty list must not show yet.
    const arrive = game.holdReply('/action/luckyCat/refresh')
    await fromDrawer(game, 'luckCatBtn')
    expect(said()).not.toContain('还没有人中奖，快来试试！')
    arrive()
    // A win that doesn't fit four digits: the reels show 9999, while the message gives the full
    // amount.
    game.answerNext('/action/luckyCat/reward', { ret: 0, addDiamond: 12_345 })
    await game.tap('playBtn', 5500)
    expect(reels().join('')).toBe('9999')
    expect(words()).toContain('恭喜获得12345钻石')

    // The first batch has ids 1 to 1190, the second 1185 to 1210 in reverse. Six ids repeat, which
    // leaves 1210 entries. The cap of 1200 drops the ten oldest, so the list begins with id 11.
    const logs = (first: number, length: number) => Array.from({ length }, (_, i) => ({ id: first + i, nickname: '[img]a[/img]', num: 1 }))
    for (const arrived of [logs(1, 1190), logs(1185, 26).reverse()])
      game.send(NoteName.ACTIVITY_LUCK_CAT_REFRESH_LIST_OK, { logs: arrived })
    await game.play(2500)
    const { entries } = (PopupManager.instance.getTop()!.script as ActivityLuckCatWinScript).winners
    expect([entries.length, entries[0].index]).toEqual([1200, 11])
    // The next poll asks for what follows the highest id, although that id came first in its
    // batch.
    expect(game.asked('/action/luckyCat/refresh').at(-1)?.body).toContain('maxId=1210')
    // The name has 12 narrow letters, more than the 10 that a row takes, so it is cut to 8 and
    // dots. Its brackets must show as text and not be read as markup.
    expect(said()).toContain('[img]a[/...')
  })
})

describe('the festival', () => {
  test('sells cakes at the price that it shows, and trades them for coins and the dinosaur', async () => {
    // The numbers are chosen to come out even: 91 cakes are 9 short of the dinosaur's 100, and 57
    // diamonds buy exactly 19 cakes at 3 each.
    await beginAt(game, dayIn2019(9, 14), { coins: 0, diamonds: 57, dated: { ...blankDated(), moonCakes: 91 } })
    await fromDrawer(game, 'midAutumnFestivalBtn')
    const offers = ['price_1', 'reward_1', 'price_2', 'reward_2', 'price_3'].flatMap((name) => words(find(name)))
    expect(offers.join()).toBe('10,5000,30,50,100')
    await game.tap('exchangeBtn_3')
    for (const step of ['subtractBtn', 'plusTenBtn']) await game.tap(step, 100)
    // 20 cakes would cost 60 diamonds, 3 more than there are, so buying leads to the tips window.
    expect(said()).toContain('X60')
    await game.tap('buy')
    expect(topKind()).toBe('midAutumnFestivalTipsWin')
    await game.tap('close', 1500)
    // One cake less costs 57 diamonds and takes them all. The 91 cakes become 110.
    await game.tap('subtractBtn', 100)
    await game.tap('buy', 1500)
    expect(said()).toContain('110')
    // The coins take 10 cakes, which leaves exactly the 100 that the dinosaur costs.
    await game.tap('exchangeBtn_1', 300)
    expect(words()).toContain('兑换成功,获得5000金币!')
    await game.tap('exchangeBtn_3', 1500)
    await game.tap('certainBtn', 2000)
    expect(await game.saved()).toMatchObject({
      coins: 5000,
      diamonds: 0,
      dated: { moonCakes: 0 },
      items: [{ model: 40077, state: stateOf(40077) }],
    })
    expect(topKind()).toBeUndefined()
  })

  // The raptor has a gift waiting, so the button for free cakes has somewhere to lead. Without a
  // gift it would open the purchase window.
  test('warns on its last day, and leads to a gift with free cakes', async () => {
    const time = dayIn2019(9, 15)
    await beginAt(game, time, { items: [{ ...item(raptor, [47, 47]), collected: time }], gifts: [raptor] })
    await fromDrawer(game, 'midAutumnFestivalBtn')
    expect(topKind()).toBe('alertWin')
    await closeAlert()
    await game.tap('freeGetBtn', 3000)
    // The windows are gone, and the dinosaur with the gift is selected in the park.
    expect([topKind(), mode(game)]).toEqual([undefined, SceneState.SelectedMode])
  })
})

// The window is opened while the event runs, and the clock is then moved two days on, past the end
// of either event. With 50 cakes the first exchange can be paid, so it isn't a lack of cakes that
// stops it.
test.each([
  ['luckCatBtn', dayIn2019(10, 7), 'playBtn'],
  ['midAutumnFestivalBtn', dayIn2019(9, 14), 'exchangeBtn_1'],
])('the window of %s says so when its event has ended meanwhile', async (entry, time, button) => {
  await beginAt(game, time, { dated: { ...blankDated(), moonCakes: 50 } })
  await fromDrawer(game, entry)
  clock.now += 2 * dayLength
  await game.tap(button, 300)
  expect(words()).toContain('当前没有相关活动')
})

describe('the limited dinosaur', () => {
  // Goes as far as the payment and answers it. `thinking` is the time in ms that the player lets
  // pass before the answer.
  async function buy(answer: 'pay' | 'refuse', thinking = 0) {
    await fromDrawer(game, 'timelimitActivityBtn')
    expect(words()).toContain('幻彩独角兽')
    await game.tap('getBtn', 1200 + thinking)
    await answerTill(game, answer)
  }

  test('is not had for a refused payment, and the panels are back', async () => {
    await beginAt(game, october, {}, sells)
    await buy('refuse')
    await game.tap('closeBtn', 2200)
    expectFreePark()
    // Without a payment the gift must not even be asked for.
    expect(game.asked('/shop/recharge/wxActivityGift')).toEqual([])
  })

  test('is placed although its activity ended during the payment, and the game was loaded anew', async () => {
    // Fifteen seconds before midnight, as months count from 0 the 7th of October. The 15 seconds
    // of thinking carry the payment into the next day, when the activity is over.
    await beginAt(game, new Date(2019, 9, 7, 23, 59, 45).getTime(), {}, sells)
    await buy('pay', 15_000)
    expect(said()).toContain('放进公园')
    await game.until(() => words().join('').includes('幻彩独角兽'), 60_000)
    // The player object stays the same across a reload in these tests. With its id cleared, the
    // offer can come back only from what loading brings.
    player.curLimitActivityId = 0
    await game.reload()
    await fromDrawer(game, 'timelimitActivityBtn')
    // This time the button leads to placing the dinosaur, with no payment to answer: it has been
    // paid for before the reload.
    await game.tap('getBtn', 1500)
    await game.tap('certainBtn', 2500)
    expect(stateOf(Model.unicorn)).toBe(BuildingState.built)
    expect((await game.saved()).items).toMatchObject([{ model: Model.unicorn }])
    // Once the dinosaur stands in the park, the entry has gone too.
    expect(find('timelimitActivityBtn')).toBeUndefined()
  })
})

test('a purchase earns the next of the five days', async () => {
  // One purchase, made the day before, is on record and nothing is claimed. So the first award can
  // be claimed at once, and a purchase today earns the second.
  const fiveDays = { activity: 2, dates: [new Date(october - dayLength).toDateString()], claimed: [] }
  await beginAt(game, october, { ...withoutChests(), dated: { ...blankDated(), fiveDays } }, sells)
  await fromDrawer(game, 'fiveRechargeBtn')
  await game.tap('btn')
  expect(said()).toContain('获得金币x5000')
  await closeAlert()
  // Only a claimable award shows its button, so none is found until the next purchase.
  expect([find('btn'), words().includes('充满五天，去商店免费领小火山！')]).toEqual([undefined, true])
  await game.tap('recharge', 1500)
  // The shop's row has no name of its own to go by, so it is found by its words.
  await game.tap(topUi().children.find((one) => words(one).includes('购买60钻石'))!)
  await answerTill(game, 'pay')
  await game.reload()
  await fromDrawer(game, 'fiveRechargeBtn')
  await game.tap('btn')
  expect(said()).toContain('获得钻石x30')
  await closeAlert()
  expect([find('btn'), player.diamond]).toEqual([undefined, 1150])
})

test('red envelopes pay for a video, and lead to an offer where they need a purchase', async () => {
  await beginAt(game, october, {}, sells)
  await openUnlisted(game, ViewType.redBagWin)
  expect(['item_normal/leftGem', 'item_gem/leftGem'].flatMap((name) => words(find(name)))).toEqual(['500', '2000'])
  for (const button of ['item_normal/openBtn', 'item_normal/getBtn']) await game.tap(button)
  // The player begins with 1000 diamonds, so whatever is above that came from the envelope.
  expect(said()).toContain(`获得钻石X${player.diamond - 1000}`)
  await closeAlert()
  expect(said()).toEqual(expect.arrayContaining(['已领取', '抢到了']))
  for (const button of ['item_gem/openBtn', 'item_gem/getBtn']) await game.tap(button)
  expect(topKind()).toBe('giftBoxWin1')
})

test("a dinosaur's red envelope goes with its window", async () => {
  await openRedbag(game)
  await game.tap('close', 1500)
  expectFreePark()
  // The envelope must be gone from the client's list as well as from the saved game, or it would
  // come back after loading.
  expect([player.dinosaurRedbagGiftInfo, (await game.saved()).redGifts]).toEqual([[], []])
  // A tap on the dinosaur now selects it, instead of opening the envelope once more.
  await tapItem(game, raptor)
  expect(mode(game)).toBe(SceneState.SelectedMode)
})

test('the entry award shows its steps in turn, and can be claimed once the entry is known', async () => {
  await beginAt(game, morning)
  await openUnlisted(game, ViewType.activityWxAwardWin)
  const { m_getBtn, m_displayPanel } = topUi() as UI_ActivityWxAwardWin
  const titles = []
  // Each pass takes 2000 ms, the 120 frames of one step. The second character of a title is its
  // numeral, and nine readings go twice through the four steps and back to the first, which also
  // tests the wrap.
  for (let i = 0; i < 9; i++) {
    titles.push(m_displayPanel.m_title.text[1])
    await game.play(2000)
  }
  expect([titles.join(''), m_getBtn.enabled]).toEqual(['一二三四一二三四一', false])
  // Stands in for the entry through the host's list, and should enable the button that was
  // disabled until now.
  game.send(NoteName.ACTIVITY_ENTER_GAME_FROM_MY_GAME)
  await game.play(100)
  await game.tap(m_getBtn)
  await closeAlert()
  expect([player.diamond, player.sceneRewardInfo]).toEqual([1100, 2])
  expectFreePark()
})

test("the customer service's gift waits for the automatic windows, and comes again for a video", async () => {
  game.seesDailyWindows = true
  // The game is shared, so the daily windows have to be switched off again, also when this test
  // fails.
  onTestFinished(() => {
    game.seesDailyWindows = false
  })
  for (const stamp of Object.values(dailyStamps)) ownStorage.set(stamp, '')
  await beginAt(game, morning, {}, { hasService: true })
  const seen = []
  // Closes the automatic windows one by one until the gift is on top. The loop also ends when no
  // window is left, and the tap on the video button would then fail.
  while (topKind() && topKind() !== 'customerServiceRewardDisplayWin') {
    seen.push(topKind())
    await game.tap(find('close') ?? 'closeBtn', 2000)
  }
  // Proves that the gift really had to wait behind another window.
  expect(seen).toContain('dailySignWin')
  await game.tap('videoBtn', 2000)
  expect([find('videoBtn'), player.diamond]).toEqual([undefined, 1020])
  await game.tap('sure', 1500)
  expectFreePark()
})

// The entry shows only with the switch on, at least one game in the table and no payment. The last
// three rows each break one of these conditions.
test.each([
  [true, 1, false, true],
  [false, 1, false, false],
  [true, 0, false, false],
  [true, 1, true, false],
])('the game centre: switch %s, %i rows, payment %s, shown %s', async (isOn, length, sells, isShown) => {
  const rows = Array.from({ length }, (_, id) => ({ id, miniGameId: 'a', name: '', icon: 'res/icons/head.png' }))
  // The table is replaced at its getter, before the game begins, and put back when the test ends.
  const table = vi.spyOn(GameConfigManager.instance, 'gamecenterConfig', 'get').mockReturnValue(rows)
  onTestFinished(() => table.mockRestore())
  vi.stubGlobal('subEvent', () => {})
  Global.OPEN_GAMECENTER = isOn
  await beginAt(game, morning, {}, { sells })
  expect(find('gameloader') !== undefined).toBe(isShown)
})
