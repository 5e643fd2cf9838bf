/*
 * Drives the clock by hand with `step`, so that the order and the number of calls can be checked
 * without waiting for real frames. `tell` makes callbacks that write into `told`, which is emptied
 * before each test. The shared `clock` isn't renewed between tests, so timers left running would
 * go on into the next one; the tests with repeated calls clear theirs by owner.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Clock } from './clock'
import { clock, ease, frameTime, Node, stage, stopTweens, stroll, tween } from './index'

const told: (string | number)[] = []
const tell = (what: string | number) => () => void told.push(what)
beforeEach(() => {
  told.length = 0
})

test('calls come in the order of their moments, never within the call that asks for them', () => {
  clock.delay(20, tell(20))
  clock.delay(10, tell(10))
  clock.delay(0, () => {
    told.push(0)
    clock.delay(0, tell('later'))
  })
  clock.delayFrames(2, tell('2 frames'))
  expect(told).toEqual([])
  // A frame is 16.7 ms: the first one reaches 0 and 10, the second, at 33.3, reaches 20. What was
  // asked for within the first has to wait for the second.
  clock.step()
  expect(told).toEqual([0, 10])
  clock.step()
  expect(told).toEqual([0, 10, 'later', 20, '2 frames'])
})

test('owner and callback are the key of a timer: scheduling it again replaces it', () => {
  const owner = {}
  const call = (what: string) => void told.push(what)
  clock.loop(50, owner, call, 'old')
  clock.frameLoop(3, owner, call, 'new')
  // Seven frames hold two rounds of three, at 3 and 6; had the old loop survived, it would have
  // told as well.
  clock.step(7)
  expect(told).toEqual(['new', 'new'])
  clock.once(10, owner, call, 'once')
  clock.step(10)
  expect(told).toEqual(['new', 'new', 'once'])
  clock.frameLoop(1, owner, call, 'never')
  clock.clearAll(owner)
  // `delay` returns a function that calls it off, used here at once.
  clock.delay(5, tell('never'))()
  clock.step(3)
  expect(told.length).toBe(3)
})

test('a repeated call can end itself and others due in the same frame', () => {
  const owner = {}
  const second = tell('second')
  const first = () => {
    told.push('first')
    clock.clearAll(owner)
  }
  clock.frameLoop(1, owner, first)
  clock.frameLoop(1, owner, second)
  clock.step(2)
  expect(told).toEqual(['first'])
})

test('an hour has 216,000 frames, and the device time keeps step', () => {
  const owner = {}
  const start = clock.now
  let seconds = 0
  const count = () => void seconds++
  clock.frameLoop(60, owner, count)
  clock.step(216_000)
  clock.clearAll(owner)
  expect(seconds).toBe(3600)
  expect(clock.now - start).toBeCloseTo(3_600_000, 0)
})

test('a change ends on its last value before it reports, and stopping it drops the report', () => {
  const place = { x: 0, y: 0 }
  tween(place, { x: 100 }, 10 * frameTime, ease.linear, () => told.push(place.x))
  tween(place, { y: 50 }, 5 * frameTime, ease.linear, tell('y'))
  // Both changes run on one object side by side: after 5 frames x is half way and y has ended.
  clock.step(5)
  expect([place.x, place.y]).toEqual([expect.closeTo(50, 1), 50])
  clock.step(5)
  expect(told).toEqual(['y', 100])
  tween(place, { x: 0 }, 10 * frameTime, ease.linear, tell('never'))
  clock.step(5)
  stopTweens(place)
  clock.step(10)
  expect([place.x, told.length]).toEqual([expect.closeTo(50, 1), 2])
  tween(place, { x: 7 }, 0, ease.linear, tell('at once'))
  clock.step()
  expect([place.x, told.at(-1)]).toEqual([7, 'at once'])
})

test('the elastic curve passes both ends before it settles', () => {
  const values = Array.from({ length: 101 }, (_, i) => ease.elasticInOut(i / 100))
  expect([values[0], values[100]]).toEqual([0, 1])
  expect(Math.min(...values)).toBeLessThan(-0.05)
  expect(Math.max(...values)).toBeGreaterThan(1.05)
})

test('a page that comes back knows the time at once, and makes up no frames', () => {
  const refresh = vi.spyOn(window, 'requestAnimationFrame').mockReturnValue(0)
  const own = new Clock()
  own.run(() => {})
  const [date, moment] = [Date.now() + 60_000, performance.now() + 60_000]
  vi.spyOn(Date, 'now').mockReturnValue(date)
  vi.spyOn(performance, 'now').mockReturnValue(moment)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(own.now).toBe(date)
  // The first callback asked for is run by hand; the minute away would have been 3600 frames, but
  // counts as one.
  refresh.mock.calls[0][0](moment + frameTime)
  expect(own.frame).toBe(1)
  vi.restoreAllMocks()
})

test('a stroll costs nothing while it is hidden, catches up when it is shown, and ends on time either way', async () => {
  await stage.open()
  const holder = stage.add(new Node())
  const walker = holder.add(new Node())
  const ends: number[] = []
  stroll(walker, { x: 100, y: 0 }, 10 * frameTime, () => ends.push(walker.x))
  const after = (frames: number, isShown: boolean) => {
    holder.visible = isShown
    stage.draw()
    clock.step(frames)
    return Math.round(walker.x)
  }
  // Frames done are 2, 5, 6 and 10 out of 10. The hidden 3 leave x at 20, the next shown one
  // brings it to 60, and the last sets 100 though still hidden.
  expect([after(2, true), after(3, false), after(1, true), after(4, false)]).toEqual([20, 20, 60, 100])
  expect(ends).toEqual([100])
  holder.destroy()
})
