/*
 * Makes every canvas refuse a context, starts the game, and expects the splash screen to go while
 * the page's text names the missing WebGL.
 */
import { expect, test, vi } from 'vitest'
import { Main } from './Main'
import '../../../host/main'

test('without WebGL the player reads why, in front of the splash screen', async () => {
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  vi.spyOn(window, 'reportError').mockImplementation(() => {})
  new Main()
  await expect.poll(() => document.querySelector('.shell-splash')).toBeNull()
  expect(document.body.innerText).toContain('不支持 WebGL')
})
