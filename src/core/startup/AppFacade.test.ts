/*
 * Checks how the facade is wired, without starting the whole game: neither command list holds a
 * name twice, the start-up makes the proxies, and the event log follows the opening and closing of
 * a park. The tests that need a facade make their own, so they don't lean on each other's proxies.
 */
import { expect, test, vi } from 'vitest'
import { eventText, type GameEvent } from '../../controller/EventLogCmd'
import { GameProxy } from '../facade'
import { NoteName } from '../NoteName'
import { ProxyName } from '../ProxyName'
import { AppFacade } from './AppFacade'
import { permanentCommands } from './commands'
import { homeCommands } from './RegisterHomeSceneCmd'
import { proxies } from './StartupCmd'

test.each([
  ['of the whole run', permanentCommands],
  ['of a park', homeCommands],
])('each notification has one command among those %s', (_, rows) => {
  // Each list is checked by itself, so a name that stands in both would not show here.
  const names = rows.map(([name]) => name)
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([])
})

test('the start makes every proxy under its name', () => {
  const facade = new AppFacade()
  facade.startup({})
  // Comparing classes in list order shows a missing proxy as undefined and a swapped one as the
  // wrong class.
  expect(proxies.map(([name]) => facade.retrieveProxy<GameProxy>(name)?.constructor)).toEqual(proxies.map(([, kind]) => kind))
  expect(AppFacade.getInstance()).toBe(facade)
})

test('events are reported only while a park is open', () => {
  const facade = new AppFacade()
  const eventLog = vi.fn()
  // This facade never gets STARTUP, so the one proxy that the log needs is registered by hand.
  class Operations extends GameProxy {
    eventLog = eventLog
  }
  facade.registerProxy(new Operations(ProxyName.PLAYER_OPERATION_PROXY))
  const report = () => facade.sendNotification(NoteName.EVENT_LOG, { name: '红包', id: '0' })
  report()
  facade.sendNotification(NoteName.REGISTER_HOMESCENE_CMD, true)
  report()
  facade.sendNotification(NoteName.REGISTER_HOMESCENE_CMD, false)
  report()
  // Of the three reports only the second, sent between true and false, arrives. It has neither
  // data nor costtime, hence "msg_null" and "undefined".
  expect(eventLog.mock.calls).toEqual([['红包', 'msg_null& time:undefined', '0']])
})

test.each<[event: Partial<GameEvent>, text: string]>([
  [{ id: 5, data: {}, costtime: 40 }, 'id:5& time:40'],
  [{ id: 1, data: { errCode: 'x', errMsg: 'y' } }, 'id:1& code:x& msg:y& time:undefined'],
  [{ id: 1 }, 'msg_null& time:undefined'],
])('the event %j reads as %s', (event, text) => {
  expect(eventText({ name: 'purchaseError', ...event })).toBe(text)
})
