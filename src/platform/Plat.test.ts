/*
 * Drives the hosts behind `Plat.instance` with a test shell that answers for the app and records
 * its calls as text, so the tests see both what the app is asked and how its answer ends the
 * promise. `Global.PLAT_MODE` is read at each access and decides which host speaks; a host stays
 * until an access finds another mode, so it can outlive a test. Mode, session and player are
 * therefore set before each test, and spies, shell and the video switch put back after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Global } from '../core/Global'
import { PlatConfig } from '../core/PlatConfig'
import { PlatMode } from '../core/PlatMode'
import { clock } from '../engine'
import { OwnerInfoManager } from '../net/OwnerInfoManager'
import { settled, testServer } from '../testing/testServer'
import { Plat } from './Plat'
import { testShell } from './testShell'

let server: ReturnType<typeof testServer>

beforeEach(() => {
  server = testServer()
  Global.PLAT_MODE = PlatMode.ANDROID_TOVIK
  OwnerInfoManager.instance.sessionId = 'S1'
  // Without a `visitId` he is in his own park, where a login may change `userId`. The counters
  // start at 0 so that a test can expect absolute numbers.
  Object.assign(server.player, { userId: 1, nickname: '游客', visitId: undefined, forceTimes: 0, activeTimes: 0, lastWatchAdTime: 0 })
})
afterEach(() => {
  vi.restoreAllMocks()
  testShell()
  PlatConfig.CanWatchAD = true
  Global.PLAT_MODE = PlatMode.ANDROID_TOVIK
})

/** How a promise has ended so far. */
async function outcome(promise: Promise<unknown>): Promise<unknown> {
  // Some hosts return promises that never settle, and awaiting one would hang the test. The race
  // calls a promise pending if it hasn't ended by the time the test server has settled. An `Error`
  // is reduced to an empty text, so the tables don't depend on its message; other reasons are
  // compared as they are.
  const waits = settled().then(() => 'pending')
  return Promise.race([
    promise.then(
      (value) => ['done', value],
      (reason) => ['failed', reason instanceof Error ? '' : reason],
    ),
    waits,
  ])
}

test('each edition has its own host, and keeps it', () => {
  // Two of these give undefined for different reasons: the web host names no platform, while WX
  // has no host at all, hence the `?.`.
  const hosts = [PlatMode.Web, PlatMode.ANDROID_LUMO, PlatMode.ANDROID_TOVIK, PlatMode.WX].map((mode) => {
    Global.PLAT_MODE = mode
    const host = Plat.instance
    expect(Plat.instance).toBe(host)
    return host?.getDevicePlatform()
  })
  expect(hosts).toEqual([undefined, 'android', 'android', undefined])
})

test('the app logs the player in and says from where the game was launched', async () => {
  const reply = { nickname: '小明', userid: 12, scene: '1089', sid: 'secret' }
  const calls = testShell({ login: reply })
  expect(await outcome(Plat.instance.login())).toEqual(['done', reply])
  expect(calls).toEqual(['new demo.JSBridge', 'login'])
  expect([server.player.nickname, server.player.userId, OwnerInfoManager.instance.sceneId]).toEqual(['小明', 12, 1089])
  // On a visit the park on screen keeps its owner.
  Object.assign(server.player, { visitId: 9, userId: 9 })
  // The app still answers with userid 12, but 9 must stay, as it belongs to the park being
  // visited.
  await Plat.instance.login()
  expect(server.player.userId).toBe(9)
})

// Each row names the app's method, the call that leads to it, the app's answer and the expected
// end. What counts as yes differs: a video needs `true` and fails with 1, an interstitial accepts
// the text `1`, and a payment fails with the text `true` and passes on the memo. The text `null`
// is valid JSON but no record, so the login must reject it too. The clipboard's text is taken as
// it is, without parsing.
test.each<[name: string, ask: () => Promise<unknown>, answer: unknown, outcome: unknown]>([
  ['openRewardAD', () => Plat.instance.openRewardAD(), { status: true }, ['done', true]],
  ['openRewardAD', () => Plat.instance.openRewardAD(), { status: 1 }, ['failed', false]],
  ['showInterstitialAD', () => Plat.instance.showInterstitialAD(), { status: '1' }, ['done', undefined]],
  ['showInterstitialAD', () => Plat.instance.showInterstitialAD(), { status: 0 }, ['failed', '']],
  ['pay', () => Plat.instance.purchase(6, 'P', 3, 'gems'), { RESULT: true }, ['done', undefined]],
  ['pay', () => Plat.instance.purchase(6, 'P'), { RESULT: 'true', memo: 'broke' }, ['failed', 'broke']],
  ['bindWX', () => Plat.instance.bindWX(), { status: 0 }, ['failed', '']],
  ['loginSilent', () => Plat.instance.loginSilent(), 'no JSON', ['failed', '']],
  ['login', () => Plat.instance.login(), 'null', ['failed', '']],
  ['getClipBoardText', () => Plat.instance.getClipBoardText(), 'some text', ['done', 'some text']],
])('the app answers %s: %#', async (name, ask, answer, expected) => {
  testShell({ [name]: answer })
  expect(await outcome(ask())).toEqual(expected)
})

test('whatever is told to the app first finds its way', () => {
  const calls = testShell({})
  Plat.instance.copyToClipboard('id 12')
  void Plat.instance.shareScreenShoot('AAAA', 1)
  // How many bridges are made doesn't matter here, so those entries are dropped.
  expect(calls.filter((call) => !call.startsWith('new'))).toEqual([
    'copyToClipboard id 12',
    'shareScreenShoot {"imageBase64":"AAAA","shareWay":1}',
  ])
})

test('videos are counted by who wanted them, and none is shown where there are none', async () => {
  const calls = testShell({ openRewardAD: { status: true } })
  await Plat.instance.openRewardAD()
  await Plat.instance.openRewardAD(true)
  await Plat.instance.openRewardAD(true)
  expect(server.player).toMatchObject({ activeTimes: 1, forceTimes: 2, lastWatchAdTime: 5000 })
  PlatConfig.CanWatchAD = false
  // Empties the same array that the shell writes to, so that only calls made after the switch
  // would show up.
  calls.length = 0
  expect([await outcome(Plat.instance.openRewardAD()), calls]).toEqual(['pending', []])
})

test('the two apps name the bought thing differently', async () => {
  const calls = testShell({ pay: { RESULT: true } }, 'iOS')
  await Plat.instance.purchase(6, 'P', 3, 'gems')
  Global.PLAT_MODE = PlatMode.ANDROID_LUMO
  await Plat.instance.purchase(6, 'P', 3, 'gems')
  // The texts are compared whole, so the order of the keys counts as well as `productId` against
  // `productID`. The change of mode brings a new host, which makes its own bridge.
  expect(calls).toEqual([
    'new JSBridge',
    'pay {"price":6,"productId":3,"name":"gems","paymentId":"P","sid":"S1"}',
    'new JSBridge',
    'pay {"price":6,"productID":3,"name":"gems","paymentId":"P","sid":"S1"}',
  ])
})

test.each<[mode: PlatMode, ends: unknown[]]>([
  [PlatMode.ANDROID_TOVIK, [['done', {}], ['failed', ''], ['failed', ''], ['done', ''], ['failed', ''], 'pending']],
  [PlatMode.Web, ['pending', 'pending', ['done', true], ['done', undefined], ['done', undefined], 'pending']],
])('without an app, edition %s goes on where it can', async (mode, ends) => {
  Global.PLAT_MODE = mode
  const host = Plat.instance
  // The order must match the lists in the table above, as the outcomes are compared by position.
  const asked = [host.login(), host.loginSilent(), host.openRewardAD(), host.getClipBoardText(), host.bindWX(), host.showInterstitialAD()]
  expect(await Promise.all(asked.map(outcome))).toEqual(ends)
})

test('the steps of the start are reported with the time between them', async () => {
  const fetched = vi.spyOn(window, 'fetch').mockRejectedValue(new Error('offline'))
  Global.PLAT_MODE = PlatMode.Web
  clock.now = 1000
  Global.PLAT_MODE = PlatMode.ANDROID_TOVIK
  const host = Plat.instance
  host.enterLog(1)
  clock.now = 1250
  host.enterLog(2)
  Global.ENTER_LOG = false
  host.enterLog(3)
  Global.ENTER_LOG = true
  const asked = fetched.mock.calls.map(([url]) => String(url).replace(Global.API_URL, ''))
  // The first step is measured from the making of the host, which an earlier test may have caused,
  // so only its form is checked. The second gives 1250 − 1000 = 250. The third is missing because
  // the log was switched off, and the rejected `fetch` shows that a failed report disturbs nobody.
  expect(asked).toEqual([expect.stringMatching(/^\/enterlog\?id=1&scene=0&usetime=-?\d+$/), '/enterlog?id=2&scene=0&usetime=250'])
})

test('the page tells when it is shown and hidden', () => {
  const told: unknown[] = []
  Plat.instance.onShow((report) => told.push(report))
  Plat.instance.onHide(() => told.push('hidden'))
  const hidden = vi.spyOn(document, 'hidden', 'get')
  // Both listeners hear both events and look at `document.hidden` themselves, so each state must
  // reach just one of them.
  for (const state of [true, false]) {
    hidden.mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  expect(told).toEqual(['hidden', {}])
})

test('dates without a zone are local in every form, and versions compare by their parts', () => {
  const host = Plat.instance
  // Months count from 0, so this is 5 February. The language reads `2024-02-05` alone as UTC,
  // which would miss this value in any zone but UTC itself.
  const local = new Date(2024, 1, 5).getTime()
  for (const text of ['2024-02-05', '2024/2/5', '2024-02-05 00:00:00', '2024-02-05T00:00:00', '2024-2-5 0:00:00'])
    expect(host.getTimeStampByString(text), text).toBe(local)
  expect(host.getTimeStampByString('soon')).toBeNaN()
  // Parts are compared as numbers, so 10 beats 9 where text would put it first. A missing part is
  // 0: `1.0` equals `1`, and `1` is older than `1.0.1`.
  expect([host.compareVersion('1.10', '1.9.3'), host.compareVersion('1.0', '1'), host.compareVersion('1', '1.0.1')]).toEqual([1, 0, -1])
})

test('a copied text is announced, or that it could not be copied', () => {
  Global.PLAT_MODE = PlatMode.Web
  const alert = vi.spyOn(window, 'alert').mockReturnValue()
  const copied: unknown[] = []
  // The selection has to be read during the command, since the text area is gone afterwards. Only
  // the first copy reports success; the second returns false, and the third, below, throws before
  // anything is noted.
  const command = vi.spyOn(document, 'execCommand').mockImplementation(() => {
    const area = document.activeElement as HTMLTextAreaElement
    copied.push(area.value.slice(area.selectionStart, area.selectionEnd))
    return copied.length === 1
  })
  Plat.instance.copyToClipboard('id 12')
  Plat.instance.copyToClipboard('id 13')
  command.mockImplementation(() => {
    throw new Error('forbidden')
  })
  Plat.instance.copyToClipboard('id 14')
  expect(copied).toEqual(['id 12', 'id 13'])
  expect(alert.mock.calls.flat()).toEqual(['成功复制到剪贴板', '该浏览器不支持点击复制到剪贴板', '该浏览器不支持点击复制到剪贴板'])
  // The helper element must be removed after a failure and a thrown error as well.
  expect(document.querySelector('textarea')).toBeNull()
})
