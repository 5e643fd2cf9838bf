/*
 * Puts each query into the page's own address, so the getter must read it afresh; `True` or a bare
 * `debug` isn't enough.
 */
import { afterAll, expect, test } from 'vitest'
import { GameConfig } from './GameConfig'

const { href } = location
afterAll(() => history.replaceState(null, '', href))

test.each([
  ['?player=2&debug=true', true],
  ['?debug=True', false],
  ['?debug', false],
  ['?player=2', false],
])('a page at %s has the debug panel: %s', (query, hasPanel) => {
  history.replaceState(null, '', query)
  expect(GameConfig.debug).toBe(hasPanel)
})
