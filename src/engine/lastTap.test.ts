/*
 * Plays taps on the stage and checks which of them still count after something under the finger
 * has changed. Nodes from `place` write their name into `tapped` when a tap reaches them, so a
 * dropped tap shows as a missing entry. The clock is stepped by hand, and a tap itself takes 50 ms
 * of it. Stage, clock and `tapped` are shared by the tests, so what one leaves behind would reach
 * the next.
 */
import { afterEach, expect, test } from 'vitest'
import { clock, EngineEvent, Node, rect, stage } from './index'

/** Tells what taps have reached. */
const tapped: string[] = []

function place(name: string, x = 100, width = 100): Node {
  const node = stage.add(new Node())
  node.hitArea = rect(x, 100, width, 100)
  return node.on(EngineEvent.tap, tapped, () => tapped.push(name))
}

function tap(x = 150): void {
  stage.touches.down(x, 150)
  clock.play(50)
  stage.touches.up(x, 150)
}

afterEach(() => {
  for (const node of [...stage.children]) node.destroy()
  tapped.length = 0
  // Longer than the 1000 ms for which a tap limits the next, or the last tap of one test could
  // hold back the first of another.
  clock.play(1100)
})

/** A tap on "first", what comes of it, and a tap that comes `pause` ms later. */
function after(change: (first: Node) => unknown, pause = 900, x?: number): string | undefined {
  const first = place('first')
  tap()
  change(first)
  clock.play(pause)
  tap(x)
  return tapped[1]
}

const covers = () => place('second')
const coversForGood = () => (covers().isFinal = true)

// The same spot reaches 30 px on each axis: 175 is 25 px from the first tap at 150 and still held
// back, 230 is 80 px away and free.
test.each<[string, () => string | undefined, string | undefined]>([
  ['not what has come under the finger', () => after(covers, 300), undefined],
  ['but that as soon as it can have been seen', () => after(covers, 400), 'second'],
  ['unless it is final', () => after(coversForGood), undefined],
  ['also a little beside it', () => after(coversForGood, 900, 175), undefined],
  ['but what has come elsewhere', () => after(() => place('second', 200), 0, 230), 'second'],
  ['and all of it after a second', () => after(coversForGood, 1010), 'second'],
  ['the same again', () => after(() => {}, 0), 'first'],
  ['not what the same object has just come to stand for', () => after((first) => (first.meaning = 2), 300), undefined],
  ['nor what holds it', () => after(() => (stage.meaning = 2), 300), undefined],
])('a second tap counts for %s', (_, act, expected) => {
  expect(act()).toBe(expected)
  // `afterEach` destroys only what the stage holds, not what is set on the stage itself.
  stage.meaning = undefined
})

test.each([
  [150, 3],
  [300, 4],
  [450, 8],
  [600, 8],
])('of eight taps %i ms apart %i count for one row after another that moves up', (pause, count) => {
  const row = place('row')
  for (let i = 0; i < 8; i++) {
    tap()
    clock.play(20)
    // Only a tap that counts changes the subject. Steps round up to whole frames, so at 150 the
    // second, third and fourth tap begin about 83, 250 and 417 ms after the change. The fourth is
    // the first to count again, which leaves taps 1, 4 and 7.
    row.subject = tapped.length
    clock.play(pause - 70)
  }
  expect(tapped).toHaveLength(count)
})

test('a row that has come late is to be seen first, whenever the last tap was', () => {
  const row = place('row')
  tap()
  clock.play(700)
  row.subject = 'next'
  clock.play(100)
  tap()
  expect(tapped).toHaveLength(1)
  clock.play(250)
  tap()
  expect(tapped).toHaveLength(2)
})

test.each([
  ['for a moment', false, 200],
  ['for longer where it is final', true, 350],
])('what has just come takes no tap %s, wherever the last one was', (_, isFinal, wait) => {
  const panel = stage.add(new Node())
  const button = panel.add(place('button'))
  button.isFinal = isFinal
  // Its own subject is as it was.
  button.subject = 'lamp'
  clock.play(1000)
  panel.cameAt = clock.time
  // Whoever sets the device's clock back changes nothing.
  clock.now -= 60_000
  // The first tap begins 50 ms too early and takes 50 ms, so the second begins just when the wait
  // is over.
  clock.play(wait - 50)
  tap()
  expect(tapped).toEqual([])
  tap()
  expect(tapped).toEqual(['button'])
  for (const changes of [{ subject: 'next lamp' }, { meaning: 'off' }]) {
    tapped.length = 0
    clock.play(1100)
    Object.assign(button, changes)
    clock.play(wait - 50)
    tap()
    expect(tapped).toEqual([])
    tap()
    expect(tapped).toEqual(['button'])
  }
})

test.each<[string, wait: number, tapsMeanwhile: number[], pause: number, counts: boolean, spends?: boolean]>([
  ['not at once, if he has tapped on', 1500, [700], 900, false],
  ['a second later', 1500, [700], 1000, true],
  ['as soon as he can have seen it, if he has only tapped twice by habit', 1500, [150], 400, true],
  ['and if he has waited', 1500, [], 400, true],
  ['but not before', 1500, [], 250, false],
  ['at once on a line that answers within a second', 950, [500, 800], 50, true],
  ['and always, if it spends nothing', 1500, [700], 50, true, false],
])('a button counts again after a late answer %s', (_, wait, tapsMeanwhile, pause, counts, spends = true) => {
  const button = place('button')
  button.isFinal = spends
  clock.play(400)
  // The later taps at 170 are 40 px away, beyond the 30 px of the same spot, so only the late
  // answer can hold them back.
  tap(130)
  const tellCome = stage.touches.awaitAnswer()
  const start = clock.time
  const playUntil = (time: number) => clock.play(start + time - clock.time)
  button.enabled = false
  for (const time of tapsMeanwhile) {
    playUntil(time)
    // A thumb wanders, and slips.
    tap(170)
    stage.touches.endTap()
  }
  playUntil(wait)
  button.enabled = true
  tellCome()
  clock.play(pause)
  tap(170)
  expect(tapped).toHaveLength(counts ? 2 : 1)
})

test('a finger that was down as a late answer came spends nothing', () => {
  const button = place('button')
  button.isFinal = true
  clock.play(400)
  tap()
  const tellCome = stage.touches.awaitAnswer()
  clock.play(1500)
  stage.touches.down(150, 150)
  // The finger must be down before this call: the press belongs to the time before the answer,
  // though its release comes after.
  tellCome()
  clock.play(50)
  stage.touches.up(150, 150)
  expect(tapped).toHaveLength(1)
})

test('gestures, which follow the finger on the map, hear of no tap either', () => {
  const taps: boolean[] = []
  const end = () => taps.push(stage.touches.canTap())
  place('window')
  tap()
  const map = place('map').offAll(tapped)
  map.on(EngineEvent.down, null, () => stage.once(EngineEvent.up, null, end))
  tap()
  clock.play(1000)
  tap()
  expect(taps).toEqual([false, true])
})

test('whoever misses a button means it when he taps again beside', () => {
  place('ground', 0, 1000)
  // A corner of the first tap's spot, 150 + 30 = 180, lies on the button, so the button was within
  // reach and counts at once.
  place('button', 170)
  tap()
  tap(180)
  expect(tapped).toEqual(['ground', 'button'])
})

test('a tap on nothing, before the answer has come, keeps none away', () => {
  tap()
  place('late')
  tap()
  expect(tapped).toEqual(['late'])
})

test.each([
  ['a finger', () => stage.touches.endTap()],
  ['the wheel', () => stage.touches.wheel(150, 150, 30)],
])('whoever has scrolled with %s in between means what he has found', (_, scroll) => {
  place('first')
  tap()
  place('second')
  // Without this the second tap would be dropped, since "second" has only just come under the
  // finger.
  scroll()
  tap()
  expect(tapped).toEqual(['first', 'second'])
})

test('objects that take turns all count, and so does what a finger presses until it stands for something else', () => {
  const [on, off] = [place('on'), place('off')]
  // The shared meaning lets a tap on one vouch for the other; without it "on" would be dropped as
  // something new in that place.
  on.meaning = off.meaning = 'switch'
  clock.play(200)
  for (const node of [off, on, off]) {
    for (const one of [on, off]) one.visible = one === node
    tap()
  }
  expect(tapped).toEqual(['off', 'on', 'off'])
  stage.touches.down(150, 150)
  off.meaning = 'something else'
  stage.touches.up(150, 150)
  expect(tapped).toHaveLength(3)
})
