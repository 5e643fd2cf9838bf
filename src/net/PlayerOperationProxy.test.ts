/*
 * Calls operations of PlayerOperationProxy against a scripted server and checks the requests sent,
 * the notifications and windows that follow, and the totals left in the player. Time stands still
 * until a test steps the clock, and the 50 frames that many tests step over are the wait of
 * NetProxy between two tries. The proxy is new for each test, while the owner is shared and gets
 * its session S1 back beforehand. The later tests follow requests that were lost twice: under
 * which key they come again, and what becomes of them before the next change or the next park.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { GameProxy } from '../core/facade'
import { NoteName } from '../core/NoteName'
import { ProxyName } from '../core/ProxyName'
import { QVLog } from '../core/QVLog'
import { AlertErrorType } from '../core/windows'
import { clock } from '../engine'
import { ownStorage } from '../model/ownStorage'
import { codes, DonationType, dayLength, lastArenaStep } from '../model/rules'
import { TaskProxy } from '../model/TaskProxy'
import { UnionManager } from '../model/UnionManager'
import { Plat } from '../platform/Plat'
import { type Answer, settled, testServer } from '../testing/testServer'
import { NetCommand } from './NetCommand'
import { OwnerInfoManager } from './OwnerInfoManager'
import { operations } from './operations'
import { PlayerOperationProxy } from './PlayerOperationProxy'

let server: ReturnType<typeof testServer>
let proxy: PlayerOperationProxy
const owner = OwnerInfoManager.instance

beforeEach(() => {
  // The session is set again because tests here renew it to S2 or change it by hand, and the next
  // one expects to begin with S1.
  Object.assign(owner, { sessionId: 'S1', userId: 1, code: 'host code' })
  server = testServer()
  proxy = new PlayerOperationProxy(ProxyName.PLAYER_OPERATION_PROXY)
  server.facade.registerProxy(proxy)
  Object.assign(server.player, { visitId: undefined, coin: 100, diamond: 10, level: 3, ownKeepers: 4, usedKeepers: 2 })
})

afterEach(() => {
  vi.restoreAllMocks()
  server.player.visitId = undefined
})

/** Lets so many frames pass, and the answers to what was sent in them arrive. */
const frames = async (count: number) => {
  // Stepping comes first: a repeated request leaves in a frame callback, and its answer arrives in
  // the settling after it.
  clock.step(count)
  await settled()
}

test('no two operations share an endpoint', () => {
  // Seven ones are enough arguments to build each operation, since its endpoint alone is compared.
  // A shared endpoint would make the set smaller than the list.
  const paths = Object.values(operations).map((operation) => (operation as (...args: unknown[]) => { to: string })(...Array(7).fill(1)).to)
  expect(new Set(paths).size).toBe(paths.length)
})

test.each<[call: () => void, sent: string, heard: unknown[]]>([
  [() => proxy.collectCoin(1, 0, 7), '/building/collect sid=S1&id=1&type=0&serid=7', ['COLLECT_COIN_OK', [{ ret: 0 }, 7]]],
  [() => proxy.finishBuildBuilding(1, 0, 7), '/building/finish sid=S1&id=1&type=0&serid=7', ['FINISH_BUILD_BUILDING_OK', 7]],
  [() => proxy.makeDate(5, 2), '/fertility/start sid=S1&index=2&id=5', ['MAKE_DATE_OK', [5, 2]]],
  [() => proxy.quickReciv(), '/building/speedCollect sid=S1', ['QUICK_RECIV_OK', { ret: 0 }]],
  [() => proxy.exitUnion(), '/guild/exit sid=S1', ['EXIT_UNION_OK']],
  [() => proxy.getSelfUnionInfo(), '/guild/getSelfInfo sid=S1', ['GET_SELF_UNION_INFO_OK', { ret: 0 }]],
  [() => proxy.unionCustomAgreement(NetCommand.GetDonateInfo, {}), '/guild/donate/getinfo sid=S1', ['REFRESH_ALTER', { ret: 0 }]],
  [() => proxy.askForOwnJob(6), '/guild/getSelfBaseInfo sid=S1', ['GET_SELF_BASE_UNION_INFO', [{ ret: 0 }, 6]]],
])('an operation sends its fields in order and tells of its success: %#', async (call, sent, heard) => {
  call()
  await settled()
  // The recorded lines show neither the key nor the page that exchange adds to the fields. Tests
  // that care about keys read them from the body.
  expect([server.sent, server.notes]).toEqual([[sent], [heard]])
})

test('totals are taken over as differences, so that bounds and counters work as ever', async () => {
  const offer = vi.fn()
  server.facade.registerProxy(
    new (class extends GameProxy {
      openTimeLimitedBundleView = offer
    })(ProxyName.ACTIVITY_PROXY),
  )
  // The player starts with 100 coins, level 3 and 2 of 4 keepers in use. The own keepers have to
  // rise to 5 before the used ones are counted, since the reported 7 is then cut to 5 and not to
  // 4. No notification follows from nextAdCollectNum, though it is taken over, nor from the null.
  server.answer = () => ({ ret: 0, gold: 60, level: 5, exp: 9, keeper: 5, usedkeeper: 7, donate: 8, nextAdCollectNum: 3, foodNum: null })
  proxy.exitUnion()
  await settled()
  expect(server.player).toMatchObject({ coin: 60, level: 5, xp: 9, ownKeepers: 5, usedKeepers: 5, nextAdCollectNum: 3 })
  expect(UnionManager.instance.donate).toBe(8)
  expect(server.names()).toEqual([
    NoteName.UPDATE_PLAYER_INFO_COIN,
    NoteName.UPDATE_PLAYER_INFO_LEVEL,
    NoteName.OPEN_LEVEL_UP_WINDOW,
    NoteName.UPDATE_PLAYER_INFO_XP,
    NoteName.UPDATE_PLAYER_INFO_KEEPER,
    NoteName.UPDATE_PLAYER_INFO_KEEPER,
    NoteName.UPDATE_PLAYER_INFO_DONATE,
    NoteName.EXIT_UNION_OK,
  ])
  proxy.dinosaurStartFight(false)
  proxy.getUserInfo(1)
  await settled()
  // Coins were spent at level 3; a fight and a whole park ask for no offer.
  expect(offer.mock.calls).toEqual([[1, 60, 3]])
})

test("on a visit the level stays the friend's", async () => {
  server.player.visitId = 9
  server.answer = () => ({ ret: 0, level: 12, gold: 1 })
  proxy.exitUnion()
  await settled()
  // The own level 12 goes to levelAtHome, since level belongs to the park on the screen, while the
  // coins are his own and change at once.
  expect(server.player).toMatchObject({ level: 3, levelAtHome: 12, coin: 1 })
})

test.each<[ret: number | undefined, heard: unknown]>([
  [codes.coins, [['tip', AlertErrorType.other, '金币不足', undefined]]],
  [codes.tribeFull, [['tip', AlertErrorType.other, '部落已满，无法继续申请', undefined]]],
  [codes.refused, []],
  [codes.nothingToTake, [[NoteName.COLLECT_FRIEND_COIN_OK, [{ ret: codes.nothingToTake }, 7]]]],
  [codes.badIntro, [[NoteName.CREATE_UNION_FAIL, { type: codes.badIntro }]]],
  [codes.noStray, [[NoteName.STRAY_DINOSAUR_HELP_ERROR, [{ ret: codes.noStray }, 7]]]],
  [codes.speedUps, [[NoteName.OPEN_ERROR_CODE_WINDOW, codes.speedUps]]],
  [200, [[NoteName.OPEN_ERROR_CODE_WINDOW, 200]]],
  [undefined, [[NoteName.OPEN_ERROR_CODE_WINDOW]]],
])('the code %s is told, and never as a success', async (ret, heard) => {
  server.answer = () => ({ ret })
  proxy.collectCoin(1, 0, 7)
  // Sixty frames are more than the wait before a second try. One sent line therefore shows that a
  // reply with any of these codes counts as an answer, so it isn't asked again.
  await frames(60)
  expect([...server.shown, ...server.notes]).toEqual(heard)
  expect(server.sent.length).toBe(1)
})

test.each<[what: string, answer: Answer, names: string[]]>([
  ['a refusal', { ret: codes.refused }, [NoteName.SELL_BUILDING_FAIL]],
  ['an empty reply', undefined, [NoteName.SELL_BUILDING_FAIL]],
  ['no answer', new Error('offline'), [NoteName.SELL_BUILDING_FAIL, NoteName.COLLECT_COIN_FAIL]],
])('%s ends what a screen waits for', async (_, answer, names) => {
  server.answer = () => answer
  proxy.sellBuilding(7)
  proxy.collectCoin(1, 0, 7)
  proxy.collectAdCoin()
  await settled()
  // The lost requests fail for the second time here, and that is when their screens hear of it.
  // The failed collectAdCoin adds no name in any row, and collectCoin adds one only when there was
  // no answer at all.
  await frames(50)
  expect(server.names()).toEqual(names)
})

test('an older reply never overwrites the totals of a newer one, nor what it tells of a task', async () => {
  server.facade.registerProxy(new TaskProxy(ProxyName.TASK_PROXY))
  const task = (taskid: number, process: number) => ({ taskid, process, status: 0 })
  let arrive = (_: Answer) => {}
  server.answer = (path) =>
    path === NetCommand.BuyBuilding ? new Promise((done) => (arrive = done)) : { ret: 0, turn: 8, gold: 55, changeTaskInfo: [task(1, 2)] }
  // The purchase is asked first but answered last, with turn 7 after turn 8 has been applied. Its
  // 40 coins lose against the newer 55, yet its 9 diamonds count, because no newer reply has told
  // any. Tasks are compared one by one in the same way: task 1 stays at 2, and task 2 is taken
  // over.
  proxy.buyBuilding(1, 2, 3, 0, 77)
  proxy.collectCoin(1, 0, 7)
  await settled()
  arrive({ ret: 0, turn: 7, gold: 40, diamond: 9, changeTaskInfo: [task(1, 1), task(2, 1)] })
  await settled()
  expect([server.player.coin, server.player.diamond, server.names().at(-1)]).toEqual([55, 9, NoteName.BUY_BUILDING_OK])
  expect(server.player.dailyTask.map(({ id, progress }) => [id, progress])).toEqual([
    [1, 2],
    [2, 1],
  ])
})

test('a question whose answer is older than what has been done since is asked anew', async () => {
  const arrive: ((answer: Answer) => void)[] = []
  // Questions wait in the order in which they were asked, while the donation is answered at once
  // with turn 21. The first question's answer has turn 20, from before the donation, so it isn't
  // told and a second question goes out as arrive[1].
  server.answer = (path) => (path === NetCommand.DonateBuy ? { ret: 0, turn: 21 } : new Promise((done) => arrive.push(done)))
  proxy.getUnionInfo(1)
  proxy.donate(DonationType.coins)
  await settled()
  arrive[0]({ ret: 0, turn: 20, id: 1 })
  await settled()
  expect(server.names()).not.toContain(NoteName.GET_UNION_INFO_OK)
  arrive[1]({ ret: 0, turn: 22, id: 1 })
  await settled()
  const told = () => server.names().filter((name) => name === NoteName.GET_UNION_INFO_OK).length
  expect(told()).toBe(1)
  // The server's clock has been set back a little: nobody asks until it has caught up.
  proxy.getUnionInfo(2)
  await settled()
  arrive[2]({ ret: 0, turn: 20, id: 2 })
  await settled()
  // Three questions in all: the last answer was told despite turn 20 after 22, because nothing had
  // been done since it was asked.
  expect([told(), arrive.length]).toEqual([2, 3])
})

test.each([
  ['is told', 1, NoteName.FREE_DIAMOND_OK],
  // Its midnight would take back what it is told now.
  ['has the park loaded anew while its clock is behind', -1, NoteName.BACK_HOME],
])('what was asked for just before midnight and done after it %s', async (_, past, told) => {
  // The clock reads one before the end of the day when the diamond is asked for and moves while
  // the server answers. The server's own time is then exactly midnight. With past at 1 the game
  // has crossed it, too; with -1 it still stands before it, and the park is loaded in place of the
  // success.
  const time = vi.spyOn(server.facade.retrieveProxy(ProxyName.SCHEDULE_PROXY), 'getServerTime').mockReturnValue(dayLength - 1)
  server.answer = () => {
    time.mockReturnValue(dayLength + past)
    return { ret: 0, currentTime: dayLength }
  }
  proxy.getFreeDiamond()
  await settled()
  expect(server.names()).toEqual([told])
})

test('when the clock of the server has been set back, its totals count again', async () => {
  const shown: number[] = []
  for (const [gold, turn] of [
    [1, 100_000_000],
    [2, 99_990_000],
    [3, 90_000_000],
    [4, 90_000_001],
  ]) {
    server.answer = () => ({ ret: 0, turn, gold })
    proxy.collectCoin(1, 0, 7)
    await settled()
    shown.push(server.player.coin)
  }
  // A reply that is 10,000 turns back counts as a late one, so its 2 is ignored. One that is
  // 10,000,000 back means that the clock was changed: its 3 is taken, and from there 90,000,001 is
  // newer again.
  expect(shown).toEqual([1, 1, 3, 4])
})

test.each<[what: string, load: () => void, diamonds: number]>([
  ["a friend's park leaves a receipt that it has overtaken its diamonds", () => proxy.getVisitFriendInfo(9), 90],
  ['the own park knows better than a receipt that it has overtaken', () => proxy.getUserInfo(1), 10],
])('%s', async (_, load, diamonds) => {
  let arrive = (_: Answer) => {}
  server.answer = (path) => (path === NetCommand.WXCharge ? new Promise((done) => (arrive = done)) : { ret: 0, turn: 31 })
  proxy.wxRecharge(1, 'order')
  await settled()
  // The park is loaded while the receipt is still on its way, so turn 31 is applied before turn
  // 30. A friend's park says nothing of the own diamonds, and the receipt's 90 still count. The
  // own park already includes them, so the late 90 are ignored and the 10 stay.
  load()
  await settled()
  arrive({ ret: 0, turn: 30, diamond: 90 })
  await settled()
  expect(server.player.diamond).toBe(diamonds)
})

test('the end of the tutorial brings the first hint, once', async () => {
  Plat.instance.prompt = 10000
  server.player.guideStep = 25
  server.answer = () => undefined
  proxy.saveGuideStep(3)
  await settled()
  expect(server.player.guideStep).toBe(25)
  proxy.saveGuideStep(0)
  await settled()
  // Step 3 has left guideStep at 25, whereas step 0 is taken over even with an empty reply. It
  // moves the prompt from 10000 to 10001 and refreshes the display.
  expect([server.player.guideStep, Plat.instance.prompt, server.names()]).toEqual([0, 10001, [NoteName.REFRESH_PROMPT_DISPLAY]])
  Plat.instance.prompt = 10002
  proxy.saveGuideStep(0)
  await settled()
  // A second end of the tutorial must not set back a prompt that has moved on: 10002 stays, and no
  // further notification joins the first.
  expect([Plat.instance.prompt, server.notes.length]).toEqual([10002, 1])
})

/** A server that takes one session, and a host that can log in. */
function expire(renewal: Answer) {
  server.answer = (path, body) => {
    if (path === NetCommand.LoginChangeCode) return renewal
    // The refusal repeats the sid of the request, because isMineToRenew compares it with the
    // owner's session. A difference means that the session has been renewed since the request
    // left.
    const [, sid] = /^sid=([^&]*)/.exec(body) ?? []
    return sid === 'S2' ? { ret: 0 } : { ret: codes.expired, sid }
  }
  const host = Plat.instance
  vi.spyOn(host, 'loginSilent').mockResolvedValue({ token: 'T' })
  // The spy is returned so that a test can count the host's logins or make them fail.
  return vi.spyOn(host, 'login').mockResolvedValue({})
}

test('an expired session is renewed, and each request comes again 50 frames later', async () => {
  const login = expire({ ret: 0, userId: 8, sid: 'S2' })
  proxy.exitUnion()
  await settled()
  // The renewal brings the token T of loginSilent and not the owner's stored code, because the
  // edition is ANDROID_TOVIK. It still goes out under the old session S1.
  expect(server.sent).toEqual(['/guild/exit sid=S1', '/login/changeCode sid=S1&code=T'])
  expect([owner.userId, owner.sessionId, proxy.changingCode]).toEqual([8, 'S2', false])
  await frames(49)
  expect(server.sent.length).toBe(2)
  await frames(1)
  expect(server.sent[2]).toBe('/guild/exit sid=S2')
  expect([server.names(), login.mock.calls.length]).toEqual([[NoteName.EXIT_UNION_OK], 1])
})

test('the debug log gets neither sessions nor codes', async () => {
  const output = vi.spyOn(QVLog, 'output')
  expire({ ret: 0, userId: 8, sid: 'S2' })
  proxy.exitUnion()
  await settled()
  await frames(50)
  // Three requests are logged: the operation, the renewal and the operation again. The session is
  // added to the body after the log line is written, and the fields of a renewal are replaced by
  // an empty text.
  expect(output).toHaveBeenCalledTimes(3)
  expect(JSON.stringify(output.mock.calls)).not.toMatch(/S1|S2|"T"|host code/)
})

test('a refused renewal keeps the session, and the request tries once more', async () => {
  expire({ ret: codes.refused, sid: 'other' })
  proxy.exitUnion()
  await settled()
  expect([owner.userId, owner.sessionId]).toEqual([1, 'S1'])
  await frames(50)
  // Operation and renewal have each gone out twice. A refused renewal is still an answer, so
  // changeCode resolves with true and the loop goes on. Its sid 'other' isn't kept, as ret isn't
  // 0. Two renewals are within the limit, which leaves room for the third try that succeeds below.
  expect(server.sent.length).toBe(4)
  server.answer = () => ({ ret: 0 })
  await frames(50)
  expect(server.names()).toEqual([NoteName.EXIT_UNION_OK])
})

test('nobody renews what another request has renewed or is renewing', async () => {
  const login = expire({ ret: 0 })
  const answer = server.answer
  // The session changes while the request is on its way.
  server.answer = (path, body) => {
    // The refusal will name S1 while the owner already has S2, so the request just waits its 50
    // frames and goes out with the new session.
    owner.sessionId = 'S2'
    return answer(path, body)
  }
  proxy.exitUnion()
  await settled()
  await frames(50)
  expect(server.sent).toEqual(['/guild/exit sid=S1', '/guild/exit sid=S2'])
  owner.sessionId = 'S1'
  server.answer = answer
  // Stands for a renewal begun by another request. While it lasts, an expired reply counts neither
  // as a failure nor as a renewal, so the operation keeps coming every 50 frames until the session
  // is S2.
  proxy.changingCode = true
  proxy.exitUnion()
  await settled()
  await frames(50)
  expect(server.sent.length).toBe(4)
  expect(login).not.toHaveBeenCalled()
  owner.sessionId = 'S2'
  await frames(50)
  expect(server.names()).toEqual([NoteName.EXIT_UNION_OK, NoteName.EXIT_UNION_OK])
})

test('a host that logs in late is asked once more; without one the player hears that nothing has come of it', async () => {
  const login = expire({ ret: 0, userId: 8, sid: 'S2' })
  // The failed login is the first failure. After 50 frames the second try logs in and renews the
  // session, and after another 50 the sale goes through, hence the two steps.
  login.mockRejectedValueOnce(new Error('no app'))
  proxy.sellBuilding(7)
  await settled()
  await frames(50)
  await frames(50)
  expect([server.names(), server.shown]).toEqual([[NoteName.SELL_BUILDING_OK], []])
  owner.sessionId = 'S1'
  // From now on each login fails, so the second failure is reached and the operation ends with its
  // own notification and one message to the player.
  login.mockRejectedValue(new Error('no app'))
  proxy.dinosaurFightRevenge(3, false)
  await settled()
  await frames(60)
  expect([server.names().slice(1), server.shown.length]).toEqual([[NoteName.COLOSSEUM_FIGHT_REVENGE_FAIL], 1])
})

test.each<[what: string, login: () => Promise<object>]>([
  ['is over again as soon as it is renewed', async () => ({})],
  ['awaits a host that never answers', () => new Promise(() => {})],
])('a session that %s ends the wait for an answer', async (_, login) => {
  expire({ ret: codes.refused }).mockImplementation(login)
  proxy.sellBuilding(7)
  await settled()
  // In the first case the third and fourth expired replies exceed the two renewals allowed, and
  // these are the two failures that end the loop. In the second, atMost cuts off each wait for the
  // host. The 1500 frames leave time for both.
  for (let seconds = 0; seconds < 25; seconds++) await frames(60)
  expect(server.names()).toEqual([NoteName.SELL_BUILDING_FAIL])
})

test('nobody waits for the answer to a logged event', async () => {
  expire({ ret: 0 })
  proxy.eventLog('红包', 'text')
  await settled()
  await frames(60)
  // Even an expired session causes neither a renewal nor a second try: a single line is sent, and
  // nothing is told.
  expect([server.sent, server.notes]).toEqual([['/eventlog sid=S1&name=%E7%BA%A2%E5%8C%85&param=text&id=0'], []])
})

test('once another park has been asked for, only what was paid is still told, and new totals', async () => {
  let arrive = () => {}
  const line = new Promise<void>((resolve) => (arrive = resolve))
  server.answer = async (path) => {
    if (path === NetCommand.VisitFriend) return { ret: 0 }
    // All three operations stay on the line until arrive is called, which happens after the
    // friend's park has been answered. Their replies therefore belong to a park that is no longer
    // shown.
    await line
    return path === NetCommand.CollectCoin ? new Error('lost') : { ret: 0, gold: path === NetCommand.UpgradeDinosaur ? 5 : undefined }
  }
  proxy.upgradeDinosaur(40001)
  proxy.collectCoin(20019, 0, 7)
  // Marked with insists, the share is still told after the change of park, unlike the success of
  // the upgrade and the loss of the coins.
  void proxy.send({ to: NetCommand.WxShare, insists: true })
  proxy.getVisitFriendInfo(1001)
  await settled()
  arrive()
  await settled()
  // The totals are his wherever he is.
  expect(server.names()).toEqual([NoteName.GET_VISIT_FRIEND_INFO_OK, NoteName.SHARE_WX_OK, NoteName.UPDATE_PLAYER_INFO_COIN])
  // Nor does he hear that a try was lost.
  await frames(50)
  expect([server.player.coin, server.shown]).toEqual([5, []])
})

test('a damaged list of wishes without an answer keeps nobody from his park', async () => {
  // Of these entries just the 7 is a usable key. The others are no number, a fraction, an empty
  // text, a negative number, and seventeen nines, which is more than a number can hold exactly.
  ownStorage.set('unanswered', `x,1.5,7,,-3,${'9'.repeat(17)}`)
  proxy.getUserInfo(1)
  await settled()
  expect(server.sent).toEqual(['/login/getUserInfo sid=S1&userid=1&dropped=7'])
})

const lost = new Error('lost')

test.each([
  ["the tutorial's end, which would end the next one, too, is given up", 0, true],
  ['the honour of the first fight is not', lastArenaStep, false],
])('with the next park, of what is asked for until there is an answer, %s', async (_, step, isGivenUp) => {
  server.player.guideStep = 25
  Plat.instance.prompt = 10000
  server.answer = (path) => (path === NetCommand.SaveGuideStep ? lost : { ret: 0 })
  proxy.saveGuideStep(step)
  await settled()
  proxy.getUserInfo(1)
  for (let i = 0; i < 4; i++) await settled()
  // For step 0 the line must end with a dropped key, which gives the lost request up. For
  // lastArenaStep the exact text shows that nothing is given up.
  expect(server.sent.filter((line) => line.includes('getUserInfo'))).toEqual([
    isGivenUp ? expect.stringMatching(/&dropped=\d+$/) : '/login/getUserInfo sid=S1&userid=1',
  ])
  server.answer = () => ({ ret: isGivenUp ? codes.notDone : 0 })
  await frames(50)
  // The tutorial is there again, and no hint comes with it.
  expect([server.player.guideStep, Plat.instance.prompt]).toEqual([25, 10000])
})

test('what gets no answer is asked again under the same key, and a new wish has a new one', async () => {
  const keys: string[] = []
  const answer = (reply: Answer) => {
    server.answer = (_, body) => {
      keys.push(/key=(\d+)/.exec(body)![1])
      return reply
    }
  }
  const sent = async (frame = 0) => {
    await settled()
    await frames(frame)
    // Emptying the list means that each reading covers just the requests sent since the last one.
    return keys.splice(0)
  }
  answer(lost)
  proxy.collectCoin(20019, 0, 7)
  // A second tap waits for the answer to the first.
  proxy.collectCoin(20019, 0, 7)
  const [key, ...more] = await sent(50)
  // Two keys for two taps are the first try and its repetition. Had the second tap sent a request
  // of its own, there would be four.
  expect([more, server.names(), server.shown.length]).toEqual([[key], [NoteName.COLLECT_COIN_FAIL], 1])
  answer({ ret: 0 })
  proxy.collectCoin(20019, 0, 7)
  expect([await sent(), server.names().at(-1)]).toEqual([[key], NoteName.COLLECT_COIN_OK])
  proxy.collectCoin(20019, 0, 7)
  expect(await sent()).not.toEqual([key])
  // After a lost question, the next one brings what that reply has told only once.
  answer(lost)
  proxy.getPiggyBankInfo()
  const [question] = await sent(50)
  answer({ ret: 0 })
  proxy.getAdCoinInfo()
  proxy.getPiggyBankInfo()
  // The lost question's key goes to the next question, whichever it is: getAdCoinInfo takes it,
  // and the repeated getPiggyBankInfo gets a new one.
  expect(await sent()).toEqual([question, expect.not.stringMatching(question)])
})

describe('before anything else is changed, what got no answer is settled', () => {
  const dropped = { ret: codes.notDone }
  const done = { ret: 0 }
  /** What is sent and told when the second follows a first that was lost twice. */
  async function follow(first: () => void, second: () => void, answers: Answer[]) {
    // Both tries have to fail, at once and 50 frames later. Until then the first is still being
    // asked and doesn't yet count as lost.
    server.answer = () => lost
    first()
    await settled()
    await frames(50)
    // What the lost request has sent and told is cleared, so the result describes the second one
    // alone.
    server.sent.length = server.notes.length = server.shown.length = 0
    // Each request takes the next answer from the list. When the list is used up, a further
    // request gets an empty reply, and its path shows up in the result.
    server.answer = () => answers.shift()
    second()
    for (let i = 0; i < 4; i++) await settled()
    await frames(60)
    // A line is shortened to its path, with 'dropped' appended if it gives up an earlier key.
    return [server.sent.map((line) => line.split(' ')[0] + (/&(dropped)=/.exec(line)?.[1] ?? '')), server.names()]
  }
  const fight = (speedFeed: boolean) => () => proxy.dinosaurStartFight(speedFeed)
  const cakes = (num: number) => () => proxy.midAutumnFestivalPurchaseMoonCake(num)
  const feed = () => proxy.buyFoodForDinosaur(1)
  const move = () => proxy.editBuilding([{ id: 1, serid: 7, x: 1, y: 1, orientation: 1 }])
  // The same building at another x is a different wish to the same endpoint, so place(2) and
  // place(9) must not be taken for each other.
  const place = (x: number) => () => proxy.buyBuilding(1, x, 3, 0, 77)

  // A path with 'dropped' asks what became of the lost request and gives it up if it was never
  // done. The answer `done` tells its success now, and the same wish isn't sent again, as with the
  // first fight. `dropped` means that it never happened, so the new wish follows as a second
  // request. A lost move is repeated without dropping it, because the screen already shows it.
  test.each<[what: string, first: () => void, second: () => void, answers: Answer[], sent: string[], told: string[]]>([
    [
      'a lost fight is seen, however the player answers now',
      fight(true),
      fight(false),
      [done],
      ['/arena/fightdropped'],
      [NoteName.COLOSSEUM_START_FIGHT_OK],
    ],
    [
      'what was bought is seen, however many he wants now',
      cakes(10),
      cakes(5),
      [done],
      ['/action/moon/buydropped'],
      [NoteName.ACTIVITY_MIDAUTUMNFESTIVAL_BUY_OK],
    ],
    [
      'a fight that never was is fought as he answers now',
      fight(true),
      fight(false),
      [dropped, done],
      ['/arena/fightdropped', '/arena/fight'],
      [NoteName.COLOSSEUM_START_FIGHT_OK],
    ],
    [
      'something else is told, and then done',
      feed,
      fight(true),
      [done, done],
      ['/kitchen/buydropped', '/arena/fight'],
      [NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK, NoteName.COLOSSEUM_START_FIGHT_OK],
    ],
    [
      'what the game shows already is made up for',
      move,
      feed,
      [done, done],
      ['/map/move', '/kitchen/buy'],
      [NoteName.EDIT_BUILDING_OK, NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK],
    ],
    [
      'which costs nobody what a video has earned',
      place(2),
      () => proxy.earn(() => proxy.getFreeDiamond()),
      [done, done],
      ['/building/buydropped', '/action/adDiamond'],
      [NoteName.BACK_HOME],
    ],
    ['what stands elsewhere by now comes with the park', place(2), place(9), [done], ['/building/buydropped'], [NoteName.BACK_HOME]],
    [
      'on a line that is still bad, nothing new is begun',
      feed,
      fight(true),
      [lost, lost],
      ['/kitchen/buydropped', '/kitchen/buydropped'],
      [NoteName.COLOSSEUM_START_FIGHT_FAIL],
    ],
  ])('%s', async (_, first, second, answers, sent, told) => {
    expect(await follow(first, second, answers)).toEqual([sent, told])
  })

  test('what was refused in the past is simply asked for now', async () => {
    const told = await follow(feed, feed, [{ ret: codes.coins }, done])
    // The empty list of messages matters: a lack of coins at the time of the lost purchase must
    // not be shown for the new one, which succeeds.
    expect([told, server.shown]).toEqual([[['/kitchen/buydropped', '/kitchen/buy'], [NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK]], []])
  })

  /** Lets the first be lost, and then answers when told. */
  async function lose(first: () => void): Promise<(answer: Answer) => Promise<void>> {
    server.answer = () => lost
    first()
    await settled()
    await frames(50)
    server.sent.length = server.notes.length = 0
    // Requests wait in the order of their arrival, and each call of the returned function answers
    // the oldest. With none waiting it does nothing, so a test may call it more often than there
    // are requests.
    const waiting: ((answer: Answer) => void)[] = []
    server.answer = () => new Promise((resolve) => void waiting.push(resolve))
    return async (answer) => {
      waiting.shift()?.(answer)
      // It settles twice because an answer can release another request, which has to be on its way
      // before the next call.
      await settled()
      await settled()
    }
  }
  const paths = () => server.sent.map((line) => line.split(' ')[0])

  test('once, whatever else is asked for meanwhile', async () => {
    const reply = await lose(fight(true))
    proxy.createMiniGame(40001)
    fight(false)()
    await settled()
    // While the lost fight is being asked about, the mini-game and the second fight both wait, so
    // one request is out. Its answer serves the second fight as well, and after it just
    // '/feed/create' follows.
    expect(paths()).toEqual(['/arena/fight'])
    await reply(done)
    await reply(done)
    expect([paths(), server.names()]).toEqual([
      ['/arena/fight', '/feed/create'],
      [NoteName.COLOSSEUM_START_FIGHT_OK, NoteName.MINI_GAME_CREATE_OK],
    ])
  })

  const collect = () => proxy.collectCoin(20019, 0, 7)
  test.each([
    ['is asked about', [collect]],
    ['waits for another', [fight(true), collect]],
  ])('also if the player asks for the same while it %s', async (_, first) => {
    const reply = await lose(() => {
      for (const ask of first) ask()
    })
    feed()
    await settled()
    collect()
    for (let i = 0; i < 3; i++) await reply(done)
    // Sorted, because the order of the two successes doesn't matter. What counts is that the
    // purchase and the coins are both told at the end.
    expect(server.names().slice(-2).sort()).toEqual([NoteName.COLLECT_COIN_OK, NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK])
  })

  test('and what the server has been told to forget is wished for anew', async () => {
    await lose(feed)
    const forgotten = new Set<string>()
    const answer = (body: string) => {
      const { key, dropped: given } = Object.fromEntries(new URLSearchParams(body))
      // The key is noted before the check, so a request that gives up its own key gets notDone
      // straight away, as does each later one under that key.
      if (given) forgotten.add(given)
      return forgotten.has(key) ? dropped : done
    }
    server.answer = (_, body) => {
      answer(body)
      // The server has done its part and forgotten the purchase, but the game never learns of it.
      // If the next purchase came under the old key, it would get notDone again, so it needs a new
      // one.
      return lost
    }
    fight(true)()
    await settled()
    await frames(50)
    server.answer = (_, body) => answer(body)
    feed()
    for (let i = 0; i < 4; i++) await settled()
    expect(server.names().at(-1)).toBe(NoteName.DINOSAUR_KITCHEN_BUY_FOOD_OK)
  })

  test('but told to no other park', async () => {
    const reply = await lose(() => proxy.collectCoin(20019, 0, 7))
    feed()
    await settled()
    proxy.getVisitFriendInfo(1001)
    await settled()
    for (let i = 0; i < 3; i++) await reply(done)
    // The question about the lost coins was out when the player left. Its answer arrives at the
    // friend's park and is told there neither as collected coins nor as a purchase.
    expect(server.names()).toEqual([NoteName.GET_VISIT_FRIEND_INFO_OK])
  })

  test('though what was paid with money waits for nothing', async () => {
    await lose(feed)
    proxy.wxRecharge(1, 'order')
    await settled()
    // The recharge goes out at once, although the lost purchase before it is still unsettled.
    // Other changes would wait for that question first.
    expect(paths()).toEqual(['/shop/recharge/wx'])
  })

  test.each(['was lost', "wasn't sent, since an earlier one was lost"])(
    'and what the game shows or the player has earned is made up for before a park is loaded, also if it %s',
    async (why) => {
      await lose(feed)
      // Loading the park gives up the lost purchase, so the move and the earned diamond are sent
      // and get lost themselves. Without it they wait behind the question about the purchase,
      // which is lost again, and are never sent. Both ways must lead to the same three requests
      // below.
      if (why === 'was lost') proxy.getUserInfo(1)
      server.answer = () => lost
      await settled()
      move()
      proxy.earn(() => proxy.getFreeDiamond())
      await settled()
      await frames(50)
      server.sent.length = 0
      server.answer = () => done
      proxy.getUserInfo(1)
      for (let i = 0; i < 4; i++) await settled()
      expect(paths()).toEqual(['/map/move', '/action/adDiamond', '/login/getUserInfo'])
      // What is given up mustn't come true once the park is there.
      expect(server.sent.map((line) => line.includes('dropped'))).toEqual([false, false, true])
    },
  )

  test('unless the park has been loaded since', async () => {
    server.answer = () => lost
    feed()
    await settled()
    await frames(50)
    server.answer = () => done
    proxy.getUserInfo(1)
    await settled()
    server.sent.length = 0
    feed()
    await settled()
    // The loaded park has settled the lost purchase, so the new one is a single plain request.
    // Without the loading, the same two purchases begin with a question that carries 'dropped'.
    expect(server.sent).toEqual(['/kitchen/buy sid=S1&id=1'])
  })
})
