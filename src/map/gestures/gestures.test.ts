/*
 * Plays fingers on the stage against two nested nodes: a map that is hit everywhere and an item
 * that covers 500 to 600 both ways. Whatever the gestures raise is collected in heard under the
 * node's name and the gesture's type, an end without output as undefined. After each test the
 * gestures are unbound, and the stage must have no listeners for moves and releases left.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { type AnyEvent, clock, EngineEvent, Node, rect, stage } from '../../engine'
import { GestureType } from './Gesture'
import { GestureManager } from './GestureManager'

const gestures = GestureManager.instance
const { touches } = stage
const types = Object.values(GestureType)

let map: Node
let item: Node
let heard: Record<string, unknown[]>

function listen(node: Node, name: string, type: GestureType, stops = false): void {
  gestures.bind(node, type, stops)
  heard[`${name} ${type}`] = []
  // Widened, so that one listener can take the outputs of all three gestures.
  const event: AnyEvent<[output?: unknown]> = type
  node.on(event, null, (output) => heard[`${name} ${type}`].push(output))
}

beforeEach(() => {
  heard = {}
  map = stage.add(new Node())
  map.hitArea = () => true
  item = map.add(new Node())
  item.hitArea = rect(500, 500, 100, 100)
  for (const type of types) listen(map, 'map', type)
  listen(item, 'item', GestureType.Tap)
})

afterEach(() => {
  // Not every type is bound to the item; unbinding one that isn't does nothing.
  for (const node of [map, item]) for (const type of types) gestures.unbind(node, type)
  map.destroy()
  // The next tap isn't the second of a quick two.
  clock.play(1000)
  expect([stage.hears(EngineEvent.move), stage.hears(EngineEvent.up)]).toEqual([false, false])
})

const step = (x: number, y = 0) => ({ data: [{ change: { x, y } }] })

test('a pan tells each step, saves up those too small to tell, and ends without one', () => {
  touches.down(100, 100)
  // The second move is 0.125 from the last step told, below the threshold of 0.2, so 110 remains
  // the base and the third tells 0.25. These fractions are exact in binary, which lets them be
  // compared for equality.
  for (const x of [110, 110.125, 110.25]) touches.move(x, 100)
  touches.up(110.25, 100)
  touches.move(300, 300)
  expect(heard['map Pan']).toEqual([step(10), { data: [] }, step(0.25), undefined])
})

// Two limits meet here: Tap allows 10 pixels in one step, Pan 30 from the start. Slipping to 130
// keeps within both; steps of 8 pass the first but reach 132 and break the second; a single step
// of 11 breaks the first.
test.each([
  ['a short press', 100, [], { interval: 100 }],
  ['the longest press', 300, [], { interval: 300 }],
  ['a long press', 310, [], undefined],
  ['a finger that slips slowly', 100, [110, 120, 130], { interval: 100 }],
  ['a quick drag in small steps', 100, [108, 116, 124, 132], undefined],
  ['a quick drag there and back', 200, [110, 120, 130, 140, 130, 120, 110, 100], undefined],
  ['a finger that jerks away and back', 100, [111, 100], undefined],
])('tap: %s', (_, ms, xs, tap) => {
  touches.down(100, 100)
  // The moves take no time, so the press lasts exactly ms.
  for (const x of xs) touches.move(x, 100)
  clock.play(ms)
  touches.up(xs.at(-1) ?? 100, 100)
  expect(heard['map Tap']).toEqual([tap])
})

test('two fingers zoom, and neither pan nor tap, not even the one that stays', () => {
  touches.down(100, 100, 1)
  touches.down(200, 100, 2)
  // The distance starts at 100. At 100.5 the change is below 1 and is saved up, so 108 tells 8 and
  // 110 tells 2.
  for (const x of [200.5, 208, 210]) touches.move(x, 100, 2)
  touches.up(210, 100, 2)
  touches.move(105, 100, 1)
  touches.up(105, 100, 1)
  expect(heard['map Scale'].filter(Boolean)).toEqual([
    { distance: 108, center: { x: 154, y: 100 }, change: 8 },
    { distance: 110, center: { x: 155, y: 100 }, change: 2 },
  ])
  // The remaining finger moves by 5, but Pan has forgotten its base with the first release, so the
  // step is empty.
  expect(heard['map Pan']).toEqual([undefined, { data: [] }, undefined])
  expect(heard['map Tap']).toEqual([undefined, undefined])
})

test.each([
  ['a drag', () => [558, 566, 574, 582].map((x) => touches.move(x, 550)), false],
  ['a pinch whose other finger lies beside it', () => touches.down(100, 100, 1), false],
  ['a touch that the device cancels', () => {}, true],
])('neither an item nor a button on the map is tapped by %s', (_, meanwhile, isCancelled) => {
  let presses = 0
  // Buttons listen to the engine's own tap, which has to fail along with the gesture.
  item.on(EngineEvent.tap, null, () => presses++)
  touches.down(550, 550)
  meanwhile()
  touches.up(550, 550, 0, isCancelled)
  touches.up(100, 100, 1)
  expect([heard['item Tap'], presses]).toEqual([[undefined], 0])
})

test('a tap on an item reaches the map too, but nothing does while the item can be dragged', () => {
  // Empties the lists as it counts, and leaves out ends without output.
  const counts = () => Object.fromEntries(Object.entries(heard).map(([name, all]) => [name, all.splice(0).filter(Boolean).length]))
  const touch = () => {
    touches.down(550, 550)
    touches.move(555, 550)
    touches.up(555, 550)
  }
  touch()
  expect(counts()).toMatchObject({ 'item Tap': 1, 'map Tap': 1, 'map Pan': 1 })
  // The item now stops the touch as it goes down, so the map's gestures never learn of this
  // finger.
  listen(item, 'item', GestureType.Pan, true)
  touch()
  expect(counts()).toMatchObject({ 'item Tap': 1, 'item Pan': 1, 'map Tap': 0, 'map Pan': 0 })
})

test.each([
  ['the same finger going down again', () => touches.down(100, 100, 1)],
  ['the game being shown again', () => gestures.reset()],
])('a lost release is healed by %s', (_, heal) => {
  touches.down(0, 0, 1)
  touches.down(50, 0, 2)
  heal()
  touches.down(100, 100, 1)
  touches.move(120, 100, 1)
  // Were the second finger still remembered, there would be two, and a pan tells nothing then.
  expect(heard['map Pan']).toEqual([step(20)])
})
