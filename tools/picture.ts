import { startVitest } from 'vitest/node'
import { serveGallery } from './gallery/serve'
import { withPage } from './pages'

/**
 * Writes pictures into pictures/. `npm run picture -- ShopWin Diplodocus tile_hut` takes what the gallery shows under these names, and
 * `npm run picture -- 21:9 taskWin shop` these kinds of windows, or all, in the real game on a screen of that shape.
 */

async function fromGallery(names: string[]): Promise<void> {
  const { address, close } = await serveGallery()
  await withPage(async (page) => {
    for (const name of names) {
      await page.goto('about:blank')
      await page.goto(`${address}?bare#${name}`)
      const state = await page.locator('body[data-state]').getAttribute('data-state')
      if (state === 'shown') await page.screenshot({ path: `pictures/${name}.png` })
      else process.exitCode = 1
      console.log(state === 'shown' ? `pictures/${name}.png` : `Nothing is called "${name}".`)
    }
  })
  await close()
}

/** The test of all windows takes them on its way. */
async function fromGame(shape: string, kinds: string[]): Promise<void> {
  process.env.VITE_PICTURES = shape
  const testNamePattern = kinds.length ? `^(${kinds.join('|')})$` : undefined
  await startVitest('test', ['src/view/windows/everyKind'], { watch: false, silent: true, reporters: 'dot', testNamePattern })
  console.log(`pictures/${shape.replace(':', 'x')}/`)
}

const [first, ...rest] = process.argv.slice(2)
if (!first)
  console.log('npm run picture -- NAME …   (names as in `npm run gallery`)\nnpm run picture -- 16:9 [KIND …]   (kinds as in ViewType)')
else if (/^\d+:\d+$/.test(first)) await fromGame(first, rest)
else await fromGallery([first, ...rest])
