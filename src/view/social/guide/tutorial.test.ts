/*
 * Plays the tutorial of a new park in the manner of players who fumble, tap too fast, lose
 * replies, reload or stay away. Several tests go through followArrow, which waits for the arrow,
 * hands its spot to a tap function and stops once the end has been announced; that function is
 * where a test adds its trouble. expectOver and expectPark then compare what is shown and what is
 * saved. The tests share one game, which is restarted before each.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { NoteName } from '../../../core/NoteName'
import { windows } from '../../../core/windows'
import { clock, type Point, stage } from '../../../engine'
import { BuildingState, codes } from '../../../model/rules'
import { find, startGame, words } from '../../../testing/game'
import { items, screen, screens } from '../../../testing/home'
import { pointOf } from '../../../testing/screen'
import { awaitTarget, followStep, followUntil, guideStep, shownSpot } from '../../../testing/tutorial'
import { topKind } from '../../../testing/windows'

const game = await startGame({ park: 'new' })
beforeEach(() => game.restart('new'))

const long = 120_000
/**
 * A request still without a reply isn't counted.
 */
const refused = () => game.requests.filter(({ reply }) => reply && reply.ret !== 0)

async function expectOver(): Promise<void> {
  await game.play(1500)
  expect([guideStep(), (await game.saved()).step, find('GuideMask'), find('GuildeDialog')]).toEqual([0, 0, undefined, undefined])
}

async function expectPark(dinosaur: BuildingState, hut: BuildingState): Promise<void> {
  // Fields not named here may differ, but the lists must match in length: three items and one
  // piece of land, no more.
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
  // Only its button leads on from the baby.
  if (find('HatcheryCentreNewBabyWin')) await game.tap(middle)
  stage.touches.wheel(middle.x, middle.y, 90)
  // The swipe goes to the far side: from 700 to 20, from 500 to 1300.
  await game.drag(middle, { x: middle.x > 600 ? 20 : 1300, y: 20 })
  // The hole is read again here, so this notices both a step that has moved on and a hole that has
  // shifted sideways.
  expect([guideStep(), hole.x + hole.width / 2], `step ${before}`).toEqual([before, middle.x])
}

test(
  "the way leads to a baby, a hut and new land, whatever is touched beside it, and then the day's windows and the hints begin",
  async () => {
    game.seesDailyWindows = true
    onTestFinished(() => void Object.assign(game, { seesDailyWindows: false }))
    expect(words()).toContain('欢迎')
    while (guideStep()) {
      await awaitTarget(game)
      await fumble()
      await followStep(game)
    }
    await expectOver()
    await expectPark(BuildingState.hatchDone, BuildingState.built)
    expect([refused(), game.heard(NoteName.GUIDE_FINISHED).length]).toEqual([[], 1])
    for (const kind of ['activityAnnouncementWin', 'dailySignWin']) {
      expect(topKind()).toBe(kind)
      await game.tap('close', 2600)
    }
    await game.play(4000)
    expect(find('promptBtn')).toBeDefined()
  },
  long,
)

/** What each step asks of the server. */
const asked: Record<number, string> = {
  5: '/building/buy',
  6: '/building/finish',
  7: '/dinosaur/upgrade',
  8: '/dinosaur/finish',
  9: '/dinosaur/upgrade',
  10: '/dinosaur/finish',
  13: '/building/buy',
  16: '/building/finish',
  18: '/dinosaur/upgrade',
  19: '/dinosaur/diamondfinish',
  25: '/building/buy',
  26: '/building/finish',
  27: '/building/collect',
  31: '/map/buy',
  29: '/user/freshStep',
}

/**
 * isFirst is true when the arrow is met in this step for the first time, and false when it is met
 * there again, as after a failure.
 */
type Tap = (spot: Point, step: number, isFirst: boolean) => Promise<unknown>

/** Plays to the end as one who only looks for the arrow, also across a reload. */
async function followArrow(tap: Tap = (spot) => game.tap(spot)): Promise<void> {
  const seen = new Set<number>()
  const isOver = () => game.heard(NoteName.GUIDE_FINISHED).length > 0
  for (let taps = 0; !isOver(); taps++) {
    // A step that keeps leading back to itself fails here with its number, not by the time limit
    // of the test.
    expect(taps, `stuck at step ${guideStep()}`).toBeLessThan(150)
    // The wait outlasts the fifteen seconds in the dark after which GuideProxy has the park loaded
    // again.
    await game.until(() => shownSpot() || isOver(), 40_000)
    await awaitTarget(game)
    const [step, spot] = [guideStep(), shownSpot()]
    if (!spot) continue
    const isFirst = !seen.has(step)
    seen.add(step)
    await tap(spot, step, isFirst)
  }
}

function refuseLate(path: string): void {
  game.answerNext(path, { ret: codes.refused })
  // holdReply is called at once and gives back the function that lets the reply go, which the
  // clock calls five seconds later.
  clock.once(5000, {}, game.holdReply(path))
}

test.each<[string, (path: string) => unknown]>([
  ['is refused', (path) => game.answerNext(path, { ret: codes.refused })],
  ['is refused after some seconds', refuseLate],
  ["doesn't reach the server", (path) => game.answerNext(path, new Error('no network'))],
  ['gets no reply', (path) => game.loseReply(path)],
])(
  'nobody is stuck when each request once %s',
  async (_, spoil) => {
    await followArrow((spot, step, isFirst) => {
      // Only the first try is spoilt, so the step can succeed when GuideProxy has gone back to it.
      if (isFirst && asked[step]) spoil(asked[step])
      return game.tap(spot)
    })
    await expectPark(BuildingState.hatchDone, BuildingState.built)
    // These let him go on without an answer.
    const paths = Object.values(asked).filter((path) => !['/building/collect', '/user/freshStep'].includes(path))
    // '/building/buy' stands in the table for three steps, so it must have been asked at least
    // four times.
    for (const path of paths) expect(game.asked(path).length, path).toBeGreaterThan(paths.filter((one) => one === path).length)
    // Of the end itself the server may not know yet: then the last words come once more.
    await game.reload()
    await followUntil(game)
    await expectOver()
  },
  long,
)

test(
  'quick taps and slow replies lead on, too',
  async () => {
    await followArrow(async (spot, step) => {
      const arrive = asked[step] ? game.holdReply(asked[step]) : () => {}
      // The spot is looked up before each tap, as the arrow may have moved on. The ten taps take
      // 3.5 seconds, and only then is the reply let go.
      for (let i = 0; i < 10; i++) await game.tap(shownSpot() ?? spot, 350)
      arrive()
    })
    await expectOver()
    await expectPark(BuildingState.hatchDone, BuildingState.built)
  },
  long,
)

test(
  'whoever follows each arrow at once never sees the park load anew, however late the answers',
  async () => {
    const isOver = () => game.heard(NoteName.GUIDE_FINISHED).length > 0
    while (!isOver()) {
      await game.until(() => shownSpot() || isOver(), 40_000)
      await game.play(200)
      if (find('BuildingPlayerLevelUpWin')) {
        await game.play(900)
        await game.tap('BuildingPlayerLevelUpWin/close')
      }
      const [step, spot] = [guideStep(), shownSpot()]
      if (asked[step]) clock.once(800, {}, game.holdReply(asked[step]))
      if (spot) await game.tap(spot, 50)
    }
    // Pointing at a target sets the count of dark seconds back to 0, so quick taps keep it from
    // getting past fifteen.
    expect(game.heard(NoteName.BACK_HOME)).toEqual([])
  },
  long,
)

test(
  'an egg that has hatched while the player was away is no dead end',
  async () => {
    await followUntil(game, 19)
    await awaitTarget(game)
    const hidden = vi.spyOn(document, 'hidden', 'get')
    for (const isHidden of [true, false]) {
      hidden.mockReturnValue(isHidden)
      document.dispatchEvent(new Event('visibilitychange'))
      // The hour passes while the page is hidden, so the egg is ready before the player is back.
      if (isHidden) clock.now += 3_600_000
    }
    hidden.mockRestore()
    // The button for it goes a moment later.
    await game.play(3000)
    await followArrow()
    // With the button gone there is nothing to tap, so GuideProxy asks once for the park to be
    // loaded, and the run resumes at a step that fits.
    expect(game.heard(NoteName.BACK_HOME)).toHaveLength(1)
    await expectOver()
    await expectPark(BuildingState.hatchDone, BuildingState.built)
  },
  long,
)

const first = (state = BuildingState.built) => ({ model: 40001, x: 46, y: 54, state })
const centre = { model: 20012, x: 42, y: 51 }
const sitting = { model: 40002, state: BuildingState.hatching }

// The last column is what the tutorial adds, in this order. In a new park that is 40001, 20012 and
// 20001; with the hut already there, not even 20012 is added.
test.each([
  ['another dinosaur', items(40002), [40001, 20012, 20001]],
  ['its hatching centre early', items(first(), centre), [20001]],
  ['another egg in the hatching centre', items(first(BuildingState.eggBuilt), centre, sitting), [20001]],
  ['its hut before the baby', items(first(), 20001), []],
])(
  'a park with %s has an end, too',
  async (_, own, added) => {
    const egg = own.find(({ state }) => state === BuildingState.hatching)
    // This must agree with the items: the third row gives an unlocked place with dinosaur 40002,
    // the first a locked one with 0.
    const place = { unlocked: own.some(({ model }) => model === centre.model), dinosaur: egg?.model ?? 0, until: 0 }
    await game.restart('new', { items: own, lastId: own.length, hatching: [place] })
    await followArrow()
    await expectOver()
    expect((await game.saved()).items.map(({ model }) => model)).toEqual([...own.map(({ model }) => model), ...added])
  },
  long,
)

/** Taps all over the screen until the park is there. */
async function reloadImpatiently(away: number): Promise<void> {
  const finger = {}
  let taps = 0
  const tap = () => {
    taps++
    // Steps of 397 and 211, wrapped at the edges, spread the taps over the screen.
    const [x, y] = [(taps * 397) % stage.width, (taps * 211) % stage.height]
    stage.touches.down(x, y)
    stage.touches.up(x, y)
  }
  // The taps have an owner of their own, so that clearAll below ends them and no other timer.
  clock.frameLoop(7, finger, tap)
  await game.reload(away)
  clock.clearAll(finger)
}

test.each([
  ['at once', 0],
  ['an hour later', 3_600_000],
])(
  'after a reload before each tap, and before the answer to each, %s, the arrow leads on',
  async (_, away) => {
    const reloaded = new Set<number>()
    await followArrow(async (spot, step, isFirst) => {
      // A step takes up to three meetings with its arrow: a reload before the tap, a reload right
      // after it with the reply still held, and then a plain tap.
      if (isFirst) return reloadImpatiently(away)
      if (reloaded.has(step)) return game.tap(spot)
      reloaded.add(step)
      if (asked[step]) game.holdReply(asked[step])
      await game.tap(spot, 50)
      return reloadImpatiently(away)
    })
    await expectOver()
    // The hut waits with its tick: the way doesn't need it.
    await expectPark(BuildingState.hatchDone, BuildingState.building)
  },
  long,
)

test('holding the skip button for more than a second ends it; a release anywhere ends the hold', async () => {
  await followUntil(game, 3)
  await awaitTarget(game)
  const { x, y } = pointOf('skipBtn')
  stage.touches.down(x, y)
  await game.play(900)
  // Released elsewhere after 0.9 seconds. If the hold still counted, the two seconds that follow
  // would end the tutorial.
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
