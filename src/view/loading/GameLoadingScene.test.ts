/*
 * Runs several starts in one page against a replaced fetch, which answers 404 for names in
 * `missing` and delays the files in `held`. How far a start has come is read from the arguments of
 * the spied enterLog, and game time moves when a test plays the clock. The tests share the stage,
 * the loader and `missing`, so they depend on their order: what one has loaded is there for the
 * next.
 */
import { expect, test, vi } from 'vitest'
import { Facade } from '../../core/facade'
import { Main } from '../../core/startup/Main'
import { text } from '../../core/text'
import { clock, loader, Node, Picture, stage, Words } from '../../engine'
import { addPackage, Shade } from '../../kit'
import { PlayerManager } from '../../model/PlayerManager'
import { codes } from '../../model/rules'
import { PlatBase } from '../../platform/PlatBase'
import { startGame, words } from '../../testing/game'
import { gameloadingBinder } from '../../ui'
import { GameLoadingSceneScript } from './GameLoadingSceneScript'
import { firstFiles, firstPackage, neededFiles, tablesFile } from './preload'

/** One start after the other in the same page, each getting further than the last. */

const enterLog = vi.spyOn(PlatBase.prototype, 'enterLog')
/**
 * Each call's arguments are flattened into one list, so enterLog(7) followed by enterLog(301)
 * reads [7, 301].
 */
const steps = () => enterLog.mock.calls.flat()
/**
 * Matched against the end of a path. The first start therefore lacks the loading screen's package,
 * and later tests replace the list.
 */
let missing = ['gameloading.bin', 'announcementConfig.json']
/** Files that don't come until they are let through. */
const held = new Map<string, Promise<void>>()
const download = window.fetch.bind(window)
// Must be in place before startGame. A path that isn't held goes straight on, and `missing` is
// read after the wait, so a held file is judged by the list as it stands on release.
window.fetch = async (address, how) => {
  const path = new URL(String(address)).pathname.slice(1)
  await held.get(path)
  return missing.some((name) => path.endsWith(name)) ? new Response('', { status: 404 }) : download(address, how)
}

/**
 * A promise runs its executor at once, so `release` is already the real resolver when it is
 * returned.
 */
function hold(file: string): () => void {
  let release = () => {}
  held.set(file, new Promise((done) => (release = done)))
  return release
}

/** The loading scene alone, with one file still to be fetched. */
async function openWithout(file: string): Promise<Node> {
  // Clears the log so that steps() counts from this scene, and drops the file because the loader
  // would otherwise still have it from an earlier start.
  enterLog.mockClear()
  loader.drop(file)
  await loader.loaded(firstFiles)
  addPackage(firstPackage)
  gameloadingBinder.bindAll()
  const scene = stage.add(new Node())
  scene.attach(GameLoadingSceneScript)
  return scene
}

const sendSettings = hold('virirudureze/android_tovik/config/dino_config.json')
const game = await startGame({ arrive: false })

const offer = '当前网络不佳，请点击屏幕重试！'

test('remote settings are waited for four seconds, and count also when they come late', async () => {
  await expect.poll(steps).toEqual([1])
  clock.play(4000)
  await expect.poll(steps).toContain(2)
  // Set back to zero, so that a value above it can only come from the settings released next.
  PlayerManager.instance.forceLevel = 0
  sendSettings()
  await expect.poll(() => PlayerManager.instance.forceLevel).toBeGreaterThan(0)
})

test('without its first package the game offers another try, in front of the splash screen, and starts nothing', async () => {
  await expect.poll(words).toEqual([offer])
  expect(steps()).toEqual([1, 2, 3, 9, 4])
  expect(Facade.instance).toBeUndefined()
  expect(document.querySelector('.shell-splash')).toBeNull()
  await game.settle()
  // Walks over a copy, as destroying nodes may change the stage's children on the way.
  for (const node of [...stage.children]) if (node instanceof Words || node instanceof Picture || node instanceof Shade) node.destroy()
})

// The last column tells whether step 301 is reached after four seconds. The gift box picture isn't
// among neededFiles, while the tables and a package's page are.
test.each([
  ['res/giftBox/giftBoxGround1.png', 'four seconds', true],
  [tablesFile, 'as long as it takes', false],
  ['res/ui/home_atlas0.png', 'as long as it takes', false],
])('when only %s is late, it is waited for %s', async (file, _, goesOn) => {
  missing = []
  const release = hold(file)
  const scene = await openWithout(file)
  // 99% lies above the 0.985 at which the scene starts its timer of 4000 ms.
  await expect.poll(words).toContain('99%')
  const isCompleteAfter = async (ms: number) => {
    clock.play(ms)
    await loader.loaded(neededFiles.filter((one) => one !== file))
    return steps().includes(301)
  }
  expect(await isCompleteAfter(3900)).toBe(false)
  // 3900 and 100 make up the 4000 ms. The timer then loads neededFiles alone, which still includes
  // the held file in the last two cases.
  expect(await isCompleteAfter(100)).toBe(goesOn)
  release()
  await game.settle()
  // Steps 301 to 303 come once, though the full load also ends after the release: complete()
  // returns when loadDone is set.
  expect(steps()).toEqual([7, 301, 302, 303])
  scene.destroy()
})

test('a file that fails is fetched again with each tap, until it comes', async () => {
  missing = [tablesFile]
  const scene = await openWithout(tablesFile)
  await expect.poll(words).toContain(offer)
  await game.tap({ x: 667, y: 355 }, 5000)
  // The failed retry has replaced the offer and not added a second one, and 301 is missing because
  // prepareGame wasn't reached.
  expect([words().filter((line) => line === offer), steps()]).toEqual([[offer], [7]])
  missing = []
  await game.tap({ x: 100, y: 100 }, 0)
  expect([words().includes(offer), steps()]).toEqual([false, [7, 301, 302, 303]])
  scene.destroy()
})

test('from every stop on the way to the park a tap leads on', async () => {
  missing = [`${firstPackage}.bin`]
  new Main()
  await expect.poll(words).toContain(offer)
  missing = []
  game.answerNext('/login/channel', { ret: codes.closed, errormsg: '维护到中午' })
  await game.tap({ x: 900, y: 100 })
  await expect.poll(words).toContain('100%')
  await game.play(10_000)
  expect([words().includes('维护到中午'), game.asked('/login/channel').length]).toEqual([true, 1])

  game.answerNext('/login/channel', new Error('offline'))
  await game.tap('yesBtn', 2000)
  expect([words().includes('维护到中午'), words().includes(text('login_fial_content'))]).toEqual([false, true])
  // One of mapFiles, which are fetched on the way to the park and not behind the bar, so this
  // offer comes after the login.
  missing = ['bg_map.json']
  await game.tap('yesBtn')
  await game.until(() => words().includes(offer))
  missing = []
  await game.tap({ x: 100, y: 100 })
  await game.arrive()
  expect(game.asked('/login/channel').map(({ reply }) => reply?.ret)).toEqual([codes.closed, undefined, undefined, 0])
})
