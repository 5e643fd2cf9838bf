/** A function that answers an event; its arguments are the bound ones, then the event's own. */
export type Handler = (...args: never[]) => unknown

interface Listener {
  owner: object | null
  handler: Handler
  args: readonly unknown[]
  once: boolean
  gone: boolean
}

/** Names of the engine's own events. The game's names are others, since all are matched by value. */
export const EngineEvent = {
  down: 'pointerdown',
  move: 'pointermove',
  up: 'pointerup',
  wheel: 'wheel',
  /** Pressed and released on the same object. */
  tap: 'tap',
  /** The object, or one that holds it, has left the stage. */
  removed: 'removed',
  /** The stage has another height. Every object on it hears by how many px it has grown, parents first. */
  resized: 'stageResized',
} as const

/** Objects that raise events of their own. Raising is synchronous and never bubbles. */
export class Emitter {
  private readonly listeners = new Map<string, Listener[]>()

  /** Binding the same owner and handler to an event again only exchanges the bound arguments. */
  on(type: string, owner: object | null, handler: Handler, ...args: unknown[]): this {
    return this.bind(type, { owner, handler, args, once: false, gone: false })
  }

  /** As `on`, for one call. */
  once(type: string, owner: object | null, handler: Handler, ...args: unknown[]): this {
    return this.bind(type, { owner, handler, args, once: true, gone: false })
  }

  off(type: string, owner: object | null, handler: Handler): this {
    return this.drop(type, (one) => one.owner === owner && one.handler === handler)
  }

  /** Drops every listener of an owner, or all there are. */
  offAll(owner?: object): this {
    for (const type of [...this.listeners.keys()]) this.drop(type, (one) => !owner || one.owner === owner)
    return this
  }

  hears(type: string): boolean {
    return this.listeners.has(type)
  }

  /** A list arrives as separate arguments, an absent value as none, anything else as one. */
  raise(type: string, value?: unknown): void {
    const own = Array.isArray(value) ? value : value === undefined || value === null ? [] : [value]
    for (const listener of [...(this.listeners.get(type) ?? [])]) {
      if (listener.gone) continue
      if (listener.once) this.off(type, listener.owner, listener.handler)
      listener.handler.apply(listener.owner, [...listener.args, ...own] as never[])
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
