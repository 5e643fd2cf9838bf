import { beforeEach, expect, test } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { windows } from '../../../core/windows'
import { stage } from '../../../engine'
import { BuildingState } from '../../../model/rules'
import { find, startGame, words } from '../../../testing/game'
import { screen, screens } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import { forest, tapItem } from '../../../testing/tiles'
import { awaitTarget, followStep, followUntil, guideStep } from '../../../testing/tutorial'

const game = await startGame({ park: 'new' })
beforeEach(() => game.restart('new'))

const long = 120_000
const refused = () => game.requests.filter(({ reply }) => reply && reply.ret !== 0)

async function expectOver(): Promise<void> {
  await game.play(1500)
  expect([guideStep(), (await game.saved()).step, find('GuideMask'), find('GuildeDialog')]).toEqual([0, 0, undefined, undefined])
}

async function expectPark(dinosaur: BuildingState, hut: BuildingState): Promise<void> {
  expect(await game.saved()).toMatchObject({
    items: [
      { model: 40001, state: dinosaur },
      { model: 20012, state: BuildingState.built },
      { model: 20001, state: hut },
    ],
    land: [{ order: 1 }],
  })
}

/** Taps all over the dark, swipes across the hole and turns the wheel in it. */
async function fumble(): Promise<void> {
  const hole = find('GuideMask/hole')
  if (!hole) return
  const skip = find('GuideMask/skipBtn')!
  const before = guideStep()
  for (let x = 30; x < stage.width; x += 160)
    for (let y = 30; y < stage.height; y += 110) {
      const isInHole = x > hole.x && x < hole.x + hole.width && y > hole.y && y < hole.y + hole.height
      if (isInHole) continue
      stage.touches.down(x, y)
      stage.touches.up(x, y)
    }
  await game.tap(skip, 100)
  const middle = { x: hole.x + hole.width / 2, y: hole.y + hole.height / 2 }
  stage.touches.wheel(middle.x, middle.y, 90)
  await game.drag(middle, { x: middle.x > 600 ? 20 : 1300, y: 20 })
  expect([guideStep(), hole.x + hole.width / 2], `step ${before}`).toEqual([before, middle.x])
}

test(
  'the way leads to a baby, a hut and new land, whatever is touched beside it, and then the hints begin',
  async () => {
    expect(words()).toContain('欢迎')
    while (guideStep()) {
      await awaitTarget(game)
      await fumble()
      await followStep(game)
    }
    await expectOver()
    await expectPark(BuildingState.hatchDone, BuildingState.built)
    expect([refused(), game.heard(NoteName.GUIDE_FINISHED).length]).toEqual([[], 1])
    await game.play(4000)
    expect(find('promptBtn')).toBeDefined()
  },
  long,
)

/** One step only tells the player to choose some trees. */
async function chooseTrees(): Promise<void> {
  if (guideStep() === 32) await tapItem(game, forest(23))
}

test(
  'after a reload at any step, an hour later, the arrow leads on',
  async () => {
    const seen = new Set<number>()
    while (guideStep()) {
      await chooseTrees()
      await awaitTarget(game)
      if (seen.has(guideStep())) await followStep(game)
      else {
        seen.add(guideStep())
        await game.reload(3_600_000)
      }
    }
    await expectOver()
    expect([...seen]).toEqual(expect.arrayContaining([101, 103, 104, 105, 106, 15, 32]))
    // The baby and the hut wait with their tips: the way doesn't need them.
    await expectPark(BuildingState.hatching, BuildingState.building)
    expect(refused()).toEqual([])
  },
  long,
)

test.each([
  [7, 102],
  [9, 103],
  [11, 105],
  [20, 22],
  [31, 32],
  [28, 29],
])(
  'a reload at step %i, which that run passes by, goes on at %i',
  async (step, resumed) => {
    await followUntil(game, step)
    await game.reload()
    expect(guideStep()).toBe(resumed)
    await chooseTrees()
    await followUntil(game)
    await expectOver()
    expect(refused()).toEqual([])
  },
  long,
)

const taps = async (...names: string[]) => {
  for (const name of names) await game.tap(name)
}
const reloadAnd = (makeUp?: () => Promise<void>) => async () => {
  await game.reload()
  await makeUp?.()
}
const grow = (button: string) => async () => {
  await followStep(game)
  await game.play(1500)
  await game.tap(button, 6000)
  await tapItem(game, 40001)
}
const buyHatchery = async () => {
  await tapItem(game, 40001)
  await taps('upgrade_hatcherBtn', 'item0', 'certainBtn')
  await game.play(3000)
}

/** The step, its request, and what the player does about the failure; without that he just follows the arrow. */
type Mishap = [step: number, path: string, remedy?: () => Promise<void>]
const runs: Record<string, Mishap[]> = {
  'purchases and starts': [
    [5, '/building/buy', reloadAnd(() => taps('dinosaur', 'dino_normal', 'item0', 'certainBtn'))],
    [7, '/dinosaur/upgrade', reloadAnd(grow('upgrade_buildNestBtn'))],
    [104, '/dinosaur/upgrade', reloadAnd(grow('upgrade_layEggBtn'))],
    [13, '/building/buy', reloadAnd(buyHatchery)],
    [18, '/dinosaur/upgrade', reloadAnd()],
    [25, '/building/buy', reloadAnd()],
    [31, '/map/buy'],
  ],
  'finishes and saves': [
    [5, '/user/freshStep'],
    [6, '/building/finish'],
    [8, '/dinosaur/finish'],
    [10, '/dinosaur/finish'],
    [16, '/building/finish', reloadAnd()],
    [19, '/dinosaur/diamondfinish', () => game.tap('hatchNowBtn')],
    [26, '/building/finish'],
    [27, '/building/collect'],
    [29, '/user/freshStep', reloadAnd()],
  ],
}

test.each(Object.keys(runs))(
  'nobody is stuck when %s fail',
  async (run) => {
    for (const [step, path, remedy] of runs[run]) {
      await followUntil(game, step)
      expect(guideStep()).toBe(step)
      game.answerNext(path, new Error('no network'))
      await followStep(game)
      await game.play(1500)
      await remedy?.()
    }
    await followUntil(game)
    await expectOver()
    expect(game.requests.filter(({ reply }) => !reply).map(({ path }) => path)).toEqual(runs[run].map(([, path]) => path))
  },
  long,
)

test('holding the skip button for more than a second ends it; a release anywhere ends the hold', async () => {
  await followUntil(game, 3)
  await awaitTarget(game)
  const { x, y } = pointOf('skipBtn')
  stage.touches.down(x, y)
  await game.play(900)
  stage.touches.up(20, 300)
  await game.play(2000)
  expect(guideStep()).toBe(3)
  stage.touches.down(x, y)
  await game.play(1100)
  stage.touches.up(x, y)
  await expectOver()
  expect([stage.touches.onlyTaps, (await game.saved()).arenaTaught]).toEqual([false, false])
  while (windows.getViewSize()) await game.tap('close')
  expect(screen()).toBe(screens.normal)
})
