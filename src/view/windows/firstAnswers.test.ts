/*
 * Opens windows whose first reply is lost or held back and compares the words on screen before and
 * after the answer has come. The table's rows share one game and one walker, so each leaves its
 * stop before the next prepares another. A reply is lost or held before its window opens, because
 * the window asks while it opens. Two rows bring a stop of their own, built on the helpers here.
 */
import { expect, test } from 'vitest'
import { blankEvents } from '../../../server/events/state'
import { ViewType } from '../../core/ViewType'
import { LostCentreTaskStatus, Model } from '../../model/rules'
import { find, type Game, startGame, words } from '../../testing/game'
import { layOut } from '../../testing/placing'
import { selectModel } from '../../testing/tasks'
import { stops } from '../../testing/tours'
import { fromDrawer, young } from '../../testing/tours/events'
import type { Stop } from '../../testing/tours/Stop'
import { Walker } from '../../testing/tours/Walker'
import { said } from '../../testing/windows'

const game = await startGame()
const walker = new Walker(game)

const lost = '网络开小差了，没有收到消息|再试一次'
/**
 * A kind without a stop gives undefined in spite of the `!`, which shows only when its row runs.
 */
const stopAt = (kind: ViewType) => stops.find((stop) => stop.kind === kind)!

async function askForLostThing(game: Game): Promise<void> {
  const found = { task: 1, status: LostCentreTaskStatus.Achieve, until: 0, skips: 0 }
  await layOut(game, [[1, Model.lostCentre, 44, 44]], { lost: found })
  await selectModel(game, Model.lostCentre)
  await game.tap('finderBtn')
}

async function askForDailyInvitations(game: Game): Promise<void> {
  await game.restart('started', { ...young, events: { ...blankEvents(), invited: [1, 2, 3, 4] } })
  await fromDrawer(game, 'shareBtn')
}

/** What each asks for as it opens, its name, and something that only the answer says. */
test.each<[path: string, stop: Stop, name: string, told: string]>([
  ['/guild/donate/getinfo', stopAt(ViewType.ALTAR), '祭坛', '剩余10次'],
  ['/guild/gift/getInfo', stopAt(ViewType.unionGift), '部落礼物', '0/20000'],
  ['/activity/piggybank/getInfo', stopAt(ViewType.piggyBankWin), '存钱罐', '0/1000'],
  ['/building/nextAdCollectNum', stopAt(ViewType.superAward2), '免费金币', '930'],
  ['/action/moon/getInfo', stopAt(ViewType.midAutumnFestivalWin), '中秋节', '购买月饼'],
  ['/action/contiRechargeActivity/getInfo', stopAt(ViewType.fiveRechargeWin), '五日充值', '第5天'],
  ['/arena/rank/getInfo', stopAt(ViewType.colosseumRankWin), '荣誉榜', '点赞'],
  ['/findtask/create', { kind: ViewType.lostCentreWin, reach: askForLostThing, hasOwnPark: true }, '', '奖励'],
  ['/dailyshare/getInfo', { kind: ViewType.activityInviteGiftWin, reach: askForDailyInvitations, hasOwnPark: true }, '邀请好友', '领取'],
])('until its answer has come, a window shows its frame alone: %s', async (path, stop, name, told) => {
  await walker.prepare(stop)
  game.loseReply(path)
  await walker.reach(stop)
  await game.until(() => find('again'))
  // With the name '祭坛' this expects '祭坛|网络开小差了，没有收到消息|再试一次'; an empty name must not leave a
  // leading bar.
  expect(said()).toBe(name ? `${name}|${lost}` : lost)
  // It says so itself, so no tip does.
  expect(words()).not.toContain('网络信号差，请稍后重试。')
  // The tap ends the wait in `awaitFirstAnswers`, which repeats just the lost requests. Once they
  // are answered it disposes of the panel, and the button goes with it.
  await game.tap('again')
  expect(said()).toContain(told)
  expect(find('again')).toBeUndefined()
  await walker.leave(stop)
})

test('opened anew, a window waits for what the first has asked for', async () => {
  const arrive = game.holdReply('/findtask/create')
  await askForLostThing(game)
  // Closed while the reply is still held, so the next opening meets a request that is under way.
  await game.tap('close')
  await selectModel(game, Model.lostCentre)
  await game.tap('finderBtn')
  // Well past the 700 ms after which a blank window says that it waits.
  await game.play(3000)
  expect([said(), words().includes('网络有点慢，请稍候…')]).toEqual(['马上就来…', false])
  arrive()
  await game.play(1000)
  expect([said(), find('again')]).toEqual([expect.stringContaining('奖励'), undefined])
  await game.tap('close')
})
