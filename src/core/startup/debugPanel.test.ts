/*
 * Logs an error whose message holds markup in the debug panel, and expects the page's policy to
 * report a violation before the inline handler runs.
 */
import eruda from 'eruda'
import { expect, test } from 'vitest'
import './debugPanel'

test('a script in the message of an error is refused', async () => {
  eruda.show()
  const ran = new Promise((end) => Object.assign(window, { ran: () => end('ran') }))
  const refused = new Promise((end) => addEventListener('securitypolicyviolation', () => end('refused')))
  eruda.get('console').error(new Error('<img src="data:," onerror="ran()">'))
  expect(await Promise.race([ran, refused])).toBe('refused')
})
