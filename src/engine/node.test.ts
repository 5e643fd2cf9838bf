/*
 * Tests the tree of nodes: the life of scripts, events, order by depth, points, touches and
 * updates. What happens is written to the shared list `told`, and comparing it whole checks the
 * order as well as the events. `Tells` logs the life of a script and raises an event while it is
 * being disabled. The stage is shared by the tests, so whatever one of them hangs there, nodes or
 * listeners, it has to take away again, or later picks and touches would meet it.
 */
import { afterEach, expect, test } from 'vitest'
import { type AnyEvent, clock, EngineEvent, event, Node, Script, stage } from './index'

const disposed = event('DISPOSE')
const happened = event<unknown[]>('E')
const told: string[] = []
const tell = (what: string) => () => void told.push(what)
afterEach(() => {
  // Emptied in place, because the listeners and scripts hold on to this very array.
  told.length = 0
})

class Tells extends Script {
  override onAwake() {
    told.push(`awake ${this.owner.name}`)
  }
  override onEnable() {
    told.push(`enable ${this.owner.name}`)
  }
  override onDisable() {
    told.push(`disable ${this.owner.name}`)
    // Raised in the middle of leaving the stage, when the listeners of the node must still be
    // there.
    this.owner.raise(disposed)
  }
  override onDestroy() {
    told.push(`destroy ${this.owner.name}`)
  }
}
const named = (name: string, into?: Node) => {
  const node = new Node()
  node.name = name
  return into ? into.add(node) : node
}

test('scripts are enabled within the call that brings their object on the stage', () => {
  const [root, child] = [named('root'), named('child')]
  root.add(child)
  expect(root.attach(Tells).owner).toBe(root)
  child.attach(Tells)
  expect(told).toEqual(['awake root', 'awake child'])
  stage.add(root)
  // A node enables its own scripts before it goes on to its children.
  expect(told.slice(2)).toEqual(['enable root', 'enable child'])
  named('late', root).attach(Tells)
  expect(told.slice(4)).toEqual(['awake late', 'enable late'])
  root.destroy()
})

test('what scripts raise while they are disabled is still heard, and a second destroy is harmless', () => {
  const root = named('root', stage)
  const child = named('child', root)
  for (const node of [root, child]) node.attach(Tells)
  child.on(disposed, null, tell('heard'))
  child.once(EngineEvent.removed, null, tell('removed'))
  // Destroys the root from within its own destruction: disabling its script raises the event that
  // leads here. This inner call does the whole work, and the outer one then finds the node
  // destroyed and stops, so nothing is logged twice.
  root.on(disposed, null, () => root.destroy())
  told.length = 0
  root.destroy()
  root.destroy()
  expect(told).toEqual(['disable root', 'disable child', 'heard', 'removed', 'destroy child', 'destroy root'])
  expect([root.destroyed, child.destroyed, stage.children.includes(root)]).toEqual([true, true, false])
  // A destroyed node has handed its view over to a common spare container, so setting a position
  // does no harm.
  root.x = 5
  root.add(named('orphan'))
  expect(root.count).toBe(0)
})

test('an own event acts once for each owner and handler, with the last arguments', () => {
  const node = new Node()
  const heard: unknown[][] = []
  const row = {
    draw(...values: unknown[]) {
      heard.push([this === row, ...values])
    },
  }
  // The same owner and handler again replace the first entry, so only the bound 2 is left; it
  // comes before the values raised.
  node.on(happened, row, row.draw, 1).on(happened, row, row.draw, 2)
  node.raise(happened, 'a', ['b'])
  node.raise(happened)
  // An array is one value and is not spread out.
  node.raise(happened, ['alone'])
  expect(heard).toEqual([
    [true, 2, 'a', ['b']],
    [true, 2],
    [true, 2, ['alone']],
  ])
})

test('the type check refuses whoever raises or hears an event with the wrong values', () => {
  const fed = event<[amount: number]>('fed')
  const any: AnyEvent = fed
  const node = new Node()
  // @ts-expect-error: nothing
  node.raise(fed)
  // @ts-expect-error: something too general
  node.raise(fed, 1 as number | string)
  // @ts-expect-error: too much
  node.raise(fed, 1, 2)
  // @ts-expect-error: nobody knows what this one carries
  node.raise(any, 1)
  // @ts-expect-error: another type
  node.on(fed, null, (amount: string) => amount)
  // @ts-expect-error: bound in the wrong order
  node.on(fed, null, (amount: number, food: string) => food + amount, 'grass')
  // @ts-expect-error: the touch would come too
  node.on(EngineEvent.tap, node, node.raise, fed, 1)
})

test('listeners can come and go while their event runs', () => {
  const node = new Node()
  // Kept in a variable, since `off` needs the very function that was given to `on`.
  const second = tell('second')
  node.once(happened, null, () => {
    told.push('first')
    node.off(happened, null, second).on(happened, null, tell('new'))
  })
  node.on(happened, null, second)
  node.raise(happened)
  node.raise(happened)
  // A listener removed during a run is no longer called in it, and one added has to wait for the
  // next.
  expect(told).toEqual(['first', 'new'])
})

test('depth decides what is drawn and touched on top, and keeps the order of adding where it is equal', () => {
  const root = named('root', stage)
  const nodes = ['a', 'b', 'c'].map((name) => {
    const node = named(name, root)
    node.hitArea = { x: 0, y: 0, width: 10, height: 10 }
    return node
  })
  // No drawing is needed in between: `pick` sorts the views itself before it looks from the top
  // down.
  const picked = () => stage.pick(5, 5)?.name
  expect(picked()).toBe('c')
  nodes[0].depth = 1
  expect(picked()).toBe('a')
  nodes[0].depth = -0.5
  expect(picked()).toBe('c')
  nodes[2].touchable = false
  // Depth changes only the order of drawing; `childAt` still goes by the order of adding.
  expect([picked(), root.childAt(0)?.name]).toEqual(['b', 'a'])
  root.destroy()
})

test('points are found through mirrored, scaled and clipped parents', () => {
  const root = named('root', stage).move(100, 50).scale(-2, 2)
  const inner = named('inner', root).move(10, 0)
  inner.hitArea = { x: 0, y: 0, width: 20, height: 20 }
  // (5, 5) is (15, 5) in the root, which mirrors and doubles it: 100 - 2 * 15 = 70 and 50 + 2 * 5
  // = 60.
  expect(inner.toStage(5, 5)).toEqual({ x: 70, y: 60 })
  expect(inner.fromStage(70, 60)).toEqual({ x: 5, y: 5 })
  expect(stage.pick(70, 60)).toBe(inner)
  root.clip = { x: 0, y: 0, width: 12, height: 100 }
  // In the root the point lies at x = 15, beyond the clip's width of 12, so the touch falls
  // through to the stage.
  expect(stage.pick(70, 60)).toBe(stage)
  root.destroy()
})

test('a press goes up through the parents until it is stopped; moves and releases always reach the stage', () => {
  const root = named('root', stage)
  const button = named('button', root)
  const other = named('other', root)
  for (const node of [button, other]) node.hitArea = { x: 0, y: 0, width: 10, height: 10 }
  other.move(20, 0)
  const all = [stage, root, button, other]
  for (const node of all)
    for (const type of [EngineEvent.down, EngineEvent.move, EngineEvent.up, EngineEvent.tap])
      node.on(type, told, () => told.push(`${node.name} ${type}`))
  // Added after the logging listeners, so the button still logs the press before it stops it.
  button.on(EngineEvent.down, told, ({ stop }: { stop(): void }) => stop())
  button.on(EngineEvent.up, told, ({ stop }: { stop(): void }) => stop())
  stage.touches.down(5, 5)
  stage.touches.move(6, 5)
  stage.touches.up(6, 5)
  // The stopped press gets no further than the button, but the stopped release still reaches the
  // stage, and the tap goes all the way up.
  expect(told).toEqual([
    'button pointerdown',
    'stage pointermove',
    'button pointerup',
    'stage pointerup',
    'button tap',
    'root tap',
    'stage tap',
  ])
  told.length = 0
  button.enabled = false
  stage.touches.down(5, 5)
  stage.touches.up(5, 5, 0, true)
  // A disabled button still catches the touch, but only those that hold it answer.
  expect(told).toEqual(['root pointerdown', 'stage pointerdown', 'root pointerup', 'stage pointerup'])
  // `told` served as the owner of these listeners, so this also frees the stage, which outlives
  // the test.
  for (const node of all) node.offAll(told)
  root.destroy()
})

test('the pointer is known before anybody hears of a touch', () => {
  const seen: number[] = []
  const listener = {}
  stage.on(EngineEvent.down, listener, ({ x }: { x: number }) => seen.push(x, stage.touches.x))
  stage.touches.down(321, 5)
  // Lifts the finger again, as the touches belong to the shared stage.
  stage.touches.up(321, 5)
  stage.offAll(listener)
  expect(seen).toEqual([321, 321])
})

test('scripts with something to do are called in every frame while enabled', () => {
  class Counts extends Script {
    frames = 0
    override onUpdate() {
      this.frames++
    }
  }
  const node = named('node', stage)
  const script = node.attach(Counts)
  clock.step(3)
  node.removeSelf()
  clock.step(3)
  // Three, not six: off the stage the script is disabled and gets no more frames.
  expect(script.frames).toBe(3)
  node.destroy()
})
