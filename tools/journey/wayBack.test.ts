/*
 * Sends the event that a browser fires for a page restored from its back/forward cache, and
 * expects a second login.
 */
import { expect, onTestFinished, test } from 'vitest'
import { Journey } from './Journey'

test('a page that the browser has kept for the way back loads the park anew', async () => {
  const journey = new Journey('--park', 'started')
  onTestFinished(() => journey.close())
  await journey.open()
  await journey.page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await journey.arrive()
  const loads = journey.asked('/login/getUserInfo')
  // Two different values show that a new page asked, not the old one again.
  expect(new Set(loads.map(({ fields }) => fields.page)).size).toBe(2)
  expect(loads.map(({ reply }) => reply.ret)).toEqual([0, 0])
})
