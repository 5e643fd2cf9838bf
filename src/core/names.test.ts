/*
 * Guards the tables of names: within one table no value may be empty or used twice, though two
 * tables may share a value.
 */
import { expect, test } from 'vitest'
import { MediatorName } from './MediatorName'
import { NoteName } from './NoteName'
import { ProxyName } from './ProxyName'
import { ViewEvent } from './ViewEvent'
import { ViewType } from './ViewType'

/**
 * A numeric enum object also maps its numbers back to names, so only the numbers are kept.
 */
const kinds = Object.values(ViewType).filter((value) => typeof value === 'number')
test.each<[string, unknown[]]>([
  ['notification', Object.values(NoteName)],
  ['view event', Object.values(ViewEvent)],
  ['proxy', Object.values(ProxyName)],
  ['mediator', Object.values(MediatorName)],
  ['kind of window', kinds],
])('every %s has a value of its own', (_, values) => {
  // A 0 or an empty text is reported too, even if it occurs only once.
  expect(values.filter((value, i) => !value || values.indexOf(value) !== i)).toEqual([])
})

test('closing all windows is one name for views and for the facade', () => {
  expect(ViewEvent.DISPOSE_ALL_WINDOW).toBe(NoteName.DISPOSE_ALL_WINDOW)
})
