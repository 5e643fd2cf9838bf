/*
 * Starts one whole game and follows it from the blank page into the park, then through the
 * background, an expired session and failed loading. The spy, the fetch wrapper and the clipboard
 * text must be in place before the game starts, since the first tests read what the start left in
 * them. All tests share that one game and its player, so each must leave the park in a state from
 * which the next can go on.
 */
import { expect, test, vi } from 'vitest'
import { methods } from '../../../host/app'
import { clock, loader, sounds } from '../../engine'
import { GameConfigManager } from '../../model/config'
import { PlayerManager } from '../../model/PlayerManager'
import { codes } from '../../model/rules'
import { OwnerInfoManager } from '../../net/OwnerInfoManager'
import { PlatBase } from '../../platform/PlatBase'
import { startGame, words } from '../../testing/game'
import { preloadFiles } from '../../view/loading/preload'
import { Facade } from '../facade'
import { Global } from '../Global'
import { MediatorName } from '../MediatorName'
import { NoteName } from '../NoteName'
import { PlatMode } from '../PlatMode'
import { ProxyName } from '../ProxyName'
import { SceneManager, SceneName } from '../SceneManager'
import { text } from '../text'

/**
 * The spy only records; the real method still runs.
 */
const steps = vi.spyOn(PlatBase.prototype, 'enterLog')
const fetched: string[] = []
const download = window.fetch.bind(window)
window.fetch = async (address, how) => {
  fetched.push(String(address))
  // The start adds "?v=" and a time to this address, so only its beginning can be compared. The
  // other requests go on to the fetch that was there before.
  if (!String(address).startsWith(Global.CONFIG_URL)) return download(address, how)
  // A text, a fraction and a missing forceTimesNum try out the parsing: "12" becomes 12, 600.7
  // becomes 600, and the missing one NaN.
  return Response.json({ forceLevel: '12', forceTime: 600.7, activeTimesNum: 3 })
}
// An invitation as the player would have copied it: the login below must send 123 as inviterId and
// 88 as inviteId.
methods.getClipBoardText = () => `来玩吧 ${OwnerInfoManager.instance.qrCodeUrl}${Global.qrCodeFlag}123&&88`

/**
 * Sessions of ten minutes let a later test outlast one by playing eleven.
 */
const game = await startGame({ flags: ['--session', '10m'] })
const player = PlayerManager.instance
const isOpen = (mediator: string) => !!Facade.instance.retrieveMediator(mediator)

/**
 * A test cannot really hide the page, so the getter is replaced first and the event sent after it,
 * because listeners read the state when the event comes.
 */
function turnPage(hidden: boolean): void {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  document.dispatchEvent(new Event('visibilitychange'))
}

/**
 * Goes to the screen before a park but doesn't wait for the park, so that a test can look at what
 * happens in between.
 */
async function setOut(): Promise<void> {
  SceneManager.instance.open(SceneName.VisitLoadingScene)
  await game.settle()
}

test('the start reports its steps, reads the remote files and logs in with the invitation', () => {
  // Step 9 belongs between 3 and 4, once the atlases are enabled. Main itself reports up to 6; the
  // later numbers come after it has handed over to the loading scene.
  expect(steps.mock.calls.flat()).toEqual([1, 2, 3, 9, 4, 5, 6, 7, 301, 302, 303])
  expect(player).toMatchObject({ forceLevel: 12, forceTime: 600, activeTimesNum: 3, forceTimesNum: Number.NaN })
  expect(GameConfigManager.instance.announcementVersion).toBe('1')
  expect(game.asked('/login/channel').map(({ body }) => body)).toEqual([expect.stringMatching(/&inviterId=123&inviteId=88$/)])
  expect(document.querySelector('.shell-splash')).toBeNull()
  expect([MediatorName.GameLoadingSceneMediator, MediatorName.VisitLoadingSceneMediator].filter(isOpen)).toEqual([])
})

/** The packages, atlases and films that any moment in the park can need, as the build has made them. */
const shared = import.meta.glob([
  '/res/{ani,archive,common,configs,giftBox,lang,staticDino,tiles,ui}/*.{atlas,bin,json,png}',
  '/res/icons/*.json',
  '!/res/ui/{gameloading,unionscene}*',
])

test('on the way to the first park each file is asked for once, and all that the park shares come', () => {
  // Without the query, one file asked for under two versions counts as asked for twice.
  const files = fetched.map((address) => new URL(address).pathname.slice(1))
  for (const list of [files, preloadFiles]) expect(list.filter((file, i) => list.indexOf(file) !== i)).toEqual([])
  expect(preloadFiles.filter((file) => !loader.get(file))).toEqual([])
  // The keys of the glob begin with a slash, those of the preload list don't.
  expect(Object.keys(shared).filter((file) => !preloadFiles.includes(file.slice(1)))).toEqual([])
})

test('countdowns lose the time in the background, once', async () => {
  const schedule = Facade.instance.retrieveProxy(ProxyName.SCHEDULE_PROXY)
  const [building] = player.buildings.values()
  // Despite its name the field takes a moment, not a duration: the server's time plus five
  // minutes.
  building.buildLeftTime = schedule.getServerTime() + 300_000
  schedule.addNewBuildingLeftTime(building.realId)
  const before = schedule.getOneBuildingLeftTime(building.realId)
  const music = vi.spyOn(sounds, 'music')
  turnPage(true)
  // The clock jumps a minute without any frame being played, as it does for a page in the
  // background.
  clock.now += 60_000
  turnPage(false)
  // A second return without a departure must not take the minute off again: the countdown loses
  // 60,000, not 120,000.
  turnPage(false)
  expect(before - schedule.getOneBuildingLeftTime(building.realId)).toBe(60_000)
  expect(music).toHaveBeenCalled()
  // The notification, unlike the lost time, comes with both returns.
  expect(game.heard(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)).toHaveLength(2)
})

test.each([
  ['a browser tab, where the music goes on', PlatMode.Web, true, 0],
  ['the app, where it begins anew', PlatMode.ANDROID_TOVIK, true, 1],
  ['the app while the game loads, when nobody knows whether he wants any', PlatMode.ANDROID_TOVIK, false, 0],
])('a player comes back to %s', (_, edition, isPlaying, times) => {
  const usual = Global.PLAT_MODE
  // The edition is global and the game is shared, so it is put back at the end.
  Global.PLAT_MODE = edition
  const playing = vi.spyOn(sounds, 'isMusicPlaying', 'get').mockReturnValue(isPlaying)
  // The method may still be spied on from the test before, so its old calls are cleared before
  // counting.
  const music = vi.spyOn(sounds, 'music').mockReturnValue().mockClear()
  game.notes.length = 0
  for (const isHidden of [true, false]) turnPage(isHidden)
  expect(music).toHaveBeenCalledTimes(times)
  expect(game.heard(NoteName.ACTIVITY_PIGGY_BANK_SHOW_WHEN_ENTER_FRONT)).toHaveLength(edition === PlatMode.Web ? 0 : 1)
  for (const spy of [playing, music]) spy.mockRestore()
  Global.PLAT_MODE = usual
})

test('an expired session is renewed on the way to the park', async () => {
  const old = OwnerInfoManager.instance.sessionId
  game.requests.length = 0
  // Eleven minutes outlast the session of ten. The first request is therefore refused as expired,
  // and the one after the renewal succeeds.
  await game.reload(11 * 60_000)
  expect(game.asked('/login/getUserInfo').map(({ reply }) => reply?.ret)).toEqual([codes.expired, 0])
  expect(OwnerInfoManager.instance.sessionId).not.toBe(old)
})

test('the screen before a park stays three and a half seconds, however quick the server is', async () => {
  await setOut()
  expect(isOpen(MediatorName.HomeSceneMediator)).toBe(false)
  await game.play(3500)
  expect(isOpen(MediatorName.HomeSceneMediator)).toBe(false)
  // The park is still closed at 3500 ms and open by 3550, which pins the wait from both sides.
  await game.play(50)
  expect(isOpen(MediatorName.HomeSceneMediator)).toBe(true)
})

test('a park that does not come is asked for again on a tap, and meanwhile all tips go round', async () => {
  // Only the next request fails, so the one after the tap gets through.
  game.answerNext('/login/getUserInfo', new Error('offline'))
  await setOut()
  const tips = []
  // Twelve looks, three seconds apart, at eleven tips: the twelfth must show the first again.
  for (let i = 0; i < 12; i++) {
    tips.push(words()[0])
    await game.play(3000)
  }
  expect(new Set(tips).size).toBe(11)
  expect(tips[11]).toBe(tips[0])
  expect(words()).toContain(text('net_error'))
  await game.tap('yesBtn')
  await game.arrive()
})

test('a friend who cannot be reached leads home', async () => {
  // The three fields together make the next way lead to a friend, here one with a number that the
  // server refuses.
  Object.assign(player, { visitId: 424242, visitFrom: 1, visitFromScene: SceneName.UnionScene })
  await setOut()
  await game.play(5000)
  // Taking the refusal out of the list also states that it was expected.
  expect(game.takeRefusals()).toEqual(['/friend/visit'])
  await game.tap('yesBtn')
  await game.arrive()
  // The fields must be empty again, or the next loading would set out for the same friend.
  expect(player).toMatchObject({ visitId: undefined, visitFrom: undefined, visitFromScene: undefined })
  expect(player.userId).toBe(OwnerInfoManager.instance.userId)
})
