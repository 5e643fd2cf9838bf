import { Facade } from '../core/facade'
import { clock, Emitter, Node, stage } from '../engine'
import { tweensRunning } from '../engine/tween'
import { transitionsRunning } from '../kit/transition'

/** How much a private map of lists or sets holds. */
const within = (owner: object, field: string) =>
  [...(Reflect.get(owner, field) as Map<string, Iterable<unknown>>).values()].flatMap((all) => [...all]).length

/** From now on notes everything that is put into another object or listened to, on the stage or off it. Returns what counts it. */
export function startCensus() {
  const seen = new Set<Emitter>([stage])
  const { addAt } = Node.prototype
  const { on } = Emitter.prototype
  Node.prototype.addAt = function (child, index) {
    seen.add(child)
    addAt.call(this, child, index)
    return child
  }
  Emitter.prototype.on = function (...listener) {
    seen.add(this)
    return Reflect.apply(on, this, listener)
  }
  return () => ({
    objects: [...seen].filter((one) => one instanceof Node && !one.destroyed).length,
    listeners: [...seen].reduce((sum, one) => sum + within(one, 'listeners'), 0),
    timers: clock.pending,
    tweens: tweensRunning() + transitionsRunning(),
    mediators: (Reflect.get(Facade.instance, 'mediators') as Map<string, unknown>).size,
    observers: within(Facade.instance, 'observers'),
  })
}
