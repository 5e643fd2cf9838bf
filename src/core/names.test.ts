import { expect, test } from 'vitest'
import { MediatorName } from './MediatorName'
import { NoteName } from './NoteName'
import { ProxyName } from './ProxyName'
import { ViewEvent } from './ViewEvent'
import { ViewType } from './ViewType'

const kinds = Object.values(ViewType).filter((value) => typeof value === 'number')
test.each([
  ['notifications', Object.values(NoteName), 683],
  ['view events', Object.values(ViewEvent), 40],
  ['proxies', Object.values(ProxyName), 13],
  ['mediators', Object.values(MediatorName), 110],
  ['windows', kinds, 106],
])('no two %s share a value', (_, values, count) => expect([values.length, new Set<unknown>(values).size]).toEqual([count, count]))

test('closing all windows is one name for views and for the facade', () => {
  expect(ViewEvent.DISPOSE_ALL_WINDOW).toBe(NoteName.DISPOSE_ALL_WINDOW)
})
