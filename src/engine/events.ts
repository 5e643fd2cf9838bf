import type { Touch } from './touch'

/** A function of any kind. */
export type Handler = (...args: never[]) => unknown

/** An event for whoever only hears it. Without types it is any at all, and can't be raised: nobody knows with what. */
export type AnyEvent<Args extends unknown[] = unknown[]> = string & { readonly brings: Args }

/** The name of an event, with the types of what it carries. Whoever raises it is held to just these. */
export type EventName<Args extends unknown[]> = AnyEvent<Args> & { readonly takes: (args: Args) => void }

/** Names an event, and what it carries: `feed: event<[amount: number, slot: number]>('feed')`. */
export const event = <Args extends unknown[] = []>(name: string): EventName<Args> => name as EventName<Args>

/** What answers an event: it gets the bound arguments, then the event's own. */
export type Answer<Args extends unknown[], Bound extends readonly unknown[] = []> = NoInfer<(...args: [...Bound, ...Args]) => unknown>

interface Listener {
  owner: object | null
  handler: Handler
  bound: readonly unknown[]
  once: boolean
  gone: boolean
}

/** Names of the engine's own events. The game's names are others, since all are matched by value. */
export const EngineEvent = {
  down: event<[Touch]>('pointerdown'),
  move: event<[Touch]>('pointermove'),
  up: event<[Touch]>('pointerup'),
  wheel: event<[Touch]>('wheel'),
  /** Pressed and released on the same object. */
  tap: event<[Touch]>('tap'),
  /** The object, or one that holds it, has left the stage. */
  removed: event('removed'),
  /** The stage has another height. Every object on it hears by how many px it has grown, parents first. */
  resized: event<[px: number]>('stageResized'),
}

/** Objects that raise events of their own. Raising is synchronous and never bubbles. */
export class Emitter {
  private readonly listeners = new Map<string, Listener[]>()

  /** Binding the same owner and handler to an event again only exchanges the bound arguments. */
  on<Args extends unknown[], const Bound extends readonly unknown[]>(
    name: AnyEvent<Args>,
    owner: object | null,
    handler: Answer<Args, Bound>,
    ...bound: Bound
  ): this {
    return this.bind(name, { owner, handler, bound, once: false, gone: false })
  }

  /** As `on`, for one call. */
  once<Args extends unknown[], const Bound extends readonly unknown[]>(
    name: AnyEvent<Args>,
    owner: object | null,
    handler: Answer<Args, Bound>,
    ...bound: Bound
  ): this {
    return this.bind(name, { owner, handler, bound, once: true, gone: false })
  }

  off(name: AnyEvent, owner: object | null, handler: Handler): this {
    return this.drop(name, (one) => one.owner === owner && one.handler === handler)
  }

  /** Drops every listener of an owner, or all there are. */
  offAll(owner?: object): this {
    for (const type of [...this.listeners.keys()]) this.drop(type, (one) => !owner || one.owner === owner)
    return this
  }

  hears(name: AnyEvent): boolean {
    return this.listeners.has(name)
  }

  raise<Args extends unknown[]>(name: EventName<Args>, ...args: NoInfer<Args>): void {
    for (const listener of [...(this.listeners.get(name) ?? [])]) {
      if (listener.gone) continue
      if (listener.once) this.off(name, listener.owner, listener.handler)
      listener.handler.apply(listener.owner, [...listener.bound, ...args] as never[])
    }
  }

  private bind(type: string, listener: Listener): this {
    const all = this.listeners.get(type)
    const known = all?.find(({ owner, handler }) => owner === listener.owner && handler === listener.handler)
    if (known) Object.assign(known, listener)
    else if (all) all.push(listener)
    else this.listeners.set(type, [listener])
    return this
  }

  private drop(type: string, fits: (one: Listener) => boolean): this {
    const all = this.listeners.get(type) ?? []
    const kept = all.filter((one) => !fits(one))
    for (const one of all) one.gone ||= fits(one)
    if (kept.length) this.listeners.set(type, kept)
    else this.listeners.delete(type)
    return this
  }
}
