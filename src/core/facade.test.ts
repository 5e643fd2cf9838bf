/*
 * Checks in which order the facade delivers notifications, and what happens when parts are
 * replaced, removed or fail. Commands and listeners write into one shared list, so that a test can
 * compare the whole course of events. Each test starts with an empty list and a new facade, which
 * also becomes the instance that the mediators reach.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Answers, type CommandRow, Facade, GameProxy, MacroCommand, Mediator, type Notification, SimpleCommand } from './facade'

const told: unknown[] = []
let facade: Facade
beforeEach(() => {
  told.length = 0
  facade = new Facade()
})

/** A command that tells its name and what it got. */
const telling = (what: string) =>
  class extends SimpleCommand {
    execute({ body }: Notification) {
      told.push(body === undefined ? what : `${what} ${body}`)
    }
  }

/**
 * With `never` as the parameter, methods that take a body of whatever type fit into the table.
 */
type Table = Record<string, (body: never) => void>

/** Answers the given notifications with a line, or with something of its own. */
class Listener extends Mediator<string> {
  constructor(
    name: string,
    view: string,
    private readonly table: Table,
    private readonly own: readonly CommandRow[] = [],
  ) {
    super(name, view)
  }
  override answers() {
    return this.table as Answers
  }
  override commands() {
    return this.own
  }
  override onRegister() {
    told.push(`${this.view} in`)
  }
  override onRemove() {
    told.push(`${this.view} out`)
  }
}
const listen = (view: string, table: Table, own?: CommandRow[]) => {
  const mediator = new Listener(view, view, table, own)
  facade.registerMediator(mediator)
  // Drops the line that `onRegister` has just told, so that a test sees only what follows.
  told.length = 0
  return mediator
}
const tell = (what: string) => () => void told.push(what)

test('a notification reaches its observers at once, in the order in which they subscribed, nested ones whole', () => {
  listen('map', { A: tell('map') })
  facade.registerCommand('A', telling('command'))
  listen('tile', { A: tell('tile'), B: tell('tile B') })
  facade.registerCommand('B', telling('command B'))
  listen('outer', {
    A() {
      told.push('outer')
      // Delivered completely before the call returns: both observers of B tell their lines before
      // "outer goes on", and "last" still waits for its turn with A.
      facade.sendNotification('B', 7)
      told.push('outer goes on')
    },
  })
  listen('last', { A: tell('last') })
  facade.sendNotification('A')
  expect(told).toEqual(['map', 'command', 'tile', 'outer', 'tile B', 'command B 7', 'outer goes on', 'last'])
})

test('an observer that fails is reported by the name of the notification, and the others still run', () => {
  // Replaces the global report, so that the expected error can be examined and doesn't count as an
  // uncaught one.
  const report = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {})
  listen('broken', {
    A() {
      throw new Error('no picture')
    },
  })
  listen('sound', { A: tell('sound') })
  facade.sendNotification('A')
  expect(told).toEqual(['sound'])
  expect(report.mock.calls).toEqual([[expect.objectContaining({ message: 'A: no picture' })]])
  report.mockRestore()
})

test('who joins during a delivery hears the next one, who has left hears nothing more', () => {
  // Made without `listen`, because it has to subscribe after "first": its turn is then still to
  // come when it is removed.
  const leaver = new Listener('leaver', 'leaver', { A: tell('leaver') })
  listen('first', {
    // The delivery goes through a copy of the observers but skips those that are no longer
    // subscribed. So the leaver and the command, though in the copy, stay silent, and the joiner
    // isn't in it.
    A() {
      leaver.removeSelf()
      facade.removeCommand('A')
      facade.registerMediator(new Listener('joiner', 'joiner', { A: tell('joiner hears') }))
    },
  })
  facade.registerMediator(leaver)
  facade.registerCommand('A', telling('command'))
  listen('other', { A: tell('other') })
  facade.sendNotification('A')
  expect(told).toEqual(['leaver out', 'joiner in', 'other'])
})

test('a window opened again before its old one has gone keeps its mediator and its commands', () => {
  const rows = [
    ['BUY', telling('buy')],
    ['SELL', telling('sell')],
  ] as const
  const old = new Listener('shop', 'old', { BUY: tell('old hears') }, rows)
  const fresh = new Listener('shop', 'fresh', { BUY: tell('fresh hears') }, rows)
  facade.registerMediator(old)
  facade.registerMediator(fresh)
  // The name now belongs to the fresh mediator, so this finds another object under it and changes
  // nothing. The old one had already been removed when the fresh one was registered, hence a
  // single "old out".
  old.removeSelf()
  expect(told).toEqual(['old in', 'old out', 'fresh in'])
  told.length = 0
  facade.sendNotification('BUY')
  // The command comes first, since a mediator's commands are subscribed before the mediator
  // itself.
  expect([told, facade.retrieveMediator('shop')]).toEqual([['buy', 'fresh hears'], fresh])
  facade.removeMediator('shop')
  told.length = 0
  facade.sendNotification('BUY')
  facade.sendNotification('SELL')
  expect([told, facade.retrieveMediator('shop')]).toEqual([[], undefined])
})

test('a command goes only with the owner that registered it last', () => {
  const [one, other] = [{}, {}]
  facade.registerCommand('A', telling('one'), one)
  facade.registerCommand('B', telling('one'), one)
  // Takes over the place of A together with its ownership, so removing what `one` owns takes away
  // only B.
  facade.registerCommand('A', telling('other'), other)
  facade.removeCommands(one)
  facade.sendNotification('A')
  facade.sendNotification('B')
  expect(told).toEqual(['other'])
  facade.removeCommand('A')
  // Removing a name that has no command does nothing.
  facade.removeCommand('A')
  facade.sendNotification('A')
  expect(told.length).toBe(1)
})

test('a set of commands stays until everybody who needed it has released it', () => {
  const rows = [['A', telling('A')]] as const
  facade.holdCommands(rows)
  // Holds are counted by the identity of the array, so the same `rows` has to be passed each time.
  // Two holds and one release leave a count of 1, and A still answers; the second release removes
  // it.
  facade.holdCommands(rows)
  facade.releaseCommands(rows)
  facade.sendNotification('A')
  facade.releaseCommands(rows)
  facade.sendNotification('A')
  expect(told).toEqual(['A'])
})

test('proxies are found by name, and a late removal of a replaced one does nothing', () => {
  class Store extends GameProxy {
    override onRemove() {
      told.push('gone')
    }
  }
  const [old, fresh] = [new Store('STORE'), new Store('STORE')]
  facade.registerProxy(old)
  facade.registerProxy(fresh)
  // Registering the fresh proxy has already removed the old one, so "gone" is told once and the
  // fresh one stays.
  facade.removeProxy(old)
  expect([told, facade.retrieveProxy('STORE')]).toEqual([['gone'], fresh])
  facade.removeProxy('STORE')
  expect(facade.retrieveProxy('STORE')).toBeUndefined()
})

test('the watcher sees what nobody observes, can be replaced, and can end itself', () => {
  const [old, fresh] = [{ id: 1 }, { id: 2 }]
  // A `function` and not an arrow, because the facade passes the owner as `this`.
  const watch = function (this: typeof old, name: string, body: unknown) {
    told.push([this.id, name, body])
    // Ends the watching from within its own call. The watcher is called before the observers, and
    // the view still hears END; the last UNHEARD is told by nobody.
    if (name === 'END') facade.setNotifyCallback()
  }
  listen('view', { END: tell('view') })
  facade.setNotifyCallback(old, watch)
  facade.setNotifyCallback(fresh, watch)
  facade.sendNotification('UNHEARD', 5)
  facade.sendNotification('END')
  facade.sendNotification('UNHEARD')
  expect(told).toEqual([[2, 'UNHEARD', 5], [2, 'END', undefined], 'view'])
})

test('a macro command runs its steps in order with the same notification', () => {
  facade.registerCommand(
    'A',
    class extends MacroCommand {
      steps = [telling('first'), telling('second')]
    },
  )
  facade.sendNotification('A', 'x')
  expect(told).toEqual(['first x', 'second x'])
})
