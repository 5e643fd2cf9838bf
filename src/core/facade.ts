import type { NoteName } from './NoteName'

/** What travels through the facade. It is routed by the value of its name. */
export interface Notification<Body = unknown> {
  readonly name: string
  readonly body: Body
  readonly type?: string
}

/** A notification's name with the command that it runs. */
export type CommandRow = readonly [name: string, command: new () => SimpleCommand]

/**
 * What notifications carry, by name. What their commands take stands here by itself (`startup/commands.ts`). For what only mediators
 * hear, each feature adds an entry beside its commands: `declare module '../../core/facade' { interface Notes { [NoteName.DATING]: Pair } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: a type couldn't be added to
export interface Notes {}

/** What the commands of these rows take, by the name of their notification. Those that take nothing are left out. */
export type BodiesOf<Rows extends readonly CommandRow[]> = {
  [Row in Rows[number] as BodyOf<Row> extends never ? never : Row[0]]: BodyOf<Row>
}
type BodyOf<Row extends CommandRow> = Parameters<InstanceType<Row[1]>['execute']> extends [Notification<infer Body>] ? Body : never

/** What has to follow the name where a notification is sent; nothing, if it has no entry. */
export type Carried<Name extends NoteName> = Name extends keyof Notes
  ? undefined extends Notes[Name]
    ? [body?: Notes[Name]]
    : [body: Notes[Name]]
  : []

/** Methods by the notification that they answer; the body is their argument. */
export type Answers = { [Name in NoteName]?: (...body: Carried<Name>) => void }

/**
 * The types of the proxies by name, so that fetching one needs no cast. The file of each proxy adds its own:
 * `declare module '../core/facade' { interface Proxies { CHAT_PROXY: ChatProxy } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: a type couldn't be added to
export interface Proxies {}

/** Sees every notification. */
export type Watch = (name: string, body: never, type?: string) => void

interface Observer {
  handleNotification(note: Notification): void
}

/** The place of a name's command among the observers; another command takes it over. */
class CommandPlace implements Observer {
  constructor(
    public command: new () => SimpleCommand,
    public owner?: object,
  ) {}

  handleNotification(note: Notification): void {
    new this.command().execute(note)
  }
}

/**
 * The hub (an event bus) through which the parts of the client find each other. A notification is delivered before the call that sends it
 * returns, to its observers in the order in which they subscribed: a command with its registration, a mediator with its own.
 */
export class Facade {
  /** The one that everybody reaches: the last made. */
  static instance: Facade
  private readonly proxies = new Map<string, GameProxy>()
  private readonly mediators = new Map<string, Mediator>()
  private readonly commands = new Map<string, CommandPlace>()
  private readonly holds = new Map<readonly CommandRow[], number>()
  private readonly observers = new Map<string, Set<Observer>>()
  private watcher?: (note: Notification) => void

  constructor() {
    Facade.instance = this
  }

  registerProxy(proxy: GameProxy): void {
    if (this.proxies.get(proxy.name) === proxy) return
    this.removeProxy(proxy.name)
    this.proxies.set(proxy.name, proxy)
    proxy.onRegister()
  }

  retrieveProxy<Name extends keyof Proxies>(name: Name): Proxies[Name]
  retrieveProxy<T extends GameProxy>(name: string): T | undefined
  retrieveProxy(name: string): GameProxy | undefined {
    return this.proxies.get(name)
  }

  /** By name, or as the object itself: then nothing happens once another has its name. */
  removeProxy(which: string | GameProxy): void {
    const proxy = held(this.proxies, which)
    if (!proxy) return
    this.proxies.delete(proxy.name)
    proxy.onRemove()
  }

  /** Removes the one that holds the name, then subscribes the commands that the new one brings, then itself. */
  registerMediator(mediator: Mediator): void {
    if (this.mediators.get(mediator.name) === mediator) return
    this.removeMediator(mediator.name)
    this.mediators.set(mediator.name, mediator)
    this.registerCommands(mediator.commands(), mediator)
    for (const name of mediator.listNotificationInterests()) this.observersOf(name).add(mediator)
    mediator.onRegister()
  }

  retrieveMediator<T extends Mediator>(name: string): T | undefined {
    return this.mediators.get(name) as T | undefined
  }

  /** By name, or as the object itself: then nothing happens once another has its name. Its commands go with it. */
  removeMediator(which: string | Mediator): void {
    const mediator = held(this.mediators, which)
    if (!mediator) return
    this.mediators.delete(mediator.name)
    for (const observers of this.observers.values()) observers.delete(mediator)
    mediator.onRemove()
    this.removeCommands(mediator)
  }

  /**
   * One command for each name: another replaces it and takes its place in the order.
   * What an owner registered goes with it, unless somebody else has registered the name since.
   */
  registerCommand(name: string, command: new () => SimpleCommand, owner?: object): void {
    const place = this.commands.get(name)
    if (place) Object.assign(place, { command, owner })
    else {
      const taken = new CommandPlace(command, owner)
      this.commands.set(name, taken)
      this.observersOf(name).add(taken)
    }
  }

  registerCommands(rows: readonly CommandRow[], owner?: object): void {
    for (const [name, command] of rows) this.registerCommand(name, command, owner)
  }

  hasCommand(name: string): boolean {
    return this.commands.has(name)
  }

  removeCommand(name: string): void {
    const place = this.commands.get(name)
    if (!place) return
    this.commands.delete(name)
    this.observersOf(name).delete(place)
  }

  /** Removes what this owner was the last to register. */
  removeCommands(owner: object): void {
    for (const [name, place] of [...this.commands]) if (place.owner === owner) this.removeCommand(name)
  }

  /** Registers a set of commands that several can need at once: it stays until it has been released as often. */
  holdCommands(rows: readonly CommandRow[]): void {
    this.holds.set(rows, (this.holds.get(rows) ?? 0) + 1)
    this.registerCommands(rows, rows)
  }

  releaseCommands(rows: readonly CommandRow[]): void {
    const left = (this.holds.get(rows) ?? 0) - 1
    if (left > 0) this.holds.set(rows, left)
    else {
      this.holds.delete(rows)
      this.removeCommands(rows)
    }
  }

  /**
   * Whoever is removed meanwhile hears nothing more; whoever joins hears the next one. One that fails doesn't keep it from the others.
   * Only for names that a table holds: `notify`, and what commands, mediators and proxies have of their own, check the body.
   */
  sendNotification(name: string, body?: unknown, type?: string): void {
    const note = { name, body, type }
    const observers = this.observersOf(name)
    const present = [...observers]
    attempt(name, () => this.watcher?.(note))
    for (const observer of present) if (observers.has(observer)) attempt(name, () => observer.handleNotification(note))
  }

  /** One watcher sees every notification, also those that nobody observes; without arguments there is none. */
  setNotifyCallback(owner?: object | null, callback?: Watch | null): void {
    this.watcher = callback ? ({ name, body, type }) => callback.call(owner, name, body as never, type) : undefined
  }

  private observersOf(name: string): Set<Observer> {
    const known = this.observers.get(name)
    if (known) return known
    const observers = new Set<Observer>()
    this.observers.set(name, observers)
    return observers
  }
}

/** Sends a notification from outside a command, mediator or proxy. */
export const notify = <Name extends NoteName>(name: Name, ...body: Carried<Name>) => Facade.instance.sendNotification(name, ...body)

/** Reaches the facade. */
abstract class Notifier {
  get facade(): Facade {
    return Facade.instance
  }

  sendNotification<Name extends NoteName>(name: Name, ...body: Carried<Name>): void {
    this.facade.sendNotification(name, ...body)
  }
}

/** Holds data or calls the server. */
export abstract class GameProxy extends Notifier {
  constructor(readonly name: string) {
    super()
  }

  /** Runs at the start, before it can be reached by its name. */
  init?(): void
  onRegister(): void {}
  onRemove(): void {}
}

/** Stands between a view and the rest. Most extend `ViewMediator`. */
export abstract class Mediator<View = unknown> extends Notifier {
  /** Asked for once: hundreds of map items hear the same notification. */
  private answering?: Record<string, (body: unknown) => void>

  constructor(
    readonly name: string,
    readonly view: View,
  ) {
    super()
  }

  /** What it listens to, with the methods that answer: `{ [NoteName.LOGIN_OK]: this.openPark }`. */
  protected answers(): Answers {
    return {}
  }

  /** Commands that exist as long as it does. They run before its own answers. */
  commands(): readonly CommandRow[] {
    return []
  }

  listNotificationInterests(): readonly string[] {
    return Object.keys(this.answers())
  }

  handleNotification({ name, body }: Notification): void {
    this.answering ??= this.answers() as Record<string, (body: unknown) => void>
    this.answering[name]?.call(this, body)
  }

  /** Harmless when another has taken its name meanwhile. */
  removeSelf(): void {
    this.facade.removeMediator(this)
  }

  onRegister(): void {}
  onRemove(): void {}
}

/** Answers one notification; each gets a fresh one. */
export abstract class SimpleCommand extends Notifier {
  abstract execute(note: Notification): void
}

/** Runs other commands one after another. */
export abstract class MacroCommand extends SimpleCommand {
  protected abstract readonly steps: readonly (new () => SimpleCommand)[]

  execute(note: Notification): void {
    for (const Step of this.steps) new Step().execute(note)
  }
}

/** What a name or an object stands for, if it is still there. */
function held<T extends { name: string }>(all: Map<string, T>, which: string | T): T | undefined {
  const found = all.get(typeof which === 'string' ? which : which.name)
  return typeof which === 'string' || found === which ? found : undefined
}

function attempt(name: string, call: () => void): void {
  try {
    call()
  } catch (error) {
    reportError(new Error(`${name}: ${error instanceof Error ? error.message : error}`, { cause: error }))
  }
}
