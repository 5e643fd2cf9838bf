import { Facade, Mediator } from '../core/facade'
import { clock, Node, Script, stage } from '../engine'
import { UiObject, uiOf, Window } from '../kit'
import { WindowBaseScript } from '../view/windows/WindowBaseScript'

type Owned = { owner: object | null }

function isGone(one: unknown): boolean {
  if (one instanceof Mediator) return isGone(one.view)
  if (one instanceof Script) return isGone(one.owner)
  return one instanceof UiObject ? one.disposed : one instanceof Node && one.destroyed
}
const isWindow = (node: Node) => uiOf(node) instanceof Window

/**
 * For a park in which figures come and go, so that a census tells nothing. Returns what names the things that closed windows have left
 * since it was last asked: their objects, mediators, timers and listeners.
 */
export function watchLeftovers(): () => string[] {
  const parts = new Set<Node>()
  const emitters = new Set<Node>([stage])
  const { remove, on } = Node.prototype
  // What is still in a window goes with it.
  Node.prototype.remove = function (child) {
    if (child.line().some(isWindow)) parts.add(child)
    remove.call(this, child)
  }
  Node.prototype.on = function (...listener) {
    emitters.add(this)
    return Reflect.apply(on, this, listener)
  }
  const told = new WeakSet<object>()
  const tell = <T extends object>(all: T[], name: (one: T) => string) => all.filter((one) => !told.has(one) && told.add(one)).map(name)
  const ownerOf = ({ owner }: Owned) => owner?.constructor.name

  return () => {
    for (const one of emitters) if (isGone(one)) emitters.delete(one)
    const mediators = [...(Reflect.get(Facade.instance, 'mediators') as Map<string, Mediator>).values()]
    const timers: (Owned & { repeats: boolean })[] = Reflect.get(clock, 'timers')
    const listeners = [...emitters].flatMap((one) => [...(Reflect.get(one, 'listeners') as Map<string, Owned[]>).values()].flat())
    return [
      ...tell(
        [...parts].filter((node) => !node.destroyed),
        (node) => `object ${uiOf(node)?.name || node.constructor.name}`,
      ),
      ...tell(
        mediators.filter(({ view }) => view instanceof WindowBaseScript),
        ({ name }) => `mediator ${name}`,
      ),
      ...tell(
        timers.filter(({ owner, repeats }) => repeats && isGone(owner)),
        (timer) => `timer of ${ownerOf(timer)}`,
      ),
      ...tell(
        listeners.filter(({ owner }) => isGone(owner)),
        (listener) => `listener of ${ownerOf(listener)}`,
      ),
    ]
  }
}
